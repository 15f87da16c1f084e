/*
 * Draws the effects shown when a general gains in strength, and the still pictures that go with
 * them. The three bursts over a general share one builder, which takes a word and a hue and
 * returns a drawing function of time; the experience bar has its own sweep. The exports hand these
 * to the animation helpers, while halos, wheel and grid are drawn once without a clock.
 */
import { halo } from '../base/light';
import { circle, roundRect, starOutline } from '../base/outlines';
import { COLOR } from '../base/palette';
import { at, line, path, repeat, veil } from '../base/svg';
import { glow } from '../base/washes';
import { boxed, centred } from '../interface/declare';
import { groundRing, groundWheel, HUE, pillar, shout, trigramWheel, twinkle, upArrow } from './elements';
import { act, centredOn, during, easeOut, overshoot, part, playedOnce, rising, swell, together } from './motion';

// The lights of a general who grows.

const AROUND_A_GENERAL = { w: 300, h: 310, anchor: [150, 260], density: 1 } as const;
const SOFT = { bleed: 0, density: 1 };

/**
 * Each part runs on its own clock from 0 to 1: at time 0.45 the ring's stretch from 0.1 to 0.8 is
 * half done, so it has risen 95 and shrunk to 81. No part lasts beyond 1, so the last frame is
 * empty.
 */
function surge(words: string, hue: (typeof HUE)[keyof typeof HUE]) {
  const spark = (index: number) => (index % 2 ? twinkle(15, hue) : at(0, 0, upArrow(hue), 0.8));
  return together(
    part(0, 0.9, (time) => groundWheel(50 + 70 * easeOut(time), time * 60, hue)),
    part(0, 0.7, (time) => pillar(80 * (1 - time / 2), 255 * easeOut(time), hue)),
    part(0.1, 0.8, (time) => at(0, -190 * time, groundRing(96 - 30 * time, 4, hue))),
    part(0, 1, (time) => rising(time, 10, 220, 220, spark)),
    part(0.15, 1, (time) => at(0, -50 - 40 * time, shout(words, 62), overshoot(during(time, 0, 0.3)))),
  );
}

const alongTheBar = (time: number) =>
  act(time, 0, 1, (own) => {
    // Fast at first, then slowing: halfway through, easeOut gives 0.875 and the head is already at
    // 142.5 of 190.
    const head = -190 + 380 * easeOut(own);
    return (
      glow(0, 0, 215, 26, '#FFE08A', swell(own)) + at(head, 0, glow(0, 0, 40, 18, '#FFFDEB', 1) + twinkle(24, HUE.gold))
    );
  });

function formationGrid(w: number, h: number) {
  // Two columns by three rows. Index 5 lands at 25, 41 and ends at 40, 56, which leaves margins of
  // 7 and 4 in a box of 47 by 60. The cells are fixed, so another box size moves the plate but not
  // them.
  const place = (index: number) => roundRect(7 + (index % 2) * 18, 4 + Math.floor(index / 2) * 18.5, 15, 15, 3);
  const plate = roundRect(0, -2, w, h + 4, 7);
  return veil(plate, '#2A0D0A', 0.85) + line(plate, COLOR.gold, 1.5) + veil(repeat(6, place), '#C9A877', 0.4);
}

export default [
  playedOnce('res/ani/effect_ui/wujiangshengji.ani', AROUND_A_GENERAL, 14, 60, surge('升级', HUE.gold)),
  playedOnce('res/ani/effect_ui/wujiangjinjie.ani', AROUND_A_GENERAL, 14, 60, surge('进阶', HUE.violet)),
  playedOnce('res/ani/effect_ui/yuxijihuo.ani', AROUND_A_GENERAL, 14, 60, surge('激活', HUE.gold)),
  playedOnce('res/ani/effect_ui/jingyantiao.ani', centredOn(470, 64, 1), 9, 50, alongTheBar),
  centred('peiyang/guang', [160, 160], () => halo(0, 0, 80, '#FFD878', 1), SOFT),
  centred('peiyang/huan', [330, 330], () => at(0, 0, trigramWheel(0, HUE.gold), 1.5), SOFT),
  centred(
    'peiyang/shan',
    [256, 256],
    () => halo(0, 0, 110, '#FFE9A8', 0.9) + path(starOutline(0, 0, 126, 8, 0.13), '#FFFDEB'),
    SOFT,
  ),
  boxed('peiyang/zhenxing', [47, 60], formationGrid),
  boxed(
    'peiyang/zhenwei',
    [15, 15],
    () => path(roundRect(0, 0, 15, 15, 3), '#FFC42C') + path(circle(7.5, 7.5, 3.5), '#FFFBDC'),
  ),
];
