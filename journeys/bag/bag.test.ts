/*
 * Plays three whole stories of the bag, strengthening and synthesis through taps in a running
 * game. The goods that a story spends are given by console commands at its start, before the first
 * tap that needs them. Most taps that open, close or change something are followed by a wait for
 * the visible result, which serves as the check. Only the wearer's power is compared as a number.
 */
import { expect, test } from 'vitest';
import { type Player, play } from '../harness';
import { asDemo } from '../harness/tourist';
import { breakThrough, openBag, TAB } from './steps';

async function closeRewards(game: Player) {
  await game.waitForScreen('RewardLayer');
  await game.dismissPopups();
}

test('a newcomer opens boxes, makes one piece of five, strengthens it and has it restored', () =>
  play(async (game) => {
    await game.login('newcomer');
    await game.prepare('level 20', 'give 5 5 71001', 'give 2 100000');
    await game.tap('MainMenuUI/btn_bag');
    await game.tap('BagLayer/btn_alluse');
    await game.waitFor('BagLayer/lab_none');
    await closeRewards(game);

    await game.tap('MainMenuUI/btn_mix');
    await game.tap('MixLayer/tab_mix/1');
    // One slot is filled by hand and the rest by the button, so both ways of filling meet in one
    // synthesis.
    await game.tap('MixLayer/img_mix3/img_frame');
    await game.tap('RoleRefineLayer/btn_equip_put');
    await game.waitForClosed('RoleRefineLayer');
    await game.tap('MixLayer/btn_auto');
    await game.waitFor('MixLayer/img_mix5/img_delete');
    await game.tap('MixLayer/btn_mix');
    await closeRewards(game);

    await openBag(game, TAB.equipment);
    await game.tap('BagLayer/btn_qianghua');
    await game.tap('BagStrengLayer/btn_streng5');
    await game.waitForText('BagStrengLayer/changes/0/lab_now', '6');
    await game.tap('BagStrengLayer/btn_close');
    // The level reached in the strengthening screen must also appear in the list of the bag
    // beneath it, without the bag being opened anew.
    await game.waitForText('BagLayer/list_bag/0/lab_level', '6');

    await game.waitForClosed('BagStrengLayer');
    await game.settle();
    await game.tap('BagLayer/btn_batch');
    await game.tap('BagBatchLayer/tab_bag/1');
    await game.tap('BagBatchLayer/list_bag/0');
    await game.tap('BagBatchLayer/btn_back');
    await game.waitFor('BagBatchLayer/lab_none');
    await game.waitForScreen('RewardLayer');
  }));

test("one key, refining and a breakthrough each raise the wearer's power, and the reversal takes its share back", () =>
  asDemo(async (game) => {
    await game.prepare('give 2 500000000');
    await game.open('RoleEquipStrengLayer');
    // A label that is not found gives NaN. No comparison with NaN holds, so the wait in rises goes
    // on instead of passing by mistake.
    const power = async () => Number((await game.find('RoleEquipStrengLayer/power/fot_fight'))?.text);
    // Reads the power before the step and then polls, because the new figure may show only some
    // time after the tap.
    async function rises(step: () => Promise<unknown>) {
      const before = await power();
      await step();
      await game.until('more power', async () => (await power()) > before);
    }
    await game.settle();
    await rises(() => game.tap('RoleEquipStrengLayer/btn_autostreng'));
    await game.waitForText('RoleEquipStrengLayer/lab_title', '已激活强化大师9级');
    await game.tap('RoleEquipStrengLayer/tab_title/1');
    await game.tap('RoleEquipStrengLayer/img_slot1');
    await game.settle();
    await rises(() => game.tap('BagRefineLayer/btn_refine'));
    await game.tap('BagRefineLayer/btn_close');
    await game.waitForClosed('BagRefineLayer');

    // Taken after the refining and before the breakthrough, so the reversal must give back exactly
    // the breakthrough's share and leave what strengthening and refining added.
    const before = await power();
    await breakThrough(game);
    await rises(() => game.tap('EquipBreachLayer/btn_waken'));
    await game.tap('EquipBreachLayer/btn_back');
    await game.tap('EquipBreachBackLayer/btn_back');
    await game.waitForClosed('EquipBreachBackLayer');
    expect(await power()).toBe(before);
  }));

test('a lost synthesis keeps the materials, and one whose light is cut short still shows its result', () =>
  play(
    async (game) => {
      // Used twice with nothing given in between, so the second filling draws on what the lost
      // synthesis has left.
      async function fill() {
        await game.tap('MainMenuUI/btn_mix');
        await game.tap('MixLayer/btn_auto');
        await game.waitFor('MixLayer/img_mix5/img_delete');
      }
      await game.login('newcomer');
      await game.prepare('level 20', 'give 5 5 61001', 'give 5 1 51013');
      await game.tap('MainMenuUI/btn_bag');
      await game.tap('BagLayer/btn_use');
      await game.waitForText('TipLayer/lab_text', '平叛剿匪次数增加！');
      await game.settle();
      await game.tap('BagLayer/btn_alluse');
      await closeRewards(game);

      await fill();
      // Comes after the filling and right before the tap, so that it is the synthesis that gets
      // lost.
      await game.server.command('lose CMD_MIX_DATA');
      await game.tap('MixLayer/btn_mix');
      // Time is passed by hand until the tip appears, and the synthesis screen must then close by
      // itself.
      await game.pass(4000);
      await game.passUntil('TipLayer');
      await game.waitForClosed('MixLayer');

      await fill();
      // With the pace at 0 the light stands still, so the change to the bag is sure to fall in its
      // midst. Only when the pace is 1 again can the reward come up.
      await game.setPace(0);
      await game.tap('MixLayer/btn_mix');
      await game.settle();
      await game.tap('MainMenuUI/btn_bag');
      await game.setPace(1);
      await game.waitForScreen('RewardLayer');
    },
    { prepare: (game) => game.server.command('habits all') },
  ));
