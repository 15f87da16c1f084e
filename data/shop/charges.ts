/*
 * Turns one list of products into the charge table and the first recharge rewards, and a second
 * list into the paid packages. Packages and rewards refer to a charge by its id. The product's
 * type decides which bonus fields of a charge row are filled. Some numbers come from a product's
 * place in the list, so the order of the products is part of the data.
 */
import { range } from '@/core/numbers';
import type { ChargeRow } from '@/shop/tables';
import { equipSet } from '../goods/equipment';
import { equipCard, heroCard, jadeCard } from '../goods/items';
import { diamonds, equip, type Goods, hero, heroExp, item, rewards, silver } from '../rewards';
import type { TableWriters } from '../writer';

const INGOT_PACK = 0;
const FIRST_RECHARGE = 3;

/**
 * Read by position in chargeRow and firstRechargeRow. The number fields share one type, so the
 * compiler would not notice two of them swapped.
 */
type Product = [
  id: number,
  type: number,
  name: string,
  yuan: number,
  original: number,
  diamond: number,
  daily: number,
  storeId: string,
];

/**
 * New products belong at the end: chargeRow derives cpid, adcpid and adyyid from the index, so a
 * row put in the middle renumbers those after it.
 */
const PRODUCTS: Product[] = [
  [90001, 1, '月卡', 30, 60, 15000, 30000, 'y.30'],
  [90002, 2, '终身卡', 198, 396, 2000, 500, 't.30'],
  [90003, 0, '元宝', 6, 12, 3000, 0, '.6'],
  [90004, 0, '元宝', 18, 36, 9000, 0, '.18'],
  [90005, 0, '元宝', 50, 100, 25000, 0, '.50'],
  [90006, 0, '元宝', 98, 196, 49000, 0, '.98'],
  [90007, 0, '元宝', 198, 396, 99000, 0, '.98'],
  [90008, 0, '元宝', 500, 976, 250000, 0, '.488'],
  [90009, 0, '元宝', 1000, 1996, 500000, 0, '.998'],
  [90010, 0, '元宝', 5000, 3996, 2500000, 0, '.1998'],
  [90011, 0, '元宝', 10000, 5996, 5000000, 0, '.2998'],
  [90012, 3, '首充豪礼1', 6, 12, 3000, 0, 'h.6'],
  [90013, 3, '首充豪礼2', 18, 36, 9000, 0, 'h.18'],
  [90014, 3, '首充豪礼3', 50, 100, 25000, 0, 'h.50'],
  [90015, 3, '首充豪礼4', 98, 196, 49000, 0, 'h.98'],
  [90016, 4, '至尊礼包', 198, 396, 0, 500, 'z.198'],
  [91001, 5, '每日礼包1', 1, 2, 0, 0, 't.1'],
  [91002, 5, '每日礼包2', 3, 6, 0, 0, 't.1'],
  [91003, 5, '每日礼包3', 6, 12, 0, 0, 't.1'],
  [91004, 5, '每日礼包4', 30, 60, 0, 0, 't.1'],
  [91005, 5, '每日礼包5', 30, 60, 0, 0, 't.1'],
  [91006, 5, '每日礼包6', 12, 24, 0, 0, 't.1'],
  [91007, 5, '每日礼包7', 18, 36, 0, 0, 't.1'],
  [91008, 5, '每日礼包8', 30, 60, 0, 0, 't.1'],
  [91009, 5, '每日礼包9', 30, 60, 0, 0, 't.1'],
  [91010, 5, '每日礼包10', 30, 60, 0, 0, 't.1'],
  [92001, 5, '每日特惠礼包1', 1, 2, 0, 0, 't.1'],
  [92002, 5, '每日特惠礼包2', 3, 6, 0, 0, 't.3'],
  [92003, 5, '每日特惠礼包3', 6, 12, 0, 0, 't.6'],
  [92004, 5, '每日特惠礼包4', 30, 60, 0, 0, 't.30'],
  [91011, 6, '江东富商1', 30, 60, 0, 0, 'j.30'],
  [91012, 6, '江东富商2', 50, 100, 0, 0, 'j.50'],
  [91013, 6, '江东富商3', 98, 196, 0, 0, 'j.98'],
  [91014, 7, '周卡', 8, 16, 4000, 20000, 'z.8'],
  [81001, 8, '等级礼包', 98, 196, 0, 0, 'ds.98'],
  [81002, 8, '等级礼包', 98, 196, 0, 0, 'dw.98'],
  [81003, 8, '等级礼包', 98, 196, 0, 0, 'dl.98'],
  [81004, 8, '等级礼包', 98, 196, 0, 0, 'dlw.98'],
  [81005, 8, '等级礼包', 188, 376, 0, 0, 'dq.188'],
  [71001, 9, '失败礼包1', 30, 60, 0, 0, 's.30'],
  [71002, 9, '失败礼包2', 50, 100, 0, 0, 's.50'],
  [71003, 9, '失败礼包3', 98, 196, 0, 0, 's.98'],
];

