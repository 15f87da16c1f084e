import type { Reward } from '@/core/rewards';
import { Label, Picture, type Placement } from '@/engine';
import { describeReward } from '../rewards';
import { COLOR } from './looks';

const MARGIN = 14;

/** A thing's name in the colour of its quality, on the dark tag that it needs on silk. The tag fits the name. */
export class NameTag extends Picture {
  readonly lab_name: Label;

  /** `width` is the most that it may take. */
  constructor({ width = 240, ...place }: Placement = {}) {
    super('tongyong/tag.png', { width, height: 32, ...place });
    const words = { size: 22, bold: true, x: MARGIN, width: width - 2 * MARGIN, height: this.height };
    this.lab_name = this.add(new Label('', words));
  }

  show(thing: Reward, suffix = '') {
    const look = describeReward(thing);
    this.lab_name.text = (look?.name ?? '') + suffix;
    this.lab_name.color = look?.color ?? COLOR.cream;
    this.width = this.lab_name.textWidth + 2 * MARGIN;
    return look;
  }
}
