/*
 * Describes each battlefield backdrop as a Place: colours and measures as plain data, scenery as
 * functions that return SVG text when called. `middle` and `verge` work on a Strip, which copies
 * whatever lies near an edge so that the picture joins up when it scrolls, while `wayside` and
 * `litter` draw around 0,0 and leave the placing to their caller. Joined strings are painted in
 * order, so later pieces cover earlier ones. The seam test walks through all values exported here
 * and paints each as a Place, so helpers must stay unexported.
 */
import type { Tones } from '../base/palette';
import { cycle, seededRandom } from '../base/random';
import { at, lin, line, path, repeat } from '../base/svg';
import { glow } from '../base/washes';
import type { Drawing } from '../outputs';
import { bridge, cottage, gateTower, junk, type Masonry, pavilion, rampart, SANDSTONE } from './buildings';
import { barricade, drum, fire, flag, palisade, spearRack, tent, torch } from './camp';
import { beaconFort, cityWall, type Fortress, fleet, frozenPass, headquarters, stockade } from './fortresses';
import { MALACHITE, mountain, type Ranges } from './mountains';
import { broadleaf, bush, fallenLeaves, fir, flowers, pine, reeds, snowdrift, stone, tuft } from './nature';
import { FOOT, HORIZON, type Strip } from './strip';
import { cart, crags, pool, spentArrows, stele, tornBanner } from './wayside';

export interface Place {
  /**
   * `foothills` adds this to its mountain seeds, so two places with the same seed would ask for
   * the same outlines.
   */
  seed: number;
  night?: boolean;
  /** From the top down to the hills. */
  sky: readonly string[];
  sun: { x: number; y: number; r: number; face: readonly string[]; glow: string };
  cloud: readonly [body: string, edge: string];
  /**
   * Ordered from the farthest range to the nearest; `foothills` and the cliffs of GORGE take their
   * colours from entry 2.
   */
  hills: Ranges;
  /** How much taller than usual the hills are. */
  steepness?: number;
  mist: string;
  shadow: string;
  /** The light line on the edges of the land. */
  rim: string;
  /** From the horizon down to the lower edge of the stage. */
  ground: readonly string[];
  /** Where they fight: the lightest and quietest part. */
  field: Tones;
  ruts: string;
  fortress: Fortress;
  /**
   * Whatever may touch an edge has to go through `strip.put` or `strip.row`. A bare `at` paints a
   * single copy and suits only things that lie wholly inside the strip.
   */
  middle(strip: Strip): string;
  /** What stands on the far border of the ground, at most 66 px above the horizon. */
  verge(strip: Strip): string;
  /** Three groups of things that the march passes, each around 0,0 and up to 160 wide. */
  wayside: readonly Drawing[];
  /** One of the small things that lie about. */
  litter(index: number): string;
}

/**
 * Spread first in four places, so a key written further down would win. SNOWY_PASS and NIGHT_CAMP
 * give their own two colours instead.
 */
const DAY = { mist: '#FFF3D0', shadow: '#5A2E1C' };
const RED_CLOTH = ['#D8502C', '#8E2418'] as const;
const LIMESTONE: Tones = ['#EFE8D4', '#C0BCA4', '#7F8C8A'];
const WATER: Tones = ['#CDEBE0', '#7CCBC8', '#4AA6B8'];
/**
 * 300 + 11 = 311 sets the feet a little below the horizon, on the ground and not on its edge.
 */
const VERGE = HORIZON + 11;

/**
 * Makes a `litter` function in which the first match wins: 3 gives a stone, 2 and 7 give flowers,
 * and 17, which fits both tests, gives a stone. Flowers use the first green at every index; tufts
 * vary theirs.
 */
function grass(...greens: string[]): Place['litter'] {
  return (index) => {
    if (index % 7 === 3) return stone();
    if (index % 5 === 2) return flowers(cycle(['#FFFFFF', '#FFD9C8', '#FFE27A'], index), cycle(greens, 0));
    return tuft(cycle(greens, index));
  };
}

/** Three low mountains behind whatever stands in the middle ground. */
function foothills(strip: Strip, { hills, seed }: Place): string {
  const hill = (x: number, w: number, h: number, index: number) =>
    strip.put(x, HORIZON + 8, mountain(w, h, 90 + index + seed, hills[2]));
  // The outer hills rely on the copies from `put`: in a strip 700 wide, x = -10 is painted at -10
  // and again at 690, while the copy at -710 is dropped.
  return hill(-10, 130, 88, 0) + hill(430, 120, 78, 1) + hill(610, 130, 92, 2);
}

