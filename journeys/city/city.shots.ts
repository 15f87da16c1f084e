/*
 * Leads to the pictures of the main city, the levies and the board of quests. Offices, levies and
 * quests are set by server commands before a screen is opened, so that it shows them from the
 * start. The fuller pictures of the board build on one shared state, in which the first quest is
 * finished and waits for its reward.
 */
import type { Player, Ways } from '../harness';

const card = (index: number, control: string) => `OfferMainLayer/list_array/${index}/${control}`;

/** A quest of every quality, the first of them finished. */
async function fullBoard(game: Player) {
  // The answer has a line for each quest, and each line is itself a server command that does the
  // quest's deed.
  const deeds = String(await game.server.command('bounty 1 2 3 4 5 6')).split('\n');
  await game.open('OfferMainLayer');
  await game.tap(card(0, 'btn_mission'));
  // The quest must have begun before its deed is done, so the mark is awaited first.
  await game.waitFor(card(0, 'img_begin'));
  // The split yields at least one line, so the empty string is there for the type checker only.
  await game.server.command(deeds[0] ?? '');
  await game.dismissPopups();
  await game.open('OfferMainLayer');
  await game.waitForText(card(0, 'btn_mission'), '领取');
}

export const ways: Ways = {
  MainCityLayer: {},
  'MainCityLayer-newcomer': { account: 'newcomer', go: (game) => game.open('MainCityLayer') },
  async 'MainCityLayer-longest'(game) {
    await game.prepare('office 1002');
    await game.open('MainCityLayer');
    await game.tap('MainCityLayer/btn_money');
  },
  async 'MainCityLayer-top'(game) {
    await game.prepare('office 1003');
    await game.open('MainCityLayer');
  },
  async OfficialPromotedLayer(game) {
    await game.prepare('office 303 ready');
    await game.open('MainCityLayer');
    await game.tap('MainCityLayer/btn_upgrage');
    await game.waitForScreen('OfficialPromotedLayer');
    await game.pass(1000);
  },
  async CollectLayer(game) {
    await game.prepare('levies 23');
    await game.open('CollectLayer');
  },
  async CollectAddLayer(game) {
    await game.open('CollectLayer');
    await game.open('CollectAddLayer');
  },
  async OfferMainLayer(game) {
    await game.prepare('bounty 1 2 3 4 5 6');
    await game.open('OfferMainLayer');
  },
  async 'OfferMainLayer-states'(game) {
    await fullBoard(game);
    await game.server.command('clock +9m');
    // The sixth quest is begun before the second is deleted, while index 5 still points to it.
    await game.tap(card(5, 'btn_mission'));
    await game.waitFor(card(5, 'img_begin'));
    await game.tap(card(1, 'btn_delete'));
    await game.tap('OfferMainLayer/btn_get');
    await game.waitFor('OfferShowLayer/lab_tip');
    // The new quest is presented on a screen of its own, which is tapped away so that the board is
    // seen.
    await game.tap('OfferShowLayer/lab_tip');
    await game.waitForClosed('OfferShowLayer');
  },
  'OfferMainLayer-finished': fullBoard,
  'OfferMainLayer-empty': (game) => game.open('OfferMainLayer'),
  OfferInfoLayer: (game) => game.open('OfferInfoLayer', { id: 1, taskid: 148605, isstart: false, value: 0 }),
  async OfferShowLayer(game) {
    await game.open('OfferShowLayer', { taskid: 148503 });
    await game.pass(1400);
  },
  OfferLogLayer: (game) => game.open('OfferLogLayer', 0),
  'OfferLogLayer-empty': { account: 'newcomer', go: (game) => game.open('OfferLogLayer', 2) },
};
