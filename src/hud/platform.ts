/** What the buttons of single channels need of their hosts. */
import { GIFT_ART, giftArt } from '@/channels/dialogs/art';
import { channelGifts, claimGift, confirmGift, SendGiftCmdByUIType } from '@/channels/gifts';
import { host } from '@/channels/host';
import { CMD_SDK_PACK_INFO } from '@/channels/messages';
import { openPlatformPage } from '@/channels/sdk';
import { sdk } from '@/channels/state';
import { GIFT_OFFERED, SDK_GIFT_TYPE } from '@/channels/tables';
import { ajax } from '@/core/ajax';
import {
  CHANNEL_BKZ,
  CHANNEL_QQ,
  CHANNEL_WANBA,
  CHANNEL_XIAOMI_KYY,
  isChannel,
  QQ_ACTIVITY_FLAG_PATH,
} from '@/core/channels';
import { GameConfig } from '@/core/config';
import { res } from '@/core/res';
import { settings } from '@/core/settings';
import { DESIGN_WIDTH, foresee, Picture } from '@/engine';
import { backdrop } from '@/ui/kit/Board';
import { goTo } from '@/ui/kit/navigation';
import { Dialog, showOnStage, UI_Name_Share, UI_ZORDER, type View } from '@/ui/screens';
import { COMMUNITY_GIFT_CHANNELS } from './rules/conditions';
import { qq51 } from './state';

const CLUB_ENTRIES = ['SQ', 'xinYueClub'];
const { TYPE_认证, TYPE_关注, TYPE_发送桌面, TYPE_心悦, TYPE_加群, TYPE_好评 } = SDK_GIFT_TYPE;

/**
 * The first match wins, so the order counts: a launch from one of the CLUB_ENTRIES gets TYPE_心悦 as
 * well, even on a channel for which the last line would give TYPE_发送桌面 alone. A channel that
 * matches nothing gets an empty list, and followPlatform then requests nothing.
 */
function giftsOfChannel(): SDK_GIFT_TYPE[] {
  if (isChannel(CHANNEL_BKZ)) return [TYPE_认证, TYPE_关注];
  if (isChannel(...COMMUNITY_GIFT_CHANNELS)) return [TYPE_加群, TYPE_好评];
  if (CLUB_ENTRIES.includes(host.launchData().channel ?? '')) {
    return [TYPE_发送桌面, TYPE_心悦];
  }
  return isChannel(CHANNEL_QQ, CHANNEL_WANBA, CHANNEL_XIAOMI_KYY) ? [TYPE_发送桌面] : [];
}

function artOfDialogs() {
  // Sharing depends on a switch, not on the channel, and is added for the art alone:
  // followPlatform sends no request for it.
  const kinds = [...giftsOfChannel(), ...(GameConfig.isCanShare ? [SDK_GIFT_TYPE.TYPE_分享] : [])];
  return [
    ...kinds.flatMap((kind) => GIFT_ART[kind] ?? []),
    ...(host.launchData().app === 'QQLive' ? [giftArt('live')] : []),
  ];
}

/** Asks what the channel's buttons depend on, and reports what the player has done on the platform already. */
export function followPlatform(owner: View) {
  for (const kind of giftsOfChannel()) SendGiftCmdByUIType(kind, CMD_SDK_PACK_INFO);
  owner.own(foresee(artOfDialogs()));
  if (isChannel(CHANNEL_QQ)) checkQQ51();
  if (!isChannel(CHANNEL_BKZ)) return;
  // Acts on the change to GIFT_OFFERED, not on the state itself. When another gift changes while
  // this one stays offered, `before` already holds GIFT_OFFERED, and nothing is sent a second
  // time.
  owner.watch(channelGifts, (gifts, before) => {
    const isNewlyOffered = (kind: SDK_GIFT_TYPE) => gifts[kind] === GIFT_OFFERED && before[kind] !== GIFT_OFFERED;
    if (isNewlyOffered(TYPE_认证) && sdk.IsVerify) confirmGift(TYPE_认证);
    if (isNewlyOffered(TYPE_关注) && sdk.IsFocus) claimGift(TYPE_关注);
  });
}

/**
 * The random parameter makes each address differ, so a cached answer is not used. Only a text that
 * reads as the number 1 turns the flag on: "1" gives true, "0" or a text that is no number gives
 * false. After an error qq51 keeps its value, and btn_qq51 stays as it was.
 */
function checkQQ51() {
  void ajax({
    url: settings.qqActivity.flagBase + QQ_ACTIVITY_FLAG_PATH,
    data: { r: Math.random() },
    success: (text) => qq51.set(Number(text) === 1),
    error: () => console.log('获取QQ活动状态失败'),
  });
}

export const openQQActivity = () => openPlatformPage(settings.qqActivity.page);

/** Inside WeChat only the app's own menu can share: this points at it. */
class ShareHint extends Dialog {
  /**
   * A tap on the backdrop closes the hint, which has no button of its own.
   */
  override readonly imgbg = this.add(backdrop(0)).onTap(() => this.destroy());
  readonly img_hint = this.add(new Picture(res.PNG.PNG_WXFX, { x: DESIGN_WIDTH, anchor: [1, 0] }));
}

/**
 * The hint goes straight onto the stage. Its depth, ZORDER_PromptUI + 100, exceeds that of the
 * guide (+ 1) and of its stories (+ 2).
 */
export function openShare() {
  if (host.launchData().app !== 'WX') return void goTo(UI_Name_Share);
  showOnStage(new ShareHint({ name: 'shareHint', depth: UI_ZORDER.ZORDER_PromptUI + 100 }));
}
