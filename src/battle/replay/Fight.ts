import { GameConfig } from '@/core/config';
import type { FightScript, UnitRecord } from '@/core/fightScript';
import { gameLog } from '@/core/log';
import { customEvent, EventName } from '@/session/events';
import { fightScipt } from '../builtInScripts';
import { LOOK_AHEAD_TICKS, Show_Delta2, TICK_MS, TICKS_PER_SECOND } from '../constants';
import { FIGHT_STATE, type FIGHT_TYPE, HERO_STATE, TALK_TYPE } from '../kinds';
import { type Beat, beatsOf, type EffectEntry, type EffectGroup, type EffectKind, type Order } from '../script';
import { Battlefield } from './Battlefield';
import { createHeroByData, type HeroObject } from './HeroObject';
import { Timers } from './Timers';

/** A longer gap between frames is a hidden tab or a stall: the fight goes on from where it was, without a rush. */
const MAX_CATCH_UP_MS = 1000;
/** After the last key, and again after the end state, so that the last to fall can be seen falling. */
const END_PAUSE_MS = 500;

export interface HpTotals {
  cur: number;
  max: number;
}

/**
 * Plays fight scripts on a clock of its own and knows nothing of pictures. It computes no HP and no winner.
 * A subclass says how the sides come on and what follows the end.
 */
export abstract class Fight {
  readonly field = new Battlefield();
  abstract fightType: FIGHT_TYPE;
  fightScript?: FightScript;
  curState: FIGHT_STATE = FIGHT_STATE.STATE_INIT;
  /** Ticks of the script played so far. */
  tick = 0;
  /** True while the line marches: the backdrop scrolls then. */
  isMoving = false;
  protected readonly timers = new Timers(this.field);
  private isRunning = false;
  private beats: readonly Beat[] = [];
  private nextBeat = 0;
  private nextPrepared = 0;
  private leftoverMs = 0;

  /** Called half a second after the end state was entered. */
  protected abstract fightEnd(): void;

  /** The moment to draw: between two ticks, so that motion is even at any frame rate. */
  get time() {
    return this.field.now + this.leftoverMs;
  }

  get leftHeros(): readonly HeroObject[] {
    return this.field.leftHeros;
  }

  get rightHeros(): readonly HeroObject[] {
    return this.field.rightHeros;
  }

  /** Whole seconds of the script played so far. */
  get fightDuration() {
    return Math.floor(this.tick / TICKS_PER_SECOND);
  }

  /** Seconds left on the clock when the script ends. */
  get lastTime() {
    return this.fightScript?.remain ?? 0;
  }

  getLeftHp() {
    return totals(this.leftHeros);
  }

  getRightHp() {
    return totals(this.rightHeros);
  }

  /** Lets the time of one frame pass. */
  advance(ms: number) {
    this.leftoverMs += Math.min(ms, MAX_CATCH_UP_MS);
    while (this.leftoverMs >= TICK_MS) {
      this.leftoverMs -= TICK_MS;
      this.step();
    }
  }

  step() {
    this.field.tickClock();
    if (this.isRunning) this.run();
    this.field.animate();
    this.timers.runDue();
  }

  /** Plays the script from its first tick. */
  startFight() {
    this.curState = FIGHT_STATE.STATE_FIGHT;
    this.beats = this.fightScript ? beatsOf(this.fightScript) : [];
    this.tick = this.nextBeat = this.nextPrepared = 0;
    this.isRunning = true;
    if (this.beats.length === 0) this.timers.after(END_PAUSE_MS, () => this.endFight());
  }

  /** Skips: every unit is at once as the script leaves it, and nothing follows by itself. */
  goEnd() {
    this.field.finishEffects((effect) => effect.kind === 'bullet');
    this.field.removeEffects((effect) => effect.kind === 'drop');
    this.halt();
    for (const { pos, hp } of this.fightScript?.unit ?? []) this.field.getHeroByIndex(pos)?.settle(hp);
  }

  /** Stops whatever is under way and sends the enemy off; the own side stays. */
  stopScript() {
    this.halt();
    this.field.dismiss(this.rightHeros);
    // Nothing of the old script may land in the next one.
    this.field.removeEffects((effect) => effect.kind === 'bullet');
  }

  /** Leaves the field empty. */
  clearLayer() {
    this.halt();
    this.field.dismiss(this.field.units);
    this.field.effects = [];
    this.field.scenery = [];
    this.field.wall = undefined;
    this.isMoving = false;
    this.tick = 0;
  }

