/*
 * Draws the backgrounds, stage cards, floating terraces, captions and flickering fire of the
 * arena's windows, and exports them as one list. A Heights value holds the colours of a time of
 * day, so peaks and stageCard can paint the same scene at dawn or by night. The tall backgrounds
 * start with sky, then add mountains and ground towards the front, and end with lacquer that
 * covers the lower edges. Later strings lie on top, so the order within each list matters.
 */
import { inked } from '../base/materials';
import { rect } from '../base/outlines';
import { INK } from '../base/palette';
import { at, disc, lin, line, oval, path, repeat } from '../base/svg';
import { blend, fading, glow } from '../base/washes';
import { championsCup } from '../championships/cup';
import { looping } from '../effects/motion';
import { lookOf } from '../figures/cast/cast';
import { halfLength } from '../figures/cuts';
import { ink } from '../figures/pen/ink';
import { hangingBanner } from '../interface/blocks/badges';
import { lacquerBar } from '../interface/blocks/grounds';
import { rays } from '../interface/blocks/ornaments';
import { boxed, centred } from '../interface/declare';
import { brushWord, captions } from '../interface/words/declareWords';
import { picture } from '../outputs';
import { type Masonry, pavilion, SANDSTONE, storey, TRIM } from '../scenery/buildings';
import { drum, fire, flag, spearRack } from '../scenery/camp';
import { duellingRing } from '../scenery/layers';
import { MALACHITE, mountain, type Ranges } from '../scenery/mountains';
import { cloud, pine } from '../scenery/nature';
import { painting } from '../scenery/silk';

/** The silk of the arena's and the tournament's windows, and the lacquer at its head and foot. */
const SILK = { w: 580, h: 848 };
/**
 * With FOOT, this limits what can be seen of the scenes that end in bars: from 92 down to 848 -
 * 110 = 738.
 */
const HEAD = 92;
const FOOT = 110;
const MIDDLE = SILK.w / 2;

const RED_CLOTH = SANDSTONE.banner;
const GOLD_CLOTH = ['#FFD84A', '#D8901A'] as const;
/**
 * Same stonework as the sandstone buildings; only the roof is golden.
 */
const IMPERIAL: Masonry = { ...SANDSTONE, roof: ['#FFD970', '#E0A030', '#8E5414'] };

interface Heights {
  sky: readonly string[];
  orb: readonly string[];
  halo: string;
  /**
   * Ordered by distance: peaks uses entry 0 for the farthest mountains and entry 2 for the
   * nearest, so the array needs at least three.
   */
  ranges: Ranges;
  mist: string;
}

const DAWN: Heights = {
  sky: ['#F0B066', '#FAD796', '#FFEFC6', '#CFE6D4'],
  orb: ['#F0502E', '#F98E52'],
  halo: '#FFA45A',
  ranges: MALACHITE,
  mist: '#FFF6DC',
};

const NIGHT: Heights = {
  sky: ['#1C1646', '#3C2E7E', '#7A58A8', '#D89AB0'],
  orb: ['#FFFBE0', '#FFE2A0'],
  halo: '#FFE9B8',
  ranges: [
    { body: ['#5A56A8', '#6A62B0', '#8A72B8', '#B490C4'], shade: '#2E2A72' },
    { body: ['#2E3C94', '#4456A8', '#7470B8', '#B898C8'], shade: '#161C5C' },
    { body: ['#1C2670', '#2E4092', '#5A5CAA', '#A488C0'], shade: '#0C1044' },
  ],
  mist: '#E8C8E8',
};

/**
 * The last argument names the side that faces the scene: the lower one for the head, the upper one
 * for the foot. Call this after everything else, as it hides the feet of the nearest mountains.
 */
const bars = () => lacquerBar(SILK.w, HEAD, 'bottom') + at(0, SILK.h - FOOT, lacquerBar(SILK.w, FOOT, 'top'));

/**
 * The glow reaches three times as far as the orb. When h is less than the full height, the glow
 * may reach below the sky, as in the hall, where 170 + 270 = 440 passes 330; the paving drawn
 * later covers that part.
 */
