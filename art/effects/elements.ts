import { mix } from '../base/colours';
import { band, type Point, polygon, rotate, xy } from '../base/geometry';
import { text } from '../base/lettering';
import { circle, starOutline } from '../base/outlines';
import { INK, type Tones } from '../base/palette';
import { seededRandom } from '../base/random';
import { ACROSS, at, disc, lin, line, oval, path, repeat } from '../base/svg';
import { fading, glow } from '../base/washes';
import { sway } from './motion';

// What effects are made of. The ground of a battle is light, so each shape has a dark contour and a bright core.

export const HUE = {
  fire: ['#FFF3A0', '#FF8A24', '#B8260E'],
  gold: ['#FFFBDC', '#FFC42C', '#96480A'],
  blood: ['#FFD9C8', '#F2382C', '#7A0A14'],
  steel: ['#FFFFFF', '#6CC0FF', '#1A3E84'],
  ice: ['#FFFFFF', '#A6E6FF', '#2A78BC'],
  water: ['#E6FBFF', '#3FB2F0', '#124E9C'],
  jade: ['#EEFFE0', '#4FDC8A', '#0C6E48'],
  venom: ['#F0FF9C', '#8CCB2A', '#3A4E14'],
  violet: ['#FBEAFF', '#BC78FF', '#4A1A9C'],
  shadow: ['#D29CFF', '#5A2A8E', '#1A0830'],
  rose: ['#FFF0F4', '#FF8AB8', '#B02466'],
  earth: ['#DDB27C', '#94603C', '#38190E'],
  dust: ['#FFF8E6', '#E2CCA4', '#8E6E4C'],
} as const satisfies Record<string, Tones>;

export function contoured(outline: string, [, body, dark]: Tones, width = 3, fill: string = body): string {
  return path(outline, fill, `stroke="${dark}" stroke-width="${width}" stroke-linejoin="round" paint-order="stroke"`);
}

/** A stroke of light along a spine, widest where `halfWidths` say. */
export function streak(spine: string | readonly Point[], halfWidths: readonly number[], hue: Tones): string {
  const core = halfWidths.map((half) => half * 0.45);
  return contoured(band(spine, halfWidths), hue) + path(band(spine, core), hue[0]);
}

/** The path of a blade around 0,0 between two angles (0 is right, -90 up), thin where it began. */
export function crescent(radius: number, from: number, to: number, width: number, hue: Tones): string {
  const spine = Array.from({ length: 7 }, (_, index) => rotate([radius, 0], from + ((to - from) * index) / 6));
  const halfWidths = [0.02, 0.25, 0.55, 0.85, 1, 0.75, 0.03].map((share) => share * width);
  return streak(spine, halfWidths, hue);
}

/** A thin ray that points up from 0,0. */
export function needle(length: number, hue: Tones, half = 3): string {
  return contoured(`M0 0L${-half} ${-length * 0.65}L0 ${-length}L${half} ${-length * 0.65}Z`, hue, 2, hue[0]);
}

/** Nine points of uneven length; `waist` is how far the notches between them lie from the centre. */
function jagged(radius: number, waist: number, seed: number): string {
  const random = seededRandom(seed);
  const corner = (index: number) =>
    rotate([radius * (index % 2 ? waist : 0.6 + 0.4 * random()), 0], index * 20 + random() * 9);
  return polygon(Array.from({ length: 18 }, (_, index) => corner(index)));
}

export function burst(radius: number, hue: Tones, seed = 1): string {
  const outline = jagged(radius, 0.34, seed);
  return glow(0, 0, radius, radius, hue[1]) + contoured(outline, hue, 2.4) + at(0, 0, path(outline, hue[0]), 0.68);
}

/** Ink flung from a brush. Behind a flash it is the dark that the pale ground lacks. */
export function splash(radius: number, [, , dark]: Tones, seed = 1): string {
  const random = seededRandom(seed);
  const drop = (index: number) =>
    circle(
      ...rotate([radius * (0.8 + 0.25 * random()), 0], index * 51 + random() * 30),
      radius * (0.03 + 0.04 * random()),
    );
  return path(jagged(radius, 0.4, seed + 7) + repeat(7, drop), mix(dark, INK, 0.35), 'fill-opacity=".85"');
}

export function twinkle(radius: number, hue: Tones): string {
  return (
    glow(0, 0, radius, radius, hue[1]) + contoured(starOutline(0, 0, radius, 4, 0.26), [hue[0], hue[0], hue[1]], 2)
  );
}

/** Golden brush lettering without a bevel, which would be slow and dark in small moving frames. */
export function shout(words: string, size: number): string {
  const fill = lin(['#FFFDEB', '#FFE680', '#FFB23C']);
  return text(0, 0, words, size, { font: 'brush', fill, outline: '#5A1C08', outlineWidth: size * 0.17 });
}

