import { standingPose } from './actions';
import { AT_REST, assembled } from './engines/actions';
import type { Engine } from './engines/engines';
import { drawFigure } from './figure';
import { drawHead } from './head/head';
import { buildOf, type Look } from './look';
import { pose } from './motion/pose';
import { type Drawing, placed, scaled } from './pen/pieces';

// Other cuts of the drawing that fights. Whoever shows one clips and frames it.

const SITTING = pose({ near: [15, 31], far: [-13, 31], wind: 0.35, lean: -2, nod: 1 });

/** Head and shoulders, to fill a circle of radius 50 round (0, 0). */
export function bust(look: Look): Drawing {
  const { height, head } = buildOf(look);
  const unarmed: Look = {
    ...look,
    near: undefined,
    far: undefined,
    horse: undefined,
    outfit: { ...look.outfit, back: undefined, silk: undefined },
  };
  return scaled(0.96 / head, 0.96 / head, placed([1, 69 * height + 35 * head], 0, drawFigure(unarmed, SITTING)));
}

export const engineBust = (engine: Engine): Drawing =>
  scaled(0.48, 0.48, placed([0, 62], 0, assembled(engine(AT_REST))));

/** From the belt up, with the weapon; (0, 0) is the middle of the picture's lower edge. */
export const halfLength = (look: Look): Drawing =>
  placed(
    [0, 24 * buildOf(look).height],
    0,
    drawFigure({ ...look, horse: undefined }, pose(standingPose(look), { wind: 0.7 })),
  );

/** The head alone, about 80 units across: for buttons. */
export function mug(look: Look): Drawing {
  const { back, front } = drawHead(look, 'calm', 0.3);
  return placed([-3, 38], 0, back, front);
}
