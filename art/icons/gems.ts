/*
 * Draws a faceted stone from a list of corner points: the rim is filled with the material, then
 * translucent facets, edges and a glint go on top. Shading is derived from the corners, so a new
 * cut needs only its outline, centred on 0,0.
 */
import { entry, type Point, points, polygon, xy } from '../base/geometry';
import { inked, type Paint } from '../base/materials';
import { line, veil } from '../base/svg';
import { glint } from './marks';

/** The outlines of cut stones, clockwise. */
export const CUTS = {
  eightSided: '-11,-26 11,-26 26,-11 26,11 11,26 -11,26 -26,11 -26,-11',
  sixSided: '0,-28 24,-14 24,14 0,28 -24,14 -24,-14',
  drop: '0,-29 14,-12 23,6 16,22 0,28 -16,22 -23,6 -14,-12',
  kite: '0,-29 24,-4 0,29 -24,-4',
  shield: '-22,-23 0,-27 22,-23 24,6 0,29 -24,6',
  rough: '-10,-27 11,-25 25,-9 23,12 9,27 -13,25 -26,8 -23,-13',
};

/** A cut stone: a table in the middle, and facets that are lighter the more they face the upper left. */
export function brilliant(material: Paint, cut: keyof typeof CUTS = 'eightSided'): string {
  const rim = points(CUTS[cut]);
  // The table is the rim at 55 percent, raised by 1: a corner at 11,-26 gives 6.05,-15.3.
  const table = rim.map(([x, y]): Point => [x * 0.55, y * 0.55 - 1]);
  const facets = rim.map((corner, index) => {
    const next = (index + 1) % rim.length;
    const [x, y] = entry(rim, next);
    // For the top edge of eightSided the x values cancel and -(-52 * 1.4) / 80 = 0.91, a white
    // veil of opacity 0.455. The bottom edge gives -0.91, an equally strong dark one.
    const light = -(corner[0] + x + (corner[1] + y) * 1.4) / 80;
    const outline = polygon([corner, [x, y], entry(table, next), entry(table, index)]);
    return veil(outline, light > 0 ? '#FFFFFF' : '#14082A', Math.abs(light) * 0.5);
  });
  const edges = polygon(table) + rim.map((corner, index) => `M${xy(corner)}L${xy(entry(table, index))}`).join('');
  return inked(polygon(rim), material) + facets.join('') + line(edges, '#FFFFFF', 1, 0.55) + glint(-9, -12, 7);
}
