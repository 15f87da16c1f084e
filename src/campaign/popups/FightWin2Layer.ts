/*
 * Shows what a won stage has paid and closes on a tap or after three seconds. init works out the
 * rewards, hides the panel if there are none, and otherwise narrows the list to the number of
 * cells before filling it. The ribbon and the title are added to the layer and not to the panel,
 * so they stay in view even without loot.
 */
import { rewardsOf } from '@/core/rewards';
import type { StageRow } from '@/core/stages';
import { clock, FrameAnimation, Label, List, Picture } from '@/engine';
import { backdrop } from '@/ui/kit/Board';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { turningLight } from '@/ui/kit/popupParts';
import { RewardCell } from '@/ui/rewards';
import { Dialog, screen, UI_Name_FightWin2 } from '@/ui/screens';
import { TEXT_FIGHT_WIN_CHEER, TEXT_FIGHT_WIN_LOOT } from '../texts';

declare module '@/ui/screens' {
  interface Screens {
    FightWin2Layer: FightWin2Layer;
  }
}

const SHOWN_MS = 3000;
const COLUMNS = 4;
const CELL = { width: 112, height: 118 };
/**
 * Shared by the bubble and its words, which keeps both on one centre. The words are a sibling of
 * the bubble, not a child, so its mirroring scale does not turn them round.
 */
const BUBBLE = { x: 226, y: 312, anchor: 0.5 };
const GAP = { gapX: 12, gapY: 20 };

const lootCell = () => new RewardCell({ ...CELL, caption: 'plain', tooltip: false });

/** The loot of a won stage, shown while the idle battle goes on. */
export class FightWin2Layer extends Dialog {
  override readonly isFestive = true;
  override readonly imgbg = this.add(backdrop());
  readonly ani_light = this.add(turningLight({ x: 320, y: 430 }));
  readonly ani_hero = this.add(
    new FrameAnimation('res/ani/hero/daqiao.ani', { x: 430, y: 452, scale: 1.5, play: 'ani_stand' }),
  );
  readonly img_bubble = this.add(
    new Picture('herotalk/ui_qipao2.png', { ...BUBBLE, width: 180, height: 84, scale: [-1, 1] }),
  );
  readonly lab_cheer = this.add(new Label(TEXT_FIGHT_WIN_CHEER, { ...LOOK.row, ...BUBBLE }));
  private readonly panel = this.add(new Picture('tongyong/xiaodi2.png', { x: 50, y: 460, width: 540, height: 256 }));
  readonly img_ribbon = this.add(new Picture('tongyong/shenglidiban1.png', { x: 320, y: 462, anchor: 0.5 }));
  readonly img_title = this.add(new Picture('word/zhanlingjudian.png', { x: 320, y: 458, anchor: 0.5 }));
  readonly rule = this.panel.add(
    new Picture('tongyong/heidi1.png', { x: 270, y: 76, width: 400, height: 38, anchor: 0.5 }),
  );
  readonly lab_name = this.panel.add(
    new Label(TEXT_FIGHT_WIN_LOOT, { ...LOOK.menu, color: COLOR.gold, x: 270, y: 76, anchor: 0.5 }),
  );
  readonly lst_reward = this.panel.add(
    new List(lootCell, {
      ...GAP,
      x: 270,
      y: 108,
      width: 492,
      height: 126,
      anchor: [0.5, 0],
      columns: COLUMNS,
      padding: 4,
    }),
  );

  /**
   * Meant to run once for each layer, because the width is reduced from its current value.
   */
  override init(stage: StageRow) {
    this.closeOnTap();
    clock.once(this, SHOWN_MS, this.close);
    const rewards = rewardsOf(stage);
    this.panel.visible = rewards.length > 0;
    // A short row stays in the middle.
    this.lst_reward.width -= Math.max(0, COLUMNS - rewards.length) * (CELL.width + GAP.gapX);
    this.lst_reward.fill(rewards, (cell, reward) => cell.show(reward));
  }
}

screen(UI_Name_FightWin2, FightWin2Layer);
