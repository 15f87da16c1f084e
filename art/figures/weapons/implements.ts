/*
 * Draws the hand-held things that are not plain weapons, each as a function from the weapon's
 * state to a drawing. All use the same upright frame, in which negative y is up. Lists run from
 * back to front, so tassels and handles tend to come first and fittings that hide a joint come
 * last. A colour missing from the state falls back to the entry's own default, and entries that
 * take `wind` use it to swing or bend their loose parts.
 */
import { band, blown, oval, star } from '../../base/geometry';
import { INK } from '../../base/palette';
import { CRIMSON, darker, GOLD, IVORY, lighter } from '../pen/colours';
import { blossom, gem, strands, stud, tassel } from '../pen/ornaments';
import { flat, group, line, piece, placed } from '../pen/pieces';
import { shaft, type WeaponDrawing } from './parts';

/**
 * Stopper, body and cord, shared by the gourd and the crook. The stopper reaches 1 below the
 * body's top at -27, so no gap shows, and the cord lies over the waist at -10. The stopper's top
 * is at -33, which is why the crook shifts the whole by 33: its turning point then lies there, and
 * the gourd swings from its top.
 */
const calabash = (colour: string, cord: string) => [
  piece('M-3,-26H3V-33H-3Z', '#7a4a2a', { shade: 0 }),
  piece('M-5,-10C-12,-16 -9,-27 0,-27C9,-27 12,-16 5,-10C19,-4 16,17 0,17C-16,17 -19,-4 -5,-10Z', colour, {
    shade: [4, 3],
  }),
  piece(band('-6,-10 6,-10', [2.2, 2.2]), cord, { shade: 0, stroke: 1.2 }),
];

