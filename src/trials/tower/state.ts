import type { AskHandlers } from '@/core/net';
import { total } from '@/session';
import { apply } from '@/session/line';
import { TIME_OUT_MS } from '@/session/line/askers';
import { loginState } from '@/session/state';
import { today } from '@/session/today';
import type { View } from '@/ui/screens';
import { TOWER_FIGHT, TOWER_INFO, TOWER_RESET, TOWER_SWEEP, type TowerRecord } from './messages';

/** Its watchers hear of a victory only when the fight has been left. */
export const towerRecord = total<TowerRecord>();

const askedAt = loginState(() => -Infinity);
today.watch(() => askedAt.set(-Infinity));

/** Both the hub and the tower want the record, but a server may refuse a question that comes again at once. */
export function askForRecord(view: View, handlers: AskHandlers<typeof TOWER_INFO>) {
  if (performance.now() - askedAt.get() < TIME_OUT_MS) return;
  askedAt.set(performance.now());
  view.ask(TOWER_INFO, {}, handlers);
}

const take = ({ record }: { record: TowerRecord }) => towerRecord.set(record);

apply(TOWER_INFO, { done: take });
apply(TOWER_FIGHT, { won: take });
apply(TOWER_SWEEP, { done: take });
apply(TOWER_RESET, { done: take });
