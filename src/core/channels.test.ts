/*
 * Checks how page flags are read and which login server and resource folder a channel gets from
 * them.
 */
import { expect, test } from 'vitest';
import { loginServerOf, resourceBaseOf } from './channels';
import { configFrom } from './config';
import { readPageFlags } from './pageFlags';

// A flag given as null still counts as set to off, so it overrides the default, whereas
// `isUseAccount`, which is not given, keeps its default.
test('flags are read loosely, and one defined as off replaces a default', () => {
  const flags = readPageFlags({ isApp: '1', isUseMerge: null, showLogo: 1, isTest: '0', resVersion: 2 });
  expect(flags).toEqual({ isApp: true, isUseMerge: false, showLogo: true, isTest: false, resVersion: '2' });
  expect(configFrom(flags)).toMatchObject({ isUseMerge: false, isUseAccount: true });
});

// The second host merely begins with "localhost", so its query is ignored and the page's own flags
// stand.
test('only a local address can set flags', () => {
  const query = '/?isTest=1&isApp=false';
  expect(readPageFlags({ isApp: true }, new URL(`http://localhost:1${query}`))).toEqual({ isTest: true, isApp: false });
  expect(readPageFlags({ isApp: true }, new URL(`https://localhost.example${query}`))).toEqual({ isApp: true });
});

// Undefined resources mean the page's own folder. `aaaaaaa` moves dorun to the review server but
// leaves ronghe alone, since only the iOS channels heed it. "constructor" makes sure that a name
// found on every plain object is still an unknown channel.
test.each([
  ['VZ', {}, 'main', undefined],
  ['VZ', { android: true, isUsingLocalRes: true }, 'main', 'vz'],
  ['ronghe', {}, 'main', 'main'],
  ['ronghe', { isUsingLocalRes: true, aaaaaaa: true }, 'main', undefined],
  ['vivo', { isUsingLocalRes: true }, 'partner', 'quickGame'],
  ['dorun', {}, 'partner', undefined],
  ['dorun', { aaaaaaa: true }, 'review', undefined],
  ['constructor', {}, undefined, undefined],
])('channel %s with %o finds its servers', (channel, flags, login, resources) => {
  expect([loginServerOf(channel, flags, true), resourceBaseOf(channel, flags)]).toEqual([login, resources]);
});

test('the QQ channel stays on the test server until its version was checked', () => {
  expect([false, true].map((checked) => loginServerOf('qqsq', {}, checked))).toEqual(['test', 'qq']);
});
