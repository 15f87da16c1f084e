/** What a broken line has kept from the player. It comes ahead of the popups that greet him. */
import { storage } from '@/engine';
import { isSessionLoaded } from '@/session';
import { isDeedUnderWay } from '@/session/line/dispatch';
import { keepUntoldIn, untoldState } from '@/session/untold';
import { showPromptBoard } from '@/ui/feedback';
import { showMissedRewards } from '@/ui/rewards';
import { openInTurn } from '@/ui/turns';
import { TEXT_DEED_IN_DOUBT } from './texts';

keepUntoldIn(storage);

/** Something that the player has done went unanswered. */
export const isDeedInDoubt = untoldState('doubt', () => false);

isSessionLoaded.watch((isLoaded) => {
  if (isLoaded && isDeedUnderWay.get()) isDeedInDoubt.set(true);
});

export function tellUntold() {
  if (isDeedInDoubt.get()) openInTurn('doubt', tellOfDoubt);
  openInTurn('missed', showMissedRewards);
}

function tellOfDoubt() {
  const board = showPromptBoard(TEXT_DEED_IN_DOUBT, { buttons: 1 });
  // Not when the next broken line takes it away.
  board.own(() => board.closing && isDeedInDoubt.set(false));
}
