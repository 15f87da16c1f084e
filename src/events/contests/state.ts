// Both contests are held like totals, so that a screen does not give a fight's result away.
import { instantAfter } from '@/core/clock';
import { apply } from '@/core/net';
import { total } from '@/core/session';
import { type State, state } from '@/core/state';
import * as messages from './messages';

/** With the return of the next attempt as an instant on the server's clock. */
export type Timed<Contest> = Contest & { regainAt?: number };

export const plunder = total<Timed<messages.PlunderRecord>>();
export const warlords = total<Timed<messages.WarlordsRecord>>();
export const milestones = state<{ progress: messages.MilestoneProgress; claimed: number[] }>();

const into =
  <Contest extends messages.ContestRecord>(contest: State<Timed<Contest> | undefined>) =>
  ({ record }: { record: Contest }) =>
    contest.set({ ...record, regainAt: instantAfter(record.chancetime) });

const takePlunder = into(plunder);
apply(messages.CMD_LFQD_INFO, { 1: takePlunder });
apply(messages.CMD_LFQD_BUY_TIMES, { 1: takePlunder });
apply(messages.CMD_LFQD_REFRESH, { 1: takePlunder });
apply(messages.CMD_LFQD_FIGHT, { 1: takePlunder, 2: takePlunder, 3: takePlunder });

apply(messages.CMD_LFQD_REWARD_INFO, { 1: milestones.set });
apply(messages.CMD_LFQD_REWARD_GET, { 1: milestones.set });

const takeWarlords = into(warlords);
apply(messages.CMD_QXZL_INFO, { 1: takeWarlords });
apply(messages.CMD_QXZL_ADD_TIMES, { 1: takeWarlords });
apply(messages.CMD_QXZL_REFRESH, { 1: takeWarlords });
apply(messages.CMD_QXZL_REWARD, { 1: takeWarlords });
apply(messages.CMD_QXZL_FIGHT, { 1: takeWarlords, 2: takeWarlords, 3: takeWarlords });
