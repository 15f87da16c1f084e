/*
 * Paints five room scenes of one width and a ring of light. A room function joins its layers into
 * one string from back to front, so the order of the pieces decides what covers what, and framed
 * then clips the result and adds the rim. Symmetrical parts are drawn around x = 0, doubled by
 * bothSides and only then moved to MIDDLE; doubling them after the move would mirror them about
 * the wrong axis.
 */
import { halo } from '../../base/light';
import { inked } from '../../base/materials';
import { circle, hollowRect, rect, roundRect } from '../../base/outlines';
import { COLOR, INK } from '../../base/palette';
import { clouds } from '../../base/patterns';
import { ACROSS, at, clip, disc, lin, line, path, repeat, veil } from '../../base/svg';
import { blend, fading, glow } from '../../base/washes';
import { flame, groundWheel, HUE, trigramWheel, twinkle } from '../../effects/elements';
import { cauldron } from '../../icons/curios';
import { bothSides, GOLD_LINE } from '../../icons/marks';
import { verdigris } from '../../icons/materials';
import { cash, chest, heap, ingot, treasureChest } from '../../icons/money';
import { sack } from '../../icons/papers';
import { spear, sword } from '../../icons/weapons';
import type { Drawing } from '../../outputs';
import { type Masonry, SANDSTONE, stonework } from '../../scenery/buildings';
import { torch } from '../../scenery/camp';
import { mountain, type RockColors } from '../../scenery/mountains';
import { cloud } from '../../scenery/nature';
import { painting } from '../../scenery/silk';
import { dais } from '../blocks/grounds';
import { rays, sparkle, wire } from '../blocks/ornaments';
import { centred } from '../declare';
import { wineJar } from '../motifs/offers';
import { vase } from '../motifs/riches';
import { embers } from '../title/flames';

// The rooms of the bag, the smithy and the furnace.

const W = 560;
const MIDDLE = W / 2;
const SOOTY: Masonry = { ...SANDSTONE, stone: ['#5A3A30', '#43281F', '#2A1712'], joints: '#140807' };
const FIREBRICK: Masonry = { ...SANDSTONE, stone: ['#A8643C', '#86452A', '#5A2A1A'], joints: '#2A120C' };
const FAR_ROCKS: RockColors = { body: ['#3A4C8C', '#34467E', '#2E4474', '#3A5A84'], shade: '#1C2456' };
const NEAR_ROCKS: RockColors = { body: ['#1E5A7C', '#1A5068', '#16404E', '#12303C'], shade: '#0A1C36' };

/**
 * Another w changes the frame alone: floor, footShade and night draw across W whatever is given
 * here.
 */
export function framed(name: string, h: number, draw: Drawing, w = W) {
  // Set in by 1, so that the outer half of the line, which is 2 wide, ends exactly at the
  // picture's edge.
  const outline = hollowRect(1, 1, w - 2, h - 2, 10);
  const rimmed = () => clip(outline, draw()) + line(outline, INK, 2) + wire(1, 1, w - 2, h - 2, 10, 5);
  return painting(`res/ui/${name}.png`, w, h, rimmed);
}

const lacquerWall = (h: number) =>
  path(rect(0, 0, W, h), lin(['#2C0A09', '#6A1A12'])) + path(rect(0, 0, W, h), clouds(COLOR.gold, 0.14));

/** Flagstones from `top` down, running towards the middle of the room. */
export function floor(top: number, h: number, colors: readonly [far: string, near: string]) {
  // Eleven joints fan out from 60 apart at the top to 120 at the bottom, with the sixth upright in
  // the middle. The cross joints lie at 1, 2.83 and 5.2 eighths of the depth, so the rows grow
  // towards the viewer: from 178 to 270 they fall at 189.5, 210.5 and 237.8.
  const joints =
    repeat(11, (i) => `M${MIDDLE + (i - 5) * 60} ${top}L${MIDDLE + (i - 5) * 120} ${h}`) +
    repeat(3, (i) => `M0 ${top + ((h - top) * (i + 1) ** 1.5) / 8}H${W}`);
  return (
    path(rect(0, top, W, h - top), blend(colors, [0, 1])) +
    line(joints, INK, 1.2, 0.35) +
    line(`M0 ${top}H${W}`, INK, 2)
  );
}

/** Darkens the lower edge, for the words that stand there. */
export const footShade = (h: number, depth: number) =>
  veil(rect(0, h - depth, W, depth), fading('#120504', '0,0 .5,.7 1,.85'), 1);

