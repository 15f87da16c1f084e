/*
 * Plays both championships through a test client: the group stage with its offered opponents, the
 * knockout with its cheers and replays, and the weekly contest of 64. Most tests enter a fresh
 * server, move the event to a phase by console command and then compare what the game's own
 * messages answer. The phase commands matter in their order, because matches are drawn and fought
 * as their phases fall due. Levels, points and currency are set by command to bring about the case
 * in question.
 */
import { describe, expect, test } from 'vitest';
import type { Match } from '@/championships/messages';
import * as messages from '@/championships/messages';
import { readServerBody } from '@/core/net/messages';
import { range } from '@/core/numbers';
import { res } from '@/core/res';
import { rewardsOf } from '@/core/rewards';
import { tableRows } from '@/core/tables';
import { levelOf } from '../../../data/hud/functions';
import { army } from '../../core';
import { rowOf, type TestClient, testServer } from '../../testing';
import { pointsAfter } from './groups';

const { CMD_TXDY_MAIN_INFO, CMD_TXDY_XZS_INFO, CMD_TXDY_XZS_FIGHT, CMD_TXDY_XZS_FLUSH, CMD_TXDY_TTS_BET } = messages;

const mailOf = (client: TestClient, title: string) => client.mails.filter((mail) => mail.title === title);
const hub = (client: TestClient) => client.succeed(CMD_TXDY_MAIN_INFO, {}).info;
const stage = (client: TestClient) => client.succeed(CMD_TXDY_XZS_INFO, {}).info;
const standings = (client: TestClient, group: number) => client.succeed(messages.CMD_TXDY_XZS_RANK, { group }).info;
const matches = (client: TestClient) => client.succeed(messages.CMD_TXDY_TTS_INFO, {}).info.info;
/**
 * Group 0 asks for the matches of the whole contest, not of one group.
 */
const weekly = (client: TestClient, group = 0) => client.succeed(messages.CMD_QFZB_TTS_INFO, { group }).info.info;
/**
 * Gives p2 whenever p1 has not won, so it means something only for a match that has been fought.
 */
const winnerOf = ({ p1, p2 }: Match) => (p1.win ? p1 : p2);

/**
 * Each call starts a server of its own, so nothing carries over from one test to another. The
 * commands run in the order given, which decides whether a level is reached before or after a
 * draw.
 */
function entering(account: string, ...commands: string[]) {
  const client = testServer().enter(account);
  for (const line of commands) client.command(line);
  return client;
}

/** Far beyond every rival. */
function giant() {
  const client = entering('demo');
  client.act((player) => {
    for (const hero of army(player).heroes) hero.lv = 5000;
  });
  return client;
}

/** Uses all of a round's challenges, and gives their outcomes. */
function fightRound(client: TestClient) {
  // An offer holds three opponents, so the fourth, seventh and tenth fights need a refresh first.
  // Those three stay within the four free ones, and a round costs no diamonds.
  return range(1, 10).map(() => {
    const open = stage(client).vs.find(({ done }) => !done) ?? client.succeed(CMD_TXDY_XZS_FLUSH, {}).info.vs[0];
    return client.ask(CMD_TXDY_XZS_FIGHT, { opponent: open?.code ?? '' }).outcome;
  });
}

