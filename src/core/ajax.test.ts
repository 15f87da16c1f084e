/*
 * Runs `ajax` against a stubbed `fetch` to check which callback value each kind of result leads to
 * and how the fields are encoded.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { ajax } from './ajax';

afterEach(() => vi.unstubAllGlobals());

test('sends a form and tells answers, refusals and lost requests apart', async () => {
  const fetch = vi
    .fn()
    .mockResolvedValueOnce(new Response('fine'))
    .mockResolvedValueOnce(new Response('', { status: 503 }))
    .mockRejectedValueOnce(new TypeError('offline'));
  vi.stubGlobal('fetch', fetch);
  const outcomes: unknown[] = [];
  // Serves both callbacks; text or number tells which one ran.
  const note = (outcome: unknown) => outcomes.push(outcome);
  // The order matches the queued replies: the POST meets the 503, the last GET the rejection,
  // reported as 0.
  for (const type of ['GET', 'POST', 'GET'] as const) {
    await ajax({ url: '/report', type, data: { a: 'x y&' }, success: note, error: note });
  }
  expect(outcomes).toEqual(['fine', 503, 0]);
  expect(fetch.mock.calls[0]?.[0]).toMatch(/^\/report\?a=x%20y%26&t=\d/);
  expect(fetch.mock.calls[1]?.[1].body).toMatch(/^a=x%20y%26&t=\d/);
});
