import type { Container, FederatedPointerEvent } from 'pixi.js';
import type { Box } from './Box';
import { clock } from './clock';

/** From lifting a finger to pressing again: after that long, the player means what has come to lie there. */
const PAUSE_MS = 600;
/** The same for the very thing that he had last, which he need not look at anew. */
const SHORT_PAUSE_MS = 360;
/** So far a quick finger strays, though from the nearer distance on it may also mean a neighbour, as in a stepper. */
const REACH = 80;
const NEIGHBOUR = 40;
/** The refused tap in a row at which the player is told. */
const PATIENCE = 3;

/**
 * What a control does with taps that follow quickly on one place: `again` counts each that the same control gets,
 * `harmless` loses the player nothing, whatever he was tapping before. Any other acts on the first alone: by the next one,
 * something else may have come to lie beneath the finger.
 */
export type Repeat = 'again' | 'harmless';

/** The taps on one place. */
interface Series {
  x: number;
  y: number;
  time: number;
  /** How long and how far it was to the latest press. */
  pause: number;
  shift: number;
  /** The first control that has acted. */
  actor?: Box;
}

/** What a tap gets the player: it differs when a cell shows another row, a button does something else, or a price rises. */
interface Deed {
  control: Box;
  thing: unknown;
  words: string;
  /** Harmless taps since then. */
  closings: number;
}

/** Two thumbs have one each. */
let running: Series[] = [];
let series: Series = { x: 0, y: 0, time: 0, pause: 0, shift: 0 };
let last: Deed | undefined;
let refusals = 0;
const impatienceListeners = new Set<() => void>();

/** A finger comes down or lifts. */
function touch(event: FederatedPointerEvent) {
  const { x, y } = event.global;
  const touched = event.composedPath();
  running = running.filter(({ time }) => clock.now - time < PAUSE_MS);
  const distance = (one: Series) => Math.hypot(x - one.x, y - one.y);
  let here = running.find((one) => distance(one) <= REACH || (one.actor && touched.includes(one.actor)));
  if (!here) {
    // A finger that lifts elsewhere has moved what lies beneath it.
    if (event.type === 'pointerup') endSeries();
    here = { x, y, time: 0, pause: 0, shift: 0 };
    running.push(here);
  }
  if (event.type === 'pointerdown') Object.assign(here, { pause: clock.now - here.time, shift: distance(here) });
  series = Object.assign(here, { x, y, time: clock.now });
}

export const watchTaps = (stage: Box) =>
  stage.on('pointerdowncapture', touch).on('pointerupcapture', touch).on('wheelcapture', endSeries);

/** Whatever is tapped next is the player's choice. */
export function endSeries() {
  running = [];
  series.actor = undefined;
}

/** Calls the listener when the player taps on although nothing counts. */
export const onImpatience = (listener: () => void) => impatienceListeners.add(listener);

/** By the cells of lists, which are used again and again. */
export const shownItems = new WeakMap<Container, unknown>();

const itemAround = (node: Container | null): unknown =>
  node && (shownItems.has(node) ? shownItems.get(node) : itemAround(node.parent));

/** All controls with a text have it under the same name. */
const wordsOf = (node: Container): string =>
  node.visible ? [Reflect.get(node, 'text') ?? '', ...node.children.map(wordsOf)].join('') : '';

const deedOf = (control: Box, handler?: () => void): Deed => ({
  control,
  thing: itemAround(control) ?? handler,
  words: wordsOf(control),
  closings: 0,
});

const isSame = (one: Deed, other?: Deed) =>
  one.control === other?.control && one.thing === other.thing && one.words === other.words;

export function admits(control: Box, handler?: () => void, repeat?: Repeat) {
  if (!series.actor || repeat === 'harmless') return true;
  if (repeat === 'again' && (series.actor === control || series.shift > NEIGHBOUR)) return true;
  return series.pause >= SHORT_PAUSE_MS && isSame(deedOf(control, handler), last);
}

/** Whether this tap counts. */
export function admitTap(control: Box, handler: () => void, repeat?: Repeat) {
  if (!admits(control, handler, repeat)) {
    refusals++;
    if (refusals === PATIENCE) for (const listener of impatienceListeners) listener();
    return false;
  }
  refusals = 0;
  series.actor ??= control;
  if (repeat !== 'harmless') last = deedOf(control, handler);
  // He still has it in mind when he has closed what it brought, but not after tapping his way through a longer show.
  else if (last && ++last.closings > 1) last = undefined;
  return true;
}
