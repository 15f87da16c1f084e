/*
 * Plays the blood war from the client's side: messages go to a test server and the replies are
 * checked, while console commands move the clock, jump between phases and wear cities down. Most
 * tests begin with `atWar`, which puts the demo player into the first day of fighting. They go
 * from the calendar through attacks, purchases and claims to the rivals' behaviour and the prizes
 * at the end. Every test builds its own world, so their order doesn't matter.
 */
import { expect, test } from 'vitest';
import { ANY, CMD_GANG_APPLY, CMD_GANG_EXIT, CMD_GANG_INFO } from '@/alliance/messages';
import { DAY, HOUR, startOfServerDay } from '@/core/clock';
import { ITEM_TYPE } from '@/core/enums';
import { CMD_CHAT_LIST } from '@/core/messages';
import { range, sumOf } from '@/core/numbers';
import { PRIVILEGE } from '@/core/privileges';
import { CHAT_TYPE } from '@/core/records';
import { res } from '@/core/res';
import { diamonds } from '@/core/rewards';
import { TIP_TYPE } from '@/core/tipTypes';
import { CMD_CHAT_MSG } from '@/social/chat/messages';
import { CMD_RANK_INFO, RANK_TYPE } from '@/social/messages';
import * as m from '@/wars/blood/messages';
import { YARDSTICK } from '@/wars/blood/rules';
import { alliancePrizes } from '@/wars/blood/tables';
import { identity, spend, vipLimit } from '../../../core';
import { opening } from '../../../core/player';
import { memoryStore } from '../../../core/store';
import { Game } from '../../../runtime/game';
import { rowOf, TEST_TIME, type TestClient, testServer } from '../../../testing';
import { overlord } from '../../alliance/membership';
import { withBonuses } from '../../campaign/bonuses';
import { bloodWar } from './calendar';

const DEMO_ALLIANCE = 46;

/**
 * The phase has to come first: commands such as `bloodcity` throw outside the fighting hours.
 */
function atWar(...commands: string[]) {
  const demo = testServer().enter('demo');
  for (const line of ['phase bloodWar day1', ...commands]) demo.command(line);
  return demo;
}

const info = (client: TestClient) => client.succeed(m.CMD_XMZ_INFO, {});
const cityOf = (client: TestClient, id: number) => info(client).cities.find(({ cityid }) => cityid === id);
const heldCount = (client: TestClient) => info(client).cities.filter(({ unionid }) => unionid > 0).length;
const attack = (client: TestClient, cityid: number, times = 1) => client.ask(m.CMD_XMZ_FIGHT, { cityid, times });
const claim = (client: TestClient, cityid: number) => client.ask(m.CMD_XMZ_CITY_REWARD, { cityid }).outcome;
/**
 * Other mails may arrive as well, so only titles that name the war are kept.
 */
const mailTitles = (client: TestClient) =>
  client.mails.map(({ title }) => title).filter((title) => title.includes('血战'));

// The columns are the weekday, its distance in days from TEST_TIME, and the day of the second war,
// counted from 0. The first war takes days 4 to 6. A world that opens on a Friday has another
// Friday on day 7, right after that war; it is passed over, and the next war waits until day 14.
test.each([
  ['Monday', 0, 11],
  ['Tuesday', 1, 10],
  ['Thursday', 3, 8],
  ['Friday', 4, 14],
  ['Saturday', 5, 13],
  ['Sunday', 6, 12],
])('in a world that opens on a %s the first war begins on the fifth day, the next on a Friday', (_, weekday, next) => {
  const turn = new Game({ store: memoryStore(), seed: 1, clock: () => TEST_TIME + weekday * DAY }).beginTurn();
  const midnight = startOfServerDay(turn.now);
  const startOn = (day: number) => midnight + day * DAY + 8 * HOUR;
  const starts = [1, 2, 3].map((round) => bloodWar.startOf({ turn }, 'day1', round));
  expect(starts).toEqual([4, next, next + 7].map(startOn));
  // The truce already counts as round 2. Asking at its first and at its last millisecond shows
  // that the end itself belongs to the war.
  const truce = { round: 2, phase: 'notBegun', start: midnight + 6 * DAY + 22 * HOUR, end: startOn(next) };
  expect([truce.start, truce.end - 1].map((time) => bloodWar.at({ turn }, time))).toEqual([truce, truce]);
});

