/*
 * Draws the equipment icons from a table that has a list of seven drawings under each slot letter.
 * The letter and the place in the list make the file name, so the third entry under w becomes
 * item/w_003.png. Reordering a list therefore swaps pictures between sets without any error. The
 * drawings combine a base shape, such as a helmet or a boot, with paints and ornaments passed to
 * it as ready markup. They are functions because gradient paints like iron() have to be made while
 * their own picture is being drawn.
 */
import { inked } from '../base/materials';
import { circle } from '../base/outlines';
import { at, line, repeat } from '../base/svg';
import { dragonHead, flame, HUE } from '../effects/elements';
import type { Drawing } from '../outputs';
import {
  beastMask,
  boot,
  bracer,
  crown,
  cuirass,
  helmet,
  horns,
  jadeDisc,
  pendant,
  plume,
  robe,
  sandals,
  wing,
} from './armour';
import { icons, series } from './declare';
import { brilliant } from './gems';
import { bead, bothSides, cord, detail, engraving, GOLD_LINE, glint } from './marks';
import { amber, blackJade, bloodJade, hemp, iron, straw, verdigris, whiteJade } from './materials';
import { cash } from './money';
import { leaning, sabre, spear, sword } from './weapons';

/**
 * The jewel is added last, at 0,0, so it sits on the gold plate. The plate runs from -16 to 11,
 * which leaves the longer point above the jewel.
 */
const browPlate = (jewel: string) => detail('M-7 3L0 -16L7 3L0 11Z', 'gold') + bead(0, 0, 3.2, jewel);
/**
 * Only the left one of a pair, set off from the middle so that bothSides can add the right one.
 * With its centre at -8 and a radius of 7 it ends at -1, which leaves 2 units between the two
 * discs. Moving it nearer to 0 makes them overlap.
 */
const breastMirror = () => detail(circle(-8, -3, 7), 'white') + line(circle(-8, -3, 7), '#FFC84F', 1.8);
/**
 * Seven strings of three beads. Subtracting 3 from the column centres them, so they run from -22.8
 * to 22.8. The rows lie at -17, -11.6 and -6.2, coloured jade, red and jade. In the crown the bar
 * is added after the curtain and covers the upper ends of the strings.
 */
const beadCurtain = () =>
  repeat(7, (i) => repeat(3, (row) => bead((i - 3) * 7.6, -17 + row * 5.4, 2, row % 2 ? 'red' : 'jade')));
/**
 * Drawn along an upright blade. It is passed into sword and not added beside it, so that it turns
 * together with the weapon inside leaning.
 */
const lightningInlay = () => line('M2 -30L-3 -18L3 -14L-2 0L2 10', GOLD_LINE, 1.8);

