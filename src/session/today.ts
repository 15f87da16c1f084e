/** What changes with time alone. */
import { getTimeNow, SECOND, serverDay } from '@/core/clock';
import { loginState, type State, state } from './state';

/** Whoever asks in the very moment of midnight may still be told of the old day. */
const dayNow = () => serverDay(getTimeNow() - 2 * SECOND);

/** The server's day: what begins anew at its midnight changes with this. */
export const today = loginState(dayNow);

const awaited = new Map<number, State<boolean>>();

/** Whether an instant on the server's clock has come. What is `derived` from the answer follows when it does. */
export function hasCome(instant: number) {
  // An hour of today is another instant tomorrow.
  today.get();
  if (instant <= getTimeNow()) return true;
  const coming = awaited.get(instant) ?? state(false);
  awaited.set(instant, coming);
  return coming.get();
}

export function noticeTime() {
  // A slow message sets the clock back a little, perhaps to before midnight.
  today.update((day) => Math.max(day, dayNow()));
  for (const [instant, coming] of awaited) {
    if (instant > getTimeNow()) continue;
    awaited.delete(instant);
    coming.set(true);
  }
}
