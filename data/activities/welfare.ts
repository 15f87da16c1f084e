/*
 * Builds the tables of the standing rewards: exchanges, funds, cards, sign-in gifts, investments,
 * meals and gifts for reaching a level. Most writers in `tables` map one of the lists above them
 * to rows and number these by position. The fund and the subscriptions carry their own numbers
 * instead. Helpers serve where rows follow a rule, such as the fourteen days of an investment or
 * the hours of a meal. `levelRush` also composes text with markup.
 */
import { ORDERS_AT_MEAL } from '@/activities/welfare/rules';
import { BR, span } from '@/core/markup';
import { range } from '@/core/numbers';
import { EQUIP_TICKET, equipCard, HERO_TICKET, jadeCard, runeCard } from '../goods/items';
import { fetterPitch } from '../heroes/fetters';
import { LORE } from '../heroes/lore';
import { heroPitch } from '../heroes/skills';
import { diamonds, type Goods, hero, heroExp, item, jade, oneReward, rewards, silver } from '../rewards';
import { general, heroId } from '../roster';
import { numbered, type TableWriters } from '../writer';

/** From each player level on: what one exchange yields. */
const EXCHANGES: [grade: number, silver: number, heroExp: number][] = [
  [1, 58854, 11665],
  [10, 59573, 11808],
  [15, 60292, 14938],
  [20, 61012, 15117],
  [25, 61731, 20393],
  [30, 62450, 20631],
  [35, 67484, 33441],
  [40, 72518, 35935],
  [45, 77551, 42700],
  [50, 82585, 45472],
  [60, 87619, 54274],
  [70, 92653, 57392],
  [80, 97687, 69155],
  [90, 102721, 72718],
  [100, 114505, 87300],
  [110, 120290, 91871],
  [120, 126075, 96443],
  [130, 131860, 101014],
  [140, 137645, 105586],
  [150, 143430, 110158],
];

/** A payment keeps its number for good, since saves know by it what has been claimed. */
const FUND: [id: number, level: number, diamonds: number][] = [
  [101, 20, 50000],
  [102, 30, 100000],
  [103, 40, 100000],
  [104, 50, 150000],
  [105, 60, 200000],
  [106, 70, 250000],
  [107, 80, 300000],
];

/** Likewise: whoever has paid for one is given it for thirty days, and cannot buy it again. */
const SUBSCRIPTIONS: [id: number, name: string, level: number, chargeid: number, Goods[]][] = [
  [101, '订购资源', 30, 91011, [silver(3500000), heroExp(600000)]],
  [102, '订购玉石', 50, 91012, [item(jadeCard(3), 25), item(jadeCard(5))]],
  [103, '订购转生', 50, 91013, [item('聚魂草', 15), item('铸魂石', 12), item('炼神晶', 6)]],
];

/** Month, lifetime and week card: diamonds at once, and each day. */
const CARDS = [
  [15000, 30000],
  [2000, 500],
  [4000, 20000],
];

/**
 * The minutes become `donum`, and the goods are the reward of that step.
 */
const ONLINE_GIFTS: [minutes: number, Goods[]][] = [
  [2, [silver(10000), heroExp(1000)]],
  [5, [silver(15000), heroExp(1500)]],
  [10, [silver(30000), heroExp(4500), diamonds(10)]],
  [20, [silver(60000), heroExp(9000), item(equipCard(3), 3)]],
  [40, [silver(100000), heroExp(18000), item(equipCard(4), 2)]],
  [80, [silver(200000), heroExp(36000), item(equipCard(5)), diamonds(50)]],
];

/**
 * One gift a day for seven days; the position is the day.
 */
const HOLIDAY_GIFTS = [
  diamonds(700),
  silver(7000000),
  item('一转礼包卡'),
  item(runeCard(6)),
  item(jadeCard(7)),
  item('二转礼包卡'),
  hero(1625222),
];

/**
 * Shared by both sign-in tables. Each gift is wrapped in a list of its own, so a day gives just
 * one thing, and the length of the list sets the number of days.
 */
const signInRows = (gifts: Goods[]) =>
  numbered(
    101,
    gifts.map((gift, index) => ({ group: 1, daynum: index + 1, ...rewards(3, [gift]) })),
  );

/**
 * Fourteen daily payouts of one plan, with the amount asked from `payout` for days 1 to 14. Each
 * type has its own hundred: 101 to 114 for type 1, 201 to 214 for type 2.
 */
function investment(type: number, payout: (day: number) => number) {
  return numbered(
    100 * type + 1,
    range(1, 14).map((daynum) => ({ type, daynum, donum: 1, group: 1, ...rewards(4, [diamonds(payout(daynum))]) })),
  );
}

/**
 * A meal is open for two hours. The hour is written as it is, without a leading zero or a wrap
 * past midnight, so it should have two digits and be 21 at most. The number of orders comes from
 * the activity's rules, which keeps the table in step with them.
 */