describe('the group stage', () => {
  test('eight groups of twenty are drawn, in which nobody stands twice', () => {
    const client = entering('demo');
    const groups = range(1, 8).map((group) => standings(client, group).list.map(({ code }) => code));
    expect(groups.map(({ length }) => length)).toEqual(Array(8).fill(20));
    // 8 groups of 20 make 160 codes; one seated twice would make the set smaller.
    expect(new Set(groups.flat()).size).toBe(160);
    const { listgroup, rank } = standings(client, 0);
    // Group and rank count from 1, the arrays from 0. The place reported must be the one where the
    // player really stands.
    expect(groups[listgroup - 1]?.[rank - 1]).toBe(client.record.code);
    expect(hub(client)).toMatchObject({ state: 'group', round: 1, totalround: 4, playerstate: 1 });
    for (const group of [-1, 9]) expect(client.ask(messages.CMD_TXDY_XZS_RANK, { group }).outcome).toBe('failed');
    // He has the level, but entered a world whose seats are taken, so his own group is 0 and empty
    // while he may still look at the others.
    const outsider = entering('newcomer', `level ${levelOf('天下第一')}`);
    expect(standings(outsider, 0)).toEqual({ listgroup: 0, group: 0, rank: 0, list: [] });
    expect(standings(outsider, 3)).toMatchObject({ listgroup: 3, group: 0 });
  });

  test('time that a newcomer spends in the game draws no seats', () => {
    const server = testServer();
    server.enter('newcomer');
    // The clock moves while only the newcomer is there. Had that drawn the groups, the other
    // account would come too late for a seat and its playerstate would be 0.
    server.command('clock +1m');
    expect(hub(server.enter('demo')).playerstate).toBe(1);
  });

  test('whoever is in the game is told when a round begins', () => {
    const server = testServer();
    const toldOf = (account: string) => {
      const client = server.enter(account);
      // Returns a function rather than a list, so that the messages are read after the phase has
      // changed and not at the time of entering.
      return () =>
        client.received.flatMap(({ header, body }) =>
          header.id === CMD_TXDY_MAIN_INFO.id ? [readServerBody(body, CMD_TXDY_MAIN_INFO, true)] : [],
        );
    };
    const [ofDemo, ofNewcomer] = ['demo', 'newcomer'].map(toldOf);
    server.command('phase championship set1');
    expect(ofDemo?.()).toEqual([
      expect.objectContaining({ info: expect.objectContaining({ state: 'set', round: 1 }) }),
    ]);
    // Being in the game is not enough: below the level no message is sent.
    expect(ofNewcomer?.()).toEqual([]);
  });

  // The last column holds the outcome of the hub first, then the one that info, refresh and fight
  // share. The hub is closed by level, the other three by phase and seat, so a player below the
  // level gets 'closed' from one and 'noMatch' from the rest.
  test.each([
    ['below the level', 'newcomer', ['phase championship set1'], ['closed', 'noMatch']],
    [
      'too weak for a seat',
      'newcomer',
      [`level ${levelOf('天下第一')}`, 'phase championship set1'],
      ['done', 'noMatch'],
    ],
    ['between two rounds', 'demo', ['phase championship group2'], ['done', 'closed']],
  ])('nobody fights %s', (_, account, commands, [ofHub, ofStage]) => {
    const client = entering(account, ...commands);
    expect(client.ask(CMD_TXDY_MAIN_INFO, {}).outcome).toBe(ofHub);
    expect(client.ask(CMD_TXDY_XZS_INFO, {}).outcome).toBe(ofStage);
    expect(client.ask(CMD_TXDY_XZS_FLUSH, {}).outcome).toBe(ofStage);
    // The opponent need not exist, since the refusal comes before he is looked up.
    expect(client.ask(CMD_TXDY_XZS_FIGHT, { opponent: '90001' }).outcome).toBe(ofStage);
  });

  test('only an offered opponent can be fought, once, and ten a round', () => {
    const client = entering('demo', 'phase championship set1');
    const offered = stage(client).vs.map(({ code }) => code);
    // Someone from the player's own group, so that the only thing wrong with him is that he was
    // not offered.
    const stranger = standings(client, 0).list.find(({ code }) => ![...offered, client.record.code].includes(code));
    const fight = (opponent = '') => client.ask(CMD_TXDY_XZS_FIGHT, { opponent }).outcome;
    expect([fight(stranger?.code), fight(client.record.code), fight('x')]).toEqual(['failed', 'failed', 'failed']);
    const before = client.silver;
    // Either outcome will do here, as long as the silver matches it.
    const paid = fight(offered[0]) === 'won' ? 100_000 : 20_000;
    // The array is evaluated from left to right: the second attempt comes first, so the count of 1
    // and the single payment show that it changed nothing.
    expect([fight(offered[0]), stage(client).times, client.silver - before]).toEqual(['failed', 1, paid]);
    client.command('phase championship set2');
    fightRound(client);
    // The tenth fight followed a refresh and took the first of the new offer, so the third is
    // still open. Only the limit of ten can refuse him.
    expect([fight(stage(client).vs[2]?.code), client.ask(CMD_TXDY_XZS_FLUSH, {}).outcome]).toEqual([
      'noAttempts',
      'noAttempts',
    ]);
  });

  test('four refreshes are free, and one that cannot be paid changes nothing', () => {
    const client = entering('demo', 'phase championship set1');
    client.command('currency gold 5');
    // Four are free and the fifth costs 2, which leaves 3 of the 5 diamonds.
    for (const _ of range(1, 5)) client.succeed(CMD_TXDY_XZS_FLUSH, {});
    const before = stage(client);
    expect([client.diamonds, client.ask(CMD_TXDY_XZS_FLUSH, {}).outcome]).toEqual([3, 'noDiamonds']);
    // The comparison includes refreshtimes, so a refused refresh must not raise the next price
    // either.
    expect(stage(client)).toEqual(before);
  });

  test('a defeat costs points only from 1000 on', () => {
    // At 999 a defeat takes nothing; at 1000 it takes 20.
    expect([pointsAfter(999, false, 0), pointsAfter(1000, false, 0)]).toEqual([999, 980]);
  });
});

