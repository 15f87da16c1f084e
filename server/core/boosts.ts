/** What raises a hero beyond his own record, and how it all adds up. */
import type { FightInfo, FormationEntry, SecondaryStatistics, Statistics } from '@/core/heroes/records';
import { CountSkillAdd, fightInfoOf } from '@/core/heroes/statistics';
import {
  ALL,
  FINESSE,
  type Finesse,
  MAIN,
  type MainStatistic,
  mainOfType,
  ofEach,
  STATISTICS,
  statisticOfType,
  worthOf,
} from '@/core/heroes/statisticTable';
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

/** An amount of a table's `attributetype`. -1 is nothing. */
export function flatBoost(attributetype: number, amount: number): Boost {
  const key = statisticOfType(attributetype);
  return key ? { flat: { [key]: amount } } : {};
}

/** "+5 %" of an `attributetype`: a share of attack, a defence or HP, and five points more of a chance. */
export function percentBoost(attributetype: number, basisPoints: number): Boost {
  const key = mainOfType(attributetype);
  return key ? { basisPoints: { [key]: basisPoints } } : flatBoost(attributetype, basisPoints);
}

/** "All attributes +5 %". */
export const overallBoost = (basisPoints: number): Boost => ({ basisPoints: ofEach(MAIN, () => basisPoints) });

function teamBuffOf({ heroid, lv }: FormationEntry): Boost[] {
  const skills = getJsonDataById(res.Json.JSON_HeroSkill, 'id', heroid);
  if (!skills || skills.buff < 0 || lv < skills.buffunlock) return [];
  const { type, add } = CountSkillAdd(skills.buff, 1);
  return [percentBoost(type - SKILL_EFFECT.STATISTIC, add)];
}

function boosted(own: FightInfo, boosts: readonly Boost[]): FightInfo {
  const info = { ...own };
  for (const key of ALL) info[key] += sumOf(boosts, ({ flat }) => flat?.[key] ?? 0);
  for (const key of MAIN) {
    const share = BASIS + sumOf(boosts, ({ basisPoints }) => basisPoints?.[key] ?? 0);
    info[key] = Math.floor((info[key] * share) / BASIS);
  }
  info.p += worthOf(ofEach(ALL, (key) => info[key] - own[key]));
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

export type MakeUp = Record<MainStatistic | Finesse, number>;

/** The same heroes with that much combat power together, of which each statistic makes up its share. */
export function madeUp(power: number, shares: MakeUp, heroes: readonly FieldedHero[]): FieldedHero[] {
  const basisPoints = ofEach(MAIN, (key) => {
    const own = STATISTICS[key].worth * sumOf(heroes, ({ info }) => info[key]);
    return Math.round(BASIS * ((power * shares[key]) / own - 1));
  });
  const perHero = power / heroes.length;
  const flat = ofEach(FINESSE, (key) => Math.round((perHero / STATISTICS[key].worth) * shares[key]));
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