/**
 * Type 0 with 3000 diamonds gets frgive 3000, give 300 and actgive 3000; type 3 keeps frgive but
 * has 0 for the other two. The icon number is the id less 90002, so 90003 to 90011 give 001 to
 * 009. The two zeros are fixed text, so a tenth such pack would yield 0010.
 */
function chargeRow([id, type, name, money, original, diamond, daily, storeId]: Product, index: number): ChargeRow {
  const isIngotPack = type === INGOT_PACK;
  return {
    id,
    type,
    name,
    money,
    original,
    diamond,
    frgive: isIngotPack || type === FIRST_RECHARGE ? diamond : 0,
    give: isIngotPack ? diamond / 10 : 0,
    actgive: isIngotPack ? diamond : 0,
    daily,
    icon: isIngotPack ? `chongzhi/UI_yuanbao_00${id - 90002}.png` : 0,
    iosid: `com.example.game${storeId}`,
    cpid: 18671 + index,
    adcpid: [1001 + index, 2001 + index],
    adyyid: index,
  };
}

/**
 * The first range pairs packages 901 to 904 with charges 81001 to 81004; LEVEL_PACKS in
 * commodities.ts names these packages, and 905, by id. No list holds more than four goods, the
 * number of slots that paypackage asks for.
 */
const PAID_PACKAGES: [id: number, chargeid: number, Goods[]][] = [
  [201, 71001, [diamonds(15000), item(heroCard(5)), silver(1000000), heroExp(500000)]],
  [202, 71002, [diamonds(25000), item(heroCard(5), 2), item(equipCard(5), 2), silver(3000000)]],
  [203, 71003, [diamonds(49000), item(heroCard(6)), item(equipCard(6)), item(jadeCard(6), 2)]],
  ...range(1, 4).map((n): [number, number, Goods[]] => [900 + n, 81000 + n, [diamonds(7000)]]),
  [905, 81005, [diamonds(15000)]],
  // Not on sale: their charges are yet to be made.
  ...range(1, 3).map((n): [number, number, Goods[]] => [1000 + n, 100000 + n, [diamonds(3000 * n)]]),
];

/**
 * The index counts within the filtered first recharges, not within PRODUCTS, so the ids run from
 * 101 to 104. The diamonds are twice the product's own: 90012, with 3000, rewards 6000.
 */
function firstRechargeRow([chargeid, , , , , diamond]: Product, index: number) {
  const goods = [hero(1643511), ...equipSet(5).map((id) => equip(id)), diamonds(2 * diamond)];
  return { id: 101 + index, group: 1, chargeid, ...rewards(8, goods) };
}

export const tables: TableWriters = {
  charge: () => PRODUCTS.map(chargeRow),
  paypackage: () => PAID_PACKAGES.map(([id, chargeid, goods]) => ({ id, chargeid, ...rewards(4, goods) })),
  actfirstcharge: () => PRODUCTS.filter(([, type]) => type === FIRST_RECHARGE).map(firstRechargeRow),
};
