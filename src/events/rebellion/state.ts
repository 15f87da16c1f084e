import { getTimeNow, instantAfter, SECOND } from '@/core/clock';
import { fought } from '@/core/net';
import { total } from '@/session';
import { apply } from '@/session/line';
import {
  type AttemptsRecord,
  CMD_PDPL_ADD,
  CMD_PDPL_FIGHT,
  CMD_PDPL_GETBOX,
  CMD_PDPL_INFO,
  type RoundRecord,
} from './messages';

/** With its countdowns as instants on the server's clock. */
export type Round = RoundRecord & { endsAt: number; regainAt?: number };

/** Held like a total, so that the screen does not give a fight's result away. */
export const rebellion = total<Round>();

function takeRound({ round }: { round: RoundRecord }) {
  rebellion.set({
    ...round,
    endsAt: getTimeNow() + round.refreshsec * SECOND,
    regainAt: instantAfter(round.chancetime),
  });
}

function takeAttempts({ attempts }: { attempts: AttemptsRecord }) {
  rebellion.update((round) => round && { ...round, ...attempts, regainAt: instantAfter(attempts.chancetime) });
}

apply(CMD_PDPL_INFO, { done: takeRound });
apply(CMD_PDPL_FIGHT, fought(takeRound));
apply(CMD_PDPL_ADD, { done: takeAttempts });
apply(CMD_PDPL_GETBOX, { done: takeAttempts });
