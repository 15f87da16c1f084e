import { getTimeNow, MINUTE } from '@/core/clock';
import type { OfflineReward } from '@/core/records';
import { gameData, isSessionLoaded } from '@/session';
import { untoldState } from '@/session/untold';
import { together } from './rules';

const { offlineReward } = gameData;

/** The offline earnings whose popup nobody has closed yet. */
const untold = untoldState<OfflineReward | undefined>('earnings', () => undefined);
/** When a login record has last told any. */
const toldAt = untoldState('earningsToldAt', () => 0);

export const noteTold = () => untold.set(undefined);

// A server may tell them once only. Where the line has broken meanwhile, they are told with the next.
isSessionLoaded.watch((isLoaded) => {
  if (!isLoaded) return;
  const now = { reward: [], time: 0, ...offlineReward.get() };
  const minutesSince = Math.ceil((getTimeNow() - toldAt.get()) / MINUTE);
  if (now.reward.length > 0) toldAt.set(getTimeNow());
  untold.update((earlier) => {
    if (!earlier?.reward?.length) return now;
    // Nobody has been away for longer than that: the server has added up the two itself.
    const isSum = now.time >= earlier.time && now.time > minutesSince;
    const isRepeated = isSum || JSON.stringify(now) === JSON.stringify(earlier);
    return isRepeated ? now : together(earlier, now);
  });
  offlineReward.set(untold.get());
});
