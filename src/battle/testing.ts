/*
 * Builds small fight scripts by hand and runs them, so that a test can compare a fight with its
 * script. unitOf, hit, attack and scriptOf make the script; runTicks and runUntil step the fight;
 * hpOnField and hpAtEnd give HP in the same shape, keyed by place.
 */
import type { FightScript, UnitRecord } from '@/core/fightScript';
import type { HeroRow } from '@/core/heroes/tables';
import { res } from '@/core/res';
import { tableRows } from '@/core/tables';
import type { Fight } from './replay/Fight';
import { actionRecord, type EffectEntry } from './script';

/** The first unit of the hero table who attacks in that way. */
export function heroOfKind(type: number): HeroRow {
  const row = tableRows(res.Json.JSON_HeroData).find((hero) => hero.type === type);
  if (!row) throw new Error(`no hero of attack kind ${type}`);
  return row;
}

/**
 * The unit starts at full HP, as curhp takes maxhp; hp is the final value that hpAtEnd reads.
 */
export const unitOf = (pos: number, heroid: number, hp = 1000, maxhp = 1000): UnitRecord => ({
  pos,
  heroid,
  curhp: maxhp,
  maxhp,
  hp,
});

export const hit = (tar: number, atlast: number, effect = -100): EffectEntry => ({ tar, effect, atlast });
export const attack = (pos: number, ...e_damage: EffectEntry[]) =>
  actionRecord({ pos, kind: 'atk', groups: [{ e_damage }] });
export const scriptOf = (unit: UnitRecord[], battle: FightScript['battle']): FightScript => ({
  unit,
  battle,
  remain: 57,
});

export function runTicks(fight: Fight, ticks: number) {
  for (let tick = 0; tick < ticks; tick++) fight.step();
}

/** Steps until the condition holds and tells how many milliseconds that took. */
export function runUntil(fight: Fight, isDone: () => boolean) {
  const start = fight.field.now;
  // The condition is tested before the first step, so one that already holds returns 0. Past
  // 120,000 ms of field time the loop throws instead of running on.
  while (!isDone()) {
    if (fight.field.now - start > 120_000) throw new Error('the fight hangs');
    fight.step();
  }
  return fight.field.now - start;
}

/** Everybody's HP by place. */
export const hpOnField = (fight: Fight) =>
  Object.fromEntries(fight.field.units.map((unit) => [unit.posIndex, unit.curHp]));
export const hpAtEnd = (script: FightScript) => Object.fromEntries(script.unit.map(({ pos, hp }) => [pos, hp]));
