/*
 * Paints the pictures of the paid offers and brushes their titles. Banner heights, the card size
 * and the shelf size are imported, so a change there moves the edges while the positions written
 * here stay. Most pictures go through activityBanner, several of them by way of tallBanner. The
 * ones that call painting directly lay their own ground and have to end with goldRim themselves.
 * In each, fragments are joined from back to front.
 */
import { BANNER_HEIGHT, CARD_SIZE, SHELF_SIZE } from '@/activities/paid/art';
import { halo } from '../base/light';
import type { Paint } from '../base/materials';
import { rect } from '../base/outlines';
import { COLOR, INK, LACQUER, QUALITY, type Tones } from '../base/palette';
import { clouds } from '../base/patterns';
import { at, lin, line, path, repeat } from '../base/svg';
import { fading, glow } from '../base/washes';
import { coral } from '../icons/curios';
import { chest, heap, ingot, treasureChest } from '../icons/money';
import { card, gift, sack } from '../icons/papers';
import { rays, sparkle } from '../interface/blocks/ornaments';
import { view } from '../interface/illustrations/scenes.art';
import { crownOfGold, junk, redEnvelope } from '../interface/motifs/offers';
import { calendar } from '../interface/motifs/papers';
import { character, ingotAt, upArrow } from '../interface/motifs/parts';
import { lantern } from '../interface/motifs/pastimes';
import { abacus, moneyTree, stall, treasureBowl } from '../interface/motifs/riches';
import { figure } from '../interface/persons';
import { brushWords } from '../interface/words/declareWords';
import { AUTUMN, GATE, GORGE, MEADOW, SNOWY_PASS } from '../scenery/places';
import { painting } from '../scenery/silk';
import { activityBanner, BANNER, brocade, goldRim, hall } from './banner';

const LIGHT = '#FFC65A';
const { w: W } = BANNER;
const { tall, low, scene } = BANNER_HEIGHT;

const TITLES = {
  hd_title_fund: '成长基金',
  hd_title_single: '单次充值',
  hd_title_total: '累计充值',
  hd_title_daily: '单日累充',
  hd_title_cards: '月卡周卡',
  hd_title_plans: '资助商贾',
  hd_title_levels: '等级礼包',
  hd_title_merchant: '江东富商',
  hd_title_supreme: '至尊礼包',
};

const gold = (x: number, y: number, count: number, scale: number) => at(x, y, heap(count, ingot()), scale);
const present = (x: number, y: number, scale: number, wrapping: Paint, turn = 0) =>
  at(x, y, gift(wrapping, ''), scale, turn);
const tallHost = (key: string) => figure(key, 468, 286, 1.75);

/**
 * Leaves shadedAtTop unset, so the left side is darkened for the words and the figures and goods
 * stand to the right of x 340.
 */
const tallBanner = (name: string, ground: () => string, subject: () => string) =>
  activityBanner(name, { h: tall, ground, subject });

/** A general above a dark field for the card's terms. */
function cardBoard(name: string, key: string, [, body, dark]: Tones) {
  // The figure and the gold go in first, then a fade in the ground's dark tone hides their lower
  // parts. It starts at y 170 and is full at 170 + 0.75 × 70 = 222.5, just above the figure's y of
  // 226. The solid field begins at 239, one above the fade's end at 240, so that no seam opens
  // between the two.
  const { width: w, height: h } = CARD_SIZE;
  return painting(`res/ui/activities/${name}.png`, w, h, () =>
    [
      path(rect(0, 0, w, h), lin([body, dark])) + path(rect(0, 0, w, h), clouds(COLOR.gold, 0.2)),
      rays(w / 2, 120, 150) + halo(w / 2, 120, 130, LIGHT, 0.8),
      figure(key, w / 2, 226, 1.22),
      gold(42, 186, 8, 1.15) + gold(w - 42, 186, 10, 1.15),
      path(rect(0, 170, w, 70), fading(dark, '0,0 0.75,1 1,1')) + path(rect(0, 239, w, h - 239), dark),
      path(rect(0, 230, w, h - 230), fading('#000000', '0,0 1,0.45')),
      line(`M24 238H${w - 24}`, COLOR.gold, 1.2, 0.7),
      glow(w / 2, 386, 128, 22, LIGHT, 0.35),
      goldRim(w, h),
    ].join(''),
  );
}

/**
 * Fills y 118 to 190, the default banner height, so it fits a banner that leaves h unset. The
 * ripples are spread by remainders: number 7 starts at x 679 % 552 = 127 and y 128 + 161 % 54 =
 * 181.
 */
const river = () =>
  path(rect(0, 118, W, 72), lin(['#7CC4D8', '#1F6A9A'])) +
  repeat(12, (i) => line(`M${(i * 97) % W} ${128 + ((i * 23) % 54)}q10 -6 20 0t20 0`, '#E8FAFF', 1.5, 0.6));

/**
 * Painted from the back: coral and tree, then the shadow and the figure on it, then the chests in
 * front. The closing shade starts at 400, just below the figure's 394, and needs a scene taller
 * than 400.
 */
