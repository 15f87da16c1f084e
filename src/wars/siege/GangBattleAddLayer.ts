/*
 * Lets the player buy alliance funds with diamonds in steps of FUNDS_STEP. The stepper's count is
 * the only input: the amount, the price on the button and the warning about a full treasury are
 * all worked out from it anew on each change. Pressing the button sends that amount as one
 * request, and the answer decides which message appears and whether the dialog goes away. The
 * treasury and its ceiling come from ownGang(), which is read at each use and not kept here.
 */
import { SCENE } from '@/alliance/art';
import { ownGang } from '@/alliance/state';
import { TEXT_GANG_CONTRIBUTE_LAB_5 } from '@/alliance/texts';
import { formatNum } from '@/core/format';
import { TEXT_ARENA_SUC, TEXT_GANG_NO_RIGHT } from '@/core/texts';
import { Label, Picture } from '@/engine';
import { gameData } from '@/session';
import { says, showError } from '@/ui/feedback';
import { Board, backdrop } from '@/ui/kit/Board';
import { btnAddClick } from '@/ui/kit/buttons';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { PriceButton } from '@/ui/kit/PriceButton';
import { closing } from '@/ui/kit/refusals';
import { Stepper } from '@/ui/kit/Stepper';
import { TEXT_ARENA_BUY_TIMES_LAB_4 } from '@/ui/kit/texts';
import { showBuyDiamond } from '@/ui/rewards';
import { Dialog, firstArt, screen, UI_Name_GangBattleAdd } from '@/ui/screens';
import { CMD_GANG_BATTLE_BUY, FUNDS_STEP } from './messages';
import { closingForOutsiders } from './parts';
import { priceOfFunds } from './rules';
import { TEXT_GANG_BATTLE_ADD_FULL, TEXT_GANG_BATTLE_ADD_TIP, TEXT_GANG_BATTLE_CITYDETAIL_LAB_6 } from './texts';

declare module '@/ui/screens' {
  interface Screens {
    GangBattleAddLayer: GangBattleAddLayer;
  }
}

/** Turns the player's diamonds into his alliance's funds. */
export class GangBattleAddLayer extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(
    new Board({ x: 12, y: 260, width: 616, height: 550, title: 'word/lm_zijin.png', painting: SCENE.donation }),
  );
  private readonly strip = this.add(new Picture('tongyong/lacquer.png', { x: 34, y: 520, width: 572, height: 64 }));
  readonly lab_tip = this.strip.add(
    new Label(TEXT_GANG_BATTLE_ADD_TIP, { ...LOOK.light, size: 23, x: 286, y: 32, anchor: 0.5 }),
  );
  readonly stepper = this.add(new Stepper({ x: 320, y: 640 }));
  readonly lab_funds = this.add(new Label('', { ...LOOK.row, size: 20, x: 204, y: 686, anchor: 0.5 }));
  readonly lab_limit = this.add(new Label('', { ...LOOK.row, size: 20, x: 436, y: 686, anchor: 0.5 }));
  readonly btn_buy = this.add(new PriceButton(TEXT_ARENA_BUY_TIMES_LAB_4, 'gold', { x: 320, y: 746, width: 260 }));

  private get funds() {
    return this.stepper.count * FUNDS_STEP;
  }

  /** The treasury holds no more than its grade allows, so the server may refuse what lies beyond. */
  private get isTooMuch() {
    const own = ownGang();
    // Missing money counts as 0, and filling the treasury exactly is still allowed: with 900 held
    // and a capitalmax of 1000, adding 100 passes and adding 200 is too much.
    return own !== undefined && (own.gang.money ?? 0) + this.funds > own.grade.capitalmax;
  }

  override init() {
    // Only whole steps can be bought, hence the floor: 25 diamonds at 10 a step give a limit of 2.
    // The balance is read once here, so diamonds gained while the dialog is open do not raise the
    // limit.
    this.stepper.limit(Math.floor(gameData.game.diamondNum.get() / priceOfFunds(FUNDS_STEP)));
    this.stepper.onChange = () => this.updateNum();
    // The labels start out empty, so they are filled once by hand without waiting for the first
    // change of the stepper.
    this.updateNum();
    // At a count of 0 the click does nothing, so no empty purchase is sent.
    btnAddClick(this.btn_buy, () => this.funds > 0 && this.buy());
  }

  private updateNum() {
    this.stepper.lab_count.text = formatNum(this.funds, 1);
    this.btn_buy.showPrice(priceOfFunds(this.funds));
    this.showTreasury();
  }

  private showTreasury() {
    const own = ownGang();
    // Without an alliance both labels keep the text they had.
    if (!own) return;
    this.lab_funds.text = TEXT_GANG_BATTLE_CITYDETAIL_LAB_6 + formatNum(own.gang.money, 1);
    const limit = TEXT_GANG_CONTRIBUTE_LAB_5 + formatNum(own.grade.capitalmax, 1);
    this.lab_limit.text = this.isTooMuch ? TEXT_GANG_BATTLE_ADD_FULL : limit;
    this.lab_limit.color = this.isTooMuch ? COLOR.loss : COLOR.text;
  }

  private buy() {
    // The answers are put together at the press, so the `limit` case is settled by the treasury as
    // known then: if it looked too full he is told so, otherwise the general error is shown. The
    // `noDiamonds` answer is not wrapped in `closing`, unlike the others listed here.
    this.ask(
      CMD_GANG_BATTLE_BUY,
      { funds: this.funds },
      {
        ...closingForOutsiders(this),
        done: closing(this, says(TEXT_ARENA_SUC)),
        failed: closing(this, showError),
        limit: closing(this, this.isTooMuch ? says(TEXT_GANG_BATTLE_ADD_FULL) : showError),
        noRight: closing(this, says(TEXT_GANG_NO_RIGHT)),
        noDiamonds: showBuyDiamond,
      },
    );
  }
}

screen(UI_Name_GangBattleAdd, GangBattleAddLayer);
firstArt(UI_Name_GangBattleAdd, () => [SCENE.donation]);
