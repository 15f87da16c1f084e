import { expect, test, vi } from 'vitest';
import { isLoading, stage } from '@/engine';
import { type Area, freshGame, pass, pixelsOf } from '@/ui/testing';
import { FightLayer } from './FightLayer';
import { TALK_TYPE } from './kinds';
import { GuideFight } from './replay/GuideFight';

/** The share of an area of the field that has paint on it. */
function painted(layer: FightLayer, area: Area) {
  stage.frame(0);
  const pixels = pixelsOf(layer, area);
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
  expect(painted(layer, { x: 250, y: 527, width: 60, height: 30 })).toBe(1);
  expect(painted(layer, { x: 250, y: 460, width: 100, height: 54 })).toBe(0);

  layer.fight.clearLayer();
  expect(painted(layer, { x: 0, y: 400, width: 640, height: 500 })).toBe(0);
}, 200_000);
