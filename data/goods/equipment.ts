/*
 * Derives the equipment tables from a few small value lists. Seven sets of six slots in two tiers
 * make 84 pieces, and equipRow computes each from its set, slot and tier. The breakthrough rows
 * are made from those finished rows, while the master bonuses and the costs per quality have lists
 * of their own. Ids follow a formula, so the packs and the random pools can name pieces through
 * equipSet without reading a table.
 */
import { statisticName } from '@/core/heroes/statisticTable';
import type { EquipBreachRow, EquipMasterRow, EquipRow } from '@/core/heroes/tables';
import { range } from '@/core/numbers';
import { evolutionCost, item, retreatReturn, silver } from '../rewards';
import { at, numbered, type TableWriters } from '../writer';
import { equipCard } from './items';

/** Sets 1 to 6 are the six qualities; the seventh is red too, and divine. */
export const GOD_SET = 7;

/**
 * The outer index is the set minus one and the inner the slot minus one, so each row must keep the
 * slot order of SLOTS: weapon, helmet, armour, bracers, boots, pendant.
 */
const SET_NAMES = [
  ['青铜剑', '皮盔', '粗布甲', '麻布护腕', '草鞋', '石坠'],
  ['精铁刀', '铁盔', '硬皮甲', '牛皮护腕', '行军靴', '铜佩'],
  ['紫电枪', '狮纹盔', '锁子甲', '镔铁护腕', '疾风靴', '紫晶佩'],
  ['古锭刀', '鎏金盔', '明光铠', '虎纹护腕', '踏云靴', '黄玉环'],
  ['困龙剑', '白龙盔', '红云袍', '驼绒护腕', '赤金靴', '墨玉坠'],
  ['赤霄剑', '朱雀冠', '麒麟铠', '狻猊护腕', '追日靴', '血玉璧'],
  ['轩辕剑', '九天冠', '玄武神甲', '蟠龙护腕', '凌霄靴', '昆仑玉'],
];

/** Per slot: the letter of its pictures, its statistic, and what a weapon's point is worth in that statistic. */
const SLOTS = [
  { letter: 'w', kind: '兵器', statistic: 1, weight: 1 },
  { letter: 't', kind: '头盔', statistic: 3, weight: 0.75 },
  { letter: 'k', kind: '战甲', statistic: 2, weight: 0.75 },
  { letter: 'h', kind: '护腕', statistic: 1, weight: 0.5 },
  { letter: 'x', kind: '鞋履', statistic: 4, weight: 7.5 },
  { letter: 'y', kind: '佩饰', statistic: 4, weight: 7.5 },
];
const SET_WORDS = ['新兵配发的', '军中常见的', '良匠打造的', '名将所用的', '世所罕见的', '名震天下的', '上古传下的'];

/** Per set, for its weapon: per strengthen level, refine base, per refine level; then the all-statistics bonus per refine level. */
const SET_VALUES = [
  [20, 50, 20, 0],
  [32, 120, 45, 0],
  [50, 280, 100, 25],
  [78, 600, 210, 50],
  [118, 1200, 420, 100],
  [175, 2325, 800, 200],
  [240, 3600, 1200, 250],
] as const;

/** Per quality: base and growth of the refine cost, then silver, refine cards and excellence cards of the tier change. */
const REFINE_COSTS = [
  [500, 300, 100000, 20, 2],
  [2000, 1000, 200000, 40, 4],
  [10000, 5000, 400000, 80, 8],
  [50000, 16000, 800000, 160, 16],
  [250000, 48000, 1600000, 300, 32],
  [1250000, 150000, 3200000, 600, 64],
] as const;

/**
 * Added to a first-tier id to get its second tier, as 111001 becomes 211001. First-tier ids run
 * from 111001 to 176536, so the two ranges can't meet.
 */
export const SECOND_TIER = 100000;
/**
 * The divine seventh set counts as quality 6, and so shares the costs, the retirement card and the
 * running part of the id with the sixth.
 */
