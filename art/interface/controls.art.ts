/*
 * Draws the buttons, tabs, bars, signs and mirrors of the interface and exports them as one flat
 * list of pictures. Tables pair a picture name with an enamel or hold stroke paths, small
 * functions turn such values into a picture, and the list joins both. Drawings given to centred
 * lie around 0,0, while those given to boxed and sliced start at the top left corner of their box.
 */
import { word } from '../base/lettering';
import { halo } from '../base/light';
import { inked } from '../base/materials';
import type { Enamel } from '../base/palette';
import { at, lin, path, repeat } from '../base/svg';
import { barFill, barTrack, button, drawerTab, tab, tick } from './blocks/controls';
import { card, enamelPlate, well } from './blocks/grounds';
import { redDot, star } from './blocks/ornaments';
import { closeButton, medallion, mirror, sign } from './blocks/rounds';
import { boxed, centred, each, sliced } from './declare';

const BUTTONS: Record<string, Enamel> = {
  anniu1: 'green',
  anniu3b: 'red',
  button_gold: 'gold',
  button_blue: 'blue',
  button_grey: 'grey',
};
const BAR_FILLS: Record<string, Enamel> = {
  progress_1: 'green',
  progress_2: 'blue',
  progress_3: 'gold',
  progress_4: 'red',
};
/**
 * The second and fourth numbers are the side margins. A fill 28 wide keeps 10 at each end and
 * stretches the 8 between; the track shares these margins, so the ends still match when both are
 * stretched to one width.
 */
const BAR_GRID = [0, 10, 0, 10] as const;
const LOADING_BAR_GRID = [6, 16, 7, 6] as const;
const ENAMELS = ['red', 'green', 'blue', 'gold', 'violet', 'dark'] as const;

/**
 * Strokes are drawn around 0,0, ready for the middle of a button. The dots of question and
 * exclamation are lines only 0.1 long, which get their visible size from the stroke width.
 */
const SIGNS = {
  left: 'M5 -10L-6 0 5 10',
  right: 'M-5 -10L6 0 -5 10',
  tick: 'M-9 1L-3 8 9 -7',
  plus: 'M-9 0H9M0 -9V9',
  minus: 'M-9 0H9',
  question: 'M-6 -6C-6 -14 7 -14 7 -6 7 -1 0 -2 0 4M0 11.5V11.6',
  exclamation: 'M0 -11V3M0 11.5V11.6',
  back: 'M-4 -15L-14 -6 -4 3M-13 -6H3C17 -6 17 13 3 13H-5',
};

/**
 * The box is twice the radius, so r = 25 gives 50 by 50. One enamel colours both mirror and sign,
 * and the bleed of 14 replaces the 12 that boxed would give.
 */
function roundButton(name: string, r: number, strokes: string, enamel: Enamel = 'red') {
  return centred(`tongyong/${name}`, [2 * r, 2 * r], () => mirror(r, sign(strokes, enamel), { enamel }), { bleed: 14 });
}

/**
 * The sign lies around 0,0, hence its move to 23,22. It comes second so that it is painted over
 * the button.
 */
function stepButton(name: string, strokes: string) {
  return boxed(`tongyong/${name}`, [46, 44], (w, h) => button(w, h, 'gold') + at(w / 2, h / 2, sign(strokes, 'gold')));
}

/**
 * The halo's radius of 84 passes the half box of 54 by 30, which is the bleed in the picture's
 * declaration; change them together.
 */
function spinner(): string {
  // The path begins and ends close to 0,0, so that copies turned by 0, 120 and 240 degrees meet at
  // the hub. The stroke is painted before the fill, which hides its inner half and leaves 1.2 of
  // the 2.4 showing.
  const blade = path(
    'M0 -2C-8 -16 -2 -30 14 -32C30 -32 36 -18 28 -8C30 -20 18 -24 12 -18C8 -13 10 -6 0 -2Z',
    '#FFE9A0',
    'stroke="#4E0908" stroke-width="2.4" paint-order="stroke"',
  );
  return (
    halo(0, 0, 84, '#FFC65A', 0.5) +
    mirror(
      54,
      repeat(3, (i) => at(0, 0, blade, 1, i * 120)),
      { enamel: 'red', arcs: 12 },
    )
  );
}

const ARROW = 'M-17 -5H3V-13L18 0L3 13V5H-17Z';

/** Four corners of jade around the chosen cell: gold would be lost among the frames. */
function brackets(): string {
  // Only the top left corner is drawn; quarter turns about 0,0 give the others. They match because
  // it reaches 50 along both axes.
  const corner = inked('M-50 -22V-43L-43 -50H-22L-28 -42H-39L-42 -39V-28Z', lin(['#E4FFF0', '#4BE39A', '#17A862']), 4);
  return [0, 90, 180, 270].map((turn) => `<g transform="rotate(${turn})">${corner}</g>`).join('');
}

/**
 * boxed calls a drawing with w and h alone, so a block passed bare, such as card, keeps the
 * defaults of its further parameters; a block that needs more is wrapped in an arrow function. The
 * last argument of sliced is the bleed: 12 for the buttons, 0 for the bars, 4 where it is left
 * out.
 */
