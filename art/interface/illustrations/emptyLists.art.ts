/*
 * Draws two pictures of the same size for empty lists, one with a lake and one with a chest, and
 * in both the hostess stands at 78,158 so that she keeps her place from one to the other.
 */
import { at, path } from '../../base/svg';
import { fading, glow } from '../../base/washes';
import { chest } from '../../icons/money';
import { boxed } from '../declare';
import { figure } from '../persons';
import { stillLake } from './inkWash.art';

// What stands above the words of an empty list: the game's hostess, who has nothing to show yet.

const hostess = (x: number, y: number, size: number) =>
  glow(x, y, 34 * size, 7 * size, '#5A3418', 0.5) + figure('daqiao', x, y, -size);

function lakeside(): string {
  // Painted over the lake and under the hostess, it gives her ground to stand on; its foot at 172
  // is the picture's lower edge.
  const shore = path('M0 172Q26 140 82 142Q136 144 166 172Z', fading('#7B5A3C', '0,.45 1,0'));
  return at(38, 4, stillLake()) + shore + hostess(78, 158, 0.92);
}

function bareChest(): string {
  // The chest's shadow goes first, so the chest rests on it.
  const box = glow(218, 152, 88, 14, '#5A3418', 0.5) + at(218, 94, chest('wood', ' ', 'bronze'), 2.2);
  return box + hostess(78, 158, 0.92);
}

export default [
  boxed('tongyong/lakeside', [320, 172], lakeside, { bleed: 0 }),
  boxed('res/ui/bag_empty', [320, 172], bareChest, { bleed: 0 }),
];