test('the teaser goes up a day ahead, and the map is open only in the fighting hours', () => {
  const demo = testServer().enter('demo');
  expect(demo.redPoint(TIP_TYPE.TYPE_XZTIP)?.display).toBeFalsy();
  expect([demo.ask(m.CMD_XMZ_INFO, {}).outcome, attack(demo, 101).outcome]).toEqual(['closed', 'closed']);
  demo.command('clock +3d');
  const { startTime: start } = demo.succeed(CMD_GANG_INFO, {});
  // The war starts at 8:00, so two days and 14 hours later is 22:00 on its third day. Its first
  // day of fighting, checked below, ends 16 hours after the start, at midnight.
  expect(demo.redPoint(TIP_TYPE.TYPE_XZTIP)).toEqual({ display: true, start, end: start + 2 * DAY + 14 * HOUR });
  demo.command('phase bloodWar day1');
  expect(info(demo).endTime).toBe(start + 16 * HOUR);
  demo.command('phase bloodWar night1');
  expect([demo.ask(m.CMD_XMZ_INFO, {}).outcome, attack(demo, 115).outcome]).toEqual(['closed', 'closed']);
});

test('an attack costs an attempt, pays contribution, and shows in the siege, the log and the rankings', () => {
  const demo = atWar('level 100');
  const before = demo.owns(ITEM_TYPE.TYPE_贡献);
  // One attack and then three at once make four, hence four times `challenge` below and six
  // attempts left of ten. Level 100 is what allows three at once.
  const hurt = sumOf([attack(demo, 115), attack(demo, 115, 3)], (reply) => ('damage' in reply ? reply.damage.hurt : 0));
  expect(hurt).toBeGreaterThan(0);
  expect(demo.owns(ITEM_TYPE.TYPE_贡献) - before).toBe(4 * rowOf(res.Json.JSON_XMZ_battle, 115).challenge);
  expect(info(demo).countInfo).toEqual({ num: 6, buy: 0 });
  expect(cityOf(demo, 115)).toMatchObject({ isfight: 1, unionid: 0, array: [{ name: '兴汉义盟', hurt }] });
  expect(demo.succeed(m.CMD_XMZ_CITY_RANK, { type: 2 })).toMatchObject({ places: { self: { value: hurt } } });

  const log = (start: number) => demo.succeed(m.CMD_XMZ_CITY_LOG, { cityid: 115, start, end: start + 20 });
  // Pages hold 20 rows, and the second has 10, so all 30 members are listed although one alone has
  // attacked.
  expect([log(0).attacks, log(0).rows[0]?.num, log(0).rows.length, log(20).rows.length]).toEqual([4, 4, 20, 10]);
  // Sixteen hours from 8:00 a new day has begun, and the log counts today's attacks only.
  demo.command('clock +16h');
  expect(log(0).attacks).toBe(0);
});

// The rows list commands, city, number of attacks and the expected refusal. The row with two
// attempts needs level 100, because the level is checked before the attempts and would otherwise
// give the answer.
test.each([
  ['an unknown city', [], 99, 1, 'failed'],
  ['a count that no button has', [], 101, -1, 'failed'],
  ['a camp that has not come out', [], 116, 1, 'outdated'],
  ['a held city', ['bloodcity 101 0'], 101, 1, 'outdated'],
  ['three at level 99', ['level 99'], 101, 3, 'levelTooLow'],
  ['three with two attempts', ['level 100', 'bloodtries 2'], 101, 3, 'noAttempts'],
  ['no alliance', ['alliance join 0'], 101, 1, 'closed'],
])('an attack is refused: %s', (_, commands, cityid, times, outcome) => {
  expect(attack(atWar(...commands), cityid, times).outcome).toBe(outcome);
});

