/*
 * Plays the campaign's fights in the real page and checks what follows them: victory, capture of a
 * city, pauses of auto battle, a broken line, a hidden tab and defeat. Most tests move to a stage
 * whose fight is due, start it, and wait for the windows of its outcome in their order. They often
 * end in expectWavesOn, which shows that client and server have both gone back to ordinary waves
 * on the expected stage.
 */
import { expect, test } from 'vitest';
import { type Player, play } from '../harness';
import { asDemo } from '../harness/tourist';
import { enterOnStage, moveToStage, startStageFight } from './steps';

const CAPTURE_SCREENS = ['FightWinLayer', 'ChangeMapLayer', 'WorldMapLayer'];

const hearMusic = (game: Player, name: string) =>
  game.until(name, async () => (await game.page.evaluate(() => window.game.music())).includes(name));

/** The waves are back: the server has counted one on this stage. */
async function expectWavesOn(game: Player, stageName: RegExp) {
  await game.dismissPopups();
  await game.open('CityDetailLayer');
  // The name is checked before the count, so that a finished wave of the previous stage cannot
  // pass for one of this stage.
  await game.waitForText('CityDetailLayer/lab_name', stageName);
  // Waves are hurried only while waiting for the count; the normal pace is restored for whatever
  // the test does next.
  await game.setPace(5);
  await game.waitForText('CityDetailLayer/lab_count', /1\/1$/);
  await game.setPace(1);
  await game.dismissPopups();
}

test('a stage is won, a city is captured, and the battle goes on in the next', () =>
  play(async (game) => {
    await enterOnStage(game, 1094);
    await game.open('CityMapLayer');
    await game.tap('CityMapLayer/btn_detail');
    await game.tap('CityDetailLayer/btn_fight');
    await game.waitForClosed('CityMapLayer');
    await hearMusic(game, 'bgm_boss');
    await game.passUntil('FightWin2Layer');
    await hearMusic(game, 'bgm_game');
    // Winning 1094 leads to 1095, the fifth stage of its city, hence the ending -5.
    await expectWavesOn(game, /-5$/);

    await startStageFight(game, 1095);
    await game.passUntil('FightEnemyLayer');
    // With time stopped, the 50 ms steps below are all that moves the fight, so each button is
    // tapped as soon as it shows.
    await game.setPace(0);
    // Two quick taps on the same spot.
    for (const button of ['GameLayer/btn_skip', 'GameLayer/btn_pve']) {
      await game.until(button, async () => {
        await game.pass(50);
        return (await game.find(button))?.visible;
      });
      await game.tap(button);
    }
    // The second tap must not have fallen through to the main screen and opened the stage's panel.
    expect(await game.screens()).not.toContain('CityMapLayer');
    await game.setPace(1);
    for (const name of CAPTURE_SCREENS) await game.passUntil(name);
    await hearMusic(game, 'bgm_game');
    await game.waitForClosed('ChangeMapLayer');
    await expectWavesOn(game, /^并州-.+-1$/);
  }));

test('between its fights auto battle leaves time for the main screen, and waits for a drawer; a general also waits for a window', () =>
  asDemo(async (game) => {
    const isFree = () => game.isShown('CenterMenu/btn_chat');
    await moveToStage(game, 1104);
    await game.tap('btn_auto');
    await game.passUntil('FightWin2Layer');
    await game.waitForClosed('FightWin2Layer');
    await game.pass(8000);
    expect(await isFree()).toBe(true);
    await game.tap('folder3/btn_open');
    // Fifteen seconds with the drawer open must bring no fight. Once it is closed, the chat button
    // disappears when the next fight begins.
    for (let second = 0; second < 15; second++) {
      await game.pass(1000);
      await game.frames(2);
    }
    expect(await isFree()).toBe(true);
    await game.tap('folder3/btn_open');
    await game.until('the next fight', async () => !(await isFree()));
    await game.open('MailLayer');
    // A list that does not come in time closes it.
    await game.until('the mail', () => game.page.evaluate(() => !window.game.isBusy()));
    // Ordinary waves may go on behind the mail, but the general must not appear in these 20
    // seconds; he comes after the window is closed.
    await game.pass(20_000);
    expect(await game.screens()).not.toContain('FightEnemyLayer');
    await game.tap('MailLayer/btn_close');
    await game.passUntil('FightEnemyLayer');
  }));

test('a capture goes on after a broken line until its tribute has been seen, and then nothing of it outlives its main scene', () =>
  play(async (game) => {
    await game.login();
    const sequels = [...CAPTURE_SCREENS, 'CityRewardLayer', 'ResUpgradeLayer', 'LevelUpLayer'];
    // The line is cut once during each of the two tribute windows, and the capture is set up anew
    // for each.
    for (const [turn, moment] of ['CityRewardLayer', 'ResUpgradeLayer'].entries()) {
      await moveToStage(game, 1115);
      await startStageFight(game, 1115);
      await game.setPace(0);
      await game.passUntil(moment);
      await game.pass(1500);
      // The level is 100 in the first turn and 101 in the second, so the second turn has a change
      // of level as well.
      await game.server.command(`level ${100 + turn}`);
      await game.frames(10);
      await game.cutLine();
      for (let second = 0; second < 8; second++) {
        await game.pass(1000);
        // Comparing with an empty list makes a failure name the window that outlived its scene.
        expect((await game.screens()).filter((name) => sequels.includes(name))).toEqual([]);
      }
      await game.setPace(1);
    }

    await moveToStage(game, 1115);
    await startStageFight(game, 1115);
    // Here the line breaks at each earlier window in turn. Every passUntil after a cut shows that
    // the capture has been taken up again, up to its tribute.
    for (const name of ['FightEnemyLayer', ...CAPTURE_SCREENS]) {
      await game.passUntil(name);
      await game.cutLine();
    }
    await game.passUntil('CityRewardLayer');
    await expectWavesOn(game, /-1$/);
  }));

test('a capture goes on from wherever the tab was hidden for ten minutes', () =>
  play(
    async (game) => {
      await enterOnStage(game, 1115);
      await startStageFight(game, 1115);
      for (const moment of ['FightEnemyLayer', ...CAPTURE_SCREENS, 'CityRewardLayer', 'ResUpgradeLayer']) {
        // Time stands still while the window is sought, so the absence begins with exactly that
        // window open.
        await game.setPace(0);
        await game.passUntil(moment);
        await game.server.command('clock +10m');
        await game.setPace(1);
        // The server's clock and the browser's must both jump ten minutes, or the two sides would
        // disagree about the time.
        await game.page.clock.fastForward('10:00');
        await game.frames(2);
      }
      await expectWavesOn(game, /-1$/);
    },
    { prepare: (game) => game.page.clock.install() },
  ));

test('after a defeat the statistics open and close, the waves go on and the stage is still due', () =>
  play(async (game) => {
    await enterOnStage(game, 2201);
    await startStageFight(game, 2201);
    await game.passUntil('FailLayer');
    await game.tap('FailLayer/btn_tj');
    await game.tap('FightStatistics/lab_tip');
    await game.waitForClosed('FightStatistics');
    // The name still ends in -1, as for stage 2201 before the fight: the defeat has not moved the
    // player on.
    await expectWavesOn(game, /-1$/);
  }));
