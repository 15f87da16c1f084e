/*
 * Lists the packages that bag items and events hand out, each as an id, a name and its goods.
 * Packs from the bag are written out, while helpers scale the gifts, war spoils and feast chests
 * by size, tier or city level. When the table is written, packages joins the families and
 * OWN_CONTENTS replaces the goods of single ids.
 */
import { range } from '@/core/numbers';
import {
  contribution,
  diamonds,
  equip,
  type Goods,
  heroExp,
  ingots,
  item,
  overlordTokens,
  rewards,
  silver,
} from '../rewards';
import { at, type TableWriters } from '../writer';
import { equipSet } from './equipment';
import { EQUIP_TICKET, equipCard, HELD, HERO_TICKET, heroCard, jadeCard } from './items';

type Package = [id: number, name: string, goods: Goods[]];

/**
 * Four items with consecutive ids in falling amounts: from 51003 on, 40, 16, 8 and 4 pieces.
 */
const rebirthSet = (firstItem: number) => [40, 16, 8, 4].map((count, index) => item(firstItem + index, count));

/**
 * The ids are the `packageid` values of PACKS in items.ts, so each entry here needs its partner
 * there.
 */
const BAG_PACKS: Package[] = [
  [101, '钱币卡', [silver(HELD.silverCard)]],
  [102, '高级钱币卡', [silver(HELD.largeSilverCard)]],
  [103, '一转礼包', rebirthSet(51003)],
  [104, '二转礼包', rebirthSet(51007)],
  [105, '武将经验丹', [heroExp(HELD.heroExpPill)]],
  [9990, '如意礼包', [diamonds(666), silver(66666)]],
  [9991, '招贤礼包', [item(HERO_TICKET, 7), item(EQUIP_TICKET, 7)]],
  [9992, '练兵礼包', [heroExp(100000), silver(100000)]],
  [9993, '征收礼包', [item('征收令', HELD.levyPack)]],
  [9994, '兵符礼包', [item('兵符', 50), item('虎符', 5)]],
  [9999, '新手礼包', [diamonds(500), silver(100000), heroExp(50000), item(HERO_TICKET, 5), item(EQUIP_TICKET, 5)]],
  [10000, '新兵装备箱', equipSet(1).map((id) => equip(id))],
];

/** A gift of a size from 1 up; `turn` varies what comes with the diamonds and the silver. */
function gift(size: number, turn: number): Goods[] {
  const extras = [
    item(HERO_TICKET, size),
    item(EQUIP_TICKET, size),
    item(heroCard(3), size),
    item(equipCard(3), size),
    item(jadeCard(4), 3 * size),
  ];
  // A `turn` beyond the list wraps round, so ids can be passed as they are: gift(2, 12) holds 200
  // diamonds, 200000 silver and, as 12 % 5 is 2, two hero cards.
  return [diamonds(100 * size), silver(100000 * size), at(extras, turn % extras.length)];
}

const CLUB_GIFT = 100002;
/** Its dialog lists no currencies. */
const clubGift = () => [item(HERO_TICKET, 3), item(EQUIP_TICKET, 3), item(heroCard(3), 1)];

/**
 * Ten packs for each price, with ids 1101 to 1110, 1201 to 1210 and so on. Pack 1102 costs 1 yuan
 * and holds gift(2, 2) and 20000 hero experience. The first pack of each price gets its contents
 * from OWN_CONTENTS instead.
 */
const pricedGifts = () =>
  [1, 3, 6, 30].flatMap((yuan, tier) =>
    range(1, 10).map(
      (n): Package => [1100 + 100 * tier + n, `${yuan}元礼包`, [...gift(2 * yuan, n), heroExp(20000 * yuan)]],
    ),
  );

/** First capture, capture, a day's holding and the consolation, for each city level. */
function warSpoils(firstId: number, war: string, merit: (amount: number) => Goods) {
  // Each city level starts a new hundred, so 2101 leads to 2201 and 2301. Amounts scale by 1, 2
  // and 4, except for the daily silver, which has its own figures and reaches 2500000 at the third
  // level.
  return [1, 2, 4].flatMap((scale, index): Package[] => {
    const id = firstId + 100 * index;
    const name = `${war}${index + 1}级城`;
    return [
      [id, `${name}首占奖励`, [merit(10000 * scale), silver(10000000 * scale), diamonds(150 * scale)]],
      [id + 1, `${name}攻占奖励`, [merit(5000 * scale), silver(5000000 * scale), diamonds(75 * scale)]],
      [id + 2, `${name}每日奖励`, [merit(250 * scale), silver(at([500000, 1000000, 2500000], index))]],
      [id + 3, `${name}战败奖励`, [merit(1000 * scale), silver(1000000 * scale)]],
    ];
  });
}

/** Each holds a card more than the one before. */
const feastChest = (n: number) => [
  item(heroCard(5), Math.ceil((n + 1) / 2)),
  item(equipCard(5), Math.floor((n + 1) / 2)),
  silver(250000 * n),
];

/** Packs whose contents differ from the pattern of their family. */
const OWN_CONTENTS: Record<number, Goods[]> = {
  1101: [silver(500000), item(heroCard(5)), item('聚魂草', 20), item('随机装备卡')],
  1201: [silver(1000000), item(heroCard(5), 2), item('聚魂草', 30), item('随机装备卡', 2)],
  1301: [silver(2000000), item(heroCard(5), 3), item('聚魂草', 60), item('随机装备卡', 4)],
  1401: [diamonds(1000), item(heroCard(6), 2), item(equipCard(6), 3), item('随机装备卡', 10)],
};

/**
 * Platform and promotion gifts use the id itself as the turn. Promotion sizes go 2, 3, 4, 1 from
 * 200001 on, and with five extras the combinations repeat after twenty packs.
 */
const packages = (): Package[] => [
  ...BAG_PACKS,
  ...[...range(10, 19), ...range(22, 25)].map((id): Package => [id, '活动奖励', gift(2, id)]),
  [20, '皇城守卫攻破奖励奖励', [diamonds(500), ingots(4500)]],
  [21, '皇城守卫防守奖励奖励', [diamonds(1000), ingots(9000)]],
  ...pricedGifts(),
  ...warSpoils(2101, '攻城战', contribution),
  ...warSpoils(3101, '跨服战', overlordTokens),
  [4001, '争霸奖励', gift(10, 0)],
  [4101, '血战一级城奖励', [diamonds(240), contribution(1500), silver(1000000)]],
  [4201, '血战二级城奖励', [diamonds(360), contribution(2000), silver(5000000)]],
  [4301, '血战三级城奖励', [diamonds(540), contribution(3000), silver(10000000)]],
  ...range(1, 5).map((n): Package => [5000 + n, '七天盛宴宝箱', feastChest(n)]),
  ...range(100001, 100012).map((id): Package => [id, '平台礼包', id === CLUB_GIFT ? clubGift() : gift(3, id)]),
  ...range(200001, 200072).map((id): Package => [id, '推广礼包', gift(1 + (id % 4), id)]),
];

export const tables: TableWriters = {
  // An entry in OWN_CONTENTS replaces the whole list of goods but keeps the name. An id found only
  // there adds no row.
  packagedata: () => packages().map(([id, name, goods]) => ({ id, name, ...rewards(12, OWN_CONTENTS[id] ?? goods) })),
};
