/*
 * Leads to the battlefield's screens in the states worth a picture. Most ways hand `openAfter` a
 * screen with server commands that set the phase, the enlisting and the demons, then tap on from
 * there. `onResourceTab` and `ranking` hold the beginnings that several ways share.
 */
import { openAfter } from '../events/steps';
import type { Player, Ways } from '../harness';

const MAIN = 'LszcMainLayer';

async function onResourceTab(game: Player, ...taps: string[]) {
  await openAfter(game, MAIN, 'enlist 3');
  // Taps one after another, as a later control may exist only once the tab is chosen.
  for (const control of ['tab_sel/0', ...taps]) await game.tap(`${MAIN}/${control}`);
}

async function ranking(game: Player) {
  await openAfter(game, MAIN, 'enlist', 'demon 101 40');
  await game.tap(`${MAIN}/img_boss0/btn_damage`);
}

export const ways: Ways = {
  LszcReadyLayer: {},
  'LszcReadyLayer-waiting': (game) => openAfter(game, 'LszcReadyLayer', 'phase battlefield signUp', 'enlist'),
  LszcMainLayer: (game) => openAfter(game, MAIN, 'enlist'),
  'LszcMainLayer-rare': (game) => openAfter(game, MAIN, 'enlist', 'demon 101', 'demon 102 35', 'demon 105 62'),
  'LszcMainLayer-announced': (game) => openAfter(game, MAIN, 'enlist', 'demon 104 80', 'demon 105 soon'),
  'LszcMainLayer-resources': (game) => onResourceTab(game),
  // Row 4 of the enemies opens a player's details, row 0 those of a monster.
  LszcPlayerDetailLayer: (game) => onResourceTab(game, 'lst_enemy/4/img_bg'),
  'LszcPlayerDetailLayer-monster': (game) => onResourceTab(game, 'lst_enemy/0/img_bg'),
  async LszcProtectLayer(game) {
    await onResourceTab(game, 'btn_pro');
    await game.tap('LszcProtectLayer/btn_add10');
  },
  'LszcProtectLayer-recovery': (game) => onResourceTab(game, 'btn_hf'),
  LszcRankLayer: ranking,
  async 'LszcRankLayer-rewards'(game) {
    await ranking(game);
    await game.tap('LszcRankLayer/tab_sel/1');
  },
  // Takes the same button as `ranking`, but during the sign-up and without the `demon 101 40`
  // command, so the list has no entries.
  async 'LszcRankLayer-empty'(game) {
    await openAfter(game, MAIN, 'phase battlefield signUp', 'enlist');
    await game.tap(`${MAIN}/img_boss0/btn_damage`);
  },
  async 'GangLogLayer-kills'(game) {
    await openAfter(game, MAIN, 'enlist');
    await game.tap(`${MAIN}/btn_kill`);
  },
  'GangLogLayer-looting': (game) => onResourceTab(game, 'btn_fightlog'),
};