function meal(hour: number, dish: Goods) {
  return {
    group: 1,
    opentime: `${hour}/00/00`,
    closetime: `${hour + 2}/00/00`,
    ...rewards(4, [item('平叛令', ORDERS_AT_MEAL), dish, item(EQUIP_TICKET, 2), item(HERO_TICKET, 2)]),
  };
}

/**
 * The position in the list of generals sets the level: 30, 40 and 50 for the three in `toattack`.
 * Reordering the keys gives a general to another level.
 */
function levelRush(key: string, index: number) {
  const level = 30 + 10 * index;
  const plain = (text: string) => span(text, { color: '#522f09', size: 26, bold: true });
  const description1 = plain('到达') + span(String(level), { color: '#c8321e', size: 26, bold: true }) + plain('级');
  const fetter = fetterPitch(general(key));
  // The second entry of the general's lore; a general without lore simply has no such line.
  const saying = LORE[key]?.[1];
  const lines = [
    heroPitch(general(key)),
    fetter && span(fetter, { color: '#12803c', size: 18 }),
    saying && span(`“${saying}”`, { color: '#7b5a3c', size: 18 }),
  ];
  // Drops the missing parts before joining, so that a general without a fetter or a saying leaves
  // no empty line.
  const herodes = lines.filter(Boolean).join(BR);
  return { fref: level, description1, herodes, ...oneReward(hero(heroId(general(key)))) };
}

export const tables: TableWriters = {
  actsilver: () =>
    numbered(
      101,
      EXCHANGES.map(([grade, money]) => ({
        group: 1,
        grade,
        money,
        doubling: [1000, 890, 780, 166, 140, 112, 84, 56, 30],
      })),
    ),
  // Reads the same list as `actsilver`, but skips its second column. Each value of `doubling` is
  // half of its counterpart there.
  actexperience: () =>
    numbered(
      101,
      EXCHANGES.map(([grade, , experience]) => ({
        group: 1,
        grade,
        experience,
        doubling: [500, 445, 390, 83, 70, 56, 42, 28, 15],
      })),
    ),
  // Takes the written numbers rather than counting, so a payment added in between does not shift
  // the others.
  actgradefund: () => FUND.map(([id, donum, amount]) => ({ id, group: 1, donum, ...rewards(4, [diamonds(amount)]) })),
  actsignreward: () => signInRows([1000, 1500, 2000, 3000, 4000, 5000, 8000].map(diamonds)),
  actsevensignreward: () => signInRows(HOLIDAY_GIFTS),
  // Two rows for each card, where `receive` is 0 for the diamonds at once and 1 for the daily
  // ones. The cards begin at 100, 200 and 300, so the last digit of a row's number equals
  // `receive`.
  actprivilege: () =>
    CARDS.flatMap((amounts, card) =>
      numbered(
        100 * (card + 1),
        amounts.map((amount, receive) => ({ group: card + 1, receive, ...oneReward(diamonds(amount)) })),
      ),
    ),
  // The first plan pays 14 * 5000 = 70000 diamonds in all. The second pays 20000 for twelve days
  // and 30000 on each of the last two, together 300000.
  actfinancia: () => [...investment(1, () => 5000), ...investment(2, (day) => (day > 12 ? 30000 : 20000))],
  // Ten rows with the same four charges, open all day. Only the packages change: the first row has
  // 1101, 1201, 1301 and 1401, the tenth 1110, 1210, 1310 and 1410.
  acttimelimit: () =>
    numbered(
      101,
      range(1, 10).map((n) => ({
        group: 1,
        chargeid: range(92001, 92004),
        packageid: [1100 + n, 1200 + n, 1300 + n, 1400 + n],
        starttime: '00/00/00',
        endtime: '23/59/59',
      })),
    ),
  // The level in the list becomes `condition`. Number and charge are taken as written, for the
  // reason given at the list.
  acttreasury: () =>
    SUBSCRIPTIONS.map(([id, name, condition, chargeid, goods]) => {
      return { id, group: 1, name, condition, chargeid, ...rewards(4, goods) };
    }),
  // Counts from 100, so here too the last digit of a row's number equals `receive`.
  actsupreme: () =>
    numbered(
      100,
      [[diamonds(5000), heroExp(1000000), jade(5406)], [diamonds(500)]].map((goods, receive) => ({
        group: 1,
        receive,
        ...rewards(4, goods),
      })),
    ),
  actonline: () =>
    numbered(
      101,
      ONLINE_GIFTS.map(([donum, goods]) => ({ group: 1, donum, ...rewards(4, goods) })),
    ),
  // The meals run from 11 to 13, 17 to 19 and 21 to 23, and do not overlap.
  actfeast: () => numbered(101, [meal(11, silver(800000)), meal(17, item('征收令')), meal(21, silver(800000))]),
  toattack: () => numbered(101, ['huangzhong', 'ganning', 'dongzhuo'].map(levelRush)),
};
