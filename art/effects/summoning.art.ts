/*
 * Draws the scenes in which a prize is won: a card that turns over, a chest that opens, a rock
 * that splits, and a shower of money. The first three share one routine, which runs a shut drawing
 * and then an opened one, each on its own clock from 0 to 1. The table's keys become file names,
 * so renaming one changes the path of its animation.
 */
import { inked } from '../base/materials';
import { hollowRect } from '../base/outlines';
import type { Tones } from '../base/palette';
import { clouds } from '../base/patterns';
import { at, clip, line, path } from '../base/svg';
import { glow } from '../base/washes';
import { brilliant } from '../icons/gems';
import { cash, chest, ingot } from '../icons/money';
import { sword } from '../icons/weapons';
import { rays } from '../interface/blocks/ornaments';
import { boulder, HUE, needle, shout, trigramWheel, twinkle } from './elements';
import {
  act,
  centredOn,
  during,
  easeOut,
  faded,
  type Moving,
  overshoot,
  playedOnce,
  scattered,
  sway,
  thrown,
} from './motion';

/** The moment at which the prize shows itself. */
const REVEAL = 0.6;

/** A wheel of trigrams gathers light around something shut, which then gives up its prize. */
function summoning(time: number, hue: Tones, shut: Moving, opened: Moving): string {
  const gathering = during(time, 0, REVEAL);
  const shown = during(time, REVEAL, 1);
  const wheel = at(0, 0, trigramWheel(time * 200, hue), 1.9 * easeOut(during(time, 0, 0.3)));
  if (time < REVEAL) {
    // Scattering run backwards: as gathering grows, the lights come in from far out and swell from
    // almost nothing to full size.
    const drawnIn = scattered(1 - gathering, 14, 230, () => twinkle(20, hue));
    return wheel + drawnIn + at(0, 0, shut(gathering), overshoot(during(time, 0, 0.25)));
  }
  // The white glow lies over the prize and is strongest at the change, which softens the jump from
  // shut to opened. It fades with the cube, to 0.125 halfway, and at time 1 the wheel and glow are
  // gone and the prize remains.
  return [
    faded(1 - shown, wheel),
    at(0, 0, rays(0, 0, 240, 18, 0.9), 0.6 + 0.4 * easeOut(shown), shown * 30),
    opened(shown),
    glow(0, 0, 230, 230, '#FFFDEB', (1 - shown) ** 3),
    scattered(shown, 16, 210, (index) => (index % 2 ? twinkle(24, hue) : needle(44, hue, 6))),
  ].join('');
}

const trembling = (time: number, drawing: string) => at(0, 0, drawing, 1, 9 * time * sway(time * 4.3));

function card(face: boolean): string {
  const inner = hollowRect(-62, -92, 124, 184, 12);
  const mark = face ? shout('将', 108) : at(0, 0, trigramWheel(0, HUE.gold), 0.5);
  return (
    inked(hollowRect(-72, -102, 144, 204, 14), 'gold', 6) +
    inked(inner, face ? 'red' : '#5A1410', 3) +
    path(inner, clouds('#FFD98A', 0.3)) +
    mark
  );
}

const ROCK: Tones = ['#C9CCC0', '#868E86', '#262A28'];
const FISSURE = 'M2 -20L-3 -9L4 -2L-3 7L1 20';

/**
 * Both halves are clipped along the same fissure, closed to the left or to the right, so their
 * broken edges match. The crack on the shut rock uses that line too, and a change to it reaches
 * all three. The halves are solid until 0.375 and gone at 1, while the gem stays.
 */
function splitRock(time: number): string {
  const half = (side: number) =>
    at(
      side * (50 + 70 * easeOut(time)),
      50 * time ** 2,
      clip(`${FISSURE}H${side * 22}V-20Z`, boulder(ROCK)),
      4.6,
      side * 30 * time,
    );
  return faded(1.6 - 1.6 * time, half(-1) + half(1)) + at(0, 0, brilliant('jade'), 1.6 + 1.2 * overshoot(time));
}

const DRAWS: Record<string, Moving> = {
  // The cosine as a width makes the card seem to spin, faster and faster through the power of 1.6.
  // After three and a half half-turns it is nearly edge-on, just when the face takes over.
  chouwujiang: (time) =>
    summoning(
      time,
      HUE.gold,
      (own) => at(0, 0, card(false), [Math.cos(own ** 1.6 * Math.PI * 3.5) || 0.01, 1]),
      (own) => at(0, 0, card(true), 1 + 0.3 * overshoot(own)),
    ),
  chouzhuangbei: (time) =>
    summoning(
      time,
      HUE.steel,
      (own) => trembling(own, at(0, 0, chest(), 3.2)),
      (own) =>
        at(
          0,
          50 * easeOut(own),
          chest(
            'red',
            at(0, -8 - 26 * easeOut(own), sword('steel', 'flaming', 'gold', 'red'), 0.5 + 0.35 * easeOut(own)),
          ),
          3.2,
        ),
    ),
  chouyushi: (time) =>
    summoning(
      time,
      HUE.jade,
      (own) => trembling(own, at(0, 0, boulder(ROCK) + line(FISSURE, HUE.jade[0], 2.4 * own ** 2), [4.6, 4.4])),
      splitRock,
    ),
};

export default [
  ...Object.entries(DRAWS).map(([name, draw]) =>
    playedOnce(`res/ani/effect_ui/${name}.ani`, centredOn(500, 500, 0.75), 17, 72, draw),
  ),
  playedOnce('res/ani/effect_ui/qianbidonghua.ani', centredOn(420, 380, 1), 14, 55, (time) =>
    act(time, 0, 1, (own) =>
      at(
        0,
        130,
        thrown(own, 22, 360, 280, (index) => at(0, 0, index % 4 ? cash(index % 2 ? 'gold' : 'steel') : ingot(), 0.75)),
      ),
    ),
  ),
];
