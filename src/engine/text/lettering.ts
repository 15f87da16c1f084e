import { CanvasTextMetrics, DOMAdapter, fontStringFromTextStyle, Text, TextStyle } from 'pixi.js';
import { resolveUrl } from '../urls';
import { type FullLook, fontFamilies, fontPath, NAME_FONTS } from './look';

interface Lettering {
  style: TextStyle;
  font: string;
  /** From the top of the drawn text to its baseline. */
  ascent: number;
  widths: Map<string, number>;
}

/** Chinese characters sit on a baseline this far below their top edge. */
export const BASELINE = 0.88;

const letterings = new Map<string, Lettering>();
const byLook = new WeakMap<FullLook, Lettering>();
const ruler = DOMAdapter.get().createCanvas(1, 1).getContext('2d');

/** Equal looks share one style, and with it the textures of equal texts. */
function letteringOf(look: FullLook): Lettering {
  const known = byLook.get(look);
  if (known) return known;
  const key = Object.values(look).join();
  const lettering = letterings.get(key) ?? createLettering(look);
  letterings.set(key, lettering);
  byLook.set(look, lettering);
  return lettering;
}

function createLettering(look: FullLook): Lettering {
  const style = new TextStyle({
    fontFamily: fontFamilies(look),
    fontSize: look.size,
    fill: look.color,
    stroke: look.outline ? { color: look.outlineColor, width: look.outline * 2, join: 'round' } : undefined,
    // The font's metrics are those of Latin letters; brush strokes reach further.
    padding: Math.ceil(look.size / 8),
  });
  const font = fontStringFromTextStyle(style);
  return { style, font, ascent: CanvasTextMetrics.measureFont(font).ascent, widths: new Map() };
}

/** A Chinese character fills its square, but for a few rare ones of the brush. Measuring it takes a sixth of a millisecond. */
const fillsSquare = (character: string, { font }: FullLook) => font !== 'brush' && /[\u4e00-\u9fff]/.test(character);

export function measureText(text: string, look: FullLook) {
  const { font, widths } = letteringOf(look);
  let sum = 0;
  for (const character of text) {
    let width = fillsSquare(character, look) ? look.size : widths.get(character);
    if (width === undefined && ruler) {
      ruler.font = font;
      width = ruler.measureText(character).width;
      widths.set(character, width);
    }
    sum += width ?? 0;
  }
  return sum;
}

/** For texts that the system's fonts have written while the game's were on their way. */
export function redrawTexts() {
  for (const { style, widths } of letterings.values()) {
    widths.clear();
    style.update();
  }
}

/** From now on the browser fetches these as texts need them. Until one has come, the system's font stands in for it. */
export function offerNameFonts() {
  // Some who guard their privacy have switched this off.
  if (!document.fonts) return;
  for (const { font, name, from, to } of NAME_FONTS) {
    const source = `url("${resolveUrl(fontPath(name))}")`;
    const unicodeRange = `U+${from.toString(16)}-${to.toString(16)}`;
    document.fonts.add(new FontFace(`game-${font}-names`, source, { unicodeRange, display: 'swap' }));
  }
  document.fonts.addEventListener('loadingdone', redrawTexts);
  redrawTexts();
}

export const createText = () => new Text({ eventMode: 'none', roundPixels: true, style: BLANK });
const BLANK = new TextStyle();

/** Writes one line with its first letter at x and its baseline at y. */
export function writeText(target: Text, text: string, look: FullLook, x: number, baseline: number, scale = 1) {
  const { style, ascent } = letteringOf(look);
  if (target.style !== style) target.style = style;
  target.text = text;
  target.scale.set(scale);
  target.position.set(x - look.outline * scale, baseline - (ascent + look.outline) * scale);
}
