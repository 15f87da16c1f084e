/*
 * Turns a typed line into an action on the running game and a text to print. `runCommand` splits
 * the line into words, finds the command by the first word of its usage, and runs it either on the
 * game itself or, for commands of the features, as a turn of one player. Commands that stage
 * trouble merely leave a note in `game.mishaps`; others move the clock or write straight to a
 * player's line.
 */
import { DAY, HOUR, MINUTE, SECOND, SERVER_ZONE_OFFSET, startOfServerDay } from '@/core/clock';
import { Command } from '@/core/net';
import type { BufferWriter } from '@/core/net/buffer';
import { type Schedule, schedules } from '../core/calendar';
import { commandName, hooks, wholeNumber } from '../core/hooks';
import { accountNamed } from './accounts';
import type { Game } from './game';
import { GameLine } from './gameLine';
import { CUT_MOMENTS, HABITS, type Habit } from './line';
import { directPartner } from './partners';

/**
 * What each command gets. The role is a function so that it is looked up on demand: `clock` works
 * before anybody has entered, while `kick` throws then.
 */
interface Order {
  game: Game;
  /** The role that the command means. Throws when there is none. */
  roleId(): number;
}

const UNITS: Record<string, number> = { s: SECOND, m: MINUTE, h: HOUR, d: DAY };

function commandId(word: string | undefined) {
  return (Command as Record<string, number>)[word ?? ''] ?? wholeNumber(word);
}

/**
 * Needs a visit, so a role that has left the game is refused, and so is one whose line is of
 * another class than `GameLine`.
 */
function lineOf({ game, roleId }: Order) {
  const line = game.visits.get(roleId())?.line;
  if (!(line instanceof GameLine)) throw new Error('That player is not online');
  return line;
}

/**
 * The look of the word picks the type: `5` becomes an int, `5n` a long without its `n`, and `1.5`
 * matches nothing and goes out as a string.
 */
function writeWord(to: BufferWriter, word: string) {
  if (/^-?\d+$/.test(word)) to.writeInt(Number(word));
  else if (/^-?\d+n$/.test(word)) to.writeLong(BigInt(word.slice(0, -1)));
  else if (word === 'true' || word === 'false') to.writeBool(word === 'true');
  else to.writeString(word);
}

/**
 * The words are written one after the other with no description of the message to check them, so
 * their order and types must be those that the client reads.
 */
function sendWords(order: Order, id: number, words: string[]) {
  const line = lineOf(order);
  line.send(line.encodeRaw(id, (to) => words.map((word) => writeWord(to, word))));
}

/**
 * Gives milliseconds to add, never a negative number. `+5m` is five minutes; `21:30` is the next
 * time that the server's clock shows it.
 */
function clockStep(now: number, word: string) {
  const [, amount, unit = ''] = /^\+?(\d+)([smhd])$/.exec(word) ?? [];
  if (amount) return Number(amount) * (UNITS[unit] ?? 0);
  const [, hours, minutes] = /^(\d\d?):(\d\d)$/.exec(word) ?? [];
  if (!hours) throw new Error(`Neither a span nor a time of day: ${word}`);
  const step = startOfServerDay(now) + Number(hours) * HOUR + Number(minutes) * MINUTE - now;
  // At 22:00, `21:30` gives minus 30 minutes, and with a day added 23 and a half hours. The very
  // same time gives 0, not a whole day.
  return step < 0 ? step + DAY : step;
}

/**
 * Shifts the time by the zone's offset and prints it as UTC, which shows the server's local time
 * whatever zone the machine is in.
 */
const timeText = (time: number) => new Date(time + SERVER_ZONE_OFFSET).toISOString().slice(0, 19).replace('T', ' ');

function timetable(game: Game, event: Schedule) {
  const turn = game.beginTurn();
  const { round, phase } = event.at(turn);
  // Sorted by when each phase next begins, so the first one listed is the next to come.
  const coming = event.phases.toSorted((a, b) => event.next(turn, a) - event.next(turn, b));
  const times = coming.map((next) => `${next} ${timeText(event.next(turn, next)).slice(5, 16)}`);
  return `${event.name}: round ${round}, ${phase}; next ${times.join(', ')}`;
}

/**
 * `none` gives an empty list instead of an error, and that is how all habits are switched off.
 */
function habitsNamed(word: string): Habit[] {
  const all = Object.keys(HABITS) as Habit[];
  const named = all.filter((habit) => word === 'all' || word === habit);
  if (named.length === 0 && word !== 'none') throw new Error(`No such habit: ${word}`);
  return named;
}

