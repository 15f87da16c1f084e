/*
 * Renders SVG to RGBA pixels with resvg and converts between raw pixels and sharp images. Rendered
 * colours are first freed of their alpha factor, and an oversampled picture is then scaled down by
 * sharp.
 */
import { Resvg } from '@resvg/resvg-js';
import sharp, { type Sharp } from 'sharp';
import type { Pixels } from '../outputs';
import { FONTS, type FontName, fontAttributes, fontFile } from './fonts';

/** A whole SVG document (see `page`) as pixels. Only the fonts that occur in it are loaded. */
export async function raster(svg: string, density = 1, oversample = 1): Promise<Pixels> {
  // Fonts are found by their exact attribute text, so markup has to write them with
  // `fontAttributes`; system fonts are off and cannot step in.
  const fontFiles = (Object.keys(FONTS) as FontName[])
    .filter((font) => svg.includes(fontAttributes(font)))
    .map(fontFile);
  const { pixels, width, height } = new Resvg(svg, {
    fitTo: { mode: 'zoom', value: density * oversample },
    font: { loadSystemFonts: false, fontFiles },
  }).render();
  const drawn = { data: unpremultiply(pixels), width, height };
  if (oversample === 1) return drawn;
  return toPixels(toImage(drawn).resize(Math.round(width / oversample), Math.round(height / oversample)));
}

/**
 * Changes the buffer in place. A channel of 64 at alpha 128 becomes 128. Alpha 0 would divide by
 * zero, and 255 changes nothing.
 */
function unpremultiply(data: Buffer): Buffer {
  for (let i = 0; i < data.length; i += 4) {
    const alpha = data[i + 3] ?? 0;
    if (alpha === 0 || alpha === 255) continue;
    for (let channel = i; channel < i + 3; channel++) {
      data[channel] = Math.min(255, Math.round(((data[channel] ?? 0) * 255) / alpha));
    }
  }
  return data;
}

export function toImage({ data, width, height }: Pixels): Sharp {
  return sharp(data, { raw: { width, height, channels: 4 } });
}

export async function toPixels(image: Sharp): Promise<Pixels> {
  const { data, info } = await image.ensureAlpha().raw().toBuffer({ resolveWithObject: true });
  return { data, width: info.width, height: info.height };
}
