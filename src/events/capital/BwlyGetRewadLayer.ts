/*
 * Shows the treasure for the player's side and lets a winner collect it once. The shared capital
 * record decides both the rewards listed and the state of the button, so a changed record redraws
 * them without a question to the server. Pressing the button sends the claim, whose answer closes
 * the dialog.
 */
import { silent } from '@/core/net';
import { Label, Picture } from '@/engine';
import { Board, backdrop } from '@/ui/kit/Board';
import { TextButton } from '@/ui/kit/buttons';
import { LOOK } from '@/ui/kit/looks';
import { RewardStrip, showRewardLayer } from '@/ui/rewards';
import { Dialog, screen, UI_Name_Bwly_GetReward } from '@/ui/screens';
import { VAULT } from './art';
import { CMD_BWLY_GETBOX } from './messages';
import { treasureOf } from './rules';
import { capital } from './state';
import { TEXT_BWLY_REWARD_BTN, TEXT_BWLY_REWARD_TIP, TEXT_BWLY_REWARD_TITLE } from './texts';

declare module '@/ui/screens' {
  interface Screens {
    BwlyGetRewardLayer: BwlyGetRewadLayer;
  }
}

/** The treasure of the player's side. The screen beneath it tells of refusals. */
class BwlyGetRewadLayer extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(
    new Board({ x: 60, y: 270, width: 520, height: 600, title: TEXT_BWLY_REWARD_TITLE, painting: VAULT }),
  );
  private readonly band = this.add(new Picture('tongyong/hongdi.png', { x: 82, y: 580, width: 476, height: 44 }));
  readonly lab_tip = this.band.add(new Label(TEXT_BWLY_REWARD_TIP, { ...LOOK.menu, x: 238, y: 22, anchor: 0.5 }));
  readonly lst_reward = this.add(new RewardStrip({ x: 90, y: 634, width: 460, caption: 'tagged' }));
  readonly btn_get = this.add(new TextButton('', 'grey', { x: 320, y: 806, width: 200 }));

  override init() {
    this.watch(capital, (event) => {
      // With no record yet, nothing counts as won, the list is empty and the button has no action.
      const hasWon = event?.canget === 1;
      // Counts as taken only after a win: canget 1 with getbox 0 offers the chest, canget 1 with
      // getbox 1 shows the second wording without an action, and canget 0 shows the first wording
      // without one.
      const isTaken = hasWon && event.getbox !== 0;
      this.lst_reward.show(event ? treasureOf(event.myforce) : []);
      this.btn_get.offer(
        TEXT_BWLY_REWARD_BTN[isTaken ? 1 : 0],
        'green',
        hasWon && !isTaken ? () => this.take() : undefined,
        'nothing',
      );
    });
  }

  private take() {
    // An arrow function keeps hold of the dialog, since done below is a method with a this of its
    // own.
    const close = () => this.close();
    this.ask(
      CMD_BWLY_GETBOX,
      {},
      {
        // Closes first, so that the rewards open after this dialog has begun to leave.
        done({ rewards }) {
          close();
          showRewardLayer(rewards);
        },
        closed: close,
        levelTooLow: close,
        other: silent,
      },
    );
  }
}

screen(UI_Name_Bwly_GetReward, BwlyGetRewadLayer);
