/*
 * Runs whole fights through the host and checks what the player meets: the opening, the clock,
 * skipping, the result and the way out. Some tests open a real screen with `towerFight`, others a
 * host alone with `bareHost`, whose spies count the results and the leaving. Time moves only by
 * `pass`, so the constants below decide which phase a test is in. Several tests also watch whether
 * the totals are held back while a fight is on.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { GameConfig } from '@/core/config';
import { clearRes, getRes, stage } from '@/engine';
import { gameData, whenNotHeld } from '@/session';
import { fakeServer } from '@/session/line/testing';
import '@/trials/tower/GgzjFightLayer';
import { TOWER_FIGHT } from '@/trials/tower/messages';
import {
  createUIByName,
  dialogLayer,
  layerIsInStage,
  UI_Name_Arena,
  UI_Name_Bwly_Battle,
  UI_Name_Fail,
  UI_Name_GGZJ_Fight,
  UI_Name_KRUV_RESULT,
  UI_Name_Lfqd,
  UI_Name_PDPL,
  UI_Name_PDPL_Fight,
  UI_Name_Qxzl,
  UI_Name_Tflb,
  UI_Name_Win,
  UI_SHOW_TYPE,
  View,
} from '@/ui/screens';
import { freshGame, pass, screenNames, tap, tapOn, toasts } from '@/ui/testing';
import { USUAL_BATTLEFIELD } from '../constants';
import { FIGHT_TYPE } from '../kinds';
import '../results/FailLayer';
import '../results/WinLayer';
import { attack, heroOfKind, hit, scriptOf, unitOf } from '../testing';
import './ArenaStartLayer';
import { askHolding } from '@/ui/askHolding';
import './sharedFights';
import { FightHost, type FightHostSettings } from './FightHost';

const right = { icon: 'tx/tx_lvbu.png', name: '吕布', herolv: 3 };
/** From the opening to the first tick, and from there to the result. */
const OPENING_MS = 2520;
/**
 * Longer than the script, whose last tick is 300, or 3 seconds at 10 ms a tick; the rest leaves
 * time for the result to appear.
 */
const SCRIPT_MS = 4000;
const MARCH_MS = 1100;

/**
 * The left unit ends with 300 of 400, the right one with nothing. The empty entry at 300 makes the
 * script last beyond its final blow.
 */
function script() {
  const { id } = heroOfKind(1);
  return scriptOf([unitOf(1, id, 300, 400), unitOf(-1, id, 0)], {
    50: [attack(-1, hit(1, 300))],
    280: [attack(1, hit(-1, 0))],
    300: [],
  });
}

/**
 * The outcome is handed in and not worked out from the script: the enemy falls in a lost fight
 * too.
 */
function towerFight(won: boolean) {
  const screen = createUIByName(UI_Name_GGZJ_Fight, UI_SHOW_TYPE.TYPE_SHOW, 101, won, script(), right);
  if (!screen) throw new Error('not opened');
  return screen;
}

function bareHost(settings: Partial<FightHostSettings>) {
  const calls = { showResult: vi.fn(), leave: vi.fn() };
  // The settings come last, so a test may replace the spies as well as the kind of fight.
  const host = stage.add(new FightHost({ fight: FIGHT_TYPE.TYPE_GGZJ, title: '', ...calls, ...settings }));
  host.play({ script: script(), right });
  return { host, ...calls };
}

beforeEach(async () => {
  await freshGame();
  // Level 26 is enough for skipping without any VIP level; the test of skipping lowers it.
  gameData.game.playerLv.set(26);
  gameData.game.playerVipLv.set(0);
});

test('the clock runs with the script, the card shows what is left, and one tap leaves both', () => {
  const { host } = towerFight(true);
  pass(OPENING_MS + 2000);
  // Two of the sixty seconds are gone. The dialogs lie at 12000 during a fight and must be back at
  // 1000 after it.
  expect([host.lab_time.text, dialogLayer.depth]).toEqual(['00:58', 12000]);
  pass(SCRIPT_MS);
  const card = layerIsInStage(UI_Name_Win);
  // 100 of 400 HP are lost, hence -25.00%.
  expect([host.lab_time.text, card?.lab_hp.text, card?.lab_dec.text]).toEqual(['00:57', '300/400', '-25.00%']);
  tap(card?.lst_heros);
  pass(300);
  expect([screenNames(), dialogLayer.depth]).toEqual([[], 1000]);
});

