import { ITEM_TYPE } from '@/core/enums';
import { PUSH_TYPE } from '@/core/net';
import { HOST, untilClockRuns } from '../battle/tower';
import { startStageFight } from '../campaign/steps';
import type { Player } from '../harness';
import { deliver, FULL_PACK } from '../popups/steps';

/** The game's time runs this fast through a fight. Faster, what it loads for its popups would have no time to come. */
const FIGHT_PACE = 4;
const PARTY = { icon: 'tx/tx_zhaoyun.png', name: '常山赵子龙' };

async function fightStage(game: Player, stageId: number, result: 'win' | 'lose', popup: string) {
  for (const line of [`stage ${stageId}`, 'waves 1', `result ${result}`]) await game.server.command(line);
  await game.cutLine();
  await game.dismissPopups();
  await startStageFight(game, stageId);
  await game.setPace(FIGHT_PACE);
  await game.waitForScreen(popup);
  await game.setPace(1);
}

async function promptOfComboSkill(game: Player) {
  await game.open('BwlyBattleLayer');
  await game.server.command(`push ${PUSH_TYPE.TYPE_BWLY_BOSS_COMBOSKILL} {"name":"${PARTY.name}"}`);
}

async function studyStage(game: Player) {
  await game.open('CityMapLayer');
  await game.tap('CityMapLayer/btn_detail');
  await game.tap('CityDetailLayer/btn_detail');
}

async function winTowerFight(game: Player) {
  await game.server.command('tower 8');
  await untilClockRuns(game);
  await game.tap(`${HOST}/btn_close`);
  await game.tap('WinLayer/btn_tj');
}

async function loseStage(game: Player) {
  await fightStage(game, 1155, 'lose', 'FailLayer');
  await game.tap('FailLayer/btn_chongzhi');
}

const winFirstStage = (game: Player) => fightStage(game, 1011, 'win', 'FightWin2Layer');

async function captureCity(game: Player) {
  await fightStage(game, 1015, 'win', 'FightWinLayer');
  await game.tap('CityRewardLayer/btn_close');
}

/**
 * The ways to the screens that need arguments, or that a player reaches only through others. Each starts on the demo
 * account's clear main screen and is gone in this order, after all other screens have been opened by name.
 */
export const WAYS: [screens: string[], go: (game: Player) => Promise<unknown>][] = [
  [['DescriptionLayer'], (game) => game.open('DescriptionLayer', 'GangBattleMainLayer', 0)],
  [['CityListLayer'], (game) => game.open('CityListLayer', 2)],
  [['FunctionShowLayer'], (game) => game.open('FunctionShowLayer', 10004)],
  [['ItemInfoLayer'], (game) => game.open('ItemInfoLayer', FULL_PACK[2])],
  [['TipGoLayer'], (game) => game.open('TipGoLayer', { type: ITEM_TYPE.TYPE_SILVER, id: -1, num: 1e11 })],
  [['RewardLayer'], (game) => deliver(game, FULL_PACK)],
  [['LevelUpLayer'], (game) => game.server.command('level 100')],
  [['PromptBoardLayer'], promptOfComboSkill],
  [['CityMapLayer', 'CityDetailLayer', 'EnemyDetailLayer'], studyStage],
  [['GgzjFightLayer', 'WinLayer', 'FightStatistics'], winTowerFight],
  [['ArenaStartLayer'], (game) => game.open('ArenaStartLayer', { left: PARTY, right: PARTY })],
  [['FailLayer', 'FailPackageLayer'], loseStage],
  [['newGuideLayer', 'FightWin2Layer'], winFirstStage],
  [['FightEnemyLayer', 'FightWinLayer', 'ChangeMapLayer', 'CityRewardLayer', 'ResUpgradeLayer'], captureCity],
];
