import { ITEM_TYPE } from '@/core/enums';
import { res } from '@/core/res';
import { amountOf, claimableFirst, claimState, diamonds, rewardsOf } from '@/core/rewards';
import { getJsonDataById, tableRows } from '@/core/tables';
import { type GoalProgress, PDPL_REWARD_TAB_TYPE, type RoundRecord } from './messages';

export const REBELLION = { everyDays: 2, phases: { hunt: '0 00:00' } };
/** In one request, instead of a single one. */
export const FIGHTS_AT_ONCE = 5;
export const FIGHTS_IN_TOKEN = 5;
/** To end a fight so high up in the ranking is a feat. */
export const LEADING_PLACES = 10;
export const FOR_A_FIGHT = amountOf(ITEM_TYPE.TYPE_EXPLOIT, 100);
export const FOR_A_KILL = diamonds(50);

export const rebelAt = (level: number) => getJsonDataById(res.Json.JSON_insurgency, 'level', level);

/** The chest after the one that was claimed last; the last of all stays on show. */
export function nextChest({ curindex, isclear, serverreward }: Pick<RoundRecord, ChestField>) {
  const chests = tableRows(res.Json.JSON_insurgencyKillReward);
  const last = chests.find(({ killnum }) => killnum === serverreward);
  const row = last ? (chests.find(({ id }) => id === last.id + 1) ?? last) : chests[0];
  if (!row) return undefined;
  const kills = isclear ? curindex : curindex - 1;
  const isReached = kills >= row.killnum;
  return {
    killnum: row.killnum,
    rewards: rewardsOf(row),
    percent: Math.min(100, Math.floor((100 * kills) / row.killnum)),
    state: claimState(isReached && serverreward >= kills, isReached),
  };
}

type ChestField = 'curindex' | 'isclear' | 'serverreward';

export const goalRows = (tab: number) =>
  tableRows(tab === PDPL_REWARD_TAB_TYPE.TYPE_DAMAGE ? res.Json.JSON_insurgencyDps : res.Json.JSON_insurgencyAch);

export interface GoalStanding {
  progress: GoalProgress;
  claimed: readonly number[];
}

/** Goals of this kind are either met or not. */
const YES_OR_NO = 3;

export function rebellionGoals(tab: number, { progress, claimed }: GoalStanding) {
  const goals = goalRows(tab).map((row) => {
    const value = progress[row.id]?.value ?? 0;
    const target = row.finish === YES_OR_NO ? 1 : (row.fref[0] ?? 0);
    const state = claimState(claimed.includes(row.id), value >= target);
    return { id: row.id, description: row.description, rewards: rewardsOf(row), progress: value, target, state };
  });
  return claimableFirst(goals.sort((a, b) => a.id - b.id));
}
