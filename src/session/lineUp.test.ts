/*
 * Checks how the line-up slots are filled from a formation list, where their totals come from, and
 * how a slot follows a change. The tables are installed first, since names, fetters and computed
 * totals are read from them.
 */
import { expect, test } from 'vitest';
import { computeHero, fightInfoOf } from '@/core/heroes/statistics';
import { installTables } from '../../data';
import { gameData } from './gameData';
import { _InitRoleData, CountHeroData, InitRoleData, role } from './lineUp';

const XU_HUANG = 1411311;

installTables();

test("the line-up prefers the server's totals, a preview never does", () => {
  const entry = { uniqueid: 7, heroid: XU_HUANG, pos: 2, lv: 1, exp: 0, adv: 0 };
  InitRoleData([{ ...entry, uniqueid: -1 }, entry]);
  expect(role.get().map(({ packid }) => packid)).toEqual([-1, 7, -1, -1, -1, -1]);
  expect(role.get()[1]).toMatchObject({
    name: '徐晃',
    fetterid: [100101, 100104, 100213, 100211, 201013],
    power: computeHero(entry).power,
  });

  gameData.game.fightInfo.set([{ ...fightInfoOf(entry), atk: 1, p: 2 }]);
  expect(role.get()[1]).toMatchObject({ totalAtk: 1, power: 2 });
  expect(CountHeroData(entry, true)).toMatchObject({ atk: 1, hit: 0 });
  // Without a unique id no entry of the server's matches, so this is computed although the server
  // has told totals for the same hero.
  expect(CountHeroData({ heroid: XU_HUANG, lv: 1, adv: 0 }, true)).toEqual(computeHero(entry));

  _InitRoleData(1, { heroid: XU_HUANG + 10 });
  expect(role.get()[1]).toMatchObject({ name: '魂·徐晃', zhuanLv: 1, formation: 2 });
});
