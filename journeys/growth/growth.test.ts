/*
 * Takes two generals through their growth as the demo account, one of the line-up and one of the
 * bag. Each step waits for the text that proves the one before it, such as a level or a name with
 * its stage, since the next tap builds on that state. The first test then cuts the connection and
 * checks that the server's state comes back.
 */
import { expect, test } from 'vitest';
import { asDemo } from '../harness/tourist';
import { openBagHero, openHubTab, TAB } from './steps';

test('a general of the line-up is levelled, taught, advanced and awakened, and is the same after a lost line', () =>
  asDemo(async (game) => {
    await openHubTab(game, TAB.level);
    await game.tap('RoleLvLayer/btn_add5');
    await game.waitForText('RoleLvLayer/lab_level', '等级：90');
    // Read after the levels have been gained, so the difference checked at the end comes from the
    // skill, the advance or the awakening.
    const attack = (await game.find('RoleLvLayer/lab_atk'))?.text;

    await game.tap(`RoleLayer/tab_page/${TAB.skills}`);
    await game.tap('RoleSkillLayer/list_skill/1/btn_lvup');
    await game.waitForText('RoleSkillLayer/list_skill/1/lab_level', '21级');

    await game.tap(`RoleLayer/tab_page/${TAB.advance}`);
    await game.tap('RoleExLayer/list_cost/lst_item/1/cell');
    await game.tap('RoleRefineLayer/btn_hero_put');
    await game.waitForClosed('RoleRefineLayer');
    await game.tap('RoleExLayer/btn_jinJie');
    // The question comes up only in some cases, so it is answered if it is there and not waited
    // for.
    if (await game.isOpen('PromptBoardLayer')) await game.tap('PromptBoardLayer/btn_ok');
    await game.waitForText('RoleExLayer/names/lab_curName', /\+6$/);

    await game.open('RoleAwakenLayer');
    await game.waitForText('RoleAwakenLayer/list_cost/lst_item/0/lab_num', '1/1');
    await game.tap('RoleAwakenLayer/btn_waken');
    await game.waitForScreen('RoleAdvShowLayer');

    await game.cutLine();
    await game.dismissPopups();
    // The name after the cut must carry both the stage +6 and the first awakening, of which the
    // latter was won just before the line was lost.
    await game.open('RoleAwakenLayer');
    await game.waitForText('RoleAwakenLayer/lab_curName', /\+6·觉醒\+1$/);
    await game.closeDialogs();
    await openHubTab(game, TAB.level);
    await game.waitForText('RoleLvLayer/lab_level', '等级：90');
    expect((await game.find('RoleLvLayer/lab_atk'))?.text).not.toBe(attack);
  }));

test('a general of the bag is reborn, stepped back and reset', () =>
  asDemo(async (game) => {
    await openBagHero(game, 'rebirthDue', TAB.advance);
    await game.tap('BagExLayer/btn_zhuanSheng');
    await game.waitForText('RoleAdvShowLayer/lab_name', '魂·张飞');
    await game.tap('RoleAdvShowLayer/btn_close');
    await game.waitForClosed('RoleAdvShowLayer');

    await game.tap('BagExLayer/btn_back');
    await game.tap('RoleBackLayer/btn_back');
    await game.waitForText('RoleBackLayer/lab_curName', '张飞+10');
    await game.tap('RoleBackLayer/btn_close');
    await game.waitForClosed('RoleBackLayer');

    await game.tap(`BagHeroLayer/tab_page/${TAB.level}`);
    await game.tap('BagLvLayer/btn_reborn');
    await game.tap('PromptBoardLayer/btn_ok');
    await game.waitForScreen('RewardLayer');
    await game.waitForText('BagLvLayer/lab_level', '等级：1');
  }));
