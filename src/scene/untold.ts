/** What a broken line has kept from the player. It comes ahead of the popups that greet him. */
import { promptSpan } from '@/core/markup';
import { isDeedInDoubt } from '@/session/line/dispatch';
import { showPromptBoard } from '@/ui/feedback';
import { showMissedRewards } from '@/ui/rewards';
import { openInTurn } from '@/ui/turns';
import { TEXT_DEED_IN_DOUBT } from './texts';

export function tellUntold() {
  if (isDeedInDoubt.get()) openInTurn('doubt', tellOfDoubt);
  openInTurn('missed', showMissedRewards);
}

function tellOfDoubt() {
  showPromptBoard(promptSpan(TEXT_DEED_IN_DOUBT), { buttons: 1, onOk: () => isDeedInDoubt.set(false) });
}
