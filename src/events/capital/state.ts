import { getTimeNow, instantAfter, SECOND } from '@/core/clock';
import { fought } from '@/core/net';
import { total } from '@/session';
import { apply } from '@/session/line';
import {
  type CapitalRecord,
  CMD_BWLY_CD,
  CMD_BWLY_FIGHT,
  CMD_BWLY_GETBOX,
  CMD_BWLY_INFO,
  CMD_BWLY_USE_SKILL,
} from './messages';

/** With its countdowns as instants on the server's clock; a rest that is over has none. */
export type Capital = CapitalRecord & { endsAt: number; attackAt?: number; skillsAt: (number | undefined)[] };

/** Held like a total, so that a gate does not fall on screen before the fight has been seen. */
export const capital = total<Capital>();

function take({ event }: { event: CapitalRecord }) {
  capital.set({
    ...event,
    endsAt: getTimeNow() + event.nextopen * SECOND,
    attackAt: instantAfter(event.nextbat),
    skillsAt: event.mycd.map(({ cd }) => instantAfter(cd)),
  });
}

apply(CMD_BWLY_INFO, { done: take });
apply(CMD_BWLY_USE_SKILL, { done: take });
apply(CMD_BWLY_CD, { done: take });
apply(CMD_BWLY_GETBOX, { done: take });
apply(CMD_BWLY_FIGHT, fought(take));
