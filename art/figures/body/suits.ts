/*
 * Defines the clothes of the body as suits, each a torso and a skirt that are drawn separately.
 * The torso uses fixed coordinates around the hip, while the skirt joins waist points from
 * `onTorso` to hem heights and side limits taken from the legs, so it stays closed when the body
 * leans or strides. Suits are put together from shared parts such as the kilt, hip plates, flap,
 * belt and collar. The lists run from back to front, and several parts rely on a later one to
 * cover their edges.
 */
import { add, band, between, blown, lerp, oval, type Point, polygon, xy } from '../../base/geometry';
import { darker, IVORY, skinShade } from '../pen/colours';
import { cloudScroll, gem, strands, stud } from '../pen/ornaments';
import { type Drawing, flat, line, piece } from '../pen/pieces';
import type { Frame, OutfitPalette } from './outfit';

export interface Suit {
  /** In figure space, because it follows the legs. */
  skirt(palette: OutfitPalette, frame: Frame): Drawing;
  /** In torso space. */
  torso(palette: OutfitPalette, frame: Frame): Drawing;
  /**
   * `arm` picks its shape by this: 'wide' has no elbow, 'bare' shows skin, and 'armoured' is a
   * sleeve in the `cloth` colour. The latter two also get a bracer.
   */
  sleeves: 'armoured' | 'wide' | 'bare';
  /**
   * Makes `leg` leave out thigh and shin, so the skirt has to reach low enough to hide the gap
   * above the boots.
   */
  longHem?: boolean;
}

/**
 * The outline of the trunk, shared by armour, crossed collars and the bare chest. It ends at y 2,
 * just past the hip, where the belt covers the seam with the skirt.
 */
const CUIRASS = 'M-16,-30C-20,-22 -17,-9 -14,2L15,2C18,-9 21,-22 17,-30C9,-36 -8,-36 -16,-30Z';

/** A plate that hangs from its first edge; the other three bulge a little. */
function tasset(a: Point, b: Point, c: Point, d: Point): string {
  // The control point is the middle of the edge moved by `by`, and the curve reaches half of that:
  // an offset of 2 gives a bulge of 1.
  const bulge = (from: Point, to: Point, by: Point) => `Q${xy(add(between(from, to, 0.5), by))} ${xy(to)}`;
  // The corners must run top left, top right, bottom right, bottom left. In another order the
  // fixed offsets would dent the plate instead of rounding it.
  return `M${xy(a)}L${xy(b)}${bulge(b, c, [2, 0])}${bulge(c, d, [0, 2])}${bulge(d, a, [-2, 0])}Z`;
}

/**
 * Drawn in torso space across y 0, where skirts begin, and therefore placed after the trunk in the
 * lists that use it.
 */
const belt = ({ sash, metal }: OutfitPalette) => [
  piece('M-15.4,-4C-6,0 8,0 16.4,-4L16,4C8,8 -7,8 -14.6,4Z', sash, { shade: [4, 1.6], stroke: 1.5 }),
  piece('M-12,-2L-5,-4.4L2,-2L3,4L-5,8L-12,4Z', metal, { shade: [2, 2], stroke: 1.5 }),
];

function kilt({ cloth, trim }: OutfitPalette, { onTorso, hem, left, right }: Frame): Drawing {
  // Just above the bottom corners and 2 wider than the cloth on both sides. With the hip at -36
  // and the ground at 0, the corners are at -14 and the border starts at -15.
  const border = `M${left - 1},${hem(0.585)}Q${(left + right) / 2},${hem(0.585) + 4} ${right + 1},${hem(0.585)}`;
  return piece(tasset(onTorso(-13, 0), onTorso(15, 0), [right - 1, hem(0.6)], [left + 1, hem(0.6)]), cloth, {
    shade: [4, 2],
    inside: line(border, 4, trim),
  });
}

