import { channels, mix, multiply } from '../../base/colours';
import { type Box, boundsOf, tenths, xy } from '../../base/geometry';
import { INK } from '../../base/palette';
import { isWarm, shadeOf } from './colours';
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
function glazeTones({ fill, shadeColour }: Piece): string[] {
  const [red, green] = channels(fill);
  if (isWarm(fill) && red > 225 && green > 170) return [mix(fill, '#fff3b8', 0.7), fill, mix(fill, '#c07818', 0.62)];
  if (shadeColour) return [mix(fill, '#fff4dc', 0.3), fill, mix(fill, '#f0805a', 0.22)];
  return [mix(fill, '#fff2cc', 0.26), fill, mix(fill, '#3a1436', 0.2)];
}

/** Most paths come again in every frame, and measuring them is the dearest part of inking. */
const measured = new Map<string, Box>();

function measure(path: string): Box {
  if (measured.size > 5000) measured.clear();
  const box = measured.get(path) ?? boundsOf(path);
  measured.set(path, box);
  return box;
}

/** The outside of a path, pushed over it by `x` and `y`. Its frame is tight, as it sets the size of a layer. */
function rim(path: string, x: number, y: number, paint: string): string {
  const { left, top, right, bottom } = measure(path);
  const frame = `M${xy([left - x - 1, top - y - 1])}H${tenths(right - x + 1)}V${tenths(bottom - y + 1)}H${tenths(left - x - 1)}Z`;
  // Where the pushed path leaves the frame it is painted too, but that is outside the piece's clip.
  return `<path d="${frame}${path}" fill-rule="evenodd" transform="translate(${x},${y})" ${paint}/>`;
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

  function gradient(tones: string[]): string {
    const stops = tones.map((tone, index) => `<stop offset="${index / 2}" stop-color="${tone}"/>`).join('');
    if (!glazes.has(stops)) glazes.set(stops, `${idPrefix}z${glazes.size}`);
    return `url(#${glazes.get(stops)})`;
  }

  /** Multiplying costs a layer, so it is left to the renderer only where details lie under the shade. */
  function shadePaint(shape: Piece): string {
    const shade = shape.shadeColour ?? shadeOf(shape.fill);
    if (shape.inside) return `fill="${shade}" style="mix-blend-mode:multiply"`;
    return `fill="${gradient(glazeTones(shape).map((tone) => multiply(tone, shade)))}"`;
  }

  function paintMark(mark: Mark): string {
    // Not `opacity`: that would cost a layer.
    const opacity = mark.opacity ? ` fill-opacity="${mark.opacity}"` : '';
    return `<path d="${mark.path}" fill="${mark.fill}"${mark.stroke ? stroke(mark.stroke.width, mark.stroke.colour) : ''}${opacity}/>`;
  }

  function paintPiece(shape: Piece): string {
    const { path, shade = [3, 3], light = [1.6, 1.6], stroke: width = 1.7 } = shape;
    const id = `${idPrefix}c${clips++}`;
    const lightPaint = `fill="${shape.lightColour ?? '#fffbe6'}" fill-opacity="${shape.lightOpacity ?? 0.45}"`;
    return [
      `<clipPath id="${id}"><path d="${path}"/></clipPath><g clip-path="url(#${id})">`,
      `<path d="${path}" fill="${gradient(glazeTones(shape))}"/>`,
      light ? rim(path, light[0], light[1], lightPaint) : '',
      walk(shape.inside, paint),
      shade ? rim(path, -shade[0], -shade[1], shadePaint(shape)) : '',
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
