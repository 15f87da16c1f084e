/** Who has come how far: the first conquerors of the cities, and the ranking by stages cleared. */
import { CMD_GET_HOLDER } from '@/campaign/world/messages';
import { citiesOf } from '@/campaign/world/provinces';
import { RANK_TYPE } from '@/social/messages';
import { locals, ranking, rankPeople, rivalsOn, serve, worldDay } from '../../core';
import { firstConqueror } from './conquerors';
import { campaign } from './progress';

ranking(RANK_TYPE.TYPE_ROUND, (asker) => {
  const ofRivals = new Map(rivalsOn(worldDay(asker)).map(({ id, stageId }) => [id, stageId]));
  return rankPeople(asker, locals(asker), ({ id }) => ofRivals.get(id) ?? campaign(asker.turn.player(id)).cleared);
});

serve(CMD_GET_HOLDER, (player, { province }) => {
  const cities = citiesOf(province);
  if (cities.length === 0) return { code: 2 };
  return { code: 1, holders: Object.fromEntries(cities.map(({ id }) => [id, firstConqueror(player, id)])) };
});
