import { range } from '@/core/numbers';
import { contribution, diamonds, type Goods, overlordTokens, paidIn, rewards, silver } from '../rewards';
import { at, numbered, repeated, stepAt, type TableWriters } from '../writer';

const LEVEL_WORDS = ['一级', '二级', '三级'];
const cityPicture = (level: number) => `tongyong/lmjd_${level}.png`;

/** From each city id on: who holds a city that no alliance holds. */
const GARRISONS = {
  101: { front: [1613091, 1613291, 1633391], after: [1632991, 1632891, 1643591] },
  108: { front: [1613091, 1613291, 1623791], after: [1623891, 1634091, 1644291] },
  111: { front: [1623991, 1623791, 1613291], after: [1623891, 1613691, 1644291] },
  113: { front: [1623791, 1623991, 1644191], after: [1623891, 1613191, 1644291] },
};
const GARRISON_POWER = { 101: 2704974, 108: 2747281, 110: 5054229, 111: 5071324, 113: 10030559 };

function warCities(towns: string, firstPackage: number, grades: number[]) {
  return towns.split(' ').map((town, index) => {
    const id = 101 + index;
    const level = stepAt({ 101: 1, 110: 2, 113: 3 }, id);
    const bid = 80000 * level ** 2;
    const packages = firstPackage + 100 * (level - 1);
    return {
      id,
      level,
      name: at(LEVEL_WORDS, level - 1) + town,
      cityskin: cityPicture(level),
      markupcost: bid,
      announcecost: bid,
      supplementcost: 20 * level ** 2,
      firstreward: packages,
      occupyreward: packages + 1,
      everydayreward: packages + 2,
      comfortreward: packages + 3,
      occupyrewardcapital: 8 * bid,
      everydayrewardcapital: bid,
      comfortrewardcapital: 4 * bid,
      ...stepAt(GARRISONS, id),
      grade: repeated(at(grades, level - 1), 6),
    };
  });
}

const BLOOD_WAR_GARRISONS = {
  101: { front: [1532111, 1512211, 1522511], after: [1532011, 1522411, 1522491] },
  110: { front: [1613211, 1633311, 1643411], after: [1632811, 1632991, 1613111] },
  115: { front: [1623711, 1623911, 1644111], after: [1613611, 1634011, 1644211] },
};
/** By city level; the fourth is a rebel camp. */
const BLOOD_WAR_LEVELS = [
  { grade: repeated(200, 6), integral: 100, challenge: 40, multiplehp: 1399, occupyreward: 4101 },
  { grade: repeated(210, 6), integral: 150, challenge: 50, multiplehp: 1599, occupyreward: 4201 },
  { grade: repeated(250, 6), integral: 250, challenge: 60, multiplehp: 3699, occupyreward: 4301 },
  { grade: repeated(250, 6), integral: 250, challenge: 60, multiplehp: 990000, occupyreward: 4301 },
];

function bloodWarCities() {
  const towns = [
    ...'北海 下邳 淮阴 汝南 濮阳 弘农 上庸 新野 新都 南阳 陈留 寿春 太原 宛城 许昌'.split(' '),
    ...repeated('叛军军营', 4),
  ];
  return towns.map((town, index) => {
    const id = 101 + index;
    const level = stepAt({ 101: 1, 111: 2, 115: 3, 116: 4 }, id);
    return {
      id,
      level,
      name: (LEVEL_WORDS[level - 1] ?? '') + town,
      cityskin: cityPicture(level),
      ...stepAt(BLOOD_WAR_GARRISONS, id),
      ...at(BLOOD_WAR_LEVELS, level - 1),
    };
  });
}

const byPlace = (prizes: Goods[][]) =>
  numbered(
    101,
    prizes.map((goods, index) => ({ ranking: index + 1, ...rewards(3, goods) })),
  );

const BLOOD_WAR_PRIZES = [
  [4000, 120],
  [3800, 100],
  [3600, 100],
  [3400, 100],
  [3200, 80],
  [3000, 80],
  [2700, 80],
  [2400, 50],
  [2200, 50],
  [2000, 50],
].map((amounts) => paidIn([contribution, diamonds], amounts));

const SEASON_MILESTONES: [points: number, diamonds: number, tokens: number][] = [
  [100, 50, 50],
  [300, 50, 150],
  [600, 100, 300],
  [1000, 100, 500],
  [2000, 200, 1000],
  [3000, 200, 1500],
  [5000, 300, 3000],
];

function seasonAlliancePrize(place: number) {
  return [overlordTokens(3150 - 150 * place + (place % 2 ? 0 : 30)), silver(300000 * (21 - place))];
}

function seasonPlayerPrize(place: number) {
  const fives = Math.floor((place - 1) / 5);
  if (place > 50) return [overlordTokens(4800 - 200 * fives), silver(3000000)];
  const tokens = place > 10 ? 30000 - 3000 * fives : 35000 - (place > 1 ? 1000 * place : 0);
  return [overlordTokens(tokens), silver(1000 * tokens)];
}

export const tables: TableWriters = {
  unionbattle: () =>
    warCities('北海 下邳 淮阴 汝南 濮阳 弘农 上庸 新野 南阳 陈留 寿春 宛城 许昌', 2101, [30, 100, 300]),
  unionbattlewhole: () =>
    warCities('襄平 南皮 谯城 建安 襄阳 桂阳 武威 汉中 零陵 邺城 建业 成都 洛阳', 3101, [120, 240, 500]).map(
      (city) => ({ ...city, power: stepAt(GARRISON_POWER, city.id) }),
    ),
  newunionbattle: bloodWarCities,
  newunionbattlerankreward: () => byPlace(BLOOD_WAR_PRIZES.slice(0, 5)),
  newunionbattlepersonalreward: () => byPlace(BLOOD_WAR_PRIZES),
  newunionastridereward: () =>
    numbered(
      101,
      SEASON_MILESTONES.map(([condition, ...amounts]) => ({
        condition,
        ...rewards(3, paidIn([diamonds, overlordTokens], amounts)),
      })),
    ),
  newunionastriderankreward: () => byPlace(range(1, 20).map(seasonAlliancePrize)),
  newunionastrideepersonalreward: () => byPlace(range(1, 100).map(seasonPlayerPrize)),
  // No screen reads these two; they take the form of the other rankings.
  newunionastridecampreward: () => byPlace([3000, 2000, 1000].map((tokens) => [overlordTokens(tokens)])),
  newunionastridewinreward: () => byPlace([500, 200].map((tokens) => [overlordTokens(tokens)])),
};
