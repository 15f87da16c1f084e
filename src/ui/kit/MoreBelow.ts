import { type Box, clock, type List, Picture, type Placement } from '@/engine';

const POLL_MS = 100;
/** Less than this is only a cell's margin. */
const WORTH_A_LOOK = 80;

/** The arrow under a list whose rows fill it exactly, so that nothing else tells that it goes on. */
export class MoreBelow extends Picture {
  constructor(list: Pick<List<Box>, 'range' | 'scrollY'>, place: Placement) {
    super('tongyong/chevron.png', { anchor: 0.5, angle: 90, visible: false, ...place });
    clock.loop(this, POLL_MS, () => {
      this.visible = list.range.y - list.scrollY > WORTH_A_LOOK;
    });
  }
}
