/*
 * Tests alliances from founding to dissolving, both among players and with the rivals whom the
 * server plays. Clients act by requests, console commands move the clock or set the alliance's
 * state, and some tests reach into the server through peek and act. The helpers build an alliance
 * of two and let more join; most later checks read the latest standing pushed to a client or the
 * member lists of the server. Steps depend on their order, since each test goes on with the state
 * that the one before left. Offices are numbers: 2 for the leader, 1 for a deputy and 0 for a
 * member.
 */
import { expect, test } from 'vitest';
import * as m from '@/alliance/messages';
import { capRaise, priceOfGoods, skillIds, studyCost } from '@/alliance/rules';
import { gradeRow, worshipBoxRow } from '@/alliance/tables';
import { ITEM_TYPE } from '@/core/enums';
import { PUSH_CHAT, PUSH_GANG_BEST, PUSH_GANG_OFFICAL } from '@/core/messages';
import { range } from '@/core/numbers';
import { res } from '@/core/res';
import { rewardsOf } from '@/core/rewards';
import { TIP_TYPE } from '@/core/tipTypes';
import { CMD_GANG_RECORD } from '@/logs/messages';
import { PRESENCE } from '@/social/friends/messages';
import { CMD_RANK_INFO, RANK_TYPE } from '@/social/messages';
import { LEAST_MEMBERS } from '@/wars/season/rules';
import { GROWTH } from '../../../data/balance';
import { levelOf } from '../../../data/hud/functions';
import { combatPower, locals } from '../../core';
import { rowOf, type TestClient, testServer } from '../../testing';
import { type Alliance, dissolve, localAlliances, membersOf, ownAlliance } from './alliances';
import { sendAway } from './membership';
import { crownStrongest } from './strongest';
import { veteran } from './veteran.fixture';

const PAGE = { start: 0, end: 50 };
const NAMING = { name: '试剑阁', tag: '试', flag: 1 };
const { TYPE_贡献 } = ITEM_TYPE;

/**
 * This reads what the client was last told, so a change that the server made but did not push
 * would fail the test.
 */
const standing = (client: TestClient) => client.pushes(PUSH_GANG_OFFICAL).at(-1);
const record = (client: TestClient) => client.succeed(m.CMD_GANG_INFO, {}).gang;

function twoAllies() {
  const server = testServer();
  const [founder, second] = [veteran(server, 'founder'), veteran(server, 'second')];
  const id = founder.succeed(m.CMD_GANG_CREATE, NAMING).gang.id as number;
  // An empty alliance in the answer means that the application waits; the founder sees a dot and
  // has to accept it.
  expect(second.succeed(m.CMD_GANG_APPLY, { id }).gang).toEqual({});
  expect(founder.redPoint(TIP_TYPE.TYPE_GANG_APPLY)).toBeDefined();
  founder.succeed(m.CMD_GANG_APPLY_DEAL, { pid: second.record.pid, accepts: true });
  return { server, founder, second, id };
}

/** Besides the two. */
function moreAllies({ server, founder, id }: ReturnType<typeof twoAllies>, ...accounts: string[]) {
  // With free entry and no least level, the others join at once and nobody has to accept them.
  founder.succeed(m.CMD_GANG_APPLY_SET, { pledge: '来', mode: m.JOIN_MODE.free, minlv: 0 });
  const clients = accounts.map((account) => veteran(server, account));
  for (const client of clients) client.succeed(m.CMD_GANG_APPLY, { id });
  // The cast promises three clients. Whoever passes two names must take no more than two from the
  // result.
  return clients as [TestClient, TestClient, TestClient];
}

const appoint = (leader: TestClient, { record: { pid } }: TestClient, office: number) =>
  leader.succeed(m.CMD_GANG_CHANGE_OFFICAL, { pid, office });

