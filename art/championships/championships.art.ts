/*
 * Draws the backdrops, the poster and the small parts of the championship screens, and declares
 * them in the default export, which the catalogue gathers and registers by name. A backdrop flows
 * from an `Hour`, a set of colours, through `hub`, which stacks the layers from far to near;
 * `skyline` is shared with the poster. The constants here hold only colours, sizes and path data.
 * Anything with a gradient in it is made inside a drawing function, because definitions leave with
 * the page that used them.
 */
import { word } from '../base/lettering';
import { rect, roundRect } from '../base/outlines';
import { COLOR, INK } from '../base/palette';
import { clouds } from '../base/patterns';
import { ACROSS, at, clip, disc, lin, line, oval, path, repeat, veil } from '../base/svg';
import { fading, glow } from '../base/washes';
import { lookOf } from '../figures/cast/cast';
import { halfLength } from '../figures/cuts';
import { ink } from '../figures/pen/ink';
import { ribbon, wings } from '../interface/blocks/badges';
import { enamelPlate, inset, lacquerBar } from '../interface/blocks/grounds';
import { rays, sparkle } from '../interface/blocks/ornaments';
import { boxed, centred, sliced } from '../interface/declare';
import { trophy } from '../interface/motifs/war';
import { brushWord, captions } from '../interface/words/declareWords';
import { type Masonry, rampart, SANDSTONE, storey, TRIM } from '../scenery/buildings';
import { drum, flag } from '../scenery/camp';
import { MALACHITE, mountain, type Ranges } from '../scenery/mountains';
import { cloud } from '../scenery/nature';
import { painting } from '../scenery/silk';
import { STAGE } from '../scenery/strip';
import { championsCup } from './cup';

const MIDDLE = STAGE.w / 2;
/** Where the palace stands, the champion's feet, and the upper edges of the bracket's cloth and of the foot bar. */
const Y = { horizon: 340, feet: 372, cloth: 496, foot: 1026 };

const PALACE: Masonry = { ...SANDSTONE, roof: ['#FFD970', '#E0A030', '#8E5414'] };

/**
 * The colours in which the two backdrops differ; the shapes are the same for both. Most lists run
 * from top to bottom with evenly spread stops. The third sky colour also tints the glow on the
 * cloth, so a shorter `sky` would fall back to gold there.
 */
interface Hour {
  sky: readonly string[];
  orb: readonly string[];
  ridge: Ranges[number];
  mist: string;
  ground: readonly string[];
  banner: readonly [string, string];
  cloth: readonly string[];
}

const SUNSET: Hour = {
  sky: ['#6E1612', '#D8502C', '#F8B060', '#FFEFC6'],
  orb: ['#FFF6C8', '#FFD27A'],
  ridge: MALACHITE[1],
  mist: '#FFF0CE',
  ground: ['#FBEFD2', '#D8B884', '#8A5A3A'],
  banner: ['#D8402C', '#7A1410'],
  cloth: ['#5A130E', '#340B09', '#230706'],
};

const MIDNIGHT: Hour = {
  sky: ['#100E34', '#2A2672', '#6A52A8', '#E0A8B4'],
  orb: ['#FFFBE0', '#FFE2A0'],
  ridge: { body: ['#2E3C94', '#4456A8', '#7470B8', '#B898C8'], shade: '#161C5C' },
  mist: '#E8D0F0',
  ground: ['#E4D6EC', '#9A8CC0', '#463C7E'],
  banner: ['#FFD84A', '#D8901A'],
  cloth: ['#22246A', '#151644', '#0C0C28'],
};

/**
 * Takes a drawing made around 0,0 and sets it down twice, the left copy flipped by a negative
 * horizontal scale. With x = 128 the copies stand 128 to either side of `middle`. Writing inside
 * such a drawing would read backwards on the left.
 */
const mirrored = (x: number, y: number, drawing: string, scale: number, middle = MIDDLE) =>
  at(middle + x, y, drawing, scale) + at(middle - x, y, drawing, [-scale, scale]);

/**
 * `h` is the line on which the mountains stand, not the height of the picture. The five stand at
 * 0, w/4, w/2, 3w/4 and w; `index % 4` is 0 for the first and last, which get 0.62 of `h`, and the
 * three between get 0.3. For h = 340 that is about 211 against 102, which keeps the middle open
 * for the orb.
 */
