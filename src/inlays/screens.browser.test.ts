/*
 * Plays the inlay screens against a fake server. A test opens a screen, answers its questions by
 * hand, taps, and compares texts, toasts and the requests that went out. As a reply also runs the
 * handlers that update the shared state, a screen can be seen to follow changes that it did not
 * ask for.
 */
import { beforeEach, expect, test } from 'vitest';
import type { RuneEntry } from '@/core/bag/entries';
import { CMD_BAG_INFO, CMD_BAG_MATERIAL } from '@/core/bag/messages';
import { range } from '@/core/numbers';
import type { Box } from '@/engine';
import { gameData } from '@/session';
import { fakeServer } from '@/session/line/testing';
import { popUp } from '@/ui/kit/navigation';
import { layerIsInStage } from '@/ui/screens';
import { freshGame, opened, pass, screenNames, tap, toasts } from '@/ui/testing';
import { CMD_GEM_MIX, CMD_GEM_NUM } from './jade/messages';
import { CMD_RUNE_EQUIP, CMD_RUNE_LV, CMD_RUNE_NUM } from './runes/messages';
import type { RuneExLayer } from './runes/RuneExLayer';
import type { RuneLvLayer } from './runes/RuneLvLayer';

/**
 * `more` is spread last, so a test names only the fields it cares about.
 */
const rune = (uniqueid: number, more: Partial<RuneEntry> = {}): RuneEntry => ({
  uniqueid,
  runeid: 501,
  lv: 1,
  exp: 0,
  adv: 0,
  equipform: -1,
  equipname: '',
  ...more,
});

let server: ReturnType<typeof fakeServer>;

beforeEach(async () => {
  await freshGame();
  server = fakeServer();
  // Below the 70 that the third socket asks for in the first test.
  gameData.game.playerLv.set(60);
});

test("the overview draws only its general's runes and follows their growth; one comes off its own socket", () => {
  const [others, own] = [rune(1, { equipform: 2, pos: 1 }), rune(2, { equipform: 0, pos: 2 })];
  const overview = opened(popUp('RuneAllLayer'));
  server.reply(CMD_RUNE_EQUIP, { operation: 0, worn: [others, own] });
  // The first socket stays empty although a rune with `pos` 1 was listed: that one has `equipform`
  // 2, not 0.
  expect(overview.sockets.slice(0, 3).map(({ lab_name }) => lab_name.text)).toEqual(['', '5星攻击灵符', '70级解锁']);
  // The overview did not send this itself. The growth reaches it through bagChange, which updates
  // the worn runes.
  server.reply(CMD_RUNE_LV, { unused: 0, operation: 0, consumed: [], record: rune(2, { lv: 4 }) });
  expect(overview.sockets[1]?.cell.lab_level.text).toBe('4');

  server.requests(CMD_RUNE_EQUIP);
  const bag = opened(popUp('RuneBagLayer', 0, 1));
  server.reply(CMD_BAG_INFO, { kind: 3, total: 3, entries: [others, own, rune(3)] });
  tap(bag.getChildByLabel('btn_change', true) as Box);
  // The bag was opened with 0 and 1, yet `pos` is 2: the socket of the rune that comes off counts,
  // not the one that was tapped before.
  expect(server.requests(CMD_RUNE_EQUIP).at(-1)).toEqual({ operation: 2, slot: 0, pos: 2, uniqueid: 2 });
});

