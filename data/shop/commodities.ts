/** Bundles of goods, and the tables that do nothing but offer them. */

import { range } from '@/core/numbers';
import {
  EQUIP_TICKET,
  equipCard,
  GOD_EQUIP_CHEST,
  GOD_HERO_CHEST,
  HERO_TICKET,
  heroCard,
  jadeCard,
  runeCard,
} from '../goods/items';
import { diamonds, type Goods, hero, heroExp, item, jade, listsNamed, price, rune, silver } from '../rewards';
import { cycled, numbered, padded, type TableWriters } from '../writer';

/**
 * The price is in diamonds. Longer tuples put their own fields first and spread a Bundle last, so
 * that a rest pattern such as [id, ...bundle] hands commodity just what it takes.
 */
type Bundle = [goods: Goods[], price: number, original: number];

/** What the ids of the star shop's goods have beyond its own. */
const STAR_GOODS = 800;
/** Each behind the number of stars that it needs; by its id, which stays its own, saves know that it was bought. */
const STAR_SHOP: [id: number, stars: number, ...Bundle][] = [
  [101, 1, [jade(5307)], 900, 2700],
  [102, 9, [jade(5407)], 900, 2700],
  [103, 18, [jade(5107)], 1200, 3600],
  [104, 27, [jade(5207)], 900, 2700],
  [105, 36, [item('一转礼包卡')], 3600, 10800],
  [106, 45, [jade(5108)], 4000, 12000],
  [107, 54, [item('二转礼包卡')], 7900, 23700],
  [108, 63, [jade(5308)], 3500, 10500],
  [109, 72, [jade(5408)], 3500, 10500],
  [110, 81, [jade(5309)], 11200, 33600],
  [111, 90, [jade(5409)], 11200, 33600],
  [112, 99, [item('一转礼包卡', 4)], 11500, 34500],
  [113, 108, [jade(5109)], 13000, 38400],
  [114, 117, [item('二转礼包卡', 4)], 28000, 63600],
  [115, 126, [jade(5410)], 44800, 112000],
  [116, 135, [jade(5310)], 44800, 112000],
  [117, 144, [jade(5210)], 44800, 112000],
  [118, 153, [item('一转礼包卡', 8)], 56000, 127200],
  [119, 162, [jade(5110)], 53760, 134400],
  [120, 171, [item('二转礼包卡', 8)], 56000, 127200],
  [121, 180, [item(jadeCard(10), 2)], 80000, 224000],
  [122, 189, [jade(5210)], 44800, 112000],
  [123, 198, [jade(5310)], 44800, 112000],
  [124, 207, [jade(5410)], 44800, 112000],
  [125, 216, [jade(5110)], 53760, 134400],
  [126, 240, [item(jadeCard(10), 2)], 80000, 224000],
];

/**
 * Position decides the id: commodity numbers these from 1001, and actmysterious works out 1001 +
 * index from the same list, so the two stay in step when goods are added. Reordering moves goods
 * to other ids.
 */
const ROBBERS_LOOT: Goods[] = [
  ...[250000, 500000, 1000000, 1500000, 1500000, 2000000, 2500000].map(silver),
  ...[20000, 50000, 100000, 200000, 300000].map(heroExp),
  ...[EQUIP_TICKET, HERO_TICKET, '劣质符纸', heroCard(1), heroCard(2), equipCard(1), equipCard(2), jadeCard(1)].map(
    (which) => item(which, 3),
  ),
];

/**
 * An edit here reaches beyond the sales numbered from 2001. PATROL_SALES takes all but the last
 * three, which must remain the papers that it replaces with two of its own, and spareBundles fills
 * its blocks from here too.
 */
const MYSTERY_SALES: Bundle[] = [
  [[item('卓越卡', 5)], 50, 100],
  [[item('装备精炼卡', 100)], 250, 500],
  [[item('升阶符', 120)], 600, 1200],
  [[item(heroCard(3), 4)], 400, 800],
  [[item(equipCard(3), 4)], 600, 1200],
  [[item(equipCard(4), 4)], 1000, 2000],
  [[item(jadeCard(2), 2)], 5, 10],
  [[item(jadeCard(3), 2)], 5, 10],
  [[item(runeCard(4))], 400, 800],
  [[item('中等符纸', 10)], 1250, 2500],
  [[item('优质符纸', 10)], 250, 500],
  [[item('普通符纸', 10)], 250, 500],
];

