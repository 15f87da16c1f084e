/*
 * Draws the features of a face turned towards smaller x. Eyes and brows are computed for each side
 * from a table of shapes, and the mood then shuts the eyes, tilts the brows or swaps the mouth.
 * Mouths, marks, masks and the nose are drawings built once at load and handed out again for each
 * head, so they must not be changed in place. Jaws and ears are only point or path text, left for
 * the caller to draw.
 */
import { add, band, curve, oval, type Point, rotate, xy } from '../../base/geometry';
import { INK } from '../../base/palette';
import { darker, IVORY, lighter } from '../pen/colours';
import { type Drawing, flat, line, piece, placed } from '../pen/pieces';

/**
 * A new mood needs an entry in BROW_TILT and, since `mouth` looks it up by name, a drawing of the
 * same name in MOUTHS.
 */
export type Mood = 'calm' | 'shout' | 'hurt' | 'dead';

/** -1 is the far side of the face, which the three-quarter view narrows. */
type Side = -1 | 1;

/**
 * Width and height are measured from the eye's centre, so the white is twice `width` across. A
 * positive slant lifts the outer corner and a negative one lets it droop, as in `weary`. `iris`
 * scales a radius derived from the width, not from the height.
 */
interface EyeShape {
  width: number;
  height: number;
  slant: number;
  iris: number;
  /** 0 open, 1 closed. */
  lid: number;
  lashes?: boolean;
}

export const EYES = {
  hero: { width: 7.4, height: 9.2, slant: 8, iris: 0.98, lid: 0.06 },
  phoenix: { width: 8.2, height: 6.8, slant: 17, iris: 0.84, lid: 0.2 },
  fierce: { width: 8, height: 8, slant: 19, iris: 0.74, lid: 0.16 },
  round: { width: 8.4, height: 9.2, slant: 5, iris: 0.56, lid: 0 },
  calm: { width: 7.4, height: 8.2, slant: 3, iris: 0.95, lid: 0.2 },
  sly: { width: 7.8, height: 6.6, slant: 10, iris: 0.8, lid: 0.26 },
  weary: { width: 7.4, height: 7, slant: -7, iris: 0.86, lid: 0.3 },
  beauty: { width: 7.8, height: 10, slant: 9, iris: 1.04, lid: 0.04, lashes: true },
  vixen: { width: 8, height: 8.2, slant: 16, iris: 0.96, lid: 0.14, lashes: true },
  dot: { width: 4.2, height: 5.2, slant: 0, iris: 1.3, lid: 0 },
} satisfies Record<string, EyeShape>;

/**
 * Only the eyes hang on this height. Brows carry their own (-37 and -37.4), so moving this line
 * alone changes the gap between them.
 */
const EYE_LINE = -24.4;
/**
 * Eyes and brows both take their centre from here, so a shift moves them together.
 */
const eyeX = (side: Side) => (side < 0 ? -20 : 3.6);

/**
 * `hurt` gives two strokes that meet near the nose and open outwards; any other mood gives a
 * cross. Only the x values scale with the eye's width, the heights are fixed.
 */
function shutEye(side: Side, width: number, mood: Mood): Drawing {
  const at = (share: number, y: number) => xy([eyeX(side) + side * width * share, EYE_LINE + y]);
  const squeezed = `M${at(-0.5, -1)}L${at(0.8, -5)}M${at(-0.5, 0)}L${at(0.8, 4)}`;
  const crossed = `M${at(-0.7, -4)}L${at(0.7, 4)}M${at(0.7, -4)}L${at(-0.7, 4)}`;
  return line(mood === 'hurt' ? squeezed : crossed, 3);
}