/** A flame standing on 0,0; it flickers once as `time` goes from 0 to 1. */
export function flame(w: number, h: number, time: number, hue: Tones = HUE.fire): string {
  const [tip, left, right] = [sway(time) * 12, sway(time + 0.3) * 9, sway(time + 0.65) * 9];
  const tongues = [
    `M0 0C-34 0 -54 -14 -48 -36C-46 -44 -42 -48 ${-44 + tip / 2} ${-60 + left}C-34 -54 -28 -50 -24 -44`,
    `C-28 -66 -4 -72 ${tip} ${-100 - right / 2}C${14 + tip} -82 28 -70 24 -52`,
    `C30 -54 36 -60 ${38 + tip / 2} ${-70 + right}C48 -56 52 -44 50 -32C48 -12 30 0 0 0Z`,
  ].join('');
  const layers =
    contoured(tongues, hue, 5, lin([hue[2], hue[1], hue[1]])) +
    at(0, -2, path(tongues, lin([hue[1], hue[0]])), 0.72) +
    at(0, -3, path(tongues, hue[0]), [-0.42, 0.42]);
  return at(0, 0, layers, [w / 100, h / 100]);
}

/** Lightning from above down to 0,0. */
export function lightning(height: number, width: number, seed: number, hue: Tones): string {
  const random = seededRandom(seed);
  const spine = Array.from({ length: 8 }, (_, index): Point => {
    const x = index ? (index % 2 ? 1 : -1) * (5 + random() * 15) : 0;
    return [x, (-height * (index + (index ? random() * 0.5 - 0.5 : 0))) / 7];
  });
  const side = (half: number) => spine.map(([x, y], index): Point => [x + half * Math.min(1, (7 - index) / 2), y]);
  const outline = (half: number) => polygon([...side(half), ...side(-half).reverse()]);
  return contoured(outline(width), hue) + path(outline(width * 0.5), hue[0]);
}

/** A ring that lies on the ground. */
export function groundRing(radius: number, width: number, hue: Tones): string {
  const strand = (color: string, thickness: number) =>
    oval(0, 0, radius, radius * 0.34, 'none', `stroke="${color}" stroke-width="${thickness}"`);
  return strand(hue[2], width + 2) + strand(hue[1], width) + strand(hue[0], width * 0.4);
}

/** The eight trigrams between two rings, of radius 100; `turn` in degrees. */
export function trigramWheel(turn: number, hue: Tones): string {
  const trigram = (index: number) => {
    const bars = repeat(3, (bar) => {
      const y = -66 - bar * 10;
      return (index >> bar) & 1 ? `M-15 ${y}H15` : `M-15 ${y}H-5M5 ${y}H15`;
    });
    return at(0, 0, line(bars, hue[2], 7) + line(bars, hue[0], 4), 1, turn + index * 45);
  };
  const rings = circle(0, 0, 97) + circle(0, 0, 55);
  return glow(0, 0, 116, 116, hue[1], 0.7) + line(rings, hue[2], 6.4) + line(rings, hue[1], 4) + repeat(8, trigram);
}

/** The same lying on the ground. */
export const groundWheel = (radius: number, turn: number, hue: Tones) =>
  at(0, 0, trigramWheel(turn, hue), [radius / 100, radius / 270]);

/** A shaft of light that stands on 0,0 and fades upwards. */
export function pillar(half: number, height: number, hue: Tones): string {
  const shaft = (w: number, color: string) =>
    path(`M${-w} ${-height}V0A${w} ${w * 0.34} 0 0 0 ${w} 0V${-height}Z`, fading(color, '0,0 .55,.5 1,.75'));
  return shaft(half, hue[1]) + shaft(half * 0.62, hue[0]) + shaft(half * 0.25, '#FFFFFF');
}

/** A curled puff of smoke or dust, about 60 wide. */
export function puff(hue: Tones = HUE.dust): string {
  const outline =
    'M-20 16C-34 16 -34 -4 -22 -4C-24 -20 -4 -26 3 -15C12 -24 28 -16 24 -3C36 0 33 17 20 16C12 23 -12 23 -20 16Z';
  const curls = 'M-22 -4C-14 -5 -11 3 -16 6M3 -15C8 -8 4 0 -3 -2C-6 -3 -6 -7 -3 -8M24 -3C16 -3 14 6 19 8';
  return contoured(outline, hue, 2.6, lin([hue[0], hue[1]])) + line(curls, hue[2], 1.6, 0.7);
}

