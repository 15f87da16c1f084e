/*
 * Plays the campaign's turning points in the real page: the prologue and the greeting after an
 * absence, the map with its rankings, the capture of a city and the attack on the next, and the
 * offers after a lost boss. Two of the tests end in a kick-out, after which no further screen may
 * appear. Where a moment must be hit exactly, the game's time is stopped and moved on by hand; it
 * runs again before the steps that merely wait.
 */
import { expect, test } from 'vitest';
import { cityRow } from '@/campaign/stages';
import { installTables } from '../../data';
import { type Player, play } from '../harness';
import { comeBackAfter, enterOnStage, enterPrologue, loseBossStage, startStageFight, tapThroughStory } from './steps';

const diamonds = (game: Player) => game.page.evaluate(() => window.game.session().diamonds);

/** No screen but these opens in the next twenty seconds of the game's time. */
async function expectNothingAfter(game: Player, standing: string[]) {
  // The loop runs inside the page, in 200 steps of 100 ms, and notes the open screens after each.
  // A screen that closes again before the twenty seconds are over is thus caught too, provided
  // that it stands at the end of a step.
  const seen = await game.page.evaluate(() => {
    const names = new Set<string>();
    for (let ms = 0; ms < 20_000; ms += 100) {
      window.game.pass(100);
      for (const name of window.game.screens()) names.add(name);
    }
    return [...names];
  });
  // Only additional screens fail this; one of the standing screens may close in the meantime.
  expect(seen.filter((name) => !standing.includes(name))).toEqual([]);
}

const POPUPS = ['WorldMapLayer', 'CityRewardLayer', 'OfflineLayer', 'newGuideLayer'];

async function expectKickOutToEndAll(game: Player) {
  // Taken before the kick. An open popup is left out of the permitted names, so it fails the test
  // if it still stands once the time is moved on.
  const before = (await game.screens()).filter((name) => !POPUPS.includes(name));
  await game.server.command('kick 3');
  await game.waitForScreen('closeWeb');
  await expectNothingAfter(game, [...before, 'closeWeb']);
}

test('a newcomer sits through the prologue, and is greeted once when he comes back', () =>
  play(async (game) => {
    await enterPrologue(game);
    for (let story = 1; story <= 3; story++) {
      await game.passUntil('newGuideLayer');
      await tapThroughStory(game);
    }
    await game.waitForScreen('GameLayer');
    expect(await game.screens()).not.toContain('GameGuideLayer');
    await game.setPace(1);
    await game.keepGivenName();

    await comeBackAfter(game, '150m');
    await game.waitForText('OfflineLayer/lab_time', '离线:2小时');
    await game.tap('OfflineLayer/btn_ok');
    await game.waitForClosed('OfflineLayer');
    // A cut line is not an absence: the reconnection must not bring the greeting a second time.
    await game.cutLine();
    await game.settle();
    expect(await game.screens()).not.toContain('OfflineLayer');

    await comeBackAfter(game, '1h');
    await expectKickOutToEndAll(game);
  }));

test('the map shows ranking and conquerors, and a kick-out ends its capture for good', () =>
  play(async (game) => {
    await enterOnStage(game, 1025);
    await game.tap('GameLayer/btn_world');
    await game.waitForText('WorldMapLayer/lst_rank/0/lab_name', '1.青梅煮酒');
    await game.waitForText('WorldMapLayer/lst_rank/0/lab_guanqia', /^..-.+-\d+$/);
    await game.tap('WorldMapLayer/btn_1');
    await game.waitForText('CityListLayer/lst_city/0/lab_holder', '江东小霸王');
    await game.dismissPopups();

    await startStageFight(game, 1025);
    // Time stands at the tribute when the kick comes, so whatever the capture still has in store
    // falls into the twenty seconds that are watched.
    await game.setPace(0);
    await game.passUntil('CityRewardLayer');
    await expectKickOutToEndAll(game);
  }));

test('the next city is attacked from the map that follows a capture', () =>
  play(async (game) => {
    installTables();
    await enterOnStage(game, 1095);
    await startStageFight(game, 1095);
    await game.setPace(0);
    await game.passUntil('CityRewardLayer');
    await game.pass(400);
    await game.tap('CityRewardLayer/btn_close');
    await game.pass(600);
    // The city's own state picks the list to open, so that the first row below can be attacked.
    // The tables installed above are what cityRow reads.
    await game.open('CityListLayer', cityRow(110)?.state);
    await game.settle();
    await game.pass(400);
    await game.tap('CityListLayer/lst_city/0/btn_fight');
    await game.waitForScreen('CityMapLayer');
    await game.setPace(1);
    await game.waitForClosed('WorldMapLayer');
    await game.waitForText('CityMapLayer/lab_tip', '杀敌数已达成');
  }));

test('the package of a lost boss opens by itself and is bought; sweep and stage rush pay', () =>
  play(async (game) => {
    await game.login('newcomer');
    await loseBossStage(game, async () => {
      await game.server.command('pay 90003');
      await game.waitForScreen('RewardLayer');
      await game.dismissPopups();
    });
    // Read after the payment in the callback, so that the rise checked below comes from the
    // package alone.
    let before = await diamonds(game);
    await game.tap('FailPackageLayer/btn_buy');
    await game.waitForScreen('RewardLayer');
    for (const name of ['FailPackageLayer', 'FailLayer']) await game.waitForClosed(name);
    expect(await diamonds(game)).toBeGreaterThan(before);
    await game.dismissPopups();

    before = await diamonds(game);
    await game.tap('GameLayer/btn_goal');
    await game.waitForText('CGJLLayer/lab_pro', '74/10');
    await game.tap('CGJLLayer/btn_get');
    // The label changes once the claim has been answered, and only then are the diamonds compared,
    // which must have grown by exactly 200.
    await game.waitForText('CGJLLayer/lab_pro', '65/6');
    expect((await diamonds(game)) - before).toBe(200);
    await game.dismissPopups();

    await game.tap('GameLayer/img_sweep');
    await game.tap('SweepLayer/btn_sweep');
    await game.waitForText('SweepLayer/lab_sweep', '扫荡');
  }));
