/*
 * Builds isolated emblems, most of them around the point 0,0 so that `centred` can place them by
 * their middle, and a few from the top left corner through `boxed`. The painters return SVG
 * strings whose order is the order of painting: glow first, then the motif, then sparkles or
 * words. Tournament badges come from a table of words and enamels, so their look is settled by
 * data. `shining` gives two of the emblems the same light and relief.
 */
import { word } from '../../base/lettering';
import { halo } from '../../base/light';
import { embossed } from '../../base/materials';
import { rect } from '../../base/outlines';
import { COLOR, type Enamel } from '../../base/palette';
import { clouds } from '../../base/patterns';
import { ACROSS, at, lin, path } from '../../base/svg';
import { glow } from '../../base/washes';
import { book } from '../../icons/papers';
import { gateTower, rampart, SANDSTONE } from '../../scenery/buildings';
import { flag } from '../../scenery/camp';
import { vista } from '../../scenery/layers';
import { ribbon, wings } from '../blocks/badges';
import { band, enamelPlate, inset } from '../blocks/grounds';
import { sparkle } from '../blocks/ornaments';
import { mirror } from '../blocks/rounds';
import { boxed, centred, each } from '../declare';
import { letter, scroll } from '../motifs/papers';
import { character, DEEP_RED, upArrow } from '../motifs/parts';
import { cards } from '../motifs/riches';
import { figure, silhouetteOf } from '../persons';
import { WORD_DENSITY } from '../words/declareWords';

// Single pictures that stand free: on a window, a card or the dimmed screen.

const PLACINGS: Record<string, readonly [words: string, enamel: Enamel]> = {
  guanjun: ['冠军', 'red'],
  yajun: ['亚军', 'violet'],
  siqiang: ['四强', 'blue'],
  baqiang: ['八强', 'green'],
  '16qiang': ['16强', 'dark'],
  '32qiang': ['32强', 'dark'],
  '64qiang': ['64强', 'dark'],
};

/**
 * The enamel decides the rank's whole look. 'dark' means no wings and smaller serif letters in
 * silver, so '16强' is set at 26; the other enamels get wings and the default lettering at 32. A
 * new row in the table needs no change here unless it wants a third look.
 */
function placing(words: string, enamel: Enamel): string {
  const winged = enamel === 'dark' ? '' : at(0, 0, wings(50), [0.3, 0.44]);
  const look = enamel === 'dark' ? ({ font: 'serif', metal: 'silver' } as const) : {};
  return winged + mirror(40, '', { enamel, arcs: 12, rim: 0.1 }) + word(0, 0, words, enamel === 'dark' ? 26 : 32, look);
}

function capturedCity(): string {
  // The sign of x mirrors the flags: those at -156 and -100 get a horizontal scale of -0.56, those
  // at 100 and 156 get 0.56, so the two pairs are symmetrical about the gate.
  const banners = [-156, -100, 100, 156]
    .map((x) => at(x, -56, flag(['#3DA86A', '#0F5C3E']), [Math.sign(x) * 0.56, 0.56]))
    .join('');
  // Banners come before rampart and tower, which hide the feet of the poles. The group is built
  // around its own ground line and moved down by 108 as a whole in the next step.
  const city = glow(0, 4, 230, 18, '#1A1410', 0.7) + banners + rampart(186, 62, SANDSTONE) + gateTower(SANDSTONE);
  return halo(0, 0, 130, '#FFC65A', 0.7) + at(0, 108, city) + sparkle(-90, -80, 14) + sparkle(104, -60, 11);
}

/**
 * Expects a motif drawn around 0,0, since the halo and the embossing are both centred there. The
 * sparkles are added after the embossing and so take no relief from it.
 */
function shining(motif: string): string {
  return halo(0, 0, 110, '#FFC65A', 0.7) + embossed(0, 0, 160, motif) + sparkle(66, -66, 16) + sparkle(-74, 40, 11);
}

/**
 * The pattern is inset by 6 to leave a plain red margin, and the seal goes on last so that no
 * clouds cross it.
 */
