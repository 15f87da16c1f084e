/*
 * Runs the tower: fighting the next floor, sweeping up to the best one, paid resets and the
 * ranking. Floors cleared and resets made are kept for the day, the best floor for good. A won
 * fight goes through `place`, which moves both records together, while a sweep raises the day's
 * alone. Fights and sweeps share `dropsOf`, but first-clear rewards come from fights.
 */
import { DEED } from '@/core/deeds';
import { patachongzhihuafei } from '@/core/formulas/limits';
import { range } from '@/core/numbers';
import { PRIVILEGE } from '@/core/privileges';
import { res } from '@/core/res';
import { diamonds, rewardsOf } from '@/core/rewards';
import { tableRows } from '@/core/tables';
import { FUNCTION_OPEN } from '@/core/unlocks';
import { firstClearOf } from '@/trials/firstClear';
import {
  TOWER_FIGHT,
  TOWER_INFO,
  TOWER_RANK,
  TOWER_RESET,
  TOWER_SWEEP,
  type TowerRecord,
} from '@/trials/tower/messages';
import { floorAt, milestoneRewardsAt, type TowerFloorRow } from '@/trials/tower/tables';
import {
  consoleCommand,
  count,
  dailySlice,
  grant,
  hasUnlocked,
  onCreate,
  type Player,
  playerSlice,
  serve,
  spend,
  summed,
  vipLimit,
  wholeNumber,
} from '../../core';
import { duel, enemiesOf } from '../../fight';
import { ownSide } from '../../fight/ownSide';
import { DEFEATS, defeatOf, rankLocals } from './common';

/**
 * Leaves floors 13 to 28 for a demo player to sweep.
 */
const DEMO = { cleared: 12, best: 28 };

const today = dailySlice('towerToday', () => ({ cleared: 0, resets: 0 }));
const ever = playerSlice('tower', () => ({ best: 0 }));

const recordOf = (player: Player): TowerRecord => ({
  today_rec: today(player).cleared,
  mac_rec: ever(player).best,
  reset_count: today(player).resets,
});

/**
 * Percentages by slot, each rolled by itself; a slot without one never drops. Milestone rewards
 * are added without a roll, so they come again whenever the floor is cleared.
 */
const dropsOf = ({ dice }: Player, floor: TowerFloorRow) => [
  ...rewardsOf(floor).filter((_, slot) => dice.chance((floor.probability[slot] ?? 0) / 100)),
  ...milestoneRewardsAt(floor.level),
];

/**
 * Replaces the stored best with the higher of the two numbers, so a caller who wants to keep the
 * old one must pass it in, as a won fight does. The console command may lower it.
 */
function place(player: Player, cleared: number, best: number) {
  today(player).cleared = cleared;
  ever(player).best = Math.max(cleared, best);
  count(player, DEED.towerFloor, ever(player).best);
}

onCreate((player) => player.isDemo && place(player, DEMO.cleared, DEMO.best));

serve(TOWER_INFO, (player) => ({ record: recordOf(player) }));

serve(
  TOWER_FIGHT,
  (player, { floor: level }) => {
    if (!hasUnlocked(player, FUNCTION_OPEN.TYPE_过关斩将)) return 'failed';
    const floor = floorAt(level);
    if (!floor || level !== today(player).cleared + 1) return 'outOfTurn';
    const result = duel(ownSide(player), enemiesOf(floor), player.dice.next);
    const { script } = result;
    // Counted ahead of the result, so that a defeat counts as an attempt too.
    count(player, DEED.tower);
    if (!result.won) return { outcome: defeatOf(result), script };
    // Read before `place` raises it; both the first-clear test and the call to `place` need the
    // old value.
    const { best } = ever(player);
    const { rewards } = grant(
      player,
      summed([...(level > best ? firstClearOf(floor) : []), ...dropsOf(player, floor)]),
    );
    place(player, level, best);
    return { outcome: 'won', script, rewards, record: recordOf(player) };
  },
  DEFEATS,
);

serve(TOWER_SWEEP, (player) => {
  const { best } = ever(player);
  // Runs from the floor after today's last up to the best: 12 cleared and a best of 28 give 16
  // floors. Numbers without a row are left out.
  const floors = range(today(player).cleared + 1, best).flatMap((level) => floorAt(level) ?? []);
  if (floors.length === 0) return 'nothingToSweep';
  const { rewards } = grant(player, summed(floors.flatMap((floor) => dropsOf(player, floor))));
  today(player).cleared = best;
  // Counts as one fight per floor swept. The best has not moved, so no new floor is reported.
  count(player, DEED.tower, floors.length);
  return { unused: '', rewards, record: recordOf(player) };
});

serve(TOWER_RESET, (player) => {
  const day = today(player);
  if (day.resets >= vipLimit(player, PRIVILEGE.towerResets)) return 'limit';
  // On the ground it would only burn diamonds.
  if (day.cleared === 0) return { record: recordOf(player) };
  // The counters change only after the payment, so a player short of diamonds keeps his floors and
  // his resets.
  if (!spend(player, [diamonds(patachongzhihuafei())])) return 'noDiamonds';
  day.resets++;
  day.cleared = 0;
  return { record: recordOf(player) };
});

serve(TOWER_RANK, (player) => {
  const floors = tableRows(res.Json.JSON_ggzj);
  const ranking = rankLocals(
    player,
    (role) => ever(role).best,
    ({ power }) => floors.filter(({ dps }) => dps <= power).length,
  );
  return { entries: ranking[20].map(({ rank, name, head, value }) => ({ rank, name, head, rec: value })) };
});

consoleCommand("floor CLEARED [BEST]: sets the tower's floors cleared today, and ever", (player, cleared, best) => {
  const floors = [wholeNumber(cleared), wholeNumber(best, 0)] as const;
  // 0 stands for the ground and has no row in the table, so it is let through.
  if (floors.some((level) => level !== 0 && !floorAt(level))) throw new Error('The tower has no such floor');
  place(player, ...floors);
  player.replyUnasked(TOWER_INFO, { record: recordOf(player) });
});