const qualityOfSet = (set: number) => Math.min(set, 6);

/** The id of a first-tier piece: 1, the set, the slot, and a running number. */
export const equipId = (set: number, slot: number) =>
  100000 + set * 10000 + slot * 1000 + 106 * (qualityOfSet(set) - 1) + slot;
/**
 * First-tier ids in slot order. The random pools pass this function straight to flatMap, which
 * also supplies an index, so a second parameter here would silently receive it.
 */
export const equipSet = (set: number) => range(1, 6).map((slot) => equipId(set, slot));
export const equipName = (set: number, slot: number) => at(at(SET_NAMES, set - 1), slot - 1);

/**
 * The first two columns are skipped because they price refining and not the tier change. Quality 1
 * pays 100000 silver, 20 refine cards and 2 excellence cards.
 */
function tierChangeCost(quality: number) {
  const [, , coins, refineCards, excellenceCards] = at(REFINE_COSTS, quality - 1);
  return [silver(coins), item('装备精炼卡', refineCards), item('卓越卡', excellenceCards)];
}

/**
 * For set 3, slot 2 the weight is 0.75: `attributenum` is 50 * 0.75 = 37.5, rounded to 38 in both
 * tiers. The first tier refines from 210 by 75 a level, the second from (280 + 18 * 100) * 0.75 =
 * 1560 by 150, and its `basiccombat` is 11 * 25 = 275.
 */
function equipRow(set: number, slot: number, tier: number): EquipRow {
  const { letter, kind, statistic, weight } = at(SLOTS, slot - 1);
  const [perLevel, refineBase, perRefine, growthcombat] = at(SET_VALUES, set - 1);
  const quality = qualityOfSet(set);
  // Both tiers carry the first tier's id as their group. `evolutionid` and `degenerationid` link
  // the pair to each other, with -1 where there is no further step.
  const group = equipId(set, slot);
  const first = tier === 1;
  return {
    id: first ? group : group + SECOND_TIER,
    name: equipName(set, slot),
    icon: `item/${letter}_00${set}.png`,
    quality,
    describe: `${at(SET_WORDS, set - 1)}${kind}，装备后提升${statisticName(statistic)}。`,
    group,
    position: slot,
    breachlv: tier,
    attributetype: statistic,
    attributenum: Math.round(perLevel * weight),
    adattributetype: statistic,
    // The second tier starts a little above the first at +10, which is worth sixteen gains.
    adatributenum: Math.round((first ? refineBase : refineBase + 18 * perRefine) * weight),
    adtributenumup: Math.round(perRefine * tier * weight),
    lvcondition: 10,
    evolutionid: first ? group + SECOND_TIER : -1,
    degenerationid: first ? -1 : group,
    bname: first ? -1 : '卓越',
    god: set === GOD_SET ? 1 : 0,
    basiccombat: first ? 0 : 11 * growthcombat,
    growthcombat,
    retirecost: 5,
    retireitemid: equipCard(quality),
    retirenum: 1,
    ...retreatReturn(4, first ? [] : [item(equipCard(quality))]),
  };
}

/**
 * Both tiers of a slot stand together, the first before the second. The rows are built anew on
 * each call.
 */
const equipRows = () =>
  range(1, GOD_SET).flatMap((set) => range(1, 6).flatMap((slot) => [1, 2].map((tier) => equipRow(set, slot, tier))));

/** Only red equipment breaks through. */
function breachRow({ id, name, quality, attributetype }: EquipRow): EquipBreachRow {
  // Lesser pieces still get a row, but with zero gains and a `carrylv` of 0. Quality 6 takes in
  // the divine set as well.
  const ifRed = (value: number) => (quality === 6 ? value : 0);
  const cost = quality === 6 ? 10000000 : 5000000;
  return {
    id,
    name,
    attributetype,
    adatributenum: 0,
    adtributenumup: ifRed(attributetype === 4 ? 72300 : 9300),
    carrylv: ifRed(5),
    basecost: cost,
    growthcost: cost,
    itembasecost: 10,
    itemgrowthcost: 10,
    basiccombat: 0,
    growthcombat: ifRed(500),
  };
}

