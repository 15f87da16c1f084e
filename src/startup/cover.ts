import { stage } from '@/engine';

/** A page may show a picture of its own until the game has one: `index.html` does. */
export const removeCover = () => document.getElementById('cover')?.remove();

/** For whoever has just put something on the stage: the cover goes with the frame that draws it. */
export function uncoverStage() {
  const stop = stage.onFrame(() => {
    stop();
    removeCover();
  });
}
