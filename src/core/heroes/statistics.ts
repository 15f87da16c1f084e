/*
 * Works out the statistics and combat power of heroes, and the totals of soldier lines, from the
 * tables. `computeHero` gathers flat gains into one mutable sum (base, level, advance, equipment,
 * passive skills), then adds awakening, applies the percentages and weighs the result with
 * `worthOf`. That order matters, since a flat gain added after the percentages would not be raised
 * by them. `fightInfoOf` recasts the result in the server's shape, and `CountCampData` follows a
 * shorter path for soldiers. Rows that the tables lack mostly count as nothing instead of failing.
 */
import { BASIS, NONE, sumOf } from '@/core/numbers';
import {
  jinjiegongjitisheng,
  shengjigongjitisheng,
  shibingjinjiegongjitisheng,
  shibingshengjigongjitisheng,
  shibingwuqiqianghuashuxing,
  wuqijinjieshuxing,
  wuqiqianghuashuxing,
  wuqituposhuxing,
} from '../formulas/growth';
import { res } from '../res';
import { getJsonDataById, tableRows } from '../tables';
import {
  type EquipRecord,
  type EquipSlots,
  type FightInfo,
  type HeroRecord,
  heroFamily,
  type SecondaryStatistics,
  type SoldierRecord,
  type Statistics,
} from './records';
import {
  ALL,
  AWAKENS_ALL,
  awakenedBy,
  MAIN,
  mainOfType,
  NORMAL_HIT,
  ofEach,
  SECONDARY,
  STATISTICS,
  worthOf,
} from './statisticTable';
import {
  type EquipBreachRow,
  type EquipRow,
  type HeroRow,
  heroRow,
  SKILL_EFFECT,
  type TableStatistics,
} from './tables';

/**
 * The numbers come from `STATISTICS`, so they stay equal to the types that `mainOfType` looks up.
 * No statistic has type 0.
 */
export const COUNTHERO_TYPE = {
  TYPE_ALL: 0,
  TYPE_ATK: STATISTICS.atk.type,
  TYPE_DEF: STATISTICS.def.type,
  TYPE_RES: STATISTICS.res.type,
  TYPE_HP: STATISTICS.hp.type,
};

/**
 * The values are matched against `type` in the master table, and `addEquipment` goes through all
 * of them, so a kind added here would be counted at once.
 */
export const EQUIPMAKE_TYPE = { TYPE_STRENG: 1, TYPE_REFINE: 2 } as const;
export type EQUIPMAKE_TYPE = (typeof EQUIPMAKE_TYPE)[keyof typeof EQUIPMAKE_TYPE];

/** The secondary statistics here are only what awakening adds. */
export interface HeroTotals extends Statistics, SecondaryStatistics {
  /**
   * Rounded up, and with the anger skill's share included.
   */
  power: number;
}

const { Json } = res;
/**
 * Templates that must stay at zero. Callers add into their records in place, so the functions
 * below hand out a fresh copy each time.
 */
const NONE_AT_ALL = ofEach(ALL, () => 0);
const NO_MAIN = ofEach(MAIN, () => 0);
const NO_SECONDARY = ofEach(SECONDARY, () => 0);
const zero = (): Statistics => ({ ...NO_MAIN });
export const noSecondary = (): SecondaryStatistics => ({ ...NO_SECONDARY });
export const noStatistics = () => ({ ...NONE_AT_ALL });

/**
 * Changes `sum` in place; a missing row leaves it as it is. `gain` turns the row's figure into the
 * amount for a level or an advance.
 */
function addRow(sum: Statistics, row: TableStatistics | null | undefined, gain = (value: number) => value) {
  if (!row) return;
  for (const key of MAIN) sum[key] += gain(row[STATISTICS[key].column]);
}

/**
 * A type that stands for no main statistic, such as 5 for crit, is dropped.
 */
function addByType(sum: Statistics, type: number, amount: number) {
  const statistic = mainOfType(type);
  if (statistic) sum[statistic] += amount;
}

