/*
 * Puts the kit's pickers, tab bars, cost rows, exchange lists and ranking tabs on the stage and
 * checks what a player would then see or could do. A test adds a control, acts on it with `tap`,
 * `flick` or a direct call, and lets time go by with `pass` where something needs it. Answers come
 * from callbacks that the test has kept or from `fakeServer`, so the test decides when, how and
 * whether a request is answered. The order of steps therefore counts: a request has to be made
 * before it can be answered, and a list filled before its cells can be tapped.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { ITEM_TYPE } from '@/core/enums';
import { command, int32 } from '@/core/net';
import { silver } from '@/core/rewards';
import { FUNCTION_OPEN } from '@/core/unlocks';
import { Box, stage } from '@/engine';
import { gameData } from '@/session';
import { fakeServer } from '@/session/line/testing';
import { state } from '@/session/state';
import { general, heroId } from '../../../data/roster';
import { dialogLayer, View } from '../screens';
import { flick, freshGame, opened, pass, screenNames, tap } from '../testing';
import { CostRow, missingCost } from './CostRow';
import { ExchangeList } from './ExchangeList';
import { heroFace } from './faces';
import { OwnedCell } from './OwnedCell';
import { Picker, TickPicker } from './Picker';
import type { PageRequest } from './pagedList';
import { RankingTabs, type Standings } from './RankingTabs';
import { TabBar } from './TabBar';
import { PageHost, TabFrame } from './TabFrame';
import { WellList } from './WellList';

beforeEach(freshGame);

type Entry = { id: number; num: number };
/**
 * Ids run on from `from`: `entries(2, 4)` has the ids 4 and 5, both with `num` 1.
 */
const entries = (count: number, from = 0) => Array.from({ length: count }, (_, at) => ({ id: from + at, num: 1 }));
const AREA = { x: 40, y: 100, width: 560, height: 500 };
/**
 * Entries are told apart by `id` alone, so one whose `num` has changed is still the same entry.
 */
const GRID = { ...AREA, face: ({ num }: Entry) => silver(num), key: ({ id }: Entry) => id };

test('the selection follows its entry as it moves and grows, and passes on when it is used up', () => {
  const picker = stage.add(new Picker(GRID));
  const heard: unknown[] = [];
  picker.onSelect = (entry) => heard.push(entry && `${entry.id}x${entry.num}`);
  picker.show(entries(4));
  tap(picker.list.cellAt(2));
  // Entry 2 moves from place 2 to place 0 and grows from 1 to 5; the ids now read 2, 0, 1. The
  // selection must go with it, and the new amount is heard as '2x5'.
  picker.show([{ id: 2, num: 5 }, ...entries(2)]);
  expect([0, 1, 2].map((at) => picker.list.cellAt(at)?.img_select.visible)).toEqual([true, false, false]);
  // Entry 2 is gone, so the selection passes to 7, the only one there. The empty list after it
  // leaves nothing to select, which is heard as `undefined`.
  picker.show(entries(1, 7));
  picker.show([]);
  expect(heard).toEqual(['0x1', '2x1', '2x5', '7x1', undefined]);
});

test('of equal entries only the tapped one is selected, also after a redraw', () => {
  // There is no `key` here, and the amounts are equal, so only the place can tell which of them
  // was tapped.
  const picker = stage.add(new Picker({ ...AREA, face: silver }));
  picker.show([5, 5, 5]);
  tap(picker.list.cellAt(1));
  picker.show([5, 5, 5, 6]);
  const lit = [0, 1, 2].map((at) => picker.list.cellAt(at)?.img_select.visible);
  expect([picker.selectedIndex, lit]).toEqual([1, [false, true, false]]);
});

