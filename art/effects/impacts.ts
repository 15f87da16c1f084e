import type { Tones } from '../base/palette';
import { at, line, repeat } from '../base/svg';
import { burst, crescent, groundRing, HUE, needle, puff } from './elements';
import { easeOut, scattered, sway, swell } from './motion';

// What several skills share. The target's feet are at 0,0 and his head is about 75 above.

export const CHEST = -38;

export const hit = (time: number, radius: number, hue: Tones) =>
  burst(radius * (0.5 + 0.5 * swell(time * 0.85 + 0.15)), hue) +
  scattered(time, 9, radius * 1.35, () => needle(20, hue));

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

/** One cut through the chest, at an angle. */
export const cut = (time: number, turn: number, hue: Tones) =>
  at(
    0,
    CHEST,
    at(0, 78, crescent(84, -140 + 76 * time ** 2, -110 + 62 * easeOut(time), 13 * (1.1 - time), hue)),
    1.2,
    turn,
  );

/** Rings of wind above each other, each turning. */
export function vortex(time: number, levels: number, radius: (level: number) => number, hue: Tones): string {
  return repeat(levels, (level) => {
    const angle = time * 900 + level * 130;
    const ring = crescent(radius(level), angle, angle + 250, 12, hue);
    return at(6 * sway(time * 2 + level / 5), -8 - level * 23, ring, [1, 0.42]);
  });
}
