import { band, oval, type Point } from '../../base/geometry';
import { GOLD } from '../pen/colours';
import { stud } from '../pen/ornaments';
import { type Drawing, line, piece, placed } from '../pen/pieces';

export const WOOD = '#b9733f';
export const PLANK = '#d99a58';
export const HIDE = '#8a4a3a';
export const ROPE = '#f0d9a0';

export interface EngineState {
  /** -1 wound up, 0 at rest, 1 struck. */
  stroke: number;
  loaded: boolean;
  /** Ropes snap when an engine breaks. */
  strung: boolean;
  /** How far the wheels have turned, in degrees. */
  roll: number;
  wind: number;
}

/** A part of an engine that stays in one piece when the engine breaks. */
export interface Assembly {
  /** Where it is fixed; its drawing has that point as its origin. */
  at: Point;
  turn?: number;
  drawing: Drawing;
  /** Where it comes to lie, and how it has turned by then. */
  wreck: readonly [x: number, y: number, turn: number];
}

export const beam = (spine: string, halfWidth = 5, colour = WOOD) =>
  piece(band(spine, [halfWidth, halfWidth], 'cut'), colour, { shade: [2, 2.4], stroke: 1.6 });

const SPOKES = 'M0,-13V13M-13,0H13M-9,-9L9,9M9,-9L-9,9';

/** A wheel, which rolls away outwards when its engine breaks. */
export const wheel = (x: number, { roll }: EngineState): Assembly => ({
  at: [x, -18],
  drawing: [
    piece(oval(0, 0, 18), HIDE),
    piece(oval(0, 0, 13.4), PLANK, { stroke: 1.5 }),
    placed([0, 0], roll, line(SPOKES, 3, '#7a4426')),
    stud(0, 0, 4.4, GOLD),
  ],
  wreck: [x + Math.sign(x) * 44, -17, Math.sign(x) * 150],
});

export const chassis = (colour: string): Assembly => ({
  at: [4, -22],
  drawing: [
    beam('-66,0 66,0', 6.4),
    piece('M-26,-14H30V8H-26Z', colour, { shade: [4, 3], inside: line('M-26,-12H30M-26,6H30', 3, GOLD) }),
  ],
  wreck: [4, -8, -4],
});

export const pennant = (at: Point, colour: string, { wind }: EngineState): Assembly => ({
  at,
  drawing: [
    beam('0,0 0,-48', 1.8),
    piece(
      `M0,-47C12,${-54 + 6 * wind} 20,-42 ${34 + 6 * wind},-45C28,-36 30,-32 ${34 + 4 * wind},-25C20,-22 12,${-33 + 6 * wind} 0,-26Z`,
      colour,
    ),
  ],
  wreck: [at[0] + 10, -14, 52],
});
