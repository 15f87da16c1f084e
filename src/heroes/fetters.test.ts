/*
 * Runs against the installed tables and pins down two results: the order in which a hero's fetters
 * are listed, and which of them count as new after a change.
 */
import { expect, test } from 'vitest';
import { InitRoleData, role } from '@/session/lineUp';
import { installTables } from '../../data';
import { fetterGains, fettersOf } from './fetters';

installTables();

test('a hero lists his partners by their plainest form, then his equipment', () => {
  const fetters = fettersOf({ heroid: 1411331, coops: [101] });
  expect(fetters.map(({ id }) => id)).toEqual([101, 104, 213, 211, 1013]);
  expect(fetters.filter(({ isActive }) => isActive)).toMatchObject([{ percentage: 1000, partner: { id: 1411411 } }]);
});

test('only what a slot did not have before is announced', () => {
  const lineUp = (...heroes: { coops: number[]; equipcoops?: number[] }[]) => {
    InitRoleData(
      heroes.map((hero, slot) => ({ uniqueid: slot, heroid: 1411311, pos: 1, lv: 1, exp: 0, adv: 0, ...hero })),
    );
    return role.get();
  };
  const before = lineUp({ coops: [101] });
  const after = lineUp({ coops: [101, 104], equipcoops: [1013] }, { coops: [101] });
  // Slot 0 had 101 already and gains 104 and 1013, while slot 1 had no 101 before. The offsets,
  // 100000 for heroes and 200000 for equipment, keep both kinds apart.
  expect(fetterGains(after, before).map(({ fetterid }) => fetterid)).toEqual([100104, 201013, 100101]);
  expect(fetterGains(before, after)).toEqual([]);
});
