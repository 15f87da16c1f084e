import { Box, clock } from '@/engine';

/** Longer than the pause within a double tap. */
const REST_MS = 600;
const RESTING_TINT = 0xb4b4b4;
const PLAIN_TINT = 0xffffff;

interface PricedButton {
  price: number;
  /** The number of the button's own last tap. After a tap on anything else, a new price is the player's choice. */
  lastTap?: number;
  isResting: boolean;
}

const tills = new WeakMap<Box, PricedButton>();

/**
 * Tell it a button's price whenever that is drawn, 0 while it is free. When a tap has changed the price, the button
 * rests for a moment, so that the second half of a double tap does not pay what the player has not seen. A price that
 * he sets himself elsewhere, or that comes with a reused cell, can be paid at once.
 */
export function notePrice(button: Box, price: number) {
  const till: PricedButton = tills.get(button) ?? { price, isResting: false };
  tills.set(button, till);
  if (price === till.price) return;
  till.price = price;
  if (till.lastTap !== Box.taps) return;
  till.lastTap = undefined;
  till.isResting = true;
  button.tint = RESTING_TINT;
  clock.once(button, REST_MS, () => {
    till.isResting = false;
    button.tint = PLAIN_TINT;
  });
}

/** Whether this tap counts. */
export function admitTap(button: Box) {
  const till = tills.get(button);
  if (till?.isResting) return false;
  if (till) till.lastTap = Box.taps;
  return true;
}
