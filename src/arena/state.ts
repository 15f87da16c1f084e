/*
 * Keeps the latest arena record and works out from it what the player has left. An answer that
 * brings a record, from a part or from the fight, replaces the stored one whole, so nothing is
 * merged.
 */
import { jingjichangmianfeicishu, jingjichangmianfeishuaxin } from '@/core/formulas/limits';
import { fought } from '@/core/net';
import { PRIVILEGE } from '@/core/privileges';
import { total, vipLimit } from '@/session';
import { apply } from '@/session/line';
import * as messages from './messages';

/** Like the totals it waits for a fight's end, or the ladder would give the result away. */
export const arena = total<messages.ArenaRecord>();

const keep = ({ record }: { record: messages.ArenaRecord }) => arena.set(record);

apply(messages.ARENA_INFO, { done: keep });
apply(messages.ARENA_BUY_FIGHTS, { done: keep });
apply(messages.ARENA_BUY_REFRESH, { done: keep });
apply(messages.ARENA_SWEEP, { done: keep });
apply(messages.ARENA_REFRESH, { done: keep });
apply(messages.CMD_ARENA_FIGHT, fought(keep));

/**
 * Accepts a missing record: both counts then fall to 0 and `held` is the free allowance alone.
 * With 5 free, 2 bought and 4 used, `held` is 3.
 */
export function fightsOf(record: messages.ArenaRecord | undefined) {
  const { buyed_battle_times: bought = 0, used_battle_times: used = 0 } = record ?? {};
  return {
    held: jingjichangmianfeicishu() + bought - used,
    boughtToday: bought,
    canBuy: vipLimit(PRIVILEGE.arenaFights) - bought,
  };
}

export const refreshesLeft = (record: messages.ArenaRecord) =>
  jingjichangmianfeishuaxin() + record.buyed_refresh_times - record.used_refresh_times;