export function eye(side: Side, shape: EyeShape, colour: string, mood: Mood): Drawing {
  // Narrowing comes first so that the white, lid, iris and closed strokes all shrink with it: a
  // width of 7.4 becomes about 6.2 on the far side.
  const width = shape.width * (side < 0 ? 0.84 : 1);
  if (mood === 'hurt' || mood === 'dead') return shutEye(side, width, mood);

  // Takes x outwards from the eye's centre, negative towards the nose. Turning happens before
  // mirroring; the other way round, both eyes would tip in the same direction instead of slanting
  // symmetrically.
  const at = (x: number, y: number): Point => {
    const [outwards, down] = rotate([x, y], -shape.slant);
    return [eyeX(side) + side * outwards, EYE_LINE + down];
  };
  const height = shape.height * (mood === 'shout' ? 1.06 : 1);
  // A heavier lid lowers the upper edge. For `hero`, 9.2 * (1 - 0.072) gives about -8.5; for
  // `weary`, 7 * (1 - 0.36) gives about -4.5. The edge reaches the centre line at a lid of 5/6 and
  // would pass below it beyond that.
  const top = -height * (1 - shape.lid * 1.2);
  // The points go round in order: inner corner, upper edge, outer corner, lower edge. Swapping two
  // would make the outline cross itself.
  const white = curve([
    at(-width, 1.6),
    at(-width * 0.45, top * 0.92),
    at(width * 0.45, top),
    at(width, -1),
    at(width * 0.5, height * 0.62),
    at(-width * 0.45, height * 0.72),
  ]);
  const corner = shape.lashes ? at(width + 3, -3.4) : at(width + 1.6, -1.6);
  // Reuses `top`, so the dark line follows the white's upper edge at any lid or mood. It runs past
  // the outer corner, further when there are lashes.
  const lid = band(
    [at(-width - 0.4, 2), at(-width * 0.5, top * 0.96), at(width * 0.45, top * 1.02), corner],
    [0.7, 1.6, 2.1, shape.lashes ? 0.5 : 0.7],
  );

  const radius = width * 0.68 * shape.iris;
  // Both irises shift towards smaller x and are not mirrored, so the two eyes look the same way.
  const centre: Point = [eyeX(side) - (side < 0 ? 0.6 : 1.2), EYE_LINE + 0.4];
  /** An oval within the iris, measured in its radius. */
  const spot = (offset: Point, across: number, up: number, fill: string) =>
    flat(oval(...add(centre, offset, radius), radius * across, radius * up), fill);
  // Order builds the eye: dark iris, colour, lighter lower part, pupil, a shadow under the upper
  // lid, then two highlights. The shadow's lower edge follows `top`, ending about 3.6 above the
  // eye line for `hero`. The lid comes after the white to cover its edge.
  return [
    piece(white, '#fffdf6', {
      shade: 0,
      light: 0,
      stroke: 0,
      outline: false,
      inside: [
        spot([0, 0], 1, 1.28, darker(colour, 0.62)),
        spot([0, 0.42], 0.82, 0.82, colour),
        spot([0, 0.72], 0.55, 0.42, lighter(colour, 0.5)),
        spot([0, 0], 0.42, 0.6, '#1a0c16'),
        flat(`M${xy([eyeX(side) - 12, EYE_LINE - 12])}h24v${12 + top * 0.42}h-24Z`, '#7a5a8c', 0.35),
        spot([-0.36, -0.5], 0.36, 0.4, '#fff'),
        spot([0.42, 0.55], 0.17, 0.17, '#fff'),
      ],
    }),
    flat(lid, INK),
    shape.lashes &&
      flat(band([at(width * 0.5, top), at(width + 1, top * 0.9), at(width + 4, top * 1.05)], [0.9, 0.9, 0.2]), INK),
    line(`M${xy(at(-width * 0.2, height * 0.74))}L${xy(at(width * 0.6, height * 0.6))}`, 1, '#7a3a34'),
  ];
}

