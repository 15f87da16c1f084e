/*
 * Checks that orders which cost something or cannot be taken back are sent after the player
 * confirms them. Each row names a command and a function that opens the screen in the right state
 * and returns its button. The test taps the button, finds nothing sent, confirms on the prompt
 * board and finds one request.
 */
import { beforeEach, expect, test } from 'vitest';
import { CMD_GANG_EXIT, CMD_GANG_ROLLMSG } from './alliance/messages';
import { ARENA_BUY_REFRESH, ARENA_INFO } from './arena/messages';
import { GANG_OFFICAL_TYPE } from './core/records';
import { res } from './core/res';
import { getJsonDataById } from './core/tables';
import { stage } from './engine';
import { CMD_QXZL_REFRESH } from './events/contests/messages';
import { LVDOWN_EQUIP } from './growth/messages';
import { CMD_SOLDIER_MINUS_LV } from './relics/barracks/messages';
import { gameData, setGangData } from './session';
import { fakeServer } from './session/line/testing';
import { CMD_KRUV_FIGHT, INFO_TYPE, TRIAL_BUY, TRIAL_INFO } from './trials/chapters/messages';
import { chapterStages } from './trials/chapters/rules';
import { goTo, popUp } from './ui/kit/navigation';
import { pageNamed } from './ui/kit/TabFrame';
import { layerIsInStage } from './ui/screens';
import { freshGame, opened, tap } from './ui/testing';

let server: ReturnType<typeof fakeServer>;

beforeEach(async () => {
  await freshGame();
  server = fakeServer();
  gameData.game.playerLv.set(100);
  // The `??` turns the null of a missing row into undefined, which the state takes for no VIP
  // data.
  gameData.game.playerVipData.set(getJsonDataById(res.Json.JSON_VipData, 'viplv', 10) ?? undefined);
});

/**
 * With 99 refreshes used and none bought, the next one has to be paid for; the battles stay
 * unused, so they do not get in the way.
 */
function arenaWithoutRefreshes() {
  const arena = opened(goTo('ArenaLayer'));
  const counts = { used_battle_times: 0, buyed_battle_times: 0, used_refresh_times: 99, buyed_refresh_times: 0 };
  server.reply(ARENA_INFO, { record: { myrank: 8, mybestrank: 8, ...counts, rankinfo: [] } });
  return arena;
}

/**
 * Opens the first chapter with 99 attempts used. Two cases share it: one buys through the button
 * for attempts, the other through the button that starts a fight.
 */
function trialWithoutAttempts() {
  const [stages] = chapterStages();
  const trial = opened(stages ? goTo('KruvListLayer', stages) : null);
  server.reply(TRIAL_INFO, { info: { [INFO_TYPE.TYPE_已使用次数]: { 1: 99 } } });
  return trial;
}

/**
 * Alliance and office are set before the screen opens, so that it is built for a head of the
 * alliance.
 */
function ownAlliance() {
  setGangData({ id: 7, name: '桃园', level: 1, ownname: '刘备' });
  gameData.game.gangOffical.set(GANG_OFFICAL_TYPE.TYPE_盟主);
  return opened(goTo('GangManagerLayer'));
}

/**
 * The page is built alone, without the frame that normally holds it, so it has to be put on the
 * stage by hand.
 */
function trainedSoldiers() {
  const page = opened(pageNamed('CampLvLayer', { id: 1, type: 1, lv: 9, adv: 0, exp: 0 }));
  return stage.addChild(page);
}

const strengthened = { uniqueid: 1, equipid: 111001, lv: 9, adv: 0 };

// The buttons come from functions because their screens can be opened only after `beforeEach` has
// made the game and the server.
test.each([
  ['recasts a piece', LVDOWN_EQUIP, () => opened(popUp('BagStrengLayer', strengthened)).btn_back],
  ['resets a line of soldiers', CMD_SOLDIER_MINUS_LV, () => trainedSoldiers().btn_back],
  ['buys other opponents in the arena', ARENA_BUY_REFRESH, () => arenaWithoutRefreshes().btn_refresh],
  ['gives up the warlords that are left', CMD_QXZL_REFRESH, () => opened(goTo('QxzlLayer')).btn_refresh],
  ['buys an attempt at the trial', TRIAL_BUY, () => trialWithoutAttempts().attempts.btn_addTime],
  ['buys the attempt that it uses', CMD_KRUV_FIGHT, () => trialWithoutAttempts().lst_items.list.cellAt(0)?.btn_go],
  ['pays for a call to the whole server', CMD_GANG_ROLLMSG, () => ownAlliance().btn_recruit],
  ['leaves the alliance', CMD_GANG_EXIT, () => ownAlliance().btn_exit],
])('nobody %s without having been asked', (_, order, button) => {
  tap(button());
  // The tap alone must send nothing; the order may go out after the board's own button is tapped.
  expect(server.requests(order)).toEqual([]);
  tap(opened(layerIsInStage('PromptBoardLayer')).btn_ok);
  // Exactly one, so a confirmation that sends the order twice fails too.
  expect(server.requests(order)).toHaveLength(1);
});