test('only an entitled player skips, only while the script plays, however quickly he taps; the result opens once', () => {
  const { host } = towerFight(false);
  pass(OPENING_MS - 100);
  // Too early: the script has not begun, so this tap must not skip anything.
  tap(host.btn_close);
  pass(200);
  // One level lower and without VIP the tap brings only a notice; VIP level 6 then entitles him in
  // spite of the level.
  gameData.game.playerLv.set(25);
  tapOn(host.btn_close);
  expect([host.btn_close.visible, screenNames()]).toEqual([true, expect.arrayContaining(['TipLayer'])]);
  gameData.game.playerVipLv.set(6);
  tapOn(host.btn_close);
  // Skipping jumps to the end: the clock shows the script's full 3 seconds gone and the enemy has
  // no HP.
  expect([host.lab_time.text, host.fight.getRightHp().cur]).toEqual(['00:57', 0]);
  pass(500);
  expect(screenNames()).toContain('FailLayer');
  // Outlasts the time the script would have taken, so a second result would show up here.
  pass(SCRIPT_MS);
  expect(screenNames()).toEqual(['GgzjFightLayer', 'FailLayer']);
});

test('advice that opens nothing still leads out of the fight', () => {
  towerFight(false);
  pass(OPENING_MS + SCRIPT_MS + 1000);
  GameConfig.isCanPay = false;
  const recharge = layerIsInStage(UI_Name_Fail)?.lst_items.cellAt(3);
  tap(recharge?.img_bg);
  // Set back before the check, so that a failure does not carry over into other tests.
  GameConfig.isCanPay = true;
  pass(300);
  expect([screenNames(), toasts()]).toEqual([['TipLayer'], ['暂不支持支付']]);
});

