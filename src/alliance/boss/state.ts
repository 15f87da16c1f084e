/*
 * Holds what the client knows of the boss ladder and keeps it current from the replies to the
 * three commands. The apply calls run when the module loads; screens watch the two stores and need
 * not copy replies themselves.
 */
import { fought } from '@/core/net';
import type { GangRecord } from '@/core/records';
import { setGangData, total } from '@/session';
import { apply } from '@/session/line';
import { loginState } from '@/session/state';
import { type BossLadder, CMD_GANG_BOSS_FIGHT, CMD_GANG_BOSS_INFO, CMD_GANG_BOSS_REWRAD } from './messages';

export interface BossStanding extends BossLadder {
  claimed: number[];
}

/** Challenges used today. */
export const fightNum = loginState<number>();
/** Drawn only once a fight has been left. */
export const bossStanding = total<BossStanding>();

function takeStanding({ ladder, claimed }: { ladder: BossLadder; claimed: number[] }) {
  bossStanding.set({ ...ladder, claimed });
}

function takeFight(reply: { gang: GangRecord; ladder: BossLadder; fightNum: number }) {
  setGangData(reply.gang);
  // The ladder is replaced whole and claimed is taken from before; with no earlier standing it
  // starts empty.
  bossStanding.update((known) => ({ ...reply.ladder, claimed: known?.claimed ?? [] }));
  fightNum.set(reply.fightNum);
}

apply(CMD_GANG_BOSS_INFO, {
  done(reply) {
    takeStanding(reply);
    fightNum.set(reply.fightNum);
  },
});
apply(CMD_GANG_BOSS_FIGHT, fought(takeFight));
apply(CMD_GANG_BOSS_REWRAD, { done: takeStanding });