function skyline({ sky, orb, ridge }: Hour, w: number, h: number, orbY: number, orbR: number): string {
  return [
    path(rect(0, 0, w, h), lin(sky)),
    rays(w / 2, orbY, w / 2, 22, 0.5),
    glow(w / 2, orbY, orbR * 2.2, orbR * 2.2, '#FFE9B8', 0.7) + disc(w / 2, orbY, orbR, lin(orb)),
    repeat(5, (index) => at((index * w) / 4, h, mountain(220, h * (index % 4 ? 0.3 : 0.62), 51 + index, ridge))),
  ].join('');
}

/**
 * The widest and lowest tier comes first, since each higher one covers part of the one below. A
 * tier is two equal ovals: the side, 18 lower, of which the top leaves only a crescent visible.
 * The lowest side ends at 372 + 44 + 18 + 44 = 478, still above the cloth at 496.
 */
function terrace(): string {
  const edge = `stroke="${INK}" stroke-width="2"`;
  const tier = (y: number, rx: number, ry: number) =>
    oval(MIDDLE, y + 18, rx, ry, lin(['#8A6C50', '#EAD2A2', '#8A6C50'], ACROSS), edge) +
    oval(MIDDLE, y, rx, ry, lin(['#FFF6DC', '#EAD2A2']), `stroke="${TRIM}" stroke-width="3"`);
  const carpet = oval(MIDDLE, Y.feet, 96, 18, lin(['#E8553A', '#A82418']), `stroke="${TRIM}" stroke-width="2"`);
  return tier(Y.feet + 44, 226, 44) + tier(Y.feet + 20, 170, 34) + tier(Y.feet, 118, 25) + carpet;
}

/** The champion's terrace before the palace wall, and beneath it the brocade on which the bracket hangs. */
function hub(hour: Hour): string {
  const cloth = rect(0, Y.cloth, STAGE.w, STAGE.h - Y.cloth);
  // The order is what hides the joins. The orb reaches down to 250 + 104 = 354, and the ground,
  // painted later from 340 on, cuts it off at the horizon. The cloth likewise covers whatever
  // hangs below 496, and the trim from 492 to 499 lies over that edge.
  return [
    skyline(hour, STAGE.w, Y.horizon, 250, 104),
    mirrored(190, 176, cloud(hour.mist, '#FFFDF2'), 0.9),
    at(MIDDLE, Y.horizon, rampart(330, 34, SANDSTONE)),
    mirrored(172, Y.horizon - 30, storey(52, 34, 34, PALACE), 1),
    path(rect(0, Y.horizon, STAGE.w, Y.cloth - Y.horizon), lin(hour.ground)),
    mirrored(128, Y.feet - 4, flag(hour.banner), 0.8),
    terrace(),
    mirrored(262, 478, drum(), 1.3),
    path(cloth, lin(hour.cloth)) + path(cloth, clouds(COLOR.gold, 0.13)),
    glow(MIDDLE, 740, 150, 300, hour.sky[2] ?? COLOR.gold, 0.3),
    path(rect(0, Y.cloth - 4, STAGE.w, 7), lin(['#FFF0BE', COLOR.bronze, '#8A5418']), `stroke="${INK}"`),
    at(0, Y.foot, lacquerBar(STAGE.w, STAGE.h - Y.foot, 'top')),
  ].join('');
}

const POSTER = { w: 568, h: 256 };

/**
 * The left general is flipped by a negative scale. Both land in one document, so each passes its
 * name as `idPrefix` to keep their ids apart. The dark band begins at 256 - 70 = 186 and is solid
 * from its half, 221, which hides the lower ends of the figures standing at 224.
 */
function groupStage(): string {
  const { w, h } = POSTER;
  const general = (name: string) => ink(halfLength(lookOf(name)), { outer: 2.1, idPrefix: name });
  return [
    skyline(SUNSET, w, h, 128, 62),
    at(116, h - 32, general('guanyu'), [-1.25, 1.25]) + at(w - 116, h - 32, general('lvbu'), 1.25),
    word(w / 2, 124, '战', 104),
    path(rect(0, h - 70, w, 70), fading('#2A0D0A', '0,0 .5,1 1,1')),
    path(rect(0, h - 3, w, 3), COLOR.bronze),
  ].join('');
}

/**
 * The rim of the red slot is painted before the plate, which covers the inner half of the stroke
 * and leaves a faint edge of about 3.5 outside. The dark slot has none.
 */
