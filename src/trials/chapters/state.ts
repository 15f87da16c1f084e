/*
 * Holds the latest trial info and derives a chapter's attempts from it. The five commands that
 * answer with info share one handler, which sets the whole value, so watching screens redraw
 * whichever request brought it.
 */
import { purchaseLimitOf } from '@/core/trialChapters';
import { vipLimit } from '@/session';
import { apply } from '@/session/line';
import { loginState } from '@/session/state';
import {
  INFO_TYPE,
  TRIAL_BUY,
  TRIAL_BUY_AND_SWEEP,
  TRIAL_CHEST,
  TRIAL_INFO,
  TRIAL_SWEEP,
  type TrialInfo,
} from './messages';
import { attemptsLeft, entryOf } from './rules';

export const trialInfo = loginState<TrialInfo>();

const take = { done: ({ info }: { info: TrialInfo }) => trialInfo.set(info) };

apply(TRIAL_INFO, take);
apply(TRIAL_SWEEP, take);
apply(TRIAL_CHEST, take);
apply(TRIAL_BUY, take);
apply(TRIAL_BUY_AND_SWEEP, take);

/** How many attempts of a chapter the player's VIP level lets him buy in a day. */
function dailyLimitOf(chapter: number) {
  const privilege = purchaseLimitOf(chapter);
  return privilege ? vipLimit(privilege) : 0;
}

export function attemptsOf(chapter: number) {
  const info = trialInfo.get();
  const limit = dailyLimitOf(chapter);
  // Held at 0 should more be bought than the limit allows, since callers test for exactly 0.
  const buyable = Math.max(0, limit - entryOf(info, INFO_TYPE.TYPE_已购买次数, chapter));
  return { left: attemptsLeft(info, chapter), limit, buyable };
}
