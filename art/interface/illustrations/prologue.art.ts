/*
 * Paints two full cards and the loose pieces of the prologue's fight. Both cards are stacked from
 * far to near and get a black band across the middle towards the end, so nothing beneath it
 * disturbs the words. Chance comes from generators with fixed seeds, so a picture is the same each
 * time it is drawn, but the sequence of draws matters: an added or moved call to `random` shifts
 * everything after it. `stars` and `whirl` serve both a card and a piece of the fight, while
 * `bolts` draws single frames of an animation.
 */
import { type Point, polygon } from '../../base/geometry';
import { word } from '../../base/lettering';
import { halo } from '../../base/light';
import { rect } from '../../base/outlines';
import { seededRandom } from '../../base/random';
import { ACROSS, at, clip, disc, lin, line, path, rad, repeat } from '../../base/svg';
import { blend, fading, glow } from '../../base/washes';
import { HUE, lightning, trigramWheel, twinkle } from '../../effects/elements';
import { centredOn, looping } from '../../effects/motion';
import { picture } from '../../outputs';
import { bastion, battlements, gateTower, type Masonry, rampart } from '../../scenery/buildings';
import { flag } from '../../scenery/camp';
import { mountain, type RockColors } from '../../scenery/mountains';
import { cloud } from '../../scenery/nature';
import { STAGE } from '../../scenery/strip';
import { boxed, centred } from '../declare';
import { figure } from '../persons';
import { embers } from '../title/flames';

// The prologue: the paintings on its two black cards, the trimmings of its fight, and the rift in the sky.

const { w: W, h: H } = STAGE;
/**
 * Near-black shared by the nearest rocks, the front rank of soldiers and the vignette, so they
 * darken to the same tone.
 */
const NIGHT = '#0B0204';
const CARD = { w: W, h: H, density: 1.5 };
/**
 * For blurred shapes without fine edges, which lose little at a low density.
 */
const SOFT = { bleed: 0, density: 1 };

/** Stone against the evening sun. */
const BACKLIT: Masonry = {
  stone: ['#4A1614', '#2C0C0E', '#16060A'],
  joints: '#0E0306',
  roof: ['#341216', '#1E0A0E', '#0E0408'],
  hall: ['#7A2410', '#F08A2C'],
  banner: ['#A8201A', '#4A0A0A'],
};

/** The card's words stand in the middle, on black. */
const quietMiddle = () => path(rect(0, 430, W, 330), fading('#000000', '0,0 .24,1 .76,1 1,0'));

/** A rank of soldiers seen from behind, with a banner now and then. */
function host(y: number, size: number, color: string, seed: number): string {
  const random = seededRandom(seed);
  // Soldiers stand 30 * size apart; rounding up and adding one keeps the rank from ending short of
  // the right edge.
  const count = Math.ceil(W / (30 * size)) + 1;
  const soldier = (index: number) => {
    const spear = line('M13 0V-96', color, 2.4) + path('M13 -118L17.5 -99 13 -93 8.5 -99Z', color);
    // With seed 1 the soldiers 1, 7, 13 and so on carry a banner, with seed 4 those at 4, 10, 16.
    // A remainder of 6 never exceeds 5, so the seed 9 of the nearest rank gives spears alone.
    const arm = index % 6 === seed ? at(12, 0, flag(BACKLIT.banner), 0.9) : spear;
    const body = 'M-18 90V-8Q-16 -22 -7 -24Q-14 -42 -2 -49L0 -59 2 -49Q14 -42 7 -24Q16 -22 18 -8V90Z';
    // Only the arm is tilted, by up to 6 degrees either way; the body is painted over it and hides
    // the lower end of the shaft.
    const man = at(0, 0, arm, 1, (random() - 0.5) * 12) + path(body, color);
    // Shifts a man by -0.3 to 0.1 of a place and lowers him by up to 10, which breaks up the line.
    // This uses two draws after the one for the tilt, three per soldier.
    return at((index + random() * 0.4 - 0.3) * 30 * size, y + random() * 10, man, size);
  };
  return repeat(count, soldier);
}

/**
 * Two sets of rock colours give the depth: the far peaks take the glow of the sky, the near ones
 * are almost black. Stone, roofs and banners use the backlit masonry throughout, so the pass
 * stands as a silhouette before the sun.
 */
