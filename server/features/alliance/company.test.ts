/** Who finds company, and what happens to an alliance whose leader stays away. */
import { expect, test } from 'vitest';
import * as m from '@/alliance/messages';
import { lianmengzhaomuhuafei } from '@/core/formulas/limits';
import { range, sumOf } from '@/core/numbers';
import { res } from '@/core/res';
import { tableRows } from '@/core/tables';
import { CMD_GANG_RECORD, LOG_MAX } from '@/logs/messages';
import { LEAST_MEMBERS } from '@/wars/season/rules';
import { personOf, strongestFirst } from '../../core';
import { type TestClient, testServer } from '../../testing';
import { isRareGuest } from '../social/presence';
import {
  type Alliance,
  allAlliances,
  allianceOf,
  gradeOf,
  localAlliances,
  membersOf,
  ownAlliance,
  todayOf,
} from './alliances';
import { freeRivals } from './company';
import { admit, release } from './membership';
import { veteran } from './veteran.fixture';

/**
 * Plays days through on a test server to show where rivals go: to whoever founds an alliance, to
 * alliances that rivals lead, or from one to another. A test sets up its clients, takes the free
 * rivals out of the pool where it needs the scarcer sources, then moves the clock, runs a phase or
 * pays for a call. Afterwards it reads sizes, queues, logs or letters. The clients of a test share
 * one server, so the order of founding, thinning out and drawing decides who is still free.
 */
const price = lianmengzhaomuhuafei();
const boxes = tableRows(res.Json.JSON_unionstagereward).map(({ stagecondition }) => stagecondition);

function founded(server: ReturnType<typeof testServer>, tag: string, mode: number = m.JOIN_MODE.free) {
  const client = veteran(server, tag);
  client.succeed(m.CMD_GANG_CREATE, { name: `${tag}盟`, tag, flag: 1 });
  client.succeed(m.CMD_GANG_APPLY_SET, { pledge: '来', mode, minlv: 0 });
  return client;
}

/**
 * The cast hides undefined, so use it for clients who are in an alliance; who may be in none is
 * read with `peek(ownAlliance)?.` instead.
 */
const own = (client: TestClient) => client.peek(ownAlliance) as Alliance;
const sizes = (client: TestClient) => client.peek((at) => localAlliances(at).map(({ members }) => members.length));
const call = (client: TestClient) => client.ask(m.CMD_GANG_ROLLMSG, { text: '来' }).outcome;
const letters = (client: TestClient) => client.mails.flatMap(({ title, text }) => (title === '联盟通知' ? text : []));

/** He has taken all who are free, or so many that his alliance has this size. */
function drawEverybody(client: TestClient, size = Infinity) {
  // The level comes first because it sets the grade and so the number of seats, and the loop below
  // does not ask whether the alliance is full.
  client.command('alliance level 8');
  client.act((player) => {
    const alliance = ownAlliance(player) as Alliance;
    // For size 26 and a founder alone this takes 25. The size must not be below the present
    // number, because a negative end makes `slice` cut from the far end instead of taking nobody.
    // Rare guests are drawn too, as `freeRivals` does not leave them out.
    for (const rival of freeRivals(player).slice(0, size - alliance.members.length)) admit(player, alliance, rival);
  });
}

/** Each alliance keeps so many. */
function thinOut(client: TestClient, kept: number) {
  client.act((player) => {
    for (const { members } of localAlliances(player)) {
      // `slice` gives a copy, so the walk goes on undisturbed while members are released. Those
      // released are free again until somebody draws them.
      for (const id of members.slice(kept)) release(player, allianceOf(player, id) as Alliance, id);
    }
  });
}

test('a rival leader answers after 15 seconds; to a founder somebody comes after 20, then every ten minutes, until five wait', () => {
  const server = testServer();
  const [applicant, founder] = [veteran(server, 'applicant'), founded(server, '甲', m.JOIN_MODE.approval)];
  applicant.succeed(m.CMD_GANG_APPLY, { id: 7 });
  const after = (time: string) => {
    server.command(`clock +${time}`);
    return [applicant.peek(ownAlliance)?.id, own(founder).applicants.length];
  };
  // The steps add up to 10s, 20s, 50s, 9m50s, 11m50s, 61m50s and about 6h. At 20s the rival has
  // answered, but nobody waits yet, since the 20 seconds count from the tick that first sees the
  // alliance. The jump of 50 minutes makes up for missed visits: 1 + floor(40 / 10) = 5, cut to
  // the 5 - 2 = 3 places left in the queue.
  expect(['10s', '10s', '30s', '9m', '2m', '50m', '5h'].map(after)).toEqual([
    [undefined, 0],
    ...[0, 1, 1, 2, 5, 5].map((waiting) => [7, waiting]),
  ]);
});

