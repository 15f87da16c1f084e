// Types for imports that bring none: the little that we use of them.

declare module 'opentype.js' {
  // The coordinates are optional because each type uses its own: M and L have only x and y, Q adds
  // the control point x1, y1, C adds a second one, and Z has none.
  export interface PathCommand {
    type: 'M' | 'L' | 'Q' | 'C' | 'Z';
    x?: number;
    y?: number;
    x1?: number;
    y1?: number;
    x2?: number;
    y2?: number;
  }
  interface Path {
    commands: PathCommand[];
  }
  interface Glyph {
    advanceWidth: number;
    path: Path;
  }
  export interface Font {
    unitsPerEm: number;
    ascender: number;
    descender: number;
    charToGlyphIndex(character: string): number;
    charToGlyph(character: string): Glyph;
    toArrayBuffer(): ArrayBuffer;
  }
  const opentype: {
    parse(file: ArrayBufferLike, options: { lowMemory: boolean }): Font;
    Path: new () => Path;
    Glyph: new (options: { name: string; unicode?: number; advanceWidth: number; path: Path }) => Glyph;
    Font: new (options: {
      familyName: string;
      styleName: string;
      unitsPerEm: number;
      ascender: number;
      descender: number;
      glyphs: Glyph[];
    }) => Font;
  };
  export default opentype;
}

declare module 'subset-font' {
  export default function subsetFont(
    font: Buffer,
    text: string,
    options: { targetFormat: 'woff2' | 'sfnt'; noLayoutClosure?: boolean },
  ): Promise<Buffer>;
}

/**
 * The export must stay inside its block: an import or export at the top level would turn the file
 * into a module, and the blocks would then extend existing modules instead of declaring them.
 */
declare module 'maxrects-packer/dist/maxrects-packer.mjs' {
  export { MaxRectsPacker } from 'maxrects-packer';
}

declare module '*?raw' {
  const source: string;
  export default source;
}
