/*
 * Draws cloth, felt and straw headgear as plain data: each entry in CAPS takes the head's colours
 * and the wind and returns a `front` layer, often with a `back` layer for tails, wings or a raised
 * rear part. Coordinates share one head-centred space in which smaller y is higher, so parts line
 * up only because their numbers agree. Within a list, order matters: cap body first, then brow
 * band, then plate, then gem, so that the small parts end up on top. Three helpers supply the
 * pieces that several caps share, and nothing is stored between calls.
 */
import { band, blown, oval } from '../../base/geometry';
import { INK } from '../../base/palette';
import { darker, IVORY, lighter } from '../pen/colours';
import { gem, strands, stud } from '../pen/ornaments';
import { flat, line, piece, placed } from '../pen/pieces';
import type { HeadPart } from './layers';

/**
 * The strip is about 7 units high at its left end (y -42 to -35) and 8 at its right (y -37 to
 * -29). Caps list it after their body because it hides the body's lower edge: the corners of
 * `skullCap` at y -38 and -33 both fall within those two ends. Plates and gems must come after it,
 * or the strip would cover them. The crowns use it too, so a change of shape here moves the fit of
 * headgear in both places.
 */
export const browBand = (colour: string) =>
  piece('M-31,-42C-20,-50 14,-50 33,-37L33,-29C14,-42 -18,-42 -31,-35Z', colour, { shade: [2, 2.4] });

/**
 * The two tails start at x 32, just inside the right end of `browBand`, and belong in `back` so
 * that their roots stay hidden behind the head. Each has three points and three widths, and the
 * two lists must keep the same length. The lower tail takes more wind than the upper: a wind of
 * 0.5 passes 3 to the first and 4 to the second, so they spread instead of moving as one. Pass the
 * colour of the band they belong to, as `priest` does with `trim`.
 */
const looseEnds = (colour: string, wind: number) => [
  piece(band(blown('32,-34 46,-32 58,-22', 6 * wind), [3, 4, 3]), colour),
  piece(band(blown('32,-32 42,-22 50,-8', 8 * wind), [3, 4, 3]), colour),
];

/**
 * The outline climbs from the left temple to a top at y -72, comes down to the right at y -33, and
 * returns along an edge that arches over the forehead. Halfway, that edge lies near y -44, and
 * `browBand` there spans about -47 to -40, so a band listed later covers the whole seam. `clerk`
 * and `court` both rely on this. Only the colour can be passed in, so a cap that needs folds drawn
 * inside has to bring its own path, as `wrap` does.
 */
const skullCap = (cloth: string) =>
  piece('M-31,-38C-34,-58 -18,-72 2,-72C25,-72 38,-56 34,-33C22,-45 -14,-49 -31,-38Z', cloth, { shade: [6, 4] });

