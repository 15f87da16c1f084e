/*
 * Offers one of two services in the same window, chosen by the mode passed to `init`: buying
 * insurance in a chosen number, or spending an item to ease the weakness. Both read `looting` and
 * send their request through the dialog. The purchase uses the stepper and button inherited from
 * `BuyAttemptsDialog`; the recovery hides those and puts a panel of its own in their place.
 */
import { zhanchangtoubaohuafei, zhanchangtoubaomeirishangxian } from '@/core/formulas/limits';
import { time2Str2 } from '@/core/timeFormat';
import { Box, Label } from '@/engine';
import { says, showError, showTipLayer } from '@/ui/feedback';
import { BuyAttemptsDialog } from '@/ui/kit/BuyAttemptsDialog';
import { btnAddClick } from '@/ui/kit/buttons';
import { Countdown } from '@/ui/kit/Countdown';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { PriceButton } from '@/ui/kit/PriceButton';
import { COMMON_REFUSALS, RewardCell } from '@/ui/rewards';
import { type Dialog, screen, UI_Name_LSZC_Protect } from '@/ui/screens';
import { CMD_LSZC_FIGHT_INSURE, CMD_LSZC_FIGHT_RECOVER } from './messages';
import { PROTECT_MODE } from './modes';
import { type Looting, looting } from './state';
import { REMEDY } from './tables';
import * as texts from './texts';

declare module '@/ui/screens' {
  interface Screens {
    LszcProtectLayer: LszcProtectLayer;
  }
}

/**
 * What the purchase needs to know of the player's insurances. With a daily limit of 10 and 3
 * bought today, 7 can still be bought. Before any state has come, both counts are 0 and the full
 * limit is open.
 */
const insurances = (standing: Looting | undefined) => {
  const { insure = 0, totalinsure = 0 } = standing ?? {};
  return { held: insure, boughtToday: totalinsure, canBuy: zhanchangtoubaomeirishangxian() - totalinsure };
};

/**
 * Rows lie at 474, 526 and 578. The `as const` keeps the anchor a pair; without it the type would
 * widen to an array of any length.
 */
const lineAt = (index: number) => ({ ...LOOK.row, y: 474 + 52 * index, x: 416, anchor: [0, 0.5] }) as const;

class RecoveryPanel extends Box {
  readonly cell = this.add(new RewardCell({ x: 122, y: 483 }));
  readonly lab_lv = this.add(new Label('', { ...lineAt(0), color: COLOR.cinnabar }));
  readonly lab_time = this.add(new Countdown(lineAt(1)));
  readonly lab_count2 = this.add(new Label('', { ...lineAt(2), width: 120 }));
  readonly btn_huifu = this.add(new PriceButton(texts.TEXT_LSZC_TBHF_LAB_6, 'gold', { x: 434, y: 686 }));

  constructor() {
    super({ name: 'img_xuruo' });
    this.cell.show(REMEDY);
    // The order of the captions must be that of the values above, since both take their height
    // from the same index. Captions end at 404, values begin at 416.
    [texts.TEXT_LSZC_TBHF_LAB_7, texts.TEXT_LSZC_TBHF_LAB_8, texts.TEXT_LSZC_TBHF_LAB_9].forEach((caption, index) => {
      this.add(new Label(caption, { ...lineAt(index), color: COLOR.faint, x: 404, anchor: [1, 0.5] }));
    });
  }

  show({ weak, weakitem, easesAt }: Looting) {
    this.lab_lv.text = weak;
    this.lab_time.until = easesAt;
    // With no time to count to, a zero duration is written into the countdown's label.
    if (easesAt === undefined) this.lab_time.text = time2Str2(0);
    this.lab_count2.text = weakitem;
    // The number of items held goes along, to be set against the price of one `REMEDY`.
    this.btn_huifu.showPrice(REMEDY, weakitem);
  }
}

/** Sells insurance against being looted, or eases the weakness for an item. */
export class LszcProtectLayer extends BuyAttemptsDialog {
  override init(parUI?: Dialog, uiType: PROTECT_MODE = PROTECT_MODE.insurance) {
    // If the battlefield has closed meanwhile, the dialog behind is of no use either and closes
    // too. It is optional, as this window can be opened without one.
    const notOpen = () => {
      showTipLayer(texts.TEXT_LSZC_RES_TIP);
      this.close();
      parUI?.close();
    };
    if (uiType === PROTECT_MODE.recovery) this.offerRecovery(notOpen);
    else this.offerInsurance(notOpen);
  }

  private offerInsurance(notOpen: () => void) {
    this.board.title = 'word/bt_toubao.png';
    this.add(new Label(texts.TEXT_LSZC_INSURANCE, { ...LOOK.row, color: COLOR.cinnabar, x: 320, y: 452, anchor: 0.5 }));
    this.lab_last.y = 476;
    this.stepper.y = 544;
    this.btn_buy.isExact = true;
    // The entries after the common refusals replace those of the same name.
    const answers = {
      done: says(texts.TEXT_LSZC_RES_TIP_1),
      ...COMMON_REFUSALS,
      closed: notOpen,
      limit: says(texts.TEXT_LSZC_TBHF_ERROR_3),
    };
    const buy = (num: number) => this.ask(CMD_LSZC_FIGHT_INSURE, { num }, answers);
    this.offer({ state: looting, attempts: insurances, priceOf: zhanchangtoubaohuafei, buy, start: 0 });
  }

  private offerRecovery(notOpen: () => void) {
    this.board.title = 'word/bt_jiasuhuifu.png';
    // Recovery has no number to choose, so the inherited controls give way to the panel's own
    // button.
    this.stepper.visible = this.btn_buy.visible = false;
    const panel = this.add(new RecoveryPanel());
    const answers = {
      done: says(texts.TEXT_LSZC_RES_TIP_2),
      failed: showError,
      closed: notOpen,
      notWeak: says(texts.TEXT_LSZC_TBHF_ERROR_1),
      noItems: says(texts.TEXT_LSZC_TBHF_ERROR_2),
    };
    btnAddClick(panel.btn_huifu, () => {
      // Without state, or with a weakness of 0, no request goes out. Should the state be behind,
      // the `notWeak` answer still tells the player.
      if (looting.get()?.weak) this.ask(CMD_LSZC_FIGHT_RECOVER, {}, answers);
    });
    // Empty state is skipped, so the panel keeps its last values.
    this.watch(looting, (standing) => standing && panel.show(standing));
  }
}
screen(UI_Name_LSZC_Protect, LszcProtectLayer);
