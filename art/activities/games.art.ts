/*
 * Builds the pictures behind the games, the heads of their popups and the small sprites laid over
 * them. A scene function such as pond joins fragments from back to front, because later ones cover
 * earlier ones. Scenes are written in stage coordinates, and table and panel shift them onto the
 * picture between a ground and a gold rim. Grounds, by contrast, are written in the picture's own
 * coordinates. The exported list pairs each name with its ground and scene.
 */
import { BOARD_CELLS } from '@/activities/games/rules';
import { digits } from '../base/lettering';
import { gilt, halo, softShadow } from '../base/light';
import { inked, type Paint } from '../base/materials';
import { circle, rect, roundRect, starOutline } from '../base/outlines';
import { BLACK_LACQUER, COLOR, INK, LACQUER, QUALITY, type Tones } from '../base/palette';
import { clouds } from '../base/patterns';
import { ACROSS, at, disc, lin, line, oval, path, rad, repeat, veil } from '../base/svg';
import { fading, glow } from '../base/washes';
import { heap, ingot, treasureChest } from '../icons/money';
import { book, gift } from '../icons/papers';
import { rays, ruyi, sparkle } from '../interface/blocks/ornaments';
import { boxed, centred } from '../interface/declare';
import { view } from '../interface/illustrations/scenes.art';
import { lantern } from '../interface/motifs/pastimes';
import { figure } from '../interface/persons';
import { brushWord } from '../interface/words/declareWords';
import { pavilion, roof, SANDSTONE } from '../scenery/buildings';
import { broadleaf, bush, cloud, flowers, reeds, stone, tuft } from '../scenery/nature';
import { AUTUMN, MEADOW } from '../scenery/places';
import { painting } from '../scenery/silk';
import { activityBanner, BANNER, brocade, goldRim, hall, host } from './banner';

// The tables of the games. Those that lie beneath controls are drawn in the places of the stage.

const TABLE = { x: 38, y: 162, w: 564, h: 822 };
/**
 * The width has to stay BANNER.w, because activityBanner paints at that width whatever PANEL says;
 * x and y name the stage point that becomes the picture's corner.
 */
const PANEL = { x: 44, y: 290, w: BANNER.w, h: 680 };
const POPUP_BANNER = 134;
const LIGHT = '#FFC65A';
const BLOSSOM: Tones = ['#FFE3E6', '#F7A3B4', '#C9587A'];
const LEAVES = ['#2F7D46', '#7CC860'] as const;
const NIGHT: Tones = ['#5A3AA8', '#2C1A66', '#100828'];

/**
 * Stage point 38,162 lands on 0,0, so stage x 320 falls at 282, the middle of the 564 width.
 * Moving TABLE shifts what onStage draws, while ground and rim stay put.
 */
const table = (name: string, ground: () => string, onStage: () => string) =>
  painting(
    `res/ui/games/${name}.png`,
    TABLE.w,
    TABLE.h,
    () => ground() + at(-TABLE.x, -TABLE.y, onStage()) + goldRim(TABLE.w, TABLE.h),
  );

const panel = (name: string, ground: () => string, onStage: () => string) =>
  activityBanner(name, { h: PANEL.h, shadedAtTop: true, ground, subject: () => at(-PANEL.x, -PANEL.y, onStage()) });

/** Lacquer with golden clouds, in a gilded rim. */
function plate(x: number, y: number, w: number, h: number, r: number, [light, body]: Tones, rim = 4) {
  // Both strokes follow this one outline: with rim 4 the ink is 8 wide and the gilt 4, so 2 of ink
  // show on each side. Only the first two tones are read here; the third has no effect.
  const outline = roundRect(x, y, w, h, r);
  return (
    path(outline, lin([light, body])) +
    path(outline, clouds(COLOR.gold, 0.14)) +
    line(outline, INK, rim + 4) +
    line(outline, gilt(), rim)
  );
}

const dusk = (y: number, h: number, alphas: string) => path(rect(TABLE.x, y, TABLE.w, h), fading('#1C0706', alphas));
/**
 * Runs to stage y 1000 and 20 past each side, while the table ends at 984. The side and bottom
 * rims thus fall outside the picture, and the top edge is what shows.
 */
const foot = (top: number) => plate(TABLE.x - 20, top, TABLE.w + 40, 1000 - top, 4, LACQUER) + ruyi(320, top, 1);

