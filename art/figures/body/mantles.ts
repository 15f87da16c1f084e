/*
 * Draws capes, scarves and back gear, with the wind passed in as a number that shifts their
 * points. The cape hangs between shoulder points in torso space and hem heights in figure space,
 * and the scarf is measured from the two hands. Back gear is looked up by name and stays in torso
 * space, and some of it ignores the wind. The ring and circle helpers serve the two large wheels.
 */
import { add, band, oval, type Point, rotate, star, xy } from '../../base/geometry';
import { CRIMSON, lighter } from '../pen/colours';
import { blossom, gem, strands } from '../pen/ornaments';
import { type Drawing, flat, line, piece, placed, scaled } from '../pen/pieces';
import type { Frame, OutfitPalette } from './outfit';

// All that hangs or stands behind the body.

export function cape(colour: string, trim: string, { onTorso, hem, left, right, wind }: Frame): Drawing {
  /** A point of the cloth: the wind carries it to the right by `carried`, and lifts it too. */
  const at = (x: number, carried: number, down: number) =>
    xy([x + carried * wind * 26, hem(down) - carried * Math.max(0, wind - 0.5) * 16]);
  // Starts with a bare point, with no path command, so that the same text can end a curve in
  // `outline` and follow an `M` as the trim. `carried` grows from 0.3 at the left to 1.3 at the
  // right, so the right corner flies furthest. At wind 1 a point carried by 1 moves 26 right and 8
  // up; up to wind 0.5 nothing is lifted.
  const edge = `${at(left - 5, 0.3, 0.8)}C${at(left + 8, 0.5, 0.95)} ${at(right - 8, 0.5, 0.6)} ${at(right + 4, 0.8, 0.86)}C${at(right + 8, 1, 0.98)} ${at(right + 12, 1, 0.8)} ${at(right + 19, 1.3, 0.7)}`;
  // The two shoulder points come from `onTorso` without wind, so the cloth stays fixed to a
  // leaning body while its hem moves. Negative shares of the hem lie above the hip.
  const outline = `M${xy(onTorso(-13, -31))}C${at(left - 2, 0, -0.2)} ${at(left - 6, 0, 0.4)} ${edge}C${at(right + 16, 0.6, 0.1)} ${at(right + 8, 0, -0.5)} ${xy(onTorso(17, -31))}Z`;
  const fold = `M${xy(onTorso(16, -24))}C${at(right + 4, 0, 0)} ${at(right + 6, 0.5, 0.5)} ${at(right + 6, 1, 0.9)}`;
  return piece(outline, colour, { shade: [6, 3], inside: [strands(colour, fold), line(`M${edge}`, 7, trim)] });
}

/** A scarf that floats over both arms. */
export function silk(colour: string, nearHand: Point, farHand: Point, wind: number): Drawing {
  const near = (x: number, y: number) => add(nearHand, [x, y]);
  const far = (x: number, y: number) => add(farHand, [x, y]);
  // The wind's share grows towards the loose end, 6, 10 and then 16 on the near side, while the
  // points next to each hand have none and stay attached.
  return [
    piece(
      band(
        [near(-2, -4), near(16, -22), near(34 + 6 * wind, -14), near(30 + 10 * wind, 8), near(46 + 16 * wind, 24)],
        [3.4, 4.4, 5, 5, 0.8],
      ),
      colour,
      { shade: [2, 2] },
    ),
    piece(
      band([far(2, 0), far(-13, 10), far(-14 + 4 * wind, 28), far(-24 + 8 * wind, 42)], [3, 4.6, 4.6, 0.8]),
      colour,
      { shade: [2, 2] },
    ),
  ];
}

/**
 * Both circles belong to one path. With radius 58 and width 7 the inner one starts at -51,0 and
 * its two half turns span 102 each.
 */
const ring = (radius: number, width: number, metal: string) =>
  // The inner circle runs the other way round, which leaves a hole.
  piece(
    `${oval(0, 0, radius)}M${width - radius},0a${radius - width},${radius - width} 0 1 1 ${2 * (radius - width)},0a${radius - width},${radius - width} 0 1 1 ${2 * (width - radius)},0Z`,
    metal,
    { shade: [2, 2] },
  );

