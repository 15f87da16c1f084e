import { clock } from './clock';
import { Ease, writeValue } from './tween';

/** By frame number. A number may bring the easing of the way that leads to it. */
export type Keys<Value> = Record<number, Value extends number ? number | readonly [number, Ease] : Value>;

/** Numbers glide from key to key; everything else (`visible`, `skin`) switches at its key. */
export type Tracks<T> = {
  [K in keyof T as T[K] extends number | boolean | string ? K : never]?: Keys<T[K]>;
} & { scale?: Keys<number> };

interface Key {
  frame: number;
  value: number | boolean | string;
  ease: Ease;
}

/** Keyframes for the parts of a view. It runs on its owner's timers and ends with it. */
export class Timeline {
  private readonly tracks: { target: object; property: string; keys: Key[] }[] = [];
  private readonly owner: object;
  private readonly fps: number;
  private lastFrame: number;
  private step?: () => void;

  /** It lasts until its last key, or `frames` if that is later. */
  constructor(owner: object, fps: number, frames = 0) {
    this.owner = owner;
    this.fps = fps;
    this.lastFrame = frames;
  }

  /** `timeline.track(img_light, { angle: { 0: 0, 48: 360 }, alpha: { 0: 0, 6: [1, Ease.quadOut] } })` */
  track<T extends object>(target: T, tracks: NoInfer<Tracks<T>>) {
    for (const [property, byFrame] of Object.entries(tracks) as [string, Record<number, unknown>][]) {
      const keys = Object.entries(byFrame).map(([frame, key]): Key => {
        const [value, ease] = Array.isArray(key) ? key : [key, Ease.linear];
        return { frame: Number(frame), value, ease };
      });
      keys.sort((a, b) => a.frame - b.frame);
      this.lastFrame = Math.max(this.lastFrame, keys.at(-1)?.frame ?? 0);
      this.tracks.push({ target, property, keys });
    }
    return this;
  }

  get ms() {
    return (this.lastFrame * 1000) / this.fps;
  }

  /** From frame 0. It moves smoothly between frames, whatever its rate. */
  play({ loop = false, done }: { loop?: boolean; done?: () => void } = {}) {
    this.stop();
    const begin = clock.now;
    this.step = () => {
      const frame = ((clock.now - begin) * this.fps) / 1000;
      this.seek(loop && this.lastFrame ? frame % this.lastFrame : frame);
      if (loop || frame < this.lastFrame) return;
      this.stop();
      done?.();
    };
    clock.everyFrame(this.owner, this.step);
    this.seek(0);
    return this;
  }

  stop() {
    if (this.step) clock.clear(this.owner, this.step);
  }

  seek(frame: number) {
    for (const { target, property, keys } of this.tracks) {
      let next = 0;
      for (const key of keys) if (key.frame <= frame) next++;
      const from = keys[Math.max(0, next - 1)];
      const to = keys[next];
      if (!from) continue;
      if (typeof from.value !== 'number') {
        Reflect.set(target, property, from.value);
      } else if (to && to !== from) {
        const share = to.ease((frame - from.frame) / (to.frame - from.frame));
        writeValue(target, property, from.value + (Number(to.value) - from.value) * share);
      } else {
        writeValue(target, property, from.value);
      }
    }
  }
}
