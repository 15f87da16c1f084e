/*
 * Lets a player climb the tower floor by floor, starting again from the first each day. `fight`
 * checks the order, runs the duel, and on a win pays the rewards and moves both records on: the
 * floors cleared today and the best ever. The server handler and the console command both go
 * through it.
 */
import { DEED } from '@/core/deeds';
import type { ReplyOf } from '@/core/net';
import { res } from '@/core/res';
import { rewardsFrom, rewardsOf } from '@/core/rewards';
import { getJsonDataById } from '@/core/tables';
import { TOWER_FIGHT, TOWER_INFO, type TowerRecord } from '@/trials/tower/messages';
import type { TowerFloorRow } from '@/trials/tower/tables';
import { consoleCommand, count, dailySlice, grant, type Player, playerSlice, serve, wholeNumber } from '../core';
import { duel, enemiesOf } from '../fight';
import { ownSide } from '../fight/ownSide';

const today = dailySlice('towerToday', () => ({ cleared: 0, resets: 0 }));
const ever = playerSlice('tower', () => ({ best: 0 }));

const floorAt = (level: number): TowerFloorRow | null => getJsonDataById(res.Json.JSON_ggzj, 'level', level);

const recordOf = (player: Player): TowerRecord => ({
  today_rec: today(player).cleared,
  mac_rec: ever(player).best,
  reset_count: today(player).resets,
});

function fight(player: Player, level: number): ReplyOf<typeof TOWER_FIGHT> {
  const floor = floorAt(level);
  // With 3 floors cleared today, 4 is the one floor accepted. A floor missing from the table gets
  // the same code.
  if (!floor || level !== today(player).cleared + 1) return { code: 6 };
  const { dice } = player;
  const { script, won } = duel(ownSide(player), enemiesOf(floor), dice.next);
  // Counted before the result is looked at, so defeats count as well.
  count(player, DEED.tower);
  if (!won) return { code: 2, script };
  // Percentages by slot, each rolled by itself; a slot without one never drops.
  const drops = rewardsOf(floor).filter((_, slot) => dice.chance((floor.probability[slot] ?? 0) / 100));
  // Must be worked out before `best` is raised below, or no clear would look like a first one.
  const firstClear = level > ever(player).best ? rewardsFrom(floor.firsttype, floor.firstid, floor.firstnum) : [];
  today(player).cleared = level;
  ever(player).best = Math.max(ever(player).best, level);
  count(player, DEED.towerFloor, level);
  return { code: 1, script, rewards: grant(player, [...firstClear, ...drops]).rewards, record: recordOf(player) };
}

serve(TOWER_INFO, (player) => ({ code: 1, record: recordOf(player) }));

// A defeat is saved too, or the dice would roll the same defeat for ever.
serve(TOWER_FIGHT, (player, { floor }) => fight(player, floor), { alsoSaves: [2] });

consoleCommand(
  "tower [FLOOR]: fights the tower's next floor, or that one, and plays it on the client",
  (player, floor) => {
    const level = wholeNumber(floor, today(player).cleared + 1);
    if (!floorAt(level)) throw new Error(`The tower has no floor ${level}`);
    // Puts the player just below the floor, so that the order check in `fight` lets him in. `best`
    // is left alone.
    today(player).cleared = level - 1;
    player.replyUnasked(TOWER_INFO, { code: 1, record: recordOf(player) });
    player.replyUnasked(TOWER_FIGHT, fight(player, level));
  },
);
