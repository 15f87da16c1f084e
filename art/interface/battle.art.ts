/*
 * Declares what a fight shows on the screen: the bars over the fighters, speech bubbles, skill
 * ribbons, streaks, the boss's mask and the grounds behind a result. The helpers return SVG
 * strings, and the list at the end gives them names, sizes and colours, often the same shape twice
 * for one's own side and the foe's. Helpers that take a width and a height draw from the top left
 * corner; the others draw around the origin.
 */
import { word } from '../base/lettering';
import { halo } from '../base/light';
import { embossed, icon, inked } from '../base/materials';
import { rect, roundRect, starOutline } from '../base/outlines';
import { COLOR, INK } from '../base/palette';
import { clouds } from '../base/patterns';
import { ACROSS, at, disc, lin, line, path, rad } from '../base/svg';
import { crest, hangingBanner, ribbon, wings } from './blocks/badges';
import { rays } from './blocks/ornaments';
import { mirror } from './blocks/rounds';
import { boxed, centred, each, sliced } from './declare';
import { WORD_DENSITY } from './words/declareWords';

/**
 * The heights differ, so each bar carries its own, and the drawing function takes only the width
 * from its caller. At 66 the bars are 4 narrower than the frame hero_dicao.
 */
const UNIT_BARS = {
  hero_xuetiao: { h: 6, colors: ['#B4F4AE', '#35B46E', '#12704A'] },
  hero_xuetiao1: { h: 6, colors: ['#FFB09A', '#E8452F', '#9A1710'] },
  hero_nuqi: { h: 4, colors: ['#FFF3A8', '#FFB52E'] },
};

/** The bodies are centred in their boxes; the tail points down to the left. */
const BUBBLES = { ui_qipao1: [68, 32], ui_qipao2: [84, 48], ui_qipao3: [88, 68] } as const;
/**
 * Added below the body for the tail and above it as empty space, which keeps the body in the
 * middle: a body 32 high gets a box of 54.
 */
const TAIL = 11;

function bubble(w: number, h: number): string {
  // The tail starts one unit inside the body, so no gap can open between them. For a height of 32
  // the body spans 11 to 43, the tail begins at 42 and its tip lies at 53, just inside the box of
  // 54. The tail ends at x 28, within the left margin of 30 that the list sets, so it is not
  // stretched with the bubble.
  const outline = `${roundRect(0, TAIL, w, h, 10)}M14 ${TAIL + h - 1}H28L9 ${2 * TAIL + h - 1}Z`;
  return inked(outline, lin(['#FFFDF2', '#F6E7C6']), 3);
}

/** Flat, for one row of words: it must not hide the fighters around the crier, to whom its tail points. */
function battleCry(): string {
  const shape = starOutline(0, 0, 42, 15, 0.86);
  // The pale copy at 0.92 leaves a red border of the larger star around it.
  const burst = inked(shape, '#E8452F', 2) + at(0, 0, path(shape, rad(['#FFFDF2', '#FFE9A0'])), 0.92);
  // The burst is pressed to 0.38 of its height, from 42 to about 16 on either side. The tail is
  // drawn apart from it, so it is not flattened, and comes first, so the burst covers its root.
  return inked('M-32 4L-41 21L-16 10Z', '#FFE9A0', 1.6) + at(0, 0, burst, [1, 0.38]);
}

/** A gilt-edged ribbon with a swallow's tail, which flies to the right. */
function skillRibbon(w: number, h: number, colors: string[]): string {
  // The same outline serves twice: with 0 for the gold, and with 1.6 for the coloured face, which
  // leaves a thin gilt edge. The inset moves the notch right and the tip left.
  const outline = (inset: number) =>
    `M${2 * inset} ${inset}H${w - 11 - inset / 2}L${w - inset} ${h / 2}L${w - 11 - inset / 2} ${h - inset}H${2 * inset}L${8 + inset} ${h / 2}Z`;
  return inked(outline(0), 'gold', 1.6) + path(outline(1.6), lin(colors));
}

