// Types for imports that bring none: the little that we use of them.

declare module 'opentype.js' {
  export interface Font {
    unitsPerEm: number;
    charToGlyphIndex(character: string): number;
    charToGlyph(character: string): { advanceWidth: number };
  }
  const opentype: { parse(file: ArrayBufferLike, options: { lowMemory: boolean }): Font };
  export default opentype;
}

declare module 'subset-font' {
  export default function subsetFont(
    font: Buffer,
    text: string,
    options: { targetFormat: 'woff2' | 'sfnt'; noLayoutClosure?: boolean },
  ): Promise<Buffer>;
}

declare module 'maxrects-packer/dist/maxrects-packer.mjs' {
  export { MaxRectsPacker } from 'maxrects-packer';
}

declare module '*?raw' {
  const source: string;
  export default source;
}
