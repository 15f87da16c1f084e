/*
 * Builds icons of rare things as strings of SVG around (0, 0), painted in the order in which the
 * parts are joined. Many are assembled from one part that is placed several times with its own
 * scale and angle, or are drawn upright and tilted as a whole at the end. Functions that take a
 * paint serve for several qualities of the same thing, and some accept markup for an ornament. The
 * cauldron is also a part of the censer.
 */
import { band } from '../base/geometry';
import { inked, type Paint } from '../base/materials';
import { circle, rect, roundRect } from '../base/outlines';
import { at, line, oval, path, repeat } from '../base/svg';
import { bead, bothSides, cord, detail, engraving, GOLD_LINE, gleam, glint } from './marks';

// Herbs, vessels, pearls and other rare things.

export function herb(): string {
  // The root is at (0, 0), so that turning the leaf swings it around its stem.
  const blade = inked('M0 0C-12 -12 -10 -30 0 -42C10 -30 12 -12 0 0Z', 'jade', 2.8) + line('M0 -4V-32', '#E4FFE0', 1.4);
  // The outer leaves at 62 degrees come first and smaller, at 0.76; the inner ones at 30 overlap
  // them at 0.98.
  const leaves = [-62, 62, -30, 30].map((angle) => at(0, 22, blade, Math.abs(angle) > 40 ? 0.76 : 0.98, angle));
  return (
    cord('M0 20L-7 29M0 20L7 28M0 22V-14', '#D8B468') +
    leaves.join('') +
    bead(-5, -17, 5, 'red') +
    bead(5, -17, 5, 'red') +
    bead(0, -24, 5, 'red')
  );
}

export function gourd(material: Paint): string {
  const body =
    detail(rect(-4, -31, 8, 8), 'wood') +
    inked('M-5 -24C-16 -21 -16 -7 -8 -3C-27 3 -24 29 0 29S27 3 8 -3C16 -7 16 -21 5 -24Z', material) +
    gleam('M-15 12C-15 7 -12 4 -9 3M-8 -13Q-8 -18 -4 -19', 2.4) +
    cord('M-9 -3H9C18 -6 22 0 22 8', '#E8432E');
  // Drawn upright, then leaned by 14 degrees, cord and highlight included.
  return at(0, 0, body, 0.98, 14);
}

export function vial(glass: Paint): string {
  return [
    detail('M-7 -22C-11 -32 11 -32 7 -22Z', 'red'),
    inked('M-8 -23H8L5 -12C28 -4 24 20 11 28H-11C-24 20 -28 -4 -5 -12Z', 'white'),
    detail('M0 -4C5 4 10 8 10 13A10 9 0 0 1 -10 13C-10 8 -5 4 0 -4Z', glass),
    line('M-6 -15H6M-11 25H11', '#3F93D6', 2),
    gleam('M-5 13Q-5 9 -2 6'),
  ].join('');
}

/** A pearl on a golden stand. */
export function orb(material: Paint, inside = ''): string {
  // The pearl reaches from -28 to 16, where the foot begins. What is passed as inside is centred
  // on the pearl, not on the icon. The golden claws come last, to grip the pearl from the front.
  return [
    inked('M-8 16H8L17 28H-17Z', 'gold'),
    inked(circle(0, -6, 22), material),
    at(0, -6, inside),
    gleam('M-16 -11A17 17 0 0 1 -6 -22', 3),
    inked('M-23 2C-16 4 -12 8 -10 12C-7 10 -3 8 0 5C3 8 7 10 10 12C12 8 16 4 23 2C20 26 -20 26 -23 2Z', 'gold', 2.8),
  ].join('');
}

export const swirl = (color = '#FFFFFF') =>
  line('M2 0C2 -5 -6 -5 -6 1C-6 9 8 10 9 0C10 -10 -2 -14 -9 -9', color, 2.4, 0.85);

/** A bronze cauldron (鼎), round on three legs or square on four. */
export function cauldron(metal: Paint, shape: 'round' | 'square', front = ''): string {
  // Both bellies start 9 above the middle, so the same rim, from -15 to -8, covers the upper edge
  // of either.
  const belly = shape === 'round' ? 'M-23 -9C-27 10 -16 18 0 18S27 10 23 -9Z' : 'M-24 -9L-21 16H21L24 -9Z';
  // The legs come before the belly, which hides their tops. The round shape gets one straight leg
  // in the middle, the square one two; the slanted pair at the sides and the handles are common to
  // both. An empty front counts as none and brings the engraved meander.
  return [
    inked(shape === 'round' ? rect(-3.5, 14, 7, 12) : rect(-10, 14, 5, 11) + rect(5, 14, 5, 11), metal),
    bothSides(
      inked('M-18 11C-16 20 -18 24 -22 29H-12L-8 15Z', metal) +
        inked('M-21 -14L-23 -28H-10V-14H-14V-23H-18L-17 -14Z', metal, 2.6),
    ),
    inked(belly, metal),
    inked(roundRect(-27, -15, 54, 7, 2), 'gold', 2.8),
    front || line('M-18 5H-12V-2H-5V6H5V-2H12V5H18', GOLD_LINE, 2.4),
  ].join('');
}

