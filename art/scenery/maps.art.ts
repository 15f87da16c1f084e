/*
 * Paints the campaign map, two maps of alliance wars and two markers for capitals, and exports
 * them as a list of named pictures, each with the function that draws it. The world map takes its
 * sites and tints from the province data, while the war maps run one painter over two records. In
 * each map the ground comes first, then rivers with the wall or roads, then the growths, and the
 * browned margins last. Lists of sites and domains run in parallel, so a site's index ties it to
 * its domain.
 */
import { PROVINCES } from '../../data/campaign/provinces';
import { text } from '../base/lettering';
import { rect, roundRect } from '../base/outlines';
import { INK } from '../base/palette';
import { cycle, type Random } from '../base/random';
import { at, clip, lin, line, path, rad, shared, veil } from '../base/svg';
import { blend, glow } from '../base/washes';
import { add, curve, type Point, points } from '../figures/pen/geometry';
import { plate } from '../interface/blocks/grounds';
import { picture } from '../outputs';
import { bastion, battlements, cottage, gateTower, junk, type Masonry, rampart, SANDSTONE } from './buildings';
import { flag, tent } from './camp';
import { MALACHITE, mountain, type RockColors } from './mountains';
import { broadleaf, cloud, fir, pine, tuft } from './nature';
import { AUTUMN, MEADOW, SNOWY_PASS } from './places';
import { painting } from './silk';
import { along, domain, type Growth, landmarks, polyline, riverBed, roads } from './territory';

const WORLD = { w: 1206, h: 873 };

const peaks = (colors: RockColors, size: number, ...lines: string[]): Growth => ({
  lines,
  step: size * 0.52,
  spread: size * 0.24,
  draw: (random, index) => mountain(size * (0.75 + random() * 0.4), size * (0.6 + random() * 0.5), index, colors),
});

/**
 * The spread stays 20 whatever the step, unlike in `peaks`, where both follow the size. `draw`
 * also receives an index, which the trees use as a seed or to choose their kind.
 */
const scattering = (step: number, draw: (random: Random, index: number) => string, ...lines: string[]): Growth => ({
  lines,
  step,
  spread: 20,
  draw,
});

const greenTree = (random: Random, index: number) =>
  at(
    0,
    0,
    index % 3 ? broadleaf(['#B8E08A', '#58B278', '#2F8668'], index) : pine(['#2A7262', '#6DB88A']),
    (index % 3 ? 0.22 : 0.17) + random() * 0.06,
  );
const redTree = (random: Random, index: number) =>
  at(0, 0, broadleaf(['#FFC078', '#E0683A', '#9C3A24'], index), 0.22 + random() * 0.07);
const darkFir = (random: Random) => at(0, 0, fir(['#2F6A6E', '#6FAE98']), 0.3 + random() * 0.12);
const grass = () => at(0, 0, tuft('#8FA45A'), 0.6);
const farm = () => at(0, 0, cottage(), 0.24);
const yurt = () => at(0, 0, tent(['#FFF6DC', '#E2C49A', '#A8806C']), 0.24);
const dune = () =>
  path('M-34 0Q-12 -20 6 -15Q18 -12 36 0Z', lin(['#FFEFC0', ['#F0CE88', 1, 0]])) +
  line('M-34 0Q-12 -20 6 -15Q-4 -8 8 -1M6 -15Q18 -12 36 0', '#C8944E', 1.3, 0.7);

/**
 * The pale line goes down first, so its outer half stays visible as a bank along the water. The
 * second bed, given a quarter of the mouth's width, lies on top as a gleam.
 */
function river(course: string, mouth: number): string {
  const bed = riverBed(course, mouth);
  return (
    line(bed, '#FFF6D8', 6, 0.8) +
    path(bed, '#6CC0CC', 'stroke="#3A7088" stroke-opacity=".5"') +
    veil(riverBed(course, mouth * 0.25), '#FFFFFF', 0.4)
  );
}

