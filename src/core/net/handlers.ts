/** What the handlers of many replies have in common. */
import type { Values } from './fields';
import type { AskHandlers, CommandDefinition } from './messages';

/** For an outcome of which the player is told nothing: `{ done: show, failed: silent }`. */
export function silent() {}

/** One handler for a fight, whoever has won: `{ ...fought(show), failed: showError }`. */
export const fought = <Reply>(handler: (reply: Reply) => void) => ({ won: handler, lost: handler, timedOut: handler });

type Handler = (reply: Values) => void;
type AnyHandlers = Partial<Record<string, Handler>>;

/** The handler for a reply: that of its outcome, or else `other`. */
export const handlerFor = (handlers: AnyHandlers, { outcome }: Values) => handlers[String(outcome)] ?? handlers.other;

/** The same handlers, but whatever the outcome, `first` runs before them. */
export function beforeAll<C extends CommandDefinition>(first: () => void, handlers: AskHandlers<C>): AskHandlers<C> {
  function other(reply: Values) {
    first();
    handlerFor(handlers as AnyHandlers, reply)?.(reply);
  }
  return { other } as unknown as AskHandlers<C>;
}
