/*
 * Defines the items of the bag and the ids by which other tables refer to them. Short tuples,
 * written out or generated by quality, book or level, pass through itemRow, which fills in the
 * defaults, and itemRows joins them into one table. The open mode set there tells how an item is
 * used: random cards point to a pool under their own id, packs to a package. The rows are also
 * built once on loading, so that itemNamed can find an id by name.
 */
import { LEVIES_IN_TOKEN } from '@/city/levy/rules';
import { ITEM } from '@/core/bag/entries';
import { range } from '@/core/numbers';
import type { ItemRow } from '@/core/playerTables';
import { FIGHTS_IN_TOKEN } from '@/events/rebellion/rules';
import { at, type TableWriters } from '../writer';

/**
 * Indexed by quality minus one, in step with QUALITY_PINYIN, which supplies the picture names.
 */
export const QUALITY_WORDS = ['绿', '蓝', '紫', '黄', '橙', '红'];
const QUALITY_PINYIN = ['lv', 'lan', 'zi', 'huang', 'cheng', 'hong'];

export const HEAVENLY_BOOKS = ['鬼谷天书', '黄石天书', '遁甲天书', '八阵兵法', '孙子兵法', '六韬兵法'];
/**
 * The order gives the papers their ids, 51014 to 51019, as well as their quality and experience.
 */
export const PAPERS = ['劣质符纸', '普通符纸', '中等符纸', '优质符纸', '精品符纸', '极品符纸'];

export const { equipTicket: EQUIP_TICKET, heroTicket: HERO_TICKET, heroCard, equipCard } = ITEM;
export const GOD_HERO_CHEST = 67001;
export const GOD_EQUIP_CHEST = 76002;
/**
 * Levels 1 to 10 take 81001 to 90001. Rune cards share the spacing and would collide with levels 8
 * to 10 for qualities 1 to 3, which is why they start at quality 4 with 91001.
 */
export const jadeCard = (level: number) => 80001 + 1000 * level;
/** From yellow up. */
export const runeCard = (quality: number) => 87001 + 1000 * quality;
/**
 * Books count from 0, so the six take 51038 to 51043. The next id, 51044, belongs to another item,
 * so a seventh book would not fit.
 */
export const bookPage = (book: number) => 51038 + book;
/** The book after the last: a chest of it has an affix of any. */
export const ANY_BOOK = HEAVENLY_BOOKS.length;
/** Books and grades count from 0. */
export const affixChest = (book: number, grade: number) => 23101 + 100 * book + grade;

/**
 * The picture is a bare file name: itemRow adds the folder and the extension.
 */
type Line = [id: number, name: string, picture: string, quality: number, describe: string];

/**
 * These keep the default open mode 0. Several runs of ids must stay unbroken because the random
 * pools draw on them as ranges: 51003 to 51006, 51007 to 51010, 51014 to 51019, 51023 to 51028 and
 * 51038 to 51043. A paper is worth 10 * 5 ** index experience, from 10 to 31250, so five of one
 * kind equal one of the next.
 */
