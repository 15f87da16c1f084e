/*
 * Lays out the task dialog without asking or deciding anything: a board with two tabs, a list of
 * goals and a bar beneath it for one special goal. `TaskLayer` extends it, fills the list and the
 * bar, and calls `showBottomBar` to share the room between them.
 */
import { Label, Picture } from '@/engine';
import { Board, backdrop } from '@/ui/kit/Board';
import { ClaimButton } from '@/ui/kit/ClaimButton';
import { GoalList } from '@/ui/kit/GoalList';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { TabBar } from '@/ui/kit/TabBar';
import { RewardLine } from '@/ui/rewards';
import { Dialog } from '@/ui/screens';
import type { Goal } from './goals';
import { TEXT_TASK_TABS } from './texts';

const WELL = { x: 40, y: 329, width: 560, height: 500 };
/**
 * The well ends at 329 + 500 = 829, so 8 are left free above the bar. The bar ends at 837 + 92 =
 * 929, which is also where the list ends once it has grown by `BOTTOM_ROOM`.
 */
const BOTTOM_BAR = { x: 40, y: 837, width: 560, height: 92 };
/** The list takes the bottom bar's room when there is none. */
const BOTTOM_ROOM = 100;

class BottomBar extends Picture {
  readonly img_chest = this.add(
    new Picture('tongyong/hd_tequanbaoxiang.png', { x: 52, y: 46, width: 76, anchor: 0.5 }),
  );
  readonly lab_name = this.add(new Label('', { ...LOOK.light, x: 102, y: 17, width: 300 }));
  readonly lst_reward = this.add(new RewardLine({ x: 100, y: 64, look: { ...LOOK.light, color: COLOR.gold } }));
  readonly btn_get = this.add(new ClaimButton({ x: 474, y: 45, height: 50 }));
  readonly lab_get = this.btn_get.lab_text;

  /**
   * Progress is written as it comes, without a cap: 7 of 5 reads "(7/5)". The claim is handed in,
   * so the bar knows only the goal's id and state.
   */
  show({ id, text, rewards, progress, target, state }: Goal, claim: (id: number) => void) {
    this.lab_name.text = `${text} (${progress}/${target})`;
    this.lst_reward.show(rewards);
    this.btn_get.show(state, () => claim(id));
  }
}

export class TaskView extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(new Board({ x: 16, y: 232, width: 608, height: 724, title: 'word/meirirenwuzi.png' }));
  readonly btn_close = this.board.btn_close;
  readonly tab_page = this.add(new TabBar(TEXT_TASK_TABS, { x: 55, y: 279, width: 390 }));
  readonly img_redTask = this.tab_page.redDots[0];
  readonly img_redAch = this.tab_page.redDots[1];
  readonly lst_task = this.add(new GoalList({ ...WELL, compact: true }));
  readonly img_bot = this.add(new BottomBar('tongyong/plate.png', { ...BOTTOM_BAR, visible: false }));

  /**
   * The height is worked out from `WELL` each time, 500 with the bar and 600 without, so repeated
   * calls do not add up.
   */
  protected showBottomBar(shown: boolean) {
    this.img_bot.visible = shown;
    this.lst_task.height = WELL.height + (shown ? 0 : BOTTOM_ROOM);
  }
}
