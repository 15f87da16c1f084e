/*
 * Checks the arithmetic of fitting with worked pages and screens, the limits included.
 */
import { expect, test } from 'vitest';
import { fitStage, pictureResolution } from './stageFit';

// On 320 x 668 the width decides: the scale is 320 / 640 = 0.5, and 668 / 0.5 gives the height of
// 1336. A page of 0 x 0 counts as 1 x 1.
test.each([
  ['fill', 320, 668, false, { width: 640, height: 1336, pageWidth: 320, pageHeight: 668 }],
  ['fill', 840, 1136, false, { width: 840, height: 1136, pageWidth: 840, pageHeight: 1136 }],
  ['fill', 668, 320, true, { width: 640, height: 1336, pageWidth: 668, pageHeight: 320, turned: true }],
  ['fill', 320, 668, true, { width: 640, height: 1336, turned: false }],
  ['showAll', 1920, 568, false, { width: 640, height: 1136, pageWidth: 320, pageHeight: 568 }],
  ['exactFit', 400, 900, false, { width: 640, height: 1136, pageWidth: 400, pageHeight: 900 }],
  ['fill', 0, 0, false, { width: 1136, height: 1136 }],
] as const)('%s on a page of %d x %d, may turn: %s', (mode, width, height, mayTurn, expected) => {
  expect(fitStage(mode, { width, height }, 1, mayTurn)).toMatchObject(expected);
});

// The phone gets 2 * 390 / 640 = 1.22, held either way. The desktop would get 3.38 and the
// smallest phone 0.75, but the limits are 2 and 1.
test.each([
  ['a phone', 390, 844, 1.22],
  ['a phone held sideways', 844, 390, 1.22],
  ['a tablet', 768, 1024, 1.8],
  ['a desktop', 1920, 1080, 2],
  ['the smallest phone', 240, 320, 1],
])('pictures for %s of %d x %d have up to %d pixels for a design pixel', (_, width, height, resolution) => {
  expect(pictureResolution({ width, height })).toBeCloseTo(resolution, 2);
});
