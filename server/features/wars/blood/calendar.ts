/** The blood war: the world's first from its fifth day to its seventh, all others from Friday to Sunday. */
import { isBloodWarRunning, XMZ_STATE } from '@/alliance/warGates';
import { DAY } from '@/core/clock';
import { TIP_TYPE } from '@/core/tipTypes';
import { type InTurn, redPoint, schedule } from '../../../core';

export const bloodWar = schedule('bloodWar', {
  everyDays: 'week',
  opensWithWorld: { joinsWithDays: 4 },
  phases: {
    notBegun: '-1 22:00',
    day1: '4 08:00',
    night1: '5 00:00',
    day2: '5 08:00',
    night2: '6 00:00',
    day3: '6 08:00',
  },
});

/** What the alliance's hall shows of it. */
export function bloodWarSummary(at: InTurn) {
  const { round, phase } = bloodWar.at(at);
  return { bloodWar: { num: round }, state: XMZ_STATE[phase], startTime: bloodWar.startOf(at, 'day1') };
}

export const isFighting = (at: InTurn) => isBloodWarRunning(XMZ_STATE[bloodWar.at(at).phase]);

// The teaser goes up a day ahead.
redPoint(TIP_TYPE.TYPE_XZTIP, (player) => {
  const start = bloodWar.startOf(player, 'day1');
  return player.now >= start - DAY && { display: true, start, end: bloodWar.next(player, 'notBegun') };
});
