import { expect, test } from 'vitest';
import { tapThroughStory } from '../campaign/steps';
import { type Player, play } from '../harness';
import { secondPlayer } from '../harness/secondPlayer';
import { asDemo } from '../harness/tourist';
import { scrollToEnd } from '../welfare/frame';

async function tapIn(game: Player, screen: string, ...controls: string[]) {
  for (const control of controls) await game.tap(`${screen}/${control}`);
}

/** Taps what makes a screen go, and waits until it no longer covers the one beneath. */
async function leave(game: Player, screen: string, control = 'btn_close') {
  await game.tap(`${screen}/${control}`);
  await game.waitForClosed(screen);
}

const takeReward = (game: Player) => leave(game, 'RewardLayer', 'lab_tip');

test('one founds an alliance; the other applies, is accepted, is handed the lead and removes him', () =>
  play(async (founder) => {
    const other = await secondPlayer(founder);
    await other.login('other');
    await other.server.command('@other level 90');
    await other.cutLine(() => other.server.command('@other drop'));
    await other.dismissPopups();

    await founder.begin('@demo alliance join 0');
    await founder.tap('MainMenuUI/btn_gang');
    await founder.tap('GangSelectLayer/btn_create');
    await founder.type('GangCreateLayer/tit_name', '试剑阁');
    await founder.type('GangCreateLayer/tit_qihao', '试');
    await tapIn(founder, 'GangCreateLayer', 'btn_2', 'btn_create');
    await founder.waitForText('GangMainLayer/lab_name', '试剑阁');
    // A level that no free rival has keeps the head of the queue for the other player.
    await founder.tap('GangMainLayer/btn_manager');
    await founder.tap('GangManagerLayer/btn_apply');
    await founder.tap('GangApplyLayer/btn_flush');
    await founder.type('GangRecruitSettingLayer/tei_num', '9x0');
    await leave(founder, 'GangRecruitSettingLayer', 'btn_save');
    await leave(founder, 'GangApplyLayer');

    await other.open('GangSelectLayer');
    await other.waitForScreen('newGuideLayer');
    await tapThroughStory(other);
    await other.type('GangSelectLayer/tit_search', '试剑');
    await other.tap('GangSelectLayer/btn_search');
    await other.waitForText('GangSelectLayer/lst_gang/0/lab_xianzhi', '申请等级:90');
    await other.tap('GangSelectLayer/lst_gang/0/btn_add');
    await other.waitForText('GangSelectLayer/lst_gang/0/btn_add', '已申请');

    await founder.tap('GangManagerLayer/btn_apply');
    await founder.tap('GangApplyLayer/lst_items/0/btn_ok');
    await founder.waitForText('GangManagerLayer/lab_count', '2/20');
    await leave(founder, 'GangApplyLayer');
    await founder.tap('GangManagerLayer/list_array/1');
    await founder.tap('GangMemInfoLayer/btn_other');
    await founder.waitForText('GangMemInfoLayer/btn_other', '降为成员');
    await leave(founder, 'GangMemInfoLayer', 'btn_leader');
    await leave(founder, 'GangManagerLayer');

    await other.open('GangManagerLayer');
    await other.tap('GangManagerLayer/list_array/1');
    await leave(other, 'GangMemInfoLayer', 'btn_kick');
    await other.waitForText('GangManagerLayer/lab_count', '1/20');
    await founder.waitForClosed('GangMainLayer');
    await other.tap('GangManagerLayer/btn_exit');
    await other.tap('PromptBoardLayer/btn_ok');
    await other.waitForClosed('GangManagerLayer');
    await other.checkPage();
  }));

test('a day in the alliance, at a server with other habits: donation, skill, worship, shop and notice', () =>
  asDemo(async (game) => {
    await game.prepare('habits all', 'alliance progress 5');
    await game.open('GangSelectLayer');
    for (let page = 0; page < 2; page++) await scrollToEnd(game);
    // 26 alliances, of which the first page leaves one out; the second repeats none.
    await game.waitFor('GangSelectLayer/lst_gang/24/lab_name');
    expect(await game.find('GangSelectLayer/lst_gang/25/lab_name')).toBeNull();
    await game.tap('GangSelectLayer/board/btn_close');
    await game.tap('MainMenuUI/btn_gang');
    await game.tap('GangMainLayer/btn_jx');
    await game.tap('GangContributeLayer/img_3/btn_get');
    await game.waitForText('GangContributeLayer/lab_pro', '捐献进度10');
    await game.tap('GangContributeLayer/img_box0');
    await takeReward(game);
    await leave(game, 'GangContributeLayer');

    await game.tap('GangMainLayer/btn_skill');
    await game.tap('GangSkillLayer/btn_lv');
    await game.waitForText('GangSkillLayer/lab_info1', '13级 攻击+1300');
    await leave(game, 'GangSkillLayer');

    await game.tap('GangMainLayer/btn_best');
    await game.tap('GangBestLayer/btn_mb');
    await game.waitForText('GangBestLayer/btn_mb', '已膜拜');
    await game.tap('GangBestLayer/img_0');
    await takeReward(game);
    await leave(game, 'GangBestLayer');

    await game.tap('GangMainLayer/btn_shop');
    await tapIn(game, 'GangShopLayer', 'list_shop/0', 'btn_info_buy3');
    await takeReward(game);
    await game.waitFor('GangShopLayer/btn_info_buy');
    expect(await game.isShown('GangShopLayer/btn_info_buy3')).toBe(false);
    await game.tap('GangShopLayer/btn_info_close');
    await leave(game, 'GangShopLayer');

    await game.tap('GangMainLayer/btn_manager');
    await game.tap('GangManagerLayer/btn_notice');
    await game.type('GangManagerLayer/tei_setting', '今晚攻城');
    await game.tap('GangManagerLayer/btn_save');
    await game.waitForText('GangMainLayer/lab_ad', '今晚攻城');
  }));
