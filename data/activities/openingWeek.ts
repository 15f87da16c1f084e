/*
 * Builds three tables for an event of seven days: carnival tasks, a daily ranking with prizes, and
 * one offer a day. The hand-written lists come first, small functions turn their entries into
 * rows, and the writers in `tables` join and number them. A day is never written in the lists: it
 * is the entry's position plus one, so moving an entry moves it to another day. Row numbers follow
 * from position too.
 */
import { range } from '@/core/numbers';
import { CITIES } from '../campaign/provinces';
import { EQUIP_TICKET, equipCard, HERO_TICKET, heroCard } from '../goods/items';
import { diamonds, type Goods, hero, item, rewards, silver } from '../rewards';
import { at, curveAt, numbered, padded, repeated, type TableWriters } from '../writer';

/**
 * Tasks of the carnival: their tab's title, what the server counts, the wording with the target at %d, and rising
 * targets. A day's lines that count the same share one tab. `paid` steps of the line came before. Each step pays 50 diamonds
 * more, unless `prizes` says what it pays.
 */
type Tab = [
  name: string,
  finish: number,
  wording: string,
  targets: number[],
  qualifier?: number,
  paid?: number,
  prizes?: number[],
];

/**
 * Targets of this kind are city numbers rather than amounts, so `carnivalTasks` puts the city's
 * name into the wording.
 */
const CITY_TAKEN = 3;
/**
 * The same array opens each of the seven days. `carnivalTasks` knows it by identity, so a copy
 * with equal contents would be paid as an ordinary task.
 */
const SIGN_IN: Tab = ['签到有礼', 16, '登录获得奖励%d次', [1]];
/** A newcomer begins beyond place 500 and seldom comes far in a week, so the two places that he has at once pay the most. */
const ARENA_PRIZES = [400, 400, 100, 100, 100, 100, 100];

/**
 * One inner list for each day. Since `Tab` is positional, a line that needs `paid` but no
 * qualifier must write the -1 out. `paid` carries a ladder on: the second day has nine city
 * targets, so the sixth day's city line has 9 and starts at 50 * (9 + 0 + 1) = 500 diamonds. Level
 * 60 pays 350 on both the first and the last day, as six targets stand before it in the first
 * list.
 */
const CARNIVAL: Tab[][] = [
  [
    ['等级飞升', 17, '主角等级达到%d级', [20, 30, 40, 45, 50, 55, 60, 65, 70, 80, 90]],
    ['合成狂人', 18, '使用合成%d次', [5, 10, 15, 20, 30, 40, 50, 60, 70, 80, 100]],
    ['征收赋税', 19, '使用征收%d次', [5, 10, 15, 20, 25, 30, 35, 40, 45, 50]],
  ],
  [
    ['战力攀升', 2, '战力达到%d', [150000, 200000, 300000, 400000, 500000, 600000, 800000, 1000000, 1500000]],
    ['攻城略地', CITY_TAKEN, '通关%d', [105, 107, 109, 110, 111, 112, 113, 114, 115]],
    ...[30, 40, 50].map((level, n): Tab => ['武将培养', 20, `拥有%d个${level}级的武将`, [3, 4, 6], level, 3 * n]),
  ],
  [
    ['竞技小强', 21, '挑战竞技场%d次', [3, 6, 10, 15, 20, 30]],
    ['招兵买马', 22, '使用酪团抽卡%d次', [1, 5, 10, 20, 30, 50]],
    ['一键扫荡', 23, '扫荡完成%d次', [2, 4, 6, 10, 15, 20]],
  ],
  [
    ['过关斩将', 9, '过关斩将达到%d关', [10, 15, 20, 25, 30, 35, 40]],
    ['酪团战役', 24, '进行%d次酪团战役', [10, 15, 20, 25, 30, 40]],
    ['装备收集', 25, '使用刮卡抽奖%d次', [1, 5, 10, 20, 30, 50]],
  ],
  [
    ['竞技大师', 26, '竞技排名达到%d名', [1000, 800, 500, 400, 300, 200, 100], -1, 0, ARENA_PRIZES],
    ['合成大师', 27, '获得%d个4星武将', [5, 10, 15, 20, 25, 30], 4],
    ['强化精炼', 28, '一个武将强化大师达到%d级', [5, 6, 7, 8, 9], 1],
    ['强化精炼', 28, '一个武将精炼大师达到%d级', [1, 2, 3, 4, 5], 2],
  ],
  [
    ['攻占城池', CITY_TAKEN, '通关%d', [118, 121, 124, 126, 128], -1, 9],
    ['逆天战力', 2, '战力达到%d', [2000000, 2500000, 3000000, 4000000, 5000000], -1, 9],
    ['群雄逐鹿', 29, '完成群雄逐鹿%d次', [5, 10, 20, 30, 40]],
  ],
  [
    ['合成神兵', 30, '合成%d个黄品质装备', [5, 10, 15, 20, 30], 4],
    ['等级封神', 17, '主角等级达到%d级', [60, 65, 70, 75, 80], -1, 6],
    ['竞技之王', 26, '竞技排名达到%d名', [50, 20, 10, 3], -1, 7],
  ],
];

/**
 * Makes one row for each target. `prizes` replaces the diamonds alone; the silver still rises by
 * 10000 a step. City numbers start at 101, so target 105 reads index 4 of `CITIES`.
 */
