/*
 * Supplies the signs that maps are painted with, in map units. Some are Growths, which bundle
 * courses as text, a step, a spread and a drawing function, and leave the planting to whoever
 * receives them; the single trees, dunes and farms fit in as such drawing functions. Others, such
 * as the river, the wall and the margins, return finished SVG text. Random generators are passed
 * in rather than made here, so the caller decides whether a map comes out the same again.
 */
import { type Point, points } from '../base/geometry';
import { rect, roundRect } from '../base/outlines';
import type { Random } from '../base/random';
import { at, lin, line, path, rad, veil } from '../base/svg';
import { bastion, battlements, cottage, SANDSTONE } from './buildings';
import { tent } from './camp';
import { mountain, type RockColors } from './mountains';
import { broadleaf, cloud, fir, pine, tuft } from './nature';
import { along, type Growth, polyline, riverBed } from './territory';

// The signs that all maps are painted with.

export const WORLD = { w: 1206, h: 873 };

/**
 * At size 100 the step is 52 while the narrowest peak is 75 wide, which lets neighbours on a line
 * overlap into a ridge. The index seeds the shape of each mountain.
 */
export const peaks = (colors: RockColors, size: number, ...lines: string[]): Growth => ({
  lines,
  step: size * 0.52,
  spread: size * 0.24,
  draw: (random, index) => mountain(size * (0.75 + random() * 0.4), size * (0.6 + random() * 0.5), index, colors),
});

export const scattering = (
  step: number,
  draw: (random: Random, index: number) => string,
  ...lines: string[]
): Growth => ({
  lines,
  step,
  spread: 20,
  draw,
});

/**
 * Every third tree is a pine. It gets the smaller scale because its shape is much taller than the
 * broadleaf's.
 */
export const greenTree = (random: Random, index: number) =>
  at(
    0,
    0,
    index % 3 ? broadleaf(['#B8E08A', '#58B278', '#2F8668'], index) : pine(['#2A7262', '#6DB88A']),
    (index % 3 ? 0.22 : 0.17) + random() * 0.06,
  );
export const redTree = (random: Random, index: number) =>
  at(0, 0, broadleaf(['#FFC078', '#E0683A', '#9C3A24'], index), 0.22 + random() * 0.07);
export const darkFir = (random: Random) => at(0, 0, fir(['#2F6A6E', '#6FAE98']), 0.3 + random() * 0.12);
export const grass = () => at(0, 0, tuft('#8FA45A'), 0.6);
export const farm = () => at(0, 0, cottage(), 0.24);
export const yurt = () => at(0, 0, tent(['#FFF6DC', '#E2C49A', '#A8806C']), 0.24);
export const dune = () =>
  path('M-34 0Q-12 -20 6 -15Q18 -12 36 0Z', lin(['#FFEFC0', ['#F0CE88', 1, 0]])) +
  line('M-34 0Q-12 -20 6 -15Q-4 -8 8 -1M6 -15Q18 -12 36 0', '#C8944E', 1.3, 0.7);

export function river(course: string, mouth: number): string {
  const bed = riverBed(course, mouth);
  return (
    line(bed, '#FFF6D8', 6, 0.8) +
    path(bed, '#6CC0CC', 'stroke="#3A7088" stroke-opacity=".5"') +
    veil(riverBed(course, mouth * 0.25), '#FFFFFF', 0.4)
  );
}

/** A wall with a tower at each point of its course, which runs out at `end`. */
export function greatWall(towers: string, end: Point): string {
  // `end` prolongs the wall but is not part of `course`, so no tower is set there.
  const course = points(towers);
  const wall = polyline([...along(course, 400), end]);
  const tower =
    bastion(30, 52, SANDSTONE) +
    battlements(-24, 24, -52, 7, SANDSTONE) +
    path(roundRect(-7, -34, 14, 20, 6), SANDSTONE.joints);
  return [
    at(0, 5, line(wall, SANDSTONE.joints, 9) + line(wall, SANDSTONE.stone[1], 7)),
    at(0, -3, path(wall, 'none', `stroke="${SANDSTONE.stone[2]}" stroke-width="5" stroke-dasharray="4 3"`)),
    line(wall, '#F6E2B8', 4),
    ...course.map(([x, y]) => at(x, y + 9, tower, 0.34)),
  ].join('');
}

/** The browned edges of old silk, and clouds that hang into the picture. */
export function margins(w: number, h: number, banks: string): string {
  // The brown is fully transparent up to 0.62 of the way out and reaches 0.36 at the rim, so the
  // middle of the map keeps its colours.
  const browning = rad(
    [
      ['#6A3A14', 0.62, 0],
      ['#6A3A14', 1, 0.36],
    ],
    [0.5, 0.5, 0.72],
  );
  const clouds = points(banks).map(([x, y], index) =>
    at(x, y, cloud('#FFFBEE', '#E8CC94'), [index % 2 ? -1.3 : 1.5, 1.25]),
  );
  return path(rect(0, 0, w, h), browning) + clouds.join('');
}

export const PROVINCE_TINTS = [
  '#E8B86A',
  '#C8C878',
  '#E8C89A',
  '#9CC4A0',
  '#E0D09A',
  '#F0C060',
  '#B8D08C',
  '#E8B08C',
  '#8CC48C',
  '#C4D880',
  '#F0DCA0',
  '#A8CCA8',
  '#C8B8A8',
  '#6CB088',
  '#A8CC70',
  '#84C4A0',
];
