/*
 * Checks the event bus where it is easiest to break: which registration `off` removes, and whom an
 * `emit` still calls when its listeners change or throw.
 */
import { expect, test, vi } from 'vitest';
import { CustomEventDis, EventName } from './events';

const name = EventName.Event_RED_TIP;

test('off removes one registration of a pair, and the callback runs on its target', () => {
  const bus = new CustomEventDis();
  const [target, callback] = [{}, vi.fn()];
  bus.on(name, target, callback);
  bus.on(name, target, callback);
  // This `{}` is another object than `target`, so it matches nothing. The next `off` removes one
  // of the two registrations, which leaves one call.
  bus.off(name, {}, callback);
  bus.off(name, target, callback);
  bus.emit(name);
  expect(callback.mock.contexts).toEqual([target]);
});

test('an emit skips listeners added or removed meanwhile and survives one that throws', () => {
  const bus = new CustomEventDis();
  const logged = vi.spyOn(console, 'error').mockImplementationOnce(() => {});
  const calls: string[] = [];
  bus.on(name, null, () => {
    bus.on(name, null, () => calls.push('added'));
    stop();
    throw new Error('broken screen');
  });
  const stop = bus.on(name, null, () => calls.push('removed'));
  bus.on(name, null, () => calls.push('last'));
  bus.emit(name);
  expect(calls).toEqual(['last']);
  expect(logged).toHaveBeenCalledOnce();
});
