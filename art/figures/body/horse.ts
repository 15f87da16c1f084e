/*
 * Builds a horse as a list of pieces in painting order, facing left, from its own colours, the
 * rider's palette and the rider's pose. The body, tail and head share one downward shift, while
 * the hooves are placed from the pose's feet, so the legs fold between the two. Each foot of the
 * pose drives a diagonal pair of legs.
 */
import { band, blown, oval, type Point } from '../../base/geometry';
import { INK } from '../../base/palette';
import type { Foot, Pose } from '../motion/pose';
import { darker, lighter } from '../pen/colours';
import { stud, tassel } from '../pen/ornaments';
import { type Drawing, flat, line, piece, placed } from '../pen/pieces';
import { joint } from './limbs';
import type { OutfitPalette } from './outfit';

export interface Horse {
  coat: string;
  /**
   * Also the colour of the tail.
   */
  mane: string;
  /** Wears a face plate and a collar of its rider's armour. */
  barded?: boolean;
}

/** How much higher a rider sits than he stands. */
export const SADDLE_HEIGHT = 30;

/** A horse keeps step with the feet of the pose, and folds its legs as its rider falls. */
export function drawHorse({ coat, mane, barded }: Horse, rider: OutfitPalette, pose: Pose): Drawing {
  const sunk = pose.y * 0.6 + 24 * pose.fall;
  const leg = (x: number, [footX, footY]: Foot, restX: number, colour: string, bend: number) => {
    const top: Point = [x, -36 + sunk];
    // A foot at its rest position leaves the hoof right under its hip. With `footX` 18 and `restX`
    // 8 the hoof moves 6. In a full fall `bend` draws front and hind hooves 18 towards each other,
    // and `Math.min` keeps a hoof from going below the ground.
    const hoof: Point = [x + (footX - restX) * 0.6 + bend * 18 * pose.fall, Math.min(0, footY) - 5];
    return [
      piece(band([top, joint(top, hoof, 16, 16, bend * (1 - pose.fall)), hoof], [9, 5.6, 5]), colour),
      placed(hoof, 0, piece('M-5.6,-2H5.6L6.4,5H-8Z', '#4a3540', { shade: [2, 1] })),
    ];
  };
  const head = [
    piece(band(blown('-14,-44 2,-34 10,-14 12,4', 5 * pose.wind), [6, 9, 8, 2]), mane),
    piece('M-14,-42L-10,-58L-3,-42Z', coat, { shade: [2, 1] }),
    piece(
      'M12,8C10,-14 4,-42 -14,-45C-28,-46 -36,-32 -48,-20C-53,-10 -43,-3 -35,-7C-29,-10 -24,-12 -20,-14C-20,-4 -18,6 -14,16Z',
      coat,
      {
        shade: [4, 4],
        inside: [
          flat(oval(-46, -12, 10, 12), lighter(coat, 0.45)),
          barded && line('M-14,-46C-28,-46 -36,-32 -44,-25', 11, rider.metal),
          barded && line('M-22,0L12,-8', 13, rider.main),
          line('M-39,-27L-31,-8M-33,-13L10,-4', 2.6, rider.sash),
        ],
      },
    ),
    pose.mood === 'dead'
      ? line('M-27,-31l7,6M-20,-31l-7,6', 2.4)
      : [flat(oval(-23, -28, 3.4, 4.4), INK), flat(oval(-24, -30, 1.3), '#fff')],
    flat(oval(-45, -14, 1.6), INK),
    tassel(-20, 6, rider.cloth, pose.wind - 1, 0.8),
  ];
  // The darker far legs come first and the near legs next, so that the body covers the tops of all
  // four. The head is nested in the shifted group and sinks along with it.
  return [
    leg(-20, pose.nearFoot, 8, darker(coat, 0.25), 1),
    leg(36, pose.farFoot, -8, darker(coat, 0.25), -1),
    placed([0, sunk], 0, piece(band(blown('44,-52 58,-54 64,-38 66,-18', 12 * pose.wind), [4, 8, 8, 0.6]), mane)),
    leg(-27, pose.farFoot, -8, coat, 1),
    leg(30, pose.nearFoot, 8, coat, -1),
    placed(
      [0, sunk],
      0,
      piece('M-42,-44C-42,-64 -20,-62 2,-59C28,-66 50,-62 49,-42C48,-22 24,-24 2,-24C-22,-22 -42,-24 -42,-44Z', coat, {
        shade: [5, 6],
      }),
      piece('M-16,-61H26L28,-32C14,-27 -4,-27 -18,-32Z', rider.cloth, {
        inside: line('M28,-32C14,-27 -4,-27 -18,-32', 7, rider.metal),
      }),
      stud(36, -48, 4, rider.metal),
      placed([-34, -46], pose.lean * 0.6 - 42 * pose.fall, head),
    ),
  ];
}
