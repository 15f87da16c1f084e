/*
 * Builds small props for a landscape as strings of SVG markup, which the caller places. Each is
 * layered from strokes and fills, later parts covering earlier ones, and `at` tilts, shrinks or
 * repeats finished pieces. Nothing is kept between calls.
 */
import { text } from '../base/lettering';
import { circle, rect } from '../base/outlines';
import type { Tones } from '../base/palette';
import { at, disc, lin, line, oval, path, repeat, veil } from '../base/svg';
import { TRIM } from './buildings';
import { TIMBER } from './camp';

// What a march passes by and earlier battles have left behind, each standing on 0,0.

const [PALE_WOOD, WOOD, DARK_WOOD] = TIMBER;

/**
 * Each line is a whole diameter, so four of them, 45 degrees apart, make eight spokes. The pale
 * tyre lies on a dark stroke twice as wide, which leaves a dark rim of 1.6 on either side.
 */
function wheel(radius: number): string {
  const spokes = repeat(4, (index) => at(0, 0, line(`M${-radius} 0H${radius}`, WOOD, 2.6), 1, 12 + index * 45));
  const tyre = circle(0, 0, radius);
  return (
    spokes + line(tyre, DARK_WOOD, 6.4) + line(tyre, PALE_WOOD, 3.2) + disc(0, 0, 4.4, DARK_WOOD) + disc(0, 0, 2, TRIM)
  );
}

/** A cart of grain that rests on its shafts. */
export function cart(): string {
  const sack = (x: number, y: number) =>
    oval(x, y, 15, 9, lin(['#FFF3D2', '#DDBE86']), 'stroke="#A8804A" stroke-width="1.2"');
  // The sacks come before the side board, which hides their feet: the lower two reach down to -33,
  // while the board starts at -40.
  const bed = [
    line('M-40 -22H74', DARK_WOOD, 4.4),
    sack(-20, -42) + sack(12, -42) + sack(-5, -54),
    path(rect(-42, -40, 76, 18), lin([PALE_WOOD, WOOD]), `stroke="${DARK_WOOD}" stroke-width="1.4"`),
    line('M-42 -31H34M-28 -40v18M20 -40v18', DARK_WOOD, 1.2, 0.6),
  ];
  // Only the bed is tilted. The turn of 14 degrees brings the tip of the shafts, 74,-22, down to
  // about 1 above the ground, while the wheel stays upright with its rim near 0.
  return at(0, 2, bed.join(''), 1, 14) + at(-2, -19, wheel(18));
}

/** A banner that its bearer has left, torn and aslant. */
export function tornBanner(cloth: readonly [light: string, dark: string]): string {
  const rag = 'M2 -84C18 -90 30 -78 52 -84L42 -73L54 -66L38 -62L46 -50C30 -48 18 -56 2 -50Z';
  const banner =
    line('M0 0V-90', DARK_WOOD, 3.6) + path(rag, lin(cloth, [0, 0, 1, 0.3])) + line(circle(19, -68, 7), TRIM, 2);
  // The turn is about 0,0, so the foot of the pole stays in place while the top leans.
  return at(0, 0, banner + path('M-3 -88L0 -102L3 -88Z', TRIM), 1, 11);
}

/** A shield that arrows have fallen round. */
export function spentArrows(): string {
  const arrow = line('M0 0V-34', WOOD, 2) + path('M0 -27L-4 -32V-41L0 -36L4 -41V-32Z', '#D8502C');
  const shield =
    oval(0, -13, 14, 15, lin(['#D8603C', '#8E2A1E']), `stroke="${TRIM}" stroke-width="2.6"`) + disc(-1, -13, 4, TRIM);
  return at(-24, 2, arrow, 1, -20) + at(0, 2, shield, 1, 14) + at(22, 3, arrow, 0.9, -8) + at(36, -1, arrow, 0.8, -24);
}

/** The inscribed stone that marks a border. */
export function stele([light, body, shade]: Tones = ['#F4EEDA', '#CFC6B0', '#8F8A8C']): string {
  // The shaded side takes the right of the stone, so the signs are centred on the lit part, from
  // -14 to 8, at -3. The plinth comes last and covers the foot of the stone.
  return [
    path('M-14 -8V-48C-14 -64 14 -64 14 -48V-8Z', lin([light, body], [0, 0, 1, 0])),
    path('M8 -8V-48C8 -54 6 -58 2 -60C10 -59 14 -54 14 -48V-8Z', shade),
    ...[...'汉界'].map((sign, index) => text(-3, index * 19 - 43, sign, 18, { font: 'brush', fill: '#B23624' })),
    path('M-22 2L-19 -10H19L22 2Z', lin([body, shade])),
  ].join('');
}

/** Standing water, lying round 0,0. */
export function pool(water: Tones, shore: string): string {
  const outline = 'M-62 0C-64 -10 -34 -14 -12 -11C10 -17 58 -13 60 -3C72 6 34 14 8 11C-18 16 -58 10 -62 0Z';
  // The water covers the inner half of the shore's stroke, so 2.5 of its width of 5 remains
  // outside.
  return (
    line(outline, shore, 5, 0.8) +
    path(outline, lin([water[2], water[1], water[0]])) +
    line('M-40 -1h22M4 -4h30M-10 5h20', '#FFFFFF', 1.6, 0.75)
  );
}

/** A few angular rocks, in the manner of the mountains. */
export function crags([light, body, shade]: Tones, rim: string): string {
  const outline = 'M-30 2L-27 -24L-14 -46L6 -52L22 -36L31 -12L29 2C12 7 -14 7 -30 2Z';
  const crag =
    path(outline, lin([light, body])) +
    veil('M6 -52L22 -36L31 -12L29 2C22 4 14 5 6 5L12 -16L3 -32Z', shade, 0.75) +
    line('M-27 -24L-14 -46L6 -52L22 -36', rim, 1.8, 0.9) +
    line('M-14 -44L-11 -26L-17 -10', shade, 1.4, 0.5);
  // The smaller rocks are squashed more in height than in width, and stand lower and later, so
  // they lie in front of the large one.
  return at(0, 0, crag) + at(36, 5, crag, [0.7, 0.52]) + at(-32, 7, crag, [0.5, 0.36]);
}
