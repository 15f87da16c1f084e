/** What a broken line has kept from the player. It comes ahead of the popups that greet him. */
import { tellFightsInTurn } from '@/battle/results/untold';
import { storage } from '@/engine';
import { isOrderInDoubt } from '@/session/doubt';
import { announcedLevel } from '@/session/unlocks';
import { keepUntoldIn } from '@/session/untold';
import { showPromptBoard } from '@/ui/feedback';
import { showMissedRewards } from '@/ui/rewards';
import { scene } from '@/ui/screens';
import { whenSeen } from '@/ui/seen';
import { openInTurn } from '@/ui/turns';
import { TEXT_ORDER_IN_DOUBT } from './texts';
import './outcomes';

// Runs on import, so whoever can call `tellUntold` has given the untold its store.
keepUntoldIn({ get: storage.get, set: storage.replace });

/**
 * Turns are asked for in this order: the doubt, the fights, the missed rewards. The level is
 * looked at last, and only if one was announced.
 */
export function tellUntold() {
  if (isOrderInDoubt.get()) openInTurn('doubt', tellOfDoubt);
  tellFightsInTurn();
  openInTurn('missed', showMissedRewards);
  if (announcedLevel.get() !== undefined) scene.gameLayer?.centerUI.CheckFunctionShow();
}

/**
 * The doubt is cleared once the board is seen, not when it opens.
 */
function tellOfDoubt() {
  whenSeen(showPromptBoard(TEXT_ORDER_IN_DOUBT, { buttons: 1 }), () => isOrderInDoubt.set(false));
}
