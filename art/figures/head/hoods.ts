/*
 * Draws coverings that enclose the head and neck and leave an opening for the face. Each entry
 * takes the palette and returns a back layer, for a neck cloth, ears or a mane, and a front layer
 * with the hood itself. Tiger, lion and elephant share beastHead, which lays the fangs down first
 * so that the skin covers their roots, then adds muzzle, nose and eyes; the optional markings are
 * drawn inside the skin. The wolf has its own outline, with a jagged edge instead of separate
 * fangs.
 */
import { mix } from '../../base/colours';
import { band, blown, oval } from '../../base/geometry';
import { INK } from '../../base/palette';
import { darker, IVORY, lighter } from '../pen/colours';
import { gem, strands } from '../pen/ornaments';
import { type Drawing, flat, line, piece } from '../pen/pieces';
import type { HeadPalette, HeadPart } from './layers';

/** The head of a beast worn as a hood: the face looks out from between its jaws. */
const beastHead = ({ cloth, jewel }: HeadPalette, markings?: Drawing) => [
  piece('M-27,-44L-23,-32L-18,-45ZM8,-46L13,-33L18,-43Z', IVORY, { shade: 0, stroke: 1.3 }),
  piece(
    'M-33,-36C-40,-60 -22,-77 3,-77C28,-77 42,-58 39,-36C40,-22 37,-10 31,-2C27,-5 23,-9 21,-13C25,-24 24,-34 19,-41C6,-47 -20,-48 -33,-36Z',
    cloth,
    { shade: [6, 4], inside: markings },
  ),
  piece('M-24,-48C-24,-60 6,-61 7,-48C2,-43 -4,-44 -9,-47C-13,-43 -20,-43 -24,-48Z', lighter(cloth, 0.6), {
    shade: [2, 2],
    stroke: 1.4,
  }),
  flat('M-15,-58H-3L-9,-51Z', INK),
  piece('M-28,-66L-16,-62L-24,-58ZM16,-68L1,-63L11,-58Z', jewel, { shade: 0, light: 0, stroke: 1.5 }),
];