/** A crystal or a spike of rock standing on 0,0. */
export function shard(half: number, height: number, hue: Tones): string {
  const tip: Point = [half * 0.15, -height];
  const outline = polygon([
    [-half * 0.7, 0],
    [-half, -height * 0.62],
    tip,
    [half, -height * 0.55],
    [half * 0.7, 0],
    [0, 4],
  ]);
  const litSide = `M${-half * 0.7} 0L${-half} ${-height * 0.62}L${xy(tip)}L${-half * 0.1} ${-height * 0.55}L0 4Z`;
  return contoured(outline, hue, 3, lin([hue[1], hue[1], hue[2]])) + path(litSide, lin([hue[0], hue[1]]));
}

export function boulder(hue: Tones = HUE.earth): string {
  return (
    contoured('M-16 -9L-5 -18L11 -15L19 -2L14 14L-4 18L-18 8Z', hue, 3.4) +
    path('M-16 -9L-5 -18L11 -15L4 -4L-9 -1Z', hue[0]) +
    path('M19 -2L14 14L-4 18L6 6Z', hue[2], 'fill-opacity=".45"')
  );
}

export const petal = (hue: Tones) =>
  contoured('M0 8C-9 2 -7 -7 -2 -9L0 -6L2 -9C7 -7 9 2 0 8Z', hue, 1.8, lin([hue[0], hue[1]]));

export const droplet = (hue: Tones) =>
  contoured('M0 -9C3 -3 6 0 6 3A6 6 0 0 1 -6 3C-6 0 -3 -3 0 -9Z', hue, 2) + disc(-2, 2, 2, hue[0]);

export const bubble = (hue: Tones) => contoured(circle(0, 0, 7), hue, 2) + disc(-2.4, -2.4, 2.4, hue[0]);

export const leaf = (hue: Tones) =>
  contoured('M0 10C-10 4 -8 -6 0 -12C8 -6 10 4 0 10Z', hue, 2) + line('M0 8V-7', hue[0], 1.6);

/** The arrow of a gain, about 32 x 40; turned over, that of a loss. */
export function upArrow(hue: Tones): string {
  const outline = 'M0 -20L16 0H7V19H-7V0H-16Z';
  return contoured(outline, hue, 3.4, lin([hue[0], hue[1], hue[1]])) + line('M-9 -3L0 -14', '#FFFFFF', 2, 0.8);
}

/** An arrow that points up, its tip at 0,0. */
export function arrow(length: number, feathers: string): string {
  const edge = 'stroke="#200D0E" stroke-width="2.4" stroke-linejoin="round" paint-order="stroke"';
  return [
    path(`M-1.4 10h2.8V${length}h-2.8Z`, '#D9A45E', edge),
    path(`M0 ${length - 17}l5.6 6v11l-5.6 -5l-5.6 5v-11Z`, feathers, edge),
    path('M0 0L5.4 15L0 12L-5.4 15Z', lin(['#FFFFFF', '#9DB4C6'], ACROSS), edge),
  ].join('');
}

/** A dragon's head that faces left, about 64 wide. */
export function dragonHead(hue: Tones): string {
  const horn = (spine: string) => contoured(band(spine, [3.2, 2.6, 0.8]), HUE.gold, 2.4);
  const skull =
    'M22 -6C18 -17 6 -19 -4 -13C-10 -10 -16 -10 -21 -15C-28 -15 -31 -6 -26 -1C-18 1 -10 0 -3 4L-21 11C-21 16 -16 18 -10 16C0 14 8 18 16 13C22 9 24 0 22 -6Z';
  return [
    contoured('M10 -14L30 -16L24 -7L36 -2L25 3L32 14L19 12L18 25L8 16L-2 27L-5 14Z', hue, 2.6, hue[0]),
    horn('2,-14 6,-24 16,-32') + horn('9,-12 18,-22 31,-26'),
    path('M-24 0L0 2L-19 12Z', '#B8261E'),
    path('M-23 0l2 6l3 -5l3 5l2 -5ZM-19 11l1 -5l4 3Z', '#FFFFFF'),
    contoured(skull, hue, 3, lin([hue[0], hue[1], hue[1]])),
    contoured('M-4 -7L9 -11C9 -4 3 -2 -4 -7Z', hue, 2, '#FFF6C8') + disc(3, -7, 2, hue[2]) + disc(-24, -9, 1.5, hue[2]),
    line('M-19 -5C-8 -1 2 8 12 3', hue[2], 1.6) + line('M-26 -5C-36 -2 -30 10 -34 18', HUE.gold[1], 2),
  ].join('');
}

/** A lotus seen from the side, standing on 0,0; `open` runs from bud (0) to blossom (1). */
export function lotus(open: number, hue: Tones): string {
  const blade = contoured('M0 0C-18 -12 -14 -34 0 -48C14 -34 18 -12 0 0Z', hue, 2.4, lin([hue[1], hue[0]]));
  return [-78, 78, -50, 50, -24, 24, 0].map((angle) => at(0, 0, blade, 1, angle * open)).join('');
}
