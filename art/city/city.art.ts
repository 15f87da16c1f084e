/*
 * Draws the main city's courtyard, the wall for bounties and the small pictures that go with them,
 * and declares these together with the houses from `houses.ts`. The two large scenes are built
 * from back to front out of shared scenery, both `W` wide. The houses are not painted into the
 * court but wrapped by `house` into pictures of their own. All drawing happens in callbacks, so
 * that gradients and filters register with the picture that is being made.
 */
import { word } from '../base/lettering';
import { halo } from '../base/light';
import { inked } from '../base/materials';
import { circle, rect, roundRect } from '../base/outlines';
import { COLOR, INK, type Tones } from '../base/palette';
import { clouds } from '../base/patterns';
import { at, clip, lin, line, path, repeat, veil } from '../base/svg';
import { fading, glow } from '../base/washes';
import { treasureChest } from '../icons/money';
import { sparkle } from '../interface/blocks/ornaments';
import { boxed, centred, sliced } from '../interface/declare';
import { lantern } from '../interface/motifs/pastimes';
import { figure } from '../interface/persons';
import { cottage, pavilion, rampart, roof, SANDSTONE, TRIM } from '../scenery/buildings';
import { flag } from '../scenery/camp';
import { LAYERS, landscape } from '../scenery/layers';
import { broadleaf, bush, pine } from '../scenery/nature';
import { GATE, MEADOW } from '../scenery/places';
import { painting } from '../scenery/silk';
import { HORIZON, STAGE } from '../scenery/strip';
import { pool } from '../scenery/wayside';
import { IMPERIAL, inn, noticeBoard, outlined, PAPER, palace, pillar, storehouse } from './houses';

const W = 572;
const BLOSSOM: Tones = ['#FFEAF0', '#FFB4C8', '#DC7898'];
const PINE = ['#2A7262', '#6DB88A'] as const;
const HEDGE = ['#4FA878', '#A8DC94'] as const;

/** The court on which the houses stand; they are pictures of their own. */
function court(h: number): string {
  const middle = W / 2;
  const wall = 190;
  // Works like a mirror about the middle of the court: the left copy is flipped, so a drawing
  // should face right or be symmetrical.
  const bothSides = (x: number, y: number, drawing: string, scale: number) =>
    at(middle - x, y, drawing, [-scale, scale]) + at(middle + x, y, drawing, scale);
  // The joints suggest depth. Nineteen lines fan out from 36 apart at the wall to 96 apart at the
  // bottom, the tenth (i = 9) being upright. The cross lines lie further apart the nearer they
  // come: 8 below the wall for the first, 8 * 9 ** 1.5 = 216 for the ninth, at y = 406; the tenth,
  // at about 443, already falls outside a height of 430.
  const paving =
    repeat(19, (i) => `M${middle + (i - 9) * 36} ${wall}L${middle + (i - 9) * 96} ${h}`) +
    repeat(10, (i) => `M0 ${wall + 8 * (i + 1) ** 1.5}H${W}`);
  const way = `M${middle - 34} 214H${middle + 34}L${middle + 92} ${h}H${middle - 92}Z`;
  // The landscape is drawn in the measures of the stage and shrunk to this width. Moving it by
  // `170 - HORIZON * scale` puts its horizon at y = 170, 20 above the foot of the wall, where the
  // paving starts. The sun's position is given before that scaling.
  const scale = W / STAGE.w;
  return [
    at(
      0,
      170 - HORIZON * scale,
      landscape({ ...GATE, sun: { ...GATE.sun, x: 520, y: 176 }, middle: () => '' }, LAYERS.open),
      scale,
    ),
    bothSides(236, wall - 34, pavilion(SANDSTONE), 0.62) + bothSides(150, wall - 30, flag(SANDSTONE.banner), 0.46),
    at(middle, wall, rampart(middle, 36, SANDSTONE, 7)),
    path(rect(0, wall, W, h - wall), lin(['#F6E6BC', '#EBCF9A', '#CFA46C'])) + line(paving, '#9A6E40', 1, 0.28),
    path(rect(0, wall, W, 16), fading(GATE.shadow, '0,.35 1,0')),
    path(way, lin(['#C2281D', '#A3241A'])) + path(way, clouds(COLOR.gold, 0.25)) + line(way, TRIM, 2.4),
    bothSides(268, wall + 14, cottage(), 0.6),
    bothSides(136, wall + 22, broadleaf(BLOSSOM, 5), 0.66) + bothSides(276, 290, pine(PINE), 0.5),
    glow(middle, 218, 150, 16, GATE.shadow, 0.5),
    bothSides(202, 260, glow(0, 0, 90, 14, GATE.shadow, 0.5), 1) + bothSides(104, 282, bush(HEDGE), 0.4),
    at(34, 366, pool(['#CDEBE0', '#7CCBC8', '#4AA6B8'], MEADOW.rim), [1.5, 1.7]),
    at(14, 360, broadleaf(BLOSSOM, 9), 0.8),
    at(W - 8, 400, broadleaf(BLOSSOM, 3), 0.86),
    glow(180, 374, 76, 12, GATE.shadow, 0.5) + figure('daqiao', 346, 384, 0.5),
    glow(471, 384, 80, 16, GATE.shadow, 0.4),
  ].join('');
}

