/*
 * Checks how rewards are described and how refined equipment is marked, against the real tables
 * instead of made-up rows. Ids are mostly looked up by their properties, so these tests depend on
 * the tables holding such rows.
 */
import { beforeAll, expect, test } from 'vitest';
import { ITEM_TYPE } from '@/core/enums';
import { res } from '@/core/res';
import { packageRewards } from '@/core/rewards';
import { tableRows } from '@/core/tables';
import { installTables } from '../../../data';
import { showGameAdv } from '../kit/grades';
import { describeReward } from './describe';

// Each test reads the tables, so they must be in place before the first one runs.
beforeAll(installTables);

test('a count of one is written for currencies and stones only', () => {
  const jade = tableRows(res.Json.JSON_Jade)[0]?.id ?? 0;
  const count = (type: number, id: number, num: number) => describeReward({ type, id, num })?.count;
  expect(count(ITEM_TYPE.TYPE_SILVER, -1, 1)).toBe('1');
  expect(count(ITEM_TYPE.TYPE_宝石, jade, 1)).toBe('1');
  expect(count(ITEM_TYPE.TYPE_ITEM, 51001, 1)).toBe('');
  expect(count(ITEM_TYPE.TYPE_BOX, 51001, 100000)).toBe('10万');
  // Undefined means that there is no description at all, unlike the empty string above, where the
  // thing is known but its count is left unwritten.
  expect([count(ITEM_TYPE.TYPE_ITEM, 1, 1), count(0, 0, 0), count(99, 51001, 1)]).toEqual([
    undefined,
    undefined,
    undefined,
  ]);
});

test('only a divine red thing gets the divine frame', () => {
  const red = tableRows(res.Json.JSON_EquipData).filter(({ quality }) => quality === 6);
  // 0 finds a red row whose `god` is not 1, 1 finds one where it is, so the frames come in that
  // order.
  const frames = [0, 1].map((divine) => {
    const id = red.find(({ god }) => (god === 1) === Boolean(divine))?.id ?? 0;
    return describeReward({ type: ITEM_TYPE.TYPE_EQUIP, id, num: 1 })?.frame;
  });
  expect(frames).toEqual(['tongyong/pz_hong.png', 'tongyong/pz_hong2.png']);
});

test('every package holds only things that can be shown', () => {
  const contents = tableRows(res.Json.JSON_packagedata).flatMap(({ id }) => packageRewards(id));
  expect(packageRewards(10000)).toHaveLength(6);
  expect(contents.filter((reward) => !describeReward(reward))).toEqual([]);
});

test.each([
  [1, 0, ''],
  [1, 3, '+3'],
  [1, 11, '卓越'],
  [2, -1, '+10'],
  [2, 0, '卓越'],
  [2, 4, '卓越+4'],
])('equipment of tier %i at refine level %i is marked "%s"', (tier, level, text) => {
  // The old text proves that the label is really cleared where an empty mark is expected.
  const label = { text: 'old', color: '' };
  const row = tableRows(res.Json.JSON_EquipData).findLast(({ breachlv }) => breachlv === tier);
  showGameAdv(row ?? null, label, level);
  expect(label.text).toBe(text);
});