function storehouse(h: number) {
  const shelf = h - 20;
  // Painted in this order, which is why the large chest at 216 comes last, over its neighbours.
  const goods: [x: number, drawing: string, scale: number][] = [
    [40, vase(), 1.05],
    [94, wineJar(), 0.95],
    [146, chest('blue'), 0.95],
    [292, heap(8, ingot()), 0.9],
    [346, sack('silk', at(0, 0, cash(), 0.4)), 0.95],
    [216, treasureChest(), 1.3],
  ];
  // Each drawing is taken to reach 26 below its centre, so it is lifted by 26 times its scale to
  // stand on the shelf: the large chest, with the shelf at 84, is centred at 84 - 33.8 = 50.2.
  return [
    lacquerWall(h) + halo(216, shelf - 30, 130, '#FFC65A', 0.75),
    inked(rect(0, shelf, W, 20), 'wood', 2),
    ...goods.map(([x, drawing, scale]) => at(x, shelf - 26 * scale, drawing, scale)),
    sparkle(176, 24, 9) + sparkle(262, 30, 7),
  ].join('');
}

/** It stands on 0,0, its horn towards the right. */
function anvil() {
  const iron = lin(['#B9C6D0', '#566470', '#262C34']);
  return [
    glow(0, 0, 84, 12, '#000000', 0.7),
    inked('M-62 -38H54Q70 -38 86 -41Q74 -22 40 -20Q24 -18 26 -10L46 0H-46L-26 -10Q-24 -20 -44 -22H-62Z', iron, 3),
    line('M-58 -35H54', '#FFE2B0', 2, 0.8),
  ].join('');
}

function forge(h: number) {
  // The hearth stands 8 below this line, at 186. The anvils have that number written out, so a new
  // ground needs a change there too.
  const ground = 178;
  const mouth = 'M-44 0V-34Q-44 -66 0 -66T44 -34V0Z';
  const kiln = 'M-78 0V-74Q-74 -104 -40 -120L-32 -190H32L40 -120Q74 -104 78 -74V0Z';
  const hearth = [
    stonework(kiln, 190, FIREBRICK) + line(kiln, INK, 2.5) + veil(kiln, fading('#120504', '0,.75 .5,.45 1,0'), 1),
    inked(mouth, lin(['#7A1408', '#FF8A24']), 5),
    clip(mouth, at(-24, 4, flame(40, 46, 0.2)) + at(24, 4, flame(40, 50, 0.6)) + at(0, 4, flame(56, 62, 0))),
  ].join('');
  const rack = at(-252, 60, spear('wood', 'red'), 1.5) + at(-248, 130, sword('steel', 'plain', 'gold'), 1.1);
  return [
    at(MIDDLE, ground, stonework(rect(-MIDDLE, -ground, W, ground), MIDDLE, SOOTY)),
    veil(rect(0, 0, W, ground), fading('#120504', '0,.6 1,.1'), 1) + floor(ground, h, ['#7A4226', '#2A120C']),
    at(MIDDLE, 0, bothSides(rack)) + at(MIDDLE, ground + 8, hearth),
    halo(MIDDLE, ground - 20, 220, '#FF8A2A', 0.42) + footShade(h, 84),
    at(MIDDLE, 186, bothSides(at(-152, 0, anvil()))) + embers(30, 10, W - 60, 190, 30),
  ].join('');
}

function armoury(h: number) {
  const ground = 300;
  const column = path(rect(-152, 0, 26, ground + 8), lin(['#5A0E0A', '#C8382A', '#6A120C'], ACROSS));
  const side = column + inked(roundRect(-156, ground, 34, 14, 4), 'gold', 2) + at(-100, ground + 12, torch(), 1.2);
  // The side veil is 128 wide and ends at -152, where the column starts. It is mirrored together
  // with the column, so both outer edges of the room are the darkest.
  return [
    lacquerWall(ground) + floor(ground, h, ['#9A5A30', '#2A120C']),
    at(MIDDLE, 200, trigramWheel(22.5, HUE.gold), 1.16) + rays(MIDDLE, 210, 250, 18, 0.3),
    at(MIDDLE, 0, bothSides(side + veil(rect(-MIDDLE, 0, 128, h), fading('#120504', '0,.6 1,.25', ACROSS), 1))),
    dais(MIDDLE, 356, 112) + footShade(h, 96),
    veil(rect(0, 0, W, 84), fading('#120504', '0,.85 .5,.6 1,0'), 1) + embers(150, 80, 260, 240, 14),
  ].join('');
}

