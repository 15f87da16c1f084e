import { text } from '../../base/lettering';
import { raised, softShadow } from '../../base/light';
import { hollowRect, roundRect } from '../../base/outlines';
import { COLOR, ENAMEL, type Enamel, INK } from '../../base/palette';
import { clouds } from '../../base/patterns';
import { at, lin, line, path, ring, veil } from '../../base/svg';
import { inset } from './grounds';

// Each fills the box from 0,0 to w,h.

function enamelBody(enamel: Enamel): string {
  const { light, body, deep } = ENAMEL[enamel];
  return lin([
    [light, 0],
    [body, 0.43],
    [deep, 1],
  ]);
}

/** Words belong on a button only where it is part of a larger picture. */
export function button(w: number, h: number, enamel: Enamel, words = ''): string {
  const { light, lip, outline } = ENAMEL[enamel];
  const r = Math.min(10, h * 0.18);
  const size = h * 0.46;
  const lettering = {
    font: 'serif',
    fill: '#FFF9E8',
    outline,
    outlineWidth: size * 0.2,
    spacing: size * 0.06,
  } as const;
  return [
    softShadow(hollowRect(1, 7, w - 2, h, r), 7, 0.45),
    path(hollowRect(-2, -2, w + 4, h + 7, r + 1), INK),
    path(hollowRect(0, 4, w, h - 1, r), lip),
    path(inset(w, h, 0, r), enamelBody(enamel)),
    path(
      hollowRect(5, 4, w - 10, h * 0.42, r * 0.7),
      lin([
        ['#fff', 0, 0.42],
        ['#fff', 1, 0.05],
      ]),
    ),
    line(`M${r + 6} ${h - 5}H${w - r - 6}`, light, 2, 0.55),
    raised(ring(inset(w, h, 0, r), inset(w, h, 3, r - 1), enamel === 'grey' ? '#B3A998' : '#E8B455'), 0.7, 2.2),
    words && text(w / 2, h / 2 - 0.5, words, size, lettering),
  ].join('');
}

/** Tab on the upper edge of a silk field. */
export function tab(w: number, h: number, selected: boolean): string {
  const outline = (by: number, below = 0) => {
    const corner = 10 + by * 0.6;
    return `M${by} ${h + below}V${corner}A10 10 0 0 0 ${corner} ${by}H${w - corner}A10 10 0 0 0 ${w - by} ${corner}V${h + below}Z`;
  };
  return [
    path(outline(-2), INK),
    path(outline(0), lin(selected ? ['#D9472F', '#A3241A', '#7C1712'] : ['#5A3A2C', '#3A2119'])),
    raised(ring(outline(0), outline(3), selected ? '#EDBB5C' : '#A57C47'), 0.7, 2),
  ].join('');
}

/** Tab of a drawer at the left edge of the screen. */
export function drawerTab(w: number, h: number): string {
  const outline = (by: number) => {
    const [right, top, bottom] = [w - 4 - by, 3 + by, h - 6 - by];
    return `M-4 ${top}H${right - 8}A8 8 0 0 0 ${right} ${top + 8}V${bottom - 8}A8 8 0 0 0 ${right - 8} ${bottom}H-4Z`;
  };
  return [
    at(0, 3, softShadow(outline(2), 8, 0.4)),
    path(outline(-2), INK),
    path(outline(0), lin(['#9A2E20', '#64160F', '#3A0B09'])),
    path(outline(4), clouds(COLOR.gold, 0.14)),
    raised(ring(outline(0), outline(3), '#E0A848'), 0.8, 2.4),
  ].join('');
}

function capsule(w: number, h: number, by: number): string {
  return roundRect(by, by, w - 2 * by, h - 2 * by, h / 2 - by);
}

export function barTrack(w: number, h: number): string {
  return path(capsule(w, h, 0), '#D9A552') + path(capsule(w, h, 1.5), lin(['#1F0D09', '#4A2A1C']));
}

/** Has the same box as its track, and keeps clear of the track's rim by itself. */
export function barFill(w: number, h: number, enamel: Enamel): string {
  return path(capsule(w, h, 2.5), enamelBody(enamel)) + veil(roundRect(6, 4, w - 12, (h - 5) * 0.3, 2), '#fff', 0.4);
}

/** The brush stroke in a check box of this size. */
export function tick(size: number): string {
  const stroke = 'M20 50L42 74Q62 30 102 2Q74 46 46 96Q30 66 20 50Z';
  const outline = `stroke="${COLOR.cream}" stroke-width="6" paint-order="stroke"`;
  return at(0, 0, path(stroke, lin(['#E0402C', '#9A1710']), outline), size / 100);
}
