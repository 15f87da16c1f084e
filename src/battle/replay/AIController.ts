import { random } from '@/core/numbers';
import { Move_Step, Move_StepY, Show_Delta, TICK_MS } from '../constants';
import { HERO_STATE } from '../kinds';
import type { Battlefield } from './Battlefield';
import { createHeroByData, type HeroObject } from './HeroObject';
import { Timers } from './Timers';

export interface AllyRecord {
  name: string;
  heroid: number;
}

// A scenery hero's pace is given in frames of a 60 Hz display.
const FRAMES_PER_TICK = (60 * TICK_MS) / 1000;
const ANGER_EVERY_MS = (100 / 60) * 1000;

/** Between these heights they come in. */
const FIELD = { top: 500, bottom: 780 };

/** Each has a lane of his own: they all end up at the target's side, where their names and faces would pile up. */
export function createAllies(field: Battlefield, records: readonly AllyRecord[], target?: HeroObject) {
  const lane = (FIELD.bottom - FIELD.top) / records.length;
  return records.flatMap(({ name, heroid }, place) => {
    const hero = createHeroByData(field, { heroid, pos: -1, curhp: 1, maxhp: 1, hp: 1 });
    if (!hero) return [];
    hero.targetHero = target;
    hero.isOwn = true;
    const top = Math.round(FIELD.top + place * lane);
    return new AIController(field, hero, name, random(top, top + Math.round(lane / 4)));
  });
}

/** Another player's hero who walks in from the right and strikes at the boss for show: he deals and takes nothing. */
export class AIController {
  private readonly timers: Timers;
  private hasArrived = false;

  constructor(
    private readonly field: Battlefield,
    readonly heroObj: HeroObject,
    readonly name: string,
    y: number,
  ) {
    this.timers = new Timers(field);
    const delay = random(500, 5000);
    const walk = random(2000, 10_000);
    heroObj.zOrder = y;
    heroObj.setHeroState(HERO_STATE.STATE_MOVE);
    heroObj.place.put(heroObj.initX + Show_Delta, y).glide(field.now + delay, random(400, 600), y, walk);
    this.timers.after(delay + walk, () => {
      this.hasArrived = true;
      this.attackSoon();
      this.gainAngerSoon();
    });
  }

  animate() {
    this.timers.runDue();
    this.heroObj.animate();
    if (!this.hasArrived) return;
    if (this.heroObj.angerShare >= 1) this.heroObj.cast();
    this.heroObj.closeIn(Move_Step * FRAMES_PER_TICK, Move_StepY * FRAMES_PER_TICK);
    this.heroObj.zOrder = this.heroObj.y;
  }

  /** He stays where he is and does no more. */
  stopAll() {
    this.timers.clear();
    this.hasArrived = false;
    this.heroObj.place.stop(this.field.now);
  }

  private attackSoon() {
    this.timers.after(random(1000, 2000) + 400, () => {
      this.heroObj.attack();
      this.attackSoon();
    });
  }

  private gainAngerSoon() {
    this.timers.after(ANGER_EVERY_MS, () => {
      this.heroObj.updateAnger();
      this.gainAngerSoon();
    });
  }
}
