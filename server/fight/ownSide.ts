import { fighters, type Player } from '../core';
import { sideOf } from '../core/heroes';

/** A player's line-up as it goes into any fight. */
export const ownSide = (player: Player) => sideOf(fighters(player));
