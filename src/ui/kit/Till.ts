import { type AskHandlers, beforeAll, type CommandDefinition, type RequestOf } from '@/core/net';
import { clock } from '@/engine';
import { TIME_OUT_MS } from '@/session/line/askers';
import { askHolding } from '@/ui/askHolding';
import type { View } from '@/ui/screens';

/**
 * For requests that cost something. Any reply takes the spinner away, so that alone would let a second tap pay again
 * while the first is still under way. The new totals wait for the answer, which may first be played out.
 */
export class Till {
  isWaiting = false;

  constructor(private readonly view: View) {}

  ask<C extends CommandDefinition>(command: C, body: RequestOf<C>, handlers: NoInfer<AskHandlers<C>>) {
    if (this.isWaiting) return;
    this.isWaiting = true;
    clock.once(this.view, TIME_OUT_MS, this.open);
    askHolding(this.view, command, body, beforeAll(this.open, handlers));
  }

  private readonly open = () => {
    this.isWaiting = false;
  };
}
