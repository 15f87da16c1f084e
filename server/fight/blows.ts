/*
 * Works out one blow: what it takes by statistics and kingdoms, whether it is dodged, and how luck
 * alters the amount. The functions keep no state, and chance comes from the `Roll` passed in, so
 * the same dice give the same outcome.
 */
import { KINGDOM_CYCLE } from '@/core/heroes/kingdoms';
import { BASIS } from '@/core/numbers';
import {
  BASE_CRIT,
  CRIT_FACTOR,
  KINGDOM_ADVANTAGE,
  KINGDOM_DISADVANTAGE,
  LEAST_DAMAGE_SHARE,
  LEAST_HIT_CHANCE,
  SPREAD,
} from './balance';
import type { Fighter } from './Fighter';

/** A number from 0 up to 1. */
export type Roll = () => number;

const STRATEGY = 2;
/**
 * Pairs a kingdom with the one after it in the cycle; the last in the list gets no entry.
 */
const BEATS = new Map(KINGDOM_CYCLE.slice(1).map((beaten, place) => [KINGDOM_CYCLE[place], beaten]));

type Countryman = Pick<Fighter, 'row'>;

export function kingdomFactor(attacker: Countryman, target: Countryman) {
  if (BEATS.get(attacker.row.power) === target.row.power) return KINGDOM_ADVANTAGE;
  return BEATS.get(target.row.power) === attacker.row.power ? KINGDOM_DISADVANTAGE : 1;
}

/** An ordinary blow before luck and pace. */
export function plainDamage(attacker: Fighter, target: Fighter, tick: number) {
  const { rally, weakness } = attacker;
  const { atk, up } = attacker.stats;
  if (atk <= 0) return 0;
  const defence = attacker.row.dpstype === STRATEGY ? target.stats.res : target.stats.def;
  const morale = (tick < rally.until ? rally.share : 0) - (tick < weakness.until ? weakness.share : 0);
  const share = Math.max(LEAST_DAMAGE_SHARE, 1 + (up - target.stats.down) / BASIS + morale);
  // With 1000 attack against 1000 defence this gives 500, and against 3000 it gives 250, before
  // kingdom and bonuses.
  return (atk ** 2 / (atk + defence)) * kingdomFactor(attacker, target) * share;
}

export function isDodged(attacker: Fighter, target: Fighter, roll: Roll) {
  return roll() >= Math.max(LEAST_HIT_CHANCE, (attacker.stats.hit - target.stats.dog) / BASIS);
}

/** The amount after luck: whole, and never 0, which would show as a dodge. */
export function withLuck(amount: number, critChance: number, roll: Roll) {
  // The crit is rolled before the spread; swapping the two would change any fight replayed from
  // the same dice.
  const crit = roll() < (BASE_CRIT + critChance) / BASIS;
  const spread = 1 + SPREAD * (2 * roll() - 1);
  return { amount: Math.max(1, Math.round(amount * spread * (crit ? CRIT_FACTOR : 1))), crit };
}
