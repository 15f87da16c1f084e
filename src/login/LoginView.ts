/*
 * Builds the parts of the login screen at fixed places on a picture of 640 by 1136, without any
 * behaviour of its own; LoginLayer extends it, fills the texts and sets the taps. The order of the
 * fields matters: parts added later lie above earlier ones, and a box must exist before the fields
 * that add to it. The account form and the server box share one place, and both begin hidden, so
 * that the login can show whichever is needed.
 */
import { Box, FrameAnimation, Label, Picture, TextInput, Timeline } from '@/engine';
import { TextButton } from '@/ui/kit/buttons';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { View } from '@/ui/screens';
import { Ornaments } from './Ornaments';
import * as texts from './texts';

/**
 * Anchored at the right end, so the text grows to the left and ends 14 before the edge of 640.
 */
const VERSION = { ...LOOK.scene, bold: false, x: 626, anchor: [1, 0] } as const;
const BOX_TOP = 798;

/** A tap on its word counts too. Under the finger it grows about the middle of the picture. */
function sideButton(view: Box, skin: string, caption: string, y: number) {
  // The anchor is the middle of the picture, 32 down in a box of 92, so y names that middle and
  // not the top: a button at 381 has its picture from 349 to 413.
  const button = view.add(new Box({ x: 48, y, width: 88, height: 92, anchor: [0.5, 32 / 92] }));
  button.add(new Picture(skin, { x: 12, width: 64, height: 64 }));
  button.add(new Label(caption, { ...LOOK.menu, name: 'lab_text', size: 20, x: 44, y: 76, anchor: 0.5 }));
  return button;
}

/**
 * Caption, card and field share one y. The card reaches from 110 to 410 and the field from 128 to
 * 392, which leaves 18 free on either side.
 */
function inputRow(box: Box, caption: string, y: number, options: { prompt: string; password?: boolean }) {
  box.add(new Label(caption, { ...LOOK.menu, size: 26, x: 34, y, height: 52 }));
  box.add(new Picture('tongyong/card.png', { x: 110, y, width: 300, height: 52 }));
  return box.add(
    new TextInput({ ...LOOK.row, bold: false, size: 24, x: 128, y, width: 264, height: 52, maxLength: 32, ...options }),
  );
}

export class LoginView extends View {
  readonly img_bg = this.add(new Picture('login_chunjie/youxibg.png', { width: 640, height: 1136 }));
  readonly ornaments = this.add(new Ornaments());
  readonly img_logo = this.add(new Picture('login_chunjie/logo.png', { x: 320, y: 195, anchor: 0.5, scale: 1.2 }));
  readonly lab_version = this.add(new Label('', { ...VERSION, y: 12 }));
  readonly lab_res = this.add(new Label('', { ...VERSION, y: 38 }));
  readonly btn_ad = sideButton(this, 'login_chunjie/notice.png', texts.TEXT_LOGIN_NOTICE, 381);
  readonly btn_switch = sideButton(this, 'login_chunjie/switch.png', texts.TEXT_LOGIN_SWITCH, 494);

  readonly img_account = this.add(new Box({ x: 100, y: BOX_TOP + 6, width: 440, height: 250, visible: false }));
  readonly img_plate = this.img_account.add(new Picture('tongyong/xiaodi2.png', { width: 440, height: 164 }));
  readonly tit_account = inputRow(this.img_account, texts.TEXT_LOGIN_ACCOUNT, 24, {
    prompt: texts.TEXT_LOGIN_ACCOUNT_PROMPT,
  });
  readonly tit_pwd = inputRow(this.img_account, texts.TEXT_LOGIN_PASSWORD, 88, {
    prompt: texts.TEXT_LOGIN_PASSWORD_PROMPT,
    password: true,
  });
  readonly btn_go = this.img_account.add(
    new TextButton(texts.TEXT_LOGIN_GO, 'gold', { x: 220, y: 220, width: 280, height: 78 }),
  );

  readonly img_login = this.add(new Box({ x: 100, y: BOX_TOP, width: 440, height: 250, visible: false }));
  /**
   * LoginLayer puts the tap on this whole row, not only on the small picture at its right end.
   */
  readonly img_server = this.img_login.add(new Picture('tongyong/xiaodi2.png', { width: 440, height: 68 }));
  readonly lab_state = this.img_server.add(new Label('', { ...LOOK.scene, size: 24, x: 26, height: 68 }));
  readonly lab_name = this.img_server.add(
    new Label('', { ...LOOK.menu, size: 27, x: 90, width: 210, height: 68, align: 'center' }),
  );
  readonly btn_server = this.img_server.add(
    new Picture('login_chunjie/lg_xuanfuzi.png', { x: 420, y: 34, anchor: [1, 0.5] }),
  );
  readonly btn_start = this.img_login.add(
    new TextButton(texts.TEXT_LOGIN_START, 'gold', { x: 220, y: 124, width: 330, height: 82 }),
  );
  readonly lab_start = this.btn_start.lab_text;

  /**
   * Has no frames yet; onLoggedIn gives it its source.
   */
  readonly img_finger = this.img_login.add(new FrameAnimation('', { x: 372, y: 130, scale: 0.6 }));

  /**
   * LoginLayer reads its visibility as the sign of a running countdown, so it must not be shown
   * for anything else.
   */
  readonly img_auto = this.add(
    new Picture('tongyong/heidi1.png', { x: 140, y: 970, width: 360, height: 38, visible: false }),
  );
  /**
   * Right-aligned to end at 120, so the words at 126 keep their distance when 10s becomes 9s.
   */
  readonly lab_1 = this.img_auto.add(
    new Label('', { ...LOOK.scene, size: 22, color: COLOR.gold, x: 60, width: 60, height: 38, align: 'right' }),
  );
  readonly lab_2 = this.img_auto.add(new Label(texts.TEXT_LOGIN_AUTO, { ...LOOK.scene, size: 22, x: 126, height: 38 }));

  readonly btn_auth = this.add(new TextButton('', 'gold', { x: 320, y: 898, width: 330, height: 86, visible: false }));
  readonly lab_auth = this.btn_auth.lab_text;
  readonly lab_tip = this.add(
    new Label('', {
      ...LOOK.scene,
      bold: false,
      x: 32,
      y: 998,
      width: 575,
      height: 132,
      wrap: true,
      align: 'center',
      valign: 'middle',
    }),
  );

  /**
   * At 24 frames a second the 60 frames last 2.5 seconds. Each track ends on the value it began
   * with, so the loop does not jump; the logo's 1.2 must also match the scale it is built with.
   */
  readonly ani1 = new Timeline(this, 24, 60)
    .track(this.btn_start, { scale: { 0: 1, 10: 1.05, 20: 1, 35: 1, 45: 1.05, 55: 1 } })
    .track(this.img_finger, { angle: { 0: 5, 30: -5, 60: 5 } })
    .track(this.img_logo, { scale: { 0: 1.2, 30: 1.22, 60: 1.2 } });
}
