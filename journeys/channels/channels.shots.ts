/*
 * Pictures the screens that belong to particular channels. Plain ones are opened directly; the
 * others start the page on a channel whose platform is told how to answer, and enter by its login.
 */
import type { Shot, Shots, Ways } from '../harness';
import { enterByChannel, onChannel } from './steps';

const DAILY = { id: 703, uitype: 0, packid: 100005, type: 0, confirm: 0 };

const behindButton = (button: string, ...channel: Parameters<typeof onChannel>): Shot => ({
  ...onChannel(...channel),
  async script(game) {
    await enterByChannel(game);
    // The activities are switched off once the role is in, before the button is tapped.
    await game.prepare('activity all off');
    await game.tap(`CenterMenu/${button}`);
  },
});

export const ways: Ways = {
  ShortCutLayer: {},
  ShareLayer: {},
  VerifyLayer: {},
  XinYueLayer: {},
  QQLiveLayer: {},
  GiftGetLayer: (game) => game.open('GiftGetLayer', 'claimed', DAILY),
  AndroidPackLayer: (game) => game.open('AndroidPackLayer', 7),
};

export const shots: Shots = {
  'Payment-stuck': {
    ...onChannel('QB_ios', { hostPay: 'never' }),
    isBusy: true,
    async script(game) {
      await enterByChannel(game);
      await game.page.evaluate(() => window.game.buy(90003));
      await game.waitFor('buyWaiting');
      await game.pass(30_000);
    },
  },
  'LoginLayer-refused': {
    ...onChannel('oppo', { hostLogin: 'refuse' }),
    // The refused login ends at the prompt, so this shot never enters the game.
    script: (game) => game.waitForScreen('PromptBoardLayer'),
  },
  'AndroidPackLayer-review': behindButton('btn_hp', 'taptap'),
  'XinYueLayer-open': behindButton('btn_xinyue', 'qqwb', { hostChannel: 'xinYueClub' }),
};
