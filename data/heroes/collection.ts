/*
 * Builds the rows for winning and collecting generals and gear: book rewards, summoning and
 * synthesis pools, fame recruiting, suggested line-ups and unlock levels. The helpers turn lists
 * of ids into columns of fixed width, and the writers in `tables` call them with a first id and a
 * source of ids for each quality. Lists indexed by quality start at quality 1, so dropping an
 * entry shifts all later qualities.
 */
import { range } from '@/core/numbers';
import { equipSet } from '../goods/equipment';
import { heroCard, PAPERS, QUALITY_WORDS } from '../goods/items';
import { diamonds, item, rewards, silver } from '../rewards';
import { general, heroId } from '../roster';
import { at, numbered, padded, repeated, type TableWriters } from '../writer';
import { recruitIds } from './variants';

const QUALITIES = range(1, 6);
/**
 * The place in the list becomes the id, counted from 1: in `heroposition` the first three places
 * open at level 1 and the fourth at level 20.
 */
const unlockLevels = (levels: number[]) =>
  numbered(
    1,
    levels.map((unlock) => ({ unlock })),
  );

/** The red generals that summoning yields; a few of them are rarer than the rest. */
const RED_POOL = [
  1623911, 1622711, 1632811, 1632911, 1613011, 1613111, 1613211, 1633311, 1643411, 1623711, 1634011, 1643511,
];
/**
 * Matched with RED_POOL by position, so both must stay twelve long and be reordered together:
 * 1623911 weighs 8, the next eight 100 each, 1623711 and 1634011 20 each, and 1643511 50.
 */
const RED_WEIGHTS = [8, ...repeated(100, 8), 20, 20, 50];

/**
 * Without weights of their own all ids weigh the same. Ids and weights are filled up with 0 to one
 * size, so an unused slot has neither.
 */
function pool(size: number, ids: number[], weights = ids.map(() => 100)) {
  return { rewardid: padded(ids, size, 0), percent: padded(weights, size, 0) };
}

function summonPools(firstId: number, kind: string, contents: (quality: number) => ReturnType<typeof pool>) {
  return numbered(
    firstId,
    QUALITIES.map((quality, index) => ({
      pool: `${at(QUALITY_WORDS, index)}色${kind}卡池`,
      quality,
      ...contents(quality),
      weight: at([100, 40, 20, 10, 2, 1], index),
      probability: at([10, 7, 5, 3, 1, 0], index),
    })),
  );
}

function summonedHeroes(quality: number) {
  return quality === 6 ? pool(30, RED_POOL, RED_WEIGHTS) : pool(30, recruitIds(quality));
}

/**
 * Each row asks for ingredients one quality lower: quality 3 needs quality 2 and costs 50000.
 * Quality 1 has nothing beneath it, so its needed quality, cost and probability are all 0.
 */
function synthesisPools(firstId: number, kind: string, ids: (quality: number) => number[]) {
  return numbered(
    firstId,
    QUALITIES.map((quality, index) => ({
      pool: `${at(QUALITY_WORDS, index)}色${kind}`,
      quality,
      needquality: quality - 1,
      consume: at([0, 10000, 50000, 200000, 800000, 3200000], index),
      ...pool(11, ids(quality)),
      probability: at([0, 5, 5, 3, 1, 0], index),
    })),
  );
}

/**
 * Fame recruiting offers all yellow and orange generals, and red ones that summoning leaves out. Each keeps his number
 * for good, since saves know by it how often he has been won; a new one takes the next free number.
 */
const GUESTS = {
  yellow: { 1: 'xuhuang', 2: 'zhanghe', 3: 'weiyan', 4: 'zhangbao', 5: 'huanggai', 6: 'lusu', 7: 'huaxiong' },
  orange: {
    8: 'taishici',
    9: 'ganning',
    10: 'zhangliao',
    11: 'machao',
    12: 'huangzhong',
    13: 'zhangfei',
    14: 'yuanshao',
    15: 'menghuo',
  },
  red: { 16: 'mayunlu', 17: 'pangtong', 18: 'xuchu', 19: 'zhenji', 20: 'lvmeng', 21: 'huatuo', 22: 'jiangwei' },
};

