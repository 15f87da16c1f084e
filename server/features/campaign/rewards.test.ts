/*
 * Follows what the campaign pays outside the plain stage win: earnings of an absence, sweeps,
 * stage-rush packages, the defeat package and the place among the rivals. The tests act through
 * clients and compare the replies, the login record and the player's purse with amounts worked out
 * from the tables. Time passes only by moving the clock. For absences the order is to enter, make
 * the main scene's first request, leave, advance the clock and enter again.
 */
import { describe, expect, test } from 'vitest';
import { SWEEP, SWEEP_INFO } from '@/campaign/earnings/messages';
import { CMD_FIGHT_AUTOBATTLE, CMD_FIGHT_DATA, CMD_PVE_REWARD } from '@/campaign/messages';
import { CMD_ACT_CGLB, STAGE_RUSH_INFO } from '@/campaign/rush/messages';
import { bossStageOf, cityRow } from '@/campaign/stages';
import { CMD_GET_HOLDER } from '@/campaign/world/messages';
import { CMD_SHOP_PAY } from '@/channels/messages';
import { DAY, MINUTE, SECOND } from '@/core/clock';
import { ITEM_TYPE } from '@/core/enums';
import { PUSH_FIGHT_REWARD } from '@/core/messages';
import { range } from '@/core/numbers';
import { res } from '@/core/res';
import { diamonds, type Reward, rewardsOf } from '@/core/rewards';
import { cityOfStage } from '@/core/stages';
import { TIP_TYPE } from '@/core/tipTypes';
import { CMD_GUIDE, GUIDE_OP } from '@/hud/guide/messages';
import { CMD_RANK_INFO, RANK_TYPE } from '@/social/messages';
import { installTables } from '../../../data';
import { owned, spend, summed } from '../../core';
import { memoryStore } from '../../core/store';
import { Game } from '../../runtime/game';
import { rowOf, TestClient, testServer } from '../../testing';

const { TYPE_DIAMOND, TYPE_SILVER, TYPE_PLAYER_EXP } = ITEM_TYPE;

// The tables have to be in place before the next statement reads a row, which happens while the
// module loads and not within a test.
installTables();
/** A minute's income in the first city. */
const { coin, playerexp } = rowOf(res.Json.JSON_World, 101);

const amountIn = (rewards: Reward[] | undefined, type: ITEM_TYPE) => rewards?.find((one) => one.type === type)?.num;

/**
 * Moves to the stage, fights and asks for the reward, so that a win is settled on return. After a
 * defeat that last request changes nothing.
 */
function fightOn(client: TestClient, stageId: number) {
  client.command(`stage ${stageId}`);
  client.command('waves 1');
  const reply = client.ask(CMD_FIGHT_DATA, { unused: 0, stageId });
  client.succeed(CMD_PVE_REWARD, {});
  return reply;
}

