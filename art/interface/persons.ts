import type { UnitAction } from '@/core/unitActions';
import { at, uid } from '../base/svg';
import { drawFrame, posesOf } from '../figures/actions';
import { lookOf } from '../figures/cast/cast';
import { mug } from '../figures/cuts';
import { drawFigure } from '../figures/figure';
import { ink, silhouette } from '../figures/pen/ink';

// Generals on icons and posters. They face left; a negative scale turns them round.

/** The head alone, about 80 across at scale 1. */
export function face(key: string, x: number, y: number, scale: number): string {
  return at(x, y, ink(mug(lookOf(key)), { idPrefix: uid('face') }), [scale, Math.abs(scale)]);
}

/** The whole figure with its feet at x, y; about 150 high at scale 1. */
export function figure(
  key: string,
  x: number,
  y: number,
  scale: number,
  action: UnitAction = 'ani_stand',
  frame = 0,
): string {
  const pen = { idPrefix: uid('figure'), outer: Math.abs(scale) > 1.5 ? 1.8 : 2.4 };
  return at(x, y, ink(drawFrame(lookOf(key), action, frame), pen), [scale, Math.abs(scale)]);
}

/** At the top of the leap before his great blow, with no ground below him. */
export function leaping(key: string, x: number, y: number, scale: number, turn: number): string {
  const look = lookOf(key);
  const top = posesOf(look, 'ani_skill').reduce((highest, pose) => (pose.y < highest.y ? pose : highest));
  return at(x, y, ink(drawFigure(look, top), { idPrefix: uid('figure'), outer: 2.4 }), [scale, Math.abs(scale)], turn);
}

/** The standing figure as one dark shape. */
export function silhouetteOf(key: string, x: number, y: number, scale: number): string {
  return at(x, y, silhouette(drawFrame(lookOf(key), 'ani_stand', 0), 2.4, '#2A1418'), scale);
}
