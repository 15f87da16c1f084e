import { type AskHandlers, beforeAll, type CommandDefinition, type RequestOf } from '@/core/net';
import { clock } from '@/engine';
import { TIME_OUT_MS } from '@/session/line/askers';
import { askHolding } from '@/ui/askHolding';
import type { View } from '@/ui/screens';

/**
 * For requests that cost something. The spinner goes with the answer, which may then be played out: until that is over, a
 * second tap must not pay again (`keepShut`). The new totals wait for the answer, too.
 */
export class Till {
  isShut = false;

  constructor(private readonly view: View) {}

  ask<C extends CommandDefinition>(command: C, body: RequestOf<C>, handlers: NoInfer<AskHandlers<C>>) {
    if (this.isShut) return;
    this.isShut = true;
    clock.once(this.view, TIME_OUT_MS, this.open);
    askHolding(this.view, command, body, beforeAll(this.open, handlers));
  }

  /** For an answer that is played out. Returns the way to open it again once that is over. */
  keepShut() {
    this.isShut = true;
    return this.open;
  }

  private readonly open = () => {
    clock.clear(this.view, this.open);
    this.isShut = false;
  };
}
