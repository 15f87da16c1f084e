import { beforeEach, expect, test, vi } from 'vitest';
import { GameConfig } from '@/core/config';
import { gameData } from '@/core/session';
import { stage } from '@/engine';
import '@/trials/tower/GgzjFightLayer';
import {
  createUIByName,
  dialogLayer,
  layerIsInStage,
  UI_Name_Fail,
  UI_Name_GGZJ_Fight,
  UI_Name_Win,
  UI_SHOW_TYPE,
} from '@/ui/screens';
import { freshGame, pass, screenNames, tap } from '@/ui/testing';
import { FIGHT_TYPE } from '../kinds';
import '../results/FailLayer';
import '../results/WinLayer';
import { attack, heroOfKind, hit, scriptOf, unitOf } from '../testing';
import './ArenaStartLayer';
import { FightHost, type FightHostSettings } from './FightHost';

const right = { icon: 'tx/tx_lvbu.png', name: '吕布', herolv: 3 };
/** From the opening to the first tick, and from there to the result. */
const OPENING_MS = 2520;
const SCRIPT_MS = 4000;

function script() {
  const { id } = heroOfKind(1);
  return scriptOf([unitOf(1, id, 300, 400), unitOf(-1, id, 0)], {
    50: [attack(-1, hit(1, 300))],
    280: [attack(1, hit(-1, 0))],
    300: [],
  });
}

function towerFight(result: number) {
  const screen = createUIByName(UI_Name_GGZJ_Fight, UI_SHOW_TYPE.TYPE_SHOW, 101, result, script(), right);
  if (!screen) throw new Error('not opened');
  return screen;
}

function bareHost(settings: Partial<FightHostSettings>) {
  const calls = { showResult: vi.fn(), leave: vi.fn() };
  const host = stage.add(new FightHost({ fight: FIGHT_TYPE.TYPE_GGZJ, title: '', ...calls, ...settings }));
  host.play({ script: script(), right });
  return { host, ...calls };
}

beforeEach(async () => {
  await freshGame();
  gameData.game.playerLv.set(26);
  gameData.game.playerVipLv.set(0);
});

test('the clock runs with the script, the card shows what is left, and one tap leaves both', () => {
  const { host } = towerFight(1);
  pass(OPENING_MS + 2000);
  expect([host.lab_time.text, dialogLayer.depth]).toEqual(['00:58', 12000]);
  pass(SCRIPT_MS);
  const card = layerIsInStage(UI_Name_Win);
  expect([host.lab_time.text, card?.lab_hp.text, card?.lab_dec.text]).toEqual(['00:57', '300/400', '-25.00%']);
  tap(card?.lst_heros);
  pass(300);
  expect([screenNames(), dialogLayer.depth]).toEqual([[], 1000]);
});

test('only an entitled player skips, only while the script plays, and the result opens once', () => {
  const { host } = towerFight(3);
  pass(OPENING_MS - 100);
  tap(host.btn_close);
  pass(200);
  gameData.game.playerLv.set(25);
  tap(host.btn_close);
  expect([host.btn_close.visible, screenNames()]).toEqual([true, expect.arrayContaining(['TipLayer'])]);
  gameData.game.playerVipLv.set(6);
  tap(host.btn_close);
  expect([host.lab_time.text, host.fight.getRightHp().cur]).toEqual(['00:57', 0]);
  pass(500);
  expect(screenNames()).toContain('FailLayer');
  pass(SCRIPT_MS);
  expect(screenNames()).toEqual(['GgzjFightLayer', 'FailLayer']);
});

test('advice that opens nothing still leads out of the fight', () => {
  towerFight(2);
  pass(OPENING_MS + SCRIPT_MS + 1000);
  GameConfig.isCanPay = false;
  const recharge = layerIsInStage(UI_Name_Fail)?.lst_items.cellAt(3);
  tap(recharge?.img_bg);
  GameConfig.isCanPay = true;
  pass(300);
  expect(screenNames()).toEqual([]);
});

test('a screen that closes at any moment opens nothing afterwards', () => {
  for (const ms of [0, 1400, 2400, OPENING_MS + SCRIPT_MS - 100]) {
    const screen = towerFight(1);
    pass(ms);
    screen.close();
    pass(10_000);
    expect(screenNames()).toEqual([]);
  }
});

test('the versus card comes first in the arena, and goes by itself', () => {
  const { host } = bareHost({ fight: FIGHT_TYPE.TYPE_JJC });
  pass(2400);
  expect([screenNames(), host.hpLayer.visible]).toEqual([['ArenaStartLayer'], false]);
  pass(200);
  expect([screenNames(), host.hpLayer.visible]).toEqual([[], true]);
});

test('a fight whose versus card is refused starts without it', () => {
  const hosts = [1, 2].map(() => bareHost({ fight: FIGHT_TYPE.TYPE_JJC }));
  pass(3600 + SCRIPT_MS);
  expect(hosts.map(({ showResult }) => showResult.mock.calls.length)).toEqual([1, 1]);
});

test('a next script is played; when none comes, the result follows and a tap leads out', async () => {
  const next = vi
    .fn()
    .mockReturnValueOnce({ script: script(), right })
    .mockReturnValue(new Promise(() => {}));
  const { host, showResult, leave } = bareHost({ next });
  pass(OPENING_MS + SCRIPT_MS);
  await vi.waitFor(() => expect(host.fight.getRightHp().cur).toBe(1000));
  pass(OPENING_MS + SCRIPT_MS);
  tap(host);
  expect([next.mock.calls.length, showResult.mock.calls, leave.mock.calls]).toEqual([2, [], []]);
  pass(12_000);
  tap(host);
  expect([showResult.mock.calls.length, leave.mock.calls.length]).toEqual([1, 1]);
});