test('an alliance is founded, joined, handed over and dissolved, and each is told at once', () => {
  const { server, founder, second, id } = twoAllies();
  expect([standing(founder)?.office, standing(second)]).toMatchObject([2, { gang: { id, count: 2 }, office: 0 }]);
  founder.succeed(m.CMD_GANG_CHANGE_AD, { text: '明日攻城' });
  expect(standing(second)?.gang.ad).toBe('明日攻城');
  // Giving office 2 to another hands the alliance over, and the old leader falls to 0.
  founder.succeed(m.CMD_GANG_CHANGE_OFFICAL, { pid: second.record.pid, office: 2 });
  expect([standing(founder)?.office, standing(second)?.office]).toEqual([0, 2]);
  second.succeed(m.CMD_GANG_DISMISS, { pid: founder.record.pid });
  expect(standing(founder)).toMatchObject({ gang: {}, office: 0 });
  expect(second.succeed(CMD_GANG_RECORD, PAGE).total).toBe(5);

  // The last member leaves, and with him the alliance ends. For an hour he can neither join one
  // nor found one.
  second.succeed(m.CMD_GANG_EXIT, {});
  expect([second.ask(m.CMD_GANG_APPLY, { id: m.ANY }).outcome, second.ask(m.CMD_GANG_CREATE, NAMING).outcome]).toEqual([
    'cooling',
    'cooling',
  ]);
  // The alliance no longer exists, so nobody can apply to it.
  expect(founder.ask(m.CMD_GANG_APPLY, { id }).outcome).toBe('failed');
  server.command('clock +1h');
  // The id of a dissolved alliance is not given out again, and the new one starts with a record of
  // its own.
  expect(second.succeed(m.CMD_GANG_CREATE, NAMING).gang.id).toBe(id + 1);
  expect(second.succeed(CMD_GANG_RECORD, PAGE).total).toBe(1);
});

test('an old name in full-width letters stays as it is until another is given', () => {
  const { founder } = twoAllies();
  const alliance = () => founder.peek(ownAlliance) as Alliance;
  const old = { name: 'ＡＢＣ', tag: 'Ｖ', flag: 1 };
  // The old name is written straight into the alliance, past the request for naming. The void
  // keeps the callback from returning the object.
  founder.act((player) => void Object.assign(ownAlliance(player) as Alliance, old));
  // The name is sent back unchanged with another flag, as when a leader alters the flag alone. It
  // must be neither refused nor rewritten.
  founder.succeed(m.CMD_GANG_CHANGE_NAME, { ...old, flag: 2 });
  expect(alliance()).toMatchObject({ ...old, flag: 2 });
  founder.succeed(m.CMD_GANG_CHANGE_NAME, { ...old, name: 'ABC' });
  // The name has changed to plain letters, and the tag, sent as it was, keeps its full-width one.
  expect(alliance()).toMatchObject({ ...old, name: 'ABC' });
});

test('each office has only its own rights', () => {
  const { founder, second } = twoAllies();
  // The same ten requests are made twice, first as a member and then as a deputy. The first round
  // changes nothing, so both start from the same state.
  const attempts = () =>
    [
      second.ask(m.CMD_GANG_CHANGE_AD, { text: '' }),
      second.ask(m.CMD_GANG_CHANGE_NAME, NAMING),
      second.ask(m.CMD_GANG_ROLLMSG, { text: '来' }),
      second.ask(m.CMD_GANG_APPLY_SET, { pledge: '来', mode: 1, minlv: 1 }),
      second.ask(m.CMD_GANG_APPLY_LIST, PAGE),
      second.ask(m.CMD_GANG_APPLY_DEAL, { pid: m.ANY, accepts: false }),
      second.ask(m.CMD_GANG_SKILL_MGR, { id: 901 }),
      second.ask(m.CMD_GANG_DISMISS, { pid: founder.record.pid }),
      second.ask(m.CMD_GANG_CHANGE_OFFICAL, { pid: second.record.pid, office: 2 }),
      second.ask(m.CMD_GANG_SHOP_BUY, { id: 101, num: 1, discounted: true }),
    ].map(({ outcome }) => outcome);
  // Changing offices has its own refusal, as it belongs to the leader and not to a right that a
  // deputy may hold.
  expect(attempts()).toEqual([...Array(8).fill('noRight'), 'notLeader', 'noRight']);
  founder.succeed(m.CMD_GANG_CHANGE_OFFICAL, { pid: second.record.pid, office: 1 });
  // A deputy may do the first six. For the skill he has the right, but the alliance has no money,
  // hence another answer than before.
  expect(attempts()).toEqual([...Array(6).fill('done'), 'noFunds', 'noRight', 'notLeader', 'noRight']);
  // The call for members goes out as a chat line that carries the alliance's id.
  expect(founder.pushes(PUSH_CHAT).at(-1)?.line).toMatchObject({ text: '来', unionid: record(founder).id });
  founder.succeed(m.CMD_GANG_EXIT, {});
  // The second is the one deputy, so he follows the founder.
  expect(standing(second)?.office).toBe(2);
});