const wheelStall = () =>
  [
    dusk(TABLE.y, 120, '0,.7 1,0'),
    softShadow(roundRect(48, 284, 544, 446, 20), 20),
    plate(44, 272, 552, 452, 18, ['#D8402C', '#8A1A10', '']),
    plate(69, 297, 502, 402, 10, BLACK_LACQUER, 3),
    plate(176, 404, 288, 192, 12, ['#1F7A6A', '#0A3038', ''], 3),
    rays(320, 474, 130) + halo(320, 474, 120, LIGHT, 0.6),
    halo(320, 812, 190, LIGHT, 0.45),
    figure('xiaoqiao', 122, 902, -1.05),
    glow(520, 884, 76, 14, INK, 0.6) + at(540, 826, gift('jade', ''), 1.15, 8) + at(504, 864, heap(10, ingot()), 1.3),
    dusk(900, 84, '0,0 .5,.6 1,.7'),
  ].join('');

function prizeDisc() {
  const enamels: Paint[] = ['red', 'silk', 'jade', 'silk', 'blue', 'silk'];
  // One wedge, drawn pointing up and then turned. Its corners at 14.8,-55 lie about 15 degrees off
  // the vertical at radius 57, so twelve turns of 30 degrees close the circle, and the six enamels
  // go round twice.
  const slice = (index: number) =>
    at(0, 0, inked('M0 0L-14.8 -55A57 57 0 0 1 14.8 -55Z', enamels[index % 6] ?? '', 1.4), 1, index * 30);
  // The extra 15 degrees puts a stud on each joint between slices, at radius 60.5, on the gold
  // ring left between 57 and 64.
  const stud = (index: number) => at(0, 0, disc(0, -60.5, 2.2, '#FFFBE0'), 1, index * 30 + 15);
  return (
    inked(circle(0, 0, 64), 'gold', 3) + repeat(12, slice) + repeat(12, stud) + halo(0, 0, 54, '#FFF3B0', 0.95, 0.3)
  );
}

/**
 * The small gold block at x 536 is painted before the cabinet, which ends at 544 and so hides its
 * left 8.
 */
const slotMachine = () =>
  [
    halo(320, 660, 290, LIGHT, 0.55),
    glow(320, 838, 270, 26, INK, 0.7),
    inked(roundRect(536, 696, 42, 52, 10), 'gold', 4),
    plate(96, 528, 448, 296, 16, ['#D8402C', '#7A1410', '']),
    inked(roundRect(80, 814, 480, 22, 7), 'gold', 4),
    at(320, 536, roof(400, 76, 44, ['#5FC8A0', '#1F8A6A', '#0B4438'])),
    at(320, 452, ingot(), 1.25) + sparkle(352, 440, 12),
    at(78, 572, lantern(), 0.85) + at(562, 572, lantern(), 0.85),
    plate(150, 549, 340, 50, 25, BLACK_LACQUER, 3),
    inked(roundRect(123, 629, 394, 158, 8), 'gold', 4),
    at(112, 900, heap(10, ingot()), 1.5) + at(528, 900, heap(8, ingot()), 1.5),
  ].join('');

function altar() {
  // The side, 16 thick, is painted first and the top ellipse then covers its upper edge. The
  // ellipse's upright radius is a fifth of rx, 34 for 170. A wider, lower step has to be painted
  // before the one above it.
  const step = (y: number, rx: number, top: Paint) =>
    inked(`M${290 - rx} ${y}v16a${rx} ${rx / 5} 0 0 0 ${2 * rx} 0v-16Z`, 'bronze', 3) +
    inked(`M${290 - rx} ${y}a${rx} ${rx / 5} 0 0 0 ${2 * rx} 0a${rx} ${rx / 5} 0 0 0 ${-2 * rx} 0Z`, top, 3);
  // Scatters by remainders and not by chance, so each run paints the same picture: index 3 gives x
  // 70 + 591 % 500 = 161, y 400 + 249 % 230 = 419 and size 4.
  const glint = (index: number) => sparkle(70 + ((index * 197) % 500), 400 + ((index * 83) % 230), 4 + (index % 3) * 3);
  const mist = cloud('#8E72D8', '#C8B4FF');
  return [
    halo(290, 550, 250, '#C890FF', 0.7) + repeat(16, glint),
    line(circle(290, 548, 142), COLOR.gold, 3, 0.8) + line(circle(290, 548, 130), COLOR.gold, 1.4, 0.6),
    at(100, 690, mist, 1.6) + at(500, 696, mist, 1.8),
    step(680, 170, 'red') + step(660, 124, 'gold') + glow(290, 660, 110, 20, '#FFFFFF', 0.8),
    plate(PANEL.x - 20, 728, PANEL.w + 40, 260, 4, BLACK_LACQUER, 3),
  ].join('');
}

