import type { Player } from '../harness';

export const HOST = 'GgzjFightLayer/host';

/** Has the server fight a floor of the tower. */
export async function enterTowerFight(game: Player, floor: number) {
  await game.server.command(`tower ${floor}`);
  await game.waitForScreen('GgzjFightLayer');
}

export const untilClockRuns = (game: Player) => game.waitForText(`${HOST}/lab_time`, /^00:/);

export async function skipTowerFight(game: Player, floor: number) {
  await enterTowerFight(game, floor);
  await untilClockRuns(game);
  await game.tap(`${HOST}/btn_close`);
  return game.waitForScreen('WinLayer', 'FailLayer');
}
