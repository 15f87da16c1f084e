import { isSessionLoaded } from '@/session/gameData';
import { apply, ask } from '@/session/line';
import { loginState } from '@/session/state';
import { CMD_SDK_PACK_CONFIRM, CMD_SDK_PACK_INFO, CMD_SDK_PACK_REWARD } from './messages';
import { GIFT_CLAIMED, giftRow, giftRowOfKind, SDK_GIFT_TYPE } from './tables';

/** The claim states of the channel's gifts, by kind. */
export const channelGifts = loginState<Readonly<Partial<Record<number, number>>>>(() => ({}));

/** A gift that the channel has said nothing about counts as claimed. */
export const GetInfoByUIType = (kind: number) => channelGifts.get()[kind] ?? GIFT_CLAIMED;

export const isGiftOpen = (kind: number) => GetInfoByUIType(kind) !== GIFT_CLAIMED;

export function SendGiftCmdByUIType(
  kind: SDK_GIFT_TYPE,
  giftCommand: typeof CMD_SDK_PACK_INFO | typeof CMD_SDK_PACK_REWARD,
) {
  // A platform's own menu can share and add shortcuts while nobody is logged in.
  const row = isSessionLoaded.get() && giftRowOfKind(kind);
  if (row) ask(giftCommand, { id: row.id });
}

export const claimGift = (kind: SDK_GIFT_TYPE) => SendGiftCmdByUIType(kind, CMD_SDK_PACK_REWARD);
export const claimShareGift = () => claimGift(SDK_GIFT_TYPE.TYPE_分享);

/** Reports that the player has shared, or made the shortcut, unless the gift for it is gone. */
export function confirmGift(kind: SDK_GIFT_TYPE) {
  if (isGiftOpen(kind)) SendGiftCmdByUIType(kind, CMD_SDK_PACK_CONFIRM);
}

export const confirmShortcut = () => confirmGift(SDK_GIFT_TYPE.TYPE_发送桌面);

function setConfirm({ id, gift }: { id: number; gift: { confirm?: number } }) {
  const row = giftRow(id);
  if (row) channelGifts.update((gifts) => ({ ...gifts, [row.uitype]: gift.confirm }));
}

apply(CMD_SDK_PACK_INFO, { done: setConfirm });
apply(CMD_SDK_PACK_CONFIRM, { done: setConfirm });
apply(CMD_SDK_PACK_REWARD, { done: setConfirm });