  /** Everybody marches, or everybody stands. */
  moveState(moving: boolean) {
    this.isMoving = moving;
    for (const unit of this.field.units) unit.setHeroState(moving ? HERO_STATE.STATE_MOVE : HERO_STATE.STATE_STANDBY);
  }

  protected setFightScript(script: FightScript) {
    this.fightScript = GameConfig.isTest && GameConfig.isTestFight ? fightScipt : script;
  }

  protected records(side: 'own' | 'enemy') {
    return (this.fightScript?.unit ?? []).filter(({ pos }) => pos > 0 === (side === 'own'));
  }

  /** Puts units on their slots. */
  protected deploy(records: readonly UnitRecord[], { soldiers = true, boss = (_: UnitRecord): boolean => false } = {}) {
    const units = records.flatMap((record) => createHeroByData(this.field, record, boss(record)) ?? []);
    for (const unit of units) {
      if (soldiers) unit.createSoldiers();
      (unit.isLeft ? this.field.leftHeros : this.field.rightHeros).push(unit);
    }
    customEvent.emit(EventName.Event_HERO_HP_CHANGE);
    return units;
  }

  /** The units come to their slots from their own side of the stage. */
  protected walkIn(units: readonly HeroObject[], ms: number) {
    for (const unit of units) unit.walkIn(unit.initX + unit.side * Show_Delta2, unit.initY, ms);
  }

  protected endFight() {
    this.halt();
    this.curState = FIGHT_STATE.STATE_FIGHTEND;
    for (const unit of this.field.units) unit.stunTime = -1;
    this.timers.after(END_PAUSE_MS, () => this.fightEnd());
  }

  /** A blow has just taken the unit's last HP. */
  protected onKilled(_unit: HeroObject) {}

  private halt() {
    this.timers.clear();
    this.isRunning = false;
  }

  private run() {
    this.tick++;
    const ahead = this.beats[this.nextPrepared];
    if (ahead && this.tick >= ahead.tick - LOOK_AHEAD_TICKS) {
      this.nextPrepared++;
      for (const order of ahead.orders) this.prepareOrder(order);
    }
    const beat = this.beats[this.nextBeat];
    if (beat?.tick === this.tick) {
      this.nextBeat++;
      for (const order of beat.orders) this.runOrder(order);
      if (this.nextBeat === this.beats.length) this.timers.after(END_PAUSE_MS, () => this.endFight());
    }
    for (const unit of this.leftHeros) unit.update(this.tick);
    for (const unit of this.rightHeros) unit.update(this.tick);
  }

  private prepareOrder({ pos, kind, groups }: Order) {
    const actor = this.actor(pos);
    if (kind === 'atk') actor?.prepareAttack(groups);
    else if (kind === 'die') actor?.setHeroState(HERO_STATE.STATE_DEAD);
  }

  private runOrder({ pos, kind, groups }: Order) {
    const actor = this.actor(pos);
    if (!actor) return;
    if (kind === 'atk') {
      actor.attack(() => {
        for (const group of groups) if (this.runEffect(group)) actor.showHeroTalk(TALK_TYPE.TYPE_KILL);
      });
    } else if (kind === 'skill') {
      actor.cast(groups);
      for (const group of groups) this.runEffect(group);
    } else if (kind === 'die') {
      actor.setHeroState(HERO_STATE.STATE_DEAD);
    }
  }

  private actor(pos: number) {
    const unit = this.field.getHeroByIndex(pos);
    if (!unit) gameLog(`HERO NOT FOUND   index = ${pos}`);
    return unit;
  }

  /** True when the group's damage left somebody without HP. */
  private runEffect(group: EffectGroup) {
    let isDeadly = false;
    for (const [kind, entries] of Object.entries(group) as [EffectKind, EffectEntry[]][]) {
      for (const entry of entries) {
        const target = this.field.getHeroByIndex(entry.tar);
        if (!target) continue;
        const wasAlive = target.curHp > 0;
        target.showEffectState(kind, entry);
        if (kind === 'e_damage' || kind === 'e_heal') target.changeHp(entry);
        if (kind !== 'e_damage' || target.curHp > 0) continue;
        isDeadly = true;
        if (wasAlive) this.onKilled(target);
      }
    }
    return isDeadly;
  }
}

function totals(units: readonly HeroObject[]): HpTotals {
  const sum = { cur: 0, max: 0 };
  for (const unit of units) {
    sum.cur += unit.curHp;
    sum.max += unit.maxHp;
  }
  return sum;
}
