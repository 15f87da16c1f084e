/*
 * Checks the contest screens in a browser against a fake server: hubs, standings, lists of matches
 * and the group stage. A test usually sets up the server, opens a screen, hands it replies and
 * then reads labels, toasts or the requests still unanswered. Requests that have had their reply
 * no longer show up in `server.requests`, so the order of taps and replies matters for the
 * expected lists. Many tests move the server clock or let time pass to reach the end of a phase.
 */
import { beforeEach, expect, test } from 'vitest';
import { DAY, getTimeNow, HOUR, SECOND, setServerTime } from '@/core/clock';
import { Command, command } from '@/core/net';
import { range } from '@/core/numbers';
import { fakeServer } from '@/session/line/testing';
import { goTo, popUp } from '@/ui/kit/navigation';
import { freshGame, opened, pass, saidAtOnce, screenNames, tap, toasts } from '@/ui/testing';
import type { Match, SeasonInfo } from './messages';
import * as messages from './messages';

/**
 * The code doubles as the name, so one letter identifies a player; the rest are plain values that
 * the tests do not depend on.
 */
const card = (code: string) => ({ code, name: code, head: '', vip: 0, sid: 1, fight: 1, fans: 0 });
/**
 * The match gets its identifier from stage and left player, which keeps two matches of one player
 * apart. Leaving out the record makes it a match still to be fought.
 */
const match = (state: string, left: string, right: string, record?: string): Match => ({
  state,
  vscode: `${state}-${left}`,
  p1: card(left),
  p2: card(right),
  record,
});

/** By group: all have a winner, and the first group's has the title. */
const LAST_WINS = [3, 0, 1, 0, 2, 0, 1, 0];
/**
 * Each number in `wins` becomes the winner of one group: [0, 2] gives group 1 no win and group 2
 * two. The phase ends an hour from now unless a test overrides the time.
 */
const seasonIn = (state: string, wins: number[] = [], playerstate = 0): SeasonInfo => ({
  state,
  playerstate,
  round: 1,
  totalround: 4,
  time: getTimeNow() + HOUR,
  areaInfo: '',
  groupsInfo: wins.map((state, index) => ({ group: index + 1, player: card(`p${index + 1}`), state })),
});

/**
 * The fake server is set up before the hub opens, so that it receives the hub's first request and
 * the reply has something to answer.
 */
function hubShowing(info: SeasonInfo) {
  const server = fakeServer();
  const hub = opened(goTo('TXDYMainLayer'));
  server.reply(messages.CMD_TXDY_MAIN_INFO, { info });
  return { server, hub };
}

beforeEach(freshGame);

/**
 * Names of single groups, then of neighbouring pairs, then of the two halves; a line that is not
 * shown is left out of the comparison.
 */
const LINES = [...range(1, 8).map((group) => `0${group}`), '012', '034', '056', '078', 'l', 'r'];

// Expected are the visible lines with their alpha. In the finals with [2, 0, 1, 1], group 1 has
// won twice and lights `01` and `012` fully, while groups 3 and 4 stopped after one win and keep
// theirs at 0.3. In the quarter-finals a win draws nothing yet. In the off-season, three wins
// carry group 7 through `07` and `078` to `r`.
test.each([
  ['quarter', [1, 0, 0, 0, 0, 0, 0, 0], {}],
  ['semi', [1, 0, 0, 1, 0, 0, 0, 0], { '01': 1, '04': 1 }],
  ['finals', [2, 0, 1, 1, 0, 0, 0, 0], { '01': 1, '012': 1, '03': 0.3, '04': 0.3 }],
  ['offseason', [0, 2, 1, 0, 0, 0, 3, 0], { '02': 0.3, '012': 0.3, '03': 0.3, '07': 1, '078': 1, r: 1 }],
  ['offseason', [0, 0, 0, 0, 0, 0, 0, 0], {}],
])('the lines of the bracket in %s with the wins %j', (state, wins, expected) => {
  const { hub } = hubShowing(seasonIn(state, wins));
  const shown = LINES.flatMap((name) => {
    const line = hub.bracket.find(`img_line${name}`);
    return line?.visible ? [[name, line.alpha]] : [];
  });
  expect(Object.fromEntries(shown)).toEqual(expected);
});

test.each([
  ['TXDYMainLayer', messages.CMD_TXDY_MAIN_INFO],
  ['QFZBMainLayer', messages.CMD_QFZB_MAIN_INFO],
] as const)(
  'at each opening %s shows its doors at once, and says nothing of the contest before its answer',
  (hub, main) => {
    // The second visit matters: by then an earlier answer has been received, and it must not be
    // shown before the new one.
    for (let visit = 1; visit <= 2; visit++) {
      const server = fakeServer();
      const answer = () => server.reply(main, { info: seasonIn('offseason', LAST_WINS) });
      expect(saidAtOnce(goTo(hub), answer)).toContain('历届霸主');
    }
  },
);

