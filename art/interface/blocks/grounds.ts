import { raised, softShadow } from '../../base/light';
import { hollowRect, rect, roundRect } from '../../base/outlines';
import { BLACK_LACQUER, COLOR, ENAMEL, type Enamel, INK, LACQUER } from '../../base/palette';
import { clouds, fret, weave } from '../../base/patterns';
import { ACROSS, at, lin, line, oval, path, rad, ring, veil } from '../../base/svg';
import { blend, fading } from '../../base/washes';
import { fittings, ruyi, wire } from './ornaments';

// Panels and frames. Each fills the box from 0,0 to w,h.

/** The outline of the box, moved inward. */
export function inset(w: number, h: number, by: number, r: number): string {
  return hollowRect(by, by, w - 2 * by, h - 2 * by, r);
}

/** Lacquer box with bronze edges and a silk lining. Fret and weave would smear when stretched, so `woven` is for fixed sizes. */
export function board(w: number, h: number, woven = false): string {
  const lining = inset(w, h, 22, 9);
  const fretBand = at(4.5, 4.5, ring(inset(w - 9, h - 9, 0, 14), inset(w - 9, h - 9, 15, 10), fret(COLOR.gold, 0.3)));
  return [
    softShadow(hollowRect(4, 10, w - 8, h - 6, 14), 22),
    path(inset(w, h, -3, 15), INK),
    path(inset(w, h, 0, 14), lin(['#8A2219', '#5C120F', '#3D0B0B'])),
    woven ? fretBand : '',
    wire(0, 0, w, h, 14, 4.4),
    path(lining, lin(['#FBF0D6', '#F3E1BA'])),
    woven ? veil(lining, weave(), 0.24) : '',
    ...[2, 5, 8].map((depth) => line(inset(w, h, 22 + depth / 2, 8), '#7A4A1E', depth, 0.1)),
    wire(18.6, 18.6, w - 37.2, h - 37.2, 10, 3.6),
    fittings(w, h),
  ].join('');
}

/** Title plaque; its tips and its crest reach 34 beyond the box. */
export function plaque(w: number, h = 68): string {
  const middle = h / 2;
  const tips = `M-34 ${middle}L6 ${middle - 22}v44ZM${w + 34} ${middle}L${w - 6} ${middle - 22}v44Z`;
  return [
    softShadow(hollowRect(0, 6, w, h - 2, 14), 12, 0.5),
    raised(path(tips, '#C98A31', `stroke="${INK}" stroke-width="3" paint-order="stroke"`), 1.2, 2.6),
    path(inset(w, h, -3, 15), INK),
    path(inset(w, h, 0, 14), lin(['#B9352A', '#7E1812', '#4B0C0B'])),
    path(inset(w, h, 6, 11), clouds(COLOR.gold, 0.2)),
    raised(ring(inset(w, h, 0, 14), inset(w, h, 5, 12), '#E3AC4C'), 1, 2.6),
    ruyi(2, middle, 0.86, -90) + ruyi(w - 2, middle, 0.86, 90) + ruyi(w / 2, -3, 0.8),
  ].join('');
}

/** Silk card for rows and groups; `lit` when something waits in it. */
export function card(w: number, h: number, lit = false): string {
  return [
    veil(hollowRect(0, 2, w, h, 8), '#6B3F1A', 0.35),
    path(inset(w, h, 0, 8), lin(lit ? ['#FFF9E6', '#FBE7B4'] : ['#FFFAEC', '#F6E7C6'])),
    line(inset(w, h, 1, 8), lit ? '#D08A2A' : '#C39A61', 1.6),
    line(inset(w, h, 5, 6), '#C39A61', 1, 0.4),
  ].join('');
}

/** A card that can lie on the scene. */
export function framedCard(w: number, h: number): string {
  return softShadow(hollowRect(4, 8, w - 8, h - 6, 10), 12, 0.5) + card(w, h) + wire(0, 0, w, h, 8, 3);
}

/** Sunken field on silk. */
export function well(w: number, h: number): string {
  const face = path(inset(w, h, 0, 6), lin(['#D3B483', '#E3CA9B']));
  return face + line(inset(w, h, 0.8, 6), '#8F6434', 1.6, 0.7) + veil(rect(6, 1.5, w - 12, 3), '#7A4E22', 0.35);
}

/** Black lacquer for anything that lies on the scene. */
export function plate(w: number, h: number, { alpha = 0.92, r = 9, rim = true } = {}): string {
  const face = veil(inset(w, h, 0, r), lin(BLACK_LACQUER), alpha) + line(inset(w, h, 5, r - 2), COLOR.gold, 1, 0.2);
  return face + (rim ? wire(0, 0, w, h, r, 2.8) : '');
}

