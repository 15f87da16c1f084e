/*
 * Puts a person together from a look, which says who it is, and a pose, which says how the body is
 * held. drawFigure seats or topples the whole person, upright stacks the body parts from back to
 * front, and arms decides where hands and weapons go in that stack. Positions on the body come
 * from one frame worked out from pose and build, so limbs, cape and head stay attached when the
 * torso leans. A fall of 0 is standing and 1 is lying.
 */
import { clamp } from '@/core/numbers';
import { mix } from '../base/colours';
import { add, between, type Point, rotate } from '../base/geometry';
import { drawHorse, SADDLE_HEIGHT } from './body/horse';
import { arm, fist, leg } from './body/limbs';
import { BACK_GEAR, cape, silk } from './body/mantles';
import { frameOf, type OutfitPalette } from './body/outfit';
import { PAULDRONS } from './body/pauldrons';
import { SUITS, type Suit } from './body/suits';
import { drawHead, FAIR_SKIN } from './head/head';
import { buildOf, type Look } from './look';
import type { Pose } from './motion/pose';
import { CRIMSON, darker, GOLD } from './pen/colours';
import { type Drawing, placed, scaled } from './pen/pieces';
import { bowstring } from './weapons/bows';
import { drawWeapon, isAimed, isPolearm, isShield } from './weapons/weapon';

/**
 * The outfit is spread last, so its own colours replace the defaults. A key that is present but
 * undefined replaces them too; leave a colour out to get the default.
 */
function paletteOf({ outfit, face }: Look): OutfitPalette {
  const boots = mix(outfit.main, '#3a2038', 0.66);
  return {
    apron: outfit.cloth,
    trim: GOLD,
    metal: GOLD,
    sash: '#7a2436',
    jewel: CRIMSON,
    lining: '#fff6e6',
    boots,
    skin: face.skin ?? FAIR_SKIN,
    ...outfit,
  };
}

/** The far leg is darker, or a walk would look like hopping on one. */
const inShade = (palette: OutfitPalette): OutfitPalette => ({
  ...palette,
  cloth: darker(palette.cloth, 0.3),
  boots: darker(palette.boots, 0.22),
  metal: darker(palette.metal, 0.3),
});

const HEAD_SCALE = 0.92;

/** Both arms with what they hold, in the three places that they take among the other parts. */
function arms(look: Look, pose: Pose, nearShoulder: Point, farShoulder: Point) {
  const palette = paletteOf(look);
  const { sleeves }: Suit = SUITS[look.outfit.suit];
  const { width } = buildOf(look);
  // A broad man reaches farther, or his blow would not get past his own chest.
  const nearHand = add(nearShoulder, [pose.near[0] * (pose.near[0] < 0 ? width : 1), pose.near[1]]);
  // The point on the near weapon where a second hand would hold it, gripAt units from the near
  // hand along the shaft and turning with it.
  const onShaft = add(nearHand, rotate([0, -pose.gripAt], pose.nearAngle));
  const shield = isShield(look.far);
  // A shield is pulled in to let the blow pass.
  const tucked = shield && pose.nearAngle < -45;
  // A grip of 0 leaves the far hand where the pose puts it, 1 sets it on the shaft, and values
  // between let it slide there over several frames.
  const farHand = between(add(farShoulder, tucked ? [2, 18] : pose.far), onShaft, pose.grip);
  // The near hand as seen from the far hand, turned back by the angle of the bow. Placing the bow
  // turns it forward again, so the string ends exactly in the fingers.
  const pull = pose.drawn ? rotate(add(nearHand, farHand, -1), -pose.farAngle) : undefined;

  // Short weapons grow with their bearer, or they would be lost behind his shoulders.
  const size = look.near && !isPolearm(look.near) ? Math.max(1, width ** 0.6) : 1;

  // A side of -1 mirrors the pauldron for the far shoulder. It tilts with the arm: for the near
  // side, a hand 15 out and below the shoulder gives (10 - 15) * 1.2 = -6 degrees, and a hand
  // above the shoulder gives -30.
  const pauldron = (at: Point, hand: Point, side: number) => {
    const raised = clamp(side * (hand[1] < 0 ? -30 : (10 - Math.abs(hand[0])) * 1.2), -34, 34);
    return placed(
      at,
      pose.lean * 0.6 + raised,
      scaled(side * width, width, PAULDRONS[look.outfit.shoulders ?? 'none'](palette)),
    );
  };
  // The elbow changes sides as the hand passes the height of the shoulder. Dividing by 4 spreads
  // that over 4 units either way, so the arm does not snap over.
  const bend = (hand: Point) => clamp(-hand[1] / 4, -1, 1);
  const near = {
    arm: arm(palette, sleeves, nearShoulder, nearHand, bend(pose.near)),
    hand: [fist(nearHand, palette.skin), pauldron(nearShoulder, pose.near, 1)],
    weapon:
      look.near &&
      !pose.disarmed &&
      placed(nearHand, pose.nearAngle, scaled(size, size, drawWeapon(look.near, pose.wind))),
  };
  const far = {
    arm: [arm(palette, sleeves, farShoulder, farHand, -bend(pose.far)), pauldron(farShoulder, pose.far, -1)],
    hand: fist(farHand, palette.skin),
    // A shield stays upright, whatever the wrist does.
    weapon:
      look.far &&
      !pose.disarmed &&
      placed(
        farHand,
        shield ? pose.farAngle * 0.15 : pose.farAngle,
        scaled(size, size, drawWeapon(look.far, pose.wind, pull)),
      ),
  };
  const scarf = !!look.outfit.silk && !pose.disarmed && silk(look.outfit.silk, nearHand, farHand, pose.wind);

  // When aiming, the weapon and both hands go over the face, which is why only this case fills
  // beforeHead. The string lies between the arms; a crossbow gets none here.
  if (pose.farArm === 'aiming') {
    const string = pull && look.far?.kind !== 'crossbow' && placed(farHand, pose.farAngle, bowstring(pull));
    return {
      behindBody: scarf,
      beforeBody: [far.arm, string, near.arm],
      beforeHead: [far.weapon, far.hand, near.hand],
    };
  }
  if (pose.farArm === 'across' || pose.grip > 0.5) {
    return { behindBody: scarf, beforeBody: [far.weapon, far.arm, near.weapon, far.hand, near.arm, near.hand] };
  }
  // The far arm passes behind the body, but a shield has to stay in front or the torso would cover
  // it.
  return {
    behindBody: [scarf, !shield && far.weapon, far.arm, far.hand],
    beforeBody: [shield && far.weapon, near.weapon, near.arm, near.hand],
  };
}