/** By the letter of the slot, each from the green set up to the divine one. */
const EQUIPMENT: Record<string, Drawing[]> = {
  w: [
    () => leaning(sword('bronze', 'plain', verdigris())),
    () => leaning(sabre(iron(), 'leather')),
    () => leaning(spear('dark', 'gold')) + cord('M-22 -8l8 -3l-2 -7l9 -4M8 22l9 -4l-1 -6l8 -3', '#F2D2FF', 2),
    () => leaning(sabre('gold', 'red', true)),
    () =>
      leaning(sword('steel', 'winged', 'gold', 'jade', cord('M-8 9C12 6 12 -2 0 -5S-11 -16 6 -19', '#4CC48A', 2.6))),
    () => leaning(at(0, 12, flame(30, 54, 0.2)) + sword(bloodJade(), 'winged', 'gold', 'dark', lightningInlay())),
    () =>
      leaning(
        sword(
          amber(),
          'flaming',
          'gold',
          'blue',
          repeat(5, (i) => bead(0, -26 + i * 7, 1.5, 'red')),
        ),
      ) +
      glint(-14, -16, 9) +
      glint(20, 10, 6),
  ],
  t: [
    () => helmet('leather', 'wood', { weave: 'stitches' }),
    () => helmet(iron(), 'steel', { weave: 'plates', front: bead(0, -25, 4, 'red') }),
    () => helmet('steel', 'bronze', { behind: plume('blue'), front: at(0, -4, beastMask('gold'), 1.05) }),
    () => helmet('gold', 'red', { behind: plume('red'), front: browPlate('jade') }),
    () => helmet('white', 'gold', { behind: horns('gold'), weave: 'scales', front: browPlate('blue') }),
    () =>
      crown(
        'red',
        bothSides(at(-14, 4, wing('fire'), [1, 1.3])) + at(0, -12, flame(20, 20, 0.1)),
        bead(0, 13, 5, 'jade'),
      ),
    () => crown('blue', '', beadCurtain() + inked('M-28 -22L-24 -29H24L28 -22Z', 'gold') + bead(0, 14, 5, 'red')),
  ],
  k: [
    () => cuirass(hemp(), hemp(), 'wood', { weave: 'cloth' }),
    () => cuirass('leather', 'wood', 'dark', { weave: 'stitches', shoulders: bead(-21, -16, 2.4, 'steel') }),
    () => cuirass('steel', iron(), 'blue', { weave: 'scales', shoulders: engraving('M-28 -14Q-21 -10 -14 -16') }),
    () =>
      cuirass('steel', 'blue', 'gold', {
        chest: bothSides(breastMirror()),
        shoulders: line('M-28 -10Q-21 -6 -14 -13', '#FFC84F', 3),
      }),
    () => robe('red', 'gold'),
    () =>
      cuirass('gold', 'red', 'red', {
        weave: 'scales',
        shoulders: detail('M-25 -21L-30 -30L-18 -25Z', 'white'),
        chest: at(0, -3, beastMask('jade'), 0.95),
      }),
    () =>
      cuirass(blackJade(), 'blue', 'gold', {
        weave: 'scales',
        shoulders: at(-21, -17, beastMask('gold'), 0.8),
        chest: at(0, -3, brilliant('jade', 'sixSided'), 0.36),
      }),
  ],
  h: [
    () => bracer(hemp(), 'silk', 'cloth'),
    () => bracer('leather', 'wood', undefined, cord('M-7 -10L7 -4L-7 2L7 8', '#F2DFB6', 1.6)),
    () =>
      bracer(
        iron(),
        'steel',
        'plates',
        repeat(3, (i) => bead(0, i * 8 - 9, 2.4, 'gold')),
      ),
    () => bracer('fire', 'dark', 'stripes', bead(0, 0, 4.4, 'jade')),
    () => bracer('leather', 'white', 'clouds', detail('M0 -10L9 0L0 10L-9 0Z', 'gold') + bead(0, 0, 3.6, 'red')),
    () => bracer('dark', 'gold', 'scales', beastMask('gold')),
    () => bracer('blue', 'gold', 'scales', at(0, 1, dragonHead(HUE.gold), 0.56)),
  ],
  x: [
    () => sandals(straw()),
    () => boot('dark', 'leather', { badge: cord('M-7 -10Q6 -6 18 -9M-9 -1Q6 3 18 0', '#D9A45E', 2.4) }),
    () => boot('blue', 'steel', { badge: at(12, 6, wing('white'), [-1, 1]) }),
    () => boot('white', 'blue', { badge: detail('M-4 16C-11 16 -10 7 -4 8C-4 0 7 -1 9 6C16 1 24 8 19 16Z', 'gold') }),
    () => boot('gold', 'red', { weave: 'plates', badge: bead(6, -6, 4.4, 'red') }),
    () => boot('dark', 'gold', { badge: at(14, 12, flame(22, 28, 0.3), 1, 40) + bead(7, 6, 6, amber()) }),
    () =>
      boot('violet', 'gold', {
        weave: 'clouds',
        badge: at(11, 8, wing('gold'), [-1.15, 1.25]) + bead(9, 8, 4, 'jade'),
      }),
  ],
  y: [
    () => pendant(brilliant(iron(), 'rough'), hemp()),
    () => pendant(cash('bronze'), 'blue'),
    () => pendant(at(0, 0, brilliant('violet', 'drop'), 1.1), 'silk'),
    () => pendant(jadeDisc(amber(), 14), 'jade'),
    () => pendant(inked(circle(0, 0, 30), 'gold') + at(0, 0, brilliant(blackJade(), 'shield'), 0.92), 'gold'),
    () => pendant(at(0, 0, jadeDisc(bloodJade()), 1.14), 'gold'),
    () => bothSides(at(-13, 6, wing('gold'))) + pendant(jadeDisc(whiteJade()) + bead(0, 0, 8, 'blue'), 'blue'),
  ],
};

/**
 * The two zeros are literal text and not padding: set 7 gives _007, but a tenth set would give
 * _0010. flatMap joins the picture lists of the letters into the single list that is exported.
 */
export default Object.entries(EQUIPMENT).flatMap(([letter, sets]) =>
  icons(
    'item',
    series(
      sets,
      (set) => `${letter}_00${set}`,
      (draw) => draw(),
    ),
  ),
);
