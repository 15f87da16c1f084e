/*
 * Draws coins, ingots, dice and chests, and piles things into heaps. Since SVG paints later shapes
 * over earlier ones, the order in which the strings are joined decides what lies in front. A
 * treasure chest shows how the parts combine: ingot is repeated by heap, and chest puts that heap
 * between its lid and its box.
 */
import { points } from '../base/geometry';
import { inked, type Paint } from '../base/materials';
import { circle, rect, roundRect } from '../base/outlines';
import { cycle } from '../base/random';
import { at, lin, line, oval, repeat } from '../base/svg';
import { bead, bothSides, detail, engraving, GOLD_LINE, gleam, glint } from './marks';

export function ingot(metal: Paint = 'gold'): string {
  // The far rim comes first, then the mound, then the front of the hull, which hides the lower
  // edges of both.
  return [
    inked('M-29 -10C-20 -18 20 -18 29 -10L0 8Z', metal),
    inked('M-15 -2C-17 -26 17 -26 15 -2L0 6Z', metal, 2.4),
    inked(
      'M-29 -10C-22 -10 -18 -6 -14 -3C-7 2 7 2 14 -3C18 -6 22 -10 29 -10C27 8 20 20 11 21H-11C-20 20 -27 8 -29 -10Z',
      metal,
    ),
    oval(-5, -13, 5, 2.8, '#FFFFFFD0'),
    gleam('M-22 -3C-20 5 -17 10 -13 13'),
  ].join('');
}

/** A cash coin with its square hole. */
export function cash(metal: Paint = 'steel'): string {
  // One mark above the hole, repeated at 0, 90, 180 and 270 degrees.
  const strokes = repeat(4, (side) => at(0, 0, engraving('M-4 -17H4M0 -19.5V-12M-4.5 -13H4.5', 1.8), 1, side * 90));
  return (
    inked(circle(0, 0, 27), metal) +
    engraving(circle(0, 0, 22), 1.8) +
    strokes +
    inked(rect(-6, -6, 12, 12), '#3A3036', 3) +
    gleam('M-23 -8A24.5 24.5 0 0 1 -8 -23')
  );
}

/** Where the pieces of a heap lie, from its lowest row up. */
const HEAP = points('0,0 -15,-2 15,-2 -7,-11 8,-12 -22,-10 22,-11 0,-21 -14,-20 15,-21');

/** Up to ten things piled on each other, standing on 0,0. */
export function heap(count: number, thing: string): string {
  // Five pieces make rows of three and two; ten make three, four and three. A count above ten
  // still gives ten, and 0 gives an empty string. The tilt is chosen before the list is reversed,
  // so a piece keeps it. Reversing paints the upper rows first and leaves the lowest in front.
  return HEAP.slice(0, count)
    .map(([x, y], index) => at(x, y * 1.15, thing, 0.42, cycle([0, -12, 10, 8, -9], index)))
    .reverse()
    .join('');
}

/** A lacquer chest with bronze bands; given `contents`, its lid stands open. */
export function chest(lacquer: Paint = 'red', contents?: string, bands: Paint = 'gold'): string {
  const box =
    inked('M-27 0H27L25 25H-25Z', lacquer) +
    bothSides(detail('M-21 0H-14V25H-20Z', bands) + detail(rect(-27, 22, 11, 6), bands)) +
    detail(rect(-28, -2, 56, 5), bands);
  const lock = detail('M-7 -5H7V7C7 11 2 12 0 15C-2 12 -7 11 -7 7Z', bands) + bead(0, 4, 2.6, 'jade');
  // Compared with undefined so that an empty string still counts as contents and gives an open,
  // empty chest.
  if (contents !== undefined) {
    const lid =
      inked('M-25 -2L-28 -22Q0 -33 28 -22L25 -2Z', bands) +
      detail('M-21 -2L-23.5 -19Q0 -28 23.5 -19L21 -2Z', lin(['#6A1A12', '#FFD060']));
    // The contents cover the lid behind them, and the box then covers their lower part, so they
    // seem to stand inside.
    return lid + contents + box + lock;
  }
  const lid =
    inked('M-27 0V-8C-27 -18 -21 -23 -14 -23H14C21 -23 27 -18 27 -8V0Z', lacquer) +
    bothSides(detail('M-21 0V-10C-21 -17 -19 -21 -16 -23.5H-9C-12 -20 -14 -16 -14 -10V0Z', bands)) +
    line('M0 -19L5 -14L0 -9L-5 -14Z', GOLD_LINE, 1.6);
  return lid + box + lock;
}

export const treasureChest = (lacquer: Paint = 'red') =>
  chest(lacquer, at(0, -2, heap(5, ingot()), 0.95) + glint(17, -19, 7));

const PIPS = [
  '0,0',
  '-1,1 1,-1',
  '-1,1 0,0 1,-1',
  '-1,-1 1,-1 -1,1 1,1',
  '-1,-1 1,-1 0,0 -1,1 1,1',
  '-1,-1 1,-1 -1,0 1,0 -1,1 1,1',
];

/** As on Chinese dice, the one and the four are red. */
export function die(face: number): string {
  const pip = face === 1 || face === 4 ? '#D8281C' : '#1E4E8C';
  // The pips are laid out from -1 to 1 and moved up by 3, because the white face spans -26 to 20
  // and has its middle at -3. A single pip gets a radius of 9 instead of 4.8.
  const pips = points(cycle(PIPS, face - 1)).map(([x, y]) =>
    oval(x * 11, y * 11.5 - 3, face === 1 ? 9 : 4.8, face === 1 ? 9 : 4.8, pip),
  );
  return (
    inked(roundRect(-24, -26, 48, 53, 10), '#C9A872') +
    inked(roundRect(-23, -26, 46, 46, 9), lin(['#FFFFFF', '#F6E9CC']), 0) +
    pips.join('')
  );
}
