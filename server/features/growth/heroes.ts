/** Level, skills and advance of heroes, and taking them back. */
import { DEED } from '@/core/deeds';
import { chongshenghuafei, jinengshengji, tuihuahuafei } from '@/core/formulas/growth';
import { LEVELS_AT_ONCE } from '@/core/heroes/records';
import { heroRow } from '@/core/heroes/tables';
import { NONE, range, sumOf } from '@/core/numbers';
import { diamonds, heroExp, silver } from '@/core/rewards';
import { TIP_TYPE } from '@/core/tipTypes';
import { advanceSilver, nextStage, previousStage, ROLELV_MAX, rebirthCosts, stepBackRefund } from '@/growth/advance';
import { levelCost, levelExperience, levelLimit, REBORN_PERCENT } from '@/growth/levels';
import { LVDOWN_HERO, LVUP_HERO, LVUP_SKILL, OPERATION } from '@/growth/messages';
import { skillsOf } from '@/growth/skills';
import {
  army,
  canAfford,
  count,
  grant,
  heroBag,
  heroEntry,
  type OwnedHero,
  type Player,
  profile,
  redPoint,
  serve,
  spend,
} from '../../core';
import { countSupport } from '../heroes/support';
import { lowered, raised, refused, shortOf } from './replies';

/**
 * The lower of two bounds counts: with a player at level 9, a general whose own limit is higher
 * stops at 9.
 */
const isAtLevelLimit = (player: Player, { heroid, lv }: OwnedHero) =>
  lv >= Math.min(levelLimit(heroid), profile(player).level);

/** As many of the levels as the pool and the limit allow. */
function raiseLevel(player: Player, hero: OwnedHero, levels: number) {
  if (![1, LEVELS_AT_ONCE].includes(levels)) return refused('failed');
  if (isAtLevelLimit(player, hero)) return refused('limit');
  const before = hero.lv;
  // The payment must stay last in this condition, because spend takes the experience as soon as it
  // is asked. Each round pays the price of the present level, so a pool that covers two of five
  // levels yields two.
  while (hero.lv < before + levels && !isAtLevelLimit(player, hero) && spend(player, [heroExp(levelCost(hero))])) {
    Object.assign(hero, { lv: hero.lv + 1, exp: 0 });
  }
  // The limit was ruled out above, so no progress here means that the pool could not pay for even
  // one level.
  if (hero.lv === before) return shortOf(player, [heroExp(levelCost(hero))]);
  count(player, DEED.heroLevelUp, hero.lv - before);
  return raised(heroEntry(player, hero));
}

/**
 * Takes one step, either an advance that consumes a general or a rebirth that consumes items.
 * Nothing changes on the hero until the step is paid for, and the next stage is worked out
 * beforehand.
 */
function advance(player: Player, hero: OwnedHero, materialId: number) {
  const next = nextStage(hero);
  if (!next) return refused('limit');
  const isRebirth = hero.adv >= ROLELV_MAX;
  // A rebirth must come with NONE and an advance with a material. At adv 10 a material is refused,
  // so a repeated request cannot turn into a rebirth.
  if (isRebirth !== (materialId === NONE)) return refused('impossible');
  if (isRebirth) {
    const costs = rebirthCosts(hero.heroid);
    if (!spend(player, costs)) return shortOf(player, costs);
  } else {
    // The material must be among the spare heroes and share the hero's quality. The hero may be
    // spare himself, hence the comparison of ids below.
    const material = heroBag.spare(player).find(({ uniqueid }) => uniqueid === materialId);
    const fits = material && heroRow(material.heroid)?.quality === heroRow(hero.heroid)?.quality;
    if (!fits || materialId === hero.uniqueid) return shortOf(player);
    // Silver is taken before the material is removed, so a refusal here costs the player no
    // general.
    if (!spend(player, [silver(advanceSilver(hero))])) return refused('noSilver');
    heroBag.remove(player, [materialId]);
  }
  Object.assign(hero, next);
  // Has to follow the new stage, as the hero may be serving as support and his bonus depends on
  // form and advance.
  countSupport(player);
  return raised(heroEntry(player, hero), materialId);
}

serve(LVUP_HERO, (player, { uniqueid, operation, argument }) => {
  const hero = heroBag.find(player, uniqueid);
  if (hero && operation === OPERATION.level) return raiseLevel(player, hero, argument);
  if (hero && operation === OPERATION.advance) return advance(player, hero, argument);
  return refused('failed');
});

/** The cheapest skill that may be raised: of them all, or the one asked for. */
function skillToRaise(hero: OwnedHero, wanted = NONE) {
  // NONE lets every index through. Locked skills and those at the hero's level drop out, and the
  // result is undefined if none remains. Equal prices keep their order, so the earlier skill goes
  // first.
  return skillsOf(hero)
    .map((skill, index) => ({ ...skill, index }))
    .filter(({ index, isLocked, level }) => [NONE, index].includes(wanted) && !isLocked && level < hero.lv)
    .sort((a, b) => a.cost - b.cost)[0];
}

