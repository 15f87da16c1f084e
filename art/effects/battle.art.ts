/*
 * Draws battle effects as SVG strings from the shapes in ./elements: marks around a unit,
 * missiles, hit flashes and smoke. Each function of `time` gives one frame, and the export hands
 * it to `looping` or `playedOnce` with a stage whose anchor is the drawing's 0,0. As y grows
 * downwards, a negative y lies above the feet. A loop must look the same at time 1 as at 0, so its
 * turns advance by whole steps of whatever repeats. The still pictures take their names from the
 * keys or the order of the tables.
 */
import { type Bullet, bulletImage } from '../../data/roster';
import { inked } from '../base/materials';
import { circle, starOutline } from '../base/outlines';
import type { Tones } from '../base/palette';
import { at, disc, line, oval, rad, repeat } from '../base/svg';
import { glow } from '../base/washes';
import { bothSides } from '../icons/marks';
import { centred } from '../interface/declare';
import { type Drawing, picture } from '../outputs';
import {
  arrow,
  boulder,
  bubble,
  burst,
  contoured,
  crescent,
  flame,
  groundRing,
  HUE,
  leaf,
  lightning,
  needle,
  petal,
  pillar,
  puff,
  shard,
  splash,
  streak,
  twinkle,
  upArrow,
} from './elements';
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
  type Stage,
  scattered,
  sway,
  swell,
  TURN,
} from './motion';

/** Around a unit, whose feet are at the anchor and whose head is about 75 above. */
const UNIT: Stage = { w: 150, h: 170, anchor: [75, 140], density: 1.5 };

/** Flames that lick up behind a general of a higher form. */
function aura(time: number, hue: Tones, divine: boolean): string {
  // The place of a flame shifts its phase, so the three do not flicker in step: at x 24 the
  // stretch runs 0.8 ahead and the flicker 0.48.
  const tongue = (x: number, size: number) =>
    at(x, 2, flame(size * 0.5, size * (1 + 0.08 * sway(time * 2 + x / 30)), time + x / 50, hue));
  // Sixteen rays stand 22.5 degrees apart, long and short by turns. From time 0 to 1 they turn by
  // two steps, 45 degrees, so that long lands on long; one step would swap the lengths and make
  // the loop jump.
  const halo =
    repeat(16, (i) => at(0, 0, at(0, -30, needle(i % 2 ? 11 : 18, hue, 2.4)), 1, (i + time * 2) * 22.5)) +
    line(circle(0, 0, 30), hue[1], 3);
  return [
    glow(0, -36, 56, 66, hue[1], 0.45),
    divine ? at(2, -58, halo) : '',
    faded(0.6, tongue(0, 92) + tongue(-24, 56) + tongue(24, 60)),
    groundRing(35, 2.4, hue),
    rising(time, 5, 80, 100, () => twinkle(6, hue)),
  ].join('');
}

/** Wings of fire behind an awakened general who is shown at full size, 150 high. */
function wings(time: number): string {
  // Index 0 is the longest feather, 116 at -44 degrees, and index 6 the shortest, 50 at 46
  // degrees. The outer ones swing further, by 7 against 3.4, and the lag of 0.04 for each index
  // lets the beat run through the wing.
  const feather = (index: number) => {
    const length = 116 - index * 11;
    const quill = streak(
      `0,0 ${length * 0.55},${length * 0.09} ${length},${-length * 0.12}`,
      [3, 10, 0.5],
      index % 2 ? HUE.fire : HUE.gold,
    );
    return at(0, 0, quill, 1, -44 + index * 15 + (7 - index * 0.6) * sway(time - index * 0.04));
  };
  // Counting down from 6 paints the short feathers first, so the longer ones lie over them.
  const wing = at(
    12,
    0,
    repeat(7, (index) => feather(6 - index)),
  );
  return (
    at(0, -78, glow(0, 0, 130, 90, HUE.fire[1], 0.4) + bothSides(wing)) +
    rising(time, 8, 220, 170, () => twinkle(8, HUE.gold))
  );
}

/**
 * The fangs turn by one step of 30 degrees and the swirls by one of 120 the other way, so both
 * close the loop. They are turned first and flattened to 0.36 afterwards, which keeps the motion
 * in the plane of the ground; `groundRing` is flat already and stays outside that group.
 */
function bossRing(time: number): string {
  const fangs = repeat(12, (i) => at(0, 0, contoured('M-9 -48L0 -66L9 -48Z', HUE.blood, 3), 1, (i + time) * 30));
  const swirls = repeat(3, (i) => crescent(34, (i - time) * 120, (i - time) * 120 + 100, 5, HUE.fire));
  return (
    glow(0, 0, 72, 28, HUE.blood[2], 0.6 + 0.2 * sway(time)) +
    at(0, 0, fangs + swirls, [1, 0.36]) +
    groundRing(49, 3, HUE.blood)
  );
}

