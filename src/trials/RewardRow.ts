/*
 * Builds a card with a name on the left and a strip of rewards on the right, its height following
 * the strip.
 */
import type { Reward } from '@/core/rewards';
import { Box, Label, Picture } from '@/engine';
import { farHills } from '@/ui/kit/farHills';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { RewardStrip } from '@/ui/rewards';

const HEAD = { x: 10, y: 10, width: 144 };

/** What one floor or one sweep pays, beside its name on lacquer. */
export class RewardRow extends Box {
  readonly img_bg: Picture;
  readonly lab_name: Label;
  readonly lst_reward: RewardStrip;

  constructor(width: number, caption: 'none' | 'tagged') {
    // Built before `super` because the row's height depends on it. It starts at 168 and leaves 12
    // free at the right: a row 500 wide gets a strip of 320.
    const strip = new RewardStrip({ x: 168, width: width - 180, anchor: [0, 0.5], caption, centred: false });
    // At least 112 high: a strip of 90 gives 112, one of 120 gives 124.
    super({ width, height: Math.max(112, strip.height + 4) });
    const head = { ...HEAD, height: this.height - 2 * HEAD.y };
    this.img_bg = this.add(new Picture('tongyong/card.png', { width, height: this.height }));
    this.add(farHills(this));
    this.add(new Picture('tongyong/lacquer.png', head));
    const words = { ...head, x: head.x + 8, width: head.width - 16, align: 'center' } as const;
    this.lab_name = this.add(new Label('', { ...LOOK.menu, size: 28, color: COLOR.gold, ...words }));
    this.lst_reward = this.add(strip);
    // The strip is anchored at its vertical middle, so half the height centres it.
    strip.y = this.height / 2;
  }

  show(name: string, rewards: readonly Reward[]) {
    this.lab_name.text = name;
    this.lst_reward.show(rewards);
  }
}
