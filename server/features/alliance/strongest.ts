/** The alliance that holds the siege's greatest city, and the worship of its leader. */
import { CMD_GANG_BEST_INFO, CMD_GANG_BEST_REWARD, CMD_GANG_BEST_WORKSHIP } from '@/alliance/messages';
import { WORSHIP_BOX } from '@/alliance/rules';
import { worshipBoxRow } from '@/alliance/tables';
import { serverDay } from '@/core/clock';
import { PUSH_GANG_BEST } from '@/core/messages';
import { rewardsOf } from '@/core/rewards';
import { TIP_TYPE } from '@/core/tipTypes';
import {
  grant,
  type InTurn,
  keepPushed,
  type Player,
  playerSlice,
  RIVAL_ALLIANCES,
  redPoint,
  serve,
  strongestHero,
  worldSlice,
} from '../../core';
import { allianceWithId, leaderOf, ownAlliance } from './alliances';

/**
 * Reigns begin at 1 while a player's slice begins at 0, so his first visit counts as a new reign.
 */
const throne = worldSlice('strongestAlliance', () => ({ id: RIVAL_ALLIANCES[0]?.id ?? 0, reign: 1 }));

export const strongestAlliance = (at: InTurn) => allianceWithId(at, throne(at).id);

/** After every siege, with 0 when no alliance holds the city. Everybody's boxes begin anew. */
export function crownStrongest(at: InTurn, allianceId: number) {
  // The reign goes up even when the same alliance keeps the city. No player's slice is touched
  // here; each notices the new number when it is next read.
  Object.assign(throne(at), { id: allianceId, reign: throne(at).reign + 1 });
}

const kept = playerSlice('allianceWorship', () => ({ reign: 0, day: 0, boxes: [] as number[] }));

/**
 * Brings the slice up to date before use. Boxes are cleared in a new reign, or on a later day once
 * no table row is left for a next box; until then the last one can still be claimed. The day
 * stays, so a new reign grants no second worship on the same day.
 */
function worship(player: Player) {
  const own = kept(player);
  const { reign } = throne(player);
  const hasRunOut = own.day < serverDay(player.now) && !worshipBoxRow(own.boxes.length);
  if (own.reign !== reign || hasRunOut) Object.assign(own, { reign, boxes: [] });
  return own;
}

/** The way to the throne leads through a hall of one's own. */
const worshipped = (player: Player) => ownAlliance(player) && strongestAlliance(player);

/**
 * Here getDay is the index of the latest box: three boxes give 2, and both none and one give 0.
 * Only a player who may not worship at all gets -1.
 */
function standing(player: Player) {
  if (!worshipped(player)) return { canMobai: false, getDay: -1, json: { array: [] as number[] } };
  const { day, boxes } = worship(player);
  return { canMobai: day < serverDay(player.now), getDay: Math.max(0, boxes.length - 1), json: { array: boxes } };
}

serve(CMD_GANG_BEST_INFO, (player) => {
  const alliance = worshipped(player);
  if (!alliance) return 'locked';
  const leader = leaderOf(player, alliance);
  // Without a hero the undefined id is dropped, and the text is an empty object.
  const ownerhero = JSON.stringify({ heroid: strongestHero(leader)?.entry.heroid });
  const strongest = { name: alliance.name, ownname: leader.name, ownervip: leader.vip, ownerhero };
  return { strongest, ...standing(player) };
});

serve(CMD_GANG_BEST_WORKSHIP, (player) => {
  if (!worshipped(player)) return 'locked';
  if (!standing(player).canMobai) return 'worshipped';
  const own = worship(player);
  // The day closes worship until tomorrow, and the box takes the next index, which is also its
  // table row.
  own.day = serverDay(player.now);
  own.boxes.push(WORSHIP_BOX.ready);
  return standing(player);
});

serve(CMD_GANG_BEST_REWARD, (player, { index }) => {
  const row = worshipBoxRow(index);
  if (!row) return 'failed';
  if (!worshipped(player)) return 'locked';
  const { boxes } = worship(player);
  // An index beyond the boxes earned so far reads undefined and so answers notYet.
  if (boxes[index] !== WORSHIP_BOX.ready) return boxes[index] === WORSHIP_BOX.claimed ? 'claimed' : 'notYet';
  boxes[index] = WORSHIP_BOX.claimed;
  return { ...standing(player), ...grant(player, rewardsOf(row)) };
});

keepPushed(PUSH_GANG_BEST, standing);
redPoint(TIP_TYPE.TYPE_GANG_BEST, (player) => standing(player).json.array.includes(WORSHIP_BOX.ready));
