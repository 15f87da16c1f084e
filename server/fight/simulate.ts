import { TICK_MS, TICKS_PER_SECOND } from '@/battle/constants';
import { actionRecord, type EffectEntry, type EffectGroup, type Order } from '@/battle/script';
import { actionMs, landingTicks } from '@/battle/timing';
import type { FightScript } from '@/core/fightScript';
import { SKILL_EFFECT } from '@/core/heroes/tables';
import { BASIS, sumOf } from '@/core/numbers';
import * as balance from './balance';
import { isDodged, plainDamage, type Roll, withLuck } from './blows';
import { type Combatant, Fighter } from './Fighter';
import { byNearness, patientsOf, skillReach } from './targets';

export interface FightRules {
  /** The script's last key is no later than this; if both sides still stand then, the fight is lost. */
  ticks: number;
  /** What the fight's clock starts from. */
  seconds: number;
  /** Scales all damage and healing. */
  pace: number;
  /** No blow takes an own hero's last HP. */
  ownSideSurvives?: boolean;
}

export interface FightResult {
  script: FightScript;
  won: boolean;
  /** The script's last key. */
  ticks: number;
  /** Both sides still stood when the clock ran out, which is a loss. */
  timedOut: boolean;
  /** The HP that the enemy has lost: without overkill, and without what he healed again. */
  totalDamage: number;
  /** All the HP that the blows of either side took: without overkill, but also what was healed again. */
  dealt: { own: number; enemy: number };
  own: Remains;
  enemy: Remains;
}

/** What a fight has left of one side. */
export interface Remains {
  /** With their wounds: the side as it goes into a next fight. */
  survivors: Combatant[];
  /** From 0 to 1, of the full HP of those who fought. */
  lifeShare: number;
}

const hasNotFallen = ({ curhp = 1 }: Combatant) => curhp > 0;

function remainsOf(side: readonly Fighter[]): Remains {
  return {
    survivors: side.filter(({ isAlive }) => isAlive).map(({ stats, hp }) => ({ ...stats, curhp: hp })),
    lifeShare: sumOf(side, ({ hp }) => hp) / sumOf(side, ({ maxhp }) => maxhp),
  };
}

/** Also what was healed again. */
const lossesOf = (side: readonly Fighter[]) => sumOf(side, ({ curhp, hp, heal }) => curhp - hp + heal);

const ATTACK_TICKS = actionMs('ani_attack') / TICK_MS;
/** No order is given so late that its blow or its attack would outlast the script. */
const LAST_ORDER_MARGIN = 100;

/** Fights it out. The same sides, rules and rolls give the same fight. */
export function simulate(own: readonly Combatant[], enemy: readonly Combatant[], rules: FightRules, roll: Roll) {
  if (!own.some(hasNotFallen) || !enemy.some(hasNotFallen)) throw new Error('a fight needs somebody on each side');
  const fighters = [
    ...own.filter(hasNotFallen).map((stats) => new Fighter(stats, stats.pos)),
    ...enemy.filter(hasNotFallen).map((stats) => new Fighter(stats, -stats.pos)),
  ];
  return new Simulation(fighters, rules, roll).run();
}

class Simulation {
  private tick = 0;
  private lastTick = 1;
  private readonly orders: (Order & { tick: number })[] = [];
  /** Attacks under way. What they do is decided when they land, and written into their orders then. */
  private blows: { tick: number; land: () => void }[] = [];

  constructor(
    private readonly fighters: readonly Fighter[],
    private readonly rules: FightRules,
    private readonly roll: Roll,
  ) {}

  run(): FightResult {
    this.staggerFirstOrders();
    for (this.tick = 1; this.isUndecided() || this.blows.length > 0; this.tick++) {
      for (const fighter of this.fighters) {
        if (this.tick >= fighter.nextOrderAt && fighter.isAlive && this.isUndecided()) this.tryToAct(fighter);
      }
      if (this.blows.some((blow) => blow.tick === this.tick)) this.landBlows();
      if (this.tick % TICKS_PER_SECOND === 0) for (const fighter of this.fighters) this.gainAnger(fighter);
    }
    const won = this.stands(1) && !this.stands(-1);
    const timedOut = this.stands(1) && this.stands(-1);
    if (timedOut) this.lastTick = this.rules.ticks;
    const own = this.fighters.filter(({ pos }) => pos > 0);
    const enemies = this.fighters.filter(({ pos }) => pos < 0);
    return {
      script: this.writeScript(),
      won,
      ticks: this.lastTick,
      timedOut,
      totalDamage: Math.max(
        0,
        sumOf(enemies, ({ curhp, hp }) => curhp - hp),
      ),
      dealt: { own: lossesOf(enemies), enemy: lossesOf(own) },
      own: remainsOf(own),
      enemy: remainsOf(enemies),
    };
  }

