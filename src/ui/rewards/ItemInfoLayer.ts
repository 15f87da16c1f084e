/*
 * Shows a small plate over a backdrop with one title and one text, taken either from a reward
 * through displayComponents or straight from the caller's words. `init` fills both labels first,
 * then fits the plate to the text, then arranges the ways out: a tap on the backdrop or three
 * seconds.
 */
import type { Reward } from '@/core/rewards';
import { clock, Label, Picture } from '@/engine';
import { backdrop } from '../kit/Board';
import { COLOR } from '../kit/looks';
import { Dialog, screen, UI_Name_ItemInfo } from '../screens';
import { displayComponents } from './display';

/** Words of the caller's own, in place of a reward's. */
export interface CustomInfo {
  name: string;
  content: string;
  fontSize?: number;
}

const PLATE = { x: 320, y: 500, width: 450, height: 159, anchor: 0.5 };
const INFO = { x: 37, y: 74, width: 375, wrap: true };
const FOOT = 26;
const SHOWN_MS = 3000;

declare module '@/ui/screens' {
  interface Screens {
    ItemInfoLayer: ItemInfoLayer;
  }
}

export class ItemInfoLayer extends Dialog {
  readonly img_bg1 = this.add(backdrop(0));
  readonly img_bg2 = this.add(new Picture('tongyong/xiaoban_qian.png', PLATE));
  readonly lab_title = this.img_bg2.add(
    new Label('', { x: 25, y: 20, width: 400, align: 'center', size: 26, bold: true, color: COLOR.yellow }),
  );
  readonly lab_info = this.img_bg2.add(new Label('', { ...INFO, size: 22, color: '#f3eddb' }));

  override init(data: Reward | CustomInfo) {
    this.img_bg2.add(new Picture('tongyong/divider.png', { x: 45, y: 59, width: 360, height: 2, alpha: 0.6 }));
    if ('content' in data) {
      this.lab_title.text = data.name;
      this.lab_info.text = data.content;
      if (data.fontSize) this.lab_info.restyle({ size: data.fontSize });
    } else {
      displayComponents(undefined, this.lab_title, undefined, { info: this.lab_info }, data);
    }
    // Measured only after text and font size are set, since both change textHeight. The plate
    // grows but never falls below its 159: the text gets at least 159 - 74 - 26 = 59, and a text
    // 100 high makes a plate of 200.
    this.lab_info.height = Math.max(PLATE.height - INFO.y - FOOT, this.lab_info.textHeight);
    this.img_bg2.height = INFO.y + this.lab_info.height + FOOT;
    this.img_bg1.onTap(() => this.close());
    clock.once(this, SHOWN_MS, this.close);
  }
}

screen(UI_Name_ItemInfo, ItemInfoLayer);
