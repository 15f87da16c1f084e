/*
 * Declares the surfaces that the rest of the interface lies on: sheets, plates, bars, pattern
 * tiles and shades. Pieces that must stretch go through sliced, whose margins keep the border
 * whole; pieces of fixed size go through boxed or centred. The functions at the top combine ready
 * blocks with a shadow, an ornament or a gradient, and the list passes them on as drawings, to be
 * called with the size of the declared box.
 */
import { gilt, raised, softShadow } from '../base/light';
import { begonia, hollowRect, rect } from '../base/outlines';
import { COLOR, type Enamel, LACQUER } from '../base/palette';
import { CLOUD_TILE, clouds, FRET_TILE, fret, WEAVE_TILE, weave } from '../base/patterns';
import { ACROSS, lin, line, path, rad, veil } from '../base/svg';
import { bead } from '../icons/marks';
import {
  band,
  board,
  card,
  dais,
  enamelPlate,
  framedCard,
  inset,
  lacquerBar,
  nameTag,
  plaque,
  plate,
  scrollRod,
  scrollSheet,
  well,
} from './blocks/grounds';
import { fittings, rays, ruyi, wire } from './blocks/ornaments';
import { boxed, centred, each, sliced } from './declare';

const NO_BLEED = { bleed: 0 };

/**
 * The box is one repeat of the pattern, so that copies laid side by side join without a seam;
 * another size would cut the motif. The fill is a function, called only when the tile is drawn.
 */
function tile(name: string, size: readonly [number, number], fill: () => string, alpha = 1) {
  return boxed(`res/ui/tile_${name}`, size, (w, h) => veil(rect(0, 0, w, h), fill(), alpha), NO_BLEED);
}

/**
 * Both ornaments are centred 18 from an end, within the side margins of 40, so a wider toast moves
 * them without stretching them. They stand at half the height, between the margins of 20, so a
 * height other than 80 would distort them.
 */
function toast(w: number, h: number): string {
  return framedCard(w, h) + ruyi(18, h / 2, 0.62, -90) + ruyi(w - 18, h / 2, 0.62, 90);
}

/**
 * The shadow is laid first and the plate covers it. Its rectangle starts 8 down and is h - 7 high,
 * so it ends 1 below the plate; the bleed of 14 in the declaration leaves room for the blur.
 */
function tooltip(w: number, h: number): string {
  return softShadow(hollowRect(4, 8, w - 8, h - 7, 10), 16, 0.6) + plate(w, h, { alpha: 1, r: 10 });
}

/**
 * The stops share one colour and differ only in opacity. At the declared width of 200 the line
 * fades in over the first 40, stays solid up to 160 and fades out over the rest.
 */
function divider(w: number, h: number): string {
  return path(
    rect(0, 0, w, h),
    lin(
      [
        ['#C39A61', 0, 0],
        ['#C39A61', 0.2],
        ['#C39A61', 0.8],
        ['#C39A61', 1, 0],
      ],
      ACROSS,
    ),
  );
}

/** The sheets: paper for dark ink, and brocade for light. */
const SCROLLS = { scroll: ['#FFFAEC', '#F3E2BC'], scroll_dark: ['#471A14', '#2A120E', '#1C0A08'] };

const ENAMEL_PLATES: Record<string, Enamel> = {
  hongdi: 'red',
  xiaoban11: 'green',
  lvditiao2: 'green',
  lvditiao: 'blue',
};

/**
 * Margins must leave something to stretch between them: the board, 200 wide with 64 on each side,
 * keeps 72. Where the side margins are 0, as in the bands, the whole width stretches. In selection
 * the lines of 10 and 6 overlap, so their opacity of 0.3 grows to 1 - 0.7 * 0.7 = 0.51 near the
 * bright line of 3 that is painted over them.
 */