function sea(w: number, h: number): string {
  const crest = (x: number, y: number) =>
    at(x, y, line('M-20 0A20 16 0 0 1 20 0M-13 0A13 10 0 0 1 13 0M-6 0A6 5 0 0 1 6 0', '#E4FAF4', 1.1, 0.3));
  // One whole crest stands in the upper middle of the 40 by 32 tile, and the two at the lower
  // corners are cut in half by its sides. When the tile repeats, the halves meet those of its
  // neighbours, so every second row is shifted by 20 and no seam shows.
  const waves = shared(
    'pattern',
    'width="40" height="32" patternUnits="userSpaceOnUse"',
    crest(20, 16) + crest(0, 32) + crest(40, 32),
  );
  return path(rect(0, 0, w, h), lin(['#7CC8C4', '#2C7FA6'], [0.7, 0.3, 1, 0.9])) + path(rect(0, 0, w, h), waves);
}

/** The browned edges of old silk, and clouds that hang into the picture. */
function margins(w: number, h: number, banks: string): string {
  const browning = rad(
    [
      ['#6A3A14', 0.62, 0],
      ['#6A3A14', 1, 0.36],
    ],
    [0.5, 0.5, 0.72],
  );
  const clouds = points(banks).map(([x, y], index) =>
    at(x, y, cloud('#FFFBEE', '#E8CC94'), [index % 2 ? -1.3 : 1.5, 1.25]),
  );
  return path(rect(0, 0, w, h), browning) + clouds.join('');
}

function greatWall(): string {
  const course = points(
    '168,232 232,214 290,226 340,214 452,222 500,172 560,140 640,128 720,122 800,112 860,134 884,178',
  );
  // The added point lies just past the final tower, so the wall runs on a little without another
  // tower.
  const wall = polyline([...along(course, 400), [888, 186]]);
  const tower =
    bastion(30, 52, SANDSTONE) +
    battlements(-24, 24, -52, 7, SANDSTONE) +
    path(roundRect(-7, -34, 14, 20, 6), SANDSTONE.joints);
  // The dashes lie 3 higher than the bright line, which is painted after them and covers their
  // lower part. What remains is a row of teeth along the top of the wall. The towers come last and
  // hide the bends.
  return [
    at(0, 5, line(wall, SANDSTONE.joints, 9) + line(wall, SANDSTONE.stone[1], 7)),
    at(0, -3, path(wall, 'none', `stroke="${SANDSTONE.stone[2]}" stroke-width="5" stroke-dasharray="4 3"`)),
    line(wall, '#F6E2B8', 4),
    ...course.map(([x, y]) => at(x, y + 9, tower, 0.34)),
  ].join('');
}

/**
 * Runs outside the 1206 by 873 map in the north and west, so that no false coast shows along those
 * edges.
 */
const MAINLAND =
  '-60,-60 600,-80 1270,-60 1250,120 1180,168 1128,196 1084,232 1052,222 1062,190 1020,190 950,196 890,192 848,206 858,228 904,232 960,238 1026,250 1020,278 968,298 936,336 938,388 962,432 990,468 958,490 996,524 984,580 958,640 914,700 858,748 790,776 716,802 640,812 596,822 574,850 548,826 500,812 440,826 408,880 380,940 -60,940 -80,400';
const ISLANDS = [
  '1046,648 1064,668 1050,730 1024,756 1012,716 1024,672',
  '610,858 650,846 668,866 640,900 604,890',
  '1090,404 1110,398 1118,412 1098,420',
];
/**
 * The three courses run towards the sea and end beyond the shore. This one stops at 880,210, out
 * in the bay, and the clip to the coast in `worldMap` trims its mouth to the shoreline.
 */
const YELLOW_RIVER =
  '120,486 210,420 262,372 286,300 330,246 440,246 500,212 528,262 516,340 520,404 600,424 664,392 690,318 760,262 818,250 880,210';
