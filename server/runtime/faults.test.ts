/*
 * Plants rules that can be made to fail and checks that the damage stays where it arose: an error
 * costs one answer, one push, one red point or one player's tick, and is logged without flooding
 * the log. The commands, slices and rules are registered once for the whole file, and the tests
 * switch the faults on through `spoilTick`, `spoiltPush` and the slice behind `BREAK_RULE`. Most
 * tests build a bare `Game`, which logs broken rules; the test server is stricter, as the last
 * test shows.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { SECOND } from '@/core/clock';
import { PUSH_AD, PUSH_CHAT, PUSH_VIP } from '@/core/messages';
import { command, int32, part } from '@/core/net';
import { TIP_TYPE } from '@/core/tipTypes';
import { CMD_TASK_INFO } from '@/hud/tasks/messages';
import { keepPushed, onTick, type Player, playerSlice, redPoint, serve } from '../core';
import { memoryStore } from '../core/store';
import { TestClient, testServer } from '../testing';
import { Game } from './game';

// Ids that the client never sends.
const BREAK_RULE = command(2244, { outcomes: { done: 1, failed: 2 } });
const DUEL = part(2367, 7, { request: { foe: int32 }, outcomes: { won: 1, lost: 2, failed: 4 } });
/**
 * Has no outcome for a failure, so an error must not be told as either of these two: the client
 * would take it for a fight that was fought.
 */
const FIGHT = command(2133, { outcomes: { won: [1, { winner: int32 }], lost: [2, { winner: int32 }] } });
/** Reads the reply that FIGHT has after an error. */
const BROKEN_FIGHT = command(2133, { outcomes: { nothingHappened: 0 } });
const BROKEN_POINT = 9001 as TIP_TYPE;
const rule = playerSlice('test rule', () => ({ isBroken: false }));

// Succeeds itself and merely sets the flag; the error comes when the red point below is worked out
// for this player.
serve(BREAK_RULE, (player) => {
  rule(player).isBroken = true;
  return 'done';
});
for (const fight of [DUEL, FIGHT]) {
  serve(fight, () => {
    throw new Error('no such foe');
  });
}
redPoint(BROKEN_POINT, (player) => {
  if (rule(player).isBroken) throw new Error('broken');
  return true;
});

/**
 * Each counter belongs to one of the two rules below, so a test can read which rule's work was
 * kept.
 */
const ticks = playerSlice('test ticks', () => ({ broken: 0, sound: 0 }));
let spoilTick: ((player: Player) => void) | undefined;
onTick((player) => {
  // Counted before the fault, so a count that is missing afterwards shows that the failed rule's
  // changes were thrown away.
  ticks(player).broken++;
  spoilTick?.(player);
});
onTick((player) => void ticks(player).sound++);

const throwError = () => {
  throw new Error('broken tick');
};

let spoiltPush: (() => object) | undefined;
keepPushed(PUSH_VIP, () => spoiltPush?.() as never);
let notice = '';
// A healthy neighbour of the spoilt push: it shows that the other pushes still arrive.
keepPushed(PUSH_AD, () => (notice ? { text: notice } : undefined));

// The rules stay registered from test to test, so a switch left on would spoil the next one.
afterEach(() => {
  spoilTick = undefined;
  spoiltPush = undefined;
  notice = '';
  vi.restoreAllMocks();
});

test('an error is answered with what the command calls a failure, and never as a lost fight', () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  expect(testServer().enter().ask(BROKEN_FIGHT, {}).outcome).toBe('nothingHappened');
  expect(testServer().enter().ask(DUEL, { foe: 1 }).outcome).toBe('failed');
});

test('a red point whose rule throws goes out and is logged once; requests and the login go on', () => {
  const log = vi.spyOn(console, 'error').mockImplementation(() => {});
  const game = new Game({ store: memoryStore(), seed: 1, clock: () => Date.UTC(2026, 0, 5) });
  const client = new TestClient(game, 'somebody');
  client.succeed(BREAK_RULE, {});
  // Works the red point out once more with the same fault; the count of logs must stay at one.
  game.tick();
  expect([client.redPoint(BROKEN_POINT), log.mock.calls.length]).toEqual([{ display: false }, 1]);
  expect(new TestClient(game, 'somebody').redPoint(TIP_TYPE.TYPE_TASK)).toBeDefined();
});

