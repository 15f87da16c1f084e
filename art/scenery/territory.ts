import { add, band, between, entry, type Point, points, xy } from '../base/geometry';
import { type Random, seededRandom } from '../base/random';
import { at, line, repeat } from '../base/svg';

// The geometry of maps: who owns which land, where roads run, where there is room for a mountain.

const distance = (a: Point, b: Point) => Math.hypot(a[0] - b[0], a[1] - b[1]);

/** The part of a convex outline that is nearer to `site` than to `rival`. */
function nearerPart(corners: Point[], site: Point, rival: Point): Point[] {
  const lead = (point: Point) => distance(point, rival) ** 2 - distance(point, site) ** 2;
  return corners.flatMap((corner, index) => {
    const next = entry(corners, (index + 1) % corners.length);
    const [here, there] = [lead(corner), lead(next)];
    const crossing = here >= 0 === there >= 0 ? [] : [between(corner, next, here / (here - there))];
    return here >= 0 ? [corner, ...crossing] : crossing;
  });
}

/** Bends straight lines as a brush would. It depends on the place alone, so two neighbours agree on their border. */
function wander([x, y]: Point): Point {
  const drift = (a: number, b: number) => 11 * Math.sin(a / 37 + b / 71) + 4.5 * Math.sin(a / 13 - b / 23);
  return [x + drift(y, x), y + drift(x + 90, y)];
}

/** Points at most `step` apart along a line through the corners. */
export function along(corners: readonly Point[], step: number): Point[] {
  return corners.slice(1).flatMap((to, index) => {
    const from = entry(corners, index);
    const count = Math.max(1, Math.ceil(distance(from, to) / step));
    return Array.from({ length: count }, (_, i) => between(from, to, i / count));
  });
}

export const polyline = (through: readonly Point[]) => `M${through.map(xy).join('L')}`;

/** The outline of the land that is nearer to `site` than to any other of the sites. */
export function domain(site: Point, sites: readonly Point[], w: number, h: number): string {
  const whole = points(`-40,-40 ${w + 40},-40 ${w + 40},${h + 40} -40,${h + 40}`);
  const corners = sites.filter((other) => other !== site).reduce((part, rival) => nearerPart(part, site, rival), whole);
  return `${polyline(along([...corners, entry(corners, 0)], 7).map(wander))}Z`;
}

/** Roads between all sites that have no third one between them. */
export function roads(sites: readonly Point[]): string {
  const links = sites.flatMap((from, index) =>
    sites.slice(index + 1).flatMap((to) => {
      const middle = between(from, to, 0.5);
      const detour = sites.some(
        (via) => via !== from && via !== to && distance(via, middle) < distance(from, to) * 0.56,
      );
      return detour ? [] : [`M${xy(from)}Q${xy(add(middle, add(wander(middle), middle, -1), 2))} ${xy(to)}`];
    }),
  );
  const network = links.join('');
  return line(network, '#A8804A', 11, 0.25) + line(network, '#FBE9BC', 7);
}

/** A river that widens from its source to `mouth`. */
export function riverBed(course: string, mouth: number): string {
  const spine = along(points(course), 34).map(wander).concat(points(course).slice(-1));
  return band(
    spine,
    spine.map((_, index) => mouth * (0.1 + (0.9 * index) / (spine.length - 1))),
  );
}

/** Things of one kind that stand along some lines. */
export interface Growth {
  lines: readonly string[];
  /** The distance between two of them, and how far they stray from the line. */
  step: number;
  spread: number;
  draw(random: Random, index: number): string;
}

/** All that stands on a map, the far before the near, keeping clear of the rivers and of the markers on the sites. */
export function landmarks(growths: readonly Growth[], sites: readonly Point[], rivers: readonly string[]): string {
  const random = seededRandom(12);
  const water = rivers.flatMap((course) => along(points(course), 10));
  const isFree = ([x, y]: Point) =>
    sites.every((site) => Math.abs(x - site[0]) > 62 || y < site[1] - 62 || y > site[1] + 52) &&
    water.every((point) => distance(point, [x, y - 10]) > 27);
  const placed = growths.flatMap(({ lines, step, spread, draw }) =>
    lines
      .flatMap((spine) => along(points(spine), step))
      .map((point) => add(point, [random() - 0.5, random() - 0.5], 2 * spread))
      .filter(isFree)
      .map((point, index) => ({ point, drawing: draw(random, index) })),
  );
  placed.sort((a, b) => a.point[1] - b.point[1]);
  return repeat(placed.length, (index) => at(...entry(placed, index).point, entry(placed, index).drawing));
}
