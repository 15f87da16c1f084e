import { band, type Point } from '../../base/geometry';
import { BLADE } from '../pen/colours';
import { type Drawing, type PieceStyle, piece } from '../pen/pieces';

// Weapon space: the hand is at (0, 0), the tip points up, the edge to the left.

/** Every weapon has colours of its own for those that are left out. */
export interface WeaponColours {
  /** The shaft, the hilt or the body of the thing. */
  colour?: string;
  metal?: string;
  /** Tassels and jewels. */
  accent?: string;
}

export interface WeaponState extends WeaponColours {
  wind: number;
  /** Where the other hand holds the string, while a bow is drawn. */
  pull?: Point;
}

export type WeaponDrawing = (state: WeaponState) => Drawing;

export const POLISH = { lightColour: '#fff', lightOpacity: 1 };

export const shaft = (bottom: number, top: number, colour: string, halfWidth = 2.3) =>
  piece(band(`0,${bottom} 0,${top}`, [halfWidth, halfWidth], 'cut'), colour, {
    shade: [1.6, 0],
    light: [1, 0],
    stroke: 1.3,
  });

export const steel = (path: string, style: PieceStyle = {}) =>
  piece(path, BLADE, { shade: [4, 0], light: [1.8, 0], ...POLISH, ...style });