test('a grid refills when little is left, ignores the pages of its last list, and is empty only once told', () => {
  const picker = stage.add(new Picker(GRID));
  // Requests are kept unanswered, so that a page can arrive after its list has been replaced.
  const asked: PageRequest<Entry>[] = [];
  const pages = picker.showPages((request) => asked.push(request));
  asked[0]?.arrived({ entries: entries(60), total: 200 });
  // Of 60 entries the ids 0 to 9 go, which leaves 50. The next page is then asked for from 50:
  // starting at 60 would skip ten that have moved up.
  pages.remove(({ id }) => id < 10);
  picker.showPages((request) => asked.push(request));
  // The late answer belongs to the first list, whose place another has taken by now. Its 60
  // entries must not be drawn, and the grid may not call itself empty either, as the new list is
  // still waiting.
  asked[1]?.arrived({ entries: entries(60, 60), total: 190 });
  pass(10);
  expect([asked.map(({ start }) => start), picker.list.length, picker.lab_none.visible]).toEqual([
    [0, 50, 0],
    0,
    false,
  ]);
  // Only this answer says that there is nothing, so only now may the notice appear.
  asked[2]?.arrived({ entries: [], total: 0 });
  expect(picker.lab_none.visible).toBe(true);
});

const CMD_ROWS = command(2220, { request: { tab: int32 }, outcomes: { done: 1, failed: 2 } });

// The last column holds the list's length and the selected id once the second request has ended.
// After 'done' there are three entries with the first, id 1, selected; after a refusal or a loss
// the old rows are gone and nothing is selected.
test.each([
  ['the next has its answer', 'done', [3, 1]],
  ['the next is refused', 'failed', [0, undefined]],
  ['the answer is lost', undefined, [0, undefined]],
] as const)('what a tab shows stays in sight until %s', (_when, outcome, after) => {
  const server = fakeServer();
  const view = stage.add(new View());
  const picker = view.add(new Picker(GRID));
  const bar = view.add(new TabBar(['a', 'b'], { width: 200 }));
  // The picker belongs to neither panel, so what the list shows and which panel is in sight can be
  // checked apart.
  bar.panels = [0, 1].map(() => view.add(new Box()));
  bar.onSelect = (tab) =>
    picker.showPages(({ arrived, failed }) =>
      view.ask(CMD_ROWS, { tab }, { done: () => arrived({ entries: entries(3, 1), total: 3 }), failed }),
    );
  const seen = () => [picker.list.length, picker.selected?.id, bar.panels.map(({ visible }) => visible)];
  bar.select(0);
  server.reply(CMD_ROWS, 'done');
  // The ids are 1, 2 and 3, so the cell at 2 selects id 3. The reply to the second tab has the
  // same ids, but selects 1, which tells the new list from the old.
  tap(picker.list.cellAt(2));
  bar.select(1);
  pass(100);
  expect(seen()).toEqual([3, 3, [true, false]]);
  // On a slow line there is more to the new panel than its list.
  pass(900);
  expect(seen()).toEqual([3, 3, [false, true]]);
  if (outcome) server.reply(CMD_ROWS, outcome);
  // An answer is given 10 ms to be drawn. Without one, 1000 ms more go by, 2000 since the tab was
  // chosen, and by then the request counts as failed.
  pass(outcome ? 10 : 1000);
  expect(seen()).toEqual([...after, [false, true]]);
});

test('a panel that asks for itself comes in sight with its answer', () => {
  const server = fakeServer();
  const CMD_STANDING = command(2220, { outcomes: { done: 1, failed: 2 } });
  const view = stage.add(new View());
  const bar = view.add(new TabBar(['a', 'b'], { width: 200 }));
  const panels = [0, 1].map(() => view.add(new View()));
  bar.panels = panels;
  bar.onSelect = (tab) => panels[tab]?.ask(CMD_STANDING, {});
  // `pass` stands first in the array so that the time has gone by before the panels are read;
  // `slice(1)` drops its result.
  const shownAfter = (ms: number) => [pass(ms), ...panels.map(({ visible }) => visible)].slice(1);
  bar.select(0);
  // Even a refusal brings the first panel in sight, and there it stays while the second one waits.
  server.reply(CMD_STANDING, 'failed');
  bar.select(1);
  expect(shownAfter(100)).toEqual([true, false]);
  server.reply(CMD_STANDING, 'done');
  expect(shownAfter(10)).toEqual([false, true]);
});

