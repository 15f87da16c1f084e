import { caption, digits, type Metal } from '../base/lettering';
import { INK } from '../base/palette';
import { at } from '../base/svg';
import { boxed, each } from './declare';

const NUMERALS = '0123456789+-.%/:x';
const UNITS = '千万亿';
const BATTLE_GLYPHS = `${NUMERALS}${UNITS}暴击闪避`;

/** One row of equal cells. A Chinese character takes the whole cell, a digit only `advance` of it. */
function sheet(
  name: string,
  glyphs: string,
  [cell, h, advance]: readonly [number, number, number],
  draw: (glyph: string) => string,
  density?: number,
) {
  const row = () => [...glyphs].map((glyph, i) => at((i + 0.5) * cell, h / 2, draw(glyph))).join('');
  return boxed(name, [cell * glyphs.length, h], row, { glyphs, advance, bleed: 0, ...(density && { density }) });
}

/** Wide characters are set smaller, so that they leave no gaps between them. */
function leaning(glyph: string, size: number, metal: Metal): string {
  const isWide = glyph > '\u2e7f';
  const squeeze = glyph === '%' ? 0.7 : 1;
  return at(0, 0, digits(0, isWide ? -1 : -2, glyph, isWide ? size * 0.82 : size, metal), [squeeze, 1]);
}

/** The commonest numbers of a fight are shown small, on sand and on armour: even strokes in a thick outline, and no metal. */
function plain(glyph: string, face: string): string {
  const size = glyph > '\u2e7f' ? 27 : 35;
  const coat = (fill: string, outlineWidth: number, drop = 0) =>
    caption(0, drop - 2, glyph, size, { fill, outline: fill, outlineWidth });
  return `<g transform="skewX(-8)">${coat(INK, 9, 1.5)}${coat(INK, 9)}${coat(face, 1.2)}</g>`;
}

const BATTLE_SHEETS: Record<string, Metal> = {
  lvshuzi: 'jade',
  huangshuzi: 'gold',
};
const PLAIN_SHEETS = { baishuzi: '#FFFFFF', hongshuzi: '#FF7458' };
/** The golden digits also show the new level, more than twice their size. */
const ENLARGED = 4;
const AMOUNT_SHEETS = { num_UI: '#FFFDF2', num1_UI: '#FF6A4A' };

export default [
  ...each('res', BATTLE_SHEETS, (name, metal) =>
    sheet(
      name,
      BATTLE_GLYPHS,
      [36, 44, 23],
      (glyph) => leaning(glyph, 36, metal),
      metal === 'gold' ? ENLARGED : undefined,
    ),
  ),
  ...each('res', PLAIN_SHEETS, (name, face) => sheet(name, BATTLE_GLYPHS, [36, 44, 24], (glyph) => plain(glyph, face))),
  sheet('res/huangshuzi1', NUMERALS, [36, 44, 23], (glyph) => leaning(glyph, 36, 'gold')),
  sheet('res/vip_shuzi', '0123456789+-vip', [60, 72, 38], (glyph) => digits(0, -3, glyph.toUpperCase(), 58)),
  ...each('res', AMOUNT_SHEETS, (name, fill) =>
    sheet(name, NUMERALS + UNITS, [22, 26, 12], (glyph) =>
      at(0, 0, caption(0, 0, glyph, UNITS.includes(glyph) ? 18 : 20, { fill, outlineWidth: 4 }), [
        glyph === '%' ? 0.75 : 1,
        1,
      ]),
    ),
  ),
];