/**
 * Angle 0 is the top of the circle. `draw` also gets the angle, so that a shape such as a flame
 * can be turned to point outwards; round gems need only the place.
 */
const around = (radius: number, angles: number[], draw: (at: Point, angle: number) => Drawing) =>
  angles.map((angle) => draw(rotate([0, -radius], angle), angle));

/** What is carried on the back, in torso space. The last three mark the highest form. */
export const BACK_GEAR = {
  // The feathers end at y -30, where the mouth of the case begins, and the whole set is tilted as
  // one group.
  quiver: ({ sash, metal }) =>
    placed(
      [18, -14],
      42,
      [-6, 0, 6].map((x) => piece(`M${x},-30l-4,-8v-12l4,4l4,-4v12Z`, CRIMSON, { shade: [1, 1], stroke: 1.2 })),
      piece('M-8,-30H8L6,12H-6Z', sash, { inside: line('M-9,-26H9', 4, metal) }),
    ),
  /** A basket of herbs. */
  basket: () =>
    placed(
      [30, -18],
      12,
      [-24, 8, 36].map((angle) =>
        placed([0, -14], angle, piece('M0,0C-9,-10 -6,-22 0,-28C6,-22 9,-10 0,0Z', '#5fc46a')),
      ),
      piece('M-16,-16H16L12,18H-12Z', '#d9a55a', {
        inside: strands('#d9a55a', 'M-16,-6H16', 'M-16,5H16', 'M-5,-16V18', 'M6,-16V18'),
      }),
    ),
  /** Two rods, crossed. */
  rods: ({ metal, sash }) =>
    [-52, 48].map((angle) =>
      placed([2, -18], angle, piece(band('0,0 0,-62', [2.6, 2.6]), sash), piece(star(0, -66, 10, 5, 4), metal)),
    ),
  /** Four pennants, as on the opera stage. */
  pennants: ({ apron, cloth, trim, metal }, wind) =>
    [-38, 44, -19, 25].map((angle, index) => {
      // Swings between -4 and 4. The index shifts each pennant by one radian, so they do not move
      // in unison: at wind 0 the first two stand at 0 and about 3.4.
      const flutter = 4 * Math.sin(wind * 9 + index);
      // Left open on the side of the pole. The cloth closes it with `Z`, while the trim follows
      // only the free edges.
      const edge = `M0,-72C12,-80 26,-90 ${xy([38, -112 + flutter])}C22,-110 12,-116 0,-114`;
      // The sign of the angle mirrors the pennants on the left, so that they fly outwards; an
      // angle of 0 would flatten one to nothing. The outer pair comes first in the list and lies
      // behind the inner pair, which takes the `cloth` colour.
      return placed(
        [2, -22],
        angle,
        scaled(
          Math.sign(angle) * 0.74,
          0.93,
          piece(`${edge}Z`, index > 1 ? cloth : apron, {
            shade: [3, 4],
            inside: [line(edge, 7, trim), flat(oval(11, -100, 4), trim)],
          }),
          piece('M-1.6,0V-115H-3.6L0,-127L3.6,-115H1.6V0Z', metal, { shade: 0, stroke: 1.2 }),
        ),
      );
    }),
  /** A wheel of gold with tongues of flame. */
  halo: ({ metal, jewel, trim }, wind) =>
    placed(
      [3, -66],
      8 * wind,
      around(56, [-108, -72, -36, 0, 36, 72, 108], (at, angle) =>
        placed(at, angle, piece('M-8,2C-10,-8 -2,-10 0,-20C6,-12 10,-6 8,2Z', lighter(trim, 0.2), { shade: [2, 1] })),
      ),
      ring(58, 7, metal),
      around(54.5, [-90, -54, -18, 18, 54, 90], (at) => gem(...at, 3.4, jewel)),
    ),
  /** A moon ring set with blossoms. */
  garland: ({ metal, main }, wind) =>
    placed(
      [3, -66],
      8 * wind,
      ring(60, 5, metal),
      around(58, [-100, -60, -20, 20, 60, 100], (at) => blossom(...at, 4.6, lighter(main, 0.3), metal)),
    ),
} satisfies Record<string, (palette: OutfitPalette, wind: number) => Drawing>;
