/*
 * Writes the tables for the games of chance among the activities: prizes, odds, shops and rewards
 * for reaching a goal. The constants hold short tuples, and the writers in `tables` turn them into
 * numbered rows, spreading in the columns that the reward and price helpers return. Several lists
 * are tied together only by position: a group number is the index plus one, and the same group
 * must mean the same kind in the pools, their shop and their exchange item. Reordering one such
 * list means reordering the others.
 */
import { DICE_BOARD, WHACK, WHEEL_TICKET } from '@/activities/games/rules';
import { range } from '@/core/numbers';
import { equipId, equipSet, GOD_SET } from '../goods/equipment';
import {
  ANY_BOOK,
  affixChest,
  EQUIP_TICKET,
  equipCard,
  GOD_EQUIP_CHEST,
  GOD_HERO_CHEST,
  HERO_TICKET,
  heroCard,
  jadeCard,
  runeCard,
} from '../goods/items';
import { runes, stones } from '../goods/randomPools';
import { recruitIds } from '../heroes/variants';
import { jadeId, runeId } from '../inlays/stones';
import {
  diamonds,
  equip,
  fieldsNamed,
  forSale,
  type Goods,
  hero,
  item,
  jade,
  oneReward,
  price,
  rewards,
  rune,
  silver,
} from '../rewards';
import { general, heroId } from '../roster';
import { at, numbered, padded, type TableWriters } from '../writer';

/** The four sets of the wheel, each with its prizes from the best down. */
const KINDS: [word: string, prizes: Goods[]][] = [
  [
    '武将',
    [
      item(GOD_HERO_CHEST),
      item('二转礼包卡'),
      item('一转礼包卡'),
      item(heroCard(6)),
      item(heroCard(5)),
      item(heroCard(4), 2),
      item('觉醒丹', 20),
      item(HERO_TICKET, 5),
    ],
  ],
  [
    '装备',
    [
      item(GOD_EQUIP_CHEST),
      item(equipCard(6), 2),
      item(equipCard(6)),
      item(equipCard(5), 2),
      item(equipCard(5)),
      item(equipCard(4), 2),
      item('装备突破卡', 20),
      item(EQUIP_TICKET, 5),
    ],
  ],
  [
    '玉石',
    [
      item(jadeCard(8)),
      item(jadeCard(7)),
      item(jadeCard(6)),
      item(jadeCard(5)),
      item(jadeCard(9)),
      item(jadeCard(4), 2),
      item(jadeCard(10)),
      item(jadeCard(3), 5),
    ],
  ],
  [
    '灵符',
    [
      item(runeCard(6)),
      item(runeCard(5)),
      item('极品符纸'),
      item(runeCard(4)),
      item('精品符纸'),
      item('优质符纸', 2),
      item('升阶符', 20),
      item('中等符纸', 5),
    ],
  ],
];

const TICKET_CELLS = [2, 5, 7, 9, 12, 14];
/**
 * The eight cells left over: 1, 3, 4, 6, 8, 10, 11 and 13. Their order matches the prizes and
 * weights, so cell 4 holds the third prize.
 */
const PRIZE_CELLS = range(1, 14).filter((cell) => !TICKET_CELLS.includes(cell));

/** The rules page publishes these odds. Of 3000: 2250 for tickets, 30 for the three best prizes. */
const TICKET_WEIGHTS = { one: 660, five: 90 };
const PRIZE_WEIGHTS = [2, 8, 20, 45, 75, 195, 20, 385];
/**
 * Also adds up to 750, which keeps the total at 3000. The fifth and seventh prizes, `jadeCard(9)`
 * and `jadeCard(10)`, drop from 75 and 20 to 2 and 0, and the last one takes up the 93.
 */
const JADE_PRIZE_WEIGHTS = [2, 8, 20, 45, 2, 195, 0, 478];

