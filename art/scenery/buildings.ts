/*
 * Draws walls, roofs and houses as SVG strings in which up is negative y. Larger buildings are
 * concatenated from smaller parts, so whatever comes later in a string covers what came before.
 * Stonework and battlements make a rampart, a roof finishes each storey, and the gate tower stacks
 * two storeys on a bastion. Colours mostly travel down in a `Masonry`, while the cottage, bridge
 * and junk carry their own.
 */
import { mix } from '../base/colours';
import { rect } from '../base/outlines';
import type { Tones } from '../base/palette';
import { at, clip, lin, line, path, repeat, veil } from '../base/svg';
import { SNOW } from './nature';

// Walls and houses, each standing on 0,0.

/** What a place builds with. */
export interface Masonry {
  /**
   * Light, body and dark, in that order: the first two grade the face, the third shades a
   * bastion's right side and colours the ledge under the merlons.
   */
  stone: Tones;
  joints: string;
  roof: Tones;
  hall: readonly [top: string, bottom: string];
  banner: readonly [light: string, dark: string];
  snowy?: boolean;
}

export const SANDSTONE: Masonry = {
  stone: ['#E0C396', '#BD9564', '#8E6A44'],
  joints: '#5A3C26',
  roof: ['#3F8A90', '#235E68', '#123E4A'],
  hall: ['#6A1810', '#B23624'],
  banner: ['#D8402C', '#8A1A14'],
};

export const THATCH: Tones = ['#D8B06A', '#A87C40', '#6A4424'];
export const TRIM = '#F4CE74';

/** A roof with upturned eaves, `w` to either side. */
export function roof(w: number, h: number, eaves: number, tiles: Tones, snowy = false): string {
  // Runs from the right eave back to the left without a starting point of its own, so it can both
  // close the outline and serve as the gilt trim. At h 30 it sags to about 3 below 0 in the
  // middle.
  const edge = `C${w * 0.8} ${h * 0.16} ${-w * 0.8} ${h * 0.16} ${-w - eaves} -2`;
  const leftSlope = `C${-w * 0.8} ${-h * 0.25} ${-w * 0.62} ${-h * 0.6} ${-w * 0.58} ${-h}`;
  const rightSlope = `C${w * 0.62} ${-h * 0.6} ${w * 0.8} ${-h * 0.25} ${w + eaves} -2`;
  const outline = `M${-w - eaves} -2${leftSlope}H${w * 0.58}${rightSlope}${edge}Z`;
  const ribs = repeat(9, (index) => {
    const x = ((index - 4) / 4) * w;
    return `M${x * 0.52} ${2 - h}Q${x * 0.62} ${-h * 0.4} ${x * 0.92} ${h * 0.02}`;
  });
  // Drawn for a roof of 100 by 100, then scaled to the real `w` and `h`.
  const snow = 'M-90 -20C-72 -44 -62 -70 -60 -108H60C62 -70 72 -44 90 -20C60 -50 30 -30 0 -52C-30 -30 -60 -50 -90 -20Z';
  const finial = `M${-w * 0.58 - 3} ${-h - 5}l3 5H${w * 0.58}l3 -5`;
  return [
    path(outline, lin(tiles)),
    line(ribs, '#D8F4E4', 1.6, 0.32),
    snowy ? at(0, 0, path(snow, SNOW), [w / 100, h / 100]) : '',
    line(finial, TRIM, 3.6),
    line(`M${w + eaves} -2${edge}`, TRIM, 2.4),
  ].join('');
}

/** One storey of red timber with gilt posts, and its roof. */
export function storey(w: number, h: number, roofHeight: number, masonry: Masonry): string {
  // One bay for about every 12 of `w`, and one post more than bays: w 40 gives 3 bays and 4 posts,
  // 23.2 apart. Below 6 the count rounds to 0 and the post positions become NaN.
  const bays = Math.round(w / 12);
  const posts = repeat(bays + 1, (index) => rect(-w * 0.87 + (index * w * 1.74) / bays - 2, -h, 4, h));
  return [
    path(rect(-w, -h, 2 * w, h), lin(masonry.hall)),
    path(posts, '#F0B95A'),
    at(0, 2 - h, roof(w + 19, roofHeight, 15, masonry.roof, masonry.snowy)),
  ].join('');
}

/** Blocks of stone that fill an outline, which must lie within `reach` of 0,0 and above it. */
export function stonework(outline: string, reach: number, { stone, joints }: Masonry): string {
  // Eleven courses of 13 reach 143 up; a higher wall stays without joints beyond that. Odd courses
  // shift by 14, half a block, so that uprights don't line up.
  const courses = repeat(11, (course) => {
    const y = -13 * course;
    const uprights = repeat(Math.ceil(reach / 14), (block) => `M${block * 28 - reach + (course % 2) * 14} ${y}v-13`);
    return `M${-reach} ${y}H${reach}${uprights}`;
  });
  const face = lin([mix(stone[0], '#FFFFFF', 0.2), stone[0], stone[1]]);
  // The outline is stroked outside the clip, which would otherwise cut away the outer half of the
  // stroke.
  return path(outline, face) + clip(outline, line(courses, joints, 1.2, 0.28)) + line(outline, joints, 1.6, 0.6);
}

