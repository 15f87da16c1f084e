import { SDK_GIFT_TYPE as GIFT } from '../tables';

export const giftArt = (name: string) => `res/ui/channels/${name}.png`;

/** By kind of gift: what its dialog shows beside the common art. */
export const GIFT_ART: Partial<Record<GIFT, string[]>> = {
  [GIFT.TYPE_发送桌面]: [giftArt('shortcut')],
  [GIFT.TYPE_分享]: [giftArt('share'), giftArt('sparkle')],
  [GIFT.TYPE_加群]: [giftArt('group')],
  [GIFT.TYPE_好评]: [giftArt('review')],
  [GIFT.TYPE_认证]: [giftArt('verify')],
  [GIFT.TYPE_心悦]: [giftArt('club')],
};
