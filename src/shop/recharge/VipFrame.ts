/*
 * Draws the frame around two screens: the VIP level and the progress to the next one at the top, a
 * line about the current bonus at the bottom. A subclass has to call `showFrame` from its `init`,
 * since that sets the title and starts the watching. From then on the frame keeps itself up to
 * date with the player's level, experience and the activities.
 */
import { formatRich } from '@/core/format';
import { Digits, Label, Picture, RichText } from '@/engine';
import { ActStatus, gameData } from '@/session';
import { Bar } from '@/ui/kit/Bar';
import { Board, backdrop } from '@/ui/kit/Board';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { Dialog } from '@/ui/screens';
import { topVipLevel, vipRow } from '../vip/levels';
import { isTripleOpen } from './state';
import * as texts from './texts';

export const VIP_DIGITS = 'res/vip_shuzi.png';
/** Of the button beside the player's progress. */
export const VIP_BUTTON = { x: 526, y: 259, width: 120, height: 60 };

/**
 * The amount comes before the level, and `showProgress` passes its values in that order; moving
 * the pieces means moving the arguments too.
 */
const TO_NEXT_LEVEL =
  texts.TEXT_CHONGZHI_VIPTEXT1 +
  texts.TEXT_CHONGZHI_VIPTEXT2 +
  texts.TEXT_CHONGZHI_VIPTEXT3 +
  texts.TEXT_CHONGZHI_VIPTEXT4;
/**
 * Shared by two labels that lie on the same spot, which works because only one of them is visible
 * at a time.
 */
const FOOTER = {
  ...LOOK.value,
  color: COLOR.cinnabar,
  x: 320,
  y: 946,
  width: 490,
  anchor: 0.5,
  align: 'center',
} as const;

/** What the recharge and the VIP screen share: the player's VIP level above, the present bonus below. */
export class VipFrame extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(new Board({ x: 16, y: 150, width: 608, height: 850, plaque: 'medium' }));
  readonly btn_close = this.board.btn_close;
  readonly img_vip = this.add(new Picture('shangcheng/vip_plate.png', { x: 40, y: 200 }));
  readonly fot_vip = this.add(
    new Digits(VIP_DIGITS, { x: 108, y: 283, width: 108, height: 42, anchor: 0.5, align: 'center' }),
  );
  readonly html_vip = this.add(new RichText('', { x: 176, y: 220, width: 290, height: 34, valign: 'middle' }));
  readonly prg_vip = this.add(new Bar('gold', { x: 176, y: 264, width: 276, height: 26 }));
  readonly img_max = this.add(new Picture('word/yimanji.png', { x: 314, y: 259, anchor: 0.5, visible: false }));
  readonly lab_double = this.add(new Label('', { ...FOOTER, size: 24 }));
  readonly lab_trible = this.add(
    new Label(texts.TEXT_CHONGZHI_TRIBLE.replace(' ', '\n'), { ...FOOTER, size: 18, leading: 4 }),
  );

  protected showFrame(title: string, usualBonus: string) {
    this.board.title = title;
    this.lab_double.text = usualBonus;
    this.watchAll([gameData.game.playerVipLv, gameData.game.playerVipExp], () => this.showProgress());
    this.watch(ActStatus, () => {
      this.lab_trible.visible = isTripleOpen();
      this.lab_double.visible = !isTripleOpen();
    });
  }

  private showProgress() {
    const level = gameData.game.playerVipLv.get();
    const exp = gameData.game.playerVipExp.get();
    // `needexp` in the row of the present level is the total at which the next level is reached,
    // not the step between the two.
    const goal = vipRow(level)?.needexp;
    this.fot_vip.value = `vip${level}`;
    // With no row for the level, only the number above is renewed; bar and text stay as they were.
    if (goal === undefined) return;
    this.img_max.visible = level >= topVipLevel();
    this.prg_vip.visible = this.html_vip.visible = !this.img_max.visible;
    // A goal of 0 marks a level that any payment lifts. The bar then stands empty at 0 of 1 with
    // no caption.
    if (goal > 0) this.prg_vip.show(exp, goal);
    else this.prg_vip.show(0, 1, '');
    // At level 2 with 30 of 100, the text asks for 70 more to become VIP3.
    this.html_vip.html = goal > 0 ? formatRich(TO_NEXT_LEVEL, goal - exp, level + 1) : texts.TEXT_CHONGZHI_VIPANY;
  }
}
