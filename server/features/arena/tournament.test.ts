/*
 * Plays the weekly tournament through test clients, from the valour duels to the might ladder and
 * the overlord's reign. Each test starts a server of its own, so nothing carries over between
 * them. Console commands set levels, points, phases and the clock, and the tests then send the
 * same requests as a player and compare outcomes, attempts, diamonds, mails and red points. Where
 * no request shows or sets what is needed, they read or change the server's state directly with
 * peek and act.
 */
import { describe, expect, test } from 'vitest';
import * as messages from '@/arena/tournament/messages';
import { DAY } from '@/core/clock';
import { ITEM_TYPE } from '@/core/enums';
import { yongwuchanggoumaicishushangxian } from '@/core/formulas/limits';
import { range } from '@/core/numbers';
import { PRIVILEGE } from '@/core/privileges';
import { res } from '@/core/res';
import { amountOf, rewardsOf } from '@/core/rewards';
import { tableRows } from '@/core/tables';
import { TIP_TYPE } from '@/core/tipTypes';
import { levelOf } from '../../../data/hud/functions';
import { everybody, peopleOf, personOf, vipLimit } from '../../core';
import { type TestClient, testServer } from '../../testing';
import { reign } from './week';

const { CMD_WF_INFO, CMD_WF_BRAVE_INFO, CMD_WF_BRAVE_FIGHT, CMD_SW_INFO, CMD_SW_FIGHT, TOP_PLACES } = messages;

/**
 * Taken from the game's own formula, so the expected counts follow it if it changes.
 */
const MOST_ATTEMPTS = yongwuchanggoumaicishushangxian();

const mailOf = (client: TestClient, stage: string) => client.mails.filter(({ title }) => title.startsWith(stage));
/**
 * Without a refresh this returns the present six again, which lets a test look at the same
 * opponents before and after a duel.
 */
const opponents = (client: TestClient, refresh = false) => client.succeed(CMD_WF_BRAVE_INFO, { refresh }).info.array;

/**
 * Raises a new player to the level at which the tournament opens, read from the function data.
 * Pass a server to put several players on the same one.
 */
function entrant(server = testServer()) {
  const client = server.enter();
  client.command(`level ${levelOf('比武大会')}`);
  return client;
}