/** What a patrol may be offered, three in each region. The better paper is the dearer there. */
const PATROL_SALES: Bundle[] = [
  ...MYSTERY_SALES.slice(0, -3),
  [[item('中等符纸', 10)], 50, 100],
  [[item('优质符纸', 10)], 250, 500],
];

/** Each behind the VIP level that it needs. */
const FLASH_SALE: [vip: number, ...Bundle][] = [
  [4, [item(heroCard(6), 2)], 1500, 3000],
  [4, [item(equipCard(6), 2)], 1500, 3000],
  [6, [jade(5307, 2)], 3000, 6000],
  [6, [jade(5107, 2)], 4000, 8000],
  [8, [rune(602, 2)], 5000, 11000],
  [8, [rune(601, 2)], 6000, 13000],
  [12, [item('一转礼包卡', 2)], 12000, 42000],
  [12, [item('二转礼包卡', 2)], 30000, 105000],
  [15, [hero(1623711), item(jadeCard(8))], 40000, 60000],
  [15, [hero(1623711), item(GOD_EQUIP_CHEST, 2)], 50000, 75000],
  [18, [hero(1634011), item(GOD_HERO_CHEST, 3)], 70000, 105000],
  [18, [hero(1634011), item(jadeCard(8), 4)], 80000, 120000],
  [19, [hero(1613611), item(GOD_EQUIP_CHEST, 4)], 100000, 150000],
  [19, [hero(1613611), item(jadeCard(9), 2)], 110000, 165000],
  [20, [hero(1644111), item(GOD_HERO_CHEST, 4)], 130000, 195000],
  [20, [hero(1644111), item(jadeCard(9), 4)], 150000, 210000],
];

/** The goods of a level go on sale when it is reached, and help with what opens there. Saves know a level by its id. */
const LEVEL_PACKS = [
  {
    id: 100,
    grade: 30,
    name: '武将升级',
    des: '提升等级增强阵容',
    icon: 'tongyong/wujiangsj.png',
    linkref: 'RoleLayer',
    paypackage: [],
    commodityid: [3001, 3002],
  },
  {
    id: 101,
    grade: 40,
    name: '武将招募',
    des: '强力武将提升战力',
    icon: 'tongyong/zhaohuan.png',
    linkref: 'SummonLayer',
    paypackage: [901],
    commodityid: [3101, 3102, 3103],
  },
  {
    id: 102,
    grade: 50,
    name: '装备精炼',
    des: '百分比提升武将',
    icon: 'item/k_003.png',
    linkref: 'RoleLayer',
    paypackage: [902],
    commodityid: [3202, 3203, 3204],
  },
  {
    id: 103,
    grade: 60,
    name: '玉石',
    des: '全属性百分比加成',
    icon: 'tongyong/yushitubiao.png',
    linkref: 'RoleLayer',
    paypackage: [903],
    commodityid: [3301, 3302],
  },
  {
    id: 104,
    grade: 65,
    name: '灵符',
    des: '百分比提升武将',
    icon: 'item/lf_wx_baoji.png',
    linkref: 'RoleLayer',
    paypackage: [904],
    commodityid: [3401, 3402],
  },
  {
    id: 105,
    grade: 70,
    name: '武将转生',
    des: '全面提升武将属性',
    icon: 'tongyong/zhuanshengtu.png',
    linkref: 'RoleLayer',
    paypackage: [905],
    commodityid: [3501, 3502],
  },
];

/**
 * 3201 belongs to the third tier, which does not offer it. With red generals among them, who pays nothing would lead the
 * rankings within days.
 */
const LEVEL_PACK_GOODS: [id: number, ...Bundle][] = [
  [3001, [silver(3000000)], 100, 300],
  [3002, [item(heroCard(5))], 400, 1000],
  [3101, [item(HERO_TICKET, 10)], 1000, 2000],
  [3102, [item(heroCard(5))], 400, 1000],
  [3103, [heroExp(600000)], 200, 600],
  [3201, [item('装备精炼卡', 20)], 500, 1000],
  [3202, [item('装备精炼卡', 40)], 1000, 2000],
  [3203, [item('卓越卡', 10)], 300, 600],
  [3204, [item(equipCard(6))], 700, 1750],
  [3301, [item(jadeCard(6))], 200, 600],
  [3302, [item(jadeCard(7))], 800, 2400],
  [3401, [item(runeCard(4), 3)], 1200, 2400],
  [3402, [item('中等符纸', 20)], 2500, 5000],
  [3501, [item('一转礼包卡')], 3500, 10800],
  [3502, [item('二转礼包卡')], 5000, 21600],
];

