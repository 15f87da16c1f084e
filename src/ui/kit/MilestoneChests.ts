import { claimState } from '@/core/rewards';
import { Box, FrameAnimation, Label, type Placement } from '@/engine';
import { Bar } from './Bar';
import { btnAddClick } from './buttons';
import { LOOK } from './looks';
import { addRedDot } from './redDot';

const CHEST = 76;
const BAR = { y: 80, height: 18 };

export interface Milestone {
  /** The progress at which it opens. */
  goal: number;
  /** In place of the goal's number. */
  caption?: string;
  isClaimed: boolean;
  claim(): void;
  /** Shows what is in it, while it cannot be claimed. */
  preview?(): void;
}

/** Give it a size of 76 and its centre as the anchor. */
export class Chest extends Box {
  readonly ani = this.add(
    new FrameAnimation('res/ani/effect_ui/baoxiang.ani', { x: CHEST / 2, y: CHEST / 2, play: false }),
  );
  readonly img_red = addRedDot(this);
  readonly lab_box = this.add(new Label('', { ...LOOK.scene, x: CHEST / 2, y: BAR.y + BAR.height + 16, anchor: 0.5 }));

  show({ goal, caption, isClaimed, claim, preview }: Milestone, progress: number) {
    const isWaiting = claimState(isClaimed, progress >= goal) === 'claimable';
    this.lab_box.text = caption ?? goal;
    this.ani.grey = isClaimed;
    this.img_red.visible = isWaiting;
    if (isWaiting) this.ani.play(undefined, { loop: true });
    else this.ani.showFrame();
    const action = isWaiting ? claim : preview;
    if (action) btnAddClick(this, action, 'nothing');
    else this.onTap(undefined);
  }
}

/** Chests along a bar, which reaches each chest at its goal. 126 high. */
export class MilestoneChests extends Box {
  readonly pro_box = this.add(new Bar('gold', { ...BAR, width: this.width - CHEST / 2 }));
  private readonly chests: Chest[] = [];

  constructor(place: Placement & { width: number }) {
    super({ height: 126, ...place });
  }

  /**
   * In the order of their goals, in even steps. With `stops` the bar goes no further than the last chest reached, and they
   * are the chests' places on it, from 0 to 1, if the tables have as many.
   */
  show(milestones: readonly Milestone[], progress: number, stops?: readonly number[]) {
    const places =
      stops?.length === milestones.length ? stops : milestones.map((_, index) => (index + 1) / milestones.length);
    for (const [index, milestone] of milestones.entries()) {
      const place = { name: `img_box${index}`, y: CHEST / 2, width: CHEST, height: CHEST, anchor: 0.5 };
      const chest = this.chests[index] ?? this.add(new Chest(place));
      this.chests[index] = chest;
      chest.x = this.pro_box.width * (places[index] ?? 1);
      chest.show(milestone, progress);
    }
    for (const spare of this.chests.splice(milestones.length)) spare.destroy();
    const reached = milestones.findLastIndex(({ goal }) => goal <= progress);
    const [from, next] = [milestones[reached]?.goal ?? 0, milestones[reached + 1]?.goal];
    const share = stops || next === undefined ? 0 : (progress - from) / (next - from);
    const start = places[reached] ?? 0;
    this.pro_box.value = start + share * ((places[reached + 1] ?? 1) - start);
  }
}
