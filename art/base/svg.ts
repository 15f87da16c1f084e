// Every drawing function returns SVG text. Gradients, filters and patterns register themselves on first use and
// leave with the next `page`, so text that refers to one must not be kept from one picture to the next.

const definitions = new Map<string, string>();
let lastId = 0;

/** An id that is unique within the picture being drawn. */
export function uid(prefix: string): string {
  return prefix + ++lastId;
}

/** Registers a definition and returns the `url(#id)` that refers to it. */
export function def(id: string, svg: string): string {
  if (!definitions.has(id)) definitions.set(id, svg);
  return `url(#${id})`;
}

/** Registers an element under an id made from its content, so that equal ones are written once. */
export function shared(tag: string, attributes: string, content: string): string {
  let hash = 5381;
  const text = attributes + content;
  for (let i = 0; i < text.length; i++) hash = (Math.imul(hash, 33) + text.charCodeAt(i)) >>> 0;
  const id = tag.slice(0, 1) + hash.toString(36);
  return def(id, `<${tag} id="${id}" ${attributes}>${content}</${tag}>`);
}

/** A whole document: takes the definitions used so far along and forgets them. */
export function page(w: number, h: number, body: string, bleed = 0): string {
  const defs = [...definitions.values()].join('');
  definitions.clear();
  lastId = 0;
  const [width, height] = [w + 2 * bleed, h + 2 * bleed];
  const view = `${-bleed} ${-bleed} ${width} ${height}`;
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="${view}"><defs>${defs}</defs>${body}</svg>`;
}

/** Colours without an offset are spread evenly. */
export type Stop = string | readonly [color: string, offset?: number, alpha?: number];

function stops(list: readonly Stop[]): string {
  return list
    .map((stop, i) => {
      const [color, offset = i / (list.length - 1), alpha] = typeof stop === 'string' ? [stop] : stop;
      return `<stop offset="${offset}" stop-color="${color}"${alpha === undefined ? '' : ` stop-opacity="${alpha}"`}/>`;
    })
    .join('');
}

export type Direction = readonly [x1: number, y1: number, x2: number, y2: number];
export const ACROSS: Direction = [0, 0, 1, 0];

/** Linear gradient over the shape's bounds, from top to bottom unless told otherwise. */
export function lin(list: readonly Stop[], [x1, y1, x2, y2]: Direction = [0, 0, 0, 1]): string {
  return shared('linearGradient', `x1="${x1}" y1="${y1}" x2="${x2}" y2="${y2}"`, stops(list));
}

type Circle = readonly [cx: number, cy: number, r: number];

/** Radial gradient over the shape's bounds. */
export function rad(list: readonly Stop[], [cx, cy, r]: Circle = [0.5, 0.5, 0.5]): string {
  return shared('radialGradient', `cx="${cx}" cy="${cy}" r="${r}"`, stops(list));
}

/** Radial gradient in the picture's own coordinates, for many shapes under one light. */
export function radAt(list: readonly Stop[], [cx, cy, r]: Circle): string {
  return shared('radialGradient', `gradientUnits="userSpaceOnUse" cx="${cx}" cy="${cy}" r="${r}"`, stops(list));
}

/**
 * Prefer `fill-opacity` to `opacity` in `extra`: the latter makes a layer, which is slow, and resvg aborts on a
 * layer inside another that reaches far outside the picture.
 */
export function path(d: string, fill: string, extra = ''): string {
  return `<path d="${d}" fill="${fill}" ${extra}/>`;
}

/** A fill that lets what is below shine through. */
export function veil(d: string, fill: string, alpha: number): string {
  return path(d, fill, `fill-opacity="${alpha}"`);
}

export function line(d: string, color: string, width: number, alpha = 1): string {
  const ends = 'stroke-linecap="round" stroke-linejoin="round"';
  return path(d, 'none', `stroke="${color}" stroke-width="${width}" stroke-opacity="${alpha}" ${ends}`);
}

/** The area between two closed outlines. */
export function ring(outer: string, inner: string, fill: string): string {
  return path(outer + inner, fill, 'fill-rule="evenodd"');
}

export function disc(cx: number, cy: number, r: number, fill: string, extra = ''): string {
  return `<circle cx="${cx}" cy="${cy}" r="${r}" fill="${fill}" ${extra}/>`;
}

export function oval(cx: number, cy: number, rx: number, ry: number, fill: string, extra = ''): string {
  return `<ellipse cx="${cx}" cy="${cy}" rx="${rx}" ry="${ry}" fill="${fill}" ${extra}/>`;
}

/** Places a drawing that was made around 0,0. */
export function at(x: number, y: number, content: string, scale: number | readonly [number, number] = 1, turn = 0) {
  return `<g transform="translate(${x} ${y}) rotate(${turn}) scale(${scale})">${content}</g>`;
}

export function clip(outline: string, content: string): string {
  return `<g clip-path="${shared('clipPath', '', `<path d="${outline}"/>`)}">${content}</g>`;
}

export function repeat(count: number, draw: (index: number) => string): string {
  return Array.from({ length: count }, (_, index) => draw(index)).join('');
}
