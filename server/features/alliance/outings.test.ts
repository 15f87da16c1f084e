/*
 * Tests the bosses and the patrols of an alliance through the messages that a client sends. Each
 * test sets up its own server with allies, brings the world into the wanted state with console
 * commands such as lair, patrol and clock, and then reads outcomes, mails, red points and chat
 * pushes. Much depends on the order of steps, because the clock is moved by command: an event met
 * before a long step has lapsed after it. The small helpers at the top wrap one request or one
 * reading each, so that a test can compare many outcomes in a single list.
 */
import { expect, test } from 'vitest';
import { CMD_GANG_BOSS_FIGHT, CMD_GANG_BOSS_INFO, CMD_GANG_BOSS_REWRAD } from '@/alliance/boss/messages';
import * as m from '@/alliance/patrol/messages';
import { HOUR } from '@/core/clock';
import { ITEM_TYPE } from '@/core/enums';
import { PUSH_CHAT } from '@/core/messages';
import { range } from '@/core/numbers';
import { res } from '@/core/res';
import { diamonds, rewardsOf, tripleOf } from '@/core/rewards';
import { TIP_TYPE } from '@/core/tipTypes';
import { owned, spend } from '../../core';
import { rowOf, type TestClient, testServer } from '../../testing';

const { TYPE_DIAMOND, TYPE_贡献 } = ITEM_TYPE;

/**
 * Each named account is raised to level 60 and put into alliance 46, while demo enters as he is;
 * the tests rely on his being in the same alliance. The pair type spares the callers a check, so
 * take no more allies out of it than names were passed in.
 */
function allies(...accounts: string[]) {
  const server = testServer();
  const demo = server.enter('demo');
  const others = accounts.map((account) => {
    const client = server.enter(account);
    for (const line of ['level 60', 'alliance join 46']) client.command(line);
    return client;
  });
  return { server, demo, others: others as [TestClient, TestClient] };
}

const bosses = (client: TestClient) => client.succeed(CMD_GANG_BOSS_INFO, {});
const claim = (client: TestClient, level: number) => client.ask(CMD_GANG_BOSS_REWRAD, { level }).outcome;
const fight = (client: TestClient, level: number) => client.ask(CMD_GANG_BOSS_FIGHT, { level });
const patrol = (client: TestClient) => client.succeed(m.CMD_GANG_PATROL_INFO, {}).record;
const thanks = (client: TestClient) => client.mails.filter(({ title }) => title === '联盟巡察奖励').length;
/**
 * A call for help is a chat line with actionvalue 2. The pid and time taken from it name one
 * fight, so the result can be sent as it stands with the event and enter requests. Other lines
 * yield an empty array, which flatMap drops.
 */
const calls = (client: TestClient) =>
  client
    .pushes(PUSH_CHAT)
    .flatMap(({ line }) => (line.actionvalue === 2 ? { pid: line.pid, time: line.parse ?? 0 } : []));

/**
 * The last entry is the new event, because the record is sorted by time and a new event gets a
 * later time than those before it.
 */
function meet(client: TestClient, event: string) {
  client.command(`patrol ${event}`);
  return patrol(client).array?.at(-1) as m.PatrolEvent;
}

test('the life of a boss is shared, and his reward goes once to each who has fought', () => {
  const { demo, others } = allies('ally');
  const [ally] = others;
  demo.command('lair 15 100');
  // The table row of a boss is 100 plus his level, so level 15 reads row 115 and level 1, further
  // down, row 101. A fight that runs out of time still counts as an attempt and still pays.
  const attempt = {
    fightNum: 1,
    npcs: { length: 3 },
    rewards: [tripleOf(rowOf(res.Json.JSON_unionboss, 115), 'ghost')],
  };
  expect(fight(demo, 15)).toMatchObject({ outcome: 'timedOut', ...attempt });
  expect(bosses(ally).ladder.rate).toBeLessThan(100);
  demo.command('lair 1 100');
  // While boss 1 stands, neither the boss above him nor a level 0 can be fought, and his reward
  // cannot be claimed yet.
  expect([fight(demo, 2).outcome, fight(demo, 0).outcome, claim(demo, 1)]).toEqual(['failed', 'failed', 'failed']);
  // How many fights he withstands is left open. One of the four must win, and the last must come
  // too late because the ladder has moved on to boss 2.
  const outcomes = range(1, 4).map(() => fight(demo, 1).outcome);
  expect([outcomes.filter((outcome) => outcome === 'won').length, outcomes.at(-1)]).toEqual([1, 'outdated']);
  expect(bosses(ally).ladder).toEqual({ boss: 2, rate: 100, dplist: [{ name: '诸葛云舟' }] });

  expect(demo.redPoint(TIP_TYPE.TYPE_GANG_BOSS_REWARD)?.display).toBe(true);
  const before = demo.owns(TYPE_贡献);
  expect([claim(demo, 1), claim(demo, 1), claim(demo, -1), claim(ally, 1)]).toEqual([
    'done',
    'claimed',
    'failed',
    'failed',
  ]);
  expect(demo.owns(TYPE_贡献) - before).toBe(rewardsOf(rowOf(res.Json.JSON_unionboss, 101))[0]?.num);
  expect(demo.redPoint(TIP_TYPE.TYPE_GANG_BOSS_REWARD)?.display).toBe(false);
  // The ally was refused above because he had not fought at all. A fight against boss 2 is enough
  // to entitle him to the reward of boss 1.
  fight(ally, 2);
  expect(claim(ally, 1)).toBe('done');
});

