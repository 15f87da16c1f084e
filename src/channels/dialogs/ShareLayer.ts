/*
 * Offers the daily sharing gift and decides whether a tap may share. The date of the last share
 * arrives with SHARE_INFO and is kept in info, and share compares it with the game's time before
 * it calls SDKShare. The answer to CMD_ACT_INVITE brings the rewards and replaces info, so a
 * further tap on the same day gets only a tip.
 */
import { getTimeNow } from '@/core/clock';
import { TEXT_CHONGZHI_SWKF, TEXT_FRIEND_GET9 } from '@/core/texts';
import { Label, Picture, Timeline } from '@/engine';
import { says, showError, showTipLayer } from '@/ui/feedback';
import { backdrop, closeButton } from '@/ui/kit/Board';
import { btnAddClick, TextButton } from '@/ui/kit/buttons';
import { LOOK } from '@/ui/kit/looks';
import { TURNING_LIGHT, turningLight } from '@/ui/kit/popupParts';
import { RewardStrip, showRewardLayer } from '@/ui/rewards';
import { Dialog, firstArt, screen, UI_Name_Share } from '@/ui/screens';
import { SDKShare } from '../sdk';
import { CMD_ACT_INVITE, NEVER_SHARED, SHARE_INFO, type ShareInfo } from '../share';
import { giftRewards, SDK_GIFT_TYPE } from '../tables';
import { giftArt } from './art';
import { TEXT_SHARE_HEADING, TEXT_SHARE_INFO, TEXT_SHARE_INFO4, TEXT_SHARE_TEXT } from './texts';

declare module '@/ui/screens' {
  interface Screens {
    ShareLayer: ShareLayer;
  }
}

const SPARKLES = [
  { x: 262, y: 478 },
  { x: 380, y: 504 },
  { x: 344, y: 452 },
];

/** By the device's own calendar. */
const dayOf = (time: number) => new Date(time).toDateString();

/** A gift a day for sharing the game: it is claimed once the platform says that the player has done so. */
export class ShareLayer extends Dialog {
  override readonly imgbg = this.add(backdrop(0.8));
  readonly ani_light = this.add(turningLight({ x: 320, y: 270, additive: true }));
  private readonly panel = this.add(new Picture('tongyong/lacquer.png', { x: 66, y: 620, width: 508, height: 270 }));
  readonly img_share = this.add(new Picture(giftArt('share'), { x: 50, y: 240 }));
  private readonly ribbon = this.add(
    new Picture('tongyong/shenglidiban1.png', { x: 320, y: 242, width: 360, height: 66, anchor: 0.5 }),
  );
  readonly lab_title = this.ribbon.add(new Label(TEXT_SHARE_HEADING, { ...LOOK.name, x: 180, y: 30, anchor: 0.5 }));
  readonly lab_info = this.add(new Label(TEXT_SHARE_INFO, { ...LOOK.menu, x: 320, y: 604, anchor: 0.5 }));
  readonly lst_item = this.panel.add(new RewardStrip({ x: 20, y: 32, width: 468, caption: 'plain', gap: 32 }));
  readonly btn_share = this.panel.add(
    new TextButton(TEXT_SHARE_TEXT, 'gold', { x: 254, y: 212, width: 220, height: 68 }),
  );
  readonly btn_close = this.add(closeButton({ x: 578, y: 250 }));
  private readonly ani1 = new Timeline(this, 14);
  private info?: ShareInfo;

  override init() {
    this.twinkle();
    this.lst_item.show(giftRewards(SDK_GIFT_TYPE.TYPE_分享));
    btnAddClick(this.btn_share, () => this.share(), 'nothing');
    // Both listeners are set before keepAskingFor sends the request below, so its answer finds
    // them ready.
    this.listen(SHARE_INFO, { done: ({ info }) => (this.info = info), failed: showError });
    this.listen(CMD_ACT_INVITE, {
      done: ({ info, rewards }) => {
        // The new date must be stored here, or the dialog would go on offering the share after the
        // gift was given.
        this.info = info;
        showRewardLayer(rewards);
      },
      failed: showError,
      closed: says(TEXT_CHONGZHI_SWKF),
      claimed: says(TEXT_FRIEND_GET9),
    });
    this.keepAskingFor(SHARE_INFO, {});
  }

  private twinkle() {
    for (const [index, place] of SPARKLES.entries()) {
      const sparkle = this.add(new Picture(giftArt('sparkle'), { ...place, anchor: 0.5 }));
      // Each sparkle starts five frames after the one before. The starts are 1, 6 and 11, so the
      // third is brightest at 15 and gone at 20, just before the loop ends at 21.
      const from = 1 + 5 * index;
      this.ani1.track(sparkle, { alpha: { 0: 0, [from]: 0, [from + 4]: 1, [from + 9]: 0 }, angle: { 0: 0, 21: 90 } });
    }
    this.ani1.play({ loop: true });
  }

  private share() {
    // Until the first answer has come the date is unknown, and a tap does nothing.
    if (!this.info) return;
    const { date } = this.info;
    // The calendar day counts, not a span of 24 hours: after a share at 23:50 the next is possible
    // at 00:10. NEVER_SHARED is tested first because it is a marker and must not be read as a
    // date.
    if (date !== NEVER_SHARED && dayOf(date) === dayOf(getTimeNow())) showTipLayer(TEXT_SHARE_INFO4);
    else SDKShare();
  }
}

screen(UI_Name_Share, ShareLayer);
firstArt(UI_Name_Share, () => [TURNING_LIGHT, giftArt('share'), giftArt('sparkle')]);
