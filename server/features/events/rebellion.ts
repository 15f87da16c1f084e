/** The rebellion: a chain of bosses that the server beats down in two days. */
import { fullLifeOf } from '@/battle/unitRows';
import { MINUTE } from '@/core/clock';
import { panluancishu, panluancishujiage } from '@/core/formulas/limits';
import { sumOf } from '@/core/numbers';
import { PRIVILEGE } from '@/core/privileges';
import { res } from '@/core/res';
import { rewardsOf } from '@/core/rewards';
import { tableRows } from '@/core/tables';
import { TIP_TYPE } from '@/core/tipTypes';
import { FUNCTION_OPEN } from '@/core/unlocks';
import {
  type AttemptsRecord,
  CMD_PDPL_ADD,
  CMD_PDPL_FIGHT,
  CMD_PDPL_GETBOX,
  CMD_PDPL_INFO,
  CMD_PDPL_REWARD_GET,
  CMD_PDPL_REWARD_INFO,
  EVERY_CLAIMABLE,
  PDPL_REWARD_TAB_TYPE,
  type RoundRecord,
} from '@/events/rebellion/messages';
import {
  FIGHTS_AT_ONCE,
  FIGHTS_IN_TOKEN,
  FOR_A_FIGHT,
  FOR_A_KILL,
  goalRows,
  LEADING_PLACES,
  nextChest,
  REBELLION,
} from '@/events/rebellion/rules';
import type { RebellionGoalRow } from '@/events/rebellion/tables';
import {
  attempts,
  claimLadder,
  consoleCommand,
  grant,
  hasUnlocked,
  type InTurn,
  isCount,
  mailLeftovers,
  type Player,
  payRanks,
  redPoint,
  schedule,
  secondsUntil,
  serve,
  summed,
  vipLimit,
  wholeNumber,
} from '../../core';
import { bossOf } from '../../fight';
import { ITEM_USE, itemEffect } from '../bag/use';
import { lifeShare, noBlows, Raid } from './raid';

/**
 * These two tab numbers are also the keys of `boards`.
 */
const { TYPE_DAMAGE, TYPE_GONGJI } = PDPL_REWARD_TAB_TYPE;
/** In a round, by the keenest rival. */
const RIVALS_FIGHTS = 75;
const LISTED = 20;
/**
 * The numbers are the `finish` codes of the goal rows and the keys under which `feats` counts.
 * `progressOf` reads any other code as a goal of damage, so a new feat must be entered here.
 */
const FEAT = { fights: 31, kills: 32, leading: 34 };

const rebellion = schedule('rebellion', REBELLION);
const blows = rebellion.slice(noBlows);
/**
 * `chest` holds the `killnum` of the last chest opened, not a number of chests; 0 means none yet.
 * The two claimed lists belong to the two reward tabs.
 */
const mine = rebellion.playerSlice(() => ({
  /** By the feats' `finish`. */
  feats: {} as Record<number, number>,
  chest: 0,
  claimedDamage: [] as number[],
  claimedFeats: [] as number[],
}));
const fights = attempts('rebellion', {
  free: panluancishu(),
  regain: 30 * MINUTE,
  fullAtMidnight: true,
  buyable: (player) => vipLimit(player, PRIVILEGE.rebellionFights),
  price: panluancishujiage,
});

const rebels = () => tableRows(res.Json.JSON_insurgency);
const isOpen = (player: Player) => hasUnlocked(player, FUNCTION_OPEN.TYPE_平定叛乱);
/**
 * The first fight creates this key, so its presence is enough. It is the condition for fetching
 * chests and for the red points of rewards.
 */
const hasFought = (player: Player) => FEAT.fights in mine(player).feats;

function raidOf(at: InTurn) {
  const { start, end } = rebellion.at(at);
  // The whole chain is one raid with one pool of life: rebels of 100, 200 and 300 make 600.
  // `standingRebel` works out from the pool who is up.
  const life = sumOf(rebels(), fullLifeOf);
  return new Raid(at, blows(at), { start, end, fights: RIVALS_FIGHTS, life, modular: FUNCTION_OPEN.TYPE_平定叛乱 });
}

/** The boss who stands; when all are dead, the last. */
function standingRebel(raid: Raid) {
  // Starts at minus the damage dealt so far, and each rebel's life is then added. With lives of
  // 100, 200 and 300 and 450 left in the pool, it runs -150, -50, 150: the second rebel stands
  // with 150 of his 200.
  let left = raid.lifeLeft - raid.life;
  for (const [index, row] of rebels().entries()) {
    left += fullLifeOf(row);
    // At exactly 0 a rebel is dead and the next one stands with full life. Only the last is
    // returned with nothing left, which is the one case where `isclear` is true. `curindex` is the
    // row's level, not its position.
    if (left > 0 || index === rebels().length - 1) return { row, left, curindex: row.level, isclear: left <= 0 };
  }
  // Reached only with an empty table, since the last row always returns.
  throw new Error('The rebellion has no bosses');
}

