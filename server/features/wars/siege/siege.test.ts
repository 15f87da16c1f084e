/*
 * Plays sieges through a test server: clients send the same commands as players, while console
 * lines move the clock, switch phases and set up holders, funds and offices. The small helpers
 * read the state back through the public answers, so most checks cover what a player would see.
 * Each test starts a server of its own, but the steps within one build on each other and cannot be
 * reordered. Several tests depend on the timing of the rivals, who answer a bid after 20 seconds.
 */
import { expect, test } from 'vitest';
import { CMD_GANG_BATTLE_LITTLE_INFO, CMD_GANG_BATTLE_OPEN } from '@/alliance/warGates';
import { NONE, range, sumOf } from '@/core/numbers';
import { res } from '@/core/res';
import { packageRewards } from '@/core/rewards';
import { TIP_TYPE } from '@/core/tipTypes';
import * as m from '@/wars/siege/messages';
import { cityWithId } from '@/wars/siege/rules';
import { installTables } from '../../../../data';
import { personOfRole } from '../../../core';
import { rowOf, type TestClient, testServer } from '../../../testing';
import { type Alliance, gradeOf, ownAlliance } from '../../alliance/alliances';
import { isOnDuty } from '../../alliance/membership';
import { strongestAlliance } from '../../alliance/strongest';
import { homeSiege } from './wars';

const { HOME_COMMANDS: home, CROSS_COMMANDS: cross } = m;

installTables();
/**
 * The markup of city 105, which serves as the unit for the prices in these tests.
 */
const STEP = rowOf(res.Json.JSON_unionbattle, 105).markupcost;

const funds = (client: TestClient) => client.act((player) => ownAlliance(player)?.funds ?? 0);
const cities = (client: TestClient, war = home) => client.succeed(war.cities, {}).record;
const city = (client: TestClient, id: number) =>
  cities(client).citys.find(({ cityid }) => cityid === id) as m.CityEntry;
/**
 * Reads the leading cost first, so the default step always hits the exact price for city 105; any
 * other step can miss it on purpose. Without a leading bid the cost is 0 and the bid is one step.
 */
const bid = (client: TestClient, cityid: number, step = STEP) =>
  client.ask(home.declare, { cityid, bid: city(client, cityid).warringcost + step }).outcome;
/**
 * Filters by title, as other mail may arrive while the clock runs.
 */
const siegeMail = (client: TestClient) => client.mails.flatMap(({ title }) => (title.includes('攻城战') ? title : []));
/**
 * In this order: the siege as a whole, signing up, declaring.
 */
const calls = (client: TestClient) =>
  [TIP_TYPE.TYPE_GANG_BATTLE, TIP_TYPE.TYPE_GANG_BATTLE_BM, TIP_TYPE.TYPE_GANG_BATTLE_XZ].map((id) => client.isRed(id));

