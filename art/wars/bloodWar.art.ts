/*
 * Draws the map of the central plains, the field before a besieged city, and the pennants, plates,
 * title and arrow that go with them. The map starts from the imported city sites, so lands, roads,
 * clearings and grass follow when a site moves, while rivers, peaks, woods and bivouacs have
 * coordinates of their own and stay. Both paintings join their pieces from back to front. Flags,
 * banners, pennants and plates draw on the same few cloth colours.
 */
import { BLOOD_MAP, CITY_SITES } from '@/wars/blood/sites';
import { curve, type Point, points } from '../base/geometry';
import { text, word } from '../base/lettering';
import { circle, rect, roundRect } from '../base/outlines';
import { INK } from '../base/palette';
import { cycle } from '../base/random';
import { at, lin, line, path, repeat, veil } from '../base/svg';
import { blend, fading, glow } from '../base/washes';
import { boxed } from '../interface/declare';
import { embers } from '../interface/title/flames';
import { junk } from '../scenery/buildings';
import { barricade, drum, fire, flag, palisade, tent, watchtower } from '../scenery/camp';
import {
  darkFir,
  farm,
  grass,
  greatWall,
  greenTree,
  margins,
  PROVINCE_TINTS,
  peaks,
  redTree,
  river,
  scattering,
  yurt,
} from '../scenery/mapSigns';
import { MALACHITE, mountain } from '../scenery/mountains';
import { cloud } from '../scenery/nature';
import { AUTUMN, SNOWY_PASS } from '../scenery/places';
import { painting } from '../scenery/silk';
import { domain, type Growth, landmarks, roads } from '../scenery/territory';
import { spentArrows, tornBanner } from '../scenery/wayside';

type Cloth = readonly [light: string, dark: string];

const RED: Cloth = ['#D8402C', '#7A1410'];
const BLUE: Cloth = ['#3E86C8', '#173E72'];
const GREEN: Cloth = ['#3DA86A', '#0F5C3E'];
const VIOLET: Cloth = ['#9A5AC8', '#46206E'];
const SOOT: Cloth = ['#5A4640', '#241614'];
const CANVAS = ['#FFF6DC', '#E2C49A', '#A8806C'] as const;
const SLATE = ['#6E8A94', '#45606E', '#2A3A48'] as const;

/**
 * The order of the entries matters: a site's index picks the tint of its land, and the last
 * REBEL_CAMPS entries are taken for the rebel camps. A new city therefore belongs before those.
 */
const sites: Point[] = Object.values(CITY_SITES);

const YELLOW_RIVER = '-30,470 70,490 150,528 250,545 340,520 440,498 520,528 600,560 690,572 716,670 770,726 890,736';
const HUAI_RIVER = '150,1060 200,985 290,935 390,905 480,940 590,968 700,955 790,965 890,940';
/**
 * Its last point, 600,560, is also a point of YELLOW_RIVER, which is how the two meet; move both
 * together. The wider river is painted after this one and covers its mouth.
 */
const FEN_RIVER = '610,170 580,250 600,340 630,420 612,500 600,560';
const RIVERS = [YELLOW_RIVER, HUAI_RIVER, FEN_RIVER];

/**
 * Coordinates are those of the map, and some lie beyond its edge so that a growth runs out of the
 * picture. Only the grass depends on the cities: a site at 300,400 gets a strip from 200,456 to
 * 400,450, just below it.
 */
const GROWTHS: Growth[] = [
  peaks(SNOWY_PASS.hills[1], 110, '-10,130 200,120 420,116 640,122 880,130'),
  peaks(AUTUMN.hills[1], 88, '0,230 80,250 140,290', '10,310 40,300', '740,200 810,240 850,320 820,390'),
  peaks(AUTUMN.hills[2], 62, '340,290 380,310', '160,370 220,370', '770,400 850,470', '330,740 350,720'),
  peaks(MALACHITE[1], 76, '830,800 860,880', '-10,700 0,860', '500,720 540,730'),
  peaks(MALACHITE[2], 96, '-10,1040 90,1060', '420,1080 560,1094 700,1086 880,1070'),
  scattering(12, darkFir, '130,200 200,200', '310,210 400,200', '540,210 560,230', '640,190 720,200'),
  scattering(
    14,
    redTree,
    '150,430 170,400',
    '440,390 470,440',
    '530,600 550,640',
    '160,700 170,620',
    '780,340 770,370',
  ),
  scattering(13, redTree, '280,370 300,400', '330,590 350,640', '620,360 660,390'),
  scattering(
    12,
    greenTree,
    '170,860 200,920',
    '350,860 380,870',
    '480,860 500,900',
    '690,740 700,760',
    '160,780 200,770',
  ),
  scattering(12, greenTree, '220,1010 300,990', '640,1000 800,1010', '790,860 810,910', '20,990 120,1000'),
  scattering(30, farm, '630,790 660,770', '640,900 660,920', '160,570 170,580', '520,770 540,780'),
  scattering(44, yurt, '420,180 470,176', '230,176 250,180'),
  scattering(30, grass, ...sites.map(([x, y]) => `${x - 100},${y + 56} ${x + 100},${y + 50}`)),
];

