/*
 * Shows the next chest for the kills, with its rewards and a button to claim it. All parts are
 * redrawn together whenever the rebellion state changes, so the popup keeps no state of its own. A
 * claim is passed on to the opener, which sends the request.
 */
import { format } from '@/core/format';
import { Label, Picture } from '@/engine';
import { Board, backdrop } from '@/ui/kit/Board';
import { ClaimButton } from '@/ui/kit/ClaimButton';
import { LOOK } from '@/ui/kit/looks';
import { RewardStrip } from '@/ui/rewards';
import { Dialog, screen, UI_Name_PDPL_BoxReward } from '@/ui/screens';
import { KillChest } from '../bosses/KillChest';
import { nextChest } from './rules';
import { rebellion } from './state';
import { TEXT_PDPL_BOXREWARD_BUTTON_LAB, TEXT_PDPL_BOXREWARD_LAB_1 } from './texts';

declare module '@/ui/screens' {
  interface Screens {
    PdplBoxRewardLayer: PdplBoxRewardLayer;
  }
}

/**
 * Taken apart by position, so the text list must keep the order not yet, claimable, claimed.
 */
const [notYet, claimable, claimed] = TEXT_PDPL_BOXREWARD_BUTTON_LAB;
const LOOKS = { notYet: 'locked', claimable: 'waiting', claimed: 'opened' } as const;

export class PdplBoxRewardLayer extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(new Board({ x: 44, y: 290, width: 552, height: 540, title: 'word/jiangli.png' }));
  readonly img_stage = this.add(new Picture('tongyong/lacquer.png', { x: 80, y: 344, width: 480, height: 216 }));
  readonly img_box = this.add(new KillChest({ x: 320, y: 428, scale: 1.1 }));
  readonly lab_des = this.add(new Label('', { ...LOOK.menu, size: 28, x: 320, y: 526, anchor: 0.5 }));
  readonly lst_reward = this.add(new RewardStrip({ x: 80, y: 572, width: 480, caption: 'tagged' }));
  readonly btn_get = this.add(
    new ClaimButton({ x: 320, y: 758, width: 200, height: 64, words: { notYet, claimable, claimed } }),
  );

  override init(opener: { claimChest(): void }) {
    this.watch(rebellion, (round) => {
      // There may be no round yet, or no further chest. Either way the text and the rewards are
      // emptied, and the state falls back to notYet, which shows a locked chest.
      const chest = round && nextChest(round);
      this.lab_des.text = chest ? format(TEXT_PDPL_BOXREWARD_LAB_1, chest.killnum) : '';
      this.lst_reward.show(chest?.rewards ?? []);
      const state = chest?.state ?? 'notYet';
      this.img_box.show(LOOKS[state]);
      this.btn_get.show(state, () => opener.claimChest());
    });
  }
}
screen(UI_Name_PDPL_BoxReward, PdplBoxRewardLayer);
