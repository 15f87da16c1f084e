/** How code that draws nothing reaches the player. The root scene plugs the real popups in; a test, its own. */
export interface Feedback {
  showTipLayer(text: string): void;
  showWaitingLayer(immediate: boolean, withTimeOut: boolean): void;
  closeWaitingLayer(): void;
  /** Later on, unless it is shown again before. After `Infinity` never: the game's clock does not get there. */
  closeWaitingLayerIn(ms: number): void;
  showBuyWaitingLayer(): void;
  closeBuyWaitingLayer(): void;
  /** The board that ends the session. Must do nothing while one is up. */
  showRestartPrompt(text: string): void;
}

const nothing = () => {};

export const feedback: Feedback = {
  showTipLayer: nothing,
  showWaitingLayer: nothing,
  closeWaitingLayer: nothing,
  closeWaitingLayerIn: nothing,
  showBuyWaitingLayer: nothing,
  closeBuyWaitingLayer: nothing,
  showRestartPrompt: nothing,
};

export function giveFeedbackThrough(popups: Partial<Feedback>) {
  Object.assign(feedback, popups);
}
