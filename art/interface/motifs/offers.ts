/*
 * Builds motifs for offers, each returned as one string of SVG around 0,0, with nothing remembered
 * between calls. The pieces are joined from back to front, so their order decides what hides what.
 * Symmetrical parts are drawn for the left and doubled by bothSides, and a tilt is applied last to
 * the finished whole.
 */
import { inked } from '../../base/materials';
import { circle, rect, roundRect, starOutline } from '../../base/outlines';
import { at, line, repeat } from '../../base/svg';
import { bead, bothSides, cord, detail, engraving, GOLD_LINE } from '../../icons/marks';
import { character, DEEP_RED, ingotAt, THIN } from './parts';

export function firecrackers(): string {
  const cracker =
    inked(roundRect(-6, 0, 12, 24, 2), 'red', 2.6) + detail(rect(-6, 2, 12, 3.5) + rect(-6, 18.5, 12, 3.5), 'gold');
  // A cracker hangs down from its own 0,0, so a positive turn swings its lower end out to the left
  // before bothSides mirrors it to the right.
  const pair = (y: number, turn: number) => bothSides(at(-2, y, cracker, 1, turn));
  return [
    inked(starOutline(0, 20, 13, 8, 0.5), 'fire', THIN) + cord('M0 -20V16', GOLD_LINE),
    pair(4, 54) + pair(-12, 62),
    inked('M0 -33L15 -18 0 -3 -15 -18Z', 'gold') + character('七', -18, 17, DEEP_RED),
  ].join('');
}

export function wineJar(): string {
  return [
    inked('M-11 -14C-30 -8 -28 16 -15 29H15C28 16 30 -8 11 -14Z', 'leather'),
    inked('M-12 -17L-19 -27Q-9 -25 -6 -30 0 -26 6 -30 9 -25 19 -27L12 -17 17 -9Q0 -13 -17 -9Z', 'red', 2.8),
    cord('M-12 -17H12', GOLD_LINE),
    detail('M0 -7L17 9 0 25 -17 9Z', 'red') + character('宴', 9, 18),
  ].join('');
}

/**
 * The seal is 27 across and the lettering 19 in size, which leaves room for one Chinese character;
 * two would need about 38.
 */
export function redEnvelope(word = '首'): string {
  const envelope =
    inked(roundRect(-21, -16, 42, 45, 4), 'red') +
    line('M-19 -8Q0 3 19 -8', GOLD_LINE, 2) +
    detail(circle(0, 9, 13.5), 'gold') +
    character(word, 9, 19, DEEP_RED);
  // The ingot comes first, so the envelope covers its lower part, and both tilt together by 8.
  return at(0, 0, ingotAt(0, -22, 1.05) + envelope, 1, 8);
}

/** A merchant's ship under its battened sails. */
export function junk(): string {
  // The masts run down to y 11, behind the hull, and the waves come last to cover the keel.
  return [
    inked(rect(4, -31, 3, 42) + rect(-17, -19, 3, 30), 'wood', THIN),
    inked('M-6 -22L18 -29Q28 -12 25 4H-6Q-3 -9 -6 -22Z', 'red', 2.8) +
      line('M-4 -14L22 -19M-4 -5L24 -8', GOLD_LINE, 1.6),
    inked('M-23 -12L-11 -16V4H-25Q-22 -4 -23 -12Z', 'silk', 2.8) + engraving('M-22 -4L-12 -6'),
    inked('M-30 5Q-10 13 14 9L30 4Q27 20 18 25H-17Q-27 18 -30 5Z', 'wood') + line('M-25 12Q0 18 25 11', GOLD_LINE, 2),
    inked('M-29 24Q-22 16 -14 23 -7 16 0 23 7 16 14 23 22 16 29 24L25 30H-25Z', 'blue', 2.6),
  ].join('');
}

/**
 * Loop and clapper precede the body, which hides the top of the clapper: its bead spans y 17 to
 * 29, and the bell ends at 21.
 */
export function bell(): string {
  return [
    cord(circle(0, -24, 5), GOLD_LINE) + bead(0, 23, 6, 'red'),
    inked('M0 -21C14 -21 17 -10 18 2 19 10 23 14 26 17V21H-26V17C-23 14 -19 10 -18 2 -17 -10 -14 -21 0 -21Z', 'gold'),
    detail('M-19 7H19L22 13H-22Z', 'red') + repeat(3, (i) => bead(i * 9 - 9, -4, 2, 'jade')),
  ].join('');
}

/** A phone with the game's own icon on it. */
export function homeScreen(): string {
  const phone =
    inked(roundRect(-19, -29, 38, 58, 6), 'gold') +
    detail(rect(-14.5, -23, 29, 42), 'blue') +
    detail(roundRect(-10, -12, 20, 20, 5), 'red') +
    inked(starOutline(0, -2, 8), 'gold', 0) +
    bead(0, 24, 2, 'red');
  return at(0, 0, phone, 1, 9);
}

export function crownOfGold(): string {
  // The beads sit near the tips at -28 -14 and 0 -22, so they must move with this outline.
  const points = 'M-22 17L-28 -14 -13 -1 0 -22 13 -1 28 -14 22 17Z';
  return [
    inked('M-21 8C-24 -20 24 -20 21 8Z', 'red') + inked(points, 'gold'),
    inked(roundRect(-24, 15, 48, 11, 3), 'gold', 2.6) + line('M-19 20.5H19', DEEP_RED, 2.4),
    bothSides(bead(-27, -16, 3.6, 'white') + bead(-14, 9, 2.6, 'jade')) +
      bead(0, -25, 4.4, 'white') +
      bead(0, 4, 6, 'red'),
  ].join('');
}
