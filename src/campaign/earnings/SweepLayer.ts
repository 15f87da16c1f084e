/*
 * Lets the player collect hours of income at once, free or for diamonds. `init` asks the server
 * for the state of the day, and `updateUI` paints that answer as well as the one to each sweep, so
 * the price is never worked out here. The info on display is also what the button hands to
 * `sendSweep`, which turns away a tap that is over the limit or too dear before the server is
 * asked.
 */
import { ACTIONLAYER_TYPE, ACTIONLIST_TYPE } from '@/core/activityKinds';
import { format } from '@/core/format';
import { Box, Digits, Label, Picture } from '@/engine';
import { gameData, getDiamondNum } from '@/session';
import { NORMAL_NUM } from '@/ui/displayConstants';
import { says, showError, showTipLayer } from '@/ui/feedback';
import { Board, backdrop } from '@/ui/kit/Board';
import { getVipSkin } from '@/ui/kit/badges';
import { btnAddClick, TextButton } from '@/ui/kit/buttons';
import { LOOK } from '@/ui/kit/looks';
import { goTo } from '@/ui/kit/navigation';
import { addRedDot } from '@/ui/kit/redDot';
import { TEXT_BUTTON_GO } from '@/ui/kit/texts';
import { COMMON_REFUSALS, setFotColor, showBuyDiamond, showFloatRewardLayer } from '@/ui/rewards';
import { Dialog, screen, UI_Name_ActionBg, UI_Name_Sweep } from '@/ui/screens';
import { EarningsSheet } from './EarningsSheet';
import { SWEEP, SWEEP_INFO, type SweepInfo } from './messages';
import * as texts from './texts';

declare module '@/ui/screens' {
  interface Screens {
    SweepLayer: SweepLayer;
  }
}

/** How far the button's words make way for a price. */
const CAPTION_LIFT = 14;

/** Six hours of income at once. The server decides how often, and at what price. */
export class SweepLayer extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(new Board({ x: 26, y: 220, width: 588, height: 716, title: 'word/dandousaodang.png' }));
  readonly btn_close = this.board.btn_close;
  private readonly band = this.board.add(new Picture('tongyong/hongdi.png', { x: 34, y: 54, width: 520, height: 48 }));
  readonly img_caption = this.band.add(new Picture('word/6xiaoshijiangli.png', { x: 260, y: 24, anchor: 0.5 }));
  readonly sheet = this.board.add(new EarningsSheet({ x: 34, y: 112 }));
  readonly lab_1 = this.sheet.caption('added', texts.TEXT_SWEEP_LAB_1);
  readonly lab_2 = this.sheet.caption('goods', texts.TEXT_SWEEP_LAB_2);
  readonly lab_4 = this.sheet.caption('exp', texts.TEXT_SWEEP_LAB_4);
  readonly lab_5 = this.sheet.caption('bonuses', texts.TEXT_SWEEP_LAB_5);
  readonly btn_yue = this.sheet.add(new TextButton(TEXT_BUTTON_GO, 'red', { x: 450, y: 168, width: 104, height: 50 }));
  readonly img_vip = this.board.add(new Picture('', { x: 170, y: 560, anchor: [1, 0.5] }));
  readonly lab_3 = this.board.add(new Label('', { ...LOOK.value, x: 180, y: 560, anchor: [0, 0.5] }));
  /**
   * Hidden until the first answer, because neither the price nor the number of sweeps left is
   * known before.
   */
  readonly btn_sweep = this.board.add(
    new TextButton('', 'gold', { x: 294, y: 634, width: 230, height: 84, look: { size: 30 }, visible: false }),
  );
  readonly lab_sweep = this.btn_sweep.lab_text;
  readonly img_price = this.btn_sweep.add(new Box({ x: 112, y: 58 }));
  readonly img_diamond = this.img_price.add(new Picture('tongyong/yuanbao.png', { width: 32, anchor: [1, 0.5] }));
  readonly fot_price = this.img_price.add(new Digits(NORMAL_NUM, { x: 2, anchor: [0, 0.5] }));
  readonly img_red = addRedDot(this.btn_sweep);

  /**
   * The parts of the sheet whose look depends on the server's answer. The other two cards are not
   * listed, as the sheet hides them itself until `show`.
   */
  protected override get details() {
    const { fot_exp, fot_add, img_xz } = this.sheet;
    return [fot_exp, fot_add, img_xz];
  }

  override init() {
    btnAddClick(this.btn_yue, () => goTo(UI_Name_ActionBg, ACTIONLAYER_TYPE.TYPE_ACTION, ACTIONLIST_TYPE.TYPE_月卡));
    this.img_vip.skin = getVipSkin();
    // The dot marks that no sweep has been made yet, and follows the session's count while the
    // popup is open.
    this.watch(gameData.game.sweepNum, (used) => {
      this.img_red.visible = used <= 0;
    });
    // Asks repeatedly instead of once, so that a popup left open past midnight gets the new day's
    // sweeps.
    this.keepAskingFor(SWEEP_INFO, {}, { done: ({ info }) => this.updateUI(info), failed: showError });
  }

  private updateUI(info: SweepInfo) {
    const { sum, used, nextcost } = info;
    const isFree = nextcost === 0;
    this.sheet.show(info.preview, info);
    // Names the allowance and what is left of it: 3 allowed and 1 used reads as 3 and 2.
    this.lab_3.text = format(texts.TEXT_SWEEP_LAB_3, sum, sum - used);
    this.lab_sweep.text = texts.TEXT_SWEEP_BTN_LAB[isFree ? 0 : 1];
    // The words rise by 14 only when a price needs the room beneath them.
    this.lab_sweep.y = isFree ? 0 : -CAPTION_LIFT;
    this.img_price.visible = !isFree;
    this.fot_price.value = nextcost;
    setFotColor(this.fot_price, nextcost, getDiamondNum());
    // Grey is only a look: the button still takes the tap, and `sendSweep` then says that the
    // limit is reached.
    this.btn_sweep.tone = used < sum ? 'gold' : 'grey';
    this.btn_sweep.visible = true;
    // Bound anew with every answer, so that a tap acts on the info now shown. A handler left over
    // from a free sweep would still hold a price of 0.
    btnAddClick(this.btn_sweep, () => this.sendSweep(info), 'once');
  }

  private sendSweep({ sum, used, nextcost }: SweepInfo) {
    // Comes before the price, so that a player with no sweeps left is not sent to buy diamonds for
    // nothing.
    if (used >= sum) return showTipLayer(texts.TEXT_SWEEP_ERROR_1);
    // Having exactly the price is enough: 50 diamonds pay for 50, while 49 open the offer to buy
    // more.
    if (nextcost > getDiamondNum()) return showBuyDiamond();
    // Only `done` repaints, so a refusal leaves the popup as it was. `limit` repeats the words of
    // the check above, for when the server counts differently from the info shown here.
    this.ask(
      SWEEP,
      {},
      {
        done: ({ info, rewards }) => {
          this.updateUI(info);
          showFloatRewardLayer(rewards);
        },
        ...COMMON_REFUSALS,
        limit: says(texts.TEXT_SWEEP_ERROR_1),
      },
    );
  }
}

screen(UI_Name_Sweep, SweepLayer);
