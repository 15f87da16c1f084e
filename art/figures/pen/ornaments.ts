/*
 * Builds small trimmings out of pieces and marks, for a caller to nest in a larger drawing. Sheen
 * and strands follow paths the caller supplies; the rest grow from an anchor point, with y
 * counting downwards. What flies does so by moving points of a spine with `wind` before it is
 * turned into a path, so a new wind means a new path.
 */
import { mix } from '../../base/colours';
import { add, band, oval, type Point, rotate, xy } from '../../base/geometry';
import { darker } from './colours';
import { type Drawing, flat, line, piece } from './pieces';

/** Folds of cloth or strands of hair, in a darker tone of its colour. */
export const strands = (colour: string, ...paths: string[]) => line(paths.join(''), 1.2, darker(colour, 0.45));

export const gloss = (hair: string, path: string) => flat(path, mix(hair, '#b9a8ff', 0.36), 0.8);

/**
 * No light from the rim: the white dot at the upper left stands in for it.
 */
export const gem = (x: number, y: number, radius: number, colour: string): Drawing => [
  piece(oval(x, y, radius, radius * 1.15), colour, { shade: [1, 1], light: 0, stroke: 1.3 }),
  flat(oval(x - radius * 0.3, y - radius * 0.4, radius * 0.32), '#fff'),
];

/** A boss, bead or bell. */
export const stud = (x: number, y: number, radius: number, colour: string) =>
  piece(oval(x, y, radius), colour, { shade: [radius / 3, radius / 3], stroke: 1.3 });

export function blossom(x: number, y: number, size: number, petals: string, heart: string): Drawing {
  // Petal centres lie 1.2 sizes out, so the petals overlap but leave a hole in the middle, which
  // the heart, drawn last, covers.
  const centres = [0, 72, 144, 216, 288].map((angle) => add([x, y], rotate([0, -size * 1.2], angle)));
  return [
    centres.map((at) => piece(oval(...at, size), petals, { shade: [1, 1.4], stroke: 1.2 })),
    stud(x, y, size * 0.65, heart),
  ];
}

/**
 * Only the tip moves with the wind, to 8 + 4 * wind right of the knot; at -2 it ends straight
 * below.
 */
export function tassel(x: number, y: number, colour: string, wind: number, size = 1): Drawing {
  const at = (right: number, down: number) => add([x, y], [right, down], size);
  const path = band([at(0, 0), at(5, 7), at(8 + 4 * wind, 19)], [2.4 * size, 4.6 * size, 1]);
  return piece(path, colour, { shade: [2, 1], stroke: 1.3 });
}

/** A horsehair plume that rises from a helmet and falls behind. */
export function plume(x: number, y: number, colour: string, wind: number, size = 1): Drawing {
  const at = (right: number, down: number) => add([x, y], [right, down], size);
  // The wind counts for more towards the tip, while the root stays on the helmet.
  const spine = [at(0, 0), at(3, -17), at(20 + 4 * wind, -21), at(36 + 6 * wind, -4), at(40 + 12 * wind, 17)];
  return piece(band(spine, [2.4, 6 * size, 8.5 * size, 7 * size, 0.5]), colour, {
    shade: [3, 4],
    inside: strands(colour, `M${xy(at(4, -12))}C${xy(at(16, -24))} ${xy(at(30, -10))} ${xy(at(36, 8))}`),
  });
}

/** The cloud scroll woven into robes. */
export function cloudScroll(centre: Point, colour: string, size = 1): Drawing {
  const at = (right: number, down: number) => xy(add(centre, [right, down], size));
  const curl = `M${at(-6, 2)}C${at(-6, -4)} ${at(2, -5)} ${at(2, 0)}C${at(2, 3)} ${at(-2, 3)} ${at(-2, 0)}`;
  return line(`${curl}M${at(1, 4)}C${at(6, 5)} ${at(9, 2)} ${at(7, -1)}`, 1.5 * size, colour);
}
