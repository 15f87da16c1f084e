/*
 * Checks in a browser when celebrations, rewards and greetings may appear and what they wait for:
 * each other, a busy finger, an open window, a fight or a story. The tests change game data or
 * queue an opener, let time run with pass, and read which layers are on the stage. Each starts
 * from freshGame, and those that depend on the main screen first put the object from mainScene
 * into scene.gameLayer.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { DAY, getTimeNow, MINUTE, setServerTime } from '@/core/clock';
import { Box, stage, storage } from '@/engine';
import { showGameGuide } from '@/hud/guide/stories';
import { ActStatus, gameData, hold, initGameData, isNewPlayer, isSessionLoaded, setVipLvAndExp } from '@/session';
import { nowNextLayer, showAutoLayer, takeNextAutoLayer } from '../autoLayers';
import { showPromptBoard } from '../feedback';
import { goTo } from '../kit/navigation';
import { FloatRewardLayer, showFloatRewardLayer, showRewardLayer } from '../rewards';
import { closeAllDialogs, layerIsInStage, scene } from '../screens';
import { freshGame, opened, pass, screenNames, tap, tapOn } from '../testing';
import { openInTurn } from '../turns';
import { showLevelUp } from './LevelUpLayer';
import './FightValueLayer';

/**
 * As a reward of type 6 this id makes HeroShowLayer open over the RewardLayer.
 */
const DIAO_CHAN = 1643511;

beforeEach(freshGame);

const mainScene = () => ({
  centerUI: { visible: true, closeAllFolders() {}, CheckFunctionShow() {} },
  mainUI: { openUI() {}, closeUI() {}, closeAllUI() {} },
  fightLayer: { visible: true },
});

test('a level-up replaces the last, ignores taps for a second and ends by itself', () => {
  const tapBackdrop = () => tap(layerIsInStage('LevelUpLayer')?.imgbg);
  showLevelUp();
  pass(500);
  showLevelUp();
  pass(800);
  // 1300 ms after the first celebration but only 800 ms after the second, so this tap shows that a
  // replacement starts its own guard. The next one comes at 1200 ms and closes it.
  tapBackdrop();
  pass(400);
  expect(screenNames()).toEqual(['LevelUpLayer']);
  tapBackdrop();
  pass(200);
  expect(screenNames()).toEqual([]);
  showLevelUp();
  pass(3300);
  expect(screenNames()).toEqual([]);
});

test('small rewards that come with a level never hide it', () => {
  showLevelUp();
  showFloatRewardLayer([1, 2, 3].map((num) => ({ type: 1, id: -1, num })));
  const level = layerIsInStage('LevelUpLayer')?.fot_lv;
  const highest = (stage.children.find((child) => child instanceof FloatRewardLayer) as FloatRewardLayer).find('2');
  for (let ms = 0; ms < 1900; ms += 100, pass(100)) {
    const { y = 0, height = 0 } = level?.getBounds() ?? {};
    // Checked from 800 to 1800 ms. The bounds are read anew each time because both the digits and
    // the rewards may move.
    if (ms > 700) expect(highest?.getBounds().y, `after ${ms} ms`).toBeGreaterThan(y + height);
  }
});

test('rewards that come with a level wait until its celebration is over', () => {
  showLevelUp();
  showRewardLayer([{ type: 1, id: -1, num: 60 }]);
  pass(2900);
  // The layer is already on the stage but transparent, 100 ms before the celebration's own timer
  // closes it.
  expect(layerIsInStage('RewardLayer')?.alpha).toBe(0);
  pass(400);
  expect(layerIsInStage('RewardLayer')?.alpha).toBe(1);
});

test('what a login brings is no news, and neither is a low VIP level', () => {
  setVipLvAndExp(9, 0);
  gameData.game.fightValue.set(10_000);
  isSessionLoaded.set(true);
  setVipLvAndExp(4, 0);
  expect(screenNames()).toEqual([]);

  setVipLvAndExp(5, 0);
  // The strip has to wait for the VIP celebration. Its count then goes down by 2 per tick, so 45
  // takes 23 ticks of 20 ms, or 460 ms, before 9955 is reached.
  gameData.game.fightValue.set(9955);
  pass(600);
  expect(layerIsInStage('LevelUpLayer')?.fot_vip.value).toBe('vip5');
  // The strip would lie over the title.
  pass(3200);
  const strip = layerIsInStage('FightValueLayer');
  expect([strip?.fot_fight.value, strip?.fot_change.value]).toEqual(['9955', '-45']);
});

test('a logout leaves neither the power strip nor floating rewards behind', () => {
  isSessionLoaded.set(true);
  gameData.game.fightValue.set(10_000);
  showFloatRewardLayer([{ type: 1, id: -1, num: 60 }]);
  // A server's way to say that there is nothing.
  showFloatRewardLayer(null);
  showRewardLayer(null);
  pass(100);
  const shown = () => ['FightValueLayer', 'FloatRewardLayer'].filter((name) => stage.find(name)?.visible);
  expect(shown()).toHaveLength(2);
  initGameData();
  expect(shown()).toEqual([]);
});

