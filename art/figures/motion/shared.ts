import { add } from '../../base/geometry';
import { cycle } from '../../base/random';
import { blend, type Pose, pose } from './pose';

// What all ways of fighting have in common: the body's part in every action.

/** How one kind of weapon is carried and used. The lists hold one pose per frame. */
export interface Motion {
  stand: Partial<Pose>;
  /** The arms of the march; `swing` goes from 1 (near arm back) to -1, `bob` from -1 (up) to 1. */
  carry(swing: number, bob: number): Partial<Pose>;
  attack(stand: Pose): Pose[];
  skill(stand: Pose): Pose[];
}

export const WIND_UP: Partial<Pose> = {
  x: 4,
  lean: 13,
  nod: -7,
  nearFoot: [21, 1, 0],
  farFoot: [-11, -7, -14],
  wind: 0.1,
};
export const LUNGE: Partial<Pose> = {
  x: -4,
  y: 5,
  lean: -19,
  nod: 10,
  nearFoot: [32, 0, 20],
  farFoot: [-25, -1, 0],
  wind: 1.2,
  mood: 'shout',
};
export const FOLLOW_THROUGH: Partial<Pose> = {
  x: -5,
  y: 4,
  lean: -13,
  nod: 6,
  nearFoot: [28, 1, 10],
  farFoot: [-24, -1, 0],
  wind: 0.8,
  mood: 'shout',
};
export const GATHER: Partial<Pose> = { y: 4, lean: 3, nod: -5, nearFoot: [21, 1, 0], farFoot: [-20, -1, 0], wind: 1 };
export const LEAP: Partial<Pose> = {
  x: 8,
  y: -18,
  lean: 10,
  nod: -6,
  nearFoot: [15, -18, 36],
  farFoot: [-17, -12, -26],
  wind: 1.2,
  mood: 'shout',
};
export const SMASH: Partial<Pose> = {
  x: 5,
  y: 11,
  lean: -24,
  nod: 12,
  nearFoot: [34, 0, 26],
  farFoot: [-27, -1, 0],
  wind: 1.3,
  mood: 'shout',
};

/** One breath. Head, weapon and cape trail the chest by a frame, so that nothing moves as one block. */
export function breathe(stand: Pose): Pose[] {
  return [0, 1, 2, 3].map((frame) => {
    const sunk = (1 - Math.cos((frame * Math.PI) / 2)) / 2;
    const late = (1 - Math.sin((frame * Math.PI) / 2)) / 2;
    return pose(stand, {
      y: stand.y + 2.2 * sunk,
      lean: stand.lean - 1.4 * sunk,
      nod: stand.nod + 1.6 * late,
      near: add(stand.near, [0, late]),
      far: add(stand.far, [0, 1.4 * late]),
      nearAngle: stand.nearAngle + 1.6 * late,
      farAngle: stand.farAngle - 3 * late,
      wind: 0.35 + 0.3 * late,
    });
  });
}

/** One leg's round: the heel strikes, the foot slides back under the body, pushes off, folds and swings through. */
const STRIDE = [
  [-28, -1, 22],
  [-14, 0, 0],
  [4, 0, -4],
  [21, -3, -26],
  [30, -8, -48],
  [22, -14, -60],
  [-1, -15, -26],
  [-22, -10, 14],
] as const;
/** One step: the body sinks onto the new foot and is thrown up by it. */
const BOB = [0.1, 1, 0, -1];

export function march(motion: Motion): Pose[] {
  return STRIDE.map(([x, y, turn], frame) => {
    const [farX, farY, farTurn] = cycle(STRIDE, frame + BOB.length);
    const bob = cycle(BOB, frame);
    const lateBob = cycle(BOB, frame + BOB.length - 1);
    const swing = Math.cos((frame * Math.PI) / BOB.length);
    return pose(
      {
        y: 4.5 * bob - 1,
        lean: -10 - 1.5 * bob + 2 * swing,
        nod: 4 + 2.6 * lateBob,
        wind: 1.05 + 0.2 * lateBob + 0.14 * swing,
      },
      { nearFoot: [x + 2, y + 1.6, turn], farFoot: [farX - 2, farY - 1.4, farTurn] },
      motion.carry(swing, lateBob),
    );
  });
}

export function collapse(stand: Pose): Pose[] {
  const struck = pose({
    x: -2,
    lean: 18,
    nod: 10,
    near: [19, 2],
    far: [-17, -8],
    nearAngle: stand.nearAngle + 22,
    farAngle: -40,
    nearFoot: [15, 1, 0],
    farFoot: [-12, -8, -22],
    wind: 0.1,
    mood: 'hurt',
  });
  const lying = pose({
    fall: 1,
    lean: 4,
    nod: 6,
    near: [16, -12],
    far: [-15, 4],
    nearFoot: [13, -3, 14],
    farFoot: [-13, 2, -16],
    wind: 0,
    mood: 'dead',
    disarmed: true,
  });
  return [
    blend(stand, struck, 0.8),
    blend(stand, struck, 1.2),
    blend(struck, lying, 0.35, { nearAngle: 4 }),
    blend(struck, lying, 0.76, { farFoot: [-24, -10, -30], far: [-22, -8] }),
    lying,
  ];
}
