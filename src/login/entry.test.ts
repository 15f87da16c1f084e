import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { giveFeedbackThrough } from '@/core/feedback';
import { fakeServer } from '@/core/net/testing';
import { enterServer, queuePlace } from './entry';
import { CMD_ACCOUNT_START, QUEUED } from './messages';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

test('start is asked for once; a refusal that lists no servers is still told, and ends the queue', () => {
  const server = fakeServer();
  const showTipLayer = vi.fn();
  const answer = { sid: 3, servers: [], message: '今日已满', place: 8 };
  giveFeedbackThrough({ showTipLayer });
  enterServer(3);
  enterServer(3);
  expect(server.requests(CMD_ACCOUNT_START)).toHaveLength(1);
  server.reply(CMD_ACCOUNT_START, { ...answer, code: QUEUED });
  expect(queuePlace.get()).toBe(8);
  server.reply(CMD_ACCOUNT_START, { ...answer, code: 5 });
  expect([queuePlace.get(), showTipLayer.mock.calls]).toEqual([undefined, [['今日已满']]]);
});

test('a start whose answer is lost can be asked for again, but not from the queue', () => {
  const server = fakeServer();
  const starts = () => server.requests(CMD_ACCOUNT_START).map(({ sid }) => sid);
  enterServer(3);
  vi.advanceTimersByTime(10_000);
  enterServer(4);
  expect(starts()).toEqual([3, 4]);
  server.reply(CMD_ACCOUNT_START, { code: QUEUED, sid: 4, servers: [], message: '', place: 8 });
  vi.advanceTimersByTime(10_000);
  enterServer(4);
  expect(starts()).toEqual([4]);
});
