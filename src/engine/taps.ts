import type { Container, FederatedPointerEvent, PointData } from 'pixi.js';
import {
  areNear,
  haveWatched,
  isSame,
  isSameKind,
  keepLooking,
  look,
  MEMORY_MS,
  type Thing,
  thingOf,
  timeInSight,
} from './sight';
import { stakeOf } from './stakes';

/**
 * Which taps count: a tap means what the player saw when he decided to tap.
 *
 * By the time his finger comes down, a popup may have gone, a row moved up, or a free button got a price. So `canBeMeant`
 * judges each press by what he has seen and tapped before. Where something is at stake, the same thing must also still lie
 * there when the finger lifts: `isHeard` tells.
 */

/** The second of two taps within this time belongs to the first. */
const PAIR_MS = 500;
/** It takes so long to see something and tap on it, or to see what the last tap has done. */
const MOMENT_MS = 360;
/** Whoever has just tapped something else on this place taps on for as long without looking. */
const MOMENTUM_MS = 800;
/** It takes so long to read what one does not know yet. */
const UNFAMILIAR_MS = MEMORY_MS;
/** So far a thumb strays from tap to tap. */
const STRAY = 55;

interface Touch extends PointData {
  /** From the stage down. */
  path: readonly Container[];
  /** Missing where it has hit no control. */
  thing?: Thing;
  begin: number;
  /** When the finger has lifted, or has last tapped there in vain. */
  end: number;
  isMeant: boolean;
  /** For so many milliseconds from its begin, taps on this place do nothing if what it has hit is gone. */
  keepsPlaceFor?: number;
}

/** The latest that have hit a control, the oldest first. */
let touches: Touch[] = [];
/** By finger. The lifting of one that is missing here is no tap. */
const presses = new Map<number, Touch>();
let latest: Touch | undefined;

/** What no tap has asked for. It stays unfamiliar for as long as it is open. */
const unasked = new WeakSet<Container>();
/** What each control was when it last did something for the finger, which has stayed there since. */
let lastUses = new WeakMap<Container, Thing>();

let refusals = 0;
const refusalListeners = new Set<(control: Container, inARow: number) => void>();

const hasComeUnasked = (node: Container | null): boolean =>
  node !== null && (unasked.has(node) || hasComeUnasked(node.parent));

/** Whether the player has yet to learn what a tap there would do by now. */
export function isUnfamiliar(control: Container) {
  if (!stakeOf(control)?.mustBeSeen) return false;
  const lastUse = lastUses.get(control);
  return hasComeUnasked(control) || (lastUse !== undefined && !isSameKind(lastUse, thingOf(control)));
}

/** Whether what the touch has hit lies there no more. */
const hasGone = ({ thing, x, y }: Touch, { manager }: FederatedPointerEvent) =>
  !manager.propagationPath(manager.hitTest(x, y)).some((node) => node === thing?.control);

/** Whether the player can have meant the thing. `last` is his last touch on the same control or place. */
function canBeMeant(thing: Thing, last: Touch | undefined, now: number, event: FederatedPointerEvent) {
  const isOnSameControl = last?.thing?.control === thing.control;
  // The second tap of a pair still means what the first has hit.
  if (last && !isOnSameControl && now - last.begin < PAIR_MS && hasGone(last, event)) return false;

  const stake = stakeOf(thing.control);
  if (!stake) return true;

  const seen = timeInSight(thing, now);
  const untouched = last ? now - last.end : Infinity;
  if (isUnfamiliar(thing.control)) return Math.min(seen, untouched) >= UNFAMILIAR_MS;
  if (stake.mustBeSeen && seen < MOMENT_MS) return false;

  if (stake.mayRepeat && isOnSameControl && last.isMeant) return true;
  const isSameAgain = last?.thing && isSameKind(last.thing, thing);
  return untouched >= (isSameAgain ? MOMENT_MS : MOMENTUM_MS);
}

const takesTaps = (node: Container) => node.eventMode === 'static' && node.listenerCount('pointertap') > 0;

