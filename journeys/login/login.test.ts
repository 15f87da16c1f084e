/*
 * Plays the login from the account box to the game and back, through wrong input, lost lines,
 * kicks, reloads and an app's failed start. What the player sees is checked on the screens, and
 * what is left behind is checked in `localStorage`, where no readable password may remain. Network
 * failures are staged with page routes and the offline switch, server failures with commands.
 * Within a test the steps build on one another, since account, server choice and storage carry
 * over from one step to the next.
 */
import { expect, test } from 'vitest';
import { type Player, play } from '../harness';

const TOAST = 'TipLayer/lab_text';
const plainStorage = (game: Player) => game.page.evaluate(() => ({ ...localStorage }));

/** Runs in the page. */
function fillStorage() {
  // Appends ever smaller pieces, from 4,194,304 characters down to one. The inner loop ends only
  // when `setItem` throws, which leaves the last value in place; after the final round not even
  // one more character fits.
  for (let length = 2 ** 22; length >= 1; length /= 2) {
    try {
      for (;;) localStorage.setItem('filler', `${localStorage.filler ?? ''}${'x'.repeat(length)}`);
    } catch {
      // Smaller steps still fit.
    }
  }
}

test('account box, server list, queue, a lost line, a kick-out, the remembered account and another', () =>
  play(async (game) => {
    await game.tap('LoginLayer/btn_go');
    await game.waitForText(TOAST, '请输入账号密码');
    await game.type('LoginLayer/tit_account', 'demo');
    await game.type('LoginLayer/tit_pwd', 'wrong');
    await game.tap('LoginLayer/btn_go');
    await game.waitForText(TOAST, '密码错误');
    // The name is given with a trailing space, yet `userName` must later be stored as plain
    // `demo`.
    await game.logInAccount('demo ', 'demo');

    await game.tap('LoginLayer/img_server');
    await game.tap('SelectServerLayer/lst_sel/1');
    await game.tap('SelectServerLayer/lst_server/2');
    await game.waitForText('LoginLayer/lab_name', /^23区/);
    await game.waitForClosed('SelectServerLayer');
    await game.tap('LoginLayer/btn_start');
    await game.waitForScreen('GameLayer');
    expect(await game.screens()).not.toContain('stayQueen');

    await game.server.command('cut CMD_LOGIN_NEW inside');
    // Waits for two new connections in turn, and listens before `drop` so that the first cannot be
    // missed.
    const reopened = game.page.waitForEvent('websocket').then(() => game.page.waitForEvent('websocket'));
    await game.server.command('drop');
    await reopened;
    // The command may be rejected while the player is away. That counts as not yet, and it is
    // tried again.
    await game.until('the player to be back', () => game.server.command('push 1').catch(() => false));
    await game.until('the spinner to go', () => game.page.evaluate(() => !window.game.isBusy()));
    expect((await game.screens()).filter((name) => ['GameLayer', 'closeWeb'].includes(name))).toEqual(['GameLayer']);

    await game.server.command('kick 5');
    await game.waitForScreen('closeWeb');
    game.tolerate(/ERR_INTERNET_DISCONNECTED|Failed to fetch/);
    await game.page.context().setOffline(true);
    // The HEAD request has to fail first; only then does a box that is still open show that the
    // page was not reloaded without a network.
    const refused = game.page.waitForEvent('requestfailed', (request) => request.method() === 'HEAD');
    await game.tap('closeWeb/btn_ok');
    await refused;
    expect(await game.isOpen('closeWeb')).toBe(true);
    // Listens for the load before the network returns, since the page may reload at once.
    await Promise.all([game.page.waitForEvent('load'), game.page.context().setOffline(false)]);
    await game.waitForText('LoginLayer/lab_name', /^23区/);
    // The whole storage is compared, so a password under any other key would fail here too.
    expect(await plainStorage(game)).toEqual({ userName: 'demo', untold: expect.any(String) });

    await game.closeAnnouncement();
    await game.tap('LoginLayer/btn_ad/lab_text');
    await game.closeAnnouncement();
    await game.tap('LoginLayer/btn_switch');
    await game.waitForText('LoginLayer/tit_account', 'demo');
    // No longer name than the old one has room.
    await game.page.evaluate(fillStorage);
    await game.type('LoginLayer/tit_account', 'liubei');
    // Another name must empty the password field, or the old account's password would be sent with
    // it.
    await game.waitForText('LoginLayer/tit_pwd', '');
    await game.type('LoginLayer/tit_pwd', 'liubei');
    await game.tap('LoginLayer/tit_pwd');
    await game.open('AnnouncementLayer');
    // Enter is pressed while the announcement is open, and the login must go through all the same.
    await game.page.keyboard.press('Enter');
    await game.waitFor('LoginLayer/img_login');
    await game.closeAnnouncement();
    await game.waitForText('LoginLayer/lab_name', /^25区/);
    await game.page.reload();
    await game.waitForText('LoginLayer/lab_name', /^25区/);
  }));

test('without the box, a password that an older build left in the open logs in and is put away', () =>
  play(
    async (game) => {
      await game.tap('AnnouncementLayer/btn_close2');
      await game.until('the password to leave', async () => !(await plainStorage(game)).passWord);
      await game.page.reload();
      await game.closeAnnouncement();
      await game.tap('LoginLayer/btn_start');
      await game.waitForScreen('GameLayer');
      expect(await game.server.command('@demo level 93')).toBe('ok');
    },
    {
      // The tables come one by one here, too.
      flags: { isUseAccount: false, isUseMerge: false, isUseUpdateJson: true },
      prepare: (game) =>
        game.page.addInitScript(() => {
          // This script runs at every load, the reload included. Without the condition it would
          // put the password back that the game has just removed.
          if (!localStorage.userName) Object.assign(localStorage, { userName: 'demo', passWord: 'demo' });
        }),
    },
  ));