test('attempts are bought at rising prices, within the VIP limit and a full hand', () => {
  const demo = atWar('vip 5', 'bloodtries 7');
  const buy = (num: number) => demo.ask(m.CMD_XMZ_BUY, { num }).outcome;
  const before = demo.diamonds;
  const most = demo.peek((player) => vipLimit(player, PRIVILEGE.bloodWarFights));
  // With seven of ten attempts in hand, four more are too many and three fit. One above the VIP
  // limit answers 'limit' rather than 'full', since the full hand is checked only for numbers that
  // can be bought.
  expect([0, -1, most + 1, 4, 3].map(buy)).toEqual(['failed', 'failed', 'limit', 'full', 'done']);
  expect(before - demo.diamonds).toBe(6 + 12 + 18);
  demo.command('bloodtries 0');
  // Spends exactly what the first three attempts, at 36 diamonds, have left him.
  demo.act((player) => spend(player, [diamonds(before - 36)]));
  // Three are bought, so most - 3 remain, and most - 2 is one too many. A single one is within the
  // limit but can't be paid for.
  expect([most - 2, 1].map(buy)).toEqual(['limit', 'noDiamonds']);
});

test('no attempts are sold once every city and camp is held', () => {
  // With 18 held, one city is still open and attempts are sold; the nineteenth closes the sale.
  // Starting from no attempts keeps 'full' out of the way.
  const demo = atWar('vip 5', 'bloodtries 0', 'bloodwar 18');
  const buy = () => demo.ask(m.CMD_XMZ_BUY, { num: 1 }).outcome;
  expect(buy()).toBe('done');
  demo.command('bloodwar 19');
  expect(buy()).toBe('limit');
});

test('a city goes to the greatest damage, not to the last blow, and spare attempts are kept', () => {
  // Alliance 20 does 99 percent of the damage, and the player then strikes the last blow for
  // alliance 21.
  const demo = atWar('level 100', 'alliance join 20', 'bloodcity 115 1', 'alliance join 21');
  attack(demo, 115, 3);
  expect(cityOf(demo, 115)).toMatchObject({ unionid: 20, rate: 0, isfight: 0 });
  // Three full attacks would leave seven, so more than seven shows that the city fell before the
  // third.
  expect(info(demo).countInfo.num).toBeGreaterThan(7);
  expect(claim(demo, 115)).toBe('notYet');
});

test('a city pays once, and only those who attacked it and are near the best in level', () => {
  const server = testServer();
  const demo = server.enter('demo');
  const mate = server.enter('mate');
  // In the world's first war his level would do.
  for (const line of ['level 60', `alliance join ${DEMO_ALLIANCE}`, 'phase bloodWar day1']) mate.command(line);
  // Asked for again during a war, the phase moves on to the next one, here the world's second.
  mate.command('phase bloodWar day1');
  mate.command('bloodcity 101 50');
  demo.command('bloodcity 101 0');
  demo.command('bloodcity 102 0');
  expect(demo.redPoint(TIP_TYPE.TYPE_XMZ_REWARD)?.display).toBe(true);
  // City 101 pays once, 103 has not been taken, 7 is no city at all, and 102 pays. With nothing
  // left to claim, the red point goes out.
  expect([101, 101, 103, 7, 102].map((id) => claim(demo, id))).toEqual(['done', 'claimed', 'notYet', 'failed', 'done']);
  expect(demo.redPoint(TIP_TYPE.TYPE_XMZ_REWARD)?.display).toBe(false);
  expect(claim(mate, 101)).toBe('notYet');
  const { minLevel } = mate.succeed(m.CMD_XMZ_CITY_RANK, { type: 0 });
  server.command('clock +1d');
  mate.command(`level ${minLevel}`);
  // His level now suffices for both cities, yet 102 is still refused because he never attacked it.
  // He helped to wear down 101, so that one pays.
  expect([claim(mate, 102), claim(mate, 101)]).toEqual(['notYet', 'done']);
  expect(mate.ask(CMD_GANG_EXIT, {}).outcome).toBe('atWar');
});

