/** How far a player has come, for every list of goals: tasks, promotions, bounties, achievements and events. */
import { bossStageOf } from '@/campaign/stages';
import { DEED } from '@/core/deeds';
import type { EquipRecord, HeroRecord } from '@/core/heroes/records';
import { heroRow } from '@/core/heroes/tables';
import { NONE } from '@/core/numbers';
import { res } from '@/core/res';
import { getJsonDataById } from '@/core/tables';
import { ACHIEVEMENT_KIND, TASK_KIND } from '@/hud/tasks/goals';
import { army, combatPower, formation, type Player, profile } from '../../../core';
import { doneEver } from './tally';

const [YELLOW, ORANGE] = [4, 5];
const REFINING_MASTER = 2;

/** A row's two numbers are its target and what qualifies it, such as a level or a quality. */
type Measure = (player: Player, qualifier: number, target: number) => number;

/**
 * Slots of the formation without a hero have a negative `uniqueid`; they must go before anything
 * is counted or looked up by hero.
 */
const lineUp = (player: Player) => formation(player).filter(({ uniqueid }) => uniqueid >= 0);
/**
 * A hero without an `equip` list wears nothing, and an empty slot holds `NONE`, which has no
 * `equipid` to look up.
 */
const worn = ({ equip = [] }: HeroRecord) => equip.filter((piece) => piece !== NONE);
/**
 * Gives undefined for a hero without an `equip` list, which `filter` takes as false. With the
 * default level of 0 it matters only that no slot is empty.
 */
const wearsAll = (hero: HeroRecord, level = 0) => hero.equip?.every((piece) => piece !== NONE && piece.lv >= level);
/**
 * A hero without a row has quality 0, below every quality compared with here.
 */
const qualityOf = ({ heroid }: { heroid: number }) => heroRow(heroid)?.quality ?? 0;
const isOrange = ({ equipid }: EquipRecord) =>
  (getJsonDataById(res.Json.JSON_EquipData, 'id', equipid)?.quality ?? 0) >= ORANGE;

const level: Measure = (player) => profile(player).level;
const heroesAtLevel: Measure = (player, least) => army(player).heroes.filter(({ lv }) => lv >= least).length;
const heroesGained: Measure = (player, quality) => doneEver(player, DEED.heroGained(quality));
/**
 * Turns the number of a deed into a measure that reads its lifetime score and ignores qualifier
 * and target.
 */
const deed =
  (kind: number): Measure =>
  (player) =>
    doneEver(player, kind);

/**
 * Holds the kinds that need more than a deed's score. For a kind that is missing here
 * `taskProgress` takes the kind itself as the number of a deed, which is why `TASK_KIND` and
 * `DEED` must not share numbers.
 */
const OF_TASKS: Partial<Record<number, Measure>> = {
  [TASK_KIND.lineUpAtLevel]: (player, least) => lineUp(player).filter(({ lv }) => lv >= least).length,
  // The leading 0 is the answer for an empty army, since `Math.max` of nothing is -Infinity.
  [TASK_KIND.heroAdvance]: (player) => Math.max(0, ...army(player).heroes.map(({ adv }) => adv)),
  // Takes the best single hero and not the sum: heroes with 4 and 6 orange pieces give 6.
  [TASK_KIND.orangeWorn]: (player) => Math.max(0, ...lineUp(player).map((hero) => worn(hero).filter(isOrange).length)),
  [TASK_KIND.fullyEquipped]: (player) => lineUp(player).filter((hero) => wearsAll(hero)).length,
  [TASK_KIND.power]: combatPower,
  [TASK_KIND.orangeInLineUp]: (player) => lineUp(player).filter((hero) => qualityOf(hero) >= ORANGE).length,
  [TASK_KIND.lineUpSize]: (player) => lineUp(player).length,
  // The player's rank is matched against `sortid`, but progress is the `id` of the row found, or 0
  // if there is none.
  [TASK_KIND.rank]: (player) => getJsonDataById(res.Json.JSON_Offical, 'sortid', profile(player).rank)?.id ?? 0,
  [TASK_KIND.level]: level,
  [TASK_KIND.heroesAtLevel]: heroesAtLevel,
  [TASK_KIND.equippedAtLevel]: (player, least) => lineUp(player).filter((hero) => wearsAll(hero, least)).length,
  // Counts exactly yellow heroes in the whole army, whereas `orangeInLineUp` takes orange or
  // better and looks at the line-up alone.
  [TASK_KIND.yellowHeroes]: (player) => army(player).heroes.filter((hero) => qualityOf(hero) === YELLOW).length,
};

