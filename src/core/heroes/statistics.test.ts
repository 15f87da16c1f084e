/*
 * Checks the totals that the tables yield for heroes, equipment and soldiers. Some tests lay down
 * small tables of their own with `setTable`, so that the expected figure can be worked out by
 * hand; others read the installed tables and depend on their figures. `plainHero` makes a hero of
 * round numbers, so whatever goes beyond 1000 is the bonus under test.
 */
import { beforeEach, expect, test } from 'vitest';
import { installTables } from '../../../data';
import { res } from '../res';
import { getJsonDataById, setTable } from '../tables';
import type { EquipRecord, HeroRecord } from './records';
import {
  CountCampData,
  CountEquipShow,
  CountHeroFetter,
  CountStrengLevel,
  computeHero,
  EQUIPMAKE_TYPE,
} from './statistics';
import { ALL, AWAKENS_ALL, STATISTICS } from './statisticTable';
import type { EquipBreachRow, EquipRow } from './tables';

const { Json } = res;
const XU_HUANG = 1411311;
const GREEN_SWORD = 111001;
const EXCELLENT_GREEN_SWORD = 211001;

const piece = (lv: number, adv = 0, equipid = GREEN_SWORD): EquipRecord => ({ uniqueid: 1, equipid, lv, adv });

// The first test and `plainHero` replace whole tables, and installing them anew before each test
// keeps those rows out of the next one.
beforeEach(installTables);

/** A hero of 1000 in every statistic who gains nothing by level or advance, so that each bonus shows alone. */
function plainHero(change: Partial<HeroRecord>, awakening = { attributetype: [0], attributenum: [0] }) {
  // A `fit` of 9800 equals `NORMAL_HIT`, so hit adds no power and the bare hero has 1000 * (3.06 +
  // 4.08 + 3.6 + 0.255) = 10995.
  setTable(Json.JSON_HeroData, [{ id: XU_HUANG, attack: 1000, pdefense: 1000, sefense: 1000, life: 1000, fit: 9800 }]);
  setTable(Json.JSON_HeroGrade, []);
  setTable(Json.JSON_HeroAwaken, [{ id: XU_HUANG, ...awakening }]);
  return computeHero({ heroid: XU_HUANG, lv: 1, adv: 0, ...change });
}

test('level and advance add to the base', () => {
  setTable(Json.JSON_HeroData, [{ id: XU_HUANG, attack: 400 }]);
  setTable(Json.JSON_HeroGrade, [{ id: XU_HUANG, attack: 2 }]);
  setTable(Json.JSON_HeroAdvanced, [{ id: XU_HUANG, attack: 10 }]);
  expect(computeHero({ heroid: XU_HUANG, lv: 10, adv: 5 }).atk).toBe(400 + 10 * 2 + 65);
});

test('a piece adds its refine base at refine level 0, and six pieces the bonus of the master level reached', () => {
  // Level 5 gives 5 * 20 and refine level 0 still gives 50. The empty slot keeps the master level
  // at 0.
  expect(plainHero({ equip: [piece(5), -1] })).toMatchObject({ atk: 1150, def: 1000 });
  // Each sword gives 20 * 20 + 50 = 450 attack. The master row adds 440 more, and the defence and
  // life that no sword gives.
  expect(plainHero({ equip: Array(6).fill(piece(20)) })).toMatchObject({
    atk: 1000 + 6 * 450 + 440,
    def: 1220,
    hp: 4300,
  });
});

test('passive skills count from their level on, the anger skill only in the power', () => {
  expect(plainHero({ lv: 19, skillLv: [0, 10, 1, 1, 1] }).atk).toBe(1000);
  // Level 10 means nine gains on top of the value at level 1. The leading 0 in `skillLv` is the
  // anger skill.
  expect(plainHero({ lv: 20, skillLv: [0, 10, 1, 1, 1] })).toMatchObject({ atk: 1000 + 1200 + 9 * 48, def: 1000 });
  const skilldps = getJsonDataById(Json.JSON_Skill, 'id', XU_HUANG)?.skilldps ?? 0;
  expect(plainHero({ skillLv: [3] }).power).toBe(10995 + 3 * skilldps);
});

test('awakening stops at an empty step, and its percentage comes before that of the fetters', () => {
  const gapped = { attributetype: [1, 5, 0, 1], attributenum: [100, 20, 7, 9999] };
  // The type 0 at the third step ends the count, so 9999 is not reached. The power grows by 100 *
  // 3.06 = 306 alone: crit from awakening stays out of it.
  expect(plainHero({ awaken: 5 }, gapped)).toMatchObject({ atk: 1100, cri: 20, power: 11301 });
  const percentage = { attributetype: [9], attributenum: [5000] };
  // Attack goes from 1000 to 1500 by awakening and then to 1800 by the fetters; adding the shares
  // together would give 1700.
  expect(plainHero({ awaken: 1, coops: [101], equipcoops: [1013] }, percentage)).toMatchObject({
    atk: 1800,
    def: 1500,
  });
});

test.each(['type', 'awakening', 'column', 'name'] as const)('no two statistics have the same %s', (member) => {
  const all = ALL.map((key) => STATISTICS[key][member]);
  // `AWAKENS_ALL` must differ from every awakening number as well. For the other members the extra
  // entry is `false`, so the set is one larger in either case.
  expect(new Set([...all, member === 'awakening' && AWAKENS_ALL]).size).toBe(all.length + 1);
});

test.each([
  ['the weakest piece decides', EQUIPMAKE_TYPE.TYPE_STRENG, [35, 40, 52, 60, 41, 38].map((lv) => piece(lv)), 3],
  ['an empty slot counts as nothing', EQUIPMAKE_TYPE.TYPE_STRENG, [piece(50), -1 as const], 0],
  ['the last level is the limit', EQUIPMAKE_TYPE.TYPE_STRENG, [piece(150)], 10],
  ['the second tier counts ten more', EQUIPMAKE_TYPE.TYPE_REFINE, [piece(1, 3, EXCELLENT_GREEN_SWORD)], 13],
  ['an unknown piece counts as nothing', EQUIPMAKE_TYPE.TYPE_REFINE, [piece(1, 9, 404)], 0],
])('master levels: %s', (_case, kind, slots, level) => {
  expect(CountStrengLevel(kind, slots)).toBe(level);
});

test('a red weapon shows strengthening, refining and breakthrough together', () => {
  const row = { attributenum: 175, adatributenum: 2325, adtributenumup: 800 } as EquipRow;
  const breach = { adatributenum: 0, adtributenumup: 9300 } as EquipBreachRow;
  expect(CountEquipShow(100, 0, row, 2, breach)).toBe(100 * 175 + 2325 + 2 * 9300);
});

test('soldiers', () => {
  expect(CountCampData({ id: 20001, lv: 25, adv: 0 })).toEqual({ atk: 1125, def: 563, res: 563, hp: 8438, special: 0 });
  const [before, after] = [CountCampData({ id: 20011, lv: 30, adv: 3 }), CountCampData({ id: 20011, lv: 30, adv: 4 })];
  // Comparing two advances at the same level cancels the base and the level gains, leaving the
  // gain of one advance.
  expect([after.atk - before.atk, after.hp - before.hp, after.special - before.special]).toEqual([756, 5670, 25]);
});

test('a fetter holds with any form of the partner', () => {
  expect([1411431, 1644111].map((heroid) => CountHeroFetter(XU_HUANG, { heroid }))).toEqual([true, false]);
});
