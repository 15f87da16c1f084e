import type { Container } from 'pixi.js';

/**
 * What is at stake in a tap on a control, in one word that answers two questions. Must the player have seen the control
 * before he taps? And may tap follow tap on it without a pause?
 */
export type Stake = keyof typeof STAKES;

const STAKES = {
  /** It spends, gives away or decides. */
  once: { mustBeSeen: true, mayRepeat: false },
  /** The same, where tap after tap is the point. */
  again: { mustBeSeen: true, mayRepeat: true },
  /** It gives one reward after the other, and often lies beneath other things. */
  claim: { mustBeSeen: false, mayRepeat: true },
  /** It leads elsewhere, in the place of a claim. */
  away: { mustBeSeen: false, mayRepeat: false },
  /** Any tap may give the order: it counts as if there were no word. */
  nothing: undefined,
};

const stakes = new WeakMap<Container, Stake>();

export function setStake(control: Container, stake: Stake | undefined) {
  if (stake) stakes.set(control, stake);
  else stakes.delete(control);
}

export function stakeOf(control: Container) {
  const stake = stakes.get(control);
  return stake && STAKES[stake];
}
