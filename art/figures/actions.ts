import { UNIT_ACTIONS, type UnitAction } from '@/core/unitActions';
import { add, band, entry, lerp, oval, rotate, star } from '../base/geometry';
import { SADDLE_HEIGHT } from './body/horse';
import { drawFigure } from './figure';
import { type Look, motionOf } from './look';
import { MOTIONS } from './motion/motions';
import { type Pose, pose } from './motion/pose';
import { breathe, collapse, march } from './motion/shared';
import { STANCES } from './motion/stances';
import { darker, lighter, vivid } from './pen/colours';
import { type Drawing, flat, line, placed } from './pen/pieces';

export const ACTIONS = Object.keys(UNIT_ACTIONS) as UnitAction[];

/** Room for the longest lunge and the highest leap; frames are trimmed when they are packed. */
export const CELL = { w: 312, h: 296, anchor: [156, 244] } as const;

export const standingPose = (look: Look) => pose(motionOf(look).stand, look.stance && STANCES[look.stance]);

export function posesOf(look: Look, action: UnitAction): Pose[] {
  const motion = motionOf(look);
  const stand = standingPose(look);
  switch (action) {
    case 'ani_stand':
      return breathe(stand);
    case 'ani_walk':
      return march(motion);
    case 'ani_attack':
      return motion.attack(stand);
    case 'ani_skill':
      return motion.skill(stand);
    case 'ani_dead':
      return collapse(stand);
  }
}

/** The pool under the feet lies a little to the right: the light comes from the upper left. */
export const groundShadow = (radius: number): Drawing =>
  [1, 0.78].map((share) => flat(oval(5, 0, radius * share, 12 * share), '#3a1a10', 0.17));

/** The colour of a person's blows and spells. */
const glowOf = ({ outfit }: Look) => vivid(outfit.cloth);

/** Light on a light ground needs a dark edge. */
const edged = (path: string, colour: string): Drawing => [line(path, 2.6, darker(colour, 0.5)), flat(path, colour)];

/** The path that a blade has just swept, between two clock-face angles; it makes the blow readable at 75 px. */
function sweep(radius: number, from: number, to: number, width: number, colour: string): Drawing {
  const shares = [0.02, 0.2, 0.48, 0.8, 1, 0.75, 0.04];
  const crescent = (distance: number, widest: number) =>
    band(
      shares.map((_, step) => add([-12, -50], rotate([0, -distance], lerp(from, to, step / (shares.length - 1))))),
      shares.map((share) => share * widest),
    );
  return [
    flat(crescent(radius - width, width * 1.1), colour, 0.3),
    edged(crescent(radius, width), colour),
    flat(crescent(radius + width * 0.3, width * 0.52), '#fff'),
  ];
}

function bladeTrail(look: Look, action: UnitAction, frame: number): Drawing {
  if (!look.near || (action !== 'ani_attack' && action !== 'ani_skill')) return undefined;
  const sinceHit = frame - UNIT_ACTIONS[action].hit;
  const radius = motionOf(look) === MOTIONS.pole ? 102 : 92;
  const width = action === 'ani_skill' ? 17 : 12;
  if (sinceHit === 0) return sweep(radius, 24, -112, width, glowOf(look));
  return sinceHit === 1 && sweep(radius + 4, -52, -118, width * 0.45, glowOf(look));
}

/** The flash in which a spell leaves the caster, and the ring that it leaves behind. */
function spellFlash(look: Look, action: UnitAction, frame: number): Drawing {
  if (motionOf(look) !== MOTIONS.caster || look.far?.kind === 'sling') return undefined;
  if (action !== 'ani_attack' && action !== 'ani_skill') return undefined;
  const sinceHit = frame - UNIT_ACTIONS[action].hit;
  const size = action === 'ani_skill' ? 40 : 28;
  const colour = glowOf(look);
  const ring = (radius: number, width: number) => {
    const outline = oval(0, 0, radius * 0.55, radius);
    return [line(outline, width + 2.4, darker(colour, 0.5)), line(outline, width, lighter(colour))];
  };
  if (sinceHit === 1) return placed([-98, -70], 0, ring(size, 2));
  const flash = [edged(star(0, 0, size, size * 0.4, 8), colour), flat(star(0, 0, size * 0.78, size * 0.26, 8), '#fff')];
  return sinceHit === 0 && placed([-90, -70], 0, ring(size * 0.8, 4), flash);
}

/** While a skill gathers, a ring spreads on the ground and rays rise from it. */
function gathering(look: Look, action: UnitAction, frame: number): Drawing {
  if (action !== 'ani_skill' || frame === 0 || frame >= UNIT_ACTIONS.ani_skill.hit) return undefined;
  const colour = glowOf(look);
  const radius = 40 + 6 * frame;
  const ring = oval(0, 0, radius, radius * 0.28);
  const ray = (side: number, index: number) => {
    const [x, foot] = [side * radius, -frame * (index % 2 ? 17 : 9)];
    const spine = `${x},${foot} ${x},${foot - 16} ${x},${foot - 58}`;
    return [edged(band(spine, [0.3, 4, 0.3]), colour), flat(band(spine, [0.1, 1.8, 0.1]), '#fff')];
  };
  return [
    line(ring, 10 - frame, darker(colour, 0.5)),
    line(ring, 7.6 - frame, colour),
    line(ring, 3 - 0.4 * frame, '#fff'),
    [-1, -0.76, 0.74, 1].map(ray),
  ];
}

/** One frame of a person's animation, with its shadow. */
export function drawFrame(look: Look, action: UnitAction, frame: number): Drawing {
  const moment = entry(posesOf(look, action), frame);
  const shadow = (look.horse ? 60 : 42) + 30 * moment.fall + Math.min(0, moment.y) * 0.5;
  return [
    groundShadow(shadow),
    gathering(look, action, frame),
    placed([0, look.horse ? -SADDLE_HEIGHT : 0], 0, bladeTrail(look, action, frame)),
    drawFigure(look, moment),
    spellFlash(look, action, frame),
  ];
}
