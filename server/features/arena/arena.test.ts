/*
 * Tests the arena from two sides: the ladder, with its fights, places and records, and the day,
 * with its attempts, refreshes, rivals and pay. Most steps go through client messages and console
 * commands. Where a test needs a position that play would hardly bring about, it reaches into the
 * ladder and the player's standing through act. Ranks count from 1 and the list of places from 0,
 * so rank 5 is found at index 4.
 */
import { describe, expect, test } from 'vitest';
import {
  ARENA_BUY_FIGHTS,
  ARENA_BUY_REFRESH,
  ARENA_INFO,
  ARENA_LOG,
  ARENA_REFRESH,
  ARENA_SWEEP,
  CMD_ARENA_FIGHT,
  ROW_FLAG,
} from '@/arena/messages';
import { ITEM_TYPE } from '@/core/enums';
import { LOG_KIND } from '@/core/fightLog';
import * as limits from '@/core/formulas/limits';
import { range, sumOf } from '@/core/numbers';
import { res } from '@/core/res';
import { amountOf, diamonds, rewardsOf, silver } from '@/core/rewards';
import { tableRows } from '@/core/tables';
import { TIP_TYPE } from '@/core/tipTypes';
import { CMD_PLAYER_DETAIL, CMD_RANK_INFO, RANK_TYPE } from '@/social/messages';
import { levelOf } from '../../../data/hud/functions';
import { combatPower, locals, spend } from '../../core';
import { type TestClient, testServer } from '../../testing';
import { keptLines } from '../social/lines';
import { arenaPlaces, ladder, moveToPlace, standing } from './ladder';

const ARENA_LEVEL = levelOf('竞技场');
const FREE_FIGHTS = limits.jingjichangmianfeicishu();

const recordOf = (client: TestClient) => client.succeed(ARENA_INFO, {}).record;

