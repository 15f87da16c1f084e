/*
 * Tells the screenshot run how to reach the siege screens in peace, on the march, in battle and in
 * truce. State is set by console commands first, and the screens are opened afterwards. Maps are
 * reached by way of the main screen through openMap, and a city's page by way of the map through
 * openCity.
 */
import { openAfter } from '../alliance/steps';
import type { Player, Ways } from '../harness';

const MAIN = 'GangBattleMainLayer';
/**
 * The march comes before the truce, so that there is a fight for the log, the rankings and the
 * replay to show.
 */
const FOUGHT = ['siege march 113', 'phase siege truce'];

/** The maps take their phase from the main screen. */
async function openMap(game: Player, mode: 0 | 1, ...commands: string[]) {
  await game.prepare(...commands);
  await game.open(MAIN, mode);
  // Once this picture shows, the main screen has its phase; a map opened earlier would have none
  // to take over.
  await game.waitFor(`${MAIN}/img_time`);
  await game.open(mode ? 'GangBattleServerMapLayer' : 'GangBattleMapLayer');
}

/**
 * Uses mode 0, so the id must be that of a city on the first of the two maps.
 */
async function openCity(game: Player, id: number, ...commands: string[]) {
  await openMap(game, 0, ...commands);
  await game.tap(`GangBattleMapLayer/img_${id}/btn_city`);
  await game.waitForScreen('GangBattleCityDetailLayer');
}

export const ways: Ways = {
  GangBattleMainLayer: {},
  'GangBattleMainLayer-battle': (game) => openAfter(game, MAIN, 'siege march', 'phase siege battle'),
  'GangBattleMainLayer-truce': (game) => openAfter(game, MAIN, 'phase siege truce', 'siege vacate 113'),
  async 'GangBattleMainLayer-cross'(game) {
    await game.prepare('siege hold 112', 'crossSiege march');
    await game.open(MAIN, 1);
  },
  GangBattleMapLayer: (game) => openMap(game, 0, 'siege march'),
  'GangBattleMapLayer-truce': (game) => openMap(game, 0, ...FOUGHT),
  GangBattleServerMapLayer: (game) => openMap(game, 1, 'siege hold 112', 'crossSiege march'),
  GangBattleCityDetailLayer: (game) => openCity(game, 105),
  'GangBattleCityDetailLayer-held': (game) => openCity(game, 113, 'siege outbid 113', 'alliance office 0'),
  GangBattleDesLayer: {},
  async GangBattleAddLayer(game) {
    await game.open('GangBattleAddLayer');
    await game.tap('GangBattleAddLayer/btn_add10');
  },
  GangBattleLogLayer: (game) => openAfter(game, 'GangBattleLogLayer', ...FOUGHT),
  'GangBattleLogLayer-empty': {},
  async GangBattleFightLayer(game) {
    await openAfter(game, 'GangBattleLogLayer', ...FOUGHT);
    // Row 0 exists because FOUGHT has put a battle into the log.
    await game.tap('GangBattleLogLayer/lst_log/0/btn_replay');
    await game.waitForScreen('GangBattleFightLayer');
  },
  GangBattleRankLayer: {},
  async 'GangBattleRankLayer-players'(game) {
    await openAfter(game, 'GangBattleRankLayer', ...FOUGHT);
    await game.tap('GangBattleRankLayer/tab_rank/1');
  },
  GangBattleRewardLayer: {},
};
