/*
 * Declares the cell pictures as a list of names, sizes and drawing functions. Each quality yields
 * a ground and a rim of the same size, which fit when laid over each other.
 */
import { text } from '../base/lettering';
import { raised } from '../base/light';
import { inked } from '../base/materials';
import { QUALITIES } from '../base/palette';
import { CELL, cellGround, cellRim, gem, slot } from './blocks/cells';
import { boxed, centred, sliced } from './declare';

const SIZE = [CELL, CELL] as const;
/**
 * Indexed by quality, so the order matters: 4 gives `pz_huang`, the first rim with corner pieces.
 */
const COLOR_NAMES = ['bai', 'lv', 'lan', 'zi', 'huang', 'cheng', 'hong'];

/** The red rim with a golden pennant in its upper left corner, where it does not stretch. */
function godRim(): string {
  const pennant = raised(inked('M9 0H44C36 6 34 16 25 25 16 34 6 36 0 44V9A9 9 0 0 0 9 0Z', 'gold', 2.4), 0.7, 2);
  return (
    cellRim(6) + pennant + text(16, 16, '神', 18, { font: 'serif', fill: '#8A0F0A' }) + gem(CELL - 8, CELL - 8, 4, 6)
  );
}

function padlock(): string {
  const shackle = inked('M-17 -2V-12C-17 -30 17 -30 17 -12V-2H10V-12C10 -21 -10 -21 -10 -12V-2Z', 'steel');
  // Starts at -5, above the shackle's ends at -2, and is painted later to cover them.
  const body = inked('M-22 -5H22C27 4 27 14 19 20 12 24 6 22 0 28 -6 22 -12 24 -19 20 -27 14 -27 4 -22 -5Z', 'gold');
  return raised(shackle + body, 0.9, 2.4) + inked('M-2 9A4.5 4.5 0 1 1 2 9L3.5 18H-3.5Z', '#4A1C06', 0);
}

/**
 * The margins of `pz_hong2` are uneven because 52 and 56 must hold the pennant, 44 long, while 19
 * and 21 hold the gem, which begins 12 from the far edges.
 */
export default [
  sliced('tongyong/slot', SIZE, 16, slot),
  ...QUALITIES.flatMap((quality) => [
    boxed(`tongyong/cell_${quality}`, SIZE, () => cellGround(quality), { bleed: 4 }),
    sliced(`tongyong/pz_${COLOR_NAMES[quality]}`, SIZE, 16, () => cellRim(quality)),
  ]),
  sliced('tongyong/pz_hong2', SIZE, [52, 19, 21, 56], godRim),
  centred('tongyong/suo1', [64, 64], padlock),
  centred('tongyong/tianjiawujiang', [64, 64], () =>
    raised(inked('M-6 -22H6V-6H22V6H6V22H-6V6H-22V-6H-6Z', 'jade', 4), 1.2, 2.6),
  ),
];
