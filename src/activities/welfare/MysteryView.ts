/*
 * Lays out a dialog for an encounter on a road: a scene with a figure, a reward cell and a speech
 * bubble above two buttons. The bubble holds two panels for the same space, one comparing two
 * combat powers, the other an old and a current price with a countdown. Both start hidden, and
 * several labels and pictures start empty, so nothing about an offer shows until other code fills
 * the parts in. Field initialisers run from top to bottom, so a container must stay declared
 * before the parts added to it.
 */
import { format } from '@/core/format';
import { time2Str2 } from '@/core/timeFormat';
import { Box, FrameAnimation, Label, Picture } from '@/engine';
import { backdrop } from '@/ui/kit/Board';
import { TextButton } from '@/ui/kit/buttons';
import { Countdown } from '@/ui/kit/Countdown';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { turningLight } from '@/ui/kit/popupParts';
import { addRedDot } from '@/ui/kit/redDot';
import { RewardCell } from '@/ui/rewards';
import { Dialog } from '@/ui/screens';
import { StruckLabel } from '../prices';
import { PAINTING } from './art';
import * as texts from './texts';

export const STRANGER = { x: 440, y: 552 };

/**
 * From x 26 a width of 480 ends at 506, which leaves the same 26 free at the right of the bubble's
 * 532.
 */
const SPEECH = { ...LOOK.toast, size: 21, x: 26, width: 480, wrap: true, leading: 4 };
/**
 * Rows are 38 apart: row 0 lies at y 140, row 1 at 178, and a fraction such as 0.5 falls between
 * them at 159.
 */
const line = (row: number, x: number) => ({ ...LOOK.row, x, y: 140 + row * 38, anchor: [0, 0.5] }) as const;
/**
 * Repeats the height formula of `line`, so a change to one must be made in the other or the icons
 * leave their rows.
 */
const coin = (row: number) => new Picture('', { x: 110, y: 140 + row * 38, height: 32, anchor: 0.5 });

export class MysteryView extends Dialog {
  override readonly imgbg = this.add(backdrop(0.86));
  readonly img_scene = this.add(new Picture(PAINTING.road, { x: 54, y: 240, takesInput: true }));
  readonly img_plaque = this.add(new Picture('tongyong/plaque.png', { x: 320, y: 236, anchor: 0.5 }));
  readonly lab_title = this.add(
    new Label(texts.TEXT_MYSTERY_TITLE, { ...LOOK.name, size: 46, x: 320, y: 234, anchor: 0.5 }),
  );
  readonly ani_light = this.add(turningLight({ x: 196, y: 430, scale: 0.44 }));
  readonly ani_role = this.add(new FrameAnimation('', { ...STRANGER, scale: 1.55, play: false }));
  readonly cell = this.add(
    new RewardCell({ x: 140, y: 374, size: 112, caption: 'tagged', shining: true, visible: false }),
  );
  readonly img_bubble = this.add(
    new Picture('tongyong/card_framed.png', { x: 54, y: 578, width: 532, height: 214, takesInput: true }),
  );
  /**
   * Its place is relative to the bubble: at y 112 it separates the speech above from the rows,
   * which begin at 140.
   */
  readonly img_divider = this.img_bubble.add(
    new Picture('tongyong/divider.png', { x: 20, y: 112, width: 492, height: 2 }),
  );

  /**
   * Occupies the same area as `pal_frame2`, so showing both at once would print one over the
   * other.
   */
  readonly pal_frame1 = this.img_bubble.add(new Box({ visible: false }));
  readonly lab_frame1_info1 = this.pal_frame1.add(new Label(texts.TEXT_MYSTERY_INFO1_1, { ...SPEECH, y: 22 }));
  readonly lab_frame1_info2 = this.pal_frame1.add(new Label(texts.TEXT_MYSTERY_INFO1_2, { ...SPEECH, y: 50 }));
  readonly lab_frame1_info3 = this.pal_frame1.add(new Label(texts.TEXT_MYSTERY_INFO1_3, line(0, 26)));
  /**
   * The numbers in the names do not follow the layout: info5 is the value beside info3, and info6
   * the one beside info4.
   */
  readonly lab_frame1_info5 = this.pal_frame1.add(new Label('', line(0, 138)));
  readonly lab_frame1_info4 = this.pal_frame1.add(new Label(texts.TEXT_MYSTERY_INFO1_4, line(1, 26)));
  readonly lab_frame1_info6 = this.pal_frame1.add(new Label('', line(1, 138)));

  readonly pal_frame2 = this.img_bubble.add(new Box({ visible: false }));
  readonly lab_frame2_info1 = this.pal_frame2.add(new Label(texts.TEXT_MYSTERY_INFO2_1, { ...SPEECH, y: 32 }));
  readonly lab_frame2_info2 = this.pal_frame2.add(new Label(texts.TEXT_MYSTERY_INFO2_2, { ...SPEECH, y: 66 }));
  readonly lab_frame2_info3 = this.pal_frame2.add(new Label(texts.TEXT_MYSTERY_INFO2_3, line(0, 26)));
  readonly img_baseicon = this.pal_frame2.add(coin(0));
  readonly lab_frame2_info5 = this.pal_frame2.add(new StruckLabel('', { ...line(0, 134), color: COLOR.faint }));
  readonly lab_frame2_info4 = this.pal_frame2.add(new Label(texts.TEXT_MYSTERY_INFO2_4, line(1, 26)));
  readonly img_curicon = this.pal_frame2.add(coin(1));
  readonly lab_frame2_info6 = this.pal_frame2.add(new Label('', { ...line(1, 134), size: 28, color: COLOR.cinnabar }));
  /**
   * Row 0.5 sets the time halfway between the two price rows, to their right.
   */
  readonly lab_frame2_info7 = this.pal_frame2.add(
    new Countdown({ ...line(0.5, 300), words: (left) => format(texts.TEXT_MYSTERY_INFO0_4, time2Str2(left)) }),
  );

  readonly btn_next = this.add(new TextButton(texts.TEXT_MYSTERY_INFO0_2, 'blue', { x: 190, y: 846, width: 200 }));
  readonly btn_buy = this.add(new TextButton(texts.TEXT_MYSTERY_INFO0_5, 'green', { x: 450, y: 846, width: 200 }));
  /**
   * Has to come after `btn_buy`, which would still be undefined earlier.
   */
  readonly img_red = addRedDot(this.btn_buy);
  readonly img_band = this.add(
    new Picture('tongyong/heidi1.png', { x: 320, y: 924, width: 420, height: 44, anchor: 0.5 }),
  );
  readonly lab_click = this.add(
    new Label(texts.TEXT_MYSTERY_INFO0_1, { ...LOOK.light, color: COLOR.muted, x: 320, y: 924, anchor: 0.5 }),
  );
}
