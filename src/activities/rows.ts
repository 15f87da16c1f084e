/** What the lists of the free and the paid welfare have in common. */
import type { Reward } from '@/core/rewards';
import { TEXT_FUNCTION_RECEIVE, TEXT_FUNCTION_RECEIVE3 } from '@/core/texts';
import { Box, Label, Picture } from '@/engine';
import { cardSkin, LOOK } from '@/ui/kit/looks';
import { RewardStrip } from '@/ui/rewards';

export const CLAIM_WORDS = { notYet: TEXT_FUNCTION_RECEIVE, claimed: TEXT_FUNCTION_RECEIVE3 };

/** A heading above named rewards, with room for a button on their right. */
export class PackRow extends Box {
  protected readonly buttonPlace = { x: this.width - 72, y: 112, width: 116, height: 56 };
  readonly img_bg = this.add(new Picture('', { width: this.width, height: this.height }));
  readonly lab_name = this.add(new Label('', { ...LOOK.row, x: 20, y: 27, anchor: [0, 0.5] }));
  readonly img_divider = this.add(
    new Picture('tongyong/divider.png', { x: 14, y: 46, width: this.width - 28, height: 2 }),
  );
  readonly list_reward = this.add(
    new RewardStrip({ x: 8, y: 44, width: this.width - 140, size: 74, caption: 'tagged', centred: false }),
  );

  constructor(width: number) {
    super({ width, height: 174 });
  }

  protected showPack(name: string, rewards: Reward[], isLit: boolean) {
    this.img_bg.skin = cardSkin(isLit);
    this.lab_name.text = name;
    this.list_reward.show(rewards);
  }
}
