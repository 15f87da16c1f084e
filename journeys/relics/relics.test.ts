/*
 * Plays four ways of growing stronger in one session, and after a step waits for the text that
 * proves it was accepted. The console commands at the start supply what the later parts need.
 * Dialogs are closed between the parts, so that the next screen does not open above those of the
 * last.
 */
import { test } from 'vitest';
import { asDemo } from '../harness/tourist';

test('soldiers change their job, a book is written, the seal is activated and a treasure fed, on any server', () =>
  asDemo(async (game) => {
    await game.prepare('habits all', 'books 40');
    await game.open('CampLayer');
    await game.tap('CampLayer/list_array/1/btn_frame');
    await game.tap('CampLvLayer/btn_add5');
    // The level has to be shown before the tab changes, so the advance is not asked for while the
    // training is still under way.
    await game.waitForText('CampLvLayer/lab_level', /25级$/);
    await game.tap('CampBaseLayer/tab_page/1');
    await game.tap('CampExLayer/btn_adv');
    await game.waitForText('CampExLayer/lab_curName', '初级法师');
    await game.tap('CampBaseLayer/btn_close');
    // The list beneath the closed dialog has to carry the new name too, not just the panel where
    // the change was made.
    await game.waitForText('CampLayer/list_array/1/lab_name', '初级法师');
    await game.closeDialogs();

    await game.open('CGYXLayer', 0);
    // The count shows that the data for the books is there before all of them are repaired.
    await game.waitForText('CGYXLayer/lab_patchnum', '120');
    await game.tap('CGYXLayer/btn_allrepair');
    await game.waitForText('CGYXLayer/lab_bookinfo', '五章二节');
    await game.tap('CGYXLayer/tab_page/1');
    await game.tap('CGYXLayer/btn_write');
    await game.tap('WordLayer/list_array/2');
    await game.tap('WordBagLayer/list_array/0');
    await game.tap('WordBagLayer/btn_equip');
    await game.waitForText('WordLayer/lab_property2', '攻击:+3430');
    // The slots lie above CGYXLayer and have to be closed before its third tab can be tapped.
    await game.tap('WordLayer/btn_close');
    await game.tap('CGYXLayer/tab_page/2');
    await game.tap('CGYXLayer/btn_activate');
    await game.waitForText('CGYXLayer/btn_activate', '已激活');
    await game.closeDialogs();

    await game.open('YGZBLayer');
    await game.waitFor('YGZBLayer/list_array/0');
    await game.tap('YGZBLayer/chk_select');
    await game.tap('YGZBLayer/btn_cash');
    // The name is awaited before leaving, because the same treasure is then looked for at the
    // fourth place of the store.
    await game.waitForText('YGZBLayer/lab_name', '太玄印');
    await game.tap('YGZBLayer/btn_store');
    await game.waitForText('ZhenBaoGeLayer/list_array/3/lab_name', '太玄印');
  }));
