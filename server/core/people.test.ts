/*
 * Checks the people whom a player meets: the rivals, who are worked out from the number of a day,
 * and the real roles beside them. Some cases call `rivalsOn` for chosen days and compare strength,
 * level and progress over months or years. The others let clients enter and ask through commands,
 * to see that what is shown agrees with `personOf`, with the fight and with the server number that
 * each player has chosen.
 */
import { expect, test } from 'vitest';
import { LAST_STAGE } from '@/campaign/stages';
import { CMD_QFZB_TTS_INFO, CMD_TXDY_MAIN_INFO } from '@/championships/messages';
import { heroFamily } from '@/core/heroes/records';
import { heroRow } from '@/core/heroes/tables';
import { PUSH_CHAT } from '@/core/messages';
import { range, sumOf } from '@/core/numbers';
import { CHAT_TYPE } from '@/core/records';
import { cityOfStage, stageRow } from '@/core/stages';
import { FUNCTION_OPEN, isOpenAtLevel } from '@/core/unlocks';
import { CMD_CHAT_MSG } from '@/social/chat/messages';
import { CMD_PLAYER_DETAIL, CMD_RANK_INFO, type PlayerRankEntry, RANK_TYPE, type ShownHero } from '@/social/messages';
import { challenge } from '../fight';
import { testServer } from '../testing';
import { everybody, locals, type Person, personOf, RIVAL_ALLIANCES, rivalsOn, serverOf } from '.';

test('rivals range from below a newcomer to far above the demo, and no two people share a name', () => {
  const server = testServer();
  const [newcomer, demo] = [server.enter(), server.enter('demo')];
  demo.act((player) => {
    const all = everybody(player);
    expect([all.length, new Set(all.map(({ name }) => name)).size]).toEqual([632, 632]);
    const powers = locals(player).map(({ power }) => power);
    // The comparison is strict, so the newcomer, who is among the locals himself, does not count.
    expect(powers.filter((power) => power < newcomer.record.fight_all).length).toBeGreaterThan(5);
    expect(Math.max(...powers)).toBeGreaterThan(1.5 * demo.record.fight_all);
  });
});

test('on any day a rival has six different generals and an office, and is no weaker than before', () => {
  testServer();
  const days = [0, 1, 7, 30, 60, 65, 140, 150, 3000].map(rivalsOn);
  days.forEach((rivals, at) => {
    // Heroes without a table row, or with a level outside 1 to the rival's own, are dropped first.
    // One bad hero thus leaves fewer than six families, and the rival's id shows up in the
    // failure.
    const unsound = rivals.filter((rival, index) => {
      const heroes = rival.formation().filter(({ heroid, lv }) => heroRow(heroid) && lv >= 1 && lv <= rival.level);
      const families = new Set(heroes.map(({ heroid }) => heroFamily(heroid)));
      // The same index is the same rival on each day, as the list is in the order of ids. The
      // first day has none before it and is measured against 1, so a power of 0 fails as well.
      const hasGrown = rival.power >= (days[at - 1]?.[index]?.power ?? 1);
      return !(families.size === 6 && rival.name && rival.office && hasGrown);
    });
    expect(unsound.map(({ id }) => id)).toEqual([]);
  });
  const powerOn = (day: number) => sumOf(rivalsOn(day), ({ power }) => power);
  expect(powerOn(30)).toBeGreaterThan(1.1 * powerOn(0));
});

test('the best rivals grow on as players do, and each has a power of his own', () => {
  testServer();
  const best = (day: number) => Math.max(...rivalsOn(day).map(({ power }) => power));
  // Compares day 31 with 0, 62 with 31 and 90 with 59: the strongest must gain at least 15% each
  // time.
  expect([31, 62, 90].filter((day) => best(day) < 1.15 * best(day - 31))).toEqual([]);
  const powers = [0, 30, 90, 3000].map((day) => new Set(rivalsOn(day).map(({ power }) => power)).size);
  expect(powers).toEqual(Array(4).fill(rivalsOn(0).length));
});

test('rivals overtake one another in every week of a year, and leave no gap for a player to stand alone in', () => {
  testServer();
  const byDay = range(0, 364).map((day) => {
    const rivals = rivalsOn(day).filter(({ isLocal }) => isLocal);
    return rivals.sort((a, b) => b.power - a.power).slice(0, 50);
  });
  const overtaken = (from: number, to: number) => {
    // Lists, in the old order, the place that each rival holds later, or -1 if he has left the
    // first fifty. Each pair whose order has turned round counts once: places 0, 2, 1 make one
    // overtaking. Whoever has dropped out adds nothing.
    const places = byDay[from]?.map(({ id }) => byDay[to]?.findIndex((later) => later.id === id) ?? 0) ?? [];
    return places.flatMap((place, index) => places.slice(index + 1).filter((next) => next >= 0 && next < place)).length;
  };
  // The last week runs from day 357 to 364, the last day in `byDay`.
  expect(Math.min(...range(0, 51).map((week) => overtaken(7 * week, 7 * week + 7)))).toBeGreaterThan(2);
  expect(overtaken(0, 31)).toBeGreaterThan(29);
  expect(overtaken(100, 200)).toBeGreaterThan(29);

  // Of the first few no player is as strong yet.
  const steps = byDay.flatMap((rivals) =>
    rivals.slice(3).map(({ power }, place) => (rivals[place + 2]?.power ?? 0) / power),
  );
  // Each step is the power of one rival divided by that of the next below him, beginning with the
  // third over the fourth. 1150 above 1000 passes with 1.15; 1250 would not.
  expect(Math.max(...steps)).toBeLessThan(1.2);
});

