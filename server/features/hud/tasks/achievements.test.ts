/*
 * Builds about the strongest player the console and direct changes to his data allow, then
 * compares his combat power with the steps of the power achievement. Support is filled last, by
 * the ordinary request, because its choice depends on the heroes and line-up prepared before.
 */
import { expect, test } from 'vitest';
import { QUALITY_MAX } from '@/core/enums';
import { range } from '@/core/numbers';
import { res } from '@/core/res';
import { tableRows } from '@/core/tables';
import { HELP_AUTO } from '@/heroes/messages';
import { getAchCompleteCount } from '@/hud/tables';
import { ACHIEVEMENT_KIND } from '@/hud/tasks/goals';
import { equipSet, GOD_SET, SECOND_TIER } from '../../../../data/goods/equipment';
import { recruitIds } from '../../../../data/heroes/variants';
import { jadeId } from '../../../../data/inlays/stones';
import { addEquipment, addHero, army, combatPower, jadeBag } from '../../../core';
import { testServer } from '../../../testing';

test('the strongest line-up reaches every step of its achievement but the last', () => {
  const client = testServer().enter('demo');
  for (const line of ['level 150', 'office 1003', 'treasure 119 99', 'books 999']) client.command(line);
  for (const place of range(1, 6)) {
    client.command(`soldiers ${place} 150 5 10`);
    client.command(`grow ${place} 150 2 10 10`);
  }
  client.act((player) => {
    const finest = equipSet(GOD_SET).map((id) => addEquipment(player, id + SECOND_TIER));
    for (const piece of finest) Object.assign(piece, { lv: 150, adv: 10, awaken: 5 });
    // Written straight into the heroes, without the exchange that a request makes, so one set
    // serves them all.
    for (const hero of army(player).heroes) hero.equip = finest.map(({ uniqueid }) => uniqueid);
    for (const id of recruitIds(QUALITY_MAX)) addHero(player, id + 20).adv = 10;
    // The automatic choice fills only empty slots; clearing them lets it choose for every open
    // one.
    army(player).support = [];
    for (const equipform of range(0, 5)) {
      // `1 + (pos % 4)` runs 2, 3, 4, 1 and then the same again over the eight places.
      for (const pos of range(1, 8)) Object.assign(jadeBag.add(player, jadeId(1 + (pos % 4), 10)), { equipform, pos });
    }
  });
  client.succeed(HELP_AUTO, { target: 0, uniqueid: 0 });
  const chain = tableRows(res.Json.JSON_Achievement).filter(({ finish }) => finish === ACHIEVEMENT_KIND.power);
  const steps = chain.map(getAchCompleteCount);
  // Only if the steps ascend is `at(-2)` below the second highest one.
  expect(steps).toEqual(steps.toSorted((a, b) => a - b));
  expect(client.act(combatPower)).toBeGreaterThan(steps.at(-2) ?? 0);
});