function shield(time: number): string {
  const [light, body, dark] = HUE.gold;
  const dome = disc(
    0,
    0,
    50,
    rad([
      [light, 0.55, 0.05],
      [body, 0.88, 0.4],
      [light, 1, 0.9],
    ]),
    `stroke="${dark}" stroke-opacity=".7" stroke-width="1.4"`,
  );
  // The two glints lie half a turn apart and move by half a turn, so each ends where the other
  // began.
  const glints = repeat(2, (i) => crescent(49, (time + i) * 180, (time + i) * 180 + 80, 3, HUE.gold));
  return at(0, -36, dome + line('M-37 -16A40 40 0 0 1 -14 -38', '#FFFFFF', 4, 0.8) + glints, 1 + 0.02 * sway(time));
}

function stunStars(time: number): string {
  const star = (index: number) => {
    // Each star travels a third of the orbit, to where the next one started. A positive sine is
    // the near side: the star sits 7 lower there and grows to 1.05, against 0.65 at the back. The
    // spin of 72 degrees brings a five-pointed star onto itself.
    const angle = ((time + index) / 3) * TURN;
    return at(
      24 * Math.cos(angle),
      7 * Math.sin(angle),
      contoured(starOutline(0, 0, 8), HUE.gold),
      0.85 + 0.2 * Math.sin(angle),
      time * 72,
    );
  };
  return groundRing(24, 1.6, HUE.violet) + repeat(3, star);
}

function alertMark(time: number): string {
  const mark = inked('M-7 -42H7L4 -14H-4Z', 'red', 4) + inked(circle(0, -5, 5), 'red', 4);
  const shout = at(0, -22, burst(32, HUE.gold, 4)) + mark;
  // The mark leans by 10 degrees and wobbles up to 8 around that; the factor `1 - own` lets the
  // wobble die away.
  return act(time, 0, 1.1, (own) =>
    at(0, 0, shout, overshoot(during(own, 0, 0.3)), 10 + 8 * sway(own * 3) * (1 - own)),
  );
}

/** Arrows that rise from a unit, or sink onto it. */
function arrowsOver(time: number, hue: Tones, sinking: boolean): string {
  // Sinking arrows are the rising ones mirrored about the ground and moved up by 96, which turns
  // both their heads and their motion: one at -20 shows at -76, and one that has climbed to -96
  // shows at 0.
  const arrows = rising(time * 0.9, 5, 84, 96, () => upArrow(hue));
  return act(
    time,
    0,
    1.08,
    (own) => groundRing(22 + 24 * easeOut(own), 3.4, hue) + (sinking ? at(0, -96, arrows, [1, -1]) : arrows),
  );
}

/** A spell flies to the left, as the figures face; its head is at 0,0. */
const comet = (hue: Tones, head: string) =>
  glow(0, 0, 22, 22, hue[1]) + streak('0,0 18,-2 50,1', [11, 7, 0.5], hue) + head;
/**
 * A quarter turn lays the flame on its side, its foot leading on the left. The tip, about 64 above
 * the foot, trails to about x 49.
 */
const blaze = (hue: Tones) => glow(0, 0, 22, 22, hue[1]) + at(-15, 0, flame(34, 64, 0.1, hue), 1, 90);

/**
 * The type of MISSILES leaves out the keys of this table, so a `Bullet` that is not drawn here
 * must be drawn there, or the types do not check.
 */
const SPELLS = {
  fire: () => blaze(HUE.fire),
  dark: () => blaze(HUE.shadow),
  ice: () => comet(HUE.ice, at(22, 0, shard(10, 42, HUE.ice), 1, -90)),
  thunder: () => at(0, 0, lightning(104, 9, 2, HUE.violet), 0.5, 90) + burst(19, HUE.violet),
  // An arc from 115 to 245 degrees is centred on 180, so each blade bulges to the left, where the
  // spell flies; those behind shrink from 0.95 to 0.55.
  wind: () => repeat(3, (i) => at(10 + i * 16, 0, crescent(24, 115, 245, 6, HUE.jade), 0.95 - i * 0.2)),
  water: () => comet(HUE.water, at(0, 0, bubble(HUE.water), 1.9)),
  poison: () => comet(HUE.venom, at(0, 0, puff(HUE.venom), 0.56) + at(28, -8, bubble(HUE.violet), 0.7)),
  charm: () =>
    comet(HUE.rose, repeat(5, (i) => at(0, 0, at(0, -9, petal(HUE.rose)), 1, i * 72)) + disc(0, 0, 3.4, HUE.gold[1])),
  holy: () => comet(HUE.gold, twinkle(20, HUE.gold)),
};

const STONE: Tones = ['#E8E4DA', '#9A958E', '#2E2624'];