/** What strategists, priests, healers and ladies cast with. */
export const IMPLEMENTS = {
  // The feathers are listed from the outside in, so that each pair overlaps the one before and the
  // middle one lies on top. A feather is moved up by 4 first and then turned about the origin: its
  // tip, 49 from there, lands at about (43, -23) for 62 degrees. The coloured end is a larger
  // patch cut to shape by the feather's clip, and the metal cap hides where the quills meet.
  fan: ({ colour = '#ffffff', metal = GOLD, accent = '#1d8f86', wind }) => [
    tassel(0, 10, accent, wind, 0.7),
    [-62, 62, -41, 41, -20, 20, 0].map((angle) =>
      group(
        `rotate(${angle}) translate(0,-4)`,
        piece('M-3,0C-10,-16 -10,-32 0,-45C10,-32 10,-16 3,0Z', colour, {
          shade: [3, 0],
          stroke: 1.3,
          inside: [flat('M-12,-50H12V-33C6,-37 -6,-37 -12,-33Z', accent), line('M0,0V-40', 1, '#8a93a8')],
        }),
      ),
    ),
    shaft(12, -6, '#7a4a2a', 2.4),
    piece('M-8,-4C-7,-13 7,-13 8,-4C5,-1 -5,-1 -8,-4Z', metal, { shade: [2, 1] }),
  ],
  roundFan: ({ colour = '#fff1f6', metal = GOLD, accent = '#ff6fa8', wind }) => [
    tassel(0, 12, accent, wind, 0.7),
    shaft(12, -8, metal, 2),
    piece(oval(0, -25, 17, 18.5), colour, {
      shade: [4, 4],
      inside: [
        line(oval(0, -25, 17, 18.5), 5, metal),
        flat(oval(-3, -26, 4) + oval(3.6, -29, 4) + oval(3, -22, 4), accent),
        flat(oval(1, -25.6, 2), metal),
      ],
    }),
  ],
  // The coloured edge repeats the upper curve of the leaf, and clipping leaves 6.5 of its 13. The
  // ribs are drawn after it so that they cross it, and the metal round comes last to cover the
  // point where they meet.
  foldingFan: ({ colour = '#fff1f6', metal = GOLD, accent = '#ff6fa8', wind }) => [
    tassel(0, 6, accent, wind, 0.7),
    piece('M0,4L-34,-22C-22,-46 10,-50 26,-30Z', colour, {
      inside: [
        line('M-34,-22C-22,-46 10,-50 26,-30', 13, accent),
        strands(colour, 'M0,4L-24,-36', 'M0,4L-10,-44', 'M0,4L4,-44', 'M0,4L17,-38'),
        flat(oval(0, 2, 13), metal),
      ],
    }),
  ],
  // The gem is last because it sits in the hollow of the curled head, over the metal. The tassel
  // comes before the shaft, so its knot is hidden behind the wood.
  staff: ({ colour = '#7a4a2a', metal = GOLD, accent = CRIMSON, wind }) => [
    tassel(3, -58, accent, wind),
    shaft(46, -60, colour, 2.6),
    piece('M-10,-60C-20,-74 -12,-92 2,-92C14,-92 18,-80 11,-73C14,-80 8,-85 2,-83C-6,-81 -6,-70 4,-60Z', metal, {
      shade: [3, 2],
    }),
    gem(1, -75, 5.4, accent),
  ],
  /** A staff whose head holds a great pearl. */
  orbStaff: ({ colour = '#5a3a6a', metal = GOLD, accent = '#5fd0ff' }) => [
    shaft(44, -54, colour, 2.4),
    piece('M0,-50C-20,-54 -22,-76 -12,-90C-14,-72 -8,-62 0,-62C8,-62 14,-72 12,-90C22,-76 20,-54 0,-50Z', metal),
    gem(0, -75, 9, accent),
  ],
  // Both horns are one path, mirrored about x = 0, and so share one gradient and one piece. They
  // start at 8 either side, behind the skull that is drawn over their roots. `metal` has no effect
  // here.
  skullStaff: ({ colour = '#5b3a2e', accent = '#7fe05a', wind }) => [
    tassel(2, -52, accent, wind, 1.2),
    shaft(44, -56, colour, 2.6),
    piece(
      band('-8,-72 -19,-80 -17,-96', [4, 3.4, 0.5]) + band('8,-72 19,-80 17,-96', [4, 3.4, 0.5]),
      darker(IVORY, 0.25),
    ),
    piece('M-6,-52L-7,-59C-17,-64 -14,-81 0,-81C14,-81 17,-64 7,-59L6,-52Z', IVORY, {
      inside: flat(oval(-5.4, -67, 3.4) + oval(4.4, -67, 3.4), INK),
    }),
  ],
  /** A priest's streamer, written with spells. */
  streamer: ({ colour = '#7a4a2a', metal = GOLD, accent = '#ffd84a', wind }) => [
    shaft(44, -86, colour),
    piece(band('3,-84 -32,-84', [2, 2]), metal, { shade: 0 }),
    piece(`M-30,-82H-8L${-8 + 3 * wind},-26L${-19 + 3 * wind},-34L${-30 + 3 * wind},-26Z`, accent, {
      inside: line('M-25,-72l6,-5l6,5M-24,-68h10M-25,-63q14,-2 10,4q-12,0 -8,5q10,-1 8,4M-19,-70v30', 1.8, '#b3262e'),
    }),
    stud(0, -89, 4.4, metal),
  ],
  /** A thunderbolt of bronze on a pole. */
  boltStaff: ({ colour = '#3a3050', metal = GOLD, accent = '#5fd0ff' }) => [
    shaft(44, -52, colour),
    piece('M-2,-50L-5,-70L-17,-68L2,-106L2,-82L15,-85Z', metal),
    gem(0, -52, 5, accent),
  ],
  /** A horsetail whisk. */
  whisk: ({ colour = IVORY, metal = GOLD, wind }) => [
    piece(band(blown('0,-34 -10,-46 -24,-36 -28,-12 -34,6', 7 * wind), [3, 6, 7.4, 6, 0.5]), colour, {
      inside: strands(colour, 'M-6,-43C-20,-44 -26,-28 -27,-8'),
    }),
    shaft(12, -32, '#7a4a2a'),
    stud(0, -33, 4.4, metal),
  ],
  /** An open book of bamboo slips. */
  scroll: ({ colour = '#e8c27a', accent = CRIMSON }) => [
    piece('M-26,-34C-16,-30 -6,-38 6,-34V2C-6,-2 -16,6 -26,2Z', colour, {
      inside: [
        strands(colour, 'M-19,-36V6', 'M-12,-36V6', 'M-5,-36V6'),
        line('M-26,-26C-16,-22 -6,-30 6,-26M-26,-6C-16,-2 -6,-10 6,-6', 1.8, accent),
      ],
    }),
    [-27, 6].map((x) => piece(band(`${x},-35 ${x},3`, [3.6, 3.6]), darker(colour, 0.15), { shade: [2, 0] })),
  ],
  // Taking 2 from the wind lets the tassel hang: its tip lies 4 * wind to the side before scaling,
  // so 0 in still air, instead of 8. It is drawn first and the calabash covers part of it.
  gourd: ({ colour = '#f0a43c', accent = CRIMSON, wind }) =>
    placed([-4, -18], 0, tassel(-10, -8, accent, wind - 2, 0.9), calabash(colour, accent)),
  /** A physician's crook with a gourd of medicine. */
  crook: ({ colour = '#8a5a34', accent = CRIMSON, wind }) => [
    piece(band('0,44 1,0 -1,-50 -4,-78 -18,-86 -28,-76', [2.4, 2.6, 2.8, 3.6, 4, 2.6]), colour, { shade: [2, 1] }),
    group(`translate(-25,-76) rotate(${14 - 12 * wind}) scale(.8) translate(0,33)`, calabash('#f0a43c', accent)),
  ],
  // The lamp hangs from the tip of the pole, so the position given to `placed` must equal the last
  // point of the pole's spine. It turns about that point by 14 - 10 * wind degrees: 9.5 at the
  // resting wind of 0.45, 2 at 1.2. The metal runs from 3 to 33 and the lamp over it from 6 to 30,
  // which leaves a cap above and below.
  lantern: ({ colour = '#ff8a5a', metal = GOLD, accent = CRIMSON, wind }) => [
    piece(band('2,10 -4,-26 -24,-44', [2, 2, 1.6]), '#7a4a2a', { shade: 0 }),
    placed(
      [-24, -44],
      14 - 10 * wind,
      tassel(-2, 32, accent, wind - 1, 0.7),
      piece('M-6,3H6V33H-6Z', metal),
      piece(oval(0, 18, 14, 12), colour, { inside: flat(oval(-1, 18, 6, 11), lighter(colour, 0.6)) }),
    ),
  ],
  // The canopy is drawn after the pole and hides its upper end. Its hem follows the lower edge
  // backwards, and the clip keeps just the half of the line that lies inside. All of it leans 6
  // degrees anticlockwise about the origin.
  parasol: ({ colour = '#ffd0e2', metal = GOLD, accent = '#ff6fa8' }) =>
    placed([0, 0], -6, [
      shaft(12, -86, '#7a4a2a', 1.8),
      piece('M-40,-60C-30,-78 -12,-86 0,-88C12,-86 30,-78 40,-60C20,-66 -20,-66 -40,-60Z', colour, {
        shade: [5, 2],
        inside: [
          line('M-40,-60C-20,-66 20,-66 40,-60', 8, accent),
          strands(colour, 'M0,-88L-22,-62', 'M0,-88V-62', 'M0,-88L22,-62'),
        ],
      }),
      stud(0, -90, 3.4, metal),
    ]),
  /** A sceptre with a head like a cloud. */
  ruyi: ({ colour = '#6fe0b0', metal = GOLD, accent = CRIMSON, wind }) => [
    tassel(0, 12, accent, wind, 0.7),
    piece(band('0,12 2,-10 -4,-32', [3, 3.6, 3]), metal, { shade: [2, 0] }),
    piece('M-4,-28C-22,-24 -26,-42 -14,-44C-14,-56 4,-56 4,-45C16,-44 14,-26 -4,-28Z', colour),
  ],
  // The finger holes are placed by hand on the line from (6, 18) to (-16, -52): at y = -25 that
  // line is at x = -7.5, and the hole at -7.6. If the ends move, the holes and the ring must
  // follow. The ring is drawn too long on purpose, as the clip trims it to the tube.
  flute: ({ colour = '#7fe0d8', metal = GOLD, accent = '#5fb0ff', wind }) => [
    tassel(-12, -40, accent, wind - 2),
    piece(band('6,18 -16,-52', [3, 3], 'cut'), colour, {
      shade: [2, 0],
      inside: [
        line('M-19,-44L-8,-48', 3, metal),
        flat(oval(-10, -33, 1.3) + oval(-7.6, -25, 1.3) + oval(-5, -17, 1.3), INK),
      ],
    }),
  ],
  // The pegs are two bars in one path, 20 and 18 wide; the neck, 6 wide, covers their middle so
  // that only the ends stick out. The strings run down to 10, where the dark bridge lies. Wind and
  // accent change nothing.
  lute: ({ colour = '#d98a4a', metal = GOLD }) =>
    placed([-6, 2], 0, [
      piece('M-10,-48H10V-44H-10ZM-9,-55H9V-51H-9Z', metal, { shade: 0, stroke: 1.2 }),
      piece('M-3,-60H3V-32C6,-20 17,-10 17,4C17,24 -17,24 -17,4C-17,-10 -6,-20 -3,-32Z', colour, {
        shade: [4, 3],
        inside: [line('M-7,10H7', 4, darker(colour, 0.5)), line('M-2,-50V10M2,-50V10', 1, IVORY)],
      }),
    ]),
  /** A cogwheel on a handle: an inventor's wand. */
  cog: ({ colour = '#8a5a34', metal = GOLD, accent = '#5fd0ff', wind }) => [
    shaft(14, -26, colour, 2.8),
    piece(star(-2, -40, 22, 16, 10, 20 * wind), metal),
    stud(-2, -40, 11, colour),
    gem(-2, -40, 5, accent),
  ],
  // The stem ends at (-6, -36), which is under the lower petals, so the flower must come after it.
  // Moving the blossom means moving that end too.
  lotus: ({ colour = '#ff9cc4', metal = GOLD }) => [
    piece(band('2,14 0,-14 -6,-36', [2, 2, 2]), '#3fae6a', { shade: 0 }),
    piece('M-2,-16C-14,-12 -24,-16 -26,-24C-16,-28 -6,-24 -2,-16Z', '#3fae6a'),
    blossom(-8, -44, 7.4, colour, metal),
  ],
  /** A gilt ingot, held aloft. */
  ingot: ({ metal = GOLD }) => [
    stud(-6, -22, 9, metal),
    piece('M-28,-26C-18,-18 6,-18 16,-26C14,-10 6,-3 -6,-3C-18,-3 -26,-10 -28,-26Z', metal),
  ],
} satisfies Record<string, WeaponDrawing>;
