import type { Container, FederatedPointerEvent, PointData } from 'pixi.js';
import type { Box } from './Box';
import { clock } from './clock';

/** From lifting a finger to pressing again: after that long, the player means what has come to lie there. */
const PAUSE_MS = 600;
/** The same for the very thing that he had last, which he need not look at anew. */
const SHORT_PAUSE_MS = 360;
/** So far a quick finger strays, though from the nearer distance on it may also mean a neighbour. */
const REACH = 80;
const NEIGHBOUR = 40;
/** The refused tap in a row at which the player is told. */
const PATIENCE = 3;

/**
 * What a control does with taps that follow quickly on one place: `again` counts each that the same control gets, `steady`
 * each that is not hurried, even if another row has moved up; `harmless` loses the player nothing, whatever he was tapping
 * before. Any other acts on the first alone: by the next one, something else may have come to lie beneath the finger.
 */
export type Repeat = 'again' | 'steady' | 'harmless';

/** The taps on one place, with the latest touch. */
interface Series extends PointData {
  time: number;
  /** Before the latest press. */
  pause: number;
  /** The first control that has acted, where it was tapped, and the list item that it stood for. */
  actor?: PointData & { control: Container; item: unknown };
}

/** What a tap gets the player: it differs when a cell shows another row, or a button does something else. */
interface Deed {
  control: Box;
  thing: unknown;
  words: string;
  /** Harmless taps since then. */
  closings: number;
}

/** Two thumbs have one each. */
let running: Series[] = [];
let series: Series = { x: 0, y: 0, time: 0, pause: 0 };
/** Where each finger has come down, and in which series. */
const presses = new Map<number, PointData & { series: Series }>();
let last: Deed | undefined;
let refusals = 0;
const impatienceListeners = new Set<() => void>();

const distance = (one: PointData, other: PointData) => Math.hypot(one.x - other.x, one.y - other.y);

/** What takes a tap on the last of these nodes. */
const controlOf = (path: readonly Container[]) => path.findLast((node) => node.listenerCount('pointertap') > 0);

/** The series that a touch belongs to, or a new one. */
function seriesAt({ x, y }: PointData, control?: Container): Series {
  running = running.filter(({ time }) => clock.now - time < PAUSE_MS);
  const known = running.find((one) => distance(one, { x, y }) <= REACH || (control && one.actor?.control === control));
  if (known) return known;
  const begun = { x, y, time: 0, pause: 0 };
  running.push(begun);
  return begun;
}

function press(event: FederatedPointerEvent) {
  const at = event.global.clone();
  const control = controlOf(event.composedPath());
  series = seriesAt(at, control);
  // With the actor still in its place, what lies beside it has been there all along, and is meant.
  if (series.actor?.control !== control && distance(series, at) > NEIGHBOUR && isActorInPlace(series, event)) {
    series.actor = undefined;
  }
  presses.set(event.pointerId, { x: at.x, y: at.y, series });
  Object.assign(series, { x: at.x, y: at.y, pause: clock.now - series.time, time: clock.now });
}

function lift(event: FederatedPointerEvent) {
  const at = event.global;
  const pressed = presses.get(event.pointerId);
  // A finger that lifts elsewhere has moved what lies beneath it. The other thumb's taps go on.
  if (pressed && distance(pressed, at) > REACH) pressed.series.actor = undefined;
  presses.delete(event.pointerId);
  series = seriesAt(at, controlOf(event.composedPath()));
  Object.assign(series, { x: at.x, y: at.y, time: clock.now });
}

function isActorInPlace({ actor }: Series, { manager }: FederatedPointerEvent) {
  if (!actor || itemAround(actor.control) !== actor.item) return false;
  return controlOf(manager.propagationPath(manager.hitTest(actor.x, actor.y))) === actor.control;
}

export const watchTaps = (stage: Box) =>
  stage.on('pointerdowncapture', press).on('pointerupcapture', lift).on('wheelcapture', endSeries);

/** Whatever is tapped next is the player's choice. */
export function endSeries() {
  running = [];
  series.actor = undefined;
}

/** Calls the listener when the player taps on although nothing counts. */
export const onImpatience = (listener: () => void) => impatienceListeners.add(listener);

/**
 * For what is read line by line: whoever has tapped his way through it in his own time does so once more when it has gone.
 * That long, a tap on the same place is still meant for it.
 */
export function prolongSeries(ms: number) {
  series.time += ms;
}

/** By the cells of lists, and other boxes that are used again and again. */
export const shownItems = new WeakMap<Container, unknown>();

const itemAround = (node: Container | null): unknown =>
  node && (shownItems.has(node) ? shownItems.get(node) : itemAround(node.parent));

/** All controls with a text have it under the same name. */
const wordsOf = (node: Container): string =>
  node.visible ? [Reflect.get(node, 'text') ?? '', ...node.children.map(wordsOf)].join('') : '';

const deedOf = (control: Box): Deed => ({
  control,
  thing: itemAround(control),
  // A price that has risen makes no other thing of it.
  words: wordsOf(control).replace(/[\d.,万亿]/g, ''),
  closings: 0,
});

const isSame = (one: Deed, other?: Deed) =>
  one.control === other?.control && one.thing === other.thing && one.words === other.words;

export function admits(control: Box, handler?: () => void, repeat?: Repeat) {
  if (!handler) return false;
  if (!series.actor || repeat === 'harmless') return true;
  const isActor = series.actor.control === control;
  if (repeat === 'again' && isActor) return true;
  if (series.pause < SHORT_PAUSE_MS) return false;
  return (repeat === 'steady' && isActor) || isSame(deedOf(control), last);
}

/** Whether this tap counts. */
export function admitTap(control: Box, handler: () => void, repeat?: Repeat) {
  if (!admits(control, handler, repeat)) {
    refusals++;
    if (refusals === PATIENCE) for (const listener of impatienceListeners) listener();
    return false;
  }
  refusals = 0;
  series.actor ??= { x: series.x, y: series.y, control, item: itemAround(control) };
  if (repeat !== 'harmless') last = deedOf(control);
  // He still has it in mind when he has closed what it brought, but not after tapping his way through a longer show.
  else if (last && ++last.closings > 1) last = undefined;
  return true;
}
