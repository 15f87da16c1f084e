import { TEXT_TASK_REWARD } from '@/core/texts';
import { Box, Label, List, Picture } from '@/engine';
import { Bar } from '@/ui/kit/Bar';
import { Board, backdrop } from '@/ui/kit/Board';
import { ClaimButton } from '@/ui/kit/ClaimButton';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { TabBar } from '@/ui/kit/TabBar';
import { RewardLine } from '@/ui/rewards';
import { Dialog } from '@/ui/screens';
import type { Goal } from './goals';
import { TEXT_TASK_TABS } from './texts';

const WELL = { x: 40, y: 329, width: 560, height: 500 };
const LIST = { x: 50, y: 335, width: 540, height: 487 };
const BOTTOM_BAR = { x: 40, y: 837, width: 560, height: 92 };
/** The list takes the bottom bar's room when there is none. */
const BOTTOM_ROOM = 100;

/** Combat power runs to ten digits on either side of the slash. */
const BAR = { width: 128, perDigit: 11.5 };

class GoalRow extends Box {
  readonly img_bg = this.add(new Picture('tongyong/card.png', { y: 7, width: 540, height: 89 }));
  readonly lab_name = this.add(new Label('', { ...LOOK.row, x: 20, y: 22, width: 248 }));
  readonly lab_1 = this.add(new Label(TEXT_TASK_REWARD, { ...LOOK.note, bold: true, x: 20, y: 60 }));
  readonly lst_reward = this.add(new RewardLine({ x: 71, y: 69, width: 310 }));
  readonly pro_task = this.add(new Bar('gold', { x: 520, y: 16, width: BAR.width, height: 20, anchor: [1, 0] }));
  readonly lab_pro = this.pro_task.lab_text;
  readonly btn_get = this.add(new ClaimButton({ x: 456, y: 65, height: 42 }));
  readonly lab_btn = this.btn_get.lab_text;

  show(
    { id, kind, text, rewards, progress, target, state }: Goal,
    claim: (id: number) => void,
    go?: (kind: number) => void,
  ) {
    this.img_bg.skin = state === 'claimable' ? 'tongyong/card_lit.png' : 'tongyong/card.png';
    this.lab_name.text = text;
    this.lst_reward.show(rewards);
    this.pro_task.tone = state === 'unfinished' ? 'gold' : 'green';
    this.pro_task.show(progress, target);
    this.pro_task.width = Math.max(BAR.width, this.pro_task.text.length * BAR.perDigit);
    this.btn_get.show(state, () => claim(id), go && (() => go(kind)));
  }
}

class BottomBar extends Picture {
  readonly img_chest = this.add(
    new Picture('tongyong/hd_tequanbaoxiang.png', { x: 52, y: 46, width: 76, anchor: 0.5 }),
  );
  readonly lab_name = this.add(new Label('', { ...LOOK.light, x: 102, y: 17, width: 300 }));
  readonly lst_reward = this.add(new RewardLine({ x: 100, y: 64, look: { ...LOOK.light, color: COLOR.gold } }));
  readonly btn_get = this.add(new ClaimButton({ x: 474, y: 45, height: 50 }));
  readonly lab_get = this.btn_get.lab_text;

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
  readonly img_lstbg = this.add(new Picture('tongyong/well.png', WELL));
  readonly lst_task = this.add(new List(() => new GoalRow({ width: 540, height: 105 }), { ...LIST, gapY: -10 }));
  readonly img_bot = this.add(new BottomBar('tongyong/plate.png', { ...BOTTOM_BAR, visible: false }));

  protected showBottomBar(shown: boolean) {
    this.img_bot.visible = shown;
    this.img_lstbg.height = WELL.height + (shown ? 0 : BOTTOM_ROOM);
    this.lst_task.height = LIST.height + (shown ? 0 : BOTTOM_ROOM);
  }
}
