import { text } from '../base/lettering';
import { inked, type Paint } from '../base/materials';
import { circle, starOutline } from '../base/outlines';
import { INK } from '../base/palette';
import { disc, line, path } from '../base/svg';

// Icons are drawn 60 units wide around 0,0. These are the small marks that they share.

export const GOLD_LINE = '#FFE49A';
export const PALE_GOLD = '#FFF3C0';

/** A part with the thinner outline of a detail. */
export const detail = (outline: string, material: Paint) => inked(outline, material, 2);

export const bead = (x: number, y: number, r: number, material: Paint) =>
  detail(circle(x, y, r), material) + disc(x - r * 0.3, y - r * 0.35, r * 0.26, '#FFFFFFC0');

/** A cord, a stalk or a handle. */
export const cord = (d: string, color: string, width = 2.4) => line(d, INK, width + 2.4) + line(d, color, width);

export const gleam = (d: string, width = 2) => line(d, '#FFFFFF', width, 0.7);

export const engraving = (d: string, width = 1.4) => line(d, INK, width, 0.55);

export const glint = (x: number, y: number, r: number) => path(starOutline(x, y, r, 4, 0.22), '#FFFFFF');

/** One character, heavy enough to be read at 40 px. */
export function glyph(character: string, y: number, size: number, fill = PALE_GOLD, outline: string = INK): string {
  return text(0, y, character, size, { font: 'serif', fill, outline, outlineWidth: size * 0.13 });
}

/** A drawing and its mirror image. */
export const bothSides = (drawing: string) => `${drawing}<g transform="scale(-1 1)">${drawing}</g>`;
