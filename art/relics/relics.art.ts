/*
 * Draws scenes, icons and lights as SVG strings. A scene takes its width and height and joins its
 * layers from back to front, so whatever comes later in the list covers what came before. Where a
 * scene is symmetrical, its left half is drawn with x = 0 as the middle, handed to `bothSides` and
 * moved to the real middle. The list at the end ties each drawing to its output name and size.
 */
import { gilt, halo } from '../base/light';
import { embossed, inked } from '../base/materials';
import { circle, rect, roundRect, starOutline } from '../base/outlines';
import { COLOR, INK, type Tones } from '../base/palette';
import { clouds } from '../base/patterns';
import { ACROSS, at, clip, disc, lin, line, oval, path, repeat, veil } from '../base/svg';
import { fading, glow } from '../base/washes';
import { dragonHead, groundWheel, HUE, trigramWheel, twinkle } from '../effects/elements';
import { faded } from '../effects/motion';
import { censer, crystals } from '../icons/curios';
import { HEAVENLY_BOOKS } from '../icons/items.art';
import { bothSides, glint, glyph } from '../icons/marks';
import { amber, teal } from '../icons/materials';
import { book } from '../icons/papers';
import { dais } from '../interface/blocks/grounds';
import { rays, sparkle } from '../interface/blocks/ornaments';
import { boxed, centred } from '../interface/declare';
import { framed } from '../interface/illustrations/bag.art';
import { lantern } from '../interface/motifs/pastimes';
import { embers } from '../interface/title/flames';
import type { Drawing } from '../outputs';
import { roof, SANDSTONE, storey } from '../scenery/buildings';
import { mountain, type RockColors } from '../scenery/mountains';
import { cloud } from '../scenery/nature';
import { painting } from '../scenery/silk';

// The library and the hall of the imperial seal; the grotto and the pavilion of the ancient treasures.

const SOFT = { bleed: 0, density: 1.5 };
const SPINES = ['#2E5A8C', '#8A2A1E', '#C9A060', '#2C6A52', '#5A3A7A', '#B0783A'];
const GLAZED: Tones = ['#5CC8A8', '#23877A', '#0E4648'];
const ROCKS: RockColors = { body: ['#2A7A8C', '#1E5E74', '#16485C', '#103444'], shade: '#081C30' };

const wall = (w: number, h: number, colors: readonly string[]) =>
  path(rect(0, 0, w, h), lin(colors)) + path(rect(0, 0, w, h), clouds(COLOR.gold, 0.13));

/** Darkens head and foot, for the words that stand there. */
const shades = (w: number, h: number, foot: number) =>
  veil(rect(0, 0, w, 84), fading('#120504', '0,.8 1,0'), 1) +
  veil(rect(0, h - foot, w, foot), fading('#120504', '0,0 .5,.72 1,.9'), 1);

/**
 * The shaft starts at `x`. Its gilded foot is 5 wider on either side and runs from h - 10 to h +
 * 6, so a column reaches a little below the height it is given.
 */
const column = (x: number, w: number, h: number) =>
  path(rect(x, 0, w, h), lin(['#5A0E0A', '#D2402E', '#6A120C'], ACROSS)) +
  inked(roundRect(x - 5, h - 10, w + 10, 16, 4), 'gold', 2);

/** Stacks of thread-bound books and the ends of scrolls, on four shelves. */
function bookcase() {
  // The seed sets the height of the stack: the shelves pass 1 to 4, which gives 4, 5, 3 and 4
  // volumes.
  const stack = (seed: number) =>
    repeat(3 + (seed % 3), (i) => {
      // The lowest volume rests on y = 0 and each next one lies 9 higher. The remainder shifts
      // them sideways by 0 to 4, so with seed 2 the offsets are 0, 2, 4, 1, 3.
      const volume = rect((i * seed) % 5, -9 * (i + 1), 38, 9);
      return path(volume, SPINES[(seed + i) % SPINES.length] ?? '') + line(volume, INK, 1.2);
    });
  // Three scrolls lie at x = 7, 21 and 35, and two more above the gaps at 14 and 28. With a radius
  // of 7, the lower ones just touch the board at y = 0.
  const scrolls = repeat(5, (i) => {
    const [x, y] = i < 3 ? [7 + i * 14, -7] : [14 + (i - 3) * 14, -19];
    return inked(circle(x, y, 7), 'silk', 1.4) + disc(x, y, 2.2, '#6A3A1C');
  });
  // Books and scrolls change sides on every other shelf. Both stand above y = 0, where the board
  // begins.
  const shelf = (row: number) =>
    at(row % 2 ? 52 : 6, 0, stack(row + 1)) + at(row % 2 ? 5 : 53, 0, scrolls) + inked(rect(0, 0, 100, 7), 'wood', 1.4);
  return (
    path(rect(0, 0, 100, 262), '#1E0E0A') +
    repeat(4, (row) => at(0, 62 + row * 64, shelf(row))) +
    inked(rect(98, -4, 9, 270), 'wood', 1.6)
  );
}

