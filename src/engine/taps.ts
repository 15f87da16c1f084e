import type { Container, FederatedPointerEvent, PointData } from 'pixi.js';
import { clock } from './clock';
import { DESIGN_HEIGHT, DESIGN_WIDTH } from './stageFit';

/**
 * A tap means what the player saw when he decided to tap.
 *
 * Where the last tap has hit something that is gone by now, the next one within half a second still means that, and does
 * nothing. What spends, gives away or decides must besides have lain there uncovered for a moment, untouched, and still lie
 * there when the finger lifts. The moment is longer where he has just tapped something else, and longest for what has opened
 * by itself, or has become something else since the finger has last got something from it.
 *
 * `once` also settles anew after each of its own taps; `again` is for where tap after tap is the point. `claim` and `away` are
 * the same for what need not have been seen, but must not be hit by taps that were meant for something else: a claim that
 * lies in the way, and what leads elsewhere in its place. `nothing` is for an order that any tap may give.
 */
export type Stake = 'once' | 'again' | 'away' | 'claim' | 'nothing';

const PAIR_MS = 500;
const MOMENT_MS = 360;
/** Whoever has just tapped something else on this place taps on for as long without looking. */
const MOMENTUM_MS = 800;
const UNFAMILIAR_MS = 1000;
const LOOK_MS = 30;
/** So far a control may move while its window opens. */
const DRIFT = 40;
/** So far a thumb strays from tap to tap. */
const STRAY = 55;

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
  thing?: Thing;
  begin: number;
  /** When the finger has lifted. */
  end: number;
  /** So long the place belongs to what lay there. */
  claim: number;
  counts: boolean;
}

let stage: Container;
let timeOf: (event: FederatedPointerEvent) => number;
const stakes = new WeakMap<Container, Stake>();
/** What was at stake and in sight, the oldest first. */
let looks: { time: number; things: Thing[] }[] = [];
let lookedAt = 0;
/** Those that have reached a control. */
let touches: Touch[] = [];
/** By finger. The lifting of one that is missing here is no tap. */
const presses = new Map<number, Touch>();
let latest: Touch | undefined;

/** What no tap has asked for. */
const unasked = new WeakSet<Container>();
/** What each control has last done for the finger, which has stayed there since. */
let deeds = new WeakMap<Container, Thing>();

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

const areNear = (one: PointData, other: PointData, reach = STRAY) =>
  Math.hypot(one.x - other.x, one.y - other.y) <= reach;

/** A price that has risen makes no other thing of it, but having one at all does. */
const withoutFigures = (words: string) => words.replace(/[\d.,万亿]+/g, '0');

const isSameKind = (one: Thing, other: Thing) =>
  one.control === other.control &&
  (one.words === other.words || withoutFigures(one.words) === withoutFigures(other.words));

const isSame = (one: Thing, other: Thing) =>
  isSameKind(one, other) && one.item === other.item && areNear(one, other, DRIFT);

/** Finds what is at stake, from the topmost node down to the first that covers the stage. Tells whether there is one. */
function findThings(node: Container, things: Thing[]): boolean {
  if (!node.visible || node.eventMode === 'none') return false;
  for (let i = node.children.length - 1; i >= 0; i--) {
    if (findThings(node.children[i] as Container, things)) return true;
  }
  if (stakes.has(node)) things.push(thingOf(node));
  return node.eventMode === 'static' && node.width >= DESIGN_WIDTH && node.height >= DESIGN_HEIGHT;
}

function look() {
  if (clock.now - lookedAt < LOOK_MS) return;
  lookedAt = clock.now;
  const things: Thing[] = [];
  findThings(stage, things);
  looks.push({ time: clock.now, things });
  // One is older than the longest moment, for what may have changed right after it.
  if (looks[1] && clock.now - looks[1].time >= UNFAMILIAR_MS) looks.shift();
}

function seenFor(thing: Thing, now: number) {
  const missing = looks.findLastIndex(({ things }) => !things.some((one) => isSame(one, thing)));
  if (missing < 0) return Infinity;
  const [first, second] = looks.slice(missing + 1);
  // A slow device has drawn it only just before the second look.
  return first ? now - Math.max(first.time, (second?.time ?? now) - 2 * LOOK_MS) : 0;
}

const isWithin = (holders: WeakSet<Container>, node: Container | null): boolean =>
  node !== null && (holders.has(node) || isWithin(holders, node.parent));

const mustBeSeen = (stake: Stake | undefined) => stake === 'once' || stake === 'again';

/** Whether the player has yet to learn what a tap there would do by now. */
export function isUnfamiliar(control: Container) {
  if (!mustBeSeen(stakes.get(control))) return false;
  const deed = deeds.get(control);
  return isWithin(unasked, control) || (deed !== undefined && !isSameKind(deed, thingOf(control)));
}