test('a fight whose screen closes at any moment before its end is told of once, by its card alone', () => {
  // At once, twice during the opening, and 100 ms before the time allowed for the script is up.
  for (const ms of [0, 1400, 2400, OPENING_MS + SCRIPT_MS - 100]) {
    const screen = towerFight(true);
    pass(ms);
    screen.close();
    // Long enough for the fight to have ended by itself, had it gone on after the closing.
    pass(10_000);
    expect(screenNames()).toEqual(['WinLayer']);
    layerIsInStage(UI_Name_Win)?.closeDialog();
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
  // Both hosts ask for the card at the same moment, and the second is refused. Each must still
  // reach exactly one result.
  const hosts = [1, 2].map(() => bareHost({ fight: FIGHT_TYPE.TYPE_JJC }));
  pass(3600 + SCRIPT_MS);
  expect(hosts.map(({ showResult }) => showResult.mock.calls.length)).toEqual([1, 1]);
});

test('a next script is played; when none comes, the result follows and a tap leads out', async () => {
  // The first call brings a script at once, the second a promise that never settles, like an
  // answer that does not come.
  const next = vi
    .fn()
    .mockReturnValueOnce({ script: script(), right })
    .mockReturnValue(new Promise(() => {}));
  const { host, showResult, leave } = bareHost({ next });
  pass(OPENING_MS + SCRIPT_MS);
  // The answer arrives through a promise, which moving the game's clock does not settle, so the
  // wave is awaited in real time.
  await vi.waitFor(() => expect(host.fight.wave).toBe(1));
  pass(MARCH_MS);
  // The left side keeps the 300 HP it had left, the enemy is fresh, and the ground has moved
  // during the march.
  expect([host.fight.getLeftHp().cur, host.fight.getRightHp().cur, host.img_bg.offset > 0]).toEqual([300, 1000, true]);
  pass(OPENING_MS + SCRIPT_MS);
  tap(host);
  // While the host still waits for the next script, a tap neither shows the result nor leaves.
  expect([next.mock.calls.length, showResult.mock.calls, leave.mock.calls]).toEqual([2, [], []]);
  // By now the host has given up waiting; the result has been shown and the same tap leads out.
  pass(12_000);
  tap(host);
  expect([showResult.mock.calls.length, leave.mock.calls.length]).toEqual([1, 1]);
});

function areTotalsHeld() {
  let isHeld = true;
  // The callback runs at once if nothing is held, so the flag is settled before the function
  // returns.
  whenNotHeld(() => {
    isHeld = false;
  });
  return isHeld;
}

test('a host plays a second fight, which no tap ends, and shows line-ups in between', () => {
  const { host, showResult, leave } = bareHost({});
  pass(OPENING_MS + SCRIPT_MS);
  host.showUnits([{ heroid: heroOfKind(1).id, pos: -2 }]);
  pass(5000);
  tap(host);
  // Between fights the line-up stands without the HP header, and the totals are free.
  expect([host.fight.field.units.length, host.hpLayer.visible, areTotalsHeld()]).toEqual([1, false, false]);
  host.play({ script: script(), right });
  pass(OPENING_MS);
  tap(host);
  // The tap in the second fight has not left it, the clock is back at a full minute and the totals
  // are held again.
  expect([leave.mock.calls.length, host.lab_time.text, areTotalsHeld()]).toEqual([0, '01:00', true]);
  pass(SCRIPT_MS);
  expect(showResult).toHaveBeenCalledTimes(2);
});

test.each(['a fight', 'a refusal', 'silence', 'the asker closing'])(
  'asking holds the totals, through %s',
  (outcome) => {
    const server = fakeServer();
    const view = stage.add(new View());
    const refused = vi.fn();
    askHolding(view, TOWER_FIGHT, { floor: 1 }, { lost: () => towerFight(false), other: refused });
    const shown = vi.fn();
    whenNotHeld(shown);
    // No answer has come yet, and the asking alone holds the totals.
    pass(500);
    expect(shown).not.toHaveBeenCalled();
    if (outcome === 'a fight') {
      server.reply(TOWER_FIGHT, { outcome: 'lost', script: script() });
      // The fight is over and its card is open, yet the hold lasts until the card is closed.
      pass(12_000);
      expect(shown).not.toHaveBeenCalled();
      layerIsInStage(UI_Name_Fail)?.closeDialog();
    } else if (outcome === 'a refusal') {
      server.reply(TOWER_FIGHT, 'outOfTurn');
      // With the 500 ms above this makes 10 seconds, after which an unanswered request no longer
      // holds anything.
      expect(refused).toHaveBeenCalledWith({ outcome: 'outOfTurn' });
    } else if (outcome === 'silence') pass(9500);
    else view.destroy();
    pass(20);
    expect(shown).toHaveBeenCalledOnce();
  },
);

test.each([UI_Name_Arena, UI_Name_Lfqd, UI_Name_Qxzl, UI_Name_PDPL, UI_Name_Tflb, UI_Name_Bwly_Battle] as const)(
  '%s has the battlefield ready for its fights',
  async (name) => {
    fakeServer();
    // No reply is given, so the opening of the screen alone has to bring the ground in.
    createUIByName(name, UI_SHOW_TYPE.TYPE_POPUP, 101);
    await vi.waitUntil(
      () => {
        // It stays if it is held. Without a frame nothing is fetched ahead, for which there may be no room.
        clearRes(USUAL_BATTLEFIELD);
        return getRes(USUAL_BATTLEFIELD);
      },
      { timeout: 60_000 },
    );
  },
);

// Without a percentage the brackets are left out, but 0 is a value and is shown.
test.each([
  [undefined, '625000'],
  [0, '625000(0%)'],
  ['1.25', '625000(1.25%)'],
])('a boss fight ends in its damage (%s percent), and a tap tells the opener once', (percent, written) => {
  const onLeave = vi.fn();
  const bout = {
    fight: FIGHT_TYPE.TYPE_PDPL,
    title: '',
    script: script(),
    right,
    totalDamage: 625_000,
    percent,
    onLeave,
  };
  createUIByName(UI_Name_PDPL_Fight, UI_SHOW_TYPE.TYPE_SHOW, 101, bout);
  pass(10_000);
  const popup = layerIsInStage(UI_Name_KRUV_RESULT);
  expect([popup?.lab_damage.text, popup?.img_get.visible]).toEqual([written, false]);
  tap(popup?.lab_damage);
  // Closes a second time after the tap, to show that the opener is still told only once.
  popup?.closeDialog();
  pass(300);
  expect([screenNames(), onLeave.mock.calls.length, areTotalsHeld()]).toEqual([[], 1, false]);
});
