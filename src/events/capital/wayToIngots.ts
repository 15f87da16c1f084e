import { ITEM_TYPE } from '@/core/enums';
import { FUNCTION_OPEN } from '@/core/unlocks';
import { ask } from '@/session/line';
import { checkFunctionIsOpen } from '@/ui/kit/navigation';
import { ownWays } from '@/ui/rewards/ownWays';
import { CMD_BWLY_GETOPEN } from './messages';

// The reply tells the phase, and the main scene opens its screen.
ownWays.set(ITEM_TYPE.TYPE_金锭, () => {
  if (checkFunctionIsOpen(FUNCTION_OPEN.TYPE_保卫洛阳, true)) ask(CMD_BWLY_GETOPEN, {});
});
