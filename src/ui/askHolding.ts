import { type AskHandlers, beforeAll, type CommandDefinition, type RequestOf } from '@/core/net';
import { clock } from '@/engine';
import { hold } from '@/session';
import { TIME_OUT_MS } from '@/session/line/askers';
import type { View } from './screens';

/**
 * `view.ask` for a fight or a draw. The new totals come ahead of the reply and would give the result away,
 * so they are held from now on. A fight that the reply starts holds them further; after a refusal, a time-out or the
 * view's end they show.
 */
export function askHolding<C extends CommandDefinition>(
  view: View,
  command: C,
  body: RequestOf<C>,
  handlers: NoInfer<AskHandlers<C>>,
) {
  const letGo = view.own(hold());
  clock.once(view, TIME_OUT_MS, letGo);
  function answered() {
    // Until the next frame: the view may close before the fight opens, and listeners hear the reply after this.
    clock.once({}, 0, hold());
    letGo();
  }
  view.ask(command, body, beforeAll(answered, handlers));
}
