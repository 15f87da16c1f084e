/*
 * Registers two events once for the whole file and lets their hooks write what they settle into
 * `diary`, which belongs to each test's own world. The tests move the clock by commands, by
 * `moveClock` or by restarts on one store, then compare the diary with an expected week, so that a
 * lost, doubled or misplaced phase shows as a wrong line.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { DAY, HOUR } from '@/core/clock';
import { Game } from '../runtime/game';
import { TEST_TIME, testServer } from '../testing';
import { schedule, type Turn, worldSlice } from '.';
import { memoryStore } from './store';

// The world opens on a Monday at noon.
const war = schedule('test war', { everyDays: 3, fromDay: 4, phases: { signUp: '0 08:00', battle: '1 20:00' } });
const cup = schedule('testCup', { everyDays: 'week', phases: { duels: '0 09:00', final: '4 22:00' } });
const entrants = war.slice(() => ({ count: 0 }));
const mine = war.playerSlice(() => ({ bids: 0 }));
const diary = worldSlice('test diary', () => ({ lines: [] as string[] }));

let isBroken = false;
/**
 * An end hook runs one millisecond before the next round, so the hours are rounded: the end of
 * round 1 reads 20h, not 19h.
 */
const note = (what: string) => (turn: Turn, round: number) => {
  diary(turn).lines.push(`${Math.round((turn.now - TEST_TIME) / HOUR)}h ${what} ${round}`);
};
war.onPhase('signUp', (turn) => entrants(turn).count++);
war.onPhase('battle', note('battle'));
// Hooks of one moment run in the order they were added, so the note above is already written when
// this throws, and its absence proves that it was taken back.
war.onPhase('battle', () => {
  if (isBroken) throw new Error('broken');
});
war.onEnd((turn, round) => note(`${entrants(turn).count} leave war`)(turn, round));
cup.onPhase('final', note('final'));

beforeEach(() => {
  isBroken = false;
});
afterEach(() => vi.restoreAllMocks());

const FIRST_WEEK = [
  '-16h battle 1',
  '20h 1 leave war 1',
  '56h battle 2',
  '92h 1 leave war 2',
  '106h final 1',
  '128h battle 3',
  '164h 1 leave war 3',
];

// Rounds of `war` last 72 hours from 08:00. Counted back from day 4, the one under way at noon on
// day 0 began at -52h, so its battle began at -52 + 36 = -16h, and round 3 opens at -52 + 144 =
// 92h.
test('a new world is in the middle of every event', () => {
  const client = testServer().enter();
  expect(client.act((player) => [war.at(player), cup.at(player).phase, war.startOf(player, 'signUp', 3)])).toEqual([
    { round: 1, phase: 'battle', start: TEST_TIME - 16 * HOUR, end: TEST_TIME + 20 * HOUR },
    'duels',
    TEST_TIME + 4 * DAY - 4 * HOUR,
  ]);
});

test('phases are settled once and in order, by a jump of the clock, step by step, or after the server was off', () => {
  const jumped = testServer();
  jumped.command('clock +7d');
  const stepped = testServer();
  for (let step = 0; step < 42; step++) stepped.command('clock +4h');
  const store = memoryStore();
  // Each game starts from what the one before it saved. The second start at day 7 has nothing left
  // to settle and must add no line.
  for (const days of [0, 3, 7, 7]) new Game({ store, seed: 1, clock: () => TEST_TIME + days * DAY }).tick();

  for (const server of [jumped, stepped, testServer({ store })]) {
    expect(server.enter().act(diary).lines).toEqual(FIRST_WEEK);
  }
});

test('what has come due without any player is saved in one go, and begins again if that fails', () => {
  const store = memoryStore();
  new Game({ store, seed: 1, clock: () => TEST_TIME }).tick();
  const write = vi.spyOn(store, 'write').mockImplementationOnce(() => {
    throw new Error('The disk is full');
  });
  const game = new Game({ store, seed: 1, clock: () => TEST_TIME + 7 * DAY });
  expect(Math.round(game.behind / DAY)).toBe(7);
  expect(() => game.settleUntil()).toThrow('full');
  expect(Math.round(game.behind / DAY)).toBe(7);
  game.tick();
  expect(game.behind).toBeLessThan(DAY);
  expect(write).toHaveBeenCalledTimes(2);
  expect(testServer({ store }).enter().act(diary).lines).toEqual(FIRST_WEEK);
});

