/*
 * Paints the map on which the lands of the 'home' sites lie. Sites and river courses are plain
 * coordinate strings that feed several layers: the sites shape the domains, roads, glows and
 * strips of grass, and the river courses go both to the river drawing and to `landmarks`. Moving a
 * site or a river therefore shifts these layers together, but not the bridges, boats, towers and
 * names, which have fixed coordinates.
 */
import { SITES } from '@/wars/siege/sites';
import { curve, points } from '../base/geometry';
import { text } from '../base/lettering';
import { rect } from '../base/outlines';
import { cycle } from '../base/random';
import { at, line, path, veil } from '../base/svg';
import { blend, glow } from '../base/washes';
import { bridge, junk, pavilion, SANDSTONE } from '../scenery/buildings';
import { watchtower } from '../scenery/camp';
import * as signs from '../scenery/mapSigns';
import { MALACHITE } from '../scenery/mountains';
import { AUTUMN, MEADOW } from '../scenery/places';
import { painting } from '../scenery/silk';
import { domain, type Growth, landmarks, roads } from '../scenery/territory';

// The central plain between the Yellow River and the Huai, where a server's alliances besiege one another.

const { peaks, scattering, WORLD } = signs;
const sites = points(SITES.home);

const YELLOW_RIVER = '-20,230 110,214 240,150 380,128 520,104 680,84 820,96 960,56 1090,64 1230,30';
/**
 * Its ends meet the other two rivers, near 500,112 and 620,820. The bridges at 514,274 and 544,504
 * lie on this course, so move them along with it.
 */
const YING = '500,112 520,220 508,330 536,420 548,540 572,650 560,740 620,820';
const HUAI = '-20,800 130,790 280,836 440,846 600,826 740,818 880,850 1040,836 1130,790';
const LAKE = '1080,790 1110,740 1170,716 1250,700 1260,900 1120,900 1070,850';

/**
 * The last entry derives a strip of grass for each site, from 110 left and 76 below to 110 right
 * and 66 below.
 */
const GROWTHS: Growth[] = [
  peaks(AUTUMN.hills[1], 84, '0,110 120,90 260,56 420,44', '560,36 700,26 860,30'),
  peaks(MALACHITE[1], 104, '20,330 110,310 230,268', '30,470 40,580 70,690', '1130,190 1180,270 1170,400 1190,520'),
  peaks(MALACHITE[2], 72, '760,300 820,318 880,330', '150,720 230,750', '420,236 450,220', '1150,640 1190,650'),
  peaks(MEADOW.hills[2], 60, '290,440 340,430', '880,600 920,596', '680,772 800,780'),
  scattering(11, signs.greenTree, '130,520 160,500', '300,660 330,620', '610,600 660,580', '890,520 930,500'),
  scattering(11, signs.greenTree, '470,770 530,780', '1060,280 1100,300', '580,330 700,340', '840,700 870,760'),
  scattering(12, signs.redTree, '740,170 830,190', '260,220 330,190', '440,390 480,380', '1050,680 1100,670'),
  scattering(13, signs.darkFir, '1040,130 1120,110', '90,420 100,460', '560,160 590,140'),
  scattering(34, signs.farm, '900,290 960,290', '470,640 520,630', '730,540 780,560', '1080,470 1130,470'),
  scattering(30, signs.grass, ...sites.map(([x, y]) => `${x - 110},${y + 76} ${x + 110},${y + 66}`)),
];

function centralPlain(): string {
  const { w, h } = WORLD;
  const domains = sites.map((site) => domain(site, sites, w, h));
  const lake = curve(LAKE);
  // The last two digits of the fill, C0, are its opacity, about 75 percent, so the water shows
  // through the name.
  const riverName = (x: number, y: number, name: string) => text(x, y, name, 30, { font: 'brush', fill: '#1E5A70C0' });
  // The borders are joined into one path, so a shared edge does not get the translucent stroke
  // twice. YING comes before the two larger rivers, which cover its ends, and the lake comes after
  // all three and covers the end of HUAI at 1130,790.
  return [
    path(rect(0, 0, w, h), blend(['#F2DCA4', '#E4E4AC', '#B8D898'], [0.05, 0.4, 0.95])),
    ...domains.map((land, index) => veil(land, cycle(signs.PROVINCE_TINTS, index * 3), 0.42)),
    line(domains.join(''), '#FFF8DC', 5, 0.55) + line(domains.join(''), '#9A4A26', 1.5, 0.6),
    roads(sites),
    signs.river(YING, 10) + signs.river(YELLOW_RIVER, 24) + signs.river(HUAI, 19),
    line(lake, '#FFF6D8', 7, 0.8) + path(lake, blend(['#6CC0CC', '#3A90B0'], [0.3, 1]), 'stroke="#3A7088"'),
    ...points('514,274 544,504').map(([x, y]) => at(x, y, bridge(), 0.26)),
    ...sites.map(([x, y]) => glow(x, y - 4, 90, 40, '#FFF0C6', 1)),
    landmarks(GROWTHS, sites, [YELLOW_RIVER, YING, HUAI]),
    ...points('760,96 1150,790 520,842').map(([x, y]) => at(x, y, junk(), 0.5)),
    ...points('110,620 770,250 1110,560').map(([x, y]) => at(x, y, watchtower(80, SANDSTONE.roof), 0.3)),
    at(620, 730, pavilion(SANDSTONE), 0.34),
    riverName(330, 104, '黄河') + riverName(330, 806, '淮水'),
    signs.margins(w, h, '40,30 480,20 1160,110 30,850 840,866'),
  ].join('');
}

export default [painting('res/wordmap_lm.png', WORLD.w, WORLD.h, centralPlain)];