  private stands(side: number) {
    return this.fighters.some((fighter) => fighter.isAlive && fighter.pos * side > 0);
  }

  private isUndecided() {
    return this.tick <= this.rules.ticks - LAST_ORDER_MARGIN && this.stands(1) && this.stands(-1);
  }

  private living(side: number) {
    return this.fighters.filter((fighter) => fighter.isAlive && fighter.pos * side > 0);
  }

  /** Front before back, the sides in turn. The enemy sets out first, or the lines would meet right of the middle. */
  private staggerFirstOrders() {
    const { least, most } = balance.STAGGER_TICKS;
    let tick = balance.FIRST_ORDER_TICK;
    for (const fighter of this.fighters.toSorted((a, b) => Math.abs(a.pos) - Math.abs(b.pos) || a.pos - b.pos)) {
      fighter.nextOrderAt = tick;
      tick += least + Math.floor(this.roll() * (most - least + 1));
    }
  }

  private gainAnger(fighter: Fighter) {
    fighter.anger = Math.min(fighter.anger + fighter.row.increaselanger, fighter.row.fullanger);
  }

  /** An order that would crowd another event waits: the fighter tries again at the next tick. */
  private tryToAct(actor: Fighter) {
    const isAboutToBeHit = actor.landings.some(
      (tick) => tick >= this.tick && tick < this.tick + balance.ORDER_CLEARANCE_TICKS,
    );
    if (isAboutToBeHit) return;
    const enemies = byNearness(actor, this.living(-actor.pos));
    const kind = actor.isEnraged ? 'skill' : 'atk';
    const groups = kind === 'skill' ? this.cast(actor, enemies) : this.attack(actor, enemies);
    if (!groups) return;
    this.orders.push({ tick: this.tick, pos: actor.pos, kind, groups });
    actor.lastOrderAt = this.tick;
    actor.nextOrderAt = this.tick + Math.max(balance.ORDER_GAP_TICKS, actor.row.frequency);
  }

  /** Books a landing on all the targets, unless one of them is busy then. */
  private book(targets: readonly Fighter[], tick: number, harms: boolean) {
    const isBusy = ({ landings, lastOrderAt }: Fighter) =>
      landings.some((other) => Math.abs(other - tick) < balance.LANDING_GAP_TICKS) ||
      (harms && tick - lastOrderAt < balance.ORDER_CLEARANCE_TICKS);
    if (targets.some(isBusy)) return false;
    for (const target of targets) target.landings.push(tick);
    this.lastTick = Math.max(this.lastTick, tick);
    return true;
  }

  private attack(actor: Fighter, [target]: readonly Fighter[]): EffectGroup[] | undefined {
    const tick = this.tick + landingTicks(actor.row);
    if (!target || !this.book([target], tick, true)) return undefined;
    const e_damage: EffectEntry[] = [];
    actor.strikesUntil = tick;
    this.blows.push({ tick, land: () => e_damage.push(this.wound(actor, target, 1)) });
    return [{ e_damage }];
  }

  private landBlows() {
    for (const blow of this.blows) if (blow.tick === this.tick) blow.land();
    this.blows = this.blows.filter((blow) => blow.tick > this.tick);
  }

