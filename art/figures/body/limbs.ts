/*
 * Draws arms, legs and fists from a root point and an end point that the caller has already
 * placed. `joint` finds the elbow or knee between the two, and the limb is then a band through the
 * three points. Wide sleeves skip the joint and build one outline from offsets square to the arm.
 */
import { add, band, between, direction, oval, type Point, xy } from '../../base/geometry';
import type { Foot } from '../motion/pose';
import { darker, skinShade } from '../pen/colours';
import { cloudScroll, strands } from '../pen/ornaments';
import { type Drawing, flat, line, piece, placed } from '../pen/pieces';
import type { OutfitPalette } from './outfit';
import type { Suit } from './suits';

/** Where the elbow or knee of a limb of two bones goes; `bend` from -1 to 1 picks the side. A limb too short stretches. */
export function joint(root: Point, end: Point, upper: number, lower: number, bend: number): Point {
  // At least 1, because the next steps divide by it.
  const distance = Math.max(1, Math.hypot(end[0] - root[0], end[1] - root[1]));
  // Both bones grow by the same factor when the end is out of reach. For 16 and 16 at distance 40
  // it is 40 / 31.5, about 1.27. The 0.5 keeps a slight bend in a fully stretched limb.
  const stretch = Math.max(1, distance / (upper + lower - 0.5));
  // The law of cosines gives how far along the straight line the joint lies. For 15 and 14 at
  // distance 20 that is 429 / 40, about 10.7, and `aside` is then about 10.5 at full bend.
  const along = ((upper * stretch) ** 2 - (lower * stretch) ** 2 + distance ** 2) / (2 * distance);
  // The inner `Math.max` avoids the root of a negative number when the ends are closer than the
  // difference of the bones. A fractional `bend` flattens the joint, so the drawn bones come out
  // shorter than their nominal lengths.
  const aside = Math.sqrt(Math.max(0, (upper * stretch) ** 2 - along ** 2)) * bend;
  const [x, y] = direction(root, end);
  return add(add(root, [x, y], along), [-y, x], aside);
}

export const fist = (at: Point, skin: string) =>
  piece(oval(...at, 6.4, 5.9), skin, { shade: [1.6, 1.8], light: 0, shadeColour: skinShade(skin), stroke: 1.6 });

/** One bell from shoulder to wrist, without an elbow. */
function wideSleeve({ main, trim, emblem }: OutfitPalette, shoulder: Point, hand: Point): Drawing {
  const along = direction(shoulder, hand);
  // 0 for an arm that hangs straight down, 1 for one held out level.
  const level = Math.abs(along[0]);
  // Of the two directions square to the arm this picks the one that points down the page,
  // whichever side the hand is on, so the cuff does not flip over.
  const downwards: Point = along[0] > 0 ? [-along[1], along[0]] : [along[1], -along[0]];
  const below = (point: Point, distance: number) => add(point, downwards, distance);
  const wrist = add(hand, along, -1);
  const middle = between(shoulder, wrist, 0.5);
  // A level arm lets its cuff hang 26 below the wrist and 7 above it; a hanging arm has 13 on
  // either side.
  const [cuffLow, cuffHigh] = [below(wrist, 13 + 13 * level), below(wrist, -13 + 6 * level)];
  const [seamLow, seamHigh] = [below(shoulder, 7.5), below(shoulder, -7)];
  const cuffBulge = xy(add(between(cuffLow, cuffHigh, 0.5), along, 4));
  const outline = [
    `M${xy(seamHigh)}Q${xy(below(between(seamHigh, cuffHigh, 0.5), -3.4))} ${xy(cuffHigh)}`,
    `Q${cuffBulge} ${xy(cuffLow)}`,
    `Q${xy(below(between(cuffLow, seamLow, 0.45), 1 + 3 * level))} ${xy(seamLow)}`,
    `Q${xy(add(shoulder, along, -11))} ${xy(seamHigh)}Z`,
  ];
  return piece(outline.join(''), main, {
    shade: [3, 3.4],
    inside: [
      strands(main, `M${xy(below(shoulder, 1))}L${xy(between(between(cuffLow, cuffHigh, 0.3), shoulder, 0.25))}`),
      !!emblem && cloudScroll(add(middle, [-1, 2]), emblem, 0.8),
      line(`M${xy(below(cuffLow, 6))}Q${cuffBulge} ${xy(below(cuffHigh, -6))}`, 9, trim),
    ],
  });
}

export function arm(
  palette: OutfitPalette,
  sleeves: Suit['sleeves'],
  shoulder: Point,
  hand: Point,
  bend: number,
): Drawing {
  // `bend` has no effect here, since this sleeve has no elbow.
  if (sleeves === 'wide') return wideSleeve(palette, shoulder, hand);
  const elbow = joint(shoulder, hand, 15, 14, bend);
  const spine = [shoulder, elbow, hand];
  const bracer = band([between(elbow, hand, 0.18), between(elbow, hand, 0.88)], [6.8, 6], 'cut');
  return [
    sleeves === 'bare'
      ? piece(band(spine, [9, 7.6, 5.4]), palette.skin, { shade: [2.4, 2.6], shadeColour: skinShade(palette.skin) })
      : piece(band(spine, [7.4, 6.6, 5.4]), palette.cloth, { shade: [2.4, 2.6] }),
    piece(bracer, palette.main, {
      shade: [2, 2.4],
      stroke: 1.5,
      inside: line(`M${xy(add(between(elbow, hand, 0.72), [-8, 0]))}h16`, 2.4, palette.metal),
    }),
  ];
}

/** Under a long hem only the boot is drawn: the knee would poke through the cloth. */
export function leg({ cloth, boots, metal }: OutfitPalette, suit: Suit, hip: Point, [x, y, turn]: Foot): Drawing {
  // 12 up the shaft from the foot, turned with the boot: straight above it at 0 degrees, level
  // with it to the right at 90. The boot is painted after the shin and covers its end.
  const ankle = add([x, y], [Math.sin((turn * Math.PI) / 180), -Math.cos((turn * Math.PI) / 180)], 12);
  return [
    !suit.longHem &&
      piece(band([hip, joint(hip, ankle, 14, 13, 0.55), ankle], [7.6, 7, 6]), darker(cloth), { shade: [2, 2] }),
    placed(
      [x, y],
      turn,
      piece('M7.4,-15C8.4,-9 8.6,-4 7.6,0L-11,0C-16.4,0 -18.4,-5 -16,-9C-13,-6.4 -8.6,-8 -7.4,-15Z', boots, {
        shade: [2.6, 2],
        inside: [flat('M-20,-2.8H10V2H-20Z', darker(boots, 0.45)), line('M-9,-13.2H10', 3.8, metal)],
      }),
    ),
  ];
}
