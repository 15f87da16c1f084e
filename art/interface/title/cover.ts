/*
 * Composes the title picture as one SVG string, from the farthest layer to the nearest. Sky,
 * frontier, ground and army form the landscape, which gets a faint weave; the heroes and embers
 * are added above it. Many positions are written out for a stage 640 wide with its middle at 320,
 * although the outer areas use STAGE, so a new stage width means revising those numbers too.
 */
import { halo } from '../../base/light';
import { rect } from '../../base/outlines';
import { weave } from '../../base/patterns';
import { seededRandom } from '../../base/random';
import { at, disc, lin, line, path, repeat, veil } from '../../base/svg';
import { blend, fading, glow } from '../../base/washes';
import { bastion, battlements, gateTower, rampart, SANDSTONE } from '../../scenery/buildings';
import { flag } from '../../scenery/camp';
import { MALACHITE, mountain } from '../../scenery/mountains';
import { cloud, pine, stone, tuft } from '../../scenery/nature';
import { STAGE } from '../../scenery/strip';
import { figure, leaping } from '../persons';
import { embers, flame } from './flames';

const RED_CLOTH = ['#D8402C', '#7A1410'] as const;

function eveningSky(): string {
  // One beam rises from 0,0 and is repeated at turns from -88 to 88 degrees in steps of 22. The
  // sun's disc is painted afterwards and hides the point where the beams meet.
  const sunbeam = path('M0 0L-42 -420H42Z', fading('#FFE2A0', '0,0 .7,.34'));
  const drifting = (x: number, y: number, scale: number) => at(x, y, cloud('#F7A86A', '#FFE2A8'), scale);
  return [
    path(
      rect(0, 0, STAGE.w, 720),
      blend(['#2A1030', '#6E1C2A', '#C8442A', '#F59A48', '#FFE2A0'], [0, 0.2, 0.42, 0.62, 0.85]),
    ),
    halo(320, 470, 320, '#FFD27A', 0.8),
    at(
      320,
      470,
      repeat(9, (index) => at(0, 0, sunbeam, 1, (index - 4) * 22)),
    ),
    disc(320, 470, 128, lin(['#FFF6CF', '#FFC65A'])),
    drifting(70, 370, 1.1) + drifting(570, 335, 0.9) + drifting(470, 420, 0.6),
  ].join('');
}

/**
 * The tower stands on its own 0,0 and is scaled as a whole, smoke included. Smoke and fire come
 * before the masonry, so the battlements overlap the foot of the flame.
 */
function beaconTower(x: number, y: number, scale: number): string {
  const smoke = path(
    'M-8 -130C-30 -190 20 -220 4 -290 40 -330 70 -340 96 -380 84 -320 44 -300 44 -260 44 -200 14 -180 10 -130Z',
    fading('#3A1420', '0,0 .7,.42'),
  );
  const fire = glow(0, -120, 80, 80, '#FFB04A', 0.8) + flame(0, -92, 0.66, 5);
  return at(x, y, smoke + fire + bastion(34, 88, SANDSTONE) + battlements(-33, 33, -88, 10, SANDSTONE), scale);
}

/**
 * Hills and towers alternate from far to near, so nearer hills can cover the feet of the distant
 * towers. The flags stand at 178 and 462, both 142 from the middle, and the left one is mirrored.
 */
function frontier(): string {
  const [far, middle, near] = MALACHITE;
  return [
    at(170, 640, mountain(170, 170, 3, far)) + at(480, 640, mountain(170, 150, 4, far)),
    beaconTower(104, 500, 0.5) + beaconTower(548, 492, 0.56),
    at(96, 670, mountain(170, 204, 5, middle)) + at(556, 670, mountain(180, 214, 8, middle)),
    glow(320, 650, 420, 60, '#FFE2A8', 0.9),
    at(-20, 700, mountain(130, 170, 9, near)) + at(670, 700, mountain(130, 150, 6, near)),
    at(320, 700, rampart(330, 62, SANDSTONE)) + at(320, 700, gateTower(SANDSTONE), 1.05),
    repeat(2, (side) => at(178 + side * 284, 636, flag(RED_CLOTH), [side ? 0.5 : -0.5, 0.5])),
    beaconTower(34, 700, 1.3) + beaconTower(606, 700, 1.3),
  ].join('');
}

