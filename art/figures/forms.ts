import type { Form } from '../../data/roster';
import { buildOf, type Look } from './look';
import { GOLD } from './pen/colours';

const BRASS = '#eeb652';
const BRIGHT_GOLD = '#ffd84a';

/** Brass for gold, no cape, plain shoulders. Hat and weapon stay, because he is known by them. */
function recruit(look: Look): Look {
  const { outfit, hat, near, far } = look;
  const build = buildOf(look);
  const plainShoulders = outfit.shoulders === undefined || outfit.shoulders === 'fur' ? outfit.shoulders : 'round';
  return {
    ...look,
    build: { ...build, height: build.height * 0.95 },
    outfit: {
      ...outfit,
      metal: outfit.metal ?? BRASS,
      cape: undefined,
      silk: undefined,
      emblem: undefined,
      shoulders: plainShoulders,
    },
    hat: { metal: BRASS, ...hat },
    near: near && { metal: BRASS, ...near },
    far: far && { metal: BRASS, ...far },
  };
}

/** Gold all over, a cape for everybody, and pennants or a halo on the back. */
function divine(look: Look): Look {
  const { outfit, hat, near, far } = look;
  const build = buildOf(look);
  const lady = outfit.suit === 'dress';
  const robed = lady || outfit.suit === 'robe';
  const grandShoulders = outfit.shoulders === 'beast' || outfit.shoulders === 'spiked' ? outfit.shoulders : 'wing';
  return {
    ...look,
    build: { ...build, height: build.height * 1.03 },
    outfit: {
      ...outfit,
      metal: BRIGHT_GOLD,
      trim: (robed && outfit.trim) || BRIGHT_GOLD,
      emblem: GOLD,
      boots: '#d99a2e',
      shoulders: lady ? undefined : grandShoulders,
      cape: lady ? undefined : (outfit.cape ?? outfit.cloth),
      silk: lady ? (outfit.silk ?? outfit.trim) : undefined,
      back: lady ? 'garland' : robed ? 'halo' : 'pennants',
    },
    hat: { ...hat, metal: BRIGHT_GOLD },
    near: near && { ...near, metal: BRIGHT_GOLD },
    far: far && { ...far, metal: BRIGHT_GOLD },
  };
}

/** The cast describes the second form. */
export function inForm(look: Look, form: Form): Look {
  if (form === 1) return recruit(look);
  return form === 3 ? divine(look) : look;
}
