/*
 * Builds the rows of three tables: the experience cost of the player levels, the privileges and
 * gift of each VIP level from 0 to 20, and the thirty steps of the ladder of titles. The rows come
 * from short step maps and from lists indexed by level, and are made when a writer in `tables` is
 * called. `levelCost`, `rankId`, `RANK_COUNT` and `promotionTaskIds` are exported so that the task
 * tables work with the same levels and ids.
 */
import { range } from '@/core/numbers';
import type { RankRow, VipRow } from '@/core/playerTables';
import { PRIVILEGE } from '@/core/privileges';
import { PLAYER_LEVEL_COST } from '../balance';
import {
  EQUIP_TICKET,
  equipCard,
  GOD_EQUIP_CHEST,
  GOD_HERO_CHEST,
  HERO_TICKET,
  heroCard,
  jadeCard,
} from '../goods/items';
import { diamonds, item, listsNamed, rewards, silver } from '../rewards';
import { WORTH } from '../shop/worth';
import { at, curveAt, repeated, stepAt, type TableWriters } from '../writer';

const TOP_LEVEL = 150;

/** Experience from a level to the next. */
export function levelCost(level: number) {
  // -1 marks the level that has no next one, so a caller that subtracts costs in a loop has to
  // stop before it.
  if (level === TOP_LEVEL) return -1;
  // The first fourteen levels go by fixed steps, so levels 3 to 6 cost 10000 each; from 15 on the
  // cost comes from the balance curve.
  return level < 15 ? stepAt({ 1: 5000, 3: 10000, 7: 20000 }, level) : curveAt(PLAYER_LEVEL_COST, level);
}

/**
 * Indexed by VIP level from 0 to 20, like the three lists below, so a level added to `vipdata`
 * needs one more entry in each of the four.
 */
const SILVER_EXCHANGES = [
  4, 8, 12, 16, 20, 40, 80, 120, 160, 200, 300, 400, 600, 600, 800, 800, 1000, 1200, 1400, 1600, 1800,
];
const EXP_EXCHANGES = [2, 4, 6, 8, 10, 15, 20, 20, 50, 50, 100, 100, 150, 150, 200, 250, 300, 350, 400, 500, 600];
/**
 * Ten zeros come first, so `needexp` is 0 for VIP levels 0 to 9 and 6 for level 10.
 */
const NEEDED_YUAN = [...repeated(0, 10), 6, 50, 200, 500, 1000, 2000, 5000, 10000, 20000, 50000, 50000];
/**
 * Below `FIRST_DEAR_GIFT` the worth is written as `originalprice` but decides neither price nor
 * contents; from there on it decides both.
 */
const GIFT_WORTH = [
  10, 20, 40, 80, 100, 300, 2400, 4000, 9600, 3000, 5000, 8000, 10000, 50000, 100000, 200000, 300000, 500000, 800000,
  1200000, 2000000,
];

/**
 * The step maps in `dearGift` start at 12, so a lower value here needs lower keys there.
 */
const FIRST_DEAR_GIFT = 12;

const giftContents = listsNamed('commoditytype', 'commodityid', 'commoditynum');

/** For a token, to a newcomer who gets eleven of them at once: silver has to stay worth earning. */
function smallGift(viplv: number) {
  const quality = stepAt({ 0: 2, 3: 3, 6: 4, 10: 5 }, viplv);
  // Level 3 gives 4 of `EQUIP_TICKET` and level 4 gives 5 of `HERO_TICKET`; from level 6 on it is
  // cards, 15 at first.
  const extra =
    viplv < 6 ? item(viplv % 2 ? EQUIP_TICKET : HERO_TICKET, viplv + 1) : item('装备精炼卡', 5 * (viplv - 3));
  return [item(heroCard(quality)), item(equipCard(quality)), extra, silver(5000 * (viplv + 1))];
}

