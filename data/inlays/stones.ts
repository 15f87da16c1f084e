/*
 * Works out the tables of jades and runes, their slots and the cost of raising runes. Jade figures
 * are looked up by level, whereas rune figures mostly follow from the quality by formula. Types,
 * levels and qualities count from 1 and the arrays from 0, hence the many `- 1`. The id functions
 * are exported, so a stone can be named without searching its table.
 */
import type { JadeRow, RuneRow } from '@/core/bag/tables';
import { statisticName } from '@/core/heroes/statisticTable';
import { range } from '@/core/numbers';
import { runeCard } from '../goods/items';
import { at, numbered, type TableWriters } from '../writer';

/**
 * The position plus one is the jade's type, which is also its column in the levels below; the two
 * orders must agree.
 */
const JADE_KINDS = [
  ['攻击', 'gong'],
  ['物防', 'wu'],
  ['法防', 'fa'],
  ['血量', 'xue'],
] as const;
/** Per level: the all-statistics bonus, then the amount of each kind. */
const JADE_LEVELS = [
  [0, 200, 150, 170, 2400],
  [0, 400, 300, 340, 4800],
  [0, 800, 600, 690, 9600],
  [100, 1600, 1200, 1360, 19200],
  [200, 3200, 2400, 2720, 38400],
  [300, 6670, 5000, 5670, 80000],
  [500, 13500, 10130, 11480, 162000],
  [800, 33500, 25000, 28570, 400000],
  [1200, 60000, 45000, 51000, 720000],
  [2000, 150000, 100000, 115000, 1700000],
];

/**
 * `jadeId(2, 10)` is 5210. The level has to stay below 100, or ids would run into the next type.
 */
export const jadeId = (type: number, lv: number) => 5000 + 100 * type + lv;
/**
 * `runeId(5, 3)` is 503, with the same bound on `attributetype`.
 */
export const runeId = (quality: number, attributetype: number) => 100 * quality + attributetype;

function jadeRow(type: number, lv: number): JadeRow {
  const [word, stem] = at(JADE_KINDS, type - 1);
  // Column 0 holds the bonus, so `type` fits as an index without the shift. Type 2 at level 4
  // reads 1200 for itself and 100 as `basiccombat`.
  const figures = at(JADE_LEVELS, lv - 1);
  // Level 10 is the last, so its `nextlv` is -1. Quality stops at 6, which levels 6 to 10 share.
  // The score is twice the square of the level, 8 at level 2, except that the first attack jade
  // scores 3 instead of 2.
  return {
    id: jadeId(type, lv),
    type,
    lv,
    nextlv: lv < 10 ? lv + 1 : -1,
    name: `${lv}级${word}玉石`,
    quality: Math.min(lv, 6),
    attributetype: type,
    attributenum: at(figures, type),
    basiccombat: at(figures, 0),
    score: type === 1 && lv === 1 ? 3 : 2 * lv ** 2,
    icon: `item/yushi${stem}_${lv}.png`,
    describe: `佩戴后增加${at(figures, type)}${word}属性`,
  };
}

/** By `attributetype`, from 1: the stem of its pictures. */
export const STEMS = ['gongji', 'wufang', 'fafang', 'shengming', 'baoji', 'kangbao', 'mingzhong', 'shanbi'];

function runeRow(quality: number, attributetype: number): RuneRow {
  const word = statisticName(attributetype);
  // The gain for each quality, from which `advancedup` takes four times as much: 300 and 1200 at
  // quality 5. `attributenum` counts hundredths of a percent, so 1500 there is described as 15%.
  const perLevel = at([50, 100, 150, 200, 300, 400], quality - 1);
  return {
    id: runeId(quality, attributetype),
    name: `${quality}星${word}灵符`,
    quality,
    attributetype,
    attributenum: 300 * quality,
    attributenumup: perLevel,
    advancednum: 0,
    advancedup: 4 * perLevel,
    icon: `item/lf_${at(['ex', 'sanx', 'six', 'wx', 'lx', 'qx'], quality - 1)}_${at(STEMS, attributetype - 1)}.png`,
    describe: `佩戴后增加${3 * quality}%${word}`,
  };
}

/** Only orange and red runes advance; demoting one gives back a card of its colour. */
function runeCostRow(quality: number) {
  // The value is worked out before the test, so `runeCard` is called for the low qualities too.
  // `degadbasecost` runs the other way round: 10 below quality 5 and 0 from there on.
  const ifAdvancing = (value: number) => (quality >= 5 ? value : 0);
  return {
    quality,
    name: `${quality}星`,
    lvlimit: 4 + quality,
    lvbasecost: 5 * 2 ** quality,
    lvgrowthcost: 5 * 2 ** quality,
    judge: ifAdvancing(1),
    adlimit: ifAdvancing(3),
    adbasecost: 10,
    adgrowthcost: 10,
    degadbasecost: 10 - ifAdvancing(10),
    degenerationnum: ifAdvancing(5),
    degtype: ifAdvancing(5),
    deg: ifAdvancing(runeCard(quality)),
    degnnum: ifAdvancing(1),
    growthvalue: 4 * 5 ** quality,
  };
}

export const tables: TableWriters = {
  // Rows go by type and then by level, 40 in all.
  jade: () => range(1, 4).flatMap((type) => range(1, 10).map((lv) => jadeRow(type, lv))),
  // The eight slots open every ten levels from 30 to 100.
  jadeposition: () => range(1, 8).map((id) => ({ id, unlock: 20 + 10 * id })),
  symboldata: () => range(1, 6).flatMap((quality) => range(1, 8).map((type) => runeRow(quality, type))),
  symbolposition: () =>
    numbered(
      1,
      [55, 60, 70, 80, 90, 100].map((unlock) => ({ unlock })),
    ),
  symbolcost: () => numbered(101, range(1, 6).map(runeCostRow)),
};
