import { seededRandom } from '../base/random';
import { bell, flute, type Plucked, percussion, pluck, pressed, reed, SAMPLE_RATE } from './instruments';
import { BEATS_PER_BAR, type Note, readLine, readPitches } from './notation';
import { addRoom, setLoudness } from './room';

type Soloist = 'xiao' | 'dizi' | 'zither' | 'lute' | 'bell';

export interface Voice {
  on: Soloist;
  line: string;
  octave?: number;
  level?: number;
}

export interface Section {
  /** The root of each bar's chord; two roots share a bar. Their number is the section's length. */
  chords: string;
  voices?: Voice[];
  /** Which of the chord's five strings the zither plucks, evenly over a bar; a dot waits. */
  zither?: string;
  /** The same for the lute, which plays them short. */
  lute?: string;
  bass?: string;
  /** Whether the mouth organ holds the chords. */
  organ?: boolean;
  /** Bars of drum letters (see `percussion`), repeated to fill the section. Each line is one player. */
  drums?: string[];
  /** Whether a sweep over the zither's strings leads into the section. */
  sweep?: boolean;
  gong?: boolean;
}

export interface Piece {
  /** The frequency of the tone 1. */
  key: number;
  tempo: number;
  /** How long the hall rings, in seconds. */
  room: number;
  /** Mean level in decibels below full scale. */
  loudness: number;
  drumLevel: number;
  sections: Section[];
}

/** Open chords of the five tones, lowest string first. */
const CHORDS: Record<string, number[]> = {
  1: readPitches('1, 5, 1 3 5'),
  2: readPitches('2, 6, 2 5 6'),
  3: readPitches('3, 5, 2 3 5'),
  5: readPitches('5,, 2, 5, 2 5'),
  6: readPitches('6,, 3, 6, 1 3'),
};
const SWEEP = readPitches("5, 6, 1 2 3 5 6 1' 2' 3' 5' 6'");

const DRUM_LEVELS = { D: 1, t: 0.55, k: 0.3, c: 0.45, G: 1.1 };
const isDrum = (letter: string): letter is keyof typeof DRUM_LEVELS => letter in DRUM_LEVELS;

const barsOf = (section: Section) => section.chords.split(' ');

/** One performance of a piece. What rings past the end is heard at the start, so the result loops without a seam. */
class Performance {
  readonly mix: Float32Array;
  private readonly random = seededRandom(7);
  private readonly drums = percussion();
  private readonly beatSeconds: number;

  constructor(private readonly piece: Piece) {
    this.beatSeconds = 60 / piece.tempo;
    const bars = piece.sections.flatMap(barsOf).length;
    const length = Math.round(bars * BEATS_PER_BAR * this.beatSeconds * SAMPLE_RATE);
    this.mix = new Float32Array(length);
  }

  play(section: Section, start: number): void {
    const bars = barsOf(section);
    for (const voice of section.voices ?? []) {
      const line = readLine(voice.line);
      if (line.bars !== bars.length) throw new Error(`The line "${voice.line}" does not fit its chords`);
      for (const note of line.notes) this.solo(voice, note, start + note.start);
    }
    for (const [index, roots] of bars.entries()) {
      const beat = start + index * BEATS_PER_BAR;
      if (section.zither) this.figure('zither', section.zither, roots, beat, 0.36);
      if (section.lute) this.figure('lute', section.lute, roots, beat, 0.42);
      if (section.bass) this.figure('bass', section.bass, roots, beat, 0.42);
      if (section.organ) this.holdChords(roots, beat);
      for (const line of section.drums ?? []) this.drumBar(line, index, beat);
    }
    if (section.sweep) this.sweep(start);
    if (section.gong) this.sound(this.drums.G, start, DRUM_LEVELS.G * this.piece.drumLevel);
  }

  private hertz(pitch: number): number {
    return this.piece.key * 2 ** (pitch / 12);
  }

  /** No player is exactly on time, nor twice equally loud. `beats` damps the sound after that long. */
  private sound(wave: Float32Array, beat: number, level: number, beats = Number.POSITIVE_INFINITY): void {
    const { mix } = this;
    const first = Math.round((beat * this.beatSeconds + 0.02 + this.random() * 0.01) * SAMPLE_RATE);
    const gain = level * (0.9 + this.random() * 0.2);
    const damping = 0.25 * SAMPLE_RATE;
    const end = beats * this.beatSeconds * SAMPLE_RATE + damping;
    for (let i = 0; i < Math.min(wave.length, end); i++) {
      const value = (wave[i] ?? 0) * Math.min(1, (end - i) / damping);
      const at = (first + i + mix.length) % mix.length;
      mix[at] = (mix[at] ?? 0) + value * gain;
    }
  }

