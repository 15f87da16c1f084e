/*
 * Lets the player sign up for the battlefield and, once he has, counts down to its opening.
 * Everything shown depends on one record, which comes with the call or is asked for. `updateUI`
 * draws it and sets what happens next: signing up leads on to `enterBattlefield`, and the end of
 * the countdown either opens the battlefield or asks for a new record.
 */
import { DAY, getTimeNow } from '@/core/clock';
import { Label, Picture } from '@/engine';
import { showError } from '@/ui/feedback';
import { Board, backdrop } from '@/ui/kit/Board';
import { btnAddClick, TextButton } from '@/ui/kit/buttons';
import { Countdown } from '@/ui/kit/Countdown';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { goTo } from '@/ui/kit/navigation';
import { Dialog, firstArt, screen, UI_Name_LSZC, UI_Name_LSZC_Ready } from '@/ui/screens';
import { bossTabArt, MUSTER, TITLE } from './art';
import { enterBattlefield, type SignUp, signUpAnswers } from './entrance';
import { CMD_LSZC_SIGN, CMD_LSZC_SIGN_INFO, NOT_SIGNED_UP } from './messages';
import * as texts from './texts';

declare module '@/ui/screens' {
  interface Screens {
    LszcReadyLayer: LszcReadyLayer;
  }
}

const LINE = { x: 320, anchor: 0.5 };

export class LszcReadyLayer extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(new Board({ x: 32, y: 270, width: 576, height: 560, title: TITLE, painting: MUSTER }));
  readonly img_band = this.add(new Picture('tongyong/heidi1.png', { ...LINE, y: 596, width: 500, height: 40 }));
  readonly lab_2 = this.add(new Label(texts.TEXT_LSZC_LAB_2, { ...LOOK.menu, color: COLOR.gold, ...LINE, y: 596 }));
  /**
   * This line, the button and `lab_1` start out invisible, as it isn't known before the record
   * comes which of them apply.
   */
  readonly lab_3 = this.add(new Label(texts.TEXT_LSZC_LAB_3, { ...LOOK.row, ...LINE, y: 670, visible: false }));
  readonly btn_baoming = this.add(
    new TextButton(texts.TEXT_LSZC_SIGN_UP, 'gold', { x: 320, y: 748, width: 230, height: 68, visible: false }),
  );
  readonly lab_1 = this.add(new Label(texts.TEXT_LSZC_LAB_1, { ...LOOK.row, ...LINE, y: 678, visible: false }));
  readonly lab_time = this.add(new Countdown({ ...LOOK.heading, size: 52, color: COLOR.cinnabar, ...LINE, y: 740 }));

  /** A link from a table brings no record. */
  override init(record?: SignUp) {
    // The boss tab's pictures are fetched already here, since that is where the way leads next.
    this.prefetch(bossTabArt());
    if (record) this.updateUI(record);
    else this.askForRecord();
  }

  /** Whether he has signed up, and how long he has to wait, appears with the answer. */
  protected override get details() {
    return [];
  }

  private askForRecord() {
    this.ask(CMD_LSZC_SIGN_INFO, {}, signUpAnswers(this.updateUI));
  }

  /**
   * An arrow field, because it is passed on bare as a callback and still needs `this`.
   */
  private readonly updateUI = (record: SignUp) => {
    const { startTime, endTime } = record;
    const isSigned = record.sign !== NOT_SIGNED_UP;
    this.lab_3.visible = this.btn_baoming.visible = !isSigned;
    this.lab_1.visible = isSigned;
    // Counts to today's start, or to the next day's once the end has passed. With a start at 10:00
    // and an end at 22:00, a player looking at 23:00 waits 11 hours. At 22:00 sharp it is already
    // the next day's. Whoever hasn't signed up sees no countdown.
    this.lab_time.until = isSigned ? startTime + (endTime <= getTimeNow() ? DAY : 0) : undefined;
    // If the record's end still lies ahead, the battlefield is open. After a wait into the next
    // day that end is past, so the record is outdated and a new one is asked for.
    this.lab_time.onEnd = () => (getTimeNow() < endTime ? goTo(UI_Name_LSZC) : this.askForRecord());

    // Works on a copy with `sign` set to 0 and leaves the record itself unchanged.
    const signed = () => enterBattlefield({ ...record, sign: 0 }, this.updateUI);
    // Being told that he has signed up already counts as success, so the player gets on either
    // way.
    btnAddClick(
      this.btn_baoming,
      () => this.ask(CMD_LSZC_SIGN, {}, { done: signed, failed: showError, signedUp: signed }),
      'once',
    );
  };
}
screen(UI_Name_LSZC_Ready, LszcReadyLayer);
firstArt(UI_Name_LSZC_Ready, () => [MUSTER]);