function cardBack(w: number, h: number): string {
  const seal = at(w / 2, h / 2, mirror(38, word(0, 0, '符', 46), { enamel: 'dark', arcs: 12, rim: 0.1 }));
  return enamelPlate(w, h, 'red', 10) + path(inset(w, h, 6, 8), clouds(COLOR.gold, 0.3)) + seal;
}

/** One half of a banner: it fades out to the left, and meets its mirror image on the right. */
function halfBanner(w: number, h: number): string {
  // The stops are colour, position and opacity: clear at the left edge, 0.95 from 30 % of the
  // width onwards. At 300 wide the fade ends at x = 90, and the right edge is at full strength for
  // the join.
  const fading = (color: string) =>
    lin(
      [
        [color, 0, 0],
        [color, 0.3, 0.95],
        [color, 1, 0.95],
      ],
      ACROSS,
    );
  // The two gold rules are one path with one fade, so they vanish in step with the dark ground. At
  // a height of 60 they cover 0 to 2.5 and 57.5 to 60.
  return (
    path(rect(0, 0, w, h), fading('#1E0907')) + path(rect(0, 0, w, 2.5) + rect(0, h - 2.5, w, 2.5), fading('#FFD87A'))
  );
}

/**
 * The figure is added after the scroll and overlaps it wherever the two meet; the halo stays
 * centred between them.
 */
function nameScroll(): string {
  const paper = embossed(108, 10, 190, scroll(character('名', 0, 28, DEEP_RED)));
  return halo(0, 0, 150, '#FFC65A', 0.6) + paper + figure('daqiao', -70, 126, -1.56);
}

/**
 * Wings, medallion and ribbon are stacked in that order: the medallion covers the roots of the
 * wings, and the ribbon 96 below the centre covers its lower rim.
 */
function freeVip(): string {
  return (
    wings(40) +
    mirror(70, word(0, 0, 'VIP', 50, { font: 'serif' }), { enamel: 'red', arcs: 16, glow: 0.9, rim: 0.1 }) +
    at(0, 96, ribbon(440, 76, 'red') + word(0, 0, '登录即送特权', 54))
  );
}

/**
 * Keys of the table become file names under res/ui, so renaming a key renames the picture that the
 * game looks up.
 */
export default [
  ...each('res/ui', PLACINGS, (name, [words, enamel]) => centred(name, [124, 90], () => placing(words, enamel))),
  centred('res/ui/UI_zhanhoutu', [440, 260], capturedCity, { density: 1.5 }),
  centred(
    'res/ui/worldmap_zhongyuan',
    [200, 200],
    () => mirror(100, vista(0, 0, 82), { enamel: 'green', arcs: 18, rim: 0.09 }),
    { bleed: 22, density: 1.5 },
  ),
  centred('res/ui/wujiangjingyantu', [220, 220], () => shining(book('jade', '武') + upArrow(19, 16)), { density: 1.5 }),
  centred('res/ui/putongzhaomutu', [220, 220], () => shining(cards()), { density: 1.5 }),
  centred('res/ui/youjiantu', [180, 150], () => embossed(0, 0, 170, letter())),
  centred('res/ui/gaimingzitu', [400, 300], nameScroll, { density: 1.5 }),
  centred('res/ui/dengluviptu', [460, 280], freeVip, { density: 1.5 }),
  centred(
    '1.3/yincangboss',
    [200, 220],
    () => silhouetteOf('lvbu', 0, 104, 1.1) + word(0, 10, '?', 70, { font: 'serif' }),
    { density: 1.5 },
  ),
  boxed('tongyong/xiaoban17', [130, 180], cardBack),
  boxed('tongyong/topbar', [300, 60], halfBanner, { bleed: 0 }),
  boxed(
    'word/sczhuangbei',
    [480, 56],
    (w, h) => band(w, h, '#8A1A12', 1) + word(40, h / 2, '首充送橙装 战力', 34, { align: 'start' }),
    { bleed: 0, density: WORD_DENSITY },
  ),
];
