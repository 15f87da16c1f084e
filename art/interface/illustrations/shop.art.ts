/*
 * Paints the banners, cards, plates and tiles for summoning, recruiting and recharging. A banner
 * starts from a landscape or a burning sky, is darkened on the side where words stand, and
 * receives its prizes and title before it is clipped and given a double edge. Cards, marks and
 * visitors' grounds take their colours from the quality table, and the exported list makes one
 * output for each quality number, with that number in its name. Backgrounds leave dark or empty
 * areas where the drawing itself puts nothing.
 */
import { caption, word } from '../../base/lettering';
import { halo } from '../../base/light';
import { embossed, inked } from '../../base/materials';
import { hollowRect, rect } from '../../base/outlines';
import { COLOR, INK, QUALITY, type Quality } from '../../base/palette';
import { clouds } from '../../base/patterns';
import { ACROSS, at, clip, disc, lin, line, path, rad, veil } from '../../base/svg';
import { glow } from '../../base/washes';
import { HUE, trigramWheel } from '../../effects/elements';
import { beastMask, cuirass, helmet, horns, plume } from '../../icons/armour';
import { chest, heap, ingot } from '../../icons/money';
import { sabre, spear, sword } from '../../icons/weapons';
import { pavilion, SANDSTONE } from '../../scenery/buildings';
import { LAYERS, landscape } from '../../scenery/layers';
import { broadleaf, cloud } from '../../scenery/nature';
import { GORGE, MEADOW, type Place } from '../../scenery/places';
import { painting } from '../../scenery/silk';
import { HORIZON, STAGE } from '../../scenery/strip';
import { dais, enamelPlate, inset } from '../blocks/grounds';
import { fittings, rays, sparkle } from '../blocks/ornaments';
import { boxed, centred } from '../declare';
import { lantern } from '../motifs/pastimes';
import { figure } from '../persons';
import { embers } from '../title/flames';

// The pictures of summoning, recruiting and recharging.

const WIDTH = 560;
/**
 * The default tint of shade, also used for the veils behind text; changing it shifts the banners,
 * cards and tiles together.
 */
const DUSK = '#1E0907';
const PINE = '#06302E';
const BLOSSOM = ['#FFE3EC', '#FF9CC0', '#D2558A'] as const;

/**
 * Works like the land helper of the roster paintings, but with the open ground fixed: the
 * landscape is scaled to 560 and lifted until its horizon meets the given y.
 */
const view = (place: Place, horizon: number) => {
  const scale = WIDTH / STAGE.w;
  return at(0, horizon - HORIZON * scale, landscape(place, LAYERS.open), scale);
};

/** Darkens towards one side, where words will stand. */
const shade = (w: number, h: number, from: number, to: number, color = DUSK) =>
  path(
    rect(0, 0, w, h),
    lin(
      [
        [color, 0, from],
        [color, 0.36, from],
        [color, 0.62, to],
        [color, 1, to],
      ],
      ACROSS,
    ),
  );

/**
 * Unlike the framed in roster.art.ts, this passes the size to the drawing and edges it with ink
 * and gold, so the two cannot be swapped. The ink covers 0 to 4 from the edge, and the gold,
 * painted later, covers 2.8 to 5.2, leaving a dark line outside it.
 */
function framed(name: string, h: number, draw: (w: number, h: number) => string) {
  return painting(`res/ui/${name}.png`, WIDTH, h, () => {
    const edge = inset(WIDTH, h, 2, 12);
    return clip(edge, draw(WIDTH, h)) + line(edge, INK, 4) + line(inset(WIDTH, h, 4, 11), COLOR.gold, 2.4);
  });
}

/** A sky that burns behind x, y. */
function glory(w: number, h: number, colors: readonly string[], x: number, y: number) {
  // The sky and its clouds fill the whole banner, while the rays and halo centre on x, y, which
  // should be where the main figure or prize stands.
  const whole = rect(0, 0, w, h);
  return (
    path(whole, lin(colors)) +
    path(whole, clouds(COLOR.gold, 0.16)) +
    rays(x, y, 300, 20, 0.6) +
    halo(x, y, 170, '#FFD87A', 0.8)
  );
}

/**
 * Takes the prizes as finished SVG and returns the function that framed needs. The shade is clear
 * up to x 202 and full from x 347, so prizes belong on the left and the title at 406 falls on the
 * dark part. Prizes are added after the shade and are not dimmed by it.
 */
const commonDraw = (place: Place, title: string, prizes: string) => (w: number, h: number) =>
  view(place, 150) + shade(w, h, 0, 0.78, PINE) + prizes + word(406, 56, title, 54, { metal: 'jade' });

/**
 * The lower veil follows the prizes on purpose: in a banner 306 high it starts at 170 and reaches
 * 0.82 near 211, so the prizes sink into the dark. The title is added after it and keeps its full
 * brightness.
 */