function sky({ sky, orb, halo }: Heights, x: number, y: number, r: number, h = SILK.h) {
  return path(rect(0, 0, SILK.w, h), lin(sky)) + glow(x, y, r * 3, r * 3, halo, 0.7) + disc(x, y, r, lin(orb));
}

/** Peaks in a sea of clouds, between which the ladder's terraces float. */
function peaks(heights: Heights): string {
  const { ranges, mist } = heights;
  // The strip starts 110 above y and is 190 tall. Its densest point, at 58% of that, falls almost
  // exactly on y, so the mist is thickest where the mountains end.
  const mistAt = (y: number) => path(rect(0, y - 110, SILK.w, 190), fading(mist, '0,0 .58,.92 1,0'));
  const puff = (x: number, y: number, scale: number) => at(x, y, cloud(mist, '#FFFDF2'), scale);
  // Each band of mist follows the mountains it belongs to and precedes the nearer ones. It hides
  // the feet of the former and leaves the latter sharp, which gives the view its depth.
  return [
    sky(heights, 300, 190, 46),
    repeat(5, (index) => at(20 + index * 138, 420, mountain(190, index % 2 ? 190 : 140, 3 + index, ranges[0]))),
    mistAt(420),
    at(30, 600, mountain(230, 300, 11, ranges[1])) + at(560, 610, mountain(240, 330, 12, ranges[1])),
    at(300, 600, mountain(170, 150, 15, ranges[0])) + at(304, 462, pavilion(SANDSTONE), 0.42),
    mistAt(610),
    at(130, 790, mountain(260, 200, 13, ranges[2])) + at(480, 800, mountain(250, 190, 14, ranges[2])),
    mistAt(770),
    puff(110, 150, 1.3) + puff(470, 200, 1.1) + puff(350, 232, 0.8) + puff(250, 560, 1.2) + puff(320, 690, 1.6),
    bars(),
  ].join('');
}

function paving(top: number, colors: readonly string[]): string {
  // The gaps between courses grow towards the viewer: the first is 24 + 2.2 = 26.2, the last 24 +
  // 2.2 * 23 = 74.6. From a top of 330 the last course falls below the picture, which does no
  // harm.
  const courses = repeat(13, (row) => `M0 ${top + row * 24 + row * row * 2.2}H${SILK.w}`);
  // The joints spread from 40 apart at the top to 96 apart at the foot, with column 9 upright in
  // the middle. The outermost start 360 from the centre, beyond the half width of 290, so no
  // corner is left without lines.
  const joints = repeat(
    19,
    (column) => `M${MIDDLE + (column - 9) * 40} ${top}L${MIDDLE + (column - 9) * 96} ${SILK.h}`,
  );
  return path(rect(0, top, SILK.w, SILK.h - top), lin(colors)) + line(courses + joints, '#7A5A3A', 1.4, 0.22);
}

/**
 * Here x is the distance from the middle. The left copy is flipped, so the two sides face each
 * other as mirror images.
 */
const bothSides = (x: number, y: number, drawing: string, scale: number) =>
  at(MIDDLE + x, y, drawing, scale) + at(MIDDLE - x, y, drawing, [-scale, scale]);

/** The yard where the valour duels are fought. */
function yard(): string {
  // The sky ends and the paving begins at this line. The mountains stand on it too, so all three
  // move together.
  const top = 214;
  return [
    sky(DAWN, 500, 130, 26, top),
    repeat(5, (index) => at(10 + index * 140, top, mountain(190, index % 2 ? 110 : 84, 21 + index, MALACHITE[1]))),
    paving(top, ['#FBEFD2', '#EEDCB4', '#D2B88C', '#A4845E']),
    bothSides(96, top + 4, flag(RED_CLOTH), 0.66) + bothSides(270, top + 8, pine(['#1F6A4C', '#4AA070']), 0.9),
    at(MIDDLE, 520, duellingRing('#FFF6DC', '#B23624'), [1.1, 0.7]),
    bothSides(96, 500, drum(), 0.9) + bothSides(274, 510, spearRack(), 1),
    bars(),
  ].join('');
}

