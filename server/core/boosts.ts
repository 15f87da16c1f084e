/** What raises a hero beyond his own record, and how it all adds up. */
import { zhandouli } from '@/core/formulas/growth';
import type { FightInfo, FormationEntry, SecondaryStatistics, Statistics } from '@/core/heroes/records';
import { CountSkillAdd, fightInfoOf } from '@/core/heroes/statistics';
import { SKILL_EFFECT } from '@/core/heroes/tables';
import { BASIS, sumOf } from '@/core/numbers';
import { res } from '@/core/res';
import { getJsonDataById } from '@/core/tables';
import type { Combatant } from '../fight/Fighter';

export interface Boost {
  /** Added first. Crit, hit and their like are basis points themselves, so they always stand here. */
  flat?: Partial<Statistics & SecondaryStatistics>;
  /** Those of all boosts are summed, and raise the statistic with everything flat in it. */
  basisPoints?: Partial<Statistics>;
  /** Combat power that no statistic explains. */
  power?: number;
  /** The soldiers who follow the hero onto the field. */
  soldierid?: number;
}

/** A hero of a line-up with his totals. */
export interface FieldedHero {
  entry: FormationEntry;
  info: FightInfo;
  soldierid?: number;
}

const NORMAL_HIT = 9800;
const MAIN = ['atk', 'def', 'res', 'hp'] as const;
const SECONDARY = ['cri', 'duc', 'hit', 'dog', 'ang', 'up', 'down'] as const;
/** By the `attributetype` of jade, runes, affixes and soldiers, from 1. */
const ATTRIBUTES = [...MAIN, ...SECONDARY];

/** An amount of a table's `attributetype`: 1-4 attack to HP, 5-8 crit to dodge, 9 initial anger. -1 is nothing. */
export function flatBoost(attributetype: number, amount: number): Boost {
  const key = ATTRIBUTES[attributetype - 1];
  return key ? { flat: { [key]: amount } } : {};
}

/** "+5 %" of an `attributetype`: a share of attack, a defence or HP, and five points more of a chance. */
export function percentBoost(attributetype: number, basisPoints: number): Boost {
  const key = MAIN[attributetype - 1];
  return key ? { basisPoints: { [key]: basisPoints } } : flatBoost(attributetype, basisPoints);
}

/** "All attributes +5 %". */
export const overallBoost = (basisPoints: number): Boost => ({
  basisPoints: { atk: basisPoints, def: basisPoints, res: basisPoints, hp: basisPoints },
});

function teamBuffOf({ heroid, lv }: FormationEntry): Boost[] {
  const skills = getJsonDataById(res.Json.JSON_HeroSkill, 'id', heroid);
  if (!skills || skills.buff < 0 || lv < skills.buffunlock) return [];
  const { type, add } = CountSkillAdd(skills.buff, 1);
  return [percentBoost(type - SKILL_EFFECT.ATTACK + 1, add)];
}

function boosted(own: FightInfo, boosts: readonly Boost[]): FightInfo {
  const info = { ...own };
  for (const key of ATTRIBUTES) info[key] += sumOf(boosts, ({ flat }) => flat?.[key] ?? 0);
  for (const key of MAIN) {
    const share = BASIS + sumOf(boosts, ({ basisPoints }) => basisPoints?.[key] ?? 0);
    info[key] = Math.floor((info[key] * share) / BASIS);
  }
  const gain = (key: (typeof ATTRIBUTES)[number]) => info[key] - own[key];
  const main = [gain('atk'), gain('def'), gain('res'), gain('hp')] as const;
  info.p += zhandouli(...main, gain('cri'), gain('duc'), NORMAL_HIT + gain('hit'), gain('dog'), 0, 0);
  info.p += sumOf(boosts, ({ power = 0 }) => power);
  return info;
}

/** The totals of anybody's line-up, team buffs included. Empty slots are left out, but keep their numbers. */
export function fightersOf(
  slots: readonly FormationEntry[],
  boostsOf: (hero: FormationEntry, slot: number) => readonly Boost[] = () => [],
): FieldedHero[] {
  const teamBuffs = slots.flatMap(teamBuffOf);
  return slots.flatMap((entry, slot) => {
    if (entry.uniqueid < 0) return [];
    const boosts = [...teamBuffs, ...boostsOf(entry, slot)];
    const soldierid = boosts.findLast((boost) => boost.soldierid !== undefined)?.soldierid;
    return { entry, info: boosted(fightInfoOf(entry), boosts), soldierid };
  });
}

const powerOf = (heroes: readonly FieldedHero[]) => sumOf(heroes, ({ info }) => info.p);

/** What the power formula makes of each point. */
const WORTH = { atk: 3.06, def: 4.08, res: 3.6, hp: 0.255, finesse: 68 };
const FINESSE = ['cri', 'duc', 'hit', 'dog'] as const;
export type MakeUp = Record<(typeof MAIN)[number] | (typeof FINESSE)[number], number>;

/** The same heroes with that much combat power together, of which each statistic makes up its share. */
export function madeUp(power: number, shares: MakeUp, heroes: readonly FieldedHero[]): FieldedHero[] {
  const basisPoints = Object.fromEntries(
    MAIN.map((key) => {
      const own = WORTH[key] * sumOf(heroes, ({ info }) => info[key]);
      return [key, Math.round(BASIS * ((power * shares[key]) / own - 1))];
    }),
  );
  const perHero = power / heroes.length / WORTH.finesse;
  const flat = Object.fromEntries(FINESSE.map((key) => [key, Math.round(perHero * shares[key])]));
  return raisedTo(
    power,
    heroes.map((hero) => ({ ...hero, info: boosted(hero.info, [{ flat, basisPoints }]) })),
  );
}

/** The same heroes, each raised by the same share, so that together they have that much combat power. */
export function raisedTo(power: number, heroes: readonly FieldedHero[]): FieldedHero[] {
  const raisedBy = (basisPoints: number, rest = 0) =>
    heroes.map((hero, index) => {
      const boosts = [overallBoost(basisPoints), { power: index === 0 ? rest : 0 }];
      return { ...hero, info: boosted(hero.info, boosts) };
    });
  const lacking = power - powerOf(heroes);
  const basisPoints = Math.floor((BASIS * lacking) / (powerOf(raisedBy(BASIS)) - powerOf(heroes)));
  return raisedBy(basisPoints, power - powerOf(raisedBy(basisPoints)));
}

/** A line-up as it goes into any fight. */
export const sideOf = (heroes: readonly FieldedHero[]): Combatant[] =>
  heroes.map(({ entry, info, soldierid }) => ({ ...info, pos: entry.pos, skillLv: entry.skillLv?.[0], soldierid }));
