/*
 * Composes the spells of the skill effects, each as a function from a moment to a drawing around
 * the target's feet. Most spells layer parts that run on clocks of their own, and share the flash,
 * cut, shockwave and vortex from the impacts module. The resulting table is merged with the blows
 * and played in eleven frames. Parts that end at 1.05 are still faintly there in the last frame,
 * at about 28 % opacity, while those that end at 1 or earlier are gone by then.
 */
import { type Point, points } from '../base/geometry';
import { at, line, repeat } from '../base/svg';
import { glow } from '../base/washes';
import { sword } from '../icons/weapons';
import {
  boulder,
  bubble,
  contoured,
  droplet,
  flame,
  groundRing,
  groundWheel,
  HUE,
  leaf,
  lightning,
  lotus,
  needle,
  petal,
  pillar,
  puff,
  shard,
  streak,
  twinkle,
} from './elements';
import { CHEST, cut, dustClouds, hit, shockwave, vortex } from './impacts';
import {
  during,
  easeOut,
  type Moving,
  overshoot,
  part,
  rising,
  scattered,
  swarm,
  sway,
  swell,
  thrown,
  together,
} from './motion';

/** From nothing to full size within the first part of a spell. */
const opening = (time: number) => easeOut(during(time, 0, 0.3));

const fire = part(0, 1.05, (time) => {
  const tongue = (x: number, y: number, size: number, delay: number) => {
    // The power of 0.7 brings the peak forward: without delay a tongue is tallest near 0.41
    // instead of 0.55. Until its delay has passed the height is 0, and the 1 added below keeps the
    // flame from having no height at all.
    const height = size * swell(during(time, delay, 1.1) ** 0.7);
    return at(x, y, flame(size * 0.62, height + 1, time * 3 + x / 70));
  };
  return [
    glow(0, -20, 110, 62, HUE.fire[1]),
    tongue(0, 2, 150, 0) + tongue(-48, 8, 92, 0.1) + tongue(48, 8, 100, 0.15),
    tongue(-14, 20, 54, 0.2) + tongue(22, 20, 46, 0.25),
    rising(time, 9, 150, 180, () => twinkle(7, HUE.fire)),
  ].join('');
});

function fireball(time: number): string {
  const rock = at(0, 20, flame(50, 92, time * 2)) + boulder(['#FFB85A', '#8A3A1E', '#3A120A']);
  // The fall is straight down inside a drawing turned by 18 degrees, so the rock comes in from the
  // upper right. It arrives at 0.8 of its clock and rests there until its part ends.
  return at(0, 0, at(0, -110 * (1 - during(time, 0, 0.8)), rock), 1, 18);
}

function blast(time: number): string {
  const flames = flame(90, 96 * swell(time * 0.8 + 0.2), time);
  return groundRing(20 + 60 * time, 6, HUE.fire) + flames + at(0, -14, hit(time, 44, HUE.fire));
}

function meteorStrike([x, size]: Point, index: number): Moving {
  const start = index * 0.16;
  // The rock lands 0.24 after its start and the blast begins at 0.22, so no empty moment lies
  // between them. The third strike starts at 0.32 and its blast ends at 1.04; a wider spacing
  // would cut it short.
  const strike = together(part(start, start + 0.3, fireball), part(start + 0.22, start + 0.72, blast));
  return (time) => at(x, 4, strike(time), size);
}

const meteor = together(...points('-42,.7 44,.75 0,1.15').map(meteorStrike));

function thunderbolt(time: number): string {
  // Another seed in each frame makes it jump.
  const seed = Math.round(time * 20);
  // The remainder runs the hit twice within one bolt, so the target flashes a second time from the
  // middle on.
  return [
    at(-8, -30, lightning(110, 4, seed + 1, HUE.violet), 1, -26),
    at(8, -20, lightning(110, 4, seed + 2, HUE.violet), 1, 24),
    lightning(176, 13 - 6 * time, seed, HUE.violet),
    at(0, -12, hit((time * 2) % 1, 46, HUE.gold)),
  ].join('');
}

