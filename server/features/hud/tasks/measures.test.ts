/*
 * Tests the progress measures on a test server that a new player enters. Deeds are counted by the
 * `count` console command or by the function of that name, and progress is then read inside
 * `client.act`, which hands over the player. What is expected comes from the numbers counted, from
 * `doneEver`, or from the equipment put on the first hero. The last test needs no player: it hands
 * `refuseSharedNumbers` a clashing number and reads the error.
 */
import { expect, test } from 'vitest';
import { DEED } from '@/core/deeds';
import { QUALITY_MAX } from '@/core/enums';
import { res } from '@/core/res';
import { tableRows } from '@/core/tables';
import { ACHIEVEMENT_KIND, TASK_KIND } from '@/hud/tasks/goals';
import { addEquipment, army, count } from '../../../core';
import { testServer } from '../../../testing';
import { achievementProgress, taskProgress } from './measures';
import { doneEver, refuseSharedNumbers } from './tally';

test('deeds add up, records keep the highest, and a rank the lowest', () => {
  const client = testServer().enter();
  const { arena, arenaRank, refineMaster } = DEED;
  // All three deeds get the same four numbers, so the results differ by the way of scoring alone:
  // 7 + 3 + 9 + 5 is 24 for `arena`, the lowest is 3 for `arenaRank`, and the highest is 9 for
  // `refineMaster`.
  for (const deed of [arena, arenaRank, refineMaster])
    for (const n of [7, 3, 9, 5]) client.command(`count ${deed} ${n}`);
  const progress = (kind: number, qualifier = -1) =>
    client.act((player) => achievementProgress(player, kind, [1, qualifier]));
  expect([progress(ACHIEVEMENT_KIND.arena), progress(ACHIEVEMENT_KIND.arenaRank)]).toEqual([24, 3]);
  expect([progress(ACHIEVEMENT_KIND.master, 1), progress(ACHIEVEMENT_KIND.master, 2)]).toEqual([0, 9]);
});

test('an achievement goes by the deed that it is named after', () => {
  const { treasureHunt: diamondEquipSummon, heroGained: heroesGained } = DEED;
  const deeds = Object.entries({ ...DEED, diamondEquipSummon, heroesGained, heroesOfStars: heroesGained });
  const named = Object.entries(ACHIEVEMENT_KIND).flatMap(([name, kind]) => {
    const [, deed] = deeds.find(([other]) => other === name) ?? [];
    return deed ? { name, kind, deed: typeof deed === 'number' ? deed : deed(QUALITY_MAX) } : [];
  });
  expect(named.length).toBeGreaterThan(10);
  testServer()
    .enter()
    .act((player) => {
      for (const [index, { deed }] of named.entries()) count(player, deed, 1000 + index);
      // `heroesGained` and `heroesOfStars` share one deed, which is therefore counted twice; hence
      // the comparison with `doneEver` and not with 1000 + index.
      for (const { name, kind, deed } of named)
        expect(achievementProgress(player, kind, [1, QUALITY_MAX]), name).toBe(doneEver(player, deed));
    });
});

test('empty places and empty slots count for nothing', () => {
  testServer()
    .enter()
    .act((player) => {
      const { heroes } = army(player);
      const [hero] = heroes;
      const orange = tableRows(res.Json.JSON_EquipData).find(({ quality }) => quality === 5);
      if (!hero || !orange) throw new Error('Nothing to wear');
      // Fills every slot of one hero. The other heroes stay as they are, so the best count of
      // orange pieces is 6 and one hero is fully equipped.
      hero.equip = hero.equip.map(() => addEquipment(player, orange.id).uniqueid);
      const progress = (kind: number, qualifier = 0) => taskProgress(player, kind, [1, qualifier]);
      expect([progress(TASK_KIND.lineUpSize), progress(TASK_KIND.lineUpAtLevel)]).toEqual([
        heroes.length,
        heroes.length,
      ]);
      expect([progress(TASK_KIND.orangeWorn), progress(TASK_KIND.fullyEquipped)]).toEqual([6, 1]);
      expect([progress(TASK_KIND.equippedAtLevel, 1), progress(TASK_KIND.equippedAtLevel, 2)]).toEqual([1, 0]);
    });
});

test('no deed takes the number of another, nor of what is read off the player', () => {
  const riddle = (number: number) => () => refuseSharedNumbers(DEED, TASK_KIND, { riddle: number });
  expect(riddle(999)).not.toThrow();
  expect(riddle(DEED.arena)).toThrow('Two deeds have the number 8: arena and riddle');
  expect(riddle(TASK_KIND.level)).toThrow('35: level and riddle');
  // `equipSynthesised` is a function of quality, so this number is found only because such kinds
  // are spread out over all qualities.
  expect(riddle(364)).toThrow('364: equipSynthesised and riddle');
});
