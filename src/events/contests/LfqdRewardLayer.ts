/*
 * Shows one plunder milestone at a time with its progress, its rewards and a button to claim it.
 * The watcher on milestones picks the first unclaimed row and passes it to show, which enables the
 * button once the target is reached. A claim only displays the rewards it got; the popup moves on
 * to the next row when the milestones state changes, not from the reply handler here.
 */
import { format } from '@/core/format';
import { rewardsOf } from '@/core/rewards';
import { TEXT_ACTION_DWSY_CMD3, TEXT_FUNCTION_RECEIVE } from '@/core/texts';
import { Label, Picture } from '@/engine';
import { says, showError } from '@/ui/feedback';
import { Bar } from '@/ui/kit/Bar';
import { Board, backdrop } from '@/ui/kit/Board';
import { TextButton } from '@/ui/kit/buttons';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { REFUSAL } from '@/ui/kit/refusals';
import { RewardStrip, showRewardLayer } from '@/ui/rewards';
import { Dialog, screen, UI_Name_LfqdReward } from '@/ui/screens';
import { TREASURY } from './art';
import { CMD_LFQD_REWARD_GET, CMD_LFQD_REWARD_INFO } from './messages';
import { type MilestoneRow, milestoneRows, targetOf } from './rules';
import { milestones } from './state';
import { TEXT_LFQD_REWARD_TITLE } from './texts';

declare module '@/ui/screens' {
  interface Screens {
    LfqdRewardLayer: LfqdRewardLayer;
  }
}

/** The first milestone of the plunder that is not claimed yet. After them all there is only a stamp. */
export class LfqdRewardLayer extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(
    new Board({ x: 28, y: 210, width: 584, height: 760, title: TEXT_LFQD_REWARD_TITLE, painting: TREASURY }),
  );
  private readonly plate = this.add(new Picture('tongyong/xiaodi2.png', { x: 66, y: 596, width: 508, height: 136 }));
  readonly lab_name = this.plate.add(
    new Label('', { ...LOOK.menu, size: 32, color: COLOR.gold, x: 28, y: 14, height: 44 }),
  );
  readonly lab_des = this.plate.add(new Label('', { ...LOOK.light, x: 28, y: 60, width: 300, height: 30 }));
  /**
   * The current count is anchored at its right end and the target at its left, 2 units apart, so
   * the two read as one fraction such as 3/5 however many digits each has.
   */
  readonly lab_cur = this.plate.add(new Label('', { ...LOOK.scene, size: 34, x: 414, y: 68, anchor: [1, 0.5] }));
  readonly lab_max = this.plate.add(new Label('', { ...LOOK.light, size: 25, x: 416, y: 72, anchor: [0, 0.5] }));
  readonly pro_done = this.plate.add(new Bar('gold', { x: 28, y: 98, width: 452, height: 20 }));
  readonly img_claimed = this.plate.add(
    new Picture('word/weidachengtu2.png', { x: 280, y: 68, anchor: 0.5, visible: false }),
  );
  readonly lst_reward = this.add(new RewardStrip({ x: 50, y: 738, width: 540, caption: 'tagged' }));
  readonly btn_get = this.add(new TextButton(TEXT_FUNCTION_RECEIVE, 'grey', { x: 320, y: 908, width: 200 }));

  override init() {
    this.forget(milestones);
    this.watch(milestones, (known) => {
      if (!known) return;
      // The order of milestoneRows decides what comes first. With rows 1, 2, 3 and claimed ids 1
      // and 3, row 2 is shown, even though a later one is already claimed.
      const next = milestoneRows().find(({ id }) => !known.claimed.includes(id));
      this.pro_done.visible = next !== undefined;
      this.img_claimed.visible = !next;
      // A milestone without a progress entry counts as 0 done. When no row is left the button is
      // offered without an action and the stamp stands in for the bar.
      if (next) this.show(next, known.progress[next.id]?.value ?? 0);
      else this.btn_get.offer(TEXT_FUNCTION_RECEIVE, 'green');
    });
    this.keepAskingFor(CMD_LFQD_REWARD_INFO, {}, { failed: showError });
  }

  /**
   * With 3 done of 5 the bar is set to 0.6, the count takes the alarm colour and the button has no
   * action. From 5 on the count turns jade and the button claims this row.
   */
  private show(row: MilestoneRow, done: number) {
    const target = targetOf(row);
    this.lab_name.text = row.name;
    this.lab_des.text = format(row.description, target);
    this.lab_cur.text = done;
    this.lab_cur.color = done >= target ? COLOR.jade : COLOR.alarm;
    this.lab_max.text = `/${target}`;
    this.pro_done.value = done / target;
    this.lst_reward.show(rewardsOf(row));
    // The row is bound into the action, so a tap claims the milestone that was on display when the
    // button was offered.
    this.btn_get.offer(TEXT_FUNCTION_RECEIVE, 'green', done >= target ? () => this.claim(row) : undefined, 'nothing');
  }

  /**
   * The reply may come without rewards; an empty list is then shown in their place.
   */
  private claim({ id }: MilestoneRow) {
    const refusals = { failed: showError, notYet: REFUSAL.notYet, claimed: says(TEXT_ACTION_DWSY_CMD3) };
    this.ask(CMD_LFQD_REWARD_GET, { id }, { ...refusals, done: ({ rewards }) => showRewardLayer(rewards ?? []) });
  }
}

screen(UI_Name_LfqdReward, LfqdRewardLayer);
