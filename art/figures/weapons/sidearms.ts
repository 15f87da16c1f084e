/*
 * Draws what fits in one hand: blades, clubs and claws in one table, shields in another. The
 * tables are separate because membership in the second is what makes a weapon a shield elsewhere.
 * As with the long weapons, an entry lists its pieces from back to front, with the grip around (0,
 * 0) and a guard or collar laid over the foot of the blade. Symmetrical heads are written once and
 * mirrored, and shields share one helper for face and rim.
 */
import { band, oval } from '../../base/geometry';
import { INK } from '../../base/palette';
import { BLADE, CRIMSON, darker, GOLD, IRON, IVORY } from '../pen/colours';
import { stud, tassel } from '../pen/ornaments';
import { type Drawing, flat, line, piece, scaled } from '../pen/pieces';
import { POLISH, shaft, steel, type WeaponDrawing } from './parts';

/** Weapons for one hand. */
export const SIDEARMS = {
  // The tassel hangs from y = 10, just where the pommel at 11 covers its knot. The guard likewise
  // hides the blade's lower edge at -10 and the end of the grip at -8.
  sword: ({ colour = '#7a2436', metal = GOLD, accent = CRIMSON, wind }) => [
    tassel(0, 10, accent, wind, 0.8),
    shaft(10, -8, colour, 2.8),
    piece('M-5,-10C-6,-34 -6,-52 0,-68C6,-52 6,-34 5,-10Z', BLADE, { shade: [5, 0], light: [1.6, 0], ...POLISH }),
    piece('M-11,-8C-8,-13 8,-13 11,-8C12,-5 8,-5 0,-6C-8,-5 -12,-5 -11,-8Z', metal, { shade: [2, 1] }),
    piece(oval(0, 11, 3.6), metal, { shade: 0 }),
  ],
  // The blade is spelled out with piece, BLADE and POLISH, which gives the same as steel with this
  // shade and light.
  sabre: ({ colour = '#7a2436', metal = GOLD, accent = CRIMSON, wind }) => [
    tassel(0, 10, accent, wind, 0.9),
    shaft(10, -8, colour, 2.9),
    piece('M6,-9C8,-30 6,-48 -2,-66C-4,-60 -9,-57 -14,-56C-15,-38 -12,-22 -6,-9Z', BLADE, {
      shade: [5, 0],
      light: [2, 0],
      ...POLISH,
    }),
    piece(oval(0, -8, 9, 3.6), metal, { shade: [2, 1] }),
    piece(oval(0, 11, 3.8), metal, { shade: 0 }),
  ],
  // Five spikes, mirrored by hand in one path: a point moved on one side, such as (-17, -38),
  // needs its twin at (17, -38) moved too.
  mace: ({ colour = '#5b3a2e', metal = GOLD, accent = CRIMSON, wind }) => [
    tassel(0, 12, accent, wind, 0.8),
    shaft(14, -26, colour, 3),
    piece('M-7,-26L-10,-34L-17,-38L-11,-46L-14,-56L-5,-57L0,-66L5,-57L14,-56L11,-46L17,-38L10,-34L7,-26Z', IRON, {
      shade: [5, 3],
    }),
    piece(oval(0, -26, 8, 3.4), metal, { shade: 0 }),
  ],
  // The accent colours a jewel on the guard instead of a tassel, so the wind has no effect. The
  // guard spans -20 to -6 and covers the blade's foot at -12; the jewel has to follow the guard to
  // be seen.
  greatsword: ({ colour = '#3a2150', metal = GOLD, accent = CRIMSON }) => [
    shaft(14, -8, colour, 3),
    steel('M-8,-12L-11,-70L0,-88L11,-70L8,-12Z', { shade: [8, 0], inside: line('M0,-16V-62', 2.6, metal) }),
    piece('M-17,-20L-8,-14H8L17,-20L13,-6H-13Z', metal, { shade: [2, 2] }),
    stud(0, -10, 3.6, accent),
  ],
  /** A broad sabre with rings along its back. */
  cleaver: ({ colour = '#5b3a2e', metal = GOLD, accent = CRIMSON, wind }) => [
    tassel(0, 10, accent, wind),
    shaft(12, -8, colour, 3),
    [-28, -42, -56].map((y) => stud(11, y, 4.4, metal)),
    steel('M7,-9L10,-78L-2,-66L-19,-68C-19,-44 -14,-24 -7,-9Z', { shade: [7, 0] }),
    piece(oval(0, -8, 11, 4), metal, { shade: [2, 1] }),
  ],
  // Both edges sweep to the right and meet at (24, -68), so the tip lies far off the line of the
  // grip.
  scimitar: ({ colour = '#5b3a2e', metal = GOLD }) => [
    shaft(10, -8, colour, 2.8),
    steel('M4,-9C0,-30 4,-52 24,-68C-6,-64 -18,-36 -5,-9Z'),
    piece(oval(0, -8, 9, 3.4), metal, { shade: [2, 1] }),
  ],
  /** A short halberd; they come in pairs. */
  shortHalberd: ({ colour = '#3a3050', metal = GOLD }) => [
    shaft(14, -50, colour, 2.8),
    piece('M-12,-48H12V-41H-12Z', metal, { shade: 0 }),
    [1, -1].map((side) =>
      scaled(side, 1, steel('M-18,-28C-3,-34 -3,-56 -18,-62C-13,-52 -13,-38 -18,-28Z', { shade: [2, 0] })),
    ),
    steel('M-4,-50C-7,-60 -4,-68 0,-80C4,-68 7,-60 4,-50Z'),
  ],
  // The head spans -64 to -28. It comes last to cover the shaft's end at -30 and the base of the
  // top spike at -62. Its two grooves take a darker shade of whatever metal is passed in, so they
  // stay visible in other colours.
  hammer: ({ colour = '#5b3a2e', metal = GOLD }) => [
    shaft(14, -30, colour, 3.2),
    piece('M-4,-62L0,-74L4,-62Z', metal),
    piece(oval(0, -46, 20, 18), metal, {
      shade: [6, 5],
      inside: line('M-4,-64C-14,-54 -14,-38 -4,-28M4,-64C14,-54 14,-38 4,-28', 1.6, darker(metal)),
    }),
  ],
  /** A jointed rod of iron. */
  rod: ({ colour = '#7a2436', metal = GOLD }) => [
    shaft(12, -8, colour, 2.8),
    piece(band('0,-8 0,-70', [4.6, 3]), IRON, { shade: [3, 0] }),
    [-9, -24, -38, -52, -65].map((y) => piece(oval(0, y, 8 + y / 24, 3), metal, { shade: [1, 1], stroke: 1.3 })),
  ],
  // The left blade is mirrored in x = 0. The socket, 5 wide to each side, covers both inner edges
  // at 2 and the top of the shaft.
  hatchet: ({ colour = '#6b3a2a', metal = GOLD }) => [
    shaft(14, -58, colour, 2.8),
    [1, -1].map((side) =>
      scaled(side, 1, steel('M-2,-40C-8,-38 -12,-34 -14,-29C-24,-40 -24,-56 -14,-66C-12,-60 -8,-56 -2,-54Z')),
    ),
    piece('M-5,-37H5V-57L0,-68L-5,-57Z', metal),
  ],
  // Each x gives one claw that fans out and then bends 7 to the left. For x = 8 the points are
  // (4.8, -4), (10.4, -26) and (5, -50); for x = 0 the tip is at -7. The widths narrow to 0.4 at
  // the tip. Only the metal can be changed.
  claws: ({ metal = GOLD }) => [
    [-8, 0, 8].map((x) =>
      steel(band(`${x * 0.6},-4 ${x * 1.3},-26 ${x * 1.5 - 7},-50`, [2.6, 3.2, 0.4]), { shade: [2, 0] }),
    ),
    piece(oval(0, -6, 10, 5), metal),
  ],
} satisfies Record<string, WeaponDrawing>;

