/*
 * Builds the alliance's tables: grades, donations, stage rewards, skills, bosses and patrols.
 * Short lists hold what is set by hand, while bosses, skill costs and the goods of a region are
 * computed from their level or position. The writers in `tables` bring both into rows. Several
 * columns are parallel lists, matched by position, such as the eight skills with their costs and
 * required grades.
 */
import { range } from '@/core/numbers';
import { EQUIP_TICKET, equipCard, HERO_TICKET, heroCard } from '../goods/items';
import { guardAt, portraitOf } from '../heroes/enemies';
import { contribution, diamonds, fieldsNamed, heroExp, item, rewards, silver } from '../rewards';
import { enemyId } from '../roster';
import { curveAt, numbered, stepAt, type TableWriters } from '../writer';

/**
 * The ids are written out because they jump from 20006 to 20011 and cannot be counted on from the
 * first. Up to grade 9 the funds are 300 times the experience; the last grade has 0 experience and
 * its own sum.
 */
const GRADES: [grade: number, id: number, members: number, exp: number, funds: number][] = [
  [1, 20001, 20, 6000, 1800000],
  [2, 20002, 30, 18000, 5400000],
  [3, 20003, 40, 72000, 21600000],
  [4, 20004, 50, 120000, 36000000],
  [5, 20005, 60, 270000, 81000000],
  [6, 20006, 70, 378000, 113400000],
  [7, 20011, 80, 672000, 201600000],
  [8, 20012, 90, 864000, 259200000],
  [9, 20013, 100, 1080000, 324000000],
  [10, 20014, 110, 0, 495000000],
];

/** From each skill level on: the alliance grade that each of the eight skills needs to rise further. */
const GRADE_NEEDED = {
  0: [1, 2, 3, 4, 5, 6, 7, 8],
  10: [1, 2, 3, 4, 5, 6, 8, 9],
  11: [2, 3, 4, 5, 6, 7, 8, 9],
  21: [2, 3, 4, 5, 6, 7, 9, 10],
  22: [3, 4, 5, 6, 7, 8, 9, 10],
  32: [3, 4, 5, 6, 7, 8, 10, 10],
  33: [4, 5, 6, 7, 8, 9, 10, 10],
  44: [5, 6, 7, 8, 9, 10, 10, 10],
  55: [6, 7, 8, 9, 10, 10, 10, 10],
  66: [7, 8, 9, 10, 10, 10, 10, 10],
  77: [8, 9, 10, 10, 10, 10, 10, 10],
  88: [9, 10, 10, 10, 10, 10, 10, 10],
  99: [10, 11, 10, 10, 10, 10, 10, 10],
};

/**
 * Writes a reward under field names of its own, so that it can stand in a boss's row beside the
 * ordinary `rewards`.
 */
const attemptReward = fieldsNamed('ghosttype', 'ghostid', 'ghostnum');

/**
 * One row for a boss level from 1 to 50. Its condition rises every five levels, from 1 to 10. The
 * formula for `herolv` gives 35 + 5 * 30 = 185 at level 30, just where the curve for later levels
 * begins, so there is no jump. Silver stops growing at level 30 with 3 million, while contribution
 * and experience follow their curves to level 50.
 */
function boss(level: number) {
  const fighter = guardAt(level, 50);
  const merit = curveAt({ 1: 186, 10: 776, 30: 3706, 50: 4506 }, level);
  const experience = curveAt({ 1: 10000, 10: 28000, 30: 68000, 50: 100000 }, level);
  return {
    level,
    ...portraitOf(fighter),
    front: enemyId(fighter),
    condition: Math.ceil(level / 5),
    capitalreward: 10000 * level,
    expreward: 100 * level,
    ...attemptReward(contribution(10 + level)),
    herolv: level <= 30 ? 35 + 5 * level : curveAt({ 30: 185, 50: 500 }, level),
    life: [curveAt({ 1: 2, 10: 45, 30: 600, 50: 19200 }, level), 10000000],
    ...rewards(3, [contribution(merit), silver(100000 * Math.min(level, 30)), heroExp(experience)]),
  };
}

/**
 * The order matters: `unionpatrol` derives each region's goods from its position, and the first
 * two have the cheaper shop. A region put in between would change the goods of all after it.
 */