test.each([
  ['event', (settled: number) => settled],
  ['moment', (settled: number, moment: number) => ({ [moment]: settled })],
])('what a save with a time for each %s does not know yet begins with the next round', (_, kept) => {
  const store = memoryStore();
  const playAt = (days: number) => new Game({ store, seed: 1, clock: () => TEST_TIME + days * DAY }).tick();
  playAt(0);
  playAt(5);
  const { calendar = '' } = store.read('world-calendar');
  // War is known up to its battle at 56h, the cup up to its final at 106h. Moments missing here
  // must go on from the later time, 106h: if the sign-up of 92h ran again, round 3 would end with
  // 2 entrants instead of 1.
  const settled = {
    ...JSON.parse(calendar),
    [war.name]: kept(TEST_TIME + 56 * HOUR, 36 * HOUR),
    [cup.name]: kept(TEST_TIME + 106 * HOUR, 109 * HOUR),
  };
  store.write(new Map([['world-calendar', { calendar: JSON.stringify(settled) }]]));
  playAt(7);
  expect(testServer({ store }).enter().act(diary).lines).toEqual(FIRST_WEEK);
});

// The sign-up hook has already counted 1, so the first bid makes 2. At 20h the end hook still sees
// the 3 of round 1; then the new sign-up counts 1 in a fresh slice, and the bid makes 2 again.
test('slices last through a round and are fresh in the next', () => {
  const client = testServer().enter();
  const bid = () => client.act((player) => [++mine(player).bids, ++entrants(player).count]);
  expect(bid()).toEqual([1, 2]);
  client.command('clock +19h');
  expect(bid()).toEqual([2, 3]);
  client.command('clock +1h');
  expect([bid(), client.act(diary).lines.at(-1)]).toEqual([[1, 2], '20h 3 leave war 1']);
});

test('a phase that fails is taken back and logged, and the calendar goes on', () => {
  const log = vi.spyOn(console, 'error').mockImplementation(() => {});
  const game = new Game({ store: memoryStore(), seed: 1, clock: () => TEST_TIME });
  isBroken = true;
  game.moveClock(7 * DAY);
  game.moveClock(0);
  expect(diary(game.beginTurn()).lines.filter((line) => line.includes('war'))).toHaveLength(3);
  expect([diary(game.beginTurn()).lines.join().includes('battle'), log.mock.calls.length]).toEqual([false, 3]);
});

test('in the test server it fails the command that moved the clock', () => {
  const server = testServer();
  server.enter();
  isBroken = true;
  expect(() => server.command('clock +7d')).toThrow('A phase of test war failed');
});

test('the console lists the events and goes to the next beginning of a phase', () => {
  const server = testServer();
  const clockAfter = (line: string) => server.command(line) && server.command('clock');
  expect(server.command('phase')).toContain('testCup: round 1, duels; next final 01-09 22:00, duels 01-12 09:00');
  // The next beginning lies strictly after now, so asking for the final while standing on it leads
  // a week further. With no phase named, the earliest one counts, here the duels.
  expect(['phase testCup final', 'phase testCup final', 'phase testCup'].map(clockAfter)).toEqual([
    '2026-01-09 22:00:00',
    '2026-01-16 22:00:00',
    '2026-01-19 09:00:00',
  ]);
  expect(() => server.command('phase testCup lunch')).toThrow('duels, final');
  expect(() => server.command('phase picnic')).toThrow('No such event');
  expect(() => server.command('delay')).toThrow('delay MILLISECONDS: every answer waits that long');
});

// The first lacks its day, the second runs backwards, and the third begins `b` 48 hours after `a`,
// which in a round of two days is already the next round.
test.each([{ a: '8:00' }, { a: '1 08:00', b: '0 09:00' }, { a: '0 08:00', b: '2 08:00' }])(
  'a timetable of %o is refused',
  (phases) => expect(() => schedule('wrong', { everyDays: 2, phases: phases as { a: string } })).toThrow('one round'),
);