function study(w: number, h: number) {
  const middle = w / 2;
  const desk = 258;
  const moonWindow = circle(middle, 146, 104);
  // Multiplying and taking the remainder scatters the stars the same way at every run. At a width
  // of 428 they span x from 110 to 317, about the window's own 110 to 318, and the clip cuts those
  // in the corners.
  const stars = repeat(30, (i) => disc(110 + ((i * 67) % 208), 44 + ((i * 97) % 200), 0.7 + (i % 3) * 0.4, '#FFF6D8'));
  const sky = path(moonWindow, lin(['#10103A', '#2C3486', '#6A6AB4'])) + stars;
  // The bookcase is moved by -middle and then by middle, so its left edge lands on 0, at the edge
  // of the picture.
  return [
    wall(w, desk, ['#2C120A', '#5A2A14']) + at(middle, 0, bothSides(at(-middle, 0, bookcase()))),
    clip(moonWindow, sky + faded(0.5, at(middle, 146, trigramWheel(22.5, HUE.gold), 0.94))),
    line(moonWindow, INK, 10) + line(moonWindow, COLOR.bronze, 6) + halo(middle, 150, 170, '#FFD078', 0.45),
    at(0, desk + 10, wall(w, h - desk, ['#8A1A12', '#2C0A09'])) + inked(rect(-4, desk, w + 8, 12), 'gold', 2),
    at(middle, desk - 23, bothSides(at(-136, 0, censer(), 0.85))) + glow(middle, desk + 2, 80, 8, '#FFE9A8', 0.9),
    shades(w, h, 60),
  ].join('');
}

function throneHall(w: number, h: number) {
  const middle = w / 2;
  const ground = 430;
  // Each step is 20 lower and 30 wider on either side than the one before: half widths of 122, 152
  // and 182.
  const step = (i: number) => {
    const half = 122 + i * 30;
    return inked(rect(middle - half, ground - 6 + i * 20, 2 * half, 20), lin(['#F6ECD6', '#A89878']), 1.6);
  };
  // Starts at the top of the first step, 128 wide, and spreads to 300 at the foot of the picture,
  // which makes it seem to come nearer.
  const carpet = `M${middle - 64} ${ground - 6}H${middle + 64}L${middle + 150} ${h}H${middle - 150}Z`;
  // Only the outer edge follows the width. The folds have fixed places as far out as -240, so half
  // the width must stay above that.
  const curtain = `M${-middle} 0H0V10Q-130 18 -190 62Q-240 100 ${-middle} 104Z`;
  const side =
    column(-264, 34, ground + 24) + column(-150, 24, ground) + inked(curtain, lin(['#F0C050', '#A86414']), 2);
  // The dark veil lies over wall, columns and curtains but under the halo, so it dims the hall
  // without dimming the light.
  return [
    wall(w, ground, ['#240808', '#7A1C12']) + path(rect(0, ground, w, h - ground), lin(['#6A3018', '#1E0A08'])),
    at(middle, 0, bothSides(side)) + veil(rect(0, 0, w, ground), '#120504', 0.3),
    halo(middle, 270, 250, '#FFC65A', 0.62) + faded(0.55, at(middle, 266, trigramWheel(22.5, HUE.gold), 1.42)),
    repeat(3, step) + path(carpet, lin(['#C8281C', '#5A0E0A'])) + line(carpet, COLOR.gold, 2.5),
    dais(middle, ground - 18, 116) + embers(110, 110, 340, 300, 22) + shades(w, h, 190),
  ].join('');
}

