/*
 * Reads a finished fight script as the replay would and yields its faults as sentences. Orders are
 * first given the tick at which their effects apply, then flattened into landings, and these are
 * checked unit by unit for timing, HP and totals. The checks of form come first, because the later
 * ones rely on known heroes, distinct places and one actor to a record.
 */
import { TICKS_PER_SECOND } from '@/battle/constants';
import { beatsOf, type EffectEntry, type Order } from '@/battle/script';
import { landingTicks } from '@/battle/timing';
import { figureIdsOf } from '@/battle/unitRows';
import type { FightScript, UnitRecord } from '@/core/fightScript';
import { heroRow } from '@/core/heroes/tables';
import { FIRST_ORDER_TICK, LANDING_GAP_TICKS, ORDER_CLEARANCE_TICKS, ORDER_GAP_TICKS } from './balance';

/**
 * `tick` is when the order is given; a blow lands later, an order of another kind at once.
 */
interface TimedOrder extends Order {
  tick: number;
  /** When its effects apply. */
  lands: number;
}

interface Landing extends EffectEntry {
  tick: number;
  actor: number;
  kind: string;
}

/** Everything in a script that would make its replay go wrong, in words; nothing for a sound one. */
export function checkScript(script: FightScript, clockSeconds = 60): string[] {
  const faults = [...formFaults(script)];
  if (faults.length > 0) return faults;
  const orders = timedOrders(script);
  const landings = landingsIn(script);
  for (const unit of script.unit) {
    const own = orders.filter(({ pos }) => pos === unit.pos);
    const found = [...orderFaults(unit, own, script), ...hpFaults(unit, own, landings), ...sumFaults(unit, landings)];
    faults.push(...found.map((fault) => `unit ${unit.pos}: ${fault}`));
  }
  // The script has to hold a key at or after its last landing, even an empty one.
  const lastKey = beatsOf(script).at(-1)?.tick ?? 0;
  if (landings.some(({ tick }) => tick > lastKey)) faults.push('a blow lands after the last key');
  // The last key is rounded to the nearest second: at 100 ticks a second, 2900 gives 29, which
  // leaves 1 on a clock of 30.
  const remain = Math.max(0, clockSeconds - Math.floor((lastKey + 50) / TICKS_PER_SECOND));
  if (script.remain !== remain) faults.push(`remain is ${script.remain}, not ${remain}`);
  return faults;
}

/** Every effect of a script, at the tick at which it applies. */
export const landingsIn = (script: FightScript) =>
  timedOrders(script)
    .flatMap(landingsOf)
    .sort((a, b) => a.tick - b.tick);

/** The landing delays of the figures that the unit may be shown as. */
function delaysOf(unit: UnitRecord) {
  // An unknown hero puts `undefined` in the set, and two figures with different delays make it
  // larger than one; `formFaults` reports both.
  return new Set(
    figureIdsOf(unit)
      .map(heroRow)
      .map((row) => row && landingTicks(row)),
  );
}

function* formFaults({ unit: units, battle }: FightScript) {
  const places = units.map(({ pos }) => pos);
  if (!places.some((pos) => pos > 0) || !places.some((pos) => pos < 0)) yield 'a side is empty';
  if (new Set(places).size < places.length) yield 'two units share a place';
  for (const unit of units) {
    const delays = delaysOf(unit);
    if (![1, 2, 3, 4, 5, 6].includes(Math.abs(unit.pos))) yield `there is no place ${unit.pos}`;
    if (delays.has(undefined)) yield `unit ${unit.pos}: no such hero`;
    if (delays.size > 1) yield `unit ${unit.pos}: its blows land at a tick that depends on the figure drawn`;
    if (!(unit.curhp > 0 && unit.curhp <= unit.maxhp)) yield `unit ${unit.pos}: starts with ${unit.curhp} HP`;
  }
  for (const [key, records] of Object.entries(battle)) {
    if (!/^[1-9]\d*$/.test(key)) yield `key ${key} is no tick`;
    const actors = records.map((record) => Object.keys(record));
    if (actors.some((names) => names.length !== 1)) yield `key ${key}: a record has not exactly one actor`;
    if (actors.flat().some((pos) => !places.includes(Number(pos)))) yield `key ${key}: no such actor`;
  }
}

