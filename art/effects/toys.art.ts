/*
 * Draws moving toys as functions of time: each takes the moment within its action, starting from
 * 0, and returns SVG text for that one frame. Pieces joined later are painted over earlier ones,
 * so the order inside each list decides what hides what. Parts are drawn around 0,0, and `at` then
 * moves, scales and turns them about that point. The list at the end ties each function to an
 * output path and a stage, and adds still pictures made from the same die and chests.
 */
import { inked } from '../base/materials';
import { circle, rect, roundRect, starOutline } from '../base/outlines';
import { INK } from '../base/palette';
import { at, clip, disc, lin, line, oval, repeat } from '../base/svg';
import { glow } from '../base/washes';
import { bothSides, detail } from '../icons/marks';
import { chest, die, treasureChest } from '../icons/money';
import { centred } from '../interface/declare';
import { animation } from '../outputs';
import { burst, contoured, HUE, needle, twinkle } from './elements';
import {
  act,
  action,
  centredOn,
  during,
  easeOut,
  faded,
  looping,
  overshoot,
  playedOnce,
  type Stage,
  scattered,
  sway,
  swell,
  TURN,
} from './motion';

// Things that the player taps, rolls or strikes.

const ui = (name: string) => `res/ani/effect_ui/${name}.ani`;

/** A hand in a red sleeve, whose fingertip is at 0,0. */
function hand(): string {
  const skin = lin(['#FFF0DC', '#FFD2A8', '#F0A878']);
  const outline =
    'M-8 6C-8 -4 8 -4 8 6V30C10 24 21 25 21 33C24 28 33 30 33 38C37 34 44 37 44 44V60C44 72 38 78 34 84H0C-8 74 -20 62 -26 50C-29 41 -18 37 -13 45L-8 52Z';
  // The gold cuff comes last because it spans y 80 to 91 and so covers both the end of the wrist
  // at 84 and the top of the sleeve at 88.
  return [
    inked(outline, skin, 6),
    line('M8 30V44M21 33V46M33 38V48', '#B8643C', 2.4),
    inked('M-6 88H40L45 108H-11Z', 'red', 6),
    inked(roundRect(-7, 80, 48, 11, 4), 'gold', 5),
  ].join('');
}

function tapping(time: number): string {
  // The hand drops ever faster until 0.3 (at 0.15 `lifted` is still 0.75), rests, and from 0.4
  // eases back to where it began, so that the loop closes. At 0 both offsets vanish and the
  // fingertip is exactly on the ripple's centre.
  const lifted = time < 0.3 ? 1 - during(time, 0, 0.3) ** 2 : easeOut(during(time, 0.4, 1));
  const ripple = (own: number) =>
    line(circle(0, 0, 12 + 40 * easeOut(own)), '#B86A0C', 8 - 5 * own) +
    line(circle(0, 0, 12 + 40 * easeOut(own)), '#FFF3B0', 5 - 4 * own);
  return (
    glow(0, 0, 30, 30, '#FFE08A') +
    act(time, 0.25, 1, ripple) +
    at(14 * lifted, 18 * lifted, hand(), 0.94 + 0.08 * lifted, -28)
  );
}

/** A mole in a yellow turban, standing on 0,0. */
function mole(struck: boolean): string {
  const eye = struck
    ? line('M-21 -62l10 5l-10 5', INK, 3)
    : disc(-15, -57, 4.6, INK) + disc(-16.4, -58.6, 1.6, '#FFFFFF');
  return [
    inked('M30 -82L54 -94L50 -78L60 -66L34 -72Z', 'gold', 4),
    inked('M-40 14C-46 -50 -36 -96 0 -96S46 -50 40 14Z', 'leather', 5),
    inked('M-37 -68C-32 -106 32 -106 37 -68Q0 -82 -37 -68Z', 'gold', 4),
    oval(0, -2, 25, 22, '#F8E0B8') + oval(0, -41, 20, 14, '#F8E0B8'),
    detail(rect(-6, -38, 12, 10), 'white') + line('M0 -46V-29M-12 -40Q-6 -35 0 -40Q6 -35 12 -40', INK, 1.8),
    inked('M-7 -50Q0 -55 7 -50Q4 -43 0 -43T-7 -50Z', 'peach', 3),
    bothSides(
      eye +
        line('M-20 -43l-14 -3M-20 -39l-13 3', INK, 1.4) +
        inked('M-34 -20C-24 -28 -12 -20 -16 -10C-22 -6 -32 -10 -34 -20Z', 'peach', 3),
    ),
  ].join('');
}

