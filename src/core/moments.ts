/** The moments of an event's round are written 'DAY HH:MM'. Day 0 of a week is Monday. */
import { DAY, HOUR, MINUTE } from './clock';

/** From the midnight of day 0. */
export function offsetOf(moment: string) {
  const [, day, hours, minutes] = /^(-?\d+) ([01]\d|2[0-3]):([0-5]\d)$/.exec(moment) ?? [];
  return Number(day) * DAY + Number(hours) * HOUR + Number(minutes) * MINUTE;
}

export const minutesBetween = (from: string, to: string) => (offsetOf(to) - offsetOf(from)) / MINUTE;

// As players read them

/** "8:00" */
export const timeOfDay = (moment: string) => moment.replace(/^\S+ 0?/, '');

/** "周五" */
export const weekday = (moment: string) => `周${'一二三四五六日'.at(Number.parseInt(moment, 10))}`;

/** "周五13:00" */
export const timeOfWeek = (moment: string) => weekday(moment) + timeOfDay(moment);
