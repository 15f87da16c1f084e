import { range } from '@/core/numbers';
import { EQUIP_TICKET, equipCard, HERO_TICKET, heroCard, jadeCard } from '../goods/items';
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

/** What goods are worth in diamonds; the other currencies' prices follow by each shop's rate. */
const WORTH: Record<number, number> = {
  [EQUIP_TICKET]: 200,
  [HERO_TICKET]: 200,
  51003: 50,
  51004: 100,
  51005: 200,
  51006: 400,
  51007: 100,
  51008: 200,
  51009: 400,
  51010: 800,
  51011: 500,
  51012: 50,
  51014: 10,
  51016: 250,
  51017: 1000,
  51020: 100,
  51021: 250,
  51022: 50,
  51029: 6000,
  51030: 6000,
  52011: 300,
  52016: 500,
  [heroCard(4)]: 1000,
  [equipCard(4)]: 1000,
  [jadeCard(5)]: 1275,
  [jadeCard(6)]: 5100,
  [jadeCard(7)]: 20400,
  91001: 2000,
  92001: 10000,
  93001: 50000,
};

function offer(id: number, currency: (num: number) => Goods, rate: number) {
  const worth = WORTH[id];
  if (!worth) throw new Error(`Item ${id} has no worth`);
  return { ...forSale(item(id)), ...price(currency(Math.round(worth * rate))) };
}

const REBIRTH = range(51003, 51010);
const YELLOW_CARDS = [heroCard(4), equipCard(4)];
const TICKETS = [EQUIP_TICKET, HERO_TICKET];
const LATE_MATERIALS = [jadeCard(6), ...REBIRTH, 51022, 52016, 51029, 51030];

/** In the order of their tabs. */
const SHOPS: [
  name: string,
  page: number,
  level: number,
  currency: (num: number) => Goods,
  rate: number,
  goods: number[],
][] = [
  ['元宝', 1, 1, diamonds, 1, [51012, 51011, ...REBIRTH, 51022, 51021, 52016, 51029, 51030]],
  ['威望', 2, 25, honor, 1, [...YELLOW_CARDS, ...TICKETS, ...REBIRTH, 51022, 52016]],
  ['功勋', 3, 38, exploit, 2, [...YELLOW_CARDS, 51012, ...TICKETS, 52011, ...REBIRTH]],
  ['天运', 4, 45, tianyun, 1, [91001, 92001, 93001, 51016, 51017, ...TICKETS, 52011, ...REBIRTH, 51022, 52016]],
  ['无双币', 5, 55, wushuang, 1, LATE_MATERIALS],
  ['将缘', 9, 57, jiangyuan, 1, [...LATE_MATERIALS, 51022]],
  ['金锭', 6, 65, ingots, 0.5, [51012, 51011, ...REBIRTH, 51020, 51022, 51021, 52016]],
  ['勇武', 7, 75, valour, 0.5, [jadeCard(7), jadeCard(6), jadeCard(5), ...REBIRTH]],
  ['神威', 8, 75, divineMight, 0.5, [93001, 92001, 91001, 51020, ...REBIRTH]],
];

const ALLIANCE_GOODS = [51014, 51012, ...TICKETS, ...REBIRTH, 51020, 51016, 91001, 92001, 93001, 51022];

function allianceShop(page: number, name: string, currency: (num: number) => Goods, rate: number) {
  return numbered(
    100 * page + 1,
    ALLIANCE_GOODS.map((id, index) => ({
      page,
      sort: page,
      name,
      ...offer(id, currency, rate),
      condition: Math.min(6, Math.ceil((index + 1) / 4) + page - 1),
      conditionnum: 1,
    })),
  );
}

/** The last materials are meant to be won in war: contribution buys them at three times the usual rate. */
const contributionShop = () =>
  allianceShop(1, '贡献', contribution, 2).map((row) => ({
    ...row,
    id: row.id === 118 ? 119 : row.id,
    costnum: row.costnum * (row.shopid > 90000 ? 3 : 1),
  }));

export const tables: TableWriters = {
  shop: () =>
    SHOPS.flatMap(([name, page, conditionnum, currency, rate, goods], index) =>
      numbered(
        100 * index + 101,
        goods.map((id) => ({ name, page, sort: index + 1, conditionnum, ...offer(id, currency, rate) })),
      ),
    ),
  unionshop: () => [...contributionShop(), ...allianceShop(2, '霸主令', overlordTokens, 1.8)],
};