test('only a higher office dismisses somebody', () => {
  const allies = twoAllies();
  const { founder: leader, second: deputy } = allies;
  const [peer, member, neighbour] = moreAllies(allies, 'peer', 'member', 'neighbour');
  for (const client of [deputy, peer]) appoint(leader, client, 1);
  // By must outrank the others: equals cannot dismiss one another, and nobody can dismiss himself.
  const dismiss = (by: TestClient, ...others: TestClient[]) =>
    others.map(({ record: { pid } }) => by.ask(m.CMD_GANG_DISMISS, { pid }).outcome);
  // The three run in this order. The neighbour must still be there when the member tries him, and
  // is gone after the deputy's turn.
  expect({
    member: dismiss(member, leader, deputy, neighbour, member),
    deputy: dismiss(deputy, leader, peer, deputy, neighbour),
    leader: dismiss(leader, leader, peer, member),
  }).toEqual({
    member: ['noRight', 'noRight', 'noRight', 'noRight'],
    deputy: ['noRight', 'noRight', 'noRight', 'done'],
    leader: ['noRight', 'done', 'done'],
  });
});

test('a leader who goes is followed by his strongest deputy, not by one who was demoted', () => {
  const allies = twoAllies();
  const { founder, second } = allies;
  const [third, fourth] = moreAllies(allies, 'third', 'fourth');
  // The strongest of all is the third, who will be demoted. Of the two who stay deputies, the
  // second is stronger than the fourth.
  for (const [client, level] of [
    [third, 90],
    [second, 60],
    [fourth, 30],
  ] as const)
    client.command(`herolevel ${level}`);
  appoint(founder, third, 1);
  appoint(founder, third, 0);
  // The weaker deputy is appointed before the stronger, so a rule that followed the order of
  // appointment would choose the wrong one.
  appoint(founder, fourth, 1);
  appoint(founder, second, 1);
  founder.succeed(m.CMD_GANG_EXIT, {});
  expect([second, third, fourth].map((client) => standing(client)?.office)).toEqual([2, 0, 1]);
  fourth.succeed(m.CMD_GANG_EXIT, {});
  // The new leader is no longer listed as a deputy, and neither is one who has left.
  expect(second.peek(ownAlliance)?.deputies).toEqual([]);
});

test('bad names and words are refused, and cost nothing', () => {
  const server = testServer();
  const client = veteran(server, 'founder');
  const before = client.diamonds;
  // In turn: a blank name, one with markup, one of seven characters, a tag of two, and a flag that
  // cannot be chosen. The names and tags added below already belong to others.
  const namings = [{ name: '  ' }, { name: '<b>' }, { name: '一二三四五六七' }, { tag: '两字' }, { flag: 3 }];
  const outcomes = [...namings, { name: '虎豹骑' }, { tag: '虎' }].map(
    (change) => client.ask(m.CMD_GANG_CREATE, { ...NAMING, ...change }).outcome,
  );
  const refusals = [...Array(4).fill('invalidName'), 'failed', 'nameTaken', 'tagTaken'];
  expect([outcomes, client.diamonds]).toEqual([refusals, before]);
  // The space at the end is cut off, and the name is kept without it.
  const { gang } = client.succeed(m.CMD_GANG_CREATE, { ...NAMING, name: `${NAMING.name} ` });
  expect(gang.name).toBe(NAMING.name);
  // One founding costs 100. The second try fails because he already has an alliance, and takes
  // nothing.
  expect([client.ask(m.CMD_GANG_CREATE, NAMING).outcome, client.diamonds]).toEqual(['failed', before - 100]);
  // A notice of 31 characters is too long.
  expect(['<i>', '长'.repeat(31)].map((text) => client.ask(m.CMD_GANG_CHANGE_AD, { text }).outcome)).toEqual([
    'illegalCharacters',
    'tooLong',
  ]);
  // A new player has not unlocked alliances yet, unlike the veterans of the other tests.
  expect(server.enter().ask(m.CMD_GANG_APPLY, { id: m.ANY }).outcome).toBe('locked');
});