/**
 * The one defence figure is written to both `pdefense` and `sefense` by masterRows.
 */
type Bonus = [attack: number, defence: number, life: number];

/**
 * Defence is half the attack and life 7.5 times it, rounded down: 1375 gives 687 and 10312.
 */
const STRENGTHEN_MASTER: Bonus[] = [
  [210, 105, 1575],
  [440, 220, 3300],
  [690, 345, 5175],
  [960, 480, 7200],
  [1375, 687, 10312],
  [1950, 975, 14625],
  [2565, 1282, 19237],
  [3220, 1610, 24150],
  [3915, 1957, 29362],
  [4650, 2325, 34875],
];
/**
 * Twenty rows for two stages of ten steps. `equipwholedata` splits the index, so row 0 needs [1,
 * 1], row 9 [1, 10] and row 10 [2, 1].
 */
const REFINE_MASTER: Bonus[] = [
  [472, 236, 3543],
  [990, 495, 7425],
  [1552, 776, 11643],
  [2160, 1080, 16200],
  [2812, 1406, 21093],
  [3510, 1755, 26325],
  [4252, 2126, 31893],
  [5040, 2520, 37800],
  [5872, 2936, 44043],
  [6750, 3375, 50625],
  [10125, 5062, 75937],
  [11137, 5568, 83530],
  [12250, 6124, 91883],
  [13475, 6736, 101071],
  [14822, 7409, 111178],
  [16304, 8149, 122295],
  [17934, 8963, 134524],
  [19727, 9859, 147976],
  [21699, 10844, 162773],
  [23868, 11928, 179050],
];

/**
 * Levels start from 1 again for each type. The id is left out because the caller numbers both
 * lists in one run, so another strengthening row would shift the ids of all refining rows.
 */
function masterRows(type: number, bonuses: Bonus[], needs: (index: number) => number[]): Omit<EquipMasterRow, 'id'>[] {
  return bonuses.map(([attack, defence, life], index) => ({
    type,
    condition: type,
    level: index + 1,
    num: needs(index),
    attack,
    pdefense: defence,
    sefense: defence,
    life,
  }));
}

/**
 * One row per quality, lowest first, since the index becomes both the id and the quality.
 */
const STRENGTHEN_COSTS = [
  [200, 200],
  [300, 360],
  [400, 410],
  [450, 460],
  [500, 520],
  [800, 580],
] as const;

export const tables: TableWriters = {
  equipdata: equipRows,
  equipbreach: () => equipRows().map(breachRow),
  // Strengthening asks for levels 10, 20 and so on up to 100, with -1 in the second place, which
  // only refining uses.
  equipwholedata: () =>
    numbered(10001, [
      ...masterRows(1, STRENGTHEN_MASTER, (index) => [10 * (index + 1), -1]),
      ...masterRows(2, REFINE_MASTER, (index) => [Math.floor(index / 10) + 1, (index % 10) + 1]),
    ]),
  equipdatalvcost: () =>
    STRENGTHEN_COSTS.map(([basecost, growthcost], index) => ({
      id: index + 1,
      quality: index + 1,
      basecost,
      growthcost,
      limit: 150,
    })),
  equipadvanced: () =>
    REFINE_COSTS.map(([basecost, growthcost], index) => {
      // REFINE_COSTS has a row for each quality and not for each set, so the seventh set has none
      // of its own.
      const quality = index + 1;
      return {
        id: 10000 + quality,
        quality,
        basecost,
        growthcost,
        ...evolutionCost(4, tierChangeCost(quality)),
        costnum: quality,
        equipcost: 1,
        lvcondition: 10,
      };
    }),
};
