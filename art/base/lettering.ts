/*
 * Builds the SVG markup of lettering, from plain labels to metallic word images. `text` sets the
 * baseline, escapes the words and writes a single element, and the other functions call it. `word`
 * and `digits` stack copies of the same text from the widest outline to the narrowest, so that a
 * rim of each lower coat stays visible. The metal chosen supplies the gradient and the two rim
 * colours.
 */
import { canWrite, FONTS, type FontName, fontAttributes } from './fonts';
import { raised } from './light';
import { COLOR, INK } from './palette';
import { lin, type Stop } from './svg';

export interface TextLook {
  font?: FontName;
  fill?: string;
  align?: 'start' | 'middle' | 'end';
  outline?: string;
  outlineWidth?: number;
  spacing?: number;
}

/** One line, centred on x unless aligned otherwise, its optical centre at y. */
export function text(x: number, y: number, words: string, size: number, look: TextLook = {}): string {
  const { font = 'sans', fill = COLOR.text, align = 'middle', outline, outlineWidth = size * 0.16, spacing = 0 } = look;
  // SVG places text by its baseline, and y grows downwards, so the baseline goes below y by a
  // share of the size that depends on the font.
  const baseLine = (y + size * FONTS[font].centre).toFixed(2);
  // `paint-order` puts the stroke under the fill. Only its outer half shows, so an outline of 6
  // adds a rim of 3 and does not thin the letters.
  const stroke = outline
    ? `stroke="${outline}" stroke-width="${outlineWidth}" stroke-linejoin="round" paint-order="stroke"`
    : '';
  // The ampersand has to go first: in the other order "<" would become "&lt;" and then "&amp;lt;".
  const escaped = words.replaceAll('&', '&amp;').replaceAll('<', '&lt;');
  return `<text x="${x}" y="${baseLine}" ${fontAttributes(font)} font-size="${size}" fill="${fill}" text-anchor="${align}" letter-spacing="${spacing}" ${stroke}>${escaped}</text>`;
}

/** Cream text with an ink outline, for dark grounds and the scene. */
export function caption(x: number, y: number, words: string, size: number, look: TextLook = {}): string {
  // The floor of 2.5 applies to sizes below about 14.7, where 17% would give a thinner outline.
  const outlineWidth = Math.max(2.5, size * 0.17);
  // `look` comes last, so callers can replace these defaults. A key passed as undefined replaces
  // them too, and `text` then uses its own default, which for `outline` is none.
  return text(x, y, words, size, { font: 'bold', fill: COLOR.cream, outline: INK, outlineWidth, ...look });
}

/**
 * Offsets rise within a fill. `outer` must stay a hex colour of six digits, because `word` appends
 * two digits of alpha to it.
 */
const METALS = {
  gold: {
    fill: [
      ['#FFFDEB', 0.14],
      ['#FFEE9E', 0.38],
      ['#FFC443', 0.6],
      ['#EE8F1F', 0.78],
      ['#FFDB7A', 0.94],
    ],
    inner: '#7A2E0C',
    outer: '#260804',
  },
  red: {
    fill: [
      ['#FFF6D2', 0.14],
      ['#FFB765', 0.36],
      ['#FF5630', 0.6],
      ['#D41E14', 0.9],
    ],
    inner: '#6A0A06',
    outer: '#2A0403',
  },
  fire: {
    fill: [
      ['#FFFFF0', 0.16],
      ['#FFF08A', 0.36],
      ['#FFB52E', 0.54],
      ['#FF6A1E', 0.72],
      ['#E8301A', 0.9],
    ],
    inner: '#7A120A',
    outer: '#260403',
  },
  jade: {
    fill: [
      ['#F6FFE6', 0.12],
      ['#B2F0B4', 0.38],
      ['#62DC9C', 0.64],
      ['#2CA872', 0.9],
    ],
    inner: '#074231',
    outer: '#031C15',
  },
  silver: {
    fill: [
      ['#FFFFFF', 0.12],
      ['#E3EEF2', 0.4],
      ['#BFD3DC', 0.66],
      ['#8CA6B4', 0.9],
    ],
    inner: '#2B3B45',
    outer: '#0D161C',
  },
  blue: {
    fill: [
      ['#F4FDFF', 0.12],
      ['#B5E8FF', 0.38],
      ['#4FAEF0', 0.64],
      ['#3C8CE0', 0.9],
    ],
    inner: '#0F3768',
    outer: '#061730',
  },
  violet: {
    fill: [
      ['#FFF6FF', 0.12],
      ['#F0C6FF', 0.38],
      ['#C276F0', 0.64],
      ['#A556E0', 0.9],
    ],
    inner: '#3E1268',
    outer: '#1A0630',
  },
} as const satisfies Record<string, { fill: readonly Stop[]; inner: string; outer: string }>;
export type Metal = keyof typeof METALS;

export interface WordLook extends Pick<TextLook, 'font' | 'align' | 'spacing'> {
  metal?: Metal;
}

/** Word image in brush lettering: two outlines, gradient, bevel. */
export function word(x: number, y: number, words: string, size: number, look: WordLook = {}): string {
  const { metal = 'gold', align, spacing = size * 0.02 } = look;
  const { fill, inner, outer } = METALS[metal];
  // The brush font lacks rare characters.
  const font = look.font ?? (canWrite(words, 'brush') ? 'brush' : 'serif');
  // Fill and outline share one paint, so a coat is a solid, fattened copy of the letters. `drop`
  // lowers it by a share of the size.
  const coat = (color: string, width: number, drop = 0) =>
    text(x, y + size * drop, words, size, {
      font,
      align,
      spacing,
      fill: color,
      outline: color,
      outlineWidth: size * width,
    });
  // Back to front: two translucent shadows, two rims, the face. At size 100 the outer rim reaches
  // 10 beyond the letters and the inner one 5.5. Only the face gets the bevel, as that filter is
  // slow.
  return [
    coat(`${outer}30`, 0.26, 0.07),
    coat(`${outer}48`, 0.2, 0.07),
    coat(outer, 0.2, 0.025),
    coat(inner, 0.11),
    raised(coat(lin(fill), 0.025), size * 0.016, size * 0.05, 0.55, 16),
  ].join('');
}

/** Numbers in heavy serif, leaning 8 degrees. */
export function digits(x: number, y: number, number: string, size: number, metal: Metal = 'gold'): string {
  const { fill, inner, outer } = METALS[metal];
  // The text is drawn around 0,0 and moved afterwards, since a skew shifts points in proportion to
  // their y. Skewed in place at y = 500, it would land about 70 units to the side.
  const coat = (color: string, width: number, drop = 0) =>
    text(0, size * drop, number, size, { font: 'serif', fill: color, outline: color, outlineWidth: size * width });
  const face = raised(coat(lin(fill), 0.012), size * 0.014, size * 0.03, 0.4, 16);
  return `<g transform="translate(${x} ${y}) skewX(-8)">${coat(outer, 0.2, 0.045)}${coat(inner, 0.11)}${face}</g>`;
}
