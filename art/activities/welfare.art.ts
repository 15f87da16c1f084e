/*
 * Paints the banners and scenes of the welfare activities, together with the sprites that go with
 * them, such as bowls, dishes, day marks and gifts. Scene functions like vault and drillGround
 * return the subject that activityBanner lays over a ground and its shade. Sprites passed to
 * centred are drawn around 0,0, while those passed to boxed are drawn from their top left corner.
 * Several sprite names are numbered by position in a list, so the order of DISHES and DAYS is part
 * of the result.
 */
import { halo } from '../base/light';
import { inked, type Paint } from '../base/materials';
import { circle, rect, roundRect } from '../base/outlines';
import { COLOR, INK, LACQUER, QUALITY, type Tones } from '../base/palette';
import { at, disc, lin, line, repeat, veil } from '../base/svg';
import { glow } from '../base/washes';
import { hourglass, trainingPost } from '../icons/curios';
import { cash, chest, heap, ingot, treasureChest } from '../icons/money';
import { book, gift, sack } from '../icons/papers';
import { burst } from '../interface/blocks/badges';
import { rays, sparkle } from '../interface/blocks/ornaments';
import { boxed, centred } from '../interface/declare';
import { view } from '../interface/illustrations/scenes.art';
import { wineJar } from '../interface/motifs/offers';
import { calendar, tickMark } from '../interface/motifs/papers';
import { character, coin, DEEP_RED } from '../interface/motifs/parts';
import { feast, lantern } from '../interface/motifs/pastimes';
import { moneyTree } from '../interface/motifs/riches';
import { figure } from '../interface/persons';
import { drum, flag, spearRack } from '../scenery/camp';
import { broadleaf } from '../scenery/nature';
import { AUTUMN, GATE, MEADOW, NIGHT_CAMP } from '../scenery/places';
import { painting } from '../scenery/silk';
import { activityBanner, BANNER, brocade, goldRim, hall, host } from './banner';

const LIGHT = '#FFC65A';
const RED_CLOTH = ['#D8402C', '#7A1410'] as const;
const BLOSSOM = ['#FFE3E6', '#F7A3B4', '#C9587A'] as const;
const NIGHT_BLUE: Tones = ['#2F6FA8', '#16406E', '#0A1C38'];
const { w: W } = BANNER;
const SCENE_HEIGHT = 494;

/**
 * A fifth as high as it is wide, so that it seems to lie flat on the floor.
 */
const shadow = (x: number, y: number, rx: number) => glow(x, y, rx, rx / 5, INK, 0.55);
const present = (x: number, y: number, scale: number, wrapping: Paint, turn = 0) =>
  at(x, y, gift(wrapping, ''), scale, turn);

const vault = () =>
  halo(W / 2, 290, 230, '#9FDCFF', 0.65) +
  at(84, 318, chest('blue', heap(8, cash())), 1.5) +
  at(86, 386, heap(10, cash()), 1.9) +
  figure('mizhu', 462, 408, 1.25) +
  at(398, 396, sack('silk', ''), 0.9) +
  shadow(W / 2, 398, 110);

/**
 * The shadow at 462 has to come before the post that stands there, or it would be painted across
 * its foot.
 */
const drillGround = () =>
  at(44, 300, flag(RED_CLOTH), 0.9) +
  at(500, 300, spearRack(), 1.2) +
  halo(W / 2, 280, 190, '#C8FFD0', 0.85) +
  at(170, 330, drum(), 0.9) +
  figure('huangzhong', 92, 412, -1.25) +
  shadow(462, 406, 52) +
  at(462, 348, trainingPost(), 2.1) +
  shadow(W / 2, 402, 84);

/**
 * Made to hang as the wall of a hall whose floor is at 318, for the frame ends at 122 + 196 = 318.
 * The four panels, 92 wide and 96 apart, leave gaps of 4 and a border of 8 inside the frame. The
 * disc follows them and so crosses the joint between the second and third.
 */
const foldingScreen = () =>
  inked(rect(78, 122, 396, 196), 'wood', 3) +
  repeat(4, (i) => inked(rect(86 + i * 96, 130, 92, 180), lin(['#FFF0BE', '#E9B95C']), 1.6)) +
  disc(300, 190, 36, '#E8553A') +
  at(150, 306, broadleaf(BLOSSOM, 3), 1.15) +
  at(400, 306, broadleaf(BLOSSOM, 8), 0.95);

