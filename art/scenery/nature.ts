/*
 * Draws plants, clouds, stones and litter as SVG text around a foot at 0,0, from fixed paths in
 * the colours passed in. Shapes are layered from dark to light, or from back to front. Mind the
 * order of the colours: Greens begin with the shade, whereas the Tones used here begin with the
 * light. Where chance is involved it comes from a seed, so equal arguments give equal drawings.
 */
import type { Tones } from '../base/palette';
import { seededRandom } from '../base/random';
import { at, disc, line, path, repeat } from '../base/svg';

// Things that grow or lie about, each standing on 0,0.

export const SNOW = '#FBFDFF';

/** The shaded and the lit green of a plant. */
export type Greens = readonly [shade: string, light: string];

export function cloud(body: string, edge: string): string {
  const outline =
    'M-34 16H52C62 16 62 3 51 4 49 -7 35 -9 29 -1 24 -16 2 -15 0 -1 -8 -8 -20 -4 -19 6 -32 2 -42 14 -34 16Z';
  const curls = 'M-14 8C-4 2 4 4 2 9M30 0C22 0 20 8 27 9M6 12H40';
  return path(outline, body, 'fill-opacity=".8"') + line(outline, edge, 2) + line(curls, edge, 1.8, 0.8);
}

export function pine([shade, light]: Greens): string {
  const bark = '#5A3A32';
  // One cushion of needles serves all five places on the tree; each copy is painted after the
  // trunk and hides the end of a branch.
  const needles =
    path('M-34 0C-32 -17 -14 -22 0 -20C17 -24 34 -14 34 0C17 7 -17 7 -34 0Z', shade) +
    path('M-29 -5C-20 -18 10 -21 24 -11C7 -7 -17 -3 -29 -5Z', light);
  return [
    path(
      'M-8 0C-4 -40 -14 -70 4 -110C10 -130 24 -140 40 -150L44 -146C28 -134 20 -122 16 -108C8 -80 12 -40 10 0Z',
      bark,
    ),
    line('M0 -70C-20 -82 -30 -84 -44 -84M8 -104C24 -104 40 -100 54 -98', bark, 6),
    at(-44, -88, needles),
    at(56, -102, needles, 0.94),
    at(6, -128, needles, 1.06),
    at(44, -154, needles),
    at(-4, -160, needles, 0.65),
  ].join('');
}

export function fir([shade, light]: Greens): string {
  const tier =
    path('M-30 0Q-9 -10 0 -34Q9 -10 30 0Q0 7 -30 0Z', shade) +
    path('M-27 -2Q-9 -12 0 -34Q-1 -14 -3 0Q-15 1 -27 -2Z', light);
  const trunk = path('M-4 0V-16H4V0Z', '#5A4036');
  // The tiers are 34 high but set 24 apart, so each overlaps the one below, and they narrow to 0.8
  // and 0.57 towards the top.
  return trunk + at(0, -12, tier) + at(0, -36, tier, [0.8, 0.88]) + at(0, -60, tier, [0.57, 0.82]);
}

const BOUGHS = [
  { x: -26, y: -66, r: 22 },
  { x: 22, y: -62, r: 23 },
  { x: -4, y: -88, r: 25 },
  { x: -30, y: -88, r: 15 },
  { x: 25, y: -86, r: 17 },
  { x: 0, y: -62, r: 22 },
];

/**
 * The seed moves nothing but the nine light flecks; trunk and boughs are the same in each tree.
 */