/**
 * Petals are painted in the order of the angles: outer pair, inner pair, then the upright one,
 * which thus lies on top.
 */
const lilyPad = (x: number, y: number, scale: number, inBloom: boolean) =>
  at(
    x,
    y,
    inked('M0 0L20 -6A22 11 0 1 0 21 3Z', 'jade', 1.6) +
      (inBloom
        ? repeat(5, (petal) =>
            at(-2, -2, inked('M0 0C-7 -7 -5 -15 0 -20C5 -15 7 -7 0 0Z', 'peach', 1.4), 1, [-64, 64, -32, 32, 0][petal]),
          )
        : ''),
    scale,
  );

function pond() {
  // Joins the cells in the order of BOARD_CELLS and closes the loop from last to first, so the
  // road follows the rules when a cell moves. It runs 6 below each cell's own point.
  const track = `M${BOARD_CELLS.map(({ x, y }) => `${x} ${y + 6}`).join('L')}Z`;
  const water = roundRect(50, 312, 540, 432, 150);
  // The place in this list also decides the looks: index % 3 gives scale 0.8, 0.94 or 1.08, and
  // even indexes bloom. Inserting a pad in the middle changes those after it.
  const pads = [
    [100, 444],
    [548, 440],
    [90, 590],
    [556, 580],
    [214, 690],
    [430, 712],
    [214, 340],
    [410, 340],
    [478, 684],
    [160, 676],
  ];
  // The banks are strokes centred on the water's outline, painted before the water so that its
  // fill hides their inner half. The road goes over the pads. The two dark plates at 826 must
  // follow foot, which starts at 806 and would cover them.
  return [
    dusk(TABLE.y, 90, '0,.65 1,0'),
    at(548, 326, pavilion(SANDSTONE), 0.9) + at(78, 346, broadleaf(BLOSSOM, 3), 1.1),
    line(water, '#8A7A4A', 22) + line(water, '#EAD9A0', 17),
    path(water, rad(['#7FDCD8', '#35A8BC', '#1C6C98'], [0.5, 0.5, 0.62])) + path(water, clouds('#FFFFFF', 0.14)),
    pads.map(([x = 0, y = 0], index) => lilyPad(x, y, 0.8 + (index % 3) * 0.14, index % 2 === 0)).join(''),
    line(track, INK, 22) + line(track, '#B8301F', 18) + line(track, '#E9B87E', 11),
    glow(320, 566, 100, 44, INK, 0.45),
    at(320, 534, pedestal('red'), 1.12),
    at(70, 730, reeds(), 1.2) + at(572, 738, reeds(), 1.2) + at(92, 786, stone(), 0.9) + at(556, 792, bush(LEAVES)),
    foot(806),
    plate(62, 826, 244, 44, 22, BLACK_LACQUER, 2) + plate(334, 826, 244, 44, 22, BLACK_LACQUER, 2),
  ].join('');
}

/** A round stepping stone, 148 across, whose top lies around 0,0. */
const pedestal = (top: Paint) =>
  inked('M-72 0v16a72 42 0 0 0 144 0v-16Z', 'bronze', 5) +
  inked('M-72 0a72 42 0 0 0 144 0a72 42 0 0 0 -144 0Z', top, 5) +
  oval(0, 0, 60, 33, 'none', `stroke="${COLOR.gold}" stroke-width="3"`);

/**
 * The nine plants stand 64 apart, at heights cycling through 404, 418 and 432 because 37 % 3 is 1.
 * Index 5, for one, is a tuft at 384,432.
 */
const moleField = () =>
  [
    dusk(TABLE.y, 130, '0,.7 1,0'),
    repeat(9, (i) =>
      at(64 + i * 64, 404 + ((i * 37) % 3) * 14, i % 2 ? tuft('#8A7A2A') : flowers('#FFFFFF', LEAVES[0])),
    ),
    glow(320, 510, 290, 62, '#FFF0B0', 0.7),
    foot(570),
  ].join('');

/**
 * Cell n of the strip shows the digit n, so this string must keep counting order for glyphs and
 * pictures to match. Digit 3 is centred at 28 + 3 × 56 = 196 in a strip 560 wide.
 */
