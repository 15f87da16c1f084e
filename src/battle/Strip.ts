import { Box, Picture } from '@/engine';

/** Pixels a millisecond at which the ground passes under a marching line. */
export const MARCH_SPEED = 0.3;

/** Two pictures side by side, of which the one that leaves comes back behind the other. */
export class Strip extends Box {
  left: Picture;
  right: Picture;
  /** How far the left one has left. */
  offset = 0;

  constructor(width: number, height: number, bottom: number) {
    super({ y: bottom - height, width, height });
    // A hair wider than their pitch, so that no seam shows between whole pixels.
    this.left = this.add(new Picture('', { width: width + 1, height }));
    this.right = this.add(new Picture('', { width: width + 1, height, x: width }));
  }

  set skin(skin: string) {
    this.left.skin = this.right.skin = skin;
  }

  /** @param nextSkin for a picture that comes back in this step */
  scroll(pixels: number, nextSkin?: string) {
    this.offset += pixels;
    while (this.offset >= this.width) {
      this.offset -= this.width;
      [this.left, this.right] = [this.right, this.left];
      if (nextSkin) this.right.skin = nextSkin;
    }
    this.left.x = -this.offset;
    this.right.x = this.width - this.offset;
  }
}
