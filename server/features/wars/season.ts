/** The cross-server war of alliances: one round a day. */
import { CMD_NEW_GANG_BATTLE_OPENINFO, NEW_GANG_BATTLE_STATE } from '@/wars/gates';
import { schedule, serve } from '../../core';
import { allianceOf, byPower, localAlliances } from '../alliance/alliances';

const QUALIFYING_PLACES = 3;

/**
 * Each day is a round: at 20:30 the phase is `fight`, and from 21:00 to midnight it is `after`.
 */
export const season = schedule('season', {
  everyDays: 1,
  phases: { before: '0 00:00', fight: '0 20:00', after: '0 21:00' },
});

const { STATE_BEFORE, STATE_FIGHT, STATE_AFTER } = NEW_GANG_BATTLE_STATE;
/**
 * Keyed by the phase names of the schedule above; a phase added there needs its state here.
 */
const STATES = { before: STATE_BEFORE, fight: STATE_FIGHT, after: STATE_AFTER };

serve(CMD_NEW_GANG_BATTLE_OPENINFO, (player) => {
  const alliance = allianceOf(player, player.id);
  if (!alliance) return { code: 3 };
  // `indexOf` counts from 0, so indexes 0 to 2 pass and the fourth alliance gets code 20.
  if (byPower(player, localAlliances(player)).indexOf(alliance) >= QUALIFYING_PLACES) return { code: 20 };
  const { phase, end } = season.at(player);
  return { code: 1, season: { battle: { state: STATES[phase], nexttime: end } } };
});
