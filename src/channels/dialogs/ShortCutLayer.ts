/*
 * Leads the player from adding a desktop shortcut to claiming the gift for it, with one button for
 * both steps. The state from GetInfoByUIType decides what a tap does: it either claims the gift or
 * calls sendShortCut. Where the platform does not report the result, a timer confirms the shortcut
 * instead. The rule at the end decides where the dialog may open by itself.
 */
import { CHANNEL_QQ, CHANNEL_WANBA, CHANNEL_XIAOMI_KYY, isChannel } from '@/core/channels';
import { clock, FrameAnimation, Label, Picture } from '@/engine';
import { autoLayer } from '@/ui/autoLayers';
import { backdrop, closeButton } from '@/ui/kit/Board';
import { btnAddClick, TextButton } from '@/ui/kit/buttons';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { turningLight } from '@/ui/kit/popupParts';
import { RewardStrip } from '@/ui/rewards';
import { Dialog, screen, UI_Name_ShortCut } from '@/ui/screens';
import { channelGifts, claimGift, confirmShortcut, GetInfoByUIType } from '../gifts';
import { host } from '../host';
import { sendShortCut } from '../sdk';
import { GIFT_CLAIMABLE, GIFT_CLAIMED, GIFT_OFFERED, giftRewards, SDK_GIFT_TYPE } from '../tables';
import { giftArt } from './art';
import { TEXT_GIFT_CLAIM, TEXT_SHORTCUT_INFO1, TEXT_SHORTCUT_INFO2, TEXT_SHORTCUT_TITLE } from './texts';

declare module '@/ui/screens' {
  interface Screens {
    ShortCutLayer: ShortCutLayer;
  }
}

const GIFT = SDK_GIFT_TYPE.TYPE_发送桌面;
const TAKEN_AS_ADDED_MS = 1000;

/** The gift for putting the game on the phone's desktop. */
export class ShortCutLayer extends Dialog {
  override readonly imgbg = this.add(backdrop(0.8));
  readonly ani_light = this.add(turningLight({ x: 400, y: 360, additive: true }));
  readonly img_gift = this.add(new Picture(giftArt('shortcut'), { x: 254, y: 226 }));
  /**
   * The negative horizontal scale mirrors the figure, while its size stays 1.7 both ways.
   */
  readonly ani_role = this.add(
    new FrameAnimation('res/ani/hero/daqiao.ani', { x: 166, y: 490, scale: [-1.7, 1.7], play: 'ani_stand' }),
  );
  private readonly panel = this.add(new Picture('tongyong/lacquer.png', { x: 50, y: 494, width: 540, height: 372 }));
  private readonly ribbon = this.add(
    new Picture('tongyong/shenglidiban1.png', { x: 320, y: 502, width: 360, height: 66, anchor: 0.5 }),
  );
  readonly lab_title = this.ribbon.add(new Label(TEXT_SHORTCUT_TITLE, { ...LOOK.name, x: 180, y: 30, anchor: 0.5 }));
  readonly lab_1 = this.panel.add(new Label(TEXT_SHORTCUT_INFO1, { ...LOOK.light, x: 270, y: 70, anchor: 0.5 }));
  readonly lab_2 = this.panel.add(
    new Label(TEXT_SHORTCUT_INFO2, { ...LOOK.light, color: COLOR.gold, x: 270, y: 102, anchor: 0.5 }),
  );
  readonly lst_item = this.panel.add(
    new RewardStrip({ x: 20, y: 126, width: 500, caption: 'plain', gap: 32, shining: true }),
  );
  readonly btn_ok = this.panel.add(new TextButton('', 'gold', { x: 270, y: 312, width: 220, height: 68 }));
  readonly btn_close = this.add(closeButton({ x: 572, y: 240 }));

  override init() {
    this.lst_item.show(giftRewards(GIFT));
    btnAddClick(this.btn_ok, () => this.getReward(), 'nothing');
    // Once the shortcut is confirmed the gift becomes claimable, and the same button changes its
    // text and tone without the dialog being opened again.
    this.watch(channelGifts, () => {
      const isClaimable = GetInfoByUIType(GIFT) === GIFT_CLAIMABLE;
      this.btn_ok.text = isClaimable ? TEXT_GIFT_CLAIM : TEXT_SHORTCUT_TITLE;
      this.btn_ok.tone = isClaimable ? 'green' : 'gold';
    });
  }

  private getReward() {
    const state = GetInfoByUIType(GIFT);
    // Returns before sendShortCut, so claiming does not ask for the shortcut a second time.
    if (state === GIFT_CLAIMABLE) return claimGift(GIFT);
    sendShortCut();
    // The state was read before the request, so only a gift still on offer is confirmed by the
    // timer. An adapter without reportsShortcut counts as one that does not report. The timer
    // belongs to this dialog: closing it within the second cancels the confirmation, and a second
    // tap does not add another.
    if (state === GIFT_OFFERED && !host.reportsShortcut?.()) clock.once(this, TAKEN_AS_ADDED_MS, confirmShortcut);
  }
}

screen(UI_Name_ShortCut, ShortCutLayer);

autoLayer(UI_Name_ShortCut, () => {
  // A claimed gift rules the dialog out on every channel, so this comes first.
  if (GetInfoByUIType(SDK_GIFT_TYPE.TYPE_发送桌面) === GIFT_CLAIMED) return false;
  // Other channels are settled here, so launchData and canIShow are asked only on Wanba.
  if (!isChannel(CHANNEL_WANBA)) return isChannel(CHANNEL_QQ, CHANNEL_XIAOMI_KYY);
  const { app, platform, channel } = host.launchData();
  // QQLive is barred on platform 2 alone, while the channel xinYueClub is barred on every
  // platform. What remains must still pass canIShow.
  const isBarred = (app === 'QQLive' && platform === 2) || channel === 'xinYueClub';
  return !isBarred && host.canIShow('favoritesToDesktop');
});