export function night(h: number, horizon: number) {
  // Remainders scatter the stars without chance, so each run gives the same sky: with a horizon of
  // 352, star 3 lies at 633 % 560 = 73 and 291. The horizon must be above 0, or the remainder is
  // not a number.
  const stars = repeat(46, (i) => disc((i * 211) % W, (i * 97) % horizon, 0.7 + (i % 3) * 0.45, '#FFF6D8'));
  // The outer two peaks, i = 0 and 3, keep the full height and the inner two get 0.62 of it, which
  // leaves the middle of the sky open.
  const range = (y: number, height: number, seed: number, colors: RockColors) =>
    repeat(4, (i) => at([30, 150, 410, 530][i] ?? 0, y, mountain(210, height * (i % 3 ? 0.62 : 1), seed + i, colors)));
  // The near range stands 24 below the horizon, so the caller has to paint its ground or table
  // afterwards to hide the feet.
  return (
    path(rect(0, 0, W, h), blend(['#0C0A2A', '#242466', '#4A4C94'], [0, 0.5, 1])) +
    stars +
    range(horizon, horizon * 0.6, 3, FAR_ROCKS) +
    range(horizon + 24, horizon * 0.42, 11, NEAR_ROCKS)
  );
}

function furnace(h: number) {
  const [centre, ground] = [262, 352];
  // Five points, 72 degrees apart, starting at the top with 0,-180. Joining each to the next but
  // one draws a five-pointed star; indexes 5 and 6 need no wrapping, as sine and cosine repeat.
  const corner = (i: number) => `${180 * Math.sin(i * 0.4 * Math.PI)} ${-180 * Math.cos(i * 0.4 * Math.PI)}`;
  const channels = circle(0, 0, 180) + repeat(5, (i) => `M${corner(i)}L${corner(i + 2)}`);
  const fire = at(-34, 0, flame(62, 74, 0.3)) + at(34, 0, flame(62, 84, 0.7)) + at(0, 0, flame(92, 122, 0));
  const mist = cloud('#C8D4F4', '#7A86C4');
  return [
    night(h, ground) + halo(76, 66, 80, '#FFF2C0', 0.45) + disc(76, 66, 28, '#FFF4CE'),
    at(104, 90, mist, 0.8) + at(500, 128, mist, [-0.7, 0.7]),
    floor(ground, h, ['#3A4468', '#12122A']) + at(MIDDLE, ground + 22, groundWheel(190, 22.5, HUE.gold)),
    at(MIDDLE, centre, line(channels, '#FF9A2E', 9, 0.2) + line(channels, GOLD_LINE, 2, 0.75)),
    halo(MIDDLE, centre - 20, 190, '#FF9A2E', 0.6) + glow(MIDDLE, 368, 100, 16, '#000000', 0.7),
    at(MIDDLE, centre - 14, fire) + at(MIDDLE, centre + 18, cauldron(verdigris(), 'round'), 3.1),
    embers(170, 130, 220, 150, 16) + footShade(h, 70),
  ].join('');
}

function altar(h: number) {
  const table = 134;
  return [
    night(h, table) + halo(MIDDLE, 90, 240, '#7AB4FF', 0.35),
    inked(rect(0, table, W, 12), 'gold', 2) + path(rect(0, table + 12, W, h), lin(['#7A1410', '#2C0A09'])),
    path(rect(0, table + 12, W, h), clouds(COLOR.gold, 0.12)),
  ].join('');
}

/**
 * Strokes of 12, 8 and 4 at opacity 0.22 pile up to about 0.53 in the middle and make the glow.
 * The extra 22.5 degrees sets the twinkles halfway between the groups of bars.
 */
const ringOfLight = () =>
  repeat(8, (i) => at(0, 0, at(0, -97, twinkle(9, HUE.gold)), 1, 22.5 + i * 45)) +
  repeat(3, (i) => line(circle(0, 0, 97) + circle(0, 0, 66), '#FFB23C', 12 - 4 * i, 0.22)) +
  line(circle(0, 0, 97) + circle(0, 0, 66), '#FFF3B8', 1.4) +
  repeat(8, (i) => {
    // The three bits of i choose the bars from the inside out, 1 for whole and 0 for broken, so
    // the eight groups all differ. For i = 5, binary 101, the middle bar alone is broken; 10 + 6 +
    // 10 keeps it 26 wide like the others.
    const bars = repeat(3, (bar) => ((i >> bar) & 1 ? `M-13 ${-74 - bar * 7}h26` : `M-13 ${-74 - bar * 7}h10m6 0h10`));
    return at(0, 0, line(bars, '#FFB23C', 6, 0.35) + line(bars, '#FFF3B8', 2.4), 1, i * 45);
  });

/**
 * Each height is written twice and must agree: framed cuts the picture by the first, while the
 * room places its floor and shades by the second.
 */
export default [
  framed('bag_storehouse', 104, () => storehouse(104)),
  framed('bag_forge', 270, () => forge(270)),
  framed('bag_armoury', 470, () => armoury(470)),
  framed('bag_furnace', 524, () => furnace(524)),
  framed('bag_altar', 196, () => altar(196)),
  centred('res/ui/bag_ring', [220, 220], ringOfLight, { bleed: 0 }),
];