export function censer(): string {
  const smoke = cord(
    'M0 -6C-12 -12 10 -18 -1 -27C-4 -30 -9 -27 -6 -24M10 -8C20 -12 10 -18 18 -23M-11 -8C-20 -11 -13 -17 -20 -20',
    '#F6E8FF',
    2.6,
  );
  // The cauldron is pressed to 0.6 of its height and moved down by 12, which puts its feet at
  // about 29. The lid is drawn first, in the same measure, so that the rim covers its lower edge
  // at -14.
  return smoke + at(0, 12, inked('M-18 -14C-14 -30 14 -30 18 -14Z', 'gold') + cauldron('bronze', 'round'), [0.86, 0.6]);
}

export function feather(vane: Paint, eye?: Paint): string {
  // The quill is painted after the vane and runs on below it to 38. An eye adds a golden patch
  // with a bead, both over the quill; without one, that part is an empty string.
  const upright =
    inked(
      'M0 24C-14 14 -17 2 -15 -8L-9 -4L-14 -16C-11 -28 -4 -34 2 -39C12 -28 17 -14 15 -2L9 0L14 5C12 14 7 20 0 24Z',
      vane,
    ) +
    engraving('M0 10L-9 2M0 0L8 -8M0 16L8 10M0 -10L-8 -19', 1.1) +
    cord('M-2 38Q1 10 1 -24', '#FFF3D6', 1.6) +
    (eye ? detail('M1 -28C11 -18 9 -8 1 -8S-9 -18 1 -28Z', 'gold') + bead(1, -15, 4, eye) : '');
  return at(0, 0, upright, 0.97, 40);
}

export function crystals(material: Paint): string {
  // Stands on (0, 0) with its tip at -50, so each crystal turns and grows from its foot. The dark
  // facet is translucent and works on any material.
  const prism =
    inked('M-7 0L-10 -36L0 -50L10 -36L7 0Z', material) +
    path('M0 -50L10 -36L7 0H1L2 -34Z', '#14082A40') +
    gleam('M-6 -35L-4 -8', 1.6);
  // The side crystals lean out by about 30 degrees and go behind the middle one, whose tip is at
  // 24 - 53 = -29. The dark rock hides the three feet, which share the same height of 24.
  return (
    at(-8, 24, prism, 0.72, -30) +
    at(8, 24, prism, 0.8, 28) +
    at(0, 24, prism, 1.06) +
    inked('M-19 28L-14 19L-3 22L6 18L16 21L20 28Z', 'dark') +
    glint(16, -20, 7)
  );
}

/** A pill in its open box. */
export function elixir(): string {
  return [
    inked('M-23 6L-20 -24H20L23 6Z', 'red') + detail('M-18 4L-16 -19H16L18 4Z', 'dark'),
    inked(circle(0, -1, 16), 'gold') + at(0, -1, swirl('#B3441A'), 0.85) + glint(-8, -11, 7),
    inked('M-27 8H27L24 27H-24Z', 'red') + detail(rect(-28, 7, 56, 5), 'gold') + bead(0, 18, 4, 'jade'),
  ].join('');
}

export function hourglass(): string {
  // The sand narrows to 1 on each side of the middle where the glass narrows to 4, so it stays
  // inside. Posts and end plates follow, the plates covering the ends of both.
  return [
    inked('M-14 -20C-14 -6 -4 -4 -4 1S-14 8 -14 22H14C14 8 4 6 4 1S14 -6 14 -20Z', '#DDF6F4'),
    path('M-10 -9C-7 -5 -2 -2 -1 2V7C-3 11 -9 13 -11 21H11C9 13 3 11 1 7V2C2 -2 7 -5 10 -9Z', '#F2A52C'),
    bothSides(detail(rect(-20, -20, 4, 41), 'red')),
    inked(rect(-22, -28, 44, 8) + rect(-22, 21, 44, 8), 'gold'),
  ].join('');
}

/** The tiger tally (虎符), facing left. */
export function tiger(metal: Paint): string {
  // Asymmetrical, so unlike most shapes here it can't be mirrored in halves; stripes and eye are
  // placed to fit this outline.
  const body =
    'M-28 -6C-28 -12 -24 -15 -19 -15L-17 -21L-12 -15C-6 -11 6 -9 14 -11C24 -11 27 -2 25 6L27 18H13L16 14L12 8C6 10 -2 10 -7 8L-9 18H-24L-19 13L-17 4L-26 3L-21 -2Z';
  return [
    cord('M22 -6C32 -12 28 -24 20 -21', '#E0A848', 3.6),
    inked(body, metal),
    line('M-8 -11l2 9M-1 -9l1 10M6 -9l-1 9M13 -10l-2 8M20 -6l-4 6', '#3A1612', 2.2),
    bead(-21, -9, 1.9, 'red'),
  ].join('');
}

