import { MINUTE } from '@/core/clock';
import { minutesBetween } from '@/core/moments';

/** Lü Bu comes twice a day. By the time that he is `gone`, nobody's chest waits any longer. */
export const LV_BU_SITTINGS = {
  noon: { soon: '0 12:15', fight: '0 12:30', over: '0 12:45', forfeit: '0 14:45' },
  evening: { soon: '0 19:45', fight: '0 20:00', over: '0 20:15', forfeit: '0 22:15' },
};
/** From his death. */
export const CHEST_WAITS = minutesBetween(LV_BU_SITTINGS.noon.over, LV_BU_SITTINGS.noon.forfeit) * MINUTE;

export const BRIDE_DAY = { morning: '0 00:00', soon: '0 21:00', fight: '0 21:15', over: '0 21:45', night: '0 23:45' };
