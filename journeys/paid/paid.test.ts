/*
 * Buys and collects through the paid activities in one long session as the demo account. `visit`
 * opens the activity frame at a given kind and type, and the inner list leads on to its
 * neighbours. Texts on the buttons tell whether a purchase or claim has arrived, so waiting for
 * them also keeps the next step from coming too early. The steps share one account: later amounts
 * and states rest on earlier purchases.
 */
import { test } from 'vitest';
import type { Player } from '../harness';
import { asDemo } from '../harness/tourist';
import { collect } from '../welfare/frame';

/**
 * Popups left by earlier rewards would lie over the frame, so they are cleared before it opens.
 */
async function visit(game: Player, kind: number, type: number) {
  await game.dismissPopups({ hurry: true });
  await game.open('ActionBgLayer', kind, type);
}

test('a round of the paid welfare', () =>
  asDemo(async (game) => {
    // At the highest level no purchase brings a VIP celebration over its rewards.
    await game.prepare('vip 20');
    await game.tap('btn_daydiscount');
    await collect(game, 'DayDiscountLayer/lst_item/0/btn_buy');
    await game.waitForText('DayDiscountLayer/lst_item/0/btn_buy', '3元');

    await visit(game, 1, 2);
    await collect(game, 'ActionMonthCardLayer/week/btn_price');
    await game.waitForText('ActionMonthCardLayer/week/lab_left', '剩余6天');
    await collect(game, 'ActionMonthCardLayer/week/btn_get');
    await game.waitForText('ActionMonthCardLayer/week/btn_get', '已领取');
    await game.tap('ActionBgLayer/list_select/3/btn_bg');
    await collect(game, 'ActSupreme/btn_buy');
    // The same button is used twice, and reads 已领取 only after the second time.
    await collect(game, 'ActSupreme/btn_buy');
    await game.waitForText('ActSupreme/btn_buy', '已领取');
    await game.tap('ActionBgLayer/list_select/2/btn_bg');
    await game.waitForText('ActionRechargeLayer/lab_gold', '313元');
    await collect(game, 'ActionRechargeLayer/list_charge/0/btn_get');
    // Once the first row is collected, row 0 must show the step of 100元 in its place.
    await game.waitForText('ActionRechargeLayer/list_charge/0/lab_price', '100元');
    await game.tap('ActionRechargeLayer/btn_charge');
    await game.waitForScreen('FirstChongLayer');

    await visit(game, 1, 12);
    await game.tap('ActionTzlcLayer/btn_charge');
    await game.waitForText('ActionTzlcLayer/btn_charge', '已购买');
    await collect(game, 'ActionTzlcLayer/list_array/0/btn_get');

    await visit(game, 2, 103);
    await game.tap('ActionGrowLayer/btn_charge');
    await game.waitForText('ActionGrowLayer/btn_charge', '已购买');
    await collect(game, 'ActionGrowLayer/list_reward/0/btn_get');

    await visit(game, 2, 108);
    await collect(game, 'ActGradePackLayer/list_reward/0/btn_buy');
    await game.tap('ActGradePackLayer/list_tab/1/btn_bg');
    await collect(game, 'ActGradePackLayer/list_reward/0/btn_pay');

    await visit(game, 2, 110);
    await game.tap('ActionHjbkLayer/list_array/0/btn_get');
    // The button must have changed to 领取 before it is used again, or the second tap could come
    // ahead of the purchase.
    await game.waitForText('ActionHjbkLayer/list_array/0/btn_get', '领取');
    await collect(game, 'ActionHjbkLayer/list_array/0/btn_get');
  }));
