import { stage } from '@/engine';

const findCover = () => document.getElementById('cover');

/** A page may show a picture of its own until the game has one: `index.html` does. */
export const removeCover = () => findCover()?.remove();

/** Frames that nobody sees would only hold up what is to come. */
export function coverStage() {
  stage.isCovered = findCover() !== null;
}

/** For whoever has just put something on the stage: the cover goes with the frame that draws it. */
export function uncoverStage() {
  stage.isCovered = false;
  const stop = stage.onFrame(() => {
    stop();
    removeCover();
  });
}
