/*
 * Plays the reward popups, the tooltip, the ways to obtain and the floating lines on the stage,
 * and checks what the player would see. Time moves by `pass`, so the expected values depend on the
 * milliseconds between two taps or looks. Most tests go through the public functions of the folder
 * and then read controls of the layer that is on the stage. Notes of unseen rewards outlive a
 * torn-down screen, which two of the tests rely on, so the order of showing, tearing down and
 * closing matters.
 */
import { beforeEach, expect, test } from 'vitest';
import { ITEM_TYPE } from '@/core/enums';
import { res } from '@/core/res';
import { silver } from '@/core/rewards';
import { tableRows } from '@/core/tables';
import { Box, stage } from '@/engine';
import { CMD_BWLY_GETOPEN } from '@/events/capital/messages';
import { gameData, hold, isSessionLoaded } from '@/session';
import { fakeServer } from '@/session/line/testing';
import { showTipLayer } from '../feedback';
import type { TipLayer } from '../feedback/TipLayer';
import { layerIsInStage, tearDownDialogs } from '../screens';
import { freshGame, opened, pass, screenNames, tap, tapOn, withGuide } from '../testing';
import {
  FloatRewardLayer,
  LootLayer,
  RewardCell,
  showDrawnRewards,
  showFloatRewardLayer,
  showItemInfoLayer,
  showMissedRewards,
  showRewardLayer,
  showTipGoLayer,
  tellRewardsInTurn,
} from '.';
import type { FloatReward } from './FloatRewardLayer';

/**
 * Toasts are left out, so that a passing message does not count as an open screen.
 */
const names = () => screenNames().filter((name) => name !== 'TipLayer');

beforeEach(freshGame);

test('a reused cell keeps nothing of the reward before', () => {
  const orange = tableRows(res.Json.JSON_EquipData).find(({ quality }) => quality === 5);
  const sword = { type: ITEM_TYPE.TYPE_EQUIP, id: orange?.id ?? 0, num: 2 };
  const cell = stage.add(new RewardCell({ caption: 'plain' }));
  // The place and scale of a hidden glow do not count, as `shine` sets them again before it shows
  // one.
  const looks = ({ ani_effect: ani, fot_num, lab_name, img_circle }: RewardCell) => [
    ani.visible && [ani.source, ani.x, ani.scaleX],
    fot_num.visible ? fot_num.value : '',
    lab_name?.text && lab_name.color,
    img_circle.visible && img_circle.skin,
  ];
  for (const next of [sword, silver(1), { ...sword, id: 1 }]) {
    const fresh = stage.add(new RewardCell({ caption: 'plain' })).show(next);
    // The doubled sword comes first because it changes the most: `shine` swaps the source, sets
    // the scale to 0.5 and shifts the glow by 5 and 10, and the count is hidden. What follows must
    // match a cell that never held it.
    expect(looks(cell.show({ ...sword, crit: true }).show(next))).toEqual(looks(fresh));
  }
});

test('a popup outlives a double tap, shows the last two of twelve in the middle, and closes with a tap on the grid', () => {
  showRewardLayer(Array.from({ length: 12 }, (_, index) => silver(index + 1)));
  const grid = layerIsInStage('RewardLayer')?.list_reward;
  // No time has passed since the opening, so this is the second half of a double tap and must not
  // close the popup.
  tap(grid);
  pass(2000);
  expect(grid?.cellAt(11)?.fot_num.value).toBe('12');
  const middleOf = (...ends: number[]) => ends.reduce((sum, index) => sum + (grid?.cellAt(index)?.x ?? 0), 0) / 2;
  // Twelve cells make rows of 5, 5 and 2. Cells 10 and 11 are centred when their middle equals
  // that of cells 5 and 9, the ends of the full row above.
  expect(middleOf(10, 11)).toBe(middleOf(5, 9));
  tap(grid);
  pass(200);
  expect(names()).toEqual([]);
});

test('a list of what was drawn has to be seen before a quick tap closes it, also behind the generals among it', () => {
  const general = tableRows(res.Json.JSON_HeroData).find(({ quality }) => quality === 6);
  showDrawnRewards([{ type: ITEM_TYPE.TYPE_HERO, id: general?.id ?? 0, num: 1 }], true);
  const names = () => screenNames().join(' ');
  const tapsUntil = (shown: string) => {
    let taps = 0;
    for (; names() !== shown; taps++, pass(400)) tapOn(stage);
    return taps;
  };
  tap(stage);
  // The entries are evaluated from left to right, and the taps of one lead to the state of the
  // next. The last count is 3 because taps come 400 ms apart: two fall into the 1000 ms of reading
  // time, which cannot have begun while the heroes still covered the list.
  expect([names(), tapsUntil('RewardLayer') > 1, tapsUntil('')]).toEqual(['RewardLayer HeroShowLayer', true, 3]);
});

test('rewards wait for a result that is being played, and none is lost during the guide', () => {
  withGuide({ isComplete: false });
  showRewardLayer([silver(1)]);
  const letGo = hold();
  showRewardLayer([silver(2)]);
  const shown = () => layerIsInStage('RewardLayer')?.list_reward.cellAt(0)?.fot_num.value;
  expect(shown()).toBe('1');
  letGo();
  // The second popup completes the first and puts its own rewards in front of the earlier ones:
  // hence '2' in the first cell, and two cells in one popup.
  expect([shown(), names(), layerIsInStage('RewardLayer')?.list_reward.length]).toEqual(['2', ['RewardLayer'], 2]);
});