function passAtDusk(): string {
  const far: RockColors = { body: ['#7A2020', '#9A3024', '#C8542C', '#F08A3C'], shade: '#5A1418', veins: '#F59A48' };
  const near: RockColors = { body: ['#220A12', '#300E16', '#44141A', '#5A1A1A'], shade: NIGHT, veins: '#A8442A' };
  const tower = bastion(30, 84, BACKLIT) + battlements(-29, 29, -84, 9, BACKLIT);
  const drifting = (x: number, y: number, scale: number) => at(x, y, cloud('#8A2420', '#E8803C'), scale);
  // Sky and sun, clouds, far and near mountains, the gate, then the host below. The ranks grow
  // from 0.8 to 1.6 and darken as they come nearer. The black band is opaque from about y 509 to
  // 681 and covers what reaches into it; the embers follow it and are the one thing that drifts
  // across.
  return [
    path(rect(0, 0, W, 520), blend(['#000000', '#3A0A14', '#A82A1E', '#F59A48'], [0.04, 0.3, 0.6, 0.88])),
    halo(320, 310, 290, '#FFB050', 0.75) + disc(320, 310, 138, lin(['#FFF0B8', '#FF9A3A'])),
    drifting(110, 190, 1.5) + drifting(520, 150, 1.2) + drifting(450, 250, 0.9),
    at(120, 480, mountain(200, 190, 3, far)) + at(520, 480, mountain(200, 170, 4, far)),
    at(10, 500, mountain(190, 290, 5, near)) + at(640, 500, mountain(200, 310, 8, near)),
    at(320, 496, rampart(250, 66, BACKLIT)) + at(320, 496, gateTower(BACKLIT), 1.2),
    repeat(2, (side) => at(130 + side * 380, 420, flag(BACKLIT.banner), [side ? 0.5 : -0.5, 0.5])),
    repeat(2, (side) => at(130 + side * 380, 496, tower)),
    path(rect(0, 700, W, H - 700), blend(['#000000', '#5A1210', '#C8501E'], [0.05, 0.4, 0.72])),
    host(950, 0.8, '#4A1010', 1) + host(1010, 1.15, '#26080A', 4) + host(1090, 1.6, NIGHT, 9),
    quietMiddle() + embers(0, 60, W, 1000, 50),
  ].join('');
}

/**
 * `count` is also the seed, so equal counts give the same pattern, stretched to the given field. A
 * change of count therefore moves all the stars and does not just add some.
 */
function stars(x: number, y: number, w: number, h: number, count: number): string {
  const random = seededRandom(count);
  return repeat(count, (index) => {
    // All three draws are made before the branch, so whether a star twinkles has no effect on the
    // places of the next ones.
    const [atX, atY, size] = [x + random() * w, y + random() * h, random()];
    // Indexes 0, 9, 18 and so on become twinkles: 19 of 170, 10 of 90. The rest are dots of radius
    // 0.7 to 1.9, and the larger ones are also the brighter.
    if (index % 9 === 0) return at(atX, atY, twinkle(5 + 6 * size, HUE.violet));
    return disc(atX, atY, 0.7 + 1.2 * size, '#F4E8FF', `fill-opacity="${(0.4 + 0.6 * size).toFixed(2)}"`);
  });
}

/** Arms of light that wind into 0,0. */
function whirl(radius: number): string {
  const arm = 'M0 0C30 -40 92 -16 84 46C96 -34 24 -58 0 0Z';
  // The arm is about 96 long, so radius / 96 makes the violet ones reach the edge, and / 140 keeps
  // the pale ones to some two thirds of it. Seven and five arms line up only at angle 0, which
  // keeps the swirl irregular.
  const arms = (count: number, size: number, color: string) =>
    repeat(count, (index) => at(0, 0, path(arm, fading(color, '0,.75 1,.05', ACROSS)), size, (index * 360) / count));
  return (
    glow(0, 0, radius, radius, '#6A2AD8', 0.9) +
    arms(7, radius / 96, '#9A5CFF') +
    arms(5, radius / 140, '#8CE4FF') +
    glow(0, 0, radius * 0.42, radius * 0.42, '#FFFFFF', 1)
  );
}

function passageOfTime(): string {
  const bank = (x: number, y: number, scale: number, body: string) => at(x, y, cloud(body, '#9A78E0'), scale);
  // The clouds come after the figure and get larger and lighter towards the foot, so the nearest
  // bank covers the one behind it. The dark band comes last here, with nothing laid over it.
  return [
    path(rect(0, 0, W, H), blend(['#000000', '#160A38', '#000000', '#2A1668'], [0, 0.26, 0.56, 1])),
    stars(0, 30, W, 1000, 170),
    at(320, 270, whirl(250)) + at(320, 270, trigramWheel(22, HUE.gold), 1.7),
    at(320, 280, figure('nan', 0, 70, 1, 'ani_walk', 2), 1.05, -28),
    bank(90, 950, 2.6, '#2E1A66') + bank(520, 930, 2.2, '#2E1A66') + bank(300, 1020, 3.2, '#3E2486'),
    bank(20, 1090, 3.4, '#4E30A0') + bank(560, 1080, 3.6, '#4E30A0'),
    quietMiddle(),
  ].join('');
}

