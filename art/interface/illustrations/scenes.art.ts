/*
 * Paints places and buildings that fill a window or part of one, from a siege and a treasury to
 * map pieces such as a citadel, stairs and a curtain. The drawing functions return SVG strings
 * layered back to front, and the exported list pairs them with an output name and a size. Those
 * that take a width and height derive their main lines from them, while props keep fixed pixel
 * sizes, so a very different size needs the props checked as well.
 */
import { halo } from '../../base/light';
import { inked } from '../../base/materials';
import { circle, rect, roundRect } from '../../base/outlines';
import { COLOR, INK } from '../../base/palette';
import { clouds } from '../../base/patterns';
import { ACROSS, at, lin, line, path, repeat, veil } from '../../base/svg';
import { blend, glow } from '../../base/washes';
import { cash, chest, heap, ingot, treasureChest } from '../../icons/money';
import type { Drawing } from '../../outputs';
import { bastion, battlements, gateTower, rampart, SANDSTONE } from '../../scenery/buildings';
import { flag } from '../../scenery/camp';
import { LAYERS, landscape } from '../../scenery/layers';
import { AUTUMN, type Place } from '../../scenery/places';
import { painting } from '../../scenery/silk';
import { HORIZON, STAGE } from '../../scenery/strip';
import { sparkle } from '../blocks/ornaments';
import { boxed } from '../declare';
import { lantern } from '../motifs/pastimes';
import { embers } from '../title/flames';

// Paintings that fill a window or a part of one.

const RED_CLOTH = ['#D8402C', '#7A1410'] as const;

function scene(name: string, w: number, h: number, draw: Drawing) {
  return painting(`res/ui/${name}.png`, w, h, draw);
}

/** A place scaled to this width, with its horizon at y. */
export function view(place: Place, w: number, horizon: number, ground = LAYERS.open): string {
  // One scale serves both directions, so the place keeps its proportions; the shift then puts the
  // stage's horizon at the wanted y for whatever width is given.
  const scale = w / STAGE.w;
  return at(0, horizon - HORIZON * scale, landscape(place, ground), scale);
}

function siege(): string {
  // The banners stand 110 to either side of the city's centre at 260, and the negative scale turns
  // the left one outwards.
  const banners = repeat(2, (side) => at(150 + side * 220, 204, flag(RED_CLOTH), [side ? 0.5 : -0.5, 0.5]));
  // The banners come before the rampart, so the wall hides the parts of them that it overlaps.
  const city =
    glow(260, 268, 330, 22, AUTUMN.shadow) + banners + at(260, 266, rampart(270, 66, SANDSTONE) + gateTower(SANDSTONE));
  return view(AUTUMN, 520, 226) + city + embers(0, 20, 520, 240, 24);
}

export function treasury(w: number, h: number): string {
  // At the listed height of 400 the floor begins at 248. Chests, heaps, halo and pillars are all
  // placed from this line and from the middle of the width, so they move together when it changes.
  const floor = h * 0.62;
  const pillar = (x: number) =>
    path(rect(x - 20, 0, 40, floor + 14), lin(['#6A100C', '#D8402C', '#8A1A10'], ACROSS)) +
    inked(roundRect(x - 25, floor + 4, 50, 18, 5), 'gold', 2);
  // Nine lines spread from 64 apart at the back to 130 apart at the front. The cross lines fall
  // about 14, 42, 81 and 129 below the back edge, so the last one is at 377 of 400.
  const tiles =
    repeat(9, (i) => `M${w / 2 + (i - 4) * 64} ${floor}L${w / 2 + (i - 4) * 130} ${h}`) +
    repeat(4, (i) => `M0 ${floor + 14 * (i + 1) ** 1.6}H${w}`);
  // Each pillar runs 14 past the back edge of the floor, so the floor has to be painted before the
  // pillars. The halo goes behind the chests to light them from the back, and the large chest
  // follows the two small ones it stands between.
  return [
    path(rect(0, 0, w, floor), lin(['#2C0A09', '#6A1A12'])) + path(rect(0, 0, w, floor), clouds(COLOR.gold, 0.16)),
    path(rect(0, floor, w, h - floor), blend(['#B9763E', '#3A160C'], [0, 1])) + line(tiles, INK, 1.2, 0.3),
    pillar(50) + pillar(w - 50) + inked(rect(0, 0, w, 22), 'wood', 2),
    at(128, 56, lantern(), 1.1) + at(w - 128, 56, lantern(), 1.1),
    halo(w / 2, floor - 10, 210, '#FFC65A', 0.8),
    at(w / 2 - 130, floor + 20, chest('blue'), 1.7) + at(w / 2 + 130, floor + 20, chest('jade'), 1.7),
    at(w / 2, floor + 10, treasureChest(), 3),
    at(w / 2 - 140, floor + 96, heap(10, cash()), 1.7) + at(w / 2 + 140, floor + 96, heap(8, ingot()), 1.8),
    sparkle(w / 2 - 60, floor - 80, 14) + sparkle(w / 2 + 120, floor + 50, 12),
  ].join('');
}

