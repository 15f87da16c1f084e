import { roughWidth } from '../../base/fonts';
import { caption, type Metal, type TextLook, word } from '../../base/lettering';
import type { Picture } from '../../outputs';
import { centred, each } from '../declare';

/** There are hundreds of word images, and all of them load before the game starts. */
export const WORD_DENSITY = 1.5;

/** Words by the name of their picture. */
export type Words = Record<string, string>;

const even = (length: number) => 2 * Math.ceil(length / 2);

export interface BrushLook {
  size: number;
  metal?: Metal;
  /** Longer words are set smaller. */
  maxWidth?: number;
  density?: number;
}

/** A picture as wide as its words. */
export function brushWord(name: string, words: string, look: BrushLook): Picture {
  const { size, metal, maxWidth = 600, density = WORD_DENSITY } = look;
  const fitted = Math.min(size, maxWidth / roughWidth(words, 1.02));
  const box = [even(roughWidth(words, fitted * 1.02) + fitted * 0.2), even(size * 1.26)] as const;
  return centred(name, box, () => word(0, -1, words, fitted, { metal }), {
    bleed: even(size * 0.15),
    density,
  });
}

export function brushWords(table: Words, look: BrushLook): Picture[] {
  return each('word', table, (name, words) => brushWord(name, words, look));
}

/** Plain words with an ink outline, as below an icon. */
export function captions(table: Words, size: number, look: TextLook = {}): Picture[] {
  return each('word', table, (name, words) => {
    const box = [even(roughWidth(words, size) + 8), even(size * 1.3)] as const;
    return centred(name, box, () => caption(0, 0, words, size, look), { bleed: 2, density: WORD_DENSITY });
  });
}