/** 晨关: a border gate at dawn. */
export const GATE: Place = {
  ...DAY,
  seed: 0,
  sky: ['#F0B066', '#FAD796', '#FFEFC6', '#FFF6DC'],
  sun: { x: 566, y: 168, r: 38, face: ['#F0502E', '#F98E52'], glow: '#FFA45A' },
  cloud: ['#FFF6DC', '#FFFDF2'],
  hills: MALACHITE,
  rim: '#FFF4C8',
  ground: ['#D6D08E', '#B9C67C', '#9DB56C', '#6F9A5C', '#3F6F4C'],
  field: ['#FFF0C6', '#F6DDA6', '#E7C589'],
  ruts: '#B98A54',
  fortress: cityWall(SANDSTONE),
  // The flags come before the rampart, so the wall covers what it shares with them, and the gate
  // tower follows to stand in front of the wall. GATE can be read inside its own definition
  // because the body is evaluated on a later call.
  middle: (strip) =>
    foothills(strip, GATE) +
    strip.row(HORIZON - 22, '252,.42 448,.42 20,.38', () => flag(['#3A86B4', '#164E7A'])) +
    at(350, FOOT, rampart(420, 46, SANDSTONE)) +
    strip.put(350, HORIZON + 8, gateTower(SANDSTONE), 0.68) +
    strip.row(HORIZON + 14, '92,.42 168,.34 560,.46 636,.38', () => pine(['#2A7262', '#6DB88A'])),
  verge: (strip) =>
    strip.row(VERGE, '20,.62 588,.7', () => bush(['#6E9E5C', '#B6D07E'])) +
    strip.row(VERGE - 2, '74,.42 372,.5', () => bush(['#7FAA62', '#C6DA8A'])) +
    strip.row(VERGE - 1, '150,.6 470,.44', () => stone()) +
    strip.put(282, VERGE, spearRack(), 0.9),
  wayside: [
    () => at(-34, -2, pine(['#2A7262', '#6DB88A']), 0.5) + at(22, 2, crags(LIMESTONE, GATE.rim), 0.6),
    () => at(20, -2, bush(['#6E9E5C', '#B6D07E']), 0.6) + at(-16, 2, stele(), 0.72),
    () => at(-30, 0, barricade(), 0.72) + at(14, 2, tornBanner(RED_CLOTH), 0.8) + at(46, 6, spentArrows(), 0.6),
  ],
  litter: grass('#7FA85A', '#93B864', '#6B9A58'),
};

const SUMMER_LEAVES: Tones = ['#B8E08A', '#58B278', '#2F8668'];

/** 绿野: open meadows. */
export const MEADOW: Place = {
  ...DAY,
  seed: 3,
  sky: ['#6FBBD0', '#A9DCD8', '#E6F3D8', '#FFF6D8'],
  sun: { x: 540, y: 162, r: 32, face: ['#FFFDF0', '#FFF3C0'], glow: '#FFF0B0' },
  cloud: ['#FFFDF2', '#FFFFFF'],
  hills: [
    { body: ['#8FC6CC', '#B2DBC8', '#DCE8BC', '#F6EEC4'], shade: '#5E9EAC' },
    { body: ['#3A93AE', '#54B498', '#9AD08E', '#E2E6A4'], shade: '#1C6480' },
    { body: ['#2A7F90', '#46A880', '#82C274', '#C6D684'], shade: '#155A6C' },
  ],
  rim: '#FBFBC8',
  ground: ['#CFE294', '#B4D67E', '#98C66C', '#6FAE60', '#3F7E50'],
  field: ['#EFF3BE', '#DCE8A0', '#C6DA88'],
  ruts: '#86AE5C',
  fortress: stockade({ ...SANDSTONE, banner: ['#FFD84A', '#D8901A'] }),
  // The wave strays from y 278 by at most 7 × (1 + 0.45 + 0.2) = 11.55, so the edge of the bank
  // stays above the feet of the cottage (296) and of the trees (302). Painted after the foothills,
  // the bank hides their lower parts.
  middle: (strip) =>
    foothills(strip, MEADOW) +
    strip.bank(strip.wave(HORIZON - 22, 7, 4, 2), FOOT, lin(['#B8DC90', '#9CCB7C']), MEADOW.rim) +
    strip.row(HORIZON + 2, '30,.66 92,.5 230,.42 300,.5 470,.6 540,.74 610,.56', (i) => broadleaf(SUMMER_LEAVES, i)) +
    strip.row(HORIZON + 2, '150,.5 360,.42 420,.5 660,.5', () => bush(['#4FA878', '#A8DC94'])) +
    strip.put(390, HORIZON - 4, cottage(), 0.62),
  verge: (strip) =>
    strip.row(VERGE + 1, '34,.56 560,.6', (index) => broadleaf(SUMMER_LEAVES, index + 3)) +
    strip.row(VERGE, '88,.6 236,.44 438,.5 606,.7', () => bush(['#4FA878', '#A8DC94'])) +
    strip.put(330, VERGE, stone(), 0.5),
  wayside: [
    () => at(6, 0, pool(WATER, MEADOW.rim), 0.9) + at(-52, 2, reeds(), 0.6) + at(58, 4, stone(), 0.5),
    () => at(-14, 0, broadleaf(['#FFEAF0', '#FFB4C8', '#DC7898'], 5), 0.6) + at(26, 4, stele(), 0.5),
    () => at(40, -2, bush(['#4FA878', '#A8DC94']), 0.7) + at(-22, 2, cart(), 0.8),
  ],
  litter: grass('#78B45A', '#8CC266', '#66A456'),
};