test('whoever has come every day since the world opened is paid in the first war already', () => {
  const server = testServer();
  const regular = server.enter('regular');
  server.command('phase bloodWar day1');
  for (const line of ['level 61', 'alliance join 20', 'bloodcity 101 0']) regular.command(line);
  expect(claim(regular, 101)).toBe('done');
});

test('whoever begins in an old world is asked for no more than those who began with it', () => {
  const inWorldOf = (days: number, account: string) => {
    const server = testServer();
    server.enter('founder').act((player) => {
      // The world is made older before the account enters, so the newcomer himself has only just
      // begun.
      opening(player).at -= days * DAY;
    });
    const client = server.enter(account);
    server.command('phase bloodWar day1');
    return client;
  };
  const asked = (client: TestClient) => client.succeed(m.CMD_XMZ_CITY_RANK, { type: 0 }).minLevel;
  const late = inWorldOf(300, 'late');
  const level = asked(late);
  expect(level).toBe(asked(inWorldOf(0, 'regular')));
  for (const line of [`level ${level}`, 'alliance join 20', 'bloodcity 101 0']) late.command(line);
  expect(claim(late, 101)).toBe('done');
  // Two more wars on, the same player is asked for a higher level.
  late.command('phase bloodWar day1');
  late.command('phase bloodWar day1');
  expect(asked(late)).toBeGreaterThan(level);
});

test('the alliance that takes a newcomer at once is among those that the war pays', () => {
  const newcomer = testServer().enter();
  newcomer.command('level 45');
  newcomer.succeed(CMD_GANG_APPLY, { id: ANY });
  // The quick join picks the alliance, so its place is looked up and compared with the places that
  // have a prize.
  const { rank } = newcomer.succeed(CMD_RANK_INFO, { type: RANK_TYPE.TYPE_GANG_FIGHT }).ranking.self;
  const paid = alliancePrizes().map(({ ranking }) => ranking);
  expect(paid, 'The quick join leads into an alliance of a strength that the war pays').toContain(rank);
  for (const day of ['day1', 'day2', 'day3']) {
    newcomer.command(`phase bloodWar ${day}`);
    // Goes for whichever city is free that day. If none were, the id 0 matches no city and the
    // attack would merely be refused.
    const city = info(newcomer).cities.find(({ unionid }) => unionid === 0);
    attack(newcomer, city?.cityid ?? 0);
  }
  // From the morning of the third day this passes 22:00, when the war ends and the mail goes out.
  newcomer.command('clock +1d');
  expect(mailTitles(newcomer), 'The war has paid that alliance').toContain('联盟血战联盟排名奖励');
});

test('a city names the same level all through a war, and still does in a world that is three years old', () => {
  const server = testServer();
  const demo = server.enter('demo');
  const minLevel = () => demo.succeed(m.CMD_XMZ_CITY_RANK, { type: 0 }).minLevel;
  // Both dates are moved, because the level asked for depends on when the player began and not
  // just on the age of the world.
  demo.act((player) => {
    opening(player).at -= 1000 * DAY;
    identity(player).createdAt -= 1000 * DAY;
  });
  demo.command('phase bloodWar day1');
  const named = minLevel();
  expect(named).toBeGreaterThan(80);
  // A crowd of level 150 players joins in the middle of the war, and the level named at its start
  // must not move.
  for (const n of range(1, YARDSTICK.place)) server.enter(`veteran${n}`).command('level 150');
  expect(minLevel()).toBe(named);
});

test('the console takes a percentage with a fraction, and no other word', () => {
  // Half a percent is shown as 1, since the rate is rounded up while any life is left.
  const demo = atWar('bloodcity 115 0.5');
  expect(cityOf(demo, 115)?.rate).toBe(1);
  for (const word of ['abc', '-1', '']) expect(() => demo.command(`bloodcity 115 ${word}`)).toThrow('Not a percentage');
});