test('an alliance that its founder hands to a rival gets as many as the season takes, not just the weakest', () => {
  const server = testServer();
  const founder = founded(server, '甲');
  for (const _ of range(1, 3)) server.command('clock +10m');
  const joined = own(founder).members.slice(1);
  // With a rival as leader the visits every ten minutes end, and the alliance grows in the evening
  // instead. While it is short of LEAST_MEMBERS, `fillUp` recruits as for a visit, which does not
  // look for the weakest.
  founder.succeed(m.CMD_GANG_CHANGE_OFFICAL, { pid: joined.at(-1) as number, office: 2 });
  server.command('clock +1d');
  const levels = founder
    .peek((at) => membersOf(at, own(founder)))
    .map(({ id, level }) => (joined.includes(id) ? 0 : level));
  expect(levels.length).toBeGreaterThanOrEqual(LEAST_MEMBERS);
  expect(Math.max(...levels)).toBeGreaterThan(60);
});

test('of each three who first join a founder one is the strongest who was free', () => {
  const server = testServer();
  const founder = founded(server, '甲');
  const wasStrongest = range(1, 9).map(() => {
    // Read before the clock moves, because afterwards he is no longer free. Rare guests are left
    // out as they never join.
    const [strongest] = strongestFirst(founder.peek(freeRivals).filter((rival) => !isRareGuest(rival)));
    server.command('clock +10m');
    return own(founder).members.at(-1) === strongest?.id;
  });
  // HELPED_AT is 1, 4 and 7, so the strongest comes at every third arrival. Groups of three hold
  // whether the first step already brings somebody or merely sets the time of the first visit. The
  // others are picked by dice, so a few more hits may come by chance.
  expect([0, 3, 6].map((from) => wasStrongest.slice(from, from + 3).includes(true))).toEqual([true, true, true]);
  expect(wasStrongest.filter(Boolean).length).toBeLessThan(5);
});

test('where rivals lead a player one comes each evening, until their donations open the boxes; no other shrinks', () => {
  const server = testServer();
  const member = veteran(server, 'member');
  const before = sizes(member);
  member.succeed(m.CMD_GANG_APPLY, { id: 24 });
  server.command('clock +5d');
  const { id, members } = own(member);
  // Six above LEAST_MEMBERS are the player himself and one rival for each of the five evenings.
  expect(members).toHaveLength(LEAST_MEMBERS + 6);
  // Ids count from 1 in the order of the local alliances, hence `index + 1`. Exchanges between
  // rivals swap one for one and leave the sizes alone.
  expect(sizes(member)).toEqual(before.map((size, index) => (index + 1 === id ? members.length : size)));
  // From 28 two evenings lead to 29 and 30; then GOOD_COMPANY is reached and the other evenings
  // add nobody.
  drawEverybody(member, 28);
  server.command('clock 23:50');
  server.command('clock +4d');
  expect(own(member).members).toHaveLength(30);
  expect(member.peek((at) => todayOf(at, own(member)).progress)).toBeGreaterThanOrEqual(boxes.at(-1) ?? 0);
});

