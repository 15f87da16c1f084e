/*
 * Checks how login, start and queue behave when answers are refused, doubled or lost, or when the
 * line breaks. The first tests talk to fakeServer in whole messages. The later ones use
 * channelPlayer, which puts the web manager on a hand-driven socket and decodes the frames it
 * sends, so that the order of requests across several lines can be compared.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { giveFeedbackThrough } from '@/core/feedback';
import { decodeRequestFrame, encodeServerMessage, UNASKED } from '@/core/net/frames';
import { readRequest, writeServerBody } from '@/core/net/messages';
import { AnnounceStr } from '@/session';
import { createWebManager } from '@/session/line/connection';
import { fakeServer } from '@/session/line/testing';
import type { SocketEvents } from '@/session/line/webManager';
import { type AccountLogin, beginEntry, enterServer, logInAccount, queuePlace, quitQueue } from './entry';
import { ACCOUNT_TYPE, CMD_ACCOUNT_LOGIN, CMD_ACCOUNT_QUIT_QUEEN, CMD_ACCOUNT_START } from './messages';
import { serverLists } from './servers';

// The tests step through waits of up to ten seconds by hand, so no real time passes.
beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

test('start is asked for once; a refusal that lists no servers is still told, and ends the queue', () => {
  const server = fakeServer();
  const showTipLayer = vi.fn();
  // Both replies carry the same message, but only one tip is expected: being queued shows the
  // place and tells nothing.
  const answer = { sid: 3, servers: [], message: '今日已满', place: 8 };
  giveFeedbackThrough({ showTipLayer });
  enterServer(3);
  enterServer(3);
  expect(server.requests(CMD_ACCOUNT_START)).toHaveLength(1);
  server.reply(CMD_ACCOUNT_START, { ...answer, outcome: 'queued' });
  expect(queuePlace.get()).toBe(8);
  server.reply(CMD_ACCOUNT_START, { ...answer, outcome: 'maintenance' });
  expect([queuePlace.get(), showTipLayer.mock.calls]).toEqual([undefined, [['今日已满']]]);
});

// Both answers come with empty texts. The start is then told as a tip and the login as a restart
// prompt, each with the standard words, and the empty announcement must not replace the one
// already set.
test('a server under maintenance that says nothing is spoken for, and the announcement stands', () => {
  AnnounceStr.set('公告');
  const server = fakeServer();
  const [showTipLayer, showRestartPrompt] = [vi.fn(), vi.fn()];
  giveFeedbackThrough({ showTipLayer, showRestartPrompt, closeWaitingLayer() {}, closeBuyWaitingLayer() {} });
  enterServer(3);
  server.reply(CMD_ACCOUNT_START, { outcome: 'maintenance', sid: 3, servers: [], message: '', place: 0 });
  server.reply(CMD_ACCOUNT_LOGIN, { outcome: 'maintenance', message: '', announcement: '' });
  expect([showTipLayer.mock.calls, showRestartPrompt.mock.calls]).toEqual([[['服务器维护中']], [['服务器维护中']]]);
  expect(AnnounceStr.get()).toBe('公告');
});

test('the queue is left where it said that the player stands', () => {
  const server = fakeServer();
  enterServer(3);
  // The player asked for 3 but is queued at 12. The second answer, with 13, must not change that:
  // the request to quit names 12.
  for (const sid of [12, 13])
    server.reply(CMD_ACCOUNT_START, { outcome: 'queued', sid, servers: [], message: '', place: 8 });
  quitQueue();
  expect([server.requests(CMD_ACCOUNT_QUIT_QUEEN), queuePlace.get()]).toEqual([[{ sid: 12 }], undefined]);
});

test('a start whose answer is lost can be asked for again, but not from the queue', () => {
  const server = fakeServer();
  const starts = () => server.requests(CMD_ACCOUNT_START).map(({ sid }) => sid);
  enterServer(3);
  // After ten seconds without an answer the start counts as lost, and 4 may be asked for.
  vi.advanceTimersByTime(10_000);
  enterServer(4);
  expect(starts()).toEqual([3, 4]);
  server.reply(CMD_ACCOUNT_START, { outcome: 'queued', sid: 4, servers: [], message: '', place: 8 });
  // The same wait while queued frees nothing: the last enterServer adds no request.
  vi.advanceTimersByTime(10_000);
  enterServer(4);
  expect(starts()).toEqual([4]);
});

/** The login server behind real frames, for a player whose channel vouches for him with a new code each time. */
function channelPlayer() {
  vi.spyOn(console, 'log').mockImplementation(() => {});
  // Codes of logins are strings and sids of starts are numbers, so this one list shows the order
  // of both.
  const sent: (string | number)[] = [];
  // Replaced whenever a socket is opened, so open, accept and loseLine act on the newest line.
  let line: SocketEvents | undefined;
  let codes = 0;
  // Each call gives a new code, so an old one that is sent again would show up as a repeat.
  const word = async () => ({ code: `code ${++codes}` });
  createWebManager({
    openSocket(_address, events) {
      line = events;
      return {
        close() {},
        send(frame) {
          const { header, body } = decodeRequestFrame(frame);
          // Whatever is not a start is read as a login, so tests with this player must cause no
          // other requests.
          if (header.id === CMD_ACCOUNT_START.id) sent.push(Number(readRequest(body, CMD_ACCOUNT_START)?.sid));
          else sent.push((readRequest(body, CMD_ACCOUNT_LOGIN) as AccountLogin).channelData.code as string);
        },
      };
    },
  });
  beginEntry({ isPlaying: () => false, onEntryGranted() {}, closeScenes() {}, enterGame() {} });
  return {
    sent,
    open: () => line?.onOpen(),
    async logIn() {
      const names = { userName: '', passWord: '', channel: 'WX', channel2: 'WX', sdkVersion: 'WX', inviteId: '0' };
      const request = { ...names, language: 'cn', accountType: ACCOUNT_TYPE.ACCOUNT, channelData: await word() };
      logInAccount(request, () => {}, { askChannel: word });
    },
    accept(entered: number[] = []) {
      const lists = { recommended: [], entered, servers: [] };
      const account = { userId: 1, userName: 'a', passWord: 'b', isNew: 0, message: '', announcement: '', ...lists };
      const header = { id: CMD_ACCOUNT_LOGIN.id, count: UNASKED, time: 0, key: 0 };
      line?.onMessage(
        encodeServerMessage(header, (to) => writeServerBody(to, CMD_ACCOUNT_LOGIN, { outcome: 'done', ...account })),
      );
    },
    // Breaks the line after five seconds, runs meanwhile while there is none, and then opens the
    // socket that has been made within the next half second. The last 100 ms let the channel's
    // word arrive and the requests go out.
    async loseLine(meanwhile = () => {}) {
      await vi.advanceTimersByTimeAsync(5000);
      line?.onClose('');
      meanwhile();
      await vi.advanceTimersByTimeAsync(500);
      line?.onOpen();
      await vi.advanceTimersByTimeAsync(100);
    },
  };
}

