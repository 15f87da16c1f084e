/** Rewards for single payments, for a week's total and for the day's. What is not claimed in its run is mailed. */

import * as messages from '@/activities/paid/messages';
import { singleState } from '@/activities/paid/rules';
import type { SingleRechargeRow, ThresholdRow } from '@/activities/paid/tables';
import { ACTIONLIST_TYPE as ACT } from '@/core/activityKinds';
import { DAY, SECOND, serverDay, startOfServerDay } from '@/core/clock';
import { range, sumOf } from '@/core/numbers';
import { res } from '@/core/res';
import { rewardsOf } from '@/core/rewards';
import { tableRows } from '@/core/tables';
import { TIP_TYPE } from '@/core/tipTypes';
import { CHARGE_TYPE } from '@/shop/tables';
import { claimLadder, grant, onCreate, type Player, playerSlice, redPoint, serve } from '../../../core';
import { onPayment } from '../../purchases';
import { activityDates, isActivityOpen } from '../calendar';
import { mailAfterRun } from '../runs';

/**
 * The reward sets take turns; the table marks each row with its group, 0 to 2.
 */
const GROUPS = 3;
/**
 * Sums that a demo player has paid from the start: one of 6 and two of 50.
 */
const DEMO_PAYMENTS = [6, 50, 50];

interface Run {
  /**
   * Tells runs apart: a stored run with another start is over and counts no more.
   */
  start: number;
  /** How often each sum was paid. */
  payments: Record<number, number>;
  /** A row stands here once for each claim. */
  claimed: number[];
}

const runs = playerSlice('rechargeRuns', () => ({}) as Record<number, Run | undefined>);

/**
 * The daily list starts anew each midnight, however long its activity is open; the others follow
 * the calendar.
 */
function dates(player: Player, type: ACT) {
  const midnight = startOfServerDay(player.now);
  return type === ACT.TYPE_单日累充 ? { start: midnight, end: midnight + DAY } : activityDates(player, type);
}

/**
 * The end itself is outside the run, so clients are given the second before it.
 */
const lastSecond = (player: Player, type: ACT) => dates(player, type).end - SECOND;

/** A run is kept from its first payment on: before that nothing can be claimed. */
function runOf(player: Player, type: ACT): Run {
  const { start } = dates(player, type);
  const kept = runs(player)[type];
  const fresh = { start, payments: {}, claimed: [] };
  // The stored object itself is returned, with fields it lacks filled in, so that changes to it
  // last. A fresh run is not stored here.
  return kept?.start === start ? Object.assign(kept, { ...fresh, ...kept }) : fresh;
}

function notePayment(player: Player, yuan: number, isForDiamonds: boolean) {
  // Each payment counts for the totals of the week and the day, but for the single rewards only if
  // it bought diamonds.
  for (const type of [ACT.TYPE_累充, ACT.TYPE_单日累充, ...(isForDiamonds ? [ACT.TYPE_单充] : [])]) {
    // Judged for each list by itself: a closed one misses the payment while the others count it.
    if (!isActivityOpen(player, type)) continue;
    const run = runOf(player, type);
    run.payments[yuan] = (run.payments[yuan] ?? 0) + 1;
    // Stores a fresh run, and with it drops the one before.
    runs(player)[type] = run;
  }
}

// A first recharge counts as buying diamonds; packs and cards raise the totals only.
onPayment((player, { type, money }) =>
  notePayment(player, money, type === CHARGE_TYPE.diamonds || type === CHARGE_TYPE.firstRecharge),
);

onCreate((player) => {
  if (player.isDemo) for (const yuan of DEMO_PAYMENTS) notePayment(player, yuan, true);
});

/**
 * Builds a list of thresholds over a run's total, with its red dot and its mail, and returns the
 * two handlers to be served. The week and the day differ only in the arguments.
 */
