import { word } from '../base/lettering';
import { halo } from '../base/light';
import { embossed, icon, inked } from '../base/materials';
import { rect, roundRect, starOutline } from '../base/outlines';
import { COLOR, INK } from '../base/palette';
import { clouds } from '../base/patterns';
import { ACROSS, at, disc, lin, line, path, rad, repeat } from '../base/svg';
import { crest, hangingBanner, ribbon, wings } from './blocks/badges';
import { rays } from './blocks/ornaments';
import { mirror } from './blocks/rounds';
import { boxed, centred, each, sliced } from './declare';
import { WORD_DENSITY } from './words/declareWords';

const UNIT_BARS = {
  hero_xuetiao: { h: 6, colors: ['#B4F4AE', '#35B46E', '#12704A'] },
  hero_xuetiao1: { h: 6, colors: ['#FFB09A', '#E8452F', '#9A1710'] },
  hero_nuqi: { h: 4, colors: ['#FFF3A8', '#FFB52E'] },
};

/** The bodies are centred in their boxes; the tail points down to the left. */
const BUBBLES = { ui_qipao1: [68, 32], ui_qipao2: [84, 48], ui_qipao3: [88, 68] } as const;
const TAIL = 11;

function bubble(w: number, h: number): string {
  const outline = `${roundRect(0, TAIL, w, h, 10)}M14 ${TAIL + h - 1}H28L9 ${2 * TAIL + h - 1}Z`;
  return inked(outline, lin(['#FFFDF2', '#F6E7C6']), 3);
}

/** Flat, for one row of words: it must not hide the fighters around the crier. */
function battleCry(): string {
  const shape = starOutline(0, 0, 42, 15, 0.84);
  return at(0, 0, inked(shape, '#E8452F', 2) + at(0, 0, path(shape, rad(['#FFFDF2', '#FFE9A0'])), 0.92), [1, 0.42]);
}

/** One sweep of a broad brush, dry at both ends. */
function skillStroke(w: number, h: number): string {
  const sweep = (color: string, alpha: number) =>
    lin(
      [
        [color, 0, 0],
        [color, 0.16, alpha],
        [color, 0.8, alpha],
        [color, 1, 0],
      ],
      ACROSS,
    );
  const body = `M0 ${h * 0.3}Q${w * 0.5} 0 ${w} ${h * 0.06}L${w * 0.96} ${h * 0.76}Q${w * 0.5} ${h * 0.8} ${w * 0.02} ${h}Z`;
  const hairs = repeat(7, (i) => {
    const y = h * (0.3 + i * 0.09);
    return path(
      `M${(i % 3) * 14} ${y}Q${w / 2} ${y - h * 0.22} ${w - (i % 2) * 30} ${y - h * 0.2}Q${w / 2} ${y - h * 0.19} 0 ${y}Z`,
      sweep('#FF8A4A', 0.4),
    );
  });
  return path(body, sweep('#FFD87A', 1)) + at(0, h * 0.04, path(body, sweep('#6A100C', 1)), [1, 0.92]) + hairs;
}

/** The ground of a fight's result: a streak of light, or of smoke, across the screen. */
function resultGround(w: number, h: number, light: string, ground: string): string {
  const across = (color: string, alpha: number) =>
    lin(
      [
        [color, 0, 0],
        [color, 0.25, alpha],
        [color, 0.75, alpha],
        [color, 1, 0],
      ],
      ACROSS,
    );
  const [top, height] = [h * 0.2, h * 0.6];
  return [
    at(w / 2, h / 2, halo(0, 0, h / 2, light, 0.7), [w / h, 1]),
    path(rect(0, top, w, height), across(ground, 0.96)),
    `<mask id="fade">${path(rect(0, top, w, height), across('#FFF', 1))}</mask>`,
    path(rect(0, top, w, height), clouds(light, 0.16), 'mask="url(#fade)"'),
    path(rect(0, top - 2, w, 4) + rect(0, top + height - 2, w, 4), across(light, 1)),
    path(rect(0, top + 8, w, 1) + rect(0, top + height - 9, w, 1), across(light, 0.5)),
  ].join('');
}

