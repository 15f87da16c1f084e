/** What a broken line has kept from the player. It comes ahead of the popups that greet him. */
import { tellOfFight } from '@/battle/results/untold';
import { storage } from '@/engine';
import { isOrderInDoubt } from '@/session/doubt';
import { keepUntoldIn } from '@/session/untold';
import { showPromptBoard } from '@/ui/feedback';
import { showMissedRewards } from '@/ui/rewards';
import { openInTurn } from '@/ui/turns';
import { TEXT_ORDER_IN_DOUBT } from './texts';

keepUntoldIn({ get: storage.get, set: storage.replace });

export function tellUntold() {
  if (isOrderInDoubt.get()) openInTurn('doubt', tellOfDoubt);
  openInTurn('missedFight', tellOfFight);
  openInTurn('missed', showMissedRewards);
}

function tellOfDoubt() {
  const board = showPromptBoard(TEXT_ORDER_IN_DOUBT, { buttons: 1 });
  // Not when the next broken line takes it away.
  board.own(() => board.closing && isOrderInDoubt.set(false));
}
