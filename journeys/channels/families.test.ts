import { expect, test } from 'vitest';
import { type Player, play } from '../harness';
import { enterByChannel, onChannel, platformCalls } from './steps';

const diamonds = (game: Player) => game.page.evaluate(() => window.game.session().diamonds);
/**
 * The list holds a single outcome and replaces the one before. The void keeps the outcomes object
 * from being sent back out of the page.
 */
const nextPayment = (game: Player, outcome: 'succeed' | 'never') =>
  game.page.evaluate((wanted) => void Object.assign(window.standIns.outcomes, { pay: [wanted] }), outcome);

const buySomething = (game: Player) => game.page.evaluate(() => window.game.buy(90003));

test.each([
  ['a mini-game', 'wx', {}],
  ['a quick game', 'vivo', {}],
  ['the QQ page', 'qqwb', {}],
  ["a partner's kit", 'bkzh5', {}],
  ['the aggregator', 'quick', {}],
  ['a page with its login in the address', 'kwpr', {}],
  ['an app with the other kind of shell', 'taptap', { isApiCloud: true }],
  ['an app of the App Store', 'ronghe_ios', {}],
])('%s logs in, pays and logs out', (_family, channel, flags) =>
  play(
    async (game) => {
      await enterByChannel(game);
      await game.prepare('activity all off');
      const before = await diamonds(game);
      await buySomething(game);
      await game.waitForScreen('RewardLayer');
      expect(await diamonds(game)).toBeGreaterThan(before);

      const scripts = await game.page.evaluate(() => performance.getEntriesByType('resource').map(({ name }) => name));
      // The names of the loaded resources show which chunks were fetched; those in the pattern
      // must not be among them on these channels.
      expect(scripts.filter((name) => /\/(huawei|sorbedin|meva)-/.test(name))).toEqual([]);

      await game.server.command('kick 5');
      await game.tap('closeWeb/btn_ok');
      // The question can be rejected while the page is being replaced; that counts as not yet
      // open, and it is asked again.
      await game.until('the login', () => game.isOpen('LoginLayer').catch(() => false));
    },
    onChannel(channel, flags),
  ),
);

test("an app's settings name the account, and their way out reports and switches it", () =>
  play(async (game) => {
    await enterByChannel(game);
    await game.dismissPopups();
    await game.tap('topUI/img_head');
    await game.waitForText('SettingLayer/lab_qqid', /^账号ID:.+/);
    // The calls made so far are counted, so that slice leaves only those of the logout.
    const before = (await platformCalls(game)).length;
    await game.tap('SettingLayer/btn_login');
    await game.tap('PromptBoardLayer/btn_ok');
    await game.waitForScreen('LoginLayer');
    const calls = await game.page.evaluate((from) => JSON.stringify(window.standIns.calls.slice(from)), before);
    // As one string, the calls can be checked for their order too: exitServer has to come before
    // onSwitchAccount.
    expect(calls).toMatch(/exitServer.*onSwitchAccount/);
  }, onChannel('ronghe')));

test('a payment that never ends can be left, and a receipt that was not taken is delivered after a cut', () =>
  play(async (game) => {
    // The delivery that is made to fail below is expected to log this error, which must not fail
    // the test.
    game.tolerate(/500.*applepay/);
    await enterByChannel(game);
    await game.prepare('partner /applepay fail');
    await nextPayment(game, 'never');
    await buySomething(game);
    await game.waitFor('buyWaiting');
    // The waiting box is closed by its button after half a minute of the game's time without an
    // answer.
    await game.pass(30_000);
    await game.tap('buyWaiting/btn_close');
    expect(await game.isShown('buyWaiting')).toBe(false);

    await game.dismissPopups();
    const before = await diamonds(game);
    await nextPayment(game, 'succeed');
    await buySomething(game);
    // The payment itself succeeds, but the receipt is refused, and the tip says that the order has
    // been saved.
    await game.waitForText('TipLayer/lab_text', /订单已保存/);
    await game.server.command('partner /applepay succeed');
    // The partner accepts again before the line is cut, so the delivery that follows the
    // reconnection can succeed.
    await game.cutLine();
    await game.until('the delivery', async () => (await diamonds(game)) > before);
  }, onChannel('ronghe_ios')));

test('a login that is refused, and then never answered, can be tried again each time', () =>
  play(
    async (game) => {
      await game.tap('PromptBoardLayer/btn_ok');
      await game.waitForClosed('PromptBoardLayer');
      await game.pass(30_000);
      await game.tap('LoginLayer/btn_auth');
      await game.waitForScreen('AnnouncementLayer');
      // One login was refused at the start, the second came with the prompt's button and got no
      // answer, and the third came with the login button and succeeded.
      expect((await platformCalls(game)).filter((name) => name === 'quickGame.login')).toHaveLength(3);
    },
    onChannel('oppo', { hostLogin: 'refuse,never,succeed' }),
  ));

test('a kit that is late is not waited for behind a spinner, and the page may set the ready flag', () =>
  play(
    async (game) => {
      await game.waitFor('waitingLayer');
      await game.passUntil('PromptBoardLayer');
      expect(await game.isShown('waitingLayer')).toBe(false);
      // The kit itself never reports here, so the flag set from outside is the only thing that can
      // let the login go on.
      await game.page.evaluate('window.isSDKinit = true');
      await game.waitForScreen('AnnouncementLayer');
      await game.waitForClosed('PromptBoardLayer');
    },
    onChannel('tamrik', { hostStart: 'never' }),
  ));

test('a shell that never answers leaves a button, and the sound hooks are there before the first screen', () =>
  play(
    async (game) => {
      // Naming a hook that does not exist would throw in the page, so four results mean that all
      // four were there and could be called. This comes before the wait for the login screen on
      // purpose.
      expect(
        await game.page.evaluate('[pauseAudio, resumeAudio, closeAllSound, openAllSound].map((hook) => hook())'),
      ).toHaveLength(4);
      await game.waitForScreen('LoginLayer');
      // Each round moves the game on by a second and looks again, so the test does not depend on
      // how long the game waits for the shell.
      await game.until('the button', () => game.pass(1000).then(() => game.isShown('LoginLayer/btn_auth')));
      expect(await game.isShown('waitingLayer')).toBe(false);
    },
    onChannel('QB_ios', { hostProfile: 'never' }),
  ));