describe('the ladder', () => {
  test('a newcomer is let in at the level, begins at the foot and climbs past whom he inspected', () => {
    const client = testServer().enter();
    expect(client.ask(ARENA_INFO, {})).toEqual({ outcome: 'levelTooLow' });
    client.command(`level ${ARENA_LEVEL}`);
    client.command(`herolevel ${ARENA_LEVEL}`);
    const { myrank, rankinfo } = recordOf(client);
    const last = client.act((player) => arenaPlaces(player).length);
    // A newcomer stands at the very end of the ladder and fills the last of the eight rows that he
    // is shown.
    expect([myrank, rankinfo.map(({ flag }) => flag)]).toEqual([last, [2, 2, 2, 3, 3, 3, 3, 1]]);
    expect(client.ask(ARENA_SWEEP, { count: 1 })).toEqual({ outcome: 'noAttempts' });

    // The row before his own is the nearest opponent above him.
    const foe = rankinfo.at(-2);
    const { detail } = client.succeed(CMD_PLAYER_DETAIL, { type: 2, playerId: foe?.code ?? '' });
    const fight = client.succeed(CMD_ARENA_FIGHT, { rank: foe?.rank ?? 0 });
    // What was inspected is what is fought: the power shown in the row is that of the detail, and
    // the loop below looks for each hero of the formation in the fight's script.
    expect([fight.old, fight.now, fight.opponent.name, detail.fight]).toEqual([last, foe?.rank, foe?.name, foe?.power]);
    for (const { heroid } of JSON.parse(detail.formation)) expect(JSON.stringify(fight.script)).toContain(`${heroid}`);
    // The two have traded places: the beaten opponent is now at the foot, where the newcomer
    // stood.
    expect(client.act((player) => arenaPlaces(player)[last - 1])).toBe(Number(foe?.code));
  });

  test('whose generals are only levelled wins his first fights, and climbs on the next day', () => {
    const client = testServer().enter();
    const before = client.diamonds;
    const victories = [ARENA_LEVEL, ARENA_LEVEL + 10].map((level) => {
      // The day's step comes first in each round, so the second round starts with fresh free
      // fights as well as higher levels.
      for (const line of ['clock +1d', `level ${level}`, `herolevel ${level}`]) client.command(line);
      const fights = range(1, FREE_FIGHTS).map(() => {
        const { myrank, rankinfo } = recordOf(client);
        // Picks the nearest row above his own. Without one the rank is 0, which is refused and so
        // not counted as a victory.
        const { rank = 0 } = rankinfo.findLast((row) => row.rank < myrank) ?? {};
        return client.ask(CMD_ARENA_FIGHT, { rank }).outcome;
      });
      return fights.filter((outcome) => outcome === 'won').length;
    });
    expect(victories[0]).toBe(FREE_FIGHTS);
    expect(victories[1]).toBeGreaterThan(1);
    expect(client.diamonds - before).toBeGreaterThan(290);
  });

  // Setting rivals to 0 makes the saved ladder look out of date, and the next call of arenaPlaces
  // lines it up again.
  test('an arena that was saved with fewer rivals lines them all up, and lets its players climb again', () => {
    testServer()
      .enter()
      .act((player) => {
        // Copied, because the ladder is about to be replaced and the old order is what the new one
        // is compared with. The player is not yet in it.
        const all = [...arenaPlaces(player)];
        // Every third rival is left out and the rest are turned round, so neither number nor order
        // can be right by chance.
        const ids = all.filter((_, index) => index % 3 > 0).reverse();
        Object.assign(ladder(player), { ids: [...ids.slice(0, 40), player.id, ...ids.slice(40)], rivals: 0 });
        standing(player).best = 31;
        const places = [...arenaPlaces(player)];
        const stronger = locals(player).filter(({ isRival, power }) => isRival && power > combatPower(player)).length;
        // He stood at rank 41 with a best of 31, ten places better. Lined up anew he is at rank
        // stronger + 1, and his best keeps its lead of ten: stronger + 1 - 10 is stronger - 9.
        expect([places.indexOf(player.id), standing(player).best]).toEqual([stronger, stronger - 9]);
        expect(places.filter((id) => id !== player.id)).toEqual(all);
      });
  });

  test('whom no new rival surpasses keeps the place that he has won', () => {
    testServer()
      .enter('demo')
      .act((player) => {
        const before = arenaPlaces(player).slice(0, 100);
        // Again the ladder is marked as out of date, but now the player stands fifth among the
        // first hundred. Rank and best must both come through unchanged.
        Object.assign(ladder(player), { ids: [...before.slice(0, 4), player.id, ...before.slice(4)], rivals: 0 });
        standing(player).best = 3;
        expect([arenaPlaces(player).indexOf(player.id), standing(player).best]).toEqual([4, 3]);
      });
  });

  test('a new best pays each place once, by its band', () => {
    const client = testServer().enter('demo');
    client.command('arena 5');
    // Puts the player back to about fourth place and the last of the ladder at the given rank, so
    // that the next fight is one he wins.
    const weakestTo = (rank: number) =>
      client.act((player) => {
        const ids = arenaPlaces(player);
        moveToPlace(ids, player.id, 4);
        moveToPlace(ids, ids.at(-1) ?? 0, rank);
      });
    weakestTo(1);
    const before = client.diamonds;
    // Rising from 5 to 1 gains the places 4, 3, 2 and 1, and each pays the upnum of its own row.
    const num = sumOf(tableRows(res.Json.JSON_ArenaReward).slice(0, 4), ({ upnum }) => upnum);
    expect(client.succeed(CMD_ARENA_FIGHT, { rank: 1 })).toMatchObject({ old: 5, now: 1, num });
    expect(client.act((player) => arenaPlaces(player)[0])).toBe(client.record.pid);
    expect(client.succeed(CMD_RANK_INFO, { type: RANK_TYPE.TYPE_ARENA }).ranking.self.rank).toBe(1);
    // The news is searched for in several lists of lines at once, so the test does not fix which
    // of them carries it.
    expect(client.act((player) => JSON.stringify([0, 1, 2, 4].map((id) => keptLines(player, id))))).toContain(
      '竞技场第一',
    );
    weakestTo(2);
    // He was moved down before this fight, yet old is 1: it tells his best so far and not the
    // place he came from. Rank 2 is no new best, so num is 0 and only the ordinary spoils are
    // paid.
    expect(client.succeed(CMD_ARENA_FIGHT, { rank: 2 })).toMatchObject({
      old: 1,
      now: 2,
      num: 0,
      rewards: [amountOf(ITEM_TYPE.TYPE_HONOR, 50), silver(20_000)],
    });
    expect(client.diamonds).toBe(before + num);
  });

  test('a defeat costs the attempt and moves nobody; places out of reach cost nothing', () => {
    const client = testServer().enter();
    client.command(`level ${ARENA_LEVEL}`);
    client.command('arena 20');
    // From rank 20 this covers numbers that are no rank, places too far up, his own and those
    // below. Rank 11 is just out of reach, while 12 can be fought.
    for (const rank of [-1, 0, 1, 11, 20, 21, 9999])
      expect(client.ask(CMD_ARENA_FIGHT, { rank }).outcome).toBe('failed');
    // Counting from 0 makes one fight more than there are free ones, and that last one is refused.
    // The used attempts below equal the free ones, so the refusals above cost nothing.
    const outcomes = range(0, FREE_FIGHTS).map(() => client.ask(CMD_ARENA_FIGHT, { rank: 12 }).outcome);
    expect(outcomes).toEqual([...range(1, FREE_FIGHTS).map(() => 'lost'), 'failed']);
    expect(recordOf(client)).toMatchObject({ myrank: 20, used_battle_times: FREE_FIGHTS });
  });

  test.each([
    ['won', 'demo', 'newcomer', LOG_KIND.attackWon, LOG_KIND.defenceLost, 5],
    ['repelled', 'newcomer', 'demo', LOG_KIND.attackLost, LOG_KIND.defenceWon, 0],
  ])(
    'an attack that is %s lights the red point of the attacked, until he reads of it',
    (_, by, on, attack, defence, risen) => {
      const server = testServer();
      server.enter().command(`level ${ARENA_LEVEL}`);
      const [attacker, attacked] = [server.enter(by), server.enter(on)];
      attacked.command('arena 50');
      attacker.command('arena 55');
      const latest = (client: TestClient) => client.succeed(ARENA_LOG, {}).log.at(-1);
      // Reading the log first puts out any earlier red point, so the one seen after the fight
      // comes from the fight.
      latest(attacked);
      attacker.ask(CMD_ARENA_FIGHT, { rank: 50 });
      expect(attacked.isRed(TIP_TYPE.TYPE_ARENA_LOG)).toBe(true);
      // Written as 0 - risen because -risen would be -0 in the second case, which the matcher
      // tells apart from 0.
      expect(latest(attacked)).toMatchObject({ type: defence, change: 0 - risen, name: attacker.record.name });
      expect(attacked.isRed(TIP_TYPE.TYPE_ARENA_LOG)).toBe(false);
      expect(latest(attacker)).toMatchObject({ type: attack, change: risen });
    },
  );
});