const YANGTZE =
  '60,580 170,606 236,640 320,618 420,590 500,560 560,596 630,616 700,580 756,528 820,484 890,466 950,486 1000,492';
const PEARL_RIVER = '300,740 380,762 460,776 560,790 640,778 704,826';
const PROVINCE_TINTS = [
  '#E8B86A',
  '#C8C878',
  '#E8C89A',
  '#9CC4A0',
  '#E0D09A',
  '#F0C060',
  '#B8D08C',
  '#E8B08C',
  '#8CC48C',
  '#C4D880',
  '#F0DCA0',
  '#A8CCA8',
  '#C8B8A8',
  '#6CB088',
  '#A8CC70',
  '#84C4A0',
];

/**
 * Each string is one course of x,y pairs; the courses of an entry share its step, spread and
 * drawing.
 */
const WORLD_GROWTHS: Growth[] = [
  peaks(
    SNOWY_PASS.hills[1],
    84,
    '10,250 70,236 130,250',
    '0,470 60,478 130,500',
    '10,560 60,600 40,650',
    '196,330 230,350',
  ),
  peaks(
    AUTUMN.hills[1],
    62,
    '470,96 560,70 680,62 800,52 900,60',
    '440,300 470,330 476,372',
    '668,190 672,250 650,310',
  ),
  peaks(
    MALACHITE[1],
    70,
    '270,450 350,440 440,452 520,480 580,492',
    '220,530 250,570',
    '450,520 480,540',
    '1050,110 1120,90 1200,96',
  ),
  peaks(
    MALACHITE[2],
    74,
    '200,700 260,710 330,690 420,668',
    '10,830 110,850 230,830 330,850',
    '470,690 560,672 660,700 740,722',
    '780,690 850,680 920,620',
  ),
  scattering(16, greenTree, '1040,690 1030,740'),
  scattering(50, dune, '30,70 160,50 300,70 420,50', '60,150 170,130 290,150'),
  scattering(60, yurt, '300,110 330,130', '470,130 520,120', '30,330 50,380'),
  scattering(13, darkFir, '900,90 960,50 1060,40 1180,30', '1080,170 1150,140', '170,400 200,380'),
  scattering(
    13,
    greenTree,
    '190,770 260,780 330,800',
    '420,620 520,640',
    '700,640 760,620',
    '900,520 940,560',
    '640,760 760,750',
    '400,730 470,740',
    '780,470 800,450',
  ),
  scattering(16, redTree, '530,180 540,230', '800,170 830,180', '660,470 690,500', '900,330 910,350'),
  scattering(46, farm, '780,400 800,340', '560,520 720,520', '900,420 920,440', '290,560 280,590', '960,270 990,268'),
  scattering(30, grass, '200,180 330,180', '250,290 270,260', '420,380 340,390', '690,170 880,150', '680,350 660,420'),
];

