import { BatchableSprite, Matrix, type PointData, type Texture } from 'pixi.js';

const WHITE = 0xffffff;

/** What PixiJS's batcher needs to draw one sprite, without the sprite: no place in the tree and no change tracking. */
export class Quad extends BatchableSprite {
  override transform = new Matrix();
  override bounds = { minX: 0, minY: 0, maxX: 0, maxY: 0 };
  opacity = 255;
  private anchor?: PointData;

  override get blendMode() {
    return 'normal' as const;
  }

  override get color() {
    return WHITE | (this.opacity << 24);
  }

  /** From frame to frame most quads show what they showed before. */
  show(texture: Texture, anchor: PointData) {
    if (texture === this.texture && anchor === this.anchor) return;
    const { bounds } = this;
    const { orig, trim } = texture;
    bounds.minX = (trim ? trim.x : 0) - anchor.x * orig.width;
    bounds.minY = (trim ? trim.y : 0) - anchor.y * orig.height;
    bounds.maxX = bounds.minX + (trim ?? orig).width;
    bounds.maxY = bounds.minY + (trim ?? orig).height;
    this.texture = texture;
    this.anchor = anchor;
  }

  /** Clockwise about its anchor. */
  turn(radians: number) {
    const { tx, ty } = this.transform;
    this.transform.translate(-tx, -ty).rotate(radians).translate(tx, ty);
  }
}
