import { toImage } from '../base/raster';
import type { Pixels } from '../outputs';

/** Pictures that are handed to other programs, which may go by the name. */
const LEAVES_THE_GAME = /(share|icon)\.png$/;
/** Bars and tiles are small, and would show any loss where they are stretched or repeated. */
const SMALL_PNG = 12_000;

/**
 * A single picture. The names of pictures are fixed by tables and code, and most end in ".png", which is six times as
 * large as WebP for a painting. Browsers go by the content, so all but the small ones are WebP under that name.
 */
export async function encode(name: string, pixels: Pixels): Promise<Buffer> {
  if (name.endsWith('.jpg')) return toImage(pixels).jpeg({ quality: 84 }).toBuffer();
  if (LEAVES_THE_GAME.test(name)) return toImage(pixels).png({ palette: true, effort: 2 }).toBuffer();
  const exact = name.endsWith('.png') && (await toImage(pixels).png().toBuffer());
  if (exact && exact.length < SMALL_PNG) return exact;
  const painted = await toImage(pixels).webp({ quality: 78, alphaQuality: 82, effort: 4 }).toBuffer();
  // What is made of fine threads takes less without any loss.
  return exact && exact.length < painted.length ? toImage(pixels).webp({ lossless: true }).toBuffer() : painted;
}