test('feeding previews, sends sheets as one object, and the next page misses nothing', () => {
  const page = opened(popUp('RuneCultureLayer', 0, rune(1))).pages.page as RuneLvLayer;
  // One rune and 59 single sheets, 60 of the 70 that the server has, so a further page remains to
  // be asked for.
  const entries = [
    { type: 10, id: 101, uniqueid: 7, exp: 20 },
    ...range(1, 59).map(() => ({ type: 5, id: 51015, exp: 50 })),
  ];
  server.reply(CMD_RUNE_NUM, { kind: 0, total: 70, entries });
  tap(page.btn_lv);
  expect(toasts()).toEqual(['没有选择强化材料']);
  tap(page.list_array.list.cellAt(0));
  tap(page.chk_select);
  tap(page.chk_select);
  // Ticking and unticking the box leaves the rune that was picked by hand, whose 20 experience is
  // the whole preview.
  expect(page.prg_exp.text).toBe('20/320');
  tap(page.chk_select);
  tap(page.btn_lv);
  // The rune goes by its unique id 7, not by its `id` 101, and ten separate sheets become one
  // object with `num` 10.
  const consumed = [
    { type: 10, id: 7, num: 1 },
    { type: 5, id: 51015, num: 10 },
  ];
  // A single request: the tap with nothing chosen ended in its toast and sent nothing.
  expect(server.requests(CMD_RUNE_LV)).toEqual([{ uniqueid: 1, operation: 0, material: consumed }]);
  // 20 from the rune and 10 × 50 from the sheets make 520; less the 320 of the first level, 200
  // remain.
  server.reply(CMD_RUNE_LV, { unused: 0, operation: 0, consumed, record: rune(1, { lv: 2, exp: 200 }) });
  expect([page.prg_exp.text, page.chk_select.selected]).toEqual(['200/640', false]);
  // Eleven of the 60 entries are used up and the server's list moves up by as many, so the next
  // page starts at 49. Starting at 60 would skip eleven.
  expect(server.requests(CMD_RUNE_NUM).at(-1)).toMatchObject({ start: 49 });
});

test('an advance never offers the devoured rune again', () => {
  const page = opened(popUp('RuneCultureLayer', 1, rune(1))).pages.page as RuneExLayer;
  // The page draws on two questions, one for items and one for runes, and both are answered anew
  // after an advance.
  const offer = (...entries: RuneEntry[]) => {
    server.reply(CMD_BAG_MATERIAL, { kind: 0, total: 0, entries: [] });
    server.reply(CMD_RUNE_NUM, { kind: 1, total: entries.length, entries });
  };
  offer(rune(2));
  tap(page.btn_adv);
  expect(server.requests(CMD_RUNE_LV)).toEqual([{ uniqueid: 1, operation: 1, material: 2 }]);
  server.reply(CMD_RUNE_LV, {
    unused: 0,
    operation: 1,
    consumed: 2,
    record: rune(1, { adv: 1 }),
    rewards: [],
  });
  offer();
  tap(page.btn_adv);
  // Rune 2 was devoured and nothing else is offered, so the tap finds no rune to use.
  expect(toasts()).toEqual(['缺少进阶消耗符文']);
  tap(page.lab_itemtip);
  expect(layerIsInStage('RuneSelectLayer')).not.toBeNull();
});

test('a recipe sends what goes in, and its result waits for the swirl or the end of its screen', () => {
  const mix = opened(popUp('GemMixLayer'));
  server.reply(CMD_GEM_NUM, { counts: { 5102: 5, 5210: 4 } });
  expect(mix.tab_gem.redDots.map(({ visible }) => visible)).toEqual([true, false, false, false]);
  tap(mix.list_gem.list.cellAt(1));
  tap(mix.btn_mix);
  expect(server.requests(CMD_GEM_MIX)).toEqual([{ jewelid: 5102, mode: 0 }]);
  const melted = { rewards: [{ type: 11, id: 5103, num: 1 }], counts: { 5102: 1, 5103: 1 } };
  server.reply(CMD_GEM_MIX, melted);
  // The answer is in, but the old count stays until the swirl has ended: 5 held of 4 needed, then
  // 1 of 4.
  expect(mix.lab_mixnum.text).toBe('5/4');
  pass(700);
  expect(mix.lab_mixnum.text).toBe('1/4');
  expect(screenNames()).toContain('RewardLayer');
  layerIsInStage('RewardLayer')?.close();
  pass(300);

  tap(mix.btn_mix);
  server.reply(CMD_GEM_MIX, melted);
  pass(100);
  // Closed 100 ms into the swirl: the reward must appear all the same, and only once.
  mix.close();
  pass(300);
  expect(screenNames()).toEqual(['RewardLayer']);
});
