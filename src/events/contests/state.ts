// Both contests are held like totals, so that a screen does not give a fight's result away.
import { instantAfter } from '@/core/clock';
import { fought } from '@/core/net';
import { total } from '@/session';
import { apply } from '@/session/line';
import { loginState, type State } from '@/session/state';
import * as messages from './messages';

/** With the return of the next attempt as an instant on the server's clock. */
export type Timed<Contest> = Contest & { regainAt?: number };

export const plunder = total<Timed<messages.PlunderRecord>>();
export const warlords = total<Timed<messages.WarlordsRecord>>();
export const milestones = loginState<{ progress: messages.MilestoneProgress; claimed: number[] }>();

const into =
  <Contest extends messages.ContestRecord>(contest: State<Timed<Contest> | undefined>) =>
  ({ record }: { record: Contest }) =>
    contest.set({ ...record, regainAt: instantAfter(record.chancetime) });

const takePlunder = into(plunder);
apply(messages.CMD_LFQD_INFO, { done: takePlunder });
apply(messages.CMD_LFQD_BUY_TIMES, { done: takePlunder });
apply(messages.CMD_LFQD_REFRESH, { done: takePlunder });
apply(messages.CMD_LFQD_FIGHT, fought(takePlunder));

apply(messages.CMD_LFQD_REWARD_INFO, { done: milestones.set });
apply(messages.CMD_LFQD_REWARD_GET, { done: milestones.set });

const takeWarlords = into(warlords);
apply(messages.CMD_QXZL_INFO, { done: takeWarlords });
apply(messages.CMD_QXZL_ADD_TIMES, { done: takeWarlords });
apply(messages.CMD_QXZL_REFRESH, { done: takeWarlords });
apply(messages.CMD_QXZL_REWARD, { done: takeWarlords });
apply(messages.CMD_QXZL_FIGHT, fought(takeWarlords));
