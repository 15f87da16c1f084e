/*
 * Plays the battle for the capital through a test client, once as attacker and once as guard, and
 * checks the replies, pushes and mails. Commands pick the guards, set the life of the gates and
 * move the clock, while simulated rivals fight on as time passes. Many checks therefore compare
 * life before and after a step, and the readings must be taken in that order. Some cases use two
 * players or two servers to show what changes when somebody is away.
 */
import { expect, test } from 'vitest';
import { ITEM_TYPE } from '@/core/enums';
import type { FightOf } from '@/core/net';
import { range, sumOf } from '@/core/numbers';
import { amountOf } from '@/core/rewards';
import { TIP_TYPE } from '@/core/tipTypes';
import {
  CMD_BWLY_CD,
  CMD_BWLY_FIGHT,
  CMD_BWLY_GETBOX,
  CMD_BWLY_GETOPEN,
  CMD_BWLY_INFO,
  CMD_BWLY_USE_SKILL,
  PUSH_BWLY_BOSS_COMBOSKILL,
  PUSH_BWLY_BOSS_HP,
  PUSH_BWLY_BUFF,
  PUSH_BWLY_END,
} from '@/events/capital/messages';
import { FOR_A_GUARD, FORCE, SKILL, treasureOf } from '@/events/capital/rules';
import { peopleOf } from '../../core';
import { type TestClient, testServer } from '../../testing';
import { arenaPlaces } from '../arena/ladder';

function after(...commands: string[]) {
  const client = testServer().enter('demo');
  for (const command of commands) client.command(command);
  return client;
}

const eventOf = (client: TestClient) => client.succeed(CMD_BWLY_INFO, {}).event;
const use = (client: TestClient, skill: number) => client.ask(CMD_BWLY_USE_SKILL, { skill }).outcome;
const mailTitled = (client: TestClient, title: string) => client.mails.filter((mail) => mail.title === title);

/**
 * The share of life left to the first guard in the list. Without a guard it is NaN, which is not
 * greater than anything, so the waiting loops below end instead of running on.
 */
function outerLife(client: TestClient) {
  const [guard] = eventOf(client).bossinfo;
  return guard ? guard.nowhp / guard.maxhp : Number.NaN;
}

test("the arena's first three are chosen and paid; nothing can be done before the battle", () => {
  // The player must be first in the arena before the guards are chosen, because the choice follows
  // the ladder.
  const client = after('clock +2d', 'clock +8h', 'arena 1', 'phase capital guardsChosen');
  const leaders = client.act((player) => peopleOf(player, arenaPlaces(player).slice(0, 3)).map(({ name }) => name));
  const event = eventOf(client);
  expect(event).toMatchObject({ isopen: 0, state: 0, nextopen: 86_400, myforce: FORCE.defender });
  // The guards are listed from the third place to the first, so the arena's leader stands last.
  expect(event.bossinfo.map((guard) => guard?.name)).toEqual(leaders.reverse());
  expect(mailTitled(client, '洛阳守将奖励')).toMatchObject([{ rewards: [FOR_A_GUARD] }]);
  expect([use(client, 0), client.ask(CMD_BWLY_FIGHT, {}).outcome]).toEqual(['closed', 'closed']);
  expect(client.ask(CMD_BWLY_GETBOX, {})).toEqual({ outcome: 'noChest' });
  expect(testServer().enter().ask(CMD_BWLY_INFO, {})).toEqual({ outcome: 'levelTooLow' });
});