test('a stronger rival has the higher level and has come further in the campaign, and none arrives', () => {
  testServer();
  for (const day of [0, 30, 365]) {
    const rivals = rivalsOn(day).toSorted((a, b) => b.power - a.power);
    const isBehind = (one: Person, other: Person) => one.level < other.level || (one.stage ?? 0) < (other.stage ?? 0);
    // Equal levels or stages are allowed. What fails is a weaker rival who is ahead in either.
    expect(rivals.filter((one) => rivals.some((other) => other.power < one.power && isBehind(one, other)))).toEqual([]);
    expect(rivals.filter(({ stage = 0 }) => !stageRow(stage) || stage === LAST_STAGE)).toEqual([]);
  }
  expect(new Set(rivalsOn(0).map(({ stage = 0 }) => cityOfStage(stage))).size).toBeGreaterThan(20);
});

test('the line-up that is shown is the one that fights, for a rival as for a role', () => {
  const server = testServer();
  const client = server.enter();
  const ids = [rivalsOn(0)[0]?.id ?? 0, server.enter('demo').record.pid];
  const inspect = (playerId: string) => client.ask(CMD_PLAYER_DETAIL, { type: 1, playerId });
  for (const id of ids) {
    const { detail } = client.succeed(CMD_PLAYER_DETAIL, { type: 1, playerId: String(id) });
    const shown: ShownHero[] = JSON.parse(detail.formation);
    client.act((player) => {
      const [person, me] = [id, player.id].map((each) => personOf(player, each)) as [Person, Person];
      // The power that the client is told must be the sum of the heroes it is shown, so neither
      // can change alone.
      expect([detail.name, detail.fight]).toEqual([person.name, sumOf(shown, ({ power }) => power)]);
      expect(person.side()).toMatchObject(shown.map(({ heroid, pos }) => ({ heroid, pos })));
      expect(challenge(person, me, player.dice.next).won).toBe(true);
    });
  }
  // All of these must be answered with a failure, not throw. Roles count from 100001 and two have
  // entered, so 100003 is the first id not yet given out; a fraction is no role and no index in
  // the list of rivals.
  expect(['', '1', '90001.5', '90631', '100003', 'length'].map((id) => inspect(id).outcome)).toEqual(
    Array(6).fill('failed'),
  );
});

test('each of the 45 alliances has members of its own server, and enough rivals are in none', () => {
  testServer()
    .enter()
    .act((player) => {
      const members = RIVAL_ALLIANCES.flatMap((alliance) => alliance.members);
      // The second number equals the count of members only if nobody is in two alliances.
      expect([new Set(RIVAL_ALLIANCES.map(({ name }) => name ?? '')).size, new Set(members).size]).toEqual([
        45,
        members.length,
      ]);
      for (const { sid, members: ids } of RIVAL_ALLIANCES) {
        const people = ids.map((id) => personOf(player, id) as Person);
        // Exactly one server must come out, so an alliance without members fails here, too.
        expect([...new Set(people.map(({ id }) => serverOf(id)))]).toEqual([sid]);
        expect(people.filter(({ level }) => !isOpenAtLevel(FUNCTION_OPEN.TYPE_联盟, level))).toEqual([]);
      }
      expect(locals(player).filter(({ id }) => !members.includes(id)).length).toBeGreaterThan(50);
    });
});

test.each([
  [3, [20, 22, 23, 24]],
  [24, [20, 22, 23, 25]],
])('who has chosen server %i is at home there, beside somebody on 25, and the others are %j', (chosen, others) => {
  const server = testServer();
  const clients = [server.enter('one'), server.enter('other', chosen)];
  for (const client of clients) {
    for (const line of ['level 90', 'give 1 100']) client.command(line);
    client.succeed(CMD_CHAT_MSG, { channel: CHAT_TYPE.TYPE_WORLD, text: '你好' });
  }
  // Sorted as numbers, because the default order compares text and would put 3 after 20.
  const inOrder = (numbers: number[]) => [...new Set(numbers)].sort((a, b) => a - b);
  // Both read the matches and the lines that are kept for all.
  const seen = clients.map((client) => {
    const matches = client.succeed(CMD_QFZB_TTS_INFO, { group: 0 }).info.info.flatMap(({ p1, p2 }) => [p1, p2]);
    const ranking = client.succeed(CMD_RANK_INFO, { type: RANK_TYPE.TYPE_LEVEL }).ranking[20] as PlayerRankEntry[];
    const lines = client.pushes(PUSH_CHAT).flatMap(({ line }) => (line.text === '你好' ? line : []));
    const [home, away] = [true, false].map((isHome) => {
      // An id that nobody has gives undefined and falls into neither group. Real roles are local
      // whatever number they chose, so the other client's chat line must bear the reader's own
      // number.
      const isThere = (id: number) => client.peek((player) => personOf(player, id)?.isLocal) === isHome;
      const cards = [...matches, ...ranking, ...lines].filter(({ code }) => isThere(Number(code)));
      return inOrder(cards.map(({ sid }) => Number(sid)));
    });
    const regions = client.succeed(CMD_TXDY_MAIN_INFO, {}).info.areaInfo.match(/\d+(?=区)/g) ?? [];
    return { lines: lines.length, home, away, regions: inOrder(regions.map(Number)) };
  });
  // Whoever chose 24 sees his home as 24, and the rivals of server 24 take the 25 that this leaves
  // free. No rival's server bears 3, so that choice moves nobody and 25 is missing from his view.
  expect(seen).toEqual([
    { lines: 2, home: [25], away: [20, 22, 23, 24], regions: [20, 22, 23, 24, 25] },
    { lines: 2, home: [chosen], away: others, regions: inOrder([chosen, ...others]) },
  ]);
});