function loinFlap({ apron, trim }: OutfitPalette, { onTorso, hem, left, right }: Frame): Drawing {
  // Left of the centre at 0.43, to suit a body turned to the left. `hipPlates` uses the same
  // share, and the two must stay equal for the flap to cover the gap between the plates.
  const middle = lerp(left, right, 0.43);
  // Runs from right to left, which continues the polygon from its top right corner. The same three
  // points, left open, make the trim. The tip at 0.7 hangs below the kilt, which ends at 0.6.
  const point: Point[] = [
    [middle + 8, hem(0.5)],
    [middle, hem(0.7)],
    [middle - 9, hem(0.5)],
  ];
  return piece(polygon([onTorso(-9, 0), onTorso(4, 0), ...point]), apron, {
    shade: [3, 2],
    inside: line(`M${point.map(xy).join('L')}`, 4.6, trim),
  });
}

function hipPlates({ main, metal }: OutfitPalette, { onTorso, hip, hem, left, right }: Frame): Drawing {
  const middle = lerp(left, right, 0.43);
  const bottom = hem(0.5);
  // Two metal strips across a plate, at 45% and 92% of the way from hip to bottom. With the hip at
  // -36 and the bottom at -18 they start near -27.9 and -19.4. `to` may lie left of `from`, as on
  // the right plate, because the stroke is relative.
  const lames = (from: number, to: number, slope: number) =>
    [0.45, 0.92].map((share) =>
      line(`M${xy([from, lerp(hip[1], bottom, share)])}l${xy([to - from, slope])}`, 2.6, metal),
    );
  // At the bottom the plates stop at `middle - 9` and `middle + 7`. The loin flap spans `middle -
  // 9` to `middle + 8` at that height and closes the gap.
  return [
    piece(tasset(onTorso(-14, 0), onTorso(-6, 0), [middle - 9, bottom], [left + 1, bottom - 2]), main, {
      shade: [2, 2],
      inside: lames(left - 4, middle, 1),
    }),
    piece(tasset(onTorso(2, 0), onTorso(17, 0), [right + 1, bottom], [middle + 7, bottom + 1]), main, {
      shade: [4, 2],
      inside: lames(right + 6, middle, 2),
    }),
  ];
}

/** Hip plates over a tunic; the kinds differ in what is on the chest. */
const armour = (chest: (palette: OutfitPalette) => Drawing): Suit => ({
  sleeves: 'armoured',
  // The flap has to come last, over the inner edges of the plates, and the kilt first, since it
  // shows only below and between them.
  skirt: (palette, frame) => [kilt(palette, frame), hipPlates(palette, frame), loinFlap(palette, frame)],
  // The chest ornament lies on the cuirass but under belt and collar, so its ends may run beneath
  // them. The cloth collar comes last and hides the top edge of the armour.
  torso: (palette) => [
    piece(CUIRASS, palette.main, {
      shade: [5, 2],
      inside: [
        flat('M-4,-36L6,-36L5,2L-1,2Z', darker(palette.main, 0.22)),
        line('M-18,-9C-8,-5 8,-5 20,-9', 2.6, palette.metal),
      ],
    }),
    chest(palette),
    belt(palette),
    piece('M-14,-31C-8,-24 8,-23 15,-31L13,-37L-12,-37Z', palette.cloth, { shade: [3, 2], stroke: 1.5 }),
  ],
});

/**
 * The lining is painted first and the two bands of trim frame it. The left band stops at y -18,
 * where it meets the longer one that crosses the chest. The scroll appears only when the palette
 * has an emblem.
 */
const crossedCollar = (palette: OutfitPalette) => [
  piece(CUIRASS, palette.main, {
    shade: [5, 2],
    inside: [
      flat('M-12,-40L-5,-12L8,-40Z', palette.lining),
      line('M9,-38L-9,-6M-15,-38L-5,-18', 6, palette.trim),
      line('M12.4,-38L-6,-5', 1.2),
      !!palette.emblem && cloudScroll([10, -12], palette.emblem, 0.8),
    ],
  }),
  belt(palette),
];

/** A long hem rides up as the legs part, so that the feet are seen to walk. */
const hemLift = ({ nearFoot, farFoot }: Frame) => Math.min(0.16, Math.abs(nearFoot[1] - farFoot[1] - 3) / 40);

