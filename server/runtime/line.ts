import { Command, type Message } from '@/core/net';
import type { Values } from '@/core/net/fields';
import { decodeRequestFrame, encodeServerMessage, type Received, UNASKED, type WriteBody } from '@/core/net/frames';
import { serverFields, writeServerBody } from '@/core/net/messages';
import { logError } from './log';

/** The socket under a line, or a test's stand-in. */
export interface Wire {
  readonly clientAddress: string;
  /** Where this client finds the game server. */
  readonly gameAddress: string;
  send(message: Uint8Array): void;
  /** After everything that was sent. */
  close(): void;
  /** At once, and without a goodbye; with a message, in the middle of it. */
  cut(unfinished?: Uint8Array): void;
}

export const CUT_MOMENTS = ['before', 'after', 'inside'] as const;

/** What other servers do differently, and a client has to bear. */
export const HABITS = {
  uncounted: 'replies do not repeat the count of their request',
  early: 'the first pushes come ahead of the login record',
  blanks: 'an empty list is null, within a record too, and an empty record a blank text',
  once: 'after a broken line, red points and other pushes come only where they have changed',
  unnamed: 'a delivery does not say which product it is',
  gaps: 'a long page of alliances, applicants or log lines lacks its tenth entry',
  late: 'what a request has changed is pushed after its reply',
  floors: 'countdowns lose their last part of a second instead of rounding it up',
};
export type Habit = keyof typeof HABITS;

/** An empty list may be null by now. */
const withoutTenth = (list: unknown[] | null) => list?.filter((_, at) => at !== 9) ?? null;

/** A document whose empty lists are null; it may be a text, as the login record is. */
function withNulls(document: unknown): unknown {
  if (typeof document === 'string') return document.replaceAll(':[]', ':null');
  return typeof document === 'object' ? JSON.parse(withNulls(JSON.stringify(document)) as string) : document;
}

/** How a message reads on a server with that habit. */
const WORDINGS: { [habit in Habit]?: (body: Values, message: Message) => Values } = {
  blanks(body, message) {
    const blanks = serverFields(message, body).flatMap(([name, { mayBeMissing }]) => {
      const value = body[name];
      const isEmpty = mayBeMissing && Object.keys(value ?? {}).length === 0;
      return isEmpty ? [[name, Array.isArray(value) ? null : undefined]] : [];
    });
    const worded = Object.entries(body).map(([name, value]) => [name, withNulls(value)]);
    return Object.fromEntries([...worded, ...blanks]);
  },
  unnamed: (body, { id }) => (id === Command.CMD_SHOP_PAY ? { ...body, product: 0 } : body),
  gaps(body) {
    const { listing, lines, total } = body as {
      listing?: { array: unknown[] | null };
      lines?: unknown[];
      total?: number;
    };
    if (listing) return { ...body, listing: { ...listing, array: withoutTenth(listing.array) } };
    return lines && total !== undefined ? { ...body, lines: withoutTenth(lines) } : body;
  },
};

/** What the console has ordered to go wrong. */
export class Mishaps {
  refusesLines = false;
  delay = 0;
  habits: readonly Habit[] = [];
  /** By command id, for its next request only. */
  readonly codes = new Map<number, number>();
  readonly losses = new Set<number>();
  readonly failures = new Set<number>();
  readonly cuts = new Map<number, (typeof CUT_MOMENTS)[number]>();
  /** By the path of a channel's web service; and the last that they were asked. */
  readonly partnerOutcomes = new Map<string, string>();
  readonly partnerCalls: string[] = [];

  has(habit: Habit) {
    return this.habits.includes(habit);
  }
}

interface LineHost {
  readonly mishaps: Mishaps;
  readonly lines: Set<Line>;
  now(): number;
}

function takeFrom<T>(orders: Map<number, T>, id: number) {
  const order = orders.get(id);
  orders.delete(id);
  return order;
}

export const GENERAL_FAILURE = 2;
let linesOpened = 0;

/** One client's connection: frames in, messages out. */
export abstract class Line {
  /** A request bears that of the last message which its sender had read. */
  protected key = 1 + ((linesOpened++ * 37 + 90) % 127);
  private cutAtNextMessage: 'after' | 'inside' | undefined;

  constructor(
    private readonly host: LineHost,
    readonly wire: Wire,
  ) {
    host.lines.add(this);
  }

  /** @param forcedCode the console wants this code instead of the true answer */
  protected abstract serve(request: Received, forcedCode: number | undefined): void;

  /** Once a second. */
  abstract tick(): void;

  get isOpen() {
    return this.host.lines.has(this);
  }

  receive(frame: Uint8Array) {
    const { delay } = this.host.mishaps;
    if (delay > 0) setTimeout(() => this.handle(frame), delay).unref();
    else this.handle(frame);
  }

  /** The wire has gone. */
  onClosed() {
    this.host.lines.delete(this);
  }

  cut(unfinished?: Uint8Array) {
    this.onClosed();
    this.wire.cut(unfinished);
  }

  /** Ahead of what is untold: whoever asks with the new key has heard it. */
  changeKey() {
    this.key = 1 + (this.key % 127);
  }

  encode(message: Message, body: object, count = UNASKED) {
    const { habits } = this.host.mishaps;
    const values = habits.reduce((worded, habit) => WORDINGS[habit]?.(worded, message) ?? worded, body as Values);
    return this.encodeRaw(message.id, (to) => writeServerBody(to, message, values), count);
  }

  encodeRaw(id: number, writeBody: WriteBody, count = UNASKED) {
    const header = { id, count: this.hasHabit('uncounted') ? UNASKED : count, time: this.host.now(), key: this.key };
    return encodeServerMessage(header, writeBody);
  }

  send(message: Uint8Array) {
    if (!this.isOpen) return;
    if (this.cutAtNextMessage) this.cut(this.cutAtNextMessage === 'inside' ? message : undefined);
    else this.wire.send(message);
  }

  protected hasHabit(habit: Habit) {
    return this.host.mishaps.has(habit);
  }

  /** A reply that is only its code. */
  protected refuse({ header }: Received, code = GENERAL_FAILURE) {
    this.send(this.encodeRaw(header.id, (to) => to.writeInt(code), header.count));
  }

  /** The answer to a request whose serving has thrown. */
  protected fail(request: Received) {
    this.refuse(request);
  }

  private handle(frame: Uint8Array) {
    if (!this.isOpen) return;
    let request: Received;
    try {
      request = decodeRequestFrame(frame);
    } catch {
      return this.cut();
    }
    const { cuts, codes, losses, failures } = this.host.mishaps;
    if (losses.delete(request.header.id)) return;
    const cut = takeFrom(cuts, request.header.id);
    if (cut === 'before') return this.cut();
    this.cutAtNextMessage ??= cut;
    if (failures.delete(request.header.id)) return this.fail(request);
    try {
      this.serve(request, takeFrom(codes, request.header.id));
    } catch (error) {
      logError(error, `Request ${request.header.id}`);
      this.fail(request);
    }
  }
}
