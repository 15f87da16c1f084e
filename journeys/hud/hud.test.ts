/*
 * Checks how the main screen answers to events from the server and to a stage fight. The tests
 * change the state with console commands or taps, wait for the screen to show it, and then read
 * which controls are visible. Two of them set the pace to 0, so that what appears or vanishes does
 * so because of the step under test and not because time ran on.
 */
import { expect, test } from 'vitest';
import { enterOnStage, startStageFight } from '../campaign/steps';
import { type Player, play } from '../harness';
import { asDemo } from '../harness/tourist';

/** Taps, sees the screen open, and goes back to the main screen. */
async function visit(game: Player, control: string, screen: string) {
  await game.tap(control);
  await game.waitForScreen(screen);
  await game.closeDialogs();
}

test('a level opens a function: it is announced, and its reward is claimed from the list', () =>
  asDemo(async (game) => {
    await game.prepare('level 23', 'unlocks all', 'currency gold 1000');
    await game.cutLine();
    await game.dismissPopups();
    await game.waitForText('btn_function/lab_lv', '24级开启');
    await visit(game, 'btn_rank', 'PromptBoardLayer');

    await game.server.command('level 24');
    await game.waitForScreen('LevelUpLayer');
    await game.closeDialogs();
    await game.waitForScreen('FunctionShowLayer');
    // Nothing is tapped here: the announcement has to close by itself.
    await game.waitForClosed('FunctionShowLayer');

    await game.waitFor('btn_function/img_red');
    await game.tap('btn_function');
    await game.waitForText('FunctionLayer/lab_tipinfo', '开启排行榜奖励');
    await game.tap('FunctionLayer/btn_receive');
    await game.waitForScreen('RewardLayer');
    // The currency was set to 1000 above, so 1170 means that 170 have come in since.
    await game.waitForText('TopMenuUI/fot_diamond', '1170');
    await game.dismissPopups();
    expect(await game.isShown('btn_function/img_red')).toBe(false);

    const task = await game.find('img_task/lab_newtask');
    await game.tap('img_task');
    await game.until('the next main task', async () => (await game.find('img_task/lab_newtask'))?.text !== task?.text);
  }));

test('the loot of the idle battle rises over the scene, but not over an open drawer', () =>
  asDemo(async (game) => {
    await game.setPace(0);
    const drop = () => game.server.command('loot 30');
    await drop();
    await game.waitFor('GameLayer/floarArray/0');
    await game.tap('folder1/btn_open');
    await game.until('the loot to make way', async () => (await game.isShown('GameLayer/floarArray/0')) === false);
    await drop();
    // This serves as a marker: it is sent after the second loot, so once 4321 is on display, the
    // loot sent before it has reached the game as well.
    await game.server.command('currency gold 4321');
    await game.waitForText('TopMenuUI/fot_diamond', '4321');
    // It makes way with the frame that would paint it.
    await game.frames(1);
    expect(await game.isShown('GameLayer/floarArray/0')).toBe(false);
  }));

test('in a stage fight the icons make way for the enemy, and come back when it is skipped', () =>
  play(async (game) => {
    await enterOnStage(game, 1042);
    const stageName = (await game.find('lab_mapname'))?.text;
    await startStageFight(game, 1042);
    await game.waitFor('CenterMenu/img_ui');
    await game.setPace(0);
    // All five are asked together while time stands still, so the answers describe one moment. The
    // shop, the stage button and the task bar are gone; the sweep picture and the skip button
    // remain.
    const shown = ['btn_shop', 'btn_pve', 'img_task', 'img_sweep2', 'btn_skip'].map((name) => game.isShown(name));
    expect(await Promise.all(shown)).toEqual([false, false, false, true, true]);
    await game.waitForText('lab_mapname', stageName ?? '');
    await game.tap('CenterMenu/btn_skip');
    // With the pace at 0 the fight would not end by waiting, so the test itself passes the time
    // until the victory screen is there.
    await game.passUntil('FightWin2Layer');
    expect([await game.isShown('CenterMenu/img_ui'), await game.isShown('btn_pve')]).toEqual([false, true]);
    // The name stayed the same during the fight and differs now, which shows that the skipped
    // fight was won and counted.
    expect((await game.find('lab_mapname'))?.text).not.toBe(stageName);
  }));
