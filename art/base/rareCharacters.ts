import { readFileSync } from 'node:fs';
import opentype, { type PathCommand } from 'opentype.js';
import { fontFile } from './fonts';

interface Part {
  /** The character that lends its strokes, and which of its closed outlines they are; all unless given. */
  from: string;
  outlines?: number[];
  /** Font units: where the part is moved, after it has been scaled. */
  x?: number;
  y?: number;
  scale?: [x: number, y: number];
}

/** Generals whose names the brush cannot write: their characters are put together from those that it can. */
export const RARE: Record<string, Part[]> = {
  惇: [
    { from: '恨', outlines: [0, 1], x: -10 },
    { from: '淳', outlines: [1, 3, 4, 6], x: -10 },
  ],
  郃: [
    { from: '合', scale: [0.62, 0.9], x: 30, y: 20 },
    { from: '邵', outlines: [2, 3], x: 20 },
  ],
  彧: [
    { from: '或', x: 20 },
    { from: '彤', outlines: [3], scale: [0.62, 0.62], x: -250, y: -250 },
    { from: '彤', outlines: [3], scale: [0.62, 0.62], x: -170, y: -330 },
  ],
};

function outlinesOf(commands: PathCommand[]) {
  const outlines: PathCommand[][] = [];
  for (const command of commands) {
    if (command.type === 'M') outlines.push([]);
    outlines.at(-1)?.push(command);
  }
  return outlines;
}

export function rareCharacters(): Uint8Array {
  const brush = opentype.parse(readFileSync(fontFile('brush')).buffer, { lowMemory: true });
  const strokes = ({ from, outlines, x = 0, y = 0, scale: [sx, sy] = [1, 1] }: Part) =>
    outlinesOf(brush.charToGlyph(from).path.commands)
      .filter((_, index) => !outlines || outlines.includes(index))
      .flat()
      .map(({ type, ...points }) => {
        const moved = Object.entries(points).map(([key, at]) => [key, key.startsWith('x') ? at * sx + x : at * sy + y]);
        return { type, ...Object.fromEntries(moved) } as PathCommand;
      });
  const glyphs = Object.entries(RARE).map(([character, parts]) => {
    const path = new opentype.Path();
    path.commands = parts.flatMap(strokes);
    const unicode = character.codePointAt(0);
    return new opentype.Glyph({ name: `uni${unicode?.toString(16)}`, unicode, advanceWidth: 880, path });
  });
  const blank = new opentype.Glyph({ name: '.notdef', advanceWidth: 880, path: new opentype.Path() });
  const { unitsPerEm, ascender, descender } = brush;
  const names = { familyName: 'Brush Rare', styleName: 'Regular' };
  const font = new opentype.Font({ ...names, unitsPerEm, ascender, descender, glyphs: [blank, ...glyphs] });
  return new Uint8Array(font.toArrayBuffer());
}
