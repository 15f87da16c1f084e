/*
 * Plays the log, city, levy and bounty screens in a browser against a fake server, from a fresh
 * game before each test. A test opens a screen, answers the commands it has sent and then checks
 * texts, toasts, open screens and outgoing requests. `server.requests` lists what still awaits an
 * answer, so a reply takes its request off that list. The order of taps, replies and `pass`
 * matters, because time moves by hand and toasts need it to disappear.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { CMD_BAG_ITEM_USE } from '@/core/bag/messages';
import { getTimeNow, setServerTime } from '@/core/clock';
import { range } from '@/core/numbers';
import { stage } from '@/engine';
import { CMD_UNION_TASK_LOG, CMD_ZL_RECORD, GAME_LOG_TYPE } from '@/logs/messages';
import { openLog } from '@/logs/openLog';
import { gameData, setOfficalId } from '@/session';
import { TIME_OUT_MS } from '@/session/line/askers';
import { fakeServer } from '@/session/line/testing';
import { goTo } from '@/ui/kit/navigation';
import { layerIsInStage, scene, UI_ZORDER } from '@/ui/screens';
import { freshGame, opened, pass, saidAtOnce, screenNames, tap, toasts } from '@/ui/testing';
import { CMD_UNION_TASK_ACCEPT, CMD_UNION_TASK_DEL, CMD_UNION_TASK_INFO, type Quest } from './bounty/messages';
import { CMD_TAX_COLLECT, CMD_TAX_INFO, LEVY_MODE } from './levy/messages';
import { CMD_OFFICAL_INFO, CMD_OFFICAL_UPGRADE } from './office/messages';

beforeEach(freshGame);

test('the log asks for one page at a time, and again for one that failed or got lost', () => {
  const server = fakeServer();
  const { list_array } = opened(openLog(GAME_LOG_TYPE.GAME_LOG_HB));
  const lines = (length: number) => range(1, length).map((time) => ({ time, text: `${time}` }));
  // Going back to the first line makes each call a new arrival at the end, which is what asks for
  // the next page.
  function askedAtTheEnd() {
    list_array.scrollToIndex(0);
    list_array.scrollToIndex(list_array.length);
    return server.requests(CMD_UNION_TASK_LOG);
  }
  expect(askedAtTheEnd()).toEqual([{ start: 0, end: 50 }]);
  server.reply(CMD_UNION_TASK_LOG, { total: 70, lines: lines(50) });
  expect(askedAtTheEnd()).toEqual([{ start: 50, end: 100 }]);
  // The failed page has to be asked for again with the same bounds, 50 to 100, not skipped.
  server.reply(CMD_UNION_TASK_LOG, 'closed');
  expect(askedAtTheEnd()).toEqual([{ start: 50, end: 100 }]);
  // While the argument is worked out the spy still calls the real clock, so time then stands
  // TIME_OUT_MS ahead. The unanswered request counts as lost, and a second one joins it: two are
  // open.
  vi.spyOn(performance, 'now').mockReturnValue(performance.now() + TIME_OUT_MS);
  expect(askedAtTheEnd()).toHaveLength(2);
  vi.restoreAllMocks();
  // Both the lost request and its repeat get an answer. The list must end at 50 + 20 = 70 lines,
  // not 90, so the second copy is dropped.
  server.reply(CMD_UNION_TASK_LOG, { total: 70, lines: lines(20) });
  server.reply(CMD_UNION_TASK_LOG, { total: 70, lines: lines(20) });
  expect([askedAtTheEnd(), list_array.length, toasts()]).toEqual([[], 70, []]);
});

test('a log takes the answer that has come while the page stood still', () => {
  const server = fakeServer();
  const { list_array } = opened(openLog(GAME_LOG_TYPE.GAME_LOG_HB));
  // A single frame that spans a minute stands for the halted page. The answer arrives after it and
  // must not be taken for one that is too late.
  stage.frame(60_000);
  server.reply(CMD_UNION_TASK_LOG, { total: 1, lines: [{ time: 1, text: '1' }] });
  expect(list_array.length).toBe(1);
});

test('a log says that it is empty only when the server has', () => {
  const server = fakeServer();
  const { lab_nodata } = opened(openLog(GAME_LOG_TYPE.GAME_LOG_ZL));
  // Before the answer an empty list means "not known yet", so the label must stay hidden.
  expect(lab_nodata.visible).toBe(false);
  server.reply(CMD_ZL_RECORD, { total: 0, lines: [] });
  expect([lab_nodata.visible, lab_nodata.text]).toEqual([true, '暂无日志']);
});

test('only a new office is announced, above a running guide, which comes back after it', () => {
  const server = fakeServer();
  let hints = 0;
  // An incomplete guide puts the promotion on its higher layer, and `hints` counts how often the
  // guide is shown again.
  scene.newTaskLay = { isComplete: false, showFirstEnter() {}, Show: () => void hints++ };
  setOfficalId(103);
  const city = opened(goTo('MainCityLayer'));
  server.reply(CMD_OFFICAL_INFO, { sortid: 103, progress: {} });
  // The first round answers with the office already held, 103, and the check at the start of the
  // second round proves that nothing was announced. Only 201 differs and opens the promotion.
  for (const sortid of [103, 201]) {
    expect(screenNames()).toEqual(['MainCityLayer']);
    tap(city.btn_upgrage);
    server.reply(CMD_OFFICAL_UPGRADE, { sortid, progress: {} });
  }
  const { depth, img_1, img_2, imgbg } = opened(layerIsInStage('OfficialPromotedLayer'));
  expect([depth, img_1.skin, img_2.skin]).toEqual([
    UI_ZORDER.ZORDER_PromptUI + 5,
    'tongyong/phb_gj.png',
    'tongyong/phb_jj.png',
  ]);
  tap(imgbg);
  expect([screenNames(), hints]).toEqual([['MainCityLayer'], 1]);
});

test('far from the server the main city says at once what a promotion takes, and how far one is with the answer', () => {
  setOfficalId(103);
  const tasks = gameData.game.officialData.get()?.task ?? [];
  // A huge count for each task of the office meets every condition, so the answer visibly changes
  // the progress texts, ticks and buttons.
  const progress = Object.fromEntries(tasks.map((id) => [id, 1e9]));
  // The second visit matters because the city clears the progress when it opens: numbers from the
  // first visit must not pass for current ones.
  for (let visit = 1; visit <= 2; visit++) {
    const server = fakeServer();
    const answer = () => server.reply(CMD_OFFICAL_INFO, { sortid: 103, progress });
    expect(saidAtOnce(goTo('MainCityLayer'), answer)).toContain('主公等级达到 16 级');
  }
});

test('far from the server levies and bounties say at once what is known', () => {
  const server = fakeServer();
  const levy = { usenum: 3, isfree: false, time: 0 };
  // Set by hand in place of the login, which tells the levies before the screen opens. The 3 shows
  // up in 3/20, where 20 is the maximum for the level of a fresh game.
  gameData.game.levy.set(levy);
  const card = { dataid: 51000, num: 5 };
  expect(saidAtOnce(goTo('CollectLayer'), () => server.reply(CMD_TAX_INFO, { levy, card }))).toContain(
    '剩余次数: 3/20',
  );
  const board = { task: { count: 1, cdtime: -1, getarray: [], taskarray: [] }, redsize: 0 };
  expect(saidAtOnce(goTo('OfferMainLayer'), () => server.reply(CMD_UNION_TASK_INFO, { board }))).toContain('领取皇榜');
});

test('without levies the tokens are offered, even though the server has not named them; single ones need no unlock', () => {
  const server = fakeServer();
  gameData.game.levy.set({ usenum: 0, isfree: false, time: 0 });
  const screen = opened(goTo('CollectLayer'));
  // The refusal leaves the token count unknown. The dialog can then name the token from its
  // default id, but the line for the number in hand stays blank.
  server.reply(CMD_TAX_INFO, 'failed');
  pass(3000);
  tap(screen.btn_all);
  const tokens = opened(layerIsInStage('CollectAddLayer'));
  expect([tokens.lab_name.text, tokens.lab_have.text]).toEqual(['征收令', '']);

  tap(tokens.btn_use);
  const levy = { usenum: 10, isfree: false, time: 0 };
  // An empty `left` means that no token remains. The stored id must survive it, or the second use
  // below could not send 51000 again.
  server.reply(CMD_BAG_ITEM_USE, { id: 51000, left: {}, rewards: [], updates: [], levy });
  pass(3000);
  tap(tokens.btn_use);
  expect(server.requests(CMD_BAG_ITEM_USE)).toEqual([{ id: 51000, num: 1 }]);
  server.reply(CMD_BAG_ITEM_USE, 'noItems');
  tokens.close();
  pass(3000);
  tap(screen.btn_all);
  // Ten levies are there now, so the tap gets past the check for tokens and stops at the unlock: a
  // toast, and no request.
  expect([toasts(), server.requests(CMD_TAX_COLLECT)]).toEqual([['VIP5或主公50级解锁'], []]);
  pass(3000);
  tap(screen.btn_get);
  expect([toasts(), server.requests(CMD_TAX_COLLECT)]).toEqual([[], [{ mode: LEVY_MODE.one }]]);
});

/**
 * Opens the bounty screen with the given quests. Each starts out as unstarted, unclaimed and
 * without progress, and a test overrides just the fields it cares about. The id is the position in
 * the list, so `card(1)` shows quest 1. Cells are looked up at each call, not kept.
 */
