import { gameData, isSessionLoaded } from './gameData';
import { untoldState, WEEK } from './untold';

const { playerLv, playerLastLv } = gameData.game;

/**
 * The level up to which unlocked functions have been announced, while there may be more to announce. The server never hears
 * of announcements, so what it says at the login may be too high.
 */
export const announcedLevel = untoldState<number | undefined>('announcedLevel', () => undefined, WEEK);

const noteUnannounced = () => announcedLevel.update((known) => known ?? playerLastLv.get());

/** Call it ahead of the change, which the screens may be told much later. */
export function noteLevel(level: number) {
  if (isSessionLoaded.get() && level > playerLv.get()) noteUnannounced();
}

// What has come while he was away. A server may tell it only once.
isSessionLoaded.watch((isLoaded) => isLoaded && playerLv.get() > playerLastLv.get() && noteUnannounced());

playerLastLv.watch((level) => {
  if (isSessionLoaded.get() && announcedLevel.get() !== undefined) announcedLevel.set(level);
});
