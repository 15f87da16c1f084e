/*
 * Checks what the watchers of a state or a derived value hear. The cases change states by hand and
 * collect the calls, mostly as pairs of new and old value, so that a missing or doubled call
 * shows. The last one moves the server's clock too, since time reaches a derived value only
 * through noticeTime.
 */
import { expect, test, vi } from 'vitest';
import { getTimeNow, HOUR, setServerTime, startOfServerDay } from '@/core/clock';
import { derived, loginState, resetAllState } from './state';
import { hasCome, noticeTime } from './today';

test('watchers hear changes only, with the old value, until they stop', () => {
  const level = loginState(() => 1);
  const heard: number[][] = [];
  const stop = level.watch((value, old) => heard.push([value, old]));
  level.set(1);
  level.update((value) => value + 4);
  resetAllState();
  stop();
  level.set(9);
  expect(heard).toEqual([
    [5, 1],
    [1, 5],
  ]);
});

test('a watcher that throws keeps nobody else from the change', () => {
  const logged = vi.spyOn(console, 'error').mockImplementation(() => {});
  const coins = loginState(() => 0);
  const later = vi.fn();
  coins.watch(() => {
    throw new Error('broken screen');
  });
  coins.watch(later);
  coins.set(5);
  expect(later).toHaveBeenCalledWith(5, 0);
  expect(logged).toHaveBeenCalledOnce();
  logged.mockRestore();
});

test('when a watcher changes the value again, the others end with the latest', () => {
  const stage = loginState(() => 1);
  let shown = 1;
  // This set runs inside the one for 2 and tells both watchers of 3. Back in the outer loop the
  // value is no longer 2, so the second watcher is never called with it.
  stage.watch((value) => value === 2 && stage.set(3));
  stage.watch((value) => {
    shown = value;
  });
  stage.set(2);
  expect(shown).toBe(3);
});

test('what is derived changes with whatever it has asked, also of late and by another, until its watcher stops', () => {
  const [isOpen, price, other] = [loginState(() => false), loginState(() => 5), loginState(() => 0)];
  const offer = derived(() => (isOpen.get() ? price.get() : 0));
  const heard: number[][] = [];
  const stop = derived(() => offer.get()).watch((value, old) => heard.push([value, old]));
  // While isOpen is false, price has not been asked, so this change goes unheard. Opening asks for
  // it: 6 is heard against 0, then 7 against 6.
  price.set(6);
  other.set(1);
  isOpen.set(true);
  price.set(7);
  stop();
  price.set(8);
  expect([heard, offer.get()]).toEqual([
    [
      [6, 0],
      [7, 6],
    ],
    8,
  ]);
});

test('what is derived from an hour of the day comes and goes with it', () => {
  const midnight = startOfServerDay(Date.now());
  setServerTime(midnight);
  noticeTime();
  const isEvening = derived(() => hasCome(startOfServerDay(getTimeNow()) + 20 * HOUR));
  const changes: number[] = [];
  let hour = 0;
  // A derived watcher is called when a cause changes, even if the answer stays the same, hence the
  // comparison.
  isEvening.watch((isSo, was) => isSo !== was && changes.push(hour));
  for (hour = 1; hour < 48; hour++) {
    setServerTime(midnight + (hour + 0.5) * HOUR);
    noticeTime();
  }
  expect(changes).toEqual([20, 24, 44]);
});
