import type { FederatedPointerEvent } from 'pixi.js';
import type { Box } from './Box';
import { clock } from './clock';

/** Longer than the pause within a double tap. */
const PAUSE_MS = 600;
/** So far a quick finger strays. */
const REACH = 40;
const REFUSED_TINT = 0xb4b4b4;

/**
 * What a control does with taps that follow quickly on one place: `again` counts each that the same control gets,
 * `harmless` loses the player nothing, whatever he was tapping before. Any other acts on the first alone: by the next one,
 * something else may have come to lie beneath the finger.
 */
export type Repeat = 'again' | 'harmless';

const series = { x: 0, y: 0, time: -PAUSE_MS, actor: undefined as Box | undefined };

/** A finger comes down or lifts. */
function touch({ global: { x, y } }: FederatedPointerEvent) {
  if (clock.now - series.time >= PAUSE_MS || Math.hypot(x - series.x, y - series.y) > REACH) endSeries();
  Object.assign(series, { x, y, time: clock.now });
}

export const watchTaps = (stage: Box) =>
  stage.on('pointerdowncapture', touch).on('pointerupcapture', touch).on('wheelcapture', endSeries);

/** Whatever is tapped next is the player's choice. */
export function endSeries() {
  series.actor = undefined;
}

export const admits = (control: Box, repeat?: Repeat) =>
  !series.actor || repeat === 'harmless' || (repeat === 'again' && series.actor === control);

/** Whether this tap counts. One that does not is seen on the control, until it takes the next. */
export function admitTap(control: Box, repeat?: Repeat) {
  if (admits(control, repeat)) {
    series.actor ??= control;
    return true;
  }
  if (control.tint !== REFUSED_TINT) dimmed.set(control, control.tint);
  control.tint = REFUSED_TINT;
  clock.once(control, PAUSE_MS, brighten);
  return false;
}

const dimmed = new WeakMap<Box, number>();

function brighten(this: Box) {
  // It may have been drawn anew meanwhile.
  if (this.tint === REFUSED_TINT) this.tint = dimmed.get(this) ?? 0xffffff;
  dimmed.delete(this);
}
