import type { Texture } from 'pixi.js';
import { borrow, pictureInfo } from './loader';
import type { Sheet } from './resourceKinds';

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