test('the popups after login come in order, each once, and the sign-in once a day', () => {
  // Starts the chain afresh and takes eight turns, more than its six steps. Once the chain has run
  // out, further turns give undefined, which the filter drops.
  const pastLogin = () => {
    nowNextLayer.set('OfflineLayer');
    return Array.from({ length: 8 }, takeNextAutoLayer).filter(Boolean);
  };
  storage.remove('actqrqd');
  gameData.offlineReward.set({ reward: [{ type: 2, id: -1, num: 1 }], time: 5 });
  gameData.game.payinfo.set('{"90001":true}');
  ActStatus.set({ 9: true, 17: false });
  isNewPlayer.set(1);
  expect(pastLogin()).toEqual([]);
  isNewPlayer.set(0);
  expect(pastLogin()).toEqual(['OfflineLayer', 'FirstChongLayer', 'DayDiscountLayer']);

  gameData.offlineReward.set({ reward: [], time: 0 });
  gameData.game.payinfo.set('{"90012":true}');
  ActStatus.set({ 17: true, 20: true });
  // Taking a turn opens nothing here, so no popup counts as seen and ChongZhiTipLayer comes in
  // both rounds. The sign-in comes only in the first, until the server's day moves on.
  expect([pastLogin(), pastLogin()]).toEqual([['ChongZhiTipLayer', 'ActQRQDLayer'], ['ChongZhiTipLayer']]);
  setServerTime(getTimeNow() + DAY);
  expect(pastLogin()).toContain('ActQRQDLayer');
});

test('a popup after login comes when nothing is in its way, so that none is closed unseen', () => {
  storage.remove('actqrqd');
  ActStatus.set({ 20: true });
  nowNextLayer.set('FirstChongLayer');
  showLevelUp();
  showAutoLayer();
  pass(2900);
  expect(screenNames()).toEqual(['LevelUpLayer']);
  pass(400);
  expect(screenNames()).toEqual(['FirstChongLayer']);

  // As the bottom menu does.
  closeAllDialogs();
  goTo('GameTipLayer');
  pass(400);
  expect(screenNames()).toEqual(['GameTipLayer']);
  // He comes upon the next one by himself.
  ActStatus.set({ 17: true, 20: true });
  // Opening it by hand puts its name among the seen ones, so the chain passes over it and goes on
  // to the sign-in.
  tap(opened(goTo('ChongZhiTipLayer')).btn_close);
  pass(400);
  expect(screenNames()).toEqual(['ActQRQDLayer']);
});

test('a new level waits for a finger that is busy, but not for ever', () => {
  isSessionLoaded.set(true);
  scene.gameLayer = mainScene();
  const steadily = opened(goTo('GameTipLayer'));
  // Counts the taps until the celebration opens, with a new level after each tap. The bound of 100
  // ends the loop if it never does.
  const tapsUntilCelebrated = (level: number, pause: number) => {
    let taps = 0;
    for (; taps < 100 && !screenNames().includes('LevelUpLayer'); taps++) {
      tap(steadily);
      gameData.game.playerLv.set(level + taps);
      pass(pause);
    }
    return taps;
  };
  expect(tapsUntilCelebrated(30, 1000)).toBe(1);
  pass(3300);
  // 22 pauses of 450 ms make 9900 ms and 23 make 10350, so a finger that never rests holds a level
  // back for about ten seconds.
  expect(tapsUntilCelebrated(31, 450)).toBe(23);
});

test.each(['gift', 'unlock', 'level', 'vip', 'story'] as const)('comes only once the finger rests: a %s', (kind) => {
  const ground = stage.add(new Box({ width: 600, height: 600 }).onTap(() => {}));
  const open = vi.fn();
  tap(ground);
  openInTurn(kind, open);
  pass(900);
  // The second tap starts the rest anew: 1800 ms after queueing only 900 ms of it have passed, and
  // the opener runs between 900 and 1100 ms.
  tap(ground);
  pass(900);
  expect(open).not.toHaveBeenCalled();
  pass(200);
  expect(open).toHaveBeenCalledOnce();
});

test("auto battle's next fight waits for a finger that is busy on the main screen, but not for one in a window", () => {
  scene.gameLayer = mainScene();
  const ground = stage.add(new Box({ width: 600, height: 600 }).onTap(() => {}));
  const secondsUntilFight = (busyOn: Box) => {
    const fight = vi.fn();
    tap(busyOn);
    openInTurn('fight', fight);
    let halves = 0;
    // Taps every 500 ms, so two rounds make a second. On the main screen the fight is held back
    // for more than nine seconds, in a window for half a second at most.
    for (; halves < 100 && fight.mock.calls.length === 0; halves++, pass(500)) tap(busyOn);
    return halves / 2;
  };
  expect(secondsUntilFight(ground)).toBeGreaterThan(9);
  expect(secondsUntilFight(opened(goTo('GameTipLayer')))).toBeLessThan(1);
});

