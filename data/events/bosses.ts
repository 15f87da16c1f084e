/*
 * Builds the configuration rows of the boss events: the rebellion, two ranked boss fights, the
 * rescue of the brides and the goals of the talisman contest. The constants hold goals and
 * amounts, and the functions in `tables`, keyed by table name, turn them into rows when called.
 * BOSS_RANKS feeds three ranking tables that differ in the currency of the first amount, so an
 * edit there reaches all three. Position in BRIDES and REBELLION_RANKS decides ids, ranks or
 * prices, so their order is part of the data.
 */
import { MINUTE, SECOND } from '@/core/clock';
import { format, percent } from '@/core/format';
import { promptSpan, valueSpan } from '@/core/markup';
import { minutesBetween, timeOfDay } from '@/core/moments';
import { range } from '@/core/numbers';
import { BRIDE_DAY } from '@/events/bosses/rules';
import { LEADING_PLACES } from '@/events/rebellion/rules';
import { equipCard, heroCard } from '../goods/items';
import { guardAt, portraitOf } from '../heroes/enemies';
import { heroPitch } from '../heroes/skills';
import {
  type Band,
  diamonds,
  exploit,
  fieldsNamed,
  forSale,
  type Goods,
  hero,
  ingots,
  item,
  jiangyuan,
  listsNamed,
  paidIn,
  price,
  rankBands,
  rewards,
  rune,
  silver,
  wushuang,
} from '../rewards';
import { enemyId, general, heroId } from '../roster';
import { at, curveAt, cycled, numbered, type TableWriters } from '../writer';

/**
 * Level 1 gives a `herolv` of 40 and level 99 gives 530, after which level 100 leaps to 600. The
 * life curve's keys 99 and 100 are neighbours, so no level falls between 2400 and the last rebel's
 * 137400.
 */
function rebel(level: number) {
  const fighter = guardAt(level, 100);
  return {
    level,
    ...portraitOf(fighter),
    front: enemyId(fighter),
    herolv: level < 100 ? 35 + 5 * level : 600,
    // The server fells some thirty in its first days and the last but one in its fourth month.
    life: [curveAt({ 1: 50, 2: 100, 3: 500, 4: 800, 5: 1100, 12: 1900, 99: 2400, 100: 137400 }, level), 1000000],
  };
}

/**
 * Columns are exploit, diamonds and silver, in the order in which `insurgencyreward` hands the
 * currencies to paidIn. The rank is the row's place plus one, so the list must run from first to
 * tenth.
 */
const REBELLION_RANKS = [
  [9000, 200, 1200000],
  [8200, 180, 1100000],
  [7400, 160, 1000000],
  [6600, 150, 900000],
  [6000, 140, 850000],
  [5600, 130, 800000],
  [5200, 120, 750000],
  [4800, 110, 700000],
  [4400, 100, 650000],
  [4000, 100, 600000],
];

/**
 * Seven uneven goals from 30 to 800 million, then 1 to 43 billion in steps of one billion: fifty
 * in all.
 */
const DAMAGE_GOALS = [3e7, 9e7, 2e8, 3e8, 5e8, 6e8, 8e8, ...range(1, 43).map((billions) => billions * 1e9)];
/**
 * The fifty goals take these six rewards in turn, so the seventh goal, 800 million, starts again
 * with the three hero cards.
 */
const DAMAGE_REWARDS = [
  item(heroCard(3), 3),
  item(equipCard(3), 3),
  diamonds(10),
  silver(200000),
  exploit(300),
  item('装备精炼卡', 5),
];

/**
 * The target serves twice: it fills the %d of the description and is written to `fref`, so the
 * text and the goal can't drift apart.
 */
const FEATS: [description: string, finish: number, target: number, Goods][] = [
  ['平叛剿匪挑战%d次', 31, 100, exploit(2000)],
  ['平叛剿匪挑战%d次', 31, 10, exploit(800)],
  [`平叛剿匪伤害排行达到前${LEADING_PLACES}名%d次`, 34, 10, item(equipCard(4), 5)],
  ['平叛剿匪击杀boss（最后一击）%d次', 32, 3, item(equipCard(4), 5)],
  ['平叛剿匪累计伤害达到%d', 33, 500000, exploit(200)],
  ['平叛剿匪累计伤害达到%d', 33, 5000000, exploit(300)],
  ['平叛剿匪累计伤害达到%d', 33, 50000000, exploit(500)],
  ['平叛剿匪累计伤害达到%d', 33, 200000000, item(equipCard(4), 5)],
  ['平叛剿匪累计伤害达到%d', 33, 1000000000, item(equipCard(5), 5)],
];

/** The event's own currency, diamonds and silver. */
const BOSS_RANKS: Band[] = [
  [1, 1, 3000, 100, 2000000],
  [2, 2, 2800, 100, 1800000],
  [3, 3, 2600, 90, 1600000],
  [4, 4, 2400, 90, 1400000],
  [5, 5, 2200, 80, 1300000],
  [6, 6, 2000, 80, 1200000],
  [7, 7, 1800, 70, 1100000],
  [8, 8, 1600, 70, 1000000],
  [9, 9, 1400, 60, 900000],
  [10, 10, 1200, 60, 800000],
  [11, 20, 900, 50, 600000],
  [21, 50, 600, 50, 400000],
];

/** Each bride with the hero of her heart: a line-up that brings him hurts her more. */
const BRIDES = [
  ['sunshangxiang', 'liubei'],
  ['daqiao', 'sunce'],
  ['mayunlu', 'zhaoyun'],
  ['xiaoqiao', 'zhouyu'],
  ['huangyueying', 'zhugeliang'],
] as const;

