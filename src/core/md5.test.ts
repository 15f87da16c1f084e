/*
 * Checks `hex_md5` against Node's MD5, whose `latin1` input likewise keeps each unit's low byte.
 */
import { createHash } from 'node:crypto';
import { expect, test } from 'vitest';
import { hex_md5 } from './md5';

test.each(['', 'abc', 'x'.repeat(55), 'x'.repeat(56), '烽火阵图'.repeat(40)])(
  'digests the low bytes of "%s"',
  (text) => {
    expect(hex_md5(text)).toBe(createHash('md5').update(text, 'latin1').digest('hex'));
  },
);