function wheel([word, prizes]: (typeof KINDS)[number], index: number) {
  // The choice hangs on the word itself: if it is renamed in `KINDS` but not here, jade gets the
  // ordinary weights without any error.
  const weights = word === '玉石' ? JADE_PRIZE_WEIGHTS : PRIZE_WEIGHTS;
  const cell = (number: number) => {
    const place = PRIZE_CELLS.indexOf(number);
    if (place >= 0) return { ...oneReward(at(prizes, place)), weight: at(weights, place) };
    // Ticket cells alternate: 2, 7 and 12 give one ticket, 5, 9 and 14 give five. That makes 3 *
    // 660 + 3 * 90 = 2250.
    return TICKET_CELLS.indexOf(number) % 2 === 0
      ? { ...oneReward(item(WHEEL_TICKET)), weight: TICKET_WEIGHTS.one }
      : { ...oneReward(item(WHEEL_TICKET, 5)), weight: TICKET_WEIGHTS.five };
  };
  // The wheels start at 101, 201, 301 and 401, so their 14 rows each cannot collide.
  return numbered(
    100 * index + 101,
    range(1, 14).map((number) => ({ type: index + 1, name: `${word}转盘`, ...cell(number) })),
  );
}

const WHEEL_SHOP: [limit: number, tickets: number, Goods][] = [
  [20, 15, item('高级钱币卡')],
  [20, 30, item('点将令')],
  [5, 30, item(jadeCard(7))],
  [5, 40, item(runeCard(6))],
  [5, 40, item(affixChest(ANY_BOOK, 4))],
  [5, 60, item(jadeCard(8))],
  [5, 80, item(GOD_HERO_CHEST)],
  [5, 80, item(GOD_EQUIP_CHEST)],
  [5, 100, item(jadeCard(9))],
];
/**
 * A row's position sets its `randomdropid`, from 910001 for the first to 910008 for the last. A
 * row inserted in between shifts the ids of those after it.
 */
const LUCKY_SLOT: [spend: number, max: number][] = [
  [88, 268],
  [288, 688],
  [888, 1988],
  [2688, 6888],
  [8888, 18888],
  [18888, 38888],
  [28888, 58888],
  [38888, 88888],
];

/**
 * Groups count from 1, so the four kinds use items 51031 to 51034.
 */
const exchangeItem = (group: number, count: number) => item(51030 + group, count);

const generals = (quality: number) => recruitIds(quality).map((id) => hero(id));
const pieces = (set: number) => equipSet(set).map((id) => equip(id));

/** Per kind: the great prize, three rare ones, and the common ones. */
const rarePools = (): [great: Goods, rare: Goods[], common: Goods[]][] => [
  [
    hero(heroId(general('guanyu'))),
    generals(5),
    [...[4, 3, 2].flatMap(generals).slice(0, 14), item(heroCard(4)), item(HERO_TICKET, 2), exchangeItem(1, 2)],
  ],
  [
    equip(equipId(GOD_SET, 1)),
    pieces(5),
    [...[4, 3].flatMap(pieces).slice(0, 9), item(EQUIP_TICKET, 2), exchangeItem(2, 2)],
  ],
  [jade(jadeId(1, 8)), stones(5), [...[4, 3, 2, 1].flatMap(stones).slice(0, 13), exchangeItem(3, 2)]],
  [
    rune(runeId(6, 1)),
    runes(5),
    [...[4, 3].flatMap(runes).slice(0, 12), item('优质符纸'), item('中等符纸', 2), exchangeItem(4, 2)],
  ],
];

/** As published: 1 percent, 14 for the rare ones, and 85 shared among the rest. */
const RARE_PERCENT = { great: 1, rare: [2, 4, 8], common: 85 };

