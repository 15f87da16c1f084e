import { SDKFocus } from '@/channels/sdk';
import { getTimeNow } from '@/core/clock';
import { goToCapital } from '@/events/capital/entrance';
import { ask } from '@/session/line';
import { showError } from '@/ui/feedback';
import { enter, goTo, goToAlliance, openGameChongZhi, popUp } from '@/ui/kit/navigation';
import {
  firstArtOf,
  type ScreenName,
  UI_Name_Bwly_Battle_All,
  UI_Name_Bwly_Ready,
  UI_Name_FirstChong,
  UI_Name_GangMain,
  UI_Name_LSZC,
  UI_Name_LSZC_Ready,
  UI_Name_Share,
} from '@/ui/screens';
import { CMD_LSZC_SIGN_INFO, NOT_SIGNED_UP } from './messages';
import { openQQActivity, openShare } from './platform';
import type { Entry, Errand } from './rules/entry';

const ERRANDS: Record<Errand, () => unknown> = {
  recharge: openGameChongZhi,
  share: openShare,
  follow: SDKFocus,
  qqActivity: openQQActivity,
  alliance: goToAlliance,
  defence: goToCapital,
  battlefield: goToBattlefield,
};

/** Who has signed up enters the battle while it lasts. */
function goToBattlefield() {
  ask(
    CMD_LSZC_SIGN_INFO,
    {},
    {
      done({ entry: { sign }, startTime, endTime }) {
        const now = getTimeNow();
        if (sign !== NOT_SIGNED_UP && startTime < now && now < endTime) goTo(UI_Name_LSZC);
        else popUp(UI_Name_LSZC_Ready, { startTime, endTime, sign });
      },
      failed: showError,
      locked: showError,
    },
  );
}

/** Of some, the server says which opens. */
const BEHIND_ERRANDS: Partial<Record<Errand, ScreenName[]>> = {
  recharge: [UI_Name_FirstChong],
  share: [UI_Name_Share],
  alliance: [UI_Name_GangMain],
  defence: [UI_Name_Bwly_Ready, UI_Name_Bwly_Battle_All],
  battlefield: [UI_Name_LSZC_Ready, UI_Name_LSZC],
};

/** What the screen behind a button shows first. */
export function artBehind({ opens }: Pick<Entry, 'opens'>) {
  if (typeof opens === 'object') return firstArtOf(opens.screen, opens.args);
  return (BEHIND_ERRANDS[opens] ?? []).flatMap((name) => firstArtOf(name));
}

/** What a tap on any button of the main screen's tables does. */
export function openEntry({ unlock, activity, opens }: Pick<Entry, 'unlock' | 'activity' | 'opens'>) {
  const open =
    typeof opens === 'string'
      ? ERRANDS[opens]
      : () => (opens.above ? popUp : goTo)(opens.screen, ...(opens.args ?? []));
  enter({ unlock, activity, open });
}
