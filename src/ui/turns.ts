/** What opens without a tap waits here for its turn, so that it neither covers nor closes what the player is looking at. */
import { clock, stage } from '@/engine';
import { gameData } from '@/session';
import { loginState } from '@/session/state';
import { Dialog, isGuideRunning, openScreens, scene } from './screens';

interface Turn {
  /** Of each kind only the last waits, and speaks for those before it. */
  kind:
    | ('doubt' | 'missedFight' | 'missed' | 'greeting' | 'gift' | 'unlock' | 'level' | 'vip')
    | ('story' | 'fight' | 'bossCard' | 'result' | 'income' | 'rest')
    | 'phase';
  open(): void;
  mayOpen(): boolean;
  /** So long have the player's taps alone been in its way, or in that of those for which it speaks. */
  heldMs: number;
}

/** What the player has not brought about must not take the taps that he means for something else. */
const INTERRUPTIONS: readonly Turn['kind'][] = ['gift', 'unlock', 'level', 'vip', 'story', 'fight'];
const REST_MS = 1000;
/** Whoever taps on and on is interrupted after all. */
const PATIENCE_MS = 10_000;

let touchedAt = -REST_MS;
for (const touch of ['pointerdowncapture', 'pointerupcapture'] as const) {
  stage.on(touch, () => {
    touchedAt = clock.now;
  });
}

const waiting = loginState<readonly Turn[]>(() => []);
waiting.watch((turns) => {
  if (turns.length > 0) clock.everyFrame(waiting, openNext);
  else clock.clear(waiting, openNext);
});

export const msSinceTouch = () => clock.now - touchedAt;

const openWindows = () => openScreens().filter((view): view is Dialog => view instanceof Dialog);

export const isWindowOpen = () => openWindows().length > 0;

export const topWindow = () => openWindows().findLast(({ closing }) => !closing);

/** The guide leads from one window to the next, and waits for what it has brought about. */
export const isPlayerFree = () => isGuideRunning() || !(gameData.map.battlePlay.get() || isWindowOpen());

/** The rewards and ceremonies that are on show. */
export const festivities = () => openWindows().filter(({ isFestive }) => isFestive);

export const isFightInSight = () => gameData.map.battlePlay.get() && scene.gameLayer?.fightLayer.visible === true;

/** Calls `open` as soon as the player is free, but never at once: what answers a tap comes first. */
export function openInTurn(kind: Turn['kind'], open: () => void, mayOpen = isPlayerFree) {
  waiting.update((turns) => {
    const heldMs = turns.find((turn) => turn.kind === kind)?.heldMs ?? 0;
    return [...turns.filter((turn) => turn.kind !== kind), { kind, open, mayOpen, heldMs }];
  });
}

/** For the end of a session: nothing may open behind the prompt that tells of it. */
export const forgetTurns = () => waiting.set([]);

/** One in a frame, since it may be in the way of all others. */
function openNext(elapsed: number) {
  const next = waiting.get().find((turn) => turn.mayOpen() && !interrupts(turn, elapsed));
  if (!next) return;
  waiting.update((turns) => turns.filter((turn) => turn !== next));
  next.open();
}

function interrupts(turn: Turn, elapsed: number) {
  if (!INTERRUPTIONS.includes(turn.kind) || isGuideRunning() || msSinceTouch() >= REST_MS) return false;
  turn.heldMs += elapsed;
  return turn.heldMs < PATIENCE_MS;
}