/** A general's, a smith's and a jeweller's third of the gift's worth, and a purse. */
function dearGift(viplv: number, worth: number) {
  const cards = [
    stepAt({ 12: heroCard(6), 15: GOD_HERO_CHEST }, viplv),
    stepAt({ 12: equipCard(6), 15: GOD_EQUIP_CHEST }, viplv),
    jadeCard(stepAt({ 12: 6, 13: 7, 14: 8, 16: 9, 18: 10 }, viplv)),
  ];
  // Each id comes as often as its worth goes into a third, rounded. At level 12 the worth is 10000
  // and a third about 3333; an id that `WORTH` lacks counts as 1 and so comes 3333 times.
  const filled = cards.map((id) => item(id, Math.round(worth / 3 / (WORTH[id] ?? 1))));
  // The silver comes on top of the three thirds: 50000 * 13 ** 2 = 8450000 at level 12.
  return [...filled, silver(50000 * (viplv + 1) ** 2)];
}

/** Columns of the format that the client does not read; it draws the badge from the level. */
const spareColumns = (viplv: number) => ({
  vipexp: NEEDED_YUAN[viplv - 1] ?? 0,
  icon: -1,
  frame: -1,
  mark: -1,
  curtext: -1,
});

/**
 * Steps shared by several privileges are worked out once, so a change to `attempts` moves arena
 * refreshes, arena fights and valour duels together. Both kinds of gift hold four goods, the
 * number that `giftContents` is asked to lay out.
 */
function vipRow(viplv: number): VipRow {
  const from = (steps: Record<number, number>) => stepAt(steps, viplv);
  const commonTrial = from({ 0: 1, 2: 2, 4: 4, 6: 8, 8: 14, 10: 20, 13: 30, 17: 40, 20: 45 });
  const rareTrial = from({ 0: 0, 6: 2, 8: 4, 10: 8, 13: 12, 17: 16, 20: 20 });
  const attempts = from({ 0: 2, 3: 5, 6: 10, 10: 15, 13: 20, 17: 25, 20: 30 });
  const warAttempts = from({ 0: 2, 5: 5, 7: 10, 9: 15, 11: 20, 15: 30 });
  const worth = at(GIFT_WORTH, viplv);
  return {
    viplv,
    needexp: at(NEEDED_YUAN, viplv),
    ...spareColumns(viplv),
    spend: viplv < FIRST_DEAR_GIFT ? 1 : worth / 2,
    originalprice: worth,
    ...giftContents(4, viplv < FIRST_DEAR_GIFT ? smallGift(viplv) : dearGift(viplv, worth)),
    [PRIVILEGE.giftPack]: 1,
    [PRIVILEGE.skipFights]: from({ 0: 0, 6: 1 }),
    [PRIVILEGE.autoBattle]: from({ 0: 0, 6: 1 }),
    [PRIVILEGE.silverExchanges]: at(SILVER_EXCHANGES, viplv),
    [PRIVILEGE.heroExpExchanges]: at(EXP_EXCHANGES, viplv),
    [PRIVILEGE.sweeps]: from({ 0: 2, 11: 4, 12: 8, 14: 9, 16: 10, 18: 11, 20: 12 }),
    [PRIVILEGE.towerResets]: from({ 0: 0, 2: 1, 4: 2, 6: 4, 9: 6, 12: 8, 15: 10, 18: 12, 20: 15 }),
    [PRIVILEGE.levyTokens]: viplv,
    [PRIVILEGE.trialChapter1]: commonTrial,
    [PRIVILEGE.trialChapter2]: rareTrial,
    [PRIVILEGE.trialChapter3]: rareTrial,
    [PRIVILEGE.trialChapter4]: commonTrial,
    [PRIVILEGE.arenaRefreshes]: attempts,
    [PRIVILEGE.arenaFights]: attempts,
    [PRIVILEGE.rebellionFights]: viplv < 6 ? from({ 0: 1, 3: 2 }) : 2 * viplv - 8,
    [PRIVILEGE.talismanPlunders]: from({ 0: 1, 3: 2, 5: 6, 8: 12, 11: 18, 13: 24 }),
    [PRIVILEGE.warlordsFights]: from({ 0: 1, 4: 2, 7: 4, 8: 6, 10: 8, 11: 10, 13: 12, 15: 14, 16: 16, 19: 18, 20: 20 }),
    [PRIVILEGE.trialChapter5]: rareTrial,
    [PRIVILEGE.trialChapter6]: Math.min(commonTrial, 40),
    [PRIVILEGE.trialChapter7]: rareTrial,
    [PRIVILEGE.trialChapter8]: rareTrial,
    [PRIVILEGE.valourDuels]: attempts,
    [PRIVILEGE.divineMightFights]: warAttempts,
    [PRIVILEGE.bloodWarFights]: warAttempts,
  };
}

