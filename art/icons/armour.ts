/*
 * Builds icons of armour, clothing and jewellery as strings of SVG, drawn around (0, 0) and mostly
 * within 30 to each side. Each function joins its parts from back to front, so the order of the
 * list decides what covers what: seams go first, belts, brims and trims over them. Callers choose
 * the paints and may pass finished markup for ornaments, which lands in a fixed layer. Larger
 * surfaces go through one helper that fills an outline and lays a pattern over it, cut to the same
 * outline.
 */
import { band } from '../base/geometry';
import { inked, type Paint } from '../base/materials';
import { circle, rect } from '../base/outlines';
import { at, clip, disc, line, repeat } from '../base/svg';
import { bead, bothSides, cord, detail, engraving, GOLD_LINE, gleam } from './marks';

// What a general wears. A piece is a plain shape with ornaments laid on, so that better pieces look richer.

/** Patterns that fill the outline of a piece. */
const WEAVES = {
  // Four stitches to a row, six rows: i = 5 is column 1 of row 1 and starts at (-6, -15).
  stitches: () => engraving(repeat(24, (i) => `M${(i % 4) * 12 - 18} ${Math.floor(i / 4) * 9 - 24}v4`)),
  cloth: () =>
    engraving(
      repeat(13, (i) => `M-30 ${i * 5 - 30}H30M${i * 5 - 30} -30V30`),
      0.5,
    ),
  // Each arc is a half circle 8 wide, and eight of them make a row of 64. Odd rows start 4 further
  // right, half a scale, so that scales sit over the gaps of the row above: row 0 runs from -32 to
  // 32, row 1 from -28 to 36.
  scales: () =>
    engraving(
      repeat(11, (row) => `M${-32 + (row % 2) * 4} ${row * 5.4 - 28}${'a4 4 0 0 0 8 0'.repeat(8)}`),
      1.1,
    ),
  // The control point lies 8 below the ends, so a line sags by 4 in the middle: row 0 goes from
  // -26 down to -22.
  plates: () => engraving(repeat(7, (row) => `M-30 ${row * 8 - 26}Q0 ${row * 8 - 18} 30 ${row * 8 - 26}`)),
  stripes: () =>
    line(
      repeat(5, (row) => `M-24 ${row * 9 - 22}l15 5M24 ${row * 9 - 22}l-15 5`),
      '#2A1410',
      3.4,
    ),
  // The remainder picks the side and i the height, which staggers the clouds: (-11, -8), (11, 1),
  // (-11, 10), (11, 19).
  clouds: () =>
    repeat(4, (i) => at((i % 2) * 22 - 11, i * 9 - 8, line('M-7 3H5C10 3 9 -4 4 -3C3 -8 -5 -7 -4 -1', GOLD_LINE, 1.5))),
};
export type Weave = keyof typeof WEAVES;

/**
 * The pattern is cut to the outline because the weaves ignore the shape they fill. They are drawn
 * for a field of roughly 30 around (0, 0), so an outline placed far from there would stay partly
 * bare. Without a weave only the inked shape remains.
 */
const woven = (outline: string, material: Paint, weave?: Weave) =>
  inked(outline, material) + (weave ? clip(outline, WEAVES[weave]()) : '');

/** A lion's mask, about 22 wide. */
export function beastMask(material: Paint): string {
  // Brow and eye are given for the left only; bothSides adds the right.
  return [
    detail('M0 -8L5 -11L7 -7L12 -8L10 -1L12 4L7 6L5 11H-5L-7 6L-12 4L-10 -1L-12 -8L-7 -7L-5 -11Z', material),
    bothSides(line('M-7 -4L-2 -1.5', '#200D0E', 2) + disc(-4.5, -0.5, 1.4, '#D8321F')),
    line('M-4 7Q0 3 4 7M0 2V5', '#200D0E', 1.6),
  ].join('');
}

/** Three feathers that spread to the upper left of 0,0. */
export function wing(material: Paint): string {
  return detail(
    'M0 4C-6 4 -12 1 -14 -4L-10 -4C-14 -7 -16 -11 -16 -15L-11 -12C-13 -16 -13 -20 -12 -24C-6 -18 0 -12 2 -4Z',
    material,
  );
}

