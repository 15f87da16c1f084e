import { halo, raised, softShadow } from '../../base/light';
import { begonia, circle } from '../../base/outlines';
import { COLOR, ENAMEL, type Enamel, INK } from '../../base/palette';
import { at, disc, line, path, rad, repeat, ring } from '../../base/svg';

// Bronze mirrors and medallions, drawn around 0,0.

export function enamelFill(enamel: Enamel): string {
  const { light, body, deep } = ENAMEL[enamel];
  return rad([light, body, deep], [0.5, 0.3, 0.8]);
}

export interface MirrorLook {
  /** Without enamel the mirror is an open ring, to lie over a head. */
  enamel?: Enamel;
  /** Number of arcs (连弧纹) in the rim. */
  arcs?: number;
  /** Width of the rim, as a share of the radius. */
  rim?: number;
  glow?: number;
}

function arcBand(r: number, count: number): string {
  const bend = (r * 4.32) / count;
  const arcs = repeat(count, (i) => {
    const angle = ((i + 1) / count) * 2 * Math.PI;
    return `A${bend} ${bend} 0 0 0 ${(Math.cos(angle) * r).toFixed(2)} ${(Math.sin(angle) * r).toFixed(2)}`;
  });
  return `M${r} 0${arcs}Z`;
}

/** Round bronze mirror; `inner` is drawn on the enamel. */
export function mirror(r: number, inner = '', { enamel, arcs = 0, rim = 0.13, glow = 0 }: MirrorLook = {}): string {
  const rimInside = r * (1 - rim);
  const face = r * (1 - rim * 2.08);
  const opening = circle(0, 0, enamel ? 0 : face);
  const shadow = rad([
    [COLOR.shadow, (r / (r + 9)) * 0.94, 0.6],
    [COLOR.shadow, 1, 0],
  ]);
  const bronze = [
    ring(circle(0, 0, r), circle(0, 0, rimInside + (arcs ? 1 : 0)), '#E0A848'),
    arcs ? ring(circle(0, 0, rimInside), arcBand(rimInside, arcs), '#B9782A') : '',
    ring(circle(0, 0, face + r * rim * 0.35), circle(0, 0, face - r * rim * 0.23), '#EDBB5C'),
  ];
  return [
    glow ? halo(0, 0, r * 1.34, '#FFC65A', glow, 0.7) : '',
    ring(circle(0, r * 0.08 + 2, r + 9), opening, shadow),
    ring(circle(0, 1.5, r + 2), opening, INK),
    ring(circle(0, 0, r * 0.95), opening, arcs ? '#2C1208' : '#5E3410'),
    enamel ? disc(0, 0, face + 1, enamelFill(enamel)) : '',
    inner,
    r > 30 ? raised(bronze.join(''), 1.3, 3.2) : raised(bronze.join(''), 0.8, 2),
  ].join('');
}

/** A sign of strokes on enamel: cross, arrow, plus. */
export function sign(d: string, enamel: Enamel = 'red', width = 4.6): string {
  return line(d, ENAMEL[enamel].lip, width * 2) + line(d, '#FFF3D6', width);
}

export function closeButton(): string {
  return mirror(25, sign('M-8 -8L8 8M8 -8L-8 8'), { enamel: 'red' });
}

/** Begonia medallion (海棠) for activities, 76 wide. */
export function medallion(enamel: Enamel, inner = ''): string {
  return [
    softShadow(begonia(0, 4, 37), 7, 0.42),
    path(begonia(0, 1, 38), INK),
    path(begonia(0, 0, 34), enamelFill(enamel)),
    raised(ring(begonia(0, 0, 36), begonia(0, 0, 32), '#E6B04E'), 0.8, 2.4),
    at(0, -2, inner),
  ].join('');
}
