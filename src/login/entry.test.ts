import { expect, test, vi } from 'vitest';
import { giveFeedbackThrough } from '@/core/feedback';
import { fakeServer } from '@/core/net/testing';
import { enterServer, queuePlace } from './entry';
import { CMD_ACCOUNT_START, QUEUED } from './messages';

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
