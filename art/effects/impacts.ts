import type { Tones } from '../base/palette';
import { at, line, repeat } from '../base/svg';
import { burst, crescent, groundRing, HUE, needle, puff, splash } from './elements';
import { easeOut, faded, scattered, sway, swell } from './motion';

// What several skills share. The target's feet are at 0,0 and his head is about 75 above.

export const CHEST = -38;

/** A flash that dies away while its ink and sparks fly on. */
export function hit(time: number, radius: number, hue: Tones): string {
  const flash = swell(0.3 + time * 0.66);
  return [
    faded(1.5 - 1.6 * time, splash(radius * (0.9 + 0.4 * easeOut(time)), hue)),
    at(0, 0, burst(radius * flash, hue), 1, 24 * time),
    scattered(time, 9, radius * 1.5, () => needle(24, hue)),
  ].join('');
}

export const shockwave = (time: number, hue: Tones) => groundRing(24 + 84 * easeOut(time), 8 * (1.1 - time), hue);

export const dustClouds = (time: number) =>
  [-1, 1, -0.5, 0.5]
    .map((side) =>
      at(side * (30 + 52 * easeOut(time)), 6 - 8 * Math.abs(side) - 10 * time, puff(), 0.4 + 0.45 * easeOut(time)),
    )
    .join('');

export const cracks = (hue: Tones) => {
  const lines =
    'M0 0l-22 -5l-12 6l-30 -8M0 0l-14 10l-20 2l-12 10M0 0l20 8l8 9l24 3M0 0l26 -7l14 4l28 -7M0 0l4 12l-6 12';
  return line(lines, HUE.earth[2], 5) + line(lines, hue[1], 2);
};

/** One cut through the chest, at an angle, with a stroke of ink in its wake. */
export function cut(time: number, turn: number, hue: Tones): string {
  const [tail, edge] = [-122 + 40 * time ** 2, -78 + 20 * easeOut(time)];
  const half = 14 * (1.1 - time);
  const ink: Tones = [hue[2], hue[2], hue[2]];
  const blade =
    at(0, 188, crescent(190, tail, edge - 10, half * 0.6, ink)) + at(0, 180, crescent(190, tail, edge, half, hue));
  return at(0, CHEST, blade, 0.9, turn);
}

/** Rings of wind above each other, each turning. */
export function vortex(
  time: number,
  levels: number,
  radius: (level: number) => number,
  hue: Tones,
  width = 14,
): string {
  return repeat(levels, (level) => {
    const angle = time * 900 + level * 130;
    const ring = crescent(radius(level), angle, angle + 250, width, hue);
    return at(6 * sway(time * 2 + level / 5), -8 - level * 23, ring, [1, 0.42]);
  });
}
