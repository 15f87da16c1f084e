/*
 * Checks the promises of the clock, the tweens and the timeline by advancing the shared clock by
 * hand, so no real time passes and each result follows from the milliseconds handed in. The clock
 * is not reset between tests; they count from wherever it stands and bring their own owners and
 * targets.
 */
import { describe, expect, test, vi } from 'vitest';
import { clock } from './clock';
import { Timeline } from './Timeline';
import { Ease, stopTweens, tween, tweenFrom } from './tween';

function frames(count: number, ms: number) {
  for (let i = 0; i < count; i++) clock.advance(ms);
}

describe('timers', () => {
  // The first two rows add up to 1000 ms, hence 100 calls, although a 50 ms frame owes five at
  // once. One frame of 60000 ms would owe 6000, yet 10 are expected, which pins the limit on
  // catching up.
  test.each([
    ['20 frames a second', 20, 50, 100],
    ['125 frames a second', 125, 8, 100],
    ['a stall of a minute', 1, 60000, 10],
  ])('a 10 ms loop keeps its pace at %s', (_, count, ms, calls) => {
    const owner = {};
    const tick = vi.fn();
    clock.loop(owner, 10, tick);
    frames(count, ms);
    clock.clearAll(owner);
    expect(tick).toHaveBeenCalledTimes(calls);
  });

  test('setting the same owner and callback again replaces the timer; another owner has its own', () => {
    const [first, second] = [{ calls: 0 }, { calls: 0 }];
    // Shared by both owners, so the counts come out right only if the clock calls it with the
    // owner as `this`.
    function count(this: { calls: number }) {
      this.calls++;
    }
    clock.once(first, 1000, count);
    clock.once(second, 1000, count);
    frames(6, 100);
    // Set again at 600 ms, the first timer moves from 1000 to 1600; at 1500 only the second has
    // run.
    clock.once(first, 1000, count);
    frames(9, 100);
    expect([first.calls, second.calls]).toEqual([0, 1]);
    frames(20, 100);
    expect([first.calls, second.calls]).toEqual([1, 1]);
  });

  test('timers due in one frame run by their times, and one can cancel the next or its own catching up', () => {
    const owner = {};
    const order: string[] = [];
    const cancelled = () => void order.push('cancelled');
    const stopsItself = () => {
      order.push('loop');
      clock.clear(owner, stopsItself);
      clock.clear(owner, cancelled);
    };
    // Set in the reverse of their due times, so the order in which they were added cannot pass for
    // the right one.
    clock.once(owner, 50, () => order.push('late'));
    clock.once(owner, 30, cancelled);
    clock.loop(owner, 10, stopsItself);
    clock.advance(100);
    expect(order).toEqual(['loop', 'late']);
  });

  test('a timer that throws does not hold up the others', () => {
    const logged = vi.spyOn(console, 'error').mockImplementation(() => {});
    const later = vi.fn();
    clock.once({}, 1, () => {
      throw new Error('broken');
    });
    clock.once({}, 2, later);
    clock.advance(16);
    expect([later.mock.calls.length, logged.mock.calls.length]).toEqual([1, 1]);
    logged.mockRestore();
  });
});

describe('tweens', () => {
  test('start from the value at the end of the delay, end exactly, and complete once', () => {
    const target = { x: 0 };
    const done = vi.fn();
    tween(target, { x: 0.3 }, 200, { delay: 100, done });
    // Changed during the delay: the way is then 0.1 to 0.3, and half of it, 100 ms after the
    // delay, gives 0.2.
    target.x = 0.1;
    frames(2, 100);
    expect(target.x).toBeCloseTo(0.2);
    expect(done).not.toHaveBeenCalled();
    frames(3, 100);
    expect(target.x).toBe(0.3);
    expect(done).toHaveBeenCalledOnce();
  });

  test('the from form jumps at once; stopping leaves the value and drops the completion', () => {
    const target = { y: 100 };
    const done = vi.fn();
    tweenFrom(target, { y: 0 }, 100, { done });
    expect(target.y).toBe(0);
    clock.advance(50);
    stopTweens(target);
    clock.advance(100);
    expect(target.y).toBe(50);
    expect(done).not.toHaveBeenCalled();
  });
});

test('a timeline glides numbers, switches the rest, holds outside its keys and loops', () => {
  const owner = {};
  const part = { x: 0, alpha: 0, visible: true };
  const timeline = new Timeline(owner, 10).track(part, {
    x: { 0: 0, 10: 100 },
    alpha: { 4: 0.2, 6: [1, Ease.quadIn] },
    visible: { 0: false, 5: true },
  });
  timeline.play({ loop: true });
  // The times add up to 200, 500, 900 and 1200 ms, or frames 2, 5, 9 and, after one round, 2
  // again. At frame 5 alpha is halfway from 0.2 to 1, and quadIn makes that 0.2 + 0.8 × 0.25 =
  // 0.4.
  const seen = [200, 300, 400, 300].map((ms) => {
    clock.advance(ms);
    return [Math.round(part.x), Number(part.alpha.toFixed(2)), part.visible];
  });
  expect(seen).toEqual([
    [20, 0.2, false],
    [50, 0.4, true],
    [90, 1, true],
    [20, 0.2, false],
  ]);

  const done = vi.fn();
  timeline.play({ done });
  frames(3, 700);
  expect(part.x).toBe(100);
  expect(done).toHaveBeenCalledOnce();
});