function totalList(type: ACT, table: () => readonly ThresholdRow[], red: TIP_TYPE) {
  // Runs are a day or a week apart, so each has the set after the last one's.
  const group = (player: Player) => serverDay(dates(player, type).start) % GROUPS;
  // Sums are the keys and come back as text, hence Number. The demo payments are kept as 6 once
  // and 50 twice, which makes 106.
  const gold = (player: Player) =>
    sumOf(Object.entries(runOf(player, type).payments), ([yuan, times]) => Number(yuan) * times);
  const ladder = claimLadder<ThresholdRow>({
    // Rows of the other groups are left out, so claiming one of them fails as if it did not exist.
    rows: (player) => table().filter((row) => row.group === group(player)),
    claimed: (player) => runOf(player, type).claimed,
    isReached: (player, { donum }) => gold(player) >= donum,
    rewards: rewardsOf,
  });
  const standing = (player: Player) => ({
    group: group(player),
    gold: gold(player),
    end: lastSecond(player, type),
    reward: runOf(player, type).claimed,
  });
  // Without a payment the dot stays dark, whatever the thresholds are.
  redPoint(red, (player) => isActivityOpen(player, type) && gold(player) > 0 && ladder.hasClaimable(player));
  // Uses the dates of this list, so the daily one is mailed after midnight and not at the end of
  // its activity.
  mailAfterRun(type, ladder.takeAll, (player) => dates(player, type).end);
  return {
    info: (player: Player) => ({ total: standing(player) }),
    claim(player: Player, { id }: { id: number }) {
      if (!isActivityOpen(player, type)) return 'closed';
      return ladder.claim(player, id, () => ({ total: standing(player) }));
    },
  };
}

const weekly = totalList(ACT.TYPE_累充, () => tableRows(res.Json.JSON_ActTotalCharge), TIP_TYPE.TYPE_ACT_累计充值);
serve(messages.TOTAL_RECHARGE_INFO, weekly.info);
serve(messages.CMD_ACT_ADDPAY_REWARD, weekly.claim);

const daily = totalList(ACT.TYPE_单日累充, () => tableRows(res.Json.JSON_actjinrirecharge), TIP_TYPE.TYPE_DRLC);
serve(messages.DAILY_RECHARGE_INFO, daily.info);
serve(messages.CMD_ACT_TODAY_ADDPAY_REWARD, daily.claim);

const singleRows = () => tableRows(res.Json.JSON_ActSingleCharge);

/**
 * A payment counts only for rows of exactly its sum: two of 50 do nothing for a row of 6. Claims
 * are counted by how often the id was entered.
 */
const countOf = ({ payments, claimed }: Run, { id, donum }: SingleRechargeRow) => ({
  get: claimed.filter((other) => other === id).length,
  total: payments[donum] ?? 0,
});

function singles(player: Player) {
  const run = runOf(player, ACT.TYPE_单充);
  // Each row's counts are sent as a JSON string, not as an object.
  const reward = Object.fromEntries(singleRows().map((row) => [row.id, JSON.stringify(countOf(run, row))]));
  return { end: lastSecond(player, ACT.TYPE_单充), reward };
}

serve(messages.SINGLE_RECHARGE_INFO, (player) => ({ singles: singles(player) }));

serve(messages.CMD_ACT_SINGLE_REWARD, (player, { id }) => {
  const row = singleRows().find((candidate) => candidate.id === id);
  if (!row) return 'failed';
  if (!isActivityOpen(player, ACT.TYPE_单充)) return 'closed';
  const run = runOf(player, ACT.TYPE_单充);
  const state = singleState(row, countOf(run, row));
  // The other states serve as the answer: 'notYet' or 'claimed'.
  if (state !== 'claimable') return state;
  // A claimable row implies a payment, so this run is the stored one and the claim lasts.
  run.claimed.push(id);
  return { singles: singles(player), ...grant(player, rewardsOf(row)) };
});

redPoint(TIP_TYPE.TYPE_ACT_单笔充值, (player) => {
  const run = runOf(player, ACT.TYPE_单充);
  const isDue = (row: SingleRechargeRow) => singleState(row, countOf(run, row)) === 'claimable';
  // Payments outlast the opening of the activity, so being open is checked as well.
  return isActivityOpen(player, ACT.TYPE_单充) && singleRows().some(isDue);
});

/** Each payment of a row's sum pays once, up to the row's limit. */
function unclaimedSingles(player: Player) {
  const run = runOf(player, ACT.TYPE_单充);
  return singleRows().flatMap((row) => {
    const { get, total } = countOf(run, row);
    // With 1 claimed, 4 paid and a limit of 3, the range runs from 2 to 3 and the row is mailed
    // twice.
    return range(get + 1, Math.min(total, row.num)).flatMap(() => rewardsOf(row));
  });
}
mailAfterRun(ACT.TYPE_单充, unclaimedSingles);
