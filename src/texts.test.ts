/*
 * Gathers the exports of each `texts.ts` below this folder and fails when one name is exported by
 * two of them.
 */
import { expect, test } from 'vitest';

const tables = import.meta.glob<Record<string, unknown>>('./**/texts.ts', { eager: true });

test('every text has one home', () => {
  const homes = new Map<string, string[]>();
  for (const [file, texts] of Object.entries(tables)) {
    for (const key of Object.keys(texts)) homes.set(key, [...(homes.get(key) ?? []), file]);
  }
  // A known name must be found first; if the pattern matched no files, the check below would pass
  // on an empty map.
  expect(homes.get('TEXT_WAN')).toEqual(['./core/texts.ts']);
  expect([...homes].filter(([, files]) => files.length > 1)).toEqual([]);
});