/** What covers head and neck: cloth hoods and the skins of beasts. */
export const HOODS = {
  // The cloth behind the neck is darkened by 0.2, so that it reads as lying deeper than the hood
  // in front. The metal band follows the edge of the opening and is drawn over it, and the gem
  // goes on the band.
  hood: ({ cloth, metal, jewel }) => ({
    back: [
      piece('M16,-44C34,-44 42,-24 44,2C46,14 50,20 54,24C40,28 24,22 16,8Z', darker(cloth, 0.2), { shade: [4, 4] }),
    ],
    front: [
      piece(
        'M-31,-38C-36,-58 -24,-74 -4,-76C6,-77 8,-86 22,-84C38,-81 42,-60 38,-40C37,-26 36,-12 32,-2C27,-4 23,-8 21,-13C25,-24 23,-34 19,-39C8,-48 -18,-49 -31,-38Z',
        cloth,
        {
          shade: [6, 4],
          inside: strands(
            cloth,
            'M-4,-76C4,-70 14,-68 24,-70',
            'M27,-38C33,-46 35,-56 32,-66',
            'M24,-20C29,-22 33,-26 36,-32',
          ),
        },
      ),
      piece(
        'M-33,-34C-32,-44 -22,-50 -6,-50.5C10,-50.5 22,-46 28,-37L26,-30C18,-40 6,-43.5 -7,-43.5C-18,-43.5 -27,-40 -33,-34Z',
        metal,
        { shade: [2, 2], stroke: 1.5 },
      ),
      gem(-13, -48, 4.6, jewel),
    ],
  }),
  /** A deep cowl whose point hangs back. */
  cowl: ({ cloth, trim, wind }) => ({
    back: piece(band(blown('10,-62 34,-72 54,-62 62,-40', 8 * wind), [16, 13, 7, 0.6]), cloth, { shade: [4, 4] }),
    front: piece(
      'M-30,-6C-44,-30 -40,-62 -10,-80C22,-80 44,-56 41,-28C40,-12 34,0 24,6L16,-6C26,-22 20,-42 -10,-52C-28,-42 -32,-24 -26,-10Z',
      cloth,
      { shade: [6, 3], inside: line('M16,-6C26,-22 20,-42 -10,-52C-28,-42 -32,-24 -26,-10', 7, trim) },
    ),
  }),
  // The ears come before the head in the list, because the head has to cover their lower ends.
  // Their insides are the cloth colour mixed half and half with pink, so they suit a wolf of any
  // colour. The eyes take the jewel colour, as on the other beasts.
  wolf: ({ cloth, metal, jewel }) => ({
    back: piece('M14,-44C36,-46 44,-24 43,0L50,8L42,10L44,22L32,18C26,20 20,14 16,8Z', darker(cloth, 0.2), {
      shade: [4, 4],
    }),
    front: [
      piece('M-26,-58C-31,-72 -31,-84 -28,-92C-17,-88 -8,-82 -2,-71Z', cloth),
      piece('M14,-73C22,-82 32,-89 43,-92C46,-80 43,-68 37,-56Z', cloth),
      flat(
        'M-23,-69C-26,-76 -26,-81 -25,-85C-18,-82 -13,-79 -10,-74ZM22,-73C28,-79 33,-83 40,-85C41,-78 39,-72 35,-66Z',
        mix(cloth, '#ffc0d8', 0.5),
      ),
      piece(
        'M-31,-36C-37,-58 -22,-75 3,-75C26,-75 41,-58 38,-36L42,-26L37,-24L40,-13L33,-13L31,-3C27,-5 23,-9 21,-13C25,-24 23,-33 18,-38L12,-44L6,-41L0,-47L-7,-43L-14,-47L-20,-42L-27,-42Z',
        cloth,
        {
          shade: [6, 4],
          inside: strands(
            cloth,
            'M-2,-74C0,-66 1,-60 -1,-52',
            'M14,-72C14,-64 12,-58 10,-52',
            'M27,-40C33,-48 34,-56 31,-64',
          ),
        },
      ),
      flat('M-18,-60L-8,-56L-17,-54ZM24,-60L12,-56L22,-54Z', jewel),
      piece('M-10,-52L-4,-57L2,-52L-4,-47Z', metal, { shade: [1, 1] }),
    ],
  }),
  // Both ears lie in the back layer, so the skull hides their lower halves. Trim colours the
  // inside of the ears and the stripes, and must differ from cloth for either to show.
  tiger: (palette) => ({
    back: [-24, 30].map((x) =>
      piece(oval(x, -74, 11), palette.cloth, { inside: flat(oval(x, -74, 5.6), palette.trim) }),
    ),
    front: beastHead(
      palette,
      flat(
        'M-10,-78L-6,-66L-2,-78ZM6,-78L7,-69L14,-77ZM42,-56L24,-54L42,-47ZM42,-38L27,-36L42,-30ZM40,-21L27,-20L38,-13Z',
        palette.trim,
      ),
    ),
  }),
  /** A lion's mask with a mane that streams behind. */
  lion: (palette) => {
    // The mane is built from separate locks in the back layer, and only these move with the wind.
    // The left ear is listed before the head and the right ear after it, so one is tucked behind
    // the skull and the other lies on top.
    const { cloth, feather, wind } = palette;
    // The spine needs four points to match the four half widths. A half of 12 gives 9.6, 12, 8.4
    // and 0.5: widest at the second point, then thinning to a tip.
    const lock = (spine: string, half: number, colour: string) =>
      piece(band(blown(spine, 7 * wind), [half * 0.8, half, half * 0.7, 0.5]), colour, { shade: [3, 4] });
    // A cooler tint of the mane for the three lower locks. They are listed first, so the upper
    // three in the full colour overlap them and the mane gains depth.
    const under = mix(feather, '#9aa8d8', 0.3);
    return {
      back: [
        lock('-22,-50 -35,-38 -37,-20 -46,-8', 9, under),
        lock('24,-28 40,-14 42,4 52,16', 11, under),
        lock('24,-46 46,-42 54,-24 66,-16', 12, under),
        lock('16,-62 40,-68 54,-54 70,-52', 12, feather),
        lock('0,-68 18,-86 40,-84 56,-90', 12, feather),
        lock('-18,-64 -14,-86 4,-97 20,-106', 11, feather),
      ],
      front: [
        piece(oval(-26, -70, 7), cloth),
        beastHead(palette, line('M24,-22C30,-22 35,-26 39,-32M22,-36C30,-38 36,-44 39,-50', 1.6, darker(cloth))),
        line('M-30,-69L-16,-65M19,-72L1,-67', 3, darker(cloth, 0.6)),
        piece(oval(28, -68, 8), cloth, { inside: flat(oval(28, -67, 4), darker(cloth, 0.45)) }),
      ],
    };
  },
  /** An elephant's skull with its tusks. */
  tusks: (palette) => ({
    back: [
      piece('M24,-62C52,-84 70,-56 58,-30C52,-18 40,-18 30,-26Z', palette.cloth, {
        inside: flat(oval(46, -48, 9, 15), '#e0a0a8'),
      }),
      piece('M-22,-62C-48,-82 -62,-56 -52,-34C-46,-24 -36,-24 -28,-30Z', palette.cloth),
    ],
    front: [
      beastHead(palette),
      piece(band('-9,-54 -14,-72 -10,-92 -22,-104 -30,-98', [9, 7.4, 6, 5, 4]), palette.cloth, {
        inside: strands(palette.cloth, 'M-22,-68h14', 'M-20,-78h14', 'M-18,-88h14'),
      }),
    ],
  }),
} satisfies Record<string, HeadPart>;
