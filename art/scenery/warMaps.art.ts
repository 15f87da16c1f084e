/*
 * Turns a record of plain coordinates and colours into one painted war map. The list of sites
 * drives most of it: tinted fields, roads, meadows and cleared ground all derive from the same
 * points. The pieces are joined from back to front, so their order decides what covers what.
 */
import { add, curve, type Point, points } from '../base/geometry';
import { rect } from '../base/outlines';
import { cycle } from '../base/random';
import { lin, path, veil } from '../base/svg';
import { glow } from '../base/washes';
import { farm, grass, greenTree, margins, PROVINCE_TINTS, peaks, river, scattering, WORLD } from './mapSigns';
import { MALACHITE } from './mountains';
import { MEADOW } from './places';
import { painting } from './silk';
import { domain, type Growth, landmarks, roads } from './territory';

interface Theatre {
  w: number;
  h: number;
  /** Where the screen puts its cities. */
  sites: Point[];
  colors: readonly string[];
  /**
   * The course as x,y pairs in map units. It is used twice, to draw the river and to tell
   * `landmarks` where it runs.
   */
  river: string;
  growths: Growth[];
  clouds: string;
}

/** The map of a war between alliances: cities on cleared ground, with roads between them. */
function theatreOfWar({ w, h, sites, colors, river: course, growths, clouds }: Theatre): string {
  const fields = sites.map((site, index) => veil(domain(site, sites, w, h), cycle(PROVINCE_TINTS, index * 3), 0.26));
  const ground = (x: number, y: number) =>
    curve(points('-52,2 -34,-16 4,-21 42,-14 54,4 30,19 -22,20').map((corner) => add(corner, [x, y])));
  // One short line of grass below each city: the site 934,192 gives '824,262 1044,252', clear of
  // the cleared ground, whose corners end 20 below the site.
  const meadows = scattering(34, grass, ...sites.map(([x, y]) => `${x - 110},${y + 70} ${x + 110},${y + 60}`));
  const clearing = ([x, y]: Point) => glow(x, y, 86, 44, '#FFF0C6', 1) + veil(ground(x, y), '#FBE9BC', 1);
  // Roads come before the clearings, so that the cleared ground covers their ends at each city.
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
 * The width and height come from WORLD. A site's place in the list picks its tint, so inserting
 * one in the middle recolours the fields of those after it.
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

export default [painting('res/wordmap_lm.png', SIEGE.w, SIEGE.h, () => theatreOfWar(SIEGE))];