test('a whole siege: outbid and refunded, the city taken for the first time, its tribute paid daily', () => {
  const demo = testServer().enter('demo');
  // The members' donations come in with the first tick.
  demo.command('clock +1s');
  // Read after the first tick; otherwise the donations would blur the comparisons of funds below.
  const before = funds(demo);
  expect(calls(demo)).toEqual([true, true, true]);
  expect([demo.ask(home.join, {}).outcome, demo.ask(home.join, {}).outcome]).toEqual(['done', 'signedUp']);
  // Once the player has signed and his alliance has a target, nothing is left to call him for.
  expect([bid(demo, 105), calls(demo)]).toEqual(['done', [false, false, false]]);
  expect(funds(demo)).toBe(before - city(demo, 105).warringcost);

  // One second past the 20 that rivals wait. The single push is their answer, since the player's
  // own bid is not pushed to him.
  demo.command('clock +21s');
  expect(demo.pushes(home.declared)).toHaveLength(1);
  expect(demo.succeed(home.info, {}).info).toMatchObject({ selfwarring: NONE, selflosecity: true });
  // The refund restores the funds exactly. The point for signing up stays dark because the
  // signature outlasts the lost bid.
  expect([funds(demo), calls(demo)]).toEqual([before, [true, false, true]]);

  // This bid is two steps above the first, so it costs at least 3 * STEP. That reaches the rivals'
  // limit, and the start of the battle brings no further answer.
  expect(bid(demo, 105)).toBe('done');
  demo.command('phase siege battle');
  expect(demo.succeed(home.info, {}).info).toMatchObject({ nowstat: 3, nexttime: 300, selfwarring: 105 });
  // A signed member is on duty during the battle and is released by the truce.
  expect(demo.act((player) => isOnDuty(player, player.id))).toBe(true);

  demo.command('phase siege truce');
  expect(demo.act((player) => isOnDuty(player, player.id))).toBe(false);
  expect(city(demo, 105)).toMatchObject({ ismehold: true, firsthold: true, warring: '' });
  expect(cities(demo).events).toEqual([{ type: m.OUTCOME.took, cityid: 105 }]);
  expect([siegeMail(demo), calls(demo)]).toEqual([
    ['攻城战破城奖励', '攻城战首次破城奖励'],
    [false, false, false],
  ]);
  const { occupyreward = 0, firstreward = 0, everydayreward = 0 } = cityWithId(homeSiege.rows(), 105) ?? {};
  // The two rewards are compared in the order of their mails: first for taking the city, then for
  // being the first to do so.
  expect(demo.mails.slice(0, 2).map(({ rewards }) => rewards)).toEqual([occupyreward, firstreward].map(packageRewards));
  demo.command('clock +2d');
  const tribute = demo.mails.filter(({ title }) => title === '攻城战占领奖励').map(({ rewards }) => rewards);
  // Two days of holding the city bring two equal payments.
  expect(tribute).toEqual([everydayreward, everydayreward].map(packageRewards));
});

test('only the first conquest of a city pays for being the first', () => {
  const demo = testServer().enter('demo');
  for (const line of ['siege march 101', 'phase siege truce']) demo.command(line);
  // The mail for the first conquest is missing here, although the alliance has taken the city.
  expect(siegeMail(demo)).toEqual(['攻城战破城奖励']);
});

// Each row prepares the server with console lines, then makes one bid. Where several refusals
// could apply, the row also fixes their order: the bid against oneself is at the right price and
// must still give 'declared'.
test.each<[string, string[], cityid: number, step: number, outcome: string]>([
  ['after the declarations', ['phase siege battle'], 105, STEP, 'closed'],
  ['by a mere member', ['alliance office 0'], 105, STEP, 'noRight'],
  ['on the own city', ['siege hold 105'], 105, STEP, 'ownCity'],
  ['two levels up', [], 110, 4 * STEP, 'outOfReach'],
  ['on the own level', ['siege hold 102'], 105, STEP, 'outOfReach'],
  ['without the funds', [`alliance funds ${STEP - 1}`], 105, STEP, 'noFunds'],
  ['on a second city', ['siege march 110'], 111, 4 * STEP, 'declared'],
  ['against oneself', ['siege march 110'], 110, 4 * STEP, 'declared'],
  ['below the price', [], 105, -STEP, 'outdated'],
  ['above the price', [], 105, 2 * STEP, 'outdated'],
])('a bid %s is refused and changes nothing', (_, lines, cityid, step, outcome) => {
  const demo = testServer().enter('demo');
  for (const line of lines) demo.command(line);
  // Taken after the preparation, which may itself move funds or cities, so only the effect of the
  // bid is compared.
  const before = [funds(demo), cities(demo)];
  expect(bid(demo, cityid, step)).toBe(outcome);
  expect([funds(demo), cities(demo)]).toEqual(before);
});

test('the level comes first, then an alliance, then a city that exists', () => {
  const newcomer = testServer().enter();
  // City 7 does not exist, so the last refusal shows that the city is looked up only after level
  // and alliance have passed.
  const ask = () => newcomer.ask(home.declare, { cityid: 7, bid: STEP }).outcome;
  const after = (line: string) => newcomer.command(line) && ask();
  // The array is evaluated from left to right, and each call keeps what the previous one set up.
  expect([ask(), after('level 60'), after('alliance join 3')]).toEqual(['levelTooLow', 'noAlliance', 'failed']);
});