const GLYPHS = '0123456789';
const DRUM = [57, 122] as const;

export default [
  table('wheel', () => hall(TABLE.w, TABLE.h, 580, LACQUER), wheelStall),
  table('dice', () => path(rect(0, 0, TABLE.w, TABLE.h), '#6FAE52') + view(MEADOW, TABLE.w, 150), pond),
  table('whack', () => view(AUTUMN, TABLE.w, 220), moleField),
  panel('slot', () => hall(PANEL.w, PANEL.h, 500, QUALITY[3].ground), slotMachine),
  panel('rare', () => brocade(NIGHT, PANEL.h), altar),
  activityBanner('roster', {
    ground: () => brocade(QUALITY[2].ground),
    subject: () => halo(450, 100, 150, LIGHT, 0.8) + host('zhaoyun', 478) + at(372, 138, book('red', '将'), 1.4, -10),
  }),
  // The heads of the popups above the games.
  activityBanner('games_shop', {
    h: POPUP_BANNER,
    // Without the second argument the gradient would be laid over 190 and cut at 134, before its
    // dark end.
    ground: () => brocade(QUALITY[3].ground, POPUP_BANNER),
    subject: () =>
      halo(440, 70, 130, LIGHT, 0.8) +
      at(382, 96, treasureChest('violet'), 1.25) +
      figure('sunshangxiang', 474, 192, 1.25) +
      at(534, 112, heap(5, ingot()), 0.9),
  }),
  activityBanner('games_prizes', {
    h: POPUP_BANNER,
    ground: () => view(MEADOW, BANNER.w, 96),
    subject: () =>
      halo(440, 70, 130, LIGHT, 0.7) +
      figure('zhenji', 476, 192, 1.25) +
      at(378, 100, gift('red', ''), 1.2, -6) +
      at(414, 116, gift('blue', ''), 0.8, 6) +
      at(532, 112, heap(8, ingot()), 0.9),
  }),
  boxed(
    'res/ui/games/digits',
    [56 * GLYPHS.length, 64],
    () => repeat(GLYPHS.length, (digit) => digits(28 + digit * 56, 32, String(digit), 58)),
    { glyphs: GLYPHS, advance: 56, bleed: 0 },
  ),
  ...Object.entries({ wheel: '欢乐转盘', dice: '富甲天下', whack: '敲敲乐' }).map(([name, words]) =>
    brushWord(`youxi/title_${name}`, words, { size: 50 }),
  ),
  centred('youxi/bulb', [14, 14], () => inked(circle(0, 0, 5.5), 'bronze', 2)),
  centred('youxi/bulb_lit', [14, 14], () => halo(0, 0, 18, '#FFE9A0', 1, 0.2) + disc(0, 0, 6, '#FFFDF0')),
  centred('youxi/cell_light', [132, 132], () => halo(0, 0, 76, '#FFE070', 1, 0.62)),
  centred('youxi/cell_frame', [100, 100], () => {
    const frame = roundRect(-47, -47, 94, 94, 12);
    return (
      veil(frame, '#FFF6C0', 0.16) +
      line(frame, '#FFB020', 15, 0.45) +
      line(frame, '#FFD84A', 8) +
      line(frame, '#FFFFFF', 3.5)
    );
  }),
  centred('youxi/disc', [132, 132], prizeDisc),
  centred('youxi/chest', [84, 84], () => at(0, 0, treasureChest(), 1.3)),
  boxed('youxi/drum', DRUM, (w, h) => path(rect(0, 0, w, h), lin(['#2C0A09', '#7A1C15', '#2C0A09'], ACROSS)), {
    bleed: 0,
  }),
  boxed(
    'youxi/drum_shade',
    DRUM,
    (w, h) => path(rect(0, 0, w, h), fading('#0B0302', '0,.9 .28,0 .72,0 1,.9')) + line(rect(0, 0, w, h), INK, 3),
    { bleed: 0 },
  ),
  boxed(
    'youxi/lever',
    [36, 104],
    () => inked(roundRect(13, 20, 10, 84, 5), 'steel', 3) + inked(circle(18, 18, 16), 'red', 4),
  ),
  centred('youxi/stone', [148, 104], () => pedestal('silk'), { density: 1 }),
  centred('youxi/stone_gold', [148, 104], () => pedestal('gold'), { density: 1 }),
  centred('youxi/points', [46, 46], () => inked(starOutline(0, 1, 21), 'gold', 3)),
];
