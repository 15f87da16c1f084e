import { res } from '@/core/res';
import { tableRows } from '@/core/tables';
import { screen, UI_Name_Shop } from '@/ui/screens';
import type { GoodsRow } from '../tables';
import { GoodsPanel } from './GoodsPanel';
import { ShopView } from './ShopView';

declare module '@/ui/screens' {
  interface Screens {
    ShopLayer: ShopLayer;
  }
}

/** It opens on a `SHOPLAYER_TYPE`. */
export class ShopLayer extends ShopView {
  /** For the guide, to which the shop is a single page. */
  GetTabIndex() {
    return 0;
  }

  protected goods() {
    return tableRows(res.Json.JSON_Shop);
  }

  protected panelFor(row: GoodsRow) {
    return new GoodsPanel(row);
  }
}

screen(UI_Name_Shop, ShopLayer);