test('ten challenges a day; the rivals fight as the day goes on, and all begins anew at midnight', () => {
  const { demo } = allies();
  // Demo has not fought yet, so a boss above 1 shows that rivals have been at work.
  const atNoon = bosses(demo).ladder.boss;
  demo.command('clock +11h');
  expect([atNoon > 1, bosses(demo).ladder.boss > atNoon]).toEqual([true, true]);
  demo.command('lair 30');
  for (const _ of range(1, 10)) fight(demo, 30);
  expect([fight(demo, 30).outcome, claim(demo, 1), demo.redPoint(TIP_TYPE.TYPE_GANG_BOSS_TIMES)?.display]).toEqual([
    'noAttempts',
    'done',
    false,
  ]);
  // Together with the eleven hours above this passes midnight: attempts and claims are cleared,
  // and the ladder falls back below where it stood at noon.
  demo.command('clock +1h');
  expect(bosses(demo)).toMatchObject({ fightNum: 0, claimed: [] });
  expect(bosses(demo).ladder.boss).toBeLessThan(atNoon);
  // The ladder can stand at 51 although no fight is to be had there: 50 counts as beaten already,
  // and 51 itself is refused.
  demo.command('lair 51');
  expect([bosses(demo).ladder.boss, fight(demo, 50).outcome, fight(demo, 51).outcome]).toEqual([
    51,
    'outdated',
    'failed',
  ]);
});

test('charges run out and come back by the hour, and every kind of event turns up', () => {
  const { demo } = allies();
  const kinds = new Set<number | undefined>();
  // Eight rounds of five make forty rolls. With fair dice, a kind that has odds of 15 in 100 would
  // be missing from about 0.15 percent of such runs (0.85 to the power of 40).
  for (const _ of range(1, 8)) {
    const rolls = range(1, 5).map(() => demo.succeed(m.CMD_GANG_PATROL_RND, {}));
    // A find leaves no event behind, so it is told by its rewards and noted as 1. The other kinds
    // pay nothing at the roll and are told by the newest event.
    for (const { rewards, record } of rolls) kinds.add(rewards?.length ? 1 : record.array?.at(-1)?.type);
    expect([demo.ask(m.CMD_GANG_PATROL_RND, {}).outcome, demo.redPoint(TIP_TYPE.TYPE_GANG_XUNCHA)?.display]).toEqual([
      'noAttempts',
      false,
    ]);
    const { starttime } = patrol(demo);
    demo.command('clock +1h');
    // The next recovery starts exactly an hour after the last one did, not at the moment of
    // asking. The empty array shows that the round's events have lapsed, which keeps the rounds
    // apart.
    expect(patrol(demo)).toEqual({ count: 1, starttime: starttime + HOUR, array: [] });
    demo.command('clock +4h');
    expect(patrol(demo)).toMatchObject({ count: 5, starttime: 0 });
  }
  expect([...kinds].sort()).toEqual([1, 2, 3, 4]);
});

