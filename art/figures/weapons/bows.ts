/*
 * Draws bows, a crossbow and a sling from a weapon's state, each as a list from back to front. The
 * three bows share one body and differ in what is fixed to its limbs. `pull` decides the string
 * and arrow: a bow without it draws its own slack string, one with it draws the arrow and leaves
 * the string to whoever calls `bowstring`.
 */
import { band, oval, type Point, xy } from '../../base/geometry';
import { BLADE, CRIMSON, GOLD } from '../pen/colours';
import { stud } from '../pen/ornaments';
import { type Drawing, line, piece, placed, scaled } from '../pen/pieces';
import type { WeaponDrawing, WeaponState } from './parts';

/** An arrow that points left, from its nock to its head at `headX`. */
export const arrow = ([x, y]: Point, headX: number): Drawing => [
  line(`M${xy([x, y])}H${headX}`, 2.2, '#7a4a2a'),
  placed([headX, y], 0, piece('M-10,0L0,-4.4V4.4Z', BLADE, { shade: 0, stroke: 1.3 })),
  placed([x, y], 0, piece('M0,0L-3,-3.6H-11L-8,0L-11,3.6H-3Z', CRIMSON, { shade: 0, stroke: 1 })),
];

/** Drawn apart from a bow under tension, because it passes behind the archer's head. */
export const bowstring = (pull: Point = [13, 0]) => line(`M10,-40L${xy(pull)}L10,40`, 1.7, '#fff3d0');

function recurve({ colour = '#a3402a', metal = GOLD, pull }: WeaponState, ornament?: Drawing): Drawing {
  // The ornament comes before the limbs, so they cover its root. It is drawn once for the upper
  // limb and once flipped by a scale of -1 for the lower.
  return [
    !pull && bowstring(),
    [1, -1].map((side) => scaled(1, side, ornament)),
    piece(band('16,-46 9,-40 -7,-24 -4,0 -7,24 9,40 16,46', [1.2, 2.4, 3.7, 3.4, 3.7, 2.4, 1.2]), colour, {
      shade: [2, 1],
    }),
    piece('M-8,-8H1V8H-8Z', metal, { shade: [2, 0], stroke: 1.3 }),
    ['3,-36 -3,-30', '3,36 -3,30'].map((spine) =>
      piece(band(spine, [3.6, 4.2], 'cut'), metal, { shade: 0, stroke: 1.2 }),
    ),
    pull && arrow(pull, -34),
  ];
}

export const BOWS = {
  bow: (state) => recurve(state),
  // The gold is named again here because the default in `recurve` does not reach the wing.
  wingedBow: (state) =>
    recurve(state, piece('M-4,-12C-16,-14 -24,-22 -26,-32L-17,-29L-19,-44L-9,-36L-4,-52L3,-36Z', state.metal ?? GOLD)),
  bladedBow: (state) => recurve(state, piece('M-6,-16C-22,-26 -20,-46 -6,-60C-8,-48 -4,-40 2,-35Z', BLADE)),
  // Here `pull` only says whether it is spanned: the string's middle moves from -6 to 16, and the
  // bolt keeps its fixed place.
  crossbow: ({ colour = '#8a5a34', metal = GOLD, pull }) => [
    line(`M-8,-27L${pull ? 16 : -6},-5L-8,17`, 1.7, '#fff3d0'),
    piece(band('22,-2 -28,-5', [4.6, 3.6]), colour, { shade: [1, 3] }),
    piece(band('-7,-29 -19,-19 -23,-5 -19,9 -7,19', [1.4, 3, 4, 3, 1.4]), metal, { shade: [2, 1] }),
    piece('M-12,-19H12V-7H-12Z', colour, { inside: line('M-12,-16H12', 2.4, metal) }),
    pull && arrow([-12, -6], -36),
  ],
  // The stone spans -53 to -31 and the pouch starts at about -38, so drawing the pouch last makes
  // the stone sit in it.
  sling: ({ colour = '#8a5a34' }) => [
    piece(band('0,6 -2,-16 -2,-32', [1.6, 1.6, 2]), colour, { shade: 0 }),
    stud(-2, -42, 11, '#a9a3b4'),
    piece(oval(-2, -34, 9, 4.4), colour),
  ],
} satisfies Record<string, WeaponDrawing>;
