import {
  type ChannelGiftRow,
  CMD_SDK_PACK_CONFIRM,
  CMD_SDK_PACK_INFO,
  CMD_SDK_PACK_REWARD,
  GIFT_CLAIMABLE,
  GIFT_CLAIMED,
  GIFT_OFFERED,
  giftRow,
} from '@/channels/gifts';
import { packageRewards } from '@/core/rewards';
import { dailySlice, grant, type Player, playerSlice, serve } from '../../core';

const DAILY = 0;
const noGifts = (): Record<number, number> => ({});
const once = playerSlice('channelGifts', noGifts);
const daily = dailySlice('dailyChannelGifts', noGifts);

const statesOf = (player: Player, row: ChannelGiftRow) => (row.type === DAILY ? daily : once)(player);
const stateOf = (player: Player, row: ChannelGiftRow) => statesOf(player, row)[row.id] ?? GIFT_OFFERED;

serve(CMD_SDK_PACK_INFO, (player, { id }) => {
  const row = giftRow(id);
  return row ? { code: 1, id, gift: { confirm: stateOf(player, row) } } : { code: 2, id };
});

// No platform can be asked from here, so the client's word counts.
serve(CMD_SDK_PACK_CONFIRM, (player, { id }) => {
  const row = giftRow(id);
  if (!row) return { code: 2, id };
  statesOf(player, row)[id] ??= GIFT_CLAIMABLE;
  return { code: 1, id, gift: { confirm: stateOf(player, row) } };
});

serve(CMD_SDK_PACK_REWARD, (player, { id }) => {
  const row = giftRow(id);
  if (!row) return { code: 2, id };
  if (stateOf(player, row) === GIFT_CLAIMED) return { code: 3, id };
  if (row.confirm && stateOf(player, row) === GIFT_OFFERED) return { code: 4, id };
  statesOf(player, row)[id] = GIFT_CLAIMED;
  return { code: 1, id, gift: { confirm: GIFT_CLAIMED }, ...grant(player, packageRewards(row.packid)) };
});