/** A great bowl, 200 across, heaped with one kind of money or with nothing. */
function bowl(money: string, glaze: Paint) {
  // Each row is its y and its count, from the top down; lower rows are painted later and overlap
  // those above.
  const rows = [
    [-66, 1],
    [-50, 2],
    [-33, 3],
    [-16, 4],
    [0, 5],
  ] as const;
  // Centres a row on 0 with 36 between pieces, so four stand at -54, -18, 18 and 54. The turn
  // looks irregular but is fixed: -14, 0, 14, -7 and 7 degrees for i from 0 to 4.
  const pile = rows.map(([y, count]) =>
    repeat(count, (i) => at((i - (count - 1) / 2) * 36, y, money, 0.82, ((i * 7 + count * 5) % 5) * 7 - 14)),
  );
  // The pile goes first, so that the bowl's body and the rim from y 6 to 26 stand in front of it.
  return [
    pile.join(''),
    inked('M-48 78H48L60 100H-60Z', 'gold', 4),
    inked('M-96 18C-102 62 -58 86 0 86S102 62 96 18Z', glaze, 4),
    line('M-88 40C-50 52 50 52 88 40', COLOR.gold, 2.5),
    inked(roundRect(-106, 6, 212, 20, 9), 'gold', 4),
    at(0, 54, coin(0, 0, 10), 2.1),
  ].join('');
}

/**
 * Built from the size that boxed passes in, 500 by 132 here. The hanging cloth runs from x 150 to
 * w - 150, so w has to exceed 300 for it to have any width.
 */
const table = (w: number, h: number) =>
  inked(rect(34, 70, 26, h - 70) + rect(w - 60, 70, 26, h - 70), 'wood', 3) +
  inked(`M50 4H${w - 50}L${w} 72H0Z`, lin(['#7A1C15', '#B8301F']), 3) +
  inked(roundRect(0, 72, w, 16, 4), 'gold', 3) +
  inked(`M150 72H${w - 150}V112L${w / 2} ${h - 4}L150 112Z`, 'jade', 3) +
  at(w / 2, 98, character('宴', 0, 34));

/**
 * The dishes that use it add it last, so that it covers the foot of the food.
 */
const plate = () =>
  inked('M-30 12H30C26 24 14 27 0 27S-26 24 -30 12Z', 'white', 2.4) + line('M-20 19H20', '#2A6FB0', 2);

const fish = () =>
  inked('M16 2L30 -12 27 2 31 12Z', 'fire', 2.2) +
  inked('M-28 4C-18 -16 10 -14 20 3 10 16 -18 18 -28 4Z', 'fire', 2.4) +
  repeat(3, (i) => line(`M${-9 + i * 8} -5q4 8 0 15`, DEEP_RED, 1.5)) +
  inked(circle(-19, 1, 2.2), 'white', 1.4) +
  plate();

const fowl = () =>
  inked('M-24 14C-28 -14 16 -20 22 14Z', 'leather', 2.4) +
  at(12, -4, inked(roundRect(-2, -20, 5, 16, 2) + circle(0.5, -21, 4), 'white', 2), 1, 42) +
  inked('M-2 10C-6 -4 10 -12 16 -6S12 14 -2 10Z', 'bronze', 2.2) +
  plate();

/**
 * Rows of 2, 3 and 4 lie at y -10, -1 and 8; with radius 7 and a step of 12, neighbours overlap by
 * 2.
 */
const grapes = () =>
  inked('M2 -14C8 -28 20 -24 24 -18 16 -10 8 -10 2 -14Z', 'jade', 2) +
  [2, 3, 4]
    .map((n, row) => repeat(n, (i) => inked(circle((i - (n - 1) / 2) * 12, row * 9 - 10, 7), 'violet', 2)))
    .join('') +
  plate();

/**
 * The position becomes the number in the sprite's name, so reordering renames the dishes. The
 * scale sizes the box as well as the drawing: 1.25 gives 78 by 75, the first rounded from 77.5.
 */
const DISHES = [
  [wineJar, 1.25],
  [grapes, 1.3],
  [fish, 1.6],
  [fowl, 1.6],
  [feast, 1.8],
] as const;

const DAYS = ['一', '二', '三', '四', '五', '六', '七'];
/**
 * Six counts serve seven days: index 6 finds undefined, and dayGold then paints the chest. A
 * seventh number other than 0 would replace the chest with a heap.
 */
const HEAPS = [1, 2, 3, 5, 7, 10];
/**
 * The outer 1.3 also acts on the single ingot's own 0.5 and its drop of 4, which ends at 0.65 of
 * full size and 5.2 below the middle.
 */
const dayGold = (index: number) => {
  const count = HEAPS[index];
  return count
    ? at(0, 0, count === 1 ? at(0, 4, ingot(), 0.5) : heap(count, ingot()), 1.3)
    : at(0, 2, treasureChest(), 1.15);
};

/**
 * The mark is added after the gift, so it lies on top and keeps its own size whatever the scale.
 */
