/*
 * Plays console commands one after another on the demo player and records after each whether a
 * given red point is lit. One player goes through all the steps of a row, so a later step starts
 * from the money, phase and clock the earlier ones left. Prices come from the game tables, which
 * lets a row test one unit short and then the exact amount.
 */
import { expect, test } from 'vitest';
import { res } from '@/core/res';
import { tableRows } from '@/core/tables';
import { TIP_TYPE } from '@/core/tipTypes';
import { installTables } from '../../data';
import { rowOf, testServer } from '../testing';

installTables();
const [exchange = 0] = rowOf(res.Json.JSON_ActSevendayFeas, 10003).cost;
/**
 * The first two rows give the donation's price in coin and in gold. One coin short still leaves
 * the dot lit, as gold can pay; one gold short as well puts it out.
 */
const [inSilver, inDiamonds] = tableRows(res.Json.JSON_unioncontribution).map(({ cost }) => cost) as [number, number];
const declaration = rowOf(res.Json.JSON_unionbattle, 101).announcecost;

/** The dot after each console command: there must be something behind it, and a way there. */
test.each<[string, TIP_TYPE, Record<string, boolean>]>([
  ['the next lucky draw', TIP_TYPE.TYPE_XYYJ, { 'currency gold 17': false, 'currency gold 100000': true }],
  [
    "the feast's exchange",
    TIP_TYPE.TYPE_QTSY_UNBUY,
    { 'clock +2d': true, [`currency gold ${exchange - 1}`]: false, [`currency gold ${exchange}`]: true },
  ],
  [
    'a donation',
    TIP_TYPE.TYPE_GANG_JUXIAN,
    {
      [`currency coin ${inSilver - 1}`]: true,
      [`currency gold ${inDiamonds - 1}`]: false,
      [`currency coin ${inSilver}`]: true,
    },
  ],
  [
    'a declaration of war',
    TIP_TYPE.TYPE_GANG_BATTLE_XZ,
    {
      'phase siege declare': true,
      [`alliance funds ${declaration - 1}`]: false,
      [`alliance funds ${declaration}`]: true,
    },
  ],
  [
    "a city's reward",
    TIP_TYPE.TYPE_XMZ_REWARD,
    { 'phase bloodWar day1': false, 'bloodcity 101 0': true, 'phase bloodWar night1': false },
  ],
])('%s', (_, id, steps) => {
  const demo = testServer().enter('demo');
  // String keys such as these keep the order in which they are written, so the commands run from
  // top to bottom.
  const lit = Object.keys(steps).map((line) => {
    demo.command(line);
    return [line, demo.isRed(id)];
  });
  expect(Object.fromEntries(lit)).toEqual(steps);
});
