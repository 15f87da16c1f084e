/*
 * Plays the login of several channels, each chosen by the flags with which the game starts. The
 * tests read the outcome from the controls that are shown, the open screens and the `userName` in
 * the page's storage. Where the server must misbehave from the start, its order is given in
 * `prepare`; later orders, such as a kick, come in the midst of play. `enterAsNewPlayer` carries a
 * finished login on into the game or its guide.
 */
import { expect, test } from 'vitest';
import { type Player, play } from '../harness';

const REVIEW = { gameChannel: 'ronghe_ios', isUseAccount: false, aaaaaaa: true, pszh: true };
const savedName = (game: Player) => game.page.evaluate(() => localStorage.userName as string | undefined);

async function enterAsNewPlayer(game: Player) {
  await game.closeAnnouncement();
  await game.tap('LoginLayer/btn_start');
  await game.waitForScreen('GameGuideLayer', 'GameLayer');
}

test.each([
  ['wx', true],
  ['qqsq', false],
])("%s logs in only with the player's leave, and keeps no account", (gameChannel, hasButton) =>
  play(
    async (game) => {
      await game.waitForScreen('LoginLayer');
      await game.settle();
      const shown = (name: string) => game.isShown(`LoginLayer/${name}`);
      expect(await Promise.all(['btn_auth', 'img_account', 'img_login'].map(shown))).toEqual([hasButton, false, false]);
      // Coordinates serve both rows, since qqsq shows no `btn_auth` that could be tapped. The
      // profile is refused at the first click and given at the second, as `hostProfile` orders.
      await game.page.mouse.click(320, 898);
      await game.pass(2000);
      await game.settle();
      expect(await Promise.all(['btn_auth', 'img_login'].map(shown)), 'refused').toEqual([hasButton, false]);
      await game.page.mouse.click(320, 898);
      await enterAsNewPlayer(game);
      expect(await savedName(game)).toBeUndefined();
    },
    { flags: { gameChannel, isUseAccount: false, hostProfile: 'refuse,succeed' } },
  ),
);

test.each([
  ['quick', 'answer 1001 5'],
  ['ronghe', 'lose 1001'],
])('%s logs in again with a button after "%s"', (gameChannel, order) =>
  play(
    async (game) => {
      await game.waitForScreen('LoginLayer');
      // Only a lost reply leaves the player waiting. Game time is passed in steps of 2000 ms until
      // the waiting layer offers its close button; an answered error needs no such step.
      if (order.startsWith('lose')) {
        await game.until('the way out', async () => {
          await game.pass(2000);
          return game.isShown('waitingLayer/btn_close');
        });
        await game.tap('waitingLayer/btn_close');
      }
      await game.tap('LoginLayer/btn_auth');
      await game.closeAnnouncement();
      expect(await game.isShown('LoginLayer/btn_auth')).toBe(false);
    },
    { flags: { gameChannel, isUseAccount: false }, prepare: (game) => game.server.command(order) },
  ),
);

test('the iOS edition, whose SDK has no login, always has the account box', () =>
  play((game) => game.login(), { flags: { gameChannel: 'ios', isUseAccount: false } }));

test('without a configured review account, the review flags log in like anybody else', () =>
  play(
    async (game) => {
      await game.closeAnnouncement();
      await game.until('the account', () => savedName(game));
      const [uid] = await game.page.evaluate(() => localStorage.standInUser.split(' '));
      // The account is kept under the channel and the first word of `standInUser`, joined by a
      // colon.
      expect([await savedName(game), await game.isShown('btn_switch')]).toEqual([`ronghe_ios:${uid}`, false]);
    },
    { flags: REVIEW },
  ));

test('an app switches its account, and a logout in the prologue leaves nothing of it', () =>
  play(
    async (game) => {
      await game.closeAnnouncement();
      const first = await game.until('the account', () => savedName(game));
      await game.tap('LoginLayer/btn_switch');
      // The first name may still be stored just after the tap, so the test waits for a different
      // one, not merely for one.
      await game.until('another account', async () => (await savedName(game)) !== first);
      await enterAsNewPlayer(game);

      await game.server.command('kick 5');
      await game.tap('closeWeb/btn_ok');
      await game.waitForScreen('AnnouncementLayer');
      // Gives anything left over from the prologue 20 seconds to show itself. The exact list then
      // rules out `GameGuideLayer` and `GameLayer` as well as stray popups.
      await game.pass(20_000);
      expect((await game.screens()).sort()).toEqual(['AnnouncementLayer', 'GameBaseLayer', 'LoginLayer']);
    },
    { flags: { gameChannel: 'ronghe', isApp: true, isApiCloud: true, isUseAccount: false } },
  ));