export const plume = (material: Paint) => inked('M-1 -19C-8 -33 -23 -33 -30 -20C-22 -24 -17 -17 -3 -15Z', material);

export const horns = (material: Paint) =>
  bothSides(
    inked(band('-10,-8 -20,-16 -22,-29', [4, 3.4, 0.6]), material, 2.6) + detail('M-20 -16L-30 -20L-22 -10Z', material),
  );

export function helmet(
  dome: Paint,
  brim: Paint,
  { behind = '', front = '', weave }: { behind?: string; front?: string; weave?: Weave } = {},
): string {
  // What is passed as behind is partly hidden by the dome, and front lies over everything. The
  // brim comes after the dome to cover its lower edge at y = 7.
  return [
    behind,
    inked('M-16 6H16V21Q0 26 -16 21Z', '#3A1612'),
    bothSides(woven('M-22 8C-28 18 -25 27 -13 30L-11 23C-14 19 -15 14 -14 8Z', dome, 'plates')),
    detail(rect(-2.6, -25, 5.2, 9), brim),
    woven('M-22 7C-24 -14 -8 -19 0 -19S24 -14 22 7Z', dome, weave),
    gleam('M-16 -5C-15 -10 -11 -13 -7 -14'),
    inked('M-25 13C-14 4 14 4 25 13L24 4C14 -4 -14 -4 -24 4Z', brim, 2.8),
    front,
  ].join('');
}

/** A court cap with a pin through it. */
export function crown(cap: Paint, behind: string, front: string): string {
  // The pin is one line from -29 to 29. The cap is painted over its middle, so it seems to pass
  // through.
  return [
    behind,
    bothSides(cord('M-17 16C-22 20 -20 25 -23 29', '#E8432E')),
    cord('M-29 9H29', '#FFD060', 2.6),
    inked('M-16 20L-18 -6C-16 -20 16 -20 18 -6L16 20Z', cap),
    line('M-9 14L-10 -12M0 14V-15M9 14L10 -12', GOLD_LINE, 1.8),
    inked('M-19 12Q0 7 19 12L18 23Q0 19 -18 23Z', 'gold', 2.8),
    front,
  ].join('');
}

export function cuirass(
  body: Paint,
  skirt: Paint,
  trim: Paint,
  { weave, shoulders = '', chest = '' }: { weave?: Weave; shoulders?: string; chest?: string },
): string {
  // The skirt starts at 11 and the body ends at 12; the belt, from 8 to 14.5, closes over that
  // seam and over the lower end of a chest ornament. Shoulders must be drawn for the left side,
  // since they are mirrored along with the pauldron.
  return [
    woven('M-17 11H17L24 26Q0 33 -24 26Z', skirt, 'plates'),
    woven('M-13 -25C-8 -18 8 -18 13 -25L20 -8C18 2 17 6 17 12H-17C-17 6 -18 2 -20 -8Z', body, weave),
    detail('M-13 -26C-8 -18 8 -18 13 -26L16 -20C8 -11 -8 -11 -16 -20Z', trim),
    bothSides(inked('M-13 -24C-22 -29 -30 -23 -29 -9C-24 -5 -17 -7 -14 -12Z', body) + shoulders),
    chest,
    detail(rect(-19, 8, 38, 6.5), trim),
  ].join('');
}

export function robe(silk: Paint, trim: Paint): string {
  // Sleeves first, so the body covers where they join. The collar and then the sash go over the
  // woven silk.
  return [
    bothSides(inked('M-10 -25L-24 -17L-30 8L-19 14L-13 -2Z', silk) + detail('M-30 5L-19 10L-20 15L-30 10Z', trim)),
    woven('M-10 -26H10L15 -2L21 27Q0 32 -21 27L-15 -2Z', silk, 'clouds'),
    detail('M-11 -27L0 -14L11 -27L13 -21L-6 0H-12L-4 -10L-13 -21Z', trim),
    detail(rect(-15, -1, 30, 7), 'dark') + bead(0, 2.5, 4.4, 'jade'),
  ].join('');
}

