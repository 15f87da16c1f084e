/*
 * Makes a half-length picture for each general, placing the figure's origin at the middle of the
 * lower edge and enlarging it 2.5 times.
 */
import { GENERALS, halfLengthPicture } from '../../data/roster';
import { at } from '../base/svg';
import { picture } from '../outputs';
import { lookOf } from './cast/cast';
import { halfLength } from './cuts';
import { ink } from './pen/ink';

const BOX = { w: 640, h: 440, density: 1.5 };
const SCALE = 2.5;

export default GENERALS.map(({ key }) =>
  picture(halfLengthPicture(key), BOX, () =>
    at(BOX.w / 2, BOX.h, ink(halfLength(lookOf(key)), { outer: 1.6, inner: 0.8 }), SCALE),
  ),
);
