import { expect, test } from 'vitest';
import { TIP_TYPE } from '@/core/tipTypes';
import { testServer } from '../testing';

/** The dot after each console command: there must be something behind it, and a way there. */
test.each<[string, TIP_TYPE, Record<string, boolean>]>([
  ['the next lucky draw', TIP_TYPE.TYPE_XYYJ, { 'currency gold 17': false, 'currency gold 100000': true }],
  [
    "the feast's goods",
    TIP_TYPE.TYPE_QTSY_UNBUY,
    { 'clock +2d': true, 'currency gold 99': false, 'currency gold 100': true },
  ],
  [
    'a donation',
    TIP_TYPE.TYPE_GANG_JUXIAN,
    { 'currency coin 19999': true, 'currency gold 29': false, 'currency coin 20000': true },
  ],
  [
    'a declaration of war',
    TIP_TYPE.TYPE_GANG_BATTLE_XZ,
    { 'phase siege declare': true, 'alliance funds 79999': false, 'alliance funds 80000': true },
  ],
  [
    "a city's reward",
    TIP_TYPE.TYPE_XMZ_REWARD,
    { 'phase bloodWar day1': false, 'bloodcity 101 0': true, 'phase bloodWar night1': false },
  ],
])('%s', (_, id, steps) => {
  const demo = testServer().enter('demo');
  const lit = Object.keys(steps).map((line) => {
    demo.command(line);
    return [line, demo.isRed(id)];
  });
  expect(Object.fromEntries(lit)).toEqual(steps);
});
