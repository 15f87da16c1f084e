/*
 * Paints the campaign map and the pieces that lie on it: an overlay for each province, mist, a
 * banner and two markers for capitals. The province points are the common source: the map and the
 * overlays both derive their domains from them and clip them to the same coast, which is why an
 * overlay fits its province exactly. Both therefore have to use the same sites and the same map
 * size.
 */
import { PROVINCES } from '../../data/campaign/provinces';
import { curve, type Point, points } from '../base/geometry';
import { text } from '../base/lettering';
import { rect } from '../base/outlines';
import { INK } from '../base/palette';
import { cycle } from '../base/random';
import { at, clip, lin, line, path, repeat, shared, veil } from '../base/svg';
import { blend, glow } from '../base/washes';
import { plate } from '../interface/blocks/grounds';
import { picture } from '../outputs';
import { gateTower, junk, type Masonry, rampart, SANDSTONE } from './buildings';
import { flag } from './camp';
import {
  darkFir,
  dune,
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
  WORLD,
  yurt,
} from './mapSigns';
import { MALACHITE } from './mountains';
import { cloud } from './nature';
import { AUTUMN, SNOWY_PASS } from './places';
import { painting } from './silk';
import { domain, type Growth, landmarks } from './territory';

function sea(w: number, h: number): string {
  const crest = (x: number, y: number) =>
    at(x, y, line('M-20 0A20 16 0 0 1 20 0M-13 0A13 10 0 0 1 13 0M-6 0A6 5 0 0 1 6 0', '#E4FAF4', 1.1, 0.3));
  // One tile holds two staggered rows. The crest in the middle fills the upper half; those at 0
  // and 40 are cut by the tile's sides, and each half meets its other half in the next tile.
  const waves = shared(
    'pattern',
    'width="40" height="32" patternUnits="userSpaceOnUse"',
    crest(20, 16) + crest(0, 32) + crest(40, 32),
  );
  return path(rect(0, 0, w, h), lin(['#7CC8C4', '#2C7FA6'], [0.7, 0.3, 1, 0.9])) + path(rect(0, 0, w, h), waves);
}

/**
 * The outline runs past the left and top edges of the map, which keeps the broad strokes along the
 * coast out of the picture there.
 */
const MAINLAND =
  '-60,-60 600,-80 1270,-60 1250,120 1180,168 1128,196 1084,232 1052,222 1062,190 1020,190 950,196 890,192 848,206 858,228 904,232 960,238 1026,250 1020,278 968,298 936,336 938,388 962,432 990,468 958,490 996,524 984,580 958,640 914,700 858,748 790,776 716,802 640,812 596,822 574,850 548,826 500,812 440,826 408,880 380,940 -60,940 -80,400';
const ISLANDS = [
  '1046,648 1064,668 1050,730 1024,756 1012,716 1024,672',
  '610,858 650,846 668,866 640,900 604,890',
  '1090,404 1110,398 1118,412 1098,420',
];
const GREAT_WALL = '168,232 232,214 290,226 340,214 452,222 500,172 560,140 640,128 720,122 800,112 860,134 884,178';
/**
 * The last points of the three rivers lie in the sea. The map clips the rivers to the coast, so
 * each ends exactly at the shore.
 */
const YELLOW_RIVER =
  '120,486 210,420 262,372 286,300 330,246 440,246 500,212 528,262 516,340 520,404 600,424 664,392 690,318 760,262 818,250 880,210';
const YANGTZE =
  '60,580 170,606 236,640 320,618 420,590 500,560 560,596 630,616 700,580 756,528 820,484 890,466 950,486 1000,492';
const PEARL_RIVER = '300,740 380,762 460,776 560,790 640,778 704,826';

/**
 * These points are fixed in map units and do not follow the provinces, so a province that moves
 * may need its surroundings moved too.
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

/**
 * In the order of PROVINCES: the map pairs a domain with its province by index.
 */
const sites = PROVINCES.map(({ point }) => point);
/**
 * All outlines form one path, so a single fill, stroke or clip serves the mainland and the islands
 * together.
 */
export const coast = [MAINLAND, ...ISLANDS].map((outline) => curve(outline)).join('');

