import { getTimeNow, MINUTE } from '@/core/clock';
import type { OfflineReward } from '@/core/records';
import { gameData, isSessionLoaded } from '@/session';
import { untoldState } from '@/session/untold';
import { together } from './rules';

const { offlineReward } = gameData;

/** The last offline earnings that came, until somebody has closed their popup. */
const last = untoldState<OfflineReward | undefined>('earnings', () => undefined);
/** What was unread before them. */
const earlier = untoldState<OfflineReward | undefined>('earlierEarnings', () => undefined);
/** When they came first. */
const toldAt = untoldState('earningsToldAt', () => 0);

export const noteTold = () => last.set(undefined);

function unread() {
  const [before, latest] = [earlier.get(), last.get()];
  return before && latest ? together(before, latest) : latest;
}

// A server may tell them once only. Where the line has broken meanwhile, they are told with the next.
isSessionLoaded.watch((isLoaded) => {
  if (!isLoaded) return;
  const now = { reward: [], time: 0, ...offlineReward.get() };
  if (now.reward.length > 0) {
    const known = last.get();
    const minutesSince = Math.ceil((getTimeNow() - toldAt.get()) / MINUTE);
    // Nobody has been away for longer than that: the server tells the last again, with what has come since.
    const isRetold = known && now.time >= known.time && now.time > minutesSince;
    if (!isRetold) {
      earlier.set(unread());
      toldAt.set(getTimeNow());
    }
    last.set(now);
  }
  offlineReward.set(unread() ?? now);
});
