// The dialogs that sell attempts for the rebellion, the talisman plunder and the warlords' contest.
import { duobaocishugoumaijiage, fuwenqiangduogoumaicishujiage, panluancishujiage } from '@/core/formulas/limits';
import type { VipLimit } from '@/core/playerTables';
import { gameData } from '@/session';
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
  sendBuyTimeCmd(count: number): void;
}

/** How many more attempts the player's VIP level lets him buy today. */
export const buyableToday = (allowance: VipLimit, bought: number) =>
  (gameData.game.playerVipData.get()?.[allowance] ?? 0) - bought;

abstract class EventAddTimes extends BuyAttemptsDialog {
  protected abstract readonly allowance: VipLimit;
  protected abstract readonly price: number;

  override init(opener: AttemptsSeller) {
    this.offer({
      state: opener.record,
      attempts: (record) => {
        const { chances = 0, buyed = 0 } = record ?? {};
        return { held: chances, boughtToday: buyed, canBuy: buyableToday(this.allowance, buyed) };
      },
      priceOf: () => this.price,
      buy: (count) => opener.sendBuyTimeCmd(count),
      start: 0,
    });
  }
}

export class PdplAddTimesLayer extends EventAddTimes {
  protected readonly allowance = 'var15';
  protected readonly price = panluancishujiage();
}

export class LfqdAddTimesLayer extends EventAddTimes {
  protected readonly allowance = 'var16';
  protected readonly price = fuwenqiangduogoumaicishujiage();
}

export class QxzlAddTimesLayer extends EventAddTimes {
  protected readonly allowance = 'var17';
  protected readonly price = duobaocishugoumaijiage();
}

screen(UI_Name_PDPL_AddTimes, PdplAddTimesLayer);
screen(UI_Name_LfqdAddTimes, LfqdAddTimesLayer);
screen(UI_Name_QXZL_AddTimes, QxzlAddTimesLayer);
