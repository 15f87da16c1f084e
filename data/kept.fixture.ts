/**
 * The rows that players have bought or claimed for good. Saves know them by their ids alone, so each id must go on
 * standing for the same row: whoever has that one would have another.
 */
import type { TableName } from '@/core/tables';

const GUESTS = [
  1411311, 1411411, 1421511, 1421611, 1431711, 1431811, 1441911, 1532011, 1532111, 1512211, 1522311, 1522411, 1522511,
  1542611, 1546511, 1624811, 1625211, 1616111, 1616311, 1636411, 1646611, 1626711,
];
const STARS = [
  1, 9, 18, 27, 36, 45, 54, 63, 72, 81, 90, 99, 108, 117, 126, 135, 144, 153, 162, 171, 180, 189, 198, 207, 216, 240,
];

const from = (firstId: number, marks: (number | undefined)[]) =>
  Object.fromEntries(marks.map((mark, index) => [firstId + index, mark]));

/**
 * All rows of these tables: what tells them apart, and what that is by id. A new row takes the next free id and is written
 * down here; so is a figure that was tuned. One that is removed leaves `undefined`, and its id to nobody.
 */
export const KEPT: [TableName, column: string, rows: Record<number, number | undefined>][] = [
  ['actgradefund', 'donum', from(101, [20, 30, 40, 50, 60, 70, 80])],
  ['actgradepack', 'grade', from(100, [30, 40, 50, 60, 65, 70])],
  ['acttreasury', 'chargeid', from(101, [91011, 91012, 91013])],
  ['collectionreward', 'condition', from(101, [10, 20, 30, 40])],
  ['legendshop', 'condition', from(101, STARS)],
  ['seizeachievement', 'fref', from(101, [50, 100, 200, 300])],
  ['solicitationhero', 'heroid', { ...from(1, GUESTS), ...from(1001, GUESTS) }],
];

/** Whose ids need no watch here, and why. */
export const KEPT_OTHERWISE: Record<string, TableName[]> = {
  'has a test of its own': ['task', 'achievement'],
  'says by its id which day, stage or gift it is': [
    'actfinancia',
    'actsignreward',
    'curdlebattle',
    'sdkpackage',
    'sprintpackage',
  ],
  'is had as the item of the same id': ['packagedata'],
  'is remembered while its sale lasts, for two days': ['commodity', 'paypackage'],
  'is forgotten when the activity begins anew': [
    'actjinrirecharge',
    'actpreemptive',
    'actsinglecharge',
    'acttotalcharge',
  ],
};