/**
 * There is no fallback to a deed as with the tasks: a kind that is missing here has progress 0.
 */
const OF_ACHIEVEMENTS: Partial<Record<number, Measure>> = {
  [ACHIEVEMENT_KIND.power]: combatPower,
  // The target is a city and not an amount, so the result is 1 or 0: 1 once the highest stage
  // cleared has reached the city's boss stage.
  [ACHIEVEMENT_KIND.city]: (player, _, city) => Number(doneEver(player, DEED.stageCleared) >= bossStageOf(city)),
  [ACHIEVEMENT_KIND.towerFloor]: deed(DEED.towerFloor),
  [ACHIEVEMENT_KIND.loggedIn]: () => 1,
  [ACHIEVEMENT_KIND.level]: level,
  [ACHIEVEMENT_KIND.synthesis]: deed(DEED.synthesis),
  [ACHIEVEMENT_KIND.levy]: deed(DEED.levy),
  [ACHIEVEMENT_KIND.heroesAtLevel]: heroesAtLevel,
  [ACHIEVEMENT_KIND.arena]: deed(DEED.arena),
  [ACHIEVEMENT_KIND.heroSummon]: deed(DEED.heroSummon),
  [ACHIEVEMENT_KIND.sweep]: deed(DEED.sweep),
  [ACHIEVEMENT_KIND.trial]: deed(DEED.trial),
  [ACHIEVEMENT_KIND.equipSummon]: deed(DEED.equipSummon),
  [ACHIEVEMENT_KIND.arenaRank]: deed(DEED.arenaRank),
  [ACHIEVEMENT_KIND.heroesOfStars]: heroesGained,
  // A qualifier of 2 reads the refining master; any other, the default 0 included, reads the
  // strengthening master.
  [ACHIEVEMENT_KIND.master]: (player, which) =>
    doneEver(player, which === REFINING_MASTER ? DEED.refineMaster : DEED.strengthenMaster),
  [ACHIEVEMENT_KIND.warlordsContest]: deed(DEED.warlordsContest),
  // Each quality has a deed number of its own, so pieces of another quality do not count.
  [ACHIEVEMENT_KIND.equipSynthesised]: (player, quality) => doneEver(player, DEED.equipSynthesised(quality)),
  [ACHIEVEMENT_KIND.diamondEquipSummon]: deed(DEED.treasureHunt),
  [ACHIEVEMENT_KIND.equipGained]: (player, quality) => doneEver(player, DEED.equipGained(quality)),
  [ACHIEVEMENT_KIND.heroesGained]: heroesGained,
  [ACHIEVEMENT_KIND.diamondHeroSummon]: deed(DEED.diamondHeroSummon),
  [ACHIEVEMENT_KIND.rankedLevel]: level,
  [ACHIEVEMENT_KIND.rankedPower]: combatPower,
  [ACHIEVEMENT_KIND.supportBonus]: deed(DEED.supportBonus),
  [ACHIEVEMENT_KIND.jadeScore]: deed(DEED.jadeScore),
  [ACHIEVEMENT_KIND.refineBonus]: deed(DEED.refineBonus),
};

/** By the task table's `finish` and `finishref`, over the player's whole life. */
export const taskProgress = (player: Player, kind: number, [target = 0, qualifier = 0]: readonly number[]) =>
  (OF_TASKS[kind] ?? deed(kind))(player, qualifier, target);

/** By the `finish` kinds that the achievements share with the carnival and the opening competition. */
export const achievementProgress = (
  player: Player,
  kind: number,
  [target = 0, qualifier = 0]: readonly number[] = [],
) => OF_ACHIEVEMENTS[kind]?.(player, qualifier, target) ?? 0;
