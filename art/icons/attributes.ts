/*
 * Pairs each statistic with a character, a paint and a motif, and draws the motifs that are not
 * borrowed from armour, curios or weapons. Paint and motif are functions, so that nothing is drawn
 * until an icon asks for it. Because the table is checked with satisfies, its keys stay exact
 * while each entry must still be a complete Attribute.
 */
import { inked, type Paint } from '../base/materials';
import { circle, starOutline } from '../base/outlines';
import { at, disc, path } from '../base/svg';
import { beastMask, helmet } from './armour';
import { feather } from './curios';
import { cord, detail, engraving, gleam } from './marks';
import { amber, iron, rose, teal } from './materials';
import { leaning, sword } from './weapons';

export function shield(face: Paint): string {
  const outline = 'M0 -28C8 -22 16 -22 24 -23C26 4 18 20 0 29C-18 20 -26 4 -24 -23C-16 -22 -8 -22 0 -28Z';
  // The same outline serves twice: at 0.78 the painted face leaves an even-looking golden border
  // around it. The mask goes on top.
  return inked(outline, 'gold') + at(0, 0, detail(outline, face), 0.78) + at(0, -1, beastMask('gold'), 1.1);
}

export function taiji(): string {
  // The right half of the disc, bent by two half circles of 10.5, half the radius of 21. The dots
  // sit at their centres, 10.5 above and below the middle.
  const dark = path('M0 -21A21 21 0 0 1 0 21A10.5 10.5 0 0 1 0 0A10.5 10.5 0 0 0 0 -21Z', '#2A1C3E');
  return (
    inked(circle(0, 0, 26), 'gold') +
    detail(circle(0, 0, 21), 'white') +
    dark +
    disc(0, -10.5, 3.6, '#2A1C3E') +
    disc(0, 10.5, 3.6, '#FFFFFF')
  );
}

function peach(): string {
  const leaf = inked('M0 22C-10 30 -24 26 -29 15C-18 11 -6 14 0 22Z', 'jade', 2.8);
  // The second leaf is the first with x scaled by -1. Both come after the fruit and cover its
  // lower end.
  return (
    inked('M3 -28C10 -18 25 -12 24 5C23 26 -23 26 -24 5C-25 -12 -6 -16 3 -28Z', rose()) +
    gleam('M-17 2C-17 -6 -11 -10 -6 -14', 2.6) +
    engraving('M3 -26C12 -8 8 10 0 20') +
    leaf +
    at(0, 0, leaf, [-1, 1])
  );
}

function target(): string {
  const rings =
    inked(circle(-2, 2, 25), 'red') +
    disc(-2, 2, 18, '#FFF3D6') +
    disc(-2, 2, 11.5, '#DB3A28') +
    disc(-2, 2, 5, '#FFD060');
  // The shaft ends at (-2, 2), the centre of the rings, so the two must move together.
  return rings + cord('M-2 2L22 -22', '#D9A45E', 2.8) + detail('M15 -15V-24L22 -30L23 -23L30 -22L24 -15Z', 'blue');
}

export interface Attribute {
  character: string;
  material(): Paint;
  motif(): string;
}

/** How each statistic is shown on skills, runes and affixes. */
export const ATTRIBUTES = {
  gongji: { character: '攻', material: () => 'red', motif: () => leaning(sword('steel', 'winged', 'gold', 'red')) },
  wufang: { character: '物', material: amber, motif: () => shield('red') },
  fafang: { character: '法', material: () => 'blue', motif: taiji },
  shengming: { character: '血', material: () => 'jade', motif: peach },
  baoji: {
    character: '暴',
    material: () => 'fire',
    // Two stars with eight points each, the pale one of radius 16 inside the burning one of 29.
    motif: () => inked(starOutline(0, 0, 29, 8, 0.5), 'fire') + path(starOutline(0, 0, 16, 8, 0.5), '#FFFBDC'),
  },
  kangbao: { character: '抗', material: iron, motif: () => helmet('steel', 'gold') },
  mingzhong: { character: '准', material: () => 'violet', motif: target },
  shanbi: { character: '闪', material: teal, motif: () => feather('white') },
} satisfies Record<string, Attribute>;
