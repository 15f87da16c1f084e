/*
 * Previews the rewards in a box without granting them. init picks the row, either the one passed
 * in or that of the player's current city, then sets the headings by the mode and hands the row's
 * rewards to the strip. The row and the mode are chosen independently, so a caller with a row of
 * its own should pass the mode as well.
 */
import { REWARD_UI_TYPE } from '@/core/enums';
import { rewardsOf } from '@/core/rewards';
import { cityOfStage } from '@/core/stages';
import type { RewardSlots } from '@/core/tables';
import { TEXT_WORLD_REWARD_LAB_2 } from '@/core/texts';
import { Label, Picture } from '@/engine';
import { gameData } from '@/session';
import { Board, backdrop } from '@/ui/kit/Board';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { RewardStrip } from '@/ui/rewards';
import { Dialog, screen, UI_Name_WorldReward } from '@/ui/screens';
import { MountedPainting } from '../panels/parts';
import { cityRow } from '../stages';
import { TEXT_WORLD_REWARD_LAB_1 } from './texts';

declare module '@/ui/screens' {
  interface Screens {
    WorldRewardLayer: WorldRewardLayer;
  }
}

/**
 * The name is optional because it is read only for a tribute; other rows get a fixed heading.
 */
type Previewed = RewardSlots & { name?: string };

const HEADING = { ...LOOK.heading, size: 26, y: 232, height: 40 };

/** A look into a box: the current city's tribute, or the rewards of any table row. */
export class WorldRewardLayer extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(new Board({ x: 26, y: 300, width: 588, height: 474, title: 'word/gongfeng.png' }));
  readonly img_gate = this.board.add(new MountedPainting('res/ui/chenglou.png', { x: 34, y: 52, height: 170 }));
  readonly btn_close = this.board.btn_close;
  readonly lab_name = this.board.add(new Label('', { ...HEADING, x: 44 }));
  readonly lab_1 = this.board.add(new Label('', { ...HEADING, color: COLOR.faint, x: 544, anchor: [1, 0] }));
  private readonly well = this.board.add(new Picture('tongyong/well.png', { x: 34, y: 280, width: 520, height: 158 }));
  readonly lst_reward = this.well.add(new RewardStrip({ x: 8, y: 12, width: 504, caption: 'tagged', tooltip: false }));

  override init(previewed?: Previewed, mode: REWARD_UI_TYPE = REWARD_UI_TYPE.TYPE_WORLD) {
    const row = previewed ?? cityRow(cityOfStage(gameData.map.curMap.get()));
    // Without a row there is nothing to show, so the dialog goes before any tap handler is bound.
    if (!row) return this.destroy();
    this.closeOnTap(this.imgbg);
    const isTribute = mode === REWARD_UI_TYPE.TYPE_WORLD;
    // The board is built with the tribute's title, which is replaced only for the other modes.
    if (!isTribute) this.board.title = 'word/jiangli.png';
    this.lab_name.text = isTribute ? (row.name ?? '') : TEXT_WORLD_REWARD_LAB_2;
    this.lab_1.text = isTribute ? TEXT_WORLD_REWARD_LAB_1 : '';
    // Empty slots are dropped on the way: reward types 2, 0 and 5 give two cells, not three.
    this.lst_reward.show(rewardsOf(row));
  }
}

screen(UI_Name_WorldReward, WorldRewardLayer);
