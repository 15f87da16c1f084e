/*
 * Ties picture names to functions that draw a small motif around 0,0, and declares each as a 64 by
 * 64 picture. Three tables are merged into one, whose motifs are embossed on the way out; a fourth
 * is kept apart and goes out as drawn. Short helpers above the tables hold the motifs and
 * combinations that several icons share, so a change in one of them shows in each icon that uses
 * it.
 */
import { embossed, type Paint } from '../base/materials';
import { at } from '../base/svg';
import { helmet, plume } from '../icons/armour';
import { taiji } from '../icons/attributes';
import { cauldron, gourd, hourglass } from '../icons/curios';
import { brilliant } from '../icons/gems';
import { bothSides, glyph } from '../icons/marks';
import { verdigris } from '../icons/materials';
import { chest, die, ingot, treasureChest } from '../icons/money';
import { bambooScroll, book, card, gift, label, medal, sack, tally } from '../icons/papers';
import { leaning, spear } from '../icons/weapons';
import { vista } from '../scenery/layers';
import { sparkle } from './blocks/ornaments';
import { mirror } from './blocks/rounds';
import { centred, each } from './declare';
import * as offers from './motifs/offers';
import * as papers from './motifs/papers';
import { character, coin, DEEP_RED, ingotAt, upArrow } from './motifs/parts';
import * as pastimes from './motifs/pastimes';
import * as riches from './motifs/riches';
import * as war from './motifs/war';
import { face } from './persons';

// Icons of the menu, of activities and of functions. They are bare: a screen lays them on a mirror or a medallion.

const SIZE = [64, 64] as const;
const BLEED = { bleed: 6 };

/**
 * The character sits 10 below the middle, the same place that hd_danrileichong gives its ingot. If
 * no head is given, undefined is passed on to calendar.
 */
const dated = (words: string, head?: string) => papers.calendar(character(words, 10, 27, DEEP_RED), head);
const purse = () => sack('red', coin(0, 0, 10));
const present = (wrapping: Paint) => gift(wrapping, '');
const furnace = () => cauldron(verdigris(), 'round');
/**
 * The motif shrinks to 0.92 and moves 3 to the left to make room for the arrow at the lower right,
 * which comes last and so lies on top. The argument is a finished drawing, so the tables wrap the
 * call in a function.
 */
const rising = (motif: string) => at(-3, 0, motif, 0.92) + upArrow(18, 15);

/**
 * Values are functions, not drawings. A motif that needs no argument is named bare; one that does
 * is wrapped, since die(5) alone would be a string and could not be called later.
 */
const MENU = {
  menu_bag: purse,
  menu_summon: riches.cards,
  menu_mix: furnace,
  menu_city: war.cityGate,
  menu_alliance: war.crossedFlags,
  menu_stage: war.crossedSwords,
  menu_shop: riches.stall,
  menu_share: pastimes.linkedBeads,
  menu_chat: papers.speechBubbles,
  shangcheng: pastimes.lantern,
  beibao: purse,
  m_renwutu: papers.taskList,
  m_shezhitu: pastimes.gearWheel,
  m_youjiantu: papers.letter,
  // The gift is added after the letter, so it covers the lower right part; y grows downwards,
  // which puts 14,13 below the middle.
  yj_fujiantu: () => at(-2, -6, papers.letter(), 0.94) + at(14, 13, present('red'), 0.56),
  m_fenxiangtu: offers.junk,
  m_tujian: () => book('blue', '鉴'),
  m_paihangbangtu: papers.podium,
  m_chongzhitu: riches.ingotPile,
  m_gongnengkaiqitu: () => book('jade', '启'),
  m_bingyingtu: war.tent,
  m_fenqutu: papers.foldedMap,
  hy_lingqutu1: () => present('jade'),
  shazitu: () => die(5),
  zhanhoutongji: papers.barChart,
  hulu1: () => gourd('jade'),
  hulu2: () => gourd('gold'),
  jingcaitu: () => pastimes.fortuneSticks('猜', 'blue'),
  shenmijianglitu: riches.mysteryBox,
  wujiangsj: () => rising(helmet('steel', 'gold', { behind: plume('red') })),
  zhaohuan: riches.cards,
  zhuanshengtu: taiji,
};

