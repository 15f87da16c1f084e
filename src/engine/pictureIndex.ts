/** The file that lists every picture, so that a control knows its size before its pixels have arrived. */
export const PICTURE_INDEX_PATH = 'res/pictures.json';

/** Nine-slice margins in design pixels, measured from the edge of the picture's box. */
export type Grid = readonly [top: number, right: number, bottom: number, left: number];

export interface PictureInfo {
  /** The picture's box in design pixels. */
  w: number;
  h: number;
  /** Design pixels drawn beyond the box on each side (shadows, glows); they take no room in a layout. */
  bleed?: number;
  /** Of a file of its own: its pixels for one design pixel. */
  density?: number;
  /** How the picture stretches, unless the control says otherwise. */
  grid?: Grid;
  /** The atlas that holds the picture as a frame of the same name; without one it is a file of its own. */
  atlas?: string;
  /** For a digit sheet: its characters, in one row of equal cells. */
  glyphs?: string;
  /** For a digit sheet: the distance from one digit to the next, where that is less than a cell. */
  advance?: number;
}

/** By skin: "tongyong/heidi.png" in an atlas, or "res/ui/shenglidiban.png" as a file. */
export type PictureIndex = Record<string, PictureInfo>;
