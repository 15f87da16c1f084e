/*
 * Brings the screens where generals grow into the states that are to be pictured. Generals of the
 * line-up are reached through openHubTab and those of the bag through openBagHero, while a few
 * screens open directly. Entries that catch a motion set the pace to zero and then move the clock
 * by hand. Two entries use the newcomer account instead of the usual one.
 */
import { general, heroId } from '../../data/roster';
import type { Player, Ways } from '../harness';
import { openBagHero, openHubTab, TAB } from './steps';

/** Stops the game a moment after a button's request has been answered. */
async function caughtAfter(game: Player, button: string, label: string, text: RegExp, ms: number) {
  await game.settle();
  await game.setPace(0);
  await game.tap(button);
  // At pace zero nothing moves unless it is passed by hand, so the wait itself pushes the clock on
  // by 30 ms a turn. A label that is not there yet counts as an empty text and the wait goes on.
  // The ms that follow are counted from the first turn that shows the new text.
  await game.until(label, async () => {
    await game.pass(30);
    return text.test((await game.find(label))?.text ?? '');
  });
  await game.pass(ms);
}

export const ways: Ways = {
  RoleLvLayer: (game) => openHubTab(game, TAB.level),
  RoleExLayer: (game) => openHubTab(game, TAB.advance),
  RoleSkillLayer: (game) => openHubTab(game, TAB.skills),
  'RoleExLayer-newcomer': { account: 'newcomer', go: (game) => openHubTab(game, TAB.advance) },
  'RoleSkillLayer-newcomer': { account: 'newcomer', go: (game) => openHubTab(game, TAB.skills) },
  async 'RoleLvLayer-rising'(game) {
    await openHubTab(game, TAB.level);
    await caughtAfter(game, 'RoleLvLayer/btn_add5', 'RoleLvLayer/lab_level', /90$/, 360);
  },
  async 'RoleLvLayer-longest'(game) {
    await game.prepare('grow 1 149 2 10 10');
    await openHubTab(game, TAB.level);
  },
  async 'RoleAwakenLayer-limit'(game) {
    await game.prepare('grow 1 150 2 10 10');
    await openHubTab(game, TAB.level);
    // The screen must have shown this level as the last one before the awakening is opened over
    // it.
    await game.waitFor('RoleLvLayer/img_max');
    await game.open('RoleAwakenLayer');
  },
  async 'RoleAdvShowLayer-flaring'(game) {
    await game.open('RoleAdvShowLayer', { heroid: heroId(general('guanyu'), 2), awaken: 1 });
    await game.setPace(0);
    await game.pass(900);
  },
  BagHeroLayer: (game) => openBagHero(game, 'top'),
  BagAllLayer: (game) => openBagHero(game, 'plusNine'),
  BagLvLayer: (game) => openBagHero(game, 'plusNine', TAB.level),
  BagExLayer: (game) => openBagHero(game, 'rebirthDue', TAB.advance),
  'BagExLayer-advance': (game) => openBagHero(game, 'plusNine', TAB.advance),
  'BagExLayer-top': (game) => openBagHero(game, 'top', TAB.advance),
  BagSkillLayer: (game) => openBagHero(game, 'top', TAB.skills),
  async RoleBackLayer(game) {
    await openBagHero(game, 'top', TAB.advance);
    await game.tap('BagExLayer/btn_back');
  },
  async RoleAdvShowLayer(game) {
    await game.open('RoleAdvShowLayer', { heroid: heroId(general('zhaoyun'), 3) });
    await game.waitFor('RoleAdvShowLayer/btn_close');
  },
  RoleAwakenLayer: {},
  async RoleBackAwakenLayer(game) {
    await game.open('RoleAwakenLayer');
    // The cost shows 1/1 once the copy is at hand; a tap before that could come too early to
    // awaken anybody.
    await game.waitForText('RoleAwakenLayer/list_cost/lst_item/0/lab_num', '1/1');
    await game.tap('RoleAwakenLayer/btn_waken');
    await game.tap('RoleAdvShowLayer/btn_close');
    await game.waitForClosed('RoleAdvShowLayer');
    await game.tap('RoleAwakenLayer/btn_back');
  },
};