/** The roofed wall on which the bounties hang, with the marks that earlier ones have left. */
function bountyWall(h: number): string {
  // Twelve seams, from x = 22 to 550 in steps of 48.
  const planks = repeat(12, (i) => `M${22 + i * 48} 90V${h}`);
  // Three columns and two rows of marks: `i % 3` gives x = 36, 210 or 384, and the last ends at
  // 536, as far from the right edge as the first is from the left. The rows begin at 186 and 452,
  // so the lower one ends at 696, within a height of 722.
  const mark = (i: number) => roundRect(36 + (i % 3) * 174, 186 + Math.floor(i / 3) * 266, 152, 244, 6);
  const banner = rect(44, 98, W - 88, 68);
  const rod = (x: number) => inked(roundRect(x - 6, 91, 12, 82, 5), 'gold', 2);
  // The wall overlaps the sky from 70 to 100, and the roof is drawn later over that join. The
  // pillars are given the full height although they start at 70; what sticks out below is cut off
  // by the picture. The rods follow the banner because they cover its two ends.
  return [
    path(rect(0, 0, W, 100), lin(MEADOW.sky)),
    path(rect(0, 70, W, h - 70), lin(['#4E100E', '#7A2418', '#5A1610'])) + line(planks, INK, 1.6, 0.35),
    path(rect(0, 70, W, h - 70), clouds(COLOR.gold, 0.1)) + glow(W / 2, 430, 300, 280, '#FFB25A', 0.25),
    veil(repeat(6, mark), '#2C0A09', 0.3) + line(repeat(6, mark), COLOR.gold, 1.4, 0.3),
    pillar(10, 70, 24, h) + pillar(W - 10, 70, 24, h),
    path(rect(0, 76, W, 30), fading(INK, '0,.7 1,0')),
    at(W / 2, 74, outlined(roof(244, 50, 30, IMPERIAL.roof))),
    inked(banner, lin(['#FFFDF2', '#F8E8C0']), 2) + rod(44) + rod(W - 44),
    at(16, 110, lantern(), 0.6) + at(W - 16, 110, lantern(), 0.6),
    inked(rect(-4, h - 12, W + 8, 11), 'gold', 2),
  ].join('');
}

/** Yellow silk between two rods. */
function notice(w: number, h: number): string {
  // The silk begins 6 below the top and ends 6 above the bottom, so each 11 high rod covers 5 of
  // it. Rods and the corners of the inner frame stay within the border of 24 with which this is
  // sliced; thicker ones would be stretched with the middle.
  const sheet = rect(4, 6, w - 8, h - 12);
  const rod = (y: number) =>
    inked(roundRect(0, y, w, 11, 5), 'gold', 2) +
    path(rect(10, y + 1, w - 20, 9), lin(['#F0785A', '#C2281D', '#7A1410']));
  return [
    inked(sheet, lin([PAPER[1], '#FFF6D0', '#FFF6D0', PAPER[1]]), 2),
    clip(sheet, line(rect(10, 15, w - 20, h - 30), '#C2641D', 1.4, 0.7)),
    rod(0) + rod(h - 11),
  ].join('');
}

/**
 * Puts a house's 0,0 at the middle of the lower edge, 2 above it, which leaves room for the 1.8 of
 * ink that `outlined` adds. The palace, 240 by 176, thus stands on 120,174.
 */
const house = (name: string, w: number, h: number, draw: () => string) =>
  boxed(`zhucheng/${name}`, [w, h], () => at(w / 2, h - 2, draw()));

/**
 * The heights 430 and 722 are written twice, as the size of the picture and as the argument of its
 * drawing, and have to change together.
 */
export default [
  painting('res/ui/zhucheng_bg.png', W, 430, () => court(430)),
  painting('res/ui/huangbang_bg.png', W, 722, () => bountyWall(722)),
  house('gongdian', 240, 176, palace),
  house('zhaoxianguan', 152, 136, inn),
  house('fuku', 152, 130, storehouse),
  house('bangting', 136, 110, noticeBoard),
  centred(
    'zhucheng/fenglu',
    [110, 96],
    () => halo(0, 0, 58, '#FFF0A0', 0.9) + at(0, 0, treasureChest(), 1.4) + sparkle(40, -32, 11),
  ),
  boxed(
    'zhucheng/fan',
    [46, 100],
    () => inked('M0 0H46V100L23 84L0 100Z', lin(SANDSTONE.banner), 2) + line('M5 4V90L23 78L41 90V4', TRIM, 1.6),
  ),
  centred('zhucheng/gou', [40, 40], () => inked(circle(0, 0, 16), 'jade', 2) + line('M-8 0L-2 7L9 -7', '#FFFDF2', 4.6)),
  centred('zhucheng/jinsheng', [340, 100], () => word(0, 0, '加官进爵', 80)),
  sliced('zhucheng/bangzhi', [96, 160], 24, notice),
];
