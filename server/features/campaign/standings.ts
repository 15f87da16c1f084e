/** Who has come how far: the first conquerors of the cities, and the ranking by stages cleared. */
import { CMD_GET_HOLDER } from '@/campaign/world/messages';
import { citiesOf } from '@/campaign/world/provinces';
import { RANK_TYPE } from '@/social/messages';
import { locals, ranking, rankPeople, rivalStage, rivalsAge, rivalWithId, serve } from '../../core';
import { firstConqueror } from './conquerors';
import { campaign } from './progress';

ranking(RANK_TYPE.TYPE_ROUND, (asker) =>
  rankPeople(asker, locals(asker), ({ id }) => {
    const rival = rivalWithId(id);
    return rival ? rivalStage(rival, rivalsAge(asker)) : campaign(asker.turn.player(id)).cleared;
  }),
);

serve(CMD_GET_HOLDER, (player, { province }) => {
  const cities = citiesOf(province);
  if (cities.length === 0) return 'failed';
  return { holders: Object.fromEntries(cities.map(({ id }) => [id, firstConqueror(player, id)])) };
});
