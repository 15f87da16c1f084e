import { HOUR, MINUTE } from '@/core/clock';

/** The sign-up for a day's battle begins when that of the day before is over. */
export const BATTLEFIELD_DAY = { signUp: '0 23:30', battle: '1 08:30' };

/** How long each level lasts, and what it takes of a hero's attributes. */
export const WEAKNESS = { lasts: 30 * MINUTE, share: 0.05, most: 19 };

/** After so long everybody meets others. */
export const GROUPING_LASTS = HOUR;
/** `losses` is how often one can be beaten in a grouping. */
export const LORDS = { inGroup: 9, losses: 2 };
export const MONSTER_LOSSES = 10;
/** Strength is a share of the player's power. */
export const MONSTERS = [
  { hero: 'menghuo', strength: 0.95, pages: 5 },
  { hero: 'huaxiong', strength: 0.65, pages: 3 },
  { hero: 'zhangjiao', strength: 0.35, pages: 2 },
];
