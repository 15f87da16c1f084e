import { borrow, prefetch } from '@/engine';
import type { View } from '@/ui/screens';
import { USUAL_BATTLEFIELD } from '../constants';
import type { ShownUnit } from '../replay/DuelFight';
import { figuresOf, giantFigure } from '../view/scriptArt';

const expected = new WeakMap<View, (() => void)[]>();

/**
 * Has the battlefield and the enemy's figures ready for a fight that this view may ask for, in place of those it expected
 * before. The player's own figures are held by the main screen.
 * @param enemies `foesOf(row)`, another player's formation, or nobody while they are unknown
 */
export function expectFight(view: View, enemies: readonly ShownUnit[], background?: string) {
  expectArt(view, figuresOf(enemies.map((unit) => ({ ...unit, pos: -Math.abs(unit.pos) }))), background);
}

/** The same for a fight against a giant of the boss events. */
export function expectGiant(view: View, animation: string, background?: string) {
  expectArt(view, giantFigure(animation), background);
}

function expectArt(view: View, figures: readonly string[], background = USUAL_BATTLEFIELD) {
  // Not ahead like the figures: a small device may have no room for that, and would begin the fight on black.
  const loans = [borrow(background, () => {}), prefetch([...new Set(figures)])].map((giveBack) => view.own(giveBack));
  for (const giveBack of expected.get(view) ?? []) giveBack();
  expected.set(view, loans);
}