function attemptsOf(player: Player): AttemptsRecord {
  const { left, bought, regainAt } = fights(player);
  return { chances: left, buyed: bought, chancetime: secondsUntil(player, regainAt), serverreward: mine(player).chest };
}

function roundOf(player: Player): RoundRecord {
  // Boss, places and damage all come from this one raid, so they agree with each other within the
  // answer.
  const raid = raidOf(player);
  const { row, left, curindex, isclear } = standingRebel(raid);
  const { top, rank } = raid.board(player, LISTED);
  return {
    ...attemptsOf(player),
    refreshsec: secondsUntil(player, raid.terms.end),
    curindex,
    curhpper: lifeShare(left, fullLifeOf(row)),
    isclear,
    myrank: rank,
    mydamage: raid.damageOf(player),
    ranks: top.map(({ person: { head, vip, name, level, power }, damage, rank }) => {
      return { rank, head: JSON.stringify(head), vip, name, level, power, damage };
    }),
  };
}

function waitingChest(player: Player) {
  // Which chest comes next follows from the rebel now standing and the last chest opened. A chest
  // that is not yet claimable counts as none.
  const chest = nextChest({ ...standingRebel(raidOf(player)), serverreward: mine(player).chest });
  return chest?.state === 'claimable' ? chest : undefined;
}

function openChest(player: Player) {
  const chest = waitingChest(player);
  // Moving this on is what makes the following chest come up at the next call; the loop in
  // `takeAll` would not end without it.
  if (chest) mine(player).chest = chest.killnum;
  return chest?.rewards ?? [];
}

function countFeat(player: Player, kind: number) {
  const { feats } = mine(player);
  feats[kind] = (feats[kind] ?? 0) + 1;
}

function fightOnce(player: Player, raid: Raid) {
  const { row, left } = standingRebel(raid);
  // The boss is given only his own remaining life, and damage is capped at it. What a blow deals
  // beyond that is lost and does not carry over to the next rebel.
  const fight = raid.attack(player, bossOf(row, left));
  fights(player).use();
  countFeat(player, FEAT.fights);
  if (fight.won) countFeat(player, FEAT.kills);
  // Looked up after the blow, so that this fight's damage counts for the place. Length 0 leaves
  // the list empty, as only the rank is wanted; it is -1 for someone without damage, hence the
  // test for more than 0.
  const { rank } = raid.board(player, 0);
  if (rank > 0 && rank <= LEADING_PLACES) countFeat(player, FEAT.leading);
  return { ...fight, rewards: fight.won ? [FOR_A_FIGHT, FOR_A_KILL] : [FOR_A_FIGHT] };
}

serve(CMD_PDPL_INFO, (player) => (isOpen(player) ? { round: roundOf(player) } : 'levelTooLow'));

serve(CMD_PDPL_ADD, (player, { num }) => {
  if (!isOpen(player)) return 'levelTooLow';
  if (!isCount(num)) return 'limit';
  const outcome = fights(player).buy(num);
  return outcome === 'done' ? { attempts: attemptsOf(player) } : outcome;
});

serve(CMD_PDPL_GETBOX, (player) => {
  if (!isOpen(player)) return 'levelTooLow';
  if (!waitingChest(player)) return 'noChest';
  // The chest is checked first, so `notYet` tells the player that one is waiting and that he must
  // fight to get it.
  if (!hasFought(player)) return 'notYet';
  return { rewards: grant(player, openChest(player)).rewards, attempts: attemptsOf(player) };
});

serve(
  CMD_PDPL_FIGHT,
  (player, { times }) => {
    if (!isOpen(player)) return 'levelTooLow';
    if (![1, FIGHTS_AT_ONCE].includes(times)) return 'failed';
    const raid = raidOf(player);
    if (!raid.isOn) return 'outdated';
    // All the attempts asked for must be there at the outset, even if the rebels fall before they
    // are used up.
    if (fights(player).left < times) return 'noAttempts';
    // Only the first is shown. Attempts that find no boss left are kept.
    const shown = fightOnce(player, raid);
    const all = [shown];
    // The same raid can be asked again, because each strike writes into the blows from which
    // `isOn` and the life left are worked out. After a kill the next fight meets the next rebel.
    while (all.length < times && raid.isOn) all.push(fightOnce(player, raid));
    // `outcome` and `script` belong to the first fight, while damage and rewards are summed over
    // all of them. A later kill in the series therefore does not turn `lost` into `won`.
    return {
      outcome: shown.won ? 'won' : 'lost',
      totalDamage: sumOf(all, ({ damage }) => damage),
      script: shown.script,
      rewards: grant(player, summed(all.flatMap(({ rewards }) => rewards))).rewards,
      round: roundOf(player),
      npcs: raid.allies(player),
    };
  },
  { alsoSaves: ['lost'] },
);

