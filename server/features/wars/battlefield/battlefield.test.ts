/*
 * Plays the daily battlefield on a test server: signing up, the bosses, looting other lords,
 * insurance and the reports about it all. Commands enlist a player, set a boss's life or move the
 * clock and the phase, and the tests then read replies, mails and red dots. Much of what the
 * rivals do is worked out only when somebody asks or the clock moves on, so a request for
 * information can itself settle a boss's fall and send mail. Several clients of one server share
 * its clock and its bosses.
 */
import { describe, expect, test } from 'vitest';
import { DAY, HOUR, MINUTE } from '@/core/clock';
import { ITEM_TYPE } from '@/core/enums';
import { range } from '@/core/numbers';
import { TIP_TYPE } from '@/core/tipTypes';
import { CMD_LSZC_BOSS_LOG, CMD_LSZC_FIGHT_LOG } from '@/logs/messages';
import * as messages from '@/wars/battlefield/messages';
import {
  type BattlefieldBossRow,
  bandsOf,
  bossRow,
  bossRows,
  pagesOf,
  RARE_BOSS,
  REMEDY,
} from '@/wars/battlefield/tables';
import { spend } from '../../../core';
import { type TestClient, testServer } from '../../../testing';
import { raidOf } from './bosses';
import { unread } from './field';

const { CMD_LSZC_SIGN, CMD_LSZC_FIGHT_INFO, CMD_LSZC_FIGHT_INSURE, CMD_LSZC_FIGHT_RECOVER } = messages;
const ASK = { unused: -1 };
const PAGE = { start: 0, end: 20 };
/**
 * The weekday of the first battle on a test server, on which the rewards depend. The battle of the
 * day after has 2.
 */
const MONDAY = 1;
/**
 * An index into the opponents, which begin with three monsters. It is the last of those.
 */
const WEAKEST_MONSTER = 2;

function demo(...commands: string[]) {
  const client = testServer().enter('demo');
  for (const line of commands) client.command(line);
  return client;
}

const nowOf = (client: TestClient) => client.act(({ now }) => now);
const mailsOf = (client: TestClient, title: string) => client.mails.filter((mail) => mail.title === title);
/**
 * Not just a look: the server first plays the rivals' part up to now, so falls that are due are
 * settled by this request.
 */
const bossesOf = (client: TestClient) => client.succeed(messages.CMD_LSZC_BOSS_INFO, ASK).bosses;
const bossOf = (client: TestClient, id: number) => bossesOf(client).find((boss) => boss.id === id);
const attack = (client: TestClient, id: number) => client.ask(messages.CMD_LSZC_BOSS_FIGHT, { id });
const groupOf = (client: TestClient) => client.succeed(CMD_LSZC_FIGHT_INFO, ASK);

/**
 * Moves the clock on first because one fight must not follow another at once. The three seconds
 * pass for everybody on that server, and they add up in long runs.
 */
function loot(client: TestClient, id = '') {
  client.command('clock +3s');
  return client.ask(messages.CMD_LSZC_FIGHT_FIGHT, { id }).outcome;
}

test('only those who have signed up take part, each day anew and only while it is open', () => {
  // Five requests in a fixed order. The first alone asks for information, and that is why its
  // answer differs from the other four below.
  const outcomes = (client: TestClient) => [
    client.ask(CMD_LSZC_FIGHT_INFO, ASK).outcome,
    attack(client, 101).outcome,
    loot(client),
    client.ask(CMD_LSZC_FIGHT_INSURE, { num: 1 }).outcome,
    client.ask(CMD_LSZC_FIGHT_RECOVER, {}).outcome,
  ];
  const newcomer = testServer().enter();
  expect([newcomer.ask(CMD_LSZC_SIGN, {}).outcome, ...outcomes(newcomer)]).toEqual([
    'failed',
    ...Array(5).fill('closed'),
  ]);

  const client = demo();
  // The same moment as for the newcomer, but he could sign up, and only the request for
  // information tells him that he has not.
  expect(outcomes(client)).toEqual(['notSignedUp', ...Array(4).fill('closed')]);
  expect([1, 2].map(() => client.ask(CMD_LSZC_SIGN, {}).outcome)).toEqual(['done', 'signedUp']);
  const today = client.succeed(messages.CMD_LSZC_SIGN_INFO, {});
  expect([today.entry.sign, today.endTime - today.startTime]).toEqual([1, 15 * HOUR]);

  // Ends today's battle and opens the sign-up for tomorrow's.
  client.command('phase battlefield signUp');
  expect(outcomes(client)).toEqual(['over', ...Array(4).fill('closed')]);
  client.succeed(CMD_LSZC_SIGN, {});
  // Signed up for the next battle, he is told when its groups are formed: a day after the start of
  // today's.
  expect(client.ask(CMD_LSZC_FIGHT_INFO, ASK)).toEqual({ outcome: 'notYet', nextGrouping: today.startTime + DAY });
  client.command('phase battlefield battle');
  expect(groupOf(client).week).toBe(MONDAY + 1);
});

