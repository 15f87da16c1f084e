import { settings } from '@/core/settings';
import { Box, Picture } from '@/engine';
import { FIRST_GREETING, nowNextLayer, showAutoLayer } from '@/ui/autoLayers';
import { backdrop, leavesDialog } from '@/ui/kit/Board';
import { btnAddClick } from '@/ui/kit/buttons';
import { Dialog, scene, screen, UI_Name_QQLive } from '@/ui/screens';
import { openWanbaPage } from '../sdk';
import { giftArt } from './art';

declare module '@/ui/screens' {
  interface Screens {
    QQLiveLayer: QQLiveLayer;
  }
}

/** A poster for the welfare page of the video app. Its buttons are painted on it. */
export class QQLiveLayer extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly img_poster = this.add(new Picture(giftArt('live'), { x: 103, y: 290 }));
  readonly btn_close = this.add(leavesDialog(new Box({ x: 520, y: 302, width: 50, height: 50, anchor: 0.5 })));
  readonly btn_go = this.add(new Box({ x: 323, y: 639, width: 370, height: 64, anchor: 0.5 }));
  private isFirst = false;

  /** @param isFirst at the end of the guide, ahead of the popups that greet a player */
  override init(isFirst = false) {
    this.isFirst = isFirst;
    btnAddClick(this.btn_go, () => openWanbaPage(settings.wanbaPages.qqLive));
  }

  override onClosed() {
    if (!this.isFirst) return;
    scene.gameLayer?.centerUI.ShowFly?.();
    nowNextLayer.set(FIRST_GREETING);
    showAutoLayer();
  }
}

screen(UI_Name_QQLive, QQLiveLayer);