export function bracer(material: Paint, rims: Paint, weave?: Weave, badge = ''): string {
  // The second strap starts 3 further in and is 6 narrower, so both stay centred: -21 to 21, then
  // -18 to 18. They are painted before the guard, which leaves only their ends in view.
  const straps = repeat(2, (index) => inked(rect(-21 + index * 3, -11 + index * 13, 42 - index * 6, 5), 'wood', 2.6));
  const guard =
    inked('M-11 14H11L15 26Q0 36 -15 26Z', material) +
    line('M-6 21L-8 28M0 22V30M6 21L8 28', GOLD_LINE, 1.2) +
    woven('M0 -33L7 -26L18 -25C17 -10 13 4 11 14H-11C-13 4 -17 -10 -18 -25L-7 -26Z', material, weave) +
    detail('M0 -34L7 -27L19 -26L18 -19L5 -21L0 -26L-5 -21L-18 -19L-19 -26L-7 -27Z', rims) +
    inked('M-13 11Q0 15 13 11V17Q0 21 -13 17Z', rims, 2.8);
  // All parts are written upright and turned together by 32 degrees. The badge turns with them,
  // set 6 above the middle.
  return at(0, 0, straps + guard + at(0, -6, badge), 0.98, 32);
}

export function boot(leg: Paint, trim: Paint, { weave, badge = '' }: { weave?: Weave; badge?: string } = {}): string {
  // The toe cap repeats the leg's own curve from (-27, 5) to (-15, 7), so a change to the foot has
  // to be made in both paths.
  return [
    woven('M-8 -24H20C18 -10 18 6 21 21H-21C-27 19 -29 12 -27 5C-24 9 -20 9 -15 7C-9 4 -7 -8 -8 -24Z', leg, weave),
    detail('M-27 5C-24 9 -20 9 -15 7C-12 11 -12 17 -13 21H-21C-27 19 -29 12 -27 5Z', trim),
    inked('M-23 21H22V28H-18Z', 'silk', 2.8),
    inked('M-11 -29Q6 -24 22 -27L22 -18Q6 -15 -10 -20Z', trim, 2.8),
    gleam('M-3 -12C-3 -6 -4 0 -7 5'),
    badge,
  ].join('');
}

export function sandals(material: Paint): string {
  const sandal =
    woven('M0 -27C13 -27 14 -10 10 2C8 10 12 26 0 27C-12 26 -8 10 -10 2C-14 -10 -13 -27 0 -27Z', material, 'plates') +
    cord('M-10 0L0 -17L10 0M-9 14Q0 8 9 14', '#9A5A2A', 2.8);
  // One sole serves for both feet, as it is symmetrical; the opposite angles of 9 degrees spread
  // the toes.
  return at(-13, -1, sandal, 1, -9) + at(14, 2, sandal, 1, 9);
}

/** Something on a cord, with a tassel below. */
export function pendant(stone: string, tassel: Paint): string {
  // The stone is finished markup of usual icon size. At 0.66 a disc of radius 27 shrinks to about
  // 18 and just meets the beads at -19 and 18. It covers the lower end of the cord and the top of
  // the tassel.
  return [
    cord('M0 -14C-13 -32 13 -32 0 -14', '#E8432E', 2.2),
    inked('M-3 16H3L9 30H-9Z', tassel, 2.6) + engraving('M-1.5 21L-3.5 30M1.5 21L3.5 30', 1),
    at(0, -1, stone, 0.66),
    bead(0, -19, 3, 'gold') + bead(0, 18, 3, 'gold'),
  ].join('');
}

/** The jade disc (璧), with grains carved into it. */
export function jadeDisc(material: Paint, opening = 8): string {
  // Eight ringlets, 45 degrees apart, reach inward to 14 from the centre. They are left out when
  // the opening is wider than 10.
  const grains =
    opening > 10 ? '' : repeat(8, (i) => at(0, 0, line('M-3 -17a3 3 0 1 1 3 3', '#FFFFFF', 1.5, 0.75), 1, i * 45));
  // The opening is two half circles, because an SVG arc that ends where it starts draws nothing.
  // With 8 it goes from -8 to 8 and back.
  const outline = `${circle(0, 0, 27)}M${-opening} 0a${opening} ${opening} 0 1 1 ${2 * opening} 0a${opening} ${opening} 0 1 1 ${-2 * opening} 0Z`;
  return (
    inked(outline, material, 4) + engraving(circle(0, 0, 23.5), 1) + grains + gleam('M-21 -9A23 23 0 0 1 -9 -21', 2.4)
  );
}