function press(event: FederatedPointerEvent, now: number) {
  const { x, y } = event.global;
  const isNear = (touch: Touch, reach = STRAY) => areNear(touch, { x, y }, reach);
  const path = event.composedPath();
  const control = path.findLast(takesTaps);

  touches = touches.filter(({ end, keepsPlaceFor = 0 }) => now - end < Math.max(MEMORY_MS, keepsPlaceFor));
  const before = touches.at(-1);
  if (before && !isNear(before)) lastUses = new WeakMap();

  const last = touches.findLast((touch) => touch.thing?.control === control || isNear(touch));
  // One tap too many is no tap at all.
  if (last?.keepsPlaceFor && now - last.begin < last.keepsPlaceFor && hasGone(last, event)) {
    last.end = now;
    latest = undefined;
    return void presses.delete(event.pointerId);
  }

  const thing = control && thingOf(control);
  latest = { x, y, path, thing, begin: now, end: now, isMeant: !thing || canBeMeant(thing, last, now, event) };
  presses.set(event.pointerId, latest);
  if (thing) return void touches.push(latest);
  // A miss is one more tap on what he is after.
  const missed = touches.findLast((touch) => isNear(touch, 1.5 * STRAY));
  if (missed) missed.end = now;
}

function lift({ pointerId }: FederatedPointerEvent, now: number) {
  const touch = presses.get(pointerId);
  if (touch) touch.end = now;
}

function tap(event: FederatedPointerEvent) {
  latest = presses.get(event.pointerId);
  presses.delete(event.pointerId);
  if (!latest) return event.stopPropagation();
  const { thing, isMeant } = latest;
  if (thing && isMeant) lastUses.set(thing.control, thing);
}

/** @param timeOf tells the game's time at which the finger has moved */
export function watchTaps(root: Container, timeOf: (event: FederatedPointerEvent) => number) {
  root.on('pointerdowncapture', (event) => press(event, timeOf(event)));
  root.on('pointerupcapture', (event) => lift(event, timeOf(event)));
  root.on('pointertapcapture', tap);
  root.on('pointerupoutside', ({ pointerId }) => void presses.delete(pointerId));
  // PixiJS does not hear when a call or a gesture of the system takes a touch away: for it, the finger lifts off the stage.
  addEventListener('pointercancel', ({ pointerId, pointerType, clientX, clientY }) =>
    dispatchEvent(new PointerEvent('pointerup', { pointerId, pointerType, clientX, clientY })),
  );
  keepLooking(root);
}

/** Of what the player has moved himself: whatever he taps next is his choice, whatever he has tapped before. */
export function chooseAnew() {
  haveWatched();
  touches = [];
}

/** For a player who is a program: he has taken his time and knows all that is there, but nothing that comes later. */
export function haveLooked() {
  chooseAnew();
  look();
}

/** For what is read line by line: whoever has tapped his way through it taps on when it has gone. */
export function keepPlace(ms: number) {
  if (latest) latest.keepsPlaceFor = ms;
}

/** Of what opens by itself, nobody knows what it sells. */
export const comeUnasked = (node: Container) => void unasked.add(node);

/** Of a node that has moved under the fingers: none of them means what it lies on by now. */
export function unpress(node: Container) {
  for (const [finger, touch] of presses) {
    if (!touch.path.includes(node)) continue;
    presses.delete(finger);
    touches = touches.filter((other) => other !== touch);
  }
}

/** Whether the latest press or tap counts for the control that it has reached. */
export const isHeard = (control: Container) =>
  latest?.isMeant === true &&
  (!stakeOf(control) || (latest.thing !== undefined && isSame(latest.thing, thingOf(control))));

/** The same for a whole tap, of which the listeners below hear. */
export function admitTap(control: Container) {
  const isIn = isHeard(control);
  refusals = isIn ? 0 : refusals + 1;
  if (!isIn) for (const listener of refusalListeners) listener(control, refusals);
  return isIn;
}

/** Calls the listener with each control that has refused a tap, and how many have been refused in a row. */
export const onRefusal = (listener: (control: Container, inARow: number) => void) => refusalListeners.add(listener);
