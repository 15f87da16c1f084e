/*
 * Follows the gifts that a channel gives for a deed outside the game, such as a desktop shortcut,
 * a share or a club membership. Each test enters by its channel, takes the gift through the
 * screens, and most of them check that it is not offered again. Cutting the line serves as a new
 * login, which is when the offers appear.
 */
import { expect, test } from 'vitest';
import { type Player, play } from '../harness';
import { enterByChannel, onChannel, platformCalls } from './steps';

async function takeReward(game: Player) {
  await game.waitForScreen('RewardLayer');
  await game.dismissPopups();
}

test.each(['xmkyy', 'qqsq'])('%s offers the desktop gift after the login until it has been taken', (channel) =>
  play(async (game) => {
    await enterByChannel(game);
    await game.prepare('guide', 'activity all off');
    await game.cutLine();
    await game.tap('ShortCutLayer/btn_ok');
    // The first tap makes the shortcut, and the button then turns into the one that takes the
    // reward.
    await game.waitForText('ShortCutLayer/btn_ok', '领取奖励');
    await game.tap('ShortCutLayer/btn_ok');
    await game.waitForClosed('ShortCutLayer');
    await takeReward(game);
    await game.cutLine();
    await game.settle();
    // The second cut repeats the login that brought the offer before; now that it is taken,
    // nothing may open.
    expect(await game.isOpen('ShortCutLayer')).toBe(false);
  }, onChannel(channel)),
);

test("a partner's player follows, verifies and shares", () =>
  play(
    async (game) => {
      await enterByChannel(game);
      await takeReward(game);
      await game.prepare('activity all off', 'habits all');
      // The flag focus has already brought the reward taken above, so the button for following
      // must be gone.
      expect(await game.isShown('CenterMenu/btn_focus')).toBe(false);

      await game.tap('CenterMenu/btn_verify');
      await game.tap('VerifyLayer/btn_verify');
      await game.tap('VerifyLayer/btn_reward');
      await game.waitForClosed('VerifyLayer');
      await takeReward(game);
      expect(await game.isShown('CenterMenu/btn_verify')).toBe(false);

      await game.tap('CenterMenu/btn_share');
      await game.tap('ShareLayer/btn_share');
      await takeReward(game);
      await game.tap('CenterMenu/btn_share');
      await game.tap('ShareLayer/btn_share');
      // The second share is answered with a tip, not with the reward screen that followed the
      // first.
      await game.waitForText('TipLayer/lab_text', '邀请成功');
    },
    onChannel('bkzh5', { focus: '1' }),
  ));

test('a member of the club comes from the gift centre, and takes both gifts', () =>
  play(
    async (game) => {
      await enterByChannel(game);
      // The clock moves on a day before the cut, so the login that brings the gift falls on a new
      // day.
      await game.prepare('activity all off', 'clock +1d');
      await game.cutLine();
      await game.waitForText('GiftGetLayer/lab_1', '领取成功！');
      await game.dismissPopups();
      await game.tap('CenterMenu/btn_xinyue');
      await game.tap('XinYueLayer/btn_go');
      expect(await platformCalls(game)).toContain('mqq.ui.openUrl');
      await game.tap('XinYueLayer/btn_get');
      await game.waitForText('XinYueLayer/btn_get', '已领取');
    },
    onChannel('qqwb', { hostChannel: 'xinYueClub', GIFT: '703' }),
  ));