const specialDraw = (colors: readonly string[], title: string, prizes: string) => (w: number, h: number) =>
  [
    glory(w, h, colors, 170, 130) + shade(w, h, 0, 0.4) + embers(0, 0, w, h, 26) + prizes,
    path(
      rect(0, 170, w, h - 170),
      lin([
        [DUSK, 0, 0],
        [DUSK, 0.3, 0.82],
        [DUSK, 1, 0.95],
      ]),
    ),
    word(406, 58, title, 60, { metal: 'fire' }) + sparkle(278, 34, 13) + sparkle(530, 80, 10),
  ].join('');

/**
 * The two weapons lean apart by 22 degrees behind the chest and helmet, which are added later and
 * cover where they cross. All of it stays in the left half, clear of the title.
 */
const armoury = () =>
  glow(130, 232, 120, 14, INK, 0.6) +
  at(92, 152, spear('wood', 'red'), 2.2, -22) +
  at(190, 140, sabre('gold', 'red', true), 2.2, 22) +
  embossed(140, 186, 124, chest('blue')) +
  embossed(58, 204, 74, helmet('steel', 'bronze', { behind: plume('blue') }));

/**
 * The sword lies over the cuirass and under the helmet, so the order of these pieces matters.
 */
const regalia = () =>
  embossed(84, 160, 112, cuirass('red', 'gold', 'gold', { weave: 'scales' })) +
  at(176, 118, sword('steel', 'winged', 'gold', 'jade'), 2.4, 14) +
  embossed(226, 184, 70, helmet('white', 'gold', { behind: horns('gold'), front: at(0, -4, beastMask('gold')) })) +
  sparkle(214, 44, 16);

/** A terrace under the full moon, with room for the general on the left and her equipment on the right. */
function moonlitTerrace(w: number, h: number): string {
  // The moon, the glory and the dais share x 120, which keeps that place for the general. The dusk
  // from y 300 dims the trees' lower parts, and the dais follows it to stay bright. The veiled
  // panel covers 254 to 548 by 152 to 406, and the equipment has to fit inside it.
  return [
    glory(w, h, ['#3A0F60', '#8A1A4A', '#C2402C'], 120, 170),
    disc(120, 160, 112, rad(['#FFFDEB', '#FFE9A6', '#FFC86A'])),
    at(30, 250, cloud('#FFD9C8', '#FFF3D6'), 1.2) + at(230, 92, cloud('#FFD9C8', '#FFF3D6'), 0.7),
    at(-6, 330, broadleaf(BLOSSOM, 3), 1.3) + at(560, 300, broadleaf(BLOSSOM, 5), 1.6),
    path(
      rect(0, 300, w, h - 300),
      lin([
        [DUSK, 0, 0],
        [DUSK, 0.25, 0.75],
        [DUSK, 1, 0.95],
      ]),
    ),
    dais(120, 306, 100) + at(30, 40, lantern(), 0.9),
    veil(hollowRect(254, 152, 294, 254, 12), DUSK, 0.55) +
      line(hollowRect(254, 152, 294, 254, 12), COLOR.gold, 1.5, 0.7),
    word(400, 52, '送绝世红将', 52) + word(400, 114, '享四倍元宝', 52, { metal: 'fire' }),
    sparkle(250, 30, 12) + sparkle(540, 90, 10),
  ].join('');
}

/**
 * Here the shade runs the other way, 0.88 on the left and clear from x 347, so the tree at 396 and
 * the pavilion at 480 stay undimmed.
 */
const hallOfWorthies = (w: number, h: number) =>
  view(MEADOW, 84) +
  at(480, 94, pavilion(SANDSTONE), 0.8) +
  at(396, 108, broadleaf(BLOSSOM, 2), 0.7) +
  shade(w, h, 0.88, 0, PINE);

/** Where a visiting general stands, in the colour of his quality; his stay is written on its dark foot. */
function visitorGround(quality: Quality, w: number, h: number): string {
  // The three ground colours are read in the order light, body, dark. The body colour glows
  // between two dark ends, and the veil from 164 down covers the front of the dais to make room
  // for the writing.
  const [light, body, dark] = QUALITY[quality].ground;
  const whole = rect(0, 0, w, h);
  const ground = path(whole, lin([dark, body, dark])) + path(whole, clouds(light, 0.3)) + rays(160, 96, 170, 16, 0.55);
  return clip(inset(w, h, 2, 10), ground + dais(154, 154, 66) + veil(rect(0, 164, w, h - 164), DUSK, 0.88));
}

function cardFace(quality: Quality, w: number, h: number): string {
  // The rim colours the outer frame and the ground the inner face. The dark strip begins at 128
  // and is 40 high, which reaches exactly the bottom of a 168 high card; a different card height
  // needs it moved.
  const { rim, ground } = QUALITY[quality];
  const inner = inset(w, h, 7, 8);
  // Qualities 5 and 6 get strong rays here and corner fittings below; lower ones have rays at 0.3
  // and a plain frame.
  const light = path(inner, rad(ground, [0.5, 0.4, 0.7])) + rays(w / 2, 70, 110, 14, quality >= 5 ? 0.8 : 0.3);
  return [
    inked(inset(w, h, 1, 11), lin(rim), 4),
    clip(inner, light + veil(rect(0, 128, w, 40), DUSK, 0.85)) + line(inner, INK, 1.6),
    quality >= 5 ? fittings(w, h, 0.36) : '',
  ].join('');
}