  private solo({ on, octave = 0, level = 1 }: Voice, note: Note, beat: number): void {
    const hertz = this.hertz(note.pitch + 12 * octave);
    const seconds = note.beats * this.beatSeconds;
    // A phrase of four bars swells towards its third bar, and notes on the beat weigh more.
    const arch = 0.86 + 0.14 * Math.sin(Math.PI * ((note.start % 16) / 16) ** 1.3);
    const weight = level * arch * (Number.isInteger(note.start) ? 1 : 0.86);
    if (on === 'xiao' || on === 'dizi') {
      const breath = flute(hertz, seconds, note.approach, on === 'dizi' ? 0.8 : 0.15, Math.round(beat * 4));
      this.sound(breath, beat, weight * 0.62);
    } else if (on === 'bell') {
      this.sound(bell(hertz), beat, weight * 0.4);
    } else if (on === 'lute' && note.beats >= 1.5) {
      this.tremolo(hertz, beat, note.beats, weight);
    } else {
      const string = pluck(on, hertz);
      const rocking = note.beats >= 1.5 ? 0.28 : 0;
      const wave = note.approach || rocking ? pressed(string, note.approach, rocking) : string;
      this.sound(wave, beat, weight * 1.05, note.beats + 0.5);
    }
  }

  /** The lute holds a long note by rolling five fingers over the string. */
  private tremolo(hertz: number, beat: number, beats: number, level: number): void {
    const strokes = Math.round(beats * this.beatSeconds * 12);
    for (let i = 0; i < strokes - 1; i++) {
      const stroke = i === 0 ? 1 : 0.36 + 0.14 * Math.sin((Math.PI * i) / strokes);
      this.sound(pluck('lute', hertz), beat + (i * beats) / strokes, level * stroke, 0);
    }
  }

  private figure(instrument: Plucked, pattern: string, roots: string, start: number, level: number): void {
    const chordBeats = BEATS_PER_BAR / roots.length;
    for (const [step, sign] of [...pattern].entries()) {
      const beat = (step * BEATS_PER_BAR) / pattern.length;
      const pitch = CHORDS[roots.charAt(Math.floor(beat / chordBeats))]?.[Number(sign)];
      if (pitch === undefined) continue;
      const string = pluck(instrument, this.hertz(instrument === 'bass' ? pitch - 12 : pitch));
      const rings = instrument === 'lute' ? 0.2 : chordBeats - (beat % chordBeats) + 0.25;
      this.sound(string, start + beat, level * (Number.isInteger(beat) ? 1 : 0.75), rings);
    }
  }

  private holdChords(roots: string, start: number): void {
    const beats = BEATS_PER_BAR / roots.length;
    for (const [index, root] of [...roots].entries()) {
      for (const pitch of (CHORDS[root] ?? []).slice(1, 4)) {
        const tone = reed(this.hertz(pitch), beats * this.beatSeconds);
        this.sound(tone, start + index * beats - 0.3, 0.13);
      }
    }
  }

  private drumBar(line: string, index: number, start: number): void {
    const bars = line.split(' ');
    const letters = bars[index % bars.length] ?? '';
    for (const [step, letter] of [...letters].entries()) {
      if (!isDrum(letter)) continue;
      const beat = (step * BEATS_PER_BAR) / letters.length;
      const accent = beat === 0 ? 1 : Number.isInteger(beat) ? 0.8 : 0.6;
      this.sound(this.drums[letter], start + beat, DRUM_LEVELS[letter] * accent * this.piece.drumLevel);
    }
  }

  private sweep(arrival: number): void {
    for (const [index, pitch] of SWEEP.entries()) {
      const share = index / SWEEP.length;
      const beat = arrival - ((1 - share) * 0.62) / this.beatSeconds;
      this.sound(pluck('zither', this.hertz(pitch)), beat, 0.1 + 0.14 * share, 1);
    }
  }
}

export function perform(piece: Piece): Float32Array {
  const performance = new Performance(piece);
  let beat = 0;
  for (const section of piece.sections) {
    performance.play(section, beat);
    beat += barsOf(section).length * BEATS_PER_BAR;
  }
  addRoom(performance.mix, piece.room, 0.14);
  setLoudness(performance.mix, piece.loudness);
  return performance.mix;
}
