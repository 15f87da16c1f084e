/*
 * Paints the banners of the seasonal activities, two large scenes and a few small pieces. For a
 * banner, activityBanner lays the shade between ground and subject and adds the rim; fair, holiday
 * and the niche are painted whole and add goldRim themselves. Fragments are joined from back to
 * front, so the order of each sum matters. A brocade, hall or rim takes its own height, which has
 * to agree with the picture's.
 */
import { halo } from '../base/light';
import { inked, type Paint } from '../base/materials';
import { rect } from '../base/outlines';
import { INK, LACQUER, QUALITY, type Tones } from '../base/palette';
import { at, disc, line, repeat, veil } from '../base/svg';
import { glow } from '../base/washes';
import { heap, ingot, treasureChest } from '../icons/money';
import { bambooScroll, book, gift } from '../icons/papers';
import { rays, sparkle } from '../interface/blocks/ornaments';
import { centred } from '../interface/declare';
import { view } from '../interface/illustrations/scenes.art';
import { lantern } from '../interface/motifs/pastimes';
import { stall } from '../interface/motifs/riches';
import { trophy, warFlag } from '../interface/motifs/war';
import { figure } from '../interface/persons';
import { brushWords } from '../interface/words/declareWords';
import { drum, flag, spearRack } from '../scenery/camp';
import { AUTUMN, GATE, MEADOW, NIGHT_CAMP } from '../scenery/places';
import { painting } from '../scenery/silk';
import { activityBanner, BANNER, brocade, goldRim, hall, host } from './banner';

const { w: W } = BANNER;
const LIGHT = '#FFC65A';
const RED_CLOTH = ['#D8402C', '#7A1410'] as const;
const NIGHT: Tones = ['#5B3FA8', '#33206E', '#140A30'];
/**
 * Shared by two banners; study also hands it to its hall, whose floor would otherwise not end at
 * the picture's edge.
 */
const OFFER_HEIGHT = 666;
const TITLES = {
  title_qrkh: '七日狂欢',
  title_kfzb: '开服争霸',
  title_qtsy: '七日盛宴',
  title_qrqd: '七日签到',
  title_xfph: '消费排行',
};

const present = (x: number, y: number, scale: number, wrapping: Paint, turn = 0) =>
  at(x, y, gift(wrapping, ''), scale, turn);

function firework(x: number, y: number, r: number, color: string) {
  // A streak is drawn along the x axis and then turned, and twenty steps of 18 degrees make the
  // full circle.
  const streak = (index: number) => {
    // Odd streaks are shorter. With r 50 the long ones run from 15 to 42.5 with a dot at 50, the
    // short ones from 15 to 30.6 with a dot at 36.
    const reach = index % 2 ? 0.72 * r : r;
    return at(x, y, line(`M${0.3 * r} 0H${0.85 * reach}`, color, 2, 0.9) + disc(reach, 0, 2, '#FFF6D8'), 1, index * 18);
  };
  return halo(x, y, 1.2 * r, color, 0.35) + repeat(20, streak) + sparkle(x, y, 0.2 * r);
}

/** Pennants on a cord that sags between the edges. */
function bunting(y: number, sag: number) {
  const colours: Paint[] = ['red', 'gold', 'jade', 'blue'];
  const pennant = (index: number) => {
    // The half step keeps the pennants off the edges: they run from 1/32 to 31/32 of the width.
    const along = (index + 0.5) / 16;
    const cloth = inked('M-11 0H11L0 24Z', colours[index % colours.length] ?? 'red', 1.6);
    // Follows the cord exactly: a quadratic curve whose control point lies 2 × sag below its ends
    // dips by 4 × sag × t × (1 - t), which is sag in the middle. For bunting(112, 22) the first
    // pennant hangs at x 17.25, y 114.7, turned by 8.25 degrees; the turn shrinks towards the
    // middle and then changes sign.
    return at(along * W, y + 4 * sag * along * (1 - along), cloth, 1, (0.5 - along) * sag * 0.8);
  };
  return line(`M0 ${y}Q${W / 2} ${y + 2 * sag} ${W} ${y}`, INK, 2) + repeat(16, pennant);
}

const dais = (y: number) => halo(W / 2, y - 110, 190, LIGHT, 0.7) + glow(W / 2, y, 110, 20, INK, 0.5);

