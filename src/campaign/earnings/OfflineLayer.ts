/*
 * Tells a returning player what his absence has earned, as one of the popups that open by
 * themselves in turn. The session's offline record drives it throughout: it decides whether the
 * popup gets a turn, fills the sheet in `init`, and supplies the rewards that float up once the
 * popup has closed. The player's VIP level sets the limit named at the bottom and whether a hint
 * about a higher level stands beside it.
 */
import { format } from '@/core/format';
import { lixianshouyi } from '@/core/formulas/limits';
import { Box, Label, Picture } from '@/engine';
import { gameData } from '@/session';
import { autoLayer } from '@/ui/autoLayers';
import { Board, backdrop, leavesDialog } from '@/ui/kit/Board';
import { getVipSkin } from '@/ui/kit/badges';
import { btnAddClick, TextButton } from '@/ui/kit/buttons';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { goTo } from '@/ui/kit/navigation';
import { showFloatRewardLayer } from '@/ui/rewards';
import { Dialog, firstArt, screen, UI_Name_OFFLINE, UI_Name_VipInfo } from '@/ui/screens';
import { whenSeen } from '@/ui/seen';
import { TEXT_HOUR, TEXT_MINUTE } from '@/ui/texts';
import { Hostess } from '../Hostess';
import { EarningsSheet } from './EarningsSheet';
import * as texts from './texts';
import { noteTold } from './untold';

declare module '@/ui/screens' {
  interface Screens {
    OfflineLayer: OfflineLayer;
  }
}

const HOSTESS = 'res/ani/hero/diaochan.ani';
/** From this level on, earnings pile up for longer. */
const PATIENT_VIP = 7;

/**
 * Hours are rounded down and the remaining minutes dropped: 150 gives 2 hours, 60 gives 1, and 45
 * stays 45 minutes.
 */
const absenceText = (minutes: number) => (minutes >= 60 ? Math.floor(minutes / 60) + TEXT_HOUR : minutes + TEXT_MINUTE);

/** What was earned while the player was away. It is his already: this only shows it. */
export class OfflineLayer extends Dialog {
  override readonly imgbg = this.add(backdrop());
  private readonly hostess = this.add(
    new Hostess({
      x: 112,
      y: 336,
      figure: HOSTESS,
      size: 1.5,
      bubble: { skin: 'herotalk/ui_qipao2.png', x: 92, y: -96, width: 380, height: 84 },
    }),
  );
  readonly lab_11 = this.hostess.img_bubble.add(
    new Label(texts.TEXT_OFFLINE_GREETING, { ...LOOK.toast, ...this.hostess.speech, size: 22, align: 'center' }),
  );
  readonly board = this.add(new Board({ x: 26, y: 316, width: 588, height: 680, title: 'word/lixianshouyi2.png' }));
  readonly btn_close = this.board.btn_close;
  readonly lab_time = this.board.add(new Label('', { ...LOOK.heading, x: 294, y: 72, anchor: 0.5 }));
  readonly sheet = this.board.add(new EarningsSheet({ x: 34, y: 100 }));
  /**
   * The sheet makes its captions empty, so each of the four has to be worded here.
   */
  readonly lab_1 = this.sheet.caption('goods', texts.TEXT_OFFLINE_LAB_1);
  readonly lab_2 = this.sheet.caption('exp', texts.TEXT_OFFLINE_LAB_2);
  readonly lab_3 = this.sheet.caption('bonuses', texts.TEXT_OFFLINE_LAB_3);
  readonly lab_4 = this.sheet.caption('added', texts.TEXT_OFFLINE_LAB_4);
  readonly lab_5 = this.board.add(new Label('', { ...LOOK.value, x: 294, y: 546, anchor: 0.5 }));
  /**
   * A box without a picture of its own: it holds the badge and the hint, so that one `visible`
   * switches both.
   */
  readonly img_tip = this.board.add(new Box({ x: 318, y: 546 }));
  readonly img_vip = this.img_tip.add(new Picture(getVipSkin(PATIENT_VIP), { anchor: [0, 0.5] }));
  readonly lab_6 = this.img_tip.add(
    new Label(texts.TEXT_OFFLINE_LAB_6, { ...LOOK.value, color: COLOR.faint, x: 82, anchor: [0, 0.5] }),
  );
  readonly btn_vip = this.board.add(
    new TextButton(texts.TEXT_OFFLINE_BTN_LAB_2, 'blue', { x: 174, y: 608, width: 190 }),
  );
  /**
   * `leavesDialog` makes this button a way out, which is why `init` gives it no handler.
   */
  readonly btn_ok = this.board.add(
    leavesDialog(new TextButton(texts.TEXT_OFFLINE_BTN_LAB_1, 'gold', { x: 414, y: 608, width: 190 })),
  );
  readonly lab_vip = this.btn_vip.lab_text;
  readonly lab_ok = this.btn_ok.lab_text;

  override init() {
    whenSeen(this, noteTold);
    // Without a record the popup still opens, with no rewards and an absence of 0 minutes.
    const earned = gameData.offlineReward.get() ?? { reward: [], time: 0 };
    const vipLevel = gameData.game.playerVipLv.get();
    btnAddClick(this.btn_vip, () => goTo(UI_Name_VipInfo));
    this.lab_time.text = texts.TEXT_OFFLINE_LAB_7 + absenceText(earned.time);
    this.sheet.show(earned.reward, earned);
    this.lab_5.text = format(texts.TEXT_OFFLINE_LAB_5, lixianshouyi(vipLevel));
    // Level 6 still sees the hint; from 7 on there is nothing left to promise and the limit stands
    // alone in the middle.
    this.img_tip.visible = vipLevel < PATIENT_VIP;
    // The label is anchored at its centre, so adding half its width makes the text begin at 44:
    // one 200 wide is centred on 144. This has to follow the new text, which determines the width,
    // and it makes room for the hint at 318.
    if (this.img_tip.visible) this.lab_5.x = 44 + this.lab_5.width / 2;
  }

  /**
   * Reads the record again instead of keeping the one from `init`; if it is gone by now, an empty
   * list is passed on.
   */
  override onClosed() {
    showFloatRewardLayer(gameData.offlineReward.get()?.reward ?? []);
  }
}

screen(UI_Name_OFFLINE, OfflineLayer);
firstArt(UI_Name_OFFLINE, () => [HOSTESS, 'res/atlas/eft_ui.atlas']);
// A missing record and an empty reward list both give false, so the popup takes no turn when there
// is nothing to tell.
autoLayer(UI_Name_OFFLINE, () => Boolean(gameData.offlineReward.get()?.reward?.length));
