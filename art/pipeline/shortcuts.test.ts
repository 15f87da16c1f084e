/*
 * Walks the real `art` and `data` folders and checks that imports are followed into `src`, while
 * files ending in `Layer.ts` stay out.
 */
import { expect, test } from 'vitest';
import { sourcesOf } from './shortcuts';

test('the sources of the art take in the rules that it imports, and no screen', () => {
  const files = [...sourcesOf(['art', 'data']).keys()].map((file) => file.replaceAll('\\', '/'));
  expect(files).toEqual(expect.arrayContaining(['art/base/svg.ts', 'src/core/numbers.ts', 'src/campaign/stages.ts']));
  expect(files.filter((file) => file.endsWith('Layer.ts'))).toEqual([]);
});
