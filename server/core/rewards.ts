import { ITEM_TYPE } from '@/core/enums';
import { amountOf } from '@/core/rewards';
import { CURRENCIES, type Reward, type Update } from '@/core/session';
import { addEquipment, addHero } from './heroes';
import { loginRecord, onCreate } from './hooks';
import { type Player, playerSlice } from './player';
import { addPlayerExp, profile } from './profile';

const STARTING_PURSE = { diamonds: 200, silver: 20_000 };
const DEMO_PURSE = { diamonds: 88_888, silver: 56_000_000, others: 250_000 };

/** By kind, then by id: all that is merely counted. Currencies stand under the id -1. */
export const stock = playerSlice('stock', (): Record<number, Record<number, number>> => ({}));

const isCurrency = (type: number) => type === ITEM_TYPE.TYPE_名望 || CURRENCIES.some((kind) => kind.type === type);

function placeOf(type: number, id: number) {
  // Boxes are rows of the item table, and lie in the same bag.
  const kind = type === ITEM_TYPE.TYPE_BOX ? ITEM_TYPE.TYPE_ITEM : type;
  return { kind, key: isCurrency(type) ? -1 : id };
}

/** How much of a currency, item, rune, jade stone or affix the player has. */
export function owned(player: Player, type: number, id = -1) {
  const { kind, key } = placeOf(type, id);
  return stock(player)[kind]?.[key] ?? 0;
}

function change(player: Player, { type, id }: Reward, amount: number) {
  const { kind, key } = placeOf(type, id);
  stock(player)[kind] = { ...stock(player)[kind], [key]: owned(player, type, id) + amount };
}

/** A count that came from a request may be anything; a negative price must not become a gift. */
function filledSlots(list: readonly Reward[]) {
  const filled = list.filter(({ type }) => type > 0);
  const wrong = filled.find(({ num }) => !Number.isSafeInteger(num) || num < 0);
  if (wrong) throw new RangeError(`Not an amount: ${JSON.stringify(wrong)}`);
  return filled;
}

/** Gives rewards of any kind. The result fits most replies: `return { code: 1, ...grant(player, rewards) }`. */
export function grant(player: Player, list: readonly Reward[]): { rewards: Reward[]; updates: Update[] } {
  const rewards = filledSlots(list);
  for (const reward of rewards) {
    const { type, id, num } = reward;
    if (type === ITEM_TYPE.TYPE_PLAYER_EXP) addPlayerExp(player, num);
    else if (type === ITEM_TYPE.TYPE_HERO) for (let n = 0; n < num; n++) addHero(player, id);
    else if (type === ITEM_TYPE.TYPE_EQUIP) for (let n = 0; n < num; n++) addEquipment(player, id);
    else change(player, reward, num);
  }
  return { rewards, updates: player.updates };
}

/** Takes all of the costs, or, when the player is short of one, none. */
export function spend(player: Player, list: readonly Reward[]): boolean {
  const costs = filledSlots(list);
  for (const cost of costs) change(player, cost, -cost.num);
  const isAfforded = costs.every(({ type, id }) => owned(player, type, id) >= 0);
  if (!isAfforded) for (const cost of costs) change(player, cost, cost.num);
  return isAfforded;
}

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
