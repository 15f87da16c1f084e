import type { Player } from '../harness';

export async function openAfter(game: Player, screen: string, ...commands: string[]) {
  await game.prepare(...commands);
  await game.open(screen);
}