test('an attacker wounds the guard, waits or pays, and cheers for a minute', () => {
  const client = after('phase capital battle');
  expect(client.redPoint(TIP_TYPE.TYPE_BWLY_OPENING)?.display).toBe(true);
  const fight = client.ask(CMD_BWLY_FIGHT, {});
  const {
    bossinfo: [guard],
    mydamage,
    myrank,
    nextbat,
  } = eventOf(client);
  expect(mydamage).toBeGreaterThan(0);
  expect(fight).toMatchObject({
    outcome: 'lost',
    totalDamage: mydamage,
    rewards: [amountOf(ITEM_TYPE.TYPE_金锭, 50)],
  });
  // No time has passed since the attack, so the guard's wound is the player's damage alone. The
  // rest is 60 seconds.
  expect([(guard?.maxhp ?? 0) - (guard?.nowhp ?? 0), myrank, nextbat]).toEqual([mydamage, 1, 60]);
  expect(client.ask(CMD_BWLY_FIGHT, {})).toEqual({ outcome: 'cooling' });

  const diamonds = client.diamonds;
  for (const _ of range(1, 2)) client.succeed(CMD_BWLY_CD, {});
  expect([diamonds - client.diamonds, eventOf(client).nextbat]).toEqual([20, 0]);

  // An attacker cannot use the guards' first aid, and numbers outside the skills fail too. The
  // second cheer in a row has to wait.
  expect([-1, 9, SKILL.firstAid, SKILL.cheer, SKILL.cheer].map((skill) => use(client, skill))).toEqual([
    'failed',
    'failed',
    'failed',
    'done',
    'cooling',
  ]);
  expect(client.pushes(PUSH_BWLY_BUFF).at(-1)).toEqual({ buffcount: 400 });
  client.command('clock +1m');
  // The player did nothing in this minute, so the further loss of life is the rivals' work.
  expect(client.pushes(PUSH_BWLY_BOSS_HP).at(-1)?.hp[0]).toBeLessThan(guard?.nowhp ?? 0);
  expect(use(client, SKILL.cheer)).toBe('done');
});

test('an attacker is credited with all that he dealt, though the guards heal', () => {
  const client = after('phase capital battle', 'clock +2m');
  // Three fights at each of three stages: all gates standing, the first fallen, then the first
  // two. The rest is bought off each time, or the next attack would be refused.
  const fights = ['gates', 'gates 0', 'gates 0 0'].flatMap((line) => {
    client.command(line);
    return range(1, 3).map(() => {
      client.succeed(CMD_BWLY_CD, {});
      const { script, totalDamage } = client.ask(CMD_BWLY_FIGHT, {}) as FightOf<typeof CMD_BWLY_FIGHT>;
      // Units with a negative position are the guards' side. What they suffered must equal the
      // credited damage, without subtracting what they healed.
      const guards = script.unit.filter(({ pos }) => pos < 0);
      const [dealt, healed] = [sumOf(guards, ({ behurt = 0 }) => behurt), sumOf(guards, ({ heal = 0 }) => heal)];
      return { totalDamage, dealt, healed };
    });
  });
  expect(fights.map(({ totalDamage }) => totalDamage)).toEqual(fights.map(({ dealt }) => dealt));
  // Makes sure that healing did take place. Otherwise the equality above would hold even if heals
  // were deducted.
  expect(sumOf(fights, ({ healed }) => healed)).toBeGreaterThan(0);
  expect(eventOf(client).mydamage).toBe(sumOf(fights, ({ dealt }) => dealt));
});

test('the last blow ends the battle: the rank is mailed once, the treasure opens once', () => {
  const client = after('phase capital battle');
  client.ask(CMD_BWLY_FIGHT, {});
  // The minute ends the rest from the first attack. Then only the last gate is left, with 6 points
  // of life.
  for (const line of ['clock +1m', 'gates 0 0 6']) client.command(line);
  expect(client.succeed(CMD_BWLY_FIGHT, {}).event).toMatchObject({ isopen: 0, iswin: 1, canget: 1 });
  // The winner learns of the end from the reply to his own attack, so nothing is pushed to him.
  // The onlooker in the next test does get the push.
  expect([client.pushes(PUSH_BWLY_END), client.succeed(CMD_BWLY_GETOPEN, {}).event.isopen]).toEqual([[], false]);
  const place = expect.stringContaining(`位列第${eventOf(client).myrank}，`);
  client.command('phase capital rest');
  expect(mailTitled(client, '洛阳攻城排名奖励')).toMatchObject([{ text: place }]);
  expect(client.redPoint(TIP_TYPE.TYPE_BWLY_REWARD)?.display).toBe(true);
  expect(client.succeed(CMD_BWLY_GETBOX, {}).rewards).toEqual(treasureOf(FORCE.attacker));
  expect(client.ask(CMD_BWLY_GETBOX, {}).outcome).toBe('noChest');
});

test('who has only watched is told of the end, and gets no treasure', () => {
  const client = after('phase capital battle', 'gates 0 0 0');
  expect([client.pushes(PUSH_BWLY_END).length, client.ask(CMD_BWLY_GETBOX, {}).outcome]).toEqual([1, 'noChest']);
});

