import { res } from '@/core/res';
import type { PictureIndex } from '@/engine/pictureIndex';
import { FIRST_SKINS } from './firstAtlas';
import { type Animation, DEFAULT_DENSITY, type Output, type Picture, type RawFile } from './outputs';

// Everything that the `*.art.ts` files declare. Nothing here draws.

export const pictures = new Map<string, Picture>();
export const animations = new Map<string, Animation>();
export const rawFiles = new Map<string, RawFile>();
/** The pictures of each atlas, by the atlas's path. Those that the loading screen asks for exist even when empty. */
export const atlases = new Map<string, Picture[]>(Object.values(res.Atlas).map((path) => [path, []]));

/** Whether a skin, or the path of an animation, atlas, sound or font, exists. */
export function hasArt(name: string): boolean {
  return pictures.has(name) || animations.has(name) || rawFiles.has(name) || atlases.has(name);
}

export function atlasOf(skin: string): string | undefined {
  const own = /^res\d?\//.test(skin) ? undefined : `res/atlas/${skin.split('/')[0]}.atlas`;
  return FIRST_SKINS.get(skin) ?? own;
}

export function pictureIndex(): PictureIndex {
  const entries = [...pictures.values()].map(({ skin, w, h, bleed, grid, glyphs, advance, density }) => {
    const atlas = atlasOf(skin);
    const own = atlas ? { atlas } : { density: density ?? DEFAULT_DENSITY };
    return [skin, { w, h, bleed, grid, glyphs, advance, ...own }];
  });
  return Object.fromEntries(entries);
}

function add(output: Output, source: string): void {
  const name = output.kind === 'picture' ? output.skin : output.path;
  if (hasArt(name)) throw new Error(`${source} declares ${name}, which exists already`);
  if (output.kind === 'animation') animations.set(name, output);
  else if (output.kind === 'file') rawFiles.set(name, output);
  else {
    pictures.set(name, output);
    const atlas = atlasOf(name);
    if (atlas) atlases.set(atlas, [...(atlases.get(atlas) ?? []), output]);
  }
}

const declarations = import.meta.glob<readonly Output[]>('./**/*.art.ts', { eager: true, import: 'default' });
for (const [source, outputs] of Object.entries(declarations)) {
  for (const output of outputs) add(output, source);
}
