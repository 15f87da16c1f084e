/*
 * Plays the tower, the chapter trials and the dungeon through their real screens, with a fake
 * server whose answers each test gives by hand. Time moves on by pass(), so a fight or a glide is
 * over as soon as enough of it has been passed. The server's list of requests holds the unanswered
 * ones, which lets a test show that a question was sent once or not at all. Most checks are about
 * order: what may be seen while a fight is still open, and what changes after it is left.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { attack, heroOfKind, hit, scriptOf, unitOf } from '@/battle/testing';
import { range } from '@/core/numbers';
import { gameData } from '@/session';
import { fakeServer } from '@/session/line/testing';
import { goTo } from '@/ui/kit/navigation';
import {
  closeAllDialogs,
  layerIsInStage,
  UI_Name_GGZJ,
  UI_Name_GGZJ_Challenge,
  UI_Name_KRUV_FIGHT,
  UI_Name_KRUV_LIST,
  UI_Name_KRUV_RESULT,
  UI_Name_PraExp,
  UI_Name_Win,
  UI_Name_Zsfb,
  UI_Name_ZsfbWin,
} from '@/ui/screens';
import { freshGame, opened, pass, screenNames, tap, toasts } from '@/ui/testing';
import { CMD_KRUV_FIGHT, TRIAL_INFO } from './chapters/messages';
import { chapterStages } from './chapters/rules';
import { CMD_ZSFB_FIGHT, DUNGEON_INFO } from './dungeon/messages';
import { TOWER_FIGHT, TOWER_INFO, TOWER_RANK } from './tower/messages';
import { STOREY_HEIGHT } from './tower/Storey';

/** Long enough for any opening and the script. */
const FIGHT_MS = 11_000;

/**
 * The same short script serves for victories and defeats, since the outcome is taken from the
 * server's answer and not from the replay.
 */
function script() {
  const { id } = heroOfKind(1);
  return scriptOf([unitOf(1, id, 300, 400), unitOf(-1, id, 0)], { 280: [attack(1, hit(-1, 0))], 300: [] });
}

beforeEach(async () => {
  await freshGame();
  gameData.game.playerLv.set(60);
});

test('the tower gives no victory away, and climbs one floor when the fight is left', () => {
  const server = fakeServer();
  const { lst_rank, lab_level } = opened(goTo(UI_Name_GGZJ));
  server.reply(TOWER_INFO, { record: { today_rec: 4, mac_rec: 4, reset_count: 0 } });
  const before = lst_rank.scrollY;
  // Cells run from the top floor down, so 74 is floor 6, one above the floor to be fought. Its
  // button is there but must open nothing.
  tap(lst_rank.cellAt(74)?.btn_cha);
  expect(screenNames()).toEqual(['GgzjLayer']);
  tap(lst_rank.cellAt(75)?.btn_cha);
  tap(opened(layerIsInStage(UI_Name_GGZJ_Challenge)).btn_challenge);
  expect(server.requests(TOWER_FIGHT)).toEqual([{ floor: 5 }]);
  const record = { today_rec: 5, mac_rec: 5, reset_count: 0 };
  server.reply(TOWER_FIGHT, { outcome: 'won', script: script(), rewards: [], record });
  pass(FIGHT_MS);
  // The answer has already brought a record of 5, yet the tower behind the fight must still show 4
  // and stand still.
  expect([lab_level.text, lst_rank.scrollY]).toEqual(['4', before]);
  layerIsInStage(UI_Name_Win)?.closeDialog();
  // Once the victory is left the number changes at once, while the scroll is still at its old
  // place: the glide starts from the floor just won.
  expect([lab_level.text, lst_rank.scrollY]).toEqual(['5', before]);
  // A little more than the 500 ms of the climb.
  pass(520);
  // Up the tower means a smaller scroll, here by exactly one storey.
  expect([screenNames(), lst_rank.scrollY]).toEqual([['GgzjLayer'], before - STOREY_HEIGHT]);
});

test("the hub's question is not repeated by the tower, nor the board's by its first tap", () => {
  const server = fakeServer();
  goTo(UI_Name_PraExp);
  // Both ask ahead once they have the answers to their own questions.
  pass(400);
  expect(server.requests(TOWER_INFO)).toHaveLength(1);
  const tower = opened(goTo(UI_Name_GGZJ));
  pass(400);
  // Still one: the tower wants the record too, but the hub's question is too recent to be sent
  // again.
  expect(server.requests(TOWER_INFO)).toHaveLength(1);
  server.reply(TOWER_INFO, { record: { today_rec: 4, mac_rec: 7, reset_count: 0 } });
  // The header shows the best floor ever, 7, and not the 4 of today.
  expect(tower.lab_level.text).toBe('7');
  server.reply(TOWER_RANK, { entries: [] });
  tap(tower.btn_rank);
  // The ranking opens from the answer asked for ahead. Even an empty one counts, and the tap
  // leaves no new question behind.
  expect([screenNames(), server.requests(TOWER_RANK)]).toEqual([['GgzjLayer', 'GgzjRankLayer'], []]);
});

