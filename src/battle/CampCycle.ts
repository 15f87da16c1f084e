/*
 * Draws a fixed row that needs no updates: a caption on the left, then the kingdoms' badges in the
 * order of `KINGDOM_CYCLE`, with arrows between them.
 */
import { KINGDOM_CYCLE } from '@/core/heroes/kingdoms';
import { Label, Picture, type Placement } from '@/engine';
import { COUNTYR_SKIN } from '@/ui/displayConstants';
import { COLOR } from '@/ui/kit/looks';
import { TEXT_FIGHT_CAMP_CYCLE } from './texts';

/** The legend of which kingdom beats which: a plate of 630 x 70. */
export class CampCycle extends Picture {
  constructor(place: Placement) {
    super('tongyong/heidi2.png', { width: 630, height: 70, ...place });
    const look = { font: 'serif', size: 23, color: COLOR.gold } as const;
    this.add(new Label(TEXT_FIGHT_CAMP_CYCLE, { ...look, x: 25, y: 35, anchor: [0, 0.5] }));
    KINGDOM_CYCLE.forEach((kingdom, place) => {
      const x = 183 + place * 98;
      this.add(new Picture(COUNTYR_SKIN[kingdom], { x, y: 35, width: 54, anchor: 0.5 }));
      // Badges are 98 apart, so 49 back is halfway to the one before: the second badge sits at 281
      // and its arrow at 232. The first has none before it.
      if (place > 0) this.add(new Picture('tongyong/xiaojiantou_lv.png', { x: x - 49, y: 35, anchor: 0.5 }));
    });
  }
}