test('whoever founds an alliance once nobody is free finds company too: the largest slowly gives up a few, none of them strong', () => {
  const server = testServer();
  const [first, second] = [founded(server, '甲'), founded(server, '乙')];
  drawEverybody(first, 60);
  drawEverybody(second);
  const wait = () => {
    // Fifty minutes is the longest step without loss: the next visit is due after ten, so 1 +
    // floor(40 / 10) = 5 come, and no tick lets in more than five.
    for (const _ of range(1, 10)) server.command('clock +50m');
  };
  wait();
  const before = strongestFirst(first.peek((at) => membersOf(at, own(first)))).map(({ id }) => id);
  const sizesBefore = sizes(first);
  const third = founded(server, '丙');
  wait();
  const company = own(third).members.length;
  // Visits stop once the recent losses are a tenth of those who remain. Of 80 members the eighth
  // still goes, as 7 is less than 7.3, but not a ninth, as 8 is more than 7.2.
  expect((company - 1) / before.length).toBeCloseTo(0.1, 2);
  const log = first.succeed(CMD_GANG_RECORD, { start: 0, end: LOG_MAX }).lines;
  // The alliance that is left notes each leaver with the name of the new one, so the founder
  // himself has no line there.
  expect(log.filter(({ text }) => text.includes('丙盟'))).toHaveLength(company - 1);
  // A paid call passes over the limit on losses, so one more comes.
  call(third);
  expect(own(third).members).toHaveLength(company + 1);
  server.command('clock +20h');
  wait();
  // The third stops at 10, which is SMALL: its founder and nine others, and these nine are what
  // the largest has lost in all. It is found in the list by its size.
  expect(sizes(first)).toEqual([...sizesBefore.map((size) => (size === before.length ? size - 9 : size)), 10]);
  const gone = before.flatMap((id, place) => (own(first).members.includes(id) ? [] : place));
  expect(Math.min(...gone)).toBeGreaterThanOrEqual(Math.floor(before.length / 2));
  const fourth = founded(server, '丁');
  // Players give up people from the weaker half only, so a bar at the highest level there leaves
  // nobody who suits.
  const minlv = Math.max(...first.peek((at) => membersOf(at, own(first))).map(({ level }) => level));
  fourth.succeed(m.CMD_GANG_APPLY_SET, { pledge: '来', mode: m.JOIN_MODE.free, minlv });
  server.command('clock +11h');
  wait();
  expect(own(fourth).members, 'who asks for the strongest').toHaveLength(1);
});

test('whoever dismisses somebody who has left another player for him gets nobody else from there', () => {
  const server = testServer();
  const [other, founder] = [founded(server, '甲'), founded(server, '乙')];
  // With one member the alliances of rivals are below LEAST_MEMBERS and have nobody to spare, so
  // whoever comes at the call has left the other player.
  thinOut(other, 1);
  drawEverybody(other);
  const { length } = own(other).members;
  const comesAtCall = () => {
    call(founder);
    return own(founder).members.slice(1);
  };
  const [newcomer] = comesAtCall();
  founder.succeed(m.CMD_GANG_DISMISS, { pid: newcomer as number });
  // The one dismissed is free and still has the level asked for, which makes the founder choosy:
  // `fromPlayers` then gives nobody, even for a paid call.
  expect([comesAtCall(), own(other).members.length]).toEqual([[], length - 1]);
});

test('in the evening the weakest who is free joins, whatever level his alliance asks for', () => {
  const server = testServer();
  const member = veteran(server, 'member');
  member.command('alliance join 1');
  const weakest = strongestFirst(member.peek(freeRivals).filter((rival) => !isRareGuest(rival))).at(-1);
  // Makes sure that the bar would have kept him out. It is read before the phase, which may set
  // the bar anew.
  expect(weakest?.level).toBeLessThan(own(member).minLevel);
  server.command('phase donations evening');
  expect(own(member).members).toContain(weakest?.id);
});

test('for an alliance of rivals nobody leaves a player in the evening, but somebody does when its deputy pays for the call', () => {
  const server = testServer();
  const [founder, deputy] = [founded(server, '甲'), veteran(server, 'deputy')];
  // Rivals at exactly LEAST_MEMBERS spare nobody, and the founder then takes whoever was released,
  // so he is the one source left.
  thinOut(founder, LEAST_MEMBERS);
  drawEverybody(founder);
  for (const line of ['join 24', 'office 1']) deputy.command(`alliance ${line}`);
  const before = sizes(founder);
  server.command('phase donations evening');
  expect(sizes(founder)).toEqual(before);
  const [theirs, his] = [own(deputy), own(founder)].map(({ members }) => members.length) as [number, number];
  call(deputy);
  expect([own(deputy), own(founder)].map(({ members }) => members.length)).toEqual([theirs + 1, his - 1]);
});

