import { TEXT_DAY } from './texts';

const twoDigits = (...parts: number[]) => parts.map((part) => String(Math.floor(part)).padStart(2, '0'));

/** "62:05": minutes and seconds. Empty for a negative time. */
export const time2Str = (seconds: number) => (seconds < 0 ? '' : twoDigits(seconds / 60, seconds % 60).join(':'));

/** "01:01:01", or "1天01:01:01" from 24 hours on. */
export function time2Str2(seconds = 0): string {
  const left = Math.max(seconds || 0, 0);
  const days = Math.floor(left / 86400);
  const clock = twoDigits((left / 3600) % 24, (left / 60) % 60, left % 60).join(':');
  return days > 0 ? `${days}${TEXT_DAY}${clock}` : clock;
}

const dateParts = (date: Date) => twoDigits(date.getFullYear(), date.getMonth() + 1, date.getDate());

/** "2021-01-05 09:03:07" in the device's time zone, from milliseconds. */
export function formatUnixtimestamp(time: number): string {
  const date = new Date(time);
  return `${dateParts(date).join('-')} ${twoDigits(date.getHours(), date.getMinutes(), date.getSeconds()).join(':')}`;
}

/** "2021/01/05-2021/01/11" in the device's time zone, from milliseconds. */
export const getActionDateEx = (begin: number, end: number) =>
  [begin, end].map((time) => dateParts(new Date(time)).join('/')).join('-');
