/*
 * Draws three pictures, all 640 wide, that together make a tall tower: a storey that repeats
 * upwards, the foot below it and a long sky behind. The storey and the foot share one height, and
 * their upper and lower edges have to fit each other, so the numbers in the roof, the balcony and
 * the foot depend on one another. Right halves are mostly the left ones mirrored about the middle.
 */
import { gilt, halo } from '../base/light';
import { inked } from '../base/materials';
import { rect, roundRect } from '../base/outlines';
import { INK } from '../base/palette';
import { seededRandom } from '../base/random';
import { ACROSS, at, disc, lin, line, path, repeat, veil } from '../base/svg';
import { blend, fading } from '../base/washes';
import { lantern } from '../interface/motifs/pastimes';
import { picture } from '../outputs';
import { gateway, SANDSTONE, stonework, TRIM } from './buildings';
import { flag } from './camp';
import { MALACHITE, mountain } from './mountains';
import { bush, cloud, pine } from './nature';

// The tower of the trials: one storey that is stacked eighty times, its foot, and the sky that it climbs through.

const W = 640;
const MIDDLE = W / 2;
const STOREY = 262;
const SKY = 2000;
const HALL = { left: 78, right: 562, top: 60, floor: 238 };

function tiledRoof() {
  const eaves = 'M14 44C44 70 90 72 130 72H510C550 72 596 70 626 44';
  const outline = `${eaves}C580 46 556 30 544 0H96C84 30 60 46 14 44Z`;
  // Ribs fan out from the ridge to the eaves: the last has share 1 and runs from x 538 to 586,
  // ending at y 61. The eighth power keeps the lower ends almost level at 68 until close to the
  // corners, where they rise with the eaves.
  const ribs = repeat(27, (i) => {
    const share = (i - 13) / 13;
    return `M${MIDDLE + share * 218} 3Q${MIDDLE + share * 228} 40 ${MIDDLE + share * 266} ${68 - 7 * share ** 8}`;
  });
  const tileEnds = repeat(25, (i) => disc(MIDDLE + (i - 12) * 20.4, 71 - 3 * ((i - 12) / 12) ** 8, 4.2, TRIM));
  return [
    path(outline, lin(['#123E4A', '#2E7680', '#4FA2A2'])),
    line(ribs, '#0B2C36', 5, 0.45) + line(ribs, '#D8F4E4', 1.6, 0.4),
    line(outline, INK, 2.4, 0.8) + line(eaves, '#8A5418', 8) + line(eaves, TRIM, 4) + tileEnds,
  ].join('');
}

function hall() {
  const { left, right, top, floor } = HALL;
  const pillar = (x: number) =>
    path(rect(x - 11, top, 22, floor - top), lin(['#7A140E', '#E04A32', '#8A1A10'], ACROSS)) +
    inked(roundRect(x - 15, floor - 12, 30, 13, 3), 'gold', 1.6);
  // Eight doors, 56.3 apart from x 100, end at 540.1, which leaves about 11 px to the pillar on
  // either side.
  const door = (x: number) =>
    path(rect(x, top + 44, 46, 84), lin(['#FFE9A8', '#F0A84A'])) +
    line(
      repeat(4, (i) => `M${x + 5 + i * 12} ${top + 44}v84`) + repeat(7, (i) => `M${x} ${top + 50 + i * 12}h46`),
      '#9C3A1C',
      1.8,
      0.7,
    ) +
    line(rect(x, top + 44, 46, 84) + rect(x + 3, top + 136, 40, 30), '#D89A48', 2, 0.9);
  return [
    path(rect(left, top, right - left, floor - top), lin(['#4A100C', '#8E2618'])),
    repeat(8, (i) => door(left + 22 + i * 56.3)),
    path(rect(left, top + 14, right - left, 20), lin(['#1A609E', '#2A8E98'])),
    repeat(16, (i) => line(`M${left + 12 + i * 29.5} ${top + 29}v-10h16v10h-8v-5`, TRIM, 1.6, 0.9)),
    pillar(left) + pillar(right),
    path(rect(left - 11, top, right - left + 22, 50), fading('#120504', '0,.7 1,0')),
  ].join('');
}

/**
 * The underside narrows to x 88 to 552 at the bottom edge, where the roof of the storey below
 * begins with a ridge from 96 to 544. The slab is painted last and covers the feet of the railing.
 */