/**
 * Rounds down at each use, so two raises in a row may differ from one combined raise. 1000 raised
 * by 5000 basis points is 1500.
 */
const raised = (value: number, basisPoints: number) => Math.floor(value * (1 + basisPoints / BASIS));

/** The value of a piece's one statistic. What is not given does not count. */
export function CountEquipShow(
  lv?: number,
  adv?: number,
  row?: EquipRow | null,
  awaken?: number,
  breach?: EquipBreachRow | null,
) {
  let value = 0;
  // The checks are against `undefined` because 0 is a real level: refine level 0 still brings the
  // base amount.
  if (row && lv !== undefined) value += wuqiqianghuashuxing(lv, row.attributenum);
  if (row && adv !== undefined) value += wuqijinjieshuxing(adv, row.adatributenum, row.adtributenumup);
  if (breach && awaken !== undefined) value += wuqituposhuxing(awaken, breach.adatributenum, breach.adtributenumup);
  return value;
}

/**
 * Undefined for a level that the table lacks, which `addRow` skips and which ends the climb in
 * `CountStrengLevel`.
 */
export const masterRow = (kind: EQUIPMAKE_TYPE, level: number) =>
  tableRows(Json.JSON_EquipWholeData).find((row) => row.type === kind && row.level === level);

/**
 * Puts tier and refine level on one scale, ten to a tier: tier 2 at refine level 3 is 3 + 10 * 1 =
 * 13. A piece missing from the table counts as 0.
 */
function refineValue({ equipid, adv }: EquipRecord) {
  const row = getJsonDataById(Json.JSON_EquipData, 'id', equipid);
  return row ? adv + 10 * (row.breachlv - 1) : 0;
}

/** The strengthening or refining master level: the weakest piece decides, and an empty slot counts as nothing. */
export function CountStrengLevel(kind: EQUIPMAKE_TYPE, slots: EquipSlots) {
  const worn = slots.filter((slot) => slot !== NONE);
  // An empty list must leave here too, because `Math.min` of nothing is Infinity and would reach
  // the last level.
  if (worn.length === 0 || worn.length < slots.length) return 0;
  const refining = kind === EQUIPMAKE_TYPE.TYPE_REFINE;
  const lowest = Math.min(...worn.map((piece) => (refining ? refineValue(piece) : piece.lv)));
  // Climbs one level at a time and stops at the first condition not met, or at the last row.
  for (let level = 0; ; level++) {
    const next = masterRow(kind, level + 1);
    if (!next) return level;
    const [first = 0, second = 0] = next.num;
    // A refining condition of [2, 3] becomes 10 * 1 + 3 = 13, the same scale as `refineValue`.
    // Strengthening compares the first number alone.
    if (lowest < (refining ? 10 * (first - 1) + second : first)) return level;
  }
}

function addEquipment(sum: Statistics, slots: EquipSlots) {
  for (const piece of slots) {
    if (piece === NONE) continue;
    const row = getJsonDataById(Json.JSON_EquipData, 'id', piece.equipid);
    if (row) addByType(sum, row.attributetype, CountEquipShow(piece.lv, piece.adv, row));
    // A breakthrough may raise another statistic than the piece's own.
    const breach = getJsonDataById(Json.JSON_EquipBreach, 'id', piece.equipid);
    // Level and refine are left out so that the breakthrough is counted by itself; a piece without
    // `awaken` then adds 0.
    if (breach) addByType(sum, breach.attributetype, CountEquipShow(undefined, undefined, null, piece.awaken, breach));
  }
  // A master row raises several main statistics at once, hence `addRow` and not `addByType`.
  for (const kind of Object.values(EQUIPMAKE_TYPE)) addRow(sum, masterRow(kind, CountStrengLevel(kind, slots)));
}

