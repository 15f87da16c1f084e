import { SAMPLE_RATE } from './instruments';

/** Echo times in samples, without common divisors so that the echoes do not line up into a tone. */
const WALLS = [1087, 1283, 1511, 1747, 1979, 2213, 2477, 2791];
const SCATTERERS = [113, 271, 397];

/** Smears each click into many, without changing the colour of the sound. */
function scatterer(length: number): (value: number) => number {
  const line = new Float32Array(length);
  let position = 0;
  return (value) => {
    const delayed = line[position] ?? 0;
    const fed = value + delayed * 0.6;
    line[position] = fed;
    position = (position + 1) % length;
    return delayed - fed * 0.6;
  };
}

/**
 * Adds the echo of a hall to a loop. The hall first hears the loop's end, so that the echo of the last bar
 * lies over the first, as it does when the piece repeats.
 */
export function addRoom(mix: Float32Array, seconds: number, level: number): void {
  const dry = mix.slice();
  const scatterers = SCATTERERS.map(scatterer);
  const walls = WALLS.map((length) => ({
    line: new Float32Array(length),
    position: 0,
    kept: 0.001 ** (length / SAMPLE_RATE / seconds),
    echo: 0,
  }));
  let rumble = 0;
  for (let i = -Math.round(2 * seconds * SAMPLE_RATE); i < dry.length; i++) {
    let input = dry.at(i) ?? 0;
    rumble += (input - rumble) * 0.035;
    input -= rumble;
    for (const scatter of scatterers) input = scatter(input);

    let sum = 0;
    for (const wall of walls) {
      wall.echo += ((wall.line[wall.position] ?? 0) * wall.kept - wall.echo) * 0.62;
      sum += wall.echo;
    }
    let heard = 0;
    let sign = 1;
    for (const wall of walls) {
      wall.line[wall.position] = input + wall.echo - (2 * sum) / walls.length;
      if (++wall.position === wall.line.length) wall.position = 0;
      heard += sign * wall.echo;
      sign = -sign;
    }
    if (i >= 0) mix[i] = (mix[i] ?? 0) + heard * level;
  }
}

/** Brings a piece to a mean level (in decibels below full scale) and rounds off the few peaks that would clip. */
export function setLoudness(mix: Float32Array, decibels: number): void {
  const energy = mix.reduce((sum, value) => sum + value * value, 0);
  const gain = 10 ** (decibels / 20) / Math.sqrt(energy / mix.length);
  const knee = 0.55;
  const room = 0.33;
  for (let i = 0; i < mix.length; i++) {
    const value = (mix[i] ?? 0) * gain;
    const excess = Math.abs(value) - knee;
    mix[i] = excess <= 0 ? value : Math.sign(value) * (knee + room * Math.tanh(excess / room));
  }
}