describe('the valour duel', () => {
  test('a victory earns the points and the valour that the opponent shows, once', () => {
    const client = testServer().enter('demo');
    const { self, array } = client.succeed(CMD_WF_BRAVE_INFO, { refresh: false }).info;
    const { code: opponent = '', level = 0 } = array.at(-1) ?? {};
    const before = client.owns(ITEM_TYPE.TYPE_勇武);
    // The points are the opponent's level less 40, so level 80 earns 40.
    expect(client.succeed(CMD_WF_BRAVE_FIGHT, { opponent }).score).toBe(self.score + Number(level) - 40);
    // For level 80 the valour is 5 / 4 rounded down, plus 65, which makes 66.
    expect(client.owns(ITEM_TYPE.TYPE_勇武) - before).toBe(Math.floor((Number(level) - 75) / 4) + 65);
    expect(opponents(client).at(-1)?.flag).toBe(true);
    // Somebody already beaten, an empty code, one that is no number, and the player's own code are
    // all refused, and none of them uses up an attempt: only the one victory is missing from the
    // total.
    for (const code of [opponent, '', 'x', client.record.code]) {
      expect(client.ask(CMD_WF_BRAVE_FIGHT, { opponent: code })).toMatchObject({
        outcome: 'outdated',
        attempts: { num: MOST_ATTEMPTS - 1 },
      });
    }
  });

  test('even the weakest entrant meets only those who are worth points', () => {
    const levels = opponents(entrant()).map(({ level }) => Number(level));
    expect(levels).toHaveLength(6);
    expect(Math.min(...levels)).toBeGreaterThan(50);
  });

  test('whoever duels meets six people of other servers', () => {
    for (const client of [entrant(), testServer().enter('demo', 3)]) {
      // Opponents are drawn by chance, so eight fresh sets are checked instead of one.
      for (const _ of range(1, 8)) {
        const ids = opponents(client, true).map(({ code }) => Number(code));
        const areLocal = client.peek((player) => peopleOf(player, ids).map(({ isLocal }) => isLocal));
        expect(areLocal).toEqual(Array(6).fill(false));
      }
    }
  });

  test('attempts run out, come back by the hour, and are never bought beyond the most that one may have', () => {
    const client = entrant();
    for (const line of ['vip 10', 'give 1 1000']) client.command(line);
    const opponent = opponents(client)[0]?.code ?? '';
    const buy = (count: number) => client.ask(messages.CMD_WF_BRAVE_BUYTIMES, { count }).outcome;
    const most = client.peek((player) => vipLimit(player, PRIVILEGE.valourDuels));
    // While the attempts are full, even an allowed purchase is turned down as `full`. Counts below
    // 1 fail, and a count above the VIP limit is answered with `limit` although the attempts are
    // full as well.
    expect([1, most, 0, -1, most + 1].map(buy)).toEqual(['full', 'full', 'failed', 'failed', 'limit']);
    // He loses every duel, and a loss leaves the opponent available, so the same code serves until
    // the attempts are gone.
    for (let left = MOST_ATTEMPTS; left > 0; left--)
      expect(client.ask(CMD_WF_BRAVE_FIGHT, { opponent }).outcome).toBe('lost');
    expect(client.ask(CMD_WF_BRAVE_FIGHT, { opponent }).outcome).toBe('noAttempts');
    expect(client.redPoint(TIP_TYPE.TYPE_YW_TIMES)?.display).toBe(false);
    const before = client.diamonds;
    // The elements are evaluated from left to right, so the purchase is made before the diamonds
    // are compared.
    expect([buy(2), before - client.diamonds]).toEqual(['done', 9]);
    client.command('clock +3h');
    // The two bought attempts are still there, and three hours have brought back three more.
    expect(client.succeed(CMD_WF_INFO, {}).valour).toEqual({ num: 5, buy: 2 });
  });

  test('the twelfth refresh of a day is the first that costs', () => {
    const client = testServer().enter('demo');
    const before = client.diamonds;
    for (let count = 0; count < 13; count++) opponents(client, true);
    // Of 13 refreshes the first 11 are free; the twelfth costs 2 and the thirteenth 4.
    expect(before - client.diamonds).toBe(2 + 4);
  });

  test("the day's wins are rewarded once each, and begin anew", () => {
    const client = entrant();
    client.command('valour 100 3');
    expect(client.redPoint(TIP_TYPE.TYPE_YW_RANK)?.display).toBe(true);
    const claim = (id: number) => client.ask(messages.CMD_WF_BRAVE_DAILYWIN_REWARD, { id }).outcome;
    // The same reward is claimed twice to show that it pays once. 102 exists but is not earned
    // yet, and 7 is no reward at all.
    expect([101, 101, 102, 7].map(claim)).toEqual(['done', 'claimed', 'notYet', 'failed']);
    expect(client.redPoint(TIP_TYPE.TYPE_YW_RANK)?.display).toBe(false);
    client.command('clock +1d');
    expect(client.succeed(messages.CMD_WF_BRAVE_DAILYWIN, {})).toMatchObject({ wins: 0, claimed: [] });
    // The wins are set again after the day has changed, so that a reward is waiting when the phase
    // moves on: the red point must then go out because the valour stage is over, not because
    // nothing is left to claim.
    client.command('valour 100 3');
    expect(client.isRed(TIP_TYPE.TYPE_YW_RANK)).toBe(true);
    client.command('phase tournament might');
    expect(client.isRed(TIP_TYPE.TYPE_YW_RANK)).toBe(false);
  });
});

