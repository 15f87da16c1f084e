import { fighters, type Player } from '../core';
import { sideOf } from '../core/boosts';

/** A player's line-up as it goes into any fight. */
export const ownSide = (player: Player) => sideOf(fighters(player));
