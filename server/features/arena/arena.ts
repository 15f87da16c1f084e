/** The arena's day: challenges, sweeps, the rivals' attacks, and the pay at midnight. */
import {
  ARENA_BUY_FIGHTS,
  ARENA_BUY_REFRESH,
  ARENA_INFO,
  ARENA_LOG,
  ARENA_REFRESH,
  ARENA_SWEEP,
  type ArenaRecord,
  type ArenaRow,
  CMD_ARENA_FIGHT,
  ROW_FLAG,
} from '@/arena/messages';
import { DEED } from '@/core/deeds';
import { ITEM_TYPE } from '@/core/enums';
import { type FightLogEntry, LOG_KIND } from '@/core/fightLog';
import * as limits from '@/core/formulas/limits';
import { range, sumOf } from '@/core/numbers';
import { PRIVILEGE } from '@/core/privileges';
import { res } from '@/core/res';
import { amountOf, diamonds, silver } from '@/core/rewards';
import { tableRows } from '@/core/tables';
import { TIP_TYPE } from '@/core/tipTypes';
import { FUNCTION_OPEN } from '@/core/unlocks';
import {
  attempts,
  combatPower,
  consoleCommand,
  count,
  Dice,
  grant,
  hasUnlocked,
  type InTurn,
  isCount,
  type Person,
  type Player,
  payRanks,
  peopleOf,
  personOf,
  personOfRole,
  playerSlice,
  redPoint,
  schedule,
  serve,
  serverFor,
  strongestHero,
  vipLimit,
  wholeNumber,
} from '../../core';
import { challenge } from '../../fight';
import { announce, news } from '../social/lines';
import { arenaPlaces, ladder, letRivalsContend, moveToPlace, standing, swapPlaces } from './ladder';

const PODIUM = 3;
const OFFERED = { above: 4, below: 2 };
const LOG_LENGTH = 20;
const WIN = { honour: 50, silver: 20_000 };
const HONOUR_PER_NEW_PLACE = 10;
/** A rival attacks from at most so many places below. */
const ATTACKERS = 8;
const RIVALS_BOUTS_A_DAY = 32;
/** `demo` begins so far below his strength, and with so many defences in his log. */
const DEMO = { placesToClimb: 25, defences: 8 };

const log = playerSlice('arenaLog', () => ({ entries: [] as FightLogEntry[] }));

const fights = attempts('arena', {
  free: limits.jingjichangmianfeicishu(),
  buyable: (player) => vipLimit(player, PRIVILEGE.arenaFights),
  price: limits.jingjichanggoumaijiage,
});
const refreshes = attempts('arenaRefresh', {
  free: limits.jingjichangmianfeishuaxin(),
  buyable: (player) => vipLimit(player, PRIVILEGE.arenaRefreshes),
  price: limits.jingjichanggoumaishuaxinjiage,
});

const bands = () => tableRows(res.Json.JSON_ArenaReward);
/**
 * Places count from 1, so an id that is not on the ladder gives 0, because indexOf then yields -1.
 */
const rankOf = (at: InTurn, id: number) => arenaPlaces(at).indexOf(id) + 1;
const holderOf = (at: InTurn, rank: number) => personOf(at, arenaPlaces(at)[rank - 1] ?? 0);

/** The highest place that can be challenged from a place. */
const reachFrom = (rank: number) => Math.max(1, Math.floor(rank * 0.75) - 3);

function noteBest(player: Player) {
  const rank = rankOf(player, player.id);
  // A best of 0 means that none has been noted yet, so the first rank is taken as it is: 0 and 120
  // give 120, a later 90 gives 90, and falling back to 100 leaves 90. He must already stand on the
  // ladder, or rank 0 would be stored.
  standing(player).best = Math.min(rank, standing(player).best || rank);
  count(player, DEED.arenaRank, rank);
}

/** Tells whether the arena is open to him. At his first visit he takes the place at the foot. */
function admit(player: Player) {
  if (!hasUnlocked(player, FUNCTION_OPEN.TYPE_竞技场)) return false;
  const ids = arenaPlaces(player);
  if (ids.includes(player.id)) return true;
  // With 10 stronger people he takes place 35, or the foot if the ladder is shorter. The attacks
  // come after he is seated, since sufferAttack looks for rivals behind his place, and noteBest
  // waits until they are over, so places lost in them do not count towards his best.
  if (player.isDemo) {
    const power = combatPower(player);
    const stronger = peopleOf(player, ids).filter((person) => person.power > power);
    moveToPlace(ids, player.id, stronger.length + DEMO.placesToClimb);
    for (let left = DEMO.defences; left > 0; left--) sufferAttack(player);
  } else {
    ids.push(player.id);
  }
  noteBest(player);
  return true;
}

/**
 * Only a person with a role has a log; for a rival the call does nothing. Entries run from oldest
 * to newest, and cutting from the end drops the oldest once there are more than LOG_LENGTH.
 */
