import { text } from '../../base/lettering';
import { inked, type Paint } from '../../base/materials';
import { at } from '../../base/svg';
import { bead, PALE_GOLD } from '../../icons/marks';
import { ingot } from '../../icons/money';

// Motifs are the things on menu and activity icons: 60 units wide, drawn around 0,0.

export const DEEP_RED = '#8A1A10';
/** The outline of the smaller pieces within a motif. */
export const THIN = 2.2;

export function character(words: string, y: number, size: number, fill = PALE_GOLD): string {
  return text(0, y, words, size, { font: 'serif', fill });
}

/** A coin with its square hole. */
export function coin(x: number, y: number, r: number, material: Paint = 'gold'): string {
  const hole = r * 0.3;
  return (
    bead(x, y, r, material) + inked(`M${x - hole} ${y - hole}h${2 * hole}v${2 * hole}h${-2 * hole}Z`, '#3A1612', 0)
  );
}

export function upArrow(x: number, y: number, scale = 1): string {
  return at(x, y, inked('M0 -13L12 1H5V12H-5V1H-12Z', 'jade'), scale);
}

/** An ingot that is 32 wide at scale 1. */
export function ingotAt(x: number, y: number, scale = 1): string {
  return at(x, y, ingot(), scale * 0.56);
}
