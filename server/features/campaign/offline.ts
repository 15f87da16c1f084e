/** What the idle battle has earned while the player was away. */
import { together } from '@/campaign/earnings/rules';
import { MINUTE } from '@/core/clock';
import type { OfflineReward } from '@/core/records';
import { grant, identity, loginRecord, onEnter, profile, untoldList } from '../../core';
import { incomePaidUntil, takeIncome } from './progress';

/** A shorter pause, such as a lost line, is not worth a popup: the next wave pays for it. */
const SHORTEST_ABSENCE = 5 * MINUTE;

const untold = untoldList<{ oldlevel: number; earned: OfflineReward }>('untoldAbsences');

onEnter((player) => {
  const away = player.now - incomePaidUntil(player);
  if (away < SHORTEST_ABSENCE || identity(player).isNew) return;
  const oldlevel = profile(player).level;
  const { rewards, bonuses } = takeIncome(player);
  grant(player, rewards);
  untold.add(player, { oldlevel, earned: { reward: rewards, time: Math.floor(away / MINUTE), ...bonuses } });
});

loginRecord((player) => {
  const absences = untold.all(player);
  const [first] = absences;
  if (!first) return {};
  // The client announces the functions that the levels gained since then have unlocked.
  return { oldlevel: first.oldlevel, offlinereward: absences.map(({ earned }) => earned).reduce(together) };
});
