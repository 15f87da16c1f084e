/*
 * Takes one account through three phases of a season in a single session: a group fight, a cheer
 * in the quarter-finals and a replay in the off-season. Before each later part a server command
 * moves the phase and the hub is opened anew. The server runs with its habits changed from the
 * start, since they are set in the preparation.
 */
import { test } from 'vitest';
import { type Player, play } from '../harness';

async function skip(game: Player, fight: string) {
  await game.waitForText(`${fight}/host/lab_time`, /^00:/);
  await game.tap(`${fight}/host/btn_close`);
}

test('demo fights in his group, cheers in the knockout and watches a replay, on a server with other habits', () =>
  play(
    async (game) => {
      await game.begin('phase championship set1');
      await game.open('TXDYMainLayer');
      await game.tap('TXDYMainLayer/btn_enter');
      await game.tap('TXDYXiaoZuLayer/check_skip');
      await game.tap('TXDYXiaoZuLayer/list_array/2/btn_fight');
      await game.waitForScreen('RewardLayer');
      // The skipped fight has used up one of the ten attempts, so 9 are left.
      await game.waitForText('TXDYXiaoZuLayer/lab_times', '挑战次数：9/10');
      await game.closeDialogs();

      await game.prepare('grouppoints 3000', 'phase championship quarter');
      await game.open('TXDYMainLayer');
      await game.waitForText('TXDYMainLayer/lab_rank', '恭喜主公晋级8强！');
      await game.tap('TXDYMainLayer/btn_xiazhu');
      await game.tap('TXDYXiaZhuLayer/list_array/1/img_bg_l/btn_bet');
      await game.waitFor('TXDYXiaZhuLayer/list_array/1/img_bg_l/img_bet');
      await game.closeDialogs();

      await game.prepare('phase championship offseason');
      await game.open('TXDYMainLayer');
      await game.tap('TXDYMainLayer/btn_xiazhu');
      await game.tap('TXDYXiaZhuLayer/list_array/0/btn_look');
      await skip(game, 'TXDYLogFightLayer');
      await game.waitForText('TXDYLookResultLayer/lab_2', /^\d+区 /);
      await game.tap('TXDYLookResultLayer/lab_tip');
      // One tap on the result must close the replay beneath it too, and leave the list of bets
      // usable.
      await game.waitForClosed('TXDYLogFightLayer');
      await game.waitFor('TXDYXiaZhuLayer/list_array/0/btn_look');
    },
    { prepare: (game) => game.server.command('habits all') },
  ));
