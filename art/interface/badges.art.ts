/*
 * Declares the small badges of the interface: stamps, ribbons, bursts, tablets, banners, medals
 * and VIP plates. Tables map the name of a picture to its words and colours, and the exported list
 * turns each row into a declaration with a size and a drawing function. Most shapes come from the
 * shared blocks; those built here are the VIP badge, the medal and the card that goes with it.
 * Sizes depend on the words where their length varies.
 */
import { roughWidth } from '../base/fonts';
import { text, word } from '../base/lettering';
import { inked } from '../base/materials';
import { circle, hollowRect, starOutline } from '../base/outlines';
import type { Enamel } from '../base/palette';
import { ACROSS, at, disc, lin, line, path, veil } from '../base/svg';
import { burst, hangingBanner, ribbon, stamp, tablet, wings } from './blocks/badges';
import { button } from './blocks/controls';
import { card, inset } from './blocks/grounds';
import { mirror } from './blocks/rounds';
import { boxed, centred, each, sliced } from './declare';
import { WORD_DENSITY } from './words/declareWords';

const CINNABAR = '#C2281D';
const JADE = '#1B7F4C';
const SLATE = '#5F5850';
/**
 * Inclusive: levels start at 0, so the list below holds one picture more than this number.
 */
const HIGHEST_VIP = 20;

/**
 * The names carry their folder because the stamps are spread over two; the folder also decides the
 * density further down.
 */
const STAMPS = {
  'word/jiangliyilingqu': ['已领取', JADE],
  'word/weidachengtu2': ['已领取', JADE],
  'word/weidachengtu': ['未达成', SLATE],
  'word/yixiangyong': ['已享用', CINNABAR],
  'word/chenggong': ['成功', CINNABAR],
  'word/shibai': ['失败', SLATE],
  'word/yijibai': ['已击败', CINNABAR],
  'word/yigongzhan': ['已攻占', CINNABAR],
  'tongyong/yj_yidutu': ['已读', JADE],
  'tongyong/yixiazhutu': ['已助威', CINNABAR],
} as const;

/**
 * The part before the colon is the name of the picture, so even '+5%' is a name, and its words are
 * given separately.
 */
const RIBBONS: Record<string, readonly [words: string, enamel: Enamel]> = {
  kfzb_jxz: ['进行中', 'green'],
  kfzb_wkq: ['未开启', 'blue'],
  kfzb_yjs: ['已结束', 'grey'],
  zhujiang: ['主将', 'red'],
  qianjun: ['前军', 'red'],
  houjun: ['后军', 'blue'],
  jsjl: ['击杀奖励', 'red'],
  tongshuai: ['统帅', 'red'],
  mengjiang: ['猛将', 'violet'],
  jingrui: ['精锐', 'blue'],
  '+quanti': ['全体', 'red'],
  '+5%': ['+5%', 'green'],
  '+20%': ['+20%', 'blue'],
  '+30%': ['+30%', 'violet'],
};

/**
 * "satisfies" holds every entry to one or two lines of words, which are spread into the arguments
 * of burst.
 */
const BURSTS = {
  shuangbei: ['双倍'],
  sanbei: ['三倍'],
  huode_xiushi: ['翻倍'],
  xianshi3bei: ['限时', '3倍'],
  xianshi8zhe: ['限时', '8折'],
} satisfies Record<string, [string] | [string, string]>;

const BANNERS: Record<string, Enamel> = {
  weiqizhi: 'blue',
  shuqizhi: 'green',
  wuqizhi: 'red',
  qunqizhi: 'violet',
  huiqizhi: 'grey',
};
const ALLIANCE_FLAGS: Record<string, Enamel> = { judian_5: 'red', judian_7: 'blue', judian_6: 'green' };
/** Bronze, silver and gold, each from dark to light: the first places of a ranking, and the tiers of an office. */
const MEDALS = {
  phb_jj: ['#8A4420', '#D0814A', '#FBD2AE'],
  phb_yj: ['#77879C', '#C5D0DE', '#FFFFFF'],
  phb_gj: ['#C98A31', '#FFC247', '#FFF7C8'],
} as const;
/**
 * The position gives the number in the name: the first row becomes word/duanwei_1.
 */
const BREAKTHROUGHS = [
  ['一', 'green'],
  ['二', 'blue'],
  ['三', 'violet'],
  ['四', 'gold'],
  ['五', 'red'],
] as const;

function vipBadge(level: number): string {
  // Level 0 counts as false and gets a dull grey plate with dark letters; all higher levels are
  // gold with red ones.
  const metal = level ? ['#FFF3B0', '#F2B63E', '#A8620F'] : ['#F2EEE6', '#BDB4A6', '#7A7268'];
  // Two digits need more room, so from level 10 the letters shrink from 19 to 17.
  const lettering = text(1, 0, `VIP${level}`, level < 10 ? 19 : 17, {
    font: 'serif',
    fill: level ? '#6A1408' : '#3B3530',
  });
  // Notched on the left and pointed on the right. The outline runs from -35 to 36, which nearly
  // fills the width of 74 that the list declares.
  return inked('M-35 -14H27L36 0 27 14H-35L-29 0Z', lin(metal), 3) + lettering;
}

