/*
 * Walks through the seasonal events from their buttons on the main screen, collecting or buying
 * something in most of them. Two helpers keep the order strict: a popup or screen has to be closed
 * before the next tap, which would otherwise meet it instead of the button beneath. The clock is
 * moved on once, between two visits to the same event.
 */
import { test } from 'vitest';
import type { Player } from '../harness';
import { asDemo } from '../harness/tourist';

/**
 * The reward has to appear before it is tapped away, so a button that brings nothing makes the
 * test fail here.
 */
async function collect(game: Player, button: string) {
  await game.tap(button);
  await game.waitForScreen('RewardLayer');
  await game.tap('RewardLayer/lab_tip');
  await game.waitForClosed('RewardLayer');
}

/**
 * The next tap is aimed at the main screen, so the wait lasts until this one no longer covers it.
 */
async function leave(game: Player, screen: string) {
  await game.tap(`${screen}/btn_close`);
  await game.waitForClosed(screen);
}

test('a round of the seasonal events, on a server with other habits', () =>
  asDemo(async (game) => {
    await game.prepare('habits all', 'count 300 500');
    await game.tap('btn_sevenday');
    await collect(game, 'SevenDayLayer/list_array/0/btn_get');
    await game.waitForText('SevenDayLayer/list_array/0/btn_get', '已领取');
    await leave(game, 'SevenDayLayer');

    await game.tap('btn_kfzb');
    await game.waitForText('ActCompetitionLayer/list_rank/0/lab_flag', '成功夺取');
    await leave(game, 'ActCompetitionLayer');

    await game.tap('btn_qrqd');
    await collect(game, 'ActQRQDLayer/list_array/0');
    await game.waitFor('ActQRQDLayer/list_array/0/img_complete');
    await leave(game, 'ActQRQDLayer');

    await game.tap('btn_qtsy');
    await collect(game, 'ActQTSYLayer/list_reward/0');
    await leave(game, 'ActQTSYLayer');
    // The screen was left before the day changes and is opened anew afterwards, now with the shop.
    await game.prepare('clock +1d');
    await game.tap('btn_qtsy');
    await collect(game, 'ActQTSYLayer/list_shop/0/btn_buy');
    await game.waitForText('ActQTSYLayer/list_shop/0/lab_left', '剩余次数:2');
    await leave(game, 'ActQTSYLayer');

    await game.tap('btn_xscj');
    await game.tap('XSCJLayer/lst_reward/0/btn_get');
    // The label is checked before the popups are dismissed, so the entry has to change while the
    // reward may still be open.
    await game.waitForText('XSCJLayer/lst_reward/0/btn_get', '已领取');
    await game.dismissPopups();

    await game.open('ActionBgLayer', 1, 14);
    // The frame was opened by numbers, so this text also proves that they led to ActXFPHLayer.
    await game.waitForText('ActXFPHLayer/lab_cost2', '700元宝');
    await game.tap('ActXFPHLayer/btn_look');
    await game.waitForScreen('DescriptionLayer');
  }));