/** Arrows point up; what is lobbed looks the same from every side. */
const MISSILES: Record<Exclude<Bullet, keyof typeof SPELLS>, { w: number; h: number; draw: Drawing }> = {
  arrow: { w: 16, h: 68, draw: () => at(8, 3, arrow(62, '#FFF3D6')) },
  bolt: { w: 20, h: 60, draw: () => at(10, 3, arrow(42, '#3A86B4'), 1.3) },
  firearrow: { w: 26, h: 76, draw: () => at(13, 5, flame(22, 44, 0.2), [1, -1]) + at(13, 3, arrow(70, '#E8432E')) },
  stone: { w: 44, h: 44, draw: () => at(22, 22, boulder(STONE)) },
  firepot: {
    w: 48,
    h: 64,
    // The flame comes first so that the pot covers its foot; the glowing mouth and the band go on
    // top of the pot.
    draw: () =>
      at(
        24,
        46,
        flame(42, 44, 0.3) +
          inked(circle(0, 0, 15), 'dark') +
          oval(0, -12, 8, 3, HUE.fire[0]) +
          line('M-13 4Q0 11 13 4', HUE.fire[1], 2.4),
      ),
  },
};

/** Shown at 1.8 over a figure of 75: a spark and a cut, through which the figure stays seen. */
const cut = (length: number, width: number) =>
  at(0, 0, streak(`${-length},0 0,-1.5 ${length},0`, [0.3, width, 0.3], HUE.gold), 1, -38);
/**
 * The place in this list makes the file name, from shouji_01 to shouji_03, so reordering the
 * drawings swaps the pictures.
 */
const HIT_FLASH = [
  () => splash(13, HUE.fire, 2) + cut(21, 2.6) + burst(10, HUE.gold, 2),
  () => cut(24, 1.2) + twinkle(7, HUE.gold) + scattered(0.3, 5, 17, () => needle(7, HUE.fire, 1.4)),
  () =>
    faded(
      0.7,
      scattered(0.5, 5, 20, () => needle(5, HUE.gold, 1.2)),
    ),
];

/**
 * Negative widths mirror some of the puffs, so that copies of one shape look less alike.
 */
const SMOKE = {
  map_guankayan: () => puff(),
  map_guankayan2: () => at(-12, -4, puff(), [-0.7, 0.7]) + at(10, 6, puff(), 0.75),
  map_guankayan3: () => at(0, -9, puff(), 0.75) + at(-14, 8, puff(), [-0.62, 0.62]) + at(14, 9, puff(), 0.62),
};

const effect = (name: string) => `res/ani/effect/${name}.ani`;

/**
 * Spells are drawn around their head and moved here to 24,24, which leaves 54 of the 78 in width
 * for the tail. Missiles bring their own shift, such as 8,3 for an arrow 16 wide.
 */
export default [
  looping(effect('shengjie_hun'), UNIT, 10, 80, (time) => aura(time, HUE.violet, false)),
  looping(effect('shengjie_shen'), UNIT, 10, 80, (time) => aura(time, HUE.gold, true)),
  looping(effect('juexing'), { w: 280, h: 210, anchor: [140, 190], density: 1.25 }, 12, 90, wings),
  looping(effect('bossquan'), UNIT, 10, 70, bossRing),
  looping(effect('hudun'), UNIT, 12, 70, shield),
  looping(effect('xuanyun'), centredOn(72, 40), 8, 50, stunStars),
  playedOnce(effect('zhiliao'), UNIT, 10, 70, (time) =>
    act(
      time,
      0,
      1.08,
      (own) =>
        pillar(34, 100 * swell(own * 0.6), HUE.jade) +
        groundRing(20 + 22 * easeOut(own), 3, HUE.jade) +
        rising(own, 7, 76, 104, (i) => (i % 2 ? leaf(HUE.jade) : twinkle(10, HUE.jade))),
    ),
  ),
  playedOnce(effect('zengyi'), UNIT, 10, 70, (time) => arrowsOver(time, HUE.gold, false)),
  playedOnce(effect('jianyi'), UNIT, 10, 70, (time) => arrowsOver(time, HUE.violet, true)),
  playedOnce('res/ani/effect_ui/zaoyutanhao.ani', { w: 84, h: 84, anchor: [38, 66], density: 1.5 }, 10, 70, alertMark),

  ...HIT_FLASH.map((draw, index) => centred(`effect/shouji_0${index + 1}`, [60, 66], draw, { bleed: 0 })),
  centred('effect/zengyi_02', [36, 44], () => upArrow(HUE.jade), { bleed: 2 }),
  centred('effect/jianyi_02', [36, 44], () => at(0, 0, upArrow(HUE.blood), [1, -1]), { bleed: 2 }),
  ...Object.entries(SPELLS).map(([name, draw]) =>
    picture(bulletImage(name as Bullet), { w: 78, h: 48 }, () => at(24, 24, draw())),
  ),
  ...Object.entries(MISSILES).map(([name, { draw, ...size }]) => picture(bulletImage(name as Bullet), size, draw)),
  ...Object.entries(SMOKE).map(([name, draw]) => centred(`res/maps/${name}`, [72, 56], draw, { bleed: 0, density: 3 })),
];