/** A flight of stone steps up a slope, from the lower left. */
function stairs(w: number, h: number): string {
  const steps = 7;
  const run = w / steps;
  const depth = 34;
  // The height left after the thickness is shared among the steps: (120 - 34) / 7 is about 12.3.
  // The first step then lies at 90.7 and the last at 17, which leaves half the thickness free
  // above it for the tread.
  const rise = (h - depth) / steps;
  const top = (i: number) => h - depth / 2 - (i + 1) * rise;
  // Each step goes up first and then along, so the outline has to start at the lower left corner.
  // The last one ends at the full width.
  const profile = repeat(steps, (i) => `V${top(i)}H${(i + 1) * run}`);
  const joints = repeat(steps - 1, (i) => `M${(i + 1) * run} ${top(i) + 6}v${depth - 10}`);
  const tread = (i: number) =>
    inked(roundRect(i * run - 2, top(i) - 5, run + 5, 9, 2), lin(['#FFF8E2', '#DCC296']), 2.4);
  // The underside runs from 34 below the top step back to the foot of the first riser, roughly
  // parallel to the flight. The treads come last to cover the outline along the steps.
  return [
    inked(`M0 ${h}${profile}V${top(steps - 1) + depth}L${run} ${h}Z`, lin(['#D8BC90', '#94745A', '#64463A']), 3),
    line(joints, INK, 1.4, 0.35),
    repeat(steps, tread),
  ].join('');
}

/** A gate in a stretch of wall that ends in towers. */
function citadel(): string {
  // Built upwards from y 0, with the battlements sitting at the bastion's height of 84; change
  // both together. The same piece serves at either end of the wall.
  const tower = bastion(24, 84, SANDSTONE) + battlements(-23, 23, -84, 10, SANDSTONE);
  return [
    glow(0, 0, 170, 14, INK, 0.5),
    rampart(136, 62, SANDSTONE) + at(-130, 0, tower) + at(130, 0, tower),
    gateTower(SANDSTONE),
  ].join('');
}

/** The upper half of the curtain that closes between two cities; it is shown at 120 %. */
function curtain(w: number, h: number): string {
  // Every strip gets these folds across its own width. Both ends have the same darkness of 0.4, so
  // neighbouring strips meet without a visible step.
  const whole = rect(0, 0, w, h);
  const folds = lin(
    [
      ['#120504', 0, 0.4],
      ['#120504', 0.3, 0],
      ['#FFB08A', 0.5, 0.14],
      ['#120504', 0.7, 0],
      ['#120504', 1, 0.4],
    ],
    ACROSS,
  );
  // The hem lies at the bottom, where this half meets the other. Its key pattern repeats every 20
  // pixels, 27 times in 540, so the width should stay a multiple of 20. One key spans 2 to 17
  // across and ends 10 above the edge, clear of the gold bars.
  return [
    path(whole, lin(['#3A0B09', '#8A1A12', '#A3241A'])) + path(whole, clouds(COLOR.gold, 0.2)),
    repeat(9, (i) => path(rect((i * w) / 9, 0, w / 9, h), folds)),
    veil(rect(0, h - 34, w, 34), '#2C0A09', 0.9),
    repeat(w / 20, (i) => line(`M${i * 20 + 2} ${h - 10}v-15h15v11h-10v-6h5`, COLOR.gold, 1.6, 0.8)),
    path(rect(0, h - 37, w, 4) + rect(0, h - 5, w, 5), lin(['#FFF0BE', COLOR.bronze, '#8A5418'])),
  ].join('');
}

export default [
  scene('gongchengbg', 520, 300, siege),
  scene('jinku', 540, 400, () => treasury(540, 400)),
  boxed('res/ui/wan', [320, 240], (w, h) => at(w / 2, h - 6, citadel()), {
    density: 1.5,
  }),
  boxed('res/ui/tizi', [180, 120], stairs),
  boxed('res/ui/worldmap_mubu', [540, 480], curtain, { bleed: 0, density: 1.5 }),
  boxed(
    'tongyong/xiaobaidian',
    [30, 30],
    () => glow(15, 15, 17, 17, '#FF5A1E', 0.9) + inked(circle(15, 15, 7), 'white', 4),
  ),
];