// The first never equals what was last told, as `exp` differs at each call; the second makes
// `JSON.stringify` throw on its bigint.
test.each([
  ['another fraction each time', () => ({ level: 1, exp: Math.random() })],
  ['what JSON does not know', () => ({ level: 1n, exp: 1 })],
])(
  'a push with %s is left out and logged once for each reason; its turn, the login and everybody go on',
  (_, spoilt) => {
    const log = vi.spyOn(console, 'error').mockImplementation(() => {});
    const game = new Game({ store: memoryStore(), seed: 1, clock: () => Date.UTC(2026, 0, 5) });
    const client = new TestClient(game, 'somebody');
    spoiltPush = spoilt;
    notice = 'news';
    client.succeed(CMD_TASK_INFO, {});
    game.tick();
    expect([client.act(ticks).sound, client.pushes(PUSH_AD), log.mock.calls.length]).toEqual([
      1,
      [{ text: 'news' }],
      1,
    ]);
    const reasons = [throwError, spoilt, throwError];
    // The loop assigns the switch itself. The spoilt value was logged above, so the three ticks
    // add one new reason, the thrown error, and its return stays silent: two logs in all.
    for (spoiltPush of reasons) game.tick();
    expect(log).toHaveBeenCalledTimes(2);
    expect(new TestClient(game, 'another').pushes(PUSH_AD)).toEqual([{ text: 'news' }]);
  },
);

// `kept` is what remains of the `broken` count. A throw or an unsavable slice undoes the rule's
// work, 0; a push that cannot be sent is left out alone, and the count stays 1.
test.each<[string, typeof spoilTick, kept: number]>([
  ['throws', throwError, 0],
  ['keeps what cannot be saved', (player) => void Object.assign(ticks(player), { large: 1n }), 0],
  ['pushes what cannot be sent', (player) => player.push(PUSH_CHAT, {} as never), 1],
])('a rule for ticks that %s is logged, and the others go on', (_, spoil, kept) => {
  const log = vi.spyOn(console, 'error').mockImplementation(() => {});
  const game = new Game({ store: memoryStore(), seed: 1, clock: () => Date.UTC(2026, 0, 5) });
  const client = new TestClient(game, 'somebody');
  spoilTick = spoil;
  game.tick();
  expect([client.act(ticks), log.mock.calls.length]).toEqual([{ broken: kept, sound: 1 }, 1]);
});

test('a rule for ticks that fails rests for a minute, for that player alone, and then goes on', () => {
  const log = vi.spyOn(console, 'error').mockImplementation(() => {});
  let now = Date.UTC(2026, 0, 5);
  const game = new Game({ store: memoryStore(), seed: 1, clock: () => now });
  const [one, other] = ['one', 'other'].map((name) => new TestClient(game, name)) as [TestClient, TestClient];
  const tickFor = (seconds: number) => {
    // `now` is also the game's clock, so each round is one tick and one second.
    for (const end = now + seconds * SECOND; now < end; now += SECOND) game.tick();
    return [one.act(ticks), other.act(ticks), log.mock.calls.length];
  };
  spoilTick = (player) => player.id === one.record.pid && throwError();
  // The rule fails at second 0 and rests through second 59: no count for `one`, a single log, and
  // 60 ticks of everything else.
  expect(tickFor(60)).toEqual([{ broken: 0, sound: 60 }, { broken: 60, sound: 60 }, 1]);
  spoilTick = undefined;
  // Second 60 is the first after the rest, so all five further ticks count.
  expect(tickFor(5)).toEqual([{ broken: 5, sound: 65 }, { broken: 65, sound: 65 }, 1]);
});

test('rules for ticks that fail only together are told of, and do their work apart', () => {
  const log = vi.spyOn(console, 'error').mockImplementation(() => {});
  const game = new Game({ store: memoryStore(), seed: 1, clock: () => Date.UTC(2026, 0, 5) });
  const client = new TestClient(game, 'somebody');
  // Throws at the first call and not at the next, like a fault that shows when the rules run
  // together and is gone when each runs alone. Both counts end at 1, not 2, since the first
  // attempt's work is dropped.
  spoilTick = vi.fn<() => void>().mockImplementationOnce(throwError);
  game.tick();
  expect([client.act(ticks), log.mock.calls.length]).toEqual([{ broken: 1, sound: 1 }, 1]);
});

test('the test server does not let such rules pass', () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  const server = testServer();
  expect(server.enter().ask(BREAK_RULE, {}).outcome).toBe('failed');
  spoilTick = throwError;
  // Moving the clock ends with a tick, so the fault comes up at once, and here it reaches the
  // caller.
  expect(() => server.command('clock +1s')).toThrow('broken tick');
});
