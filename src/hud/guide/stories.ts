import { storyLines } from '@/core/stories';
import { createUIByName, layerIsInStage, UI_Name_newGuide, UI_SHOW_TYPE, UI_ZORDER } from '@/ui/screens';

export const GUIDE_SHOW_TYPE = { TYPE_BEGIN: 3, TYPE_END: 4, TYPE_INSERT: 5 } as const;

export interface StoryOptions {
  /** Begins at the last line. */
  isEnd?: boolean;
  /** None of the quick taps that have led to it passes a line over. */
  isToldOnce?: boolean;
  /** Called when the story's turn has come. */
  onOpen?: () => void;
}

/** Tells a story, after those that are being told already, and then calls back. One without lines is over at once. */
export function showGameGuide(kind: number, callback?: () => void, options: StoryOptions = {}) {
  if (storyLines(kind).length === 0) return callback?.();
  const open = layerIsInStage(UI_Name_newGuide);
  if (open) return void open.waiting.push(() => showGameGuide(kind, callback, options));
  const depth = UI_ZORDER.ZORDER_PromptUI + 2;
  const { isEnd, isToldOnce } = options;
  createUIByName(UI_Name_newGuide, UI_SHOW_TYPE.TYPE_ADD_CHILD, depth, kind, callback, isEnd, isToldOnce);
  options.onOpen?.();
}
