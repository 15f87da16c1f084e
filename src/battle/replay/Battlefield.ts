import { TICK_MS } from '../constants';
import type { AIController } from './AIController';
import { type Effect, layerOf, WALL_BREAK_MS, type WallObject } from './effects';
import type { HeroObject } from './HeroObject';

const endOf = ({ born, life }: Effect) => born + life;

/** Everything that stands on the field at one moment, and the clock that it moves by. The view draws this. */
export class Battlefield {
  /** Milliseconds since the field was made, in whole ticks. */
  now = 0;
  leftHeros: HeroObject[] = [];
  rightHeros: HeroObject[] = [];
  /** Heroes who fight along for show only. */
  scenery: AIController[] = [];
  /** From the bottom up. */
  effects: readonly Effect[] = [];
  wall?: WallObject;
  /** No effect ends sooner. */
  private nextEnd = Number.POSITIVE_INFINITY;

  get units() {
    return [...this.leftHeros, ...this.rightHeros];
  }

  getHeroByIndex(pos: number) {
    return (pos > 0 ? this.leftHeros : this.rightHeros).find((unit) => unit.posIndex === pos);
  }

  show(effect: Effect) {
    const layer = layerOf(effect);
    const place = this.effects.findLastIndex((other) => layerOf(other) <= layer) + 1;
    this.effects = this.effects.toSpliced(place, 0, effect);
    this.nextEnd = Math.min(this.nextEnd, endOf(effect));
  }

  /** Ends effects early. A projectile ended this way hits nobody. */
  removeEffects(which: (effect: Effect) => boolean) {
    this.effects = this.effects.filter((effect) => !which(effect));
  }

  /** Takes units off the field with all that they show and have shot. */
  dismiss(units: readonly HeroObject[]) {
    const gone = new Set<HeroObject | undefined>(units);
    this.leftHeros = this.leftHeros.filter((unit) => !gone.has(unit));
    this.rightHeros = this.rightHeros.filter((unit) => !gone.has(unit));
    this.removeEffects((effect) => gone.has(effect.kind === 'bullet' ? effect.shooter : effect.unit));
  }

  /** Ends effects now as if their time had come: projectiles hit. */
  finishEffects(which: (effect: Effect) => boolean) {
    const finished = this.effects.filter(which);
    this.removeEffects(which);
    for (const effect of finished) if (effect.kind === 'bullet') effect.onHit();
  }

  tickClock() {
    this.now += TICK_MS;
  }

  /** Lets bodies and effects catch up with the clock: blows fall, arrows arrive, what is over goes. */
  animate() {
    for (const unit of this.leftHeros) unit.animate();
    for (const unit of this.rightHeros) unit.animate();
    for (const ally of this.scenery) ally.animate();
    if (this.now >= this.nextEnd) {
      this.finishEffects((effect) => this.now >= endOf(effect));
      this.nextEnd = Math.min(...this.effects.map(endOf));
    }
    if (this.wall?.brokenAt !== undefined && this.now >= this.wall.brokenAt + WALL_BREAK_MS) this.wall = undefined;
  }
}