/**
 * Uses the same two insets as the face, so the rim stays in place when one side replaces the
 * other.
 */
const cardBack = (w: number, h: number) =>
  inked(inset(w, h, 1, 11), 'gold', 4) +
  inked(inset(w, h, 7, 8), '#5A1410', 2.4) +
  path(inset(w, h, 7, 8), clouds('#FFD98A', 0.3)) +
  at(w / 2, h / 2, trigramWheel(0, HUE.gold), 0.42);

/**
 * The quality is the position in this string, counted from 0: 1 gives 绿 and 6 gives 红. A number
 * past the end would leave the mark without a character, so a new quality needs one added here.
 */
const qualityMark = (quality: Quality) =>
  inked(hollowRect(-13, -13, 26, 26, 4), lin(QUALITY[quality].ground), 2.4) +
  caption(0, 0, '白绿蓝紫黄橙红'.charAt(quality), 17);

/**
 * The rays reach 130 from their centre, further than the plate is high, so they are clipped to the
 * enamel. The ingots are added outside the clip and may overlap the rim.
 */
function vipPlate(w: number, h: number): string {
  const light = rays(68, 50, 130, 16, 0.6) + halo(68, 44, 70, '#FFC65A', 0.6);
  return enamelPlate(w, h, 'dark', 10) + clip(inset(w, h, 3, 9), light) + at(68, 40, heap(6, ingot()), 1.15);
}

const giftPlate = (w: number, h: number) =>
  enamelPlate(w, h, 'dark', 10) +
  clip(inset(w, h, 3, 9), path(rect(0, 0, w, h), clouds(COLOR.gold, 0.1)) + rays(w / 2, 100, 280, 20, 0.22));

/**
 * The strip of 39 at the top and the fade from 104 down are for writing; the lit space between
 * them, around y 84, is for the goods.
 */
const packTile = (w: number, h: number) =>
  enamelPlate(w, h, 'red', 9) +
  clip(
    inset(w, h, 3, 8),
    halo(w / 2, 84, 84, '#FFC65A', 0.7) +
      veil(rect(0, 0, w, 39), DUSK, 0.55) +
      path(
        rect(0, 104, w, h - 104),
        lin([
          [DUSK, 0, 0],
          [DUSK, 0.3, 0.6],
          [DUSK, 1, 0.7],
        ]),
      ),
  );

/**
 * Starts at 1, so no card or mark is made for quality 0, although the string of characters has one
 * for it.
 */
const DRAWN: readonly Quality[] = [1, 2, 3, 4, 5, 6];
const VISITING: readonly Quality[] = [4, 5, 6];
const CARD = [124, 168] as const;

/**
 * The calls to commonDraw and specialDraw sit inside functions, so the figures and weapons in
 * their arguments are drawn when the banner is, not when this list is built.
 */
export default [
  framed('zhaohuan_wujiang1', 254, (w, h) =>
    commonDraw(MEADOW, '普通抽卡', figure('guanping', 72, 240, -0.95) + figure('weiyan', 178, 236, -1.1))(w, h),
  ),
  framed('zhaohuan_zhuangbei1', 254, (w, h) => commonDraw(GORGE, '普通抽奖', armoury())(w, h)),
  framed('zhaohuan_wujiang2', 306, (w, h) =>
    specialDraw(
      ['#5A100D', '#C2281D', '#F08A2A'],
      '高级抽卡',
      figure('diaochan', 76, 262, -1.1) + figure('guanyu', 190, 262, -1.5),
    )(w, h),
  ),
  framed('zhaohuan_zhuangbei2', 306, (w, h) =>
    specialDraw(['#1A0630', '#43156E', '#2F79B5'], '高级抽奖', regalia())(w, h),
  ),
  framed('shouchong_bg', 458, moonlitTerrace),
  framed('zhaolan_bg', 100, hallOfWorthies),
  ...VISITING.map((quality) =>
    boxed(`res/ui/zhaolan_${quality}`, [255, 196], (w, h) => visitorGround(quality, w, h), { bleed: 0, density: 1.5 }),
  ),
  ...DRAWN.flatMap((quality) => [
    boxed(`shangcheng/card_${quality}`, CARD, (w, h) => cardFace(quality, w, h), { bleed: 4 }),
    centred(`shangcheng/pinzhi_${quality}`, [28, 28], () => qualityMark(quality), { bleed: 2 }),
  ]),
  boxed('shangcheng/card_back', CARD, cardBack, { bleed: 4 }),
  boxed('shangcheng/vip_plate', [WIDTH, 118], vipPlate, { bleed: 4 }),
  boxed('shangcheng/gift_plate', [WIDTH, 272], giftPlate, { bleed: 4 }),
  boxed('shangcheng/tile', [176, 186], packTile, { bleed: 4 }),
];
