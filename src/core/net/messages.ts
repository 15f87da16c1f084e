import type { BufferReader, BufferWriter } from './buffer';
import * as Command from './commandIds';
import { type Body, type Fields, type Flat, fieldsIn, readFields, type Values, writeFields } from './fields';
import type { PUSH_TYPE } from './pushTypes';

export type CommandId = (typeof Command)[keyof typeof Command];

type Nothing = Record<never, never>;

export const SUCCESS = 1;

/** What a command can come to, by name: its code on the wire, and the fields that follow the code then. */
export type Outcomes = { readonly [name: string]: number | readonly [code: number, fields: Fields] };

/** A request and its reply, which begins with the code of its outcome. */
export interface CommandDefinition<
  Request extends Fields = Fields,
  Ends extends Outcomes = Outcomes,
  Always extends Fields = Fields,
> {
  readonly kind: 'command';
  readonly id: number;
  /** Set by `part`: the int32 that begins the request and follows the reply's code. */
  readonly selector?: number;
  readonly request?: Request;
  /** Absent: the server does not answer. */
  readonly outcomes?: Ends;
  /** What follows the code whatever it is. */
  readonly always?: Always;
  /** The outcome that stands for an error on the server, where that is not `failed`. */
  readonly failure?: string;
  /** It changes nothing, so a lost answer is no loss: the screens ask again. */
  readonly isQuestion?: boolean;
  /** A payment follows from its answer, so whoever asks twice pays twice. */
  readonly leadsToPayment?: boolean;
}

type Shape<Request, Ends, Always> = {
  request?: Request;
  outcomes?: Ends;
  always?: Always;
  failure?: keyof NoInfer<Ends> & string;
  isQuestion?: boolean;
  leadsToPayment?: boolean;
};

/** By id: the messages with a field that acts on arrival, whether or not anybody waits for them. */
export const selfApplying = new Map<number, Message[]>();

/** The fields of a reply or a push with these values; without values, all that it can have. */
export function serverFields(definition: Message, values?: Values) {
  if (definition.kind === 'push') return fieldsIn(definition.fields, values);
  const { always, outcomes = {} } = definition;
  const ends = values ? [outcomes[String(values.outcome)]] : Object.values(outcomes);
  return [always, ...ends.map(fieldsAfter)].flatMap((fields) => fieldsIn(fields, values));
}

const codeOf = (end: Outcomes[string]) => (typeof end === 'number' ? end : end[0]);
const fieldsAfter = (end: Outcomes[string] | undefined) => (typeof end === 'object' ? end[1] : undefined);

const GENERAL_FAILURE = 2;
/** No fight has this result. */
const NOTHING_HAPPENED = 0;

/** The code for an error on the server. */
export function failureOf(definition: CommandDefinition) {
  const { outcomes = {}, failure = 'failed' } = definition;
  const named = outcomes[failure];
  if (named !== undefined) return codeOf(named);
  // A lost fight comes with that code and its script: without them, the reply could not be read.
  const isTaken = fieldsAfter(outcomes[outcomeWith(definition, GENERAL_FAILURE) ?? '']) !== undefined;
  return isTaken ? NOTHING_HAPPENED : GENERAL_FAILURE;
}

/** The name of a code that the definition lists. */
export const outcomeWith = <C extends CommandDefinition>({ outcomes = {} }: C, code: number | undefined) =>
  Object.keys(outcomes).find((name) => codeOf(outcomes[name] as Outcomes[string]) === code) as OutcomeOf<C> | undefined;

function defined<M extends Message>(definition: M) {
  if (serverFields(definition).some(([, field]) => field.onArrival)) {
    selfApplying.set(definition.id, [...(selfApplying.get(definition.id) ?? []), definition]);
  }
  return definition;
}

export function command<
  const Request extends Fields = Nothing,
  const Ends extends Outcomes = Nothing,
  const Always extends Fields = Nothing,
>(id: CommandId, shape: Shape<Request, Ends, Always>): CommandDefinition<Request, Ends, Always> {
  return defined({ kind: 'command', id, ...shape });
}

/**
 * One feature's share of a command whose request begins with an int32 (an activity type, a sub-operation) that the
 * reply repeats after its code. That number is not among the fields, and the part hears only its own replies.
 */
export function part<
  const Request extends Fields = Nothing,
  const Ends extends Outcomes = Nothing,
  const Always extends Fields = Nothing,
>(id: CommandId, selector: number, shape: Shape<Request, Ends, Always>): CommandDefinition<Request, Ends, Always> {
  // Whatever the activity, this one only asks how it stands.
  const isQuestion = id === Command.CMD_ACT_INFO;
  return defined({ kind: 'command', id, selector, isQuestion, ...shape });
}

/** How most fights end, in a definition: `outcomes: { ...fightEnds({ script }), failed: 4 }`. */
export const fightEnds = <const F extends Fields>(fields: F, timedOut = 3) =>
  ({ won: [1, fields], lost: [2, fields], timedOut: [timedOut, fields] }) as const;

/** A message that the server sends on its own. It has no result code. */
export interface PushDefinition<F extends Fields = Fields> {
  readonly kind: 'push';
  readonly id: number;
  /** The int32 values before the fields that tell this push from others with its id. */
  readonly selectors: readonly number[];
  readonly fields: F;
}

/** A type of `CMD_PUSH_MSG`. `[type, n]` is the share of a type whose body begins with the int32 n. */
export function push<const F extends Fields>(type: PUSH_TYPE | [PUSH_TYPE, number], fields: F): PushDefinition<F> {
  return defined({ kind: 'push', id: Command.CMD_PUSH_MSG, selectors: [type].flat(), fields });
}

