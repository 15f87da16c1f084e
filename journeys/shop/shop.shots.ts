/*
 * Tells how the screens for shopping, recharging and drawing are reached, with the account or
 * console commands that give them the wanted state. The tenfold draw is an animation, so its two
 * entries share a helper that stops the game's time at a chosen moment. The others open a screen
 * and tap at most a few controls.
 */
import type { Player, Ways } from '../harness';

/** Stops a tenfold draw that long after the cards have been dealt. */
const tenfoldAt = (ms: number) => async (game: Player) => {
  await game.open('SummonLayer');
  await game.tap('SummonLayer/btn_summon10');
  // Time is stopped once the ceremony is on the screen. From then on it moves just by the steps
  // below.
  await game.waitFor('SummonLayer/ceremony/img_anibg');
  await game.setPace(0);
  // The skip label marks the moment from which ms counts. Steps of 100 ms find it at most 100 ms
  // late, whatever the speed of the machine.
  await game.until('the cards', async () => {
    await game.pass(100);
    return game.isShown('SummonLayer/ceremony/lab_skip');
  });
  await game.settle(0);
  // With 1400 the picture shows the cards, and with 2900 the later, rare part of the same draw.
  await game.pass(ms);
};

/**
 * A second argument to open chooses the part or entry shown first, as in ShopLayer with 7 or
 * SummonLayer with 1.
 */
export const ways: Ways = {
  ShopLayer: {},
  'ShopLayer-newcomer': { account: 'newcomer', go: (game) => game.open('ShopLayer') },
  async 'ShopLayer-detail'(game) {
    await game.open('ShopLayer', 7);
    await game.tap('ShopLayer/list_shop/0');
    // The stepper starts at one, so the detail shows 11.
    await game.tap('ShopLayer/img_infobg/stepper/btn_add10');
  },
  async ChongZhiLayer(game) {
    // The payment is made before the screen opens, so the list is drawn with it already counted.
    await game.prepare('pay 90004');
    await game.open('ChongZhiLayer');
  },
  'ChongZhiLayer-double': {
    account: 'newcomer',
    async go(game) {
      await game.prepare('activity 17 off');
      await game.open('ChongZhiLayer');
    },
  },
  VipInfoLayer: {},
  async 'VipInfoLayer-top'(game) {
    await game.prepare('vip 20', 'activity 17 off');
    await game.open('VipInfoLayer');
  },
  FirstChongLayer: {},
  async 'FirstChongLayer-prompt'(game) {
    await game.open('FirstChongLayer');
    await game.tap('FirstChongLayer/list_first/0/btn_buy');
  },
  ChongZhiTipLayer: {},
  SummonLayer: {},
  'SummonLayer-equipment': { account: 'newcomer', go: (game) => game.open('SummonLayer', 1) },
  'SummonLayer-cards': tenfoldAt(1400),
  'SummonLayer-rare': tenfoldAt(2900),
  PreviewLayer: (game) => game.open('PreviewLayer', 1),
  async RecruitLayer(game) {
    await game.open('MainCityLayer');
    // The city fetches the visitors' figures while one looks round.
    await game.settle();
    await game.tap('MainCityLayer/btn_task');
  },
  'RecruitLayer-newcomer': {
    account: 'newcomer',
    async go(game) {
      await game.prepare('fame 120');
      await game.open('RecruitLayer');
    },
  },
};
