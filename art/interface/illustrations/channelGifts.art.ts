/*
 * Composes the gift pictures by adding strings of SVG, in which a later piece covers an earlier
 * one. The five banners share one path: `banner` lays a landscape, calls the given scene for its
 * contents and draws the frame last. The scenes are written in the fixed coordinates of a 548 by
 * 260 banner, with gifts and gold placed by two small helpers. The share and live pictures bring
 * their own enamel plate instead and work from the size handed to them.
 */
import { caption, word } from '../../base/lettering';
import { halo } from '../../base/light';
import { rect } from '../../base/outlines';
import { COLOR, INK } from '../../base/palette';
import { at, clip, line, repeat, veil } from '../../base/svg';
import { glow } from '../../base/washes';
import { beastMask } from '../../icons/armour';
import { glyph } from '../../icons/marks';
import { heap, ingot, treasureChest } from '../../icons/money';
import { gift, medal, seal } from '../../icons/papers';
import { junk } from '../../scenery/buildings';
import { broadleaf } from '../../scenery/nature';
import { AUTUMN, GATE, GORGE, MEADOW, NIGHT_CAMP, type Place } from '../../scenery/places';
import { painting } from '../../scenery/silk';
import { button } from '../blocks/controls';
import { enamelPlate, inset } from '../blocks/grounds';
import { fittings, rays, sparkle, star } from '../blocks/ornaments';
import { closeButton } from '../blocks/rounds';
import { boxed } from '../declare';
import { homeScreen, wineJar } from '../motifs/offers';
import { lantern } from '../motifs/pastimes';
import { figure } from '../persons';
import { view } from './scenes.art';

// The pictures of the channels' gifts.

const BANNER = { w: 548, h: 260 };
const PEACH_BLOSSOM = ['#FFE3E6', '#F7A3B4', '#C9587A'] as const;

/**
 * The shadow is drawn first and all its measures grow with `scale`, so the gift stays on it at
 * every size: at scale 2 it lies 56 below the gift's centre and is 68 by 14 in radius.
 */
const present = (x: number, y: number, scale: number, wrapping: Parameters<typeof gift>[0], turn = 0) =>
  glow(x, y + 28 * scale, 34 * scale, 7 * scale, INK, 0.4) + at(x, y, gift(wrapping, ''), scale, turn);
const gold = (x: number, y: number, scale: number) => at(x, y, heap(8, ingot()), scale);

/**
 * The scene comes in as a function and runs inside `framed`, between landscape and frame, so
 * figures near the border pass under the rim. The gold line is inset by 3 and therefore sits just
 * inside the dark one, which is 6 wide and centred on the edge.
 */
function banner(name: string, place: Place, draw: () => string) {
  const { w, h } = BANNER;
  const rim = rect(0, 0, w, h);
  const framed = () => view(place, w, 168) + draw() + line(rim, INK, 6) + line(rect(3, 3, w - 6, h - 6), COLOR.gold, 2);
  return painting(`res/ui/channels/${name}.png`, w, h, framed);
}

const dailyGift = () =>
  halo(330, 160, 190, '#FFE9A8', 0.85) +
  present(236, 200, 1.3, 'blue', -8) +
  present(436, 198, 1.35, 'jade', 7) +
  present(334, 172, 2.2, 'red') +
  gold(490, 226, 1) +
  figure('xiaoqiao', 112, 244, -1.25) +
  sparkle(270, 104, 13) +
  sparkle(410, 120, 10);

const swornBrothers = () =>
  at(52, 196, broadleaf(PEACH_BLOSSOM, 3), 1.5) +
  at(500, 196, broadleaf(PEACH_BLOSSOM, 8), 1.5) +
  figure('guanyu', 150, 244, -1.15) +
  figure('zhangfei', 402, 244, 1.15) +
  figure('liubei', 274, 250, 1.2) +
  at(496, 226, wineJar(), 0.8);

/**
 * The stars form an arch, highest and largest in the middle: i = 2 gives 352,104 with size 34,
 * while i = 0 and i = 4 give y 104 + 7 * 4 = 132 and size 28. The square makes the arch drop
 * faster towards its ends.
 */
const fiveStars = () =>
  halo(350, 130, 200, '#FFE9A8', 0.8) +
  repeat(5, (i) => star(220 + i * 66, 104 + 7 * (i - 2) ** 2, 34 - 3 * Math.abs(i - 2))) +
  present(352, 208, 1.3, 'red') +
  gold(272, 224, 1) +
  gold(434, 224, 1) +
  figure('sunshangxiang', 100, 244, -1.25);