/**
 * A tenfold offer is the same guest under his number plus 1000: ganning is 9 singly and 1009
 * tenfold. The price is equal in both; the limit applies to tenfold offers alone and is -1
 * otherwise.
 */
function offers(tenfold: boolean) {
  const group = (
    guests: Record<number, string>,
    condition: number,
    cost: number,
    duration: number,
    probability: number,
    limit: number,
  ) =>
    Object.entries(guests).map(([number, key]) => ({
      id: Number(number) + (tenfold ? 1000 : 0),
      heroid: heroId(general(key)),
      condition,
      cost,
      probability,
      duration,
      tenfold: tenfold ? 1 : -1,
      limit: tenfold ? limit : -1,
    }));
  return [
    ...group(GUESTS.yellow, tenfold ? 10201 : 10101, 5, 14400, 1000, 5),
    ...group(GUESTS.orange, 10401, 10, 28800, 500, 3),
    ...group(GUESTS.red, 10601, 20, 43200, 100, 1),
  ];
}

/** For so many generals in the book. Saves know by its id, which stays its own, that a reward has been claimed. */
const BOOK_REWARDS: [id: number, generals: number, diamonds: number, card: number][] = [
  [101, 10, 50, heroCard(2)],
  [102, 20, 150, heroCard(3)],
  [103, 30, 200, heroCard(4)],
  [104, 40, 300, heroCard(5)],
];

export const tables: TableWriters = {
  heroposition: () => unlockLevels([1, 1, 1, 20, 30, 40]),
  combat: () => unlockLevels([30, 35, 40, 45, 50, 60, 70, 80, 90, 100]),
  collectionhavereward: () =>
    numbered(
      101,
      [50000, 100000, 150000, 250000, 400000, 500000].map((coins, index) => ({
        type: index + 1,
        heroid: padded(recruitIds(index + 1), 28, -1),
        ...rewards(4, [silver(coins)]),
      })),
    ),
  collectionreward: () =>
    BOOK_REWARDS.map(([id, condition, amount, card], index) => {
      // The id is stored with the reward but `frontid` follows the position, so reordering
      // BOOK_REWARDS would change the one and not the other.
      return { id, condition, frontid: 103 + index, ...rewards(4, [diamonds(amount), item(card, 6)]) };
    }),
  welllineup: () =>
    numbered(1, [
      {
        label: '稳定发育',
        introduce: '平均投入，众生平等',
        front: [1532111, 1512211, 1522511, 1532011, 1522411, 1643511],
      },
      {
        label: '极限一搏',
        introduce: '前后排合作创造奇迹',
        front: [1613211, 1633311, 1643411, 1632811, 1622711, 1613111],
      },
      {
        label: '勇猛输出',
        introduce: '铁骑横扫 ，勇猛无敌',
        front: [1623711, 1623911, 1644111, 1613611, 1634011, 1644211],
      },
    ]),
  summonpool: () => [
    ...summonPools(101, '武将', summonedHeroes),
    ...summonPools(201, '装备', (quality) => pool(30, equipSet(quality))),
  ],
  // Generals are cut to eleven because `synthesisPools` has that many places. Each paper pool
  // holds a single id, 51014 for quality 1 up to 51019 for quality 6, which has to agree with the
  // numbering in `paperexp`.
  composepool: () => [
    ...synthesisPools(101, '武将', (quality) => recruitIds(quality).slice(0, 11)),
    ...synthesisPools(201, '装备', equipSet),
    ...synthesisPools(301, '符纸', (quality) => [51013 + quality]),
  ],
  // Experience grows fivefold and cost fourfold per step: the third paper gives 10 * 25 = 250 and
  // costs 2500 * 16 = 40000. `index &&` makes the first one cost 0 instead of 2500.
  paperexp: () =>
    numbered(
      51014,
      PAPERS.map((name, index) => ({
        name,
        exp: 10 * 5 ** index,
        synthesis: index < 4 ? 1 : 0,
        synthesiscost: index && 2500 * 4 ** index,
      })),
    ),
  solicitationhero: () => [...offers(false), ...offers(true)],
};
