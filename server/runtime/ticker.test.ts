import { expect, test, vi } from 'vitest';
import { startTicking } from './ticker';

test('requests are served between the ticks of two players', async () => {
  const order: string[] = [];
  const tick = () => {
    order.push('tick');
    setImmediate(() => order.push('request'));
  };
  const stop = startTicking({
    lines: new Set([1, 2, 3]) as never,
    *ticks() {
      for (const _ of [0, 1, 2, 3]) yield tick;
    },
  });
  await vi.waitFor(() => expect(order).toHaveLength(10), { timeout: 10_000 });
  stop();
  expect(order).toEqual(Array(5).fill(['tick', 'request']).flat());
});
