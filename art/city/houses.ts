/*
 * Draws the four houses of the city, along with the masonry, paper, pillar and ink outline that
 * the other city scenes borrow. Each house is made in two steps: its body goes through `outlined`
 * as one group, so that the ink follows the common silhouette, and doors, lanterns and emblems are
 * then laid over it without that line. Heights are negative, since everything grows upwards from
 * the ground at y = 0.
 */
import { text } from '../base/lettering';
import { halo } from '../base/light';
import { inked } from '../base/materials';
import { rect, roundRect } from '../base/outlines';
import { INK } from '../base/palette';
import { ACROSS, at, disc, lin, line, path, repeat, shared } from '../base/svg';
import { cash, chest, heap, ingot } from '../icons/money';
import { imperialSeal } from '../icons/treasures.art';
import { lantern } from '../interface/motifs/pastimes';
import { bastion, gateway, type Masonry, roof, SANDSTONE, storey, TRIM } from '../scenery/buildings';

// The houses of the main city, each standing on 0,0.

export const IMPERIAL: Masonry = {
  ...SANDSTONE,
  stone: ['#FFFBEA', '#E4D8BC', '#B0A080'],
  roof: ['#FFD968', '#E8A02C', '#A85F12'],
};
const JADE_TILES: Masonry = { ...SANDSTONE, roof: ['#5DB884', '#2A8460', '#124E3C'] };
const BLUE_TILES: Masonry = { ...SANDSTONE, roof: ['#5C9CD0', '#2F68A4', '#173C6C'] };

export const PAPER = ['#FFF4C0', '#FBE08A', '#F0C65C'] as const;

/** The line of ink round whatever can be touched. */
export function outlined(drawing: string): string {
  // The shape's alpha is widened by 1.8, filled with ink and laid under the drawing itself. The
  // filter's area adds only 10% on each side, so a drawing less than 18 wide or high would have
  // its line cut off. `shared` writes the filter once however many groups use it.
  const contour = shared(
    'filter',
    'x="-10%" y="-10%" width="120%" height="120%"',
    `<feMorphology in="SourceAlpha" operator="dilate" radius="1.8" result="wide"/><feFlood flood-color="${INK}"/>
    <feComposite in2="wide" operator="in"/><feComposite in="SourceGraphic"/>`,
  );
  return `<g filter="${contour}">${drawing}</g>`;
}

/**
 * `x` is the centre and `top` the upper end: `pillar(-46, -76, 9, 76)` spans -50.5 to -41.5 and
 * ends on the ground.
 */
export const pillar = (x: number, top: number, w: number, h: number) =>
  path(rect(x - w / 2, top, w, h), lin(['#7A1410', '#E04A32', '#8A1A10'], ACROSS));

/**
 * `w` is half the width. The posts stand 12 apart, and starting at `w % 6` from the edge keeps
 * them symmetrical: for w = 100 there are 17, from -96 to 96.
 */
function terrace(w: number, h: number): string {
  const posts = repeat(Math.floor(w / 6) + 1, (index) => `M${index * 12 - w + (w % 6)} ${-h}v-8`);
  return bastion(w, h, IMPERIAL) + line(`M${2 - w} ${-h - 6}H${w - 2}${posts}`, '#FFFBEA', 2.4);
}

export function palace(): string {
  const steps = repeat(6, (index) => `M${-34 + index * 2} ${-2 - index * 5}h${68 - index * 4}`);
  // The upper storey is drawn first, so that the lower roof covers its foot. The two terraces, 15
  // high each, carry the lower storey at -30.
  return [
    outlined(
      at(0, -98, storey(50, 24, 40, IMPERIAL)) +
        at(0, -30, storey(80, 44, 32, IMPERIAL)) +
        at(0, -15, terrace(100, 15)) +
        terrace(116, 15),
    ),
    path('M-36 0L-23 -31H23L36 0Z', lin(['#D8402C', '#A3241A'])) + line(steps, TRIM, 1, 0.6),
    at(-62, -58, lantern(), 0.34) + at(62, -58, lantern(), 0.34),
    halo(0, -60, 52, '#FFF6C8', 1) + at(0, -60, imperialSeal(), 0.92),
  ].join('');
}

export function inn(): string {
  const sign =
    inked('M-13 0H13V54L0 46L-13 54Z', 'silk', 2.4) + text(0, 24, '贤', 21, { font: 'serif', fill: '#A81C14' });
  return [
    outlined(
      at(0, -66, storey(32, 26, 32, JADE_TILES)) +
        at(0, -8, storey(48, 42, 22, JADE_TILES)) +
        bastion(58, 9, SANDSTONE) +
        line('M-62 0V-132', '#6A3E26', 3),
    ),
    path('M-13 -9V-32A13 12 0 0 1 13 -32V-9Z', lin(['#FFF2B8', '#FFB85A'])),
    at(-30, -34, lantern(), 0.36) + at(30, -34, lantern(), 0.36),
    at(-62, -128, sign),
  ].join('');
}

export function storehouse(): string {
  // The gateway, coin, chest and heap are added after the outline, so they get no ink from it.
  return [
    outlined(
      at(0, -60, storey(42, 24, 36, BLUE_TILES)) + bastion(62, 56, SANDSTONE) + path(rect(-58, -62, 116, 7), '#9C2C1E'),
    ),
    at(0, 0, gateway(SANDSTONE.joints), 0.76),
    at(0, -72, cash('gold'), 0.56),
    at(-48, -14, chest('red'), 0.62) + at(50, 0, heap(6, ingot()), 0.56),
  ].join('');
}

export function noticeBoard(): string {
  // `turn` is in degrees; the slight tilts of -3, 1 and 3 make the sheets look pinned up by hand.
  const sheet = (x: number, turn: number) =>
    at(
      x,
      -44,
      path(rect(-11, -19, 22, 38), lin(PAPER)) +
        line('M-5 -12V10M1 -12V4M6 -12V8', '#8A3A1A', 1.6, 0.8) +
        disc(3, 13, 3, '#D8402C'),
      1,
      turn,
    );
  return [
    outlined(
      path(rect(-46, -74, 92, 56), lin(['#4E100E', '#8A2A1A'])) +
        pillar(-46, -76, 9, 76) +
        pillar(46, -76, 9, 76) +
        path(roundRect(-55, -8, 18, 9, 2) + roundRect(37, -8, 18, 9, 2), lin(IMPERIAL.stone)) +
        at(0, -74, roof(56, 26, 10, IMPERIAL.roof)),
    ),
    sheet(-26, -3) + sheet(0, 1) + sheet(26, 3),
  ].join('');
}
