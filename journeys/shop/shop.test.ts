/*
 * Follows the money through the shop in two long journeys. In the first a newcomer who cannot pay
 * for a draw is led to the recharge offer, pays, spends, and at last makes the draw that failed.
 * In the second a known player closes the greetings, recruits with fame and finds it in the log.
 * Later steps depend on what earlier ones bought, so their order matters.
 */
import { expect, test } from 'vitest';
import { play } from '../harness';

test('short of diamonds, a newcomer recharges for the first time, and then spends on gifts, goods and a tenfold draw', () =>
  play(async (game) => {
    await game.login('newcomer');
    await game.prepare('habits all');
    await game.tap('MainMenuUI/btn_call');
    // The newcomer lacks the diamonds, so this tap brings a question instead of a draw, and
    // agreeing to it opens the offer.
    await game.tap('SummonLayer/btn_summon10');
    await game.tap('PromptBoardLayer/btn_ok');
    await game.tap('FirstChongLayer/list_first/0/btn_buy');
    await game.waitForText('PromptBoardLayer/html_desc', /98元，可获196000元宝，直升vip12！/);
    await game.tap('PromptBoardLayer/btn_ok');
    await game.waitForClosed('FirstChongLayer');
    await game.dismissPopups();

    await game.tap('TopMenuUI/btn_charge2');
    // The 98 just paid count towards the next level: with 102 still to go, VIP13 stands at 200 in
    // all.
    await game.waitForText('ChongZhiLayer/html_vip', '再充值102元即可成为VIP13');
    await game.waitForText('ChongZhiLayer/list_vip/0/lab_title2', '+6000');
    await game.tap('ChongZhiLayer/list_vip/0');
    await game.tap('RewardLayer/lab_tip');
    // The bonus was +6000 for the first purchase of this product and falls to +300 once it has
    // been bought.
    await game.waitForText('ChongZhiLayer/list_vip/0/lab_title2', '+300');
    // A month card that arrives now is no record of what was bought.
    await game.server.command('activity 17 off');
    await game.server.command('pay 90001');
    await game.tap('RewardLayer/lab_tip');
    // The label already read +300, so this proves something just because the reward tapped away
    // above shows that the payment has arrived.
    await game.waitForText('ChongZhiLayer/list_vip/0/lab_title2', '+300');
    await game.tap('ChongZhiLayer/btn_vipinfo');
    await game.tap('VipInfoLayer/btn_lastvip');
    await game.tap('VipInfoLayer/btn_buy');
    await game.waitForText('VipInfoLayer/btn_buy', /^已购买/);
    await game.dismissPopups();

    await game.open('ShopLayer');
    await game.tap('ShopLayer/list_shop/0');
    await game.tap('ShopLayer/img_infobg/stepper/btn_add10');
    await game.tap('ShopLayer/img_infobg/btn_info_buy');
    // The stepper goes from 1 by ten to 11.
    await game.waitForText('ShopLayer/img_infobg/fot_info_num', '11');
    await game.dismissPopups();

    await game.tap('MainMenuUI/btn_call');
    // The same two taps as at the start now begin the draw, with no question in between.
    await game.tap('SummonLayer/btn_summon10');
    await game.tap('SummonLayer/ceremony/lab_skip');
    await game.waitForScreen('HeroShowLayer');
    // The reward has to be open already while the general is being shown.
    expect(await game.isOpen('RewardLayer')).toBe(true);
  }));

test('the offer and the rebate tip greet a player in turn; fame recruits a general, and the log tells of it', () =>
  play(async (game) => {
    await game.login();
    for (const greeting of ['FirstChongLayer', 'ChongZhiTipLayer']) {
      // Other dialogs are closed only when the awaited greeting is not open, so it is never closed
      // by this loop itself. Each round then gives the next one the chance to come up.
      await game.until(greeting, async () => {
        await game.settle();
        if (await game.isOpen(greeting)) return true;
        await game.closeDialogs();
        return false;
      });
      await game.tap(`${greeting}/btn_close`);
      await game.waitForClosed(greeting);
    }
    await game.dismissPopups();

    await game.open('RecruitLayer');
    await game.tap('RecruitLayer/list_array/1/rate10/btn_rate');
    await game.tap('RewardLayer/lab_tip');
    // The recruitment costs 50, the amount that the log names below, so 250 are left of 300.
    await game.waitForText('RecruitLayer/lab_num', '250/300');
    await game.tap('RecruitLayer/btn_log');
    await game.waitForText('OfferLogLayer/list_array/0/html_des', /消耗50点名望，成功招揽了/);
  }));
