import rasterSource from '../base/raster?raw';
import type { Picture, Pixels, RawFile, Recipe } from '../outputs';
import { entryFor } from './cache';
import encodingSource from './encoding?raw';
import type { Frame, SheetData } from './spritesheet';
import spritesheetSource from './spritesheet?raw';

// Where each step keeps its result. The code of a step counts among its inputs.

/** The one file in the entry of a drawn picture or frame. */
export const SPRITE_FILE = 'sprite.png';

export interface SvgSprite {
  svg: string;
  density: number;
  oversample: number;
}

/** A sprite is given as its drawing, or as the entry that holds its pixels. */
export interface SheetPlan<Sprite extends SvgSprite | string> extends SheetData {
  frames: (Omit<Frame, 'pixels'> & { sprite: Sprite })[];
}

export const entries = {
  svg: (sprite: SvgSprite) => entryFor(rasterSource, sprite),
  painting: (picture: Picture, recipe: Recipe<Pixels>) => entryFor(rasterSource, picture, recipe.inputs()),
  single: (name: string, sprite: string) => entryFor(encodingSource, name, sprite),
  sheet: (path: string, plans: SheetPlan<SvgSprite | string>[]) =>
    entryFor(rasterSource, spritesheetSource, path, plans),
  raw: (file: RawFile) => entryFor(file.path, file.inputs()),
};