/**
 * Offered under separate ids for each of five days: 7101 to 7104 on the first, 7501 to 7504 on the
 * last.
 */
const FEAST_GOODS: Bundle[] = [
  [[item(equipCard(6))], 700, 1750],
  [[item(heroCard(6))], 700, 1750],
  [[item(jadeCard(7))], 800, 2000],
  [[silver(5000000)], 200, 500],
];

/**
 * listsNamed returns the function that commodity calls with a slot count and the goods; these
 * three names are the columns that it fills.
 */
const contents = listsNamed('shoptype', 'shopid', 'shopnum');

/**
 * Five slots hold the goods. A cost of 0, as ROBBERS_LOOT has it, is written as three zeros, since
 * diamonds(0) would still name diamonds as the currency.
 */
function commodity([goods, cost, original]: Bundle) {
  return { ...contents(5, goods), ...price(cost ? diamonds(cost) : [0, 0, 0]), original };
}

/** For the blocks that no table offers yet. */
const spareBundles = (count: number) => range(0, count - 1).map((index) => commodity(cycled(MYSTERY_SALES, index)));

/**
 * The other tables refer to commodity rows by id, and nothing here checks that the row exists. The
 * bases 1001, 2001 and 6101 are written once in commodity and again where they are referred to, so
 * they have to change together.
 */
export const tables: TableWriters = {
  // Ids come in blocks that must not meet. The star shop's run from 901 to 926; an own id of 201
  // would reach 1001, where the next block begins. Each patrol region takes three bundles and
  // starts two further on, so neighbours share one: region 1 gets indexes 0 to 2 as 5101 to 5103,
  // region 2 gets 2 to 4, and region 5 gets 8 to 10, the end of PATROL_SALES.
  commodity: () => [
    ...STAR_SHOP.map(([id, , ...bundle]) => ({ id: STAR_GOODS + id, ...commodity(bundle) })),
    ...numbered(
      1001,
      ROBBERS_LOOT.map((loot) => commodity([[loot], 0, 0])),
    ),
    ...numbered(2001, MYSTERY_SALES.map(commodity)),
    ...LEVEL_PACK_GOODS.map(([id, ...bundle]) => ({ id, ...commodity(bundle) })),
    ...numbered(4001, spareBundles(16)),
    ...range(1, 5).flatMap((region) =>
      numbered(5001 + 100 * region, PATROL_SALES.slice(2 * region - 2, 2 * region + 1).map(commodity)),
    ),
    ...numbered(6001, spareBundles(12)),
    ...numbered(
      6101,
      FLASH_SALE.map(([, ...bundle]) => commodity(bundle)),
    ),
    ...range(1, 5).flatMap((day) => numbered(7001 + 100 * day, FEAST_GOODS.map(commodity))),
  ],
  // The row keeps its own id and only the reference is shifted: 101 offers commodity 901 at
  // condition 1.
  legendshop: () => STAR_SHOP.map(([id, condition]) => ({ id, commodityid: STAR_GOODS + id, condition })),
  // Row and commodity are both counted from the place in FLASH_SALE: the third entry is row 103,
  // offering 6103 at condition 6.
  actpreemptive: () =>
    FLASH_SALE.map(([condition], index) => ({ id: 101 + index, group: 1, commodityid: 6101 + index, condition })),
  // One run of ids spans both lists: the twenty loot rows take 101 to 120 with type 2, the twelve
  // sales 121 to 132 with type 1. Added loot therefore shifts the ids of the sales rows, though
  // not the commodities they name.
  actmysterious: () =>
    numbered(101, [
      ...ROBBERS_LOOT.map((_, index) => ({ group: 1, commodityid: 1001 + index, percent: 100, type: 2 })),
      ...MYSTERY_SALES.map((_, index) => ({ group: 1, commodityid: 2001 + index, percent: 100, type: 1 })),
    ]),
  // The padded lists come after the spread so that they replace the pack's own. Both are filled up
  // to four with -1: pack 100, with two commodities, gets 3001, 3002, -1, -1.
  actgradepack: () =>
    LEVEL_PACKS.map((pack) => ({
      ...pack,
      group: 1,
      paypackage: padded(pack.paypackage, 4, -1),
      commodityid: padded(pack.commodityid, 4, -1),
    })),
};
