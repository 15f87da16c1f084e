/*
 * Composes SVG markup for the scenes of a river war and exports them, with a silhouette and some
 * brush words, under their output paths. The four scenes build on `river`, which takes its own
 * size, horizon and sun, so one landscape serves a tall background, a stage and two banners. A
 * scene is a list of strings joined in order, and later entries are painted over earlier ones, so
 * moving an entry changes what hides what.
 */
import { BLUE_CLOTH, RED_CLOTH } from '../alliance/stronghold';
import { rect } from '../base/outlines';
import { INK } from '../base/palette';
import { at, disc, lin, line, oval, path, repeat } from '../base/svg';
import { blend, fading, glow } from '../base/washes';
import { championsCup } from '../championships/cup';
import { heap, ingot, treasureChest } from '../icons/money';
import { lacquerBar } from '../interface/blocks/grounds';
import { rays, sparkle } from '../interface/blocks/ornaments';
import { crossedSwords } from '../interface/motifs/war';
import { silhouetteOf } from '../interface/persons';
import { brushWord, brushWords } from '../interface/words/declareWords';
import { picture } from '../outputs';
import { corners } from '../scenery/backdrops.art';
import { junk, type Masonry, SANDSTONE, TRIM } from '../scenery/buildings';
import { flag, TIMBER, torch } from '../scenery/camp';
import { fleet } from '../scenery/fortresses';
import { mountain, type Ranges } from '../scenery/mountains';
import { cloud } from '../scenery/nature';
import { painting } from '../scenery/silk';
import { STAGE } from '../scenery/strip';

// The cross-server war is fought on the river below the Red Cliffs, at sunset.

const SKY = ['#4A2258', '#B23A46', '#F08A48', '#FFDC96'];
const WATER = ['#F2B070', '#5C9AA4', '#226482', '#123456'];
/**
 * `river` picks by position: 0 for the five low hills on the horizon, 1 for the left bank, 2 for
 * the right. Keep the order when changing colours.
 */
const CLIFFS: Ranges = [
  { body: ['#A8506A', '#C2666A', '#E08E74', '#F6BE8A'], shade: '#7A3458' },
  { body: ['#7A2A3C', '#A8403C', '#CE6A48', '#EEA470'], shade: '#4A1630' },
  { body: ['#521A2C', '#82282C', '#B04A36', '#D88454'], shade: '#300C1E' },
];
/**
 * The overrides must follow the spread, or the banner and roof of SANDSTONE would win.
 */
const RED_FLEET: Masonry = { ...SANDSTONE, banner: RED_CLOTH, roof: ['#E86A4A', '#B0301E', '#6A1610'] };
const BLUE_FLEET: Masonry = { ...SANDSTONE, banner: BLUE_CLOTH };

/** Sky, cliffs and water, with the sun at `sunX` and its track on the waves. */
function river(w: number, h: number, horizon: number, sunX: number): string {
  const depth = h - horizon;
  // `q` draws a crest and `t` mirrors its control point into a trough, so a wave is 4 * size wide.
  const wave = (index: number) => {
    // Scatters the waves without randomness, so each run draws the same ones. 0 lies near the
    // horizon, where waves are smallest. Index 1 gives 37 / 60, about 0.62.
    const far = ((index * 37) % 60) / 60;
    const size = 5 + 11 * far;
    return `M${(index * 97) % w} ${horizon + 8 + depth * far}q${size} ${-size / 2} ${2 * size} 0t${2 * size} 0`;
  };
  // The cliffs grow with the sky: a horizon of 270 gives 202.5, and the cap holds from about 294.
  const tall = Math.min(horizon * 0.75, 220);
  return [
    path(rect(0, 0, w, horizon), lin(SKY)),
    glow(sunX, horizon * 0.62, horizon * 0.7, horizon * 0.6, '#FFD27A', 0.8),
    disc(sunX, horizon * 0.62, horizon * 0.24, lin(['#FFF6C8', '#FFC466'])),
    repeat(5, (index) =>
      at(20 + (index * (w - 40)) / 4, horizon, mountain(190, tall * (index % 2 ? 0.5 : 0.3), 61 + index, CLIFFS[0])),
    ),
    at(16, horizon + 4, mountain(220, tall, 71, CLIFFS[1])) +
      at(w - 12, horizon + 4, mountain(230, tall * 1.08, 72, CLIFFS[2])),
    path(rect(0, horizon, w, depth), lin(WATER)),
    glow(sunX, horizon + depth * 0.4, 90, depth * 0.4, '#FFE2A0', 0.5),
    line(repeat(Math.round(depth / 6), wave), '#EAFBF2', 1.8, 0.4),
  ].join('');
}

/** A round floating stage with a carpet; whoever it carries stands on 0,0. */
function raft(carpet: readonly string[]): string {
  const edge = `stroke="${INK}" stroke-width="2.4"`;
  return [
    oval(0, 24, 112, 28, 'none', 'stroke="#EAFBF2" stroke-width="2.4" stroke-opacity=".6"'),
    path('M-96 0V18A96 25 0 0 0 96 18V0Z', lin([TIMBER[2], TIMBER[0], TIMBER[2]], [0, 0, 1, 0]), edge),
    oval(0, 0, 96, 25, lin(['#EBC88E', TIMBER[0]]), edge),
    oval(0, 0, 74, 17, lin(carpet), `stroke="${TRIM}" stroke-width="3"`),
    at(-84, 2, torch(), 0.72) + at(84, 2, torch(), 0.72),
  ].join('');
}

const ship = (masonry: Masonry) => fleet(masonry).keep();

const SILK = { w: 580, h: 848 };