function grotto(w: number, h: number) {
  const middle = w / 2;
  const peaks = at(-240, 290, mountain(230, 270, 4, ROCKS)) + at(-140, 300, mountain(170, 150, 9, ROCKS));
  const gems = at(-120, 272, crystals(teal()), 0.8) + at(-238, 306, crystals(amber()), 0.9);
  // The ground from y = 280 is painted after the peaks, which are placed at 290 and 300, and so
  // hides what reaches below its edge.
  return [
    path(rect(0, 0, w, h), lin(['#06162E', '#0E4260', '#2A8C94'])),
    repeat(40, (i) => disc((i * 211) % w, (i * 97) % 200, 0.7 + (i % 3) * 0.45, '#E6FBFF')),
    at(middle, 0, bothSides(peaks + at(-196, 84, cloud('#BFE8EC', '#4A8CA0'), 0.75))),
    halo(middle, 170, 200, '#9CF0E0', 0.55) + rays(middle, 170, 230, 18, 0.28),
    path(rect(0, 280, w, h - 280), lin(['#1A5462', '#06141E'])) + at(middle, 284, groundWheel(150, 22.5, HUE.jade)),
    at(middle, 0, bothSides(gems)) + dais(middle, 264, 92) + shades(w, h, 96),
    sparkle(190, 92, 8) + sparkle(378, 100, 10),
  ].join('');
}

/** The pavilion by night, under two roofs and on a carved base. Its shelves hide the wall between. */
function pavilion(w: number, h: number) {
  const eaves = 118;
  const base = h - 46;
  const hanging = at(96, 60, line('M0 -60V-20', INK, 2.4) + lantern(), 0.95);
  // One path holds all 24 brackets, each 20 wide at the top and 10 below. The last starts at 23 *
  // 24 + 1 = 553 and runs past a width of 564, so the row has no gap at the edge.
  const brackets = repeat(24, (i) => `M${i * 24 + 1} ${eaves + 3}h20l-5 7h-10Z`);
  // Eight panels at steps of 66 run from 20 to 540, which suits a width of 564 and does not follow
  // `w`.
  const panel = (i: number) => line(roundRect(20 + i * 66, base + 12, 58, 25, 5), COLOR.bronze, 2, 0.7);
  return [
    path(rect(0, 0, w, h), lin(['#101C44', '#33306A', '#3A0B09', '#240808'], [0, 0, 0, 0.6])),
    halo(w / 2, 66, 230, '#FFC65A', 0.6) + repeat(16, (i) => sparkle((i * 173) % w, 12 + ((i * 47) % 60), 2 + (i % 3))),
    at(w / 2, 62, storey(112, 20, 46, { ...SANDSTONE, roof: GLAZED })),
    at(w / 2, eaves, roof(240, 56, 36, GLAZED)),
    hanging + at(w, 0, hanging, [-1, 1]),
    inked(rect(0, eaves, w, 20), 'red', 2) + path(brackets, gilt()) + path(rect(0, eaves + 15, w, 4), gilt()),
    at(w / 2, 0, bothSides(at(0, eaves, column(-w / 2, 14, base - eaves)))),
    path(rect(0, base, w, h - base), lin(['#5A1A12', '#2A0A08'])) + path(rect(0, base, w, 5), gilt()),
    repeat(8, panel),
  ].join('');
}

function niche(w: number, h: number) {
  const ledge = 166;
  // The control point at y = -6 lies outside the picture, but the curve only rises halfway to it
  // from 22, to y = 8.
  const arch = `M8 ${ledge}V46Q8 24 30 22Q${w / 2} -6 ${w - 30} 22Q${w - 8} 24 ${w - 8} 46V${ledge}Z`;
  return [
    path(rect(0, 0, w, h), lin(['#8A2416', '#5A140C'])) + path(arch, lin(['#0A1428', '#1A3C54'])),
    line(arch, INK, 5) + line(arch, COLOR.gold, 2) + dais(w / 2, ledge - 16, 46),
    path(rect(0, ledge, w, h - ledge), lin(['#3A0F0A', '#1E0806'])) + path(rect(0, ledge, w, 5), gilt()),
    path(rect(0, h - 4, w, 4), gilt()),
  ].join('');
}

/**
 * The inner `at` lifts a twinkle onto the ring and the outer one turns it about the centre, 60
 * degrees further each time, large and small in turn.
 */
