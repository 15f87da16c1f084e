import { expect, test } from 'vitest';
import { jingjichangmianfeicishu, yongwuchanggoumaicishushangxian } from '@/core/formulas/limits';
import type { Player } from '../harness';
import { attemptsText } from '../harness/attempts';
import { asDemo } from '../harness/tourist';

async function skipAndLeave(game: Player, fight: string) {
  await game.waitForText(`${fight}/host/lab_time`, /^00:/);
  await game.tap(`${fight}/host/btn_close`);
  await game.tap('WinLayer/lab_btn');
  await game.waitForClosed(fight);
}

test('demo climbs the arena to a new best and reads of it in the log', () =>
  asDemo(async (game) => {
    await game.prepare('arena 150');
    await game.open('ArenaLayer');
    await game.waitForText('ArenaLayer/lab_rank', '当前排名:150');
    await game.tap('ArenaLayer/lst_heros/6/img_click');
    await game.waitFor('FriendInfoLayer/btn_zhenxing');
    await game.tap('FriendInfoLayer/btn_close');
    await game.waitForClosed('FriendInfoLayer');

    await game.tap('ArenaLayer/lst_heros/6/btn_fight');
    await skipAndLeave(game, 'ArenaFightLayer');
    await game.waitForText('ArenaNewRecordLayer/fot_last', '150');
    await game.tap('ArenaNewRecordLayer/lab_tip');
    await game.waitForText('ArenaLayer/lab_times', attemptsText(jingjichangmianfeicishu(), 1));
    await game.tap('ArenaLayer/btn_log');
    await game.waitForText('ArenaLogLayer/lst_log/0/lab_change', /^排名上升\d+$/);
  }));

test("the tournament's hub follows the week from a duel to a challenge on the ladder", () =>
  asDemo(async (game) => {
    await game.prepare('valour 90000');
    await game.open('BwdhMainLayer');
    await game.tap('BwdhMainLayer/btn_mobai');
    await game.tap('BwdhMainLayer/img_yongwu');
    await game.tap('YwdjLayer/check_skip');
    await game.tap('YwdjLayer/lst_items/5/btn_fight');
    await game.waitForScreen('RewardLayer');
    await game.waitForText(
      'BwdhMainLayer/img_yongwu/lab_times',
      `剩余次数：${attemptsText(yongwuchanggoumaicishushangxian(), 1)}`,
    );
    await game.closeDialogs();

    await game.prepare('phase tournament might', 'might 5');
    await game.open('BwdhMainLayer');
    await game.waitFor('BwdhMainLayer/img_shenwei/img_running');
    await game.tap('BwdhMainLayer/img_shenwei');
    await game.tap('SwdkLayer/lst_heros/3/img_click');
    await game.waitForScreen('FriendInfoLayer');
    expect(await game.isShown('FriendInfoLayer/btn_zhenxing')).toBe(false);
    await game.tap('FriendInfoLayer/btn_close');
    await game.waitForClosed('FriendInfoLayer');
    await game.tap('SwdkLayer/lst_heros/3/btn_fight');
    await skipAndLeave(game, 'YwSwFightLayer');
    await game.tap('SwdkLayer/btn_addTime');
    await game.tap('SwdkAddTimesLayer/btn_buy');
    await game.waitForText('SwdkLayer/lab_times', attemptsText(yongwuchanggoumaicishushangxian()));
  }));
