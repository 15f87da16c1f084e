/*
 * Builds the alliance's pictures as SVG strings and exports them as one list. The large scenes are
 * 572 wide: country lays down sky, hills and ground, and the scene functions append walls, floors,
 * trees and figures to it. Strings are joined in painting order, so whatever comes later covers
 * what came before. The smaller building pictures take their drawings from the stronghold module,
 * which draws each one around 0,0, and house moves that point to the foot of its box. Sizes and
 * drawing functions meet only in the exported list.
 */
import { halo } from '../base/light';
import { circle, rect } from '../base/outlines';
import { COLOR, type Tones } from '../base/palette';
import { clouds } from '../base/patterns';
import { at, disc, lin, line, path, repeat } from '../base/svg';
import { fading, glow } from '../base/washes';
import { IMPERIAL, outlined, pillar } from '../city/houses';
import { heap, ingot, treasureChest } from '../icons/money';
import { sparkle } from '../interface/blocks/ornaments';
import { boxed, centred } from '../interface/declare';
import { lantern } from '../interface/motifs/pastimes';
import { stall } from '../interface/motifs/riches';
import { shield } from '../interface/motifs/war';
import { figure } from '../interface/persons';
import { brushWords } from '../interface/words/declareWords';
import { bastion, pavilion, rampart, SANDSTONE, TRIM } from '../scenery/buildings';
import { drum, flag, palisade, tent, torch } from '../scenery/camp';
import { LAYERS, landscape } from '../scenery/layers';
import { broadleaf, bush, pine, stone } from '../scenery/nature';
import { AUTUMN, GATE, MEADOW, NIGHT_CAMP, type Place } from '../scenery/places';
import { painting } from '../scenery/silk';
import { HORIZON, STAGE } from '../scenery/strip';
import { cart, pool } from '../scenery/wayside';
import * as houses from './stronghold';

const { BLUE_CLOTH, mirrored, RED_CLOTH } = houses;
const W = 572;
const MIDDLE = W / 2;
const PINE = ['#2A7262', '#6DB88A'] as const;
const BLOSSOM: Tones = ['#FFEAF0', '#FFB4C8', '#DC7898'];
const MAPLE: Tones = ['#FFC070', '#F0783A', '#B8401E'];
const CANVAS: Tones = ['#FFF8E4', '#EBD8B0', '#BFA078'];
const PAVING = ['#F6E6BC', '#EBCF9A', '#D6B07A'];

/**
 * Two half arcs make the outline, because an SVG arc that ends where it starts is not drawn at
 * all. The path is closed and starts at the leftmost point.
 */
const oval = (x: number, y: number, rx: number, ry: number) =>
  `M${x - rx} ${y}a${rx} ${ry} 0 1 0 ${2 * rx} 0a${rx} ${ry} 0 1 0 ${-2 * rx} 0Z`;
/**
 * Draws something twice, mirrored about the middle of the painting. Here x is the distance from
 * the centre line, not a position: 178 gives 108 and 464. The result spans the painting, so it
 * must not be moved again by MIDDLE.
 */
const pair = (x: number, y: number, drawing: string, scale = 1) => at(MIDDLE, 0, mirrored(x, y, drawing, scale));

/** A place's sky, hills and bare ground, with the horizon at `y`. */
function country(place: Place, y: number) {
  const scale = W / STAGE.w;
  // The sun is placed in the landscape's own units, before scaling. Spreading into new objects
  // leaves the shared place unchanged for the other scenes.
  const sun = { ...place.sun, x: 510, y: 190 };
  // The landscape is scaled to the full width, which moves its horizon to HORIZON * scale; the
  // shift makes up the difference to y. The empty middle leaves out the place's own centrepiece.
  return at(0, y - HORIZON * scale, landscape({ ...place, sun, middle: () => '' }, LAYERS.open), scale);
}

/** A round floor of stone, seen from the front. */
const terrace = (y: number, rx: number, ry: number, depth = 10) =>
  path(oval(MIDDLE, y + depth, rx, ry), '#A8804E') +
  path(oval(MIDDLE, y, rx, ry), lin(PAVING)) +
  line(oval(MIDDLE, y, rx, ry) + oval(MIDDLE, y, rx - 12, ry - 5), '#A8703C', 1.6, 0.6);

/**
 * The widths are half widths, so a carpet with 30 above and 66 below is 60 wide at the top and 132
 * at the foot, which makes it seem to come towards the viewer.
 */
const carpet = (top: number, foot: number, above: number, below: number) => {
  const way = `M${MIDDLE - above} ${top}H${MIDDLE + above}L${MIDDLE + below} ${foot}H${MIDDLE - below}Z`;
  return path(way, lin(['#C2281D', '#A3241A'])) + path(way, clouds(COLOR.gold, 0.25)) + line(way, TRIM, 2.4);
};

