/*
 * Each test opens a popup of the relics on a fresh game, answers the commands it sent through a
 * fake server, and compares texts, visibility and further requests with literal values. The small
 * builders make the records that a reply carries. Order matters: a popup or a tap has to send its
 * question before the test can reply to it, and a reply is taken for the oldest question of that
 * kind still open. Closing takes time, so some steps let it pass before they go on.
 */
import { beforeEach, expect, test } from 'vitest';
import { CMD_REQUEST_AUTOBATTLE } from '@/campaign/messages';
import { CMD_BAG_INFO, CMD_BAG_ITEM_COUNT } from '@/core/bag/messages';
import { range } from '@/core/numbers';
import type { Box } from '@/engine';
import { gameData } from '@/session';
import { fakeServer } from '@/session/line/testing';
import { popUp } from '@/ui/kit/navigation';
import { layerIsInStage } from '@/ui/screens';
import { freshGame, opened, pass, tap, toasts } from '@/ui/testing';
import { general, heroId } from '../../data/roster';
import type { CampExLayer } from './barracks/CampExLayer';
import { CMD_SOLDIER_INFO, CMD_SOLDIER_MINUS_ADV } from './barracks/messages';
import type { RepairPage } from './seal/bookPages';
import { CMD_AFFIX_BAG, CMD_AFFIX_DECOMPOSE, CMD_SEAL_INFO } from './seal/messages';
import type { SealPage } from './seal/SealPage';
import { CMD_PROPLUS_INFO, CMD_PROPLUS_UPDATE } from './treasures/messages';

const riders = (id: number, adv: number) => ({ type: 20001, id, lv: 30, exp: 0, adv });
const book = (id: number, level: number, content: number[] = []) => ({ id, level, exp: 0, content });
/**
 * Both ends of the range count: 1001 to 1006 makes the six books, and a last id of 1005 leaves one
 * out.
 */
const booksAt = (level: number, last = 1006) =>
  Object.fromEntries(range(1001, last).map((id) => [id, book(id, level)]));
const EMPTY_BAG = { kind: 0, total: 0, entries: [] };

let server: ReturnType<typeof fakeServer>;

// A new server for every test keeps requests of an earlier one out of the counts below.
beforeEach(async () => {
  await freshGame();
  server = fakeServer();
});

test('a change of job that lowers the dodge has one sign, and so has its undoing', () => {
  const page = opened(popUp('CampBaseLayer', riders(20021, 10), 1)).pages.page as CampExLayer;
  // The value brings its own minus, so a plus put before it without a check would show up here as
  // a second sign.
  expect([page.gains.lab_special.text, page.btn_adv.text]).toEqual(['闪避：-0.75%', '转职']);
  expect(opened(popUp('CampBackLayer', riders(20031, 0))).drops.lab_special.text).toBe('闪避：+0.75%');
});

test('the last retreat closes its popup, the bag is read again, and leaving asks for the new soldiers', () => {
  const camp = opened(popUp('CampLayer'));
  server.reply(CMD_SOLDIER_INFO, { lines: [riders(20001, 1)] });
  const page = opened(popUp('CampBaseLayer', riders(20001, 1), 1)).pages.page as CampExLayer;
  server.reply(CMD_BAG_INFO, EMPTY_BAG);
  tap(page.btn_back);
  const popup = opened(layerIsInStage('CampBackLayer'));
  tap(popup.btn_back);
  server.reply(CMD_SOLDIER_MINUS_ADV, { lines: [riders(20001, 0)], rewards: [], updates: [] });
  // The one bag request counted here is the new one, since the request made on opening has had its
  // answer.
  expect([popup.closing, server.requests(CMD_BAG_INFO).length]).toEqual([true, 1]);
  server.reply(CMD_BAG_INFO, EMPTY_BAG);
  pass(1000);
  // The soldier now stands at adv 0, so this tap brings a toast instead of another popup.
  tap(page.btn_back);
  expect([toasts(), page.gains.lab_hp.text]).toEqual([['当前已是最低阶级'], '生命：+2160']);
  camp.close();
  pass(1000);
  expect(server.requests(CMD_REQUEST_AUTOBATTLE).length).toBe(1);
});