/** Whatever is no counted feat is a goal of damage. */
const progressOf = (player: Player, { finish }: RebellionGoalRow) =>
  Object.values(FEAT).includes(finish) ? (mine(player).feats[finish] ?? 0) : (blows(player).byRole[player.id] ?? 0);

/**
 * `list` names the player's field that records the claims, so the two tabs never mark each other's
 * rows.
 */
function rewardBoard(tab: number, list: 'claimedDamage' | 'claimedFeats') {
  const ladder = claimLadder({
    rows: () => goalRows(tab),
    claimed: (player) => mine(player)[list],
    // The target is the first entry of `fref`; without one it is 0 and the goal counts as reached
    // at once.
    isReached: (player, row) => progressOf(player, row) >= (row.fref[0] ?? 0),
    rewards: rewardsOf,
  });
  const standing = (player: Player) => ({
    progress: Object.fromEntries(goalRows(tab).map((row) => [row.id, { value: progressOf(player, row) }])),
    claimed: mine(player)[list],
  });
  // The red point also demands a fight, so a player who stayed away is not called to the board.
  return { ...ladder, standing, isRed: (player: Player) => hasFought(player) && ladder.hasClaimable(player) };
}

const boards = {
  [TYPE_DAMAGE]: rewardBoard(TYPE_DAMAGE, 'claimedDamage'),
  [TYPE_GONGJI]: rewardBoard(TYPE_GONGJI, 'claimedFeats'),
};
const isBoard = (tab: number): tab is keyof typeof boards => tab in boards;

serve(CMD_PDPL_REWARD_INFO, (player, { tab }) => (isBoard(tab) ? boards[tab].standing(player) : 'failed'));

serve(CMD_PDPL_REWARD_GET, (player, { tab, id }) => {
  if (!isBoard(tab)) return 'failed';
  const board = boards[tab];
  const rewards = [];
  // For every claimable goal the ids are collected before the first claim, because claiming
  // changes what is claimable. If there are none, the answer is a success with empty rewards.
  for (const wanted of id === EVERY_CLAIMABLE ? board.claimable(player).map((row) => row.id) : [id]) {
    const claim = board.claim(player, wanted);
    if (typeof claim === 'string') return claim;
    rewards.push(...claim.rewards);
  }
  return { tab, ...board.standing(player), rewards: summed(rewards), updates: player.updates };
});

/**
 * Hands over what was left unclaimed: the goals of both boards, then the chests one after another
 * until none is claimable.
 */
function takeAll(player: Player) {
  const rewards = Object.values(boards).flatMap((board) => board.takeAll(player));
  while (waitingChest(player)) rewards.push(...openChest(player));
  return rewards;
}

rebellion.onEnd((turn) => {
  const raid = raidOf(turn);
  // If no real role has dealt damage, there are neither places to pay nor leftovers to mail.
  if (!raid.hasRoles) return;
  const places = raid.places();
  payRanks(turn, places, tableRows(res.Json.JSON_insurgencyReward), '平叛剿匪');
  mailLeftovers(turn, places, '平叛剿匪', takeAll);
});

itemEffect(ITEM_USE.rebellionToken, (player, num) => {
  // Each token used adds its full number of fights, so several can be used in one go.
  fights(player).add(FIGHTS_IN_TOKEN * num);
  return {};
});

redPoint(TIP_TYPE.TYPE_PDPL_NUM, (player) => {
  if (!isOpen(player)) return false;
  const { left } = fights(player);
  // The number of attempts left is sent along, but shown only while there is a rebel to fight.
  return { display: left > 0 && raidOf(player).isOn, value: left };
});
redPoint(TIP_TYPE.TYPE_PDPL_DAMAGE, boards[TYPE_DAMAGE].isRed);
redPoint(TIP_TYPE.TYPE_PDPL_ACH, boards[TYPE_GONGJI].isRed);
redPoint(TIP_TYPE.TYPE_PDPL_BOXREWARD, (player) => hasFought(player) && waitingChest(player) !== undefined);

consoleCommand(
  'rebels KILLED [LIFE]: the rivals beat so many rebels, and leave the next that much life',
  (player, killed, life) => {
    const [next, ...others] = rebels().slice(wholeNumber(killed));
    // The pool to leave is the next rebel's life plus that of all after him. With 100, 200 and
    // 300, `rebels 1 50` leaves 50 + 300 = 350. If no rebel remains after those killed, it is 0.
    // Life already lost does not come back.
    raidOf(player).wearDownTo(next ? wholeNumber(life, fullLifeOf(next)) + sumOf(others, fullLifeOf) : 0);
  },
);
