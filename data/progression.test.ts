/** What must stay true however the balance is tuned. */
import { expect, test } from 'vitest';
import {
  cityRow,
  FIRST_STAGE,
  getDeltaByMapID,
  isBossStage,
  LAST_STAGE,
  perHourText,
  stagesWonInCity,
} from '@/campaign/stages';
import { DEED } from '@/core/deeds';
import { ITEM_TYPE } from '@/core/enums';
import { CountCampData, computeHero } from '@/core/heroes/statistics';
import { range } from '@/core/numbers';
import { res } from '@/core/res';
import { getJsonDataById, type TablePath, tableRows } from '@/core/tables';
import { FUNCTION_OPEN, functionRow, isOpenAtLevel } from '@/core/unlocks';
import { IconType } from '@/hud/rules/folderIcons';
import { getTaskCompleteCount } from '@/hud/tables';
import { TASK_KIND, TASK_TYPE, tasksOfType, taskText } from '@/hud/tasks/goals';
import { WORKPLACES } from '@/hud/tasks/workplaces';
import { readSources } from '../tools/sources';
import { installTables } from '.';
import { RANDOM_POOLS } from './goods/randomPools';
import { KEPT } from './kept.fixture';
import { type AnyRow, listed } from './references.fixture';

// Runs as the module loads, so that the tables are in place before a test reads them through
// `Json`.
installTables();
const { Json } = res;

test('the stages form one chain through all cities, and each general stands in his own line-up', () => {
  const stages = tableRows(Json.JSON_Map);
  // The cities 101 to 225 with five stages each make 625.
  expect([stages.length, stages[0]?.id, stages.at(-1)?.id]).toEqual([625, FIRST_STAGE, LAST_STAGE]);
  stages.forEach((stage, index) => {
    expect(getDeltaByMapID(FIRST_STAGE, stage.id)).toBe(index);
    expect(stage.nextid).toBe(stages[index + 1]?.id ?? -1);
    // A boss stage has type 2 and a fail package, and another stage has neither. Comparing pairs
    // checks both directions at once.
    expect([stage.type === 2, stage.failpackageid !== -1]).toEqual([isBossStage(stage.id), isBossStage(stage.id)]);
    expect([...stage.front, ...stage.after]).toContain(stage.main);
  });
});

// The last digit of an id is the stage within its city, from 1 to 5, and the digits before it are
// the city, so two ids cannot simply be subtracted. From 1015 to 1021 is one step; from 1013 to
// 1025 are two steps to the end of the city and five more. A goal that lies behind gives a
// negative number.
test.each([
  [1015, 1021, 1],
  [1013, 1025, 7],
  [1020, 1025, 5],
  [1015, 1025, 5],
  [1014, 1012, -2],
  [1021, 1015, -1],
  [1095, 1101, 1],
])('from stage %d to %d are %d steps', (start, goal, steps) => {
  expect(getDeltaByMapID(start, goal)).toBe(steps);
});

test('a city counts the stages won in it, and pays by the hour', () => {
  // The stage passed in is not counted itself: the first of a city gives 0 and the fifth gives 4.
  expect([1021, 1025].map(stagesWonInCity)).toEqual([0, 4]);
  // A missing city counts as 0, so the test fails by a wrong text and does not throw.
  const hourly = (id: number) => [cityRow(id)?.coin ?? 0, cityRow(id)?.playerexp ?? 0].map(perHourText);
  expect([101, 225].flatMap(hourly)).toEqual(['3360/小时', '12060/小时', '11万/小时', '62万/小时']);
});

test('the provinces begin where the world map expects them, and the routes join them in that order', () => {
  // Keeps a city whose province differs from that of the row before; the first row has none before
  // it and is kept too. The cities of a province have to stand together, or it would appear twice.
  const firstCities = tableRows(Json.JSON_World).filter(
    (city, index, cities) => city.state !== cities[index - 1]?.state,
  );
  expect(firstCities.map(({ id }) => id)).toEqual([
    101, 110, 116, 129, 136, 140, 146, 155, 161, 177, 190, 197, 203, 213, 219, 223,
  ]);
  // `slice(1)` shifts the index by one, so `firstCities[index]` is the province before, and each
  // pair leads from one province to the next.
  const marches = firstCities.slice(1).map(({ state }, index) => [firstCities[index]?.state, state]);
  expect(tableRows(Json.JSON_mappoint).map(({ id, desid }) => [id, desid])).toEqual(marches);
});