/** Up to the answer that ends the trial, or to the wave for which there is none. */
async function fightTrial(outcomes: readonly ('won' | 'lost' | 'timedOut' | 'outOfTurn')[]) {
  const server = fakeServer();
  const [stages] = chapterStages();
  const list = opened(stages ? goTo(UI_Name_KRUV_LIST, stages) : null);
  server.reply(TRIAL_INFO, { info: {} });
  tap(list.lst_items.list.cellAt(0)?.btn_go);
  for (const [wave, outcome] of outcomes.entries()) {
    // Waves count from 0. The exact match also proves that the client asked for this wave by
    // itself after the last one, and asked once.
    expect(server.requests(CMD_KRUV_FIGHT)).toEqual([{ buys: 0, id: 101, wave }]);
    // One reward more with each wave: wave 0 brings one, wave 2 brings three.
    const rewards = range(0, wave).map(() => ({ type: 2, id: -1, num: 10 }));
    const echo = { wave, reserved: 0 };
    // A refusal has no script, so there is no fight to wait for and the trial ends here.
    if (outcome === 'outOfTurn') {
      server.reply(CMD_KRUV_FIGHT, { outcome, ...echo });
      break;
    }
    server.reply(CMD_KRUV_FIGHT, { outcome, ...echo, script: script(), rewards });
    // The fight screen turns to the new wave asynchronously. Passing time before that would not
    // play this wave's script.
    await vi.waitFor(() => expect(layerIsInStage(UI_Name_KRUV_FIGHT)?.fight.wave).toBe(wave));
    // The extra two seconds leave room for what follows the fight, such as the request for the
    // next wave.
    pass(FIGHT_MS + 2000);
  }
  return server;
}

const resultOfTrial = async () => opened(await vi.waitUntil(() => layerIsInStage(UI_Name_KRUV_RESULT)));

// The progress is the share of the three waves that were won, and the last number counts the
// rewards shown. A defeat in the third wave shows two, though its answer lists three.
test.each([
  ['a defeat in the first wave', ['lost'], 0, 1],
  ['a refused second wave', ['won', 'outOfTurn'], 1 / 3, 1],
  ['a defeat in the third wave', ['won', 'won', 'timedOut'], 2 / 3, 2],
  ['three victories', ['won', 'won', 'won'], 1, 3],
] as const)('the trial ends in its progress after %s', async (_, outcomes, progress, rewardCount) => {
  const server = await fightTrial(outcomes);
  const result = await resultOfTrial();
  expect([result.pro_jindu.value, result.lst_item.length]).toEqual([progress, rewardCount]);
  result.closeDialog();
  pass(3000);
  // Leaving the result returns to the list, which asks for the trial's state again.
  expect([screenNames(), server.requests(TRIAL_INFO).length > 0]).toEqual([['KruvListLayer'], true]);
});

test('a wave that never comes closes all screens, but what was won before it is told', async () => {
  await fightTrial(['won']);
  // The second wave has been asked for and stays unanswered, so the result can tell only of the
  // first.
  closeAllDialogs();
  pass(2000);
  const result = await resultOfTrial();
  expect([result.pro_jindu.value, result.lst_item.length]).toEqual([1 / 3, 1]);
  result.closeDialog();
  pass(3000);
  expect(screenNames()).toEqual([]);
});

test('the dungeon opens stages in order, and changes its difficulty only when the victory is left', () => {
  const server = fakeServer();
  // Stages 101 to 120 have three stars each, except 105, which gets the number passed in.
  const progress = (hard: number, last: number) => ({
    hard,
    stars: range(101, 120).map((id) => ({ id, star: id === 105 ? last : 3 })),
  });
  const dungeon = opened(goTo(UI_Name_Zsfb));
  server.reply(DUNGEON_INFO, { progress: progress(1, 2) });
  tap(dungeon.btn_right);
  expect(dungeon.lab_level.text).toBe('第5关');
  pass(500);
  tap(dungeon.btn_fight);
  // The answer already carries the next difficulty, which the screen behind the victory must not
  // show yet.
  server.reply(CMD_ZSFB_FIGHT, { outcome: 'won', script: script(), display: [], star: 3, progress: progress(2, 3) });
  pass(FIGHT_MS);
  const victory = opened(layerIsInStage(UI_Name_ZsfbWin));
  expect([dungeon.lab_level.text, victory.lab_tip.visible, victory.btn_again.text]).toEqual(['第5关', true, '关闭']);
  tap(victory.btn_nextStage);
  pass(600);
  tap(dungeon.btn_right);
  // After leaving, the dungeon stands at the first stage of the new difficulty. The tap to the
  // right is refused with a toast, because that stage has not been cleared.
  expect([dungeon.lab_level.text, dungeon.lab_enemyfight.text, toasts()]).toEqual([
    '第1关',
    '20673000',
    ['请先通关前一关卡'],
  ]);
});