// The same number means different things by state: 1 opens the entry in `group`, but has no effect
// in `offseason`. An undefined standing means that the status plate is hidden.
test.each([
  ['group', 0, false, undefined],
  ['group', 1, true, undefined],
  ['set', 0, false, '未参赛'],
  ['quarter', 0, false, '已淘汰'],
  ['finals', 2, false, '恭喜主公晋级决赛！'],
  ['offseason', 1, false, undefined],
])("the hub's foot in %s with the standing %i", (state, playerstate, offersEntry, standing) => {
  const { hub } = hubShowing(seasonIn(state, [], playerstate));
  expect([hub.btn_enter.visible, hub.img_status.visible ? hub.lab_rank.text : undefined]).toEqual([
    offersEntry,
    standing,
  ]);
});

// The clock jumps a day while only five seconds of ticks pass. A countdown that subtracted ticks
// would still show almost an hour.
test('the countdown keeps to the clock when ticks are missed', () => {
  const { hub } = hubShowing(seasonIn('semi'));
  setServerTime(getTimeNow() + DAY);
  pass(5000);
  expect(hub.phaseLine.lab_time.text).toBe('00:00:00');
});

// The end passes with no request from the hub; the next phase is then delivered unasked, and the
// heading must follow it.
test('at the end of its countdown a hub asks nothing, but hears of the next phase', () => {
  const { server, hub } = hubShowing({ ...seasonIn('quarter'), time: getTimeNow() + 3 * SECOND });
  setServerTime(getTimeNow() + 4 * SECOND);
  pass(5000);
  expect([hub.phaseLine.lab_time.text, server.requests(messages.CMD_TXDY_MAIN_INFO)]).toEqual(['00:00:00', []]);
  server.reply(messages.CMD_TXDY_MAIN_INFO, { info: seasonIn('semi') });
  expect(hub.phaseLine.lab_info1.text).toBe('距淘汰赛4强开始:');
});

// The hub's reply arrives while the group screen is open, which shows that the countdown follows
// the shared season. Two texts are allowed at first because a second may turn over during the
// test.
test('the group stage counts down to the end of its round, not to the next', () => {
  const { server } = hubShowing({ ...seasonIn('set'), time: getTimeNow() + HOUR });
  const { lab_overtime } = opened(popUp('TXDYXiaoZuLayer'));
  const during = lab_overtime.text;
  server.reply(messages.CMD_TXDY_MAIN_INFO, { info: seasonIn('group') });
  expect([during, lab_overtime.text]).toEqual([
    expect.stringMatching(/^距离结束:(01:00:00|00:59:59)$/),
    '距离结束:00:00:00',
  ]);
});

test('before the first season the hub tells the time left and closes', () => {
  // The spare half hour keeps the text at two days and zero hours, even if a moment passes before
  // it is read.
  const { hub } = hubShowing({ ...seasonIn('prepare'), time: getTimeNow() + 2 * DAY + HOUR / 2 });
  expect([toasts(), hub.closing]).toEqual([[expect.stringMatching(/^尚未开启，倒计时 2天00:/)], true]);
});

/** As another server may answer, which knows refusals of its own. */
const MAIN_INFO_ELSEWHERE = command(Command.CMD_QFZB_MAIN_INFO, {
  outcomes: { failed: 0, unheardOf: 4, serverAbsent: 5 },
});

// An outcome the hub has no words for is told like a plain failure and leaves it open; the absent
// server has its own text and closes the hub.
test.each([
  ['failed', '数据错误', false],
  ['unheardOf', '数据错误', false],
  ['serverAbsent', '服务器没有参与比赛', true],
] as const)('a hub is refused: %s', (outcome, text, closes) => {
  const server = fakeServer();
  const hub = opened(goTo('QFZBMainLayer'));
  server.reply(MAIN_INFO_ELSEWHERE, outcome);
  expect([toasts(), hub.closing]).toEqual([[text], closes]);
});

// The player belongs to group 7 throughout, so the footnote shows his rank there and is empty for
// group 8.
test('the standings step from the group last shown, and not beyond the eighth', () => {
  const server = fakeServer();
  const screen = opened(goTo('TXDYSaiKuangLayer', seasonIn('set')));
  const show = (listgroup: number) =>
    server.reply(messages.CMD_TXDY_XZS_RANK, { info: { listgroup, group: 7, rank: 2, list: [] } });
  const asked = () => server.requests(messages.CMD_TXDY_XZS_RANK).map(({ group }) => group);
  expect(asked()).toEqual([0]);
  show(7);
  expect(screen.lab_status.text).toBe('你当前是第2名');
  tap(screen.btn_right);
  server.reply(messages.CMD_TXDY_XZS_RANK, 'closed');
  // The step to 8 was refused, so this tap has to ask for 8 again.
  tap(screen.btn_right);
  expect(asked()).toEqual([8]);
  show(8);
  // From the last group a tap must send nothing.
  tap(screen.btn_right);
  expect(asked()).toEqual([]);
  expect(screen.lab_status.text).toBe('');
});

