import { raised } from './light';
import { INK, MATERIAL, type Material } from './palette';
import { silhouette } from './silhouettes';
import { at, lin, path } from './svg';

/** A material by its name, or any SVG paint: a colour or a gradient. */
export type Paint = Material | (string & Record<never, never>);

export function paint(material: Paint): string {
  return material in MATERIAL ? lin(MATERIAL[material as Material], [0.15, 0, 0.6, 1]) : material;
}

/** A shape of a hand-drawn icon with its ink outline. */
export function inked(d: string, material: Paint, lineWidth = 3.2): string {
  const outline = `stroke="${INK}" stroke-width="${lineWidth}" stroke-linejoin="round" stroke-linecap="round"`;
  return path(d, paint(material), `${outline} paint-order="stroke"`);
}

/** Places a drawing that is 60 units wide around 0,0, and gives it the bevel of an icon. */
export function embossed(cx: number, cy: number, size: number, drawing: string): string {
  return raised(at(cx, cy, drawing, size / 60), Math.max(0.55, size * 0.014), Math.max(1.5, size * 0.036), 0.45, 14);
}

/** One paint for all, or by the number of the part; `hole` fills the gaps, which else become ink lines. */
export type PartPaints = Paint | { all?: Paint; hole?: Paint; [part: number]: Paint };

export interface IconLook {
  /** Width of the outline, of the silhouette's 512. */
  line?: number;
  turn?: number;
  flip?: boolean;
}

/** A painted silhouette. Bold ones with 2 to 10 parts work best; finer ones turn to noise below 50 px. */
export function icon(
  name: string,
  cx: number,
  cy: number,
  size: number,
  paints: PartPaints = 'gold',
  look: IconLook = {},
): string {
  const { line = 22, turn = 0, flip = false } = look;
  const byPart = typeof paints === 'string' ? { all: paints } : paints;
  const { parts, centre, size: ownSize } = silhouette(name);
  const scale = size / ownSize;
  const place = (content: string, drop = 0) =>
    at(cx, cy, at(-centre[0], drop - centre[1], content), [flip ? -scale : scale, scale], turn);
  const whole = parts.map((part) => part.outer).join('');
  const shadow = `<g opacity=".4">${inked(whole, INK, line + 8)}</g>`;
  const faces = parts.map((part, i) =>
    path(part.withHoles, paint(byPart[i] ?? byPart.all ?? 'gold'), 'fill-rule="evenodd"'),
  );
  const bevelled = raised(place(faces.join('')), Math.max(0.55, size * 0.012), Math.max(1.5, size * 0.032), 0.5, 14);
  return place(shadow, 14) + place(inked(whole, byPart.hole ?? INK, line)) + bevelled;
}
