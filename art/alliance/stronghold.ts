/*
 * Draws the single buildings of the alliance's stronghold and the gifts for its donations, and
 * shares the cloth colours and the mirroring helper with the scenes. Each building is a function
 * returning a string of SVG. Heights above the ground are negative, and parts are joined from back
 * to front. Walls and roofs usually go through outlined together, while halos, figures and emblems
 * are mostly added outside it.
 */
import { text } from '../base/lettering';
import { halo } from '../base/light';
import { inked } from '../base/materials';
import { rect } from '../base/outlines';
import { at, lin, line, path, repeat } from '../base/svg';
import { IMPERIAL, outlined, pillar } from '../city/houses';
import { chest, heap, ingot, treasureChest } from '../icons/money';
import { lantern } from '../interface/motifs/pastimes';
import { crossedSwords, trophy } from '../interface/motifs/war';
import { figure } from '../interface/persons';
import { bastion, gateway, type Masonry, rampart, roof, SANDSTONE, storey, TRIM } from '../scenery/buildings';
import { barricade, fire, flag, palisade, spearRack, tent, torch, watchtower } from '../scenery/camp';
import { fleet } from '../scenery/fortresses';

// The buildings of an alliance's stronghold, each standing on 0,0.

const tiled = (tiles: Masonry['roof']): Masonry => ({ ...SANDSTONE, roof: tiles });
const JADE = tiled(['#5DB884', '#2A8460', '#124E3C']);
const VIOLET = tiled(['#A88AD8', '#6E4CA8', '#3C2668']);
export const RED_CLOTH = ['#E8523A', '#9A1C12'] as const;
export const BLUE_CLOTH = ['#3A86B4', '#164E7A'] as const;

/**
 * Only the left copy gets a negative horizontal scale, so it is flipped sideways but stays
 * upright. Lettering inside the drawing would read backwards there.
 */
export const mirrored = (x: number, y: number, drawing: string, scale = 1) =>
  at(-x, y, drawing, [-scale, scale]) + at(x, y, drawing, scale);

/**
 * The upper storey comes first, so that the roof of the lower one covers its foot. The lower
 * storey is set at -36 because the base beneath it is 36 high.
 */
export function greatHall(): string {
  // Seven lines for the steps, each 5 higher and 3 shorter than the last: the first runs from -30
  // to 30 at -3, the seventh from -21 to 21 at -33. That keeps them just inside the narrowing
  // carpet.
  const steps = repeat(7, (index) => `M${-30 + index * 1.5} ${-3 - index * 5}h${60 - index * 3}`);
  return [
    outlined(
      mirrored(88, -34, flag(RED_CLOTH), 0.5) +
        at(0, -98, storey(42, 22, 38, IMPERIAL)) +
        at(0, -36, storey(68, 40, 30, IMPERIAL)) +
        bastion(98, 36, SANDSTONE),
    ),
    path('M-32 0L-21 -37H21L32 0Z', lin(['#D8402C', '#A3241A'])) + line(steps, TRIM, 1, 0.6),
    halo(0, -64, 50, '#FFF6C8', 1) + at(0, -64, trophy('霸'), 0.9),
  ].join('');
}

/**
 * The storey's -54 matches the base of 54, so the two numbers have to change together. Chest and
 * coins come last and stand in front of the wall.
 */
export const treasury = () =>
  outlined(at(0, -54, storey(42, 24, 34, JADE)) + bastion(58, 54, SANDSTONE)) +
  at(0, 0, gateway(SANDSTONE.joints), 0.72) +
  at(-50, -22, treasureChest(), 0.72) +
  at(50, -4, heap(6, ingot()), 0.56);

/**
 * The sign reaches from -56 to -22, so its middle is -39, the height given to the character on it.
 */
export const academy = () =>
  outlined(at(0, -64, storey(30, 22, 32, VIOLET)) + at(0, -8, storey(48, 40, 22, VIOLET)) + bastion(58, 9, SANDSTONE)) +
  mirrored(36, -32, lantern(), 0.36) +
  halo(0, -38, 32, '#FFF2B8', 1) +
  inked(rect(-15, -56, 30, 34), 'silk', 2) +
  text(0, -39, '武', 23, { font: 'serif', fill: '#A81C14' });

export const outpost = () =>
  outlined(at(-26, -4, watchtower(78, SANDSTONE.roof), 0.92) + at(0, 0, palisade(63, 30))) +
  figure('machao', 32, -6, 0.5);

export const lair = () =>
  outlined(at(0, -6, tent(['#8A6A8E', '#5A3C62', '#32203C']), 1.45) + mirrored(54, 0, barricade(), 0.55)) +
  mirrored(62, -14, torch(), 0.7) +
  figure('menghuo', 0, -8, 0.54);

/**
 * The wall is wider than the gate tower, 70 against 42, and is drawn before it, so it shows on
 * both sides. The storey sits at -56 on a base of 56.
 */
export const siegeGate = () =>
  outlined(
    mirrored(56, -36, flag(BLUE_CLOTH), 0.46) +
      rampart(70, 36, SANDSTONE, 8) +
      at(0, -56, storey(34, 22, 34, tiled(['#E86A4A', '#B0301E', '#6A1610']))) +
      bastion(42, 56, SANDSTONE),
  ) +
  at(0, 0, gateway(SANDSTONE.joints), 0.72) +
  at(0, -70, crossedSwords(), 0.62);

export const warship = () => outlined(at(0, -16, fleet(SANDSTONE).keep(), 0.42));

/**
 * The beam is drawn after the pillars and covers their tops, with the roof resting on its upper
 * edge at -104. The glow comes first, behind the gate, and the fires last, in front of it.
 */
export const warGate = () =>
  halo(0, -56, 84, '#FF7A3A', 0.75) +
  outlined(
    pillar(-54, -104, 12, 104) +
      pillar(54, -104, 12, 104) +
      path(rect(-62, -104, 124, 12), lin(['#C2281D', '#7A1410'])) +
      at(0, -104, roof(66, 28, 10, ['#5A5468', '#383246', '#1E1A28'])) +
      mirrored(74, 0, spearRack(), 0.5),
  ) +
  mirrored(76, -44, fire(), 0.55);

/** What the three tiers of donation bring. */
export const GIFTS = [
  () => at(0, 0, chest('blue'), 1.2),
  () => at(0, 36, heap(10, ingot()), 1.35),
  () => at(0, 0, treasureChest(), 1.45),
];
