/*
 * Gives the screenshot run its ways to the season's screens. The main screen is opened after
 * console commands that set its state, and behind builds the ways to screens that are reached by
 * one of its buttons.
 */
import { openAfter } from '../alliance/steps';
import type { Player, Ways } from '../harness';

const SEASON = 'NewGangBattleLayer';
const FIGHTING = ['phase season fight', 'clock +20m'];

/**
 * Returns a way rather than walking it. The wait for a digit in lab_jifen holds the tap back until
 * the screen has its figures.
 */
const behind =
  (control: string, name: string, commands: string[] = []) =>
  async (game: Player) => {
    await openAfter(game, SEASON, ...commands);
    await game.waitForText(`${SEASON}/lab_jifen`, /\d/);
    await game.tap(`${SEASON}/${control}`);
    await game.waitForScreen(name);
  };

export const ways: Ways = {
  /** From the hall, which has its painting ready. */
  async NewGangBattleLayer(game) {
    await game.open('GangMainLayer');
    // The hall has to come to rest before the tap, so that the next screen finds the painting
    // ready.
    await game.untilCalm();
    await game.tap('GangMainLayer/btn_battle2');
  },
  'NewGangBattleLayer-fight': (game) => openAfter(game, SEASON, ...FIGHTING),
  'NewGangBattleLayer-bye': (game) => openAfter(game, SEASON, 'season bye'),
  'GangLogLayer-season': behind('btn_record', 'GangLogLayer'),
  NewGangBattleFightListLayer: behind('btn_PBBZ', 'NewGangBattleFightListLayer', FIGHTING),
  NewGangBattleIntegralLayer: behind('btn_integral', 'NewGangBattleIntegralLayer'),
  NewGangBattleRankLayer: {},
  async 'NewGangBattleRankLayer-players'(game) {
    await game.open('NewGangBattleRankLayer');
    await game.tap('NewGangBattleRankLayer/tab_rank/1');
  },
  NewGangBattleRewardLayer: {},
  NewGangBattleRecodeLayer: {},
};
