/*
 * Builds the lights, fires and clouds of the interface from soft glows, small stars and flames.
 * Helpers that take a time are wrapped by the export into loops or single plays, and those without
 * one become still pictures. A loop closes without a jump where its motion returns to its start
 * after time 1, which is why phases are added to the time and speeds are chosen to fit.
 */
import { between, entry, type Point, points } from '../base/geometry';
import { circle, hollowRect, starOutline } from '../base/outlines';
import { at, line, path, repeat } from '../base/svg';
import { glow } from '../base/washes';
import { rays } from '../interface/blocks/ornaments';
import { centred } from '../interface/declare';
import { cloud } from '../scenery/nature';
import { flame, groundRing, HUE, pillar, shout, twinkle, upArrow } from './elements';
import {
  act,
  centredOn,
  during,
  easeOut,
  faded,
  looping,
  overshoot,
  playedOnce,
  rising,
  scattered,
  swarm,
  sway,
  swell,
} from './motion';

// Light, fire and weather on the interface. Soft light does with few pixels.

const ui = (name: string) => `res/ani/effect_ui/${name}.ani`;

/** A flat flash of light, as in a lens. */
function flare(w: number, h: number): string {
  // The height sets the star and the thickness of the streaks, the width just their length. For
  // 200 by 80 the star reaches 40 from the centre, the streak 100 sideways, and its bright core 4
  // up and down.
  const star = glow(0, 0, w / 2, h * 0.05, '#FFFDEB', 1) + path(starOutline(0, 0, h / 2, 4, 0.14), '#FFFDEB');
  return glow(0, 0, w / 2, h * 0.2, '#FFB23C') + glow(0, 0, h * 0.45, h * 0.45, '#FFE08A') + star;
}

/** Two sparks that chase each other round a square, each with a tail. */
function runningLight(time: number, side: number): string {
  // The first corner is listed again at the end, so that the fourth side, which starts at index 3,
  // also has a next corner to run to.
  const corners = points('-1,-1 1,-1 1,1 -1,1 -1,-1');
  const onEdge = (share: number): Point => {
    // The remainder of a negative number is negative in JavaScript, and tails reach back below 0.
    // A share of -0.1 becomes 0.9, then 3.6: six tenths along the fourth side.
    const along = (((share % 1) + 1) % 1) * 4;
    const [x, y] = between(entry(corners, Math.floor(along)), entry(corners, Math.floor(along) + 1), along % 1);
    return [(x * side) / 2, (y * side) / 2];
  };
  const spark = (index: number) => {
    // The sparks are half a lap apart and each runs half a lap per loop. At the end each stands
    // where the other began, so the loop closes.
    const head = (time + index) / 2;
    // The last of 26 steps lies 0.225 of a lap behind the head, a little less than one side. The
    // strength falls to 0 at step 28, so a longer tail needs a larger divisor too.
    const tail = repeat(26, (step) => {
      const size = side * 0.085 * (1 - step / 30);
      const [x, y] = onEdge(head - step * 0.009);
      return glow(x, y, size, size, step < 12 ? '#FFFBDC' : '#FFD060', 1 - step / 28);
    });
    return tail + at(...onEdge(head), twinkle(side * 0.15, HUE.gold));
  };
  return line(hollowRect(-side / 2, -side / 2, side, side, side / 10), '#FFE9A0', side / 30, 0.35) + repeat(2, spark);
}

function stars(time: number, count: number, w: number, h: number): string {
  return swarm(count, 9, (random, index) => {
    // Each star gets its own slice of the width, so they cannot all bunch together. The dice are
    // read in a fixed order, x, y, size, phase; an extra call in between would change the values
    // after it.
    const [x, y] = [((index + random()) / count - 0.5) * w, (random() - 0.5) * h];
    return at(x, y, twinkle(9 + random() * 9, HUE.gold), 0.02 + swell((time + random()) % 1) ** 2);
  });
}

/** Flames round a head of the given radius; they stand higher above than below. */
function ringOfFire(time: number, radius: number): string {
  const tongue = (index: number) => {
    // Thirteen tongues from -156 to 156 degrees, with 0 straight up, leave a gap of 48 degrees at
    // the bottom.
    const angle = (index - 6) * 26;
    const height = 30 + 12 * Math.cos((angle * Math.PI) / 180) + 6 * sway(time + index * 0.37);
    // The inner turn takes back 42 % of the angle, so flames at the sides lean upwards: at 78
    // degrees a tongue points to about 45. Its foot sits 3 inside the ring, which is painted
    // afterwards over the feet.
    return at(0, 0, at(0, 3 - radius, flame(26, height, time + index * 0.3), 1, -angle * 0.42), 1, angle);
  };
  return repeat(13, tongue) + line(circle(0, 0, radius), HUE.fire[1], 4) + line(circle(0, 0, radius), HUE.fire[0], 1.6);
}

