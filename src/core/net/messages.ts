import type { BufferReader, BufferWriter } from './buffer';
import * as Command from './commandIds';
import {
  type AsNumber,
  type Body,
  type Fields,
  type FieldsByNumber,
  type Flat,
  fieldsIn,
  readFields,
  type Values,
  writeFields,
} from './fields';
import type { PUSH_TYPE } from './pushTypes';

export type CommandId = (typeof Command)[keyof typeof Command];

type Nothing = Record<never, never>;

export const SUCCESS = 1;

/** A request and its reply, which begins with a result code: 1 is success, 2 the general failure. */
export interface CommandDefinition<
  Request extends Fields = Fields,
  Replies extends FieldsByNumber = FieldsByNumber,
  Always extends Fields = Fields,
> {
  readonly kind: 'command';
  readonly id: number;
  /** Set by `part`: the int32 that begins the request and follows the reply's code. */
  readonly selector?: number;
  readonly request?: Request;
  /** What follows the code whatever it is. */
  readonly always?: Always;
  /** What follows then, by code. Codes that carry nothing need no entry. Absent: the server does not answer. */
  readonly reply?: Replies;
  /** The code for an error on the server, where 2 means something else: a lost fight, too few diamonds. */
  readonly failure?: number;
}

type Shape<Request, Replies, Always> = { request?: Request; always?: Always; reply?: Replies; failure?: number };

/** By id: the messages with a field that acts on arrival, whether or not anybody waits for them. */
export const selfApplying = new Map<number, Message[]>();

/** The fields of a reply or a push with these values; without values, all that it can have. */
export function serverFields(definition: Message, values?: Values) {
  if (definition.kind === 'push') return fieldsIn(definition.fields, values);
  const { always, reply = {} } = definition;
  const byCode = values ? [reply[Number(values.code)]] : Object.values(reply);
  return [always, ...byCode].flatMap((fields) => fieldsIn(fields, values));
}

function defined<M extends Message>(definition: M) {
  if (serverFields(definition).some(([, field]) => field.onArrival)) {
    selfApplying.set(definition.id, [...(selfApplying.get(definition.id) ?? []), definition]);
  }
  return definition;
}

export function command<
  const Request extends Fields = Nothing,
  const Replies extends FieldsByNumber = Nothing,
  const Always extends Fields = Nothing,
>(id: CommandId, shape: Shape<Request, Replies, Always>): CommandDefinition<Request, Replies, Always> {
  return defined({ kind: 'command', id, ...shape });
}

/**
 * One feature's share of a command whose request begins with an int32 (an activity type, a sub-operation) that the
 * reply repeats after its code. That number is not among the fields, and the part hears only its own replies.
 */
export function part<
  const Request extends Fields = Nothing,
  const Replies extends FieldsByNumber = Nothing,
  const Always extends Fields = Nothing,
>(
  id: CommandId,
  selector: number,
  shape: Shape<Request, Replies, Always>,
): CommandDefinition<Request, Replies, Always> {
  return defined({ kind: 'command', id, selector, ...shape });
}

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

type RepliesOf<C extends CommandDefinition> = NonNullable<C['reply']>;
type AlwaysOf<C extends CommandDefinition> = Body<NonNullable<C['always']>>;
type Digit = 0 | 1 | 2 | 3 | 4 | 5 | 6 | 7 | 8 | 9;
type ResultCode = -1 | Digit | AsNumber<`${Exclude<Digit, 0>}${Digit}`>;
type ListedCode<C extends CommandDefinition> = AsNumber<keyof RepliesOf<C>>;

export type RequestOf<C extends CommandDefinition> = Body<NonNullable<C['request']>>;
export type PushOf<P extends PushDefinition> = Body<P['fields']>;

/** The reply with one code: `ReplyWith<typeof CMD_TASK_INFO, 1>`. */
export type ReplyWith<C extends CommandDefinition, Code> = Flat<
  { code: Code } & AlwaysOf<C> & (Code extends keyof RepliesOf<C> ? Body<RepliesOf<C>[Code]> : unknown)
>;

/** Every reply that a command can have; `code` tells them apart. */
export type ReplyOf<C extends CommandDefinition> =
  | { [Code in ListedCode<C>]: ReplyWith<C, Code> }[ListedCode<C>]
  | Flat<{ code: Exclude<ResultCode, ListedCode<C>> } & AlwaysOf<C>>;

/** What to do with a reply, by its code. `other` takes the codes that have no handler of their own. */
export type ReplyHandlers<C extends CommandDefinition> = {
  readonly [Code in ResultCode | ListedCode<C>]?: (reply: ReplyWith<C, Code>) => void;
} & { readonly other?: (reply: Flat<{ code: number } & AlwaysOf<C>>) => void };

/** Handlers by code for a command, one function for a push. */
export type Handlers<M extends Message> = M extends CommandDefinition
  ? ReplyHandlers<M>
  : M extends PushDefinition
    ? (body: PushOf<M>) => void
    : never;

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
  const code = body.code as number;
  const written: string[] = [];
  to.writeInt(code);
  if (definition.selector !== undefined) to.writeInt(definition.selector);
  writeFields(to, definition.always, body, written);
  writeFields(to, definition.reply?.[code], body, written);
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
  return readFields(from, definition.reply?.[code], readFields(from, definition.always, { code }));
}
