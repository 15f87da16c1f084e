/*
 * Draws the item icons: cards, tokens, papers, packs, materials, caskets and books. Small emblems
 * such as those in PRIZES and SOLDIERS_GEAR are placed on carriers like card, tally or chest, and
 * series numbers or names the variants. Most pictures go to the item folder, while the bound books
 * go to 1.3 at a size of 90. The order of the lists matters, since a place in one sets a grade, a
 * colour or a file number. Emblems and paints are made inside the drawing functions, so that their
 * gradients belong to the picture that uses them.
 */
import { icon, inked } from '../base/materials';
import { rect } from '../base/outlines';
import { at, line, repeat } from '../base/svg';
import { flame, HUE, lotus, upArrow } from '../effects/elements';
import { beastMask, helmet, plume } from './armour';
import { shield, taiji } from './attributes';
import { censer, crystals, elixir, feather, gourd, herb, hourglass, orb, swirl, tiger, vial } from './curios';
import { icons, series } from './declare';
import { brilliant } from './gems';
import { bead, detail, GOLD_LINE, glint, glyph } from './marks';
import { amber, hemp, iron, ofQuality, rose, straw, teal, verdigris } from './materials';
import { cash, chest, die, ingot } from './money';
import {
  bambooScroll,
  book,
  card,
  gift,
  label,
  medal,
  sack,
  seal,
  spell,
  talisman,
  tally,
  ticket,
  tornPage,
  warrant,
} from './papers';
import { bow, leaning, spear, sword } from './weapons';

/**
 * Shrinks a full-size drawing of about 60 units to an emblem: at 0.52 it is about 31 units wide,
 * which fits the 33 units inside the frame of a card.
 */
const small = (drawing: string, scale = 0.52) => at(0, 0, drawing, scale);
const character = (written: string) => glyph(written, 0, 23);

/** What a card or a warrant can be exchanged for. */
const PRIZES = {
  wujiang: () => small(helmet('steel', 'gold', { behind: plume('red'), front: bead(0, 0, 4, 'red') }), 0.56),
  zhuangbei: () => at(0, 0, sword('steel', 'winged', 'gold', 'red'), 0.58, 24),
  yushi: () => small(brilliant('jade', 'sixSided')),
  lingfu: () => small(talisman(amber(), spell()), 0.64),
};

/**
 * The place in this list, counted from 1, is the quality given to ofQuality: lv is 1 and hong is
 * 6. Changing the order recolours the cards while their names stay the same.
 */
const QUALITY_NAMES = ['lv', 'lan', 'zi', 'huang', 'cheng', 'hong'];

/**
 * Makes seven pictures for a prize: wujiang gives wujiangka_lv to wujiangka_hong and
 * duihuanling_wujiang. The emblem is drawn anew in each of them instead of being shared.
 */
const prizeCards = Object.entries(PRIZES).flatMap(([prize, emblem]) =>
  icons('item', {
    ...series(
      QUALITY_NAMES,
      (_, name) => `${prize}ka_${name}`,
      (_, quality) => card(ofQuality(quality), emblem()),
    ),
    [`duihuanling_${prize}`]: () => warrant('dark', emblem()),
  }),
);

/** The gear of the six lines of soldiers. */
const SOLDIERS_GEAR = {
  qibing: () => icon('horse-head', 0, 0, 30, { all: 'white', hole: '#2A0F0A' }),
  fashi: () => small(taiji(), 0.5),
  dunbing: () => small(shield('red')),
  qiangbing: () => at(0, 0, spear('wood', 'red'), 0.62, 28),
  yishi: () => small(gourd(amber()), 0.6),
  gongbing: () => at(0, 0, bow(), 0.6, 40),
};

/**
 * The place here is also a file number. The second entry becomes tianshuye_2, the caskets
 * cizhuixiang_2_1 to cizhuixiang_2_5 and, by its code, ts_hsts. The leaf and the caskets show only
 * the first character of the title, while the book shows all of it. The caskets for any book
 * follow with number 7, so a book added here would shift them.
 */
