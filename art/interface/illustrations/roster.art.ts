/*
 * Draws the window-wide paintings, button titles, icons and light effects around the generals, and
 * exports them as one list of named outputs. Pictures are strings of SVG joined back to front, so
 * a later piece covers an earlier one. A window painting lays down a place scaled to 560 wide,
 * sets people and props on it in window coordinates, and is then clipped and edged with wire. The
 * helpers for land, dusk, ranks and framing are exported because the social windows are built from
 * them too.
 */
import { halo } from '../../base/light';
import { embossed, inked } from '../../base/materials';
import { hollowRect, rect, roundRect } from '../../base/outlines';
import { COLOR, INK } from '../../base/palette';
import { clouds } from '../../base/patterns';
import { ACROSS, at, clip, lin, line, oval, path, repeat, veil } from '../../base/svg';
import { blend, fading, glow } from '../../base/washes';
import { groundRing, HUE, lotus, pillar, trigramWheel, twinkle } from '../../effects/elements';
import { action, centredOn, scattered } from '../../effects/motion';
import { cord } from '../../icons/marks';
import { spell, talisman } from '../../icons/papers';
import { animation, type Drawing } from '../../outputs';
import { drum, flag, hanging, spearRack, torch } from '../../scenery/camp';
import { duellingRing, LAYERS, landscape, vista } from '../../scenery/layers';
import { AUTUMN, GATE, GORGE, MEADOW, NIGHT_CAMP, type Place } from '../../scenery/places';
import { painting } from '../../scenery/silk';
import { HORIZON, STAGE } from '../../scenery/strip';
import { rays, wire } from '../blocks/ornaments';
import { mirror } from '../blocks/rounds';
import { boxed, centred, each } from '../declare';
import { lantern } from '../motifs/pastimes';
import { figure } from '../persons';
import { embers } from '../title/flames';
import { brushWord } from '../words/declareWords';

// The hub of the generals and the windows around it.

export const RED_CLOTH = ['#D8402C', '#7A1410'] as const;
const GREEN_CLOTH = ['#3DA86A', '#0F5C3E'] as const;
const WIDE = 560;

/** A painting in bronze wire, as wide as a window. */
export function framed(name: string, h: number, draw: Drawing) {
  // The wire runs along the same outline as the clip but is added outside it, so its outer half is
  // not cut away. The picture is drawn when this function runs, not when framed is called.
  const framing = () => clip(hollowRect(2, 2, WIDE - 4, h - 4, 9), draw()) + wire(2, 2, WIDE - 4, h - 4, 9, 3);
  return painting(`res/ui/${name}.png`, WIDE, h, framing);
}

/**
 * Scales the stage to the window's width and shifts it so that the stage's horizon lands on the
 * given y: the shift takes off HORIZON * scale, which the scaling puts back. Props placed over it
 * use window pixels, not stage units.
 */
export function land(place: Place, horizon: number, ground = LAYERS.open) {
  const scale = WIDE / STAGE.w;
  return at(0, horizon - HORIZON * scale, landscape(place, ground), scale);
}

/**
 * A point at x reappears at w - x, so a flag at 22 gets its twin at 538. Draw the left half only,
 * and keep lettering out of it, since the copy is reversed.
 */
export const mirrored = (drawing: string, w = WIDE) => drawing + at(w, 0, drawing, [-1, 1]);
/**
 * The dark reaches 0.9 after 24% of the remaining width: from 160 that is 96 pixels, so words can
 * start near x 256.
 */
export const duskAtRight = (from: number, h: number) =>
  path(rect(from, 0, WIDE - from, h), fading('#240907', '0,0 .24,.9 1,.95', ACROSS));

function paradeGround() {
  return [
    land(MEADOW, 130),
    at(280, 350, duellingRing(MEADOW.field[0], MEADOW.ruts), [1.06, 0.74]),
    mirrored(at(22, 250, flag(GREEN_CLOTH), 0.85) + at(50, 262, drum(), 0.9) + at(44, 520, spearRack(), 1.1)),
  ].join('');
}

