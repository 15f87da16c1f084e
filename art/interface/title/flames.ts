/*
 * Draws the fire of the title art as SVG strings. A flame is one tongue outline painted three
 * times at shrinking sizes, from red to near white, and the sparks are scattered through their box
 * by seeded random numbers.
 */
import { seededRandom } from '../../base/random';
import { at, disc, lin, path, repeat } from '../../base/svg';

const TONGUE =
  'M0 0C-22 0 -30 -20 -22 -38 -20 -30 -16 -28 -14 -27 -18 -50 4 -58 -2 -84 -4 -92 -2 -98 4 -104 4 -84 26 -74 20 -48 24 -50 27 -55 27 -60 38 -34 28 0 0 0Z';

/** A flame 100 high that stands on x, y. */
export function flame(x: number, y: number, scale: number, lean = 0): string {
  const outer = path(
    TONGUE,
    lin(['#C81E10', '#F2541A', '#FF9A2E']),
    'stroke="#4A0A06" stroke-width="3.4" stroke-linejoin="round" paint-order="stroke"',
  );
  const inner =
    at(1, 0, path(TONGUE, lin(['#FF8A22', '#FFC83C', '#FFF0A0'])), 0.68) + at(1, 0, path(TONGUE, '#FFFBDC'), 0.34);
  // A negative lean also flips the tongue left to right: scale 0.72 with lean -34 gives the scales
  // -0.72 and 0.72.
  return at(x, y, outer + inner, [lean < 0 ? -scale : scale, scale], lean);
}

/** Sparks adrift in a box. */
export function embers(x: number, y: number, w: number, h: number, count: number): string {
  // The count is also the seed, so another count moves all the sparks instead of just adding some.
  const random = seededRandom(count);
  return repeat(count, () => {
    const size = 0.6 + random() * 1.1;
    const spark = disc(0, 0, 4, '#FF8A2A', 'fill-opacity=".25"') + path('M0 -4L1.6 0 0 3 -1.6 0Z', '#FFE9A0');
    return at(x + random() * w, y + random() * h, spark, size, 20 + random() * 40);
  });
}
