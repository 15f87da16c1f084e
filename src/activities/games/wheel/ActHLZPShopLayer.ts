/*
 * Sells goods for the wheel's tickets. `wheelShop` holds the tickets owned and the purchases made
 * so far, and a change to it refreshes the purse and rebuilds the offers from the shop table.
 * Purchases go through the till that `ShopWindow` provides, and refusals become tips.
 */
import { res } from '@/core/res';
import { itemsOf, tripleOf } from '@/core/rewards';
import { tableRows } from '@/core/tables';
import { says, showError } from '@/ui/feedback';
import { closing } from '@/ui/kit/refusals';
import { GAINED } from '@/ui/rewards';
import { firstArt, screen, UI_Name_ActionHLZP_SHOP } from '@/ui/screens';
import { TABLE } from '../art';
import { CMD_ACT_HLZP_SHOP_BUY, CMD_ACT_HLZP_SHOP_INFO } from '../messages';
import { notBegun } from '../playing';
import { WHEEL_TICKET } from '../rules';
import { wheelShop } from '../state';
import { TEXT_ZHXY_ERROR_2, TEXT_ZHXY_SHOP_GET_ERROR_2 } from '../texts';
import { ShopWindow } from '../windows';

declare module '@/ui/screens' {
  interface Screens {
    ActHLZPShopLayer: ActHLZPShopLayer;
  }
}

/** Goods for the wheel's tickets. */
export class ActHLZPShopLayer extends ShopWindow {
  protected override get details() {
    return [this.purse.lab_num, ...this.lst_item.list.cells.flatMap(({ btn_get, lab_limit }) => [btn_get, lab_limit])];
  }

  override init() {
    const closed = closing(this, notBegun);
    // `limit` and `noItems` are refusals from the server, worded here for the shop.
    const answers = {
      ...GAINED,
      closed,
      limit: says(TEXT_ZHXY_SHOP_GET_ERROR_2),
      noItems: says(TEXT_ZHXY_ERROR_2),
    };
    this.watch(wheelShop, (info) => {
      // The purse and the costs below are made by the same `itemsOf` with the same ticket, so what
      // is owned and what is asked for are in one unit.
      this.purse.show(itemsOf(WHEEL_TICKET, info?.itemcount ?? 0));
      // In this table `condition` is the purchase limit, unlike in the table of boxes, where it is
      // a number of spins. `used` is undefined for a row that the info does not mention.
      const offers = tableRows(res.Json.JSON_act_actturntableshop).map((row) => ({
        id: row.id,
        goods: tripleOf(row, 'reward'),
        costs: [itemsOf(WHEEL_TICKET, row.costnum)],
        limit: row.condition,
        used: info?.shop?.[row.id],
      }));
      this.lst_item.show(offers, ({ id }) => this.till.ask(CMD_ACT_HLZP_SHOP_BUY, { id }, answers));
    });
    // Asked for after the watcher is set, which then draws whatever the reply brings.
    this.keepAskingFor(CMD_ACT_HLZP_SHOP_INFO, {}, { failed: showError, closed });
  }
}
screen(UI_Name_ActionHLZP_SHOP, ActHLZPShopLayer);
firstArt(UI_Name_ActionHLZP_SHOP, () => [TABLE.shop]);