/** Headgear of cloth and straw. */
export const CAPS = {
  /** A band round the brow and a knot on top. */
  band: ({ hair, cloth, wind }) => ({
    back: looseEnds(cloth, wind),
    front: [
      piece(oval(6, -73, 9, 7.6), hair),
      piece('M-3,-68C2,-65 10,-65 16,-67L15,-62C9,-60 2,-61 -3,-63Z', cloth, { shade: 0 }),
      browBand(cloth),
    ],
  }),
  /** A band with a metal plate, for hair that is a sight in itself. */
  browPlate: ({ cloth, metal, jewel, wind }) => ({
    back: looseEnds(cloth, wind),
    front: [
      browBand(cloth),
      piece('M-22,-47L-12,-52L-1,-48L-2,-39L-21,-38Z', metal, { shade: [2, 2] }),
      gem(-11.6, -44.4, 2.8, jewel),
    ],
  }),
  // Nothing here covers the lower edge, since no brow band is used; the cloth itself forms the rim
  // and therefore reaches a little lower than `skullCap`, to y -36 and -32 at the corners. The
  // folds are given as `inside` of the large piece, while the small knot over the brow is a piece
  // of its own and must stay last, or the large one would hide it. Both tails start at x 30,
  // behind the cloth, and the lower one again takes the stronger share of the wind, 8 against 6.
  // Only `cloth` and `wind` affect the result.
  wrap: ({ cloth, wind }) => ({
    back: [
      piece(band(blown('30,-42 44,-38 52,-24', 6 * wind), [3, 4.6, 3.4]), cloth, { shade: [2, 2] }),
      piece(band(blown('30,-40 38,-26 44,-12', 8 * wind), [3, 4.4, 3.2]), cloth, { shade: [2, 2] }),
    ],
    front: [
      piece('M-31,-36C-34,-58 -18,-73 2,-73C25,-73 38,-56 34,-32C22,-44 -14,-48 -31,-36Z', cloth, {
        shade: [6, 4],
        inside: strands(cloth, 'M-26,-52C-10,-60 12,-60 30,-50', 'M-20,-63C-8,-68 10,-68 22,-62'),
      }),
      piece('M-10,-47C-4,-56 6,-56 8,-47C4,-43 -6,-43 -10,-47Z', cloth, { shade: [2, 2] }),
    ],
  }),
  /** The scholar's folded cap. */
  lunjin: ({ cloth, trim, metal, jewel, wind }) => ({
    back: [
      piece(band(blown('26,-50 43,-42 48,-18 60,2', 10 * wind), [4, 6, 6, 5], 'cut'), cloth, { shade: [3, 3] }),
      piece(band(blown('26,-46 37,-30 39,-6 48,12', 8 * wind), [4, 6, 6, 5], 'cut'), cloth, { shade: [3, 3] }),
    ],
    front: [
      piece(
        'M-29,-40C-31,-54 -34,-68 -31,-80C-20,-88 -8,-84 0,-79C10,-86 26,-88 37,-79C39,-66 36,-50 34,-35C22,-46 -14,-51 -29,-40Z',
        cloth,
        {
          shade: [7, 3],
          inside: [
            line('M0,-82C-3,-70 -3,-60 -2,-46', 3.4, trim),
            line('M-17,-86C-19,-70 -18,-60 -17,-44M17,-86C18,-70 18,-58 17,-42', 1.5, darker(cloth, 0.4)),
          ],
        },
      ),
      piece(
        'M-32.6,-34C-32,-43 -22,-48 -8,-48.4C12,-48.6 28,-43 36.4,-32L35.6,-25C24,-37 8,-41.5 -8,-41.5C-20,-41.5 -28,-39 -32.6,-34Z',
        trim,
        { shade: [2, 2] },
      ),
      piece('M-22,-45L-14,-54L-6,-45L-14,-37Z', metal, { shade: [2, 2] }),
      gem(-14, -45.4, 3.2, jewel),
    ],
  }),
  /** The clerk's cap, which slopes up towards the front. */
  clerk: ({ cloth, trim, metal, jewel }) => ({
    front: [
      piece('M16,-60L20,-88L38,-82L35,-44Z', darker(cloth, 0.2)),
      skullCap(cloth),
      piece('M-16,-64L-28,-100L-8,-103L22,-76L20,-64C8,-70 -6,-69 -16,-64Z', cloth, {
        shade: [5, 2],
        inside: line('M-22,-101L-9,-66M-13,-102L1,-68', 2, metal),
      }),
      browBand(trim),
      gem(-12, -44, 3.4, jewel),
    ],
  }),
  /** A court cap with a stiff wing on each side. */
  court: ({ cloth, trim, metal, jewel, wind }) => ({
    back: [
      piece(band(`-20,-56 -42,-58 -62,${-62 + 3 * wind}`, [2.4, 5, 7.4]), cloth, { shade: [2, 3] }),
      piece(band(`24,-56 48,-57 70,${-60 + 3 * wind}`, [2.4, 5.4, 8]), cloth, { shade: [2, 3] }),
      piece('M-8,-64C-12,-98 34,-100 31,-58Z', cloth, { shade: [5, 2] }),
    ],
    front: [
      skullCap(cloth),
      browBand(trim),
      piece('M-19,-60H-5V-49H-19Z', metal, { shade: [2, 2] }),
      gem(-12, -54.6, 2.8, jewel),
    ],
  }),
  /** A tall tube of black gauze. */
  tall: ({ cloth, trim, metal, jewel, feather, wind }) => ({
    back: piece(band(blown('26,-48 38,-30 36,-4 44,14', 10 * wind), [2, 3, 3, 2], 'cut'), feather),
    front: [
      piece(
        'M-29,-40C-26,-60 -20,-84 -14,-106C-2,-113 18,-112 28,-103C30,-82 33,-56 34,-35C22,-46 -14,-51 -29,-40Z',
        cloth,
        {
          shade: [8, 2],
          inside: [
            line('M-16,-100C-2,-107 18,-106 30,-97', 3, metal),
            strands(cloth, 'M10,-104L12,-48', 'M-4,-104L-8,-70'),
          ],
        },
      ),
      browBand(trim),
      piece('M-19,-50L-19,-64L-11,-74L-3,-64L-3,-51Z', metal, { shade: [2, 2] }),
      gem(-11, -60, 3, jewel),
    ],
  }),
  /** A soft kerchief tied over the knot, with long ends. */
  kerchief: ({ cloth, trim, wind }) => ({
    back: [
      piece(band(blown('12,-72 34,-72 48,-54 62,-46', 10 * wind), [3, 5, 5.4, 4], 'cut'), cloth),
      piece(band(blown('12,-70 32,-60 40,-36 50,-20', 12 * wind), [3, 5, 5.4, 4], 'cut'), cloth),
    ],
    front: [
      piece('M-8,-66C-20,-80 -12,-94 4,-93C22,-94 28,-78 17,-64Z', cloth, {
        shade: [4, 3],
        inside: strands(cloth, 'M0,-68C-4,-76 -4,-84 -1,-90', 'M10,-68C14,-76 14,-84 11,-90'),
      }),
      piece(band('-9,-66 4,-64 18,-65', [3, 3.4, 3]), trim, { shade: [1, 1] }),
    ],
  }),
  /** A wide cone of straw. */
  straw: ({ cloth, trim, jewel }) => ({
    front: [
      piece('M-56,-42C-34,-56 -14,-72 3,-88C22,-72 42,-54 62,-36C30,-44 -20,-48 -56,-42Z', cloth, {
        shade: [8, 3],
        inside: [
          strands(cloth, 'M3,-88L-32,-44', 'M3,-88L-8,-44', 'M3,-88L18,-42', 'M3,-88L40,-40'),
          line('M-56,-43C-20,-49 30,-45 62,-37', 5, trim),
        ],
      }),
      stud(3, -88, 4.4, jewel),
    ],
  }),
  /** A felt campaign hat with a broad brim and a tassel. */
  felt: ({ cloth, trim, feather, wind }) => ({
    front: [
      piece('M-22,-52C-22,-86 28,-86 29,-50Z', cloth, {
        shade: [6, 2],
        inside: line('M-24,-58C-6,-63 14,-62 31,-55', 5, trim),
      }),
      piece(
        'M-52,-50C-36,-58 30,-60 58,-42C54,-32 44,-34 34,-37C14,-45 -18,-46 -34,-41C-44,-39 -52,-42 -52,-50Z',
        cloth,
        { shade: [3, 4] },
      ),
      piece(band(blown('3,-78 8,-90 22,-90 30,-76', 6 * wind), [3, 6.4, 6, 0.6]), feather),
    ],
  }),
  /** The priest's high cap with the sign of yin and yang. */
  priest: ({ cloth, trim, wind }) => ({
    back: looseEnds(trim, wind),
    front: [
      piece(
        'M-29,-40C-27,-56 -28,-72 -38,-88L-16,-86L-2,-102L16,-87L42,-88C33,-70 32,-54 34,-35C22,-46 -14,-51 -29,-40Z',
        cloth,
        {
          shade: [7, 3],
          inside: line('M-29,-40C-27,-56 -28,-72 -38,-88L-16,-86L-2,-102L16,-87L42,-88C33,-70 32,-54 34,-35', 6, trim),
        },
      ),
      browBand(trim),
      placed(
        [-6, -68],
        0,
        piece(oval(0, 0, 10), IVORY, {
          shade: 0,
          light: 0,
          inside: [
            flat('M0,-11C14,-11 14,11 0,11C-7,10 -7,1 0,0C7,-1 7,-10 0,-11Z', INK),
            flat(oval(0, -5, 1.8), INK),
            flat(oval(0, 5, 1.8), IVORY),
          ],
        }),
      ),
    ],
  }),
  /** A turban whose knot stands up in two ears. */
  turban: ({ cloth, jewel, wind }) => ({
    back: [
      piece(band(blown('0,-70 -12,-86 -28,-94', 4 * wind), [4, 8, 1]), cloth),
      piece(band(blown('4,-70 16,-90 34,-98', 6 * wind), [4, 8.6, 1]), cloth),
    ],
    front: [
      piece('M-33,-36C-42,-60 -20,-76 2,-76C28,-76 44,-58 36,-30C22,-44 -14,-48 -33,-36Z', cloth, {
        shade: [6, 4],
        inside: strands(
          cloth,
          'M-34,-46C-14,-52 6,-62 16,-76',
          'M-10,-52C6,-56 26,-52 38,-42',
          'M4,-62C16,-64 28,-62 36,-56',
        ),
      }),
      gem(-11, -52, 4.4, jewel),
    ],
  }),
  /** A pointed cap of the steppe with a brim of fur. */
  steppe: ({ cloth, metal, feather, wind }) => ({
    back: piece(band(blown('30,-40 42,-20 40,4 46,20', 8 * wind), [5, 8, 7, 1]), feather),
    front: [
      piece('M-28,-50C-28,-72 -8,-78 3,-90C14,-78 34,-70 33,-46Z', cloth, {
        shade: [6, 2],
        inside: line('M3,-90C-4,-76 -10,-66 -11,-50M3,-90C10,-76 16,-66 17,-50', 2.4, metal),
      }),
      piece('M-1,-88L3,-108L7,-88Z', metal),
      piece(
        'M-35,-36L-40,-46L-35,-49L-35,-57L-26,-56L-20,-62L-12,-58L-4,-63L4,-58L14,-61L20,-55L30,-56L33,-48L42,-44L38,-37L41,-28L32,-29C18,-42 -18,-46 -35,-36Z',
        feather,
        { inside: line('M-22,-50l2,-5M-4,-50l1,-6M16,-47l3,-5', 1.2, lighter(feather, 0.5)) },
      ),
    ],
  }),
} satisfies Record<string, HeadPart>;