function levelUp(time: number): string {
  const column = (own: number) =>
    at(
      0,
      38,
      pillar(42, 130 * easeOut(own), HUE.gold) +
        at(0, -80 * own, groundRing(46, 3, HUE.gold)) +
        rising(own, 5, 90, 110, (i) => (i % 2 ? twinkle(12, HUE.gold) : at(0, 0, upArrow(HUE.gold), 0.7))),
    );
  const lettering = (own: number) => at(0, -30 * own, shout('升级', 40), overshoot(during(own, 0, 0.35)));
  return act(time, 0, 1, column) + act(time, 0.1, 1, lettering);
}

/** Banks of cloud that breathe along the upper and lower edge of a map. */
function mapClouds(time: number): string {
  // A negative width factor mirrors the odd banks, so one cloud shape looks like two.
  const bank = ([x, y]: Point, index: number) =>
    at(x + 7 * sway(time + index * 0.3), y, cloud('#FFF8E6', '#E6C890'), [index % 2 ? -2.4 : 2.8, 2.3]);
  return faded(0.85, points('-290,-440 270,-410 -110,-470 -250,380 260,410 20,440').map(bank).join(''));
}

/**
 * The export takes this at 0, 0.25, 0.5 and 0.75 for four separate pictures; the offsets give the
 * three flames different phases within each.
 */
const blaze = (time: number) =>
  glow(0, 20, 78, 44, HUE.fire[2]) +
  at(0, 52, flame(70, 104, time)) +
  at(-42, 54, flame(46, 64, time + 0.4)) +
  at(42, 54, flame(48, 72, time + 0.7));

/** Two comets that chase each other round a button of 60, and leave its face free. */
function circlingLight(): string {
  const RADIUS = 34;
  const DOTS = 44;
  // Dots grow stronger towards the head. The first is turned by 149.6 degrees and the last by 3.4,
  // which leaves about 30 degrees free before the second comet at 180. More dots would close that
  // gap.
  const tail = repeat(DOTS, (i) => {
    const strength = (i + 1) / DOTS;
    const dot = glow(RADIUS, 0, 1.5 + 4 * strength, 5, '#FF9A1F', 0.45 * strength);
    return at(0, 0, dot + glow(RADIUS, 0, 0.8 + 2 * strength, 4, '#FFF7C8', strength), 1, 3.4 * (DOTS - i));
  });
  const comet = tail + at(RADIUS, 0, flare(15, 15));
  return comet + at(0, 0, comet, 1, 180);
}

export default [
  // The rays repeat every 40 degrees.
  looping(ui('yuanzhuanguang'), centredOn(640, 640, 0.3), 16, 60, (time) => at(0, 0, rays(0, 0, 315), 1, time * 40)),
  looping(
    ui('huodengguang'),
    centredOn(720, 360, 0.6),
    12,
    90,
    (time) => glow(0, 0, 350, 160, '#FF9A2E', 0.5 + 0.08 * sway(time)) + stars(time, 14, 620, 280),
  ),
  playedOnce(ui('gongxihuode'), centredOn(640, 300, 0.75), 10, 55, (time) =>
    act(
      time,
      0,
      1,
      (own) =>
        flare(240 + 400 * easeOut(own), 240 * swell(own * 0.8 + 0.2)) +
        at(
          0,
          0,
          scattered(own, 14, 140, () => twinkle(20, HUE.gold)),
          [1.9, 0.9],
        ),
    ),
  ),
  // At 130 % it runs on the rim of a cell.
  looping(ui('daojuzhuanguang'), centredOn(88, 88), 16, 55, (time) => runningLight(time, 63)),
  // At half size it covers a cell.
  looping(
    ui('erbei'),
    centredOn(250, 250, 1),
    12,
    70,
    (time) => at(-10, -20, runningLight(time, 162), 0.94) + at(10, 34, shout('双倍', 56), 1 + 0.08 * sway(time)),
  ),
  looping(ui('xingxing'), centredOn(300, 200, 1), 12, 100, (time) => stars(time, 10, 260, 160)),
  looping(ui('fire'), centredOn(190, 200, 1.25), 8, 70, (time) => ringOfFire(time, 52)),
  looping('res/ani/touxiangkuang/txk_xuezhan.ani', centredOn(144, 144), 8, 80, (time) =>
    at(0, 0, ringOfFire(time, 76), 0.54),
  ),
  playedOnce(ui('shengji'), centredOn(150, 200), 12, 60, levelUp),
  looping(ui('lm_yun'), centredOn(640, 1136, 0.3), 16, 220, mapClouds),

  centred('eft_ui/yuanxingzhuanguang', [200, 200], circlingLight, { bleed: 0 }),
  centred('eft_ui/tflb_baoxiang3', [240, 240], () => rays(0, 0, 120, 18, 0.9) + flare(200, 120), {
    bleed: 0,
    density: 1,
  }),
  centred('eft_ui/qianghuaxiushi', [200, 80], () => flare(200, 80), { bleed: 0, density: 1 }),
  centred('eft_ui/qianghuaxiushi4', [320, 60], () => flare(320, 60), { bleed: 0, density: 1 }),
  ...['', 2, 3, 4].map((number, index) =>
    centred(`eft_ui/gongchenghuo${number}`, [160, 130], () => blaze(index / 4), { bleed: 0, density: 1 }),
  ),
];
