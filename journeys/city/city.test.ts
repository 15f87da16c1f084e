/*
 * Walks through the main city in one go, from the salary and a promotion to the levies and a quest
 * on the board. Each part starts from what the one before has left, so the counts of levies run
 * through the whole test: 1, 0, 10, 11 and again 10.
 */
import { test } from 'vitest';
import { asDemo } from '../harness/tourist';

const card = (control: string) => `OfferMainLayer/list_array/0/${control}`;

test('salary, promotion, levies with a token, and a bounty that is earned in the treasury, on any server', () =>
  asDemo(async (game) => {
    await game.prepare('office 303 ready', 'levies 1', 'habits all');
    await game.tap('MainMenuUI/btn_city');
    await game.tap('MainCityLayer/btn_money');
    // Either amount will do for the first reward, so the test does not depend on their order.
    await game.waitForText('FloatRewardLayer/0/lab_num', /^x(83000|500)$/);
    await game.tap('MainCityLayer/btn_upgrage');
    await game.waitForText('OfficialPromotedLayer/lab_buf', '攻击+2000 生命+15000');
    await game.tap('OfficialPromotedLayer/lab_tip');
    await game.waitForText('MainCityLayer/condition0/lab_com', '未完成');

    await game.tap('MainCityLayer/btn_collect');
    await game.tap('CollectLayer/btn_get');
    await game.waitForText('CollectLayer/lab_times', '剩余次数: 0/40');
    await game.tap('CollectLayer/btn_all');
    await game.tap('CollectAddLayer/btn_buy');
    await game.waitForText('CollectAddLayer/lab_have', '拥有：6');
    await game.tap('CollectAddLayer/btn_use');
    // Using a token adds ten levies to the none that were left.
    await game.waitForText('CollectLayer/lab_times', '剩余次数: 10/40');
    await game.server.command('clock +31m');
    // Half an hour and a minute later one more levy has come back by itself.
    await game.waitForText('CollectLayer/lab_times', '剩余次数: 11/40');
    await game.prepare('bounty 148109');

    await game.tap('MainMenuUI/btn_city');
    await game.tap('MainCityLayer/btn_hb');
    await game.tap(card('emblem'));
    await game.tap('OfferInfoLayer/btn_begin');
    await game.tap('OfferInfoLayer/btn_go');
    // This levy is the deed the quest asks for, and takes the count from 11 to 10.
    await game.tap('CollectLayer/btn_get');
    await game.waitForText('CollectLayer/lab_times', '剩余次数: 10/40');
    await game.dismissPopups();
    await game.tap('MainMenuUI/btn_city');
    await game.tap('MainCityLayer/btn_hb');
    await game.waitForText(card('btn_mission'), '领取');
    await game.tap(card('emblem'));
    // On a finished quest the same button takes the reward.
    await game.tap('OfferInfoLayer/btn_begin');
    await game.waitForScreen('RewardLayer');
    await game.waitForClosed('OfferInfoLayer');
    await game.waitForText(card('btn_mission'), '已领取');
  }));