test('a victory waits for a window that is open, but not for one that the player has forgotten', () => {
  scene.gameLayer = mainScene();
  tap(opened(goTo('GameTipLayer')));
  const tell = vi.fn();
  openInTurn('result', tell);
  // Nobody touches the window after the first tap. It still holds the result back after nine
  // minutes, but no longer after eleven.
  pass(9 * MINUTE);
  expect(tell).not.toHaveBeenCalled();
  pass(2 * MINUTE);
  expect(tell).toHaveBeenCalledOnce();
});

test.each(['gift', 'level'] as const)('a %s takes no open drawer away', (kind) => {
  const { centerUI, ...others } = mainScene();
  const ground = stage.add(new Box({ width: 600, height: 600 }).onTap(() => {}));
  // An openFolder that is set means an open drawer. It holds the opener back for the whole 30
  // seconds, well beyond the limit for a busy finger, until a scene without one takes its place.
  scene.gameLayer = { ...others, centerUI: { ...centerUI, openFolder: {} } };
  tap(ground);
  const open = vi.fn();
  openInTurn(kind, open);
  pass(30_000);
  expect(open).not.toHaveBeenCalled();
  scene.gameLayer = mainScene();
  pass(100);
  expect(open).toHaveBeenCalledOnce();
});

test('a new level that a fight has kept back still waits for a finger that is busy', () => {
  isSessionLoaded.set(true);
  scene.gameLayer = mainScene();
  const ground = stage.add(new Box({ width: 600, height: 600 }).onTap(() => {}));
  const isCelebratedWhileTapping = (taps: number) => {
    for (let tap = 0; tap < taps; tap++, pass(400)) tapOn(ground);
    return screenNames().includes('LevelUpLayer');
  };
  tapOn(ground);
  gameData.game.playerLv.set(30);
  expect(isCelebratedWhileTapping(5)).toBe(false);
  gameData.map.battlePlay.set(true);
  // 30 taps at 400 ms last 12 seconds, longer than a busy finger alone can delay a level. The 2
  // seconds of tapping after the fight still hold it back, so the time spent behind the fight does
  // not use up that limit.
  expect(isCelebratedWhileTapping(30)).toBe(false);
  gameData.map.battlePlay.set(false);
  expect(isCelebratedWhileTapping(5)).toBe(false);
  pass(1000);
  expect(screenNames()).toEqual(['LevelUpLayer']);
});

test('a new level shows over a quiet window, but not over a question, a story, generals, a reward or a fight', () => {
  isSessionLoaded.set(true);
  scene.gameLayer = mainScene();
  // Lets 100 ms pass before it looks, so each call moves the game on. Where it shares an array
  // with another reading, it must stand first.
  const isCelebrated = () => {
    pass(100);
    return screenNames().includes('LevelUpLayer');
  };

  for (const [index, speak] of [() => showPromptBoard(''), () => showGameGuide(1033)].entries()) {
    speak();
    // 28 and then 29: the level has to differ from the last one, or there would be no change to
    // celebrate.
    gameData.game.playerLv.set(28 + index);
    expect(isCelebrated()).toBe(false);
    for (const name of ['PromptBoardLayer', 'newGuideLayer'] as const) layerIsInStage(name)?.close();
    pass(300);
    expect(isCelebrated()).toBe(true);
    closeAllDialogs();
  }

  // As a draw ends: the level is told first.
  const letGo = hold();
  showRewardLayer([{ type: 6, id: DIAO_CHAN, num: 1 }], true);
  gameData.game.playerLv.set(30);
  letGo();
  expect([isCelebrated(), screenNames()]).toEqual([false, ['RewardLayer', 'HeroShowLayer']]);
  layerIsInStage('HeroShowLayer')?.close();
  expect(isCelebrated()).toBe(false);
  layerIsInStage('RewardLayer')?.close();
  pass(300);
  expect(isCelebrated()).toBe(true);
  closeAllDialogs();

  gameData.map.battlePlay.set(true);
  gameData.game.playerLv.set(31);
  expect(isCelebrated()).toBe(false);
  // It hides the fight.
  goTo('GameTipLayer');
  expect([isCelebrated(), screenNames()]).toEqual([true, ['GameTipLayer', 'LevelUpLayer']]);

  setVipLvAndExp(6, 0);
  const isVip = () => layerIsInStage('LevelUpLayer')?.fot_vip.visible;
  // The VIP level does not cut short the player level on show. It follows once those three seconds
  // are over.
  expect([isCelebrated(), isVip()]).toEqual([true, false]);
  pass(3300);
  expect([isCelebrated(), isVip()]).toEqual([true, true]);
});