function medal([dark, middle, light]: readonly [string, string, string]): string {
  // The rim runs from light to dark and the field inside it from dark to middle. The opposite
  // directions make the field look sunken.
  const coin = inked(circle(0, 0, 24), lin([light, middle, dark]), 3) + disc(0, 0, 18.5, lin([dark, middle]));
  const emblem = veil(starOutline(0, 0, 15), light, 0.7);
  // The wings are joined first, so the coin covers the place where they meet.
  return at(0, 0, wings(30, [dark, middle, light]), [0.24, 0.32]) + coin + emblem;
}

/** The card of a first place: its medal's metal shines on the end where the medal hangs. */
function podiumCard(w: number, h: number, [dark, middle, light]: readonly [string, string, string]): string {
  // Each stop is a colour, a position and an opacity. The shine fades to nothing at its right end,
  // so no edge shows on the card.
  const shine = lin(
    [
      [middle, 0, 0.85],
      [light, 0.45, 0.6],
      [light, 1, 0],
    ],
    ACROSS,
  );
  // The shine ends at 151.5, inside the left margin of 156 that the list gives this card, so
  // stretching the card does not distort it. The line is drawn last, to stay visible over the
  // shine.
  return card(w, h) + path(hollowRect(1.5, 1.5, 150, h - 3, 7), shine) + line(inset(w, h, 1, 8), dark, 2);
}

/**
 * Given to pictures whose name begins with word/, so that they are as dense as the lettering they
 * share that atlas with.
 */
const IN_WORD_ATLAS = { density: WORD_DENSITY };

/**
 * A stamp's width is the rough width of its words plus 32. The medal colours are walked twice,
 * once for the medals and once for the cards, whose names add _card, so a new metal yields both
 * pictures.
 */
export default [
  ...Object.entries(STAMPS).map(([name, [words, color]]) =>
    centred(
      name,
      [roughWidth(words, 26) + 32, 64],
      () => stamp(words, color),
      name.startsWith('word/') ? IN_WORD_ATLAS : {},
    ),
  ),
  ...each('tongyong', RIBBONS, (name, [words, enamel]) => {
    // Rounding up before doubling keeps the width even, so its middle falls on a whole unit: a
    // rough width of 26.2 gives 2 * 27 + 28 = 82.
    const width = 2 * Math.ceil(roughWidth(words, 9)) + 28;
    return centred(name, [width, 30], () => ribbon(width, 28, enamel, words));
  }),
  centred('tongyong/hd_xiushi1', [300, 44], () => ribbon(300, 42, 'red'), { grid: [0, 24, 0, 24] }),
  centred('word/lm_kexuanzhan', [84, 30], () => ribbon(84, 28, 'red', '可宣战'), IN_WORD_ATLAS),
  ...each('tongyong', BURSTS, (name, lines) => centred(name, [64, 64], () => burst(32, 'red', ...lines))),
  centred('word/hd_fujiatianxia_3', [72, 72], () => burst(36, 'red', '3倍'), IN_WORD_ATLAS),
  boxed('word/tiaoguo', [190, 68], (w, h) => button(w, h, 'gold', '跳过'), IN_WORD_ATLAS),

  centred('tongyong/qianjun2', [30, 30], () => tablet(29, 'red', '前')),
  centred('tongyong/houjun2', [30, 30], () => tablet(29, 'blue', '后')),
  ...BREAKTHROUGHS.map(([numeral, enamel], i) =>
    centred(`word/duanwei_${i + 1}`, [30, 30], () => tablet(29, enamel, numeral), IN_WORD_ATLAS),
  ),
  ...Array.from({ length: HIGHEST_VIP + 1 }, (_, level) =>
    centred(`tongyong/vip_${String(level).padStart(2, '0')}`, [74, 30], () => vipBadge(level)),
  ),

  ...each('tongyong', BANNERS, (name, enamel) => centred(name, [104, 150], () => hangingBanner(enamel))),
  ...each('tongyong', ALLIANCE_FLAGS, (name, enamel) =>
    centred(name, [72, 84], () => at(0, 0, hangingBanner(enamel), [0.7, 0.56])),
  ),
  ...each('tongyong', MEDALS, (name, metal) => centred(name, [84, 60], () => medal(metal))),
  ...each('tongyong', MEDALS, (name, metal) =>
    sliced(`${name}_card`, [184, 90], [18, 18, 18, 156], (w, h) => podiumCard(w, h, metal)),
  ),
  centred('tongyong/shengli', [64, 64], () => mirror(32, word(0, 0, '胜', 42), { enamel: 'red', rim: 0.1 })),
  centred('tongyong/shibai2', [64, 64], () =>
    mirror(32, word(0, 0, '败', 42, { metal: 'silver' }), { enamel: 'dark', rim: 0.1 }),
  ),
  centred('tongyong/wings', [440, 160], () => wings(66)),
];