test('rivals accept an application, apply themselves, and donate', () => {
  const server = testServer();
  const [applicant, founder] = [veteran(server, 'applicant'), veteran(server, 'founder')];
  // One may apply to several alliances, but not twice to the same one. The first asks for a higher
  // level, and the last id is refused.
  expect([1, 7, 7, 8, 30].map((id) => applicant.ask(m.CMD_GANG_APPLY, { id }).outcome)).toEqual([
    'levelTooLow',
    'done',
    'applied',
    'done',
    'failed',
  ]);
  founder.succeed(m.CMD_GANG_CREATE, NAMING);
  // Rivals act as time passes, so each step of the clock gives them a turn to accept him and to
  // apply to the founder.
  server.command('clock +1m');
  server.command('clock +1m');
  // He had applied to both 7 and 8, and ends up in one.
  expect(record(applicant).id).toBe(7);
  const { array = [] } = founder.succeed(m.CMD_GANG_APPLY_LIST, PAGE).listing;
  expect(array).toHaveLength(1);
  const { money = 0 } = record(applicant);
  server.command('clock +1d');
  // The test asks for a change and not for a rise, as the money may be spent as well as given.
  expect(record(applicant).money).not.toBe(money);
  expect(
    applicant
      .succeed(CMD_GANG_RECORD, PAGE)
      .lines.map(({ text }) => text)
      .join(),
  ).toContain('捐献');
});

test('the rivals change places with those of neighbouring alliances, and none shrinks or stays too small for its wars', () => {
  const server = testServer();
  const [member, founder] = [veteran(server, 'member'), veteran(server, 'founder')];
  member.succeed(m.CMD_GANG_APPLY, { id: 6 });
  founder.succeed(m.CMD_GANG_CREATE, NAMING);
  // The lists are compared by position, so the order of the alliances has to stay the same from
  // day to day.
  const all = () => member.peek((player) => localAlliances(player).map(({ members }) => members));
  const before = all();
  const changes = range(1, 14).map(() => {
    const yesterday = all();
    server.command('clock +1d');
    // This counts those who were in an alliance at another position the day before. Newcomers who
    // had none are left out.
    return all().flatMap((members, index) =>
      members.filter((id) => yesterday.some((others, place) => place !== index && others.includes(id))),
    ).length;
  });
  // On the busiest of the 14 days four rivals changed places, no more and no fewer.
  expect(Math.max(...changes)).toBe(4);
  const after = all();
  expect(after.filter((members, index) => members.length < (before[index]?.length ?? 0))).toEqual([]);
  // The founder's alliance is the newest and so the last in the list. It is led by a player, and
  // the rule on the least size is not asked of it.
  const led = after.slice(0, -1);
  expect(led.filter(({ length }) => length < LEAST_MEMBERS)).toEqual([]);
  const isNew = (members: number[], index: number) => members.some((id) => !before[index]?.includes(id));
  expect(led.filter(isNew).length).toBeGreaterThan(8);
  // The founder's alliance may gain members, but loses none to the exchange.
  expect(after.at(-1)).toEqual(expect.arrayContaining(before.at(-1) ?? []));
});

// Each row leaves one obstacle standing and removes the other. In the first, levels forbid a
// change and nobody was sent away; in the second, no level is asked for, but all were sent away.
test.each([
  ['has the level that the other alliance asks for', 1, false],
  ['was not sent away from there', 0, true],
])('rivals change places only if each %s', (_, minLevel, areSentAway) => {
  const client = testServer().enter();
  const members = () => client.peek((player) => localAlliances(player).map((alliance) => alliance.members));
  client.act((player) => {
    // Rivals old enough for alliances are ranked by power, and the strongest is set apart as the
    // hero.
    const [hero, ...rivals] = locals(player)
      .filter(({ isRival, level }) => isRival && level >= levelOf('联盟'))
      .sort((a, b) => b.power - a.power);
    // A larger share starts further down and so takes weaker people. With 30 rivals and groups of
    // six, a share of 1 starts at 24, 0.75 at 18 and 0.5 at 12.
    const six = (share: number) => rivals.slice(share * (rivals.length - LEAST_MEMBERS)).slice(0, LEAST_MEMBERS);
    // The first is the strongest by its leader alone: nobody else there has the level for the second, nor has the third's.
    const groups = [[hero, ...six(1)], six(0.5), six(0.75)].map((people) => people.map((one) => one?.id as number));
    // The first three alliances get these groups, with the first of each group as leader and no
    // deputies. The others are dissolved, so that no change with them can blur the result.
    for (const [index, alliance] of localAlliances(player).entries()) {
      const group = groups[index];
      if (group) Object.assign(alliance, { members: group, leader: group[0], deputies: [], minLevel });
      else dissolve(player, alliance);
      // Every alliance notes everybody from the three groups as sent away, so whichever change is
      // tried meets the same obstacle.
      if (areSentAway) for (const id of groups.flat()) sendAway(player, alliance, id);
    }
  });
  const before = members();
  client.command('clock +4d');
  // Four days would be time enough for changes, yet the members are the same.
  expect(members()).toEqual(before);
});