/** The effect code and the value of a passive skill at a level. */
export function CountSkillAdd(id: number, level: number) {
  // Reads the first effect alone. With 1200 at level 1 and 48 per level, level 10 gives 1200 + 9 *
  // 48 = 1632. An unknown skill yields type 0 and adds 0.
  const row = getJsonDataById(Json.JSON_Skill, 'id', id);
  return { type: row?.type[0] ?? 0, add: (row?.parameter1[0] ?? 0) + (level - 1) * (row?.promote1[0] ?? 0) };
}

function addPassiveSkills(sum: Statistics, { heroid, lv, skillLv }: HeroRecord) {
  const skills = getJsonDataById(Json.JSON_HeroSkill, 'id', heroid);
  skills?.passive.forEach((id, index) => {
    // Shifted by one, since index 0 of `skillLv` is the anger skill.
    const level = skillLv?.[index + 1];
    if (level === undefined || lv < (skills.unlock[index] ?? 0)) return;
    const { type, add } = CountSkillAdd(id, level);
    // 2001 becomes 1, attack. The codes around 1000 turn negative here, match no statistic and add
    // nothing.
    addByType(sum, type - SKILL_EFFECT.STATISTIC, add);
  });
}

/**
 * Goes into the power without touching any statistic, and is 0 until the hero reaches
 * `angerunlock`.
 */
function angerSkillPower({ heroid, lv, skillLv }: HeroRecord) {
  const skills = getJsonDataById(Json.JSON_HeroSkill, 'id', heroid);
  if (!skills || lv < skills.angerunlock) return 0;
  return (getJsonDataById(Json.JSON_Skill, 'id', skills.anger)?.skilldps ?? 0) * (skillLv?.[0] ?? 0);
}

/**
 * Sums the steps taken so far. The share that raises all main statistics is kept apart in `all`,
 * because it is a percentage and the rest are flat amounts.
 */
function awakeningBonus({ heroid, awaken = 0 }: HeroRecord) {
  const bonus = { ...noStatistics(), all: 0 };
  const row = getJsonDataById(Json.JSON_HeroAwaken, 'id', heroid);
  for (let step = 0; row && step < awaken; step++) {
    const type = row.attributetype[step] ?? 0;
    // A step past the end of the list also reads as 0, so an `awaken` beyond the table ends here.
    if (type <= 0) break;
    const statistic = type === AWAKENS_ALL ? 'all' : awakenedBy(type);
    if (statistic) bonus[statistic] += row.attributenum[step] ?? 0;
  }
  return bonus;
}

/**
 * Shares for the same statistic are added together first and applied once, so two fetters do not
 * multiply each other.
 */
function fetterPercentages({ coops = [], equipcoops = [] }: HeroRecord) {
  const percentages = zero();
  const fetters = [
    ...coops.map((id) => getJsonDataById(Json.JSON_FetterData, 'id', id)),
    ...equipcoops.map((id) => getJsonDataById(Json.JSON_EquipFetterData, 'id', id)),
  ];
  for (const fetter of fetters) if (fetter) addByType(percentages, fetter.type, fetter.percentage);
  return percentages;
}

/** The secondary statistics that a unit has of its own. */
const innate = (row?: HeroRow) => ofEach(SECONDARY, (key) => row?.[STATISTICS[key].column] ?? 0);