test('a newcomer waits for the fourth day; then badge and red points follow phase and office', () => {
  const member = testServer().enter();
  // Gives the phase as the player sees it, followed by the three red points.
  const after = (line: string) => {
    member.command(line);
    return [member.succeed(CMD_GANG_BATTLE_LITTLE_INFO, {}).phase, ...calls(member)];
  };
  member.command('level 60');
  expect(after('alliance join 20')).toEqual([1, false, false, false]);
  // The wait is 68 hours; the two clock steps below, 67 and 1, stop first just short of the
  // opening and then exactly on it.
  expect(member.ask(CMD_GANG_BATTLE_OPEN, {})).toMatchObject({ outcome: 'notYet', wait: { nexttime: 68 * 3600 } });
  expect(member.ask(home.join, {}).outcome).toBe('closed');
  expect(after('clock +67h')).toEqual([1, false, false, false]);
  expect(after('clock +1h')).toEqual([2, true, true, false]);
  expect([member.ask(CMD_GANG_BATTLE_OPEN, {}).outcome, member.ask(home.join, {}).outcome]).toEqual(['done', 'done']);
  expect(calls(member)).toEqual([false, false, false]);
  // With the office the player may declare, so that point lights up and takes the overall one with
  // it.
  expect(after('alliance office 2')).toEqual([2, true, false, true]);
  expect(after('phase siege battle')).toEqual([3, false, false, false]);
  expect(after('phase siege truce')).toEqual([1, false, false, false]);
  // The new round starts without his signature, so he is called to sign again as well as to
  // declare.
  expect(after('phase siege declare')).toEqual([2, true, true, true]);
});

test('the records page, every replay ends as its row says, and the ranking has the damage', () => {
  const demo = testServer().enter('demo');
  // This order makes the alliance attack and be attacked, which fills both logs.
  demo.command('siege march 113');
  demo.command('phase siege truce');
  const page = (type: number, start: number) => demo.succeed(home.log, { type, start, end: start + 20 });
  const { total, entries } = page(m.LOG_TYPE.attack, 0);
  // The first page is full and the second holds all the rest, so the log has between 20 and 40
  // duels.
  expect([entries.length, page(m.LOG_TYPE.attack, 20).entries.length]).toEqual([20, total - 20]);
  for (const type of Object.values(m.LOG_TYPE)) {
    const rows = page(type, 0).entries;
    const replayed = rows.map((_, index) => demo.succeed(home.replay, { type, index }).replay.res);
    // Without this check two empty lists would compare as equal and prove nothing.
    expect(rows).not.toEqual([]);
    // The replay gives its result as 1 or 0 for the attacker, so the row's text is turned into the
    // same form.
    expect(replayed).toEqual(rows.map(({ att_result }) => Number(att_result === 'WIN')));
  }
  // The indexes just before the first duel and just after the last one.
  expect([-1, total].map((index) => demo.ask(home.replay, { type: 0, index }).outcome)).toEqual(['failed', 'failed']);
  expect(demo.ask(home.log, { type: 0, start: -5, end: 20 }).outcome).toBe('failed');
  const { ranks, damage } = demo.succeed(home.playerRanks, {}).ranking;
  // Comparing the list with its own sorted copy shows that the damage falls from place to place.
  expect([damage > 0, ranks]).toEqual([true, ranks.toSorted((a, b) => b.damage - a.damage)]);
});

test('no battle is over before every real player has fought, whether he is there or away', () => {
  const server = testServer();
  const [demo, friend] = [server.enter('demo'), server.enter('friend')];
  // Three days bring the friend past the wait for newcomers; the phase is then set so that he can
  // sign.
  for (const line of ['clock +3d', 'phase siege declare', 'level 60']) friend.command(line);
  friend.command(`alliance join ${demo.act((player) => ownAlliance(player)?.id)}`);
  friend.succeed(home.join, {});
  // He leaves after signing, so his army has to fight without him.
  friend.leave();
  for (const line of ['siege march 110', 'phase siege truce']) demo.command(line);
  const names = [friend, demo].map((client) => client.act((player) => personOfRole(player).name));
  // Collects the log in pages of 20; a page past the end adds nothing.
  const entries = (type: number) =>
    range(0, 9).flatMap((page) => demo.succeed(home.log, { type, start: 20 * page, end: 20 * page + 20 }).entries);
  const armies = [
    entries(m.LOG_TYPE.attack).map(({ att }) => att.name),
    entries(m.LOG_TYPE.defence).map(({ def }) => def.name),
  ];
  // Both players must turn up in the attack as well as in the defence, among whatever other
  // fighters there are.
  for (const army of armies) expect(army).toEqual(expect.arrayContaining(names));
});

