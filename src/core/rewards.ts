import { ITEM_TYPE } from './enums';
import { res } from './res';
import { getJsonDataById, type RewardSlots } from './tables';

/** Anything that can be gained, owned or paid. */
export interface Reward {
  /** An `ITEM_TYPE`; 0 or less is an empty slot. */
  type: number;
  /** The row in the kind's table; -1 for a currency. */
  id: number;
  num: number;
  /** Doubled: the cell plays its animation instead of the count. `crit2` only marks the popup. */
  crit?: boolean;
  crit2?: boolean;
  /** The multiplier of a lucky roll. */
  critnum?: number;
  /** Has its count written even where that goes without saying. */
  countsOne?: boolean;
}

export const counted = (reward: Reward): Reward => ({ ...reward, countsOne: true });

/** A currency as a reward or a cost. */
export const amountOf = (type: ITEM_TYPE, num: number): Reward => ({ type, id: -1, num });
export const itemsOf = (id: number, num: number): Reward => ({ type: ITEM_TYPE.TYPE_ITEM, id, num });
export const diamonds = (num: number) => amountOf(ITEM_TYPE.TYPE_DIAMOND, num);
export const silver = (num: number) => amountOf(ITEM_TYPE.TYPE_SILVER, num);
export const heroExp = (num: number) => amountOf(ITEM_TYPE.TYPE_HERO_EXP, num);

/** Three fields of a table row, such as `costtype`, `costid` and `costnum`. */
export type Triple<Stem extends string, Value = number> = Record<`${Stem}${'type' | 'id' | 'num'}`, Value>;

/** The reward, cost or goods in a row's fields of that name: `tripleOf(row, 'cost')`. */
export const tripleOf = <Stem extends string>(row: NoInfer<Triple<Stem>>, stem: Stem): Reward => ({
  type: row[`${stem}type`],
  id: row[`${stem}id`],
  num: row[`${stem}num`],
});

/** The list with each thing in it once. `placeOf` names where a reward is kept: what is kept in one place is one thing. */
export function summedBy(list: readonly Reward[], placeOf: (reward: Reward) => string): Reward[] {
  const sums = new Map<string, Reward>();
  for (const reward of list) {
    const place = placeOf(reward);
    sums.set(place, { ...reward, num: reward.num + (sums.get(place)?.num ?? 0) });
  }
  return [...sums.values()];
}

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
export type ClaimState = 'claimable' | 'notYet' | 'claimed';

/** By the number that messages carry. */
export const CLAIM_STATES = ['notYet', 'claimable', 'claimed'] as const satisfies readonly ClaimState[];

export function claimState(isClaimed: boolean, isReached: boolean): ClaimState {
  if (isClaimed) return 'claimed';
  return isReached ? 'claimable' : 'notYet';
}

const CLAIM_ORDER: Record<ClaimState, number> = { claimable: 0, notYet: 1, claimed: 2 };

/** What waits for the player comes first, what is done last; within each the order stays. */
export const claimableFirst = <Goal extends { state: ClaimState }>(goals: readonly Goal[]) =>
  [...goals].sort((a, b) => CLAIM_ORDER[a.state] - CLAIM_ORDER[b.state]);

/** Only what is done moves, to the end. */
export const lastIf = <Row>(rows: readonly Row[], isDone: (row: Row) => boolean) =>
  [...rows].sort((a, b) => Number(isDone(a)) - Number(isDone(b)));
