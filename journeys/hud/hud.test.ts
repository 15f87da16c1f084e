import { expect, test } from 'vitest';
import { enterOnStage, startStageFight } from '../campaign/steps';
import { type Player, play } from '../harness';

/** Taps, sees the screen open, and goes back to the main screen. */
async function visit(game: Player, control: string, screen: string) {
  await game.tap(control);
  await game.waitForScreen(screen);
  await game.closeDialogs();
}

const ON_THE_SCENE = {
  'TopMenuUI/img_head': 'SettingLayer',
  'TopMenuUI/img_silver': 'ActionBgLayer',
  'TopMenuUI/img_charge': 'FirstChongLayer',
  'TopMenuUI/btn_charge2': 'FirstChongLayer',
  'MainMenuUI/btn_call': 'SummonLayer',
  'MainMenuUI/btn_mix': 'MixLayer',
  'MainMenuUI/btn_city': 'MainCityLayer',
  'MainMenuUI/btn_gang': 'GangMainLayer',
  btn_kfzb: 'ActCompetitionLayer',
  btn_sevenday: 'SevenDayLayer',
  btn_qtsy: 'ActQTSYLayer',
  btn_online: 'ActOnlineLayer',
  btn_qrqd: 'ActQRQDLayer',
  btn_xyzh: 'ActionBgLayer',
  btn_goal: 'CGJLLayer',
  btn_shop: 'ShopLayer',
  btn_rank: 'RankLayer',
  btn_share: 'ShareLayer',
  btn_daydiscount: 'DayDiscountLayer',
  btn_chongzhi: 'FirstChongLayer',
  btn_mystery: 'MysteryLayer',
  btn_xscj: 'XSCJLayer',
  btn_tflb: 'TflbLayer',
  btn_bwly: 'BwlyReadyLayer',
  btn_function: 'FunctionLayer',
  btn_chat: 'ChatLayer',
  img_sweep: 'SweepLayer',
  btn_world: 'WorldMapLayer',
  btn_pve: 'CityMapLayer',
};

const IN_FOLDERS = [
  [1, 101, 'ActionBgLayer'],
  [1, 118, 'ActHLZPLayer'],
  [2, 209, 'YBWLLayer'],
  [3, 301, 'TaskLayer'],
  [3, 317, 'LszcReadyLayer'],
] as const;

test('the buttons of the main screen open their screens', () =>
  play(async (game) => {
    await game.begin('activity all', 'red TYPE_SMHL {"num":1}', 'red TYPE_TFLB_OPEN', 'red TYPE_BWLY_OPENING');
    for (const [control, screen] of Object.entries(ON_THE_SCENE)) await visit(game, control, screen);
    expect(await game.isShown('btn_world/img_red')).toBe(false);
    for (const [folder, icon, screen] of IN_FOLDERS) {
      await game.tap(`folder${folder}/btn_open`);
      await visit(game, `folder${folder}/icon${icon}`, screen);
    }

    await game.tap('folder3/btn_open');
    await game.tap('folder3/icon312');
    await game.tap('GameTipLayer/list_type1/2/btn_go');
    await game.waitForScreen('ActionBgLayer');
    await game.waitForClosed('GameTipLayer');
  }));

test('a level opens a function: it is announced, and its reward is claimed from the list', () =>
  play(async (game) => {
    await game.begin('level 23', 'unlocks all', 'currency gold 1000');
    await game.cutLine();
    await game.dismissPopups();
    await game.waitForText('btn_function/lab_lv', '24级开启');
    await visit(game, 'btn_rank', 'PromptBoardLayer');

    await game.server.command('level 24');
    await game.waitForScreen('LevelUpLayer');
    await game.closeDialogs();
    await game.waitForScreen('FunctionShowLayer');
    await game.waitForClosed('FunctionShowLayer');

    await game.waitFor('btn_function/img_red');
    await game.tap('btn_function');
    await game.waitForText('FunctionLayer/lab_tipinfo', '开启排行榜奖励');
    await game.tap('FunctionLayer/btn_receive');
    await game.waitForScreen('RewardLayer');
    await game.waitForText('TopMenuUI/fot_diamond', '1170');
    await game.dismissPopups();
    expect(await game.isShown('btn_function/img_red')).toBe(false);

    const task = await game.find('img_task/lab_newtask');
    await game.tap('img_task');
    await game.until('the next main task', async () => (await game.find('img_task/lab_newtask'))?.text !== task?.text);
  }));

test('in a stage fight the icons make way for the enemy, and come back when it is skipped', () =>
  play(async (game) => {
    await enterOnStage(game, 1042);
    const stageName = (await game.find('lab_mapname'))?.text;
    await startStageFight(game, 1042);
    await game.waitFor('CenterMenu/img_ui');
    await game.setPace(0);
    const shown = ['btn_shop', 'btn_pve', 'img_task', 'img_sweep2', 'btn_skip'].map((name) => game.isShown(name));
    expect(await Promise.all(shown)).toEqual([false, false, false, true, true]);
    await game.waitForText('lab_mapname', stageName ?? '');
    await game.tap('CenterMenu/btn_skip');
    await game.passUntil('FightWin2Layer');
    expect([await game.isShown('CenterMenu/img_ui'), await game.isShown('btn_pve')]).toEqual([false, true]);
    expect((await game.find('lab_mapname'))?.text).not.toBe(stageName);
  }));