/** Each title with the attack bonus and the silver salary of its three levels. */
const TITLES: [title: string, attack: number[], salary: number[]][] = [
  ['校尉', [100, 200, 300], [10000, 13000, 17000]],
  ['偏将军', [400, 500, 600], [22000, 29000, 38000]],
  ['牙门将军', [1050, 1200, 1350], [49000, 64000, 83000]],
  ['安国将军', [2000, 2200, 2400], [108000, 140000, 182000]],
  ['伏波将军', [3250, 3500, 3750], [237000, 308000, 400000]],
  ['荡寇将军', [4800, 5100, 5400], [520000, 676000, 879000]],
  ['鹰扬将军', [6650, 7000, 7350], [1143000, 1486000, 1932000]],
  ['龙骧将军', [8800, 9200, 9600], [2512000, 3266000, 4246000]],
  ['骠骑将军', [11250, 11700, 12150], [5520000, 7176000, 9329000]],
  ['大将军', [14000, 14500, 15000], [12128000, 15766000, 20496000]],
];

export const RANK_COUNT = 3 * TITLES.length;
/**
 * Steps 0, 1 and 2 give 10101, 10102 and 10103, and step 3 begins the next title with 10201.
 * `rankRow` takes title and level back out of these digits.
 */
export const rankId = (step: number) => 10101 + 100 * Math.floor(step / 3) + (step % 3);
/** The four tasks that lead from a step of the ladder (counted from 0) to the next. */
export const promotionTaskIds = (step: number) => range(40001 + 4 * step, 40004 + 4 * step);

function rankRow(step: number): RankRow {
  const id = rankId(step);
  const sortid = id - 10000;
  // Both count from 1, hence the - 1 at each lookup: id 10203 gives sortid 203, title 2 and level
  // 3.
  const [rank, level] = [Math.floor(sortid / 100), sortid % 100];
  const [position, attacks, salaries] = at(TITLES, rank - 1);
  const attack = at(attacks, level - 1);
  // The top step has no successor, so its next id and its four task ids are written as 0.
  const isTop = step === RANK_COUNT - 1;
  // The diamonds go by `sortid`, so a raise can fall inside a title: 901 still gets 1000 and 902
  // gets 1500.
  const salary = [
    silver(at(salaries, level - 1)),
    diamonds(stepAt({ 101: 250, 301: 500, 501: 750, 701: 1000, 902: 1500 }, sortid)),
  ];
  return {
    id,
    sortid,
    rank,
    level,
    position,
    material: `word/gz_${11 - rank}.png`,
    nextid: isTop ? 0 : rankId(step + 1),
    property: [attack, attack * 7.5],
    limit: stepAt({ 1: 200, 3: 300, 5: 400 }, rank),
    ...rewards(2, salary),
    task: isTop ? repeated(0, 4) : promotionTaskIds(step),
  };
}

export const tables: TableWriters = {
  playerlvcost: () => range(1, TOP_LEVEL).map((lv) => ({ lv, cost: levelCost(lv) })),
  vipdata: () => range(0, 20).map(vipRow),
  position: () => range(0, RANK_COUNT - 1).map(rankRow),
};