test('no rebirth and no job change makes anybody weaker', () => {
  // The old form is taken at `adv` 10 and the new one at 0, both at level 1, so the gain has to
  // outweigh ten advances. Equal power fails too, and `name` tells who it was.
  for (const { id, name, evolutionid } of tableRows(Json.JSON_HeroAdvanced).filter((row) => row.evolutionid > 0)) {
    expect(computeHero({ heroid: evolutionid, lv: 1, adv: 0 }).power, name).toBeGreaterThan(
      computeHero({ heroid: id, lv: 1, adv: 10 }).power,
    );
  }
  const losses = tableRows(Json.JSON_SoldierAdvanced).flatMap(({ id, name, evolutionid }) => {
    if (evolutionid < 0) return [];
    const [old, next] = [CountCampData({ id, lv: 1, adv: 10 }), CountCampData({ id: evolutionid, lv: 1, adv: 0 })];
    expect(next.atk, name).toBeGreaterThan(old.atk);
    // Attack has to rise, but a fall in `special` is collected with its name and size, so that the
    // list can be compared with the known exception. An equal value is no loss.
    return next.special < old.special ? [[name, next.special - old.special]] : [];
  });
  // The one exception is as old as the table.
  expect(losses).toEqual([['幽州突骑', -75]]);
});

test('soldiers add no anger beyond what their coolest general can use', () => {
  const jobs = tableRows(Json.JSON_SoldierAdvanced).filter(({ characteristic }) => characteristic === '初始怒气');
  const generals = tableRows(Json.JSON_HeroData).filter(({ fullanger }) => fullanger > 0);
  for (const line of new Set(jobs.map(({ type }) => type))) {
    const led = generals.filter(({ arms }) => arms === line);
    // The widest gap between initial and full anger among the generals of this line. If a line had
    // no general, `Math.max` would give -Infinity and the test would fail.
    const room = Math.max(...led.map(({ fullanger, initialanger }) => fullanger - initialanger));
    const most = Math.max(
      ...jobs.filter(({ type }) => type === line).map(({ id }) => CountCampData({ id, lv: 1, adv: 10 }).special),
    );
    // This is an equality, not an upper bound, so soldiers who fall short of the room fail as
    // well.
    expect(most).toBe(room);
  }
});

test('every general has a fetter', () => {
  // A -1 in the first place marks a general without a fetter.
  expect(tableRows(Json.JSON_HeroFetter).filter(({ fetterid }) => fetterid[0] === -1)).toEqual([]);
});

test('the book holds exactly the generals whom the pools yield, and their fetters can be completed', () => {
  const book = tableRows(Json.JSON_CollectionHaveReward).flatMap(({ heroid }) => heroid as number[]);
  const drawn = [...RANDOM_POOLS.values()].flat().filter(([type]) => type === ITEM_TYPE.TYPE_HERO);
  // The lists in the book contain -1 besides the ids, so it is added to the drawn side. Sets
  // ignore how often a general appears, and the test fails both for one who is drawn but not in
  // the book and for the reverse.
  expect(new Set([-1, ...drawn.map(([, id]) => id)])).toEqual(new Set(book));
  // Goes from each general to his fetters and on to the generals whom these name. One outside the
  // book would leave a fetter that cannot be completed.
  const partners = book
    .flatMap((id) => getJsonDataById(Json.JSON_HeroFetter, 'id', id)?.fetterid ?? [])
    .flatMap((id) => getJsonDataById(Json.JSON_FetterData, 'id', id)?.fetterhero ?? []);
  expect(partners.filter((id) => !book.includes(id))).toEqual([]);
});

test('the main tasks lead from the first stage to the last, and ask for nothing that is not open by then', () => {
  const stages: number[] = [];
  const locked: string[] = [];
  // The level that the latest level task has asked for. It is raised before the unlock check, so a
  // task passes once a level task in front of it has asked for enough.
  let level = 1;
  const tasks = tasksOfType(TASK_TYPE.main);
  expect(tasks.map(({ taskrank }) => taskrank)).toEqual([...tasks.slice(1).map(({ id }) => id), -1]);
  for (const task of tasks) {
    const target = getTaskCompleteCount(task);
    const unlock = WORKPLACES[task.finish]?.unlock;
    if (task.finish === DEED.stageCleared) stages.push(target);
    if (task.finish === TASK_KIND.level) level = target;
    if (unlock && !isOpenAtLevel(unlock, level)) locked.push(`${taskText(task)} at level ${level}`);
    // False for goals other than a rank, which skips the check. For a rank the text has to end in
    // the title and level of the target, so the fixed ending in the goal cannot drift away from
    // it.
    const office = task.finish === TASK_KIND.rank && getJsonDataById(Json.JSON_Offical, 'id', target);
    if (office) expect(taskText(task)).toMatch(new RegExp(`${office.position}${office.level}级$`));
  }
  expect([stages[0], stages.at(-1)]).toEqual([FIRST_STAGE, LAST_STAGE]);
  // `toSorted` makes a copy, so the stages in task order are compared with the same stages sorted.
  expect(stages).toEqual(stages.toSorted((a, b) => a - b));
  expect(locked).toEqual([]);
});

