import type { Player } from '../harness';

export async function openAfter(game: Player, screen: string, ...commands: string[]) {
  await game.prepare(...commands);
  await game.open(screen);
  await game.settle();
}

/** Taps a button that starts a fight, and lets that run for a while. */
export async function watchFightAfter(game: Player, button: string, fight: string, ms = 6000) {
  await game.tap(button);
  await game.waitForScreen(fight);
  await game.settle();
  await game.pass(ms);
}

/** Hurries through the fight that is opening, and leaves it. */
export async function leaveFight(game: Player) {
  await game.waitForScreen('PdplFightLayer');
  await game.passUntil('KruvResultLayer');
  await game.pass(1500);
  await game.tap('KruvResultLayer/imgbg');
  await game.waitForClosed('PdplFightLayer');
}
