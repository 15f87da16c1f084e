/*
 * Draws the helmets, each as a function from the palette to a back and a front layer. All but the
 * plain soldier's hat start their front with the shared bowl and then lay ornaments over it, so a
 * horn, crest or jewel listed later covers the metal rim. What should vanish behind the head, such
 * as plumes, flags and the horn of one side, goes to the back layer. Only parts that hang loose
 * read the wind; horns, fins and plates keep their shape.
 */
import { band, blown, curve, oval, points, star } from '../../base/geometry';
import { darker, IVORY, lighter } from '../pen/colours';
import { gem, plume, strands, stud } from '../pen/ornaments';
import { type Drawing, flat, line, piece } from '../pen/pieces';
import { pheasantTail } from './crowns';
import type { HeadPalette, HeadPart } from './layers';

/**
 * Two curved seams on the bowl. They are the default decoration and can be drawn again in another
 * colour and width, as the tufted helmet does.
 */
const RIBS = 'M-8,-74C-14,-66 -16,-56 -15,-46M14,-74C20,-66 21,-56 19,-44';
/**
 * The default outline of the bowl. The lower edge, from 35.5,-33 back to -32,-37, follows the
 * metal rim that is drawn over it. A replacement shape should keep these two ends and the curve
 * between them, as the spire does, or a gap may show under the rim.
 */
const DOME = 'M-32,-37C-37,-60 -20,-74 2,-74C26,-74 39,-56 35.5,-33C30,-42 -14,-50 -32,-37Z';

/** What every officer's helmet has: neck guard, bowl and rim. */
const bowl = ({ cloth, metal }: HeadPalette, inside: Drawing = line(RIBS, 1.4, darker(cloth, 0.4)), shape = DOME) => [
  piece('M22,-36C31,-34 37,-30 38,-27C41,-16 41,-6 37,4C31,3 25,-1 19,-8C24,-16 24,-27 22,-36Z', cloth, {
    shade: [4, 2],
    inside: line('M23,-21C30,-18 36,-17 40,-18M22,-10C28,-6 34,-5 40,-6', 2.2, metal),
  }),
  piece('M-33,-35C-34,-24 -33,-14 -28,-6C-24,-8 -23,-12 -24,-17C-27,-22 -28,-29 -27,-38Z', cloth, { shade: [2, 2] }),
  piece(shape, cloth, { shade: [6, 4], inside }),
  piece(
    'M-34,-34C-33,-42 -26,-47 -10,-48C8,-48 28,-44 37.5,-33L36.5,-26C24,-37 8,-41 -8,-41C-20,-41 -28,-38 -34,-34Z',
    metal,
    { shade: [2, 2], stroke: 1.5 },
  ),
];

/**
 * Sits on the rim, so it has to come after the bowl in the list. Helmets with a plate or crescent
 * on the brow place a gem of their own instead.
 */
const browJewel = ({ jewel }: HeadPalette) => gem(-13, -45, 3.8, jewel);
/**
 * A metal cup on top of the bowl. Its foot at y -72 overlaps the top of the dome at y -74, and its
 * body hides the root of a plume or tuft from the back layer.
 */
const socket = ({ metal }: HeadPalette) =>
  piece('M-6,-72C-6,-80 -4,-84 4,-85C11,-84 13,-80 13,-72C7,-69 0,-69 -6,-72Z', metal, { shade: [3, 2] });

/**
 * Draws a tapering horn along the spine, with one half width for each spine point. The last width
 * is close to zero in every use, which gives the tip its point. The spine needs at least three
 * points to get both rings.
 */
function horn(spine: string, halfWidths: number[], colour: string): Drawing {
  // Rings cross the horn at its second and third points, leaving root and tip plain. For the spine
  // '24,-56 43,-62 50,-78 40,-94' the second point gives M36,-65L50,-59 and the third
  // M43,-81L57,-75: slanted strokes 14 wide and 6 high, centred on the spine.
  const rings = points(spine)
    .slice(1, 3)
    .map(([x, y]) => `M${x - 7},${y - 3}L${x + 7},${y + 3}`);
  return piece(band(spine, halfWidths), colour, { inside: line(rings.join(''), 1.5, darker(colour, 0.3)) });
}

/**
 * The satisfies clause at the end checks each entry as a HeadPart and types its palette, yet keeps
 * the exact names, from which the allowed kinds of hat are derived.
 */
