/*
 * Plays the contest screens against a fake server: each test opens a screen, answers its requests
 * by hand, taps and then reads what was sent or shown. Besides the arena it covers the
 * tournament's ladder, duel, hub and overlord ranking, which partly share the same ladder and
 * frame. Replies and the passing of time are explicit, so their order in each test is part of what
 * is tested.
 */
import { beforeEach, expect, test } from 'vitest';
import { getTimeNow, HOUR, setServerTime, startOfServerDay } from '@/core/clock';
import { jingjichangmianfeicishu, jingjichangmianfeishuaxin } from '@/core/formulas/limits';
import { range } from '@/core/numbers';
import { res } from '@/core/res';
import { getJsonDataById } from '@/core/tables';
import { gameData } from '@/session';
import { fakeServer } from '@/session/line/testing';
import { goTo } from '@/ui/kit/navigation';
import { layerIsInStage } from '@/ui/screens';
import { freshGame, opened, pass, screenNames, tap, toasts } from '@/ui/testing';
import { Ladder, rowsInSight } from './Ladder';
import { ARENA_INFO, ARENA_REFRESH, CMD_ARENA_FIGHT, ROW_FLAG } from './messages';
import * as messages from './tournament/messages';

const HERO = 1522511;
/**
 * Carries fields for several kinds of row at once, so each test only adds what it depends on, such
 * as the rank, flag or code.
 */
const SOMEBODY = { name: '某', level: 80, sid: 1, head: '', offical: 0, vip: 0, viplv: 0, fight: 1, power: 1 };
const OPENING_MS = 600;

beforeEach(async () => {
  await freshGame();
  // Gives the player VIP level 10, so the limits on purchases come from that row of the table. The
  // lookup's null is turned into undefined for the store.
  gameData.game.playerVipData.set(getJsonDataById(res.Json.JSON_VipData, 'viplv', 10) ?? undefined);
});

test('the arena sells attempts in place of a fight when none is left, and closes when the level is too low', () => {
  const server = fakeServer();
  const arena = opened(goTo('ArenaLayer'));
  // Gives rank 7 with flag 3 and rank 8 with flag 1. The second is the player's own, as myrank is
  // 8, so cell 0 below is an opponent.
  const rankinfo = [3, 1].map((flag, at) => ({
    ...SOMEBODY,
    flag,
    rank: at + 7,
    code: '',
    besthero: { heroid: HERO },
  }));
  const counts = { used_battle_times: 5, buyed_battle_times: 0, used_refresh_times: 0, buyed_refresh_times: 0 };
  server.reply(ARENA_INFO, { record: { myrank: 8, mybestrank: 8, ...counts, rankinfo } });
  tap(arena.lst_heros.cellAt(0)?.btn_fight);
  pass(OPENING_MS);
  // Both halves count: no fight may have been sent, and the purchase dialog must lie on top of the
  // arena.
  expect([server.requests(CMD_ARENA_FIGHT), screenNames()]).toEqual([[], ['ArenaLayer', 'AddTimesLayer']]);
  layerIsInStage('AddTimesLayer')?.close();
  pass(OPENING_MS);
  // No refresh has been used yet, so this tap sends the request at once instead of asking about a
  // purchase.
  tap(arena.btn_refresh);
  server.reply(ARENA_REFRESH, 'levelTooLow');
  expect([toasts(), arena.closing]).toEqual([['等级不足'], true]);
});

test('a fight and a refresh that were bought in the arena can be used', () => {
  const server = fakeServer();
  const arena = opened(goTo('ArenaLayer'));
  // The free allowance is read from the same formulas that the screen uses, so the test holds
  // whatever their values are. All free ones are used and one of each is bought, which leaves
  // exactly one fight and one refresh.
  const used = { used_battle_times: jingjichangmianfeicishu(), used_refresh_times: jingjichangmianfeishuaxin() };
  const bought = { buyed_battle_times: 1, buyed_refresh_times: 1 };
  const rankinfo = [{ ...SOMEBODY, rank: 7, flag: ROW_FLAG.challenge, code: '', besthero: { heroid: HERO } }];
  server.reply(ARENA_INFO, { record: { myrank: 8, mybestrank: 8, ...used, ...bought, rankinfo } });
  tap(arena.btn_refresh);
  expect(server.requests(ARENA_REFRESH)).toHaveLength(1);
  // The refresh is answered with a failure, so the rows stay as they were for the fight that
  // follows.
  server.reply(ARENA_REFRESH, 'failed');
  tap(arena.lst_heros.cellAt(0)?.btn_fight);
  expect(server.requests(CMD_ARENA_FIGHT)).toEqual([{ rank: 7 }]);
});