function worldMap(): string {
  const { w, h } = WORLD;
  const sites = PROVINCES.map(({ point }) => point);
  // The islands join the mainland in one outline, so the shallows, fills and clips below treat
  // them alike.
  const coast = [MAINLAND, ...ISLANDS].map((outline) => curve(outline)).join('');
  // A domain is told the map's size but nothing of the coast, so the tints and borders made from
  // it need the clip below to stay on land.
  const domains = sites.map((site) => domain(site, sites, w, h));
  // `state` counts from 1, hence the minus one. Provinces of the same state share a tint.
  const provinces = PROVINCES.map(({ state }, index) =>
    veil(cycle(domains, index), cycle(PROVINCE_TINTS, state - 1), 0.5),
  );
  const borders = line(domains.join(''), '#FFF8DC', 5, 0.55) + line(domains.join(''), '#9A4A26', 1.5, 0.6);
  // Writes the name downward, one character every 44 units: with y at 300 the second character
  // stands at 344.
  const seaName = (x: number, y: number, name: string) =>
    [...name]
      .map((character, index) => text(x, y + index * 44, character, 42, { font: 'brush', fill: '#F0FFF8B0' }))
      .join('');
  // The two wide strokes go under the land, so just their outer halves show, 22 and 10 deep, as
  // shallows. The brown copy of the land lies 5 lower and peeps out along the southern shores as
  // its thickness.
  return [
    sea(w, h),
    line(coast, '#C8F0E4', 44, 0.25) + line(coast, '#DCF8EC', 20, 0.45),
    at(0, 5, path(coast, '#9A7A48')),
    path(coast, blend(['#F6E0AC', '#F0E6B8', '#CFE0A0'], [0.1, 0.45, 0.9])),
    clip(coast, provinces.join('') + borders),
    line(coast, '#FFF0B8', 2.4),
    clip(coast, river(YELLOW_RIVER, 8) + river(YANGTZE, 11) + river(PEARL_RIVER, 6)),
    greatWall(),
    landmarks(WORLD_GROWTHS, sites, [YELLOW_RIVER, YANGTZE, PEARL_RIVER]),
    ...points('1040,380 1120,560 900,810').map(([x, y]) => at(x, y, junk(), 0.62)),
    seaName(1140, 300, '东海') + seaName(1000, 786, '南海'),
    margins(w, h, '40,30 1170,700 230,20 1150,240 20,720 790,856 1120,850'),
  ].join('');
}

interface Theatre {
  w: number;
  h: number;
  /** Where the screen puts its cities. */
  sites: Point[];
  colors: readonly string[];
  river: string;
  growths: Growth[];
  clouds: string;
}

/** The map of a war between alliances: cities on cleared ground, with roads between them. */
function theatreOfWar({ w, h, sites, colors, river: course, growths, clouds }: Theatre): string {
  // Steps of 3 through the 16 tints give neighbours in the list different colours and visit all 16
  // before one returns. Index 6 asks for entry 18, which wraps round to 2.
  const fields = sites.map((site, index) => veil(domain(site, sites, w, h), cycle(PROVINCE_TINTS, index * 3), 0.26));
  const ground = (x: number, y: number) =>
    curve(points('-52,2 -34,-16 4,-21 42,-14 54,4 30,19 -22,20').map((corner) => add(corner, [x, y])));
  // Adds one line of grass, 220 long, below each city: a site at 934,192 yields 824,262 to
  // 1044,252.
  const meadows = scattering(34, grass, ...sites.map(([x, y]) => `${x - 110},${y + 70} ${x + 110},${y + 60}`));
  const clearing = ([x, y]: Point) => glow(x, y, 86, 44, '#FFF0C6', 1) + veil(ground(x, y), '#FBE9BC', 1);
  // The clearings must follow `roads`, since they cover the road ends beneath each city. The
  // growths come later and stand on top of both.
  return [
    path(rect(0, 0, w, h), lin(colors)),
    ...fields,
    river(course, 17),
    roads(sites),
    ...sites.map(clearing),
    landmarks([...growths, meadows], sites, [course]),
    margins(w, h, clouds),
  ].join('');
}

/**
 * The river enters at x -20 and leaves at y 900, below the map's height of 873, so neither end of
 * it is seen.
 */
const SIEGE: Theatre = {
  ...WORLD,
  sites: points(
    '934,192 1008,386 1039,583 945,742 639,236 371,298 187,408 232,593 392,716 824,467 734,664 442,532 640,467',
  ),
  colors: ['#E6E2A8', '#CFE09C', '#B4D490'],
  river: '-20,250 120,270 260,200 420,180 510,290 540,390 530,580 570,740 680,810 820,830 900,900',
  growths: [
    peaks(MALACHITE[1], 110, '0,130 200,110 420,90 640,100 840,80 1060,110 1220,150', '1160,240 1170,480 1180,700'),
    peaks(MEADOW.hills[2], 96, '40,380 50,620 100,760 240,850 460,870', '1000,880 1200,860', '740,330 800,340'),
    scattering(
      15,
      greenTree,
      '260,470 340,440',
      '860,580 930,520',
      '740,170 840,230',
      '600,600 640,570',
      '140,700 280,740',
      '1040,260 1090,300',
    ),
    scattering(50, farm, '860,330 920,320', '300,640 340,620', '780,770 840,740'),
  ],
  clouds: '40,30 600,24 1160,40 30,840 1170,800',
};

