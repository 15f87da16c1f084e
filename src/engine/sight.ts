import type { Container, PointData } from 'pixi.js';
import { clock } from './clock';
import { DESIGN_HEIGHT, DESIGN_WIDTH } from './stageFit';
import { stakeOf } from './stakes';

/**
 * What the player has before his eyes, and for how long.
 *
 * Many times a second, a look notes the controls with something at stake that nothing covers. A thing has been in sight for
 * as long as each look has found it there unchanged.
 */

/** What a tap would get the player, and where. */
export interface Thing extends PointData {
  control: Container;
  /** Of a list, or of what shows one after the other. */
  item: unknown;
  words: string;
}

const LOOK_MS = 30;
/** So far back the looks go. What has been in sight for longer has always been. */
export const MEMORY_MS = 1000;
/** So far a control may move while its window opens. */
const DRIFT = 40;

let stage: Container;
/** The oldest first. */
let looks: { time: number; things: Thing[] }[] = [];
let lookedAt = 0;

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

export function thingOf(control: Container): Thing {
  const { x, y } = control.toGlobal({ x: control.width / 2, y: control.height / 2 });
  return { control, item: itemAround(control), words: wordsOf(control), x, y };
}

export const areNear = (one: PointData, other: PointData, reach: number) =>
  Math.hypot(one.x - other.x, one.y - other.y) <= reach;

/** A price that has risen makes no other thing of it, but having one at all does. */
const withoutFigures = (words: string) => words.replace(/[\d.,万亿]+/g, '0');

/** Whether both do the same, be it for another item of the list. */
export const isSameKind = (one: Thing, other: Thing) =>
  one.control === other.control &&
  (one.words === other.words || withoutFigures(one.words) === withoutFigures(other.words));

export const isSame = (one: Thing, other: Thing) =>
  isSameKind(one, other) && one.item === other.item && areNear(one, other, DRIFT);

/** Finds what is at stake, from the topmost node down to the first that covers the stage. Tells whether there is one. */
function findThings(node: Container, things: Thing[]): boolean {
  if (!node.visible || !node.renderable || node.eventMode === 'none') return false;
  for (let i = node.children.length - 1; i >= 0; i--) {
    if (findThings(node.children[i] as Container, things)) return true;
  }
  if (stakeOf(node)) things.push(thingOf(node));
  return node.eventMode === 'static' && node.width >= DESIGN_WIDTH && node.height >= DESIGN_HEIGHT;
}

export function look() {
  lookedAt = clock.now;
  const things: Thing[] = [];
  findThings(stage, things);
  looks.push({ time: clock.now, things });
  // The oldest is from before that time, for what may have changed right after it.
  if (looks[1] && clock.now - looks[1].time >= MEMORY_MS) looks.shift();
}

export function keepLooking(root: Container) {
  stage = root;
  clock.everyFrame(root, () => {
    if (clock.now - lookedAt >= LOOK_MS) look();
  });
}

/** The player watches what his finger has set in motion, so nothing that it brings is new to him. */
export function haveWatched() {
  looks = [];
}

/** For how many milliseconds the thing has been in sight. Without end if no look has missed it, or if there are none. */
export function timeInSight(thing: Thing, now: number) {
  const lastWithout = looks.findLastIndex(({ things }) => !things.some((one) => isSame(one, thing)));
  if (lastWithout < 0) return Infinity;
  const [first, second] = looks.slice(lastWithout + 1);
  // A slow device has drawn it only just before the second look.
  return first ? now - Math.max(first.time, (second?.time ?? now) - 2 * LOOK_MS) : 0;
}
