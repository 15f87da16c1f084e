// The dialogs that sell attempts for the rebellion, the talisman plunder and the warlords' contest.
import { duobaocishugoumaijiage, fuwenqiangduogoumaicishujiage, panluancishujiage } from '@/core/formulas/limits';
import { PRIVILEGE } from '@/core/privileges';
import { vipLimit } from '@/session';
import type { State } from '@/session/state';
import { BuyAttemptsDialog } from '@/ui/kit/BuyAttemptsDialog';
import { screen, UI_Name_LfqdAddTimes, UI_Name_PDPL_AddTimes, UI_Name_QXZL_AddTimes } from '@/ui/screens';

declare module '@/ui/screens' {
  interface Screens {
    PdplAddTimesLayer: PdplAddTimesLayer;
    LfqdAddTimesLayer: LfqdAddTimesLayer;
    QxzlAddTimesLayer: QxzlAddTimesLayer;
  }
}

/** The screen that opens one of these dialogs. */
export interface AttemptsSeller {
  /** The event's state, to which the reply to a purchase is applied. */
  readonly record: Pick<State<{ chances: number; buyed: number } | undefined>, 'get' | 'watch'>;
  /**
   * The opener sends the purchase; the dialog only hands over the chosen count.
   */
  sendBuyTimeCmd(count: number): void;
}

/**
 * Turns an event's record into an offer of attempts; a subclass supplies only the privilege that
 * limits the purchases and the price.
 */
abstract class EventAddTimes extends BuyAttemptsDialog {
  protected abstract readonly allowance: PRIVILEGE;
  protected abstract readonly price: number;

  override init(opener: AttemptsSeller) {
    this.offer({
      state: opener.record,
      // With a limit of 5 and 2 bought today, 3 more can be bought. Before there is a record, both
      // numbers count as 0 and the whole limit is open.
      attempts: (record) => {
        const { chances = 0, buyed = 0 } = record ?? {};
        return { held: chances, boughtToday: buyed, canBuy: vipLimit(this.allowance) - buyed };
      },
      // One price for every attempt, however many were bought. It is read inside a closure because
      // subclass fields are set only after the base constructor has run.
      priceOf: () => this.price,
      buy: (count) => opener.sendBuyTimeCmd(count),
      start: 0,
    });
  }
}

export class PdplAddTimesLayer extends EventAddTimes {
  protected readonly allowance = PRIVILEGE.rebellionFights;
  /**
   * Worked out once, when the dialog is constructed; the same holds for the other two.
   */
  protected readonly price = panluancishujiage();
}

export class LfqdAddTimesLayer extends EventAddTimes {
  protected readonly allowance = PRIVILEGE.talismanPlunders;
  protected readonly price = fuwenqiangduogoumaicishujiage();
}

export class QxzlAddTimesLayer extends EventAddTimes {
  protected readonly allowance = PRIVILEGE.warlordsFights;
  protected readonly price = duobaocishugoumaijiage();
}

// These calls run when the module is loaded, so it must be imported before any of the three
// dialogs can be opened by name.
screen(UI_Name_PDPL_AddTimes, PdplAddTimesLayer);
screen(UI_Name_LfqdAddTimes, LfqdAddTimesLayer);
screen(UI_Name_QXZL_AddTimes, QxzlAddTimesLayer);
