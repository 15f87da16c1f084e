/*
 * Builds weapons as strings of SVG around the origin, for other drawings to place, scale or turn.
 * The caller chooses the paints, and every function joins its parts from back to front, so that
 * guards, collars and tassels hide the joints beneath them.
 */
import { inked, type Paint } from '../base/materials';
import { rect } from '../base/outlines';
import { at, line, repeat, veil } from '../base/svg';
import { bead, bothSides, cord, detail, engraving, gleam } from './marks';

// Weapons stand upright and are 80 long, which fills an icon when they lean.

export const leaning = (weapon: string) => at(0, 0, weapon, 0.98, 45);

/**
 * The handle runs from y 18 to 34; the four slanting grooves start at 22, 25.4, 28.8 and 32.2 and
 * rise by 2 across its width.
 */
const grip = (material: Paint) =>
  inked(rect(-3.4, 18, 6.8, 16), material, 2.6) + engraving(repeat(4, (i) => `M-3.4 ${22 + i * 3.4}l6.8 -2`));

/**
 * The blade ends at y 15 and the grip begins at 18. Each of these shapes spans that gap, which a
 * new guard must do as well.
 */
const GUARDS = {
  plain: 'M-11 14H11L9 20H-9Z',
  winged: 'M0 10L7 14C11 14 14 11 15 7C19 15 13 22 5 21L0 24L-5 21C-13 22 -19 15 -15 7C-14 11 -11 14 -7 14Z',
  flaming: 'M0 6L6 12L11 2L13 12L21 9C20 19 13 22 6 21L0 26L-6 21C-13 22 -20 19 -21 9L-13 12L-11 2L-6 12Z',
};

/** The straight, two-edged sword (剑). */
export function sword(blade: Paint, guard: keyof typeof GUARDS, fittings: Paint, jewel?: Paint, inlay = ''): string {
  // The veil darkens the right half of the blade. The inlay lies above it but under the guard. A
  // jewel colours both the grip and the bead on the guard; without one the grip is wood and there
  // is no bead.
  return [
    inked('M0 -42L7.5 -30L6.5 15H-6.5L-7.5 -30Z', blade),
    veil('M0 -42L7.5 -30L6.5 15H0Z', '#1A2440', 0.22),
    inlay,
    grip(jewel ?? 'wood'),
    inked(GUARDS[guard], fittings, 2.8),
    detail('M-6 38C-7 31 7 31 6 38L0 41Z', fittings),
    jewel ? bead(0, 17, 3.4, jewel) : '',
  ].join('');
}

/** The broad sabre (刀) with a ring for a pommel. */
export function sabre(fittings: Paint, handle: Paint, ringed = false): string {
  // An SVG arc that ends exactly where it starts is not drawn, so each ring stops .1 beside its
  // start.
  const rings = repeat(3, (i) => cord(`M${-10 + i * 1.2} ${-18 + i * 10}a3 3 0 1 0 .1 0`, '#FFD060', 1.4));
  return [
    inked('M-8 -42C6 -36 13 -24 11 -10C10 0 7 8 6 16H-5C-4 0 -5 -14 -9 -24L-5 -28Z', 'steel'),
    veil('M-8 -42L-5 -28L-9 -24C-5 -14 -4 0 -5 16H1C4 -4 6 -26 -8 -42Z', '#1A2440', 0.28),
    ringed ? rings : '',
    gleam('M5 -28C9 -20 8 -10 6 0', 1.4),
    grip(handle),
    inked('M-11 14Q0 11 11 14V19Q0 22 -11 19Z', fittings, 2.8),
    cord('M0 34a3.6 3.6 0 1 0 .1 0', '#F3C45A'),
  ].join('');
}

export function spear(shaft: Paint, tassel: Paint, head: Paint = 'steel'): string {
  // The head ends at y -12 and the shaft begins at -8; the gold collar, drawn after both, closes
  // the gap.
  return [
    inked(rect(-2.8, -8, 5.6, 49), shaft),
    inked('M-7 -9C-15 -1 -12 8 -9 14L-4 7L0 15L4 7L9 14C12 8 15 -1 7 -9Z', tassel, 2.6),
    inked('M0 -43C6 -34 12 -24 5 -12H-5C-12 -24 -6 -34 0 -43Z', head),
    line('M0 -38V-13', '#4A5E7A', 1.4),
    bothSides(detail('M0 -14H8L12 -19C14 -12 10 -7 0 -7Z', 'gold')),
    detail('M-4 35H4L0 43Z', 'gold'),
  ].join('');
}

export function bow(): string {
  return [
    line('M-25 6H25', '#FFF3D6', 1.6),
    cord('M-29 10C-24 6 -22 -14 -7 -12Q0 -8 7 -12C22 -14 24 6 29 10', '#C9803A', 4.4),
    cord('M0 26V-20', '#F2DFB6', 2),
    detail('M0 -32L5.5 -19H-5.5Z', 'steel'),
    detail('M0 16L5 21V30L0 26L-5 30V21Z', 'red'),
  ].join('');
}