// The shares are the sizes of the older alliances in order, then of the newest. From 26, five
// leavers make it 21 against 6; 21 is more than 3 * 6, so one more goes, but 20 is not more than 3
// * 7. From 11, one loss is already a tenth of the 10 who remain, so the four give one each before
// the first gives a second.
test.each([
  ['four of 11 members each', '甲乙丙丁', 11, [9, 10, 10, 10, 6]],
  ['one of 26 members', '甲', 26, [20, 7]],
])(
  'once all rivals are in %s, whoever founds the next alliance gets enough for the season, and none melts away',
  (_, tags, size, shares) => {
    const server = testServer();
    const others = [...tags].map((tag) => founded(server, tag));
    thinOut(others[0] as TestClient, LEAST_MEMBERS);
    for (const client of others) drawEverybody(client, size);
    others[0]?.act((player) => {
      const abroad = allAlliances(player).find(({ isLocal }) => !isLocal) as Alliance;
      // Whoever is left over goes abroad: there he counts as taken, and `fromRivals` looks at
      // local alliances only.
      for (const rival of freeRivals(player)) admit(player, abroad, rival);
    });
    const last = founded(server, '戊');
    for (const wait of ['1h', '1h', '11h', '11h']) server.command(`clock +${wait}`);
    expect([...others, last].map((client) => own(client).members.length)).toEqual(shares);
  },
);

test('whoever judges applicants himself finds them in the evening too, although another alliance takes everybody', () => {
  const server = testServer();
  drawEverybody(founded(server, '甲'));
  const founder = founded(server, '乙', m.JOIN_MODE.approval);
  for (const _ of range(1, 12)) server.command('clock +50m');
  founder.succeed(m.CMD_GANG_APPLY_DEAL, { pid: m.ANY, accepts: true });
  // The founder and a full queue of five.
  expect(own(founder).members).toHaveLength(6);
});

test('whoever has waited a day for an answer goes to another alliance, if nobody else would, and not before', () => {
  const server = testServer();
  const [other, silent] = [founded(server, '甲'), founded(server, '乙', m.JOIN_MODE.approval)];
  drawEverybody(other);
  other.command('alliance level 10');
  const applicantsAfter = (hours: number) => {
    for (const _ of range(1, hours)) server.command('clock +1h');
    return own(silent).applicants.map(({ id }) => id);
  };
  const waiting = applicantsAfter(2);
  // 22 hours are within the patience of a day; the six hours that follow go beyond it.
  expect([waiting.length, applicantsAfter(20)]).toEqual([5, waiting]);
  const left = new Set(applicantsAfter(6));
  expect(waiting.filter((id) => left.has(id))).toEqual([]);
  other.leave();
  const waitingNow = applicantsAfter(25);
  const third = founded(server, '丙');
  call(third);
  expect(waitingNow, 'before anybody leaves a player').toContain(own(third).members.at(-1));
});

test('a paid call brings somebody at once, or costs nothing', () => {
  const server = testServer();
  const founder = founded(server, '甲', m.JOIN_MODE.approval);
  const spentOn = (calls: number) => {
    const before = founder.diamonds;
    const outcomes = range(1, calls).map(() => call(founder));
    return { outcomes: [...new Set(outcomes)], spent: before - founder.diamonds };
  };
  expect(spentOn(8)).toEqual({ outcomes: ['done'], spent: 8 * price });
  // The queue may pass five here, as LONGEST_QUEUE limits visits and not paid calls.
  expect(own(founder).applicants).toHaveLength(8);
  founder.succeed(m.CMD_GANG_APPLY_DEAL, { pid: m.ANY, accepts: true });
  // Back at level 1 with its seats taken, the alliance cannot recruit, so the next call costs
  // nothing. `drawEverybody` later raises the level, and then it is the lack of rivals that makes
  // calls free of charge.
  founder.command('alliance fill 46');
  expect(own(founder).members).toHaveLength(gradeOf(own(founder)).numbermax);
  expect(spentOn(1)).toEqual({ outcomes: ['done'], spent: 0 });
  drawEverybody(founder);
  // Until the large alliances of rivals can spare nobody either.
  expect(spentOn(30).spent).toBeLessThan(30 * price);
  expect(spentOn(3)).toEqual({ outcomes: ['done'], spent: 0 });
});