// The day is also the seed, so the three cases differ in their chances as well as in the age of
// the server.
test.each([0, 1, 40])('who founds an alliance on day %i soon has company, and is rid of whom he dismisses', (day) => {
  const server = testServer({ seed: day });
  server.command(`clock +${day}d`);
  // Her alliance takes most of those who are free, and keeps them.
  const demo = server.enter('demo');
  const founder = veteran(server, 'founder');
  founder.succeed(m.CMD_GANG_CREATE, NAMING);
  const acceptAll = () => {
    // This asks and does not insist, because there may be nobody waiting at that moment.
    founder.ask(m.CMD_GANG_APPLY_DEAL, { pid: m.ANY, accepts: true });
    return founder.peek((player) => membersOf(player, ownAlliance(player) as Alliance));
  };
  const sizes = [1, 2, 3].map(() => {
    // The three waits make a day and a minute. The first minute shows whom the founding itself
    // attracts.
    for (const wait of ['1m', '8h', '16h']) server.command(`clock +${wait}`);
    return acceptAll().length;
  });
  expect(sizes[0]).toBeGreaterThan(4);
  expect(sizes[2]).toBeGreaterThan(9);

  // Whoever came earlier may have fought in a war and have to stay.
  const dismissed = acceptAll().findLast(({ isRival }) => isRival);
  founder.succeed(m.CMD_GANG_DISMISS, { pid: dismissed?.id ?? 0 });
  server.command('clock +10m');
  // Ten minutes later the gap has to be filled again, by this one or that one.
  expect(acceptAll().length).toBeGreaterThanOrEqual(sizes[2] ?? 0);

  const all = founder.peek((player) => localAlliances(player).map((alliance) => membersOf(player, alliance)));
  // The founder's gain must not come at the cost of the others: none may sink below the least size
  // for wars.
  expect(all.filter(({ length }) => length < LEAST_MEMBERS)).toEqual([]);
  // No rival may be in an alliance before his own level opens them.
  expect(all.flat().filter(({ isRival, level }) => isRival && level < levelOf('联盟'))).toEqual([]);
  expect(demo.succeed(m.CMD_GANG_APPLY_LIST, PAGE).listing.size).toBe(23);
  server.command('clock +3d');
  // Even after three more days and another acceptance of all, the dismissed one has not returned.
  expect(acceptAll().map(({ id }) => id)).not.toContain(dismissed?.id);
});

// With no least level there are many candidates, and the first 100 must all differ. Above level 60
// there are fewer, so just the first 10 must.
test.each([
  ['everybody', 0, 100],
  ['all who have a high level', 60, 10],
])('whoever refuses %s for a day sees new faces as often as ever, and no other alliance shrinks', (_, minlv, faces) => {
  const server = testServer();
  const founder = veteran(server, 'founder');
  founder.succeed(m.CMD_GANG_CREATE, NAMING);
  founder.succeed(m.CMD_GANG_APPLY_SET, { pledge: '来', mode: m.JOIN_MODE.approval, minlv });
  const sizes = () => founder.peek((player) => localAlliances(player).map(({ members }) => members.length));
  const before = sizes();
  server.command('clock +1m');
  // 28 rounds of 50 minutes stay below a day. Each round refuses everybody in the list, so the
  // next list holds those who came since.
  const refused = range(1, 28).flatMap(() => {
    server.command('clock +50m');
    const { array = [] } = founder.succeed(m.CMD_GANG_APPLY_LIST, PAGE).listing;
    founder.succeed(m.CMD_GANG_APPLY_DEAL, { pid: m.ANY, accepts: false });
    return array.map(({ pid }) => pid);
  });
  // 140 applicants in 28 rounds are five a round on average. The set is as large as the slice if
  // nobody in it came twice.
  expect([refused.length, new Set(refused.slice(0, faces)).size, sizes()]).toEqual([140, faces, before]);
});