function rarePool([great, rare, common]: ReturnType<typeof rarePools>[number]) {
  // Splits 85 into whole numbers without losing any to rounding, because the growing index lifts
  // the later shares. With 11 goods the first three get 7 and the other eight get 8: 21 + 64 = 85.
  const shares = common.map((_, index) => Math.floor((RARE_PERCENT.common + index) / common.length));
  // Goods and percentages match by position. The pool must supply at least three rare goods, or
  // the common ones would slide into the rare percentages. With 30 places there is room for 26
  // common goods.
  return {
    ...rewards(30, [great, ...rare.slice(0, RARE_PERCENT.rare.length), ...common]),
    percent: padded([RARE_PERCENT.great, ...RARE_PERCENT.rare, ...shares], 30, 0),
  };
}

/** Per kind: price, how often, and the goods. */
const RARE_SHOP: [cost: number, frequency: number, Goods][][] = [
  [
    [3, 5, item(heroCard(5), 5)],
    [10, 3, item(heroCard(6), 5)],
    [20, 1, item('一转礼包卡')],
    [40, 1, item('二转礼包卡')],
    [50, 1, item(GOD_HERO_CHEST)],
  ],
  [
    [3, 5, item(equipCard(5), 5)],
    [10, 3, item(equipCard(6), 5)],
    [20, 1, item('卓越卡', 20)],
    [40, 1, item('装备突破卡', 20)],
    [50, 1, item(GOD_EQUIP_CHEST)],
  ],
  [
    [3, 5, item(jadeCard(5))],
    [10, 3, item(jadeCard(6))],
    [20, 1, item(jadeCard(7))],
    [50, 1, item(jadeCard(8))],
  ],
  [
    [3, 5, item(runeCard(4))],
    [10, 3, item(runeCard(5))],
    [20, 1, item('极品符纸', 2)],
    [50, 1, item(runeCard(6))],
  ],
];

/**
 * Marks a cell of the board that holds no prize but triples.
 */
const TRIPLE = undefined;
const BOARD = [
  item(DICE_BOARD.token),
  diamonds(50),
  item(EQUIP_TICKET, 3),
  silver(1000000),
  item(heroCard(4)),
  TRIPLE,
  item(DICE_BOARD.token),
  item(equipCard(4)),
  silver(1000000),
  item(HERO_TICKET, 3),
  item(heroCard(3), 2),
  item(EQUIP_TICKET, 3),
  item(equipCard(3), 2),
  TRIPLE,
  diamonds(50),
  silver(1000000),
];

const boughtWithRecharge = (id: number) =>
  numbered(
    101,
    [6, 20, 50, 150].map((condition) => ({ group: 1, condition, ...oneReward(item(id, 5)) })),
  );

/**
 * The first goal earns the first prize, and so on. There are eight, so a list of goals passed to
 * `milestones` must not be longer.
 */
const MILESTONE_PRIZES = [
  item('钱币卡'),
  item(heroCard(6)),
  item(jadeCard(6)),
  item('一转礼包卡'),
  item('二转礼包卡'),
  item(jadeCard(8)),
  item(runeCard(6)),
  item(GOD_HERO_CHEST),
];
const milestones = (goals: number[]) =>
  numbered(
    101,
    goals.map((condition, index) => ({ group: 1, condition, ...oneReward(at(MILESTONE_PRIZES, index)) })),
  );

const WHACK_PRIZES: [Goods, percent: number][] = [
  [item(GOD_EQUIP_CHEST), 1],
  [item(jadeCard(5)), 30],
  [item(GOD_HERO_CHEST), 1],
  [item(heroCard(6)), 15],
  [item(equipCard(6)), 15],
  [item(jadeCard(6)), 12],
  [item(runeCard(5)), 10],
  [item(runeCard(6)), 3],
  [item('一转礼包卡'), 6],
  [item('二转礼包卡'), 3],
];

/**
 * The first field names one or more generals, separated by spaces. Each becomes a row of its own
 * with the same prices and limit.
 */
