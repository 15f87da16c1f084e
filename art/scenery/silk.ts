import { rect } from '../base/outlines';
import { WEAVE_TILE, weave } from '../base/patterns';
import { raster, toImage, toPixels } from '../base/raster';
import { page, veil } from '../base/svg';
import { type Drawing, type Picture, picture } from '../outputs';

/** Paintings are large and soft, so they do with fewer pixels than figures and words. */
const DENSITY = 1.5;

/** A painting on silk: threads lie over the paint, leave the clear parts clear, and wrap at the picture's width. */
export function painting(skin: string, w: number, h: number, draw: Drawing): Picture {
  const stretch = w / Math.round(w / WEAVE_TILE) / WEAVE_TILE;
  const paint = () => page(w, h, draw());
  const threads = () => page(w, h, veil(rect(0, 0, w, h), weave(stretch), 0.09));
  return picture(
    skin,
    { w, h, density: DENSITY },
    {
      inputs: () => [paint(), threads()],
      async make() {
        const { data, width, height } = await raster(threads(), DENSITY);
        const painted = toImage(await raster(paint(), DENSITY));
        return toPixels(painted.composite([{ input: data, raw: { width, height, channels: 4 }, blend: 'atop' }]));
      },
    },
  );
}
