/*
 * Runs the session as a whole: login records are loaded, pushes and replies come through a fake
 * server, and the tests read the state that results. They cover what a new login clears or keeps,
 * how broken or missing fields are read, how held totals reach watchers, and how maps and chat
 * change. The session is shared by all tests, so it is set up again and loaded with the same
 * record before each one.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { giveFeedbackThrough } from '@/core/feedback';
import * as messages from '@/core/messages';
import { CHAT_TYPE } from '@/core/records';
import { testServer } from '../../server/testing';
import * as session from '.';
import { holdPushes } from './line/dispatch';
import { fakeServer } from './line/testing';
import { derived } from './state';
import { announcedLevel } from './unlocks';

const { gameData, loadGameData, TipRedPoints } = session;
const { game, map, chatList } = gameData;
const { record } = testServer().enter();
const server = fakeServer();
const showTipLayer = vi.fn();

beforeEach(() => {
  // `mockClear` hands back the mock itself, so it is emptied of earlier calls and installed in one
  // go.
  giveFeedbackThrough({ showTipLayer: showTipLayer.mockClear() });
  session.initGameData();
  loadGameData(record);
});

test('a login record leaves nothing of the last role, but keeps the account', () => {
  gameData.player.serverToken.set('token');
  // Fills fields that the next record leaves out or empties, so that leftovers would show. The
  // text '12' must arrive as the number 12.
  loadGameData({ ...record, punion: { id: 7 }, autobattle: '{"a":1}', nextmapid: 1025, tianyun: '12' });
  server.push(messages.PUSH_TIP, { id: 12, record: { display: true } });
  expect([game.gangId.get(), game.tianYunNum.get()]).toEqual([7, 12]);
  // Another pid makes this a different role, which takes the full reset instead of the lighter one
  // for a returning role.
  loadGameData({ ...record, pid: record.pid + 1, autobattle: '', soldierinfo: undefined });
  expect(
    [game.gangId, game.soldierInfo, map.autobattle, map.changeBigMap, TipRedPoints].map(({ get }) => get()),
  ).toEqual([0, [], undefined, false, {}]);
  expect(gameData.player.serverToken.get()).toBe('token');
});

test('the same role comes back to what was pushed before, as a server may tell it only once', () => {
  const best = { canMobai: true, getDay: 2, json: { array: [0, 0, 1] } };
  server.push(messages.PUSH_TIP, { id: -1, record: { 5: { display: true } } });
  server.push(messages.CMD_ACT_OPEN, { type: 5, open: true });
  server.push(messages.PUSH_GANG_BEST, best);
  server.push(messages.PUSH_MAIN_TASK, { task: { mainid: 7, finish: false } });
  // Reads the four afresh on each call, since both loads below are compared through it.
  const told = () => [TipRedPoints, session.ActStatus, gameData.bestGang, game.mainTaskInfo].map(({ get }) => get());
  // Same pid: the record says nothing about these four values, so only their surviving the reset
  // can bring them back.
  loadGameData(record);
  expect(told()).toEqual([{ 5: { display: true } }, { 5: true }, best, { mainid: 7, finish: false }]);
  loadGameData({ ...record, pid: record.pid + 1 });
  expect(told()).toEqual([{}, {}, { canMobai: false, getDay: -1 }, undefined]);
});

// `oldlevel` is the level the server believes was announced, and `playerLastLv` the one the
// session goes by.
test('what unlocks at night or while the line is cut is still to be announced after the next login', () => {
  const comeBack = (oldlevel: number, level: number) => {
    loadGameData({ ...record, pid: record.pid + 1, oldlevel, level });
    return game.playerLastLv.get();
  };
  expect(comeBack(9, 20)).toBe(9);
  // The way through the login screen.
  session.initGameData();
  // The record now claims 20 was announced, but 9 still stands from before, so what unlocked
  // between 9 and 20 is not lost.
  expect(comeBack(20, 20)).toBe(9);
  game.playerLastLv.set(20);
  // With no remembered level, the lower of the session's and the record's counts: min(20, 25) is
  // 20.
  announcedLevel.set(undefined);
  expect(comeBack(25, 25)).toBe(20);
});

// An empty text and the text 'null' must both fall back to the default of their field, be it an
// object, a list or undefined.
test.each(['', 'null'])('documents that were never written, as "%s", are empty ones', (text) => {
  const unwritten = ['head', 'fight', 'levy', 'worship', 'gettedmapid', 'soldierinfo', 'autobattle'] as const;
  loadGameData({ ...record, ...Object.fromEntries(unwritten.map((key) => [key, text])) });
  const { playerPic } = gameData.player;
  const lists = [game.fightInfo, game.soldierInfo, map.cityRewardArray];
  const documents = [playerPic, session.RankRedPoint, ...lists, game.levy, map.autobattle];
  expect(documents.map(({ get }) => get())).toEqual([{}, {}, [], [], [], undefined, undefined]);
});

test('numbers and names that a login record lacks are nothing', () => {
  // The cast lets through a record with three fields; the rest must come from the defaults. The
  // level is the exception among the numbers, as it starts at 1.
  loadGameData({ pid: record.pid, nextmapid: record.nextmapid, formation: record.formation } as typeof record);
  const counters = session.currencyCounters.map(({ counter }) => counter.get());
  expect(new Set(counters)).toEqual(new Set([0]));
  const { playerExp, playerVipLv, playerVipExp, fightValue, sweepNum, gangOffical, playerLv } = game;
  const numbers = [playerExp, playerVipLv, playerVipExp, fightValue, sweepNum, gangOffical, map.curStep, playerLv];
  expect(numbers.map(({ get }) => get())).toEqual([0, 0, 0, 0, 0, 0, 0, 1]);
  const { playerName, code } = gameData.player;
  expect([playerName, code, map.holderName].map(({ get }) => get())).toEqual(['', '', '']);
});

test('a red-point push replaces one entry, or with -1 the whole table', () => {
  server.push(messages.PUSH_TIP, { id: -1, record: { 5: { display: true }, 12: { on: [1] } } });
  // The entry is replaced, not merged: the `on` list of 12 is gone afterwards.
  server.push(messages.PUSH_TIP, { id: 12, record: { display: false } });
  expect(TipRedPoints.get()).toEqual({ 5: { display: true }, 12: { display: false } });
  server.push(messages.PUSH_TIP, { id: -1, record: { 6: {} } });
  expect(TipRedPoints.get()).toEqual({ 6: {} });
});

test('update lists carry totals as numbers or text, and say when a bag is full', () => {
  const level = { type: 4, value: '{"level":9,"exp":30}' };
  // The text 'false' against a bag's type means that the bag is full, while a number there is no
  // such notice. Hence one tip from the whole list.
  session.updateDatas([
    { type: 1, value: '5200' },
    { type: 6, value: 'false' },
    { type: 7, value: 3 },
    { type: 22, value: 1 },
    level,
  ]);
  expect([game.diamondNum.get(), game.playerLv.get(), game.playerExp.get()]).toEqual([5200, 9, 30]);
  expect(showTipLayer.mock.calls).toEqual([['武将背包已满，请到邮件查收']]);
  // Larger than 32 bits can hold, so a conversion that cuts to an integer of that size would show
  // here.
  server.push(messages.PUSH_PLAYER_EXP_LV, { level: 9, exp: 5e9 });
  expect(game.playerExp.get()).toBe(5e9);
});

test('held totals are true at once, and shown in one step when the last holder lets go', () => {
  const shown = vi.fn();
  const stop = game.playerLv.watch(shown);
  const [first, second] = [session.hold(), session.hold()];
  // Swallows the one error logged for the popup below. Its failure must not keep the watchers from
  // being told.
  vi.spyOn(console, 'error').mockImplementationOnce(() => {});
  session.whenNotHeld(() => {
    throw new Error('A popup that fails');
  });
  session.setPlayerLvAndExp(2, 0);
  session.setPlayerLvAndExp(3, 0);
  first();
  // Letting go twice counts once. Otherwise this would release the second holder's claim and show
  // the level too early.
  first();
  expect([game.playerLv.get(), shown.mock.calls]).toEqual([3, []]);
  second();
  stop();
  // One call with the new and the old value: the step from 1 to 3, with the 2 in between left out.
  expect(shown.mock.calls).toEqual([[3, 1]]);
});

test('what is derived from a held total gives nothing away either, whatever else changes meanwhile', () => {
  const summary = derived(() => `${game.playerLv.get()} ${map.battlePlay.get()}`);
  const shown: string[] = [];
  const stop = summary.watch((text) => shown.push(text));
  const letGo = session.hold();
  session.setPlayerLvAndExp(2, 0);
  map.battlePlay.set(true);
  // Asking directly during the hold gives the old level too, although `playerLv.get()` itself
  // would already say 2. The change of `battlePlay` comes through at once.
  shown.push(summary.get());
  letGo();
  stop();
  expect(shown).toEqual(['1 true', '1 true', '2 true']);
});

test('only a stage in another city changes the big map; an unknown one changes nothing', () => {
  // The unknown stage in the middle logs an error, which is kept out of the test output.
  vi.spyOn(console, 'error').mockImplementationOnce(() => {});
  const after = (stage: number) => {
    session.setCurMapId(stage);
    return [map.curMap.get(), map.changeBigMap.get()];
  };
  // The calls run in order and build on each other: 999999 leaves 1015 in place, so 1021 is
  // compared with the city of 1015.
  expect([after(1015), after(999999), after(1021)]).toEqual([
    [1015, false],
    [1015, false],
    [1021, true],
  ]);
});

test('chat keeps 49 lines, does not double what the history repeats, and forgets the alliance with its lines', () => {
  const line = (number: number, channel = 3) => ({ channel, pid: 1, pname: 'a', text: String(number) });
  server.push(messages.PUSH_CHAT, { line: line(2) });
  server.reply(messages.CMD_CHAT_LIST, { lines: [line(1), line(2)] });
  expect(chatList.gang.get()).toEqual([line(1), line(2)]);
  for (let number = 3; number <= 51; number++) session.readChat(line(number));
  expect([chatList.gang.get().length, chatList.gang.get()[0]]).toEqual([49, line(3)]);
  // `times` is how often the text rolls by, so one line makes three entries. It lights no dot of
  // its own.
  session.readChat({ ...line(0, CHAT_TYPE.TYPE_ROLLMSG), times: 3 });
  expect([session.scrollTextArray.get().length, session.chatRedPoint.get()]).toEqual([3, { 3: true }]);
  // A gang record without an id means no alliance, which empties its chat and puts out its dot.
  session.setGangData({});
  expect([chatList.gang.get(), session.chatRedPoint.get()]).toEqual([[], { 3: false }]);
});

test('pushes ahead of the login record outlive it, unless it knows better', () => {
  // From here pushes are kept back until `loadGameData` releases them, after its reset and before
  // it writes the record.
  holdPushes();
  server.push(messages.PUSH_TIP, { id: 12, record: { display: true } });
  server.push(messages.CMD_ACT_OPEN, { type: 5, open: true });
  server.push(messages.PUSH_PLAYER_EXP_LV, { level: 9, exp: 0 });
  loadGameData(record);
  expect([TipRedPoints.get(), session.ActStatus.get()]).toEqual([{ 12: { display: true } }, { 5: true }]);
  // The pushed level 9 was applied first and then overwritten by the record.
  expect(game.playerLv.get()).toBe(record.level);
});

test('a refused chat history still shows the last line of the world', () => {
  const line = { channel: CHAT_TYPE.TYPE_WORLD, pid: 1, pname: 'a', text: 'b' };
  session.readChat(line);
  // The refusal brings no lines, so the latest one must come from what was read before.
  server.reply(messages.CMD_CHAT_LIST, 'failed');
  expect(session.latestChat.get()).toEqual(line);
});