/** Three levels up a hill, each behind its own wall. The buildings are pictures of their own. */
function stronghold(h: number): string {
  // Each level is filled down to the foot of the painting, so levels must be drawn from the
  // highest to the lowest. At 640 high, the one at 160 is 480 tall and the later ones at 310 and
  // 478 cover its lower part.
  const level = (y: number, tones: readonly string[]) => path(rect(0, y, W, h - y), lin(tones));
  const wall = (y: number) => pair(178, y, rampart(112, 20, SANDSTONE, 7)) + pair(66, y + 2, torch(), 0.6);
  return [
    country(AUTUMN, 132),
    pair(250, 128, pavilion(SANDSTONE), 0.5) + at(MIDDLE, 160, rampart(MIDDLE, 34, SANDSTONE, 7)),
    level(160, ['#EBCF9A', '#F6E6BC', '#E0BC84']) + path(rect(0, 160, W, 18), fading(AUTUMN.shadow, '0,.35 1,0')),
    pair(136, 186, broadleaf(MAPLE, 4), 0.6) + pair(274, 200, pine(PINE), 0.5),
    at(478, 250, pool(['#CDEBE0', '#7CCBC8', '#4AA6B8'], MEADOW.rim), [2.1, 2.3]),
    level(310, ['#D6D08E', '#C3CC84', '#9DB56C']) + wall(318),
    level(478, ['#E8B66C', '#D9A056', '#B87C44']) + pair(180, 484, palisade(112, 26)),
    carpet(200, h, 30, 66),
    terrace(392, 92, 34) + pair(66, 392, drum(), 0.56),
    pair(278, 392, broadleaf(MAPLE, 7), 0.6) + pair(112, 452, bush(['#6E9E5C', '#B6D07E']), 0.42),
    pair(276, 548, tent(CANVAS), 0.7) + pair(108, 630, stone(), 0.5),
    glow(MIDDLE, 200, 130, 14, AUTUMN.shadow, 0.5) + glow(96, 276, 84, 14, AUTUMN.shadow, 0.45),
    pair(190, 440, glow(0, 0, 84, 14, AUTUMN.shadow, 0.45)) + pair(190, 604, glow(0, 0, 84, 14, AUTUMN.shadow, 0.45)),
    outlined(pillar(MIDDLE, 250, 8, 144) + path(rect(MIDDLE - 52, 262, 104, 6), TRIM) + disc(MIDDLE, 248, 7, TRIM)),
  ].join('');
}

/** The peach garden; its middle is left to a flag, or to the three who swear in it. */
const peachGarden = (h: number, inTheMiddle: string) =>
  country(MEADOW, h - 84) +
  pair(176, h - 56, broadleaf(BLOSSOM, 3), 0.72) +
  pair(256, h - 12, broadleaf(BLOSSOM, 9), 1.15) +
  terrace(h - 26, 150, 22, 7) +
  inTheMiddle;

/**
 * The floor of the garden lies at h - 26, so these feet, at h - 22 and h - 14, stand on its front
 * half. The middle figure is lowest and comes last, which puts him in front of the other two.
 */
const oath = (h: number) =>
  figure('guanyu', MIDDLE - 96, h - 22, 0.82) +
  figure('zhangfei', MIDDLE + 96, h - 22, -0.82) +
  figure('liubei', MIDDLE, h - 14, 0.86);

/**
 * Heights are measured up from the foot, so the group keeps its place on the ground if h changes.
 * The halo comes before the heaps and the chest, and so shines from behind them.
 */
const tribute = (h: number) =>
  country(GATE, h - 150) +
  at(MIDDLE, h - 120, rampart(MIDDLE, 30, SANDSTONE, 7)) +
  pair(250, h - 96, broadleaf(MAPLE, 4), 0.8) +
  pair(150, h - 140, flag(RED_CLOTH), 0.56) +
  at(126, h - 84, cart(), 0.9) +
  halo(MIDDLE, h - 130, 110, '#FFF0A0', 0.95) +
  pair(72, h - 82, heap(6, ingot()), 0.8) +
  at(MIDDLE, h - 124, treasureChest(), 1.6) +
  sparkle(MIDDLE + 56, h - 168, 12) +
  figure('mizhu', 452, h - 80, -0.72);

