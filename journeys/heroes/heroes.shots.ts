import { ITEM_TYPE } from '@/core/enums';
import type { Ways } from '../harness';

const hero = (id: number) => ({ type: ITEM_TYPE.TYPE_HERO, id, num: 1 });

export const ways: Ways = {
  async HeroShowLayer(game) {
    await game.open('HeroShowLayer', Array(12).fill(hero(1623911)));
  },
};