const MATERIALS: Line[] = [
  [EQUIP_TICKET, '装备刮刮卡', 'zhaohuan_zhuangbei', 4, '可在装备抽奖中刮开，获得一件装备。'],
  [HERO_TICKET, '武将酪团袋', 'zhaohuan_wujiang', 4, '可在酪团抽奖中招募一名武将。'],
  [51003, '聚魂草', 'juhuncao', 2, '武将一转所需的灵草。'],
  [51004, '凝魂露', 'ninghunlu', 3, '武将一转所需的甘露。'],
  [51005, '铸魂石', 'zhuhunshi', 4, '武将一转所需的奇石。'],
  [51006, '将魂珠', 'jianghunzhu', 5, '武将一转所需的宝珠。'],
  [51007, '通神香', 'tongshenxiang', 3, '武将二转所需的异香。'],
  [51008, '化神羽', 'huashenyu', 4, '武将二转所需的仙羽。'],
  [51009, '炼神晶', 'lianshenjing', 5, '武将二转所需的晶石。'],
  [51010, '封神印', 'fengshenyin', 6, '武将二转所需的金印。'],
  [51011, '卓越卡', 'zhuoyueka', 5, '装备精炼到+10后，升为卓越时消耗。'],
  [51012, '装备精炼卡', 'jinglianka', 4, '装备精炼到+10后，与卓越卡一同用于升阶。'],
  ...PAPERS.map(
    (name, index): Line => [
      51014 + index,
      name,
      `fuzhi_${index + 1}`,
      index + 1,
      `灵符升级时可提供${10 * 5 ** index}点经验。${index < 3 ? `在批量合成中，五张可合成一张${at(PAPERS, index + 1)}。` : ''}`,
    ],
  ),
  [51020, '升阶符', 'shengjiefu', 5, '灵符升阶时消耗。'],
  [51021, '虎符', 'hufu', 5, '士兵转职时消耗。'],
  [51022, '兵符', 'bingfu', 4, '用于士兵培养进阶消耗'],
  ...Object.entries({
    qibing: '骑兵',
    fashi: '法师',
    dunbing: '盾兵',
    qiangbing: '枪兵',
    yishi: '医师',
    gongbing: '弓兵',
  }).map(
    ([key, word], index): Line => [51023 + index, `${word}转职令`, `zhuanzhiling_${key}`, 5, `${word}转职时消耗。`],
  ),
  [51029, '觉醒丹', 'juexingdan', 6, '武将觉醒时消耗。'],
  [51030, '装备突破卡', 'tupoka', 6, '红色装备突破时消耗。'],
  ...Object.entries({ wujiang: '武将', zhuangbei: '装备', yushi: '玉石', lingfu: '灵符' }).map(
    ([key, word], index): Line => [
      51031 + index,
      `${word}兑换令`,
      `duihuanling_${key}`,
      5,
      `可在稀有召唤的商店中兑换${word}。`,
    ],
  ),
  [51035, '骰子', 'touzi', 4, '可在富甲天下中掷一次骰子。'],
  [51036, '乐币', 'lebi', 4, '可在敲敲乐中玩一局。'],
  [51037, '女将兑换券', 'duihuanjuan', 6, '可在比武招亲的商店中兑换女将或庞统。'],
  ...HEAVENLY_BOOKS.map(
    (book, index): Line => [bookPage(index), `${book}页`, `tianshuye_${index + 1}`, 4, `${book}的残卷，用于修复此书。`],
  ),
  [51044, '降低虚弱道具', 'huifushijian', 4, '可在乱世战场中消除虚弱。'],
  [51046, '点将令', 'dianjiangling', 6, '可在点将谱中兑换武将。'],
  [51048, '欢乐券', 'huanlequan', 4, '可在欢乐转盘的商店中兑换奖品。'],
];

/**
 * Gives six lines, one per quality, with ids from `card`. The rune cards use only the last three
 * of them.
 */
const byQuality = (card: (quality: number) => number, kind: string, picture: string, unit: string) =>
  QUALITY_WORDS.map((colour, index): Line => {
    return [
      card(index + 1),
      `${colour}品${kind}卡`,
      `${picture}_${at(QUALITY_PINYIN, index)}`,
      index + 1,
      `使用后随机获得一${unit}${colour}色${kind}。`,
    ];
  });

/**
 * The parameters are in the order of a flatMap callback, so `book` is the position in the list of
 * words. Grades count from 0 but start at quality 2, so the five reach quality 6.
 */
function affixChests(word: string, book: number) {
  return ['凡', '灵', '玄', '地', '天'].map((grade, index): Line => {
    const describe = `使用后获得一枚${word}词缀，可赋予天书。品级越高，词缀越好。`;
    return [
      affixChest(book, index),
      `${word}词缀·${grade}`,
      `cizhuixiang_${book + 1}_${index + 1}`,
      index + 2,
      describe,
    ];
  });
}

/** Each opens the random pool of its own id. */
const RANDOM_CARDS: Line[] = [
  ...byQuality(heroCard, '武将', 'wujiangka', '名'),
  ...byQuality(equipCard, '装备', 'zhuangbeika', '件'),
  [GOD_HERO_CHEST, '神将宝箱', 'baoxiang_shenjiang', 6, '使用后随机获得一名神将。'],
  [GOD_EQUIP_CHEST, '神兵宝箱', 'baoxiang_shenbing', 6, '使用后随机获得一件神兵。'],
  ...range(1, 10).map((level): Line => {
    // Quality stops at 6 while levels go on to 10, so the pictures of levels 7 to 10 are named by
    // level and the lower ones by colour.
    const quality = Math.min(level, 6);
    return [
      jadeCard(level),
      `${level}级玉石卡`,
      `yushika_${level > quality ? level : at(QUALITY_PINYIN, quality - 1)}`,
      quality,
      `使用后随机获得一颗${level}级玉石，可为上阵武将镶嵌。`,
    ];
  }),
  ...byQuality(runeCard, '灵符', 'lingfuka', '枚').slice(3),
  [52016, '转职令卡', 'zhuanzhilingka', 5, '使用后随机获得一枚士兵转职令。'],
  [52017, '符纸袋', 'fuzhidai', 3, '使用后随机获得一张符纸。'],
  [70001, '随机装备卡', 'zhuangbeika_suiji', 4, '使用后随机获得一件任意品质的装备。'],
  [52018, '一转材料袋', 'cailiaodai_1', 4, '使用后随机获得一份一转材料。'],
  [52019, '二转材料袋', 'cailiaodai_2', 5, '使用后随机获得一份二转材料。'],
  [52020, '天书残卷袋', 'tianshucanjuan', 4, '使用后随机获得一份天书残卷。'],
];

