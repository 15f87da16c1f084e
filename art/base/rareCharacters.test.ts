/*
 * Compares the characters in the generals' names that the brush cannot write with the keys of
 * `RARE`, in both directions: a missing entry fails, and so does a superfluous one.
 */
import { expect, test } from 'vitest';
import { res } from '@/core/res';
import { tableRows } from '@/core/tables';
import { installTables } from '../../data';
import { canWrite } from './fonts';
import { RARE } from './rareCharacters';

test('the brush can write the name of every general', () => {
  installTables();
  const written = tableRows(res.Json.JSON_HeroData).flatMap(({ name }) => [...name.replace('·', '')]);
  const unknown = [...new Set(written)].filter((character) => !canWrite(character, 'brush'));
  expect(unknown.toSorted()).toEqual(Object.keys(RARE).toSorted());
});
