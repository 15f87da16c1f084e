import { text } from '../../base/lettering';
import { inked, type Paint } from '../../base/materials';
import { circle } from '../../base/outlines';
import { at } from '../../base/svg';

// Motifs are the things on menu and activity icons: 60 units wide, drawn around 0,0.

export const GOLD_LINE = '#FFD87A';
export const DEEP_RED = '#8A1A10';
/** The outline of the smaller pieces within a motif. */
export const THIN = 2.2;

export function character(words: string, y: number, size: number, fill = '#FFF3C0'): string {
  return text(0, y, words, size, { font: 'serif', fill });
}

export function ball(x: number, y: number, r: number, material: Paint): string {
  return inked(circle(x, y, r), material, THIN);
}

/** The drawing and its mirror image. */
export function paired(drawing: string): string {
  return drawing + at(0, 0, drawing, [-1, 1]);
}

/** A gold ingot, 32 wide at scale 1. */
export function ingot(x: number, y: number, scale = 1): string {
  const crown = inked('M-8.5 -1C-9 -12 9 -12 8.5 -1Z', 'gold', THIN);
  const boat = inked(
    'M-16 -5C-13 -9 -9 -7 -8 -3 -5 1 5 1 8 -3 9 -7 13 -9 16 -5 15 5 11 12 6 12H-6C-11 12 -15 5 -16 -5Z',
    'gold',
    THIN,
  );
  return at(x, y, crown + boat, scale);
}

/** A coin with its square hole. */
export function coin(x: number, y: number, r: number, material: Paint = 'gold'): string {
  const hole = r * 0.3;
  return (
    ball(x, y, r, material) + inked(`M${x - hole} ${y - hole}h${2 * hole}v${2 * hole}h${-2 * hole}Z`, '#3A1612', 0)
  );
}

export function upArrow(x: number, y: number, scale = 1): string {
  return at(x, y, inked('M0 -13L12 1H5V12H-5V1H-12Z', 'jade'), scale);
}
