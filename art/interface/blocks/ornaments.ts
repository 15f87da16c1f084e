/*
 * Supplies the bronze trim and the small signs that panels and cells are decorated with, as SVG
 * strings. Shapes are mostly drawn around 0,0 or for the upper left corner and then moved, turned
 * or mirrored by `at`. Where `raised` is applied matters: outside a mirrored drawing it lights the
 * final shape, inside it would be mirrored too.
 */
import { gilt, halo, raised } from '../../base/light';
import { hollowRect, starOutline } from '../../base/outlines';
import { COLOR, INK } from '../../base/palette';
import { at, disc, lin, oval, path, rad, radAt, repeat, veil } from '../../base/svg';

/** Bronze wire along a hollow-cornered rectangle: a bevel without a filter, so that large frames stay cheap. */
export function wire(x: number, y: number, w: number, h: number, r: number, thickness: number): string {
  // `inset` and `width` are shares of the thickness. The first strand, centred at 0.5 and 1 wide,
  // fills the wire from the box edge inward; the other two lie on its outer and inner side.
  const strand = (inset: number, width: number, paint: string) => {
    const i = inset * thickness;
    const outline = hollowRect(x + i, y + i, w - 2 * i, h - 2 * i, r - i * 0.3);
    return path(outline, 'none', `stroke="${paint}" stroke-width="${width * thickness}"`);
  };
  // Runs from the upper left to the lower right and has offsets for four colours. The outer strand
  // goes from light to dark and the inner one from dark to light, which makes the flat strokes
  // look rounded.
  const slanting = (...colors: string[]) =>
    lin(
      colors.map((color, i) => [color, [0, 0.3, 0.7, 1][i]] as const),
      [0, 0, 1, 1],
    );
  return (
    strand(0.5, 1, lin(['#E9B650', COLOR.bronze, '#C48A34'])) +
    strand(0.22, 0.36, slanting('#FFF3C4', '#FFE39A', '#8A5418', '#6E3F10')) +
    strand(0.8, 0.32, slanting('#7A4814', '#8A5418', '#FFE9AE', '#FFF0BE'))
  );
}

const RUYI =
  'M0 -17C7 -17 12 -12 11 -6 19 -9 25 -2 21 5 17 11 8 9 9 2 9.5 -1 13 -1.5 14 .5 13 -3 6 -4 4 2 3 6 6 10 0 15 -6 10 -3 6 -4 2 -6 -4 -13 -3 -14 .5 -13 -1.5 -9.5 -1 -9 2 -8 9 -17 11 -21 5 -25 -2 -19 -9 -11 -6 -12 -12 -7 -17 0 -17Z';

/** Ruyi cloud head (如意), about 44 wide: the only free ornament. */
export function ruyi(x: number, y: number, scale = 1, turn = 0): string {
  const jewel = disc(0, -8, 2.6, '#8E1E14') + disc(-0.7, -8.7, 0.9, '#FFC9A8');
  return at(x, y, raised(path(RUYI, gilt()), 1, 2.2) + jewel, scale, turn);
}

const FITTING =
  'M13 -1H61C62 6 54 11 47 9 46 15 39 19 33 15 33 26 26 33 15 33 19 39 15 46 9 47 11 54 6 62 -1 61V13A14 14 0 0 0 13 -1Z';
const FITTING_OPENING = 'M17 6C17 12 12 17 6 17L6 44C10 42 11 36 8 31 20 31 30 22 31 8 36 11 42 10 44 6Z';
const FITTING_LEAF = 'M14 14C22 12 27 9 28 8 28 20 20 28 8 28 9 26 12 22 14 14Z';

/** Calls `draw` for each corner of a box, with a function that mirrors a drawing for the upper left into it. */
export function atCorners(w: number, h: number, scale: number, draw: (place: (drawing: string) => string) => string) {
  return repeat(4, (corner) => {
    // Bit 0 of the index means right and bit 1 means bottom: corner 2 gives 0 and 1, so the
    // drawing goes to 0,h and is flipped vertically.
    const [right, bottom] = [corner % 2, corner >> 1];
    return draw((drawing) => at(right * w, bottom * h, drawing, [right ? -scale : scale, bottom ? -scale : scale]));
  });
}

/** The four bronze corner fittings (铜活) of a lacquer box. */
export function fittings(w: number, h: number, scale = 1): string {
  // Even-odd filling cuts the opening out of the fitting, and the leaf is then laid over it. The
  // shadow in `place` uses the fitting without the opening, and its offset of 1,2 is mirrored, so
  // it falls toward the inside of the box at each corner.
  const metal = path(FITTING + FITTING_OPENING, COLOR.bronze, 'fill-rule="evenodd"') + path(FITTING_LEAF, '#C98A31');
  return atCorners(
    w,
    h,
    scale,
    (place) => place(at(1, 2, veil(FITTING, '#1A0B08', 0.55))) + raised(place(metal), 1.1 * scale, 2.8),
  );
}

/** Rays of light behind a reward. */
export function rays(cx: number, cy: number, r: number, count = 18, alpha = 0.5): string {
  // Centred on 0,0 because the beams start there before `at` moves them.
  const light = radAt(
    [
      ['#FFF6CF', 0, alpha],
      ['#FFC65A', 0.5, alpha * 0.6],
      ['#FF9A2E', 1, 0],
    ],
    [0, 0, r],
  );
  const beams = repeat(count, (i) => {
    // Wide and narrow beams alternate; an even `count` keeps that up where the circle closes.
    const half = r * (i % 2 ? 0.05 : 0.1);
    return at(cx, cy, path(`M0 0L${-half} ${-r}H${half}Z`, light), 1, (i * 360) / count);
  });
  return halo(cx, cy, r * 0.62, '#FFC65A', Math.min(1, alpha * 1.8)) + beams;
}

export function star(cx: number, cy: number, r: number, lit = true): string {
  // The stroke is painted before the fill, so only its outer half shows, 0.15 of `r`. Lit and
  // unlit stars use it alike and keep the same size.
  const outline = `stroke="#4A1C06" stroke-width="${r * 0.3}" stroke-linejoin="round" paint-order="stroke"`;
  return path(starOutline(cx, cy, r), lit ? lin(['#FFF3A8', '#FFB52E', '#E0700F']) : '#5B4638', outline);
}

export function sparkle(cx: number, cy: number, r: number): string {
  return halo(cx, cy, r, '#FFE9A0', 0.7) + path(starOutline(cx, cy, r, 4, 0.2), '#FFFDEB');
}

export function redDot(cx: number, cy: number, r: number): string {
  // The ink disc sits 1 lower and is 0.5 larger, so it reaches 1.5 below the dot. The red at 0.78
  // leaves a pale rim, 2.2 wide for r 10.
  return [
    disc(cx, cy + 1, r + 0.5, INK, 'fill-opacity=".6"'),
    disc(cx, cy, r, '#FFE7C2'),
    disc(cx, cy, r * 0.78, rad(['#FF7A5C', '#E0261A', '#A50D0B'], [0.4, 0.3, 0.75])),
    oval(cx - r * 0.18, cy - r * 0.3, r * 0.3, r * 0.2, '#fff', 'fill-opacity=".7"'),
  ].join('');
}
