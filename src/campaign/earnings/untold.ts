import type { OfflineReward } from '@/core/records';
import type { Reward } from '@/core/rewards';
import { gameData, isSessionLoaded } from '@/session';
import { untoldState } from '@/session/untold';

const { offlineReward } = gameData;

/** The offline earnings whose popup nobody has closed yet. */
const untold = untoldState<OfflineReward | undefined>('earnings', () => undefined);

export const noteTold = () => untold.set(undefined);

function summed(rewards: readonly Reward[]) {
  const sums = new Map<string, Reward>();
  for (const reward of rewards) {
    const key = `${reward.type} ${reward.id}`;
    sums.set(key, { ...reward, num: reward.num + (sums.get(key)?.num ?? 0) });
  }
  return [...sums.values()];
}

function together(earlier: OfflineReward, now?: OfflineReward): OfflineReward {
  const { reward = [], time = 0, add = 0 } = now ?? {};
  return {
    ...earlier,
    ...now,
    reward: summed([...earlier.reward, ...reward]),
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