/**
 * The legs begin at -30, behind the bowl, which reaches down to -24, and the rim covers the bowl's
 * upper edge. 0,0 is on the ground between the feet, and no flames are included.
 */
function brazier(): string {
  return [
    inked('M-16 -30L-26 0H-18L-6 -30ZM16 -30L26 0H18L6 -30Z', 'bronze', 2.4),
    inked('M-30 -52H30Q28 -24 0 -24Q-28 -24 -30 -52Z', 'bronze', 2.4),
    inked(rect(-34, -57, 68, 8), 'gold', 2.4),
  ].join('');
}

/** The overlord's terrace before the judges' hall. */
function hall(): string {
  const top = 330;
  // The side is an oval 16 lower, painted before the top surface. The tiers are set at 372 and
  // 356, also 16 apart, so the lower edge of the upper tier rests on the surface of the other.
  const tier = (y: number, rx: number, ry: number) =>
    oval(
      MIDDLE,
      y + 16,
      rx,
      ry,
      lin(['#8A6C50', '#E0C396', '#8A6C50'], [0, 0, 1, 0]),
      `stroke="${INK}" stroke-width="2"`,
    ) + oval(MIDDLE, y, rx, ry, lin(['#FFF6DC', '#EAD2A2']), `stroke="${TRIM}" stroke-width="3"`);
  // Only sky and orb are replaced in a copy of DAWN, which the other scenes still use unchanged.
  // The taller mountains are at the two ends, since index % 4 is 0 for 0 and 4. This scene does
  // not use bars: one large panel from 560 down covers the end of the carpet, which runs on to
  // 620.
  return [
    sky(
      { ...DAWN, sky: ['#B8382A', '#F08A48', '#FAD796', '#FFEFC6'], orb: ['#FFF6C8', '#FFD27A'] },
      MIDDLE,
      170,
      90,
      top,
    ),
    rays(MIDDLE, 190, 290, 20, 0.5),
    repeat(5, (index) => at(10 + index * 140, top, mountain(210, index % 4 ? 130 : 210, 31 + index, MALACHITE[1]))),
    bothSides(200, top, storey(76, 40, 38, SANDSTONE), 1),
    at(MIDDLE, top - 112, storey(72, 30, 42, IMPERIAL), 1.2) + at(MIDDLE, top + 2, storey(116, 58, 42, IMPERIAL), 1.2),
    paving(top, ['#FBEFD2', '#E4CC9E', '#A4845E', '#4E2A1C']),
    bothSides(118, top + 14, flag(GOLD_CLOTH), 0.9),
    path(`M${MIDDLE - 50} 400H${MIDDLE + 50}L${MIDDLE + 110} 620H${MIDDLE - 110}Z`, lin(['#D8402C', '#8A1A14'])),
    tier(372, 150, 36) + tier(356, 112, 26),
    oval(MIDDLE, 356, 92, 19, lin(['#E8553A', '#A82418']), `stroke="${TRIM}" stroke-width="2"`),
    bothSides(196, 424, brazier(), 1),
    path(rect(0, 500, SILK.w, 70), fading('#2C0A09', '0,0 1,.6')),
    at(0, 560, lacquerBar(SILK.w, SILK.h - 560, 'top')),
  ].join('');
}

/** A terrace on a floating rock, with a carpet for whoever holds the place. */
function terrace(carpet: readonly string[]): string {
  // Shared outline for rock, rim and top. The shape spans -104 to 104 and -27 to 122, so the boxes
  // of 212 by 152 that place it at 106,29 leave 2 free at the sides and top and 1 below.
  const edge = `stroke="${INK}" stroke-width="2.4"`;
  return [
    path('M-98 8L-80 56L-52 68L-30 104L4 122L30 96L58 76L82 50L98 8Z', lin(['#4E8E9A', '#1F5478', '#123050']), edge),
    path(
      'M-104 0V18A104 27 0 0 0 104 18V0Z',
      blend(['#8A6C50', '#EAD2A2', '#7A5A3E'], [0, 0.4, 1], [0, 0, 1, 0]),
      edge,
    ),
    oval(0, 0, 104, 27, lin(['#FFF6DC', '#E4CC9E']), edge),
    oval(0, 0, 84, 19, lin(carpet), `stroke="${TRIM}" stroke-width="3"`),
    oval(0, 0, 66, 13, 'none', `stroke="${TRIM}" stroke-width="1.4" stroke-dasharray="7 4"`),
  ].join('');
}

