/*
 * Checks the campaign's panels, the card of a boss and the moving scenery in a browser. The panel
 * tests put a small fake in Campaign.running with just the members they need, and take it out
 * again at the end, because it is shared by the whole module. The imports without names are there
 * to register the screens that goTo opens.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { stage } from '@/engine';
import { gameData, setCurMapId } from '@/session';
import { goTo } from '@/ui/kit/navigation';
import { UI_Name_CityDetail, UI_Name_CityMap, UI_Name_FightEnemy } from '@/ui/screens';
import { freshGame, opened, pass, tap, toasts } from '@/ui/testing';
import { Campaign } from './Campaign';
import './panels/CityDetailLayer';
import './panels/CityMapLayer';
import './popups/FightEnemyLayer';
import { stageRow } from '@/core/stages';
import { Scenery } from './Scenery';

beforeEach(freshGame);

// Stage 1033 is the third of its city, so three points are lit, and the two links between them are
// visible.
test('the stage panel shows the way through the city, and lights up when the waves are won', () => {
  const requestStageFight = vi.fn();
  Campaign.running = { requestStageFight, phase: 'idle' } as unknown as Campaign;
  setCurMapId(1033);
  const panel = opened(goTo(UI_Name_CityMap));
  expect(panel.points.map(({ grey }) => grey)).toEqual([false, false, false, true, true]);
  expect(panel.links.map(({ visible }) => visible)).toEqual([true, true, false, false]);
  const progress = () => [panel.lab_count.text, panel.lab_tip.text, panel.btn_fight.grey];

  // With 0 of 1 waves won, neither tap may have an effect: the button stays grey and the box
  // unticked.
  tap(panel.btn_fight);
  tap(panel.check_auto);
  expect([...progress(), panel.check_auto.selected]).toEqual(['0/1', '杀敌数未达成', true, false]);
  gameData.map.curStep.set(7);
  expect(progress()).toEqual(['1/1', '杀敌数已达成', false]);
  panel.sendFight();
  expect(requestStageFight).toHaveBeenCalledOnce();
  Campaign.running = undefined;
});

test('the stage panel says why it starts no fight during another, and stays of use', () => {
  const campaign = { requestStageFight: vi.fn(), phase: 'stageFight' };
  Campaign.running = campaign as unknown as Campaign;
  setCurMapId(1033);
  gameData.map.curStep.set(7);
  const panel = opened(goTo(UI_Name_CityMap));
  panel.sendFight();
  expect([toasts(), campaign.requestStageFight.mock.calls]).toEqual([['战斗正在进行中，请稍候'], []]);
  // The same panel is used again, which shows that the phase is read at every attempt and not just
  // on opening.
  campaign.phase = 'idle';
  panel.sendFight();
  expect(campaign.requestStageFight).toHaveBeenCalledOnce();
  Campaign.running = undefined;
});

// This stage fills two of six places; the other four must be hidden rather than show a blank
// figure.
test("the stage detail leaves the enemy's empty places empty", () => {
  setCurMapId(1011);
  const detail = opened(goTo(UI_Name_CityDetail));
  const places = [0, 1, 2, 3, 4, 5].map((place) => detail.lst_heros.find(String(place))?.visible);
  expect([places, detail.lab_count.text]).toEqual([[true, true, false, false, false, false], '关卡进度  0/0']);
});

// Neither case may hold up the fight: one has a figure still on its way, the other a hero id
// without a row.
test.each([
  ['whose figure has not arrived', {}],
  ['whom the hero table lacks', { main: 1 }],
])('the card of a boss %s still lets the fight begin', (_name, change) => {
  const boss = stageRow(1255);
  const card = opened(boss ? goTo(UI_Name_FightEnemy, { ...boss, ...change, value: [9000, 3600, 4500, 6300] }) : null);
  tap(card);
  // Long enough for the bars to fill, yet too short for the card to close; it also shows that the
  // tap did nothing.
  pass(1100);
  expect([card.closing, card.stats.map(({ bar }) => bar.value)]).toEqual([false, [0.9, 0.36, 0.45, 0.63]]);
  // Brings the total to 6100 ms, just past the card's limit of 6000.
  pass(5000);
  expect(card.destroyed).toBe(true);
});

// The lengths of the march leave the ground at different offsets, and from each of them it must
// still stop on time.
test.each([0, 700, 2130])('after a march of %d ms the boss ground comes to rest exactly in time', (marchMs) => {
  const scenery = stage.add(new Scenery());
  // Finds the half of the ground that lies at x 0, within a hundredth of a pixel; while the ground
  // is between two positions there is none.
  const shown = () => [scenery.ground.left, scenery.ground.right].find(({ x }) => Math.abs(x) < 0.01)?.skin;
  scenery.changeMapData('map_1001');
  scenery.mapMove(marchMs, true);
  scenery.changeBossMapFuc(1500);
  // 93 steps of 16 ms make 1488, which is 12 short of the 1500 asked for, so nothing may be at
  // rest yet. The five frames after it go past the end, and the ground must not run on.
  for (let ms = 0; ms < 1488; ms += 16) scenery.mapMove(16, false);
  expect(shown()).toBeUndefined();
  for (let frame = 0; frame < 5; frame++) scenery.mapMove(16, false);
  expect(shown()).toBe('res/maps/map_1001_6.png');
  scenery.updateMapSkin();
  expect(shown()).toBe('res/maps/map_1001_1.png');
});
