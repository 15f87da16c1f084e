/*
 * Draws the trials' pictures as strings of SVG: small builders return markup, and the exported
 * list binds them to output names and sizes. A dish is a plate, steamer or bowl with its food
 * joined on after it, so later parts cover earlier ones. Food is drawn upward from its own 0,0,
 * with negative y above, then placed by pile or at. The last entries of the export wrap the DISHES
 * functions, adding light, steam and sparkles.
 */
import { halo } from '../../base/light';
import { inked, type Paint } from '../../base/materials';
import { circle, hollowRect, rect, roundRect } from '../../base/outlines';
import { COLOR, INK } from '../../base/palette';
import { ACROSS, at, disc, lin, line, oval, path, repeat, ring } from '../../base/svg';
import { fading } from '../../base/washes';
import { gleam, glyph } from '../../icons/marks';
import { stamp } from '../blocks/badges';
import { sparkle, star } from '../blocks/ornaments';
import { boxed, centred } from '../declare';

// The cards of the trials, and the dish after which each chapter is named. A dish stands on 0,0.

const THIN = 2;
const dough = () => lin(['#FFFFFF', '#FFF3D6', '#E8C890']);
const crust = () => lin(['#FFE08A', '#F0A83A', '#B8661A']);

/**
 * Goes out and back in two half-turns, since one arc can't end on its own start. With y -3, rx 58
 * and ry 14 it spans -58 to 58 across and -17 to 11 down.
 */
const ellipse = (y: number, rx: number, ry: number) =>
  `M${-rx} ${y}a${rx} ${ry} 0 1 0 ${2 * rx} 0a${rx} ${ry} 0 1 0 ${-2 * rx} 0Z`;

const plate = (glaze: Paint, rim: string) =>
  inked('M-30 4V13H30V4Z', glaze, THIN) + inked(ellipse(-3, 58, 14), glaze, THIN) + line(ellipse(-4, 49, 10), rim, 1.6);

const steamer = () =>
  inked('M-52 -8V8C-40 19 40 19 52 8V-8Z', 'leather', THIN) +
  line('M-52 0C-40 11 40 11 52 0', INK, 1.2, 0.5) +
  inked(ellipse(-8, 52, 11), 'silk', THIN);

const steam = () =>
  repeat(3, (i) => line(`M${i * 22 - 22} ${-62 - (i % 2) * 8}c-8 -7 8 -11 0 -20`, '#FFFFFF', 3.4, 0.75));

/**
 * The upper piece comes first, so that the two in front overlap its foot.
 */
const pile = (thing: string) => at(0, -25, thing) + at(-22, -2, thing) + at(22, -2, thing);

const BUN = 'M-21 -8C-24 -40 24 -40 21 -8C18 2 -18 2 -21 -8Z';
const dumpling = () => inked(BUN, dough(), THIN) + disc(0, -24, 3.6, '#E8485A') + gleam('M-14 -17q2 -7 7 -9');

/**
 * Steps of 2.4 radians keep the seeds from lining up, while their distance grows from 0.35 to 0.92
 * of reach, so none passes it. The factor 0.22 flattens the ring to lie on a top seen at a slant.
 */
const seeds = (y: number, reach: number, color: string) =>
  repeat(9, (i) =>
    oval(Math.cos(i * 2.4) * reach * (0.35 + i / 14), y + Math.sin(i * 2.4) * reach * 0.22, 1.9, 1.1, color),
  );

/**
 * The height h is counted from 0, but the wall stops at -4 before the base bulges: h 13 leaves 9
 * of straight side.
 */
const flatCake = (r: number, h: number) =>
  inked(`M${-r} ${-h}V-4C${-r} ${r * 0.3} ${r} ${r * 0.3} ${r} -4V${-h}Z`, crust(), THIN) +
  inked(ellipse(-h, r, r * 0.3), crust(), THIN) +
  seeds(-h, r * 0.8, '#FFFBEA');

const riceCake = () =>
  inked(roundRect(-19, -24, 38, 24, 4), dough(), THIN) +
  path(rect(-18, -13, 36, 5), '#F0A83A') +
  inked('M-19 -22L-12 -31H12L19 -22Z', 'gold', THIN) +
  seeds(-27, 11, '#E65C0E');

/**
 * The same stick is stroked twice, 5 wide and then 2.4, which leaves a dark edge of 1.3 on either
 * side. Pieces 16 high at steps of 17 keep a gap of 1.
 */
