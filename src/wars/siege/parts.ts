/** What several screens of the siege have in common. */
import { format } from '@/core/format';
import { TEXT_CHAT_ERROR_1, TEXT_LFQD_ERROR_4 } from '@/core/texts';
import { time2Str2 } from '@/core/timeFormat';
import { toast } from '@/ui/feedback';
import { closing } from '@/ui/kit/refusals';
import {
  createUIByName,
  type Dialog,
  type ScreenArguments,
  type ScreenName,
  UI_SHOW_TYPE,
  UI_ZORDER,
} from '@/ui/screens';
import { TEXT_GANG_BATTLE_INFO_STATES } from './texts';

export const CITY_BANNER = 'res/ui/gongcheng_chengchi.png';

export const noAlliance = toast(TEXT_CHAT_ERROR_1);
export const levelTooLow = toast(TEXT_LFQD_ERROR_4);

/** For a screen that hears the info command: whoever asked, a refusal ends it. */
export const infoRefusals = (dialog: Dialog) => ({
  2: closing(dialog, noAlliance),
  3: closing(dialog, noAlliance),
  50: closing(dialog, levelTooLow),
});

export const timeLeftText = (phase: number | undefined, seconds: number) =>
  format(TEXT_GANG_BATTLE_INFO_STATES[phase ?? 0] ?? '%s', time2Str2(seconds));

const openAt =
  (depth: number) =>
  <Name extends ScreenName>(name: Name, ...args: ScreenArguments<Name>) =>
    createUIByName(name, UI_SHOW_TYPE.TYPE_SHOW, depth, ...args);

/** Above the war's main screen. */
export const openPanel = openAt(UI_ZORDER.ZORDER_ThirdMenuUI);
/** Above one of those panels. */
export const openDetail = openAt(UI_ZORDER.ZORDER_ForthMenuUI);