const sealOfOffice = () =>
  halo(350, 150, 190, '#FFE9A8', 0.85) +
  glow(350, 236, 100, 14, INK, 0.45) +
  at(350, 150, seal('gold', beastMask('gold'), '证'), 2.9) +
  gold(474, 222, 1.1) +
  figure('zhugeliang', 126, 244, -1.25) +
  sparkle(268, 96, 13) +
  sparkle(440, 128, 10);

/**
 * The violet veil has to come first: it tints the night camp alone and leaves the halo, medal,
 * gifts and lanterns in full colour.
 */
const club = () =>
  veil(rect(0, 0, BANNER.w, BANNER.h), '#3A1060', 0.35) +
  halo(356, 140, 190, '#FFC65A', 0.85) +
  at(356, 130, medal('gold', 'red', glyph('悦', 0, 26), 'red'), 2.7) +
  present(244, 212, 1.05, 'violet', -6) +
  present(472, 212, 1.05, 'red', 6) +
  at(40, 40, lantern(), 0.9) +
  at(508, 40, lantern(), 0.9) +
  figure('diaochan', 124, 244, -1.25);

const shortcutGift = () =>
  at(150, 124, homeScreen(), 3.7) +
  present(54, 214, 1.3, 'red', -8) +
  gold(236, 226, 1.5) +
  sparkle(40, 70, 15) +
  sparkle(268, 110, 11);

/** Friends come from afar to the city's aid. */
function invitation(w: number, h: number) {
  // Painted from back to front: the junk on the gorge, then the halo, the two figures and the
  // chest. The veil over the lowest 68 units follows them, so it darkens whatever reaches into
  // that strip, and the gold line marks its upper edge. Positions derived from `w` keep the two
  // figures 104 from either side.
  const scene =
    view(GORGE, w, 196) +
    at(w / 2, 190, junk(), 1.1) +
    halo(w / 2, 270, 130, '#FFE9A8', 0.9) +
    figure('zhouyu', 104, 322, -1.25) +
    figure('zhaoyun', w - 104, 322, 1.25) +
    at(w / 2, 272, treasureChest(), 1.9) +
    veil(rect(0, h - 68, w, 68), '#2A0D0A', 0.92) +
    line(`M0 ${h - 68}H${w}`, COLOR.gold, 2);
  // Clipping trims the scene to the plate's inner field; the fittings come afterwards and lie over
  // its corners uncut.
  return enamelPlate(w, h, 'dark', 14) + clip(inset(w, h, 4, 12), scene) + fittings(w, h, 0.8);
}

/** Laid at 103,290 it puts its buttons below the screen's tap areas. */
function liveWelfare(w: number, h: number) {
  // The gifts stand 96 from either side, so the group stays centred if the width changes.
  const hoard =
    present(96, 226, 1.5, 'jade', -9) + present(w - 96, 226, 1.5, 'red', 9) + at(w / 2, 208, treasureChest(), 2.3);
  // The hoard is clipped together with the rays, while words and buttons are added outside the
  // clip. The button's 35 is half of 440 - 370, so it is centred only at the exported width; its
  // foot is at 317 + 64 = 381 of 404.
  return [
    enamelPlate(w, h, 'violet', 14) + clip(inset(w, h, 3, 13), rays(w / 2, 200, 300) + hoard) + fittings(w, h, 0.8),
    word(w / 2, 68, '爱玩福利', 66) + sparkle(126, 140, 14) + sparkle(326, 150, 11),
    caption(w / 2, 294, '看视频，领专属好礼', 23),
    at(35, 317, button(370, 64, 'gold', '前往领取')),
    at(417, 12, closeButton()),
  ].join('');
}

export default [
  banner('daily', MEADOW, dailyGift),
  banner('group', MEADOW, swornBrothers),
  banner('review', GATE, fiveStars),
  banner('verify', AUTUMN, sealOfOffice),
  banner('club', NIGHT_CAMP, club),
  boxed('res/ui/channels/shortcut', [300, 260], shortcutGift, { density: 1.5 }),
  boxed('res/ui/channels/share', [540, 400], invitation, { density: 1.5 }),
  boxed('res/ui/channels/live', [440, 404], liveWelfare, { density: 1.5, bleed: 24 }),
  boxed('res/ui/channels/sparkle', [40, 40], () => sparkle(20, 20, 18)),
];
