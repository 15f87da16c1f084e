import { embossed } from '../base/materials';
import { type Drawing, type Picture, picture } from '../outputs';

/** Hundreds of icons are loaded before the game starts, so they are kept at fewer pixels than they are drawn with. */
const iconCanvas = (size: number) => ({ w: size, h: size, bleed: 4, density: 1.5, oversample: 4 / 3 });

/** Icons by their names within an atlas, each drawn 60 units wide around 0,0. */
export function icons(folder: string, drawings: Record<string, Drawing>, size = 72): Picture[] {
  return Object.entries(drawings).map(([name, draw]) =>
    picture(`${folder}/${name}.png`, iconCanvas(size), () => embossed(size / 2, size / 2, size * 0.9, draw())),
  );
}

/** One drawing for each entry of a list, named by the entry or its number. */
export function series<Entry>(
  entries: readonly Entry[],
  name: (number: number, entry: Entry) => string,
  draw: (entry: Entry, number: number) => string,
): Record<string, Drawing> {
  return Object.fromEntries(entries.map((entry, index) => [name(index + 1, entry), () => draw(entry, index + 1)]));
}
