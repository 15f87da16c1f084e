/**
 * Numbered notation (简谱), as Chinese tunes are written. Bars of four beats are divided by `|`.
 *
 *   1 2 3 5 6   the five tones; 0 is a rest        -    one more beat for the note before
 *   6,  1'      an octave lower, an octave higher  5_   half a beat; 5__ a quarter
 *   ^5          with a grace note from above       5.   half as long again
 *   /5          slid into from the tone below
 */

export const BEATS_PER_BAR = 4;

export interface Note {
  /** In beats from the start of the line. */
  start: number;
  beats: number;
  /** Semitones above the key's first tone. */
  pitch: number;
  /** Semitones from the note to where its ornament begins: above for a grace note, below for a slide. */
  approach: number;
}

const TONES: Record<string, { pitch: number; above: number; below: number }> = {
  1: { pitch: 0, above: 2, below: -3 },
  2: { pitch: 2, above: 2, below: -2 },
  3: { pitch: 4, above: 3, below: -2 },
  5: { pitch: 7, above: 2, below: -3 },
  6: { pitch: 9, above: 3, below: -2 },
};

const SIGN = /^([\^/]?)([012356])([,']*)(_*)(\.?)$/;

function readSign(sign: string, start: number): { beats: number; note?: Note } {
  const match = SIGN.exec(sign);
  if (!match) throw new Error(`"${sign}" is no sign of the notation`);
  const [, ornament, degree = '', octaves = '', halvings = '', dot] = match;
  const beats = 0.5 ** halvings.length * (dot ? 1.5 : 1);
  const tone = TONES[degree];
  if (!tone) return { beats };
  const pitch = tone.pitch + 12 * octaves.length * (octaves.startsWith(',') ? -1 : 1);
  const approach = ornament === '^' ? tone.above : ornament === '/' ? tone.below : 0;
  return { beats, note: { start, beats, pitch, approach } };
}

/** The notes of a line of music. A bar of the wrong length is an error: it would shift all that follows. */
export function readLine(line: string): { notes: Note[]; bars: number } {
  const bars = line.split('|').map((bar) => bar.trim());
  const notes: Note[] = [];
  let sounding: Note | undefined;
  let beat = 0;
  for (const [index, bar] of bars.entries()) {
    for (const sign of bar.split(/\s+/)) {
      if (sign === '-') {
        if (sounding) sounding.beats += 1;
        beat += 1;
        continue;
      }
      const { beats, note } = readSign(sign, beat);
      if (note) notes.push(note);
      sounding = note;
      beat += beats;
    }
    if (beat !== (index + 1) * BEATS_PER_BAR) throw new Error(`The bar "${bar}" does not have four beats`);
  }
  return { notes, bars: bars.length };
}

/** The pitches of single signs, such as the strings of a chord. */
export function readPitches(signs: string): number[] {
  return signs.split(' ').flatMap((sign) => readSign(sign, 0).note?.pitch ?? []);
}
