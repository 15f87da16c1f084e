/** Who has come how far: the first conquerors of the cities, and the ranking by stages cleared. */
import { CMD_GET_HOLDER } from '@/campaign/world/messages';
import { citiesOf } from '@/campaign/world/provinces';
import { RANK_TYPE } from '@/social/messages';
import { locals, type Person, type Player, ranking, rankPeople, serve } from '../../core';
import { firstConqueror } from './conquerors';
import { campaign } from './progress';

/** The last stage that anybody has cleared. */
export function stageOf(asker: Player, { id, stage }: Person) {
  return stage ?? campaign(asker.turn.player(id)).cleared;
}

ranking(RANK_TYPE.TYPE_ROUND, (asker) => rankPeople(asker, locals(asker), (person) => stageOf(asker, person)));

serve(CMD_GET_HOLDER, (player, { province }) => {
  const cities = citiesOf(province);
  if (cities.length === 0) return 'failed';
  return { holders: Object.fromEntries(cities.map(({ id }) => [id, firstConqueror(player, id)])) };
});
