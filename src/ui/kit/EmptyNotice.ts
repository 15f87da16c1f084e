import { clamp } from '@/core/numbers';
import { type Box, Label, Picture } from '@/engine';
import { COLOR, LOOK } from './looks';
import { TEXT_ZSFB_RANK_LAB_2 } from './texts';

/** The picture has its own size in a list this high, and grows and shrinks with others. */
const ROOMY = 340;
const LARGEST = 1.5;
const PICTURE_HEIGHT = 160;

/** What an empty list says in its middle, beneath a quiet picture. It is hidden until the server has answered. */
export class EmptyNotice extends Label {
  readonly img_none = this.add(new Picture('tongyong/lakeside.png', { x: this.width / 2, y: -10, anchor: [0.5, 1] }));

  constructor(list: Box, text = TEXT_ZSFB_RANK_LAB_2) {
    super(text, {
      ...LOOK.heading,
      color: COLOR.faint,
      width: list.width - 40,
      align: 'center',
      anchor: 0.5,
      visible: false,
    });
    this.centreIn(list);
  }

  centreIn({ x, y, width, height }: Box) {
    const scale = clamp((height - 60) / (ROOMY - 60), 0, LARGEST);
    this.img_none.scale.set(scale);
    this.position.set(x + width / 2, y + (height + PICTURE_HEIGHT * scale) / 2);
  }
}
