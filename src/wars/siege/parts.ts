/** What several screens of the siege have in common. */
import { format } from '@/core/format';
import { TEXT_CHAT_ERROR_1 } from '@/core/texts';
import { time2Str2 } from '@/core/timeFormat';
import { says } from '@/ui/feedback';
import { closing, REFUSAL } from '@/ui/kit/refusals';
import type { Dialog } from '@/ui/screens';
import { TEXT_GANG_BATTLE_INFO_STATES } from './texts';

export const CITY_BANNER = 'res/ui/gongcheng_chengchi.png';

export const noAlliance = says(TEXT_CHAT_ERROR_1);

/** A screen of the war ends when the player may not see it, also when another screen is told so. */
export const closingForOutsiders = (dialog: Dialog) => ({
  alsoNoAlliance: closing(dialog, noAlliance),
  noAlliance: closing(dialog, noAlliance),
  levelTooLow: closing(dialog, REFUSAL.levelTooLow),
});

export const timeLeftText = (phase: number | undefined, seconds: number) =>
  format(TEXT_GANG_BATTLE_INFO_STATES[phase ?? 0] ?? '%s', time2Str2(seconds));
