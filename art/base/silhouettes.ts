/*
 * Splits a named icon into solid parts, each with the holes that belong to it. Path data is cut
 * into contours, and their nesting decides which are solid and which are holes. Curves are
 * flattened to points only for measuring; the returned outlines keep them. The icon file and the
 * finished silhouettes are kept in module state, so each is prepared once.
 */
import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import svgpath from 'svgpath';

// Silhouettes from game-icons.net (CC BY 3.0), taken apart so that each solid part can have its own material.

type Point = readonly [x: number, y: number];

interface Contour {
  d: string;
  points: Point[];
  area: number;
}

export interface Silhouette {
  /** Each solid part: its outer outline alone, and with its holes. */
  parts: { outer: string; withHoles: string }[];
  centre: Point;
  size: number;
}

const STEPS_PER_CURVE = 6;

let library: Record<string, { body: string }> | undefined;
const known = new Map<string, Silhouette>();

/**
 * Moves between neighbouring controls until one point is left. For 0,0 10,0 10,10 at t = 0.5 that
 * gives 5,0 and 10,5, then 7.5,2.5.
 */
function pointOnCurve(controls: Point[], t: number): Point {
  const [first = [0, 0], ...rest] = controls;
  if (!rest.length) return first;
  const between = rest.map(([x, y], i): Point => {
    const [fromX, fromY] = controls[i] ?? first;
    return [fromX + (x - fromX) * t, fromY + (y - fromY) * t];
  });
  return pointOnCurve(between, t);
}

function flatten(d: string): Point[] {
  const points: Point[] = [];
  // x and y are the pen's position before the command: the start of a curve, and the coordinate
  // that H or V leaves out. Arcs and shorthand curves must be converted beforehand, as
  // `contoursOf` does.
  svgpath(d).iterate(([command, ...numbers], _, x, y) => {
    const [first = 0] = numbers;
    const pairs = numbers.flatMap((value, i): Point[] => (i % 2 ? [[numbers[i - 1] ?? 0, value]] : []));
    if (command === 'H') points.push([first, y]);
    else if (command === 'V') points.push([x, first]);
    else if (command !== 'C' && command !== 'Q') points.push(...pairs);
    else {
      for (let step = 1; step <= STEPS_PER_CURVE; step++) {
        points.push(pointOnCurve([[x, y], ...pairs], step / STEPS_PER_CURVE));
      }
    }
  });
  return points;
}

function bounds(points: Point[]) {
  const [xs, ys] = [points.map(([x]) => x), points.map(([, y]) => y)];
  const [x, y] = [Math.min(...xs), Math.min(...ys)];
  return { x, y, w: Math.max(...xs) - x, h: Math.max(...ys) - y };
}

/**
 * Tests only the first point of `inner`, which is enough as long as contours do not cross. A
 * contour never encloses itself, because its area is not larger.
 */
function encloses(outer: Contour, inner: Contour): boolean {
  if (outer.area <= inner.area) return false;
  const [x, y] = inner.points[0] ?? [0, 0];
  // Counts the edges that a ray to the right would cross; an odd number means inside. `at(-1)`
  // supplies the closing edge, and level edges fail the first test, so nothing is divided by zero.
  const crossings = outer.points.filter(([ax, ay], i) => {
    const [bx, by] = outer.points.at(i - 1) ?? [ax, ay];
    return ay > y !== by > y && x < ((bx - ax) * (y - ay)) / (by - ay) + ax;
  });
  return crossings.length % 2 === 1;
}

function contoursOf(name: string): Contour[] {
  const file = createRequire(import.meta.url).resolve('@iconify-json/game-icons/icons.json');
  library ??= JSON.parse(readFileSync(file, 'utf8')).icons;
  const body = library?.[name]?.body;
  if (!body) throw new Error(`There is no silhouette named ${name}`);
  // Coordinates are made absolute before the split, since a relative move would depend on the
  // contour before it.
  return [...body.matchAll(/ d="([^"]+)"/g)]
    .flatMap(([, d = '']) => svgpath(d).abs().unarc().unshort().toString().split(/(?=M)/))
    .map((d) => {
      const points = flatten(d);
      const { w, h } = bounds(points);
      // The area of the bounding box, used only to rank contours by size.
      return { d, points, area: w * h };
    });
}

function takeApart(name: string): Silhouette {
  const contours = contoursOf(name);
  // Enclosed by none is solid, by one a hole, by two an island within that hole, and so on.
  const isSolid = (contour: Contour) => contours.filter((other) => encloses(other, contour)).length % 2 === 0;
  const solids = contours.filter(isSolid);
  const smallestFirst = solids.toSorted((a, b) => a.area - b.area);
  // The smallest enclosing solid owns the hole, so a hole in an island goes to the island and not
  // to the shape around it.
  const holes = contours
    .filter((contour) => !solids.includes(contour))
    .map((hole) => ({ d: hole.d, owner: smallestFirst.find((solid) => encloses(solid, hole)) }));
  const parts = solids.map((solid) => ({
    outer: solid.d,
    withHoles: solid.d + holes.map(({ d, owner }) => (owner === solid ? d : '')).join(''),
  }));
  const { x, y, w, h } = bounds(contours.flatMap(({ points }) => points));
  return { parts, centre: [x + w / 2, y + h / 2], size: Math.max(w, h) };
}

/**
 * Callers share the cached object and must not change it. An unknown name throws before anything
 * is stored.
 */
export function silhouette(name: string): Silhouette {
  const shape = known.get(name) ?? takeApart(name);
  known.set(name, shape);
  return shape;
}