const throneRoom = () =>
  halo(W / 2, 250, 220, LIGHT, 0.75) +
  at(82, 250, coral(), 1.9) +
  at(472, 246, moneyTree(), 2) +
  glow(W / 2, 392, 120, 22, INK, 0.55) +
  figure('lvbu', W / 2, 394, 1.5) +
  at(110, 336, chest('red', heap(8, ingot())), 1.8) +
  at(448, 352, treasureChest('violet'), 1.6) +
  at(448, 296, crownOfGold(), 1.15, 8) +
  gold(48, 384, 8, 1.3) +
  gold(510, 388, 5, 1.2) +
  path(rect(0, 400, W, scene - 400), fading('#1C0706', '0,0 0.3,0.6 1,0.8'));

/**
 * The last title is kept apart from TITLES because it is brushed at 84 instead of 40.
 */
export default [
  ...brushWords(TITLES, { size: 40 }),
  ...brushWords({ hd_title_specials: '今日特惠' }, { size: 84 }),
  tallBanner(
    'fund',
    () => view(MEADOW, W, 170),
    () =>
      halo(450, 110, 140, LIGHT, 0.9) +
      at(452, 112, moneyTree(), 3.3) +
      gold(384, 196, 8, 1.2) +
      gold(510, 198, 5, 1.1) +
      sparkle(366, 50, 12) +
      sparkle(526, 36, 9),
  ),
  tallBanner(
    'paid_single',
    () => brocade(QUALITY[6].ground, tall),
    () => halo(450, 120, 160, LIGHT, 0.8) + tallHost('xiaoqiao') + at(368, 180, redEnvelope('充'), 1.4, -12),
  ),
  tallBanner(
    'paid_total',
    () => brocade(QUALITY[2].ground, tall),
    () => halo(450, 120, 160, LIGHT, 0.8) + tallHost('sunquan') + at(366, 186, treasureBowl(), 1.5),
  ),
  tallBanner(
    'paid_daily',
    () => view(AUTUMN, W, 170),
    () => tallHost('zhouyu') + at(368, 182, calendar(ingotAt(0, 10, 1), 'blue'), 1.35, -8),
  ),
  tallBanner(
    'plans',
    () => view(GATE, W, 170),
    () => tallHost('mizhu') + at(386, 192, abacus(), 1.15, -10) + at(522, 204, sack('silk', ''), 0.9),
  ),
  activityBanner('cards', {
    h: low,
    ground: () => brocade(LACQUER, low),
    // The violet card comes second, so it lies over the blue one where they meet.
    subject: () =>
      halo(450, 62, 110, LIGHT, 0.8) +
      at(482, 62, card('blue', character('周', 0, 24)), 1.5, 14) +
      at(424, 62, card('violet', character('月', 0, 24)), 1.65, -12) +
      gold(366, 96, 5, 0.9) +
      sparkle(528, 26, 10),
  }),
  cardBoard('card_month', 'guanyu', QUALITY[3].ground),
  cardBoard('card_week', 'zhaoyun', QUALITY[2].ground),
  activityBanner('levelPacks', {
    h: low,
    ground: () => view(SNOWY_PASS, W, 100),
    // The gifts grow from 0.8 to 1.6 from left to right, and a larger one lies over its smaller
    // neighbour where they touch.
    subject: () =>
      halo(460, 66, 110, LIGHT, 0.8) +
      present(378, 94, 0.8, 'jade') +
      present(430, 82, 1.15, 'blue') +
      present(496, 68, 1.6, 'red') +
      upArrow(392, 42, 1.5),
  }),
  painting('res/ui/activities/shelf.png', W, SHELF_SIZE.height, () =>
    [
      hall(W, SHELF_SIZE.height, 232, LACQUER, halo(W / 2, 190, 200, LIGHT, 0.45)),
      gold(66, 272, 8, 1.2) + present(484, 262, 1.1, 'blue', 6),
      path(rect(0, 0, W, 90), fading('#1C0706', '0,0.75 0.6,0.55 1,0')),
      goldRim(W, SHELF_SIZE.height),
    ].join(''),
  ),
  activityBanner('harbour', {
    // The river must come second, since it is painted over the lower part of the view; it starts
    // at 118, 4 above the 122 given to view.
    ground: () => view(GORGE, W, 122) + river(),
    subject: () =>
      at(376, 96, junk(), 1.8) +
      path(rect(396, 166, 156, 24), lin(['#B9763E', '#5E3A1C'])) +
      line('M396 190V166H552', INK, 2) +
      at(530, 154, sack('silk', ''), 0.75),
  }),
  activityBanner('paid_supreme', {
    h: scene,
    shadedAtTop: true,
    // The rays are passed as hall's wall, which is painted before the floor. Centred at 250 with a
    // reach of 270 they would run down to 520, but the floor hides what falls below 320.
    ground: () => hall(W, scene, 320, QUALITY[3].ground, rays(W / 2, 250, 270)),
    subject: throneRoom,
  }),
  painting('res/ui/activities/paid_specials.png', W, 300, () =>
    [
      hall(W, 300, 200, LACQUER),
      halo(390, 180, 170, LIGHT, 0.7),
      at(478, 48, lantern(), 1.1),
      at(392, 172, stall(), 2.2),
      present(290, 214, 1.15, 'jade', -8) + present(484, 212, 1.1, 'violet', 8) + gold(236, 250, 8, 1.1),
      goldRim(W, 300),
    ].join(''),
  ),
];
