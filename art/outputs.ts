/// <reference path="./untyped.d.ts" />
import type { Grid } from '@/engine/pictureIndex';

// What a `*.art.ts` file may export as its default: a list of pictures, animations and raw files.
// Declaring must be cheap; all work belongs in the functions, which run only when the output is asked for.

/** RGBA, not premultiplied. */
export interface Pixels {
  data: Buffer;
  width: number;
  height: number;
}

/** Work that is not SVG. It runs in a worker process, and again only when `inputs` gives other JSON. */
export interface Recipe<Result> {
  inputs(): unknown;
  make(): Result | Promise<Result>;
}

export const DEFAULT_DENSITY = 2;

/** SVG elements in design pixels, the box's upper left corner at 0,0. */
export type Drawing = () => string;

export interface Canvas {
  w: number;
  h: number;
  /** Room for shadows and glows on each side of the box. */
  bleed?: number;
  /** Pixels per design pixel; 2 unless given. */
  density?: number;
  /** Draws this many times finer and scales down. Bevels (`relief`) need density x oversample of about 2. */
  oversample?: number;
}

export interface PictureShape extends Canvas {
  grid?: Grid;
  glyphs?: string;
  advance?: number;
}

export interface Picture extends PictureShape {
  kind: 'picture';
  skin: string;
  draw: Drawing | Recipe<Pixels>;
}

export interface Action {
  frames: number;
  /** Time per frame. */
  ms: number;
  draw(frame: number): string;
}

/** What is fetched at once. An action that is shown small in one place and large in another may be on two pages. */
export interface Page {
  /** The animation's own, unless given. */
  density?: number;
  actions: readonly string[];
}

export interface AnimationShape extends Omit<Canvas, 'bleed'> {
  /** The point of the box, in design pixels, that stands at the animation's position; its centre unless given. */
  anchor?: readonly [x: number, y: number];
}

export interface Animation extends AnimationShape {
  kind: 'animation';
  path: string;
  actions: Record<string, Action>;
  /** One with everything, unless given. */
  pages?: readonly Page[];
}

export interface RawFile extends Recipe<Uint8Array> {
  kind: 'file';
  path: string;
}

export type Output = Picture | Animation | RawFile;

/** A skin below "res/" is a file of its own; any other is a frame of the atlas that its first folder names. */
export function picture(skin: string, shape: PictureShape, draw: Picture['draw']): Picture {
  return { kind: 'picture', skin, ...shape, draw };
}

export function animation(
  path: string,
  shape: AnimationShape,
  actions: Record<string, Action>,
  pages?: readonly Page[],
): Animation {
  return { kind: 'animation', path, ...shape, actions, pages };
}

export function rawFile(path: string, recipe: Recipe<Uint8Array>): RawFile {
  return { kind: 'file', path, ...recipe };
}