function supportCamp(h: number) {
  // The wing is nearly solid at the window's edge, still 0.72 at x 99 and gone at 132, just short
  // of the torch at 140. Mirroring gives the right side the same.
  const wing = path(rect(0, 0, 132, h), fading('#180706', '0,.9 .75,.72 1,0', ACROSS));
  return land(NIGHT_CAMP, 92) + glow(280, 400, 200, 270, '#FFB95A', 0.4) + mirrored(wing + at(140, 640, torch(), 1.1));
}

/** Generals who close ranks round the one in their middle. */
export function ranks(keys: readonly string[], x: number, y: number, pitch: number) {
  // With five keys the middle is 2 and away runs from -2 to 2; an even count gives halves and
  // nobody in the exact centre. Sorting by distance paints the outermost first, so the central
  // general overlaps his neighbours. An empty list yields an empty string.
  const middle = (keys.length - 1) / 2;
  return keys
    .map((key, index) => ({ key, away: index - middle }))
    .sort((a, b) => Math.abs(b.away) - Math.abs(a.away))
    .map(({ key, away }) => {
      // Two places out, a general is drawn at 0.98 instead of 1.2 and 16 higher, which reads as
      // standing further back. The negative scale flips those on the left, so the two wings mirror
      // each other.
      const scale = 1.2 - 0.11 * Math.abs(away);
      return figure(key, x + away * pitch, y - 8 * Math.abs(away), away < 0 ? -scale : scale);
    })
    .join('');
}

/** The dark hall in which a new general is presented. */
function hall() {
  const { w, h } = STAGE;
  const floor = 720;
  // The column runs 30 below the floor line, to 750, and the bronze base from 738 to 760 hides its
  // cut end.
  const column = path(rect(22, 0, 46, floor + 30), lin(['#2A0605', '#8A1A10', '#3A0908'], ACROSS));
  const side = column + inked(roundRect(16, floor + 18, 58, 22, 6), 'bronze', 2) + at(45, 330, hanging(RED_CLOTH), 2.3);
  // Eleven lines fan out from the back edge, the sixth being vertical. The cross lines lie 22, 71
  // and 142 below that edge and so on, their gaps widening towards the viewer to give depth.
  const tiles =
    repeat(11, (i) => `M${w / 2 + (i - 5) * 70} ${floor}L${w / 2 + (i - 5) * 220} ${h}`) +
    repeat(5, (i) => `M0 ${floor + 22 * (i + 1) ** 1.7}H${w}`);
  // The two black fades must come last, as they have to darken the furnishings and embers along
  // with the walls.
  return [
    path(rect(0, 0, w, floor), lin(['#120403', '#4E100E'])) + path(rect(0, 0, w, floor), clouds(COLOR.gold, 0.1)),
    path(rect(0, floor, w, h - floor), blend(['#6A3418', '#120403'], [0, 0.8])) + line(tiles, INK, 1.4, 0.4),
    mirrored(
      side + line('M128 0V70', COLOR.bronze, 2) + halo(128, 100, 80, '#FF9A2E') + at(128, 100, lantern(), 1.4),
      w,
    ),
    glow(w / 2, floor + 50, 320, 100, '#FFB95A', 0.5) + embers(0, 260, w, 560, 40),
    // It melts into the black around it on a larger stage.
    path(rect(0, 0, w, h), fading('#000000', '0,1 .1,0 .84,0 1,1')),
    path(rect(0, 0, w, h), fading('#000000', '0,1 .04,0 .96,0 1,1', ACROSS)),
  ].join('');
}

/**
 * Both looping actions and the animation that holds them are given this same frame, so keep it
 * shared when changing its size.
 */
const LIGHT = centredOn(500, 500, 0.5);

/** The rays repeat every 30 degrees. */
const showcaseLight = (hue: typeof HUE.gold | typeof HUE.blood) =>
  action(
    LIGHT,
    18,
    70,
    'loop',
    (time) => halo(0, 0, 245, hue[1], 0.8) + at(0, 0, rays(0, 0, 245, 24, 0.7), 1, time * 30),
  );

/**
 * Steps 1 to 4 are successive stills of one flash: the pillar's first measure shrinks from 58 to
 * 34 while the ring's grows from 60 to 138. The sparks move through 0.2 to 0.8 of their course,
 * flattened to 0.7 in height.
 */
