/*
 * Asks the server for the player's sign-up and decides by it whether to open the battlefield or to
 * announce it. What announcing means is left to the caller: `goToBattlefield` pops up the sign-up
 * window, and others can pass their own function to `signUpAnswers`.
 */
import { getTimeNow } from '@/core/clock';
import { ask } from '@/session/line';
import { showError } from '@/ui/feedback';
import { goTo, popUp } from '@/ui/kit/navigation';
import { UI_Name_LSZC, UI_Name_LSZC_Ready } from '@/ui/screens';
import { CMD_LSZC_SIGN_INFO, NOT_SIGNED_UP } from './messages';

export interface SignUp {
  startTime: number;
  endTime: number;
  sign: number;
}

/** Who has signed up enters the battle while it lasts. To everybody else it is announced. */
export function enterBattlefield(record: SignUp, announce: (record: SignUp) => void) {
  const now = getTimeNow();
  // Both bounds are strict, so a record is still announced at the exact moment of its start, and
  // again from its end on.
  if (record.sign !== NOT_SIGNED_UP && record.startTime < now && now < record.endTime) goTo(UI_Name_LSZC);
  else announce(record);
}

export const signUpAnswers = (announce: (record: SignUp) => void) => ({
  done: ({ entry, startTime, endTime }: { entry: { sign: number }; startTime: number; endTime: number }) =>
    enterBattlefield({ startTime, endTime, sign: entry.sign }, announce),
  failed: showError,
  locked: showError,
});

export const goToBattlefield = () =>
  ask(
    CMD_LSZC_SIGN_INFO,
    {},
    signUpAnswers((record) => popUp(UI_Name_LSZC_Ready, record)),
  );
