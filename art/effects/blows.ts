/*
 * Builds eight weapon skills, each a moving drawing that `together` makes from parts with a start
 * and an end of their own. The order of the parts is not that of time: `slash` lists its shockwave
 * first, though it starts at 0.36 and the first cut at 0. The ground is at y 0 and up is negative.
 * Widths shrink by factors such as `1.1 - time`, which stay above zero up to time 1, so a shape
 * thins out without turning inside out.
 */
import { band, direction, entry, lerp, type Point, points } from '../base/geometry';
import { cycle } from '../base/random';
import { at, path } from '../base/svg';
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

/** Two cuts that cross, and flare up where they meet. */
const slash = together(
  part(0.36, 1.05, (time) => shockwave(time, HUE.blood)),
  part(0.3, 1, (time) => at(0, CHEST - 6, hit(time, 56, HUE.fire))),
  part(0, 0.72, (time) => cut(time, 38, HUE.blood)),
  part(0.2, 0.92, (time) => at(0, 0, cut(time, 38, HUE.blood), [-1, 1])),
);

/**
 * The edge starts fast and the tail slowly, so the arc first stretches and then closes up: it
 * spans -88 to -20 degrees at time 0 and 12 to 56 at time 1.
 */
function chop(time: number): string {
  const [tail, edge] = [-88 + 100 * time ** 2, -20 + 76 * easeOut(time)];
  return at(-62, -84, crescent(100, tail, edge, 24 * (1.15 - time), HUE.fire));
}

function fanOfRays(time: number): string {
  const ray = (side: number) => {
    const length = (140 - Math.abs(side) * 30) * easeOut(time);
    return streak(`0,0 0,${-length * 0.4} 0,${-length}`, [4, 12 * (1.1 - time), 0.5], HUE.fire);
  };
  return [-2, -1, 0, 1, 2].map((side) => at(side * 9, 0, ray(side), 1, side * 19)).join('');
}

const cleave = together(
  part(0.25, 1.05, (time) => cracks(HUE.fire) + shockwave(time, HUE.gold) + thrown(time, 7, 170, 80, rubble)),
  part(0.25, 0.85, fanOfRays),
  part(0, 0.55, chop),
);

/** Stabs come from either side by turns, each a little stronger than the last. */
function stab(turn: number, index: number): Moving {
  // `map` passes the tilt and the index. Each stab starts before the last has ended: the first
  // runs from 0 to 0.42, the fourth from 0.45 to 0.99.
  return part(index * 0.15, index * 0.15 + 0.42 + index * 0.04, (time) => {
    // The butt lags because it follows the square of time. At time 1 it is at 40 and the tip at
    // 110, still behind the shoulders at 72, so the outline keeps its shape.
    const [butt, tip] = [lerp(-112, 40, time ** 2), 20 + 90 * easeOut(time)];
    const half = (9 + index * 1.5) * (1.1 - time);
    const spearhead = (width: number) => `M${butt} 0L${tip - 38} ${-width}L${tip} 0L${tip - 38} ${width}Z`;
    const lance = contoured(spearhead(half), HUE.steel) + path(spearhead(half * 0.45), HUE.steel[0]);
    const pierced = at(tip - 46, 0, groundRing(16 + 22 * time, 4 * (1.1 - time), HUE.steel), 1, 90);
    const flash = hit(time, 20 + index * 5, HUE.steel);
    return at(0, CHEST + cycle([0, -14, 12, -4], index), flash + pierced + lance, [index % 2 ? -1 : 1, 1], turn);
  });
}

const thrust = together(
  part(0.45, 1.05, (time) => shockwave(time, HUE.steel)),
  ...[16, -22, -14, 4].map(stab),
);

function sweepingBlades(time: number): string {
  const radius = (level: number) => (58 + 28 * easeOut(time)) * (level === 1 ? 1.1 : 0.9);
  return at(0, -8, vortex(time, 3, radius, HUE.blood, 22 * (1.1 - time * 0.7)));
}

const whirl = together(
  part(0.3, 1.05, dustClouds),
  part(0.35, 0.95, (time) => at(0, CHEST, hit(time, 44, HUE.fire))),
  part(0, 0.95, sweepingBlades),
);

function upheaval(time: number): string {
  const risen = overshoot(during(time, 0, 0.4));
  const crag = (side: number) => {
    const out = Math.abs(side);
    // The inner crags reach 88 and lean by 13 degrees, the outer ones 60 and 26.
    return at(side * 27, 10 - out * 4, shard(17, (116 - out * 28) * risen, HUE.earth), 1, side * 13);
  };
  return [-1, 1, -2, 2].map(crag).join('');
}

const quake = together(
  part(0, 1.05, (time) => cracks(HUE.fire) + shockwave(time, HUE.fire)),
  part(0.2, 0.9, (time) => shockwave(time, HUE.earth)),
  part(0, 0.95, upheaval),
  part(0.1, 1.05, (time) => dustClouds(time) + thrown(time, 8, 170, 120, rubble)),
);

function fallingArrow(time: number): string {
  const flight = during(time, 0, 0.3);
  const trail = flight < 1 ? at(0, -40, needle(70, HUE.fire, 5)) : '';
  // `arrow` points up with its tip at 0,0, so the negative height turns it to strike downwards.
  // The slant of 14 degrees is applied around the landing point, which therefore stays put.
  const shaft = at(0, -110 * (1 - flight), trail + at(0, 6, arrow(64, '#FFF3D6'), [1.15, -1.15]));
  const spark = act(time, 0.28, 0.62, (since) => burst(12 + 12 * swell(since), HUE.fire));
  return at(0, 0, shaft, 1, 14) + spark;
}

function volley(time: number): string {
  return swarm(11, 3, (random, index) => {
    const start = index * 0.043;
    // As 4 and 11 share no factor, the eleven arrows take eleven different columns, 13 apart,
    // while those that follow each other land far apart: -70, -18, 34, -57. A different count
    // needs a different modulus. The last one starts at 0.43 and ends at 1.05.
    return at(((index * 4) % 11) * 13 - 70, random() * 36 - 18, act(time, start, start + 0.62, fallingArrow));
  });
}

const arrows = together(
  part(0.1, 1.05, () => groundRing(70, 3, HUE.blood)),
  volley,
);

/**
 * The second number of the pair is a size, not a y. Squaring `fallen` makes the rock gather speed,
 * and the resting height grows with the size, so that a rock of 2.1 has its centre at -29.4.
 */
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
  // The sideways swing widens over the first third of the way and then keeps its full 58; the
  // height runs from 6 to -144.
  return [58 * Math.sin(share * TURN * 1.25) * Math.min(1, share * 3), 6 - share * 150];
}

function risingDragon(time: number): string {
  const head = 0.25 + 0.83 * easeOut(during(time, 0, 1.2));
  // The tail waits at the ground until the head has passed 0.78, so the dragon first grows out of
  // it and then leaves: a head at 1 has its tail at 0.22.
  const tail = Math.max(0, head - 0.78);
  const spine = Array.from({ length: 14 }, (_, index) => coil(lerp(tail, head, index / 13)));
  const body = spine.map((_, index) => Math.min(11, 1.5 + index * 1.8));
  const belly = body.map((half) => half * 0.4);
  const fins = spine.slice(2, -1).map(([x, y]) => at(x, y - 6, contoured('M-7 0L2 -15L7 0Z', HUE.gold, 2)));
  // Points 12 and 13 are the last two of the fourteen, so these numbers must follow the length of
  // `spine`. The head is drawn facing left and is mirrored when the body moves right.
  const [towardsX] = direction(entry(spine, 12), entry(spine, 13));
  return [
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
