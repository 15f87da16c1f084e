import { watchFight } from '../battle/sharedFights';
import type { Ways } from '../harness';

export const ways: Ways = {
  ArenaFightLayer: (game) => watchFight(game, 'ArenaFightLayer'),
};
