/*
 * Brings the game-of-chance activities into the states that are to be pictured. The function way
 * builds a script from console commands, a screen with its arguments and a chain of taps; still
 * wraps such a script and freezes the picture in the midst of a motion. The table combines the two
 * for each screen.
 */
import { ACTIONLIST_TYPE as ACT, ACTIONLAYER_TYPE } from '@/core/activityKinds';
import type { Player, Ways } from '../harness';

/** Opens a screen after console commands, then taps its way on. */
const way =
  (commands: string[], [name, ...args]: [string, ...number[]], ...taps: string[]) =>
  async (game: Player) => {
    if (commands.length > 0) await game.prepare(...commands);
    await game.open(name, ...args);
    for (const path of taps) {
      await game.settle();
      await game.tap(path);
    }
  };

/**
 * The result is spread into game.open: the name of the common frame, then the two numbers that
 * choose the activity inside it.
 */
const tab = (type: number): [string, number, number] => ['ActionBgLayer', ACTIONLAYER_TYPE.TYPE_ACTION, type];
const SLOT = tab(ACT.TYPE_幸运摇奖);
const RARE = tab(ACT.TYPE_召唤稀有);

/** Stops the game's clock so long after the answer to a last tap. */
const still = (go: (game: Player) => Promise<void>, path: string, ms: number) => async (game: Player) => {
  await go(game);
  await game.settle();
  // The pace drops to zero before the tap, so that a slow answer cannot use up any of the motion.
  // Only the pass at the end moves the clock, by exactly ms.
  await game.setPace(0);
  await game.tap(path);
  await game.settle(0);
  await game.pass(ms);
};

export const ways: Ways = {
  ActHLZPLayer: {},
  'ActHLZPLayer-running': still(way(['spins 45 10'], ['ActHLZPLayer']), 'ActHLZPLayer/btn_get', 1200),
  ActHLZPShopLayer: {},
  ActHLZPShop2Layer: way(['spins 75'], ['ActHLZPShop2Layer']),
  ActLucky: way([], SLOT),
  'ActLucky-running': still(way(['slot 7 18'], SLOT), 'ActLucky/btn_turn', 1500),
  ActLuckyDrawLayer: way(['rare 1 35'], RARE),
  'ActLuckyDrawLayer-jade': way(['rare 3 100'], RARE),
  'ActLuckyDrawLayer-log': way(['rare 2'], RARE, 'ActLuckyDrawLayer/btn_luck'),
  ActLuckyDrawShopLayer: way([], RARE, 'ActLuckyDrawLayer/btn_exchange'),
  ActDJPLayer: way([], tab(ACT.TYPE_点将谱)),
  ActionFJTXLayer: way(['diceBoard 43'], ['ActionFJTXLayer']),
  _ActChannelLayer: way(['diceBoard 0 25'], ['ActionFJTXLayer'], 'ActionFJTXLayer/btn_channel'),
  ActQQLLayer: way([], ['ActQQLLayer'], 'ActQQLLayer/list_reward/2'),
  'ActQQLLayer-counting': still(way([], ['ActQQLLayer'], 'ActQQLLayer/list_reward/1'), 'ActQQLLayer/btn_begin', 3300),
  _ActRewardLayer: way(['whack 400'], ['ActQQLLayer'], 'ActQQLLayer/btn_reward'),
};
