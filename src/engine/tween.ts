/*
 * Moves numeric properties of an object over time by writing them anew on every frame of the
 * clock. Each tween is a closure registered with the clock under its target and also kept in a set
 * per target, which is how all of a target's tweens can be stopped together. A second tween on the
 * same target runs beside the first and does not replace it.
 */
import { Easing } from '@tweenjs/tween.js';
import { clock } from './clock';

export type Ease = (progress: number) => number;

export const Ease = {
  linear: Easing.Linear.None,
  backIn: Easing.Back.In,
  backOut: Easing.Back.Out,
  circInOut: Easing.Circular.InOut,
  circOut: Easing.Circular.Out,
  elasticOut: Easing.Elastic.Out,
  quadIn: Easing.Quadratic.In,
  quadOut: Easing.Quadratic.Out,
  quintIn: Easing.Quintic.In,
  quintOut: Easing.Quintic.Out,
  sineInOut: Easing.Sinusoidal.InOut,
} satisfies Record<string, Ease>;

/** Any of the target's numbers; `scale` stands for both axes. */
export type TweenValues<T> = { [K in keyof T as T[K] extends number ? K : never]?: number } & { scale?: number };

export interface TweenOptions {
  ease?: Ease;
  delay?: number;
  done?: () => void;
}

type Numbers = Record<string, number>;
type Scalable = { scale: { x: number; set(value: number): void } };

/**
 * Holds the unfinished steps of each target; being weak, it does not keep a discarded target
 * alive.
 */
const running = new WeakMap<object, Set<() => void>>();

/**
 * Both axes are taken to be equal, so only x is read for `scale`; a property that is missing
 * counts as 0.
 */
const read = (target: object, key: string) =>
  key === 'scale' ? (target as Scalable).scale.x : ((target as Numbers)[key] ?? 0);

export function writeValue(target: object, key: string, value: number) {
  if (key === 'scale') (target as Scalable).scale.set(value);
  else (target as Numbers)[key] = value;
}

const valuesOf = (target: object, keys: string[]) => keys.map((key) => read(target, key));

/** Moves numbers of the target to the given values, starting from what they are when the delay is over. */
export function tween<T extends object>(
  target: T,
  to: NoInfer<TweenValues<T>>,
  ms: number,
  options: TweenOptions = {},
) {
  const { ease = Ease.linear, delay = 0, done } = options;
  const begin = clock.now + delay;
  const keys = Object.keys(to);
  const ends = Object.values(to) as number[];
  // Left open while there is a delay, so that changes made to the target in the meantime become
  // the starting point.
  let starts = delay > 0 ? undefined : valuesOf(target, keys);
  const steps = running.get(target) ?? new Set();

  function step() {
    if (clock.now < begin) return;
    starts ??= valuesOf(target, keys);
    // A duration of 0 goes straight to the end instead of dividing by zero.
    const progress = ms > 0 ? Math.min(1, (clock.now - begin) / ms) : 1;
    const share = ease(progress);
    for (let i = 0; i < keys.length; i++) {
      const start = starts[i] as number;
      const end = ends[i] as number;
      // From 10 to 30 in 200 ms, a linear tween writes 15 after 50 ms. The last write takes the
      // end value itself, free of rounding and of whatever the easing returns.
      writeValue(target, keys[i] as string, progress === 1 ? end : start + (end - start) * share);
    }
    if (progress < 1) return;
    // The step is removed before `done` runs, so `done` may start or stop tweens on the same
    // target.
    steps.delete(step);
    clock.clear(target, step);
    done?.();
  }

  running.set(target, steps.add(step));
  clock.everyFrame(target, step);
}

/** Jumps to the given values and moves back to the present ones. */
export function tweenFrom<T extends object>(
  target: T,
  from: NoInfer<TweenValues<T>>,
  ms: number,
  options?: TweenOptions,
) {
  const present: Numbers = {};
  for (const [key, value] of Object.entries(from)) {
    // The present value has to be read before it is overwritten. With a delay, the target already
    // waits at the `from` values.
    present[key] = read(target, key);
    writeValue(target, key, value as number);
  }
  tween(target, present as TweenValues<T>, ms, options);
}

/** Stops where it stands; `done` is not called. */
export function stopTweens(target: object) {
  for (const step of running.get(target) ?? []) clock.clear(target, step);
  running.delete(target);
}
