/*
 * Runs both kinds of hero subject through change and watch. Levels are collected in the order
 * heard, and the store behind each subject is read afterwards, which shows that writes reach it
 * even when nobody watches.
 */
import { expect, test } from 'vitest';
import type { FormationEntry } from '@/core/heroes/records';
import { InitRoleData, role, roleLayerIndex } from './lineUp';
import { loginState } from './state';
import { lineUpHero, listedHero } from './subject';

const hero = (uniqueid: number): FormationEntry => ({
  uniqueid,
  heroid: 1522511,
  pos: uniqueid,
  lv: 1,
  exp: 0,
  adv: 0,
});

test('a line-up subject writes into its slot and follows the selection', () => {
  InitRoleData([hero(1), hero(2)]);
  const subject = lineUpHero();
  const seen: string[] = [];
  const stop = subject.watch(({ uniqueid, lv }) => seen.push(`${uniqueid}:${lv}`));
  subject.change({ lv: 6 });
  roleLayerIndex.set(1);
  stop();
  subject.change({ heroid: 1522521, adv: 2 });
  expect(seen).toEqual(['1:6', '2:1']);
  expect(role.get().slice(0, 2)).toMatchObject([{ level: 6 }, { level: 1, roleId: 1522521, roleLv: 2 }]);
});

test('a listed subject hears only of its own hero, and outlives his leaving', () => {
  const bag = loginState<readonly FormationEntry[]>(() => [hero(1), hero(2)]);
  const subject = listedHero(bag, hero(2));
  const seen: number[] = [];
  subject.watch(({ lv }) => seen.push(lv));
  // The map in change keeps the other entries as the same objects, so the subject for hero 2 finds
  // his old entry again and stays silent.
  listedHero(bag, hero(1)).change({ lv: 9 });
  subject.change({ lv: 5 });
  expect(bag.get().map(({ lv }) => lv)).toEqual([9, 5]);
  bag.set([]);
  expect([seen, subject.get().lv]).toEqual([[5], 5]);
});