const step = (wrapping: Paint, scale: number, mark = '') => present(0, 0, scale, wrapping) + mark;

export default [
  activityBanner('signIn', {
    ground: () => view(MEADOW, W, 150),
    subject: () =>
      at(530, 170, broadleaf(BLOSSOM, 3), 1.5) + host('daqiao', 466) + at(374, 146, calendar(tickMark()), 1.25, -8),
  }),
  activityBanner('privilege', {
    ground: () => brocade(QUALITY[3].ground),
    subject: () => halo(440, 100, 150, LIGHT, 0.8) + host('caocao', 476) + at(378, 146, treasureChest(), 1.3),
  }),
  activityBanner('flashSale', {
    ground: () => brocade(QUALITY[6].ground),
    subject: () =>
      halo(450, 100, 150, LIGHT, 0.9) +
      at(456, 88, hourglass(), 2.3, 10) +
      present(392, 150, 1.05, 'jade', -8) +
      present(510, 150, 1.1, 'violet', 8) +
      sparkle(394, 52, 12) +
      sparkle(522, 70, 9),
  }),
  activityBanner('vault', {
    h: SCENE_HEIGHT,
    shadedAtTop: true,
    ground: () => hall(W, SCENE_HEIGHT, 320, NIGHT_BLUE, rays(W / 2, 280, 260)),
    subject: vault,
  }),
  activityBanner('drill', {
    h: SCENE_HEIGHT,
    shadedAtTop: true,
    ground: () => view(GATE, W, 270),
    subject: drillGround,
  }),
  activityBanner('feast', {
    h: 490,
    shadedAtTop: true,
    ground: () => hall(W, 490, 318, LACQUER, foldingScreen()),
    // Adds light alone, since the table and the dishes are exported as sprites of their own.
    subject: () => halo(W / 2, 400, 250, LIGHT, 0.4),
  }),
  painting('res/ui/activities/online.png', 516, 290, () =>
    [
      view(AUTUMN, 516, 170),
      figure('zhenji', 84, 276, -1.2),
      shadow(268, 256, 90),
      present(420, 236, 1.2, 'blue', 8) + at(468, 256, heap(8, ingot()), 1.1),
      goldRim(516, 290),
    ].join(''),
  ),
  painting('res/ui/activities/hoard.png', 516, 468, () =>
    [
      hall(516, 468, 280, QUALITY[6].ground),
      at(92, 250, moneyTree(), 2.4) + at(424, 250, moneyTree(), 2.4),
      at(110, 50, lantern(), 1.1) + at(406, 50, lantern(), 1.1),
      halo(258, 230, 200, LIGHT, 0.7) + shadow(258, 344, 120),
      at(84, 336, heap(10, ingot()), 1.5) + at(432, 336, heap(8, ingot()), 1.5),
      goldRim(516, 468),
    ].join(''),
  ),
  painting(
    'res/ui/activities/road.png',
    532,
    344,
    () => view(NIGHT_CAMP, 532, 190) + veil(rect(0, 0, 532, 344), '#1C0A30', 0.25) + goldRim(532, 344),
  ),
  centred('activities/coin_bowl', [220, 210], () => bowl(cash(), 'blue')),
  centred('activities/gold_bowl', [250, 236], () => at(0, 0, bowl('', 'red'), 1.14)),
  centred('activities/war_book', [200, 200], () => at(0, 0, book('jade', '武'), 2.9, -8)),
  boxed('activities/feast_table', [500, 132], table),
  ...DISHES.map(([draw, scale], index) =>
    centred(`activities/dish_${index}`, [62 * scale, 60 * scale].map(Math.round) as [number, number], () =>
      at(0, 0, draw(), scale),
    ),
  ),
  boxed('activities/lantern', [70, 110], () => line('M35 0V50', INK, 3) + at(35, 70, lantern(), 1.2)),
  ...DAYS.flatMap((day, index) => [
    centred(`activities/day_${index + 1}`, [72, 72], () => at(0, 0, calendar(character(day, 10, 26, DEEP_RED)), 1.25)),
    centred(`activities/gold_${index + 1}`, [84, 76], () => dayGold(index)),
  ]),
  centred('activities/step_done', [56, 56], () => step('silk', 0.7, at(6, 0, tickMark(), 1.1))),
  centred('activities/step_next', [56, 56], () => halo(0, 0, 38, '#FF9A1E', 1, 0.4) + step('red', 0.92)),
  centred('activities/step_later', [56, 56], () => step('blue', 0.7)),
  centred('activities/discount', [64, 64], () => burst(32, 'red', '')),
  boxed('activities/strike', [100, 8], () => line('M0 5.5L100 2.5', '#C62D14', 2, 0.8), { bleed: 0 }),
];
