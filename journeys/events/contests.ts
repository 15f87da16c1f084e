import type { Player } from '../harness';

/** Taps a button that starts a fight, and lets that run until its result shows. */
export async function fightThrough(game: Player, button: string, fight: string, result: string) {
  await game.tap(button);
  await game.waitForScreen(fight);
  await game.passUntil(result);
}

export async function beatWarlord(game: Player, index: number) {
  await fightThrough(game, `QxzlLayer/lst_items/${index}/btn_fight`, 'QxzlFightLayer', 'WinLayer');
  await game.tap('WinLayer/lab_btn');
  await game.waitForClosed('QxzlFightLayer');
}

export async function attackGate(game: Player) {
  await fightThrough(game, 'BwlyBattleLayer/btn_fight', 'BwlyFightLayer', 'KruvResultLayer');
  await game.pass(1500);
  await game.tap('KruvResultLayer/imgbg');
  await game.waitForClosed('BwlyFightLayer');
}