/** A streak that swells from nothing to an arrowhead at its right end. */
function trace(w: number, h: number, light: string, color: string, edge: string): string {
  const y = h / 2;
  // Makes a paint that starts at a quarter of its strength and is full from 0.4 of the width on;
  // the fill and the stroke both use it, so the edge fades with the body.
  const along = (paint: string) =>
    lin(
      [
        [paint, 0, 0.25],
        [paint, 0.4, 1],
      ],
      ACROSS,
    );
  // Starts as a point at the left, is 6.8 thick where it meets the head, and widens to nearly the
  // full height at the barbs. For a width of 128 the barbs stand at 109 and the tip at 128.
  const shape = `M0 ${y}L${w - 15} ${y - 3.4}L${w - 19} 1L${w} ${y}L${w - 19} ${h - 1}L${w - 15} ${y + 3.4}Z`;
  return (
    path(shape, along(color), `stroke="${along(edge)}" stroke-width="1.4" stroke-linejoin="round"`) +
    path(`M${w * 0.2} ${y}L${w - 14} ${y - 1.6}L${w - 5} ${y}L${w - 14} ${y + 1.6}Z`, light)
  );
}

/** The ground of a fight's result: a streak of light, or of smoke, across the screen. */
function resultGround(w: number, h: number, light: string, ground: string): string {
  // Transparent at both ends and even between a quarter and three quarters of the width, so the
  // streak has no hard edge left or right.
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
  // The band takes the middle three fifths: for a height of 300 it runs from 60 to 240, and the
  // halo shines out above and below it.
  const [top, height] = [h * 0.2, h * 0.6];
  // The round halo is widened by w / h to fill the box. The clouds are a pattern and cannot fade
  // by themselves, so a white streak with the same ends serves as their mask; its id must match
  // the url in the next line. The bright lines come last, over the clouds.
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
  // Only the left horn is drawn; its mirror image makes the right one. The horns come before the
  // face, which hides their roots.
  const horn = inked('M-12 -14C-24 -16 -29 -24 -27 -32 -22 -25 -16 -23 -7 -22Z', 'silk');
  // Holds the left eye together with the tusk below it, so both are mirrored in one step. It is
  // joined after the mouth, or the mouth would cover the tusks.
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

/**
 * Where a part reaches beyond its box, the declaration asks for a bleed, as the boss frame does
 * for its mask and wings. The large grounds under res/ui set the bleed to 0 and the density to 1.
 * The dusk is only 16 wide because it changes from top to bottom alone: clear at the top, opaque
 * from a quarter of the height.
 */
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
  centred('herotalk/ui_qipao4', [84, 44], battleCry, { density: 3 }),

  boxed('word/hero_skill', [152, 30], (w, h) => skillRibbon(w, h, ['#9A1E14', '#4A0A08']), { density: WORD_DENSITY }),
  boxed('word/hero_skill_own', [152, 30], (w, h) => skillRibbon(w, h, ['#14684A', '#062E22']), {
    density: WORD_DENSITY,
  }),
  boxed('hero/trace_own', [128, 18], (w, h) => trace(w, h, '#F2FFF0', '#2FD08A', '#07452E'), { bleed: 1 }),
  boxed('hero/trace_foe', [128, 18], (w, h) => trace(w, h, '#FFE9C8', '#F0452A', '#5A0A06'), { bleed: 1 }),
  centred('res/ui/qizhi', [208, 300], () => at(0, 0, hangingBanner('red'), 2)),
  centred('res/ui/qizhizi', [130, 130], () => word(0, 0, '战', 116)),
  boxed('res/ui/shenglidiban', [640, 300], (w, h) => resultGround(w, h, '#FFD87A', '#7A1410'), {
    bleed: 0,
    density: 1,
  }),
  boxed('res/ui/shibaidiban', [640, 300], (w, h) => resultGround(w, h, '#9DB4BF', '#1C262E'), { bleed: 0, density: 1 }),
  boxed(
    'res/ui/dusk',
    [16, 300],
    (w, h) =>
      path(
        rect(0, 0, w, h),
        lin([
          ['#16212A', 0, 0],
          ['#16212A', 0.25, 1],
          ['#2C4654', 0.55, 1],
        ]),
      ),
    { bleed: 0, density: 1 },
  ),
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