/**
 * The veil comes before the fireworks, so it dims the camp and not the sparks. The 276 must match
 * the height given to painting.
 */
const fair = () =>
  view(NIGHT_CAMP, W, 170) +
  veil(rect(0, 0, W, 276), '#2A0A40', 0.3) +
  firework(70, 70, 50, '#FF7AA8') +
  firework(486, 62, 46, '#7AD8FF') +
  firework(150, 124, 28, LIGHT) +
  firework(410, 118, 30, '#B6FF8A') +
  dais(252) +
  present(64, 226, 1.3, 'violet', -6) +
  present(132, 238, 1, 'jade', 6) +
  at(476, 222, treasureChest(), 1.5) +
  at(404, 244, heap(6, ingot()), 1) +
  goldRim(W, 276);

const holiday = () =>
  hall(W, 786, 270, QUALITY[6].ground) +
  firework(120, 150, 44, LIGHT) +
  firework(436, 140, 48, '#FFB0C8') +
  dais(296) +
  present(84, 300, 1.15, 'violet', -6) +
  present(136, 316, 0.8, 'jade', 8) +
  at(466, 298, treasureChest(), 1.25) +
  goldRim(W, 786);

export default [
  activityBanner('carnival', {
    h: 166,
    ground: () => brocade(NIGHT, 166),
    subject: () =>
      firework(372, 52, 40, '#FF7AA8') +
      firework(526, 36, 34, LIGHT) +
      figure('xiaoqiao', 468, 226, 1.42) +
      present(376, 132, 1, 'red', -8),
  }),
  activityBanner('competition', {
    h: 170,
    ground: () => view(GATE, W, 130),
    // The trophy is painted last, at x 414, midway between the figures at 330 and 498.
    subject: () =>
      halo(400, 96, 120, LIGHT, 0.8) +
      figure('guanyu', 330, 204, -1.1) +
      figure('lvbu', 498, 208, 1.1) +
      at(414, 112, trophy('霸'), 1.5),
  }),
  activityBanner('levelRush', {
    h: 122,
    ground: () => view(AUTUMN, W, 96),
    subject: () => at(372, 66, warFlag('冲', 'red'), 1.5) + figure('machao', 474, 180, 1.15),
  }),
  activityBanner('spending', {
    ground: () => brocade(QUALITY[6].ground),
    subject: () => halo(450, 100, 150, LIGHT, 0.8) + host('yuanshao', 482) + at(390, 156, heap(10, ingot()), 1.2),
  }),
  activityBanner('recruiting', {
    h: OFFER_HEIGHT,
    shadedAtTop: true,
    ground: () => view(MEADOW, W, 260),
    // The dais comes last, so its light also falls on the gear beside it; in study it comes first
    // and the book and scroll stand before it.
    subject: () =>
      bunting(112, 22) +
      at(50, 340, flag(RED_CLOTH), 0.9) +
      at(132, 366, drum(), 1) +
      at(470, 356, spearRack(), 1.3) +
      dais(364),
  }),
  activityBanner('market', {
    h: 136,
    ground: () => brocade(LACQUER, 136),
    subject: () => halo(440, 70, 120, LIGHT, 0.8) + at(392, 80, stall(), 1.5) + figure('lusu', 486, 186, 1.15),
  }),
  activityBanner('study', {
    h: OFFER_HEIGHT,
    shadedAtTop: true,
    ground: () => hall(W, OFFER_HEIGHT, 320, NIGHT, rays(W / 2, 270, 260)),
    subject: () =>
      dais(388) +
      at(104, 176, lantern(), 1.1) +
      at(448, 176, lantern(), 1.1) +
      at(110, 350, book('jade', '兵'), 1.5, -10) +
      at(444, 352, bambooScroll(''), 1.6, 8),
  }),
  painting('res/ui/activities/fair.png', W, 276, fair),
  painting('res/ui/activities/holiday.png', W, 786, holiday),
  painting(
    'res/ui/activities/niche.png',
    184,
    184,
    () => brocade(LACQUER, 184) + halo(92, 90, 90, LIGHT) + goldRim(184, 184),
  ),
  centred('activities/flag_light', [110, 140], () => at(0, 0, halo(0, 0, 55, '#FF9A1E', 1, 0.6), [1, 1.27]), {
    bleed: 0,
    density: 1,
  }),
  ...brushWords(TITLES, { size: 50, maxWidth: 280 }),
];
