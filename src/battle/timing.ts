// When a blow lands. The server's simulation and the replay both count with these, so they cannot disagree.

import { clamp } from '@/core/numbers';
import { UNIT_ACTIONS, type UnitAction } from '@/core/unitActions';
import { Bullet_Time, TICK_MS } from './constants';
import { ATTACK_KIND } from './kinds';

interface Attacker {
  type: number;
  launchtime: number;
}

export const actionMs = (action: UnitAction) => UNIT_ACTIONS[action].frames * UNIT_ACTIONS[action].ms;

/** From the start of an attack to the frame that strikes or shoots. */
export function launchMs({ launchtime }: Attacker) {
  const { frames, ms } = UNIT_ACTIONS.ani_attack;
  return clamp(launchtime, 0, frames - 1) * ms;
}

export function flightMs({ type }: Attacker) {
  if (type === ATTACK_KIND.melee) return 0;
  return type === ATTACK_KIND.siege ? 2 * Bullet_Time : Bullet_Time;
}

/** From an attack's key in the script to the tick at which its target's HP changes. */
export const landingTicks = (attacker: Attacker) => Math.ceil((launchMs(attacker) + flightMs(attacker)) / TICK_MS);
