import { ITEM_TYPE } from '@/core/enums';
import { silent } from '@/core/net';
import { FUNCTION_OPEN } from '@/core/unlocks';
import { ask } from '@/session/line';
import { enter, goTo } from '@/ui/kit/navigation';
import { ownWays } from '@/ui/rewards/ownWays';
import { UI_Name_Bwly_Battle_All, UI_Name_Bwly_Ready } from '@/ui/screens';
import { CMD_BWLY_GETOPEN } from './messages';

/** To the defence of the capital: the server tells the phase, and its screen opens. */
export function goToCapital() {
  ask(
    CMD_BWLY_GETOPEN,
    {},
    { done: ({ event }) => goTo(event.isopen ? UI_Name_Bwly_Battle_All : UI_Name_Bwly_Ready), other: silent },
  );
}

ownWays.set(ITEM_TYPE.TYPE_金锭, () => enter({ unlock: FUNCTION_OPEN.TYPE_保卫洛阳, open: goToCapital }));
