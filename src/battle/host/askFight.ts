import { type AskHandlers, beforeAll, type CommandDefinition, type RequestOf } from '@/core/net';
import { borrow, clock, prefetch } from '@/engine';
import { hold } from '@/session';
import type { View } from '@/ui/screens';
import { USUAL_BATTLEFIELD } from '../constants';
import type { ShownUnit } from '../replay/DuelFight';
import { figuresOf } from '../view/fetchAhead';

/** As long as the spinner waits. */
const PATIENCE_MS = 10_000;

/**
 * `view.ask` for a request that a fight answers. The new totals come ahead of the reply and would give the result away,
 * so they are held from now on. A fight that the reply starts holds them further; after a refusal, a time-out or the
 * view's end they show.
 */
export function askFight<C extends CommandDefinition>(
  view: View,
  command: C,
  body: RequestOf<C>,
  handlers: NoInfer<AskHandlers<C>>,
) {
  const letGo = view.own(hold());
  clock.once(view, PATIENCE_MS, letGo);
  function showTotals() {
    // Until the next frame: the view may close before the fight opens, and listeners hear the reply after this.
    clock.once({}, 0, hold());
    letGo();
  }
  view.ask(command, body, beforeAll(showTotals, handlers));
}

const expected = new WeakMap<View, (() => void)[]>();

/**
 * Has the battlefield and the enemy's figures ready for a fight that this view may ask for, in place of those it expected
 * before. The player's own figures are held by the main screen.
 * @param enemies `foesOf(row)`, another player's formation, or nobody while they are unknown
 */
export function expectFight(view: View, enemies: readonly ShownUnit[], background = USUAL_BATTLEFIELD) {
  const figures = figuresOf(enemies.map((unit) => ({ ...unit, pos: -Math.abs(unit.pos) })));
  // Not ahead like the figures: a small device may have no room for that, and would begin the fight on black.
  const loans = [borrow(background, () => {}), prefetch([...new Set(figures)])].map((giveBack) => view.own(giveBack));
  for (const giveBack of expected.get(view) ?? []) giveBack();
  expected.set(view, loans);
}
