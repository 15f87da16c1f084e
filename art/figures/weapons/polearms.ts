/*
 * Draws the long weapons, each entry turning a set of colours and the wind into a list of pieces.
 * The hand stays at (0, 0) and y grows downward, so a shaft runs from about 40 below it to a
 * negative y where the head begins. Pieces go from back to front, which lets a metal fitting cover
 * the seam where blade and shaft meet. Missing colours are filled in by each entry's own defaults.
 * The table is checked with satisfies instead of being annotated, so its exact keys survive for
 * the merged table of kinds and the test for polearms.
 */
import { oval, star } from '../../base/geometry';
import { BLADE, CRIMSON, GOLD, IRON } from '../pen/colours';
import { cloudScroll, stud, tassel } from '../pen/ornaments';
import { flat, line, piece, scaled } from '../pen/pieces';
import { POLISH, shaft, steel, type WeaponDrawing } from './parts';

/**
 * Belongs at the end of a list, over the foot of the blade. At y = -63 it covers -67.6 to -58.4,
 * and so hides both the shaft's end at -62 and the trident's base at -64.
 */
const ferrule = (y: number, metal: string) => piece(oval(0, y, 7, 4.6), metal, { shade: [2, 2] });

/** Long weapons, swung with both hands. */
export const POLEARMS = {
  // Drawn larger than it appears: scaled about the hand by 0.9, its reach of 134 above and 58
  // below becomes about 121 and 52. New pieces belong inside the scaled list, in the larger
  // measure. The tassel comes first and so hangs behind the shaft.
  guandao: ({ colour = '#2e8a52', metal = GOLD, accent = CRIMSON, wind }) =>
    scaled(0.9, 0.9, [
      tassel(2, -58, accent, wind),
      shaft(48, -60, colour),
      piece('M-4,46L0,58L4,46Z', metal, { stroke: 1.3 }),
      piece(
        'M5,-60C6,-68 7,-74 10,-79L18,-84L11,-89C12,-106 4,-124 -17,-134C-13,-126 -14,-121 -20,-117C-31,-100 -28,-74 -6,-58Z',
        BLADE,
        {
          shade: [4, -2],
          light: [4, 0],
          ...POLISH,
          inside: [
            flat('M3,-58C-12,-70 -14,-92 -6,-118C4,-108 8,-96 7,-84C5,-76 4,-68 3,-58Z', '#9fb6da'),
            line('M-3,-64C-9,-78 -8,-94 -3,-108', 2, metal),
          ],
        },
      ),
      piece('M-8,-54C-12,-60 -9,-68 -2,-67C6,-68 11,-62 8,-54C4,-50 -4,-50 -8,-54Z', metal, { shade: [3, 2] }),
    ]),
  // Both edges lean left near -72 and right near -78, then do so again higher up. They must be
  // changed together, or the winding blade becomes one that swells and narrows. The points at -9
  // and 7 with the notch at (0, -116) make the forked tip.
  serpent: ({ colour = '#6b2f2a', metal = GOLD, accent = CRIMSON, wind }) =>
    scaled(0.9, 0.9, [
      tassel(1, -62, accent, wind, 1.1),
      shaft(48, -64, colour, 2.6),
      piece('M-4,46L0,58L4,46Z', metal, { stroke: 1.3 }),
      piece(
        'M-5,-64C-12,-72 2,-78 -5,-86C-12,-93 1,-99 -3,-107L-9,-124L0,-116L7,-125L4,-108C8,-100 -1,-94 6,-86C13,-78 1,-72 5,-64Z',
        BLADE,
        { shade: [4, 0], light: [1.8, 0], ...POLISH },
      ),
      piece(oval(0, -62, 7, 5), metal, { shade: [2, 2] }),
    ]),
  // Not scaled, so these numbers are final. Here the tassel follows the shaft and hangs in front
  // of it, while the blade and the metal ring still cover its knot.
  spear: ({ colour = '#8a4b2a', metal = GOLD, accent = CRIMSON, wind }) => [
    shaft(46, -66, colour),
    tassel(-1, -68, accent, wind, 1.15),
    piece('M-4,-68C-11,-78 -8,-92 0,-108C8,-92 11,-78 4,-68Z', BLADE, { shade: [5, 0], light: [1.6, 0], ...POLISH }),
    piece(oval(0, -67, 6, 4), metal, { shade: [2, 1] }),
  ],
  // The metal path holds three separate brackets, two on the left and one on the right. They come
  // before the blades, so that the crescent, the rear blade and the spike overlap their ends. The
  // smaller blade leaves out POLISH, and its light keeps the colour that piece gives it.
  halberd: ({ colour = '#5a2140', metal = GOLD, accent = CRIMSON, wind }) =>
    scaled(0.9, 0.9, [
      tassel(2, -54, accent, wind, 1.2),
      shaft(48, -62, colour, 2.6),
      piece('M-4,46L0,58L4,46Z', metal, { stroke: 1.3 }),
      piece('M-5,-70H-13V-76H-5ZM-5,-86H-13V-92H-5ZM5,-76H12V-70H5Z', metal, { shade: 0, stroke: 1.3 }),
      piece('M-10,-62C-16,-72 -16,-90 -8,-104C-24,-98 -32,-84 -29,-70C-26,-62 -18,-58 -10,-62Z', BLADE, {
        shade: [3, 2],
        light: [2, 1],
        ...POLISH,
      }),
      piece('M10,-64C14,-72 14,-80 9,-90C20,-86 25,-76 22,-68C20,-62 15,-61 10,-64Z', BLADE, {
        shade: [3, 2],
        light: [1, 1],
      }),
      piece('M-6,-62C-7,-84 -6,-104 0,-126C6,-104 7,-84 6,-62Z', BLADE, { shade: [5, 0], light: [1.6, 0], ...POLISH }),
      piece(oval(0, -61, 7.6, 5), metal, { shade: [2, 2] }),
    ]),
  // The style passed to steel replaces only the shade; its light and polish stay. The metal socket
  // reaches x = 6 and comes last, covering the blade's inner edge at x = 4.
  axe: ({ colour = '#6b3a2a', metal = GOLD, accent = CRIMSON, wind }) => [
    tassel(2, -56, accent, wind),
    shaft(40, -88, colour, 2.8),
    steel('M4,-64C12,-62 20,-54 24,-46C36,-64 36,-84 22,-100C18,-92 12,-86 4,-84Z', { shade: [3, 3] }),
    piece('M-6,-60H6V-88L0,-102L-6,-88V-82L-17,-74L-6,-67Z', metal, { shade: [3, 0] }),
  ],
  // Only the left blade is written out; a scale of -1 in x mirrors it to the right. Both end 4
  // from the middle, under the centre piece that reaches 6 to each side. Wind and accent are
  // ignored, as nothing here hangs loose.
  doubleAxe: ({ colour = '#4a2f2a', metal = GOLD }) => [
    shaft(44, -84, colour, 3),
    [1, -1].map((side) =>
      scaled(side, 1, steel('M-4,-62C-12,-60 -18,-54 -21,-46C-34,-60 -34,-82 -21,-96C-18,-88 -12,-82 -4,-80Z')),
    ),
    piece('M-6,-58H6V-84L0,-100L-6,-84Z', metal, { shade: [3, 0] }),
  ],
  // One closed path makes all three prongs, the outer tips at -102 and the middle one at -116, so
  // there are no seams between them to hide.
  trident: ({ colour = '#2f4f8c', metal = GOLD, accent = CRIMSON, wind }) => [
    tassel(1, -60, accent, wind),
    shaft(46, -62, colour),
    steel(
      'M-3,-64C-18,-66 -20,-82 -17,-102C-11,-90 -12,-78 -4,-76C-6,-90 -4,-102 0,-116C4,-102 6,-90 4,-76C12,-78 11,-90 17,-102C20,-82 18,-66 3,-64Z',
      { shade: [2.4, 0] },
    ),
    ferrule(-63, metal),
  ],
  /** A spear with a sickle behind its point. */
  hook: ({ colour = '#3a3050', metal = GOLD, accent = CRIMSON, wind }) => [
    tassel(1, -62, accent, wind),
    shaft(46, -66, colour),
    steel('M2,-86C18,-96 32,-84 32,-62C26,-74 16,-78 2,-74Z', { shade: [2, 3] }),
    steel('M-5,-66C-8,-84 -6,-98 0,-114C6,-98 8,-84 5,-66Z'),
    ferrule(-65, metal),
  ],
  /** A long narrow blade that curls at the tip. */
  glaive: ({ colour = '#7a2436', metal = GOLD, accent = CRIMSON, wind }) => [
    tassel(1, -48, accent, wind),
    shaft(46, -52, colour, 2.6),
    steel('M5,-52C7,-72 7,-90 10,-102C14,-106 18,-104 20,-100C22,-116 4,-122 -6,-110C-16,-96 -14,-70 -6,-52Z', {
      inside: line('M1,-56C0,-74 0,-90 3,-104', 2, metal),
    }),
    ferrule(-51, metal),
  ],
  /** The rider's lance (槊): a blade as long as a sword, over a great tuft of horsehair. */
  lance: ({ colour = '#e8f0fa', metal = GOLD, accent = CRIMSON, wind }) => [
    shaft(42, -60, colour, 2.6),
    piece('M-4,40L0,52L4,40Z', metal, { stroke: 1.3 }),
    piece(
      `M-5,-60C-13,-52 -11,-42 ${3 * wind - 7},-34L0,-42L${4 + 5 * wind},-29L7,-41L${14 + 5 * wind},-37C14,-48 11,-55 5,-60Z`,
      accent,
    ),
    steel('M-4,-66L-9,-76C-6,-88 -5,-104 0,-120C5,-104 6,-88 9,-76L4,-66Z', {
      inside: line('M0,-68V-112', 1.2, '#8fa3c4'),
    }),
    piece('M-12,-71C-9,-66 -5,-66 0,-72C5,-66 9,-66 12,-71C12,-61 6,-57 0,-57C-6,-57 -12,-61 -12,-71Z', metal, {
      shade: [2, 2],
    }),
  ],
  /** A spear that carries a swallow-tailed flag. */
  standard: ({ colour = '#8a4b2a', metal = GOLD, accent = CRIMSON, wind }) => [
    piece(
      `M0,-88C14,-94 24,-84 ${42 + 5 * wind},-88L${30 + 4 * wind},-75L${43 + 3 * wind},-62C26,-58 14,-68 0,-62Z`,
      accent,
      { inside: cloudScroll([15, -76], metal, 1.4) },
    ),
    shaft(46, -92, colour),
    steel('M-3,-92C-8,-100 -5,-108 0,-120C5,-108 8,-100 3,-92Z'),
  ],
  // Each row of spikes is one flat plate across the shaft, 20 to either side: y = -60 puts its
  // points at -62. The iron body is only about 11 wide to each side and must come after the
  // plates, so that just their ends stick out.
  wolfClub: ({ colour = '#5b3a2e', metal = GOLD }) => [
    shaft(44, -52, colour, 3),
    [-60, -74, -88].map((y) => steel(`M-20,${y - 2}L-6,${y - 6}H6L20,${y - 2}L6,${y + 4}H-6Z`, { stroke: 1.3 })),
    steel('M-4,-96L0,-112L4,-96Z'),
    piece('M-6,-50C-13,-66 -13,-90 -7,-98H7C13,-90 13,-66 6,-50Z', IRON, {
      shade: [5, 2],
      inside: [-62, -75, -88].map((y) => flat(oval(-1, y, 2.4), BLADE)),
    }),
    ferrule(-50, metal),
  ],
  /** A great ball of thorns. */
  caltrop: ({ colour = '#5b3a2e', metal = GOLD }) => [
    shaft(44, -62, colour, 3),
    steel(star(0, -78, 26, 15, 9)),
    stud(0, -78, 16, IRON),
    stud(-2, -80, 4.6, metal),
  ],
} satisfies Record<string, WeaponDrawing>;
