/*
 * Defines how a person stands, walks, strikes and uses a skill, in four sets that motionOf in
 * look.ts picks from by the weapons held. Each set has a resting pose, a carry function for the
 * hands while moving, and two functions that take the resting pose and return the frames of an
 * action. Key poses are made by laying a few values over a shared body pose, and blend fills the
 * steps between them. Every attack has six frames and every skill eight, a count to keep equal
 * across the sets.
 */
import { blend, pose } from './pose';
import { FOLLOW_THROUGH, GATHER, LEAP, LUNGE, type Motion, SMASH, WIND_UP } from './shared';

// A weapon that crosses the body on its way back would vanish behind the big head, so the last frames skip that moment.

const pole: Motion = {
  stand: { near: [25, 4], nearAngle: 18, lean: -2, nod: 2 },
  // Shifts the hands around a middle position. With swing 1 and bob 0 the near hand is at 26,3
  // with angle 28 and the far hand at -2,18; with swing -1 they are at 22,3 with angle 20 and at
  // -24,8.
  carry: (swing, bob) => ({
    near: [24 + 2 * swing, 3 + 2 * bob],
    nearAngle: 24 + 4 * swing + 2 * bob,
    far: [-13 + 11 * swing, 13 + 5 * swing],
  }),
  // The second frame has a weight of 1.1, a tenth beyond the raised pose, to stretch the wind-up
  // before the cut.
  attack(stand) {
    const raised = pose(WIND_UP, { near: [22, -10], nearAngle: 36, far: [-18, 6] });
    const cut = pose(LUNGE, { near: [-8, 13], nearAngle: -86, grip: 1 });
    const through = pose(FOLLOW_THROUGH, { near: [-4, 20], nearAngle: -106, grip: 1 });
    // The values after the weight replace the blended ones. They take the angle from -106 over -68
    // to 8, and grip stays 1 until the last frame sets it back to 0.
    return [
      blend(stand, raised, 0.6),
      blend(stand, raised, 1.1),
      cut,
      through,
      blend(through, stand, 0.4, { near: [0, 12], nearAngle: -68, grip: 1, mood: 'calm' }),
      blend(through, stand, 0.8, { near: [23, 5], nearAngle: 8, grip: 0 }),
    ];
  },
  // The third frame lowers the body to y 11 before the leap, since positive y points down. The
  // frame between leap and blow sets y, hand and angle itself, so the pole passes in front at a
  // chosen place.
  skill(stand) {
    const gathered = pose(GATHER, { near: [24, -14], far: [-18, 8], nearAngle: 8 });
    const high = pose(LEAP, { near: [22, -15], far: [-19, -10], nearAngle: 38 });
    const down = pose(SMASH, { near: [-11, 14], nearAngle: -100, grip: 1 });
    return [
      blend(stand, gathered, 0.6),
      gathered,
      pose(gathered, { y: 11, near: [24, 0], nearAngle: 26 }),
      high,
      blend(high, down, 0.35, { y: -12, near: [-14, 2], nearAngle: -58, grip: 1 }),
      down,
      blend(down, stand, 0.1, { grip: 1 }),
      blend(down, stand, 0.75, { near: [23, 5], nearAngle: 20, grip: 0 }),
    ];
  },
};

/**
 * Both hands carry an angle throughout, because the far hand may hold a second blade or a shield.
 */
const blade: Motion = {
  stand: { near: [24, 8], nearAngle: 32, far: [-16, 15], farAngle: -26, lean: -2, nod: 2 },
  carry: (swing, bob) => ({
    near: [23 + 5 * swing, 9 - 4 * swing],
    nearAngle: 52 + 9 * swing + 3 * bob,
    far: [-16 + 7 * swing, 12 + 4 * swing],
    farAngle: -34 - 8 * swing,
  }),
  // The far hand follows the near one through the cut, its angle going from -30 to -112. The
  // recovery overrides only the near hand and leaves the far one to the blend.
  attack(stand) {
    const raised = pose(WIND_UP, { near: [22, -17], nearAngle: 50, far: [-20, 6], farAngle: -30 });
    const cut = pose(LUNGE, { near: [-38, 7], nearAngle: -88, far: [-23, 10], farAngle: -112 });
    const through = pose(FOLLOW_THROUGH, { near: [-32, 18], nearAngle: -116, far: [-12, 20], farAngle: -100 });
    return [
      blend(stand, raised, 0.6),
      blend(stand, raised, 1.1),
      cut,
      through,
      blend(through, stand, 0.35, { nearAngle: -84, mood: 'calm' }),
      blend(through, stand, 0.85, { near: [21, 9], nearAngle: 40 }),
    ];
  },
  skill(stand) {
    const gathered = pose(GATHER, { near: [25, -16], nearAngle: 18, far: [-19, -10], farAngle: -20 });
    const high = pose(LEAP, { near: [22, -21], nearAngle: 40, far: [-19, -14], farAngle: -30 });
    const down = pose(SMASH, { near: [-37, 12], nearAngle: -100, far: [-22, 16], farAngle: -120 });
    return [
      blend(stand, gathered, 0.6),
      gathered,
      pose(gathered, { y: 11, near: [25, -4], nearAngle: 54 }),
      high,
      blend(high, down, 0.4, { near: [-30, -2], nearAngle: -58, far: [-24, -2], farAngle: -66 }),
      down,
      blend(down, stand, 0.1),
      blend(down, stand, 0.8, { near: [22, 8], nearAngle: 38 }),
    ];
  },
};