/** `out` runs from the empty hole (0) to the mole in full view (1). */
function molehill(out: number, drawing = mole(false)): string {
  // The lower edge bulges down to y 17 along the front rim of the hole, so the mole is cut off
  // there and not at a straight line. With `out` near 0 it is shifted down by about 118, which
  // puts even its turban below that edge.
  const opening = 'M-70 -130H70V0H50A50 17 0 0 1 -50 0H-70Z';
  const clod = (index: number) =>
    at((index - 3) * 18, 23 - (index - 3) ** 2 * 1.7, contoured('M-12 4C-12 -8 12 -8 12 4Q0 9 -12 4Z', HUE.earth));
  return [
    oval(0, 4, 66, 25, HUE.earth[1], `stroke="${HUE.earth[2]}" stroke-width="3"`),
    oval(0, 0, 50, 17, lin(['#140806', '#4A2814'])),
    out > 0 ? clip(opening, at(0, 116 * (1 - out) + 2, drawing)) : '',
    repeat(7, clod),
  ].join('');
}

function struckMole(time: number): string {
  const star = (index: number) => {
    // The stars stand a third of a turn apart, and one loop carries each of them to where the next
    // one started, so the repeat shows no jump.
    const angle = ((time + index) / 3) * TURN;
    return at(36 * Math.cos(angle), 9 * Math.sin(angle) - 96, contoured(starOutline(0, 0, 10), HUE.gold));
  };
  return molehill(1, at(0, 0, mole(true), [1.06, 0.86], 4 * sway(time))) + repeat(3, star);
}

/** The mallet comes down on 0,0. */
function strike(time: number): string {
  // Both halves meet at 1 when `time` is 0.4, the top of the swing. At 0 the mallet lies level:
  // its head, drawn from x -128 to -76, is moved by 102 and so lands centred on 0,0.
  const raised =
    time < 0.4 ? 0.6 + 0.4 * easeOut(time / 0.4) : 1 - during(time, 0.4, 0.6) + 0.2 * swell(during(time, 0.6, 1));
  const mallet =
    inked(rect(-100, -6, 104, 12), 'wood', 5) +
    inked(roundRect(-128, -36, 52, 72, 12), 'red', 5) +
    inked(rect(-129, -27, 54, 8) + rect(-129, 19, 54, 8), 'gold', 3);
  return (
    at(102, -34, mallet, 1, 56 * raised) +
    act(time, 0.55, 1.1, (own) => burst(44 * (1.2 - own), HUE.gold) + scattered(own, 9, 62, () => needle(20, HUE.gold)))
  );
}

function rollingDie(time: number): string {
  const height = 70 * Math.abs(Math.sin(time * TURN)) * (1 - time * 0.7);
  // Multiplying by 5 modulo 6 walks the faces backwards, as 1, 6, 5, 4, 3, 2, so a single step
  // never repeats a face and the number stays within 1 to 6. The two full turns leave the die
  // upright.
  return (
    glow(0, 40, 46, 13, INK, 0.6) + at(0, -height, die(1 + ((Math.round(time * 14) * 5) % 6)), 1.4, 720 * easeOut(time))
  );
}

function impatientChest(time: number): string {
  const hop = during(time, 0.1, 0.6);
  const glints = faded(swell(time), at(30, -28, twinkle(13, HUE.gold)) + at(-34, 8, twinkle(9, HUE.gold)));
  return glow(0, 0, 54, 54, '#FFD060', swell(time)) + at(0, -8 * swell(hop), chest(), 1.2, 9 * sway(hop * 2)) + glints;
}

/**
 * The mole's four actions share this stage, so the hole keeps its place when one follows another.
 */
const HOLE: Stage = { w: 150, h: 160, anchor: [75, 124], density: 1.5 };
const DICE_TABLE: Stage = { w: 130, h: 180, anchor: [65, 120], density: 1.25 };

export default [
  looping(ui('xiaoshouzhiyin'), { w: 180, h: 190, anchor: [58, 58], density: 1.5 }, 12, 65, tapping),
  looping(ui('baoxiang'), centredOn(110, 110), 12, 75, impatientChest),
  animation(ui('didong'), HOLE, {
    // Its first frame is the empty hole.
    ani1: action(HOLE, 6, 40, 'loop', (time) => molehill(time && overshoot(during(time, 0, 0.83)))),
    ani2: action(HOLE, 5, 40, 'once', (time) => molehill(1 - time ** 2)),
    ani3: action(HOLE, 6, 130, 'loop', (time) => molehill(0.98 + 0.02 * sway(time))),
    ani4: action(HOLE, 6, 80, 'loop', struckMole),
  }),
  playedOnce(ui('chuizidh'), { w: 220, h: 260, anchor: [76, 186], density: 1.25 }, 10, 45, strike),
  animation(ui('shaizi'), DICE_TABLE, { ani2: action(DICE_TABLE, 14, 55, 'once', rollingDie) }),
  ...[1, 2, 3, 4, 5, 6].map((face) =>
    centred(`eft_ui/shaizi${face}`, [80, 84], () => at(0, 0, die(face), 1.4), { bleed: 0, density: 1.5 }),
  ),
  centred('eft_ui/tflb_baoxiang', [100, 100], () => at(0, 0, chest(), 1.55), { bleed: 0 }),
  centred('eft_ui/tflb_baoxiang2', [100, 100], () => at(0, 0, treasureChest(), 1.55), { bleed: 0 }),
];
