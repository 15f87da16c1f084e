import { UNIT_ACTIONS, type UnitAction } from '@/core/unitActions';
import { add, band, entry, oval, type Point, rotate, star } from '../base/geometry';
import { SADDLE_HEIGHT } from './body/horse';
import { drawFigure } from './figure';
import { type Look, motionOf } from './look';
import { MOTIONS } from './motion/motions';
import { type Pose, pose } from './motion/pose';
import { breathe, collapse, march } from './motion/shared';
import { STANCES } from './motion/stances';
import { lighter } from './pen/colours';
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

/** The path that a blade has just swept, between two clock-face angles; it makes the blow readable at 75 px. */
function sweep(centre: Point, radius: number, from: number, to: number, width: number, colour: string): Drawing {
  const arc = (distance: number) =>
    [0, 1, 2, 3, 4, 5].map((step) => add(centre, rotate([0, -distance], from + ((to - from) * step) / 5)));
  const widths = (widest: number) => [0.02, 0.25, 0.55, 0.85, 1, 0.6].map((share) => share * widest);
  return [
    flat(band(arc(radius), widths(width), 'cut'), colour, 0.75),
    flat(band(arc(radius + width * 0.4), widths(width * 0.5), 'cut'), '#fff', 0.9),
  ];
}

function bladeTrail(look: Look, action: UnitAction, frame: number): Drawing {
  if (!look.near || (action !== 'ani_attack' && action !== 'ani_skill')) return undefined;
  const sinceHit = frame - UNIT_ACTIONS[action].hit;
  const radius = motionOf(look) === MOTIONS.pole ? 100 : 88;
  const width = action === 'ani_skill' ? 17 : 13;
  const colour = lighter(look.outfit.cloth, 0.25);
  if (sinceHit === 0) return sweep([-12, -50], radius, 30, -94, width, colour);
  return sinceHit === 1 && sweep([-12, -50], radius, -46, -108, width * 0.5, colour);
}

/** The flash in which a spell leaves the caster. */
function spellFlash(look: Look, action: UnitAction, frame: number): Drawing {
  if (motionOf(look) !== MOTIONS.caster || look.far?.kind === 'sling') return undefined;
  if ((action !== 'ani_attack' && action !== 'ani_skill') || frame !== UNIT_ACTIONS[action].hit) return undefined;
  const size = action === 'ani_skill' ? 34 : 24;
  return [
    flat(star(-88, -72, size, size * 0.36, 8), lighter(look.outfit.jewel ?? look.outfit.cloth, 0.3), 0.75),
    flat(star(-88, -72, size * 0.8, size * 0.2, 4), '#fff'),
  ];
}

/** Rings spread on the ground while a skill gathers. */
function gathering(look: Look, action: UnitAction, frame: number): Drawing {
  if (action !== 'ani_skill' || frame === 0 || frame >= UNIT_ACTIONS.ani_skill.hit) return undefined;
  const ring = oval(0, 0, 40 + 7 * frame, 11 + 2 * frame);
  return [line(ring, 7 - frame, lighter(look.outfit.cloth, 0.25)), line(ring, 2.4 - 0.4 * frame, '#fff')];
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
