import { type SkillEffect, skillEffect } from '../../data/roster';
import type { Tones } from '../base/palette';
import { cycle } from '../base/random';
import { at, line, path, repeat } from '../base/svg';
import { glow } from '../base/washes';
import { band, direction, entry, lerp, type Point, rotate } from '../figures/pen/geometry';
import { sword } from '../icons/weapons';
import {
  arrow,
  boulder,
  bubble,
  burst,
  contoured,
  crescent,
  dragonHead,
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
import {
  act,
  during,
  easeOut,
  type Moving,
  overshoot,
  playedOnce,
  rising,
  type Stage,
  scattered,
  swarm,
  sway,
  swell,
  TURN,
  thrown,
} from './motion';

// What a skill does to its target, whose feet are at 0,0 and whose head is about 75 above.

const TARGET: Stage = { w: 240, h: 260, anchor: [120, 215], density: 1.25 };
const CHEST = -38;

const hit = (time: number, radius: number, hue: Tones) =>
  burst(radius * (0.5 + 0.5 * swell(time * 0.85 + 0.15)), hue) +
  scattered(time, 9, radius * 1.35, () => needle(20, hue));

const shockwave = (time: number, hue: Tones) => groundRing(24 + 84 * easeOut(time), 8 * (1.1 - time), hue);

const dustClouds = (time: number) =>
  [-1, 1, -0.5, 0.5]
    .map((side) =>
      at(side * (30 + 52 * easeOut(time)), 6 - 8 * Math.abs(side) - 10 * time, puff(), 0.4 + 0.45 * easeOut(time)),
    )
    .join('');

const cracks = (hue: Tones) => {
  const lines =
    'M0 0l-22 -5l-12 6l-30 -8M0 0l-14 10l-20 2l-12 10M0 0l20 8l8 9l24 3M0 0l26 -7l14 4l28 -7M0 0l4 12l-6 12';
  return line(lines, HUE.earth[2], 5) + line(lines, hue[1], 2);
};

/** One cut through the chest, at an angle. */
const cut = (time: number, turn: number, hue: Tones) =>
  at(
    0,
    CHEST,
    at(0, 78, crescent(84, -150 + 100 * time ** 2, -110 + 84 * easeOut(time), 13 * (1.1 - time), hue)),
    1.2,
    turn,
  );

/** Rings of wind above each other, each turning. */
function vortex(time: number, levels: number, radius: (level: number) => number, hue: Tones): string {
  return repeat(levels, (level) => {
    const angle = time * 900 + level * 130;
    const ring = crescent(radius(level), angle, angle + 250, 12, hue);
    return at(6 * sway(time * 2 + level / 5), -8 - level * 23, ring, [1, 0.42]);
  });
}

function dragon(time: number): string {
  const along = (share: number): Point => [
    58 * Math.sin(share * TURN * 1.25) * Math.min(1, share * 3),
    6 - share * 150,
  ];
  const head = 0.25 + 0.83 * easeOut(during(time, 0, 1.2));
  const tail = Math.max(0, head - 0.78);
  const spine = Array.from({ length: 14 }, (_, index) => along(lerp(tail, head, index / 13)));
  const halfWidths = spine.map((_, index) => Math.min(11, 1.5 + index * 1.8));
  const fins = spine.slice(2, -1).map(([x, y]) => at(x, y - 6, contoured('M-7 0L2 -15L7 0Z', HUE.gold, 2)));
  const [towardsX] = direction(entry(spine, 12), entry(spine, 13));
  const facing = towardsX > 0 ? -1 : 1;
  return [
    ...fins,
    contoured(band(spine, halfWidths), HUE.jade, 4),
    at(
      0,
      3,
      path(
        band(
          spine,
          halfWidths.map((half) => half * 0.4),
        ),
        HUE.jade[0],
      ),
    ),
    at(...along(head), at(-8, 0, dragonHead(HUE.jade), 1, 16), [facing, 1]),
  ].join('');
}

const SKILLS: Record<SkillEffect, Moving> = {
  slash: (time) =>
    act(time, 0.25, 0.95, (own) => at(0, CHEST, hit(own, 48, HUE.gold))) +
    act(time, 0, 0.55, (own) => cut(own, 38, HUE.blood)) +
    act(time, 0.22, 0.8, (own) => at(0, 0, cut(own, 38, HUE.blood), [-1, 1])),

  cleave: (time) =>
    act(
      time,
      0.25,
      1.05,
      (own) => cracks(HUE.fire) + shockwave(own, HUE.gold) + thrown(own, 7, 170, 80, () => at(0, 0, boulder(), 0.5)),
    ) +
    act(time, 0.25, 0.85, (own) =>
      repeat(5, (i) =>
        at((i - 2) * 9, 0, needle((130 - Math.abs(i - 2) * 30) * easeOut(own), HUE.fire, 8), 1, (i - 2) * 19),
      ),
    ) +
    act(time, 0, 0.55, (own) =>
      at(-62, -84, crescent(100, -88 + 100 * own ** 2, -20 + 76 * easeOut(own), 19 * (1.15 - own), HUE.gold)),
    ),

  thrust: (time) =>
    repeat(4, (index) =>
      act(time, index * 0.15, index * 0.15 + 0.5, (own) => {
        const tip = -10 + 112 * easeOut(own);
        const lance = streak(
          `${lerp(-108, 40, own ** 2)},0 ${tip - 26},0 ${tip},0`,
          [0.5, 8 * (1.1 - own), 0.5],
          HUE.steel,
        );
        return at(
          0,
          CHEST + cycle([0, -14, 12, -4], index),
          lance + hit(own, 28 + index * 6, HUE.steel),
          [index % 2 ? -1 : 1, 1],
          cycle([12, -18, -10, 4], index),
        );
      }),
    ),

  whirl: (time) =>
    act(time, 0.3, 1.05, dustClouds) +
    act(time, 0.35, 0.95, (own) => at(0, CHEST, hit(own, 44, HUE.gold))) +
    act(time, 0, 0.95, (own) =>
      at(
        0,
        -8,
        vortex(own, 3, (level) => (60 + 30 * easeOut(own)) * (level === 1 ? 1.1 : 0.9), HUE.blood),
      ),
    ),

  quake: (time) =>
    act(time, 0, 1.05, (own) => cracks(HUE.gold) + shockwave(own, HUE.gold)) +
    act(time, 0.2, 0.9, (own) => shockwave(own, HUE.earth)) +
    act(time, 0, 0.95, (own) =>
      [-1, 1, -2, 2]
        .map((side) =>
          at(
            side * 27,
            10 - Math.abs(side) * 4,
            shard(15, (92 - Math.abs(side) * 22) * overshoot(during(own, 0, 0.4)), HUE.earth),
            1,
            side * 13,
          ),
        )
        .join(''),
    ) +
    act(time, 0.1, 1.05, (own) => dustClouds(own) + thrown(own, 8, 170, 120, () => at(0, 0, boulder(), 0.45))),

  fire: (time) =>
    act(time, 0, 1.05, (own) => {
      const tongue = (x: number, y: number, size: number, delay: number) => {
        const height = size * swell(during(own, delay, 1.1) ** 0.7);
        return at(x, y, flame(size * 0.62, height + 1, own * 3 + x / 70));
      };
      const blaze =
        tongue(0, 2, 150, 0) +
        tongue(-48, 8, 92, 0.1) +
        tongue(48, 8, 100, 0.15) +
        tongue(-14, 20, 54, 0.2) +
        tongue(22, 20, 46, 0.25);
      return glow(0, -20, 110, 62, HUE.fire[1]) + blaze + rising(own, 9, 150, 180, () => twinkle(7, HUE.fire));
    }),

  meteor: (time) =>
    repeat(3, (index) => {
      const [start, x, size] = [index * 0.16, cycle([-42, 44, 0], index), cycle([0.7, 0.75, 1.15], index)];
      const falling = (own: number) =>
        at(
          0,
          0,
          at(0, -150 * (1 - own), at(0, 20, flame(50, 92, own * 2)) + boulder(['#FFB85A', '#8A3A1E', '#3A120A'])),
          1,
          18,
        );
      const blast = (own: number) =>
        groundRing(20 + 60 * own, 6, HUE.fire) +
        flame(90, 96 * swell(own * 0.8 + 0.2), own) +
        at(0, -14, hit(own, 44, HUE.fire));
      return at(
        x,
        4,
        act(time, start - 0.02, start + 0.3, (own) => falling(during(own, -0.3, 0.8))) +
          act(time, start + 0.22, start + 0.72, blast),
        size,
      );
    }),

  thunder: (time) => {
    const seed = Math.round(time * 20);
    const forks =
      at(-8, -30, lightning(110, 4, seed + 1, HUE.violet), 1, -26) +
      at(8, -20, lightning(110, 4, seed + 2, HUE.violet), 1, 24);
    const storm = [-52, 52, -22, 24]
      .map((x) => at(x, -176 + (x % 5) * 3, puff(['#8E86C8', '#4A4088', '#1E1648']), 1.15))
      .join('');
    return (
      act(time, 0.15, 1.05, (own) => shockwave(own, HUE.violet)) +
      act(
        time,
        0.1,
        0.8,
        (own) => forks + lightning(176, 13 - 6 * own, seed, HUE.violet) + at(0, -12, hit((own * 2) % 1, 46, HUE.gold)),
      ) +
      act(time, 0, 1, (own) =>
        at(0, -176 * (0.3 - 0.3 * easeOut(during(own, 0, 0.25))), storm, 0.7 + 0.3 * easeOut(during(own, 0, 0.25))),
      )
    );
  },

  ice: (time) =>
    act(time, 0, 1, () => glow(0, 0, 104, 38, HUE.ice[1], 1) + groundRing(78, 3, HUE.ice)) +
    act(time, 0, 0.85, (own) =>
      [0, -1, 1, -2, 2, -3, 3]
        .map((side) => {
          const grown = overshoot(during(own, Math.abs(side) * 0.05, 0.3 + Math.abs(side) * 0.05));
          return at(
            side * 17,
            4 + Math.abs(side) * 3,
            shard(19 - Math.abs(side) * 3, (124 - Math.abs(side) * 26) * grown, HUE.ice),
            1,
            side * 14,
          );
        })
        .join(''),
    ) +
    act(time, 0.55, 1.08, (own) =>
      at(
        0,
        -52,
        scattered(own, 12, 92, (i) => (i % 2 ? twinkle(14, HUE.ice) : shard(8, 26, HUE.ice))),
      ),
    ),

  water: (time) =>
    act(time, 0, 1.05, (own) => glow(0, 0, 100, 34, HUE.water[1]) + shockwave(own, HUE.water)) +
    act(time, 0, 0.9, (own) => {
      const crest =
        'M-34 0C-50 -50 -30 -112 22 -116C50 -116 62 -92 48 -78C46 -92 26 -94 18 -78C8 -56 22 -20 46 0Q6 14 -34 0Z';
      const foam = [
        [-14, -100],
        [10, -114],
        [36, -110],
        [50, -90],
      ]
        .map(([x = 0, y = 0]) => at(x, y, puff(HUE.ice), 0.52))
        .join('');
      const wave =
        contoured(crest, HUE.water, 3.4) +
        line('M-22 -6C-34 -50 -20 -88 8 -98M-4 -2C-16 -40 -10 -68 2 -82M18 -2C6 -22 2 -40 3 -54', HUE.water[0], 3) +
        foam;
      const height = 0.2 + swell(own ** 0.7 * 0.92);
      return at(-60 + 26 * own, 4, wave, [0.9, height]) + at(60 - 26 * own, 10, wave, [-0.8, height * 0.8]);
    }) +
    act(time, 0.3, 1.05, (own) => thrown(own, 12, 200, 160, () => droplet(HUE.water))),

  wind: (time) =>
    act(time, 0, 1, dustClouds) +
    act(
      time,
      0,
      1.05,
      (own) =>
        at(
          0,
          0,
          vortex(own, 7, (level) => 24 + level * 10, HUE.jade),
          0.5 + 0.5 * easeOut(during(own, 0, 0.4)),
        ) + rising(own, 7, 170, 170, (i) => at(0, 0, leaf(HUE.venom), 1, own * 700 + i * 60)),
    ),

  arrows: (time) =>
    act(time, 0.1, 1.05, () => groundRing(70, 3, HUE.blood)) +
    swarm(13, 3, (random, index) => {
      const [x, y, start] = [((index * 5) % 13) * 10 - 66, random() * 30 - 14, index * 0.035];
      const shot = (own: number) => {
        const flight = during(own, 0, 0.3);
        const trail = flight < 1 ? at(0, -40, needle(54, HUE.gold)) : '';
        const shaft = at(0, -130 * (1 - flight), trail + at(0, 6, arrow(56, '#E8432E'), [1, -1]));
        return at(0, 0, shaft, 1, 14) + act(own, 0.28, 0.62, (since) => burst(14 + 12 * swell(since), HUE.gold, index));
      };
      return at(x, y, act(time, start, start + 0.62, shot));
    }),

  poison: (time) =>
    act(time, 0, 1.05, (own) => {
      const fumes = swarm(8, 5, (random, index) => {
        const age = easeOut(during(own, index * 0.04, 1));
        return at(
          (random() - 0.5) * 130 * (0.4 + 0.6 * age),
          -(96 - index * 13) * age,
          puff(index % 3 ? HUE.venom : HUE.violet),
          0.2 + 0.85 * age,
        );
      });
      return glow(0, 0, 96, 32, HUE.venom[2]) + fumes + rising(own, 8, 150, 160, () => bubble(HUE.venom));
    }),

  charm: (time) =>
    act(time, 0, 1.05, (own) => {
      const ribbon = (offset: number) => {
        const spine = Array.from(
          { length: 9 },
          (_, i): Point => [58 * sway(own * 1.2 + i / 9 + offset), -own * 70 - i * 9 + 6],
        );
        return streak(spine, [0.4, 2, 4, 6, 7, 6, 4, 2, 0.4], HUE.rose);
      };
      const petals = rising(own, 13, 180, 170, (i) => at(0, 0, petal(HUE.rose), 1.5, own * 400 + i * 70));
      return (
        glow(0, CHEST, 90, 76, HUE.rose[1], 0.6) +
        at(0, 12, lotus(easeOut(own), HUE.rose), [1.2, 0.7]) +
        ribbon(0) +
        ribbon(0.5) +
        petals
      );
    }),

  dark: (time) =>
    act(time, 0, 1.05, (own) => groundWheel(88 * easeOut(during(own, 0, 0.3)), -own * 90, HUE.shadow)) +
    act(time, 0.1, 1.05, (own) =>
      [-52, 52, -24, 24]
        .map((x, i) =>
          at(x, i > 1 ? 14 : 2, flame(44, (i > 1 ? 60 : 104) * swell(own * 0.9 + 0.05), own * 3 + i / 3, HUE.shadow)),
        )
        .join(''),
    ) +
    act(time, 0.3, 0.9, (own) => [-22, 0, 22].map((x) => at(x, -12 + x / 4, cut(own, 66, HUE.blood), 0.9)).join('')),

  holy: (time) =>
    act(time, 0, 1.05, (own) => groundWheel(84 * easeOut(during(own, 0, 0.3)), own * 90, HUE.gold)) +
    act(time, 0.2, 1, (own) => pillar(44 * swell(own * 0.8 + 0.15), 210, HUE.gold)) +
    act(time, 0, 0.8, (own) => {
      const blade = at(0, -66, sword('white', 'winged', 'gold', 'jade'), 1.6, 180);
      return at(0, -72 * (1 - during(own, 0.15, 0.4) ** 2), blade);
    }) +
    act(time, 0.3, 1, (own) => at(0, -14, hit(own, 44, HUE.gold))),

  dragon: (time) =>
    act(time, 0, 0.9, (own) => shockwave(own, HUE.jade)) +
    act(time, 0, 1.08, (own) => glow(0, -70, 90, 100, HUE.jade[1], 0.45) + dragon(own)) +
    act(time, 0, 0.5, (own) => at(0, -14, hit(own, 44, HUE.jade))),

  rocks: (time) =>
    repeat(4, (index) => {
      const [start, x, size] = [index * 0.13, cycle([-44, 46, -12, 8], index), cycle([1.2, 1.4, 1.1, 2.1], index)];
      const falling = (own: number) =>
        at(x, -14 * size - 130 * (1 - during(own, 0, 0.4) ** 2), boulder(), size, 140 * Math.min(own, 0.4));
      const landed = (own: number) =>
        at(x, 4, dustClouds(own) + thrown(own, 5, 150, 90, () => at(0, 0, boulder(), 0.6)), size * 0.42);
      return act(time, start, start + 0.62, falling) + act(time, start + 0.22, start + 0.68, landed);
    }),

  heal: (time) =>
    act(
      time,
      0,
      1.05,
      (own) =>
        groundRing(56 * easeOut(during(own, 0, 0.4)), 4, HUE.jade) +
        pillar(44, 140 * easeOut(own), HUE.jade) +
        rising(own, 9, 110, 140, (i) =>
          i % 2 ? twinkle(12, HUE.jade) : at(0, 0, leaf(HUE.jade), 1.2, i * 40 + own * 120),
        ),
    ),

  bless: (time) =>
    act(time, 0, 1.05, (own) => {
      const beams = repeat(7, (i) =>
        at(...rotate([0, -52], (i - 3) * 24), needle(54 * swell(own), HUE.gold, 4), 1, (i - 3) * 24),
      );
      return (
        pillar(46, 170, HUE.gold) +
        at(0, CHEST, beams) +
        at(0, 16, lotus(easeOut(own), HUE.gold), [1.3, 0.75]) +
        rising(own, 8, 130, 150, () => twinkle(11, HUE.gold))
      );
    }),
};

export default Object.entries(SKILLS).map(([name, draw]) =>
  playedOnce(skillEffect(name as SkillEffect), TARGET, 12, 60, draw),
);