function worldMap(): string {
  const { w, h } = WORLD;
  const domains = sites.map((site) => domain(site, sites, w, h));
  // The tint goes by the province's number, which counts from 1, and not by its place in the list:
  // state 1 takes the first tint.
  const provinces = PROVINCES.map(({ state }, index) =>
    veil(cycle(domains, index), cycle(PROVINCE_TINTS, state - 1), 0.5),
  );
  // Neighbours share a border, which is therefore traced twice. As the domains are joined into one
  // path, the translucent stroke is painted once and does not darken there.
  const borders = line(domains.join(''), '#FFF8DC', 5, 0.55) + line(domains.join(''), '#9A4A26', 1.5, 0.6);
  const seaName = (x: number, y: number, name: string) =>
    [...name]
      .map((character, index) => text(x, y + index * 44, character, 42, { font: 'brush', fill: '#F0FFF8B0' }))
      .join('');
  // The pale strokes round the coast come before the land, which covers their inner halves: of the
  // 44, 22 shows on the water. The brown copy of the land, 5 lower, shows only as a bank along
  // southern shores. Domains are cut from the whole rectangle, sea included, so the tints and
  // borders have to be clipped to the coast.
  return [
    sea(w, h),
    line(coast, '#C8F0E4', 44, 0.25) + line(coast, '#DCF8EC', 20, 0.45),
    at(0, 5, path(coast, '#9A7A48')),
    path(coast, blend(['#F6E0AC', '#F0E6B8', '#CFE0A0'], [0.1, 0.45, 0.9])),
    clip(coast, provinces.join('') + borders),
    line(coast, '#FFF0B8', 2.4),
    clip(coast, river(YELLOW_RIVER, 8) + river(YANGTZE, 11) + river(PEARL_RIVER, 6)),
    greatWall(GREAT_WALL, [888, 186]),
    landmarks(WORLD_GROWTHS, sites, [YELLOW_RIVER, YANGTZE, PEARL_RIVER]),
    ...points('1040,380 1120,560 900,810').map(([x, y]) => at(x, y, junk(), 0.62)),
    seaName(1140, 300, '东海') + seaName(1000, 786, '南海'),
    margins(w, h, '40,30 1170,700 230,20 1150,240 20,720 790,856 1120,850'),
  ].join('');
}

/** A conquered province in the player's colours. It has the size of the map, on which it lies; the atlas trims it. */
function dominion(site: Point): string {
  const land = domain(site, sites, WORLD.w, WORLD.h);
  // Coats of increasing width lie over one another, 12 wide for coat 0 and 9 more for each further
  // one. Near the outline all of them add up, and farther in fewer reach, so the red fades
  // inwards.
  const edge = (outline: string) => repeat(4, (coat) => line(outline, '#E0301A', 12 + 9 * coat, 0.07));
  const border = (outline: string) => line(outline, '#A8200E', 7) + line(outline, '#FFE08A', 3.4);
  const paint = veil(land, '#FF8A1E', 0.2) + edge(land) + edge(coast) + border(land) + border(coast);
  // The whole coast is stroked for each province, and the clip to its own land keeps just its
  // stretch. Clipping also drops the outer half of the strokes: of the border's 7, 3.5 remains, so
  // that neighbouring overlays do not run into each other.
  return clip(coast, clip(land, paint));
}

/** What hides a province that the army has not reached. */
const mist = () =>
  glow(75, 34, 75, 30, '#FFFFFF', 0.85) +
  at(62, 26, cloud('#FFFFFF', '#B8C4CC'), 1.1) +
  at(84, 38, cloud('#F4F8FA', '#B8C4CC'), [-0.8, 0.8]);

const OWN_BANNER = ['#3DA86A', '#0F5C3E'] as const;
const MARKER = { w: 104, h: 102 };

/** A province's capital above the plate for its name. */
function capital(masonry: Masonry): string {
  // The flags come first, so the wall and the tower stand in front of them. The negative width
  // mirrors the left one.
  const city =
    at(-104, -64, flag(masonry.banner), [-0.8, 0.9]) +
    at(104, -64, flag(masonry.banner), [0.8, 0.9]) +
    rampart(136, 70, masonry, 13) +
    gateTower(masonry);
  // Widens the silhouette by 1, colours it dark and lays the drawing over it, which gives one ink
  // line round the whole city and none round its separate parts.
  const inked = shared(
    'filter',
    '',
    `<feMorphology in="SourceAlpha" operator="dilate" radius="1"/><feColorMatrix values="0 0 0 0 .13 0 0 0 0 .05 0 0 0 0 .05 0 0 0 1 0"/><feComposite in="SourceGraphic"/>`,
  );
  // The filter sits outside the shrinking to 0.27, so its line keeps a width of 1 in the marker's
  // units. The plate comes last, over the foot of the city, and is centred: 12 + 80 + 12 = 104.
  return `${glow(52, 72, 50, 12, INK, 0.5)}<g filter="${inked}">${at(52, 72, city, 0.27)}</g>${at(12, 70, plate(80, 30))}`;
}

/**
 * Both capitals share one size and layout, so one can replace the other in place. In the player's
 * version the roof and banner have to follow the spread, or the sandstone's own would win.
 */
export default [
  painting('res/wordmap_ss.png', WORLD.w, WORLD.h, worldMap),
  ...PROVINCES.map(({ state, point }) =>
    picture(`jiangshan/${state}.png`, { ...WORLD, density: 0.75 }, () => dominion(point)),
  ),
  picture('jiangshan/mist.png', { w: 150, h: 68 }, mist),
  picture('jiangshan/banner.png', { w: 48, h: 84 }, () => at(4, 82, flag(OWN_BANNER), 0.52)),
  picture('tongyong/zhou.png', MARKER, () => capital(SANDSTONE)),
  picture('tongyong/zhou1.png', MARKER, () =>
    capital({ ...SANDSTONE, roof: ['#FFE08A', '#E8A82E', '#A8620F'], banner: OWN_BANNER }),
  ),
];
