import { band, direction, entry, lerp, type Point, points } from '../base/geometry';
import { cycle } from '../base/random';
import { at, path } from '../base/svg';
import { glow } from '../base/washes';
import {
  arrow,
  boulder,
  burst,
  contoured,
  crescent,
  dragonHead,
  groundRing,
  HUE,
  needle,
  shard,
  streak,
} from './elements';
import { CHEST, cracks, cut, dustClouds, hit, shockwave, vortex } from './impacts';
import { act, during, easeOut, type Moving, overshoot, part, swarm, swell, TURN, thrown, together } from './motion';

const rubble = () => at(0, 0, boulder(), 0.5);

const slash = together(
  part(0.25, 0.95, (time) => at(0, CHEST, hit(time, 48, HUE.gold))),
  part(0, 0.55, (time) => cut(time, 38, HUE.blood)),
  part(0.22, 0.8, (time) => at(0, 0, cut(time, 38, HUE.blood), [-1, 1])),
);

function chop(time: number): string {
  const [tail, edge] = [-88 + 100 * time ** 2, -20 + 76 * easeOut(time)];
  return at(-62, -84, crescent(100, tail, edge, 19 * (1.15 - time), HUE.gold));
}

function fanOfRays(time: number): string {
  const ray = (side: number) => needle((130 - Math.abs(side) * 30) * easeOut(time), HUE.fire, 8);
  return [-2, -1, 0, 1, 2].map((side) => at(side * 9, 0, ray(side), 1, side * 19)).join('');
}

const cleave = together(
  part(0.25, 1.05, (time) => cracks(HUE.fire) + shockwave(time, HUE.gold) + thrown(time, 7, 170, 80, rubble)),
  part(0.25, 0.85, fanOfRays),
  part(0, 0.55, chop),
);

/** Stabs come from either side by turns, each a little stronger than the last. */
function stab(turn: number, index: number): Moving {
  return part(index * 0.15, index * 0.15 + 0.5, (time) => {
    const [butt, tip] = [lerp(-108, 40, time ** 2), -10 + 112 * easeOut(time)];
    const lance = streak(`${butt},0 ${tip - 26},0 ${tip},0`, [0.5, 8 * (1.1 - time), 0.5], HUE.steel);
    const flash = hit(time, 28 + index * 6, HUE.steel);
    return at(0, CHEST + cycle([0, -14, 12, -4], index), lance + flash, [index % 2 ? -1 : 1, 1], turn);
  });
}

const thrust = together(...[12, -18, -10, 4].map(stab));

function sweepingBlades(time: number): string {
  const radius = (level: number) => (60 + 30 * easeOut(time)) * (level === 1 ? 1.1 : 0.9);
  return at(0, -8, vortex(time, 3, radius, HUE.blood));
}

const whirl = together(
  part(0.3, 1.05, dustClouds),
  part(0.35, 0.95, (time) => at(0, CHEST, hit(time, 44, HUE.gold))),
  part(0, 0.95, sweepingBlades),
);

function upheaval(time: number): string {
  const risen = overshoot(during(time, 0, 0.4));
  const crag = (side: number) => {
    const out = Math.abs(side);
    return at(side * 27, 10 - out * 4, shard(15, (92 - out * 22) * risen, HUE.earth), 1, side * 13);
  };
  return [-1, 1, -2, 2].map(crag).join('');
}

const quake = together(
  part(0, 1.05, (time) => cracks(HUE.gold) + shockwave(time, HUE.gold)),
  part(0.2, 0.9, (time) => shockwave(time, HUE.earth)),
  part(0, 0.95, upheaval),
  part(0.1, 1.05, (time) => dustClouds(time) + thrown(time, 8, 170, 120, rubble)),
);

function fallingArrow(time: number): string {
  const flight = during(time, 0, 0.3);
  const trail = flight < 1 ? at(0, -40, needle(54, HUE.gold)) : '';
  const shaft = at(0, -130 * (1 - flight), trail + at(0, 6, arrow(56, '#E8432E'), [1, -1]));
  const spark = act(time, 0.28, 0.62, (since) => burst(14 + 12 * swell(since), HUE.gold));
  return at(0, 0, shaft, 1, 14) + spark;
}

function volley(time: number): string {
  return swarm(13, 3, (random, index) => {
    const start = index * 0.035;
    return at(((index * 5) % 13) * 10 - 66, random() * 30 - 14, act(time, start, start + 0.62, fallingArrow));
  });
}

const arrows = together(
  part(0.1, 1.05, () => groundRing(70, 3, HUE.blood)),
  volley,
);

function fallingRock([x, size]: Point, index: number): Moving {
  const start = index * 0.13;
  const falling = (time: number) => {
    const fallen = during(time, 0, 0.4);
    return at(x, -14 * size - 130 * (1 - fallen ** 2), boulder(), size, 56 * fallen);
  };
  const landed = (time: number) => at(x, 4, dustClouds(time) + thrown(time, 5, 150, 90, rubble), size * 0.42);
  return together(part(start, start + 0.62, falling), part(start + 0.22, start + 0.68, landed));
}

const rocks = together(...points('-44,1.2 46,1.4 -12,1.1 8,2.1').map(fallingRock));

/** The way of the dragon, winding upwards. */
function coil(share: number): Point {
  return [58 * Math.sin(share * TURN * 1.25) * Math.min(1, share * 3), 6 - share * 150];
}

function risingDragon(time: number): string {
  const head = 0.25 + 0.83 * easeOut(during(time, 0, 1.2));
  const tail = Math.max(0, head - 0.78);
  const spine = Array.from({ length: 14 }, (_, index) => coil(lerp(tail, head, index / 13)));
  const body = spine.map((_, index) => Math.min(11, 1.5 + index * 1.8));
  const belly = body.map((half) => half * 0.4);
  const fins = spine.slice(2, -1).map(([x, y]) => at(x, y - 6, contoured('M-7 0L2 -15L7 0Z', HUE.gold, 2)));
  const [towardsX] = direction(entry(spine, 12), entry(spine, 13));
  return [
    glow(0, -70, 90, 100, HUE.jade[1], 0.45),
    ...fins,
    contoured(band(spine, body), HUE.jade, 4),
    at(0, 3, path(band(spine, belly), HUE.jade[0])),
    at(...coil(head), at(-8, 0, dragonHead(HUE.jade), 1, 16), [towardsX > 0 ? -1 : 1, 1]),
  ].join('');
}

const dragon = together(
  part(0, 0.9, (time) => shockwave(time, HUE.jade)),
  part(0, 1.08, risingDragon),
  part(0, 0.5, (time) => at(0, -14, hit(time, 44, HUE.jade))),
);

/** The skills of those who fight with weapons. */
export const BLOWS = { slash, cleave, thrust, whirl, quake, arrows, rocks, dragon };