function stormCloud(time: number): string {
  const billow = puff(['#8E86C8', '#4A4088', '#1E1648']);
  const billows = points('-52,-6 52,6 -22,-6 24,12').map(([x, y]) => at(x, y, billow, 1.15));
  return at(0, -176, billows.join(''), 0.7 + 0.3 * opening(time));
}

/**
 * The cloud comes last so that it covers the upper ends of the bolts, and starts first so that it
 * is there before they strike.
 */
const thunder = together(
  part(0.15, 1.05, (time) => shockwave(time, HUE.violet)),
  part(0.1, 0.8, thunderbolt),
  part(0, 1, stormCloud),
);

function iceSpikes(time: number): string {
  const spike = (side: number) => {
    const out = Math.abs(side);
    // Each step outwards waits another 0.05, so the spikes shoot up from the middle to the sides.
    // The middle one grows to 124, the outermost to 46.
    const grown = overshoot(during(time - out * 0.05, 0, 0.3));
    return at(side * 17, 4 + out * 3, shard(19 - out * 3, (124 - out * 26) * grown, HUE.ice), 1, side * 14);
  };
  // From the middle outwards, because the outer spikes stand lower and have to lie in front.
  return [0, -1, 1, -2, 2, -3, 3].map(spike).join('');
}

const splinter = (index: number) => (index % 2 ? twinkle(14, HUE.ice) : shard(8, 26, HUE.ice));

const ice = together(
  part(0, 1, () => glow(0, 0, 104, 38, HUE.ice[1], 1) + groundRing(78, 3, HUE.ice)),
  part(0, 0.85, iceSpikes),
  part(0.55, 1.08, (time) => at(0, -52, scattered(time, 12, 92, splinter))),
);

function meetingWaves(time: number): string {
  const crest =
    'M-34 0C-50 -50 -30 -112 22 -116C50 -116 62 -92 48 -78C46 -92 26 -94 18 -78C8 -56 22 -20 46 0Q6 14 -34 0Z';
  const currents = 'M-22 -6C-34 -50 -20 -88 8 -98M-4 -2C-16 -40 -10 -68 2 -82M18 -2C6 -22 2 -40 3 -54';
  const foam = points('-14,-100 10,-114 36,-110 50,-90').map(([x, y]) => at(x, y, puff(HUE.ice), 0.52));
  const wave = contoured(crest, HUE.water, 3.4) + line(currents, HUE.water[0], 3) + foam.join('');
  // Starts at 0.2, peaks at 1.2 near time 0.42 and sinks to about 0.45, so the waves never lie
  // quite flat.
  const height = 0.2 + swell(time ** 0.7 * 0.92);
  const apart = 60 - 26 * time;
  // The negative width mirrors the second wave, so both crests curl towards the middle. It is a
  // fifth lower and overlaps the first.
  return at(-apart, 4, wave, [0.9, height]) + at(apart, 10, wave, [-0.8, height * 0.8]);
}

const water = together(
  part(0, 1.05, (time) => glow(0, 0, 100, 34, HUE.water[1]) + shockwave(time, HUE.water)),
  part(0, 0.9, meetingWaves),
  part(0.3, 1.05, (time) => thrown(time, 12, 200, 160, () => droplet(HUE.water))),
);

function tornado(time: number): string {
  // Seven rings widen from 24 to 84, while vortex sets each one 23 above the last: a funnel that
  // stands on its narrow end.
  const funnel = vortex(time, 7, (level) => 24 + level * 10, HUE.jade);
  const blownLeaf = (index: number) => at(0, 0, leaf(HUE.venom), 1, time * 700 + index * 60);
  return at(0, 0, funnel, 0.5 + 0.5 * opening(time)) + rising(time, 7, 170, 170, blownLeaf);
}

const wind = together(part(0, 1, dustClouds), part(0, 1.05, tornado));

const poison = part(0, 1.05, (time) => {
  const fumes = swarm(8, 5, (random, index) => {
    const age = easeOut(during(time, index * 0.04, 1));
    const x = (random() - 0.5) * 130 * (0.4 + 0.6 * age);
    // The first puff climbs 96, the eighth just 5. Later ones are painted in front, so the low
    // fumes cover the foot of the column.
    return at(x, -(96 - index * 13) * age, puff(index % 3 ? HUE.venom : HUE.violet), 0.2 + 0.85 * age);
  });
  return glow(0, 0, 96, 32, HUE.venom[2]) + fumes + rising(time, 8, 150, 160, () => bubble(HUE.venom));
});

