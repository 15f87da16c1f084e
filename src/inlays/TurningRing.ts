import { RING_OF_LIGHT } from '@/bag/art';
import { Picture, type Placement, Timeline } from '@/engine';

/** The eight trigrams in light, slowly turning; x and y are their centre. */
export class TurningRing extends Picture {
  constructor(place: Placement) {
    super(RING_OF_LIGHT, { anchor: 0.5, additive: true, ...place });
    new Timeline(this, 1).track<Picture>(this, { angle: { 0: 0, 40: 360 } }).play({ loop: true });
  }
}