/**
 * Here the far hand does the work, so the key poses give an angle to it and none to the near hand.
 */
const caster: Motion = {
  stand: { near: [12, 20], far: [-24, 6], farAngle: -14, lean: -2, nod: 2 },
  carry: (swing, bob) => ({
    near: [11 + 9 * swing, 17 - 4 * swing],
    far: [-24, 5 + 2 * bob],
    farAngle: -20 + 6 * swing - 2 * bob,
  }),
  attack(stand) {
    const raised = pose(WIND_UP, { near: [12, 18], far: [-25, -12], farAngle: 0 });
    const cast = pose(LUNGE, { x: 2, lean: -15, near: [20, 8], far: [-28, 1], farAngle: -64 });
    const through = pose(FOLLOW_THROUGH, { x: 2, near: [16, 14], far: [-25, 10], farAngle: -82 });
    return [
      blend(stand, raised, 0.6),
      blend(stand, raised, 1.1),
      cast,
      through,
      blend(through, stand, 0.5),
      blend(through, stand, 0.85),
    ];
  },
  // The third frame is a blend on the way up instead of a crouch, and the return needs no
  // overrides because no near weapon has to cross the body.
  skill(stand) {
    const gathered = pose(GATHER, { near: [21, -10], far: [-24, -13], farAngle: -16 });
    const high = pose(LEAP, { y: -20, lean: 4, near: [23, -8], far: [-26, -15], farAngle: -10 });
    const down = pose(SMASH, { x: 0, y: 3, lean: -12, near: [20, 4], far: [-28, 0], farAngle: -62 });
    return [
      blend(stand, gathered, 0.6),
      gathered,
      blend(gathered, high, 0.45),
      high,
      blend(high, down, 0.2),
      down,
      blend(down, stand, 0.15),
      blend(down, stand, 0.68),
    ];
  },
};

const bow: Motion = {
  stand: { near: [12, 20], far: [-31, 5], farAngle: 2, lean: -2, nod: 2 },
  carry: (swing, bob) => ({
    near: [11 + 9 * swing, 17 - 4 * swing],
    far: [-31, 3 + 2 * bob],
    farAngle: -4 + 7 * swing,
  }),
  // Each pose extends the one before: full keeps the aiming arm and the drawn string of nocked,
  // and loosed keeps the feet of full but must set drawn to false. The hands start 3 apart in x,
  // at -30 and -27, and at full draw are 27 apart, at -6 and -33.
  attack(stand) {
    const nocked = pose({
      x: 4,
      lean: -2,
      nod: 2,
      near: [-30, 10],
      far: [-27, 7],
      farAngle: -6,
      farArm: 'aiming',
      drawn: true,
    });
    const full = pose(nocked, {
      x: 12,
      y: 4,
      lean: 7,
      nod: -4,
      near: [-6, 10],
      far: [-33, 4],
      farAngle: 0,
      nearFoot: [24, 1, 0],
      farFoot: [-25, -1, 0],
    });
    const loosed = pose(full, {
      x: 8,
      y: 2,
      lean: 4,
      near: [21, 4],
      farAngle: -8,
      drawn: false,
      mood: 'shout',
      wind: 1,
    });
    return [
      nocked,
      full,
      loosed,
      blend(loosed, stand, 0.15, { near: [24, 7], farAngle: -16 }),
      blend(loosed, stand, 0.5),
      blend(loosed, stand, 0.85),
    ];
  },
  skill(stand) {
    const aimed = pose(GATHER, {
      x: 8,
      lean: 14,
      near: [-8, 6],
      far: [-29, -10],
      farAngle: 32,
      farArm: 'aiming',
      drawn: true,
    });
    // Three layers, the later ones winning: the aim, then the shared leap, then a height of -24.
    const high = pose(aimed, LEAP, { y: -24 });
    // Built on the blow and not on the aim, so the aiming arm has to be named again.
    const loosed = pose(SMASH, {
      x: 8,
      y: 3,
      lean: 6,
      nod: 0,
      near: [21, 0],
      far: [-31, -6],
      farAngle: 20,
      farArm: 'aiming',
    });
    return [
      blend(stand, aimed, 0.6),
      aimed,
      pose(aimed, { y: 10 }),
      high,
      blend(high, loosed, 0.25),
      loosed,
      blend(loosed, stand, 0.15),
      blend(loosed, stand, 0.68),
    ];
  },
};

/**
 * A near weapon decides first: someone with a sword in the near hand and a bow in the far one
 * moves by blade.
 */
export const MOTIONS = { pole, blade, caster, bow };