function boardOf(...quests: Partial<Quest>[]) {
  const server = fakeServer();
  const { list_array } = opened(goTo('OfferMainLayer'));
  const taskarray = quests.map((quest, id) => ({
    id,
    taskid: 148601,
    isstart: false,
    isreward: false,
    time: 0,
    value: 0,
    ...quest,
  }));
  const board = { task: { count: 1, cdtime: -1, getarray: [], taskarray }, redsize: 0 };
  server.reply(CMD_UNION_TASK_INFO, { board });
  return { server, card: (index: number) => opened(list_array.cellAt(index) ?? null) };
}

test('a finished quest runs out while the board is open, and then opens nothing', () => {
  // The deadline lies a minute ahead while the progress of 99 already completes the quest, so the
  // card first offers the reward.
  const time = getTimeNow() + 60_000;
  const card = boardOf({ isstart: true, value: 99, time }).card(0);
  expect([card.btn_mission.visible, card.btn_mission.text]).toEqual([true, '领取']);
  // The clock jumps to the very deadline; the second that passes afterwards lets the open card
  // notice it.
  setServerTime(time);
  pass(1000);
  tap(card.emblem);
  expect([card.btn_mission.visible, card.lab_over.visible, screenNames()]).toEqual([false, true, ['OfferMainLayer']]);
});

