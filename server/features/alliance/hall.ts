/** The hall's card, and the rankings of alliances. */
import { CMD_GANG_INFO, type GangRankEntry } from '@/alliance/messages';
import { RANK_TYPE } from '@/social/messages';
import { type Player, RANKED_PLACES, ranking, serve } from '../../core';
import { bloodWarSummary } from '../wars/blood/calendar';
import { type Alliance, byPower, localAlliances, ownAlliance, recordOf, summaryOf, weigh } from './alliances';

serve(CMD_GANG_INFO, (player) => {
  const alliance = ownAlliance(player);
  if (alliance) weigh(player, alliance);
  return { gang: recordOf(player, alliance), ...bloodWarSummary(player) };
});

function rankAlliances(asker: Player, places: readonly Alliance[], measure: 'power' | 'level') {
  const own = ownAlliance(asker);
  const entries = places.slice(0, RANKED_PLACES).map((alliance, index): GangRankEntry => {
    return { rank: index + 1, value: alliance[measure], unionobj: summaryOf(asker, alliance) };
  });
  // His own place is looked up in the full list, not in the cut one, so an alliance beyond the
  // listed places still learns its rank. Without an alliance he gets rank -1 and value 0; an
  // alliance missing from `places` would get 0, because `indexOf` gives -1.
  return {
    20: entries.map((entry) => ({ ...entry, name: entry.unionobj.name })),
    self: { rank: own ? places.indexOf(own) + 1 : -1, value: own?.[measure] ?? 0 },
  };
}

ranking(RANK_TYPE.TYPE_GANG_FIGHT, (asker) => rankAlliances(asker, byPower(asker, localAlliances(asker)), 'power'));

ranking(RANK_TYPE.TYPE_GANG_LEVEL, (asker) => {
  // Equal levels are parted by exp: level 5 with 200 exp stands above level 5 with 100, and both
  // above level 4 with 900.
  const places = localAlliances(asker).sort((a, b) => b.level - a.level || b.exp - a.exp);
  return rankAlliances(asker, places, 'level');
});
