/*
 * Keeps what the server last said of the bosses and of the looting in two login states, which the
 * screens read. The answers registered here are the only writers in this module: the two questions
 * set a state whole, while fights, insurance and recovery change just their part of it.
 */
import { getTimeNow } from '@/core/clock';
import { type FightOf, fought } from '@/core/net';
import { apply } from '@/session/line';
import { loginState } from '@/session/state';
import {
  type BossRecord,
  CMD_LSZC_BOSS_FIGHT,
  CMD_LSZC_BOSS_INFO,
  CMD_LSZC_FIGHT_INFO,
  CMD_LSZC_FIGHT_INSURE,
  CMD_LSZC_FIGHT_RECOVER,
  type LooterRecord,
  type Opponent,
  type Weakness,
} from './messages';

export interface BossField {
  week: number;
  bosses: readonly BossRecord[];
  /**
   * By boss id; a boss never attacked has no entry.
   */
  fightTime: Partial<Record<number, number>>;
}

export interface Looting extends LooterRecord {
  week: number;
  /** Of the grouping. */
  endTime: number;
  opponents: readonly Opponent[];
  /** When the weakness eases; nothing without any. */
  easesAt?: number;
}

export const bossField = loginState<BossField>();
export const looting = loginState<Looting>();

/**
 * Turns the remaining time into a moment, so that it stays true however long the record is kept.
 * With 60000 left it becomes now plus a minute; a negative value gives undefined.
 */
const dated = <T extends Weakness>(record: T) => ({
  ...record,
  easesAt: record.weaktime < 0 ? undefined : getTimeNow() + record.weaktime,
});

function afterAttack({ bosses, attacks }: FightOf<typeof CMD_LSZC_BOSS_FIGHT>) {
  // The fight's answer has no `week`, so without known bosses there is nothing to complete and the
  // state stays empty.
  bossField.update((known) => known && { ...known, bosses, fightTime: attacks.isbossfight ?? {} });
}

apply(CMD_LSZC_BOSS_INFO, {
  done: ({ week, bosses, attacks }) => bossField.set({ week, bosses, fightTime: attacks.isbossfight ?? {} }),
});
apply(CMD_LSZC_BOSS_FIGHT, fought(afterAttack));

apply(CMD_LSZC_FIGHT_INFO, {
  done({ week, endTime, opponents, own }) {
    // Sorts a copy, larger types first; equal types keep the server's order.
    looting.set({ ...dated(own), week, endTime, opponents: [...opponents].sort((a, b) => b.type - a.type) });
  },
});
apply(CMD_LSZC_FIGHT_INSURE, {
  done: ({ insure, totalinsure }) => looting.update((known) => known && { ...known, insure, totalinsure }),
});
apply(CMD_LSZC_FIGHT_RECOVER, {
  // Spread last, so the old weakness and its `easesAt` are both replaced, even by undefined.
  done: ({ weakness }) => looting.update((known) => known && { ...known, ...dated(weakness) }),
});
