import type { OfflineReward } from '@/core/records';
import { summedBy } from '@/core/rewards';
import { gameData, isSessionLoaded } from '@/session';
import { untoldState } from '@/session/untold';

const { offlineReward } = gameData;

/** The offline earnings whose popup nobody has closed yet. */
const untold = untoldState<OfflineReward | undefined>('earnings', () => undefined);

export const noteTold = () => untold.set(undefined);

function together(earlier: OfflineReward, now?: OfflineReward): OfflineReward {
  const { reward = [], time = 0, add = 0 } = now ?? {};
  return {
    ...earlier,
    ...now,
    reward: summedBy([...earlier.reward, ...reward], ({ type, id }) => `${type} ${id}`),
    time: earlier.time + time,
    add: add + (earlier.add ?? 0),
  };
}

// A server may tell them once only. Where the line has broken meanwhile, they are told with the next.
isSessionLoaded.watch((isLoaded) => {
  if (!isLoaded) return;
  untold.update((earlier) => {
    const now = offlineReward.get();
    const isRepeated = JSON.stringify(now) === JSON.stringify(earlier);
    return earlier?.reward?.length && !isRepeated ? together(earlier, now) : now;
  });
  offlineReward.set(untold.get());
});