/**
 * With nineteen sites against sixteen tints, the last three repeat the tints of the first three.
 * Reordering the sites therefore recolours the map.
 */
const BLOOD_WAR: Theatre = {
  w: 860,
  h: 1136,
  sites: points(
    '281,847 723,873 91,935 686,315 73,629 228,482 244,294 364,449 433,806 700,499 247,673 82,419 625,698 484,308 435,638 81,781 787,628 556,456 571,876',
  ),
  colors: ['#F0D29A', '#E8CC8C', '#D8B478'],
  river: '-20,1030 140,1010 300,950 460,970 620,990 760,960 880,1000',
  growths: [
    peaks(AUTUMN.hills[1], 120, '0,150 200,130 420,150 640,130 880,170'),
    peaks(
      AUTUMN.hills[2],
      92,
      '20,270 120,240',
      '800,260 850,420',
      '0,1130 280,1110 560,1140 880,1120',
      '840,760 860,860',
    ),
    scattering(
      16,
      redTree,
      '330,230 400,220',
      '540,570 620,560',
      '150,560 340,560',
      '160,880 200,920',
      '700,760 780,770',
      '560,220 620,210',
    ),
    scattering(44, yurt, '320,740 360,730', '760,400 790,440'),
  ],
  clouds: '40,30 460,40 820,30 30,1100',
};

const MARKER = { w: 104, h: 102 };

/** A province's capital above the plate for its name. */
function capital(masonry: Masonry): string {
  // Built around 0,0 at full size and scaled by 0.27 below, so the flags at 104 end up 28 from the
  // middle of the marker.
  const city =
    at(-104, -64, flag(masonry.banner), [-0.8, 0.9]) +
    at(104, -64, flag(masonry.banner), [0.8, 0.9]) +
    rampart(136, 70, masonry, 13) +
    gateTower(masonry);
  // Widens the silhouette by 1, turns it dark and lays the picture itself over it, which leaves an
  // even outline. The filter sits on the group outside the 0.27 scaling, so the radius counts in
  // marker units.
  const inked = shared(
    'filter',
    '',
    `<feMorphology in="SourceAlpha" operator="dilate" radius="1"/><feColorMatrix values="0 0 0 0 .13 0 0 0 0 .05 0 0 0 0 .05 0 0 0 1 0"/><feComposite in="SourceGraphic"/>`,
  );
  // The plate is 80 wide and starts at 12, which centres it on the marker's 104. Painted last, it
  // overlaps the foot of the city by 2.
  return (
    glow(52, 72, 50, 12, INK, 0.5) + `<g filter="${inked}">${at(52, 72, city, 0.27)}</g>` + at(12, 70, plate(80, 30))
  );
}

/**
 * The second marker replaces roof and banner and keeps the other colours. The spread has to stand
 * first there, or SANDSTONE would overwrite both.
 */
export default [
  painting('res/wordmap_ss.png', WORLD.w, WORLD.h, worldMap),
  painting('res/wordmap_lm.png', SIEGE.w, SIEGE.h, () => theatreOfWar(SIEGE)),
  painting('res/new_lianmengmap.png', BLOOD_WAR.w, BLOOD_WAR.h, () => theatreOfWar(BLOOD_WAR)),
  picture('tongyong/zhou.png', MARKER, () => capital(SANDSTONE)),
  picture('tongyong/zhou1.png', MARKER, () =>
    capital({ ...SANDSTONE, roof: ['#FFE08A', '#E8A82E', '#A8620F'], banner: ['#3DA86A', '#0F5C3E'] }),
  ),
];
