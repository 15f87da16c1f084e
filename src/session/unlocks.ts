import { gameData, isSessionLoaded } from './gameData';
import { untoldState, WEEK } from './untold';

const { playerLv, playerLastLv } = gameData.game;

interface Unannounced {
  /** The level up to which unlocked functions have been announced. */
  announced: number;
  /** The highest that this device has seen. */
  reached: number;
}

/** While there may be more to announce. */
export const unannounced = untoldState<Unannounced | undefined>('unlocks', () => undefined, WEEK);

/** Call it ahead of the change, which the screens may be told much later. */
export function noteLevel(level: number) {
  if (!isSessionLoaded.get() || level <= playerLv.get()) return;
  unannounced.update((known) => ({ announced: known?.announced ?? playerLastLv.get(), reached: level }));
}

/**
 * @param told what the server says at the login. It never hears of announcements, so that may be too high; but beyond what
 * this device has seen, the player has risen on another, which has announced it.
 */
export function announcedLevel(told: number) {
  const known = unannounced.get();
  return known && told <= known.reached ? known.announced : told;
}

playerLastLv.watch((announced) => {
  if (isSessionLoaded.get()) unannounced.update((known) => known && { ...known, announced });
});
