import { seededRandom } from '../base/random';

export const SAMPLE_RATE = 32000;

const TURN = 2 * Math.PI;

const silence = (seconds: number) => new Float32Array(Math.ceil(seconds * SAMPLE_RATE));

/** Adds one dying sine wave, by recurrence: a note has dozens of them and `Math.sin` would be most of the work. */
function addPartial(wave: Float32Array, hertz: number, level: number, decayPerSecond: number): void {
  if (hertz > SAMPLE_RATE * 0.42) return;
  const step = (TURN * hertz) / SAMPLE_RATE;
  const damping = Math.exp(-decayPerSecond / SAMPLE_RATE);
  const feedback = 2 * damping * Math.cos(step);
  const end = Math.min(wave.length, (9 / decayPerSecond) * SAMPLE_RATE);
  let before = 0;
  let now = level * damping * Math.sin(step);
  for (let i = 1; i < end; i++) {
    wave[i] = (wave[i] ?? 0) + now;
    const next = feedback * now - damping * damping * before;
    before = now;
    now = next;
  }
}

/** Noise around one frequency; `width` is that of the band as a share of the frequency. */
function bandNoise(hertz: number, width: number, seed: number): () => number {
  const random = seededRandom(seed);
  const tuning = 2 * Math.sin((Math.PI * hertz) / SAMPLE_RATE);
  let low = 0;
  let band = 0;
  return () => {
    low += tuning * band;
    band += tuning * (random() * 2 - 1 - low - width * band);
    return band * Math.sqrt(width);
  };
}

/** The noise of a nail, a stick or a hand at the start of a sound. */
function addKnock(wave: Float32Array, hertz: number, level: number, decayPerSecond: number): void {
  const noise = bandNoise(hertz, 0.8, hertz);
  const end = Math.min(wave.length, (8 / decayPerSecond) * SAMPLE_RATE);
  for (let i = 0; i < end; i++) {
    wave[i] = (wave[i] ?? 0) + noise() * level * Math.exp((-decayPerSecond * i) / SAMPLE_RATE);
  }
}

function fadeOut(wave: Float32Array, seconds: number): Float32Array {
  const length = Math.min(wave.length, Math.round(seconds * SAMPLE_RATE));
  for (let i = 0; i < length; i++) wave[wave.length - 1 - i] = (wave[wave.length - 1 - i] ?? 0) * (i / length);
  return wave;
}

interface Strings {
  /** Where the string is plucked, as a share of its length: nearer the bridge is brighter. */
  pluckedAt: number;
  /** How steeply the overtones fall. */
  slope: number;
  decay: number;
  /** How much faster a partial dies for each kilohertz. */
  dulling: number;
  /** The frequency that the wooden body favours. */
  body: number;
  seconds: number;
}

const STRINGS = {
  zither: { pluckedAt: 0.14, slope: 1.25, decay: 0.9, dulling: 1.9, body: 420, seconds: 3.2 },
  lute: { pluckedAt: 0.09, slope: 1, decay: 3.2, dulling: 3.2, body: 900, seconds: 1.3 },
  bass: { pluckedAt: 0.22, slope: 1.2, decay: 1.1, dulling: 5, body: 240, seconds: 2.6 },
} satisfies Record<string, Strings>;

export type Plucked = keyof typeof STRINGS;

const pluckedNotes = new Map<string, Float32Array>();

/** One plucked string, left to ring. */
export function pluck(instrument: Plucked, hertz: number): Float32Array {
  const key = `${instrument} ${hertz}`;
  const known = pluckedNotes.get(key);
  if (known) return known;
  const { pluckedAt, slope, decay, dulling, body, seconds } = STRINGS[instrument];
  const wave = silence(seconds);
  for (let n = 1; n <= 22; n++) {
    // Real strings are stiff, so their overtones lie a little sharp; each swings in two planes that beat slowly.
    const partial = hertz * n * Math.sqrt(1 + 0.00005 * n * n);
    const resonance = 1 + 0.7 * Math.exp(-(Math.log2(partial / body) ** 2));
    const level = (0.42 * resonance * Math.sin(Math.PI * n * pluckedAt)) / n ** slope;
    const dying = decay + (dulling * partial) / 1000;
    addPartial(wave, partial, level * 0.62, dying * 2.2);
    addPartial(wave, partial * 1.0007, level * 0.38, dying * 0.8);
  }
  addKnock(wave, Math.min(2600, hertz * 7), 0.14, 170);
  pluckedNotes.set(key, fadeOut(wave, 0.4));
  return wave;
}

/** The left hand on a ringing string: pressed into the note from `approach` semitones away, then rocked. */
export function pressed(string: Float32Array, approach: number, rocking: number): Float32Array {
  const wave = new Float32Array(string.length);
  let position = 0;
  for (let i = 0; i < wave.length && position < string.length - 1; i++) {
    const time = i / SAMPLE_RATE;
    const slide = approach * (1 - ease((time - 0.05) / 0.11));
    const vibrato = rocking * ease((time - 0.25) / 0.3) * Math.sin(TURN * 5.2 * time);
    const whole = Math.floor(position);
    const part = position - whole;
    wave[i] = (string[whole] ?? 0) * (1 - part) + (string[whole + 1] ?? 0) * part;
    position += 2 ** ((slide + vibrato) / 12);
  }
  return fadeOut(wave, 0.2);
}

function ease(share: number): number {
  const t = Math.min(1, Math.max(0, share));
  return t * t * (3 - 2 * t);
}

