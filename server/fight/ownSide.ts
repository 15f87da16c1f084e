import { fighters, type Player } from '../core';
import type { Combatant } from './Fighter';

/** A player's line-up as it goes into any fight. */
export const ownSide = (player: Player): Combatant[] =>
  fighters(player).map(({ entry, info }) => ({ ...info, pos: entry.pos, skillLv: entry.skillLv?.[0] }));
