import type { Player } from '../harness';

/** Gives the console these commands, and clears the main screen of the popups that follow. */
export async function prepare(game: Player, commands: string[]) {
  for (const line of commands) await game.server.command(line);
  await game.dismissPopups();
}

export async function enter(game: Player, ...commands: string[]) {
  await game.login();
  await prepare(game, commands);
}
