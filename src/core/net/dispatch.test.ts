/*
 * Drives the messaging layer against a fake server: the tests ask or listen, let the server answer
 * and compare what was heard, in order. The expectations pin down who hears a message, when, and
 * with which fields. `listen` and `apply` return stop functions, gathered in `stops` so that no
 * handler reaches into the next test.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { apply, ask, by, command, int32, json, listen, part, push, repeated, string, tail } from '.';
import { fakeServer } from './testing';

const CLAIM = command(2221, { request: { id: int32 }, reply: { 1: { got: json<number[]>(), note: tail(string) } } });
const stops: (() => void)[] = [];
afterEach(() => {
  // `splice(0)` empties the list as it hands it over, so no handler is stopped twice.
  for (const stop of stops.splice(0)) stop();
  vi.restoreAllMocks();
});

test('state hears a reply first, then its asker, then the listeners, even when one of them fails', () => {
  const server = fakeServer();
  const heard: string[] = [];
  const logged = vi.spyOn(console, 'error').mockImplementation(() => {});
  // State is registered last yet heard first, so the order comes from the kind of handler. The
  // second listener adds another during delivery, which still hears this same reply.
  stops.push(
    listen(CLAIM, { 1: () => JSON.parse('{') }),
    listen(CLAIM, { 1: () => stops.push(listen(CLAIM, { 1: () => heard.push('late listener') })) }),
    apply(CLAIM, { 1: ({ got, note }) => heard.push(`state ${got} ${note}`) }),
  );
  ask(CLAIM, { id: 5 }, { 1: () => heard.push('asker') });
  ask(CLAIM, { id: 6 }, { 1: () => heard.push('another asker') });
  // One reply serves one request, the oldest, so 'another asker' stays silent.
  server.reply(CLAIM, { code: 1, got: [5] });
  expect(heard).toEqual(['state 5 undefined', 'asker', 'late listener']);
  expect(logged).toHaveBeenCalledOnce();
});

test('a cancelled request takes its reply with it; unlisted codes go to `other`', () => {
  const server = fakeServer();
  const codes: number[] = [];
  ask(CLAIM, { id: 5 }, { other: () => codes.push(-1) })();
  ask(CLAIM, { id: 6 }, { other: ({ code }) => codes.push(code) });
  // This reply belongs to the cancelled request and is swallowed; handed on, it would put 3 into
  // `codes`.
  server.reply(CLAIM, { code: 3 });
  server.reply(CLAIM, { code: 4 });
  expect(codes).toEqual([4]);
  // @ts-expect-error a success needs its fields
  expect(() => server.reply(CLAIM, { code: 1, got: undefined, note: 1 })).toThrow();
});

test('parts and push types hear only their own messages', () => {
  const server = fakeServer();
  const rush = part(2240, 112, { reply: { 1: { end: int32 } } });
  const stages = part(2240, 113, { reply: { 1: { names: repeated(string) } } });
  const gift = push([23, 111], { left: int32 });
  const heard: unknown[] = [];
  stops.push(listen(stages, { 1: ({ names }) => heard.push(names) }));
  stops.push(listen(gift, ({ left }) => heard.push(left)));
  // Same command, other part: the listener for `stages` must not hear it.
  server.reply(rush, { code: 1, end: 9 });
  server.reply(stages, { code: 1, names: ['a', 'b'] });
  server.push(push([23, 5], { left: int32 }), { left: 1 });
  server.push(gift, { left: 2 });
  expect(heard).toEqual([['a', 'b'], 2]);
});

test('`by` chooses fields by a value, which stands once on the wire', () => {
  const server = fakeServer();
  const defence = command(2430, {
    request: { rest: by('op', { 0: {}, 1: { skill: int32 } }) },
    always: { op: int32 },
    reply: { 1: { rest: by('op', { 0: { name: string }, 1: { left: int32 } }) } },
  });
  const heard: unknown[] = [];
  ask(defence, { op: 1, skill: 2 }, { 1: (reply) => heard.push(reply.op === 1 ? reply.left : reply.name) });
  // Code 3 has no fields of its own, so its reply holds just the code and the `always` field.
  ask(defence, { op: 0 }, { 3: (reply) => heard.push(reply) });
  expect(server.requests(defence)).toEqual([{ op: 1, skill: 2 }, { op: 0 }]);
  server.reply(defence, { code: 1, op: 1, left: 8 });
  server.reply(defence, { code: 3, op: 0 });
  expect(heard).toEqual([8, { code: 3, op: 0 }]);
  // @ts-expect-error the skill is missing
  ask(defence, { op: 1 });
});

test('a field that applies itself does so once and first, in whichever branch it stands and whoever still cares', () => {
  const server = fakeServer();
  const heard: string[] = [];
  const totals = { ...string, onArrival: (text: string) => heard.push(text) };
  const BUY = part(2244, 1, { reply: { 1: { rest: by('op', { 0: {}, 1: { totals: tail(totals) } }) } } });
  const SELL = part(2244, 2, { reply: { 1: { totals } } });
  ask(BUY, {}, { 1: () => heard.push('asker') });
  ask(SELL, {})();
  server.reply(BUY, { code: 1, op: 1, totals: 'asked' });
  // The asker has cancelled, but the totals still count; `updateList` in messages.ts relies on
  // this to keep the session current.
  server.reply(SELL, { code: 1, totals: 'cancelled' });
  server.reply(SELL, { code: 1, totals: 'unasked' });
  // The tail is left out, so there is nothing to apply.
  server.reply(BUY, { code: 1, op: 1 });
  server.reply(SELL, { code: 3 });
  expect(heard).toEqual(['asked', 'asker', 'cancelled', 'unasked']);
});
