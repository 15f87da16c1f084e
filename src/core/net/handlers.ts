/** What the handlers of many replies have in common. */

/** For an outcome of which the player is told nothing: `{ done: show, failed: silent }`. */
export function silent() {}

/** One handler for a fight, whoever has won: `{ ...fought(show), failed: showError }`. */
export const fought = <Reply>(handler: (reply: Reply) => void) => ({ won: handler, lost: handler, timedOut: handler });
