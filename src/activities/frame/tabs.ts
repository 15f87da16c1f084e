/** Each panel of the activity window adds itself from its own file. */

import type { ACTIONLIST_TYPE } from '@/core/activityKinds';
import { res } from '@/core/res';
import { tableRows } from '@/core/tables';
import type { TIP_TYPE } from '@/core/tipTypes';
import type { gameFirstRed } from '@/session';
import { getIsActOpen } from '@/session/redPoints';
import type { View } from '@/ui/screens';

/** The small pictures of the frame and of all that is in it. */
export const ACTIVITY_ATLAS = 'res/atlas/activities.atlas';

export interface ActivityTab {
  /** Made anew at every visit: `() => pageNamed(UI_Name_ActionSign, 0)`. It asks for its own state. */
  page(): View | null;
  red?: TIP_TYPE;
  /** The tab has a dot until it is first shown, which clears the flag. */
  firstVisit?: keyof ReturnType<typeof gameFirstRed.get>;
  /** Its banner and other files, fetched while another tab is looked at. */
  art?: readonly string[];
}

const tabs = new Map<number, ActivityTab>();

export function activityTab(type: ACTIONLIST_TYPE, tab: ActivityTab) {
  if (tabs.has(type)) throw new Error(`Two panels for the activity ${type}`);
  tabs.set(type, tab);
}

export const tabOf = (type: number) => tabs.get(type);

/** The open activities of one kind of frame, in the order of their tabs. */
export const listedActivities = (kind: number) =>
  tableRows(res.Json.JSON_ActControl)
    .filter(({ type, isIn, isopen }) => isIn === kind && isopen === 1 && getIsActOpen(type))
    .sort((a, b) => b.rank - a.rank);
