/*
 * Plays recruiting through the client's requests and moves the server's clock by console commands.
 * The tests cover how fame comes back, how offers leave and return, how the tenfold heroes take
 * turns, and what a failed or refused attempt costs. In each list of offers the first is the plain
 * visitor and the second the tenfold one of the same stay, which is why the tests pick them by
 * place.
 */
import { expect, test } from 'vitest';
import { MINUTE } from '@/core/clock';
import { ITEM_TYPE } from '@/core/enums';
import { res } from '@/core/res';
import { amountOf } from '@/core/rewards';
import { TIP_TYPE } from '@/core/tipTypes';
import { CMD_ZL_RECORD } from '@/logs/messages';
import { CMD_ZL_BUY, CMD_ZL_INFO, type Offer } from '@/shop/recruit/messages';
import { grant, profile } from '../../core';
import { rowOf, TEST_TIME, type TestClient, testServer } from '../../testing';

const info = (client: TestClient) => client.succeed(CMD_ZL_INFO, {});
const attempt = (client: TestClient, offer: Offer | undefined, multiple = 1) =>
  client.ask(CMD_ZL_BUY, { offer: offer?.code ?? '', multiple });

test('fame comes back up to the limit of the office; gifts go beyond it', () => {
  const client = testServer().enter();
  const isLit = () => client.redPoint(TIP_TYPE.TYPE_ZL)?.display;
  const { limit } = rowOf(res.Json.JSON_Offical, 10101);
  expect([info(client), isLit()]).toMatchObject([{ fame: limit, fameTime: -1 }, true]);
  client.command(`fame ${limit - 10}`);
  // Twelve minutes bring two points, the second at minute ten. `fameTime` tells when the current
  // wait began, not when it ends.
  client.command('clock +12m');
  expect([info(client), isLit()]).toMatchObject([{ fame: limit - 8, fameTime: TEST_TIME + 10 * MINUTE }, false]);
  client.command('clock +1d');
  // The day has filled the fame to the limit, and the gift of 15 is added on top of it.
  client.act((player) => grant(player, [amountOf(ITEM_TYPE.TYPE_名望, 15)]));
  expect([info(client), isLit()]).toMatchObject([{ fame: limit + 15, fameTime: -1 }, true]);
});

test('a won hero leaves the list, and others come when his time is over', () => {
  const client = testServer().enter('demo');
  const { offers, fame: before } = info(client);
  const [, sure] = offers;
  const fame = before - 10 * rowOf(res.Json.JSON_solicitationhero, sure?.id ?? 0).cost;
  const won = attempt(client, sure, 10);
  expect(won).toMatchObject({ outcome: 'done', fame, rewards: [{ type: ITEM_TYPE.TYPE_HERO, num: 1 }] });
  expect(info(client).offers).toEqual(offers.filter((offer) => offer !== sure));
  // The offer is looked up before the cooldown is checked, so a repeated request is outdated
  // rather than failed.
  expect(attempt(client, sure, 10)).toEqual({ outcome: 'outdated', fame, fameTime: TEST_TIME });
  // Now the stay of both first offers has run out. All six places are filled again, and the code
  // of the plain offer has lapsed with its round.
  client.command(`clock +${sure?.time}s`);
  expect(info(client).offers).toHaveLength(6);
  expect(attempt(client, offers[0]).outcome).toBe('outdated');
});

test('six visitors come for as long as he plays, each in his turn', () => {
  const client = testServer().enter();
  client.command('fame 9999');
  // The office decides whom a player may recruit, so the rank is raised until the second offer is
  // within reach.
  client.act((player) => Object.assign(profile(player), { rank: rowOf(res.Json.JSON_Offical, 10201).sortid }));
  const wins: Record<number, number> = {};
  for (let visit = 1; visit <= 40; visit++) {
    const { offers } = info(client);
    expect(offers).toHaveLength(6);
    const [, sure] = offers as [Offer, Offer];
    expect(attempt(client, sure, 10).outcome).toBe('done');
    wins[sure.id] = (wins[sure.id] ?? 0) + 1;
    // Moving on by the remaining time lands exactly on the start of the next round.
    client.command(`clock +${sure.time}s`);
  }
  const { limit } = rowOf(res.Json.JSON_solicitationhero, 1001);
  expect(Object.keys(wins)).toHaveLength(7);
  // Forty wins are spread over seven heroes. Had one been preferred before the others had their
  // turn, the lowest count would stay below the limit.
  expect(Math.min(...Object.values(wins))).toBeGreaterThanOrEqual(limit);
});

test('a failure costs fame and is logged; refusals cost nothing and still tell the fame', () => {
  const client = testServer().enter();
  const { offers, fame } = info(client);
  const [open, aboveOffice] = offers;
  const { cost } = rowOf(res.Json.JSON_solicitationhero, open?.id ?? 0);
  // The plain offer knows no tenfold attempt, and neither zero nor a negative multiple is
  // accepted.
  for (const refused of [attempt(client, aboveOffice), ...[10, 0, -1].map((n) => attempt(client, open, n))]) {
    expect(refused).toEqual({ outcome: 'failed', fame, fameTime: -1 });
  }
  expect(attempt(client, open)).toMatchObject({ outcome: 'declined', fame: fame - cost });
  // The second try falls into the cooldown, so the fame stays where the first one left it.
  expect(attempt(client, open)).toMatchObject({ outcome: 'failed', fame: fame - cost });
  client.command('clock +3s');
  client.command(`fame ${cost - 1}`);
  expect(attempt(client, open)).toMatchObject({ outcome: 'noFame', fame: cost - 1 });
  const { total, lines } = client.succeed(CMD_ZL_RECORD, { start: 0, end: 50 });
  // Only the attempt that was rolled is in the log, with its time from before the clock moved.
  expect([total, lines]).toEqual([1, [{ time: TEST_TIME, text: info(client).log.text }]]);
});
