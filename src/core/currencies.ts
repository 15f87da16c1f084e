import { ITEM_TYPE } from './enums';
import type { LoginRecord } from './records';

/** What is only a number, and its key in the login record. The type check asks for all else that a new one needs. */
export const CURRENCIES = [
  { type: ITEM_TYPE.TYPE_DIAMOND, key: 'gold' },
  { type: ITEM_TYPE.TYPE_SILVER, key: 'coin' },
  { type: ITEM_TYPE.TYPE_HERO_EXP, key: 'heroexp' },
  { type: ITEM_TYPE.TYPE_HONOR, key: 'honor' },
  { type: ITEM_TYPE.TYPE_EXPLOIT, key: 'feats' },
  { type: ITEM_TYPE.TYPE_天运, key: 'tianyun' },
  { type: ITEM_TYPE.TYPE_无双币, key: 'wushuang' },
  { type: ITEM_TYPE.TYPE_贡献, key: 'contribution' },
  { type: ITEM_TYPE.TYPE_金锭, key: 'jinding' },
  { type: ITEM_TYPE.TYPE_士兵经验, key: 'soldierexp' },
  { type: ITEM_TYPE.TYPE_霸主令, key: 'fightcoin' },
  { type: ITEM_TYPE.TYPE_勇武, key: 'bravevalue' },
  { type: ITEM_TYPE.TYPE_神威, key: 'godpower' },
  { type: ITEM_TYPE.TYPE_将缘, key: 'marryvalue' },
] as const satisfies { type: ITEM_TYPE; key: keyof LoginRecord }[];

export type Currency = (typeof CURRENCIES)[number];

/** With those that are kept elsewhere. All other kinds of reward have a table. */
export type CountedKind = Currency['type'] | typeof ITEM_TYPE.TYPE_PLAYER_EXP | typeof ITEM_TYPE.TYPE_名望;
