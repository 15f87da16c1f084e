/*
 * Turns cities and provinces into the rows of the world map: one per city with its tribute, income
 * and description, and one per march to the next province in the order of conquest. Pay grows with
 * the city's id or its province's shunxu. A march is a dotted line, with fixed points for the
 * first and computed ones for the rest.
 */
import type { CityRow, RouteRow } from '@/campaign/tables';
import { clamp, range } from '@/core/numbers';
import { EQUIP_TICKET, equipCard, HERO_TICKET, heroCard } from '../goods/items';
import { item, playerExp, rewards, silver } from '../rewards';
import { at, cycled, padded, type TableWriters } from '../writer';
import { CITIES, type City, PROVINCES, type Province } from './provinces';

const FIRST_CITY = 101;
/**
 * Must be the id of the last entry in CITIES, 101 + 125 - 1. If cities were added without changing
 * it, city 225 would still pay one silver and later incomes would overshoot their last value.
 */
const LAST_CITY = 225;
export const TRIBUTE_EXP = 30000;

function tribute({ id, shunxu }: City) {
  if (id === LAST_CITY) return [silver(1)];
  const goods = id % 2 ? [item(heroCard(2), 5), item(HERO_TICKET)] : [item(equipCard(2), 5), item(EQUIP_TICKET)];
  return [silver(40000 * shunxu), ...goods, ...(id === FIRST_CITY ? [] : [playerExp(TRIBUTE_EXP)])];
}

/** The first city pays a newcomer's rate; from the second on the income rises evenly. */
function income(id: number, first: number, second: number, last: number) {
  if (id === FIRST_CITY) return first;
  // City 102 gets exactly the second value and city 225 the last, 123 steps apart. City 143 is a
  // third of the way, so its coin is 96 + 1776 / 3 = 688.
  return Math.round(second + ((last - second) * (id - FIRST_CITY - 1)) / (LAST_CITY - FIRST_CITY - 1));
}

const TOWNS = ['治下县城', '屯粮之所', '驻军要塞', '往来要道'];
const TRIBAL_PLACES = ['部族聚居之地', '易守难攻之处', '人迹罕至之所'];

function explanation({ place, holder, province: { name, cities } }: City) {
  const isLast = place === cities.length - 1;
  // The tribes' lands, named by one character, have neither counties nor granaries.
  if (name.length === 1) return `${holder}领地，${isLast ? '首领大帐所在' : cycled(TRIBAL_PLACES, place)}。`;
  return `${holder}领地，${name}${isLast ? '第一重镇' : cycled(TOWNS, place)}。`;
}

function cityRow(city: City): CityRow {
  const { id, name, shunxu, province } = city;
  return {
    id,
    state: province.state,
    statename: province.name,
    shunxu,
    name,
    explain: explanation(city),
    coin: income(id, 56, 96, 1872),
    playerexp: income(id, 201, 299, 10344),
    heroexp: income(id, 15, 24, 1141),
    ...rewards(5, tribute(city)),
    probability: 10,
    random: [id <= 108 ? 1661001 : 1661002, -1],
    rarerandom: 1771001,
    mininterval: 300,
    upperlimit: 3,
  };
}

type Dot = readonly [x: number, y: number];

const FIRST_ROUTE: Dot[] = [
  [416, 285],
  [456, 251],
  [506, 228],
  [556, 218],
];
const NO_DOT = 9999;

/** Dots about 50 px apart on a slight arc between two provinces' buttons. */
function arc([x0, y0]: Dot, [x1, y1]: Dot): Dot[] {
  const [dx, dy] = [x1 - x0, y1 - y0];
  // At most 8 dots, which leaves room within the ten slots that routeRow pads to.
  const count = clamp(Math.round(Math.hypot(dx, dy) / 50) - 1, 3, 8);
  return range(1, count).map((dot) => {
    const along = dot / (count + 1);
    // Zero at both ends and 0.1 halfway, applied at right angles to the line. From 并州 to 冀州 the
    // middle of three dots lands on [673, 210].
    const bulge = 0.4 * along * (1 - along);
    return [Math.round(x0 + dx * along + dy * bulge), Math.round(y0 - 20 + dy * along - dx * bulge)];
  });
}

function routeRow(from: Province, order: number): RouteRow {
  // There must be a next province, which is why the table below leaves out the last one.
  const to = at(PROVINCES, order + 1);
  const dots = order === 0 ? FIRST_ROUTE : arc(from.point, to.point);
  return {
    id: from.state,
    desid: to.state,
    protime: from.pace,
    x: padded(
      dots.map(([x]) => x),
      10,
      NO_DOT,
    ),
    y: padded(
      dots.map(([, y]) => y),
      10,
      NO_DOT,
    ),
  };
}

export const tables: TableWriters = {
  world: () => CITIES.map(cityRow),
  mappoint: () => PROVINCES.slice(0, -1).map(routeRow),
};