test('whoever dismisses all below the level that he asks for grows on, and is rid of them when he asks for none', () => {
  const server = testServer();
  const founder = veteran(server, 'founder');
  founder.succeed(m.CMD_GANG_CREATE, NAMING);
  const ask = (minlv: number) => founder.succeed(m.CMD_GANG_APPLY_SET, { pledge: '来', mode: m.JOIN_MODE.free, minlv });
  const membersAfter = (hours: number) => {
    // The clock goes hour by hour, to give the rivals a turn in each. With 0 hours this is a look
    // without waiting.
    for (const _ of range(1, hours)) server.command('clock +1h');
    return founder.peek((player) => membersOf(player, ownAlliance(player) as Alliance));
  };
  ask(0);
  // These joined while no level was asked, and are below the level that will be. The list is kept
  // to recognise them later.
  const weak = membersAfter(4).flatMap(({ id, isRival, level }) => (isRival && level < 60 ? id : []));
  ask(60);
  for (const pid of weak) founder.succeed(m.CMD_GANG_DISMISS, { pid });
  const before = membersAfter(2).length;
  // The call for members must bring somebody within a minute, although the level now shuts out
  // many.
  founder.succeed(m.CMD_GANG_ROLLMSG, { text: '来' });
  server.command('clock +1m');
  expect(membersAfter(0).length).toBeGreaterThan(before);
  membersAfter(10);
  const inOthers = founder.peek((player) => localAlliances(player).flatMap(({ members }) => members));
  // At least one of the dismissed has found another alliance, so being sent away from one does not
  // bar him from the rest.
  expect(weak.some((id) => inOthers.includes(id))).toBe(true);
  ask(0);
  const ids = membersAfter(4).map(({ id }) => id);
  // The level no longer keeps them out, so it is the dismissal itself that does.
  expect(weak.filter((id) => ids.includes(id))).toEqual([]);
});

test('who joins a founder is in the game, gives his share every day, and some are of great help', () => {
  const server = testServer();
  const founder = veteran(server, 'founder');
  founder.succeed(m.CMD_GANG_CREATE, NAMING);
  const rivals = () => founder.succeed(m.CMD_GANG_MEMBERS, {}).members.filter(({ pid }) => pid !== founder.record.pid);
  // Twelve rounds of ten minutes. After each, the last in the list is noted as he is at that
  // moment, since he has to be online when he joins.
  const latest = range(1, 12).flatMap(() => {
    server.command('clock +10m');
    founder.ask(m.CMD_GANG_APPLY_DEAL, { pid: m.ANY, accepts: true });
    // An empty array adds nothing to the result, so a round without a rival is passed over.
    return rivals().at(-1) ?? [];
  });
  expect(latest.map(({ timeinfo }) => timeinfo.type)).toEqual(latest.map(() => PRESENCE.online));
  server.command('clock +1h');
  // The comparison relies on the kinds of presence being numbered by length of absence.
  expect(rivals().filter(({ timeinfo }) => timeinfo.type >= PRESENCE.days)).toEqual([]);
  server.command('clock +1d');
  // A day later nobody is without a contribution.
  expect(rivals().filter(({ contribution }) => contribution === 0)).toEqual([]);
  // More than two of the newcomers have to be above this mark of power.
  expect(latest.filter(({ fight }) => fight > GROWTH.power[3]).length).toBeGreaterThan(2);
});

test('a full alliance turns an applicant away, is listed last, and the quick join passes it over', () => {
  const client = veteran(testServer(), 'late');
  // The sixth is filled by command, so it turns applicants away for want of room and not because
  // of their level.
  client.command('alliance fill 6');
  const { array = [] } = client.succeed(m.CMD_GANG_LIST, { keyword: '', ...PAGE }).listing;
  // Alliances that would refuse him stand at the end. The fifth of these places is left open by
  // the test.
  const turnedAwayAt = array.slice(-5).map(({ id }) => id);
  // The first three ask for a higher level.
  expect(turnedAwayAt).toEqual(expect.arrayContaining([1, 2, 3, 6]));
  expect(client.ask(m.CMD_GANG_APPLY, { id: 6 }).outcome).toBe('full');
  // The quick join names no alliance and must choose one that has room for him.
  expect(client.succeed(m.CMD_GANG_APPLY, { id: m.ANY }).gang.id).not.toBe(6);
});

