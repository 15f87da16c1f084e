import { disc, lin, line, rad, shared, veil } from './svg';

// Light always falls from the upper left.

export function gilt(): string {
  return lin([
    ['#FFF1BF', 0],
    ['#F0C462', 0.3],
    ['#C98A31', 0.62],
    ['#9A5F1F', 0.85],
    ['#D9A04A', 1],
  ]);
}

/** Filter that raises a shape: `blur` is the width of the bevel. It is slow, so keep it to small parts. */
export function relief(blur = 1, height = 2.4, shine = 0.8, focus = 18): string {
  return shared(
    'filter',
    'x="-15%" y="-15%" width="130%" height="130%" color-interpolation-filters="sRGB"',
    `<feGaussianBlur in="SourceAlpha" stdDeviation="${blur}" result="b"/>
    <feDiffuseLighting in="b" surfaceScale="${height}" diffuseConstant="1.28" lighting-color="#fff" result="d"><feDistantLight azimuth="245" elevation="52"/></feDiffuseLighting>
    <feComposite in="SourceGraphic" in2="d" operator="arithmetic" k1="1" result="m"/>
    <feSpecularLighting in="b" surfaceScale="${height}" specularConstant="${shine}" specularExponent="${focus}" lighting-color="#FFF4CE" result="s"><feDistantLight azimuth="245" elevation="38"/></feSpecularLighting>
    <feComposite in="s" in2="SourceAlpha" operator="in" result="s2"/>
    <feComposite in="m" in2="s2" operator="arithmetic" k2="1" k3="1" result="l"/>
    <feComposite in="l" in2="SourceAlpha" operator="in"/>`,
  );
}

/** The content under a `relief`. */
export function raised(content: string, ...bevel: Parameters<typeof relief>): string {
  return `<g filter="${relief(...bevel)}">${content}</g>`;
}

/** Light or shadow that spreads from a point: a gradient, no blur. */
export function halo(cx: number, cy: number, r: number, color: string, alpha = 0.6, from = 0): string {
  const middle = from + (1 - from) * 0.45;
  return disc(
    cx,
    cy,
    r,
    rad([
      [color, from, alpha],
      [color, middle, alpha / 2],
      [color, 1, 0],
    ]),
  );
}

/** Soft shadow of a large shape without a blur: strokes of growing width. */
export function softShadow(outline: string, spread: number, alpha = 0.62, color = '#0B0302'): string {
  const strokes = [1, 0.8, 0.6, 0.42, 0.26, 0.12].map((share) => line(outline, color, spread * share, alpha * 0.2));
  return strokes.join('') + veil(outline, color, alpha);
}
