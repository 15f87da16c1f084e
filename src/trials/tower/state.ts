import { apply } from '@/core/net';
import { total } from '@/core/session';
import { TOWER_FIGHT, TOWER_INFO, TOWER_RESET, TOWER_SWEEP, type TowerRecord } from './messages';

/** Its watchers hear of a victory only when the fight has been left. */
export const towerRecord = total<TowerRecord>();

const take = { 1: ({ record }: { record: TowerRecord }) => towerRecord.set(record) };

apply(TOWER_INFO, take);
apply(TOWER_FIGHT, take);
apply(TOWER_SWEEP, take);
apply(TOWER_RESET, take);
