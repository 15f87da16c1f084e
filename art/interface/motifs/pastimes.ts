/*
 * Draws motifs of games, festivals and gifts, plus a gear, as SVG strings around 0,0. Round or
 * fanned motifs define one piece as a function of its index and let repeat turn it into place.
 * Hubs, cups and discs are joined afterwards to hide where those pieces meet. Callers choose the
 * wording and the material for the fortune sticks; the other motifs are fixed.
 */
import { inked, type Paint } from '../../base/materials';
import { circle, rect, roundRect, starOutline } from '../../base/outlines';
import { INK } from '../../base/palette';
import { at, line, repeat } from '../../base/svg';
import { bead, bothSides, GOLD_LINE } from '../../icons/marks';
import { character, DEEP_RED, THIN } from './parts';

export function lantern(): string {
  // The pole comes first, so the body hides its middle and it shows above and below.
  return [
    line('M0 -30V24', INK, 3) + inked('M-4 20H4L6 31H-6Z', 'gold', THIN),
    inked('M-11 -20C-33 -16 -33 12 -11 16H11C33 12 33 -16 11 -20Z', 'red'),
    bothSides(line('M-8 -20C-21 -12 -21 8 -8 16M-3 -20C-8 -10 -8 6 -3 16', GOLD_LINE, 1.5)),
    inked(rect(-12, -25, 24, 6) + rect(-12, 15, 24, 5), 'gold', THIN),
  ].join('');
}

export function mallet(): string {
  // The head follows the handle and covers its top. The turn of -38 then brings the head's left
  // end down to about -21 3, just above the burst at -17 17.
  const head =
    inked(roundRect(-21, -26, 42, 25, 5), 'red') + bothSides(inked(roundRect(-23, -27, 8, 27, 3), 'gold', THIN));
  return (
    inked(starOutline(-17, 17, 13, 7, 0.55), 'fire', THIN) +
    at(3, 0, inked(roundRect(-3.5, -5, 7, 38, 3), 'wood') + head, 0.92, -38)
  );
}

export function prizeWheel(): string {
  const paints = ['red', 'silk', 'jade', 'silk'];
  // The tip lies at 0,0 and is moved to the hub, so sectors turn about the wheel's centre. An edge
  // at 8.4 across and 20.3 up leans about 22.5 degrees, making a sector 45 wide, and eight close
  // the circle. Four paints go round twice.
  const sector = (i: number) =>
    at(0, 2, inked('M0 0L-8.4 -20.3A22 22 0 0 1 8.4 -20.3Z', paints[i % 4] ?? 'red', 1.2), 1, i * 45);
  return (
    inked(circle(0, 2, 27), 'gold') +
    repeat(8, sector) +
    bead(0, 2, 5.5, 'gold') +
    inked('M-7 -30H7L0 -15Z', 'blue', 2.6)
  );
}

/** A cup of fortune sticks. */
export function fortuneSticks(words: string, cup: Paint): string {
  // Sticks turn about a point inside the cup, from -22 to 22 degrees in steps of 11. Odd ones
  // stand 4 higher. Their lower ends stay behind the cup, which is painted afterwards.
  const stick = (i: number) =>
    at(
      0,
      20,
      inked(rect(-2.6, i % 2 ? -50 : -46, 5.2, 40), 'silk', THIN) +
        inked(rect(-2.6, i % 2 ? -50 : -46, 5.2, 8), 'red', 0),
      1,
      i * 11 - 22,
    );
  const body = inked('M-17 -6H17L15 28H-15Z', cup) + inked(rect(-19, -8, 38, 5) + rect(-17, 25, 34, 5), 'gold', THIN);
  return repeat(5, stick) + body + character(words, 11, 20);
}

export function feast(): string {
  const bun = (x: number, y: number) =>
    at(
      x,
      y,
      inked('M0 -13C6 -8 13 -5 13 3 13 12 -13 12 -13 3 -13 -5 -6 -8 0 -13Z', 'peach', 2.6) +
        line('M0 -11Q-5 -2 -2 6', '#D2453F', 1.4),
    );
  return [
    bothSides(inked('M-14 -2C-20 -14 -27 -12 -30 -9 -28 -1 -22 2 -14 2Z', 'jade', THIN)),
    bun(0, -16) + bun(-12, -1) + bun(12, -1),
    inked('M-6 18H6L14 29H-14Z', 'gold') + inked('M-29 6H29C25 17 12 20 0 20S-25 17 -29 6Z', 'gold'),
    line('M-20 12H20', DEEP_RED, 2),
  ].join('');
}

/** The embroidered ball that a bride throws. */
export function brideBall(): string {
  const tassel = (x: number, y: number) =>
    line(`M${x} 8V${y}`, INK, 2.4) + inked(`M${x - 2.5} ${y}h5l2 11h-9Z`, 'gold', THIN);
  // Six petals at 60 degrees alternate red and peach; an odd number would put two of one colour
  // side by side.
  const petal = (i: number) =>
    at(0, -7, inked('M0 0C-11 -7 -8 -17 0 -21 8 -17 11 -7 0 0Z', i % 2 ? 'peach' : 'red', 1.4), 1, i * 60);
  return (
    tassel(-17, 15) +
    tassel(17, 15) +
    tassel(0, 20) +
    inked(circle(0, -7, 22), 'gold') +
    repeat(6, petal) +
    bead(0, -7, 4.5, 'jade')
  );
}

export function heart(): string {
  const outline = 'M0 -14C8 -32 32 -22 27 -2 24 10 10 18 0 27 -10 18 -24 10 -27 -2 -32 -22 -8 -32 0 -14Z';
  return inked(outline, 'red') + inked(starOutline(0, 2, 12), 'gold', THIN);
}

export function gearWheel(): string {
  // Teeth start at 17 from the centre, inside the disc of 21, so their roots are hidden.
  const teeth = repeat(8, (i) => at(0, 0, inked('M-6.5 -17L-5 -28H5L6.5 -17Z', 'bronze'), 1, i * 45));
  return (
    teeth +
    inked(circle(0, 0, 21), 'gold', THIN) +
    line(circle(0, 0, 14), '#A85F12', 1.6) +
    inked(rect(-6, -6, 12, 12), '#3A1612', THIN)
  );
}

export function linkedBeads(): string {
  // Stroked 10 wide in ink and then 5 in red, the path gets a dark edge of 2.5; the beads cover
  // its corner and ends.
  const cord = 'M14 -18L-17 2 14 20';
  return (
    line(cord, INK, 10) +
    line(cord, '#E0432E', 5) +
    bead(-17, 2, 11, 'jade') +
    bead(14, -18, 10, 'gold') +
    bead(14, 19, 10, 'gold')
  );
}
