/*
 * Puts up a poster with two bare boxes over its painted buttons, one leading on to the recharge
 * screen and the other leaving the dialog.
 */
import { ACTIONLIST_TYPE } from '@/core/activityKinds';
import { Box, Picture } from '@/engine';
import { getIsActOpen } from '@/session/redPoints';
import { autoLayer } from '@/ui/autoLayers';
import { backdrop, leavesDialog } from '@/ui/kit/Board';
import { btnAddClick } from '@/ui/kit/buttons';
import { openGameChongZhi } from '@/ui/kit/navigation';
import { Dialog, screen, UI_Name_ChongZhiTip } from '@/ui/screens';

declare module '@/ui/screens' {
  interface Screens {
    ChongZhiTipLayer: ChongZhiTipLayer;
  }
}

/** The poster of the triple recharge; its buttons are painted on it. */
export class ChongZhiTipLayer extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly img_poster = this.add(new Picture('res/ui/xianshifanlitu.png', { x: 40, y: 280 }));
  /**
   * Placed relative to the poster, so it moves along with it; a new picture with its buttons
   * elsewhere needs new numbers here and in `btn_close`.
   */
  readonly btn_go = this.img_poster.add(new Box({ x: 280, y: 474, width: 320, height: 90, anchor: 0.5 }));
  readonly btn_close = this.img_poster.add(
    leavesDialog(new Box({ x: 536, y: 24, width: 76, height: 76, anchor: 0.5 })),
  );

  override init() {
    btnAddClick(this.btn_go, openGameChongZhi);
  }
}

screen(UI_Name_ChongZhiTip, ChongZhiTipLayer);
// The same activity that `isTripleOpen` reads, so poster and tripled bonus go by one condition.
autoLayer(UI_Name_ChongZhiTip, () => getIsActOpen(ACTIONLIST_TYPE.TYPE_充值三倍));