// Columns are the books, the activated seals, the button's caption and whether the lock shows.
// Level 40 is the edge: 39 keeps the lock, 40 lifts it. The right arrow stays hidden in each case
// because the page rests on the last seal, also once that one is active.
test.each([
  ['no books', {}, [], '未激活', true],
  ['a book missing', booksAt(40, 1005), [], '未激活', true],
  ['books at 39', booksAt(39), [], '未激活', true],
  ['books at 40', booksAt(40), [], '激活', false],
  ['the seal active', booksAt(40), [1001], '已激活', false],
])('the seal with %s', (_, books, activated, caption, isLocked) => {
  const page = opened(popUp('CGYXLayer', 2)).pages.page as SealPage;
  server.reply(CMD_SEAL_INFO, { books, activated });
  expect([page.btn_activate.text, page.img_lock.visible, page.btn_right.visible]).toEqual([caption, isLocked, false]);
});

test("a late count of one book's pages is not shown for the next", () => {
  const page = opened(popUp('CGYXLayer', 0)).pages.page as RepairPage;
  server.reply(CMD_SEAL_INFO, { books: booksAt(11), activated: [] });
  tap(page.list_array.cellAt(1));
  // This answers the question about the first book, asked before the tap, so 7 must not appear
  // beside the second book's name.
  server.reply(CMD_BAG_ITEM_COUNT, { count: 7 });
  expect([page.lab_patchnum.text, page.prg_repair.text]).toEqual(['', '0/192']);
  server.reply(CMD_BAG_ITEM_COUNT, { count: 9 });
  expect([page.lab_patchname.text, page.lab_patchnum.text]).toEqual(['黄石天书残卷：', '9']);
});

test('affixes add up by kind; equal ones in the bag are told apart, and the selection stays within it', () => {
  const written = book(1001, 30, [23101, 123102, 23102, 404]);
  const slots = opened(popUp('WordLayer', written));
  expect([slots.lab_property1.text, slots.lab_property2.text]).toEqual(['暴击:+0.5%', '攻击:+40']);
  const bag = opened(popUp('WordBagLayer', 1, written));
  server.reply(CMD_AFFIX_BAG, { affixes: [23201, 23101, 23101] });
  // The book holds 23101, and place 1 is the first in the bag with that id.
  expect(bag.list_array.selectedIndex).toBe(1);
  tap(bag.list_array.list.cellAt(2));
  // Each reply is one shorter than the list before it, and its length equals the place just given
  // up: 2 of three, then 1 of two, then 0 of one. The selection therefore has to step back with
  // the end of the list.
  for (const affixes of [[23201, 23101], [23201], []]) {
    tap(bag.img_gem.getChildByLabel('btn_decompose', true) as Box);
    expect(server.requests(CMD_AFFIX_DECOMPOSE)).toEqual([{ index: affixes.length }]);
    server.reply(CMD_AFFIX_DECOMPOSE, { rewards: [], updates: [], affixes });
  }
  expect([bag.img_gem.visible, bag.list_array.lab_none.visible]).toEqual([false, true]);
});

test('the box takes nobody who was given away reborn and only its own ticks back, and after a feed the next page starts where the list now ends', () => {
  gameData.game.silverNum.set(1e8);
  const treasure = { id: 100, level: 0, exp: 0 };
  const prize = { uniqueid: 99, heroid: heroId(general('pangtong'), 2) + 1 };
  const entries = [prize, ...range(1, 59).map((uniqueid) => ({ uniqueid, heroid: heroId(general('zhaoyun')) }))];
  const layer = opened(popUp('YGZBLayer'));
  server.reply(CMD_PROPLUS_INFO, { total: 70, treasure, entries });
  tap(layer.btn_gold);
  expect(toasts()).toEqual(['没有选择强化材料']);
  tap(layer.list_array.list.cellAt(2));
  // One hero was picked by hand and is worth 50. The tick adds ten more for 550, taking it away
  // leaves the 50 of the hand-picked one, and setting it again restores 550.
  const experience = range(1, 3).map(() => {
    tap(layer.chk_select);
    return layer.lab_addexp.text;
  });
  expect(experience).toEqual(['550', '50', '550']);
  tap(layer.btn_gold);
  // Eleven heroes go, ids 1 to 11; the prize with id 99 stays out although it heads the list.
  expect(server.requests(CMD_PROPLUS_UPDATE)).toEqual([{ kind: 0, heroes: range(1, 11) }]);
  server.reply(CMD_PROPLUS_UPDATE, { treasure: { id: 101, level: 2, exp: 50 } });
  expect([layer.lab_name.text, layer.lab_addexp.text, layer.chk_select.selected]).toEqual(['魔幻兽角', '0', false]);
  // Sixty entries less the eleven fed leave 49, so the next page starts at 49 and ends 60 further
  // on, at 109. Going on from 60 would skip eleven heroes.
  expect(server.requests(CMD_PROPLUS_INFO).at(-1)).toEqual({ start: 49, end: 109 });
});
