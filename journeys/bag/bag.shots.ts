/*
 * Brings the bag's screens, and those of strengthening, refining, breakthrough and synthesis, into
 * the states to be pictured. Each key is a screen's name, with a variant after a hyphen where one
 * screen has several states. Most ways open a screen directly, some with a made-up piece, while
 * others tap through the game as a player would. The ways built by forNewcomer also name the
 * account, which gives the empty variants.
 */
import { equipId, GOD_SET, SECOND_TIER } from '../../data/goods/equipment';
import type { Player, Ways } from '../harness';
import { breakThrough, openBag, TAB } from './steps';

const SWORD = { uniqueid: 0, equipid: equipId(5, 1), lv: 60, adv: 4 };
const AT_THE_TOP = { uniqueid: 0, equipid: equipId(GOD_SET, 5) + SECOND_TIER, lv: 150, adv: 10, awaken: 5 };

const withPiece = (screen: string, piece: object) => (game: Player) => game.open(screen, piece);
const forNewcomer = (screen: string, ...args: unknown[]) => ({
  account: 'newcomer',
  go: (game: Player) => game.open(screen, ...args),
});
/**
 * Opens the first screen and lets it settle before the tap, so that the next one is reached by its
 * own button.
 */
const byButton = (screen: string, button: string) => async (game: Player) => {
  await game.open(screen);
  await game.settle();
  await game.tap(`${screen}/${button}`);
};

/**
 * The delete mark in the fifth slot is what shows that the automatic filling has come to its end.
 */
async function fillFurnace(game: Player) {
  await game.open('MixLayer');
  await game.tap('MixLayer/btn_auto');
  await game.waitFor('MixLayer/img_mix5/img_delete');
}

export const ways: Ways = {
  BagLayer: {},
  'BagLayer-heroes': (game) => openBag(game, TAB.heroes),
  'BagLayer-equipment': (game) => openBag(game, TAB.equipment),
  async 'BagLayer-runes'(game) {
    await openBag(game, TAB.runes);
  },
  'BagLayer-empty': forNewcomer('BagLayer'),
  async BagBatchLayer(game) {
    await game.open('BagBatchLayer');
    for (const index of [0, 2]) await game.tap(`BagBatchLayer/list_bag/${index}`);
  },
  'BagBatchLayer-empty': forNewcomer('BagBatchLayer'),
  RoleRefineLayer: (game) => game.open('RoleRefineLayer', 1, {}, -1),
  'RoleRefineLayer-empty': forNewcomer('RoleRefineLayer', 2, {}, -1),

  RoleEquipStrengLayer: byButton('RoleLayer', 'btn_strengthening'),
  async 'RoleEquipStrengLayer-refining'(game) {
    await game.open('RoleEquipStrengLayer');
    await game.tap('RoleEquipStrengLayer/tab_title/1');
  },
  'RoleEquipStrengLayer-empty': forNewcomer('RoleEquipStrengLayer'),
  BagStrengLayer: withPiece('BagStrengLayer', SWORD),
  'BagStrengLayer-top': withPiece('BagStrengLayer', AT_THE_TOP),
  BagRefineLayer: withPiece('BagRefineLayer', SWORD),
  'BagRefineLayer-tier': withPiece('BagRefineLayer', { ...SWORD, adv: 10 }),
  'BagRefineLayer-top': withPiece('BagRefineLayer', AT_THE_TOP),
  BagBackLayer: withPiece('BagBackLayer', { ...AT_THE_TOP, adv: 0 }),
  EquipBreachLayer: breakThrough,
  // The pieces and the currency are given before the screen opens. Then it breaks through again
  // and again until the button is gone, and settling after each tap lets the loop's check see the
  // outcome.
  async 'EquipBreachLayer-top'(game) {
    await game.prepare(`give 7 5 ${equipId(6, 1)}`, 'give 2 200000000');
    await breakThrough(game);
    while (await game.isShown('EquipBreachLayer/btn_waken')) {
      await game.tap('EquipBreachLayer/btn_waken');
      await game.settle();
    }
    await game.pass(3000);
  },
  async EquipBreachBackLayer(game) {
    await breakThrough(game);
    await game.tap('EquipBreachLayer/btn_waken');
    await game.waitForScreen('TipLayer');
    await game.settle();
    await game.tap('EquipBreachLayer/btn_back');
    await game.waitForScreen('EquipBreachBackLayer');
    await game.pass(3000);
  },

  MixLayer: fillFurnace,
  // The pace is 0 before the tap, so the clock moves on by what is passed here and the picture
  // falls 850 ms into the light.
  async 'MixLayer-light'(game) {
    await fillFurnace(game);
    await game.setPace(0);
    await game.tap('MixLayer/btn_mix');
    await game.settle();
    await game.pass(850);
  },
  'MixLayer-empty': forNewcomer('MixLayer'),
  MixBatchLayer: byButton('MixLayer', 'btn_mixbatch'),
  'MixBatchLayer-paper': (game) => game.open('MixBatchLayer', 2),
};
