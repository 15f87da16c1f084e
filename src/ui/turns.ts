/** What opens without a tap waits here for its turn, so that it neither covers nor closes what the player is looking at. */
import { clock } from '@/engine';
import { isInPlay } from '@/session';
import { loginState } from '@/session/state';
import { inTheWayOf, type Newcomer } from './precedence';
import { openUnasked } from './screens';

interface Turn {
  /** Of each kind only the last waits, and speaks for those before it. */
  kind: Newcomer;
  open(): void;
  isDue(): boolean;
  /** So long have the player's taps alone been in its way, or in that of those for which it speaks. */
  heldMs: number;
}

/** Whoever taps on and on is interrupted after all. */
const PATIENCE_MS = 10_000;

const waiting = loginState<readonly Turn[]>(() => []);
waiting.watch((turns) => {
  if (turns.length > 0) clock.everyFrame(waiting, openNext);
  else clock.clear(waiting, openNext);
});

// Nothing may open behind the prompt that tells of a session's end.
isInPlay.watch((isSo) => isSo || waiting.set([]));

/**
 * Calls `open` as soon as nothing is there that the kind heeds, but never at once: what answers a tap comes first.
 * @param isDue for what must come true besides
 */
export function openInTurn(kind: Newcomer, open: () => void, isDue = () => true) {
  waiting.update((turns) => {
    const heldMs = turns.find((turn) => turn.kind === kind)?.heldMs ?? 0;
    return [...turns.filter((turn) => turn.kind !== kind), { kind, open, isDue, heldMs }];
  });
}

/** Whether one of the kind waits for its turn. */
export const isComing = (kind: Newcomer) => waiting.get().some((turn) => turn.kind === kind);

/** One in a frame, since it may be in the way of all others. */
function openNext(elapsed: number) {
  const next = isInPlay.get() && waiting.get().find((turn) => turn.isDue() && !mustWait(turn, elapsed));
  if (!next) return;
  waiting.update((turns) => turns.filter((turn) => turn !== next));
  openUnasked(next.open);
}

function mustWait(turn: Turn, elapsed: number) {
  const obstacle = inTheWayOf(turn.kind);
  if (obstacle !== 'finger' && obstacle !== 'fingerInScene') return obstacle !== undefined;
  turn.heldMs += elapsed;
  return turn.heldMs < PATIENCE_MS;
}
