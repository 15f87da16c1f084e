/** How a feature joins the server. Each of these is called once, at the top level of the feature's file. */
import type { AnswerOf, CommandDefinition, OutcomeOf, PushDefinition, PushOf, RequestOf } from '@/core/net';
import type { Values } from '@/core/net/fields';
import type { LoginRecord, RedPoint } from '@/core/records';
import type { TIP_TYPE } from '@/core/tipTypes';
import type { Player } from './player';

type Hook = (player: Player) => void;

export interface Service {
  command: CommandDefinition;
  /** The outcomes that keep what the turn has changed. */
  saving: readonly string[];
  answer(player: Player, request: object): Values | string | undefined;
}

export const hooks = {
  services: [] as Service[],
  create: [] as Hook[],
  enter: [] as Hook[],
  newDay: [] as Hook[],
  tick: [] as Hook[],
  count: [] as ((player: Player, kind: number, amount: number) => void)[],
  loginRecord: [] as ((player: Player) => Partial<LoginRecord>)[],
  keptPushed: [] as { message: PushDefinition; bodyFor(player: Player): object | undefined }[],
  redPoints: new Map<number, RedPointRule>(),
  console: new Map<string, { usage: string; run(player: Player, ...words: string[]): unknown }>(),
};

/**
 * Answers a command with the name of an outcome, or with the fields that `done` has. Only `done` and `won` save the
 * turn: a refusal, or an error (which answers `failed`), takes back every change and every push. A command without a
 * reply returns nothing.
 * @param alsoSaves outcomes that are results rather than refusals, such as a lost fight
 */
export function serve<C extends CommandDefinition>(
  command: C,
  answer: (player: Player, request: RequestOf<C>) => NoInfer<AnswerOf<C>> | undefined,
  { alsoSaves = [] }: { alsoSaves?: readonly OutcomeOf<C>[] } = {},
) {
  const isTaken = hooks.services.some(
    ({ command: { id, selector } }) => id === command.id && selector === command.selector,
  );
  if (isTaken) throw new Error(`Two features serve command ${command.id}`);
  hooks.services.push({ command, saving: ['done', 'won', ...alsoSaves], answer: answer as Service['answer'] });
}

/** Once, when a role is made. `player.isDemo` tells the one that reaches everything. */
export const onCreate = (hook: Hook) => void hooks.create.push(hook);
/** At every entry, also after a lost line, before the login record is written. Its pushes follow the record. */
export const onEnter = (hook: Hook) => void hooks.enter.push(hook);
/** Before the first turn of a role on another day. */
export const onNewDay = (hook: Hook) => void hooks.newDay.push(hook);
/** For every player online: once a second, and when the clock has been moved. Where it fails, it is tried again in a minute. */
export const onTick = (hook: Hook) => void hooks.tick.push(hook);

/** Announces that something happened, to whoever keeps score: tasks, achievements, activities. */
export function count(player: Player, kind: number, amount = 1) {
  for (const hook of hooks.count) hook(player, kind, amount);
}

export const onCount = (hook: (typeof hooks.count)[number]) => void hooks.count.push(hook);

/** Adds a feature's keys to the login record. */
export const loginRecord = (keys: (typeof hooks.loginRecord)[number]) => void hooks.loginRecord.push(keys);

/** Pushes the body after entry, and again ahead of the reply whenever it has changed. Nothing means: not now. */
export function keepPushed<P extends PushDefinition>(
  message: P,
  bodyFor: (player: Player) => NoInfer<PushOf<P>> | undefined,
) {
  hooks.keptPushed.push({ message, bodyFor });
}

/** `countsDownTo` is an instant. It goes out as the seconds left, in `value`, whose passing is no change. */
type RedPointRule = (player: Player) => (RedPoint & { countsDownTo?: number }) | boolean;

/** The rule of one red point; a boolean stands for `{ display }`. The client is told whenever the answer changes. */
export function redPoint(id: TIP_TYPE, rule: RedPointRule) {
  if (hooks.redPoints.has(id)) throw new Error(`Two features rule red point ${id}`);
  hooks.redPoints.set(id, rule);
}

/**
 * A console command that acts on a player. A text that it returns is the answer.
 * @param usage its name, its arguments and what it does: "stage ID: moves to a stage"
 */
export function consoleCommand(usage: string, run: (player: Player, ...words: string[]) => unknown) {
  const name = commandName(usage);
  if (hooks.console.has(name)) throw new Error(`Two features have the console command ${name}`);
  hooks.console.set(name, { usage, run });
}

export const commandName = (usage: string) => usage.split(/[ :]/)[0] ?? '';

/** An argument of a console command. */
export function wholeNumber(word: string | undefined, fallback?: number): number {
  const value = word === undefined ? fallback : Number(word);
  if (value === undefined || !Number.isSafeInteger(value)) throw new Error(`Not a whole number: ${word ?? 'nothing'}`);
  return value;
}

/** Likewise, but it may have a fraction. */
export function percentage(word: string | undefined): number {
  const value = Number(word);
  if (!(value >= 0 && value <= 100)) throw new Error(`Not a percentage: ${word ?? 'nothing'}`);
  return value;
}
