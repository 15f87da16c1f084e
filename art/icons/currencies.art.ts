/*
 * Builds SVG markup for the currency, point and recharge icons and exports them as one flat list
 * of pictures. The entries are functions, so no drawing happens while the list is built: icons
 * hands them on inside a callback and takes the file name from the key. The recharge packs have no
 * keys and are numbered by their place in INGOT_PACKS, so a pack inserted in the middle renames
 * those after it. They get a canvas of 110 where the others use the default 72.
 */
import { inked } from '../base/materials';
import { starOutline } from '../base/outlines';
import { at, path } from '../base/svg';
import { beastMask } from './armour';
import { taiji } from './attributes';
import { cauldron, knot, trainingPost } from './curios';
import { icons, series } from './declare';
import { brilliant } from './gems';
import { bothSides, cord, detail, glint, glyph } from './marks';
import { teal } from './materials';
import { cash, chest, heap, ingot, treasureChest } from './money';
import { medal, sack, tally } from './papers';
import { sword } from './weapons';

const character = (written: string) => glyph(written, 0, 27);

function spiritFlame(): string {
  const outline =
    'M0 -29C6 -17 22 -11 22 7C22 20 13 28 0 28S-22 20 -22 7C-22 -2 -15 -6 -13 -15C-9 -11 -7 -9 -7 -6C-2 -11 2 -18 0 -29Z';
  return (
    inked(outline, teal()) + path('M2 -7C6 0 11 4 11 11C11 18 6 22 0 22S-11 18 -11 11C-11 5 -4 4 2 -7Z', '#F4FFFAE6')
  );
}

/** Neither round nor grey, so that at any size it is not taken for the coin beside it. */
function rankChevrons(): string {
  // The chevron is 15 units thick at its tip and the two copies lie 22 apart, so 7 units stay open
  // between them.
  const chevron = 'M0 -16L25 4V17L0 -1L-25 17V4Z';
  return at(0, 11, inked(chevron, 'jade')) + at(0, -11, inked(chevron, 'jade')) + glint(12, -19, 6);
}

function goldBars(): string {
  const bar = inked('M-15 9L-11 -8H11L15 9Z', 'gold') + detail('M-11 -8L-8 -12H8L11 -8Z', '#FFF4B8');
  // A bar reaches from -12 to 9. The lower two therefore have their top at 15 - 12 = 3, which is
  // where the upper one, at -6, has its base.
  return at(-14, 15, bar) + at(14, 15, bar) + at(0, -6, bar) + glint(15, -17, 8);
}

function banner(written: string): string {
  return (
    cord('M-22 29V-28', '#B97A35', 3.4) +
    inked('M-20 -25C-4 -30 8 -20 28 -25L21 -5L28 15C8 20 -4 10 -20 15Z', 'blue') +
    at(1, 0, glyph(written, -5, 25))
  );
}

/**
 * Here y is the floor of the heap, not its middle, since heap piles upwards from 0,0.
 */
const ingotsOn = (y: number, count: number, scale: number) => at(0, y, heap(count, ingot()), scale);
/**
 * Added after the container in a pack, so that these two lie in front of it.
 */
const spilled = () => at(-19, 22, ingot(), 0.36, -10) + at(19, 23, ingot(), 0.36, 8);

/** The packs of the recharge shop, from the smallest up. */
const INGOT_PACKS = [
  () => at(0, 2, ingot(), 0.66),
  () => at(-9, -4, ingot(), 0.58, -12) + at(7, 9, ingot(), 0.62, 6),
  () => ingotsOn(13, 5, 1.05),
  () => ingotsOn(18, 10, 0.86),
  () => sack('red', at(0, 0, ingot(), 0.45)) + spilled(),
  () => ingotsOn(-12, 5, 0.74) + at(0, 8, cauldron('bronze', 'round'), [0.92, 0.72]),
  () => at(0, -2, treasureChest('wood'), 0.88),
  () => at(0, -2, treasureChest(), 0.9) + spilled(),
  () =>
    at(0, -2, chest('violet', ingotsOn(-2, 10, 0.8)), 0.9) +
    spilled() +
    at(0, 22, brilliant('jade'), 0.26) +
    glint(-22, -22, 7) +
    glint(24, -12, 5),
];

export default [
  ...icons('tongyong', {
    yuanbao: () => ingot(),
    yinbi: () => cash(),
    yinding: goldBars,
    jingyan1: rankChevrons,
    // A fourth argument hangs the medal on a ribbon and shrinks the disc with its character to
    // 0.84.
    weiwang: () => medal('gold', 'violet', character('威'), 'red'),
    gongxun: () => medal('bronze', 'red', detail(starOutline(0, 1, 17), 'gold'), 'blue'),
    tianyun: taiji,
    wushuangbi: () => medal('gold', 'dark', character('双')),
    lm_gongxian: () => banner('盟'),
    xunlianzhi: trainingPost,
    bazhuling: () => tally('dark', glyph('霸', 0, 24)),
    jiangyuan: knot,
    yushitubiao: () =>
      at(-14, -8, brilliant('red', 'kite'), 0.6, -16) +
      at(14, -8, brilliant('blue', 'drop'), 0.6, 16) +
      at(0, 9, brilliant('jade'), 0.72),
  }),
  ...icons('item', {
    baoshidutu: spiritFlame,
    // One sword leaning by 42 degrees and its mirror image make the crossed pair.
    yongwubi: () => medal('steel', 'red', bothSides(at(0, 0, sword('steel', 'plain', 'gold'), 0.56, 42))),
    shenweibi: () => medal('gold', 'blue', at(0, 0, beastMask('gold'), 1.4)),
    mingwang: () => medal('gold', 'jade', character('名'), 'violet'),
  }),
  ...icons(
    'chongzhi',
    series(
      INGOT_PACKS,
      (number) => `UI_yuanbao_00${number}`,
      (draw) => draw(),
    ),
    110,
  ),
];