/** One breath of a bamboo flute. `reediness` runs from the soft xiao (0) to the dizi with its membrane (1). */
export function flute(hertz: number, seconds: number, approach: number, reediness: number, seed: number): Float32Array {
  const release = 0.11;
  const wave = silence(seconds + release);
  const breath = bandNoise(hertz * 2, 0.12, seed);
  const air = bandNoise(3000, 1, seed + 1);
  const vibratoRate = 4.8 + (seed % 7) * 0.1;
  let phase = 0;
  for (let i = 0; i < wave.length; i++) {
    const time = i / SAMPLE_RATE;
    const ornament = approach * (1 - ease(approach > 0 ? (time - 0.07) / 0.025 : time / 0.16));
    const scoop = -0.22 * Math.exp(-time * 30);
    const vibrato = ease((time - 0.28) / 0.5) * Math.sin(TURN * vibratoRate * time);
    phase += (TURN * hertz * 2 ** ((ornament + scoop + vibrato * 0.15) / 12)) / SAMPLE_RATE;

    const swell = 0.8 + 0.2 * Math.sin(Math.PI * Math.min(1, time / seconds) ** 0.7) - 0.14 * ease(time / 3);
    const level = ease(time / 0.05) * (1 - ease((time - seconds + 0.04) / (release + 0.04))) * swell;
    const overtones =
      (0.2 + 0.16 * reediness) * Math.sin(2 * phase) +
      (0.09 + 0.2 * reediness) * Math.sin(3 * phase) +
      reediness * (0.07 * Math.sin(4 * phase) + 0.05 * Math.sin(5 * phase));
    const wind = breath() * 0.16 + air() * (0.018 + 0.07 * Math.exp(-time * 28));
    wave[i] = 0.3 * level * (1 + 0.1 * vibrato) * (Math.sin(phase) + overtones * level + wind);
  }
  return wave;
}

/** One reed of the mouth organ: a soft held tone that fills the room behind the tune. */
export function reed(hertz: number, seconds: number): Float32Array {
  const overlap = 0.7;
  const wave = silence(seconds + overlap);
  for (const [index, level] of [0.2, 0.1, 0.06, 0.025].entries()) {
    addPartial(wave, hertz * (index + 1) * 0.9988, level * 0.6, 0.05);
    addPartial(wave, hertz * (index + 1) * 1.0012, level * 0.4, 0.05);
  }
  return wave.map((value, i) => {
    const time = i / SAMPLE_RATE;
    return value * ease(time / overlap) * (1 - ease((time - seconds) / overlap));
  });
}

/** A drum skin: its pitch drops as the blow dies. */
function skin(hertz: number, decay: number): Float32Array {
  let phase = 0;
  const wave = silence(6 / decay).map((_, i) => {
    const time = i / SAMPLE_RATE;
    phase += (TURN * hertz * (1 + 0.7 * Math.exp(-time * 36))) / SAMPLE_RATE;
    return 0.6 * Math.sin(phase) * Math.exp(-time * decay);
  });
  // The higher modes of the skin are all that a phone's loudspeaker gives of a drum.
  for (const [index, mode] of [1.59, 2.14, 2.65, 3.5, 4.6].entries()) {
    addPartial(wave, hertz * mode, 0.26 - index * 0.035, decay * (1.7 + index * 0.6));
  }
  addKnock(wave, hertz * 9, 0.5, 60);
  return fadeOut(wave, 0.05);
}

/** Wood or bronze that rings in the given modes: [frequency, level, decay per second]. */
function struck(seconds: number, modes: readonly (readonly [number, number, number])[], knock: number): Float32Array {
  const wave = silence(seconds);
  for (const [hertz, level, decay] of modes) addPartial(wave, hertz, level, decay);
  addKnock(wave, 2200, knock, 260);
  return fadeOut(wave, seconds / 4);
}

/** Hammered bronze has modes all over: `count` of them between two frequencies. */
function bronze(seconds: number, count: number, low: number, high: number, decay: number): Float32Array {
  const random = seededRandom(count);
  const modes = Array.from({ length: count }, (_, i) => {
    const height = (i + random()) / count;
    const level = (random() < 0.5 ? -0.5 : 0.5) / Math.sqrt(count) / (1 + 4 * height);
    return [low * (high / low) ** height, level, decay * (1 + 2 * height)] as const;
  });
  return struck(seconds, modes, 0.05);
}

export function bell(hertz: number): Float32Array {
  const modes = [1, 2, 2.76, 5.4].map((ratio, i) => [hertz * ratio, 0.3 / (1 + i * i * 1.6), 1.1 + i * 1.5] as const);
  return struck(4, modes, 0.02);
}

function block(hertz: number): Float32Array {
  const modes = [1, 1.62, 2.7].map((ratio, i) => [hertz * ratio, 0.4 / (1 + 2 * i), 48 + 30 * i] as const);
  return struck(0.14, modes, 0.2);
}

/** The percussion, by the letters of a drum line. */
export const percussion = () => ({
  /** war drum */
  D: skin(68, 5.5),
  /** hall drum */
  t: skin(132, 11),
  /** wood block */
  k: block(880),
  /** small cymbals */
  c: bronze(0.7, 70, 2600, 9000, 7),
  /** gong */
  G: bronze(5, 46, 98, 2400, 0.8),
});

/** The click of a button: a knock on lacquered wood with a trace of jade. */
export function click(): Float32Array {
  const wave = block(740);
  addPartial(wave, 2217, 0.09, 42);
  addPartial(wave, 370, 0.2, 70);
  return fadeOut(wave, 0.04);
}
