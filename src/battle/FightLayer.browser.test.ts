/*
 * Checks the painted field by its pixels instead of by the state of the fight. Both tests move the
 * game's clock by hand with `pass`, but wait in real time for pictures, which load independently
 * of it.
 */
import { expect, test, vi } from 'vitest';
import { UNIT_ACTIONS } from '@/core/unitActions';
import { isLoading, stage } from '@/engine';
import { type Area, freshGame, pass, pixelsOf } from '@/ui/testing';
import { FightLayer } from './FightLayer';
import { FIGHT_TYPE, TALK_TYPE } from './kinds';
import { DuelFight, LINE_UP_MS } from './replay/DuelFight';
import { GuideFight } from './replay/GuideFight';
import { heroOfKind } from './testing';

/** The share of an area of the field that has paint on it. */
function painted(layer: FightLayer, area: Area) {
  // Paints the current state without moving the time on, so that the pixels are not those of an
  // earlier frame.
  stage.frame(0);
  const pixels = pixelsOf(layer, area);
  // Four bytes make a pixel and the last of them is its alpha, hence the filter on 3 and the
  // division by 4.
  return pixels.filter((alpha, index) => index % 4 === 3 && alpha > 0).length / (pixels.length / 4);
}

test('heroes stand on their slots, words stay in their bubble, and a cleared field is empty', async () => {
  await freshGame();
  const layer = stage.add(new FightLayer(new GuideFight({ endBattle() {} })));
  pass(10);
  await vi.waitFor(() => expect(isLoading()).toBe(false), { timeout: 100_000 });
  const leader = { x: 191, y: 563, width: 40, height: 60 };
  expect(painted(layer, leader)).toBeGreaterThan(0.5);

  layer.fight.leftHeros[0]?.showHeroTalk(TALK_TYPE.TYPE_INIT, '看招！');
  pass(500);
  stage.frame(0);
  await vi.waitFor(() => expect(isLoading()).toBe(false), { timeout: 100_000 });
  // The bubble has to cover its area completely, while the strip above it stays bare.
  expect(painted(layer, { x: 250, y: 527, width: 60, height: 30 })).toBe(1);
  expect(painted(layer, { x: 250, y: 460, width: 100, height: 54 })).toBe(0);

  layer.fight.clearLayer();
  expect(painted(layer, { x: 0, y: 400, width: 640, height: 500 })).toBe(0);
}, 200_000);

test('nobody walks on the spot while the pictures of how he stands are still on their way', async () => {
  await freshGame();
  const { fetch } = window;
  let deliver = () => {};
  const delay = new Promise<void>((resolve) => {
    deliver = resolve;
  });
  const fetched = vi.spyOn(window, 'fetch').mockImplementation(async (...request) => {
    // Holds back just these files; all else loads as usual, so the unit can be seen while they are
    // missing.
    if (String(request[0]).includes('.ani.2')) await delay;
    return fetch(...request);
  });
  const fight = new DuelFight({ showHpUI() {}, showHpUI2() {}, showResult() {} }, FIGHT_TYPE.TYPE_GGZJ);
  const layer = stage.add(new FightLayer(fight));
  fight.showUnits([{ heroid: heroOfKind(2).id, pos: 1 }]);
  pass(2 * LINE_UP_MS);
  const field = { x: 0, y: 400, width: 640, height: 500 };
  // The field has 320000 pixels, so more than 1600 must be painted. Without this an empty field
  // would pass the comparison below.
  await vi.waitFor(() => expect(painted(layer, field)).toBeGreaterThan(0.005), { timeout: 100_000 });

  const before = pixelsOf(layer, field);
  pass(UNIT_ACTIONS.ani_walk.ms);
  const after = pixelsOf(layer, field);
  // Undone before the check, so that a failure leaves neither a replaced `fetch` nor requests that
  // wait forever.
  fetched.mockRestore();
  deliver();
  expect(after).toEqual(before);
}, 200_000);
