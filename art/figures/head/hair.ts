/*
 * Draws hair as a `front` layer over the skull and brow and, for most styles, a `back` layer that
 * hangs or stands behind the head. Three helpers make nearly all the fronts, and each begins with
 * the same CAP outline, so styles differ mainly in the fringe laid over it and in what is put
 * behind. `longFall` is the shared back for loose hair. Wind reaches only the hanging parts and
 * ribbons; the fronts don't take it, so the hairline stays still.
 */
import { band, blown, curve, oval, star } from '../../base/geometry';
import { gloss, strands } from '../pen/ornaments';
import { flat, line, piece } from '../pen/pieces';
import type { HeadPart } from './layers';

/**
 * The path runs from the far temple over the skull to the side by the ear, then back along the
 * hairline, leaving the forehead open. Its top at y -67.5 stays below the -72 of the cloth skull
 * cap; raising it could let hair show above a hat. All three front helpers use it, so an edit here
 * changes every style built on them, while `wild` has a slightly larger path of its own.
 */
const CAP =
  'M-29,-36C-34,-56 -18,-67.5 2,-67.5C24,-67.5 36,-50 33,-31C32,-22 29,-14 26,-9L20.5,-14C22,-24 21,-33 17,-39C10,-46 2,-49.5 -7,-47C-16,-49 -25,-44 -29,-36Z';

/**
 * The strands start at the hairline and run up towards the top, which makes the hair look pulled
 * back. No knot is drawn here: headgear such as `band` or `guan` adds one in the hair colour, and
 * without it the head is simply smooth. Besides `knot`, the styles `long` and `curls` use this as
 * their front.
 */
const combedUp = (hair: string) =>
  piece(CAP, hair, {
    shade: [4, 3],
    light: 0,
    inside: [
      gloss(hair, 'M-20,-57C-10,-64 8,-65 18,-58C8,-60 -8,-59 -20,-57Z'),
      strands(
        hair,
        'M-9,-47C-8,-55 -4,-61 2,-66',
        'M2,-48C6,-54 8,-60 8,-66',
        'M-20,-45C-20,-53 -14,-60 -6,-65',
        'M13,-43C18,-48 19,-56 16,-62',
      ),
    ],
  });

/**
 * The base comes first and the locks are laid over it, each with its own gloss or shade settings.
 * The jagged edge dips to y -20, -28 and -33 from the far side inwards, so the outermost lock
 * hangs past the eye line and the others end above it. The last piece is a separate lock beside
 * the ear, and it must come after the base to be seen.
 */
const freeLocks = (hair: string) => [
  piece(CAP, hair, {
    shade: [4, 3],
    light: 0,
    inside: [
      gloss(hair, 'M-22,-55C-10,-64 10,-65 22,-56C10,-59 -8,-59 -22,-55Z'),
      strands(hair, 'M6,-48C8,-55 12,-60 14,-66', 'M16,-42C22,-50 22,-56 20,-61'),
    ],
  }),
  piece(
    'M-2,-62C-14,-62 -29,-54 -31,-34C-31,-27 -29,-23 -27,-20C-27,-28 -24,-35 -20,-39C-20,-34 -19,-31 -17,-28C-16,-35 -12,-41 -7,-44C-7,-39 -6,-36 -3,-33C-3,-40 2,-45 8,-46C12,-44 14,-40 15,-34C19,-44 15,-58 -2,-62Z',
    hair,
    { shade: [2, 2.4], light: 0, inside: gloss(hair, 'M-25,-46C-18,-54 -2,-56 10,-52C0,-50 -16,-50 -25,-46Z') },
  ),
  piece('M17,-42C22,-34 22,-24 18,-12C25,-18 28,-30 25,-42Z', hair, { shade: 0, light: 0 }),
];

/**
 * The fringe divides at x -6: its lower edge rises to y -52 there and falls on both sides to y -12
 * and -8, framing the face. The gloss is one path with two closed parts, one for each side, so no
 * shine crosses the parting. If the parting is moved, the gloss and the short strand at x -6 have
 * to move with it.
 */
const partedFringe = (hair: string) => [
  piece(CAP, hair, { shade: [4, 3], light: 0 }),
  piece(
    'M-6,-63C-20,-61 -33,-50 -31,-30C-30.6,-22 -29,-17 -27,-12C-25,-20 -25,-29 -20,-36C-15,-42 -11,-46 -6,-52C0,-46 10,-43 15,-36C20,-29 20,-20 18,-8C26,-16 30,-30 27,-42C22,-56 8,-64 -6,-63Z',
    hair,
    {
      shade: [2.4, 2],
      light: 0,
      inside: [
        gloss(
          hair,
          'M-27,-45C-22,-53 -13,-56 -7,-57C-12,-52 -20,-48 -27,-45ZM0,-57C10,-56 20,-50 24,-42C17,-47 8,-51 0,-57Z',
        ),
        strands(hair, 'M-6,-52L-5,-62', 'M-24,-34C-22,-42 -16,-49 -10,-54', 'M20,-32C17,-40 10,-46 2,-52'),
      ],
    },
  ),
];

