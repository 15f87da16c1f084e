import { type Measure, median, percentile, play } from '../harness';
import type { ListCosts } from './list.page';

export const measure: Measure = async () => {
  const { list, sprites } = await play(({ page }) => page.evaluate<ListCosts>('window.costs'), {
    page: 'journeys/startup/list.page.ts',
  });
  console.error(`a frame of the list takes ${median(list).toFixed(2)} ms`);
  return {
    'list scrolling / as many bare sprites': { value: median(list) / median(sprites), goal: 2 },
    // The median hides the frames in which a new row comes into sight.
    'list scrolling, slowest frame in 20, ms': { value: percentile(list, 0.95), goal: 4 },
  };
};