const RIVER_STONE: Tones = ['#E6EEE6', '#B9C4C0', '#7F9096'];

/**
 * A new generator with a fixed seed gives the same river at each call, as long as the number and
 * order of the `random()` calls stay as they are.
 */
function river(strip: Strip): string {
  const random = seededRandom(8);
  const top = HORIZON - 26;
  const ripples = repeat(26, () => {
    // Sets the length, thickness and height of a ripple together: at 0.5 it is 16 + 9 = 25 long,
    // 1.7 thick and lies at 274 + 5 + 11 = 290. Lower ripples are longer and thicker, so the water
    // seems to recede.
    const nearness = random();
    const ripple = line(`M0 0q${8 + nearness * 9} -2.4 ${16 + nearness * 18} 0`, '#F4FFF6', 1.2 + nearness, 0.75);
    // The default reach of 110 exceeds the greatest ripple length of 34, so a ripple that crosses
    // the seam gets its copy.
    return strip.put(random() * strip.width, top + 5 + nearness * 22, ripple);
  });
  return path(strip.belt(top, FOOT), lin(['#CDEBE0', '#6CC2C4', '#3E9EB4'])) + ripples;
}

/**
 * Rises from a foot at y 0 to about -89 and narrows from 29 px to 13. The glow comes last, so that
 * it softens the hard lower edge.
 */
function waterfall(): string {
  return [
    path(
      'M-6 -86C-3 -90 4 -90 7 -85C11 -60 12 -36 16 0H-13C-10 -36 -9 -60 -6 -86Z',
      lin(['#FFFFFF', '#E4F6F4', '#BDE6E6']),
    ),
    line('M-2 -80C-3 -56 -5 -36 -7 -4M3 -82C5 -56 5 -36 8 -4', '#7CC4CC', 1.8, 0.7),
    glow(2, 0, 40, 13, '#FFFFFF', 0.95),
  ].join('');
}