function redCliffs(): string {
  const { w, h } = SILK;
  return [
    river(w, h, 270, w / 2),
    at(110, 136, cloud('#F6B48C', '#FFE2B8'), 1.1) + at(470, 122, cloud('#F6B48C', '#FFE2B8'), 0.9),
    at(84, 330, ship(RED_FLEET), 0.58) + at(w - 84, 330, ship(RED_FLEET), [-0.58, 0.58]),
    at(34, 386, junk(), 0.8) + at(w - 34, 392, junk(), [-0.8, 0.8]),
    at(216, 322, flag(RED_CLOTH), [-0.9, 0.9]) + at(364, 322, flag(RED_CLOTH), 0.9),
    at(w / 2, 330, raft(['#E8553A', '#A82418']), 1.16),
    at(104, 542, raft(['#A88AD8', '#5A3C94']), 0.98) + at(w - 104, 542, raft(['#5AA6D8', '#1E5A8A']), 0.98),
    lacquerBar(w, 92, 'bottom') + at(0, h - 110, lacquerBar(w, 110, 'top')),
  ].join('');
}

/** The deck of ships that are chained together. The header of a fight covers the sky. */
function deck(): string {
  const { w, h } = STAGE;
  const middle = w / 2;
  const bow = 476;
  const both = (x: number, y: number, drawing: string, scale: number) =>
    at(middle - x, y, drawing, scale) + at(middle + x, y, drawing, [-scale, scale]);
  // The planks spread towards the viewer, 42 apart at the bow and 88 at the lower edge. Index 8 is
  // upright; index 0 starts 336 left of the middle and ends 704 left of it.
  const seams = repeat(17, (index) => `M${middle + (index - 8) * 42} ${bow}L${middle + (index - 8) * 88} ${h}`);
  // One short cross cut per row. The step of 5 modulo 13 hops between columns -6 and 6, so that
  // neighbouring rows do not line up, and spacing and length grow with the distance from the bow.
  // Row 0 lies at 506, in column -6, and is 35.5 long.
  const joints = repeat(15, (index) => {
    const y = bow + 30 + index * 44;
    return `M${middle + (((index * 5) % 13) - 6) * (42 + (y - bow) * 0.07)} ${y}h${34 + (y - bow) * 0.05}`;
  });
  const posts = repeat(13, (index) => `M${20 + index * 50} ${bow + 4}v-34`);
  // The flat band reaches 176 and the river starts at 170, so no gap opens between them, and the
  // band has the first colour of the river's sky. The planks come after the river and hide waves
  // that run past the bow.
  return [
    path(rect(0, 0, w, 176), SKY[0] ?? INK) + at(0, 170, river(w, bow - 170, 200, middle)),
    both(226, bow - 40, ship(RED_FLEET), 0.66) + both(96, bow - 66, junk(), 0.6),
    path(rect(0, bow, w, h - bow), blend(['#C89A62', '#F4DDB0', '#E8C690', '#B88A58'], [0, 0.14, 0.6, 1])),
    line(seams, '#8A5A30', 2, 0.3) + line(joints, '#8A5A30', 2, 0.26),
    line(posts, INK, 9) + line(posts, '#B23624', 5.5),
    line(`M-4 ${bow - 26}H${w + 4}`, INK, 11) + line(`M-4 ${bow - 26}H${w + 4}`, '#D8502C', 7),
    line(`M-4 ${bow - 28}H${w + 4}`, '#FFB084', 1.6, 0.8),
    path(rect(0, bow, w, 26), fading(INK, '0,.3 1,0')),
    both(150, bow + 12, torch(), 0.95) + corners(),
  ].join('');
}

const BANNER = 572;

/**
 * The bar starts at 146 and hides the lower edge of the water, which ends at 150. Its height of
 * 124 completes the 270 given in the export.
 */
const twoFleets = () =>
  [
    river(BANNER, 150, 112, BANNER / 2),
    at(206, 138, ship(BLUE_FLEET), 0.34) + at(BANNER - 206, 138, ship(RED_FLEET), [-0.34, 0.34]),
    at(26, 144, flag(BLUE_CLOTH), 0.6) + at(BANNER - 26, 144, flag(RED_CLOTH), [-0.6, 0.6]),
    at(BANNER / 2, 80, crossedSwords(), 1.2),
    at(0, 146, lacquerBar(BANNER, 124, 'top')),
  ].join('');

/**
 * Sun, rays, raft and cup share x = 410. The dark wash ends at 320, to the left of them.
 */
const spoils = () =>
  [
    river(BANNER, 180, 120, 410),
    path(rect(0, 0, 320, 180), fading('#2C0A19', '0,.75 .6,.55 1,0', [0, 0, 1, 0])),
    rays(410, 96, 84, 16, 0.7),
    at(410, 146, raft(['#E8553A', '#A82418']), [1.3, 0.8]),
    at(410, 92, championsCup('霸'), 0.62) + at(346, 128, treasureChest(), 0.9) + at(474, 150, heap(6, ingot()), 0.7),
    sparkle(352, 62, 10) + sparkle(474, 76, 13),
  ].join('');

export default [
  painting('res/ui/kfz_chibi.png', SILK.w, SILK.h, redCliffs),
  painting('res/maps/lianhuan.png', STAGE.w, STAGE.h, deck),
  painting('res/ui/kfz_duizhen.png', BANNER, 270, twoFleets),
  painting('res/ui/kfz_zhanlipin.png', BANNER, 180, spoils),
  picture('res/ui/kfz_wuren.png', { w: 200, h: 200 }, () => silhouetteOf('zhaoyun', 100, 190, 0.9)),
  brushWord('word/kfz_duizhen', '对阵', { size: 40 }),
  ...brushWords({ kfz_tiaozhanliebiao: '挑战列表', kfz_jifenjiangli: '积分奖励' }, { size: 50, maxWidth: 216 }),
];
