/*
 * Runs the rules over the real tables, then shows that the rules can fail. The texts from
 * `tableFiles` are parsed once into `tables`, which all tests read and none may change. The sound
 * tables must bring no complaint; after that, each case spoils one row in a copy and waits for its
 * complaint.
 */
import { expect, test } from 'vitest';
import { json_mergeJson, res } from '@/core/res';
import { tableFiles } from '.';
import { type AllTables, type AnyRow, faultsOf, idleEntries } from './references.fixture';

const files = tableFiles();
const paths = Object.values(res.Json);
/**
 * 'res/json/task.json' becomes 'task', the name that the rules know. A path without a text becomes
 * an empty table, which the first test reports.
 */
const tables: AllTables = Object.fromEntries(
  paths.map((path) => [path.replace(/^res\/json\/|\.json$/g, ''), JSON.parse(files.get(path) ?? '[]')]),
);

test('every table of the catalogue has rows, and the merged file holds them all', () => {
  expect(Object.keys(tables).filter((table) => tables[table]?.length === 0)).toEqual([]);
  // The merged file keeps each table as its text under its full path, so texts are compared here
  // and not rows.
  const merged = JSON.parse(files.get(json_mergeJson) ?? '');
  expect(merged).toEqual(Object.fromEntries(paths.map((path) => [path, files.get(path)])));
});

test('whatever the tables name exists, their keys are unique and their lists fit together', () => {
  expect(faultsOf(tables)).toEqual([]);
  expect(idleEntries(tables)).toEqual([]);
});

// The change is laid over the table's first row; the fault is written without the table's name.
test.each<[table: string, change: AnyRow, fault: string]>([
  ['map', { front: [1120191, 404, -1] }, '404 is not in herodata'],
  ['herodata', { id: 404 }, '404 is not in heroskill'],
  ['heroskill', { passive: [101, 102, 103, 404404] }, '404404 is not in skill'],
  ['shop', { shopid: 404 }, '5/404/1 are no goods'],
  ['shop', { shopid: 51001, shopnum: 0.5 }, '5/51001/0.5 are no goods'],
  ['shop', { shoptype: 99, shopid: -1 }, '99/-1/1 are no goods'],
  ['affixbook', { itemid: 404 }, '404 is not in item'],
  ['item', { packageid: 404 }, '404 is not in packagedata'],
  ['item', { randomid: 404 }, '404 is not in randompool'],
  ['map', { failpackageid: 404 }, '404 is not in paypackage'],
  ['paypackage', { chargeid: 404 }, '404 is not in charge'],
  ['map', { nextid: 1016 }, '1016 is not in map'],
  ['task', { finish: 16, finishref: [1016, 0] }, '1016 is not in map'],
  ['promote', { uiname: 'NoSuchLayer' }, 'NoSuchLayer is no screen'],
  ['task', { linkref: ['NoSuchLayer', 0, 0] }, 'NoSuchLayer is no screen'],
  ['item', { icon: 'item/nothing.png' }, 'item/nothing.png is not drawn'],
  ['herodata', { bust: 'res/bust/nobody.webp' }, 'res/bust/nobody.webp is not drawn'],
  ['herodata', { animation: 'res/ani/hero/nobody.ani' }, 'res/ani/hero/nobody.ani is not drawn'],
  ['map', { map: 'map_moon' }, 'res/maps/map_moon_1.png is not drawn'],
  ['map', { plotid: 404 }, '404 is not in scenario.type'],
  ['item', { name: '' }, 'name is empty'],
  ['item', { describe: 'TEXT_WAN' }, 'TEXT_WAN is a key, not a text'],
  ['map', { id: 1012 }, 'id 1012 is repeated'],
  ['position', { sortid: 102 }, 'sortid 102 is repeated'],
  ['world', { rewardnum: [1] }, 'rewardtype, rewardid, rewardnum differ in length'],
  ['world', { coin: null }, 'coin lost a value on its way into JSON'],
])('the check finds it when a row of %s gets %j', (table, change, fault) => {
  const [first, ...others] = tables[table] ?? [];
  // Copies the table and its first row, so that the next case starts from sound tables.
  const spoilt = { ...tables, [table]: [{ ...first, ...change }, ...others] };
  // One change may bring several complaints: hero 404 is missing in heroskill and in herograde. So
  // the list need only contain the expected one.
  expect(faultsOf(spoilt, [table])).toContain(`${table}: ${fault}`);
});