/** 江峡: a river between cliffs. */
export const GORGE: Place = {
  ...DAY,
  seed: 4,
  sky: ['#8CC4CC', '#C6E4DA', '#F6F2D6', '#FFF3D4'],
  sun: { x: 522, y: 160, r: 30, face: ['#FFFDF0', '#FFF4CC'], glow: '#FFF6D0' },
  cloud: ['#FFFDF2', '#FFFFFF'],
  hills: [
    { body: ['#9CC6CE', '#BCDACE', '#E0E8C8', '#F4EED0'], shade: '#6A9EAE' },
    { body: ['#2A78AC', '#3C9CA4', '#7CC09A', '#C4D4A0'], shade: '#0F4A78' },
    { body: ['#1C5E98', '#2C8A98', '#58AC8A', '#9EBE8C'], shade: '#0B3A66' },
  ],
  steepness: 1.1,
  rim: '#FFF8DC',
  ground: ['#C9D4B0', '#B9C8A4', '#A4B894', '#7E9E80', '#466E5E'],
  field: ['#F1F0DC', '#E2E4CC', '#CCD4B8'],
  ruts: '#8E9C84',
  fortress: fleet(SANDSTONE),
  // The fall at 516 must follow the cliff at 520 that it runs down. Both cliffs pass a reach of
  // 150, and the scale of 1 is written out only to get to that argument. A reach smaller than the
  // part that sticks out from x could drop a needed copy and cut the cliff at the seam.
  middle: (strip) =>
    river(strip) +
    strip.put(20, HORIZON + 2, mountain(170, 140, 131, GORGE.hills[2]), 1, 150) +
    strip.put(520, HORIZON + 2, mountain(176, 144, 137, GORGE.hills[2]), 1, 150) +
    strip.put(516, HORIZON - 6, waterfall()) +
    strip.row(HORIZON - 10, '352,.62 404,.4', junk) +
    strip.put(214, HORIZON + 6, bridge(), 0.74) +
    strip.row(HORIZON + 6, '86,.5 584,.54 664,.44', () => pine(['#2A7468', '#74BE94'])),
  verge: (strip) =>
    strip.row(VERGE, '62,1.1 262,.5 548,.9', () => stone(RIVER_STONE)) +
    strip.row(VERGE + 1, '26,.8 120,.6 430,.62 590,.86', reeds),
  wayside: [
    () => at(24, -4, pine(['#2A7468', '#74BE94']), [-0.46, 0.46]) + at(-14, 2, crags(RIVER_STONE, GORGE.rim), 0.8),
    () => at(-10, 2, spentArrows(), 0.66) + at(36, 2, reeds(), 0.6),
    () => at(0, 0, pool(WATER, GORGE.rim)) + at(52, 2, reeds(), 0.74) + at(-58, 6, stone(RIVER_STONE), 0.6),
  ],
  // Every third thing is a stone: in river colours at odd indices (3, 9), otherwise with
  // `undefined` (0, 6), which equals calling `stone()` with no argument.
  litter: (index) =>
    index % 3 ? tuft(cycle(['#8CAE6A', '#7A9E72'], index)) : stone(index % 2 ? RIVER_STONE : undefined),
};

const AUTUMN_LEAVES: readonly Tones[] = [
  ['#FFA860', '#DC5330', '#9C2E24'],
  ['#FFD884', '#EE9236', '#B05A22'],
  ['#FFEC9E', '#D8A844', '#8A6A2C'],
];
/**
 * The index picks the colours and also the number given to the tree, so maple(1) has the second
 * set and number 21. `row` passes the position in its list, so rearranging the pairs there
 * recolours the trees.
 */
const maple = (index: number) => broadleaf(cycle(AUTUMN_LEAVES, index), index + 20);

/** 秋林: maples on yellow earth. */
export const AUTUMN: Place = {
  ...DAY,
  seed: 7,
  sky: ['#E9B878', '#F6D9A2', '#FFF0CC', '#FFF6DE'],
  sun: { x: 548, y: 172, r: 40, face: ['#FF9A4A', '#FFC070'], glow: '#FFC070' },
  cloud: ['#FFF6DE', '#FFFDF2'],
  hills: [
    { body: ['#B7C3B4', '#D2D0A8', '#EFDDA8', '#FBEBC0'], shade: '#8A9A92' },
    { body: ['#5F9AA0', '#A8AE78', '#E0AE62', '#F2D490'], shade: '#3E6C78' },
    { body: ['#A8603C', '#D08A48', '#E8B260', '#EBCB88'], shade: '#6A3228' },
  ],
  rim: '#FFF1C0',
  ground: ['#E8B66C', '#D9A056', '#C48848', '#9C6638', '#5E3E2A'],
  field: ['#FADFAA', '#F0C684', '#DFAE6A'],
  ruts: '#A8683A',
  fortress: beaconFort({ ...SANDSTONE, stone: ['#DDA468', '#BE7C48', '#8E5430'], banner: ['#3A86B4', '#164E7A'] }),
  // The maples are not listed by x: 610 comes before 548, and this order decides which tree covers
  // its neighbour. The pavilion is painted after them all.
  middle: (strip) =>
    foothills(strip, AUTUMN) +
    strip.bank(strip.wave(HORIZON - 20, 6, 2, 2), FOOT, lin(['#F0CE88', '#DDB06A']), AUTUMN.rim) +
    strip.row(HORIZON + 3, '20,.84 84,.64 146,.5 420,.48 250,.42 486,.62 610,.9 548,.8 664,.6', maple) +
    strip.put(336, HORIZON - 4, pavilion(SANDSTONE), 0.62),
  verge: (strip) =>
    strip.row(VERGE, '80,.56 206,.46 470,.44 566,.7', () => bush(['#C8702E', '#F6B860'])) +
    strip.row(VERGE + 1, '22,.58 612,.6', maple) +
    strip.put(344, VERGE, stone(), 0.56),
  wayside: [
    () => at(-40, -2, maple(0), 0.72) + at(20, 4, cart(), 0.72),
    () => at(-8, 2, crags(LIMESTONE, AUTUMN.rim), 0.56) + at(34, 4, bush(['#C8702E', '#F6B860']), 0.5),
    () =>
      at(30, -2, maple(1), 0.62) +
      at(-40, 2, tornBanner(['#3A86B4', '#164E7A']), 0.74) +
      at(-12, 8, spentArrows(), 0.6),
  ],
  // Each run of six holds one stone (4), one tuft (1) and four lots of leaves (0, 2, 3, 5).
  litter: (index) => (index % 6 === 4 ? stone() : index % 6 === 1 ? tuft('#B98E4A') : fallenLeaves(index)),
};

