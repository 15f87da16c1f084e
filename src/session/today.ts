import { getTimeNow, SECOND, serverDay } from '@/core/clock';
import { loginState } from './state';

/** Whoever asks in the very moment of midnight may still be told of the old day. */
const dayNow = () => serverDay(getTimeNow() - 2 * SECOND);

/** The server's day: what begins anew at its midnight changes with this. */
export const today = loginState(dayNow);

/** Looks at the clock. A slow message sets that back a little, perhaps to before midnight. */
export const noticeNewDay = () => today.update((day) => Math.max(day, dayNow()));
