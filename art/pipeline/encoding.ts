import { toImage } from '../base/raster';
import type { Pixels } from '../outputs';

/** Above this size a PNG is reduced to 256 dithered colours, which makes it about a quarter as large. */
const LARGE_PNG = 50_000;

/** A single picture in the format that its name asks for. */
export async function encode(name: string, pixels: Pixels): Promise<Buffer> {
  if (name.endsWith('.jpg')) return toImage(pixels).jpeg({ quality: 84 }).toBuffer();
  if (name.endsWith('.webp')) return toImage(pixels).webp({ quality: 84, effort: 2 }).toBuffer();
  const exact = await toImage(pixels).png().toBuffer();
  if (exact.length < LARGE_PNG) return exact;
  return toImage(pixels).png({ palette: true, dither: 0.8, effort: 2 }).toBuffer();
}
