/*
 * Checks which lift liftClearOfFaces picks for one fixed bubble, against faces and against another
 * bubble.
 */
import { expect, test } from 'vitest';
import { HeroScale } from '../constants';
import { liftClearOfFaces } from './faces';

const standing = (x: number, y: number, isDead = false) => ({ x, y, scale: HeroScale, isDead });
const speaker = standing(300, 700);
const bubble = { x: 355, y: 640, halfWidth: 42, halfHeight: 14 };

// The enemy at 390, 700 has his face at y 648, 19 to each side of its middle: raised by 24, the
// bubble still covers one row of it, by 36 none.
test.each([
  ['nobody near', [standing(520, 700)], 0],
  ['a fallen enemy', [standing(390, 700, true)], 0],
  ['an enemy face to face', [standing(390, 700)], 36],
  ['an enemy a little further back', [standing(390, 668)], -12],
])('a bubble keeps off the faces: %s', (_, others, lift) => {
  expect(liftClearOfFaces(bubble, [speaker, ...others], speaker)).toBe(lift);
});

// Equal bubbles of half height 14 part at a lift of 28, and 36 is the first step beyond that.
test('a bubble keeps off the one that is there already', () => {
  expect(liftClearOfFaces(bubble, [speaker], speaker, [{ ...bubble, x: 400 }])).toBe(36);
});
