/*
 * Plays several logins on one device against a single kept text, with a faked clock to let it age.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { HOUR } from '@/core/clock';
import { claimUntold, keepUntoldIn, untoldState, WEEK } from './untold';

test('what is untold outlives the page for a while, and for its owner alone', () => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  let kept: string | undefined;
  keepUntoldIn({ get: () => kept, set: (_, text) => (kept = text) });
  const news = untoldState('news', () => 0);
  const gains = untoldState('gains', () => 0, WEEK);
  /** As if the page were new: nobody has logged in yet, and only the text is left. */
  const reload = (name: string) => {
    // Claiming the present owner does nothing, so another is claimed first; only then does the
    // named claim read the text again.
    claimUntold('');
    claimUntold(name);
    return news.get();
  };
  claimUntold('1 7');
  news.set(5);
  expect([reload('1 7'), reload('1 7')]).toEqual([5, 5]);
  expect(reload('2 7')).toBe(0);
  news.set(8);
  expect([reload('1 7'), reload('2 7'), reload('1 7')]).toEqual([5, 8, 5]);
  claimUntold('1 7');
  news.set(6);
  gains.set(7);
  vi.advanceTimersByTime(HOUR);
  // An age equal to the limit is already too old: after one HOUR news starts at 0 again, while
  // gains waits for a WEEK.
  expect([reload('1 7'), gains.get()]).toEqual([0, 7]);
  vi.advanceTimersByTime(WEEK);
  reload('1 7');
  expect(gains.get()).toBe(0);
});