/** Half-widths run from the nose outwards. */
export const BROWS = {
  sword: { halfWidths: [1.9, 2.5, 0.5], drop: 0, angle: 14 },
  thin: { halfWidths: [1, 1.3, 0.3], drop: -0.5, angle: 8 },
  soft: { halfWidths: [1.3, 1.7, 0.5], drop: -1, angle: 0 },
  kind: { halfWidths: [1.5, 1.8, 0.6], drop: -1, angle: -6 },
  bushy: { halfWidths: [2.6, 3.8, 1], drop: 0.4, angle: 17 },
  silk: { halfWidths: [1.9, 2.9, 0.4], drop: 0, angle: 20 },
  arch: { halfWidths: [0.8, 1.1, 0.3], drop: -2.4, angle: 5 },
  stern: { halfWidths: [2.2, 2.6, 1], drop: 0.6, angle: 12 },
  sage: { halfWidths: [2, 3.6, 2.4], drop: 0, angle: -14 },
};

/**
 * Added to the brow's own angle: `sword` goes from 14 to 23 when shouting and to -10 when hurt.
 * Even the steepest, `silk` at 20, ends at -4, so every kind droops when hurt or dead.
 */
const BROW_TILT: Record<Mood, number> = { calm: 0, shout: 9, hurt: -24, dead: -24 };

/**
 * Three points, from the nose outwards, pair with the three half-widths. As with the eyes, the
 * turn comes before the mirroring, and the far brow is shortened to 0.82. A positive `drop` brings
 * the brow closer to the eye.
 */
export function brow(side: Side, kind: keyof typeof BROWS, colour: string, mood: Mood): Drawing {
  const { halfWidths, drop, angle } = BROWS[kind];
  const at = (x: number, y: number): Point => {
    const [outwards, down] = rotate([x, y], -angle - BROW_TILT[mood]);
    return side < 0 ? [eyeX(side) - outwards * 0.82, down + drop - 37] : [eyeX(side) + outwards, down + drop - 37.4];
  };
  return flat(band([at(-6.4, 1.2), at(0, -1.2), at(8.4, 0.8)], halfWidths), colour);
}

const lips = (path: string, width = 1.7) => line(path, width, '#5e1f26');
/**
 * Spread before an entry's own options so that those win: `laugh` ends with stroke 1.2, while
 * `grin` and `shout` keep 1.5.
 */
const OPEN = { shade: 0, light: 0, stroke: 1.5, outline: false } as const;

export const MOUTHS = {
  smile: lips('M-3.4,-.6C-1,2 3,2 6,-1.6'),
  firm: lips('M-3,.4C0,-.6 3,-.4 5.4,.6'),
  smirk: lips('M-3,.8C0,1.6 4,.4 6.4,-2.6'),
  hurt: lips('M-3,1.6C-1,-2 3,-2 5,1.8'),
  dead: lips('M-3,1h7'),
  fang: [lips('M-4,1.4C-1,-.6 4,.6 8,-2', 2), flat('M4,0L5.4,3.6L7.4,-1.2Z', '#fff')],
  rouged: [
    flat('M-2.6,-.6C-1,-2.4 0,-1 .6,-1.2C1.4,-2 3,-2 4.4,-1C2.6,3 -1,3 -2.6,-.6Z', '#d8324e'),
    lips('M-2.4,-.4C-1,1.4 2,1.4 4,-1', 0.9),
  ],
  laugh: piece('M-3.6,-1.4C0,-.6 3,-.8 6,-2C5.4,5.6 -2.6,6 -3.6,-1.4Z', '#a3263a', {
    ...OPEN,
    stroke: 1.2,
    inside: flat(oval(1.4, 4, 3.4, 2.4), '#f0808a'),
  }),
  grin: piece('M-7,-2.6C-2,-1.4 5,-1.4 10,-3.6C9,3.4 4,4.6 0,4.4C-4,4 -7,2 -7,-2.6Z', IVORY, {
    ...OPEN,
    inside: line('M-8,1.2H10M-2.6,-4V6M2.4,-4V6', 0.9, '#8a5a4a'),
  }),
  shout: piece('M-5,-2.2C-2,-4 4,-4 7,-3C7,3 3,6.4 0,6C-3,5.6 -5.4,2 -5,-2.2Z', '#7a1626', {
    ...OPEN,
    inside: [flat(oval(1, 5.6, 4.4, 3), '#f0707a'), flat('M-6,-5h14v3.6h-14Z', '#fff')],
  }),
} satisfies Record<string, Drawing>;