test('an app: failed loading, an old version, the native login, and back to the login without a restart', () => {
  let isOffline = true;
  return play(
    async (game) => {
      game.tolerate(/login_chunjie/);
      await game.waitForScreen('loadingFailed');
      isOffline = false;
      await game.tap('loadingFailed/btn_ok');
      await game.tap('outdated/btn_ok');
      await game.closeAnnouncement();
      await game.tap('LoginLayer/btn_start');
      await game.waitForScreen('GameLayer', 'GameGuideLayer');

      await game.server.command('kick 3');
      await game.tap('closeWeb/btn_ok');
      await game.waitForScreen('AnnouncementLayer');
      expect((await game.screens()).sort()).toEqual(['AnnouncementLayer', 'GameBaseLayer', 'LoginLayer']);
    },
    {
      flags: { gameChannel: 'ronghe', isUseAccount: false, showLogo: true, gameVersion: '0.9' },
      // The flag is read at each request, so the same route fails the first loading and lets the
      // retry through.
      prepare: (game) =>
        game.page.route('**/login_chunjie.atlas*', (route) => (isOffline ? route.abort() : route.continue())),
    },
  );
});

test('the countdown enters the server that is chosen when it ends', () =>
  play(async (game) => {
    await game.logInAccount();
    await game.tap('LoginLayer/img_server');
    await game.tap('SelectServerLayer/lst_sel/1');
    await game.tap('SelectServerLayer/lst_server/4');
    await game.waitForText('LoginLayer/lab_state', '维护');
    await game.pass(30_000);
    await game.waitForText(TOAST, /维护/);
    // After a countdown that ended at a closed server, no new one may be running until the player
    // chooses again.
    expect(await game.isShown('LoginLayer/img_auto')).toBe(false);

    await game.tap('LoginLayer/img_server');
    await game.tap('SelectServerLayer/box_select');
    // Any value from 20 to 30 will do, as some seconds may have gone by before the text is read.
    await game.waitForText('LoginLayer/lab_1', /^(30|2\d)s$/);
    await game.pass(30_000);
    await game.waitForScreen('GameLayer');
  }));

/**
 * Removes the browser's key functions before the game's code runs, and again at every load.
 */
const withoutCrypto = (game: Player) => game.page.addInitScript('delete Crypto.prototype.subtle');

test('where no password can be kept nobody plays as a guest; with a keychain he comes back as himself', () =>
  play(
    async (game) => {
      await game.waitFor('LoginLayer/tit_account');
      expect(await plainStorage(game)).toEqual({});

      // The map lives in the test's own process, so its entries outlast the reloads of the page as
      // a real keychain would.
      const keychain = new Map<string, string>();
      await game.page.exposeFunction('readKey', (account: string) => keychain.get(account));
      await game.page.exposeFunction('writeKey', (account: string, key: string) => void keychain.set(account, key));
      await game.page.addInitScript(
        'window.nativeRuntime = { keychain: { read: (a) => readKey(a), write: (a, k) => writeKey(a, k) } }',
      );
      await game.page.reload();
      await game.closeAnnouncement();
      const guest = await game.until('the account', async () => (await plainStorage(game)).userName);
      await game.page.reload();
      await game.closeAnnouncement();
      // The same name after a second reload, and a single key in the keychain, show that no second
      // guest was made.
      expect([await plainStorage(game), [...keychain.keys()]]).toEqual([{ userName: guest }, [guest]]);
    },
    { flags: { isUseAccount: false }, prepare: withoutCrypto },
  ));

test('the account box is filled by the keyboard alone, and a typed password is never kept in the open', () =>
  play(
    async (game) => {
      const { keyboard } = game.page;
      await game.tap('LoginLayer/tit_account');
      await keyboard.type('wrong');
      await keyboard.press('Tab');
      await keyboard.type('demo');
      // Going back must select what is there: the name typed next has to replace `wrong`, for
      // `wrongdemo` would not log in as demo.
      await keyboard.press('Shift+Tab');
      await keyboard.type('demo');
      await keyboard.press('Enter');
      await keyboard.press('Enter');
      await game.closeAnnouncement();
      expect(await plainStorage(game)).toEqual({ userName: 'demo' });
    },
    { prepare: withoutCrypto },
  ));

test('sound that is lost on the way comes with a later tap', () =>
  play(async (game) => {
    await game.waitFor('LoginLayer/btn_go');
    await game.settle();
    game.tolerate(/net::ERR_FAILED/);
    const lost = new Set<string>();
    // Each address fails once and gets through from then on, so a sound arrives only if the game
    // asks for it again.
    await game.page.route(/\.(js|mp3)/, (route) => {
      const address = route.request().url();
      if (lost.has(address)) return route.continue();
      lost.add(address);
      return route.abort();
    });
    const arrived: string[] = [];
    // Aborted requests bring no response, so only files that really came are listed.
    game.page.on('response', (response) => arrived.push(response.url()));
    await game.until('music and click', async () => {
      await game.tap('LoginLayer/btn_go');
      return ['bgm_login', 'btn'].every((sound) => arrived.some((address) => address.includes(`sound/${sound}.`)));
    });
  }));