test("a guard's three skills", () => {
  const client = after('guard', 'phase capital battle');
  expect([0, 1, 2, 3].map((skill) => use(client, skill))).toEqual(['limit', 'limit', 'limit', 'failed']);
  expect(client.ask(CMD_BWLY_FIGHT, {})).toEqual({ outcome: 'defending' });
  client.command('clock +2m');
  // Both values are taken before the skills are used, because the checks below measure the change:
  // one hundredth more life, and 1000 less buff but never below zero.
  const [life, { buffcount }] = [outerLife(client), eventOf(client)];
  expect([use(client, SKILL.firstAid), use(client, SKILL.raid), use(client, SKILL.firstAid)]).toEqual([
    'done',
    'done',
    'cooling',
  ]);
  expect(outerLife(client)).toBeCloseTo(life + 0.01);
  expect(eventOf(client).buffcount).toBe(Math.max(0, buffcount - 1000));

  // Healing is only called for here, and it takes effect within the next three seconds. Calling
  // again meanwhile is 'notYet', and once it is done 'cooling'.
  expect([use(client, SKILL.healing), use(client, SKILL.healing)]).toEqual(['done', 'notYet']);
  client.command('clock +3s');
  // Half of the full life is added and capped at 1. One decimal of precision leaves room for the
  // first aid and for the blows of those seconds.
  expect(outerLife(client)).toBeCloseTo(Math.min(1, life + 0.5), 1);
  expect(use(client, SKILL.healing)).toBe('cooling');
});

test('rival guards call the player to heal, and it works only with him', () => {
  const client = after('guard 2', 'phase capital battle');
  while (outerLife(client) > 0.28) client.command('clock +10s');
  expect(client.pushes(PUSH_BWLY_BOSS_COMBOSKILL)).toHaveLength(1);
  // Read before the player answers the call. No time passes in between, so the gain of 0.5 comes
  // from his joining alone.
  const life = outerLife(client);
  use(client, SKILL.healing);
  expect(outerLife(client)).toBeCloseTo(life + 0.5);
});

test('a friend who has a gate and stays away joins in healing, and changes nothing else', () => {
  // The same battle on two servers. The only difference is whether the friend has left or is
  // online and does nothing.
  const [away, idle] = [true, false].map((isAway) => {
    const server = testServer();
    const [client, friend] = [server.enter('demo'), server.enter('friend')];
    friend.command('guard 1');
    client.command('guard 2');
    if (isAway) friend.leave();
    client.command('phase capital battle');
    while (outerLife(client) > 0.5) client.command('clock +10s');
    const life = outerLife(client);
    expect(use(client, SKILL.healing)).toBe('done');
    client.command('clock +3s');
    return { life, gained: outerLife(client) - life };
  });
  // Exact equality: up to the healing the friend's absence must not have altered the battle at
  // all.
  expect(away?.life).toBe(idle?.life);
  // Healing works when the absent friend is played for him, and brings nothing while he is present
  // and idle.
  expect([away?.gained, idle?.gained]).toEqual([expect.closeTo(0.5, 1), expect.closeTo(0, 1)]);
});

test('the rivals fight the same battle watched or not, and either side wins some', () => {
  const watched = after('phase capital battle', ...range(1, 20).map(() => 'clock +1m'));
  // One step of twenty minutes must give the same event as twenty steps of one, so the outcome
  // cannot depend on how often somebody looks.
  expect(eventOf(after('phase capital battle', 'clock +20m'))).toEqual(eventOf(watched));
  const results = range(1, 10).map(() => {
    watched.command('phase capital rest');
    return eventOf(watched).iswin;
  });
  // Over ten battles both values must turn up, so neither side is bound to win.
  expect(new Set(results)).toEqual(new Set([1, 2]));
});

test('a guard who is away is paid all the same', () => {
  const server = testServer();
  const client = server.enter('demo');
  client.command('guard 2');
  client.leave();
  client.command('clock +1d');
  // He enters the same server again under the same name and finds the mail sent while he was away.
  expect(mailTitled(server.enter('demo'), '洛阳守城排名奖励')).toMatchObject([
    { text: expect.stringContaining('位列第1，') },
  ]);
});