test("the demo's alliance is among the best, and takes applicants until it is full", () => {
  const demo = testServer().enter('demo');
  expect(demo.record).toMatchObject({ punion: { count: 30, level: 6 }, unionoffical: 2 });
  expect(demo.succeed(CMD_RANK_INFO, { type: RANK_TYPE.TYPE_GANG_FIGHT }).ranking.self.rank).toBeLessThanOrEqual(3);
  // A lower level holds fewer members, so that the applicants cannot all be let in.
  demo.command('alliance level 3');
  const applicants = demo.succeed(m.CMD_GANG_APPLY_LIST, PAGE).listing.size;
  demo.succeed(m.CMD_GANG_APPLY_DEAL, { pid: m.ANY, accepts: true });
  const { array: [next] = [], size } = demo.succeed(m.CMD_GANG_APPLY_LIST, PAGE).listing;
  const { numbermax = 0 } = gradeRow(3) ?? {};
  // Members and applicants together stay the same number. If the level held 35 and 23 were
  // waiting, 5 would join and 30 + 23 - 35 = 18 would go on waiting.
  expect([record(demo).count, size]).toEqual([numbermax, 30 + applicants - numbermax]);
  // Naming a single applicant gets the refusal that accepting everybody does not give.
  expect(demo.ask(m.CMD_GANG_APPLY_DEAL, { pid: next?.pid ?? 0, accepts: true }).outcome).toBe('full');
  const members = demo.succeed(m.CMD_GANG_MEMBERS, {}).members.filter(({ offical }) => offical === 0);
  const promote = ({ pid }: m.GangMember) => demo.ask(m.CMD_GANG_CHANGE_OFFICAL, { pid, office: 1 }).outcome;
  // One more deputy fits in; the next finds the offices taken.
  expect(members.slice(0, 2).map(promote)).toEqual(['done', 'full']);
});

test('one donation a day raises the alliance, and opens its boxes to the donor', () => {
  const { server, founder, second } = twoAllies();
  const [tier, box] = [rowOf(res.Json.JSON_unioncontribution, 3), rowOf(res.Json.JSON_unionstagereward, 101)];
  // One point is missing for level 2, so that the donation must bring it.
  founder.command(`alliance exp ${(gradeRow(1)?.exp ?? 0) - 1}`);
  // The progress is short by exactly what this donation adds, so the first box opens at its very
  // limit.
  founder.command(`alliance progress ${box.stagecondition - tier.rewardstage}`);
  const progress = box.stagecondition;
  expect(founder.succeed(m.CMD_GANG_FINANCE_BUY, { type: 3 }).record).toEqual({ level: 2, progress, info: 1 });
  // The point that was missing is used up, and the rest of the donation's experience counts
  // towards the next level.
  expect(standing(second)?.gang).toMatchObject({ level: 2, exp: tier.rewardexp - 1, money: tier.capital });
  // The kind 0 does not exist. The kind 2 does, but the day's one donation is spent, whichever
  // kind it was.
  expect([0, 2].map((type) => founder.ask(m.CMD_GANG_FINANCE_BUY, { type }).outcome)).toEqual(['failed', 'noAttempts']);
  expect([101, 101, 102, 9].map((id) => founder.ask(m.CMD_GANG_BOX_GET, { id }).outcome)).toEqual([
    'done',
    'claimed',
    'notYet',
    'failed',
  ]);
  // The alliance has made the progress, but the second has not donated today, and so the box stays
  // shut to him.
  expect(second.ask(m.CMD_GANG_BOX_GET, { id: 101 }).outcome).toBe('notYet');
  expect(founder.owns(TYPE_贡献)).toBe(tier.rewardcontribution + (rewardsOf(box)[0]?.num ?? 0));
  server.command('clock +1d');
  // The next day the progress, the donation and the claimed boxes all start from nothing.
  expect(founder.succeed(m.CMD_GANG_FINANCE_INFO, {})).toMatchObject({ record: { progress: 0, info: 0 }, claimed: [] });
});

test("the shop keeps its grades, and the leader's discount is one purchase a day", () => {
  const demo = testServer().enter('demo');
  const buy = (id: number, num: number, discounted = false) =>
    demo.ask(m.CMD_GANG_SHOP_BUY, { id, num, discounted }).outcome;
  const before = demo.owns(TYPE_贡献);
  // Numbers below one are refused outright. A huge one, or eleven at the discount, runs into the
  // limit, and the last id is not for sale.
  expect([buy(101, 0), buy(101, -1), buy(101, 2 ** 31 - 1), buy(101, 11, true), buy(1, 1)]).toEqual([
    'failed',
    'failed',
    'limit',
    'limit',
    'failed',
  ]);
  // Nine pieces in one purchase all get the discount.
  const price = priceOfGoods(rowOf(res.Json.JSON_UnionShop, 101), 9, true);
  // The second purchase is for one piece and still refused: the discount goes by purchases, not by
  // pieces. The holdings are read last, after both.
  expect([buy(101, 9, true), buy(101, 1, true), before - demo.owns(TYPE_贡献)]).toEqual([
    'done',
    'discountUsed',
    price,
  ]);
  demo.command('alliance level 1');
  // At level 1 the alliance has not reached the grade of this piece.
  expect(buy(117, 1)).toBe('locked');
  demo.command('clock +1d');
  expect([record(demo).dailybuy, buy(101, 1, true)]).toEqual([false, 'done']);
});