export const HELMETS = {
  /** A soldier's iron hat. */
  pot: ({ cloth, metal, feather }) => ({
    front: [
      piece('M-1,-76L3,-98L8,-76Z', metal, { shade: [2, 0] }),
      piece('M-30,-40C-31,-58 -16,-75 3,-75C24,-75 36,-58 34,-38C20,-47 -14,-50 -30,-40Z', cloth, {
        shade: [6, 4],
        inside: line('M-4,-76C-9,-66 -10,-56 -9,-46M12,-75C18,-66 19,-56 18,-44', 1.6, darker(cloth, 0.4)),
      }),
      piece(
        'M-38,-33C-36,-42 -24,-48 -7,-48.6C14,-49 32,-44 42,-31C40,-27 36,-26 33,-27C22,-37 8,-41 -8,-41C-20,-41 -28,-37 -33,-31C-36,-30 -38,-31 -38,-33Z',
        metal,
        { shade: [2, 2.4] },
      ),
      piece('M3,-83C-8,-83 -15,-76 -17,-66L-8,-70L-4,-62L3,-69L11,-61L14,-69L24,-64C22,-76 14,-83 3,-83Z', feather),
    ],
  }),
  // The small metal spike is drawn over the front layer at the point where the plume from the back
  // layer begins, so the root of the plume stays hidden.
  plumed: (palette) => ({
    back: plume(4, -78, palette.feather, palette.wind, 0.86),
    front: [bowl(palette), piece('M-1,-73L2,-84L8,-74Z', palette.metal), browJewel(palette)],
  }),
  // Wings of unequal size: a narrow one on the brow, which carries the gem, and a wide one at the
  // side. A pale stripe takes the place of the seams, because the second argument of bowl replaces
  // the default decoration.
  winged: (palette) => {
    const { cloth, metal, jewel, feather, wind } = palette;
    return {
      back: plume(5, -80, feather, wind, 1.05),
      front: [
        bowl(palette, flat('M-10,-75L-4,-46L2,-46L4,-75Z', lighter(cloth, 0.6))),
        piece('M-19,-42C-19,-52 -15,-58 -12,-66C-8,-58 -5,-52 -6,-42C-9,-38 -16,-38 -19,-42Z', metal, {
          shade: [2, 2],
        }),
        gem(-12.4, -47, 4, jewel),
        piece(
          'M22,-40C20,-50 26,-60 40,-78C41,-70 41,-66 40,-63C44,-67 47,-69 51,-70C50,-62 48,-58 45,-54C49,-56 52,-56 55,-56C50,-44 36,-34 22,-40Z',
          metal,
          { shade: [3, 4], inside: strands(metal, 'M27,-44C32,-52 36,-58 40,-64', 'M31,-42C37,-46 42,-50 46,-54') },
        ),
        piece('M0,-73L4,-86L9,-74Z', metal),
      ],
    };
  },
  /** A veteran's helmet with a burst of horsehair. */
  tufted: (palette) => {
    // The seams are the same path as on a plain bowl, but 2.4 wide and in metal instead of 1.4
    // wide and in darkened cloth. The gem sits on the brow plate, so it must follow that plate in
    // the list.
    const { metal, jewel, feather } = palette;
    return {
      back: piece(
        curve('-2,-84 -20,-92 -33,-84 -36,-70 -22,-76 2,-72 26,-76 40,-62 48,-74 34,-92 16,-98', 0.9),
        feather,
        {
          shade: [3, 4],
          inside: strands(
            feather,
            'M0,-86C-14,-90 -24,-86 -31,-76',
            'M8,-86C22,-92 34,-86 40,-72',
            'M3,-86C6,-92 10,-95 16,-96',
          ),
        },
      ),
      front: [
        bowl(palette, line(RIBS, 2.4, metal)),
        piece('M-34,-34C-40,-44 -41,-54 -37,-62C-32,-54 -27,-49 -21,-46Z', metal, { shade: [2, 2] }),
        piece('M37,-33C45,-40 49,-50 47,-60C39,-54 32,-49 24,-46Z', metal),
        socket(palette),
        piece('M-21,-43L-18,-56L-13,-65L-8,-56L-5,-44Z', metal, { shade: [3, 2] }),
        gem(-13, -50, 3.6, jewel),
      ],
    };
  },
  /** From the west: a brim of fur, gilt horns and a tuft. */
  horned: (palette) => {
    // One metal band down the middle replaces the two seams. The fur has a fixed colour and
    // ignores the palette; it comes after the bowl and the front horn, so that it covers the rim
    // and laps over the root of the horn.
    const { metal, jewel, feather } = palette;
    return {
      back: [
        piece(curve('-4,-84 -16,-98 -6,-104 2,-112 10,-104 22,-100 12,-84', 0.9), feather),
        horn('24,-56 43,-62 50,-78 40,-94', [8, 7, 5, 0.5], metal),
      ],
      front: [
        bowl(palette, line('M2,-76V-44', 5, metal)),
        socket(palette),
        horn('-22,-56 -40,-63 -46,-78 -37,-94', [7, 6.4, 4.6, 0.5], metal),
        piece(
          'M-36,-33L-40,-41L-33,-43L-33,-51L-25,-49L-20,-55L-14,-50L-7,-55L-2,-50L6,-54L10,-48L19,-50L22,-43L31,-43L31,-36L41,-33L35,-28L37,-22L30,-26C20,-38 6,-42 -8,-42C-20,-42 -29,-39 -31,-32Z',
          '#b5824e',
          { shade: [3, 3] },
        ),
        piece('M-16,-48L-12,-60L-5,-60L0,-48L-8,-42Z', metal, { shade: [2, 2] }),
        gem(-8, -51, 4, jewel),
      ],
    };
  },
  /** Wide horns of a water buffalo. */
  buffalo: (palette) => ({
    back: horn('24,-54 48,-54 66,-66 68,-88', [9, 8.4, 6, 0.5], IVORY),
    front: [bowl(palette), horn('-22,-54 -44,-55 -60,-66 -62,-86', [8, 7.6, 5.4, 0.5], IVORY), browJewel(palette)],
  }),
  /** Curled horns of a ram. */
  ram: (palette) => ({
    back: horn('-16,-64 -36,-70 -48,-54 -42,-36 -34,-42', [8, 8.4, 7, 5, 1], palette.feather),
    front: [
      bowl(palette),
      horn('14,-64 36,-74 54,-56 48,-32 34,-34 38,-46', [8, 9.4, 8.4, 6.4, 4.4, 1], palette.feather),
      browJewel(palette),
    ],
  }),
  /** A tall cone that carries a little flag. */
  spire: (palette) => {
    // The flag is listed before its pole, so the pole covers the end where it is fastened. The
    // pole starts at y -86, below the tip of the cone at y -96, and its foot is therefore hidden
    // by the bowl in front. The flag bends with 8 times the wind: 0 in still air, 12 at a wind of
    // 1.5.
    const { metal, feather, wind } = palette;
    return {
      back: [
        piece(band(blown('4,-110 18,-110 36,-104', 8 * wind), [7, 5.6, 0.5], 'cut'), feather),
        piece(band('3,-86 3,-120', [2, 1.4]), metal, { shade: 0 }),
      ],
      front: [
        bowl(
          palette,
          line('M3,-94C-6,-76 -12,-62 -13,-46M3,-94C12,-76 18,-60 19,-44', 2.2, metal),
          'M-32,-37C-34,-62 -8,-70 3,-96C14,-70 38,-60 35.5,-33C30,-42 -14,-50 -32,-37Z',
        ),
        browJewel(palette),
      ],
    };
  },
  /** A brush of horsehair from brow to nape. */
  crested: (palette) => ({
    back: piece('M-18,-66L-30,-90C-10,-110 34,-106 52,-76C58,-64 58,-50 54,-38L32,-46Z', palette.feather, {
      shade: [4, 3],
      inside: [
        strands(
          palette.feather,
          'M-8,-72L-13,-96',
          'M6,-74L7,-100',
          'M18,-72L27,-94',
          'M28,-64L44,-80',
          'M34,-54L53,-58',
        ),
        line('M-22,-68C0,-86 34,-78 40,-42', 6, palette.metal),
      ],
    }),
    front: [bowl(palette), browJewel(palette)],
  }),
  /** A crescent stands on the brow. */
  crescent: (palette) => ({
    front: [
      bowl(palette),
      piece(
        'M-42,-100C-52,-70 -32,-48 -10,-48C14,-48 36,-72 26,-104C22,-78 6,-64 -10,-64C-24,-64 -38,-76 -42,-100Z',
        palette.metal,
        { shade: [3, 4] },
      ),
      gem(-10, -55, 4.6, palette.jewel),
    ],
  }),
  /** Three blades, like the character for mountain. */
  trident: (palette) => ({
    front: [
      bowl(palette),
      piece(
        'M-24,-46C-36,-56 -40,-72 -36,-90C-30,-76 -24,-68 -16,-64C-17,-80 -13,-96 -7,-112C0,-96 3,-80 1,-64C10,-68 18,-76 24,-92C28,-72 20,-54 6,-46Z',
        palette.metal,
        { shade: [4, 2] },
      ),
      gem(-8, -56, 4.6, palette.jewel),
    ],
  }),
  /** Fins flare from both temples. */
  finned: (palette) => {
    // The fin on the left belongs to the back layer and the one on the right lies over the bowl,
    // which makes the head look turned. The stud comes after the right fin to cover its root.
    const { metal, feather } = palette;
    return {
      back: piece('M-26,-36L-52,-36L-45,-46L-60,-56L-46,-60L-52,-78L-24,-60Z', feather, {
        inside: line('M-28,-46L-58,-56M-26,-52L-50,-76', 2, metal),
      }),
      front: [
        bowl(palette),
        piece('M26,-34L58,-30L51,-42L68,-52L53,-58L60,-80L26,-56Z', feather, {
          inside: line('M28,-44L66,-52M28,-48L58,-78M28,-40L56,-31', 2, metal),
        }),
        stud(27, -44, 6, metal),
        piece('M-4,-72L2,-92L10,-72Z', metal),
        browJewel(palette),
      ],
    };
  },
  /** A single horn and a row of spikes. */
  rhino: (palette) => ({
    back: piece('M2,-72L12,-90L18,-70L34,-80L31,-60L50,-62L36,-42Z', palette.metal),
    front: [
      bowl(palette),
      horn('-13,-54 -26,-68 -32,-84 -28,-102', [9, 7.4, 5, 0.5], palette.feather),
      stud(-12, -50, 5, palette.jewel),
    ],
  }),
  /** A flat brim all round and a tall straight plume. */
  brimmed: (palette) => {
    // The root of the plume at y -78 lies behind the socket, which reaches up to y -85. The brim
    // is listed last, since it has to pass in front of the bowl and its rim.
    const { cloth, metal, feather, wind } = palette;
    return {
      back: piece(band(blown('3,-78 2,-96 5,-110 12,-122', 7 * wind), [3, 9, 7.4, 0.6]), feather, { shade: [4, 1] }),
      front: [
        bowl(palette),
        socket(palette),
        piece('M-50,-42C-30,-58 30,-58 54,-36C30,-42 -20,-46 -50,-42Z', cloth, {
          shade: [2, 2],
          inside: line('M-50,-42C-20,-46 30,-42 54,-36', 5, metal),
        }),
      ],
    };
  },
  /** A rayed disc stands behind the helmet. */
  sunburst: (palette) => ({
    back: piece(star(3, -68, 38, 25, 11), palette.metal, {
      shade: [4, 3],
      inside: flat(oval(3, -68, 21), palette.feather),
    }),
    front: [bowl(palette), browJewel(palette)],
  }),
  /** One pheasant's tail sweeps back. */
  streamer: (palette) => ({
    back: pheasantTail(blown('4,-78 8,-102 30,-116 58,-108 80,-84', 9 * palette.wind), palette),
    front: [bowl(palette), socket(palette), browJewel(palette)],
  }),
  /** Two balls of wool on springs, as on the stage. */
  pompoms: (palette) => {
    // The foot of each spring stays at half of x, while its upper end and the ball both shift by 3
    // times the wind, so they never part. With x at -24 and a wind of 1.5 the spring runs from
    // -12,-66 to -19.5,-90 and the ball is centred on -19.5,-94.
    const { metal, feather, wind } = palette;
    return {
      back: [-24, 30].map((x) => [
        piece(band(`${x / 2},-66 ${x + 3 * wind},-90`, [1.6, 1.6]), metal, { shade: 0 }),
        piece(star(x + 3 * wind, -94, 13, 10.6, 10), feather),
      ]),
      front: [bowl(palette), piece('M-22,-46L-12,-68L-2,-47Z', metal), browJewel(palette)],
    };
  },
  // The right antler stands behind the helmet and the left one before it, as with the buffalo's
  // horns. The two paths are drawn separately and are not mirror images.
  antlers: (palette) => ({
    back: piece('M16,-68L28,-84L24,-104L33,-92L42,-112L42,-92L60,-98L46,-82L38,-78L28,-60Z', palette.metal),
    front: [
      bowl(palette),
      piece('M-10,-68L-22,-84L-17,-103L-27,-92L-36,-110L-36,-91L-53,-96L-40,-81L-32,-77L-22,-58Z', palette.metal),
      browJewel(palette),
    ],
  }),
} satisfies Record<string, HeadPart>;