export const HEAVENLY_BOOKS = [
  { code: 'ggts', title: '鬼谷', cover: 'violet' },
  { code: 'hsts', title: '黄石', cover: 'bronze' },
  { code: 'djts', title: '遁甲', cover: 'jade' },
  { code: 'bzbf', title: '八阵', cover: 'blue' },
  { code: 'szbf', title: '孙子', cover: 'red' },
  { code: 'ltbf', title: '六韬', cover: 'dark' },
];

/**
 * From the lowest grade to the highest. The plain paints are wrapped in functions only so that
 * they can be called like the gradients.
 */
const PAPERS = [hemp, straw, () => 'silk', amber, () => 'fire', () => 'red'];

/** Better paper comes in a thicker bundle. */
function paperBundle(paper: string, grade: number): string {
  // Grade 1 has no sheet below, grades 2 and 3 have one, 4 and 5 have two, and 6 has three. They
  // are blank and fan out from -26 degrees in steps of 8, on top of the tilt that talisman itself
  // adds.
  const below = repeat(Math.floor(grade / 2), (sheet) =>
    at(-7 + sheet * 2, 1, talisman(paper, ''), 0.94, -26 + sheet * 8),
  );
  // Only grade 6 is written in gold. For the others undefined makes both spell and talisman fall
  // back to their own default red.
  const writing = grade > 5 ? GOLD_LINE : undefined;
  return below + at(grade > 1 ? 5 : 0, 0, talisman(paper, spell(writing), writing));
}

const MATERIALS = {
  juhuncao: herb,
  ninghunlu: () => vial(teal()),
  zhuhunshi: () => brilliant(iron(), 'rough') + at(0, 1, swirl('#7CF4FF'), 1.2),
  jianghunzhu: () => orb('blue', at(0, 13, flame(22, 28, 0.2, HUE.ice))),
  tongshenxiang: censer,
  huashenyu: () => feather('white', 'blue'),
  lianshenjing: () => crystals('violet'),
  fengshenyin: () => seal('gold', beastMask('gold'), '神'),
  juexingdan: elixir,
  zhenbaojinghua: () => at(0, 26, lotus(1, HUE.rose), 0.6) + at(0, -9, brilliant(teal(), 'drop'), 0.7),
  huifushijian: hourglass,
  hufu: () => tiger('gold'),
  bingfu: () => tally(verdigris(), character('兵'), 'bronze'),
  shengjiefu: () => talisman(amber(), at(0, -1, upArrow(HUE.blood), [0.68, 0.9])),
  zhuoyueka: () => card('violet', character('卓')),
  jinglianka: () => card('blue', character('炼')),
  tupoka: () => card('dark', at(0, 20, flame(28, 40, 0.1)) + glyph('破', 4, 21)),
};

const TICKETS = {
  zhengshouka: () => tally('red', character('征')),
  pingpanling: () => tally('dark', character('平'), 'steel'),
  dianjiangling: () => tally('violet', character('将')),
  zhaohuan_wujiang: () => sack('red', label('将')),
  zhaohuan_zhuangbei: () =>
    card('jade', PRIZES.zhuangbei() + detail('M-16 10L-8 6L-2 12L6 8L16 13V19L12 23H-12L-16 19Z', 'steel')),
  zhuangbeika_suiji: () => card('dark', at(-3, 0, PRIZES.zhuangbei()) + at(7, 9, glyph('?', 0, 24))),
  zhuanzhilingka: () => card('blue', character('转')),
  duihuanjuan: () => ticket(rose(), at(0, 11, lotus(1, HUE.gold), 0.42)),
  huanlequan: () => ticket('red', glyph('乐', 0, 21)),
  // The die with the single pip comes second and is larger, so it lies in front.
  touzi: () => at(-11, -10, die(4), 0.62, -18) + at(9, 9, die(1), 0.7, 14),
  lebi: () => medal('gold', 'red', character('乐')),
  qianbika_1: () => card('blue', small(cash())),
  qianbika_2: () => card('violet', at(-3, -8, cash('gold'), 0.42) + at(3, 7, cash('gold'), 0.46)),
  tianshucanjuan: () => bambooScroll(character('书')),
};