export default [
  ...each('tongyong', BUTTONS, (name, enamel) =>
    sliced(name, [164, 64], [14, 24, 14, 24], (w, h) => button(w, h, enamel), 12),
  ),
  sliced('tongyong/tab', [170, 52], [16, 20, 4, 20], (w, h) => tab(w, h, false)),
  sliced('tongyong/tab_selected', [170, 52], [16, 20, 4, 20], (w, h) => tab(w, h, true)),
  sliced('tongyong/hongdi4', [140, 60], 18, card),
  sliced('tongyong/hongdi4_selected', [140, 60], 18, (w, h) => enamelPlate(w, h, 'red', 8)),
  boxed('tongyong/drawer_tab', [70, 100], drawerTab),
  boxed('tongyong/drawer_point', [14, 24], (w, h) => inked(`M${w} 0V${h}L0 ${h / 2}Z`, 'gold')),

  sliced('tongyong/progress_track', [120, 20], BAR_GRID, barTrack, 0),
  ...each('tongyong', BAR_FILLS, (name, enamel) =>
    sliced(name, [28, 20], BAR_GRID, (w, h) => barFill(w, h, enamel), 0),
  ),
  sliced('res/progress_track', [120, 18], LOADING_BAR_GRID, barTrack, 0),
  sliced('res/progress_1', [120, 18], LOADING_BAR_GRID, (w, h) => barFill(w, h, 'gold'), 0),
  sliced('res/progress_2', [120, 18], LOADING_BAR_GRID, (w, h) => barFill(w, h, 'green'), 0),

  centred('tongyong/xxx', [50, 50], closeButton, { bleed: 14 }),
  roundButton('help', 25, SIGNS.question, 'blue'),
  roundButton('tanhao', 25, SIGNS.exclamation, 'blue'),
  roundButton('arrow_left', 27, SIGNS.left),
  roundButton('xiaojiantou', 27, SIGNS.right),
  roundButton('fanhui', 36, SIGNS.back),
  centred('tongyong/plus_small', [26, 26], () =>
    mirror(13, at(0, 0, sign(SIGNS.plus, 'green'), 0.62), { enamel: 'green' }),
  ),
  stepButton('plus', SIGNS.plus),
  stepButton('minus', SIGNS.minus),
  boxed('tongyong/step_ten', [78, 44], (w, h) => button(w, h, 'blue')),
  boxed('tongyong/check_off', [34, 34], well),
  boxed('tongyong/check_on', [34, 34], (w, h) => well(w, h) + tick(w)),

  centred('tongyong/ticked', [44, 44], () => mirror(22, sign(SIGNS.tick, 'green'), { enamel: 'green' })),
  centred('tongyong/brackets', [104, 104], brackets),

  centred('tongyong/hongdian', [24, 24], () => redDot(0, 0, 10.5)),
  centred('tongyong/star', [30, 30], () => star(0, 1, 14)),
  centred('tongyong/star_off', [30, 30], () => star(0, 1, 14, false)),
  centred('tongyong/xiaojiantou_lv', [38, 28], () => inked(ARROW, 'jade')),
  centred('tongyong/xiaojiantou_hong', [38, 28], () => inked(ARROW, lin(['#FF9A7A', '#E0402A', '#9A1A10']))),
  centred('tongyong/chevron', [18, 28], () => sign(SIGNS.right, 'gold', 3.6)),
  centred('tongyong/waiting', [108, 108], spinner, { bleed: 30 }),

  ...ENAMELS.flatMap((enamel) => [
    centred(`tongyong/mirror_${enamel}`, [100, 100], () => mirror(50, '', { enamel, arcs: 12, rim: 0.1 }), {
      bleed: 16,
    }),
    centred(`tongyong/medallion_${enamel}`, [76, 76], () => medallion(enamel), { bleed: 16 }),
  ]),
  centred('tongyong/daquan', [96, 96], () => mirror(48, '', { arcs: 12, rim: 0.1 }), { bleed: 16 }),
  centred('tongyong/mirror_small', [36, 36], () => mirror(18, '', { enamel: 'red' })),
  centred('tongyong/mirror_menu', [86, 86], () => mirror(43, '', { enamel: 'dark', rim: 0.085 }), { bleed: 16 }),
  centred('tongyong/mirror_menu_selected', [86, 86], () => mirror(43, '', { enamel: 'gold', rim: 0.085, glow: 0.95 }), {
    bleed: 16,
  }),
  centred('tongyong/mirror_large', [192, 192], () => mirror(96, '', { enamel: 'red', arcs: 18, glow: 0.9 }), {
    bleed: 34,
  }),
  ...each(
    'tongyong',
    { wei: ['魏', 'blue'], shu: ['蜀', 'green'], wu: ['吴', 'red'], qun: ['群', 'violet'] } as const,
    (name, [land, enamel]) =>
      centred(name, [54, 54], () => mirror(27, word(0, 0, land, 34), { enamel, rim: 0.1 }), { bleed: 14 }),
  ),
];
