/*
 * Plays gift claims through a test client and checks the outcomes as the clock is moved on. Each
 * test enters a server of its own, so no claim carries over.
 */
import { expect, test } from 'vitest';
import { CMD_SDK_PACK_CONFIRM, CMD_SDK_PACK_REWARD } from '@/channels/messages';
import { SHARE_INFO } from '@/channels/share';
import { testServer } from '../../testing';

const DESKTOP = { id: 1 };
const DAILY = { id: 2 };

test('the desktop gift waits for its report and comes once; the daily one comes each day', () => {
  const client = testServer().enter();
  const claim = () => [DESKTOP, DAILY].map((gift) => client.ask(CMD_SDK_PACK_REWARD, gift).outcome);
  expect(claim()).toEqual(['notYet', 'done']);
  client.succeed(CMD_SDK_PACK_CONFIRM, DESKTOP);
  expect(claim()).toEqual(['done', 'claimed']);
  // A report after the claim changes nothing, because a report only fills an empty state; the next
  // day's claim therefore still says claimed.
  client.succeed(CMD_SDK_PACK_CONFIRM, DESKTOP);
  client.command('clock +1d');
  expect(claim()).toEqual(['claimed', 'done']);
});

test("the gift centre gives one gift a day, whichever the page's address names", () => {
  const client = testServer().enter();
  // 703, 704 and 2 share one daily state, so the first claim uses it up; 709 keeps its own.
  expect([703, 704, 2, 709].map((id) => client.ask(CMD_SDK_PACK_REWARD, { id }).outcome)).toEqual([
    'done',
    'claimed',
    'claimed',
    'done',
  ]);
});

test('a share is dated by its claim, and pays once a day', () => {
  const client = testServer().enter();
  const share = () => [client.ask(CMD_SDK_PACK_REWARD, { id: 3 }).outcome, client.succeed(SHARE_INFO, {}).info.date];
  const now = () => client.act((player) => player.now);
  expect(client.succeed(SHARE_INFO, {}).info.date).toBe(-1);
  const first = now();
  expect(share()).toEqual(['done', first]);
  client.command('clock +1h');
  // A refused claim returns before the date is written, so the first date stands.
  expect(share()).toEqual(['claimed', first]);
  client.command('clock +1d');
  expect(share()).toEqual(['done', now()]);
  expect(client.ask(CMD_SDK_PACK_REWARD, { id: 4 }).outcome).toBe('failed');
});
