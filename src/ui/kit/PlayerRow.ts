import { Box, Label, Picture, type Placement } from '@/engine';
import { AllianceFlag } from './AllianceFlag';
import type { AnyAvatar } from './badges';
import { COLOR, cardSkin, LOOK } from './looks';
import { PlayerHead } from './PlayerHead';

/** A player with his head, or an alliance with its flag. */
export interface RowSubject {
  name: string;
  head?: AnyAvatar;
  vip?: number;
  alliance?: { flag: number; simplename: string };
  /** The line below the name, such as "战力:1.2亿". */
  note?: string;
  /** Lights the row and its name: it is the player's own. */
  isOwn?: boolean;
}

export interface PlayerRowOptions extends Placement {
  /** Room that is left free at each end, for a place before the head or a button after the name. */
  roomLeft?: number;
  roomRight?: number;
}

/** A card with a head, a name and a line below it: friends, members, opponents, rankings. */
export class PlayerRow extends Box {
  readonly img_bg = this.add(new Picture('tongyong/card.png', { width: this.width, height: this.height }));
  readonly head: PlayerHead;
  readonly flag: AllianceFlag;
  readonly lab_name: Label;
  readonly lab_note: Label;

  constructor({ roomLeft = 8, roomRight = 0, ...place }: PlayerRowOptions = {}) {
    super({ width: 540, height: 96, ...place });
    const middle = this.height / 2;
    const words = { x: roomLeft + 96, width: this.width - roomLeft - roomRight - 112, anchor: [0, 0.5] } as const;
    this.head = this.add(new PlayerHead({ x: roomLeft + 44, y: middle - 2, size: 76 }));
    this.flag = this.add(new AllianceFlag({ x: roomLeft + 44, y: middle, scale: 0.92 }));
    this.lab_name = this.add(new Label('', { ...LOOK.row, ...words, y: middle - 16 }));
    this.lab_note = this.add(new Label('', { ...LOOK.note, ...words, y: middle + 18 }));
  }

  show({ name, head, vip, alliance, note = '', isOwn }: RowSubject) {
    this.img_bg.skin = cardSkin(isOwn);
    this.head.visible = !alliance;
    this.flag.visible = Boolean(alliance);
    if (alliance) this.flag.show(alliance);
    else this.head.show(head, vip);
    this.lab_name.text = name;
    this.lab_name.color = isOwn ? COLOR.cinnabar : COLOR.text;
    this.lab_name.y = this.height / 2 - (note ? 16 : 0);
    this.lab_note.text = note;
  }
}
