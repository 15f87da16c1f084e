/*
 * Checks the shop's rules without a screen: quantities, recharges, VIP privileges, prize previews
 * and the discount. The cases read the real tables, which are installed once before the first
 * test.
 */
import { beforeAll, expect, test } from 'vitest';
import { HOUR } from '@/core/clock';
import { heroRow } from '@/core/heroes/tables';
import { boughtRecharges } from '@/core/recharges';
import { gameData } from '@/session';
import { boughtMap } from '@/session/bought';
import { isDiscounted, prizesOf } from '@/summon/draws';
import { installTables } from '../../data';
import { steppedQuantity } from './goods/tabs';
import { firstVipPage, privilegesOf } from './vip/levels';

beforeAll(installTables);

// The affordable amount caps a step up, but 1 is the least even when nothing is affordable. From
// 12 with 5 affordable, a step of 10 falls to 5, while a step of 1 stays at 12.
test.each([
  [7, 10, 9, 9],
  [7, 10, 0, 1],
  [12, 10, 5, 5],
  [12, 1, 5, 12],
  [12, -1, 5, 11],
  [4, -10, 9, 1],
  [8, 1, 9, 9],
])('a quantity of %i, stepped by %i with %i affordable, is %i', (quantity, step, affordable, result) => {
  expect(steppedQuantity(quantity, step, affordable)).toBe(result);
});

// Entries that are false drop out, and text that is empty, null or broken gives an empty list
// instead of an error.
test.each([
  ['{"90001":true,"90012":true,"90003":false}', [90012]],
  ['', []],
  ['null', []],
  ['{oops', []],
])('the recharges in %j', (payinfo, ids) => {
  gameData.game.payinfo.set(payinfo);
  expect(boughtRecharges(boughtMap())).toEqual(ids);
});

test('privileges are numbered without gaps, and every trial chapter has its name', () => {
  const texts = (level: number) => privilegesOf(level).map(({ text }) => text);
  expect(texts(0).slice(0, 2)).toEqual(['1.购买特权礼包开启', '2.钱币购买次数+4']);
  // A chapter without a name would leave nothing between the number and 次数, and the pattern would
  // fail.
  expect(texts(20)[19]).toMatch(/^20\.\p{Script=Han}{3,}次数\+20$/u);
  expect(texts(21)).toEqual([]);
  // The top level is 20: 18 opens on 19, but 19 stays on itself.
  expect([0, 18, 19, 20].map(firstVipPage)).toEqual([1, 19, 19, 20]);
});

test('previews begin with the best pool', () => {
  expect([0, 1, 2, 3, 7].map((kind) => prizesOf(kind).length)).toEqual([19, 31, 24, 24, 0]);
  const qualities = prizesOf(1).map(({ id }) => heroRow(id)?.quality);
  expect([qualities[0], qualities[11], qualities[12], qualities.at(-1)]).toEqual([6, 6, 5, 3]);
});

test('the discount lasts a day from the start of the feast', () => {
  expect([5, 30, -20].map((hours) => isDiscounted(0, hours * HOUR))).toEqual([true, false, true]);
});