export function horn(material: Paint, rings: Paint): string {
  // The four widths belong to the four points, from 12 at the mouth to 0.6 at the tip. The rim and
  // its dark opening are laid over the wide end.
  return [
    inked(band('-14,17 6,14 20,-2 17,-28', [12, 11, 7, 0.6], 'cut'), material),
    cord('M-3 7L0 27M9 2L20 16M14 -8L26 -6', '#FFD060', 2.6),
    inked('M-14 4C-25 4 -25 30 -14 30S-7 4 -14 4Z', rings) + oval(-15.5, 17, 3, 8.5, '#3A1612'),
  ].join('');
}

export function coral(): string {
  // Used twice: thick in red, then thin and pale, moved by 1 up and left, as a light along every
  // branch. The base covers where the stem starts.
  const branches =
    'M0 20V2L-12 -8L-14 -22M-12 -8L-24 -12M0 6L12 -4L12 -24M12 -8L24 -16M0 2L-1 -16M0 14L18 8L25 0M0 14L-16 8L-23 2';
  return (
    cord(branches, '#F0483A', 5.4) +
    at(-1, -1, line(branches, '#FFC0A0', 1.4)) +
    inked('M-18 18H18L13 29H-13Z', 'blue') +
    detail(rect(-20, 16, 40, 4), 'gold')
  );
}

/** The sceptre (如意) with its cloud head. */
export function sceptre(material: Paint): string {
  // Centred on (0, 0), so that the same outline at 0.68 gives an inlay with a golden border. Both
  // are then turned by 40 degrees and set where the handle ends.
  const head = 'M0 -12C8 -18 19 -10 15 -1C20 8 8 16 0 10C-8 16 -20 8 -15 -1C-19 -10 -8 -18 0 -12Z';
  return [
    cord('M-22 20C-28 22 -27 26 -27 29', '#E8432E', 3),
    inked(band('-21,21 -8,16 0,2 12,-10', [5, 4.4, 4.6, 4]), 'gold'),
    at(12, -12, inked(head, 'gold') + at(0, 0, detail(head, material), 0.68), 1, 40),
    bead(-20, 21, 5, material) + bead(-3, 8, 4, 'red'),
  ].join('');
}

export function dragonScale(material: Paint): string {
  const scale = inked(
    'M0 -26C12 -20 20 -20 24 -16C26 6 14 22 0 29C-14 22 -26 6 -24 -16C-20 -20 -12 -20 0 -26Z',
    material,
  );
  return (
    scale +
    line(
      'M0 -22V24M-17 -12C-17 2 -10 14 0 20C10 14 17 2 17 -12M-9 -15C-9 -2 -6 6 0 12C6 6 9 -2 9 -15',
      GOLD_LINE,
      1.5,
    ) +
    glint(-14, -14, 8)
  );
}

export function trainingPost(): string {
  // The lower arm starts 6 further in and is 12 shorter, which keeps both centred: 26 to each
  // side, then 20. The post is painted over their middles.
  const arms = repeat(2, (i) => inked(roundRect(-26 + i * 6, -6 + i * 13, 52 - i * 12, 6, 3), 'leather', 2.8));
  return (
    inked('M-18 29L-13 22H13L18 29Z', 'dark') +
    arms +
    inked(roundRect(-9, -12, 18, 36, 4), 'wood') +
    inked(circle(0, -19, 10), 'silk') +
    cord('M-10 -22H10L17 -17', '#E8432E', 3) +
    bead(0, 5, 5.4, 'red')
  );
}

/** The endless knot that binds friends. */
export function knot(): string {
  // One pair of strands, turned by 90 degrees for each side of the square.
  const loops = repeat(4, (side) =>
    at(0, 0, cord('M-8 -8C-16 -26 0 -24 -2 -10M2 -10C0 -24 16 -26 8 -8', '#F0483A', 3.4), 1, side * 90),
  );
  // Loops and square are built straight and turned together by 45 degrees to stand on a corner.
  // Tassel and bead stay outside that turn; the bead's -5 must match the shift of the knot to sit
  // in its centre.
  return (
    inked('M-3 14H3L8 30H-8Z', 'gold', 2.6) +
    at(
      0,
      -5,
      loops + inked(rect(-10, -10, 20, 20), 'red') + engraving('M-3.3 -10V10M3.3 -10V10M-10 -3.3H10M-10 3.3H10'),
      0.98,
      45,
    ) +
    bead(0, -5, 4.4, 'jade')
  );
}