const ringOfLight = () =>
  halo(0, 0, 78, '#FFD878', 0.75) +
  line(circle(0, 0, 68), '#FFB23C', 7, 0.3) +
  line(circle(0, 0, 68), '#FFF3B8', 1.4) +
  repeat(6, (i) => at(0, 0, at(0, -68, twinkle(i % 2 ? 5 : 8, HUE.gold)), 1, i * 60));

/** A block of white jade with a mended corner, and the dragon that lies coiled on it. */
function imperialSeal(): string {
  const thin = 1.3;
  const spine = 'M8 -9C-4 -17 -27 -12 -23 -3S8 5 19 -1S23 -13 17 -15';
  // Strokes the same spine at several widths. Ink of 8.6 under gold of 6.4 leaves a rim of 1.1 on
  // either side; dashes and a thin bright line then go on top.
  const coil = (color: string, width: number, extra = '') =>
    path(spine, 'none', `stroke="${color}" stroke-width="${width}" ${extra}`);
  const words = [
    ['受', 4, 5],
    ['命', 4, 14.5],
    ['于', -5.5, 5],
    ['天', -5.5, 14.5],
  ] as const;
  // The gilded corner comes after the two faces it overlaps, and the dragon after the block it
  // lies on.
  return [
    inked('M14 3L27 -4V21L14 28Z', lin(['#C4E2D4', '#6FA28E']), thin),
    inked('M-27 3H14V28H-27Z', lin(['#FFFFFF', '#DFF3E7', '#A4CCBA']), thin),
    inked('M-27 3L-14 -4H27L14 3Z', lin(['#FFFFFF', '#C6E6D6']), thin),
    line(rect(-25, 5, 37, 21), '#6FA28E', 0.9, 0.7),
    inked('M14 21L19.5 18.2V25.2L14 28H7Z', 'gold', thin),
    at(-5.5, 0, inked(rect(-11, 5.2, 22, 20.4), 'red', thin)),
    words.map(([character, x, y]) => at(x - 5, y + 5, glyph(character, 0, 9.4, '#FFF3C0', 'none'))).join(''),
    coil(INK, 8.6, 'stroke-linecap="round"') + coil('#F0A72C', 6.4, 'stroke-linecap="round"'),
    coil('#A85E12', 6.4, 'stroke-dasharray=".8 2.2"') + coil('#FFE48A', 2, 'stroke-linecap="round"'),
    at(1, -17, dragonHead(HUE.gold), 0.58) + glint(-22, 10, 4),
  ].join('');
}

/** An icon as the centre of a scene. */
const large = (name: string, size: number, draw: Drawing) =>
  boxed(`yuxi/${name}`, [size, size], () => embossed(size / 2, size / 2, size * 0.9, draw()));

/**
 * Sizes stand both in the declaration and in the call of the scene, as 428 and 330 for the study,
 * and must be changed together. What `centred` takes is drawn around 0, 0: the halo of radius 78
 * fits within half of 160.
 */
export default [
  framed('yuxi_shuge', 330, () => study(428, 330), 428),
  framed('yuxi_dadian', 654, () => throneHall(560, 654)),
  framed('zhenbao_dongtian', 384, () => grotto(560, 384)),
  painting('res/ui/zhenbao_baoge.png', 564, 822, () => pavilion(564, 822)),
  ...HEAVENLY_BOOKS.map(({ code, cover, title }) => large(`ts_${code}`, 164, () => book(cover, title))),
  large('yuxi', 250, imperialSeal),
  boxed('zhenbaoge/kan', [134, 212], niche, { bleed: 0 }),
  centred('zhenbaoge/huan', [160, 160], ringOfLight, SOFT),
  centred('zhenbaoge/guang', [110, 170], () => glow(0, 0, 54, 84, '#FFF6D0', 0.9), SOFT),
  centred('zhenbaoge/xian', [12, 48], () => glow(0, 0, 6, 24, '#FFE08A', 1) + oval(0, 0, 1, 16, '#FFFDEB'), SOFT),
  centred(
    'zhenbaoge/xing',
    [32, 32],
    () => halo(0, 0, 12, '#FFE9A8') + path(starOutline(0, 0, 15, 4, 0.2), '#FFFDEB'),
    SOFT,
  ),
];
