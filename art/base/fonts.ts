/*
 * Keeps the table of fonts and answers questions about them by name: where the file is, which SVG
 * attributes select it, and whether it has the characters of a text. Only canWrite opens a font.
 */
import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import opentype, { type Font } from 'opentype.js';

/** `centre` is the optical centre above the base line, in font sizes. */
export const FONTS = {
  sans: { file: 'noto-sans-sc/500Medium/NotoSansSC_500Medium.ttf', family: 'Noto Sans SC', weight: 500, centre: 0.36 },
  bold: { file: 'noto-sans-sc/700Bold/NotoSansSC_700Bold.ttf', family: 'Noto Sans SC', weight: 700, centre: 0.36 },
  serif: {
    file: 'noto-serif-sc/900Black/NotoSerifSC_900Black.ttf',
    family: 'Noto Serif SC',
    weight: 900,
    centre: 0.355,
  },
  brush: {
    file: 'ma-shan-zheng/400Regular/MaShanZheng_400Regular.ttf',
    family: 'Ma Shan Zheng',
    weight: 400,
    centre: 0.33,
  },
} as const;
export type FontName = keyof typeof FONTS;

export function fontFile(font: FontName): string {
  return createRequire(import.meta.url).resolve(`@expo-google-fonts/${FONTS[font].file}`);
}

export function fontAttributes(font: FontName): string {
  return `font-family="${FONTS[font].family}" font-weight="${FONTS[font].weight}"`;
}

/**
 * Filled on first use, so each font is read and parsed once per process.
 */
const parsed: Partial<Record<FontName, Font>> = {};

function glyphsOf(font: FontName): Font {
  parsed[font] ??= opentype.parse(readFileSync(fontFile(font)).buffer, { lowMemory: true });
  return parsed[font];
}

export function canWrite(words: string, font: FontName): boolean {
  // Glyph 0 stands for a missing character. Spaces pass without a look into the font, and an empty
  // text counts as writable.
  return [...words].every((character) => character === ' ' || glyphsOf(font).charToGlyphIndex(character) > 0);
}

/** Width of a line without opening the font, which is slow: Chinese characters are square, others about 0.6 wide. */
export function roughWidth(words: string, size: number): number {
  // At size 10, a Latin letter and a Chinese character together come to 6 + 10 = 16.
  return [...words].reduce((width, character) => width + (character > '\u2e7f' ? size : size * 0.6), 0);
}
