/** What the idle battle has earned while the player was away. */
import { MINUTE } from '@/core/clock';
import type { LoginRecord } from '@/core/records';
import { grant, identity, loginRecord, onEnter, type Player, profile } from '../../core';
import { withBonuses } from './bonuses';
import { campaign, takeIncome } from './progress';

/** A shorter pause, such as a lost line, is not worth a popup: the next wave pays for it. */
const SHORTEST_ABSENCE = 5 * MINUTE;

/** From the entry to the login record of the same turn. */
const reports = new WeakMap<Player, Partial<LoginRecord>>();

onEnter((player) => {
  const away = player.now - campaign(player).incomePaidUntil;
  if (away < SHORTEST_ABSENCE || identity(player).isNew) return;
  // The client announces the functions that the levels gained meanwhile have unlocked.
  const oldlevel = profile(player).level;
  const { rewards, bonuses } = withBonuses(player, takeIncome(player).rewards);
  grant(player, rewards);
  reports.set(player, { oldlevel, offlinereward: { reward: rewards, time: Math.floor(away / MINUTE), ...bonuses } });
});

loginRecord((player) => reports.get(player) ?? {});