describe('offline earnings', () => {
  /** The main scene's first request. Until then a new role earns nothing, and whoever comes back has heard nothing. */
  const begin = (client: TestClient) => client.succeed(CMD_GUIDE, { op: GUIDE_OP.load });

  // Runs the commands, leaves, lets the time pass and enters again. The result is what the login
  // record reports and how much silver the return brought.
  function comeBack(after: string, ...before: string[]) {
    const server = testServer();
    const client = server.enter();
    begin(client);
    for (const line of before) client.command(line);
    // Read after the commands and before leaving, so that only the absence is in the difference.
    const silver = client.silver;
    client.leave();
    server.command(`clock +${after}`);
    const back = server.enter();
    return { server, back, report: back.record.offlinereward, gained: back.silver - silver };
  }

  // The report gives the whole absence, but the pay stops at the longest one that the VIP level
  // allows: of two days, 6 hours at VIP 6 and 12 at VIP 7.
  test.each([
    ['45m', 0, 45, 45],
    ['2d', 6, 2880, 360],
    ['2d', 7, 2880, 720],
  ])('%s away at VIP %d are %d minutes, of which %d are paid, once', (after, vip, time, paid) => {
    const { server, back, report, gained } = comeBack(after, `vip ${vip}`);
    expect([report?.time, amountIn(report?.reward, TYPE_SILVER)]).toEqual([time, paid * coin]);
    expect(gained).toBe(paid * coin);
    // This request marks the report as heard. The login after it has no new absence to tell
    // either, as the clock has not moved.
    begin(back);
    expect(server.enter().record.offlinereward?.reward ?? []).toEqual([]);
  });

  test('a lost line is no absence', () => {
    // One minute is below the shortest absence that is reported; its income waits for the next
    // wave.
    expect(comeBack('1m').report?.reward ?? []).toEqual([]);
  });

  test('a clock that was a day ahead pays again as soon as it is set right, and no moment twice', () => {
    let now = Date.UTC(2026, 0, 5);
    // The game gets its own clock here, because this test has to set it back. The store is shared
    // by the logins that follow, so the player stays the same.
    const game = new Game({ store: memoryStore(), seed: 1, clock: () => now });
    const silver = new TestClient(game, 'somebody').silver;
    const earnedAfter = (ms: number) => {
      now += ms;
      const client = new TestClient(game, 'somebody');
      client.succeed(CMD_FIGHT_AUTOBATTLE, {});
      return (client.silver - silver) / coin;
    };
    // The total in minutes of income. The day ahead pays the 6 hours that are allowed. Back at the
    // start, the paid time lies more than a minute ahead and is pulled back to now, so ten minutes
    // pay 10 more. Five seconds back is within that minute: the paid time stays, nothing is paid,
    // and the same five seconds earn nothing when they come again.
    expect([DAY, -DAY, 10 * MINUTE, -5 * SECOND, 5 * SECOND].map(earnedAfter)).toEqual([360, 360, 370, 370, 370]);
  });

  test('the bonuses add up, and raise only the experience', () => {
    const { report, gained } = comeBack('100m', 'bonus month', 'bonus newbattlewin');
    // 30 and 5 percent are added, not multiplied: 100 minutes at 35 percent are 35 minutes' worth
    // of experience.
    expect(report).toMatchObject({ month: true, ever: false, newbattlewin: true, add: 35 * playerexp });
    expect([amountIn(report?.reward, TYPE_PLAYER_EXP), gained]).toEqual([135 * playerexp, 100 * coin]);
  });

  test('whoever keeps the game open earns as much, however short its waves', () => {
    const { report } = comeBack('10m', 'bonus month', 'bonus ever');
    const server = testServer();
    const client = server.enter();
    for (const line of ['bonus month', 'bonus ever']) client.command(line);
    // A hundred waves of 6 seconds are the same ten minutes as the absence above, with the same
    // two bonuses.
    for (const _ of range(1, 100)) {
      server.command('clock +6s');
      client.succeed(CMD_FIGHT_AUTOBATTLE, {});
    }
    // Every small payment is rounded, yet the sum has to match the single one exactly.
    expect(summed(client.pushes(PUSH_FIGHT_REWARD).flatMap(({ rewards }) => rewards))).toEqual(report?.reward);
  });

  test('a card that runs out during an absence counts until then', () => {
    const server = testServer();
    // Returns the experience added by the bonuses in the absence during which the commands are
    // given. The request on entering clears the previous report, so that absences do not add up.
    const addedBy = (...course: string[]) => {
      const client = server.enter();
      begin(client);
      client.leave();
      for (const line of course) client.command(line);
      return server.enter().record.offlinereward?.add ?? 0;
    };
    // Its result is not needed: it buys the card and brings the clock close to the card's end. VIP
    // 7 pays for up to 12 hours, so the spans of ten hours below are paid in full.
    addedBy('vip 7', 'pay 91014', 'clock +6d');
    const tenHours = addedBy('clock +10h');
    expect(tenHours).toBeGreaterThan(0);
    // The card covers two of these ten hours, a share of 0.2. A precision of -1 accepts a
    // difference below 5, which leaves room for rounding.
    expect(addedBy('clock +10h')).toBeCloseTo(tenHours * 0.2, -1);
  });

  test('what was lost with the line is told at the next login, together with what has come since', () => {
    const { server, back, report } = comeBack('2h', 'bonus month');
    const comeAgain = (after: string) => {
      server.command(`clock +${after}`);
      return server.enter();
    };
    // The second absence earns no bonus, so the sum reported later must have it from the first one
    // alone.
    back.command('bonus month off');
    // It was on its way before the login record came.
    back.key = 0;
    begin(back);
    // Reporting a wave does not mark the absences as heard; the next login still tells both.
    comeAgain('1h').succeed(CMD_FIGHT_AUTOBATTLE, {});

    // A minute is too short to be an absence of its own, so this record holds just the two earlier
    // ones, 120 and 60 minutes.
    const third = comeAgain('1m');
    const { oldlevel, level, offlinereward } = third.record;
    expect(offlinereward).toMatchObject({ time: 180, month: true, add: report?.add });
    // The old level is the one before the first absence, not before the second.
    expect([amountIn(offlinereward?.reward, TYPE_SILVER), oldlevel]).toEqual([180 * coin, 1]);
    expect(level).toBeGreaterThan(back.record.level);
    begin(third);
    // Once heard, the absences are gone, and the old level is the present one.
    expect(comeAgain('1m').record).toMatchObject({ oldlevel: level, offlinereward: { reward: [] } });
  });
});