function landingFlash(step: number) {
  const sparks = scattered(step / 5, 12, 120, () => twinkle(15, HUE.gold));
  return at(
    0,
    72,
    pillar(66 - step * 8, 190, HUE.gold) +
      groundRing(34 + step * 26, 10 - step, HUE.gold) +
      at(0, -50, sparks, [1, 0.7]),
  );
}

/**
 * The remainder picks one of two columns and the shift one of three rows: i = 3 gives x 1 and y
 * -7.5. The six squares span -26 to 26 in height, inside the 60 high box.
 */
const gridOfPlaces = () =>
  repeat(6, (i) => inked(roundRect(-17 + (i % 2) * 18, -26 + (i >> 1) * 18.5, 15, 15, 3), 'blue', 2));
const exchange = () =>
  cord('M-20 -10H20M9 -21L20 -10L9 1', '#FFF3D6', 6) + cord('M20 12H-20M-9 1L-20 12L-9 23', '#FFE49A', 6);

/**
 * The motifs are drawn around the origin, because the list embosses them at 0, 0 in a 64 pixel
 * box. They are functions, so nothing is drawn until that box is.
 */
const ICONS = {
  genghuan: exchange,
  juexing: () => at(0, 19, lotus(1, HUE.rose), 0.72),
  lingfu: () => talisman('gold', spell()),
};

const TITLES = {
  bt_buzhen: '布阵',
  bt_jiban: '羁绊属性',
  bt_zhuzhan: '助战武将',
  bt_tujian: '图鉴',
  bt_xiangqing: '武将详情',
  bt_tuijian: '阵容推荐',
  bt_zhenxing: '查看阵型',
};

export default [
  ...each('zhenrong', TITLES, (name, words) => brushWord(name, words, { size: 50, maxWidth: 216 })),
  ...each('zhenrong', ICONS, (name, motif) => centred(name, [64, 64], () => embossed(0, 0, 60, motif()), { bleed: 6 })),
  centred('zhenrong/buzhen', [48, 60], gridOfPlaces, { bleed: 2 }),
  centred('zhenrong/zhenwei', [15, 15], () => inked(roundRect(-7.5, -7.5, 15, 15, 3), 'gold', 2), { bleed: 2 }),
  centred(
    'zhenrong/zhanwei',
    [132, 48],
    () => oval(0, 0, 64, 23, '#1A1410', 'fill-opacity=".3"') + at(0, 0, trigramWheel(0, HUE.gold), [0.6, 0.21]),
  ),
  centred(
    'res/ui/yuemen',
    [280, 280],
    () => mirror(140, vista(0, 0, 118), { enamel: 'gold', arcs: 32, rim: 0.08, glow: 0.5 }),
    { bleed: 48, density: 1.5 },
  ),

  framed('buzhentu', 540, paradeGround),
  framed('zhuzhantu', 664, () => supportCamp(664)),
  framed('bingzhongtu', 158, () => land(AUTUMN, 84) + duskAtRight(160, 158)),
  framed(
    'tujiantu',
    170,
    () => land(GORGE, 150) + ranks(['guanyu', 'liubei', 'zhangfei'], 130, 204, 80) + duskAtRight(232, 170),
  ),
  framed('tuijiantu', 184, () => {
    // The five stand at x 72, 176, 280, 384 and 488. Their y of 216, or 200 for the outermost,
    // lies below the window's 184, so whatever passes the edge is cut by the clip in framed.
    const generals = ranks(['zhouyu', 'caocao', 'lvbu', 'zhaoyun', 'diaochan'], 280, 216, 104);
    return land(GATE, 150) + veil(rect(0, 0, WIDE, 184), '#7A1410', 0.12) + rays(280, 110, 260, 18, 0.8) + generals;
  }),

  boxed('res/ui/dianjiangtai', [STAGE.w, STAGE.h], hall, { bleed: 0, density: 1 }),
  animation(
    'res/ani/effect_ui/wujiangguang.ani',
    LIGHT,
    { ani1: showcaseLight(HUE.gold), ani2: showcaseLight(HUE.blood) },
    // Only the rarest generals stand in the second.
    [{ actions: ['ani1'] }, { actions: ['ani2'] }],
  ),
  brushWord('huode/xideliangjiang', '喜得良将', { size: 72 }),
  ...[1, 2, 3, 4].map((step) => centred(`huode/guang${step}`, [300, 240], () => landingFlash(step), { density: 1 })),
];
