/*
 * Plays three boss events through their screens as the demo account: the rebels, Lü Bu and the
 * bride. Each test first prepares the server, then taps its way on and waits for texts or screens,
 * so every step starts from a state that has been seen. Server commands between the taps move an
 * event to its next phase. All three fights end through leaveFight, because the same fight and
 * result screens serve each event.
 */
import { test } from 'vitest';
import { panluancishu } from '@/core/formulas/limits';
import { attemptsText } from '../harness/attempts';
import { asDemo } from '../harness/tourist';
import { leaveFight } from './steps';

test('a rebel is fought, the chest claimed and an attempt bought', () =>
  asDemo(async (game) => {
    await game.prepare('habits all');
    await game.open('PdplLayer');
    await game.waitForText('PdplLayer/lab_times', attemptsText(panluancishu()));
    // The request of the next tap is the one that gets lost. The tap must end in a tip and a
    // closed screen, and after reopening the label still reads as it did before, so the lost fight
    // has cost no attempt.
    await game.server.command('lose CMD_PDPL_FIGHT');
    await game.tap('PdplLayer/btn_tiaozhan1');
    await game.passUntil('TipLayer');
    await game.waitForClosed('PdplLayer');
    await game.open('PdplLayer');
    await game.waitForText('PdplLayer/lab_times', attemptsText(panluancishu()));
    await game.tap('PdplLayer/btn_tiaozhan1');
    await leaveFight(game);
    await game.waitForText('PdplLayer/lab_times', attemptsText(panluancishu(), 1));
    await game.waitFor('PdplLayer/img_redBox');
    await game.tap('PdplLayer/btn_boxReward');
    await game.tap('PdplBoxRewardLayer/btn_get');
    await game.waitForText('PdplBoxRewardLayer/lab_des', '击杀20个BOSS奖励');
    await game.tap('PdplBoxRewardLayer/btn_close');
    await game.waitForClosed('PdplBoxRewardLayer');
    await game.tap('PdplLayer/btn_addTime');
    await game.tap('PdplAddTimesLayer/btn_add10');
    await game.tap('PdplAddTimesLayer/btn_buy');
    // The second argument counts attempts used, and bought ones count against it: one fight and
    // ten bought make 1 - 10 = -9, nine more than the plain limit.
    await game.waitForText('PdplLayer/lab_times', attemptsText(panluancishu(), 1 - 10));
    await game.tap('PdplAddTimesLayer/btn_close');
    await game.waitForClosed('PdplAddTimesLayer');
    await game.tap('PdplLayer/btn_close');
    await game.waitForScreen('PraExpLayer');
  }));

test('a screen left open follows Lü Bu from his coming to his chest', () =>
  asDemo(async (game) => {
    await game.prepare('habits all', 'phase lvbuNoon soon');
    await game.tap('btn_tflb');
    await game.waitForText('TflbLayer/btn_tiaozhan2', '即将开启');
    // The screen is not reopened here or at the later command; the button has to change its text
    // by itself.
    await game.server.command('phase lvbuNoon fight');
    await game.waitForText('TflbLayer/btn_tiaozhan2', '前去讨伐');
    await game.tap('TflbLayer/btn_boxReward');
    await game.tap('PromptBoardLayer/btn_ok');
    await game.waitForText('TflbLayer/lab_guwu', '20%');
    await game.tap('TflbLayer/btn_tiaozhan2');
    await leaveFight(game);
    // The rank depends on the other entries, so any whole number will do, as long as there is one.
    await game.waitForText('TflbLayer/lab_selfRank', /^\d+$/);
    await game.server.command('lvbu 0');
    await game.waitForText('TflbLayer/btn_tiaozhan2', '领取奖励');
    await game.tap('TflbLayer/btn_tiaozhan2');
    await game.passUntil('RewardLayer');
  }));

test('the bride is fought, her chest is opened, and her coupons buy a general', () =>
  asDemo(async (game) => {
    await game.prepare('habits all', 'phase bride fight');
    await game.tap('btn_bwzq');
    await game.waitForText('BwzqLayer/btn_tiaozhan2', '前去讨伐');
    await game.tap('BwzqLayer/btn_tiaozhan2');
    await leaveFight(game);
    await game.waitForText('BwzqLayer/lab_selfRank', /^\d+$/);
    await game.server.command('bride 0');
    await game.waitForText('BwzqLayer/btn_tiaozhan2', '领取奖励');
    await game.tap('BwzqLayer/btn_tiaozhan2');
    await game.passUntil('RewardLayer');
    await game.dismissPopups();
    await game.open('BwzqLayer');
    await game.tap('BwzqLayer/btn_shop2');
    await game.tap('BwzqShopLayer/lst_heros/0/btn_get');
    await game.waitForScreen('RewardLayer', 'HeroShowLayer');
  }));
