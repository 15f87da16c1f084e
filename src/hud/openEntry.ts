/*
 * Turns the `opens` of a button's entry into an action, and finds the art of the screens behind
 * it. It is either a link to a screen, with optional arguments, or the name of an errand, looked
 * up in the tables here. Both functions make this same split, but only openEntry leads to a
 * screen.
 */
import { SDKFocus } from '@/channels/sdk';
import { goToCapital } from '@/events/capital/entrance';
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
import { goToBattlefield } from '@/wars/battlefield/entrance';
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
  // An errand without listed screens, such as follow, gives an empty list; defence gives the art
  // of both its screens.
  return (BEHIND_ERRANDS[opens] ?? []).flatMap((name) => firstArtOf(name));
}

/** What a tap on any button of the main screen's tables does. */
export function openEntry({ unlock, activity, opens }: Pick<Entry, 'unlock' | 'activity' | 'opens'>) {
  // Only chosen here: enter receives the function along with the unlock and the activity.
  const open =
    typeof opens === 'string'
      ? ERRANDS[opens]
      : () => (opens.above ? popUp : goTo)(opens.screen, ...(opens.args ?? []));
  enter({ unlock, activity, open });
}