function note(at: InTurn, id: number, type: number, { name, level, power, head }: Person, change: number) {
  const role = at.turn.role(id);
  if (role)
    log(role).entries = [...log(role).entries, { type, name, lv: level, power, head, change }].slice(-LOG_LENGTH);
}

/** A victory swaps the two places; both sides' logs tell of it. */
function fightForPlace(at: InTurn, attacker: Person, defender: Person, dice: Dice) {
  const result = challenge(attacker, defender, dice.next);
  const { won } = result;
  // Measured before the swap, while both still hold their old places: an attacker at 12 who beats
  // the holder of 8 has risen by 4. After the swap the same difference would be -4.
  const risen = won ? rankOf(at, attacker.id) - rankOf(at, defender.id) : 0;
  if (won) swapPlaces(arenaPlaces(at), attacker.id, defender.id);
  note(at, attacker.id, won ? LOG_KIND.attackWon : LOG_KIND.attackLost, defender, risen);
  // Subtracting from 0 keeps the change at plain 0 when nobody moved, where a bare minus would
  // make it -0.
  note(at, defender.id, won ? LOG_KIND.defenceLost : LOG_KIND.defenceWon, attacker, 0 - risen);
  const attacked = at.turn.role(defender.id);
  if (attacked) standing(attacked).wasAttacked = true;
  // Read after the swap. Both callers let only someone from a lower place attack, so an attacker
  // who stands first here has just won that place.
  if (rankOf(at, attacker.id) === 1) announce(at, news`${attacker.name}击败了${defender.name}，夺得竞技场第一！`);
  return result;
}

function sufferAttack(player: Player) {
  const rank = rankOf(player, player.id);
  // The rank counts from 1 and the slice from 0, so the slice starts right behind the player: from
  // rank 10 it covers places 11 to 18. Other players among them are left out, and with no rival
  // there nothing happens.
  const behind = peopleOf(player, arenaPlaces(player).slice(rank, rank + ATTACKERS)).filter(({ isRival }) => isRival);
  const { dice } = player.turn;
  if (behind.length > 0) fightForPlace(player, dice.pick(behind), personOfRole(player), dice);
}

/** The podium, and some above and below him: the same until he moves or refreshes. */
function offeredRanks(player: Player, own: number) {
  // The seed holds his id, his rank and his number of refreshes, so asking again gives the same
  // rows, and a change in any of the three gives new ones.
  const dice = Dice.of(player.id, own, standing(player).draws);
  const last = Math.min(arenaPlaces(player).length, own + 4 * OFFERED.below);
  // From rank 100, four are drawn from places 72 to 99 and two from 101 to 108. Near the top the
  // draw can hit the podium as well, which is why the ranks pass through a Set before they are
  // sorted.
  const above = dice.shuffled(range(reachFrom(own), own - 1)).slice(0, OFFERED.above);
  const below = dice.shuffled(range(own + 1, last)).slice(0, OFFERED.below);
  return [...new Set([...range(1, PODIUM), ...above, own, ...below])].sort((a, b) => a - b);
}

/**
 * Seen from rank 100, place 101 can be swept, 72 to 99 can be challenged, and 71 is out of reach.
 * The fight command uses the same test, so what a row shows and what is accepted agree.
 */
function flagOf(rank: number, own: number) {
  if (rank >= own) return rank === own ? ROW_FLAG.own : ROW_FLAG.sweep;
  return rank >= reachFrom(own) ? ROW_FLAG.challenge : ROW_FLAG.outOfReach;
}

function rowOf(player: Player, person: Person, rank: number, flag: number): ArenaRow {
  const { id, name, level, vip, power, head, office } = person;
  const besthero = { heroid: strongestHero(person)?.entry.heroid ?? -1 };
  return {
    rank,
    flag,
    name,
    level,
    vip,
    power,
    sid: serverFor(player, id),
    besthero,
    code: `${id}`,
    head: JSON.stringify(head),
    offical: office,
  };
}

function recordOf(player: Player): ArenaRecord {
  const myrank = rankOf(player, player.id);
  return {
    myrank,
    mybestrank: standing(player).best,
    used_battle_times: fights(player).used,
    buyed_battle_times: fights(player).bought,
    used_refresh_times: refreshes(player).used,
    buyed_refresh_times: refreshes(player).bought,
    rankinfo: offeredRanks(player, myrank).flatMap((rank) => {
      // A rank without a holder, such as a podium place on a very short ladder, gives an empty
      // list, which flatMap drops from the rows.
      const holder = holderOf(player, rank);
      return holder ? rowOf(player, holder, rank, flagOf(rank, myrank)) : [];
    }),
  };
}

const withRecord = (player: Player) => ({ record: recordOf(player) });

const spoils = (wins: number, moreHonour = 0) => [
  amountOf(ITEM_TYPE.TYPE_HONOR, wins * WIN.honour + moreHonour),
  silver(wins * WIN.silver),
];

/**
 * Takes the first band whose upper end covers the rank, so the table has to run from the best
 * places downwards. A rank beyond the last band is worth 0.
 */
