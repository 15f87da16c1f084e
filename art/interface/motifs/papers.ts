/*
 * Draws paper things and small charts as SVG strings around 0,0. Calendar and scroll are shells
 * that take a ready drawn face as markup, and taskList fills a scroll in this way. The other
 * functions are complete motifs that layer their own pieces from back to front.
 */
import { inked, type Paint } from '../../base/materials';
import { rect, roundRect } from '../../base/outlines';
import { COLOR } from '../../base/palette';
import { at, line, path, repeat } from '../../base/svg';
import { bead, bothSides } from '../../icons/marks';
import { character, THIN } from './parts';

const WRITING = '#7B5A3C';

/**
 * The stroke has the fill's own colour, so it thickens the tick by 1.5 all round and rounds its
 * corners.
 */
export function tickMark(): string {
  return path(
    'M-13 9L-4 18Q3 5 16 -1Q6 9 -3 24Q-9 16 -13 9Z',
    COLOR.red,
    `stroke="${COLOR.red}" stroke-width="3" stroke-linejoin="round"`,
  );
}

/**
 * The face is painted last, over head and rings; the page below the head is free from y -7 to 27.
 */
export function calendar(face: string, head: Paint = 'red'): string {
  const rings = bothSides(inked(roundRect(-17, -28, 5, 14, 2.5), 'gold', THIN));
  return inked(rect(-25, -20, 50, 47), 'silk') + inked(rect(-25, -20, 50, 13), head) + rings + face;
}

/** An open scroll between two rods. */
export function scroll(face: string, paper: Paint = 'silk'): string {
  // The rods are painted after the face and cover it beyond y -18.5 and 18.5, so a face has 37 of
  // clear height.
  const rod = (y: number) =>
    inked(roundRect(-28, y - 2.5, 56, 5, 2.5), 'gold', THIN) + inked(roundRect(-23, y - 4.5, 46, 9, 3), 'red', 2.6);
  return inked(rect(-20, -22, 40, 44), paper) + face + rod(-23) + rod(23);
}

export function taskList(): string {
  const row = (i: number) =>
    line(`M-14 ${i * 10 - 10}l3 3 5 -6`, COLOR.red, 2.6) + line(`M-1 ${i * 10 - 10}H14`, WRITING, 2.8);
  return scroll(repeat(3, row));
}

export function letter(): string {
  const folds = line('M-27 19L-6 0M27 19L6 0', '#B88F55', 1.8);
  return at(
    0,
    0,
    inked(rect(-27, -19, 54, 38), 'silk') + folds + inked('M-27 -19H27L0 6Z', 'white', THIN) + bead(0, 3, 7, 'red'),
    1,
    -6,
  );
}

export function foldedMap(): string {
  // Neighbouring panels share their fold corners, such as -10 -22 and -10 20; moving one alone
  // would open a gap.
  const panels =
    inked('M-28 -16L-10 -22V20L-28 26ZM10 -16L28 -22V20L10 26Z', 'silk') +
    inked('M-10 -22L10 -16V26L-10 20Z', '#DCC08C', THIN);
  const route = line('M-22 16Q-14 2 -4 10T14 6', COLOR.red, 2.4);
  return (
    panels +
    path('M-25 0L-19 -11 -13 -2Z', '#2E9A62') +
    route +
    inked('M13 8V-28H16V8Z', 'wood', THIN) +
    inked('M16 -27L31 -20 16 -13Z', 'red', THIN)
  );
}

export function speechBubbles(): string {
  // The tail points down to the left; the jade bubble is mirrored, so its tail points right.
  const bubble = 'M-13 -14H13Q20 -14 20 -7V4Q20 11 13 11H-3L-13 19V11Q-20 11 -20 4V-7Q-20 -14 -13 -14Z';
  const dots = repeat(3, (i) => bead(i * 9 - 9, -1.5, 2, 'red'));
  return at(9, 10, inked(bubble, 'jade'), [-1, 1]) + at(-8, -11, inked(bubble, 'white') + dots);
}

export function barChart(): string {
  // Without as const, h would be typed as number or string and 22 - h would not compile. Bars grow
  // up from y 22: height 48 starts at -26.
  const bars = [
    [26, 'blue'],
    [48, 'red'],
    [36, 'jade'],
  ] as const;
  return (
    bars.map(([h, paint], i) => inked(rect(i * 17 - 24, 22 - h, 14, h), paint)).join('') +
    inked(rect(-28, 21, 56, 6), 'gold')
  );
}

export function podium(): string {
  // Here x is the middle of the step and h rises from the floor at 27. The centre step is drawn
  // last because it overlaps its neighbours by 1.
  const step = (x: number, h: number, paint: Paint) => inked(rect(x - 10, 27 - h, 20, h), paint);
  const crown = inked('M-10 -12L-13 -26 -6 -20 0 -29 6 -20 13 -26 10 -12Z', 'gold', 2.6);
  return step(-19, 24, 'blue') + step(19, 17, 'jade') + step(0, 36, 'red') + character('1', 7, 24) + crown;
}
