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
  async 'LoginLayer-queue'(game) {
    await game.logInAccount();
    await game.server.command('answer CMD_ACCOUNT_START 9');
    await game.tap('LoginLayer/btn_start');
    await game.waitForScreen('stayQueen');
  },
  async 'LoginLayer-restart'(game) {
    await game.login();
    await game.server.command('kick 9');
    await game.waitForScreen('closeWeb');
  },
  LoadingLayer: {
    // Without its tables it stays, and asks to try again.
    prepare: (game) => game.page.route('**/mergeDataJson4html5.json*', (route) => route.abort()),
    script(game) {
      game.tolerate(/mergeDataJson4html5/);
      return game.waitForScreen('loadingFailed');
    },
  },
  async AnnouncementLayer(game) {
    await game.logInAccount();
    await game.tap('LoginLayer/btn_ad');
  },
  SelectServerLayer: openServerList,
  async 'SelectServerLayer-group'(game) {
    await openServerList(game);
    await game.tap('SelectServerLayer/lst_sel/1');
  },
};
