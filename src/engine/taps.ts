import type { Container, FederatedPointerEvent, PointData } from 'pixi.js';
import { clock } from './clock';
import { DESIGN_HEIGHT, DESIGN_WIDTH } from './stageFit';

/**
 * What spends, gives away or decides hears a tap only if the same thing has lain uncovered beneath the finger for a moment
 * before it came down, and is still there when it lifts. Everything else hears every tap.
 *
 * `once` also settles anew after each tap; `again` is for where tap after tap is the point.
 */
export type Stake = 'once' | 'again';

const MOMENT_MS = 360;
/** Whoever has just tapped something else on this place taps on for as long without looking. */
const MOMENTUM_MS = 800;
const LOOK_MS = 30;
/** So far a thumb strays, or a control while its window opens. */
const NEAR = 40;

/** What a tap gets the player, and where. */
interface Thing extends PointData {
  control: Container;
  /** Of a list, or of what shows one after the other. */
  item: unknown;
  words: string;
}

interface Touch extends PointData {
  /** From the stage down. */
  path: readonly Container[];
  time: number;
  /** Missing if nothing was at stake. */
  thing?: Thing;
  /** The player has seen what lies there. */
  counts: boolean;
}

let root: Container | undefined;
const stakes = new WeakMap<Container, Stake>();
/** What was at stake and in sight, the oldest first. */
let looks: { time: number; things: Thing[] }[] = [];
/** Those that have reached a control. */
let touches: Touch[] = [];
/** By finger. The lifting of one that is missing here is no tap. */
const presses = new Map<number, Touch>();
let latest: Touch | undefined;

/** Where a tap means nothing until then. */
let passedOver: Touch | undefined;

let refusals = 0;
const refusalListeners = new Set<(control: Container, inARow: number) => void>();

/** By the cells of lists, and other boxes that are used again and again. */
export const shownItems = new WeakMap<Container, unknown>();

const itemAround = (node: Container | null): unknown =>
  node && (shownItems.has(node) ? shownItems.get(node) : itemAround(node.parent));

/** All controls with a text or a number have it under the same name. */
function wordsOf(node: Container): string {
  if (!node.visible) return '';
  let words = String(Reflect.get(node, 'text') ?? Reflect.get(node, 'value') ?? '');
  for (const child of node.children) words += wordsOf(child);
  return words;
}

function thingOf(control: Container): Thing {
  const { x, y } = control.toGlobal({ x: control.width / 2, y: control.height / 2 });
  return { control, item: itemAround(control), words: wordsOf(control), x, y };
}

const areNear = (one: PointData, other: PointData, reach = NEAR) =>
  Math.hypot(one.x - other.x, one.y - other.y) <= reach;

/** A price that has risen makes no other thing of it, but having one at all does. */
const withoutFigures = (words: string) => words.replace(/[\d.,万亿]+/g, '0');

const isSameKind = (one: Thing, other: Thing) =>
  one.control === other.control &&
  (one.words === other.words || withoutFigures(one.words) === withoutFigures(other.words));

const isSame = (one: Thing, other: Thing) => isSameKind(one, other) && one.item === other.item && areNear(one, other);

/** Finds what is at stake, from the topmost node down to the first that covers the stage. Tells whether there is one. */
function findThings(node: Container, things: Thing[]): boolean {
  if (!node.visible || node.eventMode === 'none') return false;
  for (let i = node.children.length - 1; i >= 0; i--) {
    if (findThings(node.children[i] as Container, things)) return true;
  }
  if (stakes.has(node)) things.push(thingOf(node));
  return node.eventMode === 'static' && node.width >= DESIGN_WIDTH && node.height >= DESIGN_HEIGHT;
}

/** Whether the same thing has been in sight for a moment, and the finger has not tapped here since. */
function isSettled(thing: Thing, at: PointData) {
  const begin = looks.findLastIndex(({ time }) => clock.now - time >= MOMENT_MS);
  if (!looks.slice(Math.max(0, begin)).every(({ things }) => things.some((one) => isSame(one, thing)))) return false;
  const last = touches.findLast((touch) => touch.thing?.control === thing.control || areNear(touch, at));
  if (!last) return true;
  if (last.counts && last.thing?.control === thing.control && stakes.get(thing.control) === 'again') return true;
  return clock.now - last.time >= (last.thing && isSameKind(last.thing, thing) ? MOMENT_MS : MOMENTUM_MS);
}