/** A push with a command id of its own. */
export function notice<const F extends Fields>(id: CommandId, fields: F): PushDefinition<F> {
  return defined({ kind: 'push', id, selectors: [], fields });
}

export type Message = CommandDefinition | PushDefinition;

type AlwaysOf<C extends CommandDefinition> = Body<NonNullable<C['always']>>;

export type RequestOf<C extends CommandDefinition> = Body<NonNullable<C['request']>>;
export type PushOf<P extends PushDefinition> = Body<P['fields']>;

type EndsOf<C extends CommandDefinition> = NonNullable<C['outcomes']>;
type FieldsAfter<End> = End extends readonly [number, infer F extends Fields] ? Body<F> : unknown;

/** The names of what a command can come to. */
export type OutcomeOf<C extends CommandDefinition> = keyof EndsOf<C> & string;

/** The reply with one outcome: `ReplyWith<typeof CMD_TASK_INFO, 'done'>`. */
export type ReplyWith<C extends CommandDefinition, Outcome> =
  Outcome extends OutcomeOf<C> ? Flat<{ outcome: Outcome } & AlwaysOf<C> & FieldsAfter<EndsOf<C>[Outcome]>> : never;

/** The reply with a fight, however it ended. */
export type FightOf<C extends CommandDefinition> = ReplyWith<C, 'won' | 'lost' | 'timedOut'>;

/** Every reply that a command can have; `outcome` tells them apart. */
export type ReplyOf<C extends CommandDefinition> = ReplyWith<C, OutcomeOf<C>>;

type BareOutcome<C extends CommandDefinition> = {
  [Name in OutcomeOf<C>]: { outcome: Name } extends ReplyWith<C, Name> ? Name : never;
}[OutcomeOf<C>];
type FieldsOfDone<C extends CommandDefinition> = Omit<ReplyWith<C, 'done'>, 'outcome'>;

/** What a server answers: the name of an outcome, or its fields as well. Fields alone are those of `done`. */
export type AnswerOf<C extends CommandDefinition> =
  ReplyOf<C> | BareOutcome<C> | ([keyof FieldsOfDone<C>] extends [never] ? never : FieldsOfDone<C>);

/**
 * What to do with a reply, by its outcome. `other` takes those that have no handler of their own, and with the outcome ''
 * any code that the definition does not list.
 */
type ReplyHandlers<C extends CommandDefinition> = {
  readonly [Name in OutcomeOf<C>]?: (reply: ReplyWith<C, Name>) => void;
} & { readonly other?: (reply: Flat<{ outcome: string } & AlwaysOf<C>>) => void };

/**
 * The handlers of whoever asks leave no refusal out: `other` takes the rest, and `silent` stands where nothing is to be
 * said. With no handlers at all, the reply is left to those who apply it or listen.
 */
export type AskHandlers<C extends CommandDefinition> = ReplyHandlers<C> &
  (
    | { readonly [Name in OutcomeOf<C> | 'other']?: never }
    | { readonly other: unknown }
    | { readonly [Name in Exclude<OutcomeOf<C>, 'done'>]: unknown }
  );

/** Handlers by outcome for a command, one function for a push. */
export type Handlers<M extends Message> = M extends CommandDefinition
  ? ReplyHandlers<M>
  : M extends PushDefinition
    ? (body: PushOf<M>) => void
    : never;

/** An answer as the values of a reply. */
export function replyFrom(answer: Values | string): Values {
  if (typeof answer === 'string') return { outcome: answer };
  return { outcome: 'done', ...answer };
}

export function writeRequest(to: BufferWriter, definition: CommandDefinition, request: Values) {
  if (definition.selector !== undefined) to.writeInt(definition.selector);
  writeFields(to, definition.request, request);
}

/** Nothing when the request belongs to another part of the command. */
export function readRequest(from: BufferReader, definition: CommandDefinition): Values | undefined {
  from.rewind();
  if (definition.selector !== undefined && from.readInt() !== definition.selector) return undefined;
  return readFields(from, definition.request);
}

/** Writes a reply or a push. */
export function writeServerBody(to: BufferWriter, definition: Message, body: Values) {
  if (definition.kind === 'push') {
    for (const selector of definition.selectors) to.writeInt(selector);
    writeFields(to, definition.fields, body);
    return;
  }
  const end = definition.outcomes?.[String(body.outcome)];
  if (end === undefined) throw new Error(`Command ${definition.id} has no outcome ${body.outcome}`);
  const written: string[] = [];
  to.writeInt(codeOf(end));
  if (definition.selector !== undefined) to.writeInt(definition.selector);
  writeFields(to, definition.always, body, written);
  writeFields(to, fieldsAfter(end), body, written);
}

/**
 * Reads a reply or a push; nothing when it belongs to another part or push type.
 * @param asked the reply is known to answer this definition: a refusal need not repeat the selector then
 */
export function readServerBody(from: BufferReader, definition: Message, asked = false): Values | undefined {
  from.rewind();
  if (definition.kind === 'push') {
    const isMine = definition.selectors.every((selector) => from.readInt() === selector);
    return isMine ? readFields(from, definition.fields) : undefined;
  }
  const code = from.readInt();
  const isMine = definition.selector === undefined || from.readInt() === definition.selector;
  if (!isMine && (code === SUCCESS || !asked)) return undefined;
  const outcome = outcomeWith(definition, code) ?? '';
  const fields = fieldsAfter(definition.outcomes?.[outcome]);
  return readFields(from, fields, readFields(from, definition.always, { outcome }));
}