// Player `a` stands on the left of both matches and the reply names only him. Searching by player
// would stamp the quarter-final; the cheer was for the semi-final.
test('a cheer is stamped on its own match, not on an earlier one of the same player', () => {
  const server = fakeServer();
  const { list } = opened(goTo('TXDYXiaZhuLayer')).list_array;
  const info = [match('quarter', 'a', 'b', 'fought'), match('semi', 'a', 'c')];
  server.reply(messages.CMD_TXDY_TTS_INFO, { info: { info } });
  tap(list.cellAt(1)?.img_bg_l.btn_bet);
  server.reply(messages.CMD_TXDY_TTS_BET, { info: { pcode: 'a', fans: 1, fan: 1 } });
  expect([0, 1].map((index) => list.cellAt(index)?.img_bg_l.img_bet.visible)).toEqual([false, true]);
  // A cheer for the left player also takes away the right one's button.
  expect(list.cellAt(1)?.img_bg_r.btn_bet.visible).toBe(false);
});

test('the all-server matches stand latest stage first, without those of no known stage', () => {
  const server = fakeServer();
  const { list } = opened(goTo('QFZBXiaZhuLayer', 4)).list_array;
  // Sent out of order on purpose, with one unknown stage in the middle: two cells remain, the
  // finals first, and the third is undefined.
  const info = [match('final16', 'a', 'b'), match('friendly', 'c', 'd'), match('finals', 'e', 'f')];
  server.reply(messages.CMD_QFZB_TTS_INFO, { info: { info } });
  const cells = [0, 1, 2].map((index) => list.cellAt(index));
  expect(cells.map((cell) => cell?.lab_title.text)).toEqual(['决赛', '16强赛', undefined]);
  expect(cells[1]?.img_bg_l.btn_bet.fot_price.value).toBe('25万');
});

test('an open list of matches is asked for anew with the next phase', () => {
  const server = fakeServer();
  goTo('TXDYXiaZhuLayer');
  server.reply(messages.CMD_TXDY_TTS_INFO, { info: { info: [match('quarter', 'a', 'b')] } });
  server.reply(messages.CMD_TXDY_MAIN_INFO, { info: seasonIn('semi') });
  // Gives a request that does not go out at once the time to be sent.
  pass(1000);
  expect(server.requests(messages.CMD_TXDY_TTS_INFO)).toHaveLength(1);
});

// A refusal shows its toast over the same screen. No new group data is asked for, as that happens
// only after a fight.
test('a refused challenge opens nothing and asks nothing more', () => {
  const server = fakeServer();
  const screen = opened(goTo('TXDYXiaoZuLayer'));
  const vs = [{ ...card('a'), level: 70, score: 0 }];
  // With four refreshes made the next is no longer free, and rank 0 reads as unranked.
  server.reply(messages.CMD_TXDY_XZS_INFO, { info: { rank: 0, score: 0, times: 10, refreshtimes: 4, vs } });
  expect([screen.lab_selfRank.text, screen.img_free.visible]).toEqual(['我的排行:未上榜', false]);
  tap(screen.list_array.cellAt(0)?.btn_fight);
  server.reply(messages.CMD_TXDY_XZS_FIGHT, 'noAttempts');
  expect([toasts(), screenNames()]).toEqual([['没有次数了'], ['TXDYXiaoZuLayer', 'TipLayer']]);
  expect(server.requests(messages.CMD_TXDY_XZS_INFO)).toEqual([]);
});

test('a double tap buys one refresh, and a refusal is told', () => {
  const server = fakeServer();
  const { btn_refresh } = opened(goTo('TXDYXiaoZuLayer'));
  // Tapped before any group data has arrived, so the refresh does not depend on it.
  tap(btn_refresh);
  tap(btn_refresh);
  expect(server.requests(messages.CMD_TXDY_XZS_FLUSH)).toHaveLength(1);
  server.reply(messages.CMD_TXDY_XZS_FLUSH, 'noDiamonds');
  // The refusal has freed the button again, so this tap sends a new request.
  tap(btn_refresh);
  expect([toasts(), server.requests(messages.CMD_TXDY_XZS_FLUSH).length]).toEqual([['金币不够了'], 1]);
});
