import type { Horse } from './body/horse';
import type { BACK_GEAR } from './body/mantles';
import type { Build, OutfitPalette } from './body/outfit';
import type { PAULDRONS } from './body/pauldrons';
import type { SUITS } from './body/suits';
import type { Head } from './head/head';
import { MOTIONS } from './motion/motions';
import type { STANCES } from './motion/stances';
import { isAimed, isPolearm, type Weapon } from './weapons/weapon';

export interface Outfit extends Partial<Omit<OutfitPalette, 'skin'>> {
  suit: keyof typeof SUITS;
  main: string;
  cloth: string;
  shoulders?: keyof typeof PAULDRONS;
  /** Colours of what is only worn when it is given. */
  cape?: string;
  silk?: string;
  back?: keyof typeof BACK_GEAR;
}

/** All that makes one person: parameters only, from which every frame and portrait follows. */
export interface Look extends Head {
  outfit: Outfit;
  /** The near hand strikes; the far hand holds a shield, a second blade, a bow or what a caster casts with. */
  near?: Weapon;
  far?: Weapon;
  build?: Partial<Build>;
  stance?: keyof typeof STANCES;
  horse?: Horse;
}

export const buildOf = (look: Look): Build => ({ width: 1, height: 1, head: 1, ...look.build });

/** The weapons decide how a person moves. */
export function motionOf({ near, far }: Look) {
  if (near) return isPolearm(near) ? MOTIONS.pole : MOTIONS.blade;
  return isAimed(far) ? MOTIONS.bow : MOTIONS.caster;
}
