import { Box, clock, Picture } from '@/engine';

type Point = { x: number; y: number };

const SPACING = 30;
const STEP_MS = 700;
/** How far a line bows out sideways, as a share of its length. */
const BOW = 0.16;
/** The arrows fade in and out over this many of their steps. */
const FADE = 1.5;

/** Arrows on a scrolling map, which march to its places from one fixed point of the screen. */
export class MarchLines extends Box {
  private readonly arrows: Picture[] = [];
  private targets: readonly Point[] = [];

  constructor(
    private readonly from: Point,
    private readonly map: { scrollX: number },
  ) {
    super();
  }

  show(targets: readonly Point[]) {
    this.targets = targets;
    this.march();
    if (targets.length > 0) clock.everyFrame(this, this.march);
    else clock.clear(this, this.march);
  }

  private march() {
    const from = { x: this.from.x + this.map.scrollX, y: this.from.y };
    const stride = (clock.now / STEP_MS) % 1;
    let used = 0;
    for (const target of this.targets) {
      const dx = target.x - from.x;
      const dy = target.y - from.y;
      const steps = Math.hypot(dx, dy) / SPACING;
      const bow = 4 * BOW * Math.tanh(dx / 80);
      for (let step = stride; step < steps; step++) {
        const way = step / steps;
        const aside = bow * way * (1 - way);
        const turn = bow * (1 - 2 * way);
        const arrow = this.arrowAt(used++);
        arrow.position.set(from.x + dx * way + dy * aside, from.y + dy * way - dx * aside);
        arrow.rotation = Math.atan2(dy - dx * turn, dx + dy * turn);
        arrow.alpha = Math.min(1, step / FADE, (steps - step) / FADE);
      }
    }
    this.arrows.forEach((arrow, index) => {
      arrow.visible = index < used;
    });
  }

  private arrowAt(index: number) {
    this.arrows[index] ??= this.add(new Picture('xuezhan/march.png', { anchor: 0.5 }));
    return this.arrows[index];
  }
}
