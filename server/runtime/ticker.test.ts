/*
 * Checks the ticker's spacing and its order with plain functions in place of a game's ticks.
 */
import { expect, test, vi } from 'vitest';
import { startTicking } from './ticker';

test('requests are served between the ticks of two players', async () => {
  const order: string[] = [];
  const tick = () => {
    order.push('tick');
    setImmediate(() => order.push('request'));
  };
  const stop = startTicking({ ticks: () => Array(4).fill(tick) });
  await vi.waitFor(() => expect(order).toHaveLength(10), { timeout: 10_000 });
  stop();
  expect(order).toEqual(Array(5).fill(['tick', 'request']).flat());
});

test('whoever has come last has the first tick', () => {
  const order: string[] = [];
  // The first tick runs before startTicking returns, so stopping at once leaves exactly one, from
  // the list's end.
  startTicking({ ticks: () => ['earlier', 'last'].map((name) => () => order.push(name)) })();
  expect(order).toEqual(['last']);
});
