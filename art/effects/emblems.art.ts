/*
 * Turns a moment between 0 and 1 into banners for victory, defeat and a finished challenge, a
 * looping sign of two clashing swords, and one still picture of blades over a flame. A table of
 * looks feeds one shared drawing routine, and the export binds each look to a path, a frame count
 * and a pace. Nothing is kept between frames, so a frame depends on its moment and its look alone.
 */
import { type Metal, word } from '../base/lettering';
import { inked } from '../base/materials';
import { at, clip, lin, line, repeat } from '../base/svg';
import { glow } from '../base/washes';
import { bothSides } from '../icons/marks';
import { spear, sword } from '../icons/weapons';
import { rays } from '../interface/blocks/ornaments';
import { centred } from '../interface/declare';
import { flag } from '../scenery/camp';
import { burst, flame, HUE, needle, puff, twinkle } from './elements';
import { act, centredOn, during, easeOut, faded, looping, overshoot, playedOnce, scattered, sway } from './motion';

interface Emblem {
  words: string;
  metal: Metal;
  cloth: readonly [light: string, dark: string];
  trim: string;
  beaten?: boolean;
}

const blade = () => sword('steel', 'winged', 'gold', 'red');

function ribbon({ cloth, trim }: Emblem): string {
  const tail = inked('M-130 -8H-206L-186 22L-210 52H-130Z', cloth[1], 5) + line('M-190 0H-140M-194 44H-140', trim, 2);
  const front = 'M-160 -26Q0 -52 160 -26V42Q0 16 -160 42Z';
  return bothSides(tail) + inked(front, lin(cloth), 5) + line('M-158 -18Q0 -44 158 -18M-158 34Q0 8 158 34', trim, 3);
}

/** Banners unfurl behind crossed swords, and the word is stamped on. The last frame stays on the screen. */
function emblem(look: Emblem, time: number): string {
  // Climbs from 0 to about 1.1 near time 0.29 and is back at 1 by 0.5, so arms and ribbon swing
  // slightly too wide before they rest.
  const spread = overshoot(during(time, 0, 0.5));
  const stamp = during(time, 0.25, 0.55);
  const lean = look.beaten ? 1.3 : 1;
  // The clip's jagged upper edge, between y -12 and -22, cuts off the top of the blade, which
  // leaves a broken sword.
  const weapon = look.beaten ? clip('M-24 44V-14L-4 -12L0 -20L3 -13L24 -22V44Z', blade()) : blade();
  const arms = bothSides(
    at(56, 30, flag(look.cloth), 1.05, 24 * lean * spread) + at(40 * spread, -46, weapon, 2.2, 27 * spread),
  );
  const size = look.words.length > 2 ? 72 : 112;
  // Joined in painting order: backdrop, arms, ribbon, word, sparks. The sparks' act yields nothing
  // at time 1, so the frame that stays shows the settled banner without them.
  return [
    look.beaten
      ? glow(0, 0, 230, 140, '#1C2A44', 0.7 * spread)
      : at(0, 0, rays(0, 0, 150, 18, 0.8), [1.55 * easeOut(time), easeOut(time)]),
    look.beaten ? '' : at(0, -44, spear('red', 'red'), 2.3 * spread),
    arms,
    at(0, 46, ribbon(look), [spread, 1]),
    faded(
      stamp * 1.6,
      at(
        0,
        30,
        word(0, 0, look.words, size, { metal: look.metal }),
        1.7 - 0.7 * stamp ** 2,
        look.beaten ? -5 * during(time, 0.7, 0.9) : 0,
      ),
    ),
    act(time, 0.5, 1, (own) =>
      at(
        0,
        20,
        scattered(own, 12, 125, () => (look.beaten ? at(0, 0, puff(), 0.7) : twinkle(22, HUE.gold))),
        [1.7, 1],
      ),
    ),
  ].join('');
}

const EMBLEMS: Record<string, Emblem> = {
  win: { words: '胜利', metal: 'gold', cloth: ['#E0452E', '#8A1612'], trim: '#F4CE74' },
  lose: { words: '失败', metal: 'silver', cloth: ['#66748C', '#2E3850'], trim: '#B4C0CE', beaten: true },
  tiaozhanjieshu: { words: '挑战结束', metal: 'gold', cloth: ['#3A86B4', '#143E6A'], trim: '#F4CE74' },
};

/** Two swords draw back and meet: there is fighting here. */
function clash(time: number): string {
  // Drawn fully apart at 0.5, together again by 0.62, then 0 until the end. That equals the value
  // at time 0, so the swords do not jump when the loop restarts.
  const apart = time < 0.5 ? easeOut(time * 2) : 1 - during(time, 0.5, 0.62);
  const swords = bothSides(at(-29 - 4 * apart, 32, at(0, -30, blade()), 1.1, 40 - 40 * apart));
  const sparks = act(time, 0.58, 1.05, (own) =>
    at(0, -4, burst(17 * (1.2 - own), HUE.gold) + scattered(own, 8, 40, () => needle(14, HUE.gold))),
  );
  return faded(0.9, at(0, 40, flame(62, 76 + 5 * sway(time * 2), time * 2))) + swords + sparks;
}

export default [
  ...Object.entries(EMBLEMS).map(([name, look]) =>
    playedOnce(`res/ani/effect_ui/${name}.ani`, { ...centredOn(510, 330, 1.25), oversample: 1.6 }, 9, 65, (time) =>
      emblem(look, time),
    ),
  ),
  looping('res/ani/effect_ui/zhengzhan.ani', centredOn(120, 120), 12, 65, clash),
  centred(
    'eft_ui/bmxz01',
    [44, 44],
    () => at(0, 20, flame(36, 42, 0.2)) + repeat(2, (side) => at(0, 2, blade(), 0.56, side ? 42 : -42)),
    { bleed: 2 },
  ),
];
