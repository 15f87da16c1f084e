// What flashes, flies and floats in a fight. Each is a plain record of what began when;
// how it looks at a given age is the view's business.
import { gameLog } from '@/core/log';
import { NONE, pickOne, random } from '@/core/numbers';
import { bubbleKillSkin, bubbleSkin, TALK_HOLDTIME } from '../constants';
import { TALK_TYPE } from '../kinds';
import { flightMs } from '../timing';
import type { HeroObject } from './HeroObject';

interface Shown {
  born: number;
  /** Milliseconds until it is gone. */
  life: number;
  /** The unit that it moves and goes with. */
  unit?: HeroObject;
}

export interface DamageValue extends Shown {
  kind: 'number';
  unit: HeroObject;
  text: string;
  colour: 'red' | 'green' | 'white' | 'yellow';
  baseScale: number;
  /** It pops on the spot; otherwise it rises, `drift` pixels to the side. */
  pops: boolean;
  drift: number;
  crit: boolean;
  /** Kept here by whoever shows it, since dozens are asked for theirs in every frame. */
  view: unknown;
}

export interface SkillShow extends Shown {
  kind: 'cutIn';
  unit: HeroObject;
}

export interface TalkObj extends Shown {
  kind: 'talk';
  unit: HeroObject;
  text: string;
  skin: string;
  /** Said in the thick of the fight, not in the dialogue before it. */
  isAside: boolean;
}

/** An animation that plays once at a unit's feet. */
export interface Overlay extends Shown {
  kind: 'overlay';
  unit: HeroObject;
  animation: string;
}

/** The streak from a unit to the one he strikes. */
export interface Trace extends Shown {
  kind: 'trace';
  unit: HeroObject;
  target: HeroObject;
  /** Milliseconds until its head is there. */
  flight: number;
}

interface Point {
  x: number;
  y: number;
}

export interface BulletObj extends Shown {
  kind: 'bullet';
  shooter: HeroObject;
  from: Point;
  to: Point;
  onHit: () => void;
}

export interface DropObj extends Shown {
  kind: 'drop';
  skin: string;
  from: Point;
  to: Point;
}

export interface FightFlagObj extends Shown {
  kind: 'flag';
}

export type Effect = DamageValue | SkillShow | TalkObj | Overlay | Trace | BulletObj | DropObj | FightFlagObj;

const LAYERS = { drop: 0, overlay: 1, trace: 2, bullet: 3, talk: 4, cutIn: 5, number: 6, crit: 7, flag: 8 };

/** Greater is drawn later: what must be read lies above what is only to be seen. */
export const layerOf = (effect: Effect) => LAYERS[effect.kind === 'number' && effect.crit ? 'crit' : effect.kind];

/** The city wall behind the enemy of an ordinary stage. */
export interface WallObject {
  /** The backdrop set that it belongs to. */
  map: string;
  born: number;
  brokenAt?: number;
}

/** Timelines count 24 frames a second. */
export const FRAME_MS = 1000 / 24;
export const WALL_BREAK_MS = 30 * FRAME_MS;
export const TALK_POP_MS = 200;
/** No effect animation is longer; a shorter one is simply over sooner. */
const OVERLAY_MS = 2000;
export const NUMBER_RISE = { from: 200, ms: 500, pixels: 100 };
/** How long a streak stays after the blow has landed. */
const TRACE_MS = 320;
const LOOT_SKINS = ['tongyong/jingyan1.png', 'tongyong/yinbi.png', 'item/baoshidutu.png'];

export function createDamageValue(born: number, unit: HeroObject, amount: number, crit: boolean): DamageValue {
  const look = numberLook(amount, crit, unit.isLeft);
  const baseScale = crit || amount === 0 ? 1.5 : 1;
  const life = look.pops ? 600 : NUMBER_RISE.from + NUMBER_RISE.ms;
  return { kind: 'number', born, life, unit, ...look, baseScale, drift: random(-30, 30), crit, view: undefined };
}

function numberLook(amount: number, crit: boolean, isLeft: boolean): Pick<DamageValue, 'text' | 'colour' | 'pops'> {
  const digits = `${crit ? '暴击' : ''}${Math.abs(amount)}`;
  if (amount === 0) return { text: '闪避', colour: 'red', pops: true };
  if (amount > 0) return { text: digits, colour: 'green', pops: crit };
  if (isLeft) return { text: String(amount), colour: 'red', pops: false };
  return { text: digits, colour: crit ? 'yellow' : 'white', pops: crit };
}

export function createSkillShow(born: number, unit: HeroObject): SkillShow {
  return { kind: 'cutIn', born, life: 44 * FRAME_MS, unit };
}

export function createOverlay(born: number, unit: HeroObject, animation: string): Overlay {
  return { kind: 'overlay', born, life: OVERLAY_MS, unit, animation };
}

export function createTalkObj(born: number, unit: HeroObject, type: TALK_TYPE, text: string): TalkObj {
  const [short, medium, long] = bubbleSkin;
  const sized = text.length <= 3 ? short : text.length <= 8 ? medium : long;
  const skin = type === TALK_TYPE.TYPE_FIGHT ? bubbleKillSkin : sized;
  const hold = type === TALK_TYPE.TYPE_DEAD ? 500 : TALK_HOLDTIME;
  const isAside = type !== TALK_TYPE.TYPE_INIT;
  return { kind: 'talk', born, life: hold + 2 * TALK_POP_MS, unit, text, skin, isAside };
}

export function createBullet(born: number, shooter: HeroObject, target: HeroObject, onHit: () => void): BulletObj {
  if (shooter.heroJson.bullet === NONE) gameLog(`NOT BULLET SKIN  id = ${shooter.heroId}`);
  const from = { x: shooter.x - 5 * shooter.side, y: shooter.y - 20 };
  const to = { x: target.x, y: target.y - 20 };
  return { kind: 'bullet', born, life: flightMs(shooter.heroJson), shooter, from, to, onHit };
}

export function createTrace(born: number, unit: HeroObject, target: HeroObject, flight = 0): Trace {
  return { kind: 'trace', born, life: flight + TRACE_MS, unit, target, flight };
}

export function createDrop(born: number, x: number, y: number): DropObj {
  const to = { x: x + random(-50, 50), y: y + random(-50, 50) };
  return { kind: 'drop', born, life: 2000, skin: pickOne(LOOT_SKINS), from: { x, y }, to };
}

export function createFightFlag(born: number): FightFlagObj {
  return { kind: 'flag', born, life: 47 * FRAME_MS };
}
