/*
 * Draws a list of goods paid for with one item, and redraws it whole whenever the rareSummon state
 * changes. The purse, the prices and the choice of goods by group all come from that state. A
 * purchase sends the row's id through the till; state.ts stores the info from the answer in
 * rareSummon, which brings fresh use counts here.
 */
import { itemsOf, tripleOf } from '@/core/rewards';
import { TEXT_ZHXY_ERROR_1 } from '@/core/texts';
import { says } from '@/ui/feedback';
import { GAINED } from '@/ui/rewards';
import { screen, UI_Name_ActionZHXYShop } from '@/ui/screens';
import { CMD_ACT_ZHXY_EXCHANGE } from '../messages';
import { leaving } from '../playing';
import { rareGoods } from '../rules';
import { rareSummon } from '../state';
import { TEXT_ZHXY_ERROR_2, TEXT_ZHXY_ERROR_3, TEXT_ZHXY_SHOP_LAB_2 } from '../texts';
import { ShopWindow } from '../windows';

declare module '@/ui/screens' {
  interface Screens {
    ActLuckyDrawShopLayer: ActLuckyDrawShopLayer;
  }
}

const ANSWERS = {
  ...GAINED,
  closed: leaving(says(TEXT_ZHXY_ERROR_1)),
  noItems: says(TEXT_ZHXY_ERROR_2),
  limit: says(TEXT_ZHXY_ERROR_3),
};

/** Goods for the rare summon's exchange item. */
export class ActLuckyDrawShopLayer extends ShopWindow {
  override init() {
    this.watch(rareSummon, (info) => {
      if (!info) return;
      this.purse.show(itemsOf(info.item.id, info.item.num));
      const offers = rareGoods(info.group).map((row) => {
        // Goods without an entry in shop count as unused. Number lets an id that arrives as text
        // match the table's numeric one.
        const used = info.shop?.find(({ id }) => Number(id) === row.id)?.num ?? 0;
        return {
          id: row.id,
          goods: tripleOf(row, 'shop'),
          costs: [itemsOf(info.item.id, row.costnum)],
          limit: row.frequency,
          used,
          limitText: `${TEXT_ZHXY_SHOP_LAB_2}${used}/${row.frequency}`,
        };
      });
      this.lst_item.show(offers, ({ id }) => this.till.ask(CMD_ACT_ZHXY_EXCHANGE, { id }, ANSWERS));
    });
  }
}
screen(UI_Name_ActionZHXYShop, ActLuckyDrawShopLayer);