test('the rows of another tab begin at the top, even if a finger has just set the last ones gliding', () => {
  const well = stage.add(new WellList(() => new Box({ width: 300, height: 50 }), { width: 300, height: 400 }));
  const rows = entries(40, 1);
  well.fill(rows, () => {});
  flick(well.list, 100, [300, 260, 220, 180]);
  pass(50);
  // The finger itself moves 120, from 300 to 180. More than that shows that the list glides on by
  // its own momentum.
  expect(well.list.scrollY).toBeGreaterThan(120);
  well.expire();
  well.fill(rows, () => {});
  // Time enough for a glide that was not stopped to carry the new rows away from the top.
  pass(500);
  expect(well.list.scrollY).toBe(0);
});

test('ticks made by hand outlast the check box, and what is consumed loses its tick', () => {
  const grid = stage.add(new TickPicker(GRID));
  const ticked = () => grid.ticked.map(({ id }) => id);
  grid.show(entries(6));
  tap(grid.list.cellAt(1));
  // Entry 1 is ticked already and is passed over, so `added` holds 0, 2 and 3. Unticking just
  // those leaves the tick made by hand.
  const added = grid.tickMore(3);
  expect(ticked()).toEqual([1, 0, 2, 3]);
  grid.untick(added);
  expect(ticked()).toEqual([1]);
  // Entry 1 is missing from this list and loses its tick. It must not get it back when it is
  // listed again.
  grid.show(entries(2, 4));
  grid.show(entries(6));
  expect(ticked()).toEqual([]);
});

test('a reused cell keeps no mark of the hero before', () => {
  const cell = stage.add(new OwnedCell());
  const marks = () => [cell.lab_level.text, cell.lab_adv.text, cell.lab_tag.text, cell.fot_num.value];
  const hero = { heroid: 1522511, lv: 60, adv: 3 };
  // The same cell is drawn four times in a row. The last hero has no `pos` and must not keep the
  // tag of the one before.
  const tags = [0, -99, -1, undefined].map((pos) => cell.show(heroFace({ ...hero, pos })).lab_tag.text);
  expect(tags).toEqual(['上阵', '助战', '已培养', '']);
  // The last draw left no tag, so a tagged hero is shown again: silver has to find marks that it
  // can clear.
  cell.show(heroFace({ ...hero, pos: 0 }));
  expect(marks()).toEqual(['60', '+3', '上阵', '']);
  cell.show(silver(5));
  expect([marks(), cell.img_badge.skin]).toEqual([['', '', '', '5'], '']);
});

test('who was given away reborn is tagged as cultivated only when something has been spent on him', () => {
  const prize = { heroid: heroId(general('pangtong'), 2) + 1, lv: 1, adv: 0, pos: -1 };
  // The two differ in `adv` alone, so nothing else can account for the tag.
  expect([prize, { ...prize, adv: 1 }].map((hero) => heroFace(hero).tag?.text)).toEqual([undefined, '已培养']);
});

test("a tick leaves a hero's level in sight", async () => {
  const cell = stage.add(new OwnedCell()).show(heroFace({ heroid: 1522511, lv: 100, adv: 10 }));
  cell.ticked = true;
  // The tick has no width until its picture has loaded, and without one its bounds would say
  // nothing about where it lies.
  await vi.waitUntil(() => cell.img_tick.getBounds().width > 0, { timeout: 60_000 });
  // As y grows downwards, the tick's upper edge has to lie below the level's lower one.
  expect(cell.img_tick.getBounds().minY).toBeGreaterThan(cell.lab_level.getBounds().maxY);
});

test('a cost follows the purse', () => {
  const row = stage.add(new CostRow());
  const costs = [silver(200_000)];
  const shown = () => [row.lst_item?.cellAt(0)?.lab_num.text, missingCost(costs)];
  gameData.game.silverNum.set(99);
  row.show(costs);
  expect(shown()).toEqual(['99/20万', costs[0]]);
  // The row is not shown again and has to follow the purse by itself. Of the 900,000 owned it
  // writes no more than the 200,000 needed.
  gameData.game.silverNum.set(900_000);
  expect(shown()).toEqual(['20万/20万', undefined]);
});