test('left to themselves, the rivals share the cities out over the three days and reach the rebels', () => {
  // Thirteen hours after 8:00 is 21:00, and each further day lands on the same hour, so the third
  // count is taken just before the war closes at 22:00.
  const demo = atWar('clock +13h');
  const held = [heldCount(demo)];
  for (const _ of [2, 3]) {
    demo.command('clock +1d');
    held.push(heldCount(demo));
  }
  expect(held[0]).toBeGreaterThan(0);
  expect(held[0]).toBeLessThan(12);
  expect(held[2]).toBeGreaterThanOrEqual(15);
  const taken = info(demo).cities.filter(({ unionid }) => unionid > 0);
  expect(new Set(taken.map(({ unionid }) => unionid)).size).toBeGreaterThan(2);
  for (const { array, unionname } of taken) {
    // Besiegers are ranked by damage, so the holder has to stand first, with the fields of the
    // owner filled in.
    expect(array?.[0]).toMatchObject({ name: unionname, ownername: expect.any(String) });
  }
});

test('alliances keep off the cities that another has half taken', () => {
  const [some, others] = [
    [101, 102, 103, 104, 105],
    [106, 107, 108, 109, 110],
  ];
  // Always measures the same five cities, `some`, and leaves out the demo's own alliance. Only the
  // cities it has half taken differ between the two calls, so the second serves as the comparison.
  const strangersAtSome = (begun: number[]) => {
    const { cities } = info(atWar(...begun.map((id) => `bloodcity ${id} 50`), 'clock +6h'));
    const besiegers = cities.filter(({ cityid }) => some.includes(cityid)).flatMap(({ array = [] }) => array);
    return sumOf(besiegers, ({ name, rate }) => (name === '兴汉义盟' ? 0 : rate));
  };
  expect(strangersAtSome(some)).toBeLessThan(strangersAtSome(others) / 3);
});

test('the end pays places and forgotten cities by mail, and crowns an overlord until the next war ends', () => {
  const conquests = [101, 102, 103, 104, 105, 106, 111, 112, 113, 114, 115].map((id) => `bloodcity ${id} 0`);
  const server = testServer();
  const [demo, other] = [server.enter('demo'), server.enter('other')];
  for (const line of ['phase bloodWar day1', ...conquests]) demo.command(line);
  const hasBonus = () => demo.act((player) => withBonuses(player, () => []).bonuses.newbattlewin);
  // Says a line in the chat and reads back the mark on it. Each call needs a text of its own, or
  // `find` could hit an earlier line.
  const isFramed = (text: string) => {
    const channel = CHAT_TYPE.TYPE_SERVER;
    demo.succeed(CMD_CHAT_MSG, { channel, text });
    const { lines } = demo.succeed(CMD_CHAT_LIST, { channel, start: 0, count: 20 });
    return lines.find((line) => line.text === text)?.newbattlewin;
  };
  // Claimed by hand, while the other ten conquests are left for the mail at the end.
  claim(demo, 101);
  expect([hasBonus(), isFramed('开战')]).toEqual([false, false]);
  demo.command('phase bloodWar notBegun');
  expect(mailTitles(demo)).toEqual(['联盟血战首战头功', '联盟血战奖励', '联盟血战排名奖励', '联盟血战联盟排名奖励']);
  expect([demo.act((player) => overlord(player).id), hasBonus(), claim(demo, 102)]).toEqual([
    DEMO_ALLIANCE,
    true,
    'notYet',
  ]);

  demo.command('phase bloodWar day1');
  // A new war empties the map, but the overlord keeps his bonus and the mark in the chat while it
  // is fought.
  expect([heldCount(demo), hasBonus(), isFramed('霸主')]).toEqual([0, true, true]);
  // Another alliance makes the same conquests in the second war, so the bonus passes from the demo
  // when that war ends.
  for (const line of ['level 60', 'alliance join 20', ...conquests]) other.command(line);
  demo.command('phase bloodWar notBegun');
  expect([hasBonus(), isFramed('再战'), mailTitles(demo)]).toEqual([false, false, []]);
});
