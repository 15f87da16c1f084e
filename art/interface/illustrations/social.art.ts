/*
 * Paints the backgrounds and small parts of the chat, friends, mail, leaderboard and player card
 * windows. Most backgrounds reuse the land, dusk, ranks and framing helpers of the roster
 * paintings, with the picture on the left and a darkened right side for lists. The chat window is
 * taller and wider, so it uses the view helper that accepts any width. Speech bubbles are cut into
 * slices that stretch with their text, which ties their outline to the slice sizes in the exported
 * list.
 */
import { halo } from '../../base/light';
import { embossed, inked } from '../../base/materials';
import { circle, rect, roundRect } from '../../base/outlines';
import { COLOR, INK } from '../../base/palette';
import { clouds } from '../../base/patterns';
import { ACROSS, at, disc, lin, line, path, repeat, veil } from '../../base/svg';
import { fading, glow } from '../../base/washes';
import { pavilion, SANDSTONE, storey } from '../../scenery/buildings';
import { drum, flag, watchtower } from '../../scenery/camp';
import { broadleaf } from '../../scenery/nature';
import { AUTUMN, GATE, GORGE, NIGHT_CAMP } from '../../scenery/places';
import { painting } from '../../scenery/silk';
import { dais, enamelPlate } from '../blocks/grounds';
import { rays, sparkle, wire } from '../blocks/ornaments';
import { boxed, centred, sliced } from '../declare';
import { letter } from '../motifs/papers';
import { lantern } from '../motifs/pastimes';
import { figure } from '../persons';
import { duskAtRight, framed, land, RED_CLOTH, ranks } from './roster.art';
import { view } from './scenes.art';

// The chat, the friends, the mail, the leaderboards and the players' cards.

const BLOSSOM = ['#FFE3E6', '#F7A3B4', '#D2617E'] as const;
/**
 * Width kept free at the bubble's left for the tail. The body starts one pixel further in, at 9,
 * which the slice widths in the list have to cover.
 */
const TAIL = 8;
const NIGHT = '#0B1030';

const blossom = (x: number, y: number, scale: number, seed: number) => at(x, y, broadleaf(BLOSSOM, seed), scale);

function peachGarden(h: number) {
  // Multiplying and wrapping scatters the petals while giving the same picture on every run: petal
  // 4 falls at 132, 102 with radius 2.2. They stay within x 14 to 283 and are painted after the
  // dusk, so they remain bright.
  const petals = repeat(16, (i) => disc(14 + ((i * 97) % 270), 10 + ((i * 53) % 120), 1.6 + (i % 3) * 0.6, BLOSSOM[1]));
  const trees = blossom(26, 138, 1.2, 1) + blossom(262, 132, 1.1, 2) + blossom(140, 110, 0.9, 3);
  return (
    land(GORGE, 128) +
    trees +
    duskAtRight(210, h) +
    petals +
    at(130, 150, ranks(['guanyu', 'liubei', 'zhangfei'], 0, 0, 96), 0.72)
  );
}

function postStation(h: number) {
  // The letters shrink from 62 to 30 as they go right, as if flying off. Each is drawn around the
  // origin and then moved, so it turns about its own centre. The zero defaults satisfy the type of
  // the rows; no row relies on them.
  const letters = [
    [300, 62, 62, -14],
    [372, 44, 44, 10],
    [428, 30, 30, -6],
  ].map(
    ([x = 0, y = 0, size = 0, turn]) =>
      halo(x, y, size, '#FFF3D6', 0.7) + at(x, y, embossed(0, 0, size, letter()), 1, turn),
  );
  return [
    land(AUTUMN, 96),
    at(506, 126, watchtower(70, ['#5FA89A', '#2F6F68', '#17403E']), 0.8) + at(62, 122, pavilion(SANDSTONE), 0.8),
    figure('zhaoyun', 190, 166, 1),
    ...letters,
    path(rect(0, h - 58, 560, 58), fading('#240907', '0,0 .35,.86 1,.95')),
  ].join('');
}

function hallOfFame(h: number) {
  // The banners mirror each other 104 to either side of x 138, the axis shared by the hall, the
  // rays and the dais. Move them all together.
  const banners = at(34, 236, flag(RED_CLOTH), [-0.8, 0.8]) + at(242, 236, flag(RED_CLOTH), 0.8);
  // The dais and its glow come after the fade along the bottom, otherwise they would be darkened
  // with the ground.
  return [
    land(GORGE, 170) + at(138, 196, storey(150, 70, 46, SANDSTONE)),
    veil(rect(0, 0, 560, h), '#7A1410', 0.16) + banners + rays(138, 140, 210, 18, 0.9) + duskAtRight(214, h),
    path(rect(290, 0, 270, h), clouds(COLOR.gold, 0.07)),
    path(rect(0, h - 70, 560, 70), fading('#240907', '0,0 1,.9')),
    glow(138, 232, 120, 30, '#FFC65A', 0.7) + dais(138, 230, 84) + sparkle(226, 56, 12) + sparkle(64, 120, 9),
  ].join('');
}