function carnivalTasks(tab: Tab, daynum: number) {
  const [name, finish, wording, targets, qualifier = -1, paid = 0, prizes] = tab;
  // Without this check a list that is too short would go unnoticed, because the `??` below falls
  // back to the usual 50 diamonds a step.
  if (prizes && prizes.length !== targets.length) {
    throw new Error(`The carnival's ${name} has ${targets.length} targets, but ${prizes.length} prizes`);
  }
  return targets.map((target, index) => ({
    daynum,
    group: 1,
    name,
    finish,
    finishref: [target, qualifier],
    description: wording.replace('%d', finish === CITY_TAKEN ? at(CITIES, target - 101).name : String(target)),
    ...rewards(
      4,
      tab === SIGN_IN
        ? [item(EQUIP_TICKET, 3), item(HERO_TICKET, 8)]
        : [diamonds(prizes?.[index] ?? 50 * (paid + index + 1)), silver(10000 * (paid + index + 1))],
    ),
  }));
}

/** What is ranked each day, and the values that places 1 and 4 and mere taking part require. */
const COMPETITION: [name: string, finish: number, first: number, fourth: number, anybody: number][] = [
  ['雄兵悍将', 41, 100, 20, 10],
  ['重装出击', 33, 100, 20, 10],
  ['等级争先', 42, 65, 55, 35],
  ['玉石显威', 45, 300, 240, 20],
  ['得道多助', 44, 10000, 7500, 400],
  ['神兵利器', 47, 16000, 11000, 1000],
  ['战力称王', 43, 9000000, 4500000, 675000],
];
/**
 * Stands in the rank column for everybody who takes part without a place among the first ten.
 */
const TAKING_PART = 9999;

/**
 * Places 1 to 5 get five cards down to one, and places 6 to 10 get one each. The first day gives
 * hero cards and 50 down to 5 of the second good; later days give equipment cards and 10 million
 * down to 1 million silver. First place has one thing more.
 */
function competitionPrize(daynum: number, rank: number): Goods[] {
  // Must come before the sums below, where a rank of 9999 would give negative amounts.
  if (rank === TAKING_PART) return [item(heroCard(5)), silver(1000000)];
  const cards = Math.max(1, 6 - rank);
  if (daynum > 1)
    return [item(equipCard(6), cards), silver(1000000 * (11 - rank)), ...(rank === 1 ? [item('二转礼包卡')] : [])];
  return [item(heroCard(6), cards), item('聚魂草', 5 * (11 - rank)), ...(rank === 1 ? [hero(1644222)] : [])];
}

/**
 * Eleven rows a day: ten places, then mere taking part. The rank is capped at 4 for the
 * requirement, so places 4 to 10 all need the same value: on the first day 100 for first place, 20
 * from fourth to tenth and 10 for anybody. Each day starts a new hundred, such as 101 and 201,
 * which leaves room between days.
 */
function competitionDay([name, finish, first, fourth, anybody]: (typeof COMPETITION)[number], index: number) {
  const daynum = index + 1;
  return numbered(
    100 * daynum + 1,
    [...range(1, 10), TAKING_PART].map((rank) => ({
      daynum,
      name,
      finish,
      rank,
      fref: rank === TAKING_PART ? anybody : curveAt({ 1: first, 4: fourth }, Math.min(rank, 4)),
      ...rewards(4, competitionPrize(daynum, rank)),
    })),
  );
}

/**
 * Four goods with consecutive numbers; `frequency` goes with them by position and needs four
 * entries as well.
 */
const feastShop = (firstGoods: number, frequency: number[]) => ({
  type: 2,
  commodityid: range(firstGoods, firstGoods + 3),
  frequency,
});

/**
 * One offer for each day. The fields differ by `type`, and those that an offer leaves out come
 * from `NO_OFFER`.
 */
const FEAST = [
  { type: 1, condition: [10, 30, 50, 80, 100], packagedataid: range(5001, 5005) },
  feastShop(7301, [3, 3, 1, 3]),
  {
    type: 3,
    cost: [100, 250, 450, 700, 1000, 1350, 1750, 2200, 2700, 3250],
    playerexperience: padded([200000, 400000, 600000], 10, 800000),
  },
  feastShop(7201, [3, 3, 1, 3]),
  feastShop(7401, [2, 2, 3, 3]),
  feastShop(7101, [5, 5, 1, 3]),
  feastShop(7501, [2, 2, 3, 3]),
];

/**
 * Fills the columns that a day's offer does not use. Each list is as long as the real one, so all
 * rows have the same shape.
 */
const NO_OFFER = {
  condition: repeated(-1, 5),
  packagedataid: repeated(-1, 5),
  commodityid: repeated(-1, 4),
  frequency: repeated(-1, 4),
  cost: repeated(-1, 10),
  playerexperience: repeated(-1, 10),
};

export const tables: TableWriters = {
  actsevenday: () =>
    numbered(
      101,
      CARNIVAL.flatMap((tabs, index) => [SIGN_IN, ...tabs].flatMap((tab) => carnivalTasks(tab, index + 1))),
    ),
  actcompetition: () => COMPETITION.flatMap(competitionDay),
  // The offer is spread after `NO_OFFER`, or the -1 entries would overwrite it. The name takes its
  // numeral from a string of seven characters, so an eighth day would need one more.
  actsevendayfeas: () =>
    numbered(
      10001,
      FEAST.map((offer, index) => ({ day: index + 1, name: `第${'一二三四五六七'[index]}天`, ...NO_OFFER, ...offer })),
    ),
};
