import { getTimeNow, serverDay } from '@/core/clock';
import { state } from './state';

/** The server's day: what begins anew at its midnight changes with this. */
export const today = state(() => serverDay(getTimeNow()));

/** Looks at the clock. A slow message sets that back a little, perhaps to before midnight. */
export const noticeNewDay = () => today.update((day) => Math.max(day, serverDay(getTimeNow())));
