import { Box, clock } from '@/engine';

/** Longer than the pause within a double tap. */
const REST_MS = 600;
const RESTING_TINT = 0xb4b4b4;
const PLAIN_TINT = 0xffffff;

interface KnownButton {
  /** What its next tap costs, in diamonds. */
  price?: number;
  /** What its next tap does, in its own words. */
  action?: string;
  /** The number of the button's own last tap. After a scroll or a tap on anything else, what is new is the player's choice. */
  lastTap?: number;
  isResting?: boolean;
}

const buttons = new WeakMap<Box, KnownButton>();

/**
 * Tell it a button's price whenever that is drawn, 0 while it is free. When a tap has changed the price, the button
 * rests for a moment, so that the second half of a double tap does not pay what the player has not seen. A price that
 * he sets himself elsewhere, or that comes with a reused cell, can be paid at once.
 */
export const notePrice = (button: Box, price: number) => note(button, { price });

/**
 * The same for what it does: after a claim the next row moves up, and must not lead the player away. What only collects
 * never rests, so that he can claim row after row.
 */
export const noteAction = (button: Box, action: string, collects: boolean) => note(button, { action }, !collects);

function note(button: Box, news: KnownButton, mayRest = true) {
  const known: KnownButton = buttons.get(button) ?? {};
  const { price, action } = known;
  buttons.set(button, Object.assign(known, news));
  if (known.lastTap !== Box.inputs) return wake.call(button);
  const hasChanged = known.price !== price || known.action !== action;
  if (!hasChanged || !mayRest || known.isResting) return;
  known.isResting = true;
  button.tint = RESTING_TINT;
  clock.once(button, REST_MS, wake);
}

function wake(this: Box) {
  const known = buttons.get(this);
  if (!known?.isResting) return;
  known.isResting = known.lastTap = undefined;
  this.tint = PLAIN_TINT;
  clock.clear(this, wake);
}

/** Whether this tap counts. */
export function admitTap(button: Box) {
  const known = buttons.get(button);
  if (known) known.lastTap = Box.inputs;
  return !known?.isResting;
}