describe('the week', () => {
  test('the best hundred go on, both stages pay, and the winner reigns into the next week', () => {
    const server = testServer();
    // Both play on one server, so that the idle one sees the other's victory from outside.
    const [idler, demo] = [entrant(server), server.enter('demo')];
    const first = demo.succeed(CMD_WF_INFO, {}).info;
    expect([first.curstate, first.godend - first.godstart, first.rank > 0]).toEqual([1, DAY, true]);
    expect(demo.ask(CMD_SW_INFO, TOP_PLACES)).toEqual({ outcome: 'closed' });
    // Far more points than anyone else has, so he enters the second stage in first place.
    demo.command('valour 999999');

    server.command('phase tournament might');
    expect(demo.ask(CMD_WF_BRAVE_INFO, { refresh: false })).toEqual({ outcome: 'closed' });
    // Without having duelled, he neither gets onto the ladder nor receives a mail for the valour
    // stage.
    expect([idler.ask(CMD_SW_INFO, TOP_PLACES).outcome, mailOf(idler, '勇武')]).toEqual(['notQualified', []]);
    const { info } = demo.succeed(CMD_SW_INFO, TOP_PLACES);
    expect([info.rank, info.array.length]).toEqual([1, 100]);
    expect(mailOf(demo, '勇武')[0]?.rewards).toEqual(rewardsOf(tableRows(res.Json.JSON_yongwurank)[0]));

    server.command('clock +3d');
    expect(mailOf(demo, '神威').map(({ rewards }) => rewards)).toEqual([
      rewardsOf(tableRows(res.Json.JSON_shenwei)[0]),
    ]);
    const next = idler.succeed(CMD_WF_INFO, {}).info;
    // The new start equals the next start announced before, so exactly one round has passed.
    expect(next).toMatchObject({ curstate: 1, bravestart: first.bravenextstart, top: { name: demo.record.name } });
    const lastWeek = idler.succeed(messages.CMD_WF_SW_RANK, { list: 2, ...TOP_PLACES }).ranking.rank;
    expect(lastWeek[0]?.name).toBe(demo.record.name);
    // The current week's list begins again at 0, while last week's results above still show him
    // first.
    expect(demo.succeed(messages.CMD_WF_RANK, { list: 2, ...TOP_PLACES }).ranking.self.value).toBe(0);
  });

  test('on the ladder one challenges upwards and sweeps downwards', () => {
    const client = testServer().enter('demo');
    // Place 99 leaves exactly one person below him to sweep and 98 above to challenge.
    for (const line of ['phase tournament might', 'might 99']) client.command(line);
    const { array } = client.succeed(CMD_SW_INFO, TOP_PLACES).info;
    const codes = array.map(({ code }) => code);
    const [own = '', below = ''] = codes.slice(-2);
    // The weakest of those above is chosen so that the challenge can be won. Slicing makes a copy,
    // so sorting leaves `array` in ladder order.
    const { code: above = '', rank } = array.slice(0, -2).sort((a, b) => a.fight - b.fight)[0] ?? {};
    const fight = (opponent: string, sweeps: number) => client.ask(CMD_SW_FIGHT, { opponent, sweeps }).outcome;
    // In turn: a challenge downwards, a sweep upwards, himself, a negative number of sweeps, and
    // an unknown code.
    const refused = [fight(below, 0), fight(above, 1), fight(own, 0), fight(below, -1), fight('x', 0)];
    expect(refused).toEqual(['outdated', 'outdated', 'outdated', 'outdated', 'outdated']);
    expect([fight(below, 500), fight(above, 0)]).toEqual(['limit', 'won']);
    expect(client.succeed(CMD_SW_INFO, TOP_PLACES).info.rank).toBe(rank);
    const before = client.diamonds;
    // After the victory the two have changed places, so the person who was above now stands below
    // and can be swept.
    const swept = client.succeed(CMD_SW_FIGHT, { opponent: above, sweeps: 11 });
    // Nine attempts were left after the one victory, so 11 sweeps use them up and buy two more for
    // 9 diamonds.
    expect([swept.attempts, before - client.diamonds]).toEqual([{ num: 0, buy: 2 }, 9]);
    // 11 sweeps at 50 each make 550.
    expect([swept.rewards, fight(codes[0] ?? '', 0)]).toEqual([[amountOf(ITEM_TYPE.TYPE_神威, 550)], 'noAttempts']);
  });

  test('the rivals on the ladder fight for its places, and leave a role where he stands', () => {
    const client = testServer().enter('demo');
    for (const line of ['phase tournament might', 'might 3']) client.command(line);
    const names = () => client.succeed(CMD_SW_INFO, TOP_PLACES).info.array.map(({ name }) => name);
    const before = names();
    client.command('clock +23h');
    // Some rivals must have traded places within the 23 hours, while the player is still third, at
    // index 2.
    expect(names()).not.toEqual(before);
    expect(names()[2]).toBe(client.record.name);
  });

  test('the overlord is worshipped once a day, and only from his own server', () => {
    const client = entrant();
    const { top } = client.succeed(CMD_WF_INFO, {}).info;
    expect(client.succeed(messages.CMD_SW_MOBAI, {})).toMatchObject({
      count: Number(top.mobaicount) + 1,
      worship: { fightid: top.lastid },
      rewards: [{ num: 10 }, { num: 50 }],
    });
    expect(client.ask(messages.CMD_SW_MOBAI, {})).toEqual({ outcome: 'noAttempts' });
    client.command('clock +1d');
    expect(client.redPoint(TIP_TYPE.TYPE_BWDH_MOBAI)?.display).toBe(true);
    // Puts a person of another server on the throne directly. With a new day begun, the refusal
    // can only come from the overlord's server.
    client.act((player) => {
      reign(player).id = everybody(player).find(({ isLocal }) => !isLocal)?.id ?? 0;
    });
    expect(client.ask(messages.CMD_SW_MOBAI, {})).toEqual({ outcome: 'otherServer' });
  });

  test('he comes from the home server in about two weeks of three', () => {
    const server = testServer();
    const client = server.enter();
    client.leave();
    // Each step jumps a whole week and notes who reigns then, nine times in all.
    const overlords = range(1, 9).map(() => {
      server.command('clock +7d');
      return client.peek((player) => personOf(player, reign(player).id));
    });
    const ours = overlords.filter((overlord) => overlord?.isLocal).length;
    // Two of three would be 6 of 9. As chance decides, anything from 5 to 8 passes, but not all
    // nine.
    expect([ours > 4, ours < 9]).toEqual([true, true]);
  });
});