describe('the bosses', () => {
  // For attacks that must take place. A refusal has no `blow`, and throwing here names its outcome
  // instead of letting a comparison fail on a missing number.
  function hurtBy(client: TestClient, id: number) {
    const reply = attack(client, id);
    if (!('blow' in reply)) throw new Error(`Refused: ${reply.outcome}`);
    return reply.blow.hurt;
  }

  test('an attack takes life, is ranked, cools down and is paid once when the rivals have finished him', () => {
    const client = demo('enlist', 'demon 101 100', 'demon 102 100');
    const hurt = hurtBy(client, 101);
    const { hp = 0, maxhp = 0 } = bossOf(client, 101) ?? {};
    // At least his own blow is missing from the boss's life. It may be more, as rivals strike too.
    expect(maxhp - hp).toBeGreaterThanOrEqual(hurt);
    // 101 was attacked a moment ago. 102 has a pause of his own, so the attack goes through, and
    // `lost` only means that he survived it. The rare boss is not out, and there is no boss 7.
    expect([101, 102, 105, 7].map((id) => attack(client, id).outcome)).toEqual([
      'cooling',
      'lost',
      'outdated',
      'failed',
    ]);

    // Leaves him no life, so that the rivals have finished him by the next request.
    client.command('demon 101 0');
    const next = bossOf(client, 101);
    // What is shown is already his next life: full, and beginning one hour after the fall.
    expect(next).toMatchObject({ opentime: nowOf(client) + HOUR, hp: next?.maxhp });
    // While he is away the ranking is that of the life before, in which the blow was struck.
    const { ranking } = client.succeed(messages.CMD_LSZC_BOSS_RANK, { id: 101 });
    const own = JSON.parse(ranking.self ?? '');
    expect([own.value, JSON.parse(ranking[20] ?? '').length]).toEqual([hurt, 20]);
    expect(own.rank, 'one blow against the easiest boss').toBeGreaterThan(20);
    // The first band that reaches down to his rank, which is the right one as long as the bands
    // are in ascending order.
    const band = bandsOf(101, MONDAY).find(({ last }) => own.rank <= last);
    expect(mailsOf(client, '乱世战场排名奖励').map(({ rewards }) => rewards)).toEqual([band?.rewards]);
    // The last blow was a rival's, so the reward for it goes to nobody here.
    expect(mailsOf(client, '乱世战场击杀奖励')).toEqual([]);
    expect(client.redPoint(TIP_TYPE.TYPE_LSZC_BOSS)?.display).toBe(true);
    expect(client.succeed(CMD_LSZC_BOSS_LOG, PAGE).lines[0]?.text).toContain('周瑜');
    // Reading the log has marked the kills as seen, and that puts out the dot.
    expect(client.redPoint(TIP_TYPE.TYPE_LSZC_BOSS)?.display).toBeFalsy();

    client.leave();
    client.command('clock +2d');
    // One letter for 101 and one for 102, who was struck as well. His fall is settled when the
    // battle ends, even with nobody online.
    expect(mailsOf(client, '乱世战场排名奖励')).toHaveLength(2);
  });

  test("their life follows the table's multiple", () => {
    const row = bossRow(102) as BattlefieldBossRow;
    // Each call has a server of its own, but the roll depends only on the boss and the start of
    // his life. It is the same for both, and the ratio shows the multiple alone.
    const lifeOf = (multiplehp: number) => demo().peek((player) => raidOf(player, { ...row, multiplehp }).life);
    expect(lifeOf(3 * row.multiplehp) / lifeOf(row.multiplehp)).toBeCloseTo(3);
  });

  test('the last blow earns the first place besides', () => {
    // Leaves so little life that a single blow is enough.
    const client = demo('enlist', 'demon 103 0.001');
    expect([attack(client, 103).outcome, attack(client, 103).outcome]).toEqual(['won', 'outdated']);
    // The reward of the first band, whatever rank his damage has earned him. The second attack
    // above came too late for the boss had already fallen.
    expect(mailsOf(client, '乱世战场击杀奖励')).toMatchObject([{ rewards: bandsOf(103, MONDAY)[0]?.rewards }]);
  });

  test('the others on the field hear of a last blow', () => {
    const server = testServer();
    const [slayer, onlooker] = [server.enter('demo'), server.enter('onlooker')];
    for (const line of ['level 60', 'enlist']) onlooker.command(line);
    for (const line of ['enlist', 'demon 103 0.001']) slayer.command(line);
    // Counts the boss standings sent to the onlooker. He never asks for them, so they can only
    // have come unasked.
    const heard = () => onlooker.received.filter(({ header }) => header.id === messages.CMD_LSZC_BOSS_INFO.id).length;
    const before = heard();
    // The attack comes first in the list and is therefore made before the second count. One fall
    // sends one standing, not several.
    expect([attack(slayer, 103).outcome, heard() - before]).toEqual(['won', 1]);
  });

  test('whoever is attacked late stands until closing time, falls with it and pays', () => {
    const ids = bossRows().map(({ id }) => id);
    // The life is set after the clock has moved, so that all of them are whole late in the day.
    const client = demo('enlist', 'clock +11h', ...ids.map((id) => `demon ${id} 100`));
    for (const id of ids) hurtBy(client, id);
    client.command('clock +29m');
    // The rare boss stays only for a limited time and may be gone after 29 minutes.
    const regular = ids.filter((id) => id !== RARE_BOSS);
    expect(regular.map((id) => attack(client, id).outcome)).toEqual(regular.map(() => 'lost'));
    client.command('phase battlefield signUp');
    // One letter for each boss struck, the rare one included. Whoever still stood at closing time
    // is settled as fallen, since only a fall pays.
    expect(mailsOf(client, '乱世战场排名奖励')).toHaveLength(ids.length);
    // Those falls are credited to rivals, not to him who struck last or waited for the end.
    expect(mailsOf(client, '乱世战场击杀奖励')).toEqual([]);
  });

  test('they fall and return alike, watched or not, and the rare one comes and goes', () => {
    const [watched, unwatched] = [demo('demon 105 soon'), demo('demon 105 soon')];
    // Takes a step of 20 minutes each time it is called, so the number of calls matters as much as
    // their results.
    const isCalledLater = () => {
      watched.command('clock +20m');
      return bossOf(watched, 105)?.opentime !== messages.NOT_CALLED;
    };
    // 33 steps of 20 minutes are the 11 hours that the other server passes in one go.
    const rare = range(1, 33).map(isCalledLater);
    unwatched.command('clock +11h');
    // Falls and rolls depend on the boss and the moment, not on how often somebody looked. Dice
    // shared with other requests would make the two servers drift apart.
    expect(bossesOf(unwatched)).toEqual(bossesOf(watched));
    const [log, sameLog] = [watched, unwatched].map((client) => client.succeed(CMD_LSZC_BOSS_LOG, PAGE));
    expect(log).toEqual(sameLog);
    expect(log?.total).toBeGreaterThan(12);
    // The rare boss is left out because he may be uncalled, with the same mark for both times.
    for (const { id, opentime, endtime } of bossesOf(watched)) expect(id === 105 || opentime < endtime).toBe(true);
    // Called up by the console, gone, and called up by a kill, sooner or later.
    expect(rare.join()).toMatch(/true,false/);
    // A `true` after the first `false` means that he has come back already. If not, up to 150 more
    // steps, or 50 hours, are allowed, because a kill calls him up only by chance. `some` stops at
    // the first success.
    expect(rare.lastIndexOf(true) > rare.indexOf(false) || range(1, 150).some(isCalledLater)).toBe(true);
  });

  test('weakness comes from the regular ones, lowers damage, wears off and is cured', () => {
    const client = demo('enlist', 'demon 101 100', 'demon 105 100');
    const recover = () => client.ask(CMD_LSZC_FIGHT_RECOVER, {});
    // The rare boss goes first, while the player is still fresh: his attack must leave no weakness
    // to cure.
    hurtBy(client, 105);
    expect(recover().outcome).toBe('notWeak');
    // The blow without any weakness, kept for the comparison at the end. It brings the first level
    // of weakness itself.
    const fresh = hurtBy(client, 101);
    client.command('clock +10m');
    hurtBy(client, 101);
    // Ten minutes have passed since the first blow, yet the full 20 are left: the second one has
    // started the time anew.
    expect(groupOf(client).own).toMatchObject({ weak: 2, weaktime: 20 * MINUTE, weakitem: 30 });
    // A cure takes one remedy and one level, and leaves the time as it was.
    expect(recover()).toEqual({ outcome: 'done', weakness: { weak: 1, weaktime: 20 * MINUTE, weakitem: 29 } });
    client.act((player) => spend(player, [{ ...REMEDY, num: 29 }]));
    expect(recover().outcome).toBe('noItems');
    // The level that was left wears off by itself, and -1 stands for no time running.
    client.command('clock +20m');
    expect(groupOf(client).own).toMatchObject({ weak: 0, weaktime: -1 });

    client.command('enlist 19');
    // After this command his weakness reads 19, and a blow does less than a twentieth of the fresh
    // one.
    expect(hurtBy(client, 101)).toBeLessThan(fresh / 20);
    expect(groupOf(client).own.weak).toBe(19);
  });
});

