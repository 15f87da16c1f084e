/*
 * Drives the connection through a socket that the tests hold themselves, so that they decide when
 * it opens, what arrives and when it breaks. `ask` puts a request into the queue of the line, the
 * queue sends it to the last entry of `sockets`, and `receive` hands back encoded bytes, which
 * `parseMsg` brings to the asker. Time is faked throughout, and each delay is exact to the
 * millisecond. The spinner and the prompt are mocks whose calls show whether taps are blocked and
 * whether the line was given up. Each test begins on an open login line without requests.
 */
import { afterEach, beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { getTimeNow } from '@/core/clock';
import { giveFeedbackThrough } from '@/core/feedback';
import { type CommandId, command, int32, part, silent } from '@/core/net';
import { decodeRequestFrame, encodeServerMessage, type Header, UNASKED } from '@/core/net/frames';
import { isOrderInDoubt, isOrderUnderWay } from '../doubt';
import { isSessionLoaded } from '../gameData';
import { type AskOptions, ask, IN_BACKGROUND, listen } from '.';
import { createWebManager, webManager } from './connection';
import { comesBelated, tellOutcomesThrough } from './dispatch';
import type { Destination, SocketEvents } from './webManager';

/**
 * `ECHO` is an order when a tap asks for it, so it blocks taps without limit until it is answered
 * or times out. `QUESTION` blocks them for two seconds at most once others are answered. `HELLO`
 * has an id below 2100 and therefore no time-out.
 */
const ECHO = command(2244, { request: { value: int32 }, outcomes: { done: [1, { value: int32 }], failed: 2 } });
const QUESTION = command(2245, { isQuestion: true, outcomes: { done: 1 } });
const HELLO = command(2000, { outcomes: { done: 1, failed: 2 } });

/**
 * Replaced sockets stay in the list, so a test can count the openings and let an old one report
 * late.
 */
let sockets: (SocketEvents & { sent: Header[] })[];
const popups = {
  showWaitingLayer: vi.fn(),
  closeWaitingLayer: vi.fn(),
  closeWaitingLayerIn: vi.fn(),
  showRestartPrompt: vi.fn(),
};

function socket() {
  const last = sockets.at(-1);
  if (!last) throw new Error('No socket was opened');
  return last;
}

/**
 * A game line asks `HELLO` whenever a socket opens, which takes count 1. A login line greets with
 * nothing, so there the first request of the test has count 1.
 */
function connect(kind: Destination['kind'] = 'login') {
  const greet = () => kind === 'game' && ask(HELLO, {});
  webManager?.changeConnect({ kind, address: kind, greet });
}

/**
 * The first value is the outcome and the fields follow: `receive({ count: 1 }, 1, 5)` answers the
 * first request with `done` and the value 5.
 */
function receive(header: Partial<Header>, ...values: number[]) {
  const whole = { id: ECHO.id, count: UNASKED, time: 0, key: 0, ...header };
  socket().onMessage(encodeServerMessage(whole, (to) => values.map((value) => to.writeInt(value))));
}

const sentIds = () => socket().sent.map(({ id }) => id);

beforeEach(() => {
  vi.useFakeTimers();
  vi.spyOn(console, 'log').mockImplementation(() => {});
  vi.clearAllMocks();
  giveFeedbackThrough(popups);
  sockets = [];
  createWebManager({
    openSocket(_address, events) {
      const sent: Header[] = [];
      sockets.push({ ...events, sent });
      return { send: (frame) => sent.push(decodeRequestFrame(frame).header), close() {} };
    },
  });
  connect();
  socket().onOpen();
});
afterEach(() => vi.useRealTimers());

// The first leaves at once and the others at 30, 60, 90 and 120 ms, so three are out at 89 ms and
// all five at 120.
test('a burst leaves one request every 30 ms, counted from 1', () => {
  for (let value = 0; value < 5; value++) ask(ECHO, { value });
  vi.advanceTimersByTime(89);
  expect(socket().sent).toHaveLength(3);
  vi.advanceTimersByTime(31);
  expect(socket().sent.map(({ count }) => count)).toEqual([1, 2, 3, 4, 5]);
});

// The new socket starts again at count 1, while the key stays 9, because a key of 0 does not
// overwrite it.
test('the last key that was not 0, and the clock, outlive the socket', () => {
  receive({ key: 7 });
  receive({ key: 9 });
  receive({ key: 0, time: 5000 });
  connect();
  socket().onOpen();
  ask(ECHO, { value: 1 });
  expect([socket().sent, getTimeNow()]).toEqual([[{ id: ECHO.id, count: 1, time: 5000, key: 9 }], 5000]);
});

/** Each step is `+a` (a asks), `-a` (a closes), `wait` (the time-out) or the count of a reply. Tells who heard which. */
function whoHears(steps: string) {
  // Each reply carries its serial number as its value, so `c1` means that c heard the first reply.
  const heard: string[] = [];
  const cancels = new Map<string, () => void>();
  let replies = 0;
  for (const step of steps.split(' ')) {
    // A letter must follow the sign, so `-1` does not close anybody but is the count of a reply.
    const [, sign, name = ''] = /^([+-])([a-z])$/.exec(step) ?? [];
    if (sign === '+')
      cancels.set(name, ask(ECHO, { value: 0 }, { done: ({ value }) => heard.push(name + value), failed: silent }));
    else if (sign === '-') cancels.get(name)?.();
    else if (step !== 'wait') receive({ count: Number(step) }, 1, ++replies);
    // 30 ms is one tick of the queue: each request has left before the next step, and can be
    // answered.
    vi.advanceTimersByTime(step === 'wait' ? 10000 : 30);
  }
  return heard.join(' ');
}

// In the row of the one who closed and is answered after all, b hears two replies though it asked
// once: the first, because a has closed, and then its own. The third reaches nobody.
test.each([
  ['by the count', '+a +b +c 3 1 2', 'c1 a2 b3'],
  ['by the count, though he has closed', '+a -a +b 1 2', 'b2'],
  ['by order without a count', '+a +b +c -1 0 -1', 'a1 b2 c3'],
  ["by order when the counts are the server's own", '+a 7 +b +c 3 4', 'a1 b2 c3'],
  ['past one who timed out, whose answer may still come', '+a wait +b 0 +c 0 0', 'b1 c2 a3'],
  ['past one who closed', '+a -a +b 0 +c 0 +d 0', 'b1 c2 d3'],
  ['in the end, when the one who closed is answered after all', '+a -a +b 0 0 0', 'b1 b2'],
  ['late, when nobody else waits', '+a wait 0', 'a1'],
])('a reply finds its asker %s', (_how, steps, heard) => expect(whoHears(steps)).toBe(heard));

test('a success belongs to the part that it names; a refusal may name none', () => {
  const heard: string[] = [];
  for (const selector of [0, 112, 113, 114]) {
    // 5 is an outcome that this client does not know.
    const info = part(2240, selector, { outcomes: { done: [1, { value: int32 }], claimed: 3, closed: 4 } });
    // Listeners belong to the module and not to the line, so this one would hear the messages of
    // later tests too.
    onTestFinished(listen(info, { done: () => heard.push(`state ${selector}`) }));
    ask(info, {}, { other: ({ outcome }) => heard.push(`${selector}: ${outcome}`) });
  }
  // The four requests leave at 0, 30, 60 and 90 ms, and only what has been sent can find its
  // asker.
  vi.advanceTimersByTime(200);
  // The first body names part 113, whose asker hears it before the listener. Part 99 was never
  // asked for, so nobody hears the second, and it uses up no asker. The third names 114. The last
  // two name no part and go to the oldest still waiting, 0 and then 112.
  for (const body of [[1, 113, 5], [1, 99, 5], [3, 114], [4], [5]]) receive({ id: 2240, count: 0 }, ...body);
  expect(heard).toEqual(['113: done', 'state 113', '114: claimed', '0: closed', '112: ']);
});

// Time-outs begin at id 2100. 2140 and 2141 lie above it but are exempt, as payments are.
test.each<[CommandId, boolean]>([
  [2019, false],
  [2100, true],
  [2140, false],
  [2141, false],
  [6001, true],
])('the wait for %i times out: %s', (id, timesOut) => {
  // Even empty `outcomes` mean that an answer is due; without them no spinner would be shown.
  ask(command(id, { outcomes: {} }), {});
  expect(popups.showWaitingLayer).toHaveBeenCalledWith(false, timesOut);
});

test('pushes and idle waves leave the spinner; on the way into a game only the login closes it', () => {
  receive({ id: 2002 }, 99);
  receive({ id: 2158 });
  connect('game');
  socket().onOpen();
  // On the way into a game `IsLogin` holds the spinner, whatever other answer comes, until the id
  // of `HELLO` arrives.
  receive({ id: ECHO.id });
  expect(popups.closeWaitingLayer).not.toHaveBeenCalled();
  receive({ id: HELLO.id });
  expect(popups.closeWaitingLayer).toHaveBeenCalledOnce();
});

test('taps stay blocked until the order is answered or counts as lost, whatever else is answered meanwhile', () => {
  const closes = () => popups.closeWaitingLayer.mock.calls.length;
  ask(ECHO, { value: 1 });
  // Counts run over all requests, so the order has count 1, these two questions have 2 and 3, and
  // the last question of the test has 8.
  ask(QUESTION, {}, {}, IN_BACKGROUND);
  ask(QUESTION, {}, {}, { byItself: true });
  vi.advanceTimersByTime(100);
  receive({ id: QUESTION.id, count: 2 }, 1);
  receive({ id: QUESTION.id, count: 3 }, 1);
  expect(closes()).toBe(0);
  receive({ count: 1 }, 1, 1);
  expect(closes()).toBe(1);
  ask(ECHO, { value: 2 });
  // The order is past its time-out by now and no longer holds the wait, so the answer to something
  // else closes the spinner.
  vi.advanceTimersByTime(10_100);
  receive({ id: QUESTION.id }, 1);
  expect(closes()).toBe(2);
  ask(ECHO, { value: 3 });
  vi.advanceTimersByTime(100);
  // The player has tapped the spinner's way out.
  webManager?.stopBlocking();
  ask(ECHO, { value: 4 });
  vi.advanceTimersByTime(100);
  receive({ count: 6 }, 1, 4);
  expect(closes()).toBe(3);
  // The order that is handed to the platform.
  ask({ ...ECHO, isQuestion: true, leadsToPayment: true }, { value: 5 });
  ask(QUESTION, {}, {}, IN_BACKGROUND);
  vi.advanceTimersByTime(100);
  receive({ id: QUESTION.id, count: 8 }, 1);
  expect(closes()).toBe(3);
});

// The question blocks until 2000 ms. An answer to something else at 100 ms sets the closing 1900
// ms ahead, which gives 2000, and its own answer at 400 ms closes at once. At 3000 ms nothing is
// left to wait for, so any answer closes.
test.each([
  ['until it is answered, whatever else is', { other: 100, own: 400 }, 400],
  ['for two seconds, when only something else is answered meanwhile', { other: 100 }, 2000],
  ['for longer, until something else is answered', { other: 3000 }, 3000],
])('a question blocks taps %s', (_howLong, answers, expected) => {
  const begun = performance.now();
  const passed = () => performance.now() - begun;
  let freeAt = Number.POSITIVE_INFINITY;
  giveFeedbackThrough({
    closeWaitingLayer: () => (freeAt = Math.min(freeAt, passed())),
    closeWaitingLayerIn: (ms) => (freeAt = passed() + ms),
  });
  ask(QUESTION, {});
  ask(ECHO, { value: 1 }, {}, IN_BACKGROUND);
  // The times count from the beginning, so the entries must be in ascending order.
  for (const [which, at] of Object.entries(answers)) {
    vi.advanceTimersByTime(at - passed());
    receive(which === 'own' ? { id: QUESTION.id, count: 1 } : { count: 2 }, 1, 1);
  }
  expect(freeAt).toBe(expected);
});

// What is asked before the socket opens waits in the queue and survives a reopening, but goes
// behind the greeting. The change to `login` empties the queue and stops the pending reopening,
// which leaves four sockets: the first, the game's two and the new login's.
test('on a new socket the login goes first; requests for another kind of server are dropped', () => {
  connect('game');
  ask(ECHO, { value: 1 });
  socket().onClose('');
  vi.advanceTimersByTime(500);
  socket().onOpen();
  vi.advanceTimersByTime(100);
  expect(sentIds()).toEqual([HELLO.id, ECHO.id]);

  socket().onClose('');
  ask(ECHO, { value: 2 });
  connect('login');
  socket().onOpen();
  vi.advanceTimersByTime(5000);
  expect([sentIds(), sockets.length]).toEqual([[], 4]);
});

/**
 * The order is long past its time-out when something else is answered. The row before lets the
 * same 20 seconds pass without such an answer, and there the doubt remains.
 */
function answerAnother() {
  vi.advanceTimersByTime(20_000);
  ask(HELLO, {}, {}, IN_BACKGROUND);
  vi.advanceTimersByTime(100);
  receive({ id: HELLO.id });
}

test('an idle wave that ends before the login record has come is not reported', () => {
  const WAVE = command(2158, { outcomes: { done: 1 } });
  connect('game');
  ask(WAVE, {});
  socket().onOpen();
  ask(WAVE, {});
  vi.advanceTimersByTime(100);
  expect(sentIds()).toEqual([HELLO.id]);
  receive({ id: 2005 }, 1);
  // The two earlier waves were dropped and not queued, so only this one leaves.
  ask(WAVE, {});
  expect(sentIds()).toEqual([HELLO.id, 2158]);
});

test.each<[string, boolean, boolean, AskOptions?, (() => void)?]>([
  ['an order', true, false],
  ['an order whose spinner has given up', true, false, {}, () => vi.advanceTimersByTime(20_000)],
  ['an order whose answer was lost long before', false, false, {}, answerAnother],
  ['an order that was answered', false, false, {}, () => receive({}, 1, 5)],
  ['what is asked in the background', false, false, IN_BACKGROUND],
  ['a question', false, true],
])('a line that dies over %s leaves the player in doubt: %s', (_what, expected, isQuestion, options, meanwhile) => {
  // These states outlive the line, and would carry the doubt into the next test.
  onTestFinished(() => {
    for (const note of [isOrderInDoubt, isOrderUnderWay, isSessionLoaded]) note.set(false);
  });
  connect('game');
  socket().onOpen();
  vi.advanceTimersByTime(100);
  receive({ id: HELLO.id }, 1);
  // Orders under way are noted only once the login record has come, so it has to arrive before the
  // order is sent.
  receive({ id: 2005 }, 1);
  ask({ ...ECHO, isQuestion }, { value: 1 }, {}, options);
  vi.advanceTimersByTime(100);
  meanwhile?.();
  // Nobody has heard the line break, since the page was loaded anew.
  isSessionLoaded.set(true);
  expect(isOrderInDoubt.get()).toBe(expected);
});

test('an order that was given up is told of when it is answered, by its screen or for it; a question is not', () => {
  const heard: string[] = [];
  // A refusal brings no value, so `isRefused` is written in its place: `told true true` is the
  // refused fourth order.
  tellOutcomesThrough(({ reply, isRefused, needsTelling }) =>
    heard.push(`told ${reply.value ?? isRefused} ${needsTelling}`),
  );
  onTestFinished(() => tellOutcomesThrough(() => {}));
  const orders = [ECHO, { ...ECHO, isQuestion: true }, ECHO, ECHO, ECHO].map((command) => {
    const hear = (what: unknown) => heard.push(`${what} ${comesBelated()}`);
    const close = ask(command, { value: 0 }, { done: ({ value }) => hear(value), failed: () => hear('refused') });
    vi.advanceTimersByTime(100);
    return close;
  });
  const [, , third, fourth] = orders;
  third?.();
  receive({ count: 5 }, 1, 5);
  webManager?.giveUpWaiting();
  fourth?.();
  receive({ count: 4 }, 2);
  // The first still has its screen and hears its answer as belated. The second is a question that
  // was given up, so its answer is not handed on. The third closed its screen, so its outcome is
  // told instead.
  for (const count of [1, 2, 3]) receive({ count }, 1, count);
  expect(heard).toEqual(['5 false', 'told true true', '1 true', 'told 3 true']);
});

// Opening alone does not restore the tries: no message comes, and no socket stands for five
// seconds. After the third reopening no delay is left, and the next loss brings the prompt.
test('a server that accepts and drops at once gets three more tries, each later than the last', () => {
  for (const delay of [500, 1000, 2000]) {
    const opened = sockets.length;
    socket().onClose('');
    vi.advanceTimersByTime(delay - 1);
    expect(sockets).toHaveLength(opened);
    vi.advanceTimersByTime(1);
    socket().onOpen();
  }
  expect(popups.showRestartPrompt).not.toHaveBeenCalled();
  socket().onClose('');
  vi.runAllTimers();
  expect([sockets.length, popups.showRestartPrompt.mock.calls]).toEqual([4, [['主公您断网了，请重新链接']]]);
});

test.each([
  ['a message', () => receive({})],
  ['five quiet seconds', () => vi.advanceTimersByTime(5000)],
])('%s restores the tries, and a replaced socket is not heard', (_what, stand) => {
  // Six losses are more than the three tries, and 500 ms is only the first delay, so each round
  // passes only if the count went back to 0.
  for (let loss = 0; loss < 6; loss++) {
    const replaced = socket();
    replaced.onClose('');
    vi.advanceTimersByTime(500);
    replaced.onClose('');
    socket().onOpen();
    stand();
  }
  expect([sockets.length, popups.showRestartPrompt.mock.calls]).toEqual([7, []]);
});

test.each([
  ['is given up', 0, 0, 1],
  ['is opened again by a page that has slept', 60_000, 1, 0],
])('a line on which the game login stays unanswered %s', (_what, sleep, reopened, prompts) => {
  connect('game');
  const opened = sockets.length;
  socket().onOpen();
  receive({ id: HELLO.id });
  // This moves the date but not the timers. When the patience runs out, far more time has passed
  // by the date than the timer waited, which counts as sleep. `HELLO` has been answered, but only
  // the login record would have stopped that timer.
  vi.setSystemTime(Date.now() + sleep);
  vi.advanceTimersByTime(31_000);
  expect([sockets.length - opened, popups.showRestartPrompt.mock.calls.length]).toEqual([reopened, prompts]);
});
