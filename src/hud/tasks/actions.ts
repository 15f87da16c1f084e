/** What the buttons of a task do, on the task screen and on the main screen's task bar. */
import { ACTIONLAYER_TYPE, ACTIONLIST_TYPE } from '@/core/activityKinds';
import { DEED } from '@/core/deeds';
import { ask } from '@/core/net';
import { TEXT_TASK_ERROR1, TEXT_TASK_ERROR2 } from '@/core/texts';
import { FUNCTION_OPEN } from '@/core/unlocks';
import { ROLELAYER_TYPE } from '@/heroes/kinds';
import { showError, toast } from '@/ui/feedback';
import { type Destination, enter } from '@/ui/kit/featureEntry';
import { goTo } from '@/ui/kit/navigation';
import { showFloatRewardLayer } from '@/ui/rewards';
import * as screens from '@/ui/screens';
import { CMD_ACHIEVE_REWARD, CMD_TASK_REWARD } from './messages';
import { TEXT_ACH_ERROR1 } from './texts';

/** No screen owns the request: the rewards float up even when the asker has closed meanwhile. */
function claim(command: typeof CMD_TASK_REWARD, id: number, unfinished: string) {
  ask(
    command,
    { id },
    {
      1: ({ rewards }) => showFloatRewardLayer(rewards),
      2: showError,
      3: toast(unfinished),
      4: toast(TEXT_TASK_ERROR2),
    },
  );
}

export const getTaskReward = (id: number) => claim(CMD_TASK_REWARD, id, TEXT_TASK_ERROR1);
export const getAchReward = (id: number) => claim(CMD_ACHIEVE_REWARD, id, TEXT_ACH_ERROR1);

const heroHub = { open: () => goTo(screens.UI_Name_Role, ROLELAYER_TYPE.TYPE_ALL) };
const exchange = (kind: ACTIONLIST_TYPE) => ({
  open: () => goTo(screens.UI_Name_ActionBg, ACTIONLAYER_TYPE.TYPE_WELFARE, kind),
});
const feature = (name: screens.ScreenName, unlock?: FUNCTION_OPEN) => ({ unlock, open: () => goTo(name) });

const WORKPLACES: Partial<Record<number, Destination>> = {
  [DEED.strengthen]: heroHub,
  [DEED.heroLevelUp]: heroHub,
  [DEED.skillUp]: heroHub,
  [DEED.silverExchange]: exchange(ACTIONLIST_TYPE.TYPE_银币),
  [DEED.heroExpExchange]: exchange(ACTIONLIST_TYPE.TYPE_武将),
  [DEED.heroSummon]: feature(screens.UI_Name_Summon),
  [DEED.equipSummon]: feature(screens.UI_Name_Summon),
  [DEED.trial]: feature(screens.UI_Name_KRUV, FUNCTION_OPEN.TYPE_酪团战役),
  [DEED.arena]: feature(screens.UI_Name_Arena, FUNCTION_OPEN.TYPE_竞技场),
  [DEED.tower]: feature(screens.UI_Name_GGZJ, FUNCTION_OPEN.TYPE_过关斩将),
  [DEED.synthesis]: feature(screens.UI_Name_Mix, FUNCTION_OPEN.TYPE_合成),
  [DEED.worship]: feature(screens.UI_Name_Rank, FUNCTION_OPEN.TYPE_排行榜),
  [DEED.levy]: feature(screens.UI_Name_Collect, FUNCTION_OPEN.TYPE_征收),
  [DEED.friendGift]: feature(screens.UI_Name_Friend),
};

/** Leads to where a daily task of this kind is worked on. */
export function goTask(kind: number) {
  const workplace = WORKPLACES[kind];
  if (workplace) enter(workplace);
}