describe('looting', () => {
  test('a monster falls ten times, a group lasts an hour, the day allows thirty wins and its pages come by mail', () => {
    const client = demo('enlist');
    const { opponents, own } = groupOf(client);
    const { id = '', lootpoint = 0 } = opponents[WEAKEST_MONSTER] ?? {};
    // Twelve opponents: three monsters who can be beaten ten times, and nine lords who can be
    // beaten twice.
    expect(opponents.map(({ times }) => times)).toEqual([10, 10, 10, ...range(1, 9).map(() => 2)]);
    // The second request goes past `loot`, which would have moved the clock and hidden the pause.
    expect([loot(client, id), client.ask(messages.CMD_LSZC_FIGHT_FIGHT, { id }).outcome]).toEqual(['won', 'cooling']);
    // Victories two to ten, and then an eleventh try that finds nothing left.
    expect(range(2, 11).map(() => loot(client, id))).toEqual([...Array(9).fill('won'), 'lootedOut']);
    expect(groupOf(client).own.point).toBe(own.point + 10 * lootpoint);

    const lastOutcomes = range(1, 3).map(() => {
      client.command('clock +1h');
      // The id is that of the first group, which is gone after an hour. The refusal uses up no
      // victory.
      expect(loot(client, id)).toBe('outdated');
      const next = groupOf(client).opponents[WEAKEST_MONSTER]?.id;
      return range(1, 10).map(() => loot(client, next))[9];
    });
    // Each entry is the tenth fight of an hour. Ten victories of the first group and ten in each
    // of the next two make thirty, so the last hour has none to give.
    expect(lastOutcomes).toEqual(['won', 'won', 'noAttempts']);

    // Insured to the limit, he keeps the pages counted in the next line until they are sent by
    // mail.
    client.succeed(CMD_LSZC_FIGHT_INSURE, { num: 10 });
    const { point } = groupOf(client).own;
    client.command('clock +2d');
    expect(mailsOf(client, '乱世战场资源')).toMatchObject([{ rewards: [pagesOf(MONDAY, point)] }]);
  });

  test('rivals leave something to one who is weaker than all of them, and whoever has lost all his pages is told', () => {
    const server = testServer();
    const [robber, victim] = [server.enter('demo'), server.enter('victim')];
    victim.command('level 60');
    // Closes the day and reads what came by mail. Letters older than an hour belong to earlier
    // days and are left out; a letter with nothing attached counts as 0.
    const haul = () => {
      victim.command('phase battlefield signUp');
      const letters = mailsOf(victim, '乱世战场资源').filter(({ sentAt }) => sentAt > nowOf(victim) - HOUR);
      return letters.map(({ rewards }) => rewards[0]?.num ?? 0);
    };
    victim.command('phase battlefield signUp');
    const hauls = range(1, 7).map(() => {
      victim.succeed(CMD_LSZC_SIGN, {});
      return haul();
    });
    // One letter for each of seven days. He comes with 5 pages and never fights, so fewer than 5
    // means that rivals took some, and more than 0 that they did not take all.
    expect(hauls).toEqual(hauls.map(() => [expect.toSatisfy((num: number) => num > 0 && num < 5)]));

    for (const client of [victim, robber]) client.succeed(CMD_LSZC_SIGN, {});
    robber.command('phase battlefield battle');
    const name = victim.act(({ id }) => String(id));
    const { opponents } = groupOf(robber);
    // Only an opponent whose `info` is not a string has a `code`, which is his id. The type has to
    // be checked before it can be read.
    const id = opponents.find(({ info }) => typeof info !== 'string' && info.code === name)?.id;
    // The robbery takes place before `haul` closes the day. The letter still comes, with nothing
    // in it.
    expect([loot(robber, id), haul()]).toEqual(['won', [0]]);
  });

  test('insurance has rising prices and a limit', () => {
    const client = demo('enlist');
    const before = client.diamonds;
    // Ten pieces are the limit: 11 is too many at once, 8 fits, 3 more would make 11, and 2 more
    // make exactly 10.
    const outcomes = [0, -1, 11, 8, 3, 2].map((num) => client.ask(CMD_LSZC_FIGHT_INSURE, { num }).outcome);
    expect(outcomes).toEqual(['failed', 'failed', 'limit', 'done', 'limit', 'done']);
    // 16,500 is 300 × 55, the sum of ten prices that begin at 300 and rise by 300. The second
    // order goes on where the first stopped.
    expect(before - client.diamonds).toBe(16_500);
  });

  test('a real lord loses to another only the few pages with which everybody comes, and none while insured', () => {
    const server = testServer();
    const [robber, victim] = [server.enter('demo'), server.enter('victim')];
    for (const line of ['level 60', 'enlist']) victim.command(line);
    robber.command('enlist');
    expect(victim.ask(CMD_LSZC_FIGHT_INSURE, { num: 10 }).outcome).toBe('noDiamonds');
    victim.command(`give ${ITEM_TYPE.TYPE_DIAMOND} 300`);
    victim.succeed(CMD_LSZC_FIGHT_INSURE, { num: 1 });
    const name = victim.act(({ id }) => String(id));
    // Asks anew each time, since his pages change and the group is replaced after an hour.
    const foe = () => groupOf(robber).opponents.find(({ info }) => typeof info !== 'string' && info.code === name);
    const { own } = groupOf(robber);
    const id = foe()?.id;

    // The insurance is used up in place of his 5 pages.
    expect([loot(robber, id), groupOf(victim).own]).toMatchObject(['won', { point: 5, insure: 0 }]);
    const monster = groupOf(victim).opponents[WEAKEST_MONSTER];
    expect(loot(victim, monster?.id)).toBe('won');
    // The second robbery is not insured and takes the 5 pages he came with, so what the monster
    // gave him is left. A lord can be beaten twice, and the third try finds nothing.
    expect([loot(robber, id), loot(robber, id), groupOf(victim).own.point]).toEqual([
      'won',
      'lootedOut',
      monster?.lootpoint,
    ]);
    // The robber gets 5 pages both times, also when insurance spared the victim.
    expect(groupOf(robber).own.point).toBe(own.point + 2 * 5);
    expect(victim.redPoint(TIP_TYPE.TYPE_LSZC_RES)?.display).toBe(true);
    expect(victim.succeed(CMD_LSZC_FIGHT_LOG, PAGE).total).toBe(3);
    expect(victim.redPoint(TIP_TYPE.TYPE_LSZC_RES)?.display).toBeFalsy();

    for (const _ of range(1, 9)) loot(victim, monster?.id);
    const { point } = groupOf(victim).own;
    expect(point).toBeGreaterThan(3 * 5);
    victim.command('clock +1h');
    // He has more than 15 pages by now, but still only 5 are at stake. The new hour has put him in
    // a new group, where he can be beaten again.
    expect(foe()).toMatchObject({ point, lootpoint: 5 });
    expect([loot(robber, foe()?.id), groupOf(victim).own.point, groupOf(robber).own.point]).toEqual([
      'won',
      point - 5,
      own.point + 3 * 5,
    ]);
    expect(victim.succeed(CMD_LSZC_FIGHT_LOG, PAGE).lines[0]?.text).toContain('5份残卷');
  });
});

test('reports call for the player only while he can get to them', () => {
  const client = demo('enlist');
  const dots = () => [TIP_TYPE.TYPE_LSZC_BOSS, TIP_TYPE.TYPE_LSZC_RES].map((id) => client.isRed(id));
  // Sets the marks directly, so that no fight has to be arranged for them.
  client.act((player) => Object.assign(unread(player), { kills: true, raids: true }));
  expect(dots()).toEqual([true, true]);
  client.command('phase battlefield signUp');
  // No log has been opened in between. It is the end of the battle that puts the dots out.
  expect(dots()).toEqual([false, false]);
});
