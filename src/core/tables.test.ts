/*
 * Checks table lookups and their fallbacks against the module-wide store, which no test resets.
 * Each test that needs `JSON_Item` therefore loads it itself, and `JSON_Levy` has to stay unloaded
 * for the last one.
 */
import { expect, test } from 'vitest';
import { res } from './res';
import { getDataById, getJsonDataById, getJsonRes, setMergedTables, setTable, tableRows } from './tables';

const { JSON_Item, JSON_Levy } = res.Json;
/**
 * Ids 5 and '5' share one text key, so a lookup by id never reaches the second row.
 */
const ITEMS = [
  { id: 5, name: 'first' },
  { id: '5', name: 'second' },
  { id: '7', name: 'third' },
];

test.each([
  ['the merged file', () => setMergedTables({ [JSON_Item]: JSON.stringify(ITEMS) })],
  ['a file of its own', () => setTable(JSON_Item, ITEMS)],
])('from %s, the first row wins and a number equals its text', (_source, load) => {
  load();
  const keys = [5, '5', 7, 8];
  const names = ['first', 'first', 'third', undefined];
  expect(keys.map((id) => getJsonDataById(JSON_Item, 'id', id)?.name)).toEqual(names);
  expect(keys.map((id) => getDataById(ITEMS, 'id', id)?.name)).toEqual(names);
  expect(getJsonDataById(JSON_Item, 'name', 'second')).toBe(getJsonRes(JSON_Item)?.[1]);
});

test('a table that is loaded again is looked up afresh', () => {
  setTable(JSON_Item, ITEMS);
  getJsonDataById(JSON_Item, 'id', 5);
  // Another array is another source, so `setTable` drops the index built above.
  setTable(JSON_Item, []);
  expect(getJsonDataById(JSON_Item, 'id', 5)).toBeNull();
});

test('a missing table gives nothing', () => {
  expect([getJsonRes(JSON_Levy), getJsonDataById(JSON_Levy, 'id', 101), tableRows(JSON_Levy)]).toEqual([
    undefined,
    null,
    [],
  ]);
});
