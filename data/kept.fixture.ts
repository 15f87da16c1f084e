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

/** What the main tasks ask for from the second on, and how much of it. */
const TASK_DEEDS = [
  16, 16, 35, 2, 16, 16, 16, 35, 9, 1, 16, 16, 16, 16, 35, 3, 301, 16, 35, 15, 6, 16, 16, 16, 35, 31, 13, 11, 16, 16,
  16, 16, 16, 35, 29, 7, 10, 16, 16, 16, 16, 16, 35, 8, 12, 16, 16, 16, 16, 16, 35, 29, 14, 16, 16, 16, 16, 16, 16, 16,
  35, 16, 16, 16, 16, 16, 16, 35, 29, 16, 16, 16, 16, 35, 16, 16, 16, 16, 16, 16, 35, 16, 16, 16, 16, 16, 16, 16, 16,
  35, 16, 16, 16, 16, 16, 16, 16, 16, 35, 16, 16, 16, 16, 16, 16, 16, 16, 16, 35, 16, 16, 16, 16, 16, 16, 16, 16, 16,
  16, 35, 16, 16, 16, 16, 16, 16, 16, 16, 16, 16, 35, 16, 16, 16, 16, 16, 16, 16, 16, 16, 16, 16, 35, 16, 16, 16, 16,
  16, 16, 16, 16, 16, 16, 16, 35, 16, 16, 16, 16, 16, 16, 16, 16, 16, 16, 16, 16, 35, 16, 16, 16, 16, 16, 16, 16, 16,
  16, 16, 16, 35, 16, 16, 16, 16, 16, 16, 16, 16,
];
export const TASK_GOALS = [
  1011, 1012, 3, 1, 1013, 1014, 1015, 6, 5, 1, 1021, 1022, 1023, 1024, 9, 1, 1, 1025, 12, 3, 15, 1031, 1032, 1033, 15,
  10102, 1, 2, 1034, 1035, 1043, 1045, 1053, 20, 4, 1, 1, 1055, 1063, 1065, 1073, 1075, 25, 1, 1, 1083, 1085, 1093,
  1095, 1103, 30, 5, 1, 1105, 1113, 1115, 1123, 1125, 1133, 1135, 35, 1143, 1145, 1153, 1155, 1165, 1175, 40, 6, 1185,
  1195, 1205, 1215, 45, 1225, 1235, 1245, 1255, 1265, 1275, 50, 1285, 1295, 1305, 1315, 1325, 1335, 1345, 1355, 55,
  1365, 1375, 1385, 1395, 1405, 1415, 1425, 1435, 60, 1445, 1455, 1465, 1475, 1485, 1495, 1505, 1515, 1525, 65, 1535,
  1545, 1555, 1565, 1575, 1585, 1595, 1605, 1615, 1625, 70, 1635, 1645, 1655, 1665, 1675, 1685, 1695, 1705, 1715, 1725,
  75, 1735, 1745, 1755, 1765, 1775, 1785, 1795, 1805, 1815, 1825, 1835, 80, 1845, 1855, 1865, 1875, 1885, 1895, 1905,
  1915, 1925, 1935, 1945, 85, 1955, 1965, 1975, 1985, 1995, 2005, 2015, 2025, 2035, 2045, 2055, 2065, 90, 2075, 2085,
  2095, 2105, 2115, 2125, 2135, 2145, 2155, 2165, 2175, 95, 2185, 2195, 2205, 2215, 2225, 2235, 2245, 2255,
];

const from = (firstId: number, marks: (number | undefined)[]) =>
  Object.fromEntries(marks.map((mark, index) => [firstId + index, mark]));

/**
 * All rows of these tables, and the main ones of the tasks: what tells them apart, and what that is by id. Some need two such
 * columns. A new row takes the next free id and is written down here; so is a figure that was tuned. One that is removed
 * leaves `undefined`, and its id to nobody.
 */
export const KEPT: [TableName, column: string, rows: Record<number, number | undefined>][] = [
  ['actgradefund', 'donum', from(101, [20, 30, 40, 50, 60, 70, 80])],
  ['actgradepack', 'grade', from(100, [30, 40, 50, 60, 65, 70])],
  ['acttreasury', 'chargeid', from(101, [91011, 91012, 91013])],
  [
    'charge',
    'type',
    {
      ...from(71001, [9, 9, 9]),
      ...from(81001, [8, 8, 8, 8, 8]),
      ...from(90001, [1, 2, 0, 0, 0, 0, 0, 0, 0, 0, 0, 3, 3, 3, 3, 4]),
      ...from(91001, [5, 5, 5, 5, 5, 5, 5, 5, 5, 5, 6, 6, 6, 7]),
      ...from(92001, [5, 5, 5, 5]),
    },
  ],
  [
    'charge',
    'money',
    {
      ...from(71001, [30, 50, 98]),
      ...from(81001, [98, 98, 98, 98, 188]),
      ...from(90001, [30, 198, 6, 18, 50, 98, 198, 500, 1000, 5000, 10000, 6, 18, 50, 98, 198]),
      ...from(91001, [1, 3, 6, 30, 30, 12, 18, 30, 30, 30, 30, 50, 98, 8]),
      ...from(92001, [1, 3, 6, 30]),
    },
  ],
  ['collectionreward', 'condition', from(101, [10, 20, 30, 40])],
  ['legendshop', 'condition', from(101, STARS)],
  ['seizeachievement', 'fref', from(101, [50, 100, 200, 300])],
  ['solicitationhero', 'heroid', { ...from(1, GUESTS), ...from(1001, GUESTS) }],
  ['task', 'finish', { 50001: 9, ...from(60002, TASK_DEEDS) }],
  ['task', 'finishref', { 50001: 1, ...from(60002, TASK_GOALS) }],
];

/** Whose ids need no watch here, and why. */
export const KEPT_OTHERWISE: Record<string, TableName[]> = {
  'has a test of its own': ['achievement'],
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