function timedOrders(script: FightScript): TimedOrder[] {
  // Taking the first delay is enough, since `formFaults` has already refused units with more than
  // one.
  const delays = new Map(script.unit.map((unit) => [unit.pos, [...delaysOf(unit)][0] ?? 0]));
  return beatsOf(script).flatMap(({ tick, orders }) =>
    orders.map((order) => ({
      ...order,
      tick,
      lands: tick + (order.kind === 'atk' ? (delays.get(order.pos) ?? 0) : 0),
    })),
  );
}

function landingsOf({ groups, lands, pos }: TimedOrder): Landing[] {
  return groups
    .flatMap((group) => Object.entries(group))
    .flatMap(([kind, entries]) => entries.map((entry) => ({ ...entry, kind, tick: lands, actor: pos })));
}

/**
 * Expects the orders of this one unit in the order of time. The gap is also kept around skills,
 * but the checks of target and healing are for blows alone.
 */
function* orderFaults(unit: UnitRecord, orders: readonly TimedOrder[], script: FightScript) {
  let earliest = FIRST_ORDER_TICK;
  for (const { tick, kind, groups } of orders) {
    if (tick < earliest) yield `the order at ${tick} comes too soon`;
    earliest = tick + ORDER_GAP_TICKS;
    if (kind === 'skill') continue;
    if (kind !== 'atk') yield `"${kind}" at ${tick}`;
    if (groups.some((group) => group.e_heal)) yield `the attack at ${tick} heals`;
    // The blow's target is read from the first damage entry of its last group.
    const target = groups.at(-1)?.e_damage?.[0]?.tar;
    const isEnemy = script.unit.some(({ pos }) => pos === target && pos * unit.pos < 0);
    if (!isEnemy) yield `the attack at ${tick} aims at no enemy`;
  }
}

/**
 * Follows one unit's HP from landing to landing, and compares what is left with the HP that the
 * script records for the end.
 */
function* hpFaults(unit: UnitRecord, orders: readonly TimedOrder[], landings: readonly Landing[]) {
  let hp = unit.curhp;
  let earliest = 0;
  for (const { tick, kind, effect, atlast } of landings.filter(({ tar }) => tar === unit.pos)) {
    // For a stun, `atlast` is its length in ticks. A blow ordered before the stun but still on its
    // way counts as acting too.
    if (kind === 'e_stun' && orders.some((order) => order.lands >= tick && order.tick <= tick + atlast)) {
      yield `acts while stunned at ${tick}`;
    }
    if (kind !== 'e_damage' && kind !== 'e_heal') continue;
    if (tick < earliest) yield `the landing at ${tick} crowds the one before`;
    earliest = tick + LANDING_GAP_TICKS;
    // A blow that would kill may leave one HP: the heroes of an idle wave never fall.
    const follows = hp + effect > 0 ? hp > 0 && atlast === hp + effect : atlast === 0 || (hp > 0 && atlast === 1);
    // From 1000 HP, an effect of -100 must leave 900, and one of -1000 may leave 0 or 1. One who
    // has fallen cannot be healed up again.
    if (!follows || atlast > unit.maxhp) yield `${hp} HP and ${effect} at ${tick} do not make ${atlast}`;
    // With a clearance of 10, a death at tick 200 allows a last order at 190, but not at 191.
    if (hp > 0 && atlast === 0 && orders.some((order) => order.tick > tick - ORDER_CLEARANCE_TICKS)) {
      yield `has an order around or after its death at ${tick}`;
    }
    hp = atlast;
  }
  if (hp !== unit.hp) yield `ends with ${hp} HP, not ${unit.hp}`;
}

/**
 * Adds up the effects as written, without regard to sign, so a blow counts in full even where it
 * exceeds the HP that was left. A total absent from the unit is a fault as well.
 */
function* sumFaults(unit: UnitRecord, landings: readonly Landing[]) {
  const sum = (kind: string, role: 'actor' | 'tar') =>
    landings
      .filter((landing) => landing.kind === kind && landing[role] === unit.pos)
      .reduce((total, { effect }) => total + Math.abs(effect), 0);
  const sums = { damage: sum('e_damage', 'actor'), behurt: sum('e_damage', 'tar'), heal: sum('e_heal', 'actor') };
  for (const name of ['damage', 'behurt', 'heal'] as const) {
    if (unit[name] !== sums[name]) yield `${name} is ${unit[name]}, not ${sums[name]}`;
  }
}
