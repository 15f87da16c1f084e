/*
 * Assembles a tappable icon from an `IconFace`, with or without an enamel medallion behind it. The
 * constructor derives every position from one square size, and `show` then changes only the red
 * dot and the grey of a locked icon.
 */
import type { PointData } from 'pixi.js';
import { Picture, type Placement } from '@/engine';
import { View } from '../screens';
import { CircleEffectLayer } from './CircleEffectLayer';
import type { IconFace } from './iconFace';
import { addRedDot } from './redDot';

export interface IconButtonOptions extends Placement {
  size?: number;
}

const RING_FITS = 60;
const MEDALLION = 76;
const ICON_ON_MEDALLION = 0.7;
/** A tap on the word counts too. */
const WORD_ROOM = 20;

/** An icon with its word and its red dot. x and y are the icon's centre. */
export class IconButton extends View {
  readonly img_bg?: Picture;
  readonly img_icon: Picture;
  readonly img_name: Picture;
  readonly img_red: Picture;

  constructor({ icon, word, enamel, ring }: IconFace, options: IconButtonOptions = {}) {
    // Without a given size, a medallion is 76 and a bare icon 60. The size is taken out of `place`
    // and applied after it, which keeps the button square.
    const { size = enamel ? MEDALLION : RING_FITS, ...place } = options;
    super({ anchor: 0.5, ...place, width: size, height: size });
    const middle = { x: size / 2, y: size / 2, anchor: 0.5 };
    if (enamel) this.img_bg = this.add(new Picture(`tongyong/medallion_${enamel}.png`, { ...middle, height: size }));
    const face = enamel ? { y: middle.y - 2, height: size * ICON_ON_MEDALLION } : { height: size };
    this.img_icon = this.add(new Picture(icon, { ...middle, ...face }));
    // The ring fits a size of 60 at scale 1; on a medallion of 76 it becomes 70 / 60, about 1.17.
    if (ring) this.add(new CircleEffectLayer(middle.x, middle.y, (enamel ? size - 6 : size) / RING_FITS));
    this.img_name = this.add(new Picture(word, { ...middle, y: size + (enamel ? 1 : 11), depth: 2 }));
    this.img_red = addRedDot(this, enamel ? { x: size - 10, y: 11 } : { x: size - 2, y: 7, scale: 0.8 });
  }

  show({ red, locked }: { red: boolean; locked: boolean }) {
    this.img_red.visible = red;
    this.img_icon.grey = locked;
    if (this.img_bg) this.img_bg.grey = locked;
  }

  /**
   * Local coordinates from the upper left corner: a bare icon of 60 takes taps down to just short
   * of y 80.
   */
  protected override spans({ x, y }: PointData) {
    return x >= 0 && y >= 0 && x < this.width && y < this.height + WORD_ROOM;
  }
}