describe('the knockout', () => {
  test('a strong enough player wins his group and the title, is paid once and heads the roll', () => {
    const client = giant();
    const roll = () => client.succeed(messages.CMD_TXDY_LJBZ_INFO, {}).info;
    // Taken before any fight, this is the roll that a new world opens with: seven rivals.
    const before = roll();
    for (const round of range(1, 4)) {
      client.command(`phase championship set${round}`);
      expect(fightRound(client)).toEqual(Array(10).fill('won'));
    }
    for (const phase of ['quarter', 'semi', 'finals']) {
      client.command(`phase championship ${phase}`);
      // Playing on must not drop him from the bracket: 0 would mean that he has no part in it.
      expect(hub(client).playerstate).not.toBe(0);
    }
    client.command('phase championship offseason');
    // State counts the matches won among the last eight, so 3 is the champion.
    expect(hub(client).groupsInfo.find(({ state }) => state === 3)?.player?.code).toBe(client.record.code);
    client.command('phase championship group2');
    // Read in the next season, the roll has grown by exactly one: the player stands first and the
    // seven earlier champions follow unchanged.
    expect([before.length, roll()]).toMatchObject([7, [{ code: client.record.code }, ...before]]);
    // The weekly contest falls due while the seasons pass, and he wins that too. One mail from
    // each, with the first row of its prize table, shows that no later look pays again.
    for (const [title, table] of [
      ['天下第一排名奖励', res.Json.JSON_txdyrankreward],
      ['最强争霸排名奖励', res.Json.JSON_qfzbrankreward],
    ] as const) {
      expect(mailOf(client, title).map(({ rewards }) => rewards)).toEqual([rewardsOf(tableRows(table)[0])]);
    }
  });

  test("the groups' winners meet as the bracket shows, and every replay ends as its match did", () => {
    const client = entering('demo', 'phase championship offseason');
    const { groupsInfo } = hub(client);
    const all = matches(client);
    const groupOf = (code: string) => groupsInfo.find(({ player }) => player?.code === code)?.group;
    // Writes each match as two group numbers: '12' is the winner of group 1 against that of group
    // 2.
    const pairs = (state: string) =>
      all.filter((match) => match.state === state).map(({ p1, p2 }) => `${groupOf(p1.code)}${groupOf(p2.code)}`);
    expect(pairs('quarter').sort()).toEqual(['12', '34', '56', '78']);
    // The winner of groups 1 and 2 meets the one of 5 and 6, and 3 and 4 meet 7 and 8. Who wins
    // the quarter-finals is left open, hence the pattern.
    expect(pairs('semi').sort().join()).toMatch(/^[12][56],[34][78]$/);
    for (const { group, player, state } of groupsInfo) {
      expect(player?.code).toBe(standings(client, group).list[0]?.code);
      // A loser of the quarter-finals has won 0 matches, the beaten finalist 2 and the champion 3.
      expect(all.filter((match) => winnerOf(match).code === player?.code)).toHaveLength(state);
    }
    // Weakens the player after the fights. A replay must still show the power of that moment, not
    // today's.
    client.command('herolevel 1');
    for (const { record = '', p1 } of all) {
      const { script, ...sides } = client.succeed(messages.CMD_TXDY_TTS_LOOK, { record }).info;
      expect([script.res === 1, sides.p1.fight]).toEqual([p1.win === 1, p1.fight]);
    }
  });

  // Cheers for the same side in the three quarter-finals that the player is not in, and gives how
  // many of those cheers won. The 3000 points put him at the head of his group, so that he has a
  // match of his own to be refused in.
  function cheerFor(side: 'p1' | 'p2', fan: number) {
    const client = entering('demo', 'grouppoints 3000', 'phase championship quarter');
    const [own, ...others] = matches(client) as [Match, ...Match[]];
    const cheer = ({ vscode }: Match, side: string) => client.ask(CMD_TXDY_TTS_BET, { vscode, side });
    expect([cheer(own, client.record.code).outcome, cheer(own, 'x').outcome]).toEqual(['yourself', 'failed']);
    // Nothing has been fought yet, so the match has a code but no replay.
    expect(client.ask(messages.CMD_TXDY_TTS_LOOK, { record: own.vscode })).toEqual({ outcome: 'noReplay' });
    const stake = rowOf(res.Json.JSON_txdyjingcai, 101);
    // Enough for three stakes and 1 silver over, so the fourth cheer fails for want of silver and
    // for no other reason.
    client.command(`currency coin ${3 * stake.costnum + 1}`);
    for (const match of others) {
      expect(cheer(match, match[side].code)).toMatchObject({ info: { fans: match[side].fans + 1, fan } });
      // The other side is refused as well: a match takes one cheer from a player, not one for each
      // side.
      expect(cheer(match, match[side === 'p1' ? 'p2' : 'p1'].code).outcome).toBe('cheeredAlready');
    }
    const foe = own.p1.code === client.record.code ? own.p2 : own.p1;
    expect([client.silver, cheer(own, foe.code).outcome]).toEqual([1, 'noSilver']);

    client.command('phase championship semi');
    // The quarter-finals are over once the semi-finals begin, so their cheers are closed.
    expect(cheer(own, foe.code).outcome).toBe('noMatch');
    const won = matches(client).filter((match) => match.fan === fan && match[side].win);
    const paid = mailOf(client, '天下第一竞猜奖励').map(({ rewards }) => rewards);
    // One mail for each cheer that won and none for the others, each with the reward of the
    // stake's row.
    expect(paid).toEqual(won.map(() => rewardsOf(stake)));
    return won.length;
  }

  // Two worlds play the same three matches, one cheered on the left and one on the right. Each
  // match has one winner, so the cheers that won add up to 3.
  test('a cheer costs its stake once, and only one for the winner is paid', () => {
    // The same matches end alike, whoever is cheered.
    expect(cheerFor('p1', 1) + cheerFor('p2', 2)).toBe(3);
  });
});

