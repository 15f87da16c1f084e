import { clamp } from '@/core/numbers';
import { type Random, seededRandom } from '../base/random';
import { at, repeat } from '../base/svg';
import { type Action, type AnimationShape, animation } from '../outputs';

/** A drawing around 0,0 at a moment between 0 and 1. */
export type Moving = (time: number) => string;

export const TURN = 2 * Math.PI;

/** How far `time` is through a stretch of it, from 0 to 1. */
export const during = (time: number, from: number, to: number) => clamp((time - from) / (to - from), 0, 1);
export const easeOut = (share: number) => 1 - (1 - share) ** 3;
/** Shoots past 1 and settles. */
export const overshoot = (share: number) => 1 + 2.7 * (share - 1) ** 3 + 1.7 * (share - 1) ** 2;
/** Up to 1 and back. */
export const swell = (share: number) => Math.sin(Math.PI * share);
export const sway = (time: number) => Math.sin(TURN * time);

export function faded(alpha: number, drawing: string): string {
  if (alpha <= 0.01) return '';
  return alpha >= 1 ? drawing : `<g opacity="${alpha.toFixed(2)}">${drawing}</g>`;
}

/** Shown only within a stretch of time, on a clock of its own, and fading at its end. */
export function act(time: number, from: number, to: number, draw: Moving): string {
  if (time <= from || time >= to) return '';
  const own = during(time, from, to);
  return faded(1 - during(own, 0.7, 1.05), draw(own));
}

/** `act` as a part of an effect that `together` puts together. */
export function part(from: number, to: number, draw: Moving): Moving {
  return (time) => act(time, from, to, draw);
}

/** Later parts lie over earlier ones. */
export function together(...parts: Moving[]): Moving {
  return (time) => parts.map((draw) => draw(time)).join('');
}

/** Many small things, each with dice that fall the same in every frame. */
export function swarm(count: number, seed: number, draw: (random: Random, index: number) => string): string {
  return repeat(count, (index) => draw(seededRandom(seed * 101 + index), index));
}

/** Things that rise from the ground, growing and shrinking on the way; this loops. */
export function rising(time: number, count: number, width: number, height: number, thing: (index: number) => string) {
  return swarm(count, count, (random, index) => {
    const age = (time + random()) % 1;
    const x = ((index + 0.5) / count - 0.5) * width + 4 * sway(age + random());
    return at(x, 4 - age * height * (0.7 + 0.3 * random()), thing(index), 0.05 + swell(age) * (0.65 + 0.35 * random()));
  });
}

/** Things thrown up from 0,0 that tumble and fall. */
export function thrown(time: number, count: number, width: number, height: number, thing: (index: number) => string) {
  return swarm(count, count + 40, (random, index) => {
    const x = ((index + random()) / count - 0.5) * width * (0.15 + 0.85 * time);
    const y = -height * (0.45 + 0.55 * random()) * swell(0.08 + time * 0.8);
    return at(x, y, thing(index), (0.6 + 0.5 * random()) * (1 - time ** 4 * 0.8), (random() - 0.5) * 600 * time);
  });
}

/** Things that fly from 0,0 in all directions, each pointing up when it flies up. */
export function scattered(time: number, count: number, reach: number, thing: (index: number) => string): string {
  return swarm(count, count + 80, (random, index) => {
    const flown = at(0, -reach * (0.25 + 0.75 * easeOut(time)) * (0.65 + 0.35 * random()), thing(index), 1.05 - time);
    return at(0, 0, flown, 1, ((index + random() * 0.7) * 360) / count);
  });
}

export interface Stage extends AnimationShape {
  anchor: readonly [x: number, y: number];
}

export const centredOn = (w: number, h: number, density = 1.5): Stage => ({ w, h, density, anchor: [w / 2, h / 2] });

/** Frames at even steps. A loop stops one step short of its start; a single play ends on the moment 1. */
export function action(stage: Stage, frames: number, ms: number, kind: 'loop' | 'once', draw: Moving): Action {
  const moment = (frame: number) => (kind === 'loop' ? frame : frame + 1) / frames;
  return { frames, ms, draw: (frame) => at(...stage.anchor, draw(moment(frame))) };
}

export const looping = (path: string, stage: Stage, frames: number, ms: number, draw: Moving) =>
  animation(path, stage, { play: action(stage, frames, ms, 'loop', draw) });

export const playedOnce = (path: string, stage: Stage, frames: number, ms: number, draw: Moving) =>
  animation(path, stage, { play: action(stage, frames, ms, 'once', draw) });
