import { CURRENCIES } from '@/core/currencies';
import { DEED } from '@/core/deeds';
import { ITEM_TYPE } from '@/core/enums';
import { sumOf } from '@/core/numbers';
import type { Update } from '@/core/records';
import { amountOf, type Reward, summedBy } from '@/core/rewards';
import { count, loginRecord, onCreate } from './hooks';
import { sendMail } from './mail';
import { type Player, playerSlice } from './player';
import { addPlayerExp, profile } from './profile';

const STARTING_PURSE = { diamonds: 200, silver: 20_000 };
const DEMO_PURSE = { diamonds: 88_888, silver: 56_000_000, others: 250_000 };
const MOST_AT_ONCE = 9999;
const OVERFLOW_MAIL = { title: '背包已满', text: '主公的背包已满，未能放入的物品暂存于此，请腾出空位后领取。' };

/** By kind, then by id: all that is merely counted. Currencies stand under the id -1. */
export const stock = playerSlice('stock', (): Record<number, Record<number, number>> => ({}));

const isCurrency = (type: number) => type === ITEM_TYPE.TYPE_名望 || CURRENCIES.some((kind) => kind.type === type);

/** How one kind of reward is kept. */
export interface RewardKind {
  give(player: Player, id: number, num: number): void;
  /** Never asked for more than is `owned`. */
  take(player: Player, id: number, num: number): void;
  owned(player: Player, id: number): number;
  /** How many more fit into its bag, if that has a limit. */
  room?(player: Player): number;
}

const kinds = new Map<number, RewardKind>();

/** Lets a feature keep a kind in its own way. A kind that none keeps is merely counted. */
export function rewardKind(type: ITEM_TYPE, kind: RewardKind) {
  if (kinds.has(type)) throw new Error(`Two features keep rewards of type ${type}`);
  kinds.set(type, kind);
}

function counted(type: number): RewardKind {
  const amount = (player: Player, id: number) => stock(player)[type]?.[id] ?? 0;
  function give(player: Player, id: number, num: number) {
    const kept = stock(player);
    kept[type] ??= {};
    kept[type][id] = amount(player, id) + num;
  }
  return { give, take: (player, id, num) => give(player, id, -num), owned: amount };
}

/** Who keeps a reward, and under which id. */
function placeOf(type: number, id: number) {
  // Boxes are rows of the item table, and lie in the same bag.
  const keptAs = type === ITEM_TYPE.TYPE_BOX ? ITEM_TYPE.TYPE_ITEM : type;
  return { keptAs, kind: kinds.get(keptAs) ?? counted(keptAs), key: isCurrency(type) ? -1 : id };
}

/** How much of anything the player could spend. Heroes, pieces, runes and jade count only while they are spare. */
export function owned(player: Player, type: number, id = -1) {
  const { kind, key } = placeOf(type, id);
  return kind.owned(player, key);
}

/** Whether a number from a request can be a count of purchases or uses. */
export const isCount = (num: number) => Number.isInteger(num) && num >= 1 && num <= MOST_AT_ONCE;

/** A count that came from a request may be anything; a negative price must not become a gift. */
function filledSlots(list: readonly Reward[]) {
  const filled = list.filter(({ type }) => type > 0);
  const wrong = filled.find(({ num }) => !Number.isSafeInteger(num) || num < 0);
  if (wrong) throw new RangeError(`Not an amount: ${JSON.stringify(wrong)}`);
  return filled;
}

/** The list with each thing in it once. */
export const summed = (list: readonly Reward[]) =>
  summedBy(filledSlots(list), ({ type, id }) => {
    const { keptAs, key } = placeOf(type, id);
    return `${keptAs} ${key}`;
  });

const roomFor = (player: Player, type: number) => Math.max(0, kinds.get(type)?.room?.(player) ?? Infinity);

/** For those who refuse at a full bag instead of letting the rest come by mail, such as a summon. */
export function hasRoomFor(player: Player, list: readonly Reward[]) {
  const rewards = filledSlots(list);
  const wanted = (type: number) => sumOf(rewards, (reward) => (reward.type === type ? reward.num : 0));
  return rewards.every(({ type }) => wanted(type) <= roomFor(player, type));
}

/** Gives as much as the bags can take, and returns the rest beside it. */
export function grantFitting(player: Player, list: readonly Reward[]) {
  const given: Reward[] = [];
  const rest: Reward[] = [];
  for (const { type, id, num } of filledSlots(list)) {
    const { kind, key } = placeOf(type, id);
    const fitting = Math.min(num, roomFor(player, type));
    kind.give(player, key, fitting);
    if (fitting > 0) given.push({ type, id, num: fitting });
    if (fitting < num) rest.push({ type, id, num: num - fitting });
  }
  return { given, rest };
}

/**
 * Gives rewards of any kind; what a full bag cannot take is mailed, and the client is told so.
 * The result fits most replies: `return { info, ...grant(player, rewards) }`.
 */
export function grant(player: Player, list: readonly Reward[]): { rewards: Reward[]; updates: Update[] } {
  const { rest } = grantFitting(player, list);
  if (rest.length > 0) mailOverflow(player, summed(rest));
  return { rewards: filledSlots(list), updates: player.updates };
}

function mailOverflow(player: Player, rewards: Reward[]) {
  sendMail(player.turn, player.id, { ...OVERFLOW_MAIL, rewards });
  for (const { type } of rewards) {
    if (!player.updates.some((update) => update.type === type)) player.updates.push({ type, value: 'false' });
  }
}

export const canAfford = (player: Player, costs: readonly Reward[]) =>
  summed(costs).every(({ type, id, num }) => owned(player, type, id) >= num);

/**
 * Takes all of the costs, or, when the player is short of one, none.
 * @param isStake diamonds that are wagered for more diamonds do not count as spent
 */
export function spend(player: Player, costs: readonly Reward[], { isStake = false } = {}): boolean {
  if (!canAfford(player, costs)) return false;
  for (const { type, id, num } of summed(costs)) {
    const { kind, key } = placeOf(type, id);
    kind.take(player, key, num);
    if (type === ITEM_TYPE.TYPE_DIAMOND && !isStake) count(player, DEED.diamondsSpent, num);
  }
  return true;
}

rewardKind(ITEM_TYPE.TYPE_PLAYER_EXP, {
  give: (player, _, num) => addPlayerExp(player, num),
  // Experience, once gained, buys nothing.
  owned: () => 0,
  take() {},
});

/** Every total that update lists carry. */
export function totals(player: Player): Update[] {
  const { level, exp } = profile(player);
  const currencies = CURRENCIES.map(({ type }) => ({ type, value: owned(player, type) }));
  return [...currencies, { type: ITEM_TYPE.TYPE_PLAYER_EXP, value: JSON.stringify({ level, exp }) }];
}

onCreate((player) => {
  const { diamonds, silver } = player.isDemo ? DEMO_PURSE : STARTING_PURSE;
  const amounts: Record<number, number> = { [ITEM_TYPE.TYPE_DIAMOND]: diamonds, [ITEM_TYPE.TYPE_SILVER]: silver };
  const others = player.isDemo ? DEMO_PURSE.others : 0;
  grant(
    player,
    CURRENCIES.map(({ type }) => amountOf(type, amounts[type] ?? others)),
  );
});

loginRecord((player) => Object.fromEntries(CURRENCIES.map(({ type, key }) => [key, owned(player, type)])));