const robe: Suit = {
  sleeves: 'wide',
  longHem: true,
  torso: crossedCollar,
  skirt({ main, trim, apron, metal, emblem }, frame) {
    const { onTorso, left, right, wind } = frame;
    // Replaces the frame's `hem` for this skirt, so that every height below shortens together.
    // Feet at heights 0 and -8 give a lift of |8 - 3| / 40 = 0.125: with the hip at -36 and the
    // ground at 0, `hem(1)` rises from 0 to -4. The lift stops at 0.16.
    const hem = (share: number) => frame.hem(share * (1 - hemLift(frame)));
    const middle = Math.round(lerp(left, right, 0.38));
    // Runs from the waist down the right side, along the hem and up the left. The corners sit at
    // 0.93 and 0.92 while the controls between them lie near 1, so the hem sags in the middle.
    // Only the right corner moves with the wind.
    const outline = `M${xy(onTorso(-13, 0))}L${xy(onTorso(15, 0))}C${right + 2},${hem(0.3)} ${right + 7},${hem(0.7)} ${xy([right + 8 + 4 * wind, hem(0.93)])}C${right - 4},${hem(1) - 1} ${left + 8},${hem(1) - 1} ${left - 7},${hem(0.92)}C${left - 5},${hem(0.6)} ${left - 1},${hem(0.3)} ${xy(onTorso(-13, 0))}Z`;
    const panel = `M${xy(onTorso(-9, 0))}L${xy(onTorso(3, 0))}Q${middle + 8},${hem(0.5)} ${middle + 9},${hem(0.84)}H${middle - 8}Q${middle - 8},${hem(0.5)} ${xy(onTorso(-9, 0))}Z`;
    // The front panel is a separate piece after the robe, so it covers the robe's trim where they
    // cross.
    return [
      piece(outline, main, {
        shade: [5, 2],
        inside: [
          !!emblem && [
            cloudScroll([right - 5, hem(0.68)], emblem),
            cloudScroll([left + 2, hem(0.66)], emblem, 0.8),
            cloudScroll([right - 9, hem(0.34)], emblem, 0.8),
          ],
          strands(main, `M${xy(onTorso(9, 2))}Q${right - 3},${hem(0.5)} ${right - 1},${hem(0.9)}`),
          line(
            `M${left - 10},${hem(0.9)}C${left + 6},${hem(0.99)} ${right - 4},${hem(0.99)} ${right + 14},${hem(0.9)}`,
            6.4,
            trim,
          ),
        ],
      }),
      piece(panel, apron, {
        shade: [3, 2],
        inside: [line(`M${middle - 12},${hem(0.8)}h24`, 5, metal), flat(oval(middle, hem(0.42), 3.4), metal)],
      }),
    ];
  },
};