function raiseSkill(player: Player, hero: OwnedHero, wanted: number) {
  const skill = skillToRaise(hero, wanted);
  if (!skill || !spend(player, [silver(skill.cost)])) return false;
  hero.skillLv[skill.index] = skill.level + 1;
  return true;
}

serve(LVUP_SKILL, (player, { uniqueid, operation, argument: wanted }) => {
  const hero = heroBag.find(player, uniqueid);
  const isKnown = hero && operation === OPERATION.level && wanted >= NONE && wanted < hero.skillLv.length;
  if (!isKnown) return refused('failed');
  // Asked before the loop, because raiseSkill returns false both at the limit and for want of
  // silver. After this check, zero rises can only mean missing silver.
  if (!skillToRaise(hero, wanted)) return refused('limit');
  // With NONE the loop runs until silver or skills are exhausted. It ends in any case, since no
  // skill passes the hero's level.
  const most = wanted === NONE ? Infinity : 1;
  let levels = 0;
  while (levels < most && raiseSkill(player, hero, wanted)) levels++;
  if (levels === 0) return refused('noSilver');
  count(player, DEED.skillUp, levels);
  return raised(heroEntry(player, hero));
});

/** Puts level and skills back to 1. Returns what is due for them, without paying it. */
export function resetLevels(hero: OwnedHero) {
  // Rounded down, separately for experience and silver: at 90 percent, 15 spent give back 13.
  const share = (spent: number) => Math.floor((spent * REBORN_PERCENT) / 100);
  // Both sums must be taken before the reset below wipes the levels they are read from. Level 7
  // has paid for levels 1 to 6 plus the experience already begun; a skill at level 4 has paid for
  // reaching 2, 3 and 4.
  const inLevels = levelExperience(hero.heroid, 1, hero.lv - 1) + hero.exp;
  const inSkills = sumOf(skillsOf(hero), ({ row, level }) =>
    sumOf(range(2, level), (reached) => jinengshengji(reached, row?.consume ?? 0)),
  );
  Object.assign(hero, { lv: 1, exp: 0, skillLv: hero.skillLv.map(() => 1) });
  return [heroExp(share(inLevels)), silver(share(inSkills))].filter(({ num }) => num > 0);
}

function reborn(player: Player, hero: OwnedHero) {
  if (hero.lv <= 1) return refused('lowest');
  if (!spend(player, [diamonds(chongshenghuafei())])) return refused('noDiamonds');
  // resetLevels changes the hero while the argument is being worked out, so the diamonds have to
  // be taken before this.
  const { rewards } = grant(player, resetLevels(hero));
  return lowered(heroEntry(player, hero), rewards);
}

function stepBack(player: Player, hero: OwnedHero) {
  const previous = previousStage(hero);
  if (!previous) return refused('lowest');
  if (!spend(player, [diamonds(tuihuahuafei())])) return refused('noDiamonds');
  // The refund is for the stage being left, so it is worked out before the previous stage is
  // written over the hero.
  const { rewards } = grant(player, stepBackRefund(hero));
  return lowered(heroEntry(player, Object.assign(hero, previous)), rewards);
}

serve(LVDOWN_HERO, (player, { uniqueid, operation }) => {
  const hero = heroBag.find(player, uniqueid);
  if (hero && operation === OPERATION.level) return reborn(player, hero);
  if (hero && operation === OPERATION.advance) return stepBack(player, hero);
  return refused('failed');
});

/** A red point that lists the slots of the line-up whose hero can take a step. */
function slotsWhere(canGrow: (player: Player, hero: OwnedHero) => boolean) {
  return (player: Player) => {
    const heroes = army(player).lineUp.map(({ uniqueid }) => heroBag.find(player, uniqueid));
    // Keeps the slot's own number: if only slots 0 and 2 can grow, the list is 0 and 2. Slots
    // without a hero are passed over.
    const on = heroes.flatMap((hero, slot) => (hero && canGrow(player, hero) ? [slot] : []));
    return { display: on.length > 0, on };
  };
}

redPoint(
  TIP_TYPE.TYPE_HERO_LVUP,
  slotsWhere((player, hero) => !isAtLevelLimit(player, hero) && canAfford(player, [heroExp(levelCost(hero))])),
);

redPoint(
  TIP_TYPE.TYPE_HERO_SKILLUP,
  slotsWhere((player, hero) => {
    // The cheapest skill is enough to ask about: if the silver does not cover it, it covers no
    // other.
    const skill = skillToRaise(hero);
    return skill !== undefined && canAfford(player, [silver(skill.cost)]);
  }),
);
