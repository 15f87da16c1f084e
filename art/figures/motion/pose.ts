import { lerp, type Point } from '../../base/geometry';
import type { Mood } from '../head/face';

export type Foot = readonly [x: number, y: number, turn: number];

/** One moment of a figure. Elbows and knees follow from it. "Near" is the side towards the viewer; angles are clockwise. */
export interface Pose {
  /** Where the hip is, from its place at rest. */
  x: number;
  y: number;
  lean: number;
  nod: number;
  /** The hands, each from its own shoulder. */
  near: Point;
  far: Point;
  /** The weapons in them; 0 is upright. */
  nearAngle: number;
  farAngle: number;
  nearFoot: Foot;
  farFoot: Foot;
  /** 1 puts the far hand on the shaft of a polearm, `gripAt` above the near one. */
  grip: number;
  gripAt: number;
  /** How far capes, hair and ribbons fly. */
  wind: number;
  /** 0 upright, 1 lying on the back. */
  fall: number;
  mood: Mood;
  /** Whether the far arm lies before the body; one that aims lies before the head too. */
  farArm: 'behind' | 'across' | 'aiming';
  /** The bowstring is in the near hand. */
  drawn: boolean;
  /** The weapon lies on the ground. */
  disarmed: boolean;
}

const REST: Pose = {
  x: 0,
  y: 0,
  lean: 0,
  nod: 0,
  near: [13, 17],
  far: [-12, 17],
  nearAngle: 7,
  farAngle: -16,
  nearFoot: [18, 1.6, 0],
  farFoot: [-16, -1.4, 0],
  grip: 0,
  gripAt: 22,
  wind: 0.45,
  fall: 0,
  mood: 'calm',
  farArm: 'behind',
  drawn: false,
  disarmed: false,
};

export const pose = (...changes: (Partial<Pose> | undefined)[]): Pose => Object.assign({}, REST, ...changes);

/** Between two poses: numbers glide, all else switches halfway. A share outside 0..1 overshoots. */
export function blend(from: Pose, to: Pose, share: number, changes?: Partial<Pose>): Pose {
  const glide = (a: unknown, b: unknown): unknown => {
    if (typeof a === 'number' && typeof b === 'number') return lerp(a, b, share);
    if (Array.isArray(a) && Array.isArray(b)) return a.map((value, index) => glide(value, b[index]));
    return share < 0.5 ? a : b;
  };
  const names = Object.keys(from) as (keyof Pose)[];
  return pose(Object.fromEntries(names.map((name) => [name, glide(from[name], to[name])])), changes);
}