/**
 * The rim retraces the outline of the face, so it fits any path without a second shape. It follows
 * the device and lies over it. Without a device the first entry is undefined, which a Drawing must
 * therefore allow.
 */
const rimmed = (path: string, colour: string, rim: string, device?: Drawing) =>
  piece(path, colour, { shade: [5, 3], inside: [device, line(path, 6, rim)] });

/**
 * Being listed here is what makes isShield true, so a shield put among the sidearms would not
 * count as one.
 */
export const SHIELDS = {
  shield: ({ colour = '#3c62c4', metal = GOLD }) => [
    rimmed('M-13,-25C-6,-29 8,-29 14,-25C17,-8 14,14 1,27C-12,14 -16,-8 -13,-25Z', colour, metal),
    stud(0, -4, 6.6, metal),
  ],
  // Face, ring and boss are centred at -3, -4 and -5, so the middle shifts leftward and the disc
  // seems turned. The ring's colour derives from the face's.
  buckler: ({ colour = '#c98a4a', metal = GOLD }) => [
    rimmed(oval(-3, 0, 19, 23), colour, metal, line(oval(-4, 0, 11, 14), 1.5, darker(colour))),
    stud(-5, 0, 5.4, metal),
  ],
  /** As tall as the body, with the face of a beast. */
  pavise: ({ colour = '#3c62c4', metal = GOLD }) => [
    rimmed('M-22,-32L-12,-28L-5,-38L3,-28L13,-32L12,28L-5,38L-21,28Z', colour, metal),
    piece('M-17,-14L-5,-9L7,-14L6,6L-5,14L-16,6Z', metal),
    flat('M-15,-7L-7,-3L-13,-1ZM5,-7L-3,-3L3,-1Z', INK),
    piece('M-13,6L-11,17L-7,9ZM3,6L1,17L-3,9Z', IVORY, { shade: 0, stroke: 1.1 }),
  ],
} satisfies Record<string, WeaponDrawing>;