// The rows chosen reach both ends of the clamp: for 0 the slice is 0 to 4, for 5 it is 3 to 7, and
// for 7 and 9 alike 5 to 9.
test.each([0, 3, 5, 7, 9])('the figures fetched ahead are those in sight when the player stands in row %d', (own) => {
  const rows = range(0, 9).map((at) => ({ ...SOMEBODY, rank: at + 1, flag: at === own ? 1 : 2, hero: HERO, act() {} }));
  const ladder = new Ladder();
  ladder.show(rows);
  // Every cell the ladder really made must be among the predicted rows. The prediction may name a
  // row too many, but not miss one.
  expect(rowsInSight(rows)).toEqual(expect.arrayContaining(rows.filter((_, at) => ladder.cellAt(at))));
  expect(ladder.cellAt(own)).toBeDefined();
  // This ladder was never put into a screen, so the test has to destroy it itself.
  ladder.destroy();
});

test('the ladder leads back to the player when he opens the log, and after a fight that he has lost', () => {
  const server = fakeServer();
  const rankinfo = range(1, 10).map((rank) => ({
    ...SOMEBODY,
    rank,
    code: `p${rank}`,
    pid: rank,
    besthero: { heroid: HERO },
    flag: rank === 9 ? 1 : 2,
  }));
  const counts = { used_battle_times: 0, buyed_battle_times: 0, used_refresh_times: 0, buyed_refresh_times: 0 };
  // The same standing is sent twice. As the rank doesn't change the second time, the arena's watch
  // on the record won't scroll, and only the listener that looks for an open log can bring the
  // ladder back.
  const standing = () => server.reply(ARENA_INFO, { record: { myrank: 9, mybestrank: 9, ...counts, rankinfo } });
  const arena = opened(goTo('ArenaLayer'));
  standing();
  const placeOf = ({ lst_heros }: { lst_heros: Ladder }) => lst_heros.scrollY;
  const found = placeOf(arena);
  // Moves away from the player first; otherwise the ladder would be in the right place without
  // having done anything.
  arena.lst_heros.scrollToIndex(0);
  tap(arena.btn_log);
  standing();
  expect([found > 0, placeOf(arena)]).toEqual([true, found]);

  const ladder = opened(goTo('SwdkLayer'));
  const array = rankinfo.map((row) => ({ ...row, besthero: '' }));
  const info = { info: { rank: 9, array }, attempts: { num: 3, buy: 0 } };
  server.reply(messages.CMD_SW_INFO, info);
  pass(500);
  ladder.lst_heros.scrollToIndex(0);
  pass(100);
  tap(ladder.lst_heros.cellAt(0)?.btn_fight);
  server.reply(messages.CMD_SW_FIGHT, { outcome: 'lost', script: undefined, rewards: [], updates: [] } as never);
  // The tournament's standing arrives again after the lost fight, with the rank still 9.
  server.reply(messages.CMD_SW_INFO, info);
  pass(500);
  // The tournament has the same ten rows with the player at index 8, so its scroll position can be
  // compared with the arena's directly.
  expect(placeOf(ladder)).toBe(found);
});

test('after a sweep the count of 0 is not sent, for it would mean a challenge', () => {
  const server = fakeServer();
  const ladder = opened(goTo('SwdkLayer'));
  // The player holds rank 1, so the row below him, p2, is one he may sweep.
  const array = [1, 2].map((rank) => ({ ...SOMEBODY, rank, pid: rank, code: `p${rank}` }));
  server.reply(messages.CMD_SW_INFO, { info: { rank: 1, array }, attempts: { num: 3, buy: 0 } });
  tap(ladder.lst_heros.cellAt(1)?.btn_fight);
  const dialog = opened(layerIsInStage('SwdkAddTimesLayer'));
  tap(dialog.btn_buy);
  expect(server.requests(messages.CMD_SW_FIGHT)).toEqual([{ opponent: 'p2', sweeps: 1 }]);
  server.reply(messages.CMD_SW_FIGHT, { outcome: 'won', attempts: { num: 2, buy: 0 }, rewards: [], updates: [] });
  pass(1000);
  tap(dialog.btn_buy);
  // The second tap comes after the first sweep was answered and sends nothing, while the ladder
  // behind the dialog already shows the 2 attempts from the reply. Answered requests are no longer
  // listed, so an empty list means that no new one went out.
  expect([server.requests(messages.CMD_SW_FIGHT), ladder.attempts.lab_times.text]).toEqual([[], '2/10']);
});

