import { Label, Picture, stopTweens, tween } from '@/engine';

const BLACK_PATH = 'tongyong/heidi.png';
const MIDDLE = { x: 325, y: 600, anchor: 0.5 } as const;
const RULES_APART = 66;
/** Longer than a card is ever in sight. */
const DRIFT = { scale: 1.08, ms: 3200 };

/** The black card before and after the fight: a few words in the middle of a painting. */
export class TitleCard extends Picture {
  private readonly painting = this.add(new Picture('', MIDDLE));
  readonly content = this.add(
    new Label('', { ...MIDDLE, size: 24, color: '#ffffff', bold: true, align: 'center', leading: 15 }),
  );

  constructor(depth: number) {
    super(BLACK_PATH, { x: 320, y: 568, width: 650, height: 1200, anchor: 0.5, depth });
    for (const side of [-1, 1]) {
      this.add(new Picture('tongyong/divider.png', { ...MIDDLE, y: MIDDLE.y + side * RULES_APART, width: 520 }));
    }
  }

  show(words: string, painting: string) {
    this.content.text = words;
    this.painting.skin = painting;
    this.painting.scale.set(DRIFT.scale);
  }

  drift() {
    stopTweens(this.painting);
    tween(this.painting, { scale: 1 }, DRIFT.ms);
  }
}
