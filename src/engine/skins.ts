import type { Texture } from 'pixi.js';
import { borrow, getRes } from './loader';
import { PICTURE_INDEX_PATH, type PictureIndex, type PictureInfo } from './pictureIndex';
import type { Sheet } from './resourceKinds';

/** What is known of a picture before it is loaded. The index itself must have been loaded. */
export const pictureInfo = (skin: string): PictureInfo | undefined => getRes<PictureIndex>(PICTURE_INDEX_PATH)?.[skin];

/** Hands over the texture of a skin, from its atlas or its own file; returns the way to give it back. */
export function borrowSkin(skin: string, use: (texture: Texture) => void): () => void {
  const info = pictureInfo(skin);
  if (!info) {
    console.error(`Missing picture: ${skin}`);
    return () => {};
  }
  const deliver = (texture?: Texture) => texture && use(texture);
  return info.atlas ? borrow<Sheet>(info.atlas, (sheet) => deliver(sheet?.textures[skin])) : borrow(skin, deliver);
}
