import { packageRewards } from '@/core/rewards';
import type { CapitalRecord } from './messages';

export const FORCE = { none: 0, defender: 1, attacker: 2 } as const;
export const SKILL = { firstAid: 0, raid: 1, healing: 2, cheer: 3 } as const;

/** The guard of the first gate that still stands. */
export const guardUnderAttack = ({ bossinfo }: CapitalRecord) => bossinfo.find((guard) => guard && guard.nowhp > 0);

export const treasureOf = (force: number | undefined) => packageRewards(force === FORCE.attacker ? 20 : 21);