const ROSTER_EXCHANGE: [generals: string, diamonds: number, orders: number, limit: number][] = [
  ['sunquan luxun guojia xiahoudun sunce', 45000, 3, 5],
  ['caocao liubei dianwei', 179970, 10, 2],
  ['zhaoyun', 1499970, 20, 1],
  ['zhouyu simayi', 1499970, 30, 1],
  ['guanyu zhugeliang zhangjiao', 2099970, 60, 1],
  ['lvbu', 2399970, 70, 1],
];
/**
 * Needs column names of its own: a second spread of `price` would overwrite the first.
 */
const secondPrice = fieldsNamed('costtype1', 'costid1', 'costnum1');

export const tables: TableWriters = {
  // `flatMap` also hands over the index, from which `wheel` derives the type and the first row
  // number.
  actturntable: () => KINDS.flatMap(wheel),
  actturntablereward: () =>
    numbered(
      101,
      [30, 60, 100, 150, 200, 250, 300].map((condition) => ({ condition, ...oneReward(item(WHEEL_TICKET, 10)) })),
    ),
  actturntableshop: () =>
    numbered(
      101,
      WHEEL_SHOP.map(([condition, tickets, goods]) => ({
        condition,
        ...price(item(WHEEL_TICKET, tickets)),
        ...oneReward(goods),
      })),
    ),
  actlucky: () =>
    numbered(
      101,
      LUCKY_SLOT.map(([spend, max], index) => ({ group: 1, spend, max, randomdropid: 910001 + index })),
    ),
  actcallingrare: () =>
    numbered(
      101,
      rarePools().map((pool, index) => ({ group: index + 1, spend: 500, tenspend: 5000, ...rarePool(pool) })),
    ),
  // Four goals in each group pay 5, 5, 10 and 10 of that group's exchange item, 30 in all.
  actcallingrarereward: () =>
    numbered(
      101,
      range(1, 4).flatMap((group) =>
        [10, 30, 60, 100].map((condition) => ({
          group,
          condition,
          ...rewards(3, [exchangeItem(group, condition < 60 ? 5 : 10)]),
        })),
      ),
    ),
  // Offers are paid with the exchange item of their own group, so what one kind yields buys
  // nothing in another kind's shop.
  actcallingrareshop: () =>
    numbered(
      101,
      RARE_SHOP.flatMap((offers, index) =>
        offers.map(([cost, frequency, goods]) => ({
          group: index + 1,
          ...price(exchangeItem(index + 1, cost)),
          frequency,
          ...forSale(goods),
        })),
      ),
    ),
  // A cell with a prize gets multiple 1 and ride -1. A TRIPLE cell gets multiple 3, an empty
  // reward of zeros and the path of its picture.
  actmillionaire: () =>
    numbered(
      101,
      BOARD.map((prize) => ({
        group: 1,
        multiple: prize ? 1 : 3,
        ...oneReward(prize ?? [0, 0, 0]),
        ride: prize ? -1 : 'word/hd_fujiatianxia_3.png',
      })),
    ),
  actmillionaireobtain: () => boughtWithRecharge(DICE_BOARD.token),
  actburrowobtain: () => boughtWithRecharge(WHACK.token),
  actmillionairereward: () => milestones([6, 30, 60, 100, 180, 270, 330, 420]),
  actburrowreward: () => milestones([75, 150, 375, 675, 825, 975, 1125, 1275]),
  actburrow: () =>
    numbered(
      102,
      WHACK_PRIZES.map(([goods, percent]) => ({ group: 1, percent, ...oneReward(goods) })),
    ),
  actgenerall: () =>
    numbered(
      101,
      ROSTER_EXCHANGE.flatMap(([keys, cost, orders, limit]) =>
        keys.split(' ').map((key) => ({
          group: 1,
          ...price(diamonds(cost)),
          ...secondPrice(item('点将令', orders)),
          limit,
          ...forSale(hero(heroId(general(key)))),
        })),
      ),
    ),
};
