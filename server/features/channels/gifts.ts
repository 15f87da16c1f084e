import { CMD_SDK_PACK_CONFIRM, CMD_SDK_PACK_INFO, CMD_SDK_PACK_REWARD } from '@/channels/messages';
import { NEVER_SHARED, SHARE_INFO } from '@/channels/share';
import {
  type ChannelGiftRow,
  GIFT_CLAIMABLE,
  GIFT_CLAIMED,
  GIFT_OFFERED,
  giftRow,
  SDK_GIFT_TYPE,
} from '@/channels/tables';
import { packageRewards } from '@/core/rewards';
import { dailySlice, grant, type Player, playerSlice, serve } from '../../core';

const DAILY = 0;
const FIRST_DAILY_GIFT = 2;
const noGifts = (): Record<number, number> => ({});
const once = playerSlice('channelGifts', noGifts);
const daily = dailySlice('dailyChannelGifts', noGifts);
const shares = playerSlice('shares', () => ({ date: NEVER_SHARED }));

const statesOf = (player: Player, row: ChannelGiftRow) => (row.type === DAILY ? daily : once)(player);
/** The gift centre has several daily gifts and the page's address picks among them, but a day brings only one. */
const keyOf = ({ id, uitype }: ChannelGiftRow) => (uitype === SDK_GIFT_TYPE.TYPE_每日奖励 ? FIRST_DAILY_GIFT : id);
const stateOf = (player: Player, row: ChannelGiftRow) => statesOf(player, row)[keyOf(row)] ?? GIFT_OFFERED;

serve(CMD_SDK_PACK_INFO, (player, { id }) => {
  const row = giftRow(id);
  return row ? { id, gift: { confirm: stateOf(player, row) } } : { outcome: 'failed', id };
});

// No platform can be asked from here, so the client's word counts.
serve(CMD_SDK_PACK_CONFIRM, (player, { id }) => {
  const row = giftRow(id);
  if (!row) return { outcome: 'failed', id };
  statesOf(player, row)[keyOf(row)] ??= GIFT_CLAIMABLE;
  return { id, gift: { confirm: stateOf(player, row) } };
});

serve(CMD_SDK_PACK_REWARD, (player, { id }) => {
  const row = giftRow(id);
  if (!row) return { outcome: 'failed', id };
  if (stateOf(player, row) === GIFT_CLAIMED) return { outcome: 'claimed', id };
  // That the player follows the partner is said by his page's address: the claim itself is the report.
  const needsReport = row.confirm && row.uitype !== SDK_GIFT_TYPE.TYPE_关注;
  if (needsReport && stateOf(player, row) === GIFT_OFFERED) return { outcome: 'notYet', id };
  statesOf(player, row)[keyOf(row)] = GIFT_CLAIMED;
  if (row.uitype === SDK_GIFT_TYPE.TYPE_分享) shares(player).date = player.now;
  return { id, gift: { confirm: GIFT_CLAIMED }, ...grant(player, packageRewards(row.packid)) };
});

serve(SHARE_INFO, (player) => ({ info: shares(player) }));
