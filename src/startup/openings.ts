import type { Container } from 'pixi.js';
import { Box, stage } from '@/engine';
import { webManager } from '@/session/line/connection';
import { UI_Name_Game, UI_Name_GameGuide, UI_Name_LOGIN } from '@/ui/screens';
import { openingListeners, openScreens } from '@/ui/screens/factory';

/** Each takes the place of all that was open. */
const SCENES: readonly string[] = [UI_Name_LOGIN, UI_Name_GameGuide, UI_Name_Game];

/** Milliseconds from the tap. */
export interface Opening {
  /** To the end of the screen's first frame. */
  shown: number;
  /** To the end of the first frame in which nothing of it is missing. */
  complete: number;
}

const lacksArt = (node: Container): boolean =>
  node.visible && ((node instanceof Box && node.lacksArt) || node.children.some(lacksArt));

/**
 * Times every screen that opens from now on, until all its visible controls have their pictures and the server owes no
 * answer: from the tap that led to it, or from its construction when the game opens it by itself.
 * @returns each screen's first opening, filled in as they happen
 */
export function timeOpenings(): Record<string, Opening> {
  const openings: Record<string, Opening> = {};
  const underWay = new Map<string, { begin: number; shown?: number }>();
  let tappedAt: number | undefined;

  addEventListener('pointerup', ({ timeStamp }) => (tappedAt = timeStamp), { capture: true });
  openingListeners.add((name) => {
    if (!openings[name]) underWay.set(name, { begin: tappedAt ?? performance.now() });
    // The tap that has led to a scene is used up: what opens in it next does so by itself.
    if (SCENES.includes(name)) tappedAt = undefined;
  });
  stage.onFrame(() => {
    const now = performance.now();
    // A tap may ask the server first, and open its screen with the answer.
    if (!webManager?.isAsking()) tappedAt = undefined;
    for (const [name, opening] of underWay) {
      // A tab's page lies deep within its frame.
      const view = openScreens().findLast((screen) => screen.name === name) ?? stage.getChildByLabel(name, true);
      const ms = now - opening.begin;
      opening.shown ??= ms;
      // What was asked before is somebody else's, as are the main scene's first requests under a greeting.
      if (view && (webManager?.isAsking(opening.begin) || lacksArt(view))) continue;
      underWay.delete(name);
      if (view) openings[name] = { shown: opening.shown, complete: ms };
    }
  });
  return openings;
}
