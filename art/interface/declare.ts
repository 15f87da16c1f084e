import type { Grid } from '@/engine/pictureIndex';
import { at } from '../base/svg';
import { type Picture, type PictureShape, picture } from '../outputs';

// Short ways to declare the usual kinds of interface pictures. Skins are given without ".png".

const SHADOW_ROOM = 12;

type Size = readonly [w: number, h: number];
type Options = Omit<PictureShape, 'w' | 'h'>;

/** A drawing that fills its box. */
export function boxed(
  name: string,
  [w, h]: Size,
  draw: (w: number, h: number) => string,
  options: Options = {},
): Picture {
  return picture(`${name}.png`, { w, h, bleed: SHADOW_ROOM, ...options }, () => draw(w, h));
}

/** A drawing made around 0,0. */
export function centred(name: string, size: Size, draw: () => string, options: Options = {}): Picture {
  return boxed(name, size, (w, h) => at(w / 2, h / 2, draw()), options);
}

/** A nine-slice; one number stands for all four margins. */
export function sliced(
  name: string,
  size: Size,
  margins: number | Grid,
  draw: (w: number, h: number) => string,
  bleed = 4,
): Picture {
  const grid: Grid = typeof margins === 'number' ? [margins, margins, margins, margins] : margins;
  return boxed(name, size, draw, { grid, bleed });
}

/** One picture for each entry of a table whose keys are names within `folder`. */
export function each<Row>(
  folder: string,
  table: Record<string, Row>,
  declare: (name: string, row: Row) => Picture,
): Picture[] {
  return Object.entries(table).map(([name, row]) => declare(`${folder}/${name}`, row));
}
