import { NONE } from '@/core/numbers';
import { res } from '@/core/res';
import { Ease, pictureInfo } from '@/engine';
import { ATTACK_KIND } from '../kinds';
import type { BulletObj, DropObj, Effect, Trace } from '../replay/effects';
import { between, type Painter } from './Painter';

const { ani_zengyi, ani_jianyi } = res.Ani.effect;
const TIP = { x: 0.5, y: 0 };
export const TRACE_SKINS = { own: 'hero/trace_own.png', foe: 'hero/trace_foe.png' };
/** It runs at the height of a projectile, from before the striker's body to the edge of the other's. */
const TRACE = { height: 22, start: 16, stop: 14 };
const LOOT_SIZE = 30;
const LOOT_MS = { hop: 200, bounce: 360, swept: 1200 };
/** The player's portrait, where loot flies. */
const PURSE = { x: 35, y: 5 };

const mix = (from: number, to: number, share: number) => from + (to - from) * share;
/** Up from 0 to 1 and down again. */
const arc = (share: number) => 4 * share * (1 - share);

/** Arrows point where they fly, an engine's stone is lobbed, spells go straight. */
export function paintBullet(painter: Painter, { shooter, from, to, born, life }: BulletObj, now: number) {
  const { bullet, type } = shooter.heroJson;
  if (bullet === NONE) return;
  const flown = between(now - born, 0, life);
  const x = mix(from.x, to.x, flown);
  let y = mix(from.y, to.y, flown);
  if (type === ATTACK_KIND.siege) {
    const targetFeet = to.y + 20;
    const apex = Math.min(from.y, targetFeet) - Math.abs(from.y - targetFeet) - 50;
    y += (apex - (from.y + to.y) / 2) * arc(flown);
  }
  const { side, scale } = shooter;
  if (type !== ATTACK_KIND.archer) painter.picture(bullet, x, y, side * scale, scale);
  else painter.turned(bullet, x, y, side * scale, scale, Math.atan2(to.x - from.x, from.y - to.y), TIP);
}

/** A streak in the striker's colour whose point is on his target; after the blow its tail catches up. */
export function paintTrace(painter: Painter, { unit, target, flight, born, life }: Trace, now: number) {
  const age = now - born;
  const x = unit.place.x(now);
  const y = unit.place.y(now);
  const dx = target.place.x(now) - x;
  const dy = target.place.y(now) - y;
  const distance = Math.sqrt(dx * dx + dy * dy);
  const spent = Ease.quadIn(between(age, flight, life));
  const head = (distance - TRACE.stop) * (age < flight ? age / flight : 1);
  const length = (head - TRACE.start) * (1 - 0.7 * spent);
  if (length <= 0) return;
  const skin = unit.isOwn ? TRACE_SKINS.own : TRACE_SKINS.foe;
  const share = head / distance;
  const headY = y + dy * share - TRACE.height;
  const part = length / distance;
  painter.streak(skin, x + dx * share, headY, dx * part, dy * part, 1 - spent * spent);
}

/** Beneath everybody: loot until it is swept up, and the arrows of morale, which would hide a whole army at once. */
export function isOnGround(effect: Effect, now: number) {
  if (effect.kind === 'overlay') return effect.animation === ani_zengyi || effect.animation === ani_jianyi;
  return effect.kind === 'drop' && now - effect.born < LOOT_MS.swept;
}

/** It hops from the fallen, bounces, lies a second, and flies to the purse. */
export function paintDrop(painter: Painter, { skin, from, to, born, life }: DropObj, now: number) {
  const age = now - born;
  const scattered = between(age, 0, LOOT_MS.hop);
  const height = 30 * arc(scattered) + 8 * arc(between(age, LOOT_MS.hop, LOOT_MS.bounce));
  const swept = Ease.backIn(between(age, LOOT_MS.swept, life));
  const x = mix(mix(from.x, to.x, scattered), PURSE.x, swept);
  const y = mix(mix(from.y, to.y, scattered) - height, PURSE.y, swept);
  painter.picture(skin, x + LOOT_SIZE / 2, y + LOOT_SIZE / 2, LOOT_SIZE / (pictureInfo(skin)?.w ?? LOOT_SIZE));
}
