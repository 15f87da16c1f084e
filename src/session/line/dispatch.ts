import type { BufferReader } from '@/core/net/buffer';
import * as Command from '@/core/net/commandIds';
import type { Values } from '@/core/net/fields';
import type { WriteBody } from '@/core/net/frames';
import { fought, handlerFor, silent } from '@/core/net/handlers';
import {
  type AskHandlers,
  type CommandDefinition,
  type Handlers,
  type Message,
  type RequestOf,
  readServerBody,
  selfApplying,
  serverFields,
  writeRequest,
} from '@/core/net/messages';
import { type Cause, loginState, state } from '../state';
import { today } from '../today';

type Handler = (body: Values) => void;

/** Somebody who wants a message. Cancelling takes the handlers away. */
export interface Receiver {
  readonly definition: Message;
  handlers: Handler | Partial<Record<string, Handler>> | undefined;
  /** The player has asked for it himself, by a tap. */
  isHisWish?: boolean;
  /** It tells the player nothing by itself. */
  isLeftToOthers?: boolean;
  /** The player has been told that no answer comes. */
  isGivenUp?: boolean;
  /** The same for all that ask for the same. */
  question?: string;
  isAnswered?: boolean;
  /** Taps wait for the answer. */
  stopsTaps?: boolean;
  /** No earlier answer can stand in for it. */
  isNews?: boolean;
  fillsList?: boolean;
}

/** The player has had something done, for which no screen will ask again. */
export const isOrder = ({ definition, isHisWish }: Receiver) =>
  isHisWish === true && definition.kind === 'command' && !definition.isQuestion;

/** Whoever asks for it twice has it done twice, or pays twice. */
export const countsTwice = (asker: Receiver) =>
  isOrder(asker) || (asker.definition.kind === 'command' && asker.definition.leadsToPayment === true);

export interface OutgoingRequest {
  readonly id: number;
  readonly writeBody: WriteBody;
  readonly spinner: boolean;
  /** Comes back to `parseMsg` with the reply. Absent when the command has none. */
  readonly asker?: Receiver;
}

export interface AskOptions {
  /** False for requests in the background, during which the player goes on playing. */
  spinner?: boolean;
  /** Asked by the screen and not by a tap. In the background, such a request leaves `failed` unhandled. */
  byItself?: boolean;
  /** Its answer brings rows, and all around them is true without it. */
  fillsList?: boolean;
  /** Gets each request that will be answered. */
  sent?: OutgoingRequest[];
}

export const IN_BACKGROUND: AskOptions = { spinner: false };

let manner: AskOptions = {};

/** Runs a question that no tap has asked. Whatever `ask` sends meanwhile goes out in this manner, whoever calls it. */
export function askBy(how: AskOptions, question: () => void) {
  const outer = manner;
  manner = { ...outer, ...how };
  try {
    question();
  } finally {
    manner = outer;
  }
}

/** Counts the wishes that were refused. Screens offer what is possible, so they may be behind the times. */
export const refusals = state(0);

const GRANTS = ['done', 'won', 'lost', 'timedOut'];
const isRefusal = (reply: Values | undefined) => reply !== undefined && !GRANTS.includes(String(reply.outcome));

/** What came of an order whose screen has closed meanwhile. */
export interface Outcome {
  readonly definition: Message;
  readonly reply: Values;
  readonly isRefused: boolean;
  /** Nobody else would tell the player, who believes that it has come to nothing. */
  readonly needsTelling: boolean;
}

let tellOutcome: (outcome: Outcome) => void = () => {};

/** Names who tells the player of them. */
export function tellOutcomesThrough(tell: typeof tellOutcome) {
  tellOutcome = tell;
}

let isBelated = false;

/** Whether what is handed round is the answer to a request that was given up: nothing may open in the player's way. */
export const comesBelated = () => isBelated;

/** Who has asked for what is being handed round. */
let answered: Receiver | undefined;

/** For wherever a payment begins: the line has to know beforehand which question to let nobody ask twice. */
export function assertPaymentDeclared() {
  if (!answered || countsTwice(answered)) return;
  const { id } = answered.definition;
  throw new Error(`A payment follows from command ${id}. Without leadsToPayment in its definition, two taps pay twice`);
}

type ReceiversById = Map<number, Set<Receiver>>;

const appliers: ReceiversById = new Map();
const listeners: ReceiversById = new Map();
let sendMessage: (request: OutgoingRequest) => void = () => {};

/** Names the way out for all requests: the connection, or a test's stand-in. Until then they are dropped. */
export function sendRequestsThrough(send: (request: OutgoingRequest) => void) {
  sendMessage = send;
}

let judgeOrder: (command: CommandDefinition) => void = () => {};

/** For tests: names who looks at each order before it is sent. */
export function judgeOrdersThrough(judge: typeof judgeOrder) {
  judgeOrder = judge;
}

function receiver(definition: Message, handlers: unknown): Receiver {
  return { definition, handlers: handlers as Receiver['handlers'] };
}

/** What has been asked and answered. Until the day or the session ends, the states know it. */
const told = loginState(() => new Set<string>());
today.watch(() => told.get().clear());

const questionOf = ({ id, selector }: CommandDefinition, body: unknown) =>
  JSON.stringify([id, selector, body], (_, value) => (typeof value === 'bigint' ? String(value) : value));

/** Sends a request; its handlers get the reply to this very request. Returns the way to stop caring. */
export function ask<C extends CommandDefinition>(
  command: C,
  body: RequestOf<C>,
  handlers?: NoInfer<AskHandlers<C>>,
  options?: AskOptions,
): () => void {
  const asker = request(command, body, handlers, options);
  return () => {
    asker.handlers = undefined;
  };
}