test('a start takes the power of its quality, and only an unclaimed top quest asks before it goes', () => {
  // Three cards: 0 is an unclaimed top quest, 1 the same quest but claimed, 2 an unclaimed one of
  // lower quality.
  const { server, card } = boardOf({}, { isstart: true, isreward: true }, { taskid: 1 });
  // 60000 is the power this quality needs. With 59999 nothing is sent, which the check at the
  // start of the next round confirms.
  for (const power of [59999, 60000]) {
    expect(server.requests(CMD_UNION_TASK_ACCEPT)).toEqual([]);
    gameData.game.fightValue.set(power);
    tap(card(0).btn_mission);
    pass(3000);
  }
  expect(server.requests(CMD_UNION_TASK_ACCEPT)).toEqual([{ id: 0 }]);
  server.reply(CMD_UNION_TASK_ACCEPT, 'noAttempts');
  for (const id of [1, 2]) {
    tap(card(id).btn_delete);
    expect(server.requests(CMD_UNION_TASK_DEL)).toEqual([{ id }]);
    // A refusal keeps the quest on the board, so the positions of the other cards do not shift.
    server.reply(CMD_UNION_TASK_DEL, 'underWay');
    pass(3000);
  }
  tap(card(0).btn_delete);
  expect([server.requests(CMD_UNION_TASK_DEL), screenNames().at(-1)]).toEqual([[], 'PromptBoardLayer']);
});

test('a new quest cannot be tapped away before it has unrolled', () => {
  const reveal = opened(goTo('OfferShowLayer', { taskid: 1 } as Quest));
  tap(reveal.imgbg);
  // The first tap falls into the unrolling and is ignored; a second later the same tap closes the
  // screen.
  expect(reveal.closing).toBe(false);
  pass(1000);
  tap(reveal.imgbg);
  expect(reveal.closing).toBe(true);
});
