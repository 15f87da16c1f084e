import { type Point, tenths, xy } from '../../base/geometry';
import { INK } from '../../base/palette';

export interface PieceStyle {
  /** How far the shade reaches in from the lower right; 0 for none. */
  shade?: Point | 0;
  /** How far the light reaches in from the upper left; 0 for none. */
  light?: Point | 0;
  lightColour?: string;
  lightOpacity?: number;
  /** Set for skin, which stays warm in the shade. */
  shadeColour?: string;
  /** Width of the piece's own line; 0 for none. */
  stroke?: number;
  /** False keeps the piece out of the fat silhouette. */
  outline?: boolean;
  /** Details, clipped to the piece and lying under its shade. */
  inside?: Drawing;
}

export interface Piece extends PieceStyle {
  kind: 'piece';
  path: string;
  fill: string;
}

/** Paint as it is, without light, shade or silhouette. */
export interface Mark {
  kind: 'mark';
  path: string;
  fill: string;
  opacity?: number;
  stroke?: { width: number; colour: string };
}

export interface Group {
  kind: 'group';
  transform: string;
  content: Drawing;
}

export type Shape = Piece | Mark | Group;

/** Shapes from back to front, nested as deep as is handy; gaps let `condition && shape` stand in a list. */
export type Drawing = Shape | false | undefined | readonly Drawing[];

/** One cel-shaded piece. Any path is lit and shaded for free. */
export const piece = (path: string, fill: string, style: PieceStyle = {}): Piece => ({
  kind: 'piece',
  path,
  fill,
  ...style,
});

export const flat = (path: string, fill: string, opacity?: number): Mark => ({ kind: 'mark', path, fill, opacity });

export const line = (path: string, width = 1.6, colour = INK): Mark => ({
  kind: 'mark',
  path,
  fill: 'none',
  stroke: { width, colour },
});

export const group = (transform: string, ...content: Drawing[]): Group => ({ kind: 'group', transform, content });

export const placed = (at: Point, degrees: number, ...content: Drawing[]) =>
  group(`translate(${xy(at)}) rotate(${tenths(degrees)})`, ...content);

export const scaled = (x: number, y: number, ...content: Drawing[]) => group(`scale(${x},${y})`, ...content);

export function shapesOf(drawing: Drawing): Shape[] {
  if (!drawing) return [];
  return 'kind' in drawing ? [drawing] : drawing.flatMap(shapesOf);
}