/** An army that waits between the cities. */
const bivouac = (cloth: Cloth) =>
  at(22, -6, flag(cloth), 0.26) + at(-14, -4, tent(CANVAS), 0.2) + at(6, 4, tent(CANVAS), 0.24);

/**
 * Must agree with the number of rebel camps at the end of CITY_SITES, or old battlegrounds turn up
 * under ordinary cities or are left out.
 */
const REBEL_CAMPS = 4;

/** What lies where a rebel camp will stand; the camp covers it. */
const oldBattleground = () =>
  at(2, -10, tornBanner(SOOT), 0.4) + at(-26, -8, barricade(), 0.3) + at(24, -8, spentArrows(), 0.45);

/** The trodden ground on which a city stands. */
function clearing([x, y]: Point) {
  const ground = curve('-64,2 -44,-17 4,-22 50,-15 66,4 38,21 -28,22');
  const ruts = 'M-50 8Q-20 16 12 13M-36 -6Q-8 -12 26 -9M18 6Q38 8 54 2M-22 2Q-8 5 4 3';
  // All of this is drawn around 0,0 and moved to the site at the end. The dark line comes first
  // and 4 lower, so the fill hides its inner part and leaves a shaded lower edge.
  const earth = [
    at(2, 4, line(ground, '#7A4A1E', 7, 0.22)),
    path(ground, lin(['#F6E0AE', '#E0B87C', '#B8844C'])),
    line(ruts, '#8E5C2C', 1.6, 0.4),
    line(ground, '#FFF2CC', 1.6, 0.75),
  ];
  return glow(x, y - 26, 84, 62, '#7A4A1E', 0.34) + at(x, y - 4, earth.join(''));
}

/** The central plains in autumn: frost beyond the wall, gold along the great river, green in the south. */
function centralPlains(): string {
  const { w, h } = BLOOD_MAP;
  const lands = sites.map((site) => domain(site, sites, w, h));
  const riverName = (x: number, y: number, name: string) => text(x, y, name, 24, { font: 'brush', fill: '#1E5068' });
  // The frost lies over the tinted lands, to whiten them, but under roads and rivers, which keep
  // their colour. The borders are stroked as one joined path: were each land stroked by itself,
  // the half-transparent lines would add up wherever two lands meet.
  return [
    path(rect(0, 0, w, h), blend(['#E4D8BC', '#F0CC84', '#ECD490', '#B4D088'], [0.1, 0.3, 0.6, 0.9])),
    ...lands.map((land, index) => veil(land, cycle(PROVINCE_TINTS, index * 5), 0.42)),
    line(lands.join(''), '#FFF8DC', 5, 0.45) + line(lands.join(''), '#9A4A26', 1.5, 0.55),
    path(rect(0, 0, w, 230), fading('#F4F6F4', '0,1 .6,.8 1,0')),
    roads(sites),
    river(FEN_RIVER, 7) + river(YELLOW_RIVER, 20) + river(HUAI_RIVER, 26),
    ...sites.map(clearing),
    ...sites.slice(-REBEL_CAMPS).map(([x, y]) => at(x, y, oldBattleground())),
    landmarks(GROWTHS, sites, RIVERS),
    greatWall('-20,176 70,160 170,172 290,152 380,166 520,150 620,164 720,150 810,168', [880, 160]),
    ...points('400,350 540,520 190,750 660,430').map(([x, y], index) =>
      at(x, y, bivouac(cycle([RED, BLUE, GREEN, VIOLET], index))),
    ),
    ...points('800,738 520,958 760,966').map(([x, y]) => at(x, y, junk(), 0.4)),
    riverName(724, 690, '黄') + riverName(752, 716, '河') + riverName(440, 924, '淮 水'),
    margins(w, h, '20,140 850,130 860,560 -10,1010'),
  ].join('');
}

