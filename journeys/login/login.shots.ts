/*
 * Brings the game to each picture of logo, loading, login, announcement and server list. An entry
 * is either a bare script or an object that adds flags, a viewport or a `prepare` step. States
 * that would pass by too quickly are held, by leaving a request unanswered or by stopping the
 * game's pace.
 */
import type { Player, Shots } from '../harness';

async function openServerList(game: Player) {
  await game.logInAccount();
  await game.tap('LoginLayer/img_server');
  await game.waitForScreen('SelectServerLayer');
}

export const shots: Shots = {
  LoginLayer: (game) => game.waitFor('LoginLayer/img_account'),
  'LoginLayer-server': (game) => game.logInAccount(),
  'LoginLayer-app': {
    viewport: { width: 640, height: 1400 },
    flags: { gameChannel: 'ronghe', isApp: true, isUseAccount: false },
    script: (game) => game.tap('AnnouncementLayer/btn_close2'),
  },
  'LoginLayer-wanba': {
    flags: { gameChannel: 'qqwb' },
    script: (game) => game.tap('AnnouncementLayer/btn_close2'),
  },
  'LoginLayer-wx': { flags: { gameChannel: 'wx' }, script: (game) => game.waitFor('LoginLayer/btn_auth') },
  'LoginLayer-preparing': {
    // The handler neither continues nor aborts the request, so it hangs and the progress stays
    // above 90 percent for as long as the picture needs.
    prepare: (game) => game.page.route(/tongyong\.atlas/, () => {}),
    isBusy: true,
    async script(game) {
      await game.logInAccount();
      await game.tap('LoginLayer/btn_start');
      await game.waitForText('LoginLayer/btn_start', /^加载中 9\d%/);
    },
  },
  async 'LoginLayer-queue'(game) {
    await game.logInAccount();
    // Must be ordered before the tap, because it decides how the server answers the start that the
    // tap asks for.
    await game.server.command('answer CMD_ACCOUNT_START 9');
    await game.tap('LoginLayer/btn_start');
    await game.waitForScreen('stayQueen');
  },
  async 'LoginLayer-restart'(game) {
    await game.login();
    await game.server.command('kick 9');
    await game.waitForScreen('closeWeb');
  },
  LogoLayer: {
    flags: { showLogo: true },
    isBusy: true,
    async script(game) {
      await game.waitFor('LogoLayer/logo');
      // Stops the game once the logo is there, before it can move on to the next screen.
      await game.setPace(0);
    },
  },
  LoadingLayer: {
    // Left hanging like the atlas above: this request never ends, so the text stays in the
    // eighties.
    prepare: (game) => game.page.route(/serif-first/, () => {}),
    isBusy: true,
    script: (game) => game.waitForText('LoadingLayer/text', /^8\d%/),
  },
  'LoadingLayer-failed': {
    // The prompt has to do without its own pictures.
    prepare: (game) => game.page.route(/atlas|serif/, (route) => route.abort()),
    script(game) {
      game.tolerate(/atlas|serif/);
      return game.waitForScreen('loadingFailed');
    },
  },
  async AnnouncementLayer(game) {
    await game.waitForScreen('LoginLayer');
    await game.settle();
    await game.logInAccount();
    await game.tap('LoginLayer/btn_ad');
  },
  SelectServerLayer: openServerList,
  async 'SelectServerLayer-group'(game) {
    await openServerList(game);
    await game.tap('SelectServerLayer/lst_sel/1');
  },
};
