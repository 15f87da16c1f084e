import { ACTIONLAYER_TYPE } from '@/core/activityKinds';
import type { Player } from '../harness';

/** The way to a tab of either menu, after these console commands. */
export const tab =
  (type: number, ...commands: string[]) =>
  async (game: Player) => {
    if (commands.length > 0) await game.prepare(...commands);
    await game.open('ActionBgLayer', type > 100 ? ACTIONLAYER_TYPE.TYPE_WELFARE : ACTIONLAYER_TYPE.TYPE_ACTION, type);
  };

/** In steps, so that every row's words are checked. */
export async function scrollToEnd(game: Player) {
  await game.settle();
  for (let step = 0; step < 10; step++) {
    await game.turnWheel(320, 700, 400);
    await game.frames(2);
  }
}

/** Taps, and closes the rewards that follow. */
export async function collect(game: Player, button: string) {
  await game.tap(button);
  await game.waitForScreen('RewardLayer');
  await game.tap('RewardLayer/lab_tip');
  await game.waitForClosed('RewardLayer');
}