const diamondsForReaching = (rank: number) => bands().find(({ rankingmax }) => rank <= Number(rankingmax))?.upnum ?? 0;

serve(ARENA_INFO, (player) => (admit(player) ? withRecord(player) : 'levelTooLow'));

serve(ARENA_BUY_FIGHTS, (player, request) => {
  if (!admit(player)) return 'levelTooLow';
  if (!isCount(request.count)) return 'limit';
  const outcome = fights(player).buy(request.count);
  return outcome === 'done' ? withRecord(player) : outcome;
});

serve(ARENA_BUY_REFRESH, (player) => {
  if (!admit(player)) return 'levelTooLow';
  // Asked before buying, so that this case is answered with its own code instead of the outcome of
  // buy.
  if (refreshes(player).buyable === 0) return 'refreshLimit';
  const outcome = refreshes(player).buy(1);
  return outcome === 'done' ? withRecord(player) : outcome;
});

serve(ARENA_REFRESH, (player) => {
  if (!admit(player)) return 'levelTooLow';
  if (!refreshes(player).use()) return 'noRefreshes';
  // Has to happen before the record is built, because the number of draws is part of the seed in
  // offeredRanks.
  standing(player).draws++;
  return withRecord(player);
});

serve(ARENA_SWEEP, (player, { count: sweeps }) => {
  if (!admit(player)) return 'levelTooLow';
  // Whoever stands last has nobody below him to sweep.
  if (!isCount(sweeps) || arenaPlaces(player).at(-1) === player.id) return 'noAttempts';
  const outcome = fights(player).useOrBuy(sweeps);
  if (outcome !== 'done') return outcome;
  count(player, DEED.arena, sweeps);
  // Sweeps are paid as wins without a fight, and no place changes: 3 of them bring 150 honour and
  // 60,000 silver.
  return { ...withRecord(player), rewards: grant(player, spoils(sweeps)).rewards };
});

serve(ARENA_LOG, (player) => {
  if (!admit(player)) return 'levelTooLow';
  // Opening the log puts out the red point, which depends on this flag alone.
  standing(player).wasAttacked = false;
  return { log: log(player).entries };
});

serve(
  CMD_ARENA_FIGHT,
  (player, { rank }) => {
    // admit comes first because it gives a newcomer his place, without which his rank would be 0
    // and nothing could be in reach.
    const isInReach = admit(player) && flagOf(rank, rankOf(player, player.id)) === ROW_FLAG.challenge;
    const holder = isInReach && holderOf(player, rank);
    // The holder is checked before an attempt is used, so a request for a wrong place costs
    // nothing.
    if (!holder || !fights(player).use()) return 'failed';
    const old = standing(player).best;
    const { script, won } = fightForPlace(player, personOfRole(player), holder, player.dice);
    const now = rankOf(player, player.id);
    // Every place between the new one and the old best is paid: with a best of 50, a win that
    // leads to 46 pays for 46 to 49, so 40 honour on top of the 50. noteBest then moves the best,
    // and these places pay again only if lineUp has pushed it back down.
    const newPlaces = range(now, old - 1);
    const num = sumOf(newPlaces, diamondsForReaching);
    const { rewards } = grant(player, won ? spoils(1, newPlaces.length * HONOUR_PER_NEW_PLACE) : []);
    // Granted apart from the spoils, so the diamonds are not in `rewards`; the answer carries them
    // as `num`.
    if (num > 0) grant(player, [diamonds(num)]);
    count(player, DEED.arena);
    // Must follow the reckoning of the new places, which needs the old best, and precede recordOf,
    // which reports the new one.
    noteBest(player);
    const opponent = { head: JSON.stringify(holder.head), name: holder.name, lv: holder.level };
    return { outcome: won ? 'won' : 'lost', script, rewards, old, now, num, record: recordOf(player), opponent };
  },
  { alsoSaves: ['lost'] },
);

redPoint(TIP_TYPE.TYPE_ARENA_LOG, (player) => standing(player).wasAttacked);

const day = schedule('arena', { everyDays: 1, phases: { morning: '0 00:00', attacks: '0 19:00' } });
day.onPhase('attacks', (turn) => {
  letRivalsContend(turn, ladder(turn).ids, RIVALS_BOUTS_A_DAY);
  // The roles are gathered before the first attack, so the swaps made during the loop cannot skip
  // one or bring one up twice. Ids without a role, the rivals, fall out here.
  for (const role of ladder(turn).ids.flatMap((id) => turn.role(id) ?? [])) sufferAttack(role);
});
day.onEnd((turn) => payRanks(turn, ladder(turn).ids, bands(), '竞技场'));

consoleCommand('arena RANK: moves to a place in the arena', (player, rank) => {
  // A rank below 1 leads to the first place, and one beyond the end to the foot.
  moveToPlace(arenaPlaces(player), player.id, wholeNumber(rank));
  noteBest(player);
});
