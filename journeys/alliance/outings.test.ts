import { expect, test } from 'vitest';
import { lianmengbosstiaozhancishu, lianmengxunchacishushangxian } from '@/core/formulas/limits';
import { type Player, play } from '../harness';
import { attemptsText } from '../harness/attempts';
import { secondPlayer } from '../harness/secondPlayer';
import { asDemo } from '../harness/tourist';

const PATROL = 'GangPatrolMainLayer';
const HUNT = 'GangPatrol_3_Layer';

async function tapAll(game: Player, ...paths: string[]) {
  for (const path of paths) await game.tap(path);
}

test('a boss is felled and his reward claimed, at a server with other habits', () =>
  asDemo(async (game) => {
    await game.prepare('lair 1 5', 'habits all');
    await tapAll(game, 'MainMenuUI/btn_gang', 'GangMainLayer/btn_boss', 'GangBossLayer/lst_items/0/btn_get');
    await game.waitForScreen('PdplFightLayer');
    expect((await game.find('GangBossLayer/lst_items/0/pro_hp/lab_text'))?.text).toBe('5%');
    await game.passUntil('KruvResultLayer');
    await game.tap('KruvResultLayer/lab_tip');
    await game.waitForClosed('PdplFightLayer');
    await game.waitForText('GangBossLayer/lab_times', `今日可挑战次数:${attemptsText(lianmengbosstiaozhancishu(), 1)}`);
    await game.waitFor('GangBossLayer/lst_items/0/img_kill');
    await game.tap('GangBossLayer/lst_items/0/btn_get');
    await game.waitFor('GangBossLayer/lst_items/0/img_got');
  }));

test('an offer is bought, and a patrol meets something', () =>
  asDemo(async (game) => {
    await game.prepare('patrol bargain', 'habits all');
    await tapAll(game, 'MainMenuUI/btn_gang', 'GangMainLayer/btn_xuncha', `${PATROL}/lst_task/0/btn_bg`);
    await game.tap('GangPatrol_2_Layer/btn_buy');
    await game.waitFor('FloatRewardLayer/0');
    await game.waitForClosed('GangPatrol_2_Layer');
    expect(await game.isShown(`${PATROL}/lst_task/0/img_time`)).toBe(false);
    await game.tap(`${PATROL}/btn_find`);
    await game.waitForScreen('GangPatrol_1_Layer', 'GangPatrol_2_Layer', HUNT);
    await game.waitForText(`${PATROL}/lab_times`, attemptsText(lianmengxunchacishushangxian(), 1));
  }));

test('a group fight is joined from the chat by another player, and filled by a rival', () =>
  play(async (demo) => {
    const other = await secondPlayer(demo);
    await other.login('other');
    await other.server.command('@other level 90');
    await other.cutLine(() => other.server.command('@other drop'));
    await demo.begin('@other alliance join 46', '@demo patrol hunt');
    await tapAll(
      demo,
      'MainMenuUI/btn_gang',
      'GangMainLayer/btn_xuncha',
      `${PATROL}/lst_task/0/btn_bg`,
      `${HUNT}/btn_ok`,
    );

    await other.dismissPopups();
    await tapAll(other, 'btn_chat', 'ChatLayer/tab_chat/2');
    const link = await other.until('the invitation', async () => {
      for (const at of [-1, -2]) {
        const path = `ChatLayer/panel_chat/${at}/btn`;
        if (await other.isShown(path)) return path;
      }
      return false;
    });
    await other.tap(link);
    await other.waitForText(`${HUNT}/lab_4`, '还可以领取5次协助巡查奖励');
    await other.tap(`${HUNT}/lst_player/1/btn_join`);
    await other.waitFor(`${HUNT}/lst_player/1/head`);

    await other.server.command('clock +1m');
    await other.closeDialogs();
    await other.open('MailLayer');
    await other.waitForText('MailLayer/lst_mail/0/lab_name', '联盟巡察奖励');
    await other.checkPage();
  }));