test('skills are studied up to their caps, and count only within an alliance', () => {
  const { founder } = twoAllies();
  const power = () => founder.act(combatPower);
  const study = () => founder.ask(m.CMD_GANG_SKILL_UPGRADE, { id: 901 }).outcome;
  const develop = (id: number) => founder.ask(m.CMD_GANG_SKILL_MGR, { id }).outcome;
  const bare = power();
  // A member can study no further than the alliance has developed a skill, and nothing is
  // developed yet. 902 needs a higher alliance, and 1 is no skill.
  expect([study(), develop(901), develop(902), develop(1)]).toEqual([
    'locked',
    'noFunds',
    'allianceLevelTooLow',
    'failed',
  ]);
  // The funds are set to the exact price of the first raise, so 0 must be left after it.
  founder.command(`alliance funds ${capRaise(901, 0)?.funds}`);
  // The cap is raised now, but he has no contribution to pay for the study.
  expect([develop(901), study(), record(founder).money]).toEqual(['done', 'noContribution', 0]);
  founder.succeed(m.CMD_GANG_FINANCE_BUY, { type: 3 });
  // What he has left is the contribution from his donation less the price of one study.
  const left = rowOf(res.Json.JSON_unioncontribution, 3).rewardcontribution - studyCost(901, 0);
  // One raise allows one study. The second is refused and takes nothing.
  expect([study(), study(), founder.owns(TYPE_贡献)]).toEqual(['done', 'capReached', left]);
  expect(power()).toBeGreaterThan(bare);
  founder.succeed(m.CMD_GANG_EXIT, {});
  // Outside an alliance the skill he has learnt adds nothing, and his power is back at what it
  // was.
  expect(power()).toBe(bare);
});

test('only the highest alliance can develop every skill to the end', () => {
  const demo = testServer().enter('demo');
  const lastRaises = (level: number) => {
    // The caps are set again for each level, because the raises at the end of a round change them.
    for (const change of ['caps 99', 'funds 50000000', `level ${level}`]) demo.command(`alliance ${change}`);
    // The set shrinks equal outcomes to one, so a single skill that behaved differently would show
    // up beside it.
    return new Set(skillIds().map((id) => demo.ask(m.CMD_GANG_SKILL_MGR, { id }).outcome));
  };
  expect([9, 10].map(lastRaises)).toEqual([new Set(['allianceLevelTooLow']), new Set(['done'])]);
});

test('worship opens a box a day; they begin anew after a siege', () => {
  const demo = testServer().enter('demo');
  demo.command('phase siege truce');
  const worship = () => demo.succeed(m.CMD_GANG_BEST_WORKSHIP, {}).json.array;
  const claim = (index: number) => demo.ask(m.CMD_GANG_BEST_REWARD, { index }).outcome;
  // The command must give something truthy, or the worship after it would not be made.
  const tomorrow = () => demo.command('clock +1d') && worship();
  // The 1 is a box that can be claimed. A second worship on the same day is refused.
  expect([worship(), demo.ask(m.CMD_GANG_BEST_WORKSHIP, {}).outcome]).toEqual([[1], 'worshipped']);
  expect(demo.succeed(m.CMD_GANG_BEST_REWARD, { index: 0 }).rewards).toEqual(rewardsOf(worshipBoxRow(0)));
  // The second box waits for another day of worship, and a fourth does not exist.
  expect([claim(0), claim(1), claim(3)]).toEqual(['claimed', 'notYet', 'failed']);
  // On the second day the first box shows 2, as claimed, and the second can be claimed.
  expect(tomorrow()).toEqual([2, 1]);
  demo.act((player) => crownStrongest(player, 2));
  // The second box was ready a moment ago. Another alliance is crowned, and the worship done
  // before counts no more.
  expect(claim(1)).toBe('notYet');
  // With 0 no alliance is crowned, and there is nobody to worship: the push says -1 for the day,
  // and the page is locked.
  demo.act((player) => crownStrongest(player, 0));
  expect([demo.pushes(PUSH_GANG_BEST).at(-1)?.getDay, demo.ask(m.CMD_GANG_BEST_INFO, {}).outcome]).toEqual([
    -1,
    'locked',
  ]);
});