test('whoever takes a city from its garrison alone is credited with all its life', () => {
  const demo = testServer().enter('demo');
  demo.succeed(home.join, {});
  // Two rounds of bid and command: the first bid is answered by a rival within the 21 seconds, the
  // second tops that answer, and the battle is then fought out.
  for (const line of ['clock +21s', 'phase siege truce']) {
    bid(demo, 105);
    demo.command(line);
  }
  const { scripts } = demo.succeed(home.replay, { type: m.LOG_TYPE.attack, index: 0 }).replay;
  // In this script the garrison's units are the ones with negative positions.
  const garrison = scripts.unit.filter(({ pos }) => pos < 0);
  const { damage } = demo.succeed(home.playerRanks, {}).ranking;
  // Life that the garrison healed had to be beaten down again, so it counts on top of the maximum.
  expect(damage).toBe(sumOf(garrison, ({ maxhp, heal = 0 }) => maxhp + heal));
});

test('funds are bought in whole steps, by officers, up to the limit; a refund beyond it lasts a day', () => {
  const demo = testServer().enter('demo');
  const buy = (amount: number) => demo.ask(m.CMD_GANG_BATTLE_BUY, { funds: amount }).outcome;
  const limit = demo.act((player) => gradeOf(ownAlliance(player) as Alliance).capitalmax);
  // Paid before the treasury is set to its new level, so the later refund comes on top of a full
  // one.
  bid(demo, 105);
  const { warringcost } = city(demo, 105);
  // Leaves room for exactly 30,000, which makes 40,000 too much and 30,000 just right.
  demo.command(`alliance funds ${limit - 30_000}`);
  const before = demo.diamonds;
  expect([0, -10_000, 15_000, 40_000, 30_000].map(buy)).toEqual(['failed', 'failed', 'failed', 'limit', 'done']);
  // Only the last purchase went through: 30,000 funds for 60 diamonds.
  expect([funds(demo), demo.diamonds]).toEqual([limit, before - 60]);
  // The rival's answer refunds the bid into the full treasury and starts the day of grace.
  demo.command('clock +21s');
  demo.command('clock +23h');
  expect(funds(demo)).toBe(limit + warringcost);
  // Now 24 hours have passed since that tick. The surplus goes as soon as the deadline is reached,
  // not only after it.
  demo.command('clock +1h');
  expect(funds(demo)).toBe(limit);
  demo.command('alliance office 0');
  expect(buy(10_000)).toBe('noRight');
});

test('across servers only the holders of great cities take part, through five phases', () => {
  const demo = testServer().enter('demo');
  const isListed = () => demo.succeed(m.CMD_GANG_BATTLE_SERVER_FENZU, {}).zones.includes('兴汉义盟');
  expect([demo.ask(cross.join, {}).outcome, isListed()]).toEqual(['notQualified', false]);
  demo.command('phase crossSiege signUp');
  // A city held in the home siege qualifies the alliance for the war across servers.
  demo.command('siege hold 111');
  expect([demo.succeed(cross.join, {}).info.nowstat, isListed()]).toEqual([66, true]);
  // Without a phase name the console line moves on to the next phase.
  const next = () => demo.command('phase crossSiege') && demo.succeed(cross.info, {}).info.nowstat;
  expect([next(), next(), next(), next()]).toEqual([99, 2, 3, 1]);
  // The signature given for the other war does not count in this one.
  expect(demo.succeed(home.info, {}).info.signself).toBe(0);
});

test('left to the rivals, the cities change hands, nobody holds two, and the capital makes the strongest', () => {
  const demo = testServer().enter('demo');
  // Cities held by a garrison have no union and drop out of the list.
  const holders = () => cities(demo).citys.flatMap(({ holder }) => holder.union?.name ?? []);
  const atFirst = holders();
  demo.command('clock +15d');
  expect(holders()).not.toEqual(atFirst);
  // A set drops repeated names, so equal sizes mean that no alliance appears twice.
  expect(new Set(holders()).size).toBe(holders().length);
  expect(demo.act((player) => strongestAlliance(player)?.name)).toBe(city(demo, 113).holder.union?.name);
});
