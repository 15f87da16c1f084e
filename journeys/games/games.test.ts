/*
 * Plays one long evening across four games as the demo account: a wheel, a lucky draw, a dice
 * board and a whacking game. The games share one session, and the dialogs of the first three are
 * closed before the next game opens. The counters checked on the way follow from the prepared
 * state.
 */
import { test } from 'vitest';
import { ACTIONLIST_TYPE as ACT, ACTIONLAYER_TYPE } from '@/core/activityKinds';
import type { Player } from '../harness';
import { asDemo } from '../harness/tourist';

/**
 * Returns only when the reward has closed, as it would otherwise catch the next tap.
 */
async function takeReward(game: Player) {
  await game.passUntil('RewardLayer');
  await game.tap('RewardLayer/lab_tip');
  await game.waitForClosed('RewardLayer');
}

test('an evening at the games', () =>
  asDemo(async (game) => {
    await game.prepare('spins 29', 'rare 2 9');
    await game.open('ActHLZPLayer');
    await game.tap('ActHLZPLayer/btn_get');
    await takeReward(game);
    await game.waitForText('ActHLZPLayer/lab_free', '免费次数:9/10');
    await game.tap('ActHLZPLayer/btn_box');
    await game.tap('ActHLZPShop2Layer/list_array/0/btn_get');
    await takeReward(game);
    await game.closeDialogs();

    await game.open('ActionBgLayer', ACTIONLAYER_TYPE.TYPE_ACTION, ACT.TYPE_召唤稀有);
    await game.tap('ActLuckyDrawLayer/btn_ten');
    await takeReward(game);
    // The prepared 9 draws and the ten of this tap make 19.
    await game.waitForText('ActLuckyDrawLayer/lab_times', '已抽19次');
    await game.closeDialogs();

    await game.open('ActionFJTXLayer');
    await game.waitForText('ActionFJTXLayer/lab_rollnum', '骰子数:20');
    await game.tap('ActionFJTXLayer/btn_channel');
    await game.tap('_ActChannelLayer/list_array/0/btn_get');
    await takeReward(game);
    await game.tap('_ActChannelLayer/btn_close');
    await game.waitForClosed('_ActChannelLayer');
    // The first reward of the channel brings three dice: 20 before, 23 now. The roll after it
    // takes its step from 1 to 6.
    await game.waitForText('ActionFJTXLayer/lab_rollnum', '骰子数:23');
    await game.tap('ActionFJTXLayer/btn_roll');
    await game.waitForText('ActionFJTXLayer/lab_curstep', /当前步数:[1-6]/);
    await game.closeDialogs();

    await game.open('ActQQLLayer');
    await game.tap('ActQQLLayer/list_reward/1');
    await game.tap('ActQQLLayer/btn_begin');
    await game.waitFor('ActQQLLayer/ani_hand');
    // The mole waits for as long as he likes, and other rewards do not wait with it.
    await game.tap('ActQQLLayer/btn_channel');
    await game.tap('_ActChannelLayer/list_array/0/btn_get');
    await takeReward(game);
    await game.tap('_ActChannelLayer/btn_close');
    await game.waitForClosed('_ActChannelLayer');
    await game.tap('ActQQLLayer/img_mouse1');
    await game.waitForText('ActQQLLayer/score/lab_num', '15');
    // Nothing is tapped after this: the screen must close by itself once the server ends its
    // activity.
    await game.server.command('activity 16 off');
    await game.waitForClosed('ActQQLLayer');
  }));