describe('the day', () => {
  test('a sweep buys what is missing, or changes nothing', () => {
    const client = testServer().enter('demo');
    expect(recordOf(client).rankinfo.at(-1)?.flag).toBe(ROW_FLAG.sweep);
    const before = client.diamonds;
    // None of these counts may go through. The balance noted just before also serves the price
    // check below, so a refusal that cost diamonds would show there.
    expect([0, -3, 1e6].map((count) => client.ask(ARENA_SWEEP, { count }).outcome)).not.toContain('done');
    expect([0, -3, 1e6].map((count) => client.ask(ARENA_BUY_FIGHTS, { count }).outcome)).toEqual([
      'limit',
      'limit',
      'limit',
    ]);
    // Two more than the free fights, so the sweep must buy exactly two by itself, at the price of
    // two.
    const count = FREE_FIGHTS + 2;
    const { record, rewards } = client.succeed(ARENA_SWEEP, { count });
    expect([record.used_battle_times, record.buyed_battle_times]).toEqual([count, 2]);
    expect(before - client.diamonds).toBe(2 * limits.jingjichanggoumaijiage());
    expect(rewards).toContainEqual(amountOf(ITEM_TYPE.TYPE_HONOR, 50 * count));
    // Leaves a single diamond. The attempts are used up by now, so even a sweep of one has to buy,
    // and cannot.
    client.act((player) => spend(player, [diamonds(client.diamonds - 1)]));
    expect(client.ask(ARENA_SWEEP, { count: 1 }).outcome).toBe('noDiamonds');
    expect(client.ask(ARENA_BUY_REFRESH, {}).outcome).toBe('noDiamonds');
  });

  test('only a refresh draws other opponents, and after the free ones it must be bought', () => {
    const client = testServer().enter('demo');
    const { rankinfo } = recordOf(client);
    expect(recordOf(client).rankinfo).toEqual(rankinfo);
    expect(client.succeed(ARENA_REFRESH, {}).record.rankinfo).not.toEqual(rankinfo);
    // One free refresh was used above, so the loop spends one fewer than the day allows.
    for (let left = limits.jingjichangmianfeishuaxin() - 1; left > 0; left--) client.succeed(ARENA_REFRESH, {});
    expect(client.ask(ARENA_REFRESH, {}).outcome).toBe('noRefreshes');
    client.succeed(ARENA_BUY_REFRESH, {});
    client.succeed(ARENA_REFRESH, {});
  });

  test('rivals win places from one another, and nobody is lost or doubled', () => {
    const client = testServer().enter();
    const places = () => client.act((player) => [...arenaPlaces(player)]);
    const before = places();
    client.command('clock +1d');
    // The order must have changed while the sorted lists stay equal, which rules out both a lost
    // and a doubled player.
    expect(places()).not.toEqual(before);
    expect(places().sort()).toEqual(before.sort());
  });

  test('while he is away a rival attacks each evening, and each midnight pays the place that he then holds', () => {
    const server = testServer();
    const client = server.enter();
    for (const line of [`level ${ARENA_LEVEL}`, 'arena 10']) client.command(line);
    // He has to be offline for the two days, and the clock is then moved by the server instead of
    // by him.
    client.leave();
    server.command('clock +2d');
    const back = server.enter();
    const { log } = back.succeed(ARENA_LOG, {});
    // Two days away bring two evening attacks, both lost by the absent player, and two midnights
    // with pay.
    expect(log.map(({ type }) => type)).toEqual([LOG_KIND.defenceLost, LOG_KIND.defenceLost]);
    const pay = back.mails.filter(({ title }) => title.startsWith('竞技场'));
    expect(pay).toHaveLength(2);
    const { myrank } = recordOf(back);
    expect(pay[0]?.text).toContain(`位列第${myrank}，`);
    // Takes the first row whose upper bound reaches the rank, which relies on the rows being in
    // rising order.
    const band = tableRows(res.Json.JSON_ArenaReward).find(({ rankingmax }) => myrank <= Number(rankingmax));
    expect(pay[0]?.rewards).toEqual(rewardsOf(band));
  });
});