/**
 * The resting mouth shows only when calm; any other mood replaces it with the drawing of that
 * name. The mouths are drawn around their own origin, and this offset alone puts them on the face.
 */
export const mouth = (atRest: keyof typeof MOUTHS, mood: Mood) =>
  placed([-9.5, -8.6], 0, MOUTHS[mood === 'calm' ? atRest : mood]);

export const NOSE = line(
  'M-12.6,-17.6C-14.2,-15.6 -14.6,-14.6 -13.8,-14C-13,-13.6 -11.8,-13.6 -10.6,-13.8',
  1.5,
  '#a3503f',
);

/** Far cheek, far jaw, chin, near jaw, under the ear. */
export const JAWS = {
  soft: '-28,-20 -24,-7 -8,2.4 10,-3 22,-13',
  long: '-27,-20 -23,-5 -8,5 9,-1 21,-13',
  square: '-28.6,-20 -27,-5.5 -9,3.6 13,-1 24.6,-13',
  fine: '-28,-20 -22,-7 -9.5,1.6 5,-3.8 20,-14',
  girl: '-28,-18 -22.6,-5.6 -9.4,1 6,-3.4 21,-13',
  wide: '-31,-19 -29,-4.5 -8,4.6 15,0 28,-13',
};

/**
 * `hidden` is a real key with no path, so whoever draws the ear has to allow for undefined.
 */
export const EARS = {
  plain: 'M21,-27C25,-31 30,-27 29,-20C28,-14 24,-11 21,-13Z',
  long: 'M21,-28C26,-33 32,-28 31,-20C30,-12 28,-4 24,-4C21,-4 22,-9 21,-13Z',
  hidden: undefined,
};

/** Marks on the skin. */
export const MARKS = {
  none: undefined,
  war: flat('M-33,-29L-22,-17L-29,-12ZM10,-17L26,-30L19,-10Z', '#c9283c', 0.8),
  tribal: line('M-29,-16L-19,-14M-27,-11L-19,-10M5,-14L18,-17M6,-9L16,-12', 2.2, IVORY),
  old: line('M-4,-15L-1,-11M-17,-15L-19,-11M9,-15C12,-14 14,-14 16,-15', 1.3, '#b0624a'),
  scar: line('M6,-16L14,-6M12,-15L7,-8', 1.6, '#b0523f'),
  petal: flat('M-8,-44C-5,-41 -5,-38 -8,-36C-11,-38 -11,-41 -8,-44Z', '#e0305a'),
} satisfies Record<string, Drawing>;

/** What is worn on the face, under the hat. */
export const MASKS = {
  none: undefined,
  patch: [
    line('M-24,-45L3,-26L27,-14', 3),
    piece('M-7,-32C-2,-35 9,-35 14,-30C14,-20 9,-14 3,-14C-3,-15 -7,-22 -7,-32Z', '#3a2030', { shade: [3, 2] }),
  ],
  veil: piece('M-29,-18C-16,-15 6,-14 24,-19C22,-6 8,8 -9,13C-22,6 -29,-6 -29,-18Z', '#3a3050', {
    shade: [4, 3],
    inside: line('M-24,-9C-12,-5 4,-5 16,-9', 1.2, '#6a5f8c'),
  }),
  demon: [
    piece('M-30,-19C-22,-14 -16,-20 -11,-19C-4,-19 6,-12 24,-20C24,-6 10,6 -8,7C-22,5 -30,-6 -30,-19Z', '#b3262e', {
      shade: [4, 3],
      inside: line('M-23,-7C-14,-3 0,-3 10,-8', 4),
    }),
    flat('M-23,-4L-21,-14L-17,-3ZM3,-3L8,-14L10,-5Z', IVORY),
  ],
} satisfies Record<string, Drawing>;
