/** The rows of the five lists. */
import { TEXT_FUNCTION_RECEIVE, TEXT_FUNCTION_RECEIVE3, TEXT_LEVEL, TEXT_SETTING_8 } from '@/core/texts';
import { Box, Label, Picture, type Stake, shownItems } from '@/engine';
import { btnAddClick, TextButton, type Tone } from '@/ui/kit/buttons';
import { CheckBox } from '@/ui/kit/CheckBox';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { PlayerHead } from '@/ui/kit/PlayerHead';
import { onlineStatus, serverTag } from './card';
import { type FriendRecord, GIFT } from './messages';
import * as texts from './texts';

const HEIGHT = 112;
const WORDS = { x: 108, anchor: [0, 0.5] } as const;
const TAG = { height: 26, margin: 12 };

/**
 * A player's line with head, name, server, level, power and presence; subclasses add the controls
 * at the right end. It is built empty and filled by `show`, which may run again for another
 * player.
 */
class ContactRow extends Box {
  readonly img_bg = this.add(new Picture('tongyong/card.png', { width: this.width, height: HEIGHT }));
  readonly img_iconbg = this.add(new PlayerHead({ x: 56, y: HEIGHT / 2 - 3, size: 82 }));
  /**
   * 41 is half the head's size of 82, which puts the frame in its middle.
   */
  readonly img_circle = this.img_iconbg.addChildAt(
    new Picture('shejiao/vip_kuang.png', { x: 41, y: 41, anchor: 0.5 }),
    2,
  );
  readonly lab_name = this.add(new Label('', { ...LOOK.row, ...WORDS, y: 25, width: 170 }));
  readonly lab_sid = this.add(new Label('', { ...LOOK.note, ...WORDS, y: 26 }));
  readonly lab_level = this.add(new Label('', { ...LOOK.value, color: COLOR.cinnabar, size: 19, ...WORDS, y: 54 }));
  readonly lab_power = this.add(new Label('', { ...LOOK.note, ...WORDS, x: 172, y: 54, width: 160 }));
  readonly img_status = this.add(new Picture('tongyong/tag.png', { ...WORDS, x: 104, y: 85, height: TAG.height }));
  readonly lab_linestatus = this.add(new Label('', { size: 17, ...WORDS, x: 104 + TAG.margin, y: 85 }));

  constructor(width: number) {
    // The width has to go to the base class here: field initialisers run right after `super`
    // returns and read `this.width`, first in this class and then in its subclasses.
    super({ width, height: HEIGHT });
  }

  show({ code, head, viplv, name, sid, level, fight, timeinfo }: FriendRecord) {
    shownItems.set(this, code);
    // A value that is no number counts as 0, which hides the frame.
    const vip = Number(viplv) || 0;
    this.img_iconbg.show(head, vip);
    this.img_circle.visible = vip > 0;
    this.lab_name.text = name;
    this.lab_sid.text = serverTag(sid);
    // Needs the new name in place, as that is what gets measured: a name 100 wide puts the server
    // tag at 108 + 100 + 6 = 214.
    this.lab_sid.x = WORDS.x + this.lab_name.textWidth + 6;
    this.lab_level.text = level + TEXT_LEVEL;
    this.lab_power.text = TEXT_SETTING_8 + fight;
    Object.assign(this.lab_linestatus, onlineStatus(timeinfo));
    // Must follow the line above, which changes the label. The text starts 12 inside the tag, so
    // adding 24 leaves the same margin on both sides: 60 becomes 84.
    this.img_status.width = this.lab_linestatus.width + 2 * TAG.margin;
    return this;
  }

  /** Counted from the right. */
  protected addButton(text: string, tone: Tone, place = 0) {
    // In a row 560 wide, place 0 is centred at 500 and place 1 at 402. Steps of 98 for buttons of
    // 92 leave a gap of 6.
    return this.add(
      new TextButton(text, tone, { x: this.width - 60 - place * 98, y: HEIGHT / 2, width: 92, height: 56 }),
    );
  }
}

/**
 * An icon on a medallion with a caption below. Medallion and caption stay empty until `offer` is
 * called.
 */
class GiftButton extends Box {
  private readonly img_mirror = this.add(new Picture('', { x: 40, y: 36, width: 70, anchor: 0.5 }));
  private readonly img_icon = this.add(new Picture('', { x: 40, y: 36, width: 48, anchor: 0.5 }));
  readonly lab_text = this.add(new Label('', { ...LOOK.value, size: 17, x: 40, y: 83, anchor: 0.5 }));

  constructor(icon: string, x: number) {
    super({ x, y: HEIGHT / 2, width: 80, height: 94, anchor: 0.5 });
    this.img_icon.skin = icon;
  }

  /** Without an action it is dull and takes no taps. */
  offer(text: string, action?: () => void, stake?: Stake) {
    this.img_mirror.skin = action ? 'tongyong/medallion_red.png' : 'tongyong/medallion_dark.png';
    this.alpha = action ? 1 : 0.4;
    this.lab_text.text = text;
    // The button may still have the scale and the handler of its last use. Both are replaced, with
    // or without an action, so that no old one answers a tap.
    this.scale.set(1);
    if (action) btnAddClick(this, action, stake);
    else this.onTap(undefined);
  }
}

export class FriendRow extends ContactRow {
  readonly btn_send = this.add(new GiftButton('item/mingwang.png', this.width - 142));
  readonly btn_get = this.add(new GiftButton('tongyong/hy_lingqutu1.png', this.width - 54));

  /**
   * Has to be called besides `show`, which does not touch the gift buttons.
   */
  offerGifts({ isgive, getstate }: FriendRecord, give: () => void, take: () => void) {
    this.btn_send.offer(isgive ? texts.TEXT_FRIEND_SENT : texts.TEXT_FRIEND_SEND, isgive ? undefined : give, 'once');
    const caption = getstate === GIFT.taken ? TEXT_FUNCTION_RECEIVE3 : TEXT_FUNCTION_RECEIVE;
    // Three cases: a taken gift has the caption for received and is dull, a waiting one can be
    // tapped, and any other state has the same caption as a waiting one but is dull.
    this.btn_get.offer(caption, getstate === GIFT.waiting ? take : undefined, 'nothing');
  }
}

export class ApplicantRow extends ContactRow {
  readonly btn_no = this.addButton(texts.TEXT_FRIEND_REFUSE, 'red', 1);
  readonly btn_ok = this.addButton(texts.TEXT_FRIEND_AGREE, 'green');
}

export class BlockedRow extends ContactRow {
  readonly btn_remove = this.addButton(texts.TEXT_FRIEND_REMOVE, 'blue');
}

export class StrangerRow extends ContactRow {
  readonly btn_add = this.addButton(texts.TEXT_FRIEND_ADD, 'green');
}

export class TickRow extends ContactRow {
  readonly chk_select = this.add(new CheckBox('', { x: this.width - 84, y: HEIGHT / 2, scale: 1.25 }));
}
