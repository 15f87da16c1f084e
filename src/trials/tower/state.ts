import { apply } from '@/core/net';
import { state } from '@/core/state';
import { TOWER_FIGHT, TOWER_INFO, type TowerRecord } from './messages';

export const towerRecord = state<TowerRecord>(() => ({ today_rec: 0, mac_rec: 0, reset_count: 0 }));

apply(TOWER_INFO, { 1: ({ record }) => towerRecord.set(record) });
apply(TOWER_FIGHT, { 1: ({ record }) => towerRecord.set(record) });
