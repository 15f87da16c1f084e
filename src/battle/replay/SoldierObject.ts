import { Easing } from '@tweenjs/tween.js';
import { random } from '@/core/numbers';
import {
  Fight_Ready_Time,
  Show_Delta,
  SoldierDeltaX_2,
  SoldierDeltaY_1,
  SoldierHeroDeltaX,
  SoldierHeroDeltaY,
} from '../constants';
import { HERO_STATE } from '../kinds';
import type { Battlefield } from './Battlefield';
import { ACTION_OF, Figure } from './Figure';

/** Behind their general: three soldiers in one file, two in the other. */
export const FORMATION = [
  { file: 0, rank: 0 },
  { file: 1, rank: 0 },
  { file: 1, rank: 1 },
  { file: 1, rank: 2 },
  { file: 0, rank: 2 },
] as const;

/** One of the five who follow a hero and copy what he does. His place counts from the hero's feet. */
export class SoldierObject extends Figure {
  readonly initX: number;
  readonly initY: number;

  constructor(
    field: Battlefield,
    private readonly side: number,
    { file, rank }: (typeof FORMATION)[number],
  ) {
    super(field);
    this.initX = side * (SoldierHeroDeltaX + file * SoldierDeltaX_2);
    this.initY = rank * SoldierDeltaY_1 - SoldierHeroDeltaY;
    this.place.put(this.initX, this.initY);
  }

  setState(state: HERO_STATE) {
    if (this.isDead || state === this.curState) return;
    this.enter(state);
    if (this.isDead) this.knockBack(this.side * random(40, 100));
  }

  /** A fallen soldier comes back for the next wave: running after a hero who stayed, or beside one who returns. */
  getReady(runsIn: boolean) {
    if (!this.isDead) return;
    this.enter(HERO_STATE.STATE_MOVE);
    this.place.put(this.initX - (runsIn ? Show_Delta : 0), this.initY);
    this.place.glide(this.field.now, this.initX, this.initY, random(Fight_Ready_Time, 1000), Easing.Circular.Out);
  }

  private enter(state: HERO_STATE) {
    this.curState = state;
    // Skills are the hero's alone.
    if (state !== HERO_STATE.STATE_SKILL) this.play(ACTION_OF[state]);
  }
}
