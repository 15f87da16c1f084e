/*
 * Derives two shop tables from lists of item ids and the currency that each shop takes. No price
 * is written here: offer multiplies an item's worth in diamonds by the currency's rate, both from
 * worth.ts, so a change there moves the prices here. shopFor gives the page and level of the shop
 * that takes a currency.
 */
import { range } from '@/core/numbers';
import { EQUIP_TICKET, equipCard, HERO_TICKET, heroCard, jadeCard } from '../goods/items';
import { levelOf } from '../hud/functions';
import {
  contribution,
  diamonds,
  divineMight,
  exploit,
  forSale,
  type Goods,
  honor,
  ingots,
  item,
  jiangyuan,
  overlordTokens,
  price,
  tianyun,
  valour,
  wushuang,
} from '../rewards';
import { numbered, type TableWriters } from '../writer';
import { PER_DIAMOND, WORTH } from './worth';

/**
 * currency(1) is made only to read which currency it is. At 2 to the diamond, an item worth 50
 * costs 100. An item or currency without an entry counts as 0 and throws while the tables are
 * written, so no offer goes out free by omission.
 */
function offer(id: number, currency: (num: number) => Goods) {
  const num = (WORTH[id] ?? 0) * (PER_DIAMOND[currency(1)[0]] ?? 0);
  if (!num) throw new Error(`Item ${id} has no price`);
  return { ...forSale(item(id)), ...price(currency(Math.round(num))) };
}

/**
 * Eight ids, matching the eight worths that WORTH lists from 51003 on.
 */
const REBIRTH = range(51003, 51010);
const YELLOW_CARDS = [heroCard(4), equipCard(4)];
const TICKETS = [EQUIP_TICKET, HERO_TICKET];
const LATE_MATERIALS = [jadeCard(6), ...REBIRTH, 51022, 52016, 51029, 51030];

/** In the order of their tabs. Each opens with what pays in its currency. */
const SHOPS: [name: string, page: number, level: number, currency: (num: number) => Goods, goods: number[]][] = [
  ['元宝', 1, 1, diamonds, [51012, 51011, ...REBIRTH, 51022, 51021, 52016, 51029, 51030]],
  ['威望', 2, levelOf('竞技场'), honor, [...YELLOW_CARDS, ...TICKETS, ...REBIRTH, 51022, 52016]],
  ['功勋', 3, levelOf('平叛剿匪'), exploit, [...YELLOW_CARDS, 51012, ...TICKETS, 52011, ...REBIRTH]],
  [
    '天运',
    4,
    levelOf('群雄逐鹿'),
    tianyun,
    [91001, 92001, 93001, 51016, 51017, ...TICKETS, 52011, ...REBIRTH, 51022, 52016],
  ],
  ['无双币', 5, levelOf('讨伐吕布'), wushuang, LATE_MATERIALS],
  ['将缘', 9, levelOf('比武招亲'), jiangyuan, [...LATE_MATERIALS, 51022]],
  ['金锭', 6, levelOf('保卫洛阳'), ingots, [51012, 51011, ...REBIRTH, 51020, 51022, 51021, 52016]],
  ['勇武', 7, levelOf('比武大会'), valour, [jadeCard(7), jadeCard(6), jadeCard(5), ...REBIRTH]],
  ['神威', 8, levelOf('比武大会'), divineMight, [93001, 92001, 91001, 51020, ...REBIRTH]],
];

/**
 * The page is not the tab's place: 将缘 stands sixth but has page 9. A name that SHOPS lacks throws.
 */
export function shopFor(currency: string) {
  const shop = SHOPS.find(([name]) => name === currency);
  if (!shop) throw new Error(`No shop takes ${currency}`);
  const [, page, level] = shop;
  return { page, level };
}

/**
 * Eighteen goods, and contributionShop counts on it: it moves the last row from 118 to 119, an id
 * that a nineteenth would already hold.
 */
const ALLIANCE_GOODS = [51014, 51012, ...TICKETS, ...REBIRTH, 51020, 51016, 91001, 92001, 93001, 51022];

/**
 * The condition rises by one every four goods and starts one higher on page 2: the fifth good asks
 * for 2 on page 1 and 3 on page 2, the last for 5 and 6.
 */
function allianceShop(page: number, name: string, currency: (num: number) => Goods) {
  return numbered(
    100 * page + 1,
    ALLIANCE_GOODS.map((id, index) => ({
      page,
      sort: page,
      name,
      ...offer(id, currency),
      condition: Math.min(6, Math.ceil((index + 1) / 4) + page - 1),
      conditionnum: 1,
    })),
  );
}

/** The last materials are meant to be won in war: contribution buys them at three times the usual rate. */
const contributionShop = () =>
  allianceShop(1, '贡献', contribution).map((row) => ({
    ...row,
    id: row.id === 118 ? 119 : row.id,
    costnum: row.costnum * (row.shopid > 90000 ? 3 : 1),
  }));

export const tables: TableWriters = {
  // Ids and sort follow a shop's place in SHOPS, so the sixth starts at 601. Moving a shop
  // renumbers its rows, while its page stays.
  shop: () =>
    SHOPS.flatMap(([name, page, conditionnum, currency, goods], index) =>
      numbered(
        100 * index + 101,
        goods.map((id) => ({ name, page, sort: index + 1, conditionnum, ...offer(id, currency) })),
      ),
    ),
  unionshop: () => [...contributionShop(), ...allianceShop(2, '霸主令', overlordTokens)],
};
