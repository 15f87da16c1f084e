import { MINUTE, SECOND } from '@/core/clock';
import { ITEM_TYPE } from '@/core/enums';
import { amountOf, packageRewards } from '@/core/rewards';
import type { CapitalRecord } from './messages';

export const FORCE = { none: 0, defender: 1, attacker: 2 } as const;
export const SKILL = { firstAid: 0, raid: 1, healing: 2, cheer: 3 } as const;

/** The arena's best are chosen as guards, and fight on the evening after. */
export const CAPITAL = {
  everyDays: 3,
  fromDay: -1,
  phases: { guardsChosen: '0 20:30', battle: '1 20:30', rest: '1 21:00' },
};

export const FOR_A_GUARD = amountOf(ITEM_TYPE.TYPE_金锭, 6000);

/** Shares are of the guard's life, bonuses in basis points of damage. */
export const HEALING = { share: 0.5, within: 120 * SECOND, cooldown: 5 * MINUTE };
export const FIRST_AID = { share: 0.01, cooldown: MINUTE };
export const CHEER = { bonus: 400, lasts: MINUTE, cooldown: MINUTE };
export const RAID = { takes: 1000, cooldown: MINUTE };

/** The guard of the first gate that still stands. */
export const guardUnderAttack = ({ bossinfo }: CapitalRecord) => bossinfo.find((guard) => guard && guard.nowhp > 0);

export const treasureOf = (force: number | undefined) => packageRewards(force === FORCE.attacker ? 20 : 21);