const skewer = () =>
  line('M0 6V-62', INK, 5) +
  line('M0 6V-62', '#E9B87E', 2.4) +
  repeat(
    3,
    (i) =>
      inked(roundRect(-11, -20 - i * 17, 22, 16, 6), lin(['#E8804A', '#8A2A14']), THIN) +
      gleam(`M-6 ${-16 - i * 17}h6`),
  );

const wrappedRice = () =>
  inked('M-22 -3Q-12 -28 0 -37Q12 -28 22 -3Q0 4 -22 -3Z', 'jade', THIN) +
  line('M0 -36Q-2 -16 -16 -3M5 -30Q6 -14 0 0', '#0F6B4C', 1.2, 0.7) +
  line('M-15 -17Q0 -10 15 -17', '#DB3A28', 3.4);

const soup = () =>
  inked('M-20 4V14H20V4Z', 'white', THIN) +
  inked('M-50 -34C-48 20 48 20 50 -34Z', 'white', THIN) +
  line('M-43 -14C-22 -2 22 -2 43 -14', COLOR.blue, 4) +
  inked(ellipse(-34, 50, 14), 'white', THIN) +
  path(ellipse(-33, 43, 10), lin(['#2E9A62', '#A8F0B8'])) +
  seeds(-33, 34, '#FFFFFF') +
  disc(-10, -34, 3, '#DB3A28') +
  disc(14, -31, 3, '#DB3A28');

const tigerBun = () =>
  repeat(2, (i) => inked(circle(i * 28 - 14, -29, 6), 'gold', THIN)) +
  inked(BUN, 'gold', THIN) +
  glyph('王', -23, 10, '#7E100F', '#F3B93F') +
  disc(-8, -13, 2.2, INK) +
  disc(8, -13, 2.2, INK) +
  line('M-4 -7q2 3 4 -1q2 4 4 1M-20 -14h6M-20 -9h6M20 -14h-6M20 -9h-6', INK, 1.4);

/**
 * Position decides the output name: entry 0 becomes lilian/dish1 and the eighth lilian/dish8, so
 * an insertion renames whatever follows it.
 */
const DISHES = [
  () => plate('white', COLOR.blue) + pile(dumpling()),
  () => plate('red', COLOR.gold) + repeat(3, (i) => at(i % 2 ? 5 : -3, -4 - i * 14, flatCake(36 - i * 3, 13))),
  () => plate('jade', '#FFFFFF') + pile(riceCake()),
  () => plate('dark', '#FF9A2E') + repeat(3, (i) => at(i * 20 - 20, -6, skewer(), 0.92, i * 20 - 20)),
  () => steamer() + at(0, -3, pile(wrappedRice())),
  soup,
  () =>
    plate('wood', COLOR.gold) + at(0, -6, flatCake(47, 24)) + line('M-30 -38L30 -22M30 -38L-30 -22', '#8A4412', 2, 0.7),
  () => steamer() + at(0, -3, pile(tigerBun())),
];

/** Lies over a card's painting: a shade for the words, and a notched frame that hides its corners. */
function cardFrame(w: number, h: number) {
  // The inset of 3 is half the widest stroke, 6, so the ink ends exactly on the card's edge.
  const edge = hollowRect(3, 3, w - 6, h - 6, 10);
  return [
    path(rect(0, 0, w * 0.72, h), fading('#1C0808', '0,.78 .5,.55 1,0', ACROSS)),
    ring(roundRect(-1, -1, w + 2, h + 2, 3), edge, '#4E100E'),
    line(edge, INK, 6) + line(edge, COLOR.bronze, 3.6) + line(edge, '#FFF0BE', 1.2),
  ].join('');
}

export default [
  boxed('lilian/card', [540, 156], cardFrame, { bleed: 2 }),
  centred('lilian/cleared', [120, 120], () => stamp('已通关', '#12703C')),
  centred('lilian/star', [72, 72], () => halo(0, 0, 46, '#FFD078', 0.7) + star(0, 2, 33), { density: 3 }),
  centred('lilian/star_off', [72, 72], () => star(0, 2, 33, false), { density: 3 }),
  centred('lilian/glow', [120, 120], () => halo(0, 0, 60, '#FFF3C4', 0.95), { density: 1, bleed: 0 }),
  ...DISHES.map((dish, index) =>
    boxed(`lilian/dish${index + 1}`, [200, 156], (w, h) => {
      // Light goes beneath the dish. The dish stands at y 124 and is enlarged 1.3 times, so steam
      // that ends at -90 reaches y 7, still within the 156 high box.
      const light = halo(w / 2, h * 0.56, 84, '#FFF3C4', 0.85);
      return light + at(w / 2, h - 32, steam() + dish(), 1.3) + sparkle(34, 52, 10) + sparkle(w - 28, 74, 8);
    }),
  ),
];
