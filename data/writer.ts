import type { RowNamed, TableName } from '@/core/tables';

/** What a file under `data/` exports as `tables`: for each table that it writes, the function that makes the rows. */
export type TableWriters = { [Name in TableName]?: () => readonly RowNamed<Name>[] };

export const repeated = <T>(value: T, count: number): T[] => Array.from({ length: count }, () => value);

export function padded<T, Fill>(values: readonly T[], size: number, fill: Fill): (T | Fill)[] {
  if (values.length > size) throw new Error(`${JSON.stringify(values)} does not fit into ${size} slots`);
  return [...values, ...repeated(fill, size - values.length)];
}

/** An entry that must be there. */
export function at<T>(values: readonly T[], index: number): T {
  const value = values[index];
  if (value === undefined) throw new Error(`No entry ${index} in a list of ${values.length}`);
  return value;
}

/** Goes round the list as often as needed. */
export const cycled = <T>(values: readonly T[], index: number) => at(values, index % values.length);

/** Gives the rows running ids. Those that players buy or claim for good have theirs written out: saves know nothing else. */
export const numbered = <T extends object>(firstId: number, rows: readonly T[]) =>
  rows.map((row, index) => ({ id: firstId + index, ...row }));

/** Values at a few points, such as `{ 1: 100, 50: 9000 }`. */
export type Anchors<T = number> = Record<number, T>;

/** In their order: an object has its whole numbers first. */
const pointsOf = <T>(anchors: Anchors<T>) =>
  Object.entries(anchors)
    .map(([position, value]) => [Number(position), value] as const)
    .sort(([a], [b]) => a - b);

/** The value of the last anchor at or before `x`. */
export function stepAt<T>(anchors: Anchors<T>, x: number): T {
  const reached = pointsOf(anchors).filter(([from]) => from <= x);
  return at(reached, reached.length - 1)[1];
}

/** Grows by a steady factor from anchor to anchor, and is exact at each. */
export function exactCurveAt(anchors: Anchors, x: number): number {
  const exact = anchors[x];
  if (exact !== undefined) return exact;
  const points = pointsOf(anchors);
  const next = points.findIndex(([position]) => position > x);
  if (next < 1) throw new Error(`The curve through ${Object.keys(anchors)} does not reach ${x}`);
  const [[x0, y0], [x1, y1]] = [at(points, next - 1), at(points, next)];
  return y0 * (y1 / y0) ** ((x - x0) / (x1 - x0));
}

/** The same as a table tells it: three significant digits between the anchors. */
export const curveAt = (anchors: Anchors, x: number) =>
  anchors[x] ?? Math.round(Number(exactCurveAt(anchors, x).toPrecision(3)));