const PACKS = {
  // The talisman comes before the sack, so its lower part is hidden and it seems to stick out of
  // the mouth.
  fuzhidai: () => at(9, -14, talisman(amber(), spell()), 0.54, 16) + sack('blue', label('符')),
  cailiaodai_1: () => sack('jade', label('魂')),
  cailiaodai_2: () => sack('violet', label('神')),
  libao_lianbing: () => gift('blue', label('练')),
  libao_yizhuan: () => gift('jade', label('魂')),
  libao_erzhuan: () => gift('violet', label('神')),
  libao_ruyi: () => gift('red', small(ingot(), 0.56)),
  libao_zhaoxian: () => gift(rose(), label('贤')),
  libao_zhengshou: () => gift('leather', label('征'), 'red'),
  libao_bingfu: () => gift('dark', small(tiger('gold'), 0.6), 'red'),
  libao_xinshou: () => gift('red', label('礼')) + glint(23, -22, 7),
  // Contents are left undefined to keep the lid shut while still choosing the bands. An empty
  // string would open the chest.
  baoxiang_xinbing: () => chest('wood', undefined, iron()),
  baoxiang_shenjiang: () => chest('violet', at(0, -15, PRIZES.wujiang(), 1.05)),
  baoxiang_shenbing: () => chest('dark', at(0, -12, leaning(sword('steel', 'flaming', 'gold', 'red')), 0.62)),
};

/** A flat casket for seals, with a stud for each grade. It is dark, since its frame has the grade's colour. */
function casket(grade: number, sign: string): string {
  // Subtracting half of grade - 1 keeps the row centred: two studs lie at -4.2 and 4.2, and five
  // run from -16.8 to 16.8, within the box that ends at 25.
  const studs = repeat(grade, (i) => bead((i - (grade - 1) / 2) * 8.4, 18, 2.8, 'gold'));
  // The panel in the lid takes the colour one step above the grade, so grades 1 to 5 use qualities
  // 2 to 6. A sixth grade would ask for quality 7.
  return (
    inked(rect(-25, -2, 50, 28), 'dark') +
    inked('M-28 0V-10L-18 -23H18L28 -10V0Z', 'dark') +
    detail('M-24 -11.5L-17 -20.5H17L24 -11.5Z', ofQuality(grade + 1)) +
    line('M-27 -10H27M-24 25H24', GOLD_LINE, 2) +
    at(0, -2, label(sign)) +
    studs
  );
}

/** One for each book, and one that may hold a seal of any. */
const caskets = [...HEAVENLY_BOOKS.map(({ title }) => title.charAt(0)), '词'].flatMap((sign, book) =>
  icons(
    'item',
    series(
      [1, 2, 3, 4, 5],
      (grade) => `cizhuixiang_${book + 1}_${grade}`,
      (grade) => casket(grade, sign),
    ),
  ),
);

/**
 * The groups under item are spread into one object, so a name used twice there silently keeps only
 * the later drawing. In series the name callback gets the number first and the entry second, and
 * the drawing callback the other way round: the levels 7 to 10 are entries, not places.
 */
export default [
  ...prizeCards,
  ...caskets,
  ...icons('item', {
    ...MATERIALS,
    ...TICKETS,
    ...PACKS,
    ...series(
      PAPERS,
      (grade) => `fuzhi_${grade}`,
      (paper, grade) => paperBundle(paper(), grade),
    ),
    ...series(
      [7, 8, 9, 10],
      (_, level) => `yushika_${level}`,
      (level) => card(ofQuality(6), at(0, -8, PRIZES.yushi(), 0.8) + glyph(String(level), 12, 18)),
    ),
    ...series(
      HEAVENLY_BOOKS,
      (number) => `tianshuye_${number}`,
      ({ title, cover }) => tornPage(title.charAt(0), cover),
    ),
    ...series(
      Object.entries(SOLDIERS_GEAR),
      (_, [arms]) => `zhuanzhiling_${arms}`,
      ([, gear]) => tally('blue', gear()),
    ),
  }),
  ...icons(
    '1.3',
    series(
      HEAVENLY_BOOKS,
      (_, { code }) => `ts_${code}`,
      ({ cover, title }) => book(cover, title),
    ),
    90,
  ),
];
