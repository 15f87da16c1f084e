import { type Align, type FullLook, fullLook } from './look';
import type { Run } from './markup';

export interface Piece {
  text: string;
  look: FullLook;
  align?: Align;
  x: number;
}

export interface Line {
  pieces: Piece[];
  width: number;
  /** The largest size on the line. */
  height: number;
}

export type Measure = (text: string, look: FullLook) => number;

/** Chinese breaks anywhere, except within a number or a Latin word, before closing and after opening marks. */
const UNBREAKABLE = /\n|[（【《「“]*(?:[\w.%]+|[^\n])[，。、；：！？）】》」”…,!?)]*/gu;
const CLOSING = /^[，。、；：！？）】》」”…]$/;

export function breakLines(runs: readonly Run[], base: FullLook, maxWidth: number, measure: Measure): Line[] {
  const lines: Line[] = [];
  let line: Line | undefined;

  function startLine() {
    line = { pieces: [], width: 0, height: 0 };
    lines.push(line);
    return line;
  }

  function put(text: string, look: FullLook, align?: Align) {
    const width = measure(text, look);
    if (width > maxWidth && [...text].length > 1) {
      for (const character of text) put(character, look, align);
      return;
    }
    // A mark that starts a run of its own hangs over the edge rather than start a line.
    const fits = line && (line.width + width <= maxWidth + 0.01 || line.width === 0 || CLOSING.test(text));
    const target = line && fits ? line : startLine();
    const last = target.pieces.at(-1);
    if (last?.look === look) last.text += text;
    else target.pieces.push({ text, look, align, x: target.width });
    target.width += width;
    target.height = Math.max(target.height, look.size);
  }

  for (const run of runs) {
    const look = fullLook(run.look, base);
    for (const [token] of run.text.matchAll(UNBREAKABLE)) {
      if (token === '\n') {
        (line ?? startLine()).height ||= look.size;
        line = undefined;
      } else {
        put(token, look, run.align);
      }
    }
  }
  return lines;
}