test('where a rival leads, a paid call brings somebody who has the level that is asked for', () => {
  const deputy = veteran(testServer(), 'deputy');
  for (const line of ['join 1', 'office 1']) deputy.command(`alliance ${line}`);
  const { minLevel, members } = own(deputy);
  // The call stands first because the elements are evaluated in order. Applicants and members are
  // added up since the mode decides which of the two grows.
  expect([call(deputy), own(deputy).applicants.length + own(deputy).members.length]).toEqual([
    'done',
    members.length + 1,
  ]);
  const newest = own(deputy).applicants.at(-1)?.id ?? own(deputy).members.at(-1);
  expect(deputy.peek((at) => personOf(at, newest as number)?.level)).toBeGreaterThanOrEqual(minLevel);
});

test('an alliance whose leader stays away is seen to by rivals, if it has another player or he would join it', () => {
  const server = testServer();
  const [leader, lone] = [founded(server, '甲', m.JOIN_MODE.approval), founded(server, '乙', m.JOIN_MODE.approval)];
  const [ally, applicant] = [veteran(server, 'ally'), veteran(server, 'applicant')];
  const id = own(leader).id;
  ally.succeed(m.CMD_GANG_APPLY, { id });
  leader.succeed(m.CMD_GANG_APPLY_DEAL, { pid: ally.record.pid, accepts: true });
  for (const client of [leader, lone]) {
    // The treasury is filled before they leave, so that rivals who take over can pay for skills;
    // raised caps then show that they did.
    client.command('alliance funds 1000000');
    client.leave();
  }
  const state = () =>
    [leader, lone].map((client) => {
      const { members, caps } = own(client);
      return [members.length, Object.keys(caps).length > 0];
    });
  applicant.succeed(m.CMD_GANG_APPLY, { id });
  server.command('clock +2d');
  expect(state()).toEqual([
    [2, false],
    [1, false],
  ]);
  server.command('clock +2d');
  expect(state()).toEqual([
    [3, true],
    [1, false],
  ]);
  for (const _ of range(1, 24)) server.command('clock +10m');
  const latecomer = veteran(server, 'latecomer');
  latecomer.succeed(m.CMD_GANG_APPLY, { id });
  server.command('clock +1m');
  // Rivals are let in up to 10 members, while the latecomer, being a player, is let in beyond that
  // and makes it 11.
  expect([own(leader).members.length, own(latecomer).id]).toEqual([11, id]);
  // The rivals who still wait are for him to judge.
  server.enter('甲');
  server.command('clock +1m');
  expect([own(leader).members.length, own(leader).applicants.length > 0]).toEqual([11, true]);
});

test('a rival leader spends on skills only while a tenth of the treasury is left for the wars', () => {
  const server = testServer();
  const member = veteran(server, 'member');
  member.succeed(m.CMD_GANG_APPLY, { id: 24 });
  const raisesIn = (phase: string, share: number) => {
    const caps = () => sumOf(Object.values(own(member).caps), (cap = 0) => cap);
    const before = caps();
    member.command(`alliance funds ${share * gradeOf(own(member)).capitalmax}`);
    server.command(`phase donations ${phase}`);
    return caps() - before;
  };
  expect([raisesIn('evening', 0.06), raisesIn('morning', 0.1)]).toEqual([0, 1]);
});

test('whoever is refused, or given an office, is told by letter', () => {
  const server = testServer();
  const founder = founded(server, '甲', m.JOIN_MODE.approval);
  const [deputy, stranger] = [veteran(server, 'deputy'), veteran(server, 'stranger')];
  for (const client of [deputy, stranger]) client.succeed(m.CMD_GANG_APPLY, { id: own(founder).id });
  founder.succeed(m.CMD_GANG_APPLY_DEAL, { pid: deputy.record.pid, accepts: true });
  // The deputy is already a member, so this refuses the stranger alone.
  founder.succeed(m.CMD_GANG_APPLY_DEAL, { pid: m.ANY, accepts: false });
  founder.succeed(m.CMD_GANG_CHANGE_OFFICAL, { pid: deputy.record.pid, office: 1 });
  founder.succeed(m.CMD_GANG_EXIT, {});
  // The latest letter stands first: the deputy becomes leader when the founder leaves, after he
  // was given his office.
  expect([letters(stranger), letters(deputy)]).toEqual([
    [expect.stringContaining('婉拒')],
    [expect.stringContaining('的盟主'), expect.stringContaining('副盟主')],
  ]);
});
