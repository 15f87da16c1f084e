/*
 * Draws mountains as a tall rock with five smaller ones in front, each a jagged outline filled
 * from its head colour down to its foot. A single seeded generator runs through all six rocks, so
 * the same seed, size and colours give the same mountain again. Within a rock the corners are
 * fixed first, and outline, shaded flank and contour are all built from them.
 */
import { entry, type Point, xy } from '../base/geometry';
import { type Random, seededRandom } from '../base/random';
import { lin, line, path, repeat } from '../base/svg';
import { blend, fading } from '../base/washes';

/** The colours of a rock in the blue-green manner, from its azurite head down to its foot of bare silk. */
export interface RockColors {
  body: readonly [head: string, flank: string, slope: string, foot: string];
  shade: string;
  veins?: string;
}

/** Far, nearer and nearest. */
export type Ranges = readonly [RockColors, RockColors, RockColors];

export const MALACHITE: Ranges = [
  { body: ['#86B9C4', '#A5CFC4', '#D3E0B8', '#F5E6BC'], shade: '#5C93A6' },
  { body: ['#2B7DB4', '#3FA3A6', '#86C698', '#E6DCA0'], shade: '#124E7C' },
  { body: ['#1A609E', '#2A8E98', '#56AE82', '#BFC480'], shade: '#0C3A68' },
];

const CORNERS = 9;
/**
 * The corner where the shaded flank begins, just right of the middle at 5/9. Segment 5 starts at
 * corner 5, so `rock` can use the one number for both.
 */
const SUMMIT = 5;

/** The height of a rock at a share of its width. */
const profile = (share: number) => Math.sin(Math.PI * share) ** 0.72;

function rock(cx: number, base: number, w: number, h: number, random: Random, colors: RockColors): string {
  const corners = Array.from({ length: CORNERS + 1 }, (_, index): Point => {
    const share = index / CORNERS;
    // The profile is 0 at either end, so the jitter in height leaves both feet on `base`. Shares
    // must stay within 0 to 1: beyond them the sine is negative and its power is NaN.
    return [cx + (share - 0.5) * w + (random() - 0.5) * w * 0.05, base - h * profile(share) * (0.93 + random() * 0.1)];
  });
  const shoulders = corners.slice(1).map(([x, y], index) => {
    const [fromX, fromY] = entry(corners, index);
    const rising = index + 1 <= CORNERS / 2;
    // Going up, the curve climbs before it moves across; going down, it moves across before it
    // drops. Either way each segment bulges outward.
    const bulge: Point = [fromX + (x - fromX) * (rising ? 0.12 : 0.8), fromY + (y - fromY) * (rising ? 0.75 : 0.12)];
    return `Q${xy(bulge)} ${xy([x, y])}`;
  });
  const outline = `M${xy(entry(corners, 0))}${shoulders.join('')}`;
  const inward = (across: number, up: number) => `L${xy([cx + w * across, base - h * up])}`;
  // Continues from the right foot back up to 0.76 of the height, where closing the path leads to
  // the summit corner.
  const cleft = inward(0.2, 0) + inward(0.07, 0.3) + inward(0.17, 0.5) + inward(0.02, 0.76);
  const shadedFlank = `M${xy(entry(corners, SUMMIT))}${shoulders.slice(SUMMIT).join('')}${cleft}Z`;
  const veins = repeat(5, (index) => {
    const share = 0.17 + index * 0.12 + random() * 0.04;
    const lean = (share - 0.5) * w;
    const top = base - h * profile(share) * (0.88 - random() * 0.14);
    const length = h * (0.13 + random() * 0.18);
    return `M${xy([cx + lean, top])}q${xy([lean * 0.06 - 1, length / 2])} ${xy([lean * 0.16, length])}`;
  });
  const contour = lin(['#FFE9A8', ['#F3CE7A', 0.6, 0.75], ['#F3CE7A', 0.9, 0]]);
  return [
    path(`${outline}Z`, blend(colors.body, [0, 0.3, 0.64, 0.9])),
    path(shadedFlank, fading(colors.shade, '0,.42 .6,.22 1,0')),
    line(veins, colors.veins ?? '#EAF6DC', Math.max(1.2, w * 0.013), 0.38),
    line(outline, contour, Math.max(1.1, w * 0.011)),
  ].join('');
}

/** A summit with five lesser rocks before it, standing on 0,0. */
export function mountain(w: number, h: number, seed: number, colors: RockColors): string {
  const random = seededRandom(seed);
  const summit = rock(0, 0, w, h, random, colors);
  const foothills = repeat(5, (index) => {
    // Foothills alternate left and right, beginning on the left, and move outward while they
    // shrink from 0.64 to 0.3 of the height. Each stands 1.5 lower than the one before and is
    // painted over it.
    const x = (index % 2 ? 1 : -1) * w * (0.17 + index * 0.05 + random() * 0.05);
    const height = h * (0.64 - index * 0.085) * (0.85 + random() * 0.2);
    return rock(x, index * 1.5, w * (0.5 - index * 0.03), height, random, colors);
  });
  return summit + foothills;
}