function foreground(): string {
  // The bright line below repeats the curve of the ground's upper edge, so the two must be changed
  // together.
  const ground = blend(['#E9BE7A', '#B9763E', '#5A2618', '#1E0A08'], [0, 0.2, 0.48, 0.85]);
  return [
    path(`M0 696Q320 684 640 696V${STAGE.h}H0Z`, ground) + line('M0 696Q320 684 640 696', '#FFE9B0', 2),
    glow(320, 770, 330, 80, '#FFE2A0', 0.55),
    at(-6, 760, pine(['#1C4A48', '#3E8A6E']), 0.8) + at(650, 756, pine(['#1C4A48', '#3E8A6E']), [-0.74, 0.74]),
    at(40, 820, stone(['#C9A07A', '#8A5E48', '#4E3028']), 1.3) + at(606, 826, stone(['#C9A07A', '#8A5E48', '#4E3028'])),
    at(84, 824, tuft('#6E6A3A'), 1.5) + at(566, 828, tuft('#6E6A3A'), 1.4),
  ].join('');
}

/** The army behind its generals, as shapes in the dust. */
function host(): string {
  // A new generator with a fixed seed is made on each call, so the crowd comes out the same. A
  // soldier takes three numbers in order, for spear tilt, x and y; another draw in between would
  // shift those that follow.
  const random = seededRandom(4);
  const rank = (y: number, color: string, scale: number) =>
    repeat(24, (index) => {
      const soldier =
        path(
          'M-17 30V-8Q-16 -17 -8 -19Q-13 -22 -16 -25Q-11 -27 -10 -33Q-8 -41 -1 -42L0 -51L1 -42Q8 -41 10 -33Q11 -27 16 -25Q13 -22 8 -19Q16 -17 17 -8V30Z',
          color,
        ) + at(15, 0, line('M0 20V-72', color, 2.4) + path('M-4 -70L0 -90L4 -70L0 -64Z', color), 1, random() * 14 - 7);
      // Steps of 28 put the last of the 24 soldiers between x 638 and 648, so the rank spans the
      // stage.
      return at(index * 28 + random() * 10 - 6, y + random() * 6, soldier, scale);
    });
  // The paler, smaller rank comes first, and the dust goes over both to veil their lower bodies.
  return (
    rank(690, '#B4623A', 0.7) +
    rank(712, '#7E3626', 0.9) +
    path(rect(0, 690, STAGE.w, 110), fading('#D9A262', '0,0 .36,1 .6,1 1,0'))
  );
}

function heroes(): string {
  // Negative scales turn the left pair towards the middle. The central figure comes last to stand
  // in front; above a scale of 1.5 figure would give it a thinner outline.
  return [
    leaping('guanyu', 190, 636, -1.24, 16) + leaping('lvbu', 458, 642, 1.24, -14),
    figure('zhugeliang', 118, 784, -1.08) + figure('diaochan', 526, 784, 1.08),
    figure('zhaoyun', 314, 792, 1.42),
  ].join('');
}

/** The picture behind the loading screen and the login: the top is left to the logo, the foot to the controls. */
export function cover(): string {
  const landscape = eveningSky() + frontier() + foreground() + host();
  // The weave is laid on before the heroes, so it dulls the landscape and leaves them crisp.
  return landscape + veil(rect(0, 0, STAGE.w, STAGE.h), weave(), 0.07) + heroes() + embers(0, 60, STAGE.w, 1000, 60);
}
