/*
 * Checks the start-up rules as plain functions, from tables of inputs that include their limits
 * and malformed data.
 */
import { expect, test, vi } from 'vitest';
import { configFrom } from '@/core/config';
import { letterboxBands, parseVersionMap, scaleModeAtStart, versionedPath } from './rules';

test.each([
  ['VZ', false, 1.8, 'showAll'],
  ['VZ', true, 1.8, 'fill'],
  ['wx', false, 1.8, 'fill'],
  ['xmkyy', false, 1.8, 'showAll'],
  ['unknown', false, 1.8, 'showAll'],
  ['bkzh5', false, 1.25, 'exactFit'],
  ['bkzh5', false, 2.2, 'exactFit'],
  ['bkzh5', false, 2.21, 'showAll'],
  ['bkzh5', true, 2, 'fill'],
])('channel %s (app: %s) on a page of ratio %d starts in %s', (channel, isApp, ratio, mode) => {
  // Rounding keeps floating-point error out of the height, so that 2.2 meets the inclusive limit
  // itself and 2.21 just exceeds it.
  expect(scaleModeAtStart(channel, isApp, { width: 100, height: Math.round(100 * ratio) })).toBe(mode);
});

test('the bands cover all of the stage but the design area', () => {
  const bands = (width: number, height: number) =>
    letterboxBands({ width, height }).map((band) => [band.x, band.y, band.width, band.height]);
  expect(bands(640, 1136)).toEqual([]);
  // Each band is (2000 - 1136) / 2 = 432 high and gets two tiles, 800: the upper starts at 432 -
  // 800 = -368, the lower at 2000 - 432 = 1568.
  expect(bands(640, 2000)).toEqual([
    [0, -368, 800, 800],
    [0, 1568, 800, 800],
  ]);
  expect(bands(840, 1136)).toEqual([
    [-300, 0, 400, 1200],
    [740, 0, 400, 1200],
  ]);
});

test.each([
  ['a.png', 'VZ', {}, 'a.png?ver=1.39'],
  ['a.png?ver=2', 'VZ', {}, 'a.png?ver=2'],
  ['a.png', 'ronghe', { isApp: true }, 'v2/a.png'],
  ['b.png', 'VZ', { isUseUpdateJson: true }, 'b.png'],
  ['a.png', 'vivo', { isApp: true }, 'a.png'],
])('%s on %s with %o is fetched as %s', (path, channel, flags, fetched) => {
  // The 7 is no string, so parsing drops `b.png` and its path stays bare.
  expect(versionedPath(path, channel, configFrom(flags), parseVersionMap('{"a.png":"v2","b.png":7}'))).toBe(fetched);
});

// The first three fall back to an empty object; only the cut-off one throws, and warns.
test.each([undefined, '', 'null', '{"a'])('a version map of %s is empty', (text) => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  expect(parseVersionMap(text).size).toBe(0);
});