/** A jagged tear through the sky, with other stars behind it. */
function tear(): string {
  const random = seededRandom(7);
  const STEPS = 22;
  // One edge of the tear, -1 for the upper and 1 for the lower, as 23 points from x -300 to 300
  // with some jitter.
  const lip = (side: number) =>
    Array.from({ length: STEPS + 1 }, (_, step): Point => {
      const along = (2 * step) / STEPS - 1;
      // The opening is widest near the middle and closes towards both ends. Even steps take 112
      // and odd ones 84, which makes the teeth: step 10 gives about 100, step 11 in the very
      // middle 84, before the random factor of 0.85 to 1.15.
      const gape = (1 - Math.abs(along)) ** 1.15 * (step % 2 ? 84 : 112);
      return [along * 300 + (random() - 0.5) * 16, side * gape * (0.85 + 0.3 * random()) + side * (step % 2 ? 0 : 7)];
    });
  // The lower lip is reversed so that the outline runs along the top to the right and back along
  // the bottom; without this the polygon would cross itself.
  const outline = polygon([...lip(-1), ...lip(1).reverse()]);
  // Stars fill a field of 600 by 220 around the centre and are then clipped, so they show only
  // through the tear. The rim is drawn outside the clip and keeps its full width.
  const beyond = path(outline, rad(['#5A28C8', '#1A0848', '#08021C'])) + stars(-300, -110, 600, 220, 90);
  const rim = line(outline, '#9A5CFF', 16, 0.3) + line(outline, '#C89CFF', 7) + line(outline, '#FFFFFF', 3);
  return glow(0, 0, 330, 160, '#B47CFF', 0.85) + clip(outline, beyond) + rim;
}

function bolts(time: number): string {
  // Turns the loop's time into a frame number; the 12 must match the one given to `looping` in the
  // export. Rounding absorbs small errors of the division.
  const frame = Math.round(time * 12);
  // Two frames of light, two of darkness: 0, 1, 4, 5, 8 and 9 have a bolt, the others are empty.
  if (frame % 4 > 1) return '';
  const side = frame === 4 || frame === 5 ? -1 : 1;
  // The frame also moves the bolt outwards and varies its shape. Frames 0 and 1 strike at 150 and
  // 159, frames 4 and 5 on the left at -186 and -195, frames 8 and 9 at 222 and 231; `side` turns
  // the tilt as well.
  return at(side * (150 + frame * 9), 330, lightning(310, 6, frame + 1, HUE.violet), 1, side * -12);
}

function beam(w: number, h: number): string {
  // `top` and `foot` are half widths. At 300 wide the outer shaft opens from 128 to 300; the two
  // narrower, paler ones are laid over it, so the light is strongest along the axis, and all fade
  // out at the foot.
  const shaft = (top: number, foot: number, color: string) =>
    path(`M${w / 2 - top} 0h${2 * top}L${w / 2 + foot} ${h}H${w / 2 - foot}Z`, fading(color, '0,.5 .8,.2 1,0'));
  return shaft(64, w / 2, '#B47CFF') + shaft(40, w / 3, '#C8E8FF') + shaft(16, w / 7, '#FFFFFF');
}

/** The band on which a general sweeps in: grey, to be tinted with his colour. */
function speedBand(w: number, h: number): string {
  const random = seededRandom(3);
  const outline = `M0 4L${w} 60V${h}H0Z`;
  // Streaks may start up to 140 left of the band, so some are already under way at its edge. They
  // tilt by 5 degrees, falling to the right like the upper edge, and the clip cuts what sticks
  // out.
  const streaks = repeat(46, () => {
    const [length, half] = [120 + random() * 260, 1 + random() * 3];
    const streak = path(`M0 0L${length} ${-half}V${half}Z`, fading('#FFFFFF', '0,0 .8,.8 1,0', ACROSS));
    return at(random() * w - 140, random() * h, streak, 1, 5);
  });
  // The white edge is drawn after the clip, which would otherwise leave only the lower half of its
  // stroke.
  return (
    clip(outline, path(outline, lin(['#F0F0F0', '#A0A0A0', '#282828'])) + streaks) + line(`M0 4L${w} 60`, '#FFFFFF', 7)
  );
}

/**
 * Sizes here and in the painters belong together: the whirl's radius of 148 leaves 2 on each side
 * of its 300 square. The vignette is clear up to 0.45 of its radius and reaches 0.7 at the rim;
 * being a mere gradient, it gets by with a density of 0.25.
 */
export default [
  picture('res/ui/xumu_hulaoguan.webp', CARD, passAtDusk),
  picture('res/ui/xumu_shikong.webp', CARD, passageOfTime),
  centred('xumu/title', [440, 110], () => word(0, 0, '三英战吕布', 80)),
  boxed('xumu/band', [W, 290], speedBand, SOFT),
  boxed(
    'xumu/vignette',
    [W, H],
    (w, h) =>
      path(
        rect(0, 0, w, h),
        rad(
          [
            [NIGHT, 0.45, 0],
            [NIGHT, 1, 0.7],
          ],
          [0.5, 0.52, 0.66],
        ),
      ),
    {
      bleed: 0,
      density: 0.25,
    },
  ),
  centred('xumu/tear', [680, 330], tear, { bleed: 0, density: 1.5 }),
  centred('xumu/whirl', [300, 300], () => whirl(148), SOFT),
  centred('xumu/wheel', [240, 240], () => trigramWheel(0, HUE.violet), { bleed: 0, density: 1.5 }),
  boxed('xumu/beam', [300, 480], beam, { bleed: 0, density: 0.5 }),
  looping('res/ani/effect_ui/xumu_shandian.ani', { ...centredOn(640, 340, 1), anchor: [320, 0] }, 12, 90, bolts),
];
