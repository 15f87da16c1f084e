/*
 * Walks a newcomer through combining and wearing jade, then through levelling, advancing and
 * stepping back a rune, and finally wearing it. The whole journey runs twice, once plainly and
 * once with "habits all". Each stage uses what the one before it left behind, so the awaited texts
 * also keep the taps from running ahead of the server's answers.
 */
import { test } from 'vitest';
import { play } from '../harness';

// Each case is a list of arguments, and its one argument is itself a list of commands. The first
// run gets an empty list, which adds nothing to prepare; the second adds "habits all".
test.each([[[]], [['habits all']]])(
  'a lord combines and wears jade, then grows a rune and takes a step back %j',
  (habits) =>
    play(async (game) => {
      await game.login('newcomer');
      await game.prepare(
        'level 60',
        'give 11 4 5103',
        'give 10 2 501',
        'give 5 3 51016',
        'give 5 10 51020',
        'give 2 9999',
        'give 1 10',
        ...habits,
      );
      await game.open('RoleLayer');
      await game.tap('RoleLayer/btn_gem');
      await game.tap('GemAllLayer/btn_mix');
      await game.tap('GemMixLayer/list_gem/2');
      await game.tap('GemMixLayer/btn_mix');
      await game.waitForScreen('RewardLayer');
      await game.dismissPopups();

      await game.open('GemAllLayer');
      await game.tap('GemAllLayer/socket2');
      await game.tap('GemBagLayer/btn_change');
      await game.waitForText('GemAllLayer/lab_gemscore', '玉石评分:32');
      await game.waitForText('GemAllLayer/lab_info2', '全属性+1%');
      await game.dismissPopups();

      await game.open('RoleLayer');
      await game.tap('RoleLayer/btn_rune');
      await game.tap('RuneAllLayer/socket1');
      await game.tap('RuneBagLayer/btn_culture');
      await game.waitFor('RuneLvLayer/list_array/2');
      for (const index of [0, 1]) await game.tap(`RuneLvLayer/list_array/${index}`);
      await game.tap('RuneLvLayer/btn_lv');
      await game.waitForText('RuneLvLayer/lab_curlv', '2级');
      await game.tap('RuneCultureLayer/tab_page/1');
      // The advance is tapped only when the costs are on display and the item is there in full,
      // one of one.
      await game.waitForText('RuneExLayer/costs/lst_item/1/lab_num', '1/1');
      await game.tap('RuneExLayer/btn_adv');
      await game.waitForText('RuneExLayer/lab_next', '灵符升阶+2');
      await game.tap('RuneExLayer/btn_back');
      await game.tap('RuneBackLayer/btn_back');
      await game.waitForClosed('RuneBackLayer');
      await game.waitForText('RuneExLayer/costs/lst_item/0/lab_num', '5/10');
      await game.tap('RuneCultureLayer/btn_close');
      await game.waitForClosed('RuneCultureLayer');
      await game.tap('RuneBagLayer/btn_change');
      // This is the level reached on RuneLvLayer: it has outlasted both the advance and the step
      // back.
      await game.waitForText('RuneAllLayer/socket1/lab_level', '2');
    }),
);
