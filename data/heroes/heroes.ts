/*
 * Derives the rows of all hero tables from a general's quality, role, family and form, so that few
 * figures are set by hand. `statisticsOf` is the common core: it gives the starting values, the
 * gain per level and the gain per advance, depending on the factor passed in. Exceptions are keyed
 * by variant id and laid over the pattern last. Texts come from the lore, counter and skill
 * modules, and a general without lore or counter stops the build.
 */
import type { GradeRow, HeroRow, TableStatistics } from '@/core/heroes/tables';
import { span } from '@/core/markup';
import { range } from '@/core/numbers';
import { GAIN_PER_ADVANCE, GAIN_PER_LEVEL, SPREAD_BY_ROLE, STRENGTH_BY_FORM, STRENGTH_BY_QUALITY } from '../balance';
import { heroCard } from '../goods/items';
import { evolutionCost, halfOfItems, item, listsNamed, retreatReturn, stepBackReturn } from '../rewards';
import {
  ARMS,
  angerSkillIcon,
  animationOf,
  bulletImage,
  bulletOf,
  type Fighter,
  type Form,
  GENERALS,
  halfLengthPicture,
  headIcon,
  KINGDOMS,
  type Role,
  skillEffect,
  skillWord,
} from '../roster';
import { at, numbered, type TableWriters } from '../writer';
import { COUNTERS } from './counters';
import { LORE } from './lore';
import { angerSkillText } from './skills';
import { PLAIN_UNIT, troopRows } from './soldiers';
import { GOD_GENERALS, HERO_VARIANTS, OWNABLE_VARIANTS, standsInFront, type Variant } from './variants';

type Temper = Pick<HeroRow, 'type' | 'dpstype' | 'frequency' | 'increaselanger'> & Partial<HeroRow>;

/** Anger fills in about twelve seconds: any faster, and the skills' cut-ins hide the fight. */
const TEMPERS: Record<Role, Temper> = {
  guard: { type: 1, dpstype: 1, frequency: 135, increaselanger: 70, antiriot: 20 },
  warrior: { type: 1, dpstype: 1, frequency: 110, increaselanger: 85, strike: 10, dodge: 10 },
  archer: { type: 3, dpstype: 1, frequency: 100, increaselanger: 80, strike: 20 },
  caster: { type: 2, dpstype: 2, frequency: 125, increaselanger: 100, strike: 20 },
  healer: { type: 2, dpstype: 2, frequency: 130, increaselanger: 110, dodge: 20 },
};

/** Generals who differ from the pattern of their role. */
const OWN_FIGURES: Record<number, Partial<HeroRow>> = {
  1421611: { attack: 3232, frequency: 119, increaselanger: 240 },
};
/**
 * Replaces the whole computed gain in `gradeRow`, so an entry has to name all four statistics,
 * whereas OWN_FIGURES overrides just the columns it lists.
 */
const OWN_GRADES: Record<number, TableStatistics> = { 1120111: { attack: 2, pdefense: 5, sefense: 4, life: 176 } };

/**
 * The family shifts strength by -5 to +3 percent: a remainder of 0 gives 0.95 and one of 8 gives
 * 1.03. It is fixed for the family, so every form and every gain of a general leans the same way.
 */
function statisticsOf({ quality, role, family }: Fighter, factor: number): TableStatistics {
  // A few percent of their own, so that no two generals read the same.
  const strength = at(STRENGTH_BY_QUALITY, quality - 1) * (1 + ((family % 9) - 5) / 100) * factor;
  // SPREAD_BY_ROLE is read in the order attack, physical defence, the second defence, life.
  // Rounding comes last, after all factors.
  const value = (index: number) => Math.round(strength * at(SPREAD_BY_ROLE[role], index));
  return { attack: value(0), pdefense: value(1), sefense: value(2), life: value(3) };
}

function counterHint({ key }: Fighter) {
  const [danger, remedy] = COUNTERS[key] ?? [];
  // The fallback to an empty list lets a missing entry arrive here, where the error names the
  // general, rather than fail in the destructuring.
  if (!danger) throw new Error(`Nothing is said against ${key}`);
  return span(`${danger}。`, { color: '#522f09', size: 20 }) + span(`${remedy}。`, { color: '#c8321e', size: 20 });
}

function heroRow({ id, name, fighter, form }: Variant): HeroRow {
  // The first line of lore is the description and the rest is what he says; a general may have no
  // dialogue, but not an empty description.
  const [describe, ...dialogue] = LORE[fighter.key] ?? [];
  if (!describe) throw new Error(`${fighter.key} has no lore`);
  const bullet = bulletOf(fighter);
  // Later spreads win, so the order counts: the plain unit fills the gaps, role and statistics go
  // over it, and OWN_FIGURES has the last word, as with attack 3232 for 1421611. Starting anger is
  // 100 to 700 in steps of 150. The 900 that the highest soldier jobs add is reckoned on that
  // lowest 100, so that together they reach the full 1000; change one and the other must follow.
  return {
    ...PLAIN_UNIT,
    id,
    name,
    quality: fighter.quality,
    icon: headIcon(fighter.key),
    animation: animationOf(fighter, form),
    bust: GENERALS.includes(fighter) ? halfLengthPicture(fighter.key) : -1,
    power: KINGDOMS[fighter.kingdom],
    position: standsInFront(fighter) ? 1 : 2,
    arms: ARMS[fighter.arms],
    ...statisticsOf(fighter, at(STRENGTH_BY_FORM, form - 1)),
    ...TEMPERS[fighter.role],
    fit: 9800,
    initialanger: 100 + 150 * (fighter.family % 5),
    fullanger: 1000,
    god: GOD_GENERALS.includes(fighter.key) ? 1 : 0,
    describe,
    dialogue,
    kezhi: counterHint(fighter),
    skillword: fighter.skill,
    skilldes: angerSkillText(fighter),
    skillicon: angerSkillIcon(fighter.key, form),
    skillname: skillWord(fighter.key),
    skilleffect: skillEffect(fighter.effect),
    bullet: bullet ? bulletImage(bullet) : -1,
    ...OWN_FIGURES[id],
  };
}