const CARD = { w: 264, h: 164 };

/**
 * A second name decides the layout: two generals stand at 70 and 194, the second flipped to face
 * the first, while one alone stands in the middle.
 */
function stageCard(name: string, heights: Heights, generals: readonly [string] | readonly [string, string]) {
  // The general's name is the prefix for ids, which keeps the ids of two different generals on one
  // card apart.
  const figure = (general: string) => ink(halfLength(lookOf(general)), { outer: 2.1, idPrefix: general });
  const [first, second] = generals;
  // The dark fade starts at 108 and is solid from about 148, just above the generals' base line at
  // 150, so it must come after them to hide their lower edge.
  return picture(`res/ui/${name}.png`, CARD, () =>
    [
      path(rect(0, 0, CARD.w, CARD.h), lin(heights.sky)),
      rays(CARD.w / 2, 84, 150, 16, 0.7),
      repeat(3, (index) =>
        at(20 + index * 112, CARD.h, mountain(150, index % 2 ? 70 : 116, 41 + index, heights.ranges[1])),
      ),
      second
        ? at(70, CARD.h - 14, figure(first), 0.9) + at(CARD.w - 70, CARD.h - 14, figure(second), [-0.9, 0.9])
        : at(CARD.w / 2, CARD.h - 14, figure(first), 0.9),
      path(rect(0, CARD.h - 56, CARD.w, 56), fading('#2A0D0A', '0,0 .72,1 1,1')),
    ].join(''),
  );
}

const flicker = (time: number) => {
  // The sine repeats after a time of 1, so the last frame leads back into the first without a
  // jump. The lead starts a flame at a different point of the cycle.
  const swing = (lead: number) => Math.sin(2 * Math.PI * (time + lead));
  // Only the height pulses, by up to 16%, so the middle flame of 1.5 varies between 1.26 and 1.74.
  // The outer flames lean outwards by 9.8 degrees, swaying 6 either way.
  const tongue = (x: number, size: number, lead: number) =>
    at(x, 0, fire(), [size, size * (1 + 0.16 * swing(lead))], x * 0.7 + 6 * swing(lead + 0.3));
  // The leads are about a third of a cycle apart, which keeps the flames from rising together. The
  // large one comes last, in front.
  return tongue(-14, 1, 0.33) + tongue(14, 1, 0.66) + tongue(0, 1.5, 0);
};

export default [
  painting('res/ui/jjc_bg.png', SILK.w, SILK.h, () => peaks(DAWN)),
  painting('res/ui/shenwei_bg.png', SILK.w, SILK.h, () => peaks(NIGHT)),
  painting('res/ui/yongwu_bg.png', SILK.w, SILK.h, yard),
  painting('res/ui/bwdh_bg.png', SILK.w, SILK.h, hall),
  stageCard('yongwutu', DAWN, ['zhangfei', 'machao']),
  stageCard('shenweitu', NIGHT, ['lvbu']),
  boxed('leitai/terrace', [212, 152], () => at(106, 29, terrace(['#E8553A', '#A82418']))),
  boxed('leitai/terrace_own', [212, 152], () => at(106, 29, terrace(['#4CC48A', '#0F6B4C']))),
  centred('leitai/banner', [68, 96], () => at(0, 0, hangingBanner('red'), 0.66)),
  centred('leitai/cup', [270, 200], () => championsCup('霸')),
  looping('res/ani/effect_ui/huopen.ani', { w: 150, h: 150, density: 1.5, anchor: [75, 100] }, 8, 80, flicker),
  brushWord('word/bt_biwudahui', '比武大会', { size: 50, maxWidth: 216 }),
  brushWord('word/lishizuigao', '历史最高', { size: 92 }),
  ...captions({ bazhutu: '霸主', jianglitu: '奖励', shangdiantu: '商店' }, 18),
];