test('every deed is announced with `count`, or a task that asks for it can never be finished', () => {
  const code = Object.values(readSources()).join('\n');
  // Finds `count(` with a single word as its first argument, or a name ending in `deed:` or
  // `Deed:`, followed by `DEED.`. The lookbehind skips what stands behind `//` on the same line. A
  // deed announced in another form, such as through a variable, is reported as lacking.
  const announced = [...code.matchAll(/(?<!\/\/.*)(?:\bcount\(\s*\w+,|[dD]eed:)\s*DEED\.(\w+)/g)].map(
    ([, name]) => name,
  );
  expect(Object.keys(DEED).filter((name) => !announced.includes(name))).toEqual([]);
});

test('no icon, function or task lacks the line that makes it work', () => {
  // Synthesis has a tab of its own.
  const shown = [IconType.ICON_合成, ...tableRows(Json.JSON_Folder).flatMap(({ content }) => content)];
  const icons = Object.entries(IconType).filter(([, icon]) => !shown.includes(icon));
  const functions = Object.entries(FUNCTION_OPEN).filter(([, modular]) => !functionRow(modular));
  // Daily tasks have 0 for a link, so they need a workplace, while a main task can do with a
  // screen of its own.
  const tasks = [TASK_TYPE.daily, TASK_TYPE.main]
    .flatMap(tasksOfType)
    .filter(({ finish, linkref }) => finish !== DEED.dailyTask && !WORKPLACES[finish] && !linkref[0]);
  const missing = [
    ...icons.map(([name]) => `${name} in DRAWERS of data/activities/control.ts`),
    ...functions.map(([name]) => `${name} in FUNCTIONS of data/hud/functions.ts`),
    ...tasks.map((task) => `${taskText(task)} in src/hud/tasks/workplaces.ts`),
  ];
  expect(missing, 'These lines are missing').toEqual([]);
});

test('main tasks take the next free number, and none that a removed one has had', () => {
  // Leaves out the guide's task in front, whose number 50001 lies outside the run.
  const [, ...chain] = tasksOfType(TASK_TYPE.main).map(({ id }) => id);
  const [, , kept = {}] = KEPT.find(([table]) => table === 'task') ?? [];
  // Whoever has claimed such a task would never be given another with its number.
  const removed = Object.keys(kept)
    .map(Number)
    .filter((id) => !kept[id]);
  // A removed number that is used again would stand here twice, and a skipped one would leave a
  // gap. Either breaks the match with the unbroken range from 60002.
  const given = [...chain, ...removed].sort((a, b) => a - b);
  expect(given, 'A new one takes the next. One that is gone leaves `undefined` in data/kept.fixture.ts').toEqual(
    range(60002, 60001 + given.length),
  );
});

test('no achievement has moved up or down its chain, so nobody who has claimed one is paid again', () => {
  // The goal at the end of each chain. A step put in further up would push the goal of 10120 on to
  // 10121 and show here, while a step added at the end leaves these pairs as they are.
  const LAST_STEPS = {
    10120: [100, 0],
    20128: [3110720000, 0],
    30116: [225, 0],
    40142: [6, 90],
    50124: [100, 4],
    60124: [100, 4],
    70124: [100, 5],
    80124: [100, 5],
    90150: [50, 0],
  };
  const goalOf = (id: string) => getJsonDataById(Json.JSON_Achievement, 'id', id)?.fref;
  expect(Object.fromEntries(Object.keys(LAST_STEPS).map((id) => [id, goalOf(id)]))).toEqual(LAST_STEPS);
});

test.each(KEPT)('%s: an id goes on meaning the row that players have had for good', (table, columns, then) => {
  const all = tableRows(`res/json/${table}.json` as TablePath) as readonly AnyRow[];
  // Among tasks just the main ones are compared; for another table the filter lets each row
  // through.
  const rows = all.filter(({ type }) => table !== 'task' || type === TASK_TYPE.main);
  // `toEqual` treats an `undefined` value like a missing key, so an id noted as `undefined` passes
  // once its row is gone. Where `listed` gives several values for a column, the first is the one
  // compared.
  expect(
    Object.fromEntries(rows.map((row) => [row.id, columns.map((column) => listed(row[column])[0])])),
    'Saves know these rows by id alone. If some have changed ids, give each its own back, or whoever has had one is given it ' +
      'again. What is new, tuned or gone is written down in data/kept.fixture.ts',
  ).toEqual(then);
});