const dress: Suit = {
  sleeves: 'wide',
  longHem: true,
  skirt({ main, trim, apron }, frame) {
    const { onTorso, left, right, wind } = frame;
    // The same lift as for the robe, so that shares such as 1.04 and 1.1 are shortened too.
    const hem = (share: number) => frame.hem(share * (1 - hemLift(frame)));
    // The trailing corner on the right: with `right` at 20 it lies at 37 in still air and at 45 at
    // wind 1. Outline and trim both use it, which keeps the border on the cloth as it blows.
    const train = Math.round(right + 17 + 8 * wind);
    // Starts 3 above the hip, under the sash that the torso draws down to y 1 and beyond.
    const outline = `M${xy(onTorso(-9, -3))}L${xy(onTorso(10, -3))}C${right},${hem(0.2)} ${right + 8},${hem(0.6)} ${train},${hem(0.97)}C${right + 4},${hem(1) + 1} ${left + 4},${hem(1) + 1} ${left - 9},${hem(0.96)}C${left - 5},${hem(0.6)} ${left + 2},${hem(0.2)} ${xy(onTorso(-9, -3))}Z`;
    // The apron is a stripe within the dress, not a piece of its own. It runs past the hem to 1.1,
    // and the trim after it crosses its lower end.
    return piece(outline, main, {
      shade: [5, 2],
      inside: [
        flat(
          `M${xy(onTorso(-3, 0))}Q${left + 5},${hem(0.5)} ${left + 2},${hem(1.1)}h14Q${left + 13},${hem(0.5)} ${xy(onTorso(3, 0))}Z`,
          apron,
        ),
        strands(main, `M${xy(onTorso(7, 2))}Q${right + 2},${hem(0.5)} ${right + 7},${hem(0.92)}`),
        line(
          `M${left - 12},${hem(0.93)}C${left + 6},${hem(1.04)} ${right},${hem(1.04)} ${train + 7},${hem(0.93)}`,
          4.6,
          trim,
        ),
      ],
    });
  },
  // The only torso here that reads the frame: the wind moves the two ribbons. They start near 0,0
  // and are painted over the sash, and the jewelled stud comes last to cover the place where they
  // are tied.
  torso: ({ lining, skin, trim, sash, metal, jewel }, { wind }) => [
    piece('M-11,-30C-14,-22 -11,-12 -10,0L11,0C11,-12 14,-22 12,-30C6,-35 -6,-35 -11,-30Z', lining, {
      shade: [4, 2],
      inside: [flat('M-9,-40L-4,-20L7,-40Z', skin), line('M8,-37L-7,-12M-12,-37L-4,-20', 4.6, trim)],
    }),
    piece('M-12,-13C-4,-10 6,-10 13,-13L13,1C6,4 -6,4 -12,1Z', sash, {
      shade: [4, 2],
      inside: line('M-13,-6C-4,-3 6,-3 14,-6', 2.4, metal),
    }),
    ['-3,0 -6,12 -3,24', '0,0 3,12 7,20'].map((spine) =>
      piece(band(blown(spine, 8 * wind), [2.6, 3, 1.4]), trim, { shade: [1, 1], stroke: 1.3 }),
    ),
    stud(-1, -3, 4, jewel),
  ],
};

/**
 * `satisfies` checks each entry against `Suit` but keeps the exact names as keys. In `discs` the
 * jewel of size 4 has to follow the metal of size 7, which leaves a metal rim around it.
 */
export const SUITS = {
  /** Two discs on the chest. */
  discs: armour(({ metal, jewel }) => [-9, 10].map((x) => [stud(x, -16, 7, metal), stud(x, -16, 4, jewel)])),
  /** One mirror over the heart. */
  mirror: armour(({ metal, jewel }) => [
    line('M-14,-26L-3,-15L14,-27M-3,-15V0', 3, metal),
    stud(-3, -15, 9.6, metal),
    gem(-3, -15, 5.6, jewel),
  ]),
  scales: armour(({ main }) =>
    line(
      'M-16,-20C-8,-16 8,-16 17,-20M-16,-14C-8,-10 8,-10 17,-14M-10,-18V-6M-3,-18V-6M4,-18V-6M11,-18V-6',
      1.4,
      darker(main, 0.5),
    ),
  ),
  /** A short jacket that leaves the legs free. */
  tunic: {
    sleeves: 'armoured',
    torso: crossedCollar,
    // The kilt gets a copy of the palette with `cloth` set to `main`, so it matches the jacket,
    // and the caller's palette stays unchanged. Without hip plates, the flap lies straight on the
    // kilt.
    skirt: (palette, frame) => [kilt({ ...palette, cloth: palette.main }, frame), loinFlap(palette, frame)],
  },
  /** A bare chest with a strap and a string of teeth. */
  bare: {
    sleeves: 'bare',
    // The same three layers as under armour, in the same order, so the plates still take `main`
    // although the chest is skin.
    skirt: (palette, frame) => [kilt(palette, frame), hipPlates(palette, frame), loinFlap(palette, frame)],
    torso: (palette) => [
      piece(CUIRASS, palette.skin, {
        shade: [5, 2],
        shadeColour: skinShade(palette.skin),
        inside: [
          line('M-16,-17C-10,-13 -5,-14 -3,-18C0,-13 8,-13 14,-17M-3,-14V-4M-9,-8H4', 1.3, '#a3503f'),
          line('M16,-33L-16,-2', 5.4, palette.sash),
        ],
      }),
      [-11, -4, 3].map((x) => piece(`M${x - 2.6},-27h5.2l-2.6,8Z`, IVORY, { shade: 0, stroke: 1 })),
      belt(palette),
    ],
  },
  robe,
  dress,
} satisfies Record<string, Suit>;
