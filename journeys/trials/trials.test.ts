/*
 * Plays the trial modes from the hub and back: sweeping and resetting the tower, fighting campaign
 * trials and winning a battle of history. Each test first prepares the demo account's state, then
 * checks what the screens say after each deed. Waits for a screen to close matter as much as those
 * for one to open, since the next tap is meant for what lies beneath.
 */
import { expect, test } from 'vitest';
import { asDemo } from '../harness/tourist';
import { enterMode, openChapter, SCREENS } from './steps';

test('the tower is swept and reset; it and the bosses lead back to the hub', () =>
  asDemo(async (game) => {
    await game.prepare('floor 2 7', 'habits all');
    await enterMode(game, 'tower');
    await game.tap('GgzjLayer/btn_onkey');
    await game.tap('PromptBoardLayer/btn_ok');
    await game.waitForScreen('RewardLayer');
    // Rows count down from floor 80, so floor 8 stands in row 80 - 8 = 72.
    await game.waitForText('GgzjLayer/lst_rank/72/lab_lv', '第 8 层');
    await game.settle();
    // A bare click on the page closes the rewards, which must be gone before the reset button
    // beneath can be tapped.
    await game.page.mouse.click(320, 900);
    await game.waitForClosed('RewardLayer');
    await game.tap('GgzjLayer/btn_reset');
    await game.tap('PromptBoardLayer/btn_ok');
    // Row 79 is floor 1, so the reset has brought the challenge back to the bottom.
    await game.waitFor('GgzjLayer/lst_rank/79/btn_cha');
    await game.tap('GgzjLayer/header/btn_close');
    await game.waitForScreen('PraExpLayer');
    await game.waitForClosed('GgzjLayer');
    await game.waitForText('PraExpLayer/lst_item/2/lab_last', '剩余次数：10/10');
    // `as const` keeps the two names as literal types, which `enterMode` and `SCREENS` need as
    // keys.
    for (const boss of ['rebellion', 'lvBu'] as const) {
      await enterMode(game, boss);
      await game.tap(`${SCREENS[boss]}/btn_close`);
      await game.waitForScreen('PraExpLayer');
      await game.waitForClosed(SCREENS[boss]);
    }
  }));

test('the campaign trial goes on without a player whose line is cut; the next stage is fought, and the hub counts both', () =>
  asDemo(async (game) => {
    await game.prepare('trials 0', 'habits all');
    await openChapter(game, 0);
    await game.tap('KruvListLayer/lst_items/0/btn_go');
    await game.waitForScreen('KruvFightLayer');
    // The line is cut in the middle of the fight, and the way through the hub is then taken again
    // from its start.
    await game.cutLine();
    await openChapter(game, 0);
    // The first stage's box can be claimed although nobody watched that fight to its end.
    await game.waitForText('KruvListLayer/lst_items/0/lab_box', '可领取');
    await game.tap('KruvListLayer/lst_items/1/btn_go');
    await game.passUntil('KruvResultLayer');
    await game.tap('KruvResultLayer/lab_tip');
    await game.waitForClosed('KruvFightLayer');
    await game.waitForText('KruvListLayer/lst_items/1/lab_box', '可领取');
    await game.tap('KruvListLayer/board/btn_close');
    await game.waitForClosed('KruvListLayer');
    await game.tap('KruvLayer/board/btn_close');
    // Two of the 28 tries are gone, one for each stage, so the fight with the cut line counts too.
    await game.waitForText('PraExpLayer/lst_item/1/lab_last', '剩余次数：26/28');
  }));

test('a battle of history is won, the next one chosen, and its star spent', () =>
  asDemo(async (game) => {
    await game.prepare('stars 0');
    await enterMode(game, 'dungeon');
    // Without a star the shop has no red mark; the same mark must appear after the win, which
    // shows that it follows the star.
    expect(await game.isShown('ZsfbLayer/btn_shop/img_red')).toBe(false);
    await game.tap('ZsfbLayer/btn_fight');
    await game.passUntil('ZsfbWinLayer');
    await game.tap('ZsfbWinLayer/btn_nextStage');
    await game.waitForText('ZsfbLayer/lab_level', '第2关');
    await game.waitFor('ZsfbLayer/btn_shop/img_red');
    await game.waitForClosed('ZsfbWinLayer');
    await game.tap('ZsfbLayer/btn_shop');
    await game.tap('ZsfbShopLayer/lst_item/0/btn_buy');
    await game.waitForText('ZsfbShopLayer/lst_item/0/lab_condition', '9');
  }));
