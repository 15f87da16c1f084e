/*
 * Paints the scrolling layers of each place and compares the first pixel column with the last,
 * which meet when the picture repeats. Fewer than eight rows may show a visible step.
 */
import { expect, test } from 'vitest';
import { raster } from '../base/raster';
import { at, page } from '../base/svg';
import { LAYERS, paintLayer } from './layers';
import * as places from './places';

const SCROLLING = [LAYERS.hills, LAYERS.middle, LAYERS.near];
/** A line that crosses the seam at a slant differs a little from one column to the next. */
const VISIBLE_STEP = 70;

test.each(Object.entries(places))('the scrolling layers of %s wrap without a seam', async (_, place) => {
  for (const layer of SCROLLING) {
    const { h } = layer;
    const { data, width } = await raster(page(layer.w, h, at(0, -layer.top, paintLayer(place, layer))));
    // Colour is weighted by alpha, so a clear pixel counts as 0 and an outline that breaks off at
    // the seam shows up as a step.
    const brightness = (x: number, y: number) => {
      const [red = 0, green = 0, blue = 0, alpha = 0] = data.subarray((y * width + x) * 4);
      return ((red + green + blue) / 3) * (alpha / 255);
    };
    const rows = Array.from({ length: h }, (_, y) => Math.abs(brightness(0, y) - brightness(width - 1, y)));
    expect(rows.filter((step) => step > VISIBLE_STEP).length, `${layer.w} wide`).toBeLessThan(8);
  }
});