export default [
  sliced('tongyong/board', [200, 200], 64, board, 24),
  tile('fret', [FRET_TILE, FRET_TILE], () => fret(COLOR.gold, 0.3)),
  tile('weave', [WEAVE_TILE, WEAVE_TILE], weave, 0.24),
  tile('clouds', [CLOUD_TILE.w, CLOUD_TILE.h], () => clouds(COLOR.gold, 0.13)),
  boxed('tongyong/plaque', [290, 68], plaque, { bleed: 38 }),
  boxed('tongyong/plaque_short', [190, 68], plaque, { bleed: 38 }),
  boxed('tongyong/plaque_long', [370, 68], plaque, { bleed: 38 }),

  sliced('tongyong/card', [96, 90], 18, card),
  sliced('tongyong/card_lit', [96, 90], 18, (w, h) => card(w, h, true)),
  sliced('tongyong/card_framed', [96, 90], 20, framedCard, 12),
  sliced('tongyong/xiaoban1', [96, 90], 18, card),
  sliced('tongyong/xiaoban7', [96, 64], 18, card),
  sliced('tongyong/xiaoban3', [480, 80], [20, 40, 20, 40], toast, 12),
  sliced('tongyong/well', [64, 64], 14, well),
  ...each('tongyong', SCROLLS, (name, face) =>
    sliced(name, [64, 72], [26, 14, 26, 14], (w, h) => scrollSheet(w, h, face), 2),
  ),
  sliced('tongyong/scroll_rod', [96, 28], [0, 32, 0, 32], scrollRod),
  centred('tongyong/knot', [24, 24], () => raised(path(begonia(0, 0, 10), gilt()), 0.8, 2) + bead(0, 0, 4, 'red')),

  sliced('tongyong/plate', [96, 64], 14, plate),
  sliced('tongyong/plate_soft', [96, 44], 14, (w, h) => plate(w, h, { alpha: 0.78, r: 7, rim: false })),
  sliced('tongyong/xiaodi2', [96, 49], 14, (w, h) => plate(w, h, { alpha: 1, r: 7 })),
  sliced('tongyong/heidi2', [96, 70], 14, (w, h) => plate(w, h, { alpha: 0.82 })),
  sliced('tongyong/xiaoban_qian', [120, 120], 24, tooltip, 14),
  sliced('tongyong/yuanbaodi', [250, 70], 16, (w, h) => plate(w, h, { alpha: 1 })),
  sliced('tongyong/tag', [60, 24], 8, nameTag, 0),
  ...each('tongyong', ENAMEL_PLATES, (name, enamel) =>
    sliced(name, [72, 28], 10, (w, h) => enamelPlate(w, h, enamel, 5)),
  ),
  sliced('tongyong/lacquer', [96, 96], 14, (w, h) => path(inset(w, h, 0, 9), lin(LACQUER)) + wire(0, 0, w, h, 9, 3)),
  sliced('tongyong/wordmapbg', [200, 200], 64, (w, h) => wire(0, 0, w, h, 14, 4.4) + fittings(w, h)),
  sliced(
    'tongyong/selection',
    [64, 64],
    20,
    (w, h) =>
      [10, 6].map((width) => line(inset(w, h, 0, 8), '#FFC65A', width, 0.3)).join('') +
      line(inset(w, h, 0, 8), '#FFF3C4', 3),
    6,
  ),

  sliced('tongyong/heidi', [16, 16], 4, (w, h) => path(rect(0, 0, w, h), '#000'), 0),
  sliced('tongyong/white', [16, 16], 4, (w, h) => path(rect(0, 0, w, h), '#fff'), 0),
  sliced('tongyong/heidi1', [250, 46], [4, 0, 4, 0], band, 0),
  sliced('tongyong/band_red', [250, 46], [4, 0, 4, 0], (w, h) => band(w, h, '#8A1A12', 1), 0),
  boxed('tongyong/divider', [200, 2], divider, NO_BLEED),
  boxed(
    'tongyong/shade',
    [16, 200],
    (w, h) =>
      path(
        rect(0, 0, w, h),
        lin([
          ['#1A0B08', 0, 0],
          ['#1A0B08', 0.3, 0.5],
          ['#1A0B08', 1, 0.9],
        ]),
      ),
    NO_BLEED,
  ),
  boxed(
    'tongyong/shine',
    [48, 48],
    (w, h) =>
      path(`M20 0H${w - 10}L18 ${h}H0Z`, '#FFF8DC', 'fill-opacity=".3"') +
      path(`M${w - 6} 0H${w}L28 ${h}H22Z`, '#FFF8DC', 'fill-opacity=".22"'),
    NO_BLEED,
  ),
  boxed(
    'res/zhaozi',
    [160, 284],
    (w, h) =>
      path(
        rect(0, 0, w, h),
        rad(
          [
            ['#120504', 0.55, 0],
            ['#120504', 1],
          ],
          [0.5, 0.5, 0.75],
        ),
      ),
    { bleed: 0, density: 1 },
  ),

  boxed('tongyong/bar_top', [640, 100], (w, h) => lacquerBar(w, h, 'bottom'), { bleed: 20 }),
  boxed('tongyong/bar_bottom', [640, 112], (w, h) => lacquerBar(w, h, 'top'), { bleed: 20 }),
  boxed('tongyong/xiaoban8', [640, 53], (w, h) => lacquerBar(w, h, 'bottom'), { bleed: 20 }),

  centred('tongyong/ruyi', [46, 36], () => ruyi(0, 0)),
  centred('tongyong/dais', [332, 92], () => dais(0, -4, 166), { bleed: 20 }),
  centred('res/ui/rays', [860, 860], () => rays(0, 0, 430), { bleed: 0, density: 0.5 }),
];
