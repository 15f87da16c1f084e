/*
 * Shows the next stage-rush package, with its contents, the stages still to go and one button that
 * either claims it or leads to the fight. init asks for the state and watches both the current
 * stage and the stored claims; a change in either runs showUI, which redraws everything from
 * currentRush. A successful claim is not handled in the class: the stored claims are renewed
 * elsewhere, which brings showUI round again, and the listener at the end shows the rewards.
 */
import { rewardsOf } from '@/core/rewards';
import {
  TEXT_ACTION_DWSY_CMD4,
  TEXT_GANG_CONTRIBUTE_GET_ERROR_1,
  TEXT_GANG_CONTRIBUTE_GET_ERROR_2,
} from '@/core/texts';
import { Box, Label, Picture } from '@/engine';
import { gameData } from '@/session';
import { listen } from '@/session/line';
import { says, showError, showTipLayer } from '@/ui/feedback';
import { Bar } from '@/ui/kit/Bar';
import { Board, backdrop } from '@/ui/kit/Board';
import { TextButton } from '@/ui/kit/buttons';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { turningLight } from '@/ui/kit/popupParts';
import { RewardStrip, showRewardLayer } from '@/ui/rewards';
import { Dialog, screen, UI_Name_CGJL } from '@/ui/screens';
import { openPVE } from '../controls';
import { CMD_ACT_CGLB, STAGE_RUSH_INFO } from './messages';
import { currentRush } from './state';
import * as texts from './texts';

declare module '@/ui/screens' {
  interface Screens {
    CGJLLayer: CGJLLayer;
  }
}

/**
 * Common to the three parts of one sentence. The number has a fixed box from 162 to 230, just
 * before the words at 234, so one digit or two do not shift them.
 */
const WORDS = { ...LOOK.menu, size: 30, y: 212, anchor: [0, 0.5] } as const;

/** The next stage-rush package, and how far it is. */
export class CGJLLayer extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(new Board({ x: 30, y: 240, width: 580, height: 652, title: texts.TEXT_CGJL_TITLE }));
  readonly btn_close = this.board.btn_close;
  private readonly shrine = this.board.add(
    new Picture('tongyong/lacquer.png', { x: 34, y: 54, width: 512, height: 256 }),
  );
  /**
   * Clipped, so that the turning light does not spill over the edge of the shrine.
   */
  private readonly glow = this.shrine.add(new Box({ x: 4, y: 4, width: 504, height: 248 }).clip());
  readonly ani_light = this.glow.add(turningLight({ x: 252, y: 96, scale: 0.75, additive: true }));
  readonly img_chest = this.shrine.add(
    new Picture('eft_ui/tflb_baoxiang.png', { x: 256, y: 100, width: 150, anchor: 0.5 }),
  );
  readonly lab_1 = this.shrine.add(new Label(texts.TEXT_CGJL_LAB_1, { ...WORDS, x: 98 }));
  readonly lab_need = this.shrine.add(
    new Label('', { ...WORDS, size: 48, color: COLOR.yellow, x: 162, y: 209, width: 68, align: 'center' }),
  );
  readonly lab_2 = this.shrine.add(new Label(texts.TEXT_CGJL_LAB_2, { ...WORDS, x: 234 }));
  private readonly well = this.board.add(new Picture('tongyong/well.png', { x: 34, y: 320, width: 512, height: 158 }));
  readonly lst_item = this.well.add(
    new RewardStrip({ x: 8, y: 12, width: 496, gap: 36, caption: 'tagged', tooltip: false, shining: true }),
  );
  readonly lab_3 = this.board.add(new Label(texts.TEXT_CGJL_LAB_3, { ...LOOK.row, x: 48, y: 492, height: 30 }));
  readonly pro_task = this.board.add(new Bar('gold', { x: 166, y: 495, width: 366, height: 26 }));
  readonly lab_pro = this.pro_task.lab_text;
  /**
   * Grey and without words or action until the first showUI that has data.
   */
  readonly btn_get = this.board.add(new TextButton('', 'grey', { x: 290, y: 574, width: 220, height: 68 }));

  override init() {
    this.keepAskingFor(STAGE_RUSH_INFO, {});
    this.watchAll([gameData.map.curMap, gameData.cglbInfo], () => this.showUI());
  }

  showUI() {
    // Must be asked separately, since currentRush returns nothing both before the state has come
    // and after the last package. Only the second case may close the popup.
    if (!gameData.cglbInfo.get()) return;
    const rush = currentRush();
    if (!rush) return this.close();
    const { row, left, done, total } = rush;
    // left never falls below 0, so stages cleared beyond the goal still count as earned. With 20
    // of 10 done, left is 0 and the button offers the claim.
    const isEarned = left === 0;
    this.lst_item.show(rewardsOf(row));
    this.lab_need.text = left;
    this.img_chest.skin = isEarned ? 'eft_ui/tflb_baoxiang2.png' : 'eft_ui/tflb_baoxiang.png';
    this.pro_task.show(done, total);
    this.pro_task.tone = isEarned ? 'green' : 'gold';
    if (isEarned) this.btn_get.offer(texts.TEXT_CGJL_BTN_LAB_2, 'green', () => this.getReward(row.id), 'nothing');
    else this.btn_get.offer(texts.TEXT_CGJL_BTN_LAB_1, 'red', openPVE);
  }

  /**
   * Only the refusals are dealt with here. The id is that of the row drawn last, thus the package
   * after the highest one claimed.
   */
  private getReward(id: number) {
    this.ask(
      CMD_ACT_CGLB,
      { id },
      {
        failed: showError,
        claimed: says(TEXT_GANG_CONTRIBUTE_GET_ERROR_1),
        // The one refusal that also closes the popup, as there is nothing left to claim in it;
        // after the others it stays open.
        closed: () => {
          showTipLayer(TEXT_ACTION_DWSY_CMD4);
          this.close();
        },
        notYet: says(TEXT_GANG_CONTRIBUTE_GET_ERROR_2),
      },
    );
  }
}

screen(UI_Name_CGJL, CGJLLayer);

// Not among the screen's handlers: the last package has closed it by then.
listen(CMD_ACT_CGLB, { done: ({ rewards }) => showRewardLayer(rewards) });
