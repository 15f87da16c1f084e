/*
 * Declares pictures of the main screen and of the small screens around it. Ways start on the main
 * screen and bring it into a state with console commands, taps or a stage fight. Shots have a page
 * of their own, because their channel flags or their viewport belong to the page and not to a
 * state of the game.
 */
import { TEST_TIME } from '../../server/testing';
import { moveToStage, startStageFight } from '../campaign/steps';
import type { Player, Shot, Shots, Ways } from '../harness';

/**
 * The third entry counts from TEST_TIME and not from the real clock, so its value lies 600,000
 * past the time that the test server's module gives.
 */
const EVERYTHING = [
  'activity all',
  'red TYPE_SMHL {"display":true,"num":12}',
  'red TYPE_TFLB_OPEN {"display":true,"value":5025}',
  `red TYPE_BWZQ_OPEN {"display":true,"value":${TEST_TIME + 600_000}}`,
  'red TYPE_BWLY_OPENING',
  'red TYPE_GANG_BATTLE_BM',
  'red TYPE_ITEM_USE',
  'red TYPE_HERO_SUMMON',
  'gift 0',
];

/**
 * The commands go first, so that the drawer is opened with the activities already in it. Group 1
 * taps CenterMenu/folder1/btn_open.
 */
const openFolder = (group: number) => async (game: Player) => {
  await game.prepare('activity all', 'level 58');
  await game.tap(`CenterMenu/folder${group}/btn_open`);
};

const onChannel = (flags: Shot['flags'], ...commands: string[]): Shot => ({
  flags,
  // A shot does not begin on the main screen as a way does, so this script goes there itself: the
  // announcement is closed, the game entered, and only then are the commands given.
  async script(game) {
    await game.closeAnnouncement();
    await game.enterGame();
    await game.prepare(...commands);
  },
});

export const ways: Ways = {
  // A part of the main scene, so it is open already.
  CenterMenu: (game) => game.waitFor('CenterMenu'),
  'Main-demo': (game) => game.prepare('chat 1 联盟招人，速来一战！'),
  'Main-newcomer': {
    account: 'newcomer',
    async go(game) {
      await game.prepare('waves 9');
    },
  },
  'Main-everything': (game) =>
    game.prepare(
      ...EVERYTHING,
      'currency coin 2100000000',
      'currency gold 999999999',
      'vip 15',
      'level 149',
      `chat 1 ${'天下大势，分久必合，合久必分。'.repeat(9)}`,
    ),
  async 'Main-stageFight'(game) {
    await moveToStage(game, 1505);
    // Both steps need the same stage number. The wait for the skip button afterwards keeps the
    // picture from being taken before the fight is on.
    await startStageFight(game, 1505);
    await game.waitFor('CenterMenu/btn_skip');
  },
  'Main-activities': openFolder(1),
  'Main-welfare': openFolder(2),
  'Main-daily': openFolder(3),
  async 'Main-tab'(game) {
    await game.tap('MainMenuUI/btn_bag');
  },
  async FunctionLayer(game) {
    await game.prepare('level 15');
    await game.tap('CenterMenu/btn_function');
  },
  async FunctionShowLayer(game) {
    await game.open('FunctionShowLayer', 10011);
    await game.pass(400);
    // Time stops only after 400 have passed, which holds the screen at that moment of its
    // appearance.
    await game.setPace(0);
  },
  async 'GameTipLayer-strategy'(game) {
    await game.open('GameTipLayer');
    await game.tap('GameTipLayer/tab_type/1');
  },
  newGuideLayer: {
    account: 'newcomer',
    async go(game) {
      await game.prepare('waves 9');
      await game.tap('CenterMenu/btn_pve');
      // This button belongs to the screen that the tap before it opens, and the guide's panel is
      // tapped last, so the picture shows what follows that tap.
      await game.tap('CityMapLayer/btn_fight');
      await game.tap('newGuideLayer/img_panel');
    },
  },
  'newGuideLayer-firstVisit': {
    account: 'newcomer',
    go: (game) => game.open('ArenaLayer'),
  },
};

export const shots: Shots = {
  'Main-partner': onChannel({ gameChannel: 'bkzh5', isUseAccount: false }, 'red TYPE_SMHL {"display":true,"num":3}'),
  'Main-liveApp': onChannel({ gameChannel: 'qqwb', hostApp: 'QQLive', isUseAccount: false }, 'activity all'),
  'Main-community': onChannel(
    { gameChannel: 'taptap', showJiaQun: true, showHaoPing: true, isUseAccount: false },
    'activity all off',
  ),
  'Main-smallPhone': { viewport: { width: 320, height: 568 }, density: 2, script: (game) => game.begin() },
  'Main-tallPhone': { viewport: { width: 390, height: 844 }, density: 1.5, script: (game) => game.begin() },
  'Main-desktop': { viewport: { width: 1280, height: 800 }, script: (game) => game.begin() },
};