/** A hero's totals from the tables alone. Screens ask `CountHeroData`, which prefers the server's figures. */
export function computeHero(hero: HeroRecord, withEquipment = true): HeroTotals {
  const row = heroRow(hero.heroid);
  const sum = zero();
  addRow(sum, row);
  addRow(sum, getJsonDataById(Json.JSON_HeroGrade, 'id', hero.heroid), (v) => shengjigongjitisheng(hero.lv, v));
  addRow(sum, getJsonDataById(Json.JSON_HeroAdvanced, 'id', hero.heroid), (v) => jinjiegongjitisheng(hero.adv, v));
  if (withEquipment && hero.equip) addEquipment(sum, hero.equip);
  addPassiveSkills(sum, hero);

  const { all, ...awakened } = awakeningBonus(hero);
  const fetters = fetterPercentages(hero);
  // Flat awakening comes first, then its share, then the fetters: 1000 with 5000 and 2000 basis
  // points becomes 1500, then 1800.
  for (const key of MAIN) sum[key] = raised(raised(sum[key] + awakened[key], all), fetters[key]);

  // Secondary statistics enter the power from the hero's own row; those gained by awakening are
  // left out.
  const counted = Object.assign(innate(row), sum);
  // A `fit` of 10000 counts as 200. A hero without a row falls back to the normal hit and so
  // counts as 0.
  counted.hit = (row?.fit ?? NORMAL_HIT) - NORMAL_HIT;
  const power = worthOf(counted, angerSkillPower(hero));
  // `awakened` also holds the flat main gains, so `sum` has to be spread after it to put the full
  // totals in their place.
  return { ...awakened, ...sum, power };
}

/** What the server reports of a line-up hero: its totals, with the table's secondary statistics included. */
export function fightInfoOf(hero: HeroRecord & { uniqueid: number }): FightInfo {
  const { power, ...totals } = computeHero(hero);
  const own = innate(heroRow(hero.heroid));
  // The totals so far hold only what awakening adds, so the hero's own values are added exactly
  // once.
  for (const key of SECONDARY) totals[key] += own[key];
  return { uniqueid: hero.uniqueid, heroid: hero.heroid, ...totals, p: power };
}

/** A soldier line's totals; `special` is its one secondary statistic. */
export function CountCampData({ id, lv, adv }: SoldierRecord): Statistics & { special: number } {
  const row = heroRow(id);
  const advance = getJsonDataById(Json.JSON_SoldierAdvanced, 'id', id);
  const sum = zero();
  addRow(sum, row);
  addRow(sum, getJsonDataById(Json.JSON_SoldierGrade, 'id', id), (v) => shibingshengjigongjitisheng(lv, v));
  // The advance row serves twice: its main columns here, and its `adatributenum` for the special
  // statistic below.
  addRow(sum, advance, (v) => shibingjinjiegongjitisheng(adv, v));
  const own = innate(row);
  // More or less damage is no line's special statistic.
  const special = sumOf(SECONDARY, (key) => own[key]) - own.up - own.down;
  return { ...sum, special: special + shibingwuqiqianghuashuxing(adv, advance?.adatributenum ?? 0) };
}

/** Whether one of the hero's fetters names the other hero, in any of its forms. */
export function CountHeroFetter(heroId: number, other: { heroid: number }) {
  // Ids without a row turn into empty lists, so an unknown hero has no partners and the answer is
  // false.
  const fetterIds = getJsonDataById(Json.JSON_HeroFetter, 'id', heroId)?.fetterid ?? [];
  const partners = fetterIds.flatMap((id) => getJsonDataById(Json.JSON_FetterData, 'id', id)?.fetterhero ?? []);
  return partners.some((partner) => heroFamily(partner) === heroFamily(other.heroid));
}

type Grown = Pick<HeroRecord, 'lv' | 'adv' | 'awaken'>;
/**
 * Level 1, advance 0 and no awakening is the untouched state.
 */
const isGrown = ({ lv, adv, awaken = 0 }: Grown) => lv > 1 || adv > 0 || awaken > 0;

/** Something has been spent on him, so that he is no mere material. Who was given reborn has no form below his own. */
export const isCultivatedHero = (hero: Grown & { heroid: number }) =>
  isGrown(hero) || (getJsonDataById(Json.JSON_HeroAdvanced, 'id', hero.heroid)?.degenerationid ?? NONE) > 0;

/**
 * A piece above the first tier counts even at level 1 and unrefined. One missing from the table is
 * taken as first tier.
 */
export const isCultivatedPiece = (piece: Grown & { equipid: number }) =>
  isGrown(piece) || (getJsonDataById(Json.JSON_EquipData, 'id', piece.equipid)?.breachlv ?? 1) > 1;