function balcony() {
  const { floor } = HALL;
  const rail = (x: number) => `M${x} ${floor - 26}h34M${x} ${floor - 13}h34M${x} ${floor}v-32M${x + 17} ${floor}v-26`;
  const railing = line(rail(36), '#5A100D', 7) + line(rail(36), '#D8402C', 4) + disc(36, floor - 34, 5, gilt());
  return [
    path(`M48 ${floor + 12}H592L552 ${STOREY}H88Z`, '#3A0B09'),
    railing + at(W, 0, railing, [-1, 1]),
    inked(roundRect(28, floor - 2, W - 56, 15, 3), lin(['#FFF6DC', '#D2B88C', '#8A6C50']), 2),
  ].join('');
}

const hangingLantern = (x: number) =>
  halo(x, 104, 44, '#FFC65A', 0.6) + line(`M${x} 56v26`, INK, 2) + at(x, 104, lantern(), 0.8);

/**
 * The roof comes last, because its eaves reach down to y 72 and must cover the top of the hall
 * (60) and the upper ends of the lantern cords (56).
 */
const storey = () => hall() + balcony() + hangingLantern(38) + hangingLantern(W - 38) + tiledRoof();

function foot() {
  const ground = 176;
  // Each step is 12 lower and 28 wider than the one above. The fourth ends at ground + 48, exactly
  // where the path starts.
  const steps = repeat(4, (i) =>
    inked(rect(250 - i * 14, ground + i * 12, 140 + i * 28, 12), lin(['#FFF6DC', '#C9B08A']), 1.2),
  );
  const side =
    at(92, ground + 8, flag(['#D8402C', '#7A1410']), [-0.9, 0.9]) +
    at(18, ground + 50, pine(['#1F6B4C', '#56AE82']), 1.1) +
    at(160, ground + 22, bush(['#1F6B4C', '#56AE82']), 1.2);
  return [
    path(rect(0, ground - 14, W, STOREY - ground + 14), blend(['#CFD890', '#8FB868', '#4A7A48'], [0, 0.4, 1])),
    at(MIDDLE, ground, stonework(`M-270 0L-236 ${-ground}H236L270 0Z`, 270, SANDSTONE)),
    path(rect(84, 0, 472, 40), fading('#120504', '0,.55 1,0')),
    veil(`M270 ${ground + 48}L230 ${STOREY}H410L370 ${ground + 48}Z`, '#F3E2BC', 0.8),
    at(MIDDLE, ground, gateway(SANDSTONE.joints), 2.1) + steps + side + at(W, 0, side, [-1, 1]),
  ].join('');
}

/** From the morning among the hills up to the stars. */
function sky() {
  // Stars and clouds draw from this one generator in turn, so another number of stars would also
  // move the clouds.
  const random = seededRandom(7);
  const [far, nearer, nearest] = MALACHITE;
  // The power of 1.5 crowds the stars towards the top: half of them lie above 0.354 × 800, about y
  // 283.
  const stars = repeat(110, () =>
    disc(random() * W, random() ** 1.5 * 800, 0.8 + random() * 1.4, '#FFF3D6', 'fill-opacity=".8"'),
  );
  // Clouds keep within 50 px of the left and right edges by turns, and those on the right are
  // mirrored by a negative width.
  const clouds = repeat(20, (i) => {
    const size = 1 + random() * 0.8;
    return at(i % 2 ? W - random() * 50 : random() * 50, 420 + i * 62, cloud('#FFF6E6', '#E8B890'), [
      i % 2 ? -size : size,
      size,
    ]);
  });
  const peaks = (y: number, h: number, seed: number, colors: typeof far) =>
    at(10, y, mountain(240, h, seed, colors)) + at(W - 6, y + 30, mountain(250, h * 1.1, seed + 1, colors));
  const colours = ['#170B36', '#43207A', '#C0608A', '#F6B072', '#8CCBD8', '#FBE9BE'];
  // The clouds lie between the far peaks and the nearer ones. The right-hand peak of the last pair
  // stands 30 lower than its partner, at 2000, the very bottom of the picture.
  return [
    path(rect(0, 0, W, SKY), blend(colours, [0, 0.18, 0.36, 0.48, 0.66, 0.9])) + stars,
    halo(590, 130, 110, '#FFF3D6', 0.5) + disc(590, 130, 42, '#FFF6DC'),
    peaks(1700, 330, 3, far) + clouds + peaks(1860, 300, 11, nearer) + peaks(SKY - 30, 240, 21, nearest),
  ].join('');
}

export default [
  picture('res/ui/ta_ceng.png', { w: W, h: STOREY, density: 1.5 }, storey),
  picture('res/ui/ta_jiao.png', { w: W, h: STOREY, density: 1.5 }, foot),
  picture('res/ui/ta_tian.png', { w: W, h: SKY, density: 1 }, sky),
];
