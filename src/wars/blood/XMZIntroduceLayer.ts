/*
 * Shows a poster with an animated hero and a countdown to the start or the end of an event. The
 * times come from an entry in TipRedPoints that is read again every second, so a change there
 * shows at the next tick. init starts two independent loops, one for the hero's moves and one for
 * the countdown, and the dialog closes itself when the entry is missing or its end has come.
 */
import { getTimeNow, SECOND } from '@/core/clock';
import { random } from '@/core/numbers';
import { time2Str2 } from '@/core/timeFormat';
import { TIP_TYPE } from '@/core/tipTypes';
import { FUNCTION_OPEN } from '@/core/unlocks';
import { Box, clock, FrameAnimation, Label, Picture } from '@/engine';
import { TipRedPoints } from '@/session';
import { backdrop, leavesDialog } from '@/ui/kit/Board';
import { btnAddClick } from '@/ui/kit/buttons';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { checkFunctionIsOpen, goToAlliance } from '@/ui/kit/navigation';
import { Dialog, firstArt, screen, UI_Name_XMZ_Introduce } from '@/ui/screens';
import { POSTER } from './art';
import { TEXT_XMZ_JS_LAB_1, TEXT_XMZ_JS_LAB_2 } from './texts';

declare module '@/ui/screens' {
  interface Screens {
    XMZIntroduceLayer: XMZIntroduceLayer;
  }
}

const GUAN_YU = 'res/ani/hero/guanyu.ani';
const MOVE_EVERY_MS = 5000;
/** The buttons are painted on the poster. */
const TAP_AREA = { anchor: 0.5, scale: 1.7 };
/**
 * The words end at x 404 and the time begins at 412, so the gap of 8 stays put whatever the length
 * of either text.
 */
const CLOCK = { ...LOOK.scene, size: 24, y: 540 };

export class XMZIntroduceLayer extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly img_poster = this.add(new Picture(POSTER, { x: 320, y: 476, anchor: 0.5, scale: 1.25 }));
  readonly ani_1 = this.add(new FrameAnimation(GUAN_YU, { x: 160, y: 660, play: false }));
  readonly lab_1 = this.add(new Label('', { ...CLOCK, x: 404, anchor: [1, 0.5] }));
  readonly lab_2 = this.add(new Label('', { ...CLOCK, color: COLOR.gold, x: 412, anchor: [0, 0.5] }));
  readonly btn_go = this.add(new Box({ ...TAP_AREA, x: 471, y: 641, width: 140, height: 50 }));
  readonly btn_close = this.add(leavesDialog(new Box({ ...TAP_AREA, x: 594, y: 330, width: 40, height: 40 })));

  override init() {
    btnAddClick(this.btn_go, () => {
      if (checkFunctionIsOpen(FUNCTION_OPEN.TYPE_联盟, true)) goToAlliance();
    });
    // The negative x scale mirrors the figure; both axes keep the same size of 1.7.
    this.ani_1.scale.set(-1.7, 1.7);
    this.stand();
    clock.loop(this, MOVE_EVERY_MS, this.showAtk);
    clock.loop(this, SECOND, this.updateTime);
    // Fills the labels at once instead of leaving them blank until the loop's tick. It may also
    // close the dialog straight from init.
    this.updateTime();
  }

  private stand() {
    this.ani_1.play('ani_stand', { loop: true });
  }

  /**
   * The move plays in place of the standing loop, so its end has to start that loop again.
   */
  private showAtk() {
    this.ani_1.play(random(0, 1) === 0 ? 'ani_attack' : 'ani_skill', { done: () => this.stand() });
  }

  private updateTime() {
    const { display, start, end } = TipRedPoints.get()[TIP_TYPE.TYPE_XZTIP] ?? {};
    const now = getTimeNow();
    // A start or end of 0 counts as missing, and the end instant itself already counts as over.
    if (!display || !start || !end || now >= end) return this.close();
    const [words, instant] = now < start ? [TEXT_XMZ_JS_LAB_1, start] : [TEXT_XMZ_JS_LAB_2, end];
    this.lab_1.text = words;
    // Rounds up, so 2.5 seconds left reads as 3 and the last part of a second still reads as 1.
    // Zero is not shown: at the start instant the count switches to the end, and at the end the
    // dialog closes.
    this.lab_2.text = time2Str2(Math.ceil((instant - now) / SECOND));
  }
}
screen(UI_Name_XMZ_Introduce, XMZIntroduceLayer);
firstArt(UI_Name_XMZ_Introduce, () => [POSTER, GUAN_YU]);
