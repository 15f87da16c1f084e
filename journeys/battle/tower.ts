/*
 * Shared steps into a fight of the tower and out of it, for the tests, pictures and measurements.
 */
import type { Player } from '../harness';
import { offerFloor } from '../trials/steps';

export const HOST = 'GgzjFightLayer/host';

export async function enterTowerFight(game: Player, floor: number) {
  await offerFloor(game, floor);
  await game.tap('GgzjChallengeLayer/btn_challenge');
  await game.waitForScreen('GgzjFightLayer');
}

export const untilClockRuns = (game: Player) => game.waitForText(`${HOST}/lab_time`, /^00:/);

/**
 * Waits for the clock before it taps the button, and returns the name of whichever result screen
 * appears, so callers can build paths from it.
 */
export async function skipTowerFight(game: Player, floor: number) {
  await enterTowerFight(game, floor);
  await untilClockRuns(game);
  await game.tap(`${HOST}/btn_close`);
  return game.waitForScreen('WinLayer', 'FailLayer');
}
