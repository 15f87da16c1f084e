/*
 * Plays the tower through a test client and checks the order of floors, the daily restart, the
 * first-clear reward and what a defeat leaves behind.
 */
import { expect, test } from 'vitest';
import { ITEM_TYPE } from '@/core/enums';
import { TOWER_FIGHT, TOWER_INFO } from '@/trials/tower/messages';
import { checkScript } from '../fight/checkScript';
import { testServer } from '../testing';

test('floors are fought in order, from the first again each day; the first-clear reward is paid once', () => {
  const client = testServer().enter('demo');
  const paysDiamonds = () => {
    const { script, rewards } = client.succeed(TOWER_FIGHT, { floor: 1 });
    expect(checkScript(script)).toEqual([]);
    return rewards.some(({ type }) => type === ITEM_TYPE.TYPE_DIAMOND);
  };
  // Nothing is cleared yet today, so floor 2 is out of order.
  expect(client.ask(TOWER_FIGHT, { floor: 2 }).code).toBe(6);
  expect(paysDiamonds()).toBe(true);
  expect(client.ask(TOWER_FIGHT, { floor: 1 }).code).toBe(6);
  // The new day empties `today_rec` while `mac_rec` stays, so floor 1 can be fought again but is
  // no first clear.
  client.command('clock +1d');
  expect(client.succeed(TOWER_INFO, {}).record).toEqual({ today_rec: 0, mac_rec: 1, reset_count: 0 });
  expect(paysDiamonds()).toBe(false);
});

test('a defeat leaves the record alone, and the next attempt is another fight', () => {
  const client = testServer().enter();
  client.command('tower 80');
  const [first, second] = [1, 2].map(() => client.ask(TOWER_FIGHT, { floor: 80 }));
  expect([first?.code, second?.code, client.succeed(TOWER_INFO, {}).record.mac_rec]).toEqual([2, 2, 0]);
  // Holds only if the dice move on after a defeat.
  expect(first).not.toEqual(second);
});
