import type { Reward } from '@/core/rewards';
import { Box, Label, Picture, type Placement, type TextLook } from '@/engine';
import { LOOK } from '../kit/looks';
import { describeReward } from './describe';
import { showItemInfoLayer } from './popups';

const ICON = 38;
const GAP = 14;

class Entry extends Box {
  readonly img_icon = this.add(new Picture('', { width: ICON, height: ICON }));
  readonly lab_num: Label;

  constructor(name: string, look: TextLook) {
    super({ name });
    this.lab_num = this.add(new Label('', { ...look, x: ICON + 5, height: ICON }));
  }
}

export interface RewardLineOptions extends Placement {
  look?: TextLook;
  /** The amount as it is written; in full behind an "x" unless given. */
  words?: (amount: number) => string;
}

/** Rewards as small icons with their amounts, within a line of text; x and y are its left edge and its middle. */
export class RewardLine extends Box {
  private readonly entries: Entry[] = [];
  private readonly options: RewardLineOptions;

  /** With a `width`, a line that would be longer shrinks. */
  constructor(options: RewardLineOptions = {}) {
    super({ height: ICON, anchor: [0, 0.5], ...options });
    this.options = options;
  }

  show(rewards: readonly Reward[]) {
    const { look = LOOK.value, words = (amount) => `x${amount}`, width = Infinity } = this.options;
    let x = 0;
    for (const [index, reward] of rewards.entries()) {
      const entry = this.entries[index] ?? this.add(new Entry(String(index), look));
      this.entries[index] = entry;
      entry.img_icon.skin = describeReward(reward)?.icon ?? '';
      entry.lab_num.text = words(reward.num);
      entry.resize(entry.lab_num.x + entry.lab_num.width, ICON);
      entry.onTap(() => showItemInfoLayer(reward)).x = x;
      x += entry.width + GAP;
    }
    for (const spare of this.entries.splice(rewards.length)) spare.destroy();
    this.width = Math.max(0, x - GAP);
    this.scale.set(Math.min(1, width / this.width));
  }
}