/** The same for whoever wants to know how it stands. Taking its handlers away is the way to stop caring. */
export function request<C extends CommandDefinition>(
  command: C,
  body: RequestOf<C>,
  handlers?: NoInfer<AskHandlers<C>>,
  options?: AskOptions,
): Receiver {
  const { spinner = true, byItself = false, fillsList, sent } = { ...options, ...manner };
  // The player would not know what has gone wrong where he has asked for nothing.
  const asker = receiver(command, byItself && !spinner ? { ...handlers, failed: silent } : (handlers ?? {}));
  asker.isHisWish = spinner && !byItself;
  asker.isLeftToOthers = Object.values(handlers ?? {}).length === 0 || handlers?.other === silent;
  if (isOrder(asker)) judgeOrder(command);
  const isAnswered = command.outcomes !== undefined;
  asker.stopsTaps = spinner && isAnswered;
  asker.fillsList = fillsList;
  asker.question = questionOf(command, body);
  // What the asker keeps for itself has gone with the last that asked.
  const keepsAnswer = handlers?.done !== undefined && handlers.done !== silent;
  asker.isNews = keepsAnswer || !told.get().has(asker.question);
  const outgoing: OutgoingRequest = {
    id: command.id,
    writeBody: (to) => writeRequest(to, command, body as Values),
    spinner: asker.stopsTaps,
    asker: isAnswered ? asker : undefined,
  };
  if (isAnswered) sent?.push(outgoing);
  sendMessage(outgoing);
  return asker;
}

/** Whichever answer comes goes to whoever has asked. */
export const sendAgain = (request: OutgoingRequest) => sendMessage(request);

function register(table: ReceiversById, added: Receiver) {
  const receivers = table.get(added.definition.id) ?? new Set();
  table.set(added.definition.id, receivers.add(added));
  return () => void receivers.delete(added);
}

/** Changes state on every such reply or push, before any screen hears of it. For a module's top level. */
export function apply<M extends Message>(message: M, handlers: NoInfer<Handlers<M>>): () => void {
  return register(appliers, receiver(message, handlers));
}

/** Hears every such reply or push, whoever asked, after the asker. Returns the way to stop. */
export function listen<M extends Message>(message: M, handlers: NoInfer<Handlers<M>>): () => void {
  return register(listeners, receiver(message, handlers));
}

/** Whenever such a request has been granted, whoever made it. */
export const granted = (command: CommandDefinition): Cause => ({
  watch: (watcher) => listen(command, { done: watcher, ...fought(watcher) }),
});

const PUSHES: readonly number[] = [Command.CMD_PUSH_MSG, Command.CMD_ACT_OPEN];
let heldPushes: [id: number, body: BufferReader][] | undefined;

/** Pushes wait from now on, for a session that is not there yet. Those that were waiting are dropped. */
export function holdPushes() {
  heldPushes = [];
}

export function dropPushes() {
  heldPushes = undefined;
}

export function releasePushes() {
  const pushes = heldPushes ?? [];
  dropPushes();
  for (const [id, body] of pushes) parseMsg(id, body);
}

/** Hands one received message round: state first, then the asker, then the listeners in their order. */
export function parseMsg(id: number, body: BufferReader, asker?: Receiver) {
  if (heldPushes && PUSHES.includes(id)) return void heldPushes.push([id, body]);
  if (asker) asker.isAnswered = true;
  if (asker?.question) told.get().add(asker.question);
  const decoded = new Map<Message, Values | undefined>();

  function decode(definition: Message) {
    if (!decoded.has(definition)) {
      decoded.set(definition, readServerBody(body, definition, definition === asker?.definition));
    }
    return decoded.get(definition);
  }

  /** True when the message is this definition's. */
  function applyFields(definition: Message) {
    const values = decode(definition);
    if (!values) return false;
    for (const [name, field] of serverFields(definition, values)) {
      const value = values[name];
      if (value !== undefined && value !== null) field.onArrival?.(value);
    }
    return true;
  }

  function deliver({ definition, handlers }: Receiver) {
    answered = asker;
    // One receiver's mistake must not keep the message from the others.
    try {
      if (!handlers) return;
      const values = decode(definition);
      if (!values) return;
      const handler = typeof handlers === 'function' ? handlers : handlerFor(handlers, values);
      handler?.(values);
    } catch (error) {
      console.error(`Message ${id} could not be handled`, error);
    } finally {
      answered = undefined;
    }
  }

  try {
    selfApplying.get(id)?.some(applyFields);
  } catch (error) {
    console.error(`Message ${id} could not be applied`, error);
  }
  appliers.get(id)?.forEach(deliver);
  // The player no longer waits to see it.
  if (asker?.isGivenUp && !isOrder(asker)) return;
  isBelated = asker?.isGivenUp === true;
  // Its own handler may close it.
  const isGone = asker?.handlers === undefined;
  if (asker) deliver(asker);
  // A set is walked as it is at each step: a screen that an earlier handler opened hears the message too.
  listeners.get(id)?.forEach(deliver);
  isBelated = false;
  if (!asker) return;
  const { definition, isHisWish, isGivenUp = false, isLeftToOthers } = asker;
  if (isHisWish && isRefusal(decoded.get(definition))) refusals.update((count) => count + 1);
  if (!isGone || !isOrder(asker)) return;
  const tell = (reply: Values) =>
    tellOutcome({ definition, reply, isRefused: isRefusal(reply), needsTelling: isGivenUp && !isLeftToOthers });
  deliver({ definition, handlers: tell });
}