/** Merlons on a ledge from `left` to `right`, standing on y. */
export function battlements(left: number, right: number, y: number, size: number, masonry: Masonry): string {
  // Merlons and gaps are both `size` wide, so the row ends flush only when the ledge holds an odd
  // number of them. From -22 to 22 at 6.3 there is room for about 7, which gives 4 merlons ending
  // at 22.1.
  const count = Math.ceil((right - left) / size / 2);
  const merlons = (top: number, height: number) => repeat(count, (i) => rect(left + i * size * 2, top, size, height));
  return [
    path(merlons(y - size * 0.9, size * 0.9), masonry.stone[0], `stroke="${masonry.joints}" stroke-opacity=".5"`),
    path(rect(left - 2, y - 1, right - left + 4, 5), masonry.stone[2]),
    masonry.snowy ? path(merlons(y - size * 0.9 - 2, 4) + rect(left - 2, y - 2, right - left + 4, 3), SNOW) : '',
  ].join('');
}

/** A stretch of wall `w` to either side. */
export function rampart(w: number, h: number, masonry: Masonry, merlon = 10): string {
  return stonework(rect(-w, -h, 2 * w, h), w, masonry) + battlements(-w, w, -h, merlon, masonry);
}

/** A tower's foot: wider below than above, shaded on the right. */
export function bastion(w: number, h: number, masonry: Masonry): string {
  // Each side leans in by 0.12 of the height. `frozenPass` repeats this factor to fit its icicles,
  // so the two must change together.
  const top = w - h * 0.12;
  return (
    stonework(`M${-w} 0L${-top} ${-h}H${top}L${w} 0Z`, w, masonry) +
    veil(`M${w * 0.36} 0V${-h}H${top}L${w} 0Z`, masonry.stone[2], 0.35)
  );
}

export function gateway(frame: string): string {
  const arch = 'M-27 0V-36A27 27 0 0 1 27 -36V0';
  // Even indices go on the left leaf and odd ones on the right, in rows at -30, -18 and -6.
  const studs = repeat(6, (index) => `M${index % 2 ? 9 : -15} ${-30 + Math.floor(index / 2) * 12}h6`);
  return [
    path(`${arch}Z`, frame),
    path('M-20 0V-35A20 20 0 0 1 20 -35V0Z', lin(['#A3301F', '#5A140E'])),
    line(`M0 -54V0${arch}`, TRIM, 2),
    line(studs, TRIM, 3, 0.7),
  ].join('');
}

/** A gate under two roofs, 226 high. */
export function gateTower(masonry: Masonry): string {
  // The upper storey is painted before the lower one because it stands on that one's ridge: -101 -
  // 31 - 34 = -166. Its foot is then covered by the lower roof.
  return [
    bastion(92, 92, masonry),
    gateway(masonry.joints),
    path(rect(-82, -101, 164, 9), '#9C2C1E'),
    at(0, -166, storey(40, 22, 38, masonry)),
    at(0, -101, storey(62, 33, 34, masonry)),
  ].join('');
}

export function pavilion(masonry: Masonry): string {
  return storey(28, 28, 34, masonry);
}

export function cottage(): string {
  return [
    path(rect(-44, -30, 88, 30), '#F3E2BC'),
    path(rect(14, -30, 30, 30), '#D2B488'),
    path(rect(-8, -20, 16, 20), '#7A3A24'),
    at(0, -28, roof(50, 30, 10, THATCH)),
  ].join('');
}

export function bridge(): string {
  // Carries on the deck's outline from its right foot to its left, cutting out two small arches
  // and the large one between them.
  const piers =
    'H92C84 -12 74 -20 60 -20S36 -12 30 0H22C22 -50 -22 -50 -22 0H-30C-36 -12 -46 -20 -60 -20S-84 -12 -92 0Z';
  // The squared offset bends the row along the handrail: -71 in the middle, -44.9 at x 84.
  const balusters = repeat(7, (index) => `M${(index - 3) * 28} ${-71 + (index - 3) ** 2 * 2.9}v12`);
  return [
    path(`M-118 0C-112 -40 -60 -62 0 -62S112 -40 118 0${piers}`, lin(['#E8D6B0', '#B49A74'])),
    line('M-112 -22C-84 -58 -40 -72 0 -72S84 -58 112 -22', '#C8473A', 4),
    line(balusters, '#C8473A', 3),
  ].join('');
}

export function junk(): string {
  return [
    path('M-34 -4H34C28 8 -26 8 -34 -4Z', '#7A3E26'),
    line('M0 -4V-58', '#5A3A2A', 3),
    path('M3 -56C26 -50 30 -26 26 -8H3Z', lin(['#FFF6DC', '#E2B98A'])),
    line('M3 -42H24M3 -26H28', '#B98A5A', 1.6),
  ].join('');
}
