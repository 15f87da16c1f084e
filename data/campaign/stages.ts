/*
 * Makes one row for each stage of each city, and a second table of prizes tied to stage ids. A row
 * starts from the city and the stage's number in it. From these come a running number across the
 * campaign, which drives strength, pay and loot, and the general who leads the enemy. A story
 * scene bound to the stage may replace that leader, but the weaker generals handed to the line-up
 * still come from the city.
 */
import { getDeltaByMapID, LAST_STAGE, STAGES_PER_CITY, stageIdAt } from '@/campaign/stages';
import { range } from '@/core/numbers';
import type { StageRow } from '@/core/stages';
import { BOSS_PERCENT, SPREAD_BY_ROLE, STAGE_PLAYER_EXP, STAGE_POWER, STAGE_SILVER } from '../balance';
import { equipId } from '../goods/equipment';
import { EQUIP_TICKET, equipCard, HERO_TICKET, heroCard } from '../goods/items';
import { enemyLineUp } from '../heroes/enemies';
import { diamonds, equip, item, jade, playerExp, rewards, silver } from '../rewards';
import { type Fighter, general } from '../roster';
import { at, curveAt, cycled, stepAt, type TableWriters } from '../writer';
import { PLOTS } from './plots';
import { CITIES, type City } from './provinces';

export const STAGE_COUNT = CITIES.length * STAGES_PER_CITY;
const BACKDROPS = ['map_1001', 'map_tudi', 'map_xuedi', 'map_yandi', 'map_zhaoze', 'map_yanshi'];

/** By stage number: how many enemies there are, the quality of the cards they drop, the pack offered after a defeat. */
const ENEMY_COUNT = { 1: 3, 5: 4, 10: 5, 15: 6 };
const LOOT_QUALITY = { 1: 1, 16: 2, 76: 3, 201: 4, 451: 5 };
const DEFEAT_PACKAGE = { 1: 201, 76: 202, 161: 203 };

const FIRST_LINE_UP = { main: 1120191, front: [1120191, 1140291, -1], after: [-1, -1, -1] };

/** A province's cities are held by ever better defenders; the stages before a city by those below its holder. */
function defenders({ province, place }: City, n: number) {
  const all = province.defenders.map(general);
  const fromLast = province.cities.length - 1 - place;
  // Counts back from the strongest defender in proportion to the cities still to come. 凉州 has 16
  // defenders and 9 cities: the first city gets 15 - floor(8 * 13 / 9) = 4, the last gets 15.
  // Index 3 is the lowest possible, so a province needs at least four defenders.
  const holder = Math.max(3, all.length - 1 - Math.floor((fromLast * (all.length - 3)) / province.cities.length));
  const lower = all.slice(0, holder);
  // The index runs on from city to city: the first stage of the second city starts at 4, not at
  // the weakest general again.
  return { leader: n === STAGES_PER_CITY ? at(all, holder) : cycled(lower, place * 4 + n - 1), lower };
}

/** Attack, defences and HP as shares of the best role's, longer for better generals. */
function bars({ role, quality }: Fighter) {
  return SPREAD_BY_ROLE[role].map((share, index) => {
    const best = Math.max(...Object.values(SPREAD_BY_ROLE).map((spread) => at(spread, index)));
    // The best role's bar is 8000 at quality 4 and 10000 at quality 6; a role with half that share
    // gets half the length.
    return 100 * Math.round((share / best) * (40 + 10 * quality));
  });
}

function loot(number: number, isBoss: boolean) {
  const quality = stepAt(LOOT_QUALITY, number);
  // Odd stages drop hero cards, even ones equipment cards. Where the quality is 2, an odd boss
  // stage gives heroCard(3) and a HERO_TICKET, an ordinary odd one just heroCard(2).
  const card = number % 2 ? heroCard : equipCard;
  const goods = isBoss
    ? [item(card(quality + 1)), item(number % 2 ? HERO_TICKET : EQUIP_TICKET)]
    : [item(card(quality))];
  return [silver(curveAt(STAGE_SILVER, number)), playerExp(curveAt(STAGE_PLAYER_EXP, number)), ...goods];
}

function stageRow(city: City, n: number): StageRow {
  const id = city.id * 10 + n;
  // Counted from 1 across all cities, unlike n, which begins anew in each.
  const number = getDeltaByMapID(stageIdAt(1), id) + 1;
  const isBoss = n === STAGES_PER_CITY;
  const { leader, lower } = defenders(city, n);
  const plot = PLOTS.find(({ stage }) => stage === id);
  const main = plot?.leader ? general(plot.leader) : leader;
  // The dps keeps three significant digits, so 123456 would become 123000. The backdrop depends on
  // the city alone, so its stages share one. The last stage has no successor and gets -1.
  return {
    id,
    name: `${city.name}-${n}`,
    city: city.id,
    nextid: id === LAST_STAGE ? -1 : stageIdAt(number + 1),
    type: isBoss ? 2 : 1,
    condition: number <= 6 ? 0 : 1,
    ...(number === 1 ? FIRST_LINE_UP : enemyLineUp(main, number, stepAt(ENEMY_COUNT, number), lower)),
    dps: Number((curveAt(STAGE_POWER, number) * (isBoss ? curveAt(BOSS_PERCENT, number) / 100 : 1)).toPrecision(3)),
    value: bars(main),
    plotid: plot?.kind ?? -1,
    failpackageid: isBoss ? stepAt(DEFEAT_PACKAGE, number) : -1,
    ...rewards(5, loot(number, isBoss)),
    map: cycled(BACKDROPS, city.id - 101),
    grade: Math.ceil(number / 4),
    wealth: 0,
  };
}

/** Two pieces for each of the first cities, so that every third reward completes a set. */
function stageRushRow(step: number) {
  // Steps 0 to 2 form tier 0 and cover slots 1 to 6 of one set in pairs; the silver doubles with
  // each tier. Tier 4 gives jade instead: step 13 has slot 3, hence jade 5305 and 5405.
  const tier = Math.floor(step / 3);
  const slot = 1 + 2 * (step % 3);
  const set = at([3, 4, 4, 5, 5], tier);
  const prizes =
    tier < 4
      ? [equip(equipId(set, slot)), equip(equipId(set, slot + 1))]
      : [jade(5005 + 100 * slot), jade(5105 + 100 * slot)];
  return {
    id: 101 + step,
    condition: 1025 + 10 * step,
    ...rewards(4, [...prizes, silver(100000 * 2 ** tier), diamonds(tier ? 500 : 200)]),
  };
}

export const tables: TableWriters = {
  map: () => CITIES.flatMap((city) => range(1, STAGES_PER_CITY).map((n) => stageRow(city, n))),
  sprintpackage: () => range(0, 13).map(stageRushRow),
};