/** The ring on which the eight skills stand, under the stars. */
function skillRing(h: number): string {
  // Centre of the ring, counted from the top and independent of h.
  const y = 262;
  // Each spoke runs from radius 126 to 214, between the dark disc of 118 and the outer ring. The
  // turns begin at 22.5 degrees and go on in steps of 45, which leaves the multiples of 45 free
  // between the spokes.
  const spokes = repeat(8, (index) => at(MIDDLE, y, line('M0 -126V-214', TRIM, 1.4, 0.5), 1, 22.5 + 45 * index));
  // Multiplying and wrapping scatters the stars without random numbers, so the picture comes out
  // the same each time. Star 3 lands at x = 633 % 572 = 61 and, for h = 520, at y = 60 + 411 % 380
  // = 91. The height must stay above 140 for the wrap to work.
  const stars = repeat(26, (index) => sparkle((index * 211) % W, 60 + ((index * 137) % (h - 140)), 3 + (index % 3)));
  return [
    country(NIGHT_CAMP, h - 30),
    path(rect(0, 0, W, h - 230), lin(['#0E1230', '#1C2450'])) + stars,
    halo(MIDDLE, y, 270, '#4FD0B0', 0.4),
    path(circle(MIDDLE, y, 214), clouds(COLOR.gold, 0.14)) + spokes,
    line(circle(MIDDLE, y, 214) + circle(MIDDLE, y, 208), TRIM, 1.6, 0.7),
    line(circle(MIDDLE, y, 172), '#8FF0D0', 3, 0.5),
    path(circle(MIDDLE, y, 118), lin(['#2A1418', '#160A10'])) + line(circle(MIDDLE, y, 118), TRIM, 3),
    line(circle(MIDDLE, y, 111), TRIM, 1, 0.6),
  ].join('');
}

/**
 * The floor from 290 down covers the feet of the wall behind it. The wide lower terrace has to
 * come before the smaller upper one, and the carpet after both: it starts at 420, still on the
 * upper terrace, whose front edge is at 398 + 32 = 430.
 */
const throne = (h: number) =>
  country(GATE, 250) +
  at(MIDDLE, 290, rampart(MIDDLE, 44, IMPERIAL, 8)) +
  pair(226, 246, pavilion(IMPERIAL), 0.8) +
  path(rect(0, 290, W, h - 290), lin(PAVING)) +
  halo(MIDDLE, 250, 240, '#FFF0A0', 0.95) +
  pair(140, 340, flag(RED_CLOTH), 1.3) +
  pair(250, 420, bastion(26, 34, IMPERIAL) + at(0, -34, flag(BLUE_CLOTH), 1)) +
  terrace(428, 206, 46, 14) +
  terrace(398, 146, 32, 14) +
  carpet(420, h, 44, 84) +
  pair(176, 436, torch(), 1.1) +
  pair(256, 60, lantern(), 0.9);

/**
 * A building stands on 0,0, so it is moved to the middle of the box and 2 above its lower edge.
 * The great hall, in a box of 216 by 166, stands at 108,164.
 */
const house = (name: string, w: number, h: number, draw: () => string) =>
  boxed(`lianmeng/${name}`, [w, h], () => at(w / 2, h - 2, draw()), { bleed: 26 });

/**
 * The whole table goes to brushWords, so a new title needs only a new entry here.
 */
const TITLES = {
  lm_lianmeng: '联盟',
  lm_jiaru: '加入联盟',
  lm_chuangjian: '创建联盟',
  lm_qizhi: '修改旗帜',
  lm_guanli: '联盟管理',
  lm_gonggao: '修改公告',
  lm_chengyuan: '成员信息',
  lm_shenqing: '入盟申请',
  lm_zhaomu: '招募设置',
  lm_paihang: '联盟排行',
  lm_juanxian: '联盟捐献',
  lm_xuncha: '联盟巡察',
  lm_shangdian: '联盟商店',
  lm_jineng: '联盟技能',
  lm_zuiqiang: '最强联盟',
};

/**
 * Each painting's height is written twice, once for the picture and once for its drawing, and both
 * must change together. The garden's flagpole depends on it too: 44 + 170 = 214 is where the
 * terrace lies when h is 240. The gifts are numbered from 1 in the order of GIFTS, so reordering
 * that array changes which picture gets which name.
 */
export default [
  ...brushWords(TITLES, { size: 50, maxWidth: 216 }),
  painting('res/ui/lianmeng_shanzhai.png', W, 640, () => stronghold(640)),
  painting('res/ui/lianmeng_jieyi.png', W, 200, () => peachGarden(200, oath(200))),
  painting('res/ui/lianmeng_taoyuan.png', W, 240, () => peachGarden(240, pillar(MIDDLE, 44, 8, 170))),
  painting('res/ui/lianmeng_juanxian.png', W, 290, () => tribute(290)),
  painting('res/ui/lianmeng_jineng.png', W, 520, () => skillRing(520)),
  painting('res/ui/lianmeng_zuiqiang.png', W, 540, () => throne(540)),
  house('zuiqiang', 216, 166, houses.greatHall),
  house('juanxian', 156, 120, houses.treasury),
  house('xuncha', 156, 124, houses.outpost),
  house('shouling', 156, 116, houses.lair),
  house('kuafu', 156, 124, houses.warship),
  house('gongcheng', 156, 120, houses.siegeGate),
  house('jineng', 156, 124, houses.academy),
  house('xuezhan', 184, 140, houses.warGate),
  ...houses.GIFTS.map((gift, index) =>
    centred(`lianmeng/juan_${index + 1}`, [132, 116], () => halo(0, 0, 58, '#FFD968', 0.8) + gift()),
  ),
  centred('lianmeng/guanli', [64, 64], () => shield('盟', 'red')),
  centred('lianmeng/shangdian', [64, 64], stall),
];