test('sweeps pay what they showed, grow dearer, are refused without diamonds or turns, and return next day', () => {
  const server = testServer();
  const client = server.enter();
  // With no diamonds left, the first sweep can succeed only because it is free.
  client.act((player) => spend(player, [diamonds(owned(player, TYPE_DIAMOND))]));
  const silver = client.silver;
  const { info } = client.succeed(SWEEP_INFO, {});
  expect(info).toMatchObject({ used: 0, nextcost: 0 });
  expect(client.succeed(SWEEP, {})).toMatchObject({ rewards: info.preview, info: { used: 1, nextcost: 20 } });

  // One short of the price of 20. The refusal must take nothing, which the balance of 1019 - 20
  // shows after the next sweep.
  client.command(`give ${TYPE_DIAMOND} 19`);
  expect(client.ask(SWEEP, {}).outcome).toBe('noDiamonds');
  client.command(`give ${TYPE_DIAMOND} 1000`);
  expect(client.succeed(SWEEP, {}).info).toMatchObject({ used: 2, nextcost: 50 });
  expect(client.diamonds).toBe(1019 - 20);
  // Two turns are used, so these are `info.sum - 1` attempts: the last one is a turn too many.
  const outcomes = range(3, info.sum + 1).map(() => client.ask(SWEEP, {}).outcome);
  expect(outcomes).toEqual([...Array(info.sum - 2).fill('done'), 'limit']);
  // Each sweep, free or paid for, brings six hours of the city's silver. The refused ones add
  // nothing.
  expect(client.silver - silver).toBe(info.sum * 360 * coin);
  expect(server.enter().record.wipemapused).toBe(info.sum);
  server.command('clock +1d');
  expect(server.enter().succeed(SWEEP_INFO, {}).info).toMatchObject({ used: 0, nextcost: 0 });
});

test('stage-rush packages are claimed once, in order, and only when earned', () => {
  const client = testServer().enter();
  const claim = (id: number) => client.ask(CMD_ACT_CGLB, { id }).outcome;
  const isRed = () => client.redPoint(TIP_TYPE.TYPE_CGJL)?.display === true;
  client.command('stage 1025');
  // The package is not earned while 1025 is still the current stage, and the red point stays off.
  expect([claim(101), isRed()]).toEqual(['notYet', false]);
  client.command('stage 1041');
  const diamonds = client.diamonds;
  expect(isRed()).toBe(true);
  // 102 is earned as well, for it is paid two claims later; it is refused at first because 101
  // comes before it. 103 is not earned yet, and 115 cannot be claimed at all.
  expect([102, 101, 101, 102, 103, 115].map(claim)).toEqual(['notYet', 'done', 'claimed', 'done', 'notYet', 'failed']);
  const paid = summed([101, 102].flatMap((id) => rewardsOf(rowOf(res.Json.JSON_sprintpackage, id))));
  // With both packages taken and the third not earned, nothing is left to call for the player.
  expect([client.diamonds - diamonds, isRed()]).toEqual([amountIn(paid, TYPE_DIAMOND), false]);
  expect(client.succeed(STAGE_RUSH_INFO, {}).info).toEqual({ array: [101, 102] });
});

test('the defeat package is sold after the defeat, once, and is then no longer offered', () => {
  const client = testServer().enter();
  const buy = (id: number) => client.ask(CMD_SHOP_PAY, { id }).outcome;
  // Without a defeat there is no stage to offer a package for.
  expect(buy(71001)).toBe('closed');
  expect(fightOn(client, 1155)).toMatchObject({ outcome: 'lost', isFirst: 0 });
  const silver = client.silver;
  // 71003 is not the package of the stage that was lost, so it stays closed even now. The second
  // purchase is refused because the stage is already noted as bought.
  expect([71003, 71001, 71001].map(buy)).toEqual(['closed', 'done', 'bought']);
  expect(client.silver).toBeGreaterThan(silver);
  // The defeat has kept the waves, so the stage can be fought again without a command. 2 tells the
  // client that the package is bought.
  expect(client.ask(CMD_FIGHT_DATA, { unused: 0, stageId: 1155 })).toMatchObject({ isFirst: 2 });
});

test('who overtakes the rivals heads the ranking, and is the first in a city that they have not taken', () => {
  const client = testServer().enter('demo');
  const ranking = () => client.succeed(CMD_RANK_INFO, { type: RANK_TYPE.TYPE_ROUND }).ranking;
  // Holders are asked for by province, so the city's own one is looked up first. A city without a
  // holder gives undefined.
  const holderOf = (city: number) =>
    client.succeed(CMD_GET_HOLDER, { province: cityRow(city)?.state ?? 0 }).holders[city];
  const leader = ranking()[20]?.[0];
  // The leader's value is the stage he has reached. He stands in this city but has not taken it,
  // so the city before it has a holder and this one has none.
  const city = cityOfStage(Number(leader?.value));
  expect([city - 1, city].map(holderOf)).toEqual([expect.any(String), undefined]);

  client.command('herolevel 100000');
  // Winning the city's boss stage puts the player past the leader and, once settled, enters his
  // name for the city.
  expect(fightOn(client, bossStageOf(city)).outcome).toBe('won');
  const { name } = client.record;
  expect(ranking()[20]?.slice(0, 2)).toMatchObject([
    { rank: 1, name, value: bossStageOf(city) },
    { ...leader, rank: 2 },
  ]);
  // He has to have moved up, not to be listed a second time at his former rank.
  expect(ranking()[20]?.filter((entry) => entry.name === name)).toHaveLength(1);
  client.command('clock +30d');
  // The rivals have gone on in these 30 days. The recorded name still stands before theirs, while
  // the next city, which the player has not taken, falls to the leader.
  expect([city, city + 1].map(holderOf)).toEqual([name, leader?.name]);
  expect(client.ask(CMD_GET_HOLDER, { province: 17 }).outcome).toBe('failed');
});
