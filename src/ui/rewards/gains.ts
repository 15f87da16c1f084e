import type { Reward } from '@/core/rewards';
import { isSessionLoaded } from '@/session';
import { untoldState, WEEK } from '@/session/untold';

interface Gains {
  rewards: readonly Reward[];
  showHeroes: boolean;
}

/** What the player has been given and has not seen yet. It outlives the screen, the line and the page. */
const unseen = untoldState<readonly Gains[]>('gains', () => [], WEEK);
/** Those that something on this page shows, or is about to. */
const inHand = new Set<Gains>();
/** Those that were noted since the last login. */
let ofSession = new WeakSet<Gains>();
isSessionLoaded.watch(() => {
  ofSession = new WeakSet();
});

const told = new WeakSet<object>();

/** Whether the player has been told of this very list, or is about to be. */
export const isTold = (rewards: object) => told.has(rewards);
export const markTold = (rewards: object) => void told.add(rewards);

/** A server that cannot know whether the player has heard of them tells of them once more at his next login. */
function withoutRepeated(earlier: readonly Gains[], gains: Gains) {
  const text = JSON.stringify(gains);
  const repeated = earlier.find((other) => !ofSession.has(other) && JSON.stringify(other) === text);
  return earlier.filter((other) => other !== repeated);
}

/** Notes them at once. Whoever calls this shows them, or lets go of them. */
export function keepUntilSeen(rewards: readonly Reward[], showHeroes = false) {
  const gains = { rewards, showHeroes };
  markTold(rewards);
  inHand.add(gains);
  unseen.update((earlier) => [...withoutRepeated(earlier, gains), gains]);
  ofSession.add(gains);
  const letGo = () => void inHand.delete(gains);
  function seen() {
    letGo();
    unseen.update((all) => all.filter((other) => other !== gains));
  }
  return { letGo, seen };
}

/** Those that nobody has in hand, as one. They are noted no longer. */
export function takeMissed(): Gains {
  const missed = unseen.get().filter((gains) => !inHand.has(gains));
  unseen.update((all) => all.filter((gains) => inHand.has(gains)));
  return {
    rewards: missed.flatMap(({ rewards }) => rewards),
    showHeroes: missed.some(({ showHeroes }) => showHeroes),
  };
}