function callingCard(h: number) {
  // Four hairlines at y 58, 102, 146 and 190 part the rows of text, fading out towards both ends.
  const rules = repeat(4, (i) =>
    path(rect(236, 58 + i * 44, 308, 1), fading(COLOR.bronze, '0,0 .2,.4 .8,.4 1,0', ACROSS)),
  );
  return (
    land(GATE, 190) +
    rays(112, 114, 170, 18, 0.9) +
    duskAtRight(140, h) +
    path(rect(230, 0, 330, h), clouds(COLOR.gold, 0.07)) +
    rules
  );
}

/** The camp after nightfall, when there is time to talk. */
function chatWindow(w: number, h: number) {
  // At a height of 838 the red foot starts at 712. It is painted over the side strip and the camp,
  // so neither needs to stop there.
  const foot = h - 126;
  // The plain night colour fills the space above the camp's sky. The fade from 300 stays solid to
  // about 320, past the sky's upper edge, and so hides the seam. The lantern and its cord follow
  // the red side strip they hang on.
  return [
    path(rect(0, 0, w, h), NIGHT) + view(NIGHT_CAMP, w, 600),
    // The camp's own sky begins at 311.
    path(rect(0, 300, w, 170), fading(NIGHT, '0,1 .12,1 1,0')),
    path(rect(0, 0, w, h), fading('#0A0D28', '0,.66 .45,.44 .72,.32 1,.7')),
    path(rect(0, 0, 78, h), lin(['#2C0A09', '#5E130F'], ACROSS)) + path(rect(0, 0, 78, h), clouds(COLOR.gold, 0.12)),
    line(`M78 0V${foot}`, COLOR.bronze, 2),
    line('M40 440V560', COLOR.bronze, 2) + halo(40, 590, 56, '#FF9A2E') + at(40, 590, lantern(), 1.05),
    path(rect(0, foot, w, h - foot), lin(['#7A1C15', '#2C0A09'])) + line(`M0 ${foot}H${w}`, COLOR.bronze, 2),
    line(rect(1, 1, w - 2, h - 2), INK, 3) + wire(3, 3, w - 6, h - 6, 2, 5),
  ].join('');
}

/** Its tail points left. */
/** Dark enough for the channels' green and blue. */
function bubble(w: number, h: number, fill: readonly string[], rim: string) {
  // At 64 by 40 the body spans 9 to 63 across and 1 to 39 down; the pixel left around it holds the
  // outline's outer half.
  const [left, right, foot, r] = [TAIL + 1, w - 1, h - 1, 8];
  // The left side climbs to y 22, runs out to the tail's tip at 1, 12 and returns at y 10. The
  // lower corner must end at or below 22, so the height may not fall under 31.
  const outline = `M${left + r} 1H${right - r}Q${right} 1 ${right} ${1 + r}V${foot - r}Q${right} ${foot} ${right - r} ${foot}
    H${left + r}Q${left} ${foot} ${left} ${foot - r}V22L1 12L${left} 10Q${left} 1 ${left + r} 1Z`;
  return path(outline, lin(fill)) + line(outline, rim, 1.5);
}

/**
 * The studs are one square at the top of the ring, turned by -90, -45, 0, 45 and 90 degrees, so
 * they adorn the upper half and leave the lower half plain.
 */
const vipFrame = () =>
  line(circle(0, 0, 39), INK, 5.5) +
  line(circle(0, 0, 39), '#FFD95E', 3) +
  repeat(5, (i) => at(0, 0, inked(roundRect(-3.5, -43, 7, 7, 2), 'red', 1.4), 1, (i - 2) * 45));

/**
 * The slices read top, right, bottom, left. The 24 at the top holds the whole tail, which ends at
 * 22, and the 20 on its side holds tail and corner, so stretching distorts neither. The player's
 * own bubble is mirrored, so its left and right slices are swapped.
 */
export default [
  framed('shejiao_taoyuan', 142, () => peachGarden(142)),
  framed('shejiao_yizhan', 162, () => postStation(162)),
  framed('shejiao_paihang', 286, () => hallOfFame(286)),
  framed('shejiao_mingpian', 250, () => callingCard(250)),
  painting('res/ui/shejiao_liaotian.png', 616, 838, () => chatWindow(616, 838)),
  sliced('shejiao/qipao', [64, 40], [24, 12, 12, 20], (w, h) => bubble(w, h, ['#12162F', '#090C1C'], '#C39A61'), 1),
  sliced(
    'shejiao/qipao_ziji',
    [64, 40],
    [24, 20, 12, 12],
    (w, h) => at(w, 0, bubble(w, h, ['#33190A', '#1A0C05'], '#FFD87A'), [-1, 1]),
    1,
  ),
  boxed('shejiao/pindao', [64, 96], (w, h) => enamelPlate(w, h, 'dark'), { bleed: 4 }),
  boxed('shejiao/pindao_xuanzhong', [64, 96], (w, h) => enamelPlate(w, h, 'red'), { bleed: 4 }),
  centred('shejiao/vip_kuang', [90, 90], vipFrame, { bleed: 2 }),
  centred('shejiao/yinyue', [64, 64], () => at(0, 25, drum(), 1.3), { bleed: 6 }),
];
