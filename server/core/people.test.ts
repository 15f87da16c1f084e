import { expect, test } from 'vitest';
import { LAST_STAGE } from '@/campaign/stages';
import { DAY } from '@/core/clock';
import { heroFamily } from '@/core/heroes/records';
import { heroRow } from '@/core/heroes/tables';
import { sumOf } from '@/core/numbers';
import { cityOfStage, stageRow } from '@/core/stages';
import { CMD_PLAYER_DETAIL, type ShownHero } from '@/social/messages';
import { challenge } from '../fight';
import { testServer } from '../testing';
import { everybody, locals, type Person, personOf, RIVAL_ALLIANCES, rivalsNow, rivalsOn } from '.';
import { opening } from './player';

test('rivals range from below a newcomer to far above the demo, and no two people share a name', () => {
  const server = testServer();
  const [newcomer, demo] = [server.enter(), server.enter('demo')];
  demo.act((player) => {
    const all = everybody(player);
    expect([all.length, new Set(all.map(({ name }) => name)).size]).toEqual([302, 302]);
    const powers = locals(player).map(({ power }) => power);
    expect(powers.filter((power) => power < newcomer.record.fight_all).length).toBeGreaterThan(5);
    expect(Math.max(...powers)).toBeGreaterThan(1.5 * demo.record.fight_all);
  });
});

test('on any day a rival has six different generals and an office, and is no weaker than before', () => {
  testServer();
  const days = [0, 1, 7, 30, 3000].map(rivalsOn);
  days.forEach((rivals, at) => {
    const unsound = rivals.filter((rival, index) => {
      const heroes = rival.formation().filter(({ heroid, lv }) => heroRow(heroid) && lv >= 1 && lv <= rival.level);
      const families = new Set(heroes.map(({ heroid }) => heroFamily(heroid)));
      const hasGrown = rival.power >= (days[at - 1]?.[index]?.power ?? 1);
      return !(families.size === 6 && rival.name && rival.office && hasGrown);
    });
    expect(unsound.map(({ id }) => id)).toEqual([]);
  });
  const powerOn = (day: number) => sumOf(rivalsOn(day), ({ power }) => power);
  expect(powerOn(30)).toBeGreaterThan(1.1 * powerOn(0));
});

test('the best rivals grow on as players do, and those of an old save catch up day by day', () => {
  testServer();
  const best = (day: number) => Math.max(...rivalsOn(day).map(({ power }) => power));
  expect([31, 62, 90].filter((day) => best(day) < 1.15 * best(day - 31))).toEqual([]);

  const onDay = (day: number, rivalsGrowFrom: number) =>
    testServer()
      .enter()
      .imagine((player) => {
        Object.assign(opening(player), { at: player.now - day * DAY, rivalsGrowFrom });
        return sumOf(rivalsNow(player), ({ power }) => power);
      });
  const shares = [62, 63, 75, 110].map((day) => onDay(day, 62) / onDay(day, 0));
  expect(shares).toEqual(shares.toSorted((a, b) => a - b));
  expect(shares[0]).toBeLessThan(0.7);
  expect(shares.at(-1)).toBe(1);
});

test('a stronger rival has the higher level and has come further in the campaign, and none arrives', () => {
  testServer();
  for (const day of [0, 30, 365]) {
    const rivals = rivalsOn(day).sort((a, b) => b.power - a.power);
    // Everybody's power is a little off what his days would give him.
    const isBehind = (one: Person, other: Person) => one.level < other.level || (one.stage ?? 0) < (other.stage ?? 0);
    expect(
      rivals.filter((one) => rivals.some((other) => other.power < one.power / 1.12 && isBehind(one, other))),
    ).toEqual([]);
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
      expect([detail.name, detail.fight]).toEqual([person.name, sumOf(shown, ({ power }) => power)]);
      expect(person.side()).toMatchObject(shown.map(({ heroid, pos }) => ({ heroid, pos })));
      expect(challenge(person, me, player.dice.next).won).toBe(true);
    });
  }
  expect(['', '1', '90001.5', '90301', '100003', 'length'].map((id) => inspect(id).outcome)).toEqual(
    Array(6).fill('failed'),
  );
});

test('each of the 45 alliances has members of its own server, and enough rivals are in none', () => {
  testServer()
    .enter()
    .act((player) => {
      const members = RIVAL_ALLIANCES.flatMap((alliance) => alliance.members);
      expect([new Set(RIVAL_ALLIANCES.map(({ name }) => name ?? '')).size, new Set(members).size]).toEqual([
        45,
        members.length,
      ]);
      for (const { sid, members: ids } of RIVAL_ALLIANCES) {
        expect([...new Set(ids.map((id) => personOf(player, id)?.sid))]).toEqual([sid]);
      }
      expect(locals(player).filter(({ id }) => !members.includes(id)).length).toBeGreaterThan(50);
    });
});
