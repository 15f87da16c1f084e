/** A control as a test sees it, in page pixels. */
export interface FoundControl {
  x: number;
  y: number;
  width: number;
  height: number;
  /** It is shown, and so is everything that holds it. */
  visible: boolean;
  text?: string;
}

/** The eyes and hands that a test build offers as `window.game`. */
export interface GameHooks {
  /** The names of the open screens, bottom to top. */
  screens(): string[];
  open(name: string, ...args: unknown[]): Promise<void>;
  /** A screen name followed by control names or list indices: "TaskLayer/lst_task/0/btn_get". */
  find(path: string): FoundControl | null;
  /** The names of the screens that have a class of their own. */
  built(): Promise<string[]>;
}

declare global {
  interface Window {
    game: GameHooks;
  }
}