/**
 * Made for the `back` layer, where the head hides the broad start of the fall. The main part has
 * five points and five widths, narrowing from 18 to 0.6, and bends with the wind. The thin strip
 * on the far side has no wind, so it stays put while the rest moves. Styles that add loops or a
 * coil list them after this, so these lie over the fall.
 */
const longFall = (hair: string, wind: number) => [
  piece(band(blown('10,-50 29,-26 33,6 27,34 36,54', 12 * wind), [18, 15, 13, 9, 0.6]), hair, {
    shade: [5, 3],
    inside: strands(hair, 'M26,-24C33,0 32,20 30,40', 'M36,-18C41,4 38,24 34,40'),
  }),
  piece(band('-20,-36 -30,-16 -29,8 -33,22', [7, 5.4, 4, 0.5]), hair, { shade: [2, 2] }),
];

/**
 * Each entry is a function from the palette to its layers, and `satisfies` checks that shape while
 * keeping the exact style names as keys. Pairs are often made by mapping over two x values. In
 * `buns` the sign of x also picks the ribbon's slope: at -25 it runs from -36,-55 up to -14,-65,
 * at 30 from 19,-65 down to 41,-55, so both fall outwards.
 */
export const HAIR = {
  // Uses nothing from the palette: the only thing drawn is a half-transparent white shine on the
  // skull.
  bald: () => ({ front: flat(oval(-9, -53, 8, 3), '#fff', 0.5) }),
  /** Combed up: most men, and all under helmets. */
  knot: ({ hair }) => ({ front: combedUp(hair) }),
  /** Hanging down behind the shoulders. */
  long: ({ hair, wind }) => ({
    back: [
      piece(band(blown('14,-46 27,-22 28,8 20,36', 9 * wind), [16, 15, 13, 2]), hair, {
        shade: [5, 2],
        inside: strands(hair, 'M24,-20C30,0 28,16 24,30', 'M33,-16C36,4 34,14 29,26'),
      }),
      piece(band('-22,-30 -29,-8 -27,14', [6, 5, 1]), hair),
    ],
    front: combedUp(hair),
  }),
  /** A high tail and free locks on the brow: young heroes. */
  tail: ({ hair, wind }) => ({
    back: piece(band(blown('14,-66 36,-74 52,-52 48,-14 58,4', 16 * wind), [7, 10, 11, 8, 0.6]), hair, {
      shade: [4, 5],
      inside: strands(hair, 'M22,-68C40,-68 48,-46 47,-16', 'M30,-74C50,-66 55,-40 55,-8'),
    }),
    front: freeLocks(hair),
  }),
  // The same front as `tail` with nothing behind it, so the wind has no effect.
  locks: ({ hair }) => ({ front: freeLocks(hair) }),
  /** Loose to the waist. */
  flowing: ({ hair, wind }) => ({ back: longFall(hair, wind), front: freeLocks(hair) }),
  /** Standing up like flames. */
  spiky: ({ hair }) => ({
    back: piece(
      'M-28,-40L-44,-62L-28,-60L-34,-86L-15,-73L-10,-100L4,-78L22,-102L24,-76L48,-88L39,-62L58,-60L40,-44L50,-30L28,-20Z',
      hair,
      { shade: [5, 3], inside: strands(hair, 'M-8,-66L-9,-86', 'M14,-68L19,-88', 'M28,-60L40,-78') },
    ),
    front: freeLocks(hair),
  }),
  /** A wild mane. */
  wild: ({ hair }) => ({
    back: [
      piece(
        'M-20,-52L-41,-52L-31,-41L-43,-32L-30,-28L-36,-14L-20,-18L20,-6L34,4L33,-9L47,-6L38,-19L52,-26L39,-32L51,-46L37,-46L44,-64L28,-58L0,-60Z',
        hair,
        { shade: [4, 4] },
      ),
    ],
    front: [
      piece(
        'M-29,-35C-36,-56 -18,-68 2,-68C25,-68 38,-50 34,-31C33,-22 30,-14 27,-8L20.5,-14C22,-24 21,-31 18,-37L13,-33L10,-41L2,-36L-2,-43L-10,-37L-14,-43L-21,-36L-23,-41Z',
        hair,
        {
          shade: [4, 3],
          light: 0,
          inside: [
            gloss(hair, 'M-22,-56C-10,-64 10,-65 22,-57C10,-60 -8,-60 -22,-56Z'),
            strands(
              hair,
              'M-2,-44C0,-54 4,-60 8,-67',
              'M-16,-44C-16,-54 -10,-62 -2,-66',
              'M12,-42C18,-50 20,-56 18,-62',
            ),
          ],
        },
      ),
    ],
  }),
  /** A round mass of curls. */
  curls: ({ hair }) => ({
    back: piece(star(4, -42, 49, 41, 15), hair, {
      shade: [6, 5],
      inside: strands(hair, 'M-30,-62q4,-8 10,-6', 'M6,-78q8,-3 12,3', 'M36,-56q6,4 4,12'),
    }),
    front: combedUp(hair),
  }),
  /** Lady: two loops on top. */
  loops: ({ hair, wind }) => ({
    back: [
      longFall(hair, wind),
      piece(
        'M2,-64C-8,-78 -22,-92 -30,-84C-37,-76 -26,-64 -12,-62ZM-13,-69C-20,-72 -26,-78 -24,-80C-20,-82 -13,-76 -9,-70Z',
        hair,
        { shade: [2, 3] },
      ),
      piece(
        'M6,-64C14,-82 30,-96 40,-88C48,-79 36,-64 20,-61ZM20,-69C28,-73 34,-80 32,-83C28,-86 19,-77 15,-70Z',
        hair,
        { shade: [2, 3] },
      ),
    ],
    front: partedFringe(hair),
  }),
  /** Girl: a bun on each side, with a ribbon. */
  buns: ({ hair, feather, wind }) => ({
    back: [
      piece(band(blown('34,-58 46,-40 44,-16 52,0', 10 * wind), [3, 5, 4.4, 1]), feather),
      piece(band(blown('-30,-58 -42,-42 -40,-22 -46,-8', 8 * wind), [3, 4.6, 4, 1]), feather),
      [-25, 30].map((x) => [
        piece(oval(x, -68, 15, 14), hair, {
          shade: [4, 4],
          inside: strands(hair, `M${x - 8},-68C${x - 6},-78 ${x + 8},-78 ${x + 7},-67`),
        }),
        piece(band(`${x - 11},${x < 0 ? -55 : -65} ${x + 11},${x < 0 ? -65 : -55}`, [3.4, 3.4]), feather, {
          shade: [1, 1],
        }),
      ]),
    ],
    front: partedFringe(hair),
  }),
  /** Lady: one tall ring of hair. */
  coil: ({ hair, feather, wind }) => ({
    back: [
      longFall(hair, wind),
      piece(
        'M-4,-68C-22,-84 -12,-106 6,-106C26,-106 32,-82 14,-68ZM6,-78C14,-84 13,-96 6,-96C-2,-96 -3,-84 6,-78Z',
        hair,
      ),
      piece(oval(6, -68, 20, 11), hair, { inside: line('M-8,-76C0,-72 12,-72 20,-77', 4, feather) }),
    ],
    front: partedFringe(hair),
  }),
  /** Lady: a wide cloud of hair, pinned up. */
  cloud: ({ hair }) => ({
    back: piece(curve('-40,-52 -38,-72 -18,-76 2,-88 24,-78 44,-74 48,-52 36,-34 34,-8 18,-6 -28,-30'), hair, {
      shade: [5, 4],
      inside: strands(hair, 'M-18,-76C-24,-70 -28,-62 -28,-54', 'M24,-78C32,-70 36,-60 34,-50'),
    }),
    front: partedFringe(hair),
  }),
  /** Girl: two long tails. */
  pigtails: ({ hair, feather, wind }) => ({
    back: [
      piece(band(blown('26,-58 46,-58 54,-30 48,0 58,20', 14 * wind), [5, 9, 10, 7, 0.6]), hair, { shade: [4, 4] }),
      piece(band(blown('-22,-58 -40,-58 -47,-32 -42,-6 -50,12', 10 * wind), [5, 8, 9, 6, 0.6]), hair, {
        shade: [4, 4],
      }),
      [-28, 33].map((x) => piece(oval(x, -61, 5, 8), feather, { shade: [1, 1] })),
    ],
    front: partedFringe(hair),
  }),
  // The plain pairing that `loops` and `coil` build on by adding pieces to the back.
  parted: ({ hair, wind }) => ({ back: longFall(hair, wind), front: partedFringe(hair) }),
} satisfies Record<string, HeadPart>;
