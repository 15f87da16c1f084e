import { openAfter, watchFightAfter } from '../events/steps';
import type { Player, Ways } from '../harness';

const MIGHT = 'phase tournament might';

const after =
  (commands: string[], name: string, ...args: unknown[]) =>
  async (game: Player) => {
    await game.prepare(...commands);
    await game.open(name, ...args);
  };

/** A window that is opened by a control of another, once that has drawn its answer. */
const behind =
  (host: string, control: string, name: string, commands: string[] = []) =>
  async (game: Player) => {
    await after(commands, host)(game);
    await game.waitForText(`${host}/lab_rank`, /\d/);
    await game.tap(`${host}/${control}`);
    await game.waitForScreen(name);
  };

export const ways: Ways = {
  async ArenaLayer(game) {
    await game.tap('folder3/btn_open');
    // The moment in which the drawer's screens are fetched ahead.
    await game.settle();
    await game.tap('folder3/icon306');
    await game.waitForScreen('ArenaLayer');
  },
  'ArenaLayer-top': after(['arena 2'], 'ArenaLayer'),
  'ArenaLayer-foot': { account: 'newcomer', go: after(['level 25'], 'ArenaLayer') },
  async ArenaFightLayer(game) {
    await openAfter(game, 'ArenaLayer', 'arena 12');
    await watchFightAfter(game, 'ArenaLayer/lst_heros/6/btn_fight', 'ArenaFightLayer');
  },
  AddTimesLayer: behind('ArenaLayer', 'btn_addTime', 'AddTimesLayer'),
  ArenaLogLayer: behind('ArenaLayer', 'btn_log', 'ArenaLogLayer'),
  'ArenaLogLayer-rewards': (game) => game.open('ArenaLogLayer', 0),
  'ArenaLogLayer-empty': { account: 'newcomer', go: after(['level 25'], 'ArenaLogLayer', 1) },
  async ArenaNewRecordLayer(game) {
    await game.open('ArenaNewRecordLayer', { old: 120, now: 95, num: 160 });
    await game.pass(1000);
  },

  BwdhMainLayer: {},
  'BwdhMainLayer-vacant': after(['overlord 0'], 'BwdhMainLayer'),
  'BwdhMainLayer-might': after([MIGHT], 'BwdhMainLayer'),
  'DescriptionLayer-servers': behind('BwdhMainLayer', 'btn_fenqu', 'DescriptionLayer'),
  NumOneLayer: {},
  YwSwRankLayer: after(['valour 400'], 'YwSwRankLayer', 2),
  'YwSwRankLayer-empty': (game) => game.open('YwSwRankLayer', 4),
  YwdjLayer: {},
  YwdjAddTimesLayer: {},
  YwRewardLayer: after(['valour 400 5'], 'YwRewardLayer'),
  SwdkLayer: after([MIGHT], 'SwdkLayer'),
  async YwSwFightLayer(game) {
    await openAfter(game, 'SwdkLayer', MIGHT, 'might 5');
    await watchFightAfter(game, 'SwdkLayer/lst_heros/3/btn_fight', 'YwSwFightLayer', 3500);
  },
  SwdkAddTimesLayer: {},
  SwdkRankRewardLayer: (game) => game.open('SwdkRankRewardLayer', 4),
};
