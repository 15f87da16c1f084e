import { res } from '@/core/res';
import { packageRewards } from '@/core/rewards';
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

export const giftRow = (id: number) => getJsonDataById(res.Json.JSON_sdkpackage, 'id', id);
export const giftRowOfKind = (kind: number) => getJsonDataById(res.Json.JSON_sdkpackage, 'uitype', kind);
export const giftRewards = (kind: SDK_GIFT_TYPE) => packageRewards(giftRowOfKind(kind)?.packid ?? 0);
