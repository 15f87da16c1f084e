/*
 * Walks one player through the battlefield screens in a single session, from signing up to a fight
 * against an entry of the enemy list. The parts share one server state: the weakness cured in the
 * second part is there because of the boss fight in the first. The waits between taps hold the
 * next step back until a layer has opened, closed or shown the new figure.
 */
import { test } from 'vitest';
import { asDemo } from '../harness/tourist';

test('a lord signs up, strikes a boss, cures his weakness, insures his pages and loots a monster', () =>
  asDemo(async (game) => {
    await game.prepare('demon 101 100');
    await game.tap('folder3/btn_open');
    await game.tap('folder3/icon317');
    await game.tap('LszcReadyLayer/btn_baoming');
    await game.tap('LszcMainLayer/img_boss0/panel_boss');
    await game.waitForScreen('BwlyFightLayer');
    await game.passUntil('KruvResultLayer');
    await game.pass(1500);
    await game.tap('KruvResultLayer/imgbg');
    await game.waitForClosed('BwlyFightLayer');
    // Sent once the fight layer has closed, so that the label read next belongs to the main screen
    // and shows the refresh text.
    await game.server.command('demon 101 0');
    await game.waitForText('LszcMainLayer/img_boss0/lab_1', '刷新时间');

    await game.tap('LszcMainLayer/tab_sel/0');
    // The level of 1 is what the boss fight left behind; the cure has to bring it to 0.
    await game.waitForText('LszcMainLayer/lab_lv', '1');
    await game.tap('LszcMainLayer/btn_hf');
    await game.tap('LszcProtectLayer/btn_huifu');
    await game.waitForText('LszcProtectLayer/lab_lv', '0');
    await game.tap('LszcProtectLayer/btn_close2');
    await game.waitForClosed('LszcProtectLayer');

    await game.tap('LszcMainLayer/btn_pro');
    await game.tap('LszcProtectLayer/btn_add');
    await game.tap('LszcProtectLayer/btn_buy');
    await game.waitForText('LszcProtectLayer/lab_last', '剩余次数：1');
    await game.waitForText('LszcProtectLayer/lab_count', '0');
    await game.tap('LszcProtectLayer/btn_close2');
    await game.waitForClosed('LszcProtectLayer');

    await game.tap('LszcMainLayer/lst_enemy/2/img_bg');
    await game.tap('LszcPlayerDetailLayer/btn_tiaozhan');
    await game.waitForScreen('YwSwFightLayer');
    await game.passUntil('WinLayer');
  }));