const takesTaps = (node: Container) => node.eventMode === 'static' && node.listenerCount('pointertap') > 0;

function press(event: FederatedPointerEvent) {
  const { x, y } = event.global;
  presses.delete(event.pointerId);
  if (passedOver && clock.now < passedOver.time && areNear(passedOver, { x, y })) return event.stopPropagation();
  const path = event.composedPath();
  const control = path.findLast(takesTaps);
  const thing = control && stakes.has(control) ? thingOf(control) : undefined;
  latest = { x, y, path, time: clock.now, thing, counts: thing !== undefined && isSettled(thing, { x, y }) };
  presses.set(event.pointerId, latest);
  touches = touches.filter(({ time }) => clock.now - time < MOMENTUM_MS);
  if (control) return void touches.push(latest);
  // A miss is one more tap on what he is after.
  const missed = touches.findLast((touch) => areNear(touch, { x, y }, 2 * NEAR));
  if (missed) missed.time = clock.now;
}

function lift({ pointerId }: FederatedPointerEvent) {
  const touch = presses.get(pointerId);
  if (touch) touch.time = clock.now;
}

function tap(event: FederatedPointerEvent) {
  latest = presses.get(event.pointerId);
  if (!latest) event.stopPropagation();
  presses.delete(event.pointerId);
}

export function watchTaps(stage: Container) {
  stage.on('pointerdowncapture', press).on('pointerupcapture', lift).on('pointertapcapture', tap);
  stage.on('pointerupoutside', ({ pointerId }) => void presses.delete(pointerId));
  // PixiJS does not hear when a call or a gesture of the system takes a touch away: for it, the finger lifts off the stage.
  addEventListener('pointercancel', ({ pointerId, pointerType, clientX, clientY }) =>
    dispatchEvent(new PointerEvent('pointerup', { pointerId, pointerType, clientX, clientY })),
  );
  root = stage;
  clock.loop(stage, LOOK_MS, look);
}

function look() {
  const things: Thing[] = [];
  if (root) findThings(root, things);
  looks.push({ time: clock.now, things });
  // One is older than the moment, for what may have changed right after it.
  if (looks[1] && clock.now - looks[1].time >= MOMENT_MS) looks.shift();
}

/** The player watches what his finger has set in motion, and chooses anew once it has moved that itself. */
export function haveWatched(isMoved = false) {
  looks = [];
  if (isMoved) touches = [];
}

/** Whatever he taps next is his choice, whatever he has tapped before. */
export function haveLooked() {
  haveWatched(true);
  look();
  passedOver = undefined;
}

/**
 * For what is read line by line: whoever has tapped his way through it does so once more when it has gone. For that long, a
 * tap on the same place does nothing at all.
 */
export function passOver(ms: number) {
  passedOver = latest && { ...latest, time: clock.now + ms };
}

/** Of a node that has moved under the fingers: none of them means what it lies on by now. */
export function unpress(node: Container) {
  for (const [finger, touch] of presses) {
    if (!touch.path.includes(node)) continue;
    presses.delete(finger);
    touches = touches.filter((other) => other !== touch);
  }
}

export function setStake(control: Container, stake: Stake | undefined) {
  if (stake) stakes.set(control, stake);
  else stakes.delete(control);
}

/** Whether the latest press or tap counts for the control that it has reached. */
export const isHeard = (control: Container) =>
  !stakes.has(control) || (latest?.thing !== undefined && latest.counts && isSame(latest.thing, thingOf(control)));

/** The same for a whole tap, of which the listeners below hear. */
export function admitTap(control: Container) {
  const isIn = isHeard(control);
  refusals = isIn ? 0 : refusals + 1;
  if (!isIn) for (const listener of refusalListeners) listener(control, refusals);
  return isIn;
}

/** Calls the listener with each control that has refused a tap, and how many have been refused in a row. */
export const onRefusal = (listener: (control: Container, inARow: number) => void) => refusalListeners.add(listener);