/**
 * The first two characters of each book's name serve as the word. The added last entry falls on
 * index 6, which is ANY_BOOK, so its chests get the ids of the mixed pools.
 */
const AFFIX_CHESTS = [...HEAVENLY_BOOKS.map((book) => book.slice(0, 2)), '随机'].flatMap(affixChests);

/** What the packs hold that tell the figure. */
export const HELD = { silverCard: 500_000, largeSilverCard: 2_000_000, heroExpPill: 20_000, levyPack: 3 };
/**
 * Chinese counts in units of ten thousand, so 500000 is shown as 50万.
 */
const inWan = (amount: number) => `${amount / 10_000}万`;

/**
 * The leading number must match an entry of BAG_PACKS in packages.ts, while the second is the
 * item's own id. Descriptions that state an amount take it from HELD, as the contents do, so the
 * two agree.
 */
const PACKS: [packageid: number, ...Line][] = [
  [101, 52011, '钱币卡', 'qianbika_1', 4, `使用后获得${inWan(HELD.silverCard)}钱币。`],
  [102, 52012, '高级钱币卡', 'qianbika_2', 5, `使用后获得${inWan(HELD.largeSilverCard)}钱币。`],
  [9992, 52013, '练兵礼包', 'libao_lianbing', 4, '内有武将经验与钱币。'],
  [103, 52014, '一转礼包卡', 'libao_yizhuan', 5, '使用后获得一套一转材料。'],
  [104, 52015, '二转礼包卡', 'libao_erzhuan', 6, '使用后获得一套二转材料。'],
  [105, 51045, '武将经验丹', 'zhenbaojinghua', 4, `使用后获得${inWan(HELD.heroExpPill)}点武将经验。`],
  [9990, 6666, '如意礼包', 'libao_ruyi', 4, '内有元宝与钱币。'],
  [9991, 7777, '招贤礼包', 'libao_zhaoxian', 4, '内有招募武将与装备的道具。'],
  [9993, 5555, '征收礼包', 'libao_zhengshou', 3, `内有${HELD.levyPack}枚征收令。`],
  [9994, 8888, '兵符礼包', 'libao_bingfu', 5, '内有兵符与虎符。'],
  [9999, 9999, '新手礼包', 'libao_xinshou', 5, '助主公起兵的一份薄礼。'],
  [10000, 10000, '新兵装备箱', 'baoxiang_xinbing', 1, '使用后获得一整套绿色装备。'],
];

/**
 * `use` is spread last and so overrides any default, including the priority, which otherwise
 * equals the quality.
 */
function itemRow([id, name, picture, quality, describe]: Line, use: Partial<ItemRow> = {}): ItemRow {
  return {
    id,
    name,
    describe,
    icon: `item/${picture}.png`,
    quality,
    open: 0,
    num: 0,
    packageid: 0,
    randomid: 0,
    priority: quality,
    ...use,
  };
}

/**
 * Mode 2 goes with a `randomid` equal to the item's own id, and mode 3 with a `packageid`. The two
 * tokens at the top have modes of their own and need neither.
 */
export const itemRows = () => [
  itemRow([51000, '征收令', 'zhengshouka', 2, `主公的征收令牌，使用后增加${LEVIES_IN_TOKEN}次征收次数。`], { open: 1 }),
  itemRow([51013, '平叛令', 'pingpanling', 4, `使用后增加${FIGHTS_IN_TOKEN}次平叛剿匪的挑战次数。`], { open: 5 }),
  ...MATERIALS.map((line) => itemRow(line)),
  ...RANDOM_CARDS.map((line) => itemRow(line, { open: 2, num: 1, randomid: line[0] })),
  // There are so many kinds that they would push the everyday cards off the bag's first page.
  ...AFFIX_CHESTS.map((line) => itemRow(line, { open: 2, num: 1, randomid: line[0], priority: 0 })),
  ...PACKS.map(([packageid, ...line]) => itemRow(line, { open: 3, num: 1, packageid })),
];

/**
 * Built on loading, so the lists above must already be initialised. Names have to be unique, since
 * a later duplicate would replace the earlier id.
 */
const idsByName = new Map(itemRows().map(({ id, name }) => [name, id]));

/**
 * Throws on an unknown name, so that a misspelt reward stops the work instead of passing on an
 * undefined id.
 */
export function itemNamed(name: string) {
  const id = idsByName.get(name);
  if (!id) throw new Error(`No item is named ${name}`);
  return id;
}

export const tables: TableWriters = { item: itemRows };
