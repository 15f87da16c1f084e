/*
 * Brings up the shared popups and stops the game at a chosen moment of their animation. `freezeOn`
 * does the stopping; the ways differ in what sets the popup off: a server command, a delivery or a
 * tap. `afterCommand` covers the cases that need one command and nothing else.
 */
import { DEED } from '@/core/deeds';
import { PUSH_TYPE } from '@/core/net';
import { silver } from '@/core/rewards';
import type { Player, Ways } from '../harness';
import { deliver, FULL_PACK } from './steps';

/** Stops the game that long after the control has appeared. */
async function freezeOn(game: Player, path: string, afterMs: number) {
  // At pace 0 only `pass` moves the game on. It goes in steps of 32 ms, so with `afterMs` 200 the
  // picture is taken between 200 and about 232 ms after the control appeared.
  await game.setPace(0);
  await game.until(path, async () => {
    await game.pass(32);
    return game.isShown(path);
  });
  await game.pass(afterMs);
}

const afterCommand = (line: string, path: string, afterMs: number) => async (game: Player) => {
  // Stopped before the command, so that the popup cannot run ahead before `freezeOn` starts
  // looking for it.
  await game.setPace(0);
  await game.server.command(line);
  await freezeOn(game, path, afterMs);
};

async function openTasks(game: Player) {
  // The count is set before the layer opens, so that the list already has a reward to collect.
  await game.server.command(`count ${DEED.arena} 5`);
  await game.open('TaskLayer');
}

export const ways: Ways = {
  LevelUpLayer: afterCommand('level 100', 'LevelUpLayer', 1200),
  'LevelUpLayer-vip': afterCommand('vip 20', 'LevelUpLayer', 1200),
  FightValueLayer: afterCommand('herolevel 92', 'FightValueLayer/plate', 200),
  async RewardLayer(game) {
    await deliver(game, FULL_PACK);
    await freezeOn(game, 'RewardLayer', 800);
  },
  'RewardLayer-purchase': afterCommand('pay 90003', 'RewardLayer', 4500),
  async FloatRewardLayer(game) {
    await openTasks(game);
    await game.tap('TaskLayer/lst_task/0/btn_get');
    await freezeOn(game, 'FloatRewardLayer/0', 100);
  },
  async ItemInfoLayer(game) {
    await openTasks(game);
    await game.tap('TaskLayer/lst_task/2/lst_reward/0');
    await freezeOn(game, 'ItemInfoLayer', 400);
  },
  async PromptBoardLayer(game) {
    await game.prepare('phase capital battle');
    await game.open('BwlyBattleLayer');
    await game.server.command(`push ${PUSH_TYPE.TYPE_BWLY_BOSS_COMBOSKILL} {"name":"常山赵子龙七进七出长坂坡"}`);
    await game.waitForScreen('PromptBoardLayer');
  },
  TipGoLayer: (game) => game.open('TipGoLayer', silver(123_456_789_012)),
};