function slot(w: number, h: number, enamel: 'red' | 'dark'): string {
  const rim = enamel === 'red' ? line(inset(w, h, 0, 9), '#FFC65A', 7, 0.35) : '';
  const heading = veil(roundRect(5, 5, w - 10, 26, 5), '#120504', 0.45);
  return rim + enamelPlate(w, h, enamel, 9) + heading;
}

/** A past champion's place of honour: wings for his head, and his cup. */
function tablet(w: number, h: number): string {
  const inside = inset(w, h, 5, 7);
  return [
    enamelPlate(w, h, 'red', 10),
    path(inside, fading('#2A0806', '0,.1 .5,.6 1,.25', ACROSS)) + path(inside, clouds(COLOR.gold, 0.14)),
    clip(inside, rays(100, h / 2, 110, 16, 0.6)),
    at(100, h / 2, wings(70), [0.42, 0.52]),
    at(w - 60, 48, trophy('霸'), 1.15) + sparkle(w - 26, 24, 8),
  ].join('');
}

/** The two corners of a match, with the ribbon for its stage. */
function versus(w: number, h: number): string {
  const whole = roundRect(0, 0, w, h, 7);
  const seam = `M${w / 2 + 14} 0L${w / 2 - 14} ${h}`;
  // The whole plate is red first; the blue then reuses the seam as its left edge and closes along
  // the right side. For w = 528 and h = 140 the seam runs from 278,0 to 250,140. The blue has
  // square corners, so the clip below has to round them.
  const corners =
    path(whole, lin(['#B8281C', '#5A120C'], ACROSS)) + path(`${seam}H${w}V0Z`, lin(['#10244E', '#2466A8'], ACROSS));
  return [
    clip(whole, corners + path(whole, clouds(COLOR.gold, 0.14)) + line(seam, TRIM, 3)),
    line(whole, INK, 1.6),
    glow(w / 2, 104, 44, 36, '#FFC65A', 0.6) + word(w / 2, 104, 'VS', 34, { font: 'serif' }),
    at(w / 2, 21, ribbon(230, 38, 'red')),
  ].join('');
}

/**
 * The line enters at the left, bends at 32,8 and leaves at the bottom. The bend is the centre of
 * the 16 by 16 corner that slicing keeps unstretched, and even the widest stroke, 13, stays inside
 * it, from 1.5 to 14.5.
 */
const ELBOW = 'M0 8H32V40';

/**
 * Names must be unique among all declarations, or the catalogue throws while loading. Names that
 * begin with `res/` get no atlas of their own, whereas the `zhengba/` ones share one named after
 * that folder, unless the table of first skins says otherwise.
 */
export default [
  painting('res/ui/bg_txdy.png', STAGE.w, STAGE.h, () => hub(SUNSET)),
  painting('res/ui/bg_qfzb.png', STAGE.w, STAGE.h, () => hub(MIDNIGHT)),
  painting('res/ui/txdy_xiaozu.png', POSTER.w, POSTER.h, groupStage),
  boxed('zhengba/slot', [206, 114], (w, h) => slot(w, h, 'dark')),
  boxed('zhengba/slot_lit', [206, 114], (w, h) => slot(w, h, 'red')),
  boxed(
    'zhengba/plate',
    [300, 88],
    (w, h) => enamelPlate(w, h, 'red', 14) + path(inset(w, h, 5, 10), clouds(COLOR.gold, 0.16)),
  ),
  boxed('zhengba/tablet', [540, 122], tablet, { bleed: 4 }),
  boxed('zhengba/versus', [528, 140], versus, { bleed: 4 }),
  centred('zhengba/cup', [270, 200], () => championsCup('冠')),
  sliced('zhengba/line', [40, 40], 16, () => line(ELBOW, INK, 8) + line(ELBOW, '#7A5C38', 4)),
  sliced(
    'zhengba/line_lit',
    [40, 40],
    16,
    () => line(ELBOW, '#FF9A2E', 13, 0.4) + line(ELBOW, '#FFD060', 6) + line(ELBOW, '#FFFBDC', 2.4),
  ),
  brushWord('zhengba/tianxiadiyi', '天下第一', { size: 76 }),
  brushWord('zhengba/zuiqiangzhengba', '最强争霸', { size: 76 }),
  ...captions({ jiangliyulan: '奖励预览' }, 18),
];
