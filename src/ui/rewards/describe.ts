/** What a reward looks like, in words and skins. Nothing here draws. */
import type { CountedKind } from '@/core/currencies';
import { ITEM_TYPE, QUALITY_MAX } from '@/core/enums';
import { formatNum } from '@/core/format';
import { res } from '@/core/res';
import type { Reward } from '@/core/rewards';
import { getJsonDataById, type TablePath } from '@/core/tables';
import { gameData } from '@/session';
import { COLOR_FONT_ON_DARK } from '../displayConstants';
import { TEXT_DISPLAY } from '../texts';

/** The icons of the kinds that are only a number. */
export const DISPLAY_PATH: Readonly<Record<number, string | undefined>> = {
  [ITEM_TYPE.TYPE_DIAMOND]: 'tongyong/yuanbao.png',
  [ITEM_TYPE.TYPE_SILVER]: 'tongyong/yinbi.png',
  [ITEM_TYPE.TYPE_HERO_EXP]: 'item/baoshidutu.png',
  [ITEM_TYPE.TYPE_PLAYER_EXP]: 'tongyong/jingyan1.png',
  [ITEM_TYPE.TYPE_HONOR]: 'tongyong/weiwang.png',
  [ITEM_TYPE.TYPE_EXPLOIT]: 'tongyong/gongxun.png',
  [ITEM_TYPE.TYPE_天运]: 'tongyong/tianyun.png',
  [ITEM_TYPE.TYPE_无双币]: 'tongyong/wushuangbi.png',
  [ITEM_TYPE.TYPE_贡献]: 'tongyong/lm_gongxian.png',
  [ITEM_TYPE.TYPE_金锭]: 'tongyong/yinding.png',
  [ITEM_TYPE.TYPE_士兵经验]: 'tongyong/xunlianzhi.png',
  [ITEM_TYPE.TYPE_霸主令]: 'tongyong/bazhuling.png',
  [ITEM_TYPE.TYPE_勇武]: 'item/yongwubi.png',
  [ITEM_TYPE.TYPE_神威]: 'item/shenweibi.png',
  [ITEM_TYPE.TYPE_将缘]: 'tongyong/jiangyuan.png',
  [ITEM_TYPE.TYPE_名望]: 'item/mingwang.png',
} satisfies Record<CountedKind, string>;

/** The frames, by quality. */
export const COLOR_CIRCLE = [
  '',
  'tongyong/pz_lv.png',
  'tongyong/pz_lan.png',
  'tongyong/pz_zi.png',
  'tongyong/pz_huang.png',
  'tongyong/pz_cheng.png',
  'tongyong/pz_hong.png',
];
export const GOD_FRAME = 'tongyong/pz_hong2.png';

const TABLE_KINDS: Readonly<Record<number, { table: TablePath; countsOne?: boolean } | undefined>> = {
  [ITEM_TYPE.TYPE_ITEM]: { table: res.Json.JSON_Item },
  [ITEM_TYPE.TYPE_BOX]: { table: res.Json.JSON_Item },
  [ITEM_TYPE.TYPE_HERO]: { table: res.Json.JSON_HeroData },
  [ITEM_TYPE.TYPE_EQUIP]: { table: res.Json.JSON_EquipData },
  [ITEM_TYPE.TYPE_符石]: { table: res.Json.JSON_SymbolData, countsOne: true },
  [ITEM_TYPE.TYPE_宝石]: { table: res.Json.JSON_Jade, countsOne: true },
  [ITEM_TYPE.TYPE_词缀]: { table: res.Json.JSON_AffixDate, countsOne: true },
} satisfies Record<Exclude<ITEM_TYPE, CountedKind>, object>;

/** What the rows of all those tables have in common. */
export interface RewardRow {
  id: number;
  name: string;
  quality: number;
  icon: string | 0 | -1;
  describe: string;
  god?: number;
}

export interface RewardLook {
  name: string;
  /** Empty when there is no picture. */
  icon: string;
  description: string;
  /** Shortened; empty for a single item, box, hero or piece of equipment. */
  count: string;
  /** The rest is absent for currencies. */
  color?: string;
  frame?: string;
  row?: RewardRow;
}

export const qualityFrame = ({ quality, god }: Pick<RewardRow, 'quality' | 'god'>) =>
  quality === QUALITY_MAX && god === 1 ? GOD_FRAME : (COLOR_CIRCLE[quality] ?? '');

/** The row that tells where more of it can be had. */
export const sourcesOf = ({ type, id }: Pick<Reward, 'type' | 'id'>) =>
  DISPLAY_PATH[type]
    ? getJsonDataById(res.Json.JSON_GetJump, 'type', type)
    : getJsonDataById(res.Json.JSON_GetJump, 'tid', id);

/** Nothing for an empty slot, an unknown kind or a row that its table lacks. */
export function describeReward(reward: Reward): RewardLook | undefined {
  const { type, id, num } = reward;
  const currencyIcon = DISPLAY_PATH[type];
  if (currencyIcon) {
    const description = sourcesOf(reward)?.describe ?? '';
    return { name: TEXT_DISPLAY[type] ?? '', icon: currencyIcon, description, count: formatNum(num) };
  }
  const kind = TABLE_KINDS[type];
  const row = kind && (getJsonDataById(kind.table as typeof res.Json.JSON_Item, 'id', id) as RewardRow | null);
  if (!row) return undefined;
  return {
    name: row.name,
    icon: typeof row.icon === 'string' ? row.icon : '',
    description: row.describe,
    count: num === 1 && !kind.countsOne && !reward.countsOne ? '' : formatNum(num),
    color: COLOR_FONT_ON_DARK[row.quality],
    frame: qualityFrame(row),
    row,
  };
}

const { game } = gameData;
const OWNED: Readonly<Record<number, (() => number) | undefined>> = {
  [ITEM_TYPE.TYPE_DIAMOND]: game.diamondNum.get,
  [ITEM_TYPE.TYPE_SILVER]: game.silverNum.get,
  [ITEM_TYPE.TYPE_HERO_EXP]: game.heroExp.get,
  [ITEM_TYPE.TYPE_PLAYER_EXP]: game.playerExp.get,
  [ITEM_TYPE.TYPE_HONOR]: game.honorNum.get,
};

/** How many the player has of what growth costs: the five basic counters, or an item among the given bag entries. */
export function getObjectNum(type: number, id: number, bag: readonly { dataid: number; num: number }[] = []) {
  if (type === ITEM_TYPE.TYPE_ITEM) return bag.find(({ dataid }) => dataid === id)?.num ?? 0;
  return OWNED[type]?.() ?? 0;
}
