/** When the two battles that the main screen asks about are on. Nobody can fight in them here, so they never are. */
import { DAY, HOUR, startOfServerDay } from '@/core/clock';
import { CMD_BWLY_GETOPEN } from '@/events/messages';
import { CMD_LSZC_SIGN_INFO, NOT_SIGNED_UP } from '@/hud/messages';
import { serve } from '../../core';

const BATTLEFIELD_OPENS = 20 * HOUR;

serve(CMD_BWLY_GETOPEN, () => ({ code: 1, event: { isopen: false } }));

serve(CMD_LSZC_SIGN_INFO, ({ now }) => {
  const today = startOfServerDay(now) + BATTLEFIELD_OPENS;
  const startTime = today > now ? today : today + DAY;
  return { code: 1, entry: { sign: NOT_SIGNED_UP }, startTime, endTime: startTime + HOUR };
});
