/** The popups that greet a player, one after the other. */
import { hasten } from '@/engine';
import { isNewPlayer } from '@/session';
import { loginState } from '@/session/state';
import { popUp } from './kit/navigation';
import * as screens from './screens';
import { openingListeners } from './screens/factory';
import { openInTurn } from './turns';

const GREETINGS = [
  screens.UI_Name_ShortCut,
  screens.UI_Name_FirstChong,
  screens.UI_Name_DayDiscount,
  screens.UI_Name_ChongZhiTip,
  screens.UI_Name_ActQRQD,
] as const;
/** Whoever has been away first hears what his army has earned. The end of the guide leads on to the greetings alone. */
const STEPS = [screens.UI_Name_OFFLINE, ...GREETINGS] as const;
export const FIRST_GREETING = GREETINGS[0];

type Step = (typeof STEPS)[number];

const rules = new Map<Step, { isDue(): boolean; onTurn?(): void }>();

/** Says, from the popup's own file, when it is due and what is to be noted once its turn has come. */
export function autoLayer(name: Step, isDue: () => boolean, onTurn?: () => void) {
  rules.set(name, { isDue, onTurn });
}

/** Set it to a step to start the chain there. Like all state it is reset when the session ends. */
export const nowNextLayer = loginState<Step | typeof screens.UI_Name_NULL>(() => screens.UI_Name_NULL);

/** The player may have come upon a popup by himself, and need not see it again. */
const seen = loginState(() => new Set<string>());
openingListeners.add((name) => seen.get().add(name));

function nextDue(): Step | undefined {
  const next = nowNextLayer.get();
  if (next === screens.UI_Name_NULL || isNewPlayer.get()) return undefined;
  return STEPS.slice(STEPS.indexOf(next)).find((name) => !seen.get().has(name) && rules.get(name)?.isDue());
}

/** Moves past the next popup that is due, and names it. */
export function takeNextAutoLayer(): Step | undefined {
  const due = nextDue();
  nowNextLayer.set((due && STEPS[STEPS.indexOf(due) + 1]) ?? screens.UI_Name_NULL);
  if (due) rules.get(due)?.onTurn?.();
  return due;
}

/** Opens the popups from the next one on, each in its turn. Its pictures are fetched while it waits. */
export function showAutoLayer() {
  const next = nextDue();
  if (next) hasten(screens.firstArtOf(next));
  openInTurn('greeting', () => {
    const name = takeNextAutoLayer();
    if (!name) return;
    popUp(name);
    showAutoLayer();
  });
}
