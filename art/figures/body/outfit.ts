import { add, type Point, rotate } from '../../base/geometry';
import type { Pose } from '../motion/pose';

export interface OutfitPalette {
  /** The armour, or the robe. */
  main: string;
  /** The tunic under armour. */
  cloth: string;
  /** The flap that hangs from the belt. */
  apron: string;
  trim: string;
  metal: string;
  sash: string;
  jewel: string;
  /** What shows at the collar of a robe. */
  lining: string;
  boots: string;
  skin: string;
  /** Colour of the cloud scrolls on a robe; plain without. */
  emblem?: string;
}

/** Factors on the ordinary figure: slim 0.94, broad 1.2, giant 1.42 wide; soldiers 0.8 high. */
export interface Build {
  width: number;
  height: number;
  head: number;
}

/** Where the parts of a body are in one pose. */
export interface Frame {
  hip: Point;
  /** From torso space (the hip is 0,0, the neck 0,-33) to figure space. */
  onTorso(x: number, y: number): Point;
  /** The height of a hem: 0 is the hip, 1 the lower foot. */
  hem(share: number): number;
  /** How far a skirt must reach to cover the legs. */
  left: number;
  right: number;
  nearFoot: Pose['nearFoot'];
  farFoot: Pose['farFoot'];
  wind: number;
}

export function frameOf(pose: Pose, { width, height }: Build): Frame {
  const hip: Point = [pose.x, -36 * height + pose.y];
  const planted = ([x, y, turn]: Pose['nearFoot']) => [x * width + pose.x * 0.4, y, turn] as const;
  const nearFoot = planted(pose.nearFoot);
  const farFoot = planted(pose.farFoot);
  const ground = Math.min(0, Math.max(nearFoot[1], farFoot[1]));
  return {
    hip,
    onTorso: (x, y) => add(hip, rotate([x * width, y * height], pose.lean)),
    hem: (share) => Math.round(hip[1] + (ground - hip[1]) * share),
    left: Math.round(Math.min(nearFoot[0], farFoot[0], hip[0] - 14 * width) - 5),
    right: Math.round(Math.max(nearFoot[0], farFoot[0], hip[0] + 15 * width) + 3),
    nearFoot,
    farFoot,
    wind: pose.wind,
  };
}
