import { ITEM_TYPE } from '@/core/enums';
import { Box, Label, Picture } from '@/engine';
import { LOOK } from '@/ui/kit/looks';
import { DISPLAY_PATH } from '@/ui/rewards';

/** A former price, struck through. */
export class StruckLabel extends Label {
  private readonly img_line = this.add(new Picture('activities/strike.png', { anchor: [0, 0.5], depth: 1 }));

  show(text: string) {
    this.text = text;
    this.img_line.position.set(-3, this.height / 2);
    this.img_line.resize(this.textWidth + 6, 8);
  }
}

const ICON_ROOM = 36;

/** A price that stands apart from its button; x and y are its centre. */
export class DiamondPrice extends Box {
  readonly img_icon = this.add(new Picture(DISPLAY_PATH[ITEM_TYPE.TYPE_DIAMOND], { height: 32, anchor: [0, 0.5] }));
  readonly lab_curnum = this.add(new Label('', { ...LOOK.row, anchor: [0, 0.5] }));

  show(price: string | number) {
    this.lab_curnum.text = price;
    this.img_icon.x = -(this.lab_curnum.textWidth + ICON_ROOM) / 2;
    this.lab_curnum.x = this.img_icon.x + ICON_ROOM;
  }
}
