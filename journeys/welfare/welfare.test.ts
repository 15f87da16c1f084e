/*
 * Collects one gift after another from the welfare screens in a single session and checks what
 * each screen shows afterwards. The gifts themselves go through collect, which also closes the
 * reward layer, so the next tap meets the screen below. The commands at the start make the online
 * gift due and set up the mystery offers.
 */
import { expect, test } from 'vitest';
import { asDemo } from '../harness/tourist';
import { collect } from './frame';

test('a round of the free welfare', () =>
  asDemo(async (game) => {
    await game.prepare('gift 0', 'mystery weak sale');
    await game.tap('TopMenuUI/img_silver');
    await game.tap('ActionExchangeLayer/btn_exchange5');
    // Five exchanges of the day's 600 are used up, which leaves 595.
    await game.waitForText('ActionExchangeLayer/lab_exchangenum', '今日兑换次数:595/600');

    await game.tap('ActionBgLayer/list_select/3/btn_bg');
    await collect(game, 'ActionSignLayer/list_vipgift/0/btn_buy');
    await game.waitForText('ActionSignLayer/list_vipgift/0/lab_price', '原价20');
    await game.tap('ActionBgLayer/btn_close');
    await game.waitForClosed('ActionBgLayer');

    await game.open('ActionBgLayer', 2);
    await game.tap('ActionBgLayer/img_rightarrow');
    await game.tap('ActionBgLayer/img_leftarrow');
    await collect(game, 'ActionSignLayer/list_sign/0/btn_get');
    await game.waitForText('ActionSignLayer/list_sign/0/lab_name', '连续登录3天');
    await game.tap('ActionBgLayer/list_select/1/btn_bg');
    await collect(game, 'ActionDwsyLayer/btn_eat');
    // This is read once, not waited for, so the red mark must be gone by the time collect returns.
    expect(await game.isShown('ActionBgLayer/list_select/1/img_red')).toBe(false);
    await game.tap('ActionBgLayer/btn_close');
    await game.waitForClosed('ActionBgLayer');

    await game.tap('btn_online');
    await collect(game, 'ActOnlineLayer/btn_ok');
    // The next countdown starts near five minutes and drops to 00:04 after a second, so both
    // minutes are accepted.
    await game.waitForText('ActOnlineLayer/btn_ok', /^00:0[45]:/);
    await game.tap('ActOnlineLayer/btn_close');
    await game.waitForClosed('ActOnlineLayer');
    await game.waitForText('btn_online/lab_time', /^00:0[45]:/);

    await game.tap('btn_mystery');
    await game.waitFor('MysteryLayer/pal_frame1');
    await collect(game, 'MysteryLayer/btn_buy');
    // One offer is left after the first purchase. The second uses it up, which closes the layer
    // and takes the button away.
    await game.waitForText('btn_mystery/img_num', '1');
    await game.pass(600);
    await collect(game, 'MysteryLayer/btn_buy');
    await game.waitForClosed('MysteryLayer');
    expect(await game.isShown('btn_mystery')).toBe(false);

    await game.open('YBWLLayer');
    await collect(game, 'YBWLLayer/btn_go');
    await game.waitForClosed('YBWLLayer');

    await game.open('ActionXsqgLayer');
    await collect(game, 'ActionXsqgLayer/list_array/0/btn_get');
    await game.waitForText('ActionXsqgLayer/list_array/0/btn_get', '已购买');
  }));