test('the server that was entered last comes first', async () => {
  const player = channelPlayer();
  player.open();
  await player.logIn();
  player.accept([3, 1]);
  // The server sends the entered ones with the latest at the end, so 3, 1 becomes 1, 3.
  expect(serverLists.get().loginServers).toEqual([1, 3]);
});

test("on a new line the channel's old word is not repeated: it is asked anew once the player goes on", async () => {
  giveFeedbackThrough({ showWaitingLayer() {}, closeWaitingLayer() {}, closeBuyWaitingLayer() {} });
  const player = channelPlayer();
  // Logs in before the line is open; the request has to wait and still go out once.
  await player.logIn();
  player.open();
  player.accept();
  await player.loseLine();
  await player.loseLine();
  // Two new lines have come, but the player has asked for nothing, so no second code was used.
  expect(player.sent).toEqual(['code 1']);
  enterServer(3);
  await vi.advanceTimersByTimeAsync(100);
  // The new login must go out before the start.
  expect(player.sent).toEqual(['code 1', 'code 2', 3]);
  // In the queue he still wants to go on.
  await player.loseLine();
  // The first three entries are checked above; the new line adds a fresh code and the same start
  // again.
  expect(player.sent.slice(3)).toEqual(['code 3', 3]);
});

test('a login whose line broke before the answer goes on by itself, and so does a start on the dead line', async () => {
  giveFeedbackThrough({ showWaitingLayer() {}, closeWaitingLayer() {}, closeBuyWaitingLayer() {} });
  const player = channelPlayer();
  player.open();
  await player.logIn();
  await player.loseLine();
  expect(player.sent).toEqual(['code 1', 'code 2']);
  player.accept();
  // The start is asked for while there is no line, and must follow the new login on the next one.
  await player.loseLine(() => enterServer(3));
  expect(player.sent.slice(2)).toEqual(['code 3', 3]);
});
