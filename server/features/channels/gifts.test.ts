import { expect, test } from 'vitest';
import { CMD_SDK_PACK_CONFIRM, CMD_SDK_PACK_REWARD } from '@/channels/gifts';
import { testServer } from '../../testing';

const DESKTOP = { id: 1 };
const DAILY = { id: 2 };

test('the desktop gift waits for its report and comes once; the daily one comes each day', () => {
  const client = testServer().enter();
  const claim = () => [DESKTOP, DAILY].map((gift) => client.ask(CMD_SDK_PACK_REWARD, gift).code);
  expect(claim()).toEqual([4, 1]);
  client.succeed(CMD_SDK_PACK_CONFIRM, DESKTOP);
  expect(claim()).toEqual([1, 3]);
  client.succeed(CMD_SDK_PACK_CONFIRM, DESKTOP);
  client.command('clock +1d');
  expect(claim()).toEqual([3, 1]);
});