function gradeRow({ id, name, fighter, form }: Variant): GradeRow {
  // Form strength multiplies the level gain as well as the starting value, so a higher form pulls
  // further ahead with each level.
  return { id, name, ...(OWN_GRADES[id] ?? statisticsOf(fighter, at(STRENGTH_BY_FORM, form - 1) * GAIN_PER_LEVEL)) };
}

const ADVANCE_COSTS: [basecost: number, growthcost: number, materials: number[]][] = [
  [500, 264, [5, 2]],
  [2000, 1058, [10, 5, 2]],
  [10000, 5290, [20, 10, 5, 2]],
  [50000, 15870, [40, 16, 8, 4]],
  [250000, 47610, [160, 80, 40, 20]],
  [1250000, 142830, [800, 400, 200, 100]],
];

/** The materials that lead into a form. */
function rebirthMaterials(quality: number, form: Form) {
  if (form === 1) return [];
  // The place in the list selects the item. For quality 3 the second form takes 20 of 51003, 10 of
  // 51004, 5 of 51005 and 2 of 51006; the third takes the same counts from 51007 on. A fifth count
  // would run into the items of the third form.
  return at(ADVANCE_COSTS, quality - 1)[2].map((count, index) => item((form === 2 ? 51003 : 51007) + index, count));
}

const ownable = new Set(OWNABLE_VARIANTS.map(({ id }) => id));
/**
 * Forms of a general lie 10 apart in their ids. At either end of the chain the neighbour is not in
 * the set, and -1 marks that there is no step.
 */
const ifOwnable = (id: number) => (ownable.has(id) ? id : -1);

/**
 * Going back refunds half of what led into the present form; the first form cost nothing and
 * refunds nothing.
 */
function advanceRow({ id, name, fighter, form }: Variant) {
  return {
    id,
    name,
    ...statisticsOf(fighter, at(GAIN_PER_ADVANCE, form - 1)),
    rebirthlv: form - 1,
    evolutionid: ifOwnable(id + 10),
    degenerationid: ifOwnable(id - 10),
    ...retreatReturn(4, halfOfItems(rebirthMaterials(fighter.quality, form))),
  };
}

const secondRebirthCost = listsNamed('evolutioncost2', 'evolutioncostid2', 'evolutioncostnum2');

/**
 * The two rebirths share a row, so the second needs column names of its own. Taking a step back
 * returns one hero card of the same quality.
 */
function advanceCostRow(quality: number) {
  const [basecost, growthcost] = at(ADVANCE_COSTS, quality - 1);
  return {
    quality,
    basecost,
    growthcost,
    herocost: 1,
    costnum: quality,
    ...evolutionCost(4, rebirthMaterials(quality, 2)),
    ...secondRebirthCost(4, rebirthMaterials(quality, 3)),
    ...stepBackReturn(item(heroCard(quality))),
  };
}

/**
 * Type and amount belong together by position, one pair for each awakening: the first raises type
 * 1 by 15000, the ninth type 4 by 1000000.
 */
const OFFENSIVE_AWAKENING = {
  attributetype: [1, 5, 2, 7, 3, 10, 1, 12, 4, 9],
  attributenum: [15000, 1000, 10000, 500, 15000, 2000, 50000, 1000, 1000000, 5000],
};
const DEFENSIVE_AWAKENING = {
  attributetype: [4, 6, 3, 8, 2, 11, 4, 12, 1, 9],
  attributenum: [150000, 1000, 10000, 1000, 15000, 500, 500000, 1000, 50000, 5000],
};

function awakenRow({ id, name, fighter: { role, quality } }: Variant) {
  return {
    id,
    name,
    ...(role === 'guard' || role === 'healer' ? DEFENSIVE_AWAKENING : OFFENSIVE_AWAKENING),
    carrylv: at([5, 5, 5, 5, 7, 10], quality - 1),
    basecost: 10_000_000,
    growthcost: 10_000_000,
    itembasecost: 5,
    itemgrowthcost: 5,
  };
}

export const tables: TableWriters = {
  // Soldiers and engines live in the same table as the generals, so their ids must not overlap.
  herodata: () => [...HERO_VARIANTS.map(heroRow), ...troopRows()],
  herograde: () => HERO_VARIANTS.map(gradeRow),
  heroadvanced: () => OWNABLE_VARIANTS.map(advanceRow),
  heroadvancedcost: () => numbered(10001, range(1, 6).map(advanceCostRow)),
  heroawaken: () => OWNABLE_VARIANTS.map(awakenRow),
  herolvcost: () =>
    [500, 700, 900, 1100, 1250, 1400].map((growthcost, index) => ({
      id: index + 1,
      quality: index + 1,
      basecost: 0,
      growthcost,
      limit: 150,
    })),
};
