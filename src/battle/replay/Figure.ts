/*
 * Keeps a combatant's position, state and current action, timed by the battlefield's clock.
 * Subclasses change the state and call `play`, which restarts the action's time. The fade of the
 * fallen is measured from that same start.
 */
import { Easing } from '@tweenjs/tween.js';
import { clamp } from '@/core/numbers';
import type { UnitAction } from '@/core/unitActions';
import { HERO_STATE } from '../kinds';
import { actionMs } from '../timing';
import type { Battlefield } from './Battlefield';
import { Motion } from './Motion';

export const ACTION_OF = {
  [HERO_STATE.STATE_STANDBY]: 'ani_stand',
  [HERO_STATE.STATE_MOVE]: 'ani_walk',
  [HERO_STATE.STATE_ATTACK]: 'ani_attack',
  [HERO_STATE.STATE_SKILL]: 'ani_skill',
  [HERO_STATE.STATE_DEAD]: 'ani_dead',
} as const satisfies Record<HERO_STATE, UnitAction>;

const FADE_MS = 500;
const KNOCK_BACK_MS = 150;

/** What heroes and soldiers have in common: a place, a state, and the action that the body plays. */
export abstract class Figure {
  readonly place = new Motion();
  curState: HERO_STATE = HERO_STATE.STATE_STANDBY;
  action: UnitAction = 'ani_stand';
  actionStart: number;

  constructor(protected readonly field: Battlefield) {
    this.actionStart = field.now;
  }

  get x() {
    return this.place.x(this.field.now);
  }

  get y() {
    return this.place.y(this.field.now);
  }

  get isDead() {
    return this.curState === HERO_STATE.STATE_DEAD;
  }

  /** The fallen lie for the length of their fall, then fade. */
  alpha(now: number) {
    if (!this.isDead) return 1;
    const fading = now - this.actionStart - actionMs('ani_dead');
    // Negative while the fall still plays, so the clamp holds it at 1; 125 ms after the fall it
    // gives 0.75, and from 500 ms on 0.
    return clamp(1 - fading / FADE_MS, 0, 1);
  }

  protected play(action: UnitAction) {
    this.action = action;
    this.actionStart = this.field.now;
  }

  /**
   * The distance is signed: callers multiply by their side, so a left unit (-1) slides further
   * left, starting from wherever it is now.
   */
  protected knockBack(distance: number) {
    this.place.glide(this.field.now, this.x + distance, this.y, KNOCK_BACK_MS, Easing.Circular.Out);
  }
}