/** The commands about the server itself; those about a player come from the features. */
const SERVER_COMMANDS: Record<string, (order: Order, ...words: string[]) => unknown> = {
  'help: lists the commands; "@ACCOUNT command" means another player than the last who entered': () =>
    [...Object.keys(SERVER_COMMANDS), ...[...hooks.console.values()].map(({ usage }) => usage)].sort().join('\n'),
  'clock [+90s | +5m | +2h | +1d | 21:30]: shows the clock, or moves it forward': ({ game }, step) => {
    // Moving the clock also settles what the calendar has had due on the way and ticks the lines,
    // so the time shown afterwards is one at which events have caught up.
    if (step) game.moveClock(clockStep(game.now(), step));
    return timeText(game.now());
  },
  "phase [NAME [PHASE]]: lists the events, or moves the clock to the next beginning of one's phase": (
    { game },
    name,
    phase,
  ) => {
    if (!name) return [...schedules.values()].map((event) => timetable(game, event)).join('\n');
    const event = schedules.get(name);
    if (!event) throw new Error(`No such event: ${name}. There are: ${[...schedules.keys()].join(', ')}`);
    if (phase && !event.phases.includes(phase)) throw new Error(`Its phases are: ${event.phases.join(', ')}`);
    const turn = game.beginTurn();
    // Without a phase the target is the end of the current one. The turn's own time is subtracted
    // because `moveClock` takes a span, not a time.
    game.moveClock((phase ? event.next(turn, phase) : event.at(turn).end) - turn.now);
    return timetable(game, event);
  },
  'push TYPE VALUE...: any push; 5 is an int32, 5n an int64, true a bool, all else a string': (order, ...words) =>
    sendWords(order, Command.CMD_PUSH_MSG, words),
  'send COMMAND VALUE...: any other message, unasked': (order, id, ...words) => sendWords(order, commandId(id), words),
  'kick [REASON]: ends the session, with reason 1 to 12': (order, reason) =>
    lineOf(order).kickOut(wholeNumber(reason, 1)),
  'drop: cuts every line': ({ game }) => {
    // Counted before the cuts, so that the number holds even if cut lines leave the set.
    const dropped = game.lines.size;
    for (const line of game.lines) line.cut();
    return `dropped ${dropped}`;
  },
  'cut COMMAND [before | after | inside]: cuts the line before its next request is served, after, or inside the answer':
    ({ game }, id, word = 'after') => {
      const moment = CUT_MOMENTS.find((known) => known === word);
      if (!moment) throw new Error(`No such moment: ${word}`);
      game.mishaps.cuts.set(commandId(id), moment);
    },
  'refuse [on | off]: takes no new lines': ({ game }, word) => {
    // A bare `refuse` switches it on; `off` is the one word that ends it.
    game.mishaps.refusesLines = word !== 'off';
  },
  'delay MILLISECONDS: every answer waits that long': ({ game }, time) => {
    game.mishaps.delay = wholeNumber(time);
  },
  'lose COMMAND: its next request is neither served nor answered': ({ game }, id) => {
    game.mishaps.losses.add(commandId(id));
  },
  'fail COMMAND: its next request is answered as after an error, whichever code that is': ({ game }, id) => {
    game.mishaps.failures.add(commandId(id));
  },
  'habits [all | none | NAME...]: behaves as other servers may; lists the habits': (
    { game: { mishaps } },
    ...words
  ) => {
    // Replaces the earlier choice instead of adding to it. Without words nothing changes and the
    // list is just shown.
    if (words.length > 0) mishaps.habits = words.flatMap(habitsNamed);
    const mark = (habit: string) => (mishaps.habits.includes(habit as Habit) ? 'on ' : 'off');
    return Object.entries(HABITS)
      .map(([habit, meaning]) => `${mark(habit)} ${habit}: ${meaning}`)
      .join('\n');
  },
  'partner [PATH succeed | refuse | fail | never]: how a web service of the channels answers; lists what they were asked':
    ({ game }, path, outcome) => directPartner(game, path, outcome),
  'answer COMMAND CODE: answers its next request with that code': ({ game }, id, code) => {
    game.mishaps.codes.set(commandId(id), wholeNumber(code));
  },
};

/** Carries out one line of the console. Throws when it makes no sense. */
export function runCommand(game: Game, line: string): string {
  // An empty line splits into one empty word, which falls through to `help` below.
  const words = line.trim().split(/\s+/);
  const account = words[0]?.startsWith('@') ? words.shift()?.slice(1) : undefined;
  const name = words.shift() || 'help';

  function roleId() {
    // `grantEntry` puts the role it lets in at the end of the list, so the last one is that of the
    // server this account entered last.
    const id = account ? accountNamed(game.beginTurn(), account)?.roles.at(-1)?.roleId : game.lastEntered;
    if (id === undefined) throw new Error(`${account ?? 'Nobody'} has ${account ? 'not ' : ''}entered the game yet`);
    return id;
  }

  // The server's own commands are looked up first and win over a feature's command of the same
  // name.
  const ofServer = Object.entries(SERVER_COMMANDS).find(([usage]) => commandName(usage) === name);
  const ofFeature = hooks.console.get(name);
  const usage = ofServer?.[0] ?? ofFeature?.usage;
  if (!usage) throw new Error(`No such command: ${name}. Try help`);
  try {
    // A feature's command runs inside `game.act`, which saves when the work is done: if it throws,
    // its changes are dropped with the turn.
    const answer = ofServer
      ? ofServer[1]({ game, roleId }, ...words)
      : game.act(roleId(), (player) => ofFeature?.run(player, ...words));
    return typeof answer === 'string' ? answer : 'ok';
  } catch (error) {
    // Most often a word is missing.
    throw new Error(`${(error as Error).message}\n${usage}`, { cause: error });
  }
}
