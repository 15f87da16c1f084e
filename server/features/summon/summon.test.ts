/*
 * Checks drawing by sending summon requests from a client and comparing outcomes, purse, bag and
 * counters before and after. The small tests cover free draws, refusals and prices, and the last
 * one draws 900 times per kind to measure the odds. Kinds are passed as numbers, and only some of
 * them have a free draw.
 */
import { expect, test } from 'vitest';
import { DEED } from '@/core/deeds';
import { heroRow } from '@/core/heroes/tables';
import { range, sumOf } from '@/core/numbers';
import { diamonds, itemsOf } from '@/core/rewards';
import { TIP_TYPE } from '@/core/tipTypes';
import { CMD_SUMMON_INFO, CMD_SUMMON_SUMMON, type Drawn } from '@/summon/messages';
import { BAG_LIMIT, grant, heroBag } from '../../core';
import { type TestClient, testServer } from '../../testing';
import { doneEver } from '../hud/tasks/tally';

const TICKET = 51002;

const summon = (client: TestClient, kind: number, count: number, free = false) =>
  client.ask(CMD_SUMMON_SUMMON, { kind, count, free });
const qualityOf = ({ id }: Drawn) => heroRow(id)?.quality ?? 0;

/**
 * Provides enough of both means of payment for the ninety rounds of ten below.
 */
function wealthy() {
  const client = testServer().enter();
  const tickets = itemsOf(TICKET, 1000);
  client.act((player) => grant(player, [diamonds(1e7), tickets]));
  return client;
}

test('a beginner can draw ten; the free draw comes back after a day, and its red point with it', () => {
  expect(testServer().enter('beginner').succeed(CMD_SUMMON_INFO, {}).info.heroitem).toBe(10);
  const client = testServer().enter();
  const isLit = () => client.redPoint(TIP_TYPE.TYPE_EQUIP_SUMMON)?.display;
  expect([isLit(), summon(client, 3, 1, true).outcome, isLit()]).toEqual([true, 'done', false]);
  client.command('clock +23h');
  // An hour short of the day, kind 3 is still cooling, while kind 1 has a free draw of its own
  // that is untouched by it.
  expect([summon(client, 3, 1, true).outcome, summon(client, 1, 1, true).outcome]).toEqual(['cooling', 'done']);
  client.command('clock +1h');
  expect([isLit(), client.succeed(CMD_SUMMON_INFO, {}).info.equipfree]).toEqual([true, 0]);
  // Three attempts at free draws have left the diamonds as they were on entering.
  expect(client.diamonds).toBe(client.record.gold);
});

test.each([
  ['too few diamonds', 1, 1, false, 'noDiamonds'],
  ['no tickets', 0, 1, false, 'failed'],
  ['a negative count', 0, -1, false, 'failed'],
  ['no draws', 0, 0, false, 'failed'],
  ['five special draws', 1, 5, false, 'failed'],
  ['ten free draws', 1, 10, true, 'failed'],
  ['a free common draw', 2, 1, true, 'failed'],
  ['an unknown kind', 4, 1, false, 'failed'],
])('%s is refused', (_, kind, count, free, outcome) => {
  const client = testServer().enter();
  const before = client.succeed(CMD_SUMMON_INFO, {});
  expect(summon(client, kind, count, free).outcome).toBe(outcome);
  // A refusal must leave counters and free draws unchanged too, not just report the right outcome.
  expect(client.succeed(CMD_SUMMON_INFO, {})).toEqual(before);
});

test('a full bag costs nothing', () => {
  const client = wealthy();
  // Leaves five places, so a round of ten cannot be delivered whole and has to be refused before
  // payment.
  client.act((player) => grant(player, [{ type: 6, id: 1120111, num: BAG_LIMIT - heroBag.all(player).length - 5 }]));
  const before = client.diamonds;
  expect([summon(client, 1, 10).outcome, client.diamonds]).toEqual(['full', before]);
  expect(client.succeed(CMD_SUMMON_INFO, {}).info.herotimes).toBe(0);
});

test('draws are cheaper on the first day of the feast only', () => {
  const client = wealthy();
  // Measured from the purse, so it is what was really charged: 40000 for ten, and a fifth less,
  // 32000, on the first day of the feast.
  const price = () => {
    const before = client.diamonds;
    summon(client, 3, 10);
    return before - client.diamonds;
  };
  expect(price()).toBe(40000);
  client.command('phase feast open');
  expect(price()).toBe(32000);
  client.command('clock +1d');
  expect(price()).toBe(40000);
});

test.each([
  [0, { 1: 58, 2: 24, 3: 12, 4: 6 }],
  [1, { 3: 61, 4: 30, 5: 6, 6: 3 }],
])('draw %i keeps the published odds, delivers what it shows and is counted', (kind, odds) => {
  const client = wealthy();
  const before = client.act((player) => heroBag.all(player).length);
  const tens = range(1, 90).map(() => client.succeed(CMD_SUMMON_SUMMON, { kind, count: 10, free: false }).drawn);
  // The tenth draw of a round is left out because kind 1 guarantees its quality, which would
  // distort the shares. That leaves 810 draws.
  const byChance = tens.flatMap((ten) => ten.slice(0, 9)).map(qualityOf);
  for (const [quality, percent] of Object.entries(odds)) {
    const share = (100 * byChance.filter((drawn) => drawn === Number(quality)).length) / byChance.length;
    // The tolerance grows with the share: about 7.6 points at 58 percent and 1.7 at 3. Over 810
    // draws that is more than two and a half standard deviations.
    expect(Math.abs(share - percent)).toBeLessThan(Math.sqrt(percent));
  }
  expect(tens.every((ten) => qualityOf(ten[9] as Drawn) >= 5)).toBe(kind === 1);
  // A crit delivers the hero twice, so the bag grows by more than the 900 draws.
  const delivered = sumOf(tens.flat(), ({ crit }) => (crit ? 2 : 1));
  expect(delivered).toBeGreaterThan(900);
  client.act((player) => {
    expect(heroBag.all(player).length - before).toBe(delivered);
    // The tallies count draws, not heroes delivered. For kind 0 the product is 0, as its draws are
    // not paid in diamonds.
    expect([doneEver(player, DEED.heroSummon), doneEver(player, DEED.diamondHeroSummon)]).toEqual([900, 900 * kind]);
  });
});
