/** All that there is to say of each statistic. Types, sums, combat power, names and numbers follow from here. */
import { percent } from '../format';
import * as texts from '../texts';

interface Declaration {
  name: string;
  /** The `attributetype` by which equipment, runes, jade, affixes, soldiers, fetters and skills raise it. */
  type: number;
  /** The `attributetype` by which awakening does. */
  awakening: number;
  /** In the hero table. */
  column: string;
  /** What each point adds to the combat power. */
  worth: number;
  /** In basis points, which are shown as percent. */
  isShare?: boolean;
}

const MAIN_TABLE = {
  atk: { name: texts.TEXT_ROLE_ATK, type: 1, awakening: 1, column: 'attack', worth: 3.06 },
  /** Physical and strategy defence. */
  def: { name: texts.TEXT_ROLE_DEF, type: 2, awakening: 2, column: 'pdefense', worth: 4.08 },
  res: { name: texts.TEXT_ROLE_RES, type: 3, awakening: 3, column: 'sefense', worth: 3.6 },
  hp: { name: texts.TEXT_ROLE_HP, type: 4, awakening: 4, column: 'life', worth: 0.255 },
} as const satisfies Record<string, Declaration>;

const SECONDARY_TABLE = {
  cri: { name: texts.TEXT_ROLE_BAOJI, type: 5, awakening: 5, column: 'strike', worth: 68, isShare: true },
  /** Crit resistance. */
  duc: { name: texts.TEXT_ROLE_KANGBAOJI, type: 6, awakening: 6, column: 'antiriot', worth: 68, isShare: true },
  hit: { name: texts.TEXT_ROLE_MINGZHONG, type: 7, awakening: 7, column: 'fit', worth: 68, isShare: true },
  dog: { name: texts.TEXT_ROLE_SHANBI, type: 8, awakening: 8, column: 'dodge', worth: 68, isShare: true },
  ang: { name: texts.TEXT_ROLE_CSNQ, type: 9, awakening: 12, column: 'initialanger', worth: 0 },
  /** Damage increase and damage reduction. */
  up: { name: texts.TEXT_ROLE_ZENGSHANG, type: 10, awakening: 10, column: 'increase', worth: 0, isShare: true },
  down: { name: texts.TEXT_ROLE_JIANSHANG, type: 11, awakening: 11, column: 'reduce', worth: 0, isShare: true },
} as const satisfies Record<string, Declaration>;

/** The `attributetype` by which awakening raises all main statistics at once, by a share. */
export const AWAKENS_ALL = 9;
/** The hit that every general has. Only what is beyond it counts in the combat power. */
export const NORMAL_HIT = 9800;

export type MainStatistic = keyof typeof MAIN_TABLE;
export type SecondaryStatistic = keyof typeof SECONDARY_TABLE;
export type Statistic = MainStatistic | SecondaryStatistic;
/** A secondary statistic that counts in the combat power. */
export type Finesse = {
  [Key in SecondaryStatistic]: (typeof SECONDARY_TABLE)[Key]['worth'] extends 0 ? never : Key;
}[SecondaryStatistic];
export type MainColumn = (typeof MAIN_TABLE)[MainStatistic]['column'];
export type SecondaryColumn = (typeof SECONDARY_TABLE)[SecondaryStatistic]['column'];

const TABLE = { ...MAIN_TABLE, ...SECONDARY_TABLE };
export const STATISTICS: { readonly [Key in Statistic]: Declaration & Pick<(typeof TABLE)[Key], 'column'> } = TABLE;
export const MAIN = Object.keys(MAIN_TABLE) as MainStatistic[];
export const SECONDARY = Object.keys(SECONDARY_TABLE) as SecondaryStatistic[];
export const FINESSE = SECONDARY.filter((key): key is Finesse => STATISTICS[key].worth > 0);
export const ALL: readonly Statistic[] = [...MAIN, ...SECONDARY];

/** A record with a value for each of these statistics. */
export function ofEach<Key extends Statistic, Value>(keys: readonly Key[], value: (key: Key) => Value) {
  const record = {} as Record<Key, Value>;
  for (const key of keys) record[key] = value(key);
  return record;
}

/** The combat power of so much of each statistic, and of a skill. */
export function worthOf(amounts: Partial<Record<Statistic, number>>, skillPower = 0) {
  let worth = 0;
  for (const key of ALL) worth += STATISTICS[key].worth * (amounts[key] ?? 0);
  return Math.ceil(worth + skillPower);
}

const keysBy = (number: 'type' | 'awakening') => new Map(ALL.map((key) => [STATISTICS[key][number], key]));
const byType = keysBy('type');
const byAwakening = keysBy('awakening');

export const statisticOfType = (type: number) => byType.get(type);
export const mainOfType = (type: number) => MAIN.find((key) => STATISTICS[key].type === type);
export const awakenedBy = (type: number) => byAwakening.get(type);

/** Empty for a type that means no statistic. */
export function statisticName(type: number) {
  const key = statisticOfType(type);
  return key ? STATISTICS[key].name : '';
}

/** "12.5%" of a share, and any other as it is. */
export const amountText = (key: Statistic | undefined, amount: number) =>
  key && STATISTICS[key].isShare ? percent(amount) : String(amount);
