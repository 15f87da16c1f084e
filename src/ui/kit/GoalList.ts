import type { ClaimState, Reward } from '@/core/rewards';
import { TEXT_TASK_REWARD } from '@/core/texts';
import { Box, Label, Picture } from '@/engine';
import { RewardLine, RewardStrip } from '../rewards';
import { Bar } from './Bar';
import { ClaimButton, type ClaimWords } from './ClaimButton';
import { cardSkin, LOOK } from './looks';
import { WellList, type WellListOptions } from './WellList';

export interface ListedGoal {
  text: string;
  rewards: readonly Reward[];
  /** While it is not known there is no button. */
  state: ClaimState | undefined;
  /** Without a target there is no bar. */
  progress?: number;
  target?: number;
  /** On the bar, in place of "progress/target". */
  progressText?: string;
  /** Words such as "未开启", for a goal that cannot be tried yet: they stand on a grey button. */
  closed?: string;
}

export interface GoalListOptions extends WellListOptions {
  /** Low rows with the rewards as small icons, for long lists of small things. */
  compact?: boolean;
  /** Of every bar alike; otherwise each grows with its numbers. */
  barWidth?: number;
  words?: ClaimWords;
}

/** Combat power runs to ten digits on either side of the slash. */
const BAR = { width: 128, perDigit: 10.5, ends: 30 };
const SHAPES = {
  compact: { height: 89, title: 15, bar: 9, button: { y: 58, height: 42 } },
  full: { height: 142, title: 16, bar: 17, button: { y: 89, height: 56 } },
};

export class GoalRow extends Box {
  readonly img_bg = this.add(new Picture('tongyong/card.png', { width: this.width, height: this.height }));
  readonly lab_name: Label;
  readonly lst_reward: RewardLine | RewardStrip;
  readonly pro_task: Bar;
  readonly lab_pro: Label;
  readonly btn_get: ClaimButton;
  private readonly barWidth?: number;

  constructor(width: number, { compact, barWidth, words }: GoalListOptions) {
    const { height, title, bar, button } = compact ? SHAPES.compact : SHAPES.full;
    super({ width, height });
    this.barWidth = barWidth;
    if (compact) this.add(new Label(TEXT_TASK_REWARD, { ...LOOK.note, bold: true, x: 20, y: 53 }));
    else this.add(new Picture('tongyong/divider.png', { x: 14, y: 46, width: width - 28, height: 2 }));
    this.lab_name = this.add(new Label('', { ...LOOK.row, x: 20, y: title }));
    this.lst_reward = this.add(
      compact
        ? new RewardLine({ x: 71, y: 62, width: width - 230 })
        : new RewardStrip({ x: 16, y: 50, width: width - 172, size: 74, centred: false }),
    );
    this.pro_task = this.add(new Bar('gold', { x: width - 20, y: bar, width: BAR.width, height: 20, anchor: [1, 0] }));
    this.lab_pro = this.pro_task.lab_text;
    this.btn_get = this.add(new ClaimButton({ x: width - 84, ...button, words }));
  }

  show(
    { text, rewards, state, progress = 0, target, progressText, closed }: ListedGoal,
    claim: () => void,
    go?: () => void,
  ) {
    const { pro_task: bar } = this;
    this.img_bg.skin = cardSkin(state === 'claimable' && !closed);
    this.lst_reward.show(rewards);
    bar.visible = target !== undefined;
    bar.tone = !state || state === 'notYet' ? 'gold' : 'green';
    bar.show(progress, target ?? 1, progressText);
    const wanted = bar.text.replace(/[万亿分步]/g, '00').length * BAR.perDigit + BAR.ends;
    bar.width = this.barWidth ?? Math.max(BAR.width, wanted);
    this.lab_name.width = this.width - 40 - (bar.visible ? bar.width + 8 : 0);
    this.lab_name.text = text;
    this.btn_get.visible = state !== undefined;
    if (closed) this.btn_get.offer(closed, 'grey');
    else if (state) this.btn_get.show(state, claim, go);
  }
}

/** Goals with their rewards, progress and buttons, in the order given: sort them with `claimableFirst`. */
export class GoalList extends WellList<GoalRow> {
  constructor(options: GoalListOptions) {
    super((width) => new GoalRow(width, options), options);
  }

  /** With `go`, the button of an unfinished goal leads to where it is reached. */
  show<Goal extends ListedGoal>(
    goals: readonly Goal[] | undefined,
    claim: (goal: Goal) => void,
    go?: (goal: Goal) => void,
  ) {
    this.fill(goals, (row, goal) => row.show(goal, () => claim(goal), go && (() => go(goal))));
  }
}
