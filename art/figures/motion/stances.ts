import type { Pose } from './pose';

const WIDE: Partial<Pose> = { nearFoot: [23, 2, 0], farFoot: [-21, -1.4, 0] };

/** A person's own way of standing, laid over that of his weapon. */
export const STANCES = {
  /** Chin up, chest out. */
  proud: { ...WIDE, lean: 3, nod: -2 },
  /** Low and ready to spring. */
  crouched: { ...WIDE, y: 3, lean: -8, nod: 6 },
  stooped: { y: 2, lean: -9, nod: 3 },
  graceful: { lean: 3, nod: -4, nearFoot: [11, 1.6, 0], farFoot: [-10, -1.4, 0] },
  strokingBeard: { far: [9, 12], farArm: 'across' },
  /** Bent forward behind what the far hand holds. */
  plotting: { lean: -6, nod: 5, far: [-26, -8], farAngle: -4 },
  pointing: { far: [-26, -1], lean: -3 },
  /** The weapon held out wide. */
  brandishing: { ...WIDE, lean: -5, near: [25, 1], nearAngle: 42 },
} satisfies Record<string, Partial<Pose>>;
