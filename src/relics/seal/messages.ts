import { updateList } from '@/core/messages';
import { Command, command, documentIn, int32, json, jsonList } from '@/core/net';
import type { Field } from '@/core/net/fields';
import type { Reward } from '@/core/rewards';

export interface Book {
  id: number;
  level: number;
  exp: number;
  /** The affix in each slot. Whatever is no affix's id stands for an empty one. */
  content: number[];
}

export type Books = Readonly<Record<number, Book>>;

export const REPAIR = { once: 0, all: 1 } as const;
/** In the place of a book: the affixes of all of them. */
export const EVERY_BOOK = -1;

const sent = json<Record<number, Omit<Book, 'content'> & { content?: string }>>();

const mapValues = <From, To>(map: Readonly<Record<number, From>>, change: (value: From) => To) =>
  Object.fromEntries(Object.entries(map).map(([id, value]) => [id, change(value)]));

/** On the wire each book's `content` is a JSON text within the JSON. */
const books: Field<Books> = {
  read: (from) => mapValues(sent.read(from), (book) => ({ ...book, content: documentIn(book.content, []) })),
  write: (to, all) =>
    sent.write(
      to,
      mapValues(all, (book) => ({ ...book, content: JSON.stringify(book.content) })),
    ),
};

const activated = jsonList<number>();
const affixes = jsonList<number>();

export const CMD_SEAL_INFO = command(Command.CMD_SEAL_INFO, {
  isQuestion: true,
  outcomes: { done: [1, { books, activated }], failed: 2, levelTooLow: 3 },
});

export const CMD_SEAL_UPGRADE = command(Command.CMD_SEAL_UPGRADE, {
  request: { book: int32, mode: int32 },
  outcomes: { done: [1, { books }], failed: 2, levelTooLow: 3, limit: 4, noItems: 5 },
});

/** One seal after the other. */
export const CMD_SEAL_ACTIVATE = command(Command.CMD_SEAL_ACTIVATE, {
  request: { seal: int32 },
  outcomes: { done: [1, { books, activated }], failed: 2, levelTooLow: 3, activeAlready: 4, notYet: 5 },
});

export const CMD_AFFIX_BAG = command(Command.CMD_AFFIX_BAG, {
  isQuestion: true,
  request: { book: int32 },
  outcomes: { done: [1, { affixes }], failed: 2, levelTooLow: 3 },
});

/** `index` is a place in the list last sent. */
export const CMD_AFFIX_WRITE = command(Command.CMD_AFFIX_WRITE, {
  request: { book: int32, slot: int32, index: int32 },
  outcomes: { done: [1, { books }], failed: 2, levelTooLow: 3, locked: 4, noItems: 5, wrongBook: 6 },
});

export const CMD_AFFIX_DECOMPOSE = command(Command.CMD_AFFIX_DECOMPOSE, {
  request: { index: int32 },
  outcomes: {
    done: [1, { rewards: jsonList<Reward>(), updates: updateList, affixes }],
    failed: 2,
    levelTooLow: 3,
    locked: 4,
    noItems: 5,
  },
});