/**
 * The head comes in two halves, one behind the body and one before it, both placed by onNeck so
 * that they cannot drift apart. A rider's far leg is left out because the horse is painted
 * earlier, and the leg would show on its near flank.
 */
function upright(look: Look, pose: Pose): Drawing {
  const { outfit } = look;
  const build = buildOf(look);
  const palette = paletteOf(look);
  const suit: Suit = SUITS[outfit.suit];
  const frame = frameOf(pose, build);
  const head = drawHead(look, pose.mood, pose.wind);
  const { behindBody, beforeBody, beforeHead } = arms(look, pose, frame.onTorso(16, -27), frame.onTorso(-14, -27));
  const headScale = build.head * HEAD_SCALE;
  const onNeck = (drawing: Drawing) =>
    placed(frame.onTorso(0, -33), pose.lean * 0.35 + pose.nod, scaled(headScale, headScale, drawing));
  return [
    outfit.back &&
      pose.fall < 0.3 &&
      placed(
        frame.hip,
        pose.lean * 0.5,
        scaled(build.height, build.height, BACK_GEAR[outfit.back](palette, pose.wind)),
      ),
    !!outfit.cape && cape(outfit.cape, palette.trim, frame),
    onNeck(head.back),
    behindBody,
    !(look.horse && pose.fall < 0.5) && leg(inShade(palette), suit, frame.onTorso(-6, 0), frame.farFoot),
    leg(palette, suit, frame.onTorso(7, 0), frame.nearFoot),
    suit.skirt(palette, frame),
    placed(frame.hip, pose.lean, scaled(build.width, build.height, suit.torso(palette, frame))),
    beforeBody,
    onNeck(head.front),
    beforeHead,
  ];
}

/**
 * Gives nothing for an unarmed look. The far weapon lies on the ground only when there is no near
 * one.
 */
function droppedWeapon(look: Look): Drawing {
  const weapon = look.near ?? look.far;
  // Lying flat, broad things are seen from their edge.
  return weapon && placed([-14, -2], isAimed(weapon) ? -86 : 82, scaled(look.near ? 1 : 0.5, 1, drawWeapon(weapon, 0)));
}

/** One person in one pose, back to front. */
export function drawFigure(look: Look, pose: Pose): Drawing {
  const { fall } = pose;
  // The seat sinks to 0 as the rider falls, so he ends on the ground and not at saddle height.
  const seat = look.horse ? SADDLE_HEIGHT * (1 - fall) : 0;
  const astride: Partial<Pose> = {
    y: pose.y * 0.6,
    x: 4 + pose.x * 0.4,
    nearFoot: [0, pose.y * 0.6 - 2, -12],
    farFoot: [-8, -4, 0],
  };
  // Astride must come after the pose to override its feet. It ends at a fall of 0.5, the same
  // point at which upright brings back the far leg.
  const person = upright(look, look.horse && fall < 0.5 ? { ...pose, ...astride } : pose);
  return [
    look.horse && drawHorse(look.horse, paletteOf(look), pose),
    pose.disarmed && droppedWeapon(look),
    // The feet slide forward as the body goes over, so that it comes to lie where it stood.
    placed([-(look.horse ? 40 : 64) * fall ** 1.4, -33 * fall ** 1.6 - seat], 80 * fall, person),
  ];
}
