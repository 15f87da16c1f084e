import { at } from '../base/svg';
import { glow } from '../base/washes';
import { wings } from '../interface/blocks/badges';
import { looping, sway } from './motion';

/** Behind an awakened hero, whose feet stand on the anchor. */
export default [
  looping(
    'res/ani/effect/juexing.ani',
    { w: 240, h: 170, anchor: [120, 160], density: 2 },
    10,
    110,
    (time) =>
      glow(0, -80, 105, 70, '#FFC65A', 0.4 + 0.1 * sway(time)) +
      at(0, -84 - 2 * sway(time), wings(12), [0.6 + 0.04 * sway(time), 0.72]),
  ),
];