test('what was shown or due when the line broke is shown once more, all in one, and then no more', () => {
  const comeBack = () => {
    tearDownDialogs();
    showMissedRewards();
    pass(400);
    return layerIsInStage('RewardLayer');
  };
  // Clears away what may still be noted from before, or it would be added to the amounts below.
  comeBack()?.close();
  showRewardLayer([silver(1)]);
  pass(400);
  layerIsInStage('RewardLayer')?.close();
  pass(400);
  showRewardLayer([silver(2)]);
  showRewardLayer([silver(3)]);
  // Silver 1 was closed and is no longer due, so 2 and 3 remain. The second return finds both
  // again, since tearing down is not seeing.
  const amounts = [comeBack(), comeBack()].map((popup) => popup?.list_reward.length);
  layerIsInStage('RewardLayer')?.close();
  pass(400);
  expect([amounts, comeBack()]).toEqual([[2, 2], null]);
});

test('what a server tells once more after a broken line is told once, but twice what was given twice', () => {
  showRewardLayer([silver(1)]);
  const amounts = [1, 2].map((times) => {
    tearDownDialogs();
    // Setting both values makes the flag change whatever it was. A change empties `ofSession`, so
    // earlier notes count as told before this login and one equal note may be replaced.
    isSessionLoaded.set(true);
    isSessionLoaded.set(false);
    // The list is a new array on each round, since `isTold` goes by identity. With two rounds, the
    // first replaces the old note and the second finds only one of this session, so both stay.
    for (let time = 0; time < times; time++) tellRewardsInTurn([silver(1)]);
    pass(400);
    return layerIsInStage('RewardLayer')?.list_reward.length;
  });
  expect(amounts).toEqual([1, 2]);
});

test('floating lines keep the place of an empty slot, and a new list starts afresh', () => {
  const layer = stage.add(new FloatRewardLayer());
  const line = (index: number) => layer.find(String(index)) as FloatReward | undefined;
  layer.SetArray([
    { type: 0, id: 0, num: 0 },
    { ...silver(100), critnum: 2 },
  ]);
  // The empty slot gets no line, yet the silver is still found under index 1.
  expect([line(0), line(1)?.y, line(1)?.img_crit.visible]).toEqual([undefined, 518, true]);
  pass(1500);
  layer.SetArray([{ showtype: 0, nameid: 1, fetterid: 100_000 + (tableRows(res.Json.JSON_FetterData)[0]?.id ?? 0) }]);
  pass(1500);
  expect([layer.visible, line(1), line(0)?.img_crit.visible]).toEqual([true, undefined, false]);
  expect(line(0)?.html_text.text).toMatch(/^\[\] 的 {2}【.+】羁绊已激活$/);
  pass(500);
  expect(layer.visible).toBe(false);
});

test('rewards rise clear of the toast that comes with them, and idle loot gives way to them', () => {
  const loot = stage.add(new Box()).add(new LootLayer());
  loot.SetArray([silver(1)]);
  showTipLayer('退化成功');
  showFloatRewardLayer([silver(2), silver(3)]);
  const toast = (stage.getChildByLabel('TipLayer') as TipLayer).img_bg2;
  const lines = stage.children.find((child) => child instanceof FloatRewardLayer) as FloatRewardLayer;
  for (let ms = 0; ms < 1800; ms += 100) {
    const lowest = lines.find('0')?.getBounds();
    // A missing line fails here too, as undefined is no number: the line has to last through all
    // 18 looks.
    expect(lowest && lowest.y + lowest.height, `after ${ms} ms`).toBeLessThanOrEqual(toast.getBounds().y + 1);
    pass(100);
  }
  expect([loot.visible, lines.visible]).toEqual([false, true]);
  // The first loot comes while the lines still rise and stays hidden; the second comes some 300 ms
  // later, when they have gone.
  for (const isFree of [false, true]) {
    loot.SetArray([silver(1)]);
    pass(10);
    expect(loot.visible).toBe(isFree);
    pass(300);
  }
});

test('the tooltip of a currency tells what it is for, and goes by itself', () => {
  showItemInfoLayer(silver(1));
  pass(2900);
  expect(layerIsInStage('ItemInfoLayer')?.lab_info.text).toMatch(/强化/);
  pass(400);
  expect(names()).toEqual([]);
});

test('a way to obtain opens only from its level on', () => {
  const server = fakeServer();
  const go = (type: number, name: string) => {
    // Both currencies have an entry in `DISPLAY_PATH`, so their ways are looked up by type and the
    // id of -1 plays no part.
    showTipGoLayer({ type, id: -1, num: 0 });
    const ways = opened(layerIsInStage('TipGoLayer')).list_way;
    const rows = Array.from({ length: ways.length }, (_, index) => ways.cellAt(index));
    tap(rows.find((row) => row?.lab_name.text === name)?.btn_go);
  };
  gameData.game.playerLv.set(14);
  go(ITEM_TYPE.TYPE_SILVER, '征收');
  expect([names(), layerIsInStage('TipLayer')?.lab_text.text]).toEqual([['TipGoLayer'], '15级解锁']);
  gameData.game.playerLv.set(65);
  go(ITEM_TYPE.TYPE_SILVER, '征收');
  expect(names()).toEqual(['CollectLayer']);
  go(ITEM_TYPE.TYPE_金锭, '保卫洛阳');
  // This way asks the server first. Nothing here answers, so the list of ways stays open above the
  // screen opened before.
  expect([server.requests(CMD_BWLY_GETOPEN).length, names()]).toEqual([1, ['CollectLayer', 'TipGoLayer']]);
});
