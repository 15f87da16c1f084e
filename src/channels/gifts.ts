import { apply, ask, Command, command, int32, jsonList, jsonPartial } from '@/core/net';
import { res } from '@/core/res';
import { packageRewards } from '@/core/rewards';
import { isSessionLoaded, type Reward, updateList } from '@/core/session';
import { state } from '@/core/state';
import { getJsonDataById } from '@/core/tables';

/** What a platform rewards the player for. */
export const SDK_GIFT_TYPE = {
  TYPE_每日奖励: 0,
  TYPE_发送桌面: 1,
  TYPE_节日: 2,
  TYPE_渠道VIP: 3,
  TYPE_积分礼包: 4,
  TYPE_实名认证: 5,
  TYPE_分享: 6,
  TYPE_加群: 7,
  TYPE_好评: 8,
  TYPE_关注: 9,
  TYPE_认证: 10,
  TYPE_心悦: 11,
} as const;
export type SDK_GIFT_TYPE = (typeof SDK_GIFT_TYPE)[keyof typeof SDK_GIFT_TYPE];

export const GIFT_OFFERED = 0;
export const GIFT_CLAIMABLE = 1;
export const GIFT_CLAIMED = 2;

export interface ChannelGiftRow {
  id: number;
  /** An `SDK_GIFT_TYPE`. */
  uitype: number;
  packid: number;
  /** 0: it can be claimed every day. */
  type: number;
  /** 1: the action on the platform has to be reported first. */
  confirm: number;
}

declare module '@/core/tables' {
  interface Tables {
    sdkpackage: ChannelGiftRow;
  }
}

const ID = { id: int32 };
const STATE = { gift: jsonPartial<{ confirm: number }>() };

export const CMD_SDK_PACK_INFO = command(Command.CMD_SDK_PACK_INFO, {
  request: ID,
  always: ID,
  outcomes: { done: [1, STATE], failed: 2 },
});
/** Reports the action on the platform as done. */
export const CMD_SDK_PACK_CONFIRM = command(Command.CMD_SDK_PACK_CONFIRM, {
  request: ID,
  always: ID,
  outcomes: { done: [1, STATE], failed: 2 },
});
export const CMD_SDK_PACK_REWARD = command(Command.CMD_SDK_PACK_REWARD, {
  request: ID,
  always: ID,
  outcomes: {
    done: [1, { ...STATE, rewards: jsonList<Reward>(), updates: updateList }],
    failed: 2,
    claimed: 3,
    notYet: 4,
    wrongChannel: 5,
    tooEarly: 6,
  },
});

export const giftRow = (id: number) => getJsonDataById(res.Json.JSON_sdkpackage, 'id', id);
const giftRowOfKind = (kind: number) => getJsonDataById(res.Json.JSON_sdkpackage, 'uitype', kind);
export const giftRewards = (kind: SDK_GIFT_TYPE) => packageRewards(giftRowOfKind(kind)?.packid ?? 0);

/** The claim states of the channel's gifts, by kind. */
export const channelGifts = state<Readonly<Partial<Record<number, number>>>>(() => ({}));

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

/** Reports a deed on the platform, unless its gift is gone. */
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