function bossMask(): string {
  const horn = inked('M-12 -14C-24 -16 -29 -24 -27 -32 -22 -25 -16 -23 -7 -22Z', 'silk');
  const eye = inked('M-16 -7L-3 -1C-7 5 -15 3 -16 -7Z', '#FFE46A', 2) + inked('M-11 13L-8 4 -4 13Z', 'white', 1.6);
  const face = inked('M0 -24C16 -24 23 -14 22 0 21 14 12 27 0 28 -12 27 -21 14 -22 0 -23 -14 -16 -24 0 -24Z', 'red');
  const mouth = inked('M-13 11Q0 15 13 11Q9 22 0 22T-13 11Z', '#3A0A08', 0);
  return (
    horn +
    at(0, 0, horn, [-1, 1]) +
    face +
    mouth +
    eye +
    at(0, 0, eye, [-1, 1]) +
    line('M-18 -12L-3 -5M18 -12L3 -5', INK, 3.4)
  );
}

export default [
  sliced(
    'hero/hero_dicao',
    [70, 16],
    [3, 5, 3, 5],
    (w, h) => path(roundRect(0, 0, w, h, 3.5), '#2A0F0A', 'stroke="#D9A552"'),
    1,
  ),
  ...each('hero', UNIT_BARS, (name, { h, colors }) =>
    sliced(name, [66, h], [2, 3, 2, 3], (w) => path(rect(0, 0, w, h), lin(colors)), 0),
  ),
  centred('hero/hero_bossxt', [28, 28], () => embossed(0, 0, 27, bossMask())),
  centred('tongyong/mowangtoutu', [60, 60], () => embossed(0, 0, 56, bossMask())),
  centred(
    'tongyong/bosskuang',
    [110, 110],
    () =>
      at(0, 0, wings(200, ['#5A100D', '#C2281D', '#FF9A7A']), [0.22, 0.46]) +
      mirror(50, '', { arcs: 12, rim: 0.1 }) +
      embossed(0, -50, 30, bossMask()),
    { bleed: 22 },
  ),

  ...each('herotalk', BUBBLES, (name, [w, h]) =>
    boxed(name, [w, h + 2 * TAIL], () => bubble(w, h), { grid: [TAIL + 12, 12, TAIL + 12, 30], bleed: 2, density: 3 }),
  ),
  centred('herotalk/ui_qipao4', [84, 36], battleCry, { density: 3 }),

  boxed('word/hero_skill', [400, 110], skillStroke, { density: WORD_DENSITY }),
  centred('res/ui/qizhi', [208, 300], () => at(0, 0, hangingBanner('red'), 2)),
  centred('res/ui/qizhizi', [130, 130], () => word(0, 0, '战', 116)),
  boxed('res/ui/shenglidiban', [640, 300], (w, h) => resultGround(w, h, '#FFD87A', '#7A1410'), {
    bleed: 0,
    density: 1,
  }),
  boxed('res/ui/shibaidiban', [640, 300], (w, h) => resultGround(w, h, '#9DB4BF', '#1C262E'), { bleed: 0, density: 1 }),
  centred('tongyong/shenglidiban1', [420, 90], () => ribbon(420, 72, 'red')),

  centred('tongyong/zhengzhan', [120, 120], () => icon('crossed-swords', 0, 0, 112, 'steel', { line: 14 })),
  centred('tongyong/dadiban', [88, 88], () => mirror(44, '', { enamel: 'red', arcs: 12, glow: 0.4 }), { bleed: 16 }),
  centred('tongyong/zhan', [64, 64], () => word(0, 0, '战', 56)),
  centred('tongyong/daquanxuanzhong', [120, 120], () =>
    disc(
      0,
      0,
      60,
      rad([
        [COLOR.gold, 0.62, 0],
        ['#FFF3C4', 0.8, 1],
        ['#FF9A2E', 1, 0],
      ]),
    ),
  ),
  centred('tongyong/phb_xiushi', [220, 220], () => rays(0, 0, 110, 14, 0.7), { bleed: 0 }),
  centred('tongyong/wenhao', [60, 66], () => crest('dark', word(0, -1, '?', 40, { font: 'serif' }))),
];