test('an offer is bought once, in time, by its owner, at its price', () => {
  const { demo, others } = allies('ally');
  const buy = (client: TestClient, { time }: m.PatrolEvent) => client.ask(m.CMD_GANG_PATROL_BUY, { time });
  const [bargain, lot] = [meet(demo, 'bargain'), meet(demo, 'lot')];
  const before = demo.diamonds;
  // Offers are looked up among those of the player who asks, so the ally finds none with this
  // time.
  expect(buy(others[0], bargain).outcome).toBe('outdated');
  expect(buy(demo, bargain)).toMatchObject({ outcome: 'done', rewards: bargain.reward, record: { array: [lot] } });
  expect([buy(demo, bargain).outcome, before - demo.diamonds]).toEqual(['outdated', bargain.cost?.[0]?.num]);
  demo.act((player) => spend(player, [diamonds(owned(player, TYPE_DIAMOND))]));
  expect(buy(demo, lot).outcome).toBe('noDiamonds');
  demo.command('clock +31m');
  // The purse is still empty, so this answer also shows that the deadline is checked before the
  // price.
  expect(buy(demo, lot).outcome).toBe('outdated');
});

test('a group fight is filled through the chat by members only, and paid to all three', () => {
  const { server, demo, others } = allies('second', 'third');
  const [second, third] = others;
  const stranger = server.enter('stranger');
  stranger.command('alliance join 1');
  const { time } = meet(demo, 'hunt');
  expect(range(1, 4).map(() => demo.ask(m.CMD_GANG_PATROL_INVITE, { time }).outcome)).toEqual([
    'done',
    'done',
    'done',
    'limit',
  ]);
  const link = { pid: demo.record.pid, time };
  expect([calls(second), calls(stranger)]).toEqual([[link, link, link], []]);
  expect(stranger.ask(m.CMD_GANG_PATROL_EVENT, link).outcome).toBe('failed');
  // Demo holds a seat as the one who met the event, hence joined. The third player's entry
  // completes the fight, so his second try finds it over instead of being told that he has joined.
  const joins = [stranger, demo, second, second, third, third].map(
    (one) => one.ask(m.CMD_GANG_PATROL_ENTER, link).outcome,
  );
  expect(joins).toEqual(['failed', 'joined', 'done', 'joined', 'done', 'outdated']);
  expect([[demo, second, third].map(thanks), patrol(demo).array]).toEqual([[1, 1, 1], []]);
});

test('rivals come when they are called, call for help themselves, and five assists a day are paid', () => {
  const { demo } = allies();
  const [called, uncalled] = [meet(demo, 'hunt'), meet(demo, 'hunt')];
  demo.succeed(m.CMD_GANG_PATROL_INVITE, { time: called.time });
  demo.command('clock +1m');
  // Rivals have filled the fight that was called out, while the one without a call still waits.
  expect([thanks(demo), patrol(demo).array]).toEqual([1, [uncalled]]);
  demo.command('clock +3m');
  const left = range(1, 6).map((round) => {
    // By the first round a rival has already called of his own accord during the three minutes;
    // later rounds need the command.
    if (round > 1) demo.command('patrol call');
    const link = calls(demo).at(-1) as { pid: number; time: number };
    // Read before joining, so the first round sees five paid assists left and the sixth sees none.
    const { helpfight } = demo.succeed(m.CMD_GANG_PATROL_EVENT, link);
    demo.succeed(m.CMD_GANG_PATROL_ENTER, link);
    demo.command('clock +1m');
    return helpfight;
  });
  // Of the six mails one is for demo's own hunt and five are for assists. The sixth assist is
  // joined all the same, but brings no mail.
  expect([left, thanks(demo)]).toEqual([[5, 4, 3, 2, 1, 0], 6]);
});

test('a call for help that nobody has answered in time is not told as won', () => {
  const { demo } = allies();
  const { time } = meet(demo, 'hunt');
  demo.command('patrol call');
  const link = calls(demo).at(-1) as { pid: number; time: number };
  // Long enough for both fights to lapse: the rival's, which is asked about and entered, and
  // demo's own, for which he then tries to call.
  demo.command('clock +31m');
  const outcomes = [
    demo.ask(m.CMD_GANG_PATROL_EVENT, link),
    demo.ask(m.CMD_GANG_PATROL_ENTER, link),
    demo.ask(m.CMD_GANG_PATROL_INVITE, { time }),
  ].map(({ outcome }) => outcome);
  expect([outcomes, thanks(demo)]).toEqual([Array(3).fill('lapsed'), 0]);
});

test('without an alliance there is neither boss nor patrol', () => {
  const { demo } = allies();
  demo.command('alliance join 0');
  const asked = [CMD_GANG_BOSS_INFO, m.CMD_GANG_PATROL_INFO, m.CMD_GANG_PATROL_RND].map(
    (one) => demo.ask(one, {}).outcome,
  );
  expect([...asked, claim(demo, 1), fight(demo, 1).outcome]).toEqual(Array(5).fill('failed'));
});