test('a duel greys only whom it beat, and a refused one still corrects the attempts', () => {
  const server = fakeServer();
  gameData.game.playerLv.set(100);
  const duel = opened(goTo('YwdjLayer'));
  // Level and hero come as strings here, the hero as JSON, unlike in the arena's rows.
  const array = ['a', 'b'].map((code) => ({ ...SOMEBODY, code, level: '75', besthero: `{"heroid":${HERO}}` }));
  const info = { self: { rank: -1, score: 0 }, array };
  server.reply(messages.CMD_WF_BRAVE_INFO, { refreshTimes: 11, info, attempts: { num: 5, buy: 0 } });
  const cell = (index: number) => duel.lst_items.cellAt(index);
  expect([cell(0)?.lab_jifen.text, duel.btn_refresh.fot_price.value]).toEqual(['积分x35', '2']);
  tap(duel.check_skip);
  tap(cell(0)?.btn_fight);
  const won = { attempts: { num: 4, buy: 0 }, rewards: [], updates: [], rank: 9, score: 35 };
  server.reply(messages.CMD_WF_BRAVE_FIGHT, { outcome: 'won', ...won });
  pass(3000);
  // The beaten opponent's button no longer takes input. That the other one still does is shown by
  // the next tap, whose request the server can answer.
  expect([duel.lab_rank.text, cell(0)?.btn_fight.takesInput]).toEqual(['我的排行:9', false]);
  tap(cell(1)?.btn_fight);
  // The refusal carries attempts of its own, and these replace the 4 left by the win.
  server.reply(messages.CMD_WF_BRAVE_FIGHT, { outcome: 'noAttempts', attempts: { num: 0, buy: 0 } });
  expect([toasts(), duel.attempts.lab_times.text]).toEqual([['次数不足'], '0/10']);
});

test("the hub asks once when a stage turns, and its rewards show the place on the ladder, not the duel's", () => {
  const server = fakeServer();
  // A new day would have it ask once more.
  setServerTime(startOfServerDay(getTimeNow()) + 12 * HOUR);
  const hub = opened(goTo('BwdhMainLayer'));
  const turn = getTimeNow() + HOUR;
  // One stage ends at the very moment the other begins, so a single turn changes both.
  const valour = { bravestart: 0, braveend: turn, bravenextstart: turn + 50 * HOUR };
  const might = { godstart: turn, godend: turn + 24 * HOUR, godnextstart: turn + 168 * HOUR };
  const info = { curstate: 1, ...valour, ...might, score: 5, rank: 3, top: {} };
  const attempts = { num: 10, buy: 0 };
  server.reply(messages.CMD_WF_INFO, { info, worship: {}, valour: attempts, might: attempts });
  expect([hub.img_cup.visible, hub.img_yongwu.img_running.visible]).toEqual([true, true]);
  setServerTime(turn + 1);
  pass(5000);
  // The first request was answered and no longer counts, so a length of 1 means the turn caused
  // exactly one more, though five seconds have passed since.
  expect([server.requests(messages.CMD_WF_INFO).length, hub.img_shenwei.img_running.visible]).toEqual([1, true]);

  tap(hub.btn_reward);
  server.reply(messages.CMD_WF_RANK, { ranking: { self: { rank: 17, fight: 1, value: 5 }, rank: [] } });
  // The hub's own info says rank 3 and the ranking says 17; the reward page has to take the
  // latter.
  expect(opened(layerIsInStage('SwdkRankRewardLayer')).img_rank.ownLine.lab_selfRank.text).toBe('我的排名:17');
});

test("the overlords' champion has his whole power, as the rows below him have", () => {
  const server = fakeServer();
  const { stages } = opened(goTo('NumOneLayer'));
  // Both entrants have the same ten-digit power, so the champion's figure and the row's note must
  // agree, with no digit cut off or shortened.
  const entrant = { ...SOMEBODY, besthero: `{"heroid":${HERO}}`, fight: 1_234_567_890 };
  server.reply(messages.CMD_WF_SW_RANK, { ranking: { rank: [1, 2].map((rank) => ({ ...entrant, rank })) } });
  const row = stages.ranking.lst_rank.cellAt(0);
  expect([stages.champion?.power.fot_fight.value, row?.lab_note.text]).toEqual(['1234567890', '战力:1234567890']);
});
