/*
 * Drives `ask`, `renew`, `apply` and `listen` against a fake server, and checks who hears a
 * message, in what order, and what becomes of requests that are cancelled, refused or lost. Each
 * test makes its own server before it asks; receivers are stopped through `stops` or
 * `onTestFinished`.
 */
import { afterEach, expect, onTestFinished, test, vi } from 'vitest';
import { feedback } from '@/core/feedback';
import { by, command, int32, json, part, push, repeated, silent, string, tail } from '@/core/net';
import { isSessionLoaded } from '../gameData';
import { apply, ask, listen, renew } from '.';
import { assertPaymentDeclared } from './dispatch';
import { fakeServer } from './testing';

const CLAIM = command(2221, {
  request: { id: int32 },
  outcomes: { done: [1, { got: json<number[]>(), note: tail(string) }], failed: 2, notYet: 3, claimed: 4 },
});
const stops: (() => void)[] = [];
// `splice(0)` empties the list as it hands it over, so no registration is stopped again after the
// next test.
afterEach(() => {
  for (const stop of stops.splice(0)) stop();
  vi.restoreAllMocks();
});

test('state hears a reply first, then its asker, then the listeners, even when one of them fails', () => {
  const server = fakeServer();
  const heard: string[] = [];
  const logged = vi.spyOn(console, 'error').mockImplementation(() => {});
  // State is registered last and still hears first. The first listener throws on the broken JSON,
  // which is logged and stops nobody else; the second adds a listener in mid-delivery, and that
  // one still hears this same reply.
  stops.push(
    listen(CLAIM, { done: () => JSON.parse('{') }),
    listen(CLAIM, { done: () => stops.push(listen(CLAIM, { done: () => heard.push('late listener') })) }),
    apply(CLAIM, { done: ({ got, note }) => heard.push(`state ${got} ${note}`) }),
  );
  ask(CLAIM, { id: 5 }, { done: () => heard.push('asker'), other: silent });
  ask(CLAIM, { id: 6 }, { done: () => heard.push('another asker'), other: silent });
  server.reply(CLAIM, { got: [5] });
  expect(heard).toEqual(['state 5 undefined', 'asker', 'late listener']);
  expect(logged).toHaveBeenCalledOnce();
});

test('a cancelled request takes its reply with it; outcomes without a handler go to `other`', () => {
  const server = fakeServer();
  const heard: string[] = [];
  // The call at the end cancels at once. The request keeps its place: `notYet` is spent on it
  // unheard, and `claimed` reaches the request with id 6.
  ask(CLAIM, { id: 5 }, { other: () => heard.push('cancelled') })();
  ask(CLAIM, { id: 6 }, { other: ({ outcome }) => heard.push(outcome) });
  server.reply(CLAIM, 'notYet');
  server.reply(CLAIM, 'claimed');
  expect(heard).toEqual(['claimed']);
  // @ts-expect-error a success needs its fields
  expect(() => server.reply(CLAIM, { got: undefined, note: 1 })).toThrow();
});

test('what is asked anew keeps no taps, says nothing of a failure, and is due until all of it is answered or unwanted', () => {
  const server = fakeServer();
  const heard: string[] = [];
  const question = () =>
    ask(CLAIM, { id: 5 }, { done: () => heard.push('done'), other: ({ outcome }) => heard.push(outcome) });
  let stop = () => {};
  // Two requests go out in one renewal, and `stop` cancels the second. The `failed` reply settles
  // the first, so the renewal stays due until `stop` gives up the other.
  const isDue = renew(() => {
    question();
    stop = question();
  });
  expect([server.isAwaited(), isDue()]).toEqual([false, true]);
  server.reply(CLAIM, 'failed');
  expect(isDue()).toBe(true);
  stop();
  expect([isDue(), heard]).toEqual([false, []]);
  question();
  expect(server.isAwaited()).toBe(true);
});

test('of what is asked anew only a lost answer is asked for once more, and none after the game has been left', () => {
  vi.useFakeTimers();
  onTestFinished(() => {
    vi.useRealTimers();
    isSessionLoaded.set(false);
  });
  const server = fakeServer();
  const askedAfter = (ms: number) =>
    [vi.advanceTimersByTime(ms), ...server.requests(CLAIM).map(({ id }) => id)].slice(1);
  // `stop` is read when the object is returned, so it cancels the last id, and works only because
  // `renew` runs its callback at once.
  const renewed = (...ids: number[]) => {
    let stop = () => {};
    const isDue = renew(() => {
      for (const id of ids) stop = ask(CLAIM, { id }, {});
    });
    return { isDue, stop };
  };
  isSessionLoaded.set(true);
  renewed(0, 1);
  server.reply(CLAIM, 'failed');
  renewed(2).stop();
  const lost = renewed(3);
  const endWaitIn = vi.spyOn(feedback, 'closeWaitingLayerIn');
  // After 3000 ms nothing has been repeated; by 5000 ms 1 and 3 have gone out again. 0 was
  // refused, which is an answer, and 2 was stopped, so neither returns.
  expect([askedAfter(3000), askedAfter(2000), lost.isDue()]).toEqual([[1, 2, 3], [1, 2, 3, 1, 3], true]);
  // Whoever taps now need not wait for good.
  expect(endWaitIn).toHaveBeenCalledOnce();
  isSessionLoaded.set(false);
  renewed(4);
  expect(askedAfter(9000)).toEqual([1, 2, 3, 1, 3, 4]);
});