/** Whether the place still belongs to what the last tap there has hit. */
function isClaimed({ thing, x, y, begin, claim }: Touch, now: number, { manager }: FederatedPointerEvent) {
  return now - begin < claim && !manager.propagationPath(manager.hitTest(x, y)).includes(thing?.control as Container);
}

/** Whether the player can have meant the thing. */
function isMeant(thing: Thing, last: Touch | undefined, now: number, event: FederatedPointerEvent) {
  if (last && last.thing?.control !== thing.control && isClaimed(last, now, event)) return false;
  const stake = stakes.get(thing.control);
  if (!stake) return true;
  const inSight = seenFor(thing, now);
  const untouched = last ? now - last.end : Infinity;
  if (isUnfamiliar(thing.control)) return Math.min(inSight, untouched) >= UNFAMILIAR_MS;
  if (mustBeSeen(stake) && inSight < MOMENT_MS) return false;
  if (!last?.thing) return true;
  const isRepeated = stake === 'again' || stake === 'claim';
  if (isRepeated && last.counts && last.thing.control === thing.control) return true;
  return untouched >= (isSameKind(last.thing, thing) ? MOMENT_MS : MOMENTUM_MS);
}

const takesTaps = (node: Container) => node.eventMode === 'static' && node.listenerCount('pointertap') > 0;

function press(event: FederatedPointerEvent) {
  const { x, y } = event.global;
  const now = timeOf(event);
  const path = event.composedPath();
  const control = path.findLast(takesTaps);
  const thing = control && thingOf(control);
  touches = touches.filter(({ end, claim }) => now - end < Math.max(UNFAMILIAR_MS, claim));
  const before = touches.at(-1);
  if (before && !areNear(before, { x, y })) deeds = new WeakMap();
  const last = touches.findLast((touch) => touch.thing?.control === control || areNear(touch, { x, y }));
  const counts = !thing || isMeant(thing, last, now, event);
  latest = { x, y, path, thing, begin: now, end: now, claim: PAIR_MS, counts };
  // Only a pair's claim ends with the tap that it has refused.
  if (last && last.claim > PAIR_MS && isClaimed(last, now, event)) {
    last.end = now;
    return void presses.delete(event.pointerId);
  }
  presses.set(event.pointerId, latest);
  if (control) return void touches.push(latest);
  // A miss is one more tap on what he is after.
  const missed = touches.findLast((touch) => areNear(touch, { x, y }, 1.5 * STRAY));
  if (missed) missed.end = now;
}

function lift(event: FederatedPointerEvent) {
  const touch = presses.get(event.pointerId);
  if (touch) touch.end = timeOf(event);
}

function tap(event: FederatedPointerEvent) {
  latest = presses.get(event.pointerId);
  presses.delete(event.pointerId);
  if (!latest) return event.stopPropagation();
  const { thing, counts } = latest;
  if (thing && counts) deeds.set(thing.control, thing);
}

/** @param timeWhen tells the game's time at which the finger has moved */
export function watchTaps(root: Container, timeWhen: typeof timeOf) {
  root.on('pointerdowncapture', press).on('pointerupcapture', lift).on('pointertapcapture', tap);
  root.on('pointerupoutside', ({ pointerId }) => void presses.delete(pointerId));
  // PixiJS does not hear when a call or a gesture of the system takes a touch away: for it, the finger lifts off the stage.
  addEventListener('pointercancel', ({ pointerId, pointerType, clientX, clientY }) =>
    dispatchEvent(new PointerEvent('pointerup', { pointerId, pointerType, clientX, clientY })),
  );
  stage = root;
  timeOf = timeWhen;
  clock.everyFrame(root, look);
}

/** The player watches what his finger has set in motion, and chooses anew once it has moved that itself. */
export function haveWatched(isMoved = false) {
  looks = [];
  if (isMoved) touches = [];
}

/** Whatever he taps next is his choice, whatever he has tapped before. */
export function haveLooked() {
  haveWatched(true);
  lookedAt = -Infinity;
  look();
}

/** For what is read line by line: whoever has tapped his way through it taps on when it has gone. */
export function claimPlace(ms: number) {
  if (latest) latest.claim = ms;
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

export function setStake(control: Container, stake: Stake | undefined) {
  if (stake && stake !== 'nothing') stakes.set(control, stake);
  else stakes.delete(control);
}

/** Whether the latest press or tap counts for the control that it has reached. */
export const isHeard = (control: Container) =>
  latest?.counts === true &&
  (!stakes.has(control) || (latest.thing !== undefined && isSame(latest.thing, thingOf(control))));

/** The same for a whole tap, of which the listeners below hear. */
export function admitTap(control: Container) {
  const isIn = isHeard(control);
  refusals = isIn ? 0 : refusals + 1;
  if (!isIn) for (const listener of refusalListeners) listener(control, refusals);
  return isIn;
}

/** Calls the listener with each control that has refused a tap, and how many have been refused in a row. */
export const onRefusal = (listener: (control: Container, inARow: number) => void) => refusalListeners.add(listener);