/** A plate of coloured enamel. */
export function enamelPlate(w: number, h: number, enamel: Enamel, r = 7): string {
  const { body, deep, lip } = ENAMEL[enamel];
  return path(inset(w, h, -1.5, r), INK) + path(inset(w, h, 0, r), lin([body, deep, lip])) + wire(0, 0, w, h, r, 2.4);
}

/** A band that fades out at both ends, between two golden lines. */
export function band(w: number, h: number, color = '#2A0D0A', alpha = 0.92): string {
  const ground = lin(
    [
      [color, 0, 0],
      [color, 0.22, alpha],
      [color, 0.78, alpha],
      [color, 1, 0],
    ],
    ACROSS,
  );
  const gold = lin(
    [
      ['#FFD87A', 0, 0],
      ['#FFE9A8', 0.5],
      ['#FFD87A', 1, 0],
    ],
    ACROSS,
  );
  return path(rect(0, 0, w, h), ground) + path(rect(0, 0, w, 2) + rect(0, h - 2, w, 2), gold);
}

/** Lacquer bar across the screen, with a bronze edge and a shadow on its open side. */
export function lacquerBar(w: number, h: number, edge: 'top' | 'bottom'): string {
  const whole = rect(-20, 0, w + 40, h);
  const trim = [
    path(
      rect(-20, 2, w + 40, 18),
      lin([
        [COLOR.shadow, 0, 0.5],
        [COLOR.shadow, 1, 0],
      ]),
    ),
    path(rect(-20, -3, w + 40, 6), lin(['#FFF0BE', COLOR.bronze, '#C48A34', '#6E3F10'])),
  ].join('');
  const placedTrim = edge === 'top' ? at(0, 0, trim, [1, -1]) : at(0, h, trim);
  return path(whole, lin(LACQUER)) + path(whole, clouds(COLOR.gold, 0.13)) + placedTrim;
}

/** The dark label that lets the light colours of names be read on silk. */
export function nameTag(w: number, h: number): string {
  return veil(roundRect(0, 0, w, h, 6), '#24100C', 0.88);
}

/** Lacquer dais for a standing figure, whose feet are at cx, cy. */
export function dais(cx: number, cy: number, r: number): string {
  const side = path('M-166 0V14A166 40 0 0 0 166 14V0Z', '#C98A31');
  const drawing = [
    oval(
      0,
      24,
      183,
      43,
      rad([
        [COLOR.shadow, 0.5, 0.62],
        [COLOR.shadow, 1, 0],
      ]),
    ),
    raised(side + oval(0, 0, 166, 36, '#EBB857'), 1.2, 3),
    oval(0, 0, 152, 30, lin(['#A3241A', '#5A100D'])),
    oval(0, 0, 152, 30, clouds('#FFD98A', 0.3)),
  ];
  return at(cx, cy - r * 0.03, drawing.join(''), r / 166);
}

const BROCADE = 10;

/** The sheet of a hanging scroll between borders of brocade. The rods at its ends shade it. */
export function scrollSheet(w: number, h: number, face: readonly string[]): string {
  const shade = (y: number, alphas: string) => path(rect(0, y, w, 22), fading(COLOR.shadow, alphas));
  return [
    path(rect(0, 0, w, h), lin(['#4B0C0B', '#8A2219', '#8A2219', '#4B0C0B'], ACROSS)),
    path(rect(BROCADE, 0, w - 2 * BROCADE, h), lin(face)),
    line(`M0 0V${h}M${w} 0V${h}`, INK, 2.4),
    line([3, BROCADE].map((x) => `M${x} 0V${h}M${w - x} 0V${h}`).join(''), COLOR.bronze, 1.6),
    shade(0, '0,.55 1,0') + shade(h - 22, '0,0 1,.55'),
  ].join('');
}

/** The rod at the head or the foot of a scroll: lacquer between bronze ends. */
export function scrollRod(w: number, h: number): string {
  const part = (x: number, height: number, length: number, tones: readonly string[]) =>
    path(
      roundRect(x, (h - height) / 2, length, height, 4),
      blend(tones, [0, 0.3, 0.6, 1]),
      `stroke="${INK}" stroke-width="3" paint-order="stroke"`,
    );
  const bronze = ['#8A5418', '#FFF0BE', COLOR.bronze, '#6E3F10'];
  const ends = [0, w - 12].map((x) => part(x, h * 0.6, 12, bronze));
  const collars = [12, w - 26].map((x) => part(x, h, 14, bronze));
  return ends.join('') + part(24, h - 4, w - 48, ['#5C120F', '#D0523C', '#8A2219', '#2C0A09']) + collars.join('');
}