  private cast(actor: Fighter, enemies: readonly Fighter[]): EffectGroup[] | undefined {
    const patients = patientsOf(actor, this.living(actor.pos));
    const heals = patients.length > 0;
    const targets = skillReach(actor, enemies);
    if (!this.book(heals ? patients : targets, this.tick, !heals)) return undefined;
    actor.anger = 0;
    const main: EffectGroup = heals
      ? { e_heal: patients.map((patient) => this.mend(actor, patient)) }
      : { e_damage: targets.map((target) => this.wound(actor, target, actor.skill.strength)) };
    const struck = targets.filter(
      ({ pos, isAlive }) => isAlive && main.e_damage?.some(({ tar, effect }) => tar === pos && effect < 0),
    );
    const side = this.sideEffect(actor, struck);
    return Object.values(side).some((entries) => entries.length > 0) ? [main, side] : [main];
  }

  private sideEffect(actor: Fighter, struck: readonly Fighter[]): EffectGroup {
    const mark = ({ pos, hp }: Fighter) => ({ tar: pos, effect: 0, atlast: hp });
    const { sideEffect, sideValue } = actor.skill;
    const morale = { share: sideValue / BASIS, until: this.tick + balance.MORALE_TICKS };
    switch (sideEffect) {
      case SKILL_EFFECT.STUN: {
        // A stun would cut off a blow that is already in the script.
        const stunned = struck.filter((target) => target.strikesUntil < this.tick).slice(0, 1);
        for (const target of stunned) {
          target.nextOrderAt = Math.max(target.nextOrderAt, this.tick + sideValue + 1);
        }
        return { e_stun: stunned.map((target) => ({ ...mark(target), atlast: sideValue })) };
      }
      case SKILL_EFFECT.SHIELD:
        actor.shield = sideValue / BASIS;
        return { e_shield: [mark(actor)] };
      case SKILL_EFFECT.RALLY: {
        const friends = this.living(actor.pos);
        for (const friend of friends) friend.rally = morale;
        return { e_buff: friends.map(mark) };
      }
      case SKILL_EFFECT.WEAKEN:
        for (const target of struck) target.weakness = morale;
        return { e_debuff: struck.map(mark) };
      default:
        return {};
    }
  }

  private wound(attacker: Fighter, target: Fighter, strength: number): EffectEntry {
    if (target.isAlive && isDodged(attacker, target, this.roll))
      return { tar: target.pos, effect: 0, atlast: target.hp };
    const { shield } = target;
    const plain = plainDamage(attacker, target, this.tick) * strength * this.rules.pace;
    const critChance = attacker.stats.cri - target.stats.duc;
    const { amount, crit } = withLuck(plain * (1 - shield), critChance, this.roll);
    const leastHp = this.rules.ownSideSurvives && target.pos > 0 ? 1 : 0;
    target.hp = Math.max(leastHp, target.hp - amount);
    target.shield = 0;
    target.behurt += amount;
    attacker.damage += amount;
    // One who is killed in mid-attack falls only after it, and the script waits for that.
    if (!target.isAlive) this.lastTick = Math.max(this.lastTick, target.lastOrderAt + ATTACK_TICKS);
    return {
      tar: target.pos,
      effect: -amount,
      atlast: target.hp,
      ...(crit && { crit }),
      ...(shield > 0 && { ext: 'shieldoff' }),
    };
  }

  private mend(healer: Fighter, patient: Fighter): EffectEntry {
    const plain = healer.stats.atk * healer.skill.strength * this.rules.pace;
    const { amount, crit } = withLuck(plain, healer.stats.cri, this.roll);
    const healed = Math.min(amount, patient.maxhp - patient.hp);
    patient.hp += healed;
    healer.heal += healed;
    return { tar: patient.pos, effect: healed, atlast: patient.hp, ...(crit && { crit }) };
  }

  private writeScript(): FightScript {
    const battle: FightScript['battle'] = { [this.lastTick]: [] };
    for (const order of this.orders) battle[order.tick] = [...(battle[order.tick] ?? []), actionRecord(order)];
    const unit = this.fighters.map(({ stats: { heroid, soldierid }, pos, curhp, maxhp, hp, damage, behurt, heal }) => ({
      heroid,
      ...(soldierid !== undefined && { soldierid }),
      pos,
      curhp,
      maxhp,
      hp,
      damage,
      behurt,
      heal,
    }));
    const remain = Math.max(0, this.rules.seconds - Math.floor((this.lastTick + 50) / TICKS_PER_SECOND));
    return { unit, battle, remain };
  }
}