const FIELD = { w: 564, h: 236 };

/** The ground before a besieged city, at sundown. The screens put the city, or the winners' banners, on it. */
function siegeField(): string {
  const { w, h } = FIELD;
  // Seven mountains, 96 apart, in three repeating heights. The call with y 160, size 84 and seed
  // 30 puts them at -30, 66 and so on to 546, with heights of 50.4, 67.2 and 84. `seed` does two
  // things: it shifts the row to the left and numbers the mountains, here 30 to 36, so that the
  // nearer row with seed 4 gets other numbers.
  const range = (y: number, size: number, colors: (typeof AUTUMN.hills)[number], seed: number) =>
    repeat(7, (index) =>
      at(index * 96 - seed, y, mountain(size * 1.7, size * (0.6 + 0.2 * (index % 3)), index + seed, colors)),
    );
  return [
    path(rect(0, 0, w, h), blend(['#5A1830', '#C8402A', '#F49A42', '#FFDC90'], [0, 0.26, 0.5, 0.66])),
    glow(128, 96, 150, 110, '#FFE6A0', 0.8) + path(circle(128, 96, 50), lin(['#FFF4C8', '#FFB860'])),
    at(330, 40, cloud('#F8B070', '#B8482E'), 1.2) + at(520, 66, cloud('#F8B070', '#B8482E'), [-1, 1]),
    range(160, 84, AUTUMN.hills[1], 30) + path(rect(0, 60, w, 110), fading('#F8A050', '0,0 1,.7')),
    range(172, 48, AUTUMN.hills[2], 4),
    path(rect(0, 166, w, h - 166), lin(['#E8B060', '#A8642E', '#5E3420'])),
    at(530, 184, watchtower(110, SLATE), 0.6) + at(440, 182, palisade(90, 40), 0.6),
    at(196, 182, tent(CANVAS), 0.42) + at(372, 186, tent(CANVAS), 0.5),
    at(18, 214, tornBanner(RED), 0.8) + at(548, 226, flag(BLUE), [-0.7, 0.7]),
    at(236, 214, barricade(), 0.5) + at(384, 220, drum(), 0.44) + at(60, 228, spentArrows(), 0.7),
    at(336, 200, fire(), 0.5) + embers(0, 0, w, h, 26),
  ].join('');
}

const GOLD_EDGE = 'stroke="#F4CE74" stroke-width="1.4"';

/** The pennant that bears a city's name. */
function pennant(cloth: Cloth) {
  // The ink line is 4 wide, half of it outside the outline, so the inset of 2 just keeps its sides
  // within the box of 28. The lower edge rises to 84 in the middle, which cuts the two tails.
  const outline = 'M2 2H26V90L14 84L2 90Z';
  return line(outline, INK, 4) + path(outline, lin(cloth), GOLD_EDGE) + line('M0 2H28', '#F4CE74', 3);
}

function namePlate(w: number, h: number, cloth: Cloth) {
  // For a plate of 124 by 28 this gives 120 by 24 with a radius of 12, half the height, so the
  // ends are full half circles. The inset leaves room for the outer half of the ink line.
  const outline = roundRect(2, 2, w - 4, h - 4, h / 2 - 2);
  return line(outline, INK, 4) + path(outline, lin(cloth), GOLD_EDGE);
}

const ARROW = 'M3 3H13L23 12L13 21H3L11 12Z';

/**
 * The order of the cloths decides the file names: name_1 is blue, name_2 violet, name_3 red and
 * name_4 soot. Reordering the list would swap the colours behind those names.
 */
export default [
  painting('res/new_lianmengmap.png', BLOOD_MAP.w, BLOOD_MAP.h, centralPlains),
  painting('res/ui/xuezhan_zhanchang.png', FIELD.w, FIELD.h, siegeField),
  ...[BLUE, VIOLET, RED, SOOT].map((cloth, index) =>
    boxed(`xuezhan/name_${index + 1}`, [28, 92], () => pennant(cloth), { bleed: 2 }),
  ),
  boxed('xuezhan/title', [260, 68], (w, h) => word(w / 2, h / 2, '联盟血战', 54), { bleed: 8 }),
  boxed('xuezhan/own', [124, 28], (w, h) => namePlate(w, h, GREEN)),
  boxed('xuezhan/foe', [124, 28], (w, h) => namePlate(w, h, SOOT)),
  boxed('xuezhan/march', [26, 24], () => line(ARROW, '#FFF0B8', 4) + path(ARROW, lin(['#FF6A3A', '#B81A10']))),
];