const charm = part(0, 1.05, (time) => {
  // An offset of 0.5 is half a swing, so the two ribbons sway to opposite sides and cross as they
  // rise.
  const ribbon = (offset: number) => {
    const winding = (step: number): Point => [58 * sway(time * 1.2 + step / 9 + offset), 6 - time * 70 - step * 9];
    const halfWidths = [0.4, 2, 4, 6, 7, 6, 4, 2, 0.4];
    // The steps come from the keys of the widths, so there is one point for each width even if the
    // list is changed.
    return streak([...halfWidths.keys()].map(winding), halfWidths, HUE.rose);
  };
  return [
    glow(0, CHEST, 90, 76, HUE.rose[1], 0.6),
    at(0, 12, lotus(easeOut(time), HUE.rose), [1.2, 0.7]),
    ribbon(0) + ribbon(0.5),
    rising(time, 13, 180, 170, (index) => at(0, 0, petal(HUE.rose), 1.5, time * 400 + index * 70)),
  ].join('');
});

function blackFlames(time: number): string {
  const tongue = (x: number, y: number, height: number) =>
    at(x, y, flame(44, height * swell(time * 0.9 + 0.05), time * 3 + x / 70, HUE.shadow));
  return tongue(-52, 2, 104) + tongue(52, 2, 104) + tongue(-24, 14, 60) + tongue(24, 14, 60);
}

/**
 * A cut already moves itself to the chest; these offsets come on top and set three parallel
 * slashes side by side, each a little lower to the right.
 */
const claws = (time: number) => [-22, 0, 22].map((x) => at(x, -12 + x / 4, cut(time, 66, HUE.blood), 0.9)).join('');

const dark = together(
  part(0, 1.05, (time) => groundWheel(88 * opening(time), -time * 90, HUE.shadow)),
  part(0.1, 1.05, blackFlames),
  part(0.3, 0.9, claws),
);

function fallingSword(time: number): string {
  // Squaring makes the sword gather speed. It arrives at 0.4 of its clock, which is 0.32 of the
  // spell, just after the hit of the holy spell begins at 0.3.
  const height = 72 * (1 - during(time, 0.15, 0.4) ** 2);
  return at(0, -66 - height, sword('white', 'winged', 'gold', 'jade'), 1.6, 180);
}

const holy = together(
  part(0, 1.05, (time) => groundWheel(84 * opening(time), time * 90, HUE.gold)),
  part(0.2, 1, (time) => pillar(44 * swell(time * 0.8 + 0.15), 210, HUE.gold)),
  part(0, 0.8, fallingSword),
  part(0.3, 1, (time) => at(0, -14, hit(time, 44, HUE.gold))),
);

const heal = part(0, 1.05, (time) => {
  const mote = (index: number) =>
    index % 2 ? twinkle(12, HUE.jade) : at(0, 0, leaf(HUE.jade), 1.2, index * 40 + time * 120);
  const light = groundRing(56 * opening(time), 4, HUE.jade) + pillar(44, 140 * easeOut(time), HUE.jade);
  return light + rising(time, 9, 110, 140, mote);
});

const bless = part(0, 1.05, (time) => {
  // One beam, moved 52 out from the centre, is repeated at seven angles from -72 to 72 degrees, a
  // fan around the chest.
  const beam = at(0, -52, needle(54 * swell(time), HUE.gold, 4));
  return [
    pillar(46, 170, HUE.gold),
    repeat(7, (index) => at(0, CHEST, beam, 1, (index - 3) * 24)),
    at(0, 16, lotus(easeOut(time), HUE.gold), [1.3, 0.75]),
    rising(time, 8, 130, 150, () => twinkle(11, HUE.gold)),
  ].join('');
});

/** The skills of casters and healers. */
export const SPELLS = { fire, meteor, thunder, ice, water, wind, poison, charm, dark, holy, heal, bless };
