import { MINUTE } from '@/core/clock';

const told = new Set<string>();
let minuteTold = 0;

/** Whatever goes wrong outside the game does so again and again: each kind is news once a minute. */
function isNews(kind: string) {
  const minute = Math.floor(Date.now() / MINUTE);
  if (minute !== minuteTold) told.clear();
  minuteTold = minute;
  return !told.has(kind) && told.add(kind);
}

const write = (...words: unknown[]) => console.error(new Date().toISOString(), ...words);

/** @param kind what it has in common with those that need not be told as well */
export function logOften(kind: string, text: string) {
  if (isNews(kind)) write(text);
}

/** Our own faults come with their trace. What the system refuses, such as room on the disk, says enough by itself. */
export function logError(error: unknown, task = 'The server') {
  const { syscall, code = '', message } = error as NodeJS.ErrnoException;
  if (syscall) logOften(code, `${task} failed: ${message}`);
  else write(`${task} failed:`, error);
}
