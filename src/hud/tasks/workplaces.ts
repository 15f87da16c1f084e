/*
 * Maps each kind of daily task to the screen where it is worked on, and to the function that must
 * be unlocked for it, if there is one. `goTask` looks a kind up here and passes the result to
 * `openEntry`; a kind without a row, such as `DEED.dailyTask`, leads nowhere.
 */
import { ACTIONLIST_TYPE } from '@/core/activityKinds';
import { DEED } from '@/core/deeds';
import { FUNCTION_OPEN as FUNC } from '@/core/unlocks';
import { ROLELAYER_TYPE } from '@/heroes/kinds';
import * as screens from '@/ui/screens/names';
import { type Entry, link, welfarePage } from '../rules/entry';

type Workplace = Pick<Entry, 'unlock' | 'opens'>;

/**
 * Passed to the summon screen for equipment; the hero task opens the same screen without an
 * argument.
 */
const EQUIPMENT_TAB = 1;

/**
 * One shared object for the three deeds done on the role screen.
 */
const heroHub = { opens: link(screens.UI_Name_Role, ROLELAYER_TYPE.TYPE_ALL) };

/** Where each kind of daily task is worked on. */
export const WORKPLACES: Readonly<Partial<Record<number, Workplace>>> = {
  [DEED.strengthen]: heroHub,
  [DEED.heroLevelUp]: heroHub,
  [DEED.skillUp]: heroHub,
  [DEED.silverExchange]: { opens: welfarePage(ACTIONLIST_TYPE.TYPE_银币) },
  [DEED.heroExpExchange]: { opens: welfarePage(ACTIONLIST_TYPE.TYPE_武将) },
  [DEED.heroSummon]: { opens: link(screens.UI_Name_Summon) },
  [DEED.equipSummon]: { opens: link(screens.UI_Name_Summon, EQUIPMENT_TAB) },
  [DEED.trial]: { opens: link(screens.UI_Name_KRUV), unlock: FUNC.TYPE_酪团战役 },
  [DEED.arena]: { opens: link(screens.UI_Name_Arena), unlock: FUNC.TYPE_竞技场 },
  [DEED.tower]: { opens: link(screens.UI_Name_GGZJ), unlock: FUNC.TYPE_过关斩将 },
  [DEED.synthesis]: { opens: link(screens.UI_Name_Mix), unlock: FUNC.TYPE_合成 },
  [DEED.worship]: { opens: link(screens.UI_Name_Rank), unlock: FUNC.TYPE_排行榜 },
  [DEED.levy]: { opens: link(screens.UI_Name_Collect), unlock: FUNC.TYPE_征收 },
  [DEED.friendGift]: { opens: link(screens.UI_Name_Friend) },
};
