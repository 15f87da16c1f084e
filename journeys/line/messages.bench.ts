/*
 * Measures how much slower the general encoding and decoding of messages is than code written out
 * for one single message. Both sides work on the same request and the same prepared reply. ratio
 * first insists that their results are equal, then times them in turn and takes the median, so a
 * change of the frame layout has to be made in the versions by hand too.
 */
import { deepStrictEqual } from 'node:assert';
import { command, int32, json } from '@/core/net';
import { decodeServerMessage, encodeRequestFrame, encodeServerMessage } from '@/core/net/frames';
import { readServerBody, writeRequest, writeServerBody } from '@/core/net/messages';
import type { Update } from '@/core/records';
import type { Reward } from '@/core/rewards';
import { type Measure, median } from '../harness';

const ROUNDS = 21;
const CALLS = 20_000;
const KEY = 0x5a;
const HEADER = { id: 2200, count: 77, time: 1_767_600_000_123, key: KEY };

const BUY = command(2200, {
  request: { shop: int32, id: int32, num: int32 },
  outcomes: { done: [1, { left: int32, rewards: json<Reward[]>(), updates: json<Update[]>() }], failed: 2 },
});
const REQUEST = { shop: 3, id: 51003, num: 10 };
const REPLY = encodeServerMessage(HEADER, (to) =>
  writeServerBody(to, BUY, {
    outcome: 'done',
    left: 4,
    rewards: [
      { type: 5, id: 51003, num: 10 },
      { type: 2, id: -1, num: 25000 },
    ],
    updates: [
      { type: 1, value: 88388 },
      { type: 2, value: 56025000 },
    ],
  }),
);

function encodeByHand() {
  // Four bytes of length, 64 of header and body, and 16 more that stay zero. The length does not
  // count itself: 80.
  const frame = new Uint8Array(4 + 64 + 16);
  const view = new DataView(frame.buffer);
  view.setInt32(0, 64 + 16);
  view.setInt32(4, HEADER.id);
  view.setUint32(12, HEADER.count);
  // The time is split into two halves: 1767600000123 gives 411 here and 2368441467 below, where
  // setUint32 keeps just the low 32 bits.
  view.setInt32(16, Math.floor(HEADER.time / 2 ** 32));
  view.setUint32(20, HEADER.time);
  view.setInt8(24, KEY);
  view.setInt32(25, REQUEST.shop);
  view.setInt32(29, REQUEST.id);
  view.setInt32(33, REQUEST.num);
  // The header and the key at 24 stay readable. The unused rest of the 64 bytes is changed along
  // with the body.
  for (let at = 25; at < 4 + 64; at++) frame[at] = (frame[at] ?? 0) ^ KEY;
  return frame;
}

const decoder = new TextDecoder('utf-8', { fatal: true });

function decodeByHand() {
  // The key is applied in place, so without a copy the next call would find a spoilt reply.
  const bytes = REPLY.slice();
  const view = new DataView(bytes.buffer);
  const long = (at: number) => view.getInt32(at) * 2 ** 32 + view.getUint32(at + 4);
  const header = { id: view.getInt32(0), count: long(4), time: long(12), key: view.getInt8(20) };
  for (let at = 21; at < bytes.length; at++) bytes[at] = (bytes[at] ?? 0) ^ header.key;
  const document = (at: number) => JSON.parse(decoder.decode(bytes.subarray(at + 4, at + 4 + view.getInt32(at))));
  const body = {
    outcome: view.getInt32(21) === 1 ? 'done' : 'failed',
    left: view.getInt32(25),
    rewards: document(29),
    updates: document(33 + view.getInt32(29)),
  };
  return { header, body };
}

const encode = () => encodeRequestFrame(HEADER, (to) => writeRequest(to, BUY, REQUEST));

function decode() {
  const { header, body } = decodeServerMessage(REPLY.slice());
  return { header, body: readServerBody(body, BUY) };
}

function timeOf(work: () => unknown) {
  const kept: unknown[] = [];
  const begin = performance.now();
  // Holding on to the last eight results keeps the engine from dropping the work as unused.
  for (let call = 0; call < CALLS; call++) kept[call % 8] = work();
  return performance.now() - begin;
}

function ratio(ours: () => unknown, byHand: () => unknown) {
  deepStrictEqual(ours(), byHand());
  // Both are timed within each round, so a slow spell of the machine tends to hit both.
  return median(Array.from({ length: ROUNDS }, () => timeOf(ours) / timeOf(byHand)));
}

export const measure: Measure = async () => ({
  'encode a request / by hand': { value: ratio(encode, encodeByHand), goal: 2 },
  'decode a reply / by hand': { value: ratio(decode, decodeByHand), goal: 2 },
});