/**
 * The spread must stay first; after the other keys it would bring the sandstone values back.
 */
const GRANITE: Masonry = {
  ...SANDSTONE,
  stone: ['#B9BFCC', '#8E98AC', '#66728A'],
  joints: '#3E4A62',
  roof: ['#4C7C98', '#2F5874', '#1C3C56'],
  snowy: true,
};
/**
 * Takes no parameter, so it can be handed straight to `row`, whose index is then ignored.
 */
const snowyFir = () => fir(['#3F6E84', '#DCECF4']);
const snowyStone = () => stone(['#DCE6EE', '#A9B4C4', '#77869C'], true);

/** 雪隘: a pass in the snow. */
export const SNOWY_PASS: Place = {
  seed: 6,
  sky: ['#8DB0CE', '#B9D2E2', '#E4EEF0', '#FBF3E4'],
  sun: { x: 560, y: 162, r: 30, face: ['#FFFDF4', '#FFF4DC'], glow: '#FFF2D8' },
  cloud: ['#F6FAFC', '#FFFFFF'],
  hills: [
    { body: ['#E8F1F6', '#C4D8E6', '#D6E2E8', '#EEF2F0'], shade: '#8AA8C4', veins: '#FFFFFF' },
    { body: ['#FFFFFF', '#A9C8E0', '#7FA8CC', '#D2E2EC'], shade: '#3E6A9C', veins: '#FFFFFF' },
    { body: ['#FFFFFF', '#8FB8D8', '#5C8EBC', '#C6DAE8'], shade: '#2C5688', veins: '#FFFFFF' },
  ],
  mist: '#F6FAFF',
  shadow: '#3A4A78',
  rim: '#FFFFFF',
  ground: ['#EAF1F5', '#DCE8F0', '#C6D8E6', '#9FBAD2', '#5F80A4'],
  field: ['#F8FBFD', '#E9F0F5', '#D6E3EE'],
  ruts: '#8CA8C8',
  fortress: frozenPass(GRANITE),
  // The firs leave x 166 to 534 open, which keeps the gate at 350 in view.
  middle: (strip) =>
    foothills(strip, SNOWY_PASS) +
    at(350, FOOT, rampart(175, 56, GRANITE)) +
    strip.put(350, HORIZON + 6, gateTower(GRANITE), 0.66) +
    strip.row(HORIZON + 7, '14,.9 58,.66 102,.84 166,.76 534,.8 592,.9 634,.7 674,1', snowyFir),
  verge: (strip) =>
    strip.row(VERGE + 1, '24,.66 66,.5 566,.56 608,.72', snowyFir) +
    strip.row(VERGE - 2, '190,.8 452,.6', snowyStone) +
    strip.put(330, VERGE, spearRack(), 0.9),
  wayside: [
    () =>
      at(-40, -2, snowyFir(), 0.8) +
      at(-4, -4, snowyFir(), 0.56) +
      at(34, 4, crags(['#FFFFFF', '#A9B9CE', '#66789A'], '#FFFFFF'), 0.6),
    () => at(0, 0, pool(['#F4FBFF', '#BEE2F4', '#8CBCE0'], '#FFFFFF'), 0.8),
    () => at(-24, 0, barricade(), 0.72) + at(24, 2, tornBanner(RED_CLOTH), 0.8) + at(46, 6, snowyStone(), 0.6),
  ],
  litter: (index) => (index % 4 === 1 ? snowyStone() : index % 4 === 3 ? tuft('#A8A88E') : snowdrift()),
};

