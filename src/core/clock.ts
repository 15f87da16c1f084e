export const SECOND = 1000;
export const MINUTE = 60 * SECOND;
export const HOUR = 60 * MINUTE;
export const DAY = 24 * HOUR;

/** The server's time zone, as milliseconds ahead of UTC. Days begin at its midnight, wherever the player is. */
export const SERVER_ZONE_OFFSET = Number(import.meta.env.VITE_SERVER_UTC_OFFSET || 8) * HOUR;

let serverAhead = 0;

/** Unlike `Date.now()`, it goes on evenly when the player sets the device's clock. */
const pageTime = () => performance.timeOrigin + performance.now();

/** The connection calls this with the time that each message from the server carries. */
export function setServerTime(time: number) {
  serverAhead = time - pageTime();
}

/** The server's clock as the client estimates it, in milliseconds; the device's own until the first message. */
export const getTimeNow = () => Math.round(pageTime() + serverAhead);

/** A countdown from the server as the instant at which it ends; none when there is nothing left to count. */
export const instantAfter = (seconds: number) => (seconds > 0 ? getTimeNow() + seconds * SECOND : undefined);

/** Counts the server's calendar days; two times with the same number fall on the same day. */
export const serverDay = (time: number) => Math.floor((time + SERVER_ZONE_OFFSET) / DAY);

/** The server's last midnight at or before the time. */
export const startOfServerDay = (time: number) => serverDay(time) * DAY - SERVER_ZONE_OFFSET;

export const isToday = (time: number) => serverDay(time) === serverDay(getTimeNow());