describe('the all-server contest', () => {
  test('64 are drawn into eight groups, each of which sends one on', () => {
    const client = entering('demo', 'phase allServer final64');
    const info = () => client.succeed(messages.CMD_QFZB_MAIN_INFO, {}).info;
    // The first stage has 32 matches; 64 different codes mean that nobody was drawn twice.
    expect(new Set(weekly(client).flatMap(({ p1, p2 }) => [p1.code, p2.code])).size).toBe(64);
    expect(info()).toMatchObject({ state: 'final64', playerstate: 7 });
    client.command('phase allServer offseason');
    // 32 + 16 + 8 + 4 + 2 + 1 matches lead from 64 to one.
    expect(weekly(client)).toHaveLength(63);
    for (const { group, player } of info().groupsInfo) {
      const ofGroup = weekly(client, group);
      // Eight entrants in a group play 4 + 2 + 1 matches. The latest comes first, so its winner is
      // the one whom the group sends on.
      expect([ofGroup.length, winnerOf(ofGroup[0] as Match).code]).toEqual([7, player?.code]);
    }
    const own = weekly(client).filter(({ p1, p2 }) => [p1.code, p2.code].includes(client.record.code));
    // The latest first: there he was beaten, and the mail names it.
    const [last] = own as [Match];
    expect(winnerOf(last).code).not.toBe(client.record.code);
    // Someone beaten in final64 is told 64强. This form fits the stages down to final16, as the
    // prize names of the later ones hold no digits.
    const text = expect.stringContaining(`${last.state.replace('final', '')}强`);
    expect(mailOf(client, '最强争霸排名奖励')).toMatchObject([{ text }]);
    expect(client.ask(messages.CMD_QFZB_TTS_INFO, { group: 9 }).outcome).toBe('failed');
  });

  test('cheering for the stronger side is no certain money, not even for one who stands between the two', () => {
    const client = entering('demo');
    const { fight_all: power } = client.record;
    // Each command goes on to the next offseason, so four contests are gathered. The player's own
    // matches are left out, because only two rivals are evened out.
    const matches = range(1, 4).flatMap(() => {
      client.command('phase allServer offseason');
      return weekly(client).filter(({ p1, p2 }) => ![p1.code, p2.code].includes(client.record.code));
    });
    // Keeps the matches in which exactly one side is stronger than the player.
    const beside = matches.filter(({ p1, p2 }) => p1.fight > power !== p2.fight > power);
    for (const some of [matches, beside]) {
      // An upset is a match that the side with less power won.
      const upsets = some.filter(({ p1, p2 }) => (p1.fight > p2.fight ? p2 : p1).win === 1);
      expect(some.length).toBeGreaterThan(30);
      // Upsets must be common enough to make a cheer a risk, yet rarer than an even chance, so
      // that power still counts.
      expect([upsets.length > 0.15 * some.length, upsets.length < 0.5 * some.length]).toEqual([true, true]);
    }
  });

  test('two players who beat all rivals until they meet are not evened out', () => {
    const server = testServer();
    // So far apart that the weaker one would win if they were.
    const [strong, stronger] = [30_000, 400_000].map((heroLevel) => {
      const client = server.enter(`level${heroLevel}`);
      client.command(`level ${levelOf('最强争霸')}`);
      client.act((player) => {
        for (const hero of army(player).heroes) hero.lv = heroLevel;
      });
      return client;
    }) as [TestClient, TestClient];
    server.command('phase allServer offseason');
    const codes = [strong.record.code, stronger.record.code];
    const meetings = weekly(strong).filter(({ p1, p2 }) => codes.includes(p1.code) && codes.includes(p2.code));
    // A knockout brings two entrants together once at most. The single entry shows that they did
    // meet and that the stronger one won.
    expect(meetings.map((match) => winnerOf(match).code)).toEqual([stronger.record.code]);
  });

  test('whoever reaches the level after the draw has no seat, and finds the stages fought that were due', () => {
    // The order matters: the phase comes first, so the draw is past before the level and the
    // strength are there.
    const client = entering('newcomer', 'phase allServer final16', `level ${levelOf('最强争霸')}`, 'herolevel 5000');
    const all = weekly(client);
    // In final16 the stages of 32 and 16 matches are fought and the next 8 are drawn: 56 matches,
    // of which 48 have a replay.
    expect([all.length, all.filter(({ record }) => record).length]).toEqual([56, 48]);
    expect(all.flatMap(({ p1, p2 }) => [p1.code, p2.code])).not.toContain(client.record.code);
  });

  test("a new world's last contest was fought without those who came after it, and its codes lapse", () => {
    const client = entering('demo');
    const all = weekly(client);
    const [final] = all as [Match];
    expect(all.flatMap(({ p1, p2 }) => [p1.code, p2.code])).not.toContain(client.record.code);
    // The roll is headed by the winner of the contest's final, so both tell of the same season.
    expect(client.succeed(messages.CMD_QFZB_LJBZ_INFO, {}).info[0]?.code).toBe(winnerOf(final).code);
    // A week later the next contest has begun, and a code from the last one finds no replay.
    client.command('clock +7d');
    expect(client.ask(messages.CMD_QFZB_TTS_LOOK, { group: 0, record: final.record ?? '' }).outcome).toBe('noReplay');
  });
});