test('a payment begins on a tap, or from the answer to an order or to a question that says so', () => {
  const server = fakeServer();
  const logged = vi.spyOn(console, 'error').mockImplementation(() => {});
  const began: string[] = [];
  const begin = (name: string) => {
    assertPaymentDeclared();
    began.push(name);
  };
  const QUESTION = command(2245, { isQuestion: true, outcomes: { done: 1 } });
  const commands = {
    order: command(2245, { outcomes: { done: 1 } }),
    said: { ...QUESTION, leadsToPayment: true },
    QUESTION,
  };
  for (const [name, definition] of Object.entries(commands)) {
    ask(definition, {}, { done: () => begin(name) });
    server.reply(definition, 'done');
  }
  begin('tap');
  // Applying state from the answer to an undeclared question is refused like an asker's attempt,
  // which gives the second of the two logged errors.
  onTestFinished(apply(QUESTION, { done: () => begin('state') }));
  ask(QUESTION, {});
  server.reply(QUESTION, 'done');
  expect(began).toEqual(['order', 'said', 'tap']);
  expect(logged.mock.calls.map(([, error]) => String(error))).toEqual(
    Array(2).fill(expect.stringContaining('leadsToPayment')),
  );
});

test('parts and push types hear only their own messages', () => {
  const server = fakeServer();
  // Both parts share 2240 and both pushes share 23; the second number alone keeps the `rush` reply
  // and the 5 push from these listeners.
  const rush = part(2240, 112, { outcomes: { done: [1, { end: int32 }], failed: 2 } });
  const stages = part(2240, 113, { outcomes: { done: [1, { names: repeated(string) }], failed: 2 } });
  const gift = push([23, 111], { left: int32 });
  const heard: unknown[] = [];
  stops.push(listen(stages, { done: ({ names }) => heard.push(names) }));
  stops.push(listen(gift, ({ left }) => heard.push(left)));
  server.reply(rush, { end: 9 });
  server.reply(stages, { names: ['a', 'b'] });
  server.push(push([23, 5], { left: int32 }), { left: 1 });
  server.push(gift, { left: 2 });
  expect(heard).toEqual([['a', 'b'], 2]);
});

test('`by` chooses fields by a value, which stands once on the wire', () => {
  const server = fakeServer();
  // With `op` 1 the request carries `skill` and a success carries `left`; with 0 the request has
  // no more fields and a success carries `name`. `always` puts `op` into replies of every outcome,
  // which is why `closed` below still has it.
  const defence = command(2430, {
    request: { rest: by('op', { 0: {}, 1: { skill: int32 } }) },
    always: { op: int32 },
    outcomes: { done: [1, { rest: by('op', { 0: { name: string }, 1: { left: int32 } }) }], failed: 2, closed: 3 },
  });
  const heard: unknown[] = [];
  ask(
    defence,
    { op: 1, skill: 2 },
    { done: (reply) => heard.push(reply.op === 1 ? reply.left : reply.name), other: silent },
  );
  ask(defence, { op: 0 }, { closed: (reply) => heard.push(reply), failed: silent });
  expect(server.requests(defence)).toEqual([{ op: 1, skill: 2 }, { op: 0 }]);
  server.reply(defence, { op: 1, left: 8 });
  server.reply(defence, { outcome: 'closed', op: 0 });
  expect(heard).toEqual([8, { outcome: 'closed', op: 0 }]);
  // @ts-expect-error the skill is missing
  ask(defence, { op: 1 });
});

test('a field that applies itself does so once and first, in whichever branch it stands and whoever still cares', () => {
  const server = fakeServer();
  const heard: string[] = [];
  const totals = { ...string, onArrival: (text: string) => heard.push(text) };
  const BUY = part(2244, 1, {
    outcomes: { done: [1, { rest: by('op', { 0: {}, 1: { totals: tail(totals) } }) }], failed: 2 },
  });
  const SELL = part(2244, 2, { outcomes: { done: [1, { totals }], failed: 2, noItems: 3 } });
  ask(BUY, {}, { done: () => heard.push('asker'), other: silent });
  // Cancelled at once, yet the totals of its reply are still applied. The next `SELL` reply finds
  // no request at all and applies too, while a `BUY` reply without its tail and `noItems` have no
  // totals to apply.
  ask(SELL, {})();
  server.reply(BUY, { op: 1, totals: 'asked' });
  server.reply(SELL, { totals: 'cancelled' });
  server.reply(SELL, { totals: 'unasked' });
  server.reply(BUY, { op: 1 });
  server.reply(SELL, 'noItems');
  expect(heard).toEqual(['asked', 'asker', 'cancelled', 'unasked']);
});
