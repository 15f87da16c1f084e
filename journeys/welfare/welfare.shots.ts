import type { Ways } from '../harness';

export const ways: Ways = {
  ActionBgLayer: (game) => game.open('ActionBgLayer', 2),
};