export function broadleaf([light, body, shade]: Tones, seed: number): string {
  const random = seededRandom(seed);
  const gleam = line('M-13.6 -2A14 14 0 0 1 2 -13.6', light, 5.7);
  // Three passes over the boughs, not one: all shades first, then all bodies, then all gleams.
  // Otherwise the shade of one bough would darken its neighbours. The gleam is drawn for a radius
  // of 22, so a bough of 15 gets it at about 0.68.
  return [
    path(
      'M-6 0C-3 -24 -8 -40 -14 -56L-8 -58C-4 -48 0 -44 2 -46C4 -52 10 -58 16 -62L20 -57C12 -50 7 -36 8 0Z',
      '#6A4030',
    ),
    ...BOUGHS.map(({ x, y, r }) => disc(x + 2, y + 3, r + 1, shade)),
    ...BOUGHS.map(({ x, y, r }) => disc(x, y, r * 0.9, body)),
    ...BOUGHS.map(({ x, y, r }) => at(x, y, gleam, r / 22)),
    repeat(9, () => disc((random() - 0.5) * 74, -50 - random() * 52, 2.6, light, 'fill-opacity=".8"')),
  ].join('');
}

export function bush([shade, light]: Greens): string {
  return (
    path('M-40 4C-48 -10 -34 -22 -24 -18C-20 -34 4 -36 8 -22C20 -32 38 -22 34 -10C44 -8 44 4 38 5Z', shade) +
    line('M-34 -8C-32 -16 -26 -17 -20 -12M-18 -20C-12 -28 0 -28 4 -20M14 -20C20 -25 28 -22 30 -14', light, 5)
  );
}

export function stone([light, body, shade]: Tones = ['#EFE8D4', '#C9C0AC', '#8F8A8C'], snowy = false): string {
  const cap =
    'M-21 -7C-18 -19 -9 -23 -1 -22C11 -24 22 -15 22 -6C17 -9 13 -3 7 -7C1 -2 -5 -9 -11 -4C-15 -8 -18 -5 -21 -7Z';
  // Snow takes the place of the light stroke, so `light` has no effect on a snowy stone.
  return [
    path('M-22 2C-24 -8 -14 -20 -2 -19C10 -22 24 -10 22 2C10 6 -12 6 -22 2Z', body),
    path('M2 -19C12 -20 24 -10 22 2C14 5 6 5 2 4C8 -4 8 -12 2 -19Z', shade),
    snowy ? path(cap, SNOW) : line('M-16 -6C-12 -13 -8 -15 -2 -15', light, 3),
  ].join('');
}

export function tuft(color: string): string {
  return path(
    'M-9 0C-9 -6 -12 -9 -14 -11C-8 -10 -6 -6 -5 -2C-5 -9 -4 -14 -1 -18C1 -12 1 -7 1 -2C3 -7 6 -10 11 -12C8 -8 7 -4 7 0Z',
    color,
  );
}

export function flowers(petals: string, leaves: string): string {
  return disc(-6, -6, 3.4, petals) + disc(6, -9, 3, petals) + disc(13, -3, 2.4, petals) + tuft(leaves);
}

export function reeds(): string {
  // The second line sets short thick heads over the upper ends of the three stems, so both paths
  // must change together.
  return (
    line('M-10 0C-9 -24 -14 -38 -17 -48M-2 0C-2 -28 -1 -46 1 -60M6 0C8 -22 14 -34 20 -42', '#6E9A6A', 3) +
    line('M-15.6 -42L-17.6 -52M.6 -52L1.4 -66M17 -37L21.6 -46', '#8A5A3A', 5.4)
  );
}

export function fallenLeaves(seed: number): string {
  const random = seededRandom(seed);
  const leaf = (color: string, index: number) =>
    at((index - 1.5) * 11, (random() - 0.5) * 12, path('M-5 0Q0 -5 6 0Q0 4 -5 0Z', color), 1.2, random() * 180);
  // `map` hands over the index, which spaces the four leaves 11 apart around the middle, from
  // -16.5 to 16.5. Their height and turn come from the seed.
  return ['#D8502C', '#EE8A34', '#F4B84A', '#B83A28'].map(leaf).join('');
}

export function snowdrift(): string {
  return path('M-26 3C-18 -7 14 -8 26 3Z', '#FFFFFF') + line('M-26 3C-10 7 12 7 26 3', '#A9C2DA', 2.4);
}