/** In basis points. */
const SUITOR_BONUS = 2000;

/**
 * Takes a single reward, whereas killRewards takes a slot count and a list. Both write to the
 * columns named here, so they can stand in one row beside the ordinary rewards.
 */
const completionReward = fieldsNamed('completetype', 'completeid', 'completenum');
const killRewards = listsNamed('killrewardtype', 'killrewardid', 'killrewardnum');

/**
 * SUITOR_BONUS feeds both `inspire` and the promise in the text, where 2000 basis points are 20%.
 * The duration is converted from minutes to seconds by MINUTE / SECOND.
 */
function bride([key, suitor]: (typeof BRIDES)[number]) {
  return {
    name: general(key).name,
    front: heroId(general(key)),
    Womengeneral: heroId(general(suitor)),
    Womengeneraldes:
      promptSpan('上阵') + valueSpan(general(suitor).name) + promptSpan(`，伤害提升${percent(SUITOR_BONUS)}`),
    again: 30,
    awardtime: 7200,
    opentime: `${timeOfDay(BRIDE_DAY.fight).replace(':', '/')}/00`,
    conducttime: minutesBetween(BRIDE_DAY.fight, BRIDE_DAY.over) * (MINUTE / SECOND),
    challengetime: 30,
    inspire: SUITOR_BONUS,
    life: [12000, 1000000],
    ...rewards(3, [jiangyuan(800), item('女将兑换券', 3)]),
    ...completionReward(jiangyuan(40)),
  };
}

/**
 * `bossid` repeats the numbering of `rescueboss`, which also starts at 101 and follows BRIDES, so
 * the two must change together.
 */
function brideRanks([key]: (typeof BRIDES)[number], index: number) {
  // Twelve prizes for the twelve rows of BOSS_RANKS, matched by place: the bride herself for the
  // first, four of heroCard(6) for the second, down to one heroCard(5) for places 21 to 50. A new
  // band needs a prize here too.
  const forTheKill = [
    hero(heroId(general(key))),
    ...[4, 3, 3, 3, 2, 2, 2, 1, 1].map((count) => item(heroCard(6), count)),
    item(heroCard(5), 2),
    item(heroCard(5)),
  ];
  const bands = rankBands(3, [jiangyuan, diamonds, silver], BOSS_RANKS);
  return numbered(
    at([101, 101, 101, 113, 125], index),
    bands.map((band, place) => ({ bossid: 101 + index, ...band, ...killRewards(3, [at(forTheKill, place)]) })),
  );
}

/** For so many fights for talismans. A treasure keeps its id for good, since saves know by it what has been claimed. */
const TALISMAN_TREASURES: [id: number, fights: number, runeId: number][] = [
  [101, 50, 508],
  [102, 100, 507],
  [103, 200, 606],
  [104, 300, 605],
];

export const tables: TableWriters = {
  insurgency: () => numbered(101, range(1, 100).map(rebel)),
  // Rewards grow with the milestone's place and not with its kills: 10 kills pay 50 diamonds and
  // 1000 exploit, 100 kills pay 300 and 6000.
  insurgencykillreward: () =>
    numbered(
      101,
      [10, 20, 40, 60, 80, 100].map((killnum, index) => ({
        killnum,
        ...rewards(4, [diamonds(50 * (index + 1)), exploit(1000 * (index + 1))]),
      })),
    ),
  insurgencyreward: () =>
    numbered(
      101,
      REBELLION_RANKS.map((amounts, index) => ({
        rank: index + 1,
        ...rewards(4, paidIn([exploit, diamonds, silver], amounts)),
      })),
    ),
  insurgencydpsreward: () =>
    numbered(
      101,
      DAMAGE_GOALS.map((damage, index) => ({
        finish: 36,
        fref: [damage, -1],
        ...rewards(4, [cycled(DAMAGE_REWARDS, index)]),
      })),
    ),
  insurgencyachievement: () =>
    numbered(
      101,
      FEATS.map(([description, finish, target, reward]) => ({
        description: format(description, target),
        finish,
        fref: [target, -1],
        ...rewards(4, [reward]),
      })),
    ),
  worldbossreward: () => numbered(101, rankBands(3, [wushuang, diamonds, silver], BOSS_RANKS)),
  guardreward: () => numbered(101, rankBands(3, [ingots, diamonds, silver], BOSS_RANKS)),
  rescueboss: () => numbered(101, BRIDES.map(bride)),
  rescuebossreward: () => BRIDES.flatMap(brideRanks),
  // The first two brides cost 20 vouchers, the others and pangtong 40. The price goes by position,
  // so moving a bride within BRIDES can change it.
  rescuebossshop: () =>
    numbered(
      101,
      [...BRIDES.map(([key]) => key), 'pangtong'].map(general).map((fighter, index) => ({
        ...forSale(hero(heroId(fighter))),
        ...price(item('女将兑换券', index < 2 ? 20 : 40)),
        des: heroPitch(fighter),
      })),
    ),
  // `frontid` holds the id of the following treasure, 102 for 101, and -1 for the last. Ids come
  // from the list itself, while the number in the name is the place in it.
  seizeachievement: () =>
    TALISMAN_TREASURES.map(([id, fights, runeId], index) => ({
      id,
      name: `灵符密藏${index + 1}`,
      description: '完成%s次灵符争夺',
      finish: 35,
      fref: [fights, -1],
      frontid: TALISMAN_TREASURES[index + 1]?.[0] ?? -1,
      ...rewards(4, [rune(runeId)]),
    })),
};
