/*
 * Plays the contests as the demo account: a plunder and two warlords in one test, the capital in
 * the two others. The fights run through shared helpers that return only when the fight screen has
 * closed, so the next tap lands on the screen beneath. The capital is driven by server commands,
 * which start its battle and bring it to its end.
 */
import { test } from 'vitest';
import { fuwenqiangduocishu } from '@/core/formulas/limits';
import { attemptsText } from '../harness/attempts';
import { asDemo } from '../harness/tourist';
import { attackGate, beatWarlord, fightThrough } from './contests';

test('a talisman is plundered, and two warlords open a chest', () =>
  asDemo(async (game) => {
    await game.prepare('habits all');
    await game.open('LfqdLayer');
    await fightThrough(game, 'LfqdLayer/lst_items/0/btn_fight', 'LfqdFightLayer', 'LfqdWinLayer');
    await game.pass(5000);
    await game.tap('LfqdWinLayer/lab_close');
    await game.waitForClosed('LfqdFightLayer');
    await game.waitForText('LfqdLayer/lab_times', attemptsText(fuwenqiangduocishu(), 1));
    await game.tap('LfqdLayer/img_lf');
    // The demo account's 64 lies beyond the first target of 50, so one claim is due; after it the
    // label must name the next target, 100.
    await game.waitForText('LfqdRewardLayer/lab_cur', '64');
    await game.tap('LfqdRewardLayer/btn_get');
    await game.waitForText('LfqdRewardLayer/lab_max', '/100');
    await game.dismissPopups();

    await game.open('QxzlLayer');
    for (const index of [0, 1]) await beatWarlord(game, index);
    await game.tap('QxzlLayer/img_box0');
    await game.waitForScreen('RewardLayer');
  }));

test('the capital, from waiting through its last gate to the treasure', () =>
  asDemo(async (game) => {
    await game.prepare('habits all');
    await game.open('BwlyReadyLayer');
    await game.waitForText('BwlyReadyLayer/lab_time', /^08:/);
    await game.server.command('phase capital battle');
    await game.tap('BwlyBattleAllLayer/btn_fight');
    // A share from 90.00% to 99.99%: the gate has already lost something, but less than a tenth or
    // so.
    await game.waitForText('BwlyBattleLayer/lab_count', /^9\d\.\d\d%$/);
    await attackGate(game);
    await game.tap('BwlyBattleLayer/btn_refresh');
    await game.tap('PromptBoardLayer/btn_ok');
    await game.waitForClosed('PromptBoardLayer');
    await game.server.command('gates 0 0 0');
    await game.waitFor('BwlyReadyLayer/img_result');
    await game.tap('BwlyReadyLayer/btn_reward');
    await game.tap('BwlyGetRewardLayer/btn_get');
    await game.waitForScreen('RewardLayer');
  }));

test('a battle for the capital that runs out of time tells who won', () =>
  asDemo(async (game) => {
    await game.prepare('habits all', 'phase capital battle');
    await game.open('BwlyBattleLayer');
    // The two jumps add up to 29 minutes and 57 seconds. No command brings the gates down in this
    // test, so it is the time that ends the battle.
    await game.server.command('clock +29m');
    await game.server.command('clock +57s');
    await game.waitFor('BwlyReadyLayer/img_result');
  }));
