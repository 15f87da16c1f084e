/*
 * Holds the region and record of the player's patrol, as the server's answers bring them. INFO
 * sets both; RND and BUY replace the record alone.
 */
import { apply } from '@/session/line';
import { loginState } from '@/session/state';
import { CMD_GANG_PATROL_BUY, CMD_GANG_PATROL_INFO, CMD_GANG_PATROL_RND, type PatrolRecord } from './messages';

export const patrol = loginState<{ region: number; record: PatrolRecord }>();

/**
 * These answers carry no region, so before INFO has come there is nothing to complete and they
 * leave the state empty.
 */
const takeRecord = {
  done: ({ record }: { record: PatrolRecord }) => patrol.update((known) => known && { ...known, record }),
};

apply(CMD_GANG_PATROL_INFO, { done: ({ region, record }) => patrol.set({ region, record }) });
apply(CMD_GANG_PATROL_RND, takeRecord);
apply(CMD_GANG_PATROL_BUY, takeRecord);
