import { channels, INK, isWarm, mix, shadeOf } from './colours';
import { boundsOf, tenths } from './geometry';
import { type Drawing, type Mark, type Piece, shapesOf } from './pieces';

export interface Pen {
  /** Width of the fat silhouette: 4.6 for what is shown 30 px high, 2.8 at 75 px, 1.7 above 300 px. */
  outer?: number;
  /** Factor on all inner lines. */
  inner?: number;
  /** Starts every id, for pages that hold more than one inked drawing. */
  idPrefix?: string;
}

/** Every piece is a little lighter above and deeper below, and gold like gilt bronze, as on the interface's frames. */
function glazeStops({ fill, shadeColour }: Piece): string {
  const [red, green] = channels(fill);
  const stops = (top: string, middle: number, bottom: string) =>
    `<stop stop-color="${top}"/><stop offset="${middle}" stop-color="${fill}"/><stop offset="1" stop-color="${bottom}"/>`;
  if (isWarm(fill) && red > 225 && green > 170)
    return stops(mix(fill, '#fff3b8', 0.7), 0.45, mix(fill, '#c07818', 0.62));
  if (shadeColour) return stops(mix(fill, '#fff4dc', 0.3), 0.5, mix(fill, '#f0805a', 0.22));
  return stops(mix(fill, '#fff2cc', 0.26), 0.5, mix(fill, '#3a1436', 0.2));
}

/** All that lies round a path, up to 12 units from it: a larger frame makes layers that are slow or kill the renderer. */
function surroundings(path: string): string {
  const { left, top, right, bottom } = boundsOf(path);
  return `M${tenths(left - 12)},${tenths(top - 12)}H${tenths(right + 12)}V${tenths(bottom + 12)}H${tenths(left - 12)}Z${path}`;
}

function walk(drawing: Drawing, paint: (shape: Piece | Mark) => string): string {
  return shapesOf(drawing)
    .map((shape) =>
      shape.kind === 'group' ? `<g transform="${shape.transform}">${walk(shape.content, paint)}</g>` : paint(shape),
    )
    .join('');
}

/** The drawing as one shape with its fat outline. */
export function silhouette(drawing: Drawing, outer = 2.6, colour = INK): string {
  const paths = walk(drawing, (shape) =>
    shape.kind === 'piece' && shape.outline !== false ? `<path d="${shape.path}"/>` : '',
  );
  return `<g fill="${colour}" stroke="${colour}" stroke-width="${outer * 2}" stroke-linejoin="round">${paths}</g>`;
}

/** SVG markup of a drawing: first the silhouette, then the coloured pieces with their thin lines. */
export function ink(drawing: Drawing, { outer = 2.6, inner = 1, idPrefix = 'f' }: Pen = {}): string {
  const glazes = new Map<string, string>();
  let clips = 0;

  const stroke = (width: number, colour: string) => ` stroke="${colour}" stroke-width="${(width * inner).toFixed(2)}"`;

  function glaze(shape: Piece): string {
    const stops = glazeStops(shape);
    if (!glazes.has(stops)) glazes.set(stops, `${idPrefix}z${glazes.size}`);
    return `url(#${glazes.get(stops)})`;
  }

  function paintMark(mark: Mark): string {
    // Not `opacity`: that would cost a layer.
    const opacity = mark.opacity ? ` fill-opacity="${mark.opacity}"` : '';
    return `<path d="${mark.path}" fill="${mark.fill}"${mark.stroke ? stroke(mark.stroke.width, mark.stroke.colour) : ''}${opacity}/>`;
  }

  function paintPiece(shape: Piece): string {
    const { path, shade = [3, 3], light = [1.6, 1.6], stroke: width = 1.7 } = shape;
    const id = `${idPrefix}c${clips++}`;
    // Light and shade are the outside of the path, pushed a little way over the piece.
    const outside = `<path d="${surroundings(path)}" fill-rule="evenodd"`;
    return [
      `<clipPath id="${id}"><path d="${path}"/></clipPath><g clip-path="url(#${id})">`,
      `<path d="${path}" fill="${glaze(shape)}"/>`,
      light
        ? `${outside} transform="translate(${light})" fill="${shape.lightColour ?? '#fffbe6'}" fill-opacity="${shape.lightOpacity ?? 0.45}"/>`
        : '',
      walk(shape.inside, paint),
      shade
        ? `${outside} transform="translate(${-shade[0]},${-shade[1]})" fill="${shape.shadeColour ?? shadeOf(shape.fill)}" style="mix-blend-mode:multiply"/>`
        : '',
      '</g>',
      width ? `<path d="${path}" fill="none"${stroke(width, INK)}/>` : '',
    ].join('');
  }

  const paint = (shape: Piece | Mark): string => (shape.kind === 'mark' ? paintMark(shape) : paintPiece(shape));
  const colours = walk(drawing, paint);
  const gradients = [...glazes].map(
    ([stops, id]) => `<linearGradient id="${id}" x2="0" y2="1">${stops}</linearGradient>`,
  );
  return `<g stroke-linejoin="round" stroke-linecap="round">${gradients.join('')}${silhouette(drawing, outer)}${colours}</g>`;
}
