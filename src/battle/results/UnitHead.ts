import type { HeroRow } from '@/core/heroes/tables';
import { Picture, type Placement } from '@/engine';

/** A unit's head on the ground of its quality; an empty slot for one that the hero table lacks. */
export class UnitHead extends Picture {
  readonly img_head: Picture;

  constructor(size: number, place: Placement = {}) {
    super('', { ...place, width: size, height: size });
    const side = size * 0.9;
    this.img_head = this.add(new Picture('', { x: size / 2, y: size / 2, width: side, height: side, anchor: 0.5 }));
  }

  show(hero?: HeroRow) {
    this.skin = hero ? `tongyong/cell_${hero.quality}.png` : 'tongyong/slot.png';
    this.img_head.skin = hero?.icon ?? '';
  }
}
