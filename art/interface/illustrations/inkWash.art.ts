import { at, disc, line, path, repeat } from '../../base/svg';
import { fading } from '../../base/washes';
import { boxed } from '../declare';

// Landscapes in thin sepia, for where silk would lie bare. They have no outline: nothing in them can be touched.

const SEPIA = '#7B5A3C';
const SUN = '#C8452A';

/** A peak standing on x, y whose foot is lost in mist; a negative width turns it round. */
function peak(x: number, y: number, w: number, h: number, strength: number): string {
  const ridge = 'M-50 0C-42 -14 -38 -42 -29 -50Q-23 -55 -19 -48C-14 -70 -10 -100 0 -100C11 -100 13 -74 20 -62';
  const outline = `${ridge}Q27 -68 32 -52C37 -34 42 -12 50 0Z`;
  const flank = 'M0 -100C11 -100 13 -74 20 -62C14 -44 18 -20 10 0H-2C8 -30 -2 -64 0 -100Z';
  const wash = (alpha: number) => fading(SEPIA, `0,${alpha} .55,${alpha * 0.55} 1,0`);
  return at(x, y, path(outline, wash(strength)) + path(flank, wash(strength * 0.6)), [w / 100, h / 100]);
}

const goose = (x: number, y: number, scale: number, alpha: number) =>
  at(x, y, line('M-7 -2Q-3 -4 0 1Q3 -5 8 -4', SEPIA, 1.5, alpha), scale);

const angler = () =>
  path('M-34 -7Q0 1 36 -9Q28 5 0 5Q-26 5 -34 -7Z', SEPIA) +
  path('M2 -3Q3 -17 14 -17Q25 -17 25 -5Z', '#A07C54') +
  path('M-21 -3Q-21 -17 -14 -18Q-7 -17 -6 -3Z', SEPIA) +
  path('M-26 -17L-14 -26L-2 -17Z', '#5E4028') +
  line('M-18 -10Q-40 -32 -60 -30', SEPIA, 1.3) +
  line('M-60 -30V6', SEPIA, 0.7, 0.7);

export function stillLake(): string {
  return [
    disc(196, 44, 21, SUN, 'fill-opacity=".5"'),
    peak(46, 112, 88, 58, 0.3) + peak(232, 114, -92, 62, 0.3) + peak(164, 112, 84, 52, 0.36),
    peak(102, 120, 116, 112, 0.7),
    goose(226, 22, 1, 0.7) + goose(244, 32, 0.8, 0.6) + goose(250, 14, 0.65, 0.5),
    at(170, 136, angler()),
    line('M128 146h50M188 146h26M150 153h46M96 143h22M44 128h44M62 135h20M222 130h30', SEPIA, 1.4, 0.35),
  ].join('');
}

/** Faint enough to lie beneath a row's words. */
function farHills(w: number, h: number): string {
  return [
    disc(w - 46, 22, 11, SUN, 'fill-opacity=".2"'),
    peak(50, h, 96, 34, 0.14) + peak(w - 40, h, -78, 50, 0.18) + peak(w - 104, h, 104, 72, 0.26),
    repeat(2, (index) => goose(52 + index * 16, 26 - index * 9, 0.8, 0.3)),
  ].join('');
}

export default [
  boxed('tongyong/still_lake', [280, 160], stillLake, { bleed: 0 }),
  boxed('tongyong/far_hills', [220, 76], farHills, { bleed: 0 }),
];