const ACTIVITIES = {
  hd_yueka: () => card('violet', glyph('月', 0, 24)),
  hd_zhouka: () => card('blue', glyph('周', 0, 24)),
  hd_mengka: () => card('jade', glyph('盟', 0, 24)),
  hd_shouchong: () => ingot() + sparkle(17, -17, 11),
  hd_leichong: riches.ingotPile,
  hd_zhizunlibaotu: offers.crownOfGold,
  hd_xingyunyaojiang: () => pastimes.fortuneSticks('运', 'red'),
  hd_xianshiqianggou: hourglass,
  hd_zizhushanggu: riches.abacus,
  hd_xiaofeipaihang: () => papers.scroll(ingotAt(0, -1, 0.95)),
  hd_fujiatianxia: () => die(5),
  hd_qiaoqiaole: pastimes.mallet,
  hd_jiaqunhuodong: papers.speechBubbles,
  hd_haopinghuodong: pastimes.heart,
  hd_danrileichong: () => papers.calendar(ingotAt(0, 10, 1), 'blue'),
  hd_jiariqiandao: () => dated('七', 'jade'),
  hd_dianjiangpu: () => book('red', '将'),
  hd_huanlezhuanpan: pastimes.prizeWheel,
  hd_tongbiduihuan: riches.coinExchange,
  hd_wujingjinyan: () => rising(book('jade', '武')),
  hd_jijin: riches.moneyTree,
  hd_qiandao: () => papers.calendar(papers.tickMark()),
  hd_tequanbaoxiang: chest,
  hd_diwangshengyan: pastimes.feast,
  hd_dengjilibao: () => rising(present('blue')),
  m_kfzbtu: () => war.warFlag('霸', 'red'),
  m_ybwltu: riches.treasureBowl,
  m_mrthtu: riches.priceTag,
  m_qrkhtu: () => present('red') + at(17, 15, dated('七'), 0.46),
  hd_kuanghuan: offers.firecrackers,
  hd_qirishengyan: offers.wineJar,
  hd_hongbao: offers.redEnvelope,
  hd_chongguan: () => treasureChest('jade'),
  // The arrow, enlarged to 2.3, serves as the ground here, so it must come before the character.
  hd_chongji: () => upArrow(0, 0, 2.3) + at(0, 0, glyph('级', 3, 24)),
  hd_zhuomian: offers.homeScreen,
  hd_guanzhu: offers.bell,
  hd_renzheng: () => tally('blue', glyph('证', 0, 22)),
  hd_xinyue: () => medal('gold', 'red', glyph('悦', 0, 26), 'red'),
  hd_xuezhan: () => war.warFlag('血', 'red'),
  aiwanfuli: () => present('jade'),
  gengduojingcai: () => pastimes.lantern() + sparkle(19, -17, 11),
};

const FUNCTIONS = {
  gn_paihangbangtu: papers.foldedMap,
  gn_paihang: papers.podium,
  gn_jingjichangtu: () =>
    bothSides(leaning(spear('wood', 'red'))) + at(0, 3, medal('gold', 'red', glyph('竞', 0, 28)), 0.7),
  gn_yushi: () => brilliant('jade'),
  gn_hechengtu: furnace,
  gn_xunbaotu: riches.cards,
  gn_guoguanzhanjiang: war.pagoda,
  gn_guoguanzhanjiangtu: () => war.armedShield('袭', 'red'),
  gn_zhanyi: () => war.warFlag('战', 'blue'),
  gn_zhuzhan: () => war.shield('助', 'jade'),
  gn_lianmeng: war.crossedFlags,
  gn_pingpan: () => war.warFlag('剿', 'jade'),
  gn_zhengshi: () => bambooScroll(label('史')),
  gn_huangbang: () => papers.scroll(character('榜', 0, 27, DEEP_RED), 'gold'),
  rc_qunxiongzhulutu: war.stag,
  rc_baoweiluoyangtu: () => at(-2, 0, war.cityGate(), 0.96) + at(17, 14, war.shield('守', 'red'), 0.56),
  biwudahui: war.warDrum,
  hd_biwuzhaoqin: pastimes.brideBall,
  hd_yuanguzhenbao: riches.vase,
  hd_luanshizhanchang: () => war.armedShield('乱', 'violet'),
  wf_txdy: () => war.trophy('冠'),
  zuiqiangzhengba: () => war.armedShield('霸', 'red'),
};

/** These bring their own shading. */
const PAINTED = {
  menu_hero: () => face('zhaoyun', -3, 5, 0.58),
  gn_tflbtu: () => face('lvbu', -1, 11, 0.5),
  // The negative scale mirrors the second head, which is added later and so lies over the first
  // where they overlap.
  m_haoyoutu: () => face('zhangfei', 13, 1, 0.42) + face('liubei', -11, 10, -0.44),
  // The view of 24 stays inside the mirror of radius 31, which itself leaves 1 free on each side
  // of the box.
  menu_world: () => mirror(31, vista(0, 0, 24), { enamel: 'green' }),
};

/**
 * Keys must differ among the three tables: if one occurred twice, the spread would silently keep
 * the later drawing. The type makes sure that each value can be called without arguments.
 */
const MOTIFS: Record<string, () => string> = { ...MENU, ...ACTIVITIES, ...FUNCTIONS };

/**
 * For menu_bag, purse() gives the sack, embossed shades it around 0,0, centred moves it to 32,32,
 * and the picture is named tongyong/menu_bag.png. The painted drawings skip the embossing and get
 * a bleed of 14 instead of 6.
 */
export default [
  ...each('tongyong', MOTIFS, (name, motif) => centred(name, SIZE, () => embossed(0, 0, 60, motif()), BLEED)),
  ...each('tongyong', PAINTED, (name, draw) => centred(name, SIZE, draw, { bleed: 14 })),
];