const REGIONS: [name: string, picture: string, grade: number, count: number, rebirthItem: number][] = [
  ['并州', 'bingzhou', 1, 3, 51003],
  ['冀州', 'jizhou', 3, 3, 51004],
  ['司隶', 'sili', 6, 3, 51005],
  ['兖州', 'chongzhou', 8, 4, 51006],
  ['青州', 'qingzhou', 10, 5, 51010],
];

/**
 * The same count serves for both kinds of card; the contribution stays at 600.
 */
const withCards = (count: number) => [contribution(600), item(heroCard(3), count), item(equipCard(3), count)];
const withTickets = (count: number) => [item('征收令'), item(EQUIP_TICKET, count), item(HERO_TICKET, count)];

export const tables: TableWriters = {
  uniondata: () => GRADES.map(([grade, id, numbermax, exp, capitalmax]) => ({ id, grade, numbermax, exp, capitalmax })),
  // Three ways to donate, the last open from VIP 6. In each the capital is 200 times the
  // contribution that the donor receives: 300 gives 60000, 2000 gives 400000.
  unioncontribution: () =>
    numbered(1, [
      {
        type: 1,
        cost: 20000,
        vipcondition: 0,
        rewardexp: 500,
        rewardstage: 1,
        rewardcontribution: 300,
        capital: 60000,
      },
      { type: 2, cost: 30, vipcondition: 0, rewardexp: 1000, rewardstage: 3, rewardcontribution: 600, capital: 120000 },
      {
        type: 3,
        cost: 100,
        vipcondition: 6,
        rewardexp: 2000,
        rewardstage: 5,
        rewardcontribution: 2000,
        capital: 400000,
      },
    ]),
  unionstagereward: () =>
    numbered(101, [
      { stagecondition: 6, ...rewards(3, [contribution(400), silver(300000)]) },
      { stagecondition: 20, ...rewards(3, [contribution(600), silver(800000)]) },
      { stagecondition: 30, ...rewards(3, withCards(5)) },
      { stagecondition: 40, ...rewards(3, withCards(10)) },
    ]),
  // One row for each level from 0 to 99, so a row's number is the level plus one. The cost grows
  // with both level and slot: at level 0 the skills cost 10000 to 80000, at level 9 ten times
  // that. The required grades come from the last entry of `GRADE_NEEDED` not above the level, so
  // level 15 uses the one for 11.
  unionskill: () =>
    numbered(
      1,
      range(0, 99).map((skilllv) => ({
        skilllv,
        skillid: range(901, 908),
        cost: range(1, 8).map((slot) => 10000 * (skilllv + 1) * slot),
        lvgrade: stepAt(GRADE_NEEDED, skilllv),
      })),
    ),
  // The position gives the day: five of each ticket on the first, ten on the second, and diamonds
  // with a card on the third.
  unionstrongest: () =>
    numbered(
      101,
      [withTickets(5), withTickets(10), [diamonds(300), item('钱币卡')]].map((goods, index) => ({
        day: index + 1,
        ...rewards(3, goods),
      })),
    ),
  unionboss: () => numbered(101, range(1, 50).map(boss)),
  // Each region has three goods in a hundred of its own: 5101 to 5103 for the first, 5501 to 5503
  // for the fifth. From the third region on the shop has cards of grade 4 instead of 3, at 180 and
  // 150 instead of 60 and 50. The reward joins two items common to all regions with the region's
  // own, each in the same count.
  unionpatrol: () =>
    numbered(
      20001,
      REGIONS.map(([name, picture, condition, count, rebirthItem], index) => ({
        name,
        condition,
        skin: `word/${picture}.png`,
        ...rewards(
          3,
          [51012, 51014, rebirthItem].map((id) => item(id, count)),
        ),
        commodityid: range(1, 3).map((n) => 5100 + 100 * index + n),
        commodityweight: [100, 100, 100],
        randomdropid: -1,
        shoprandomdropid: [heroCard, equipCard].map((card) => card(index < 2 ? 3 : 4)),
        shopcost: index < 2 ? [60, 50] : [180, 150],
        shopweight: [100, 100],
      })),
    ),
};