const NIGHT_STONE: Tones = ['#C0B4B4', '#8A8298', '#5E5878'];
/**
 * Tents take these by turns, so the large one at 350 in `middle`, with index 4, has the first set
 * again.
 */
const NIGHT_TENTS: readonly Tones[] = [
  ['#E2C49A', '#A8806C', '#4E3A5A'],
  ['#C2503C', '#8A2E34', '#3E1A3A'],
];

/** 夜营: an army's camp by torchlight. */
export const NIGHT_CAMP: Place = {
  seed: 9,
  night: true,
  sky: ['#1C2450', '#2F3F78', '#5A5F94', '#8E7A98'],
  sun: { x: 548, y: 162, r: 34, face: ['#FFFBE6', '#F6EEC8'], glow: '#B8C4F0' },
  cloud: ['#5E6C9E', '#9AA8D0'],
  hills: [
    { body: ['#4A5C92', '#5A6C9C', '#7A7EA4', '#8E86A4'], shade: '#2C3A70', veins: '#A8B8E0' },
    { body: ['#26407C', '#2F5688', '#4A6A8E', '#6E7090'], shade: '#141F4C', veins: '#8FB0D8' },
    { body: ['#1E346A', '#26507C', '#3A6280', '#5A6684'], shade: '#101A42', veins: '#7FA8CC' },
  ],
  mist: '#8E86B4',
  shadow: '#120E2C',
  rim: '#C6B48E',
  ground: ['#6E6E88', '#7A7284', '#6E6480', '#4A4468', '#262448'],
  field: ['#D2B28A', '#BC9C86', '#9A8486'],
  ruts: '#5A4A68',
  fortress: headquarters({ ...SANDSTONE, banner: ['#C8402E', '#701A22'] }),
  // The belt has the first colour of `ground` and covers what was painted from y 304 down, which
  // hides the feet of the foothills (308) and the palisade (306). It must come after those two and
  // before the flags, tents and torches, or their feet would vanish too. If that ground colour
  // changes, this one has to follow.
  middle: (strip) =>
    foothills(strip, NIGHT_CAMP) +
    at(350, HORIZON + 6, palisade(350, 34, ['#7A5A4C', '#5A4246', '#3E2E38'])) +
    path(strip.belt(HORIZON + 4, FOOT), '#6E6E88') +
    strip.row(HORIZON + 8, '284,.6 416,.6', () => flag(['#C8402E', '#701A22'])) +
    strip.row(HORIZON + 8, '48,.84 176,.7 520,.7 652,.9 350,1.2', (index) => tent(cycle(NIGHT_TENTS, index))) +
    strip.row(HORIZON + 12, '112,.62 246,.62 454,.62 588,.62', torch),
  // The glows lie at (20, 500), (310, 640) and (600, 780). Their reach of 210 equals their half
  // width; the default of 110 would leave out the copy of a glow centred 110 to 210 px from an
  // edge.
  verge: (strip) =>
    strip.row(VERGE + 3, '40,.56 420,.56', torch) +
    strip.row(VERGE, '112,.9 540,.9', spearRack) +
    strip.put(250, VERGE, stone(NIGHT_STONE), 0.6) +
    repeat(3, (i) => strip.put(20 + i * 290, 500 + i * 140, glow(0, 0, 210, 120, '#FFB25A', 0.3), 1, 210)),
  wayside: [
    () => at(-24, 0, tent(cycle(NIGHT_TENTS, 0)), 0.7) + at(42, 6, torch(), 0.6),
    () =>
      glow(0, 0, 70, 22, '#FFB25A') +
      line('M-14 3L14 -3M-14 -3L14 3', '#3E2418', 5) +
      at(0, 0, fire(), 0.8) +
      at(40, 2, drum(), 0.6),
    () => at(-26, 2, cart(), 0.74) + at(52, 4, torch(), 0.66),
  ],
  litter: (index) => (index % 3 === 1 ? stone(NIGHT_STONE) : tuft(cycle(['#5E6A70', '#6E7672'], index))),
};
