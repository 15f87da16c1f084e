/*
 * Sets up the schedule that times the blood war and reads everything from it: the alliance hall's
 * summary, the test whether fighting is on, and the teaser's red point, which runs from a day
 * before `day1`.
 */
import { isBloodWarRunning, XMZ_STATE } from '@/alliance/warGates';
import { DAY } from '@/core/clock';
import { TIP_TYPE } from '@/core/tipTypes';
import { BLOOD_WAR } from '@/wars/blood/rules';
import { type InTurn, redPoint, schedule } from '../../../core';

export const bloodWar = schedule('bloodWar', BLOOD_WAR);

/** What the alliance's hall shows of it. */
export function bloodWarSummary(at: InTurn) {
  const { round, phase } = bloodWar.at(at);
  return { bloodWar: { num: round }, state: XMZ_STATE[phase], startTime: bloodWar.startOf(at, 'day1') };
}

/**
 * The gate judges states, so the phase is translated first.
 */
export const isFighting = (at: InTurn) => isBloodWarRunning(XMZ_STATE[bloodWar.at(at).phase]);

// The teaser goes up a day ahead.
redPoint(TIP_TYPE.TYPE_XZTIP, (player) => {
  const start = bloodWar.startOf(player, 'day1');
  return player.now >= start - DAY && { display: true, start, end: bloodWar.next(player, 'notBegun') };
});
