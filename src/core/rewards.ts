import { ITEM_TYPE } from './enums';
import { res } from './res';
import type { Reward } from './session';
import { getJsonDataById, type RewardSlots } from './tables';

/** A currency as a reward or a cost. */
export const amountOf = (type: ITEM_TYPE, num: number): Reward => ({ type, id: -1, num });
export const diamonds = (num: number) => amountOf(ITEM_TYPE.TYPE_DIAMOND, num);
export const silver = (num: number) => amountOf(ITEM_TYPE.TYPE_SILVER, num);
export const heroExp = (num: number) => amountOf(ITEM_TYPE.TYPE_HERO_EXP, num);

type Column = readonly number[];

/** Three parallel columns of a table as a list, without the empty slots. */
export function rewardsFrom(types: Column, ids: Column, nums: Column): Reward[] {
  return types.flatMap((type, slot) => (type > 0 ? [{ type, id: ids[slot] ?? -1, num: nums[slot] ?? 0 }] : []));
}

/** What a table row pays; nothing for a row that is missing. */
export const rewardsOf = (row: RewardSlots | null | undefined) =>
  row ? rewardsFrom(row.rewardtype, row.rewardid, row.rewardnum) : [];

export const packageRewards = (packageId: number) =>
  rewardsOf(getJsonDataById(res.Json.JSON_packagedata, 'id', packageId));

/** Where a goal with a reward stands. */
export type ClaimState = 'claimable' | 'unfinished' | 'claimed';

export function claimState(isClaimed: boolean, isReached: boolean): ClaimState {
  if (isClaimed) return 'claimed';
  return isReached ? 'claimable' : 'unfinished';
}

const CLAIM_ORDER: Record<ClaimState, number> = { claimable: 0, unfinished: 1, claimed: 2 };

/** What waits for the player comes first, what is done last; within each the order stays. */
export const claimableFirst = <Goal extends { state: ClaimState }>(goals: readonly Goal[]) =>
  [...goals].sort((a, b) => CLAIM_ORDER[a.state] - CLAIM_ORDER[b.state]);

/** Only what is done moves, to the end. */
export const lastIf = <Row>(rows: readonly Row[], isDone: (row: Row) => boolean) =>
  [...rows].sort((a, b) => Number(isDone(a)) - Number(isDone(b)));