test('a general among the costs tells who he is, since nothing lists where to get him', () => {
  const row = stage.add(new CostRow());
  row.show([{ type: ITEM_TYPE.TYPE_HERO, id: 1522511, num: 1, owned: 0 }]);
  tap(row.lst_item?.cellAt(0)?.cell);
  expect(screenNames()).toEqual(['ItemInfoLayer']);
});

test('nothing is exchanged at or beyond the limit', () => {
  const list = stage.add(new ExchangeList(AREA));
  const exchanged: number[] = [];
  // With a limit of 2, only the offer used once has an exchange left. The one used three times
  // shows 0 left, not -1.
  const offers = [1, 2, 3].map((used) => ({ goods: silver(1), costs: [silver(2)], limit: 2, used }));
  list.show(offers, ({ used }) => exchanged.push(used));
  for (const at of [0, 1, 2]) tap(list.list.cellAt(at)?.btn_get);
  expect([exchanged, list.list.cellAt(2)?.lab_limit.text]).toEqual([[1], '次数：0/2']);
});

test('a page ends with its tab, and a locked tab tells why it stays shut', () => {
  const news = state(0);
  const drawn: string[] = [];
  const tab = (label: string) => ({
    label,
    // Each page logs its label with the value, so a page that still listens after it was left
    // would give itself away.
    page() {
      const page = new View();
      page.watch(news, (value) => drawn.push(label + value));
      return page;
    },
  });
  const frame = new TabFrame({ title: '' });
  frame.host([tab('a'), tab('b'), { ...tab('c'), unlock: FUNCTION_OPEN.TYPE_觉醒 }], 2);
  dialogLayer.show(frame);
  tap(opened(frame).tab_page?.tabs[1]);
  tap(frame.tab_page?.tabs[2]);
  // Only b is still listening: a ended when b was chosen, and the locked c was never built, so
  // neither adds a line.
  news.set(1);
  expect([drawn, screenNames()]).toEqual([['a0', 'b0', 'b1'], ['PromptBoardLayer']]);
});

test('a page that has been left takes no tap, though it stays in sight until the next has its answer', () => {
  fakeServer();
  const host = stage.add(new PageHost());
  const left = new View();
  const spend = vi.fn();
  const button = left.add(new Box({ width: 100, height: 100 })).onTap(spend);
  host.show(() => left);
  tap(button);
  const next = new View();
  // Nobody answers this, so `next` keeps waiting and `left` stays in sight beneath the second tap,
  // which must not spend again.
  next.ask(CMD_ROWS, { tab: 1 }, {});
  host.show(() => next);
  tap(button);
  expect([left.visible, next.visible, spend.mock.calls.length]).toEqual([true, false, 1]);
});

test('a ranking is asked for until it has come, and never shows under another tab', () => {
  const fetch = vi.fn<(arrived: (standings: Standings) => void) => void>();
  const tabs = [
    { label: 'a', fetch },
    { label: 'b', fetch() {} },
  ];
  const { tab_rank, ranking } = stage.add(new RankingTabs(tabs, AREA));
  // Tab a is chosen twice before its ranking has come, so it is asked for twice. Tab b never gets
  // an answer.
  for (const index of [0, 1, 0, 1]) tab_rank.select(index);
  // The ranking of a arrives while b is chosen: no row may appear, nor the notice that there is no
  // data, since b is still waiting.
  fetch.mock.lastCall?.[0]({ entries: [{ rank: 1, name: '关羽' }] });
  expect([ranking.lst_rank.length, ranking.lab_noData.visible]).toEqual([0, false]);
  // What arrived out of sight has been kept: a shows its one row without a third request.
  tab_rank.select(0);
  pass(10);
  expect([ranking.lst_rank.length, fetch.mock.calls.length]).toEqual([1, 2]);
});
