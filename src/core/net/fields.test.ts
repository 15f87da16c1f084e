/*
 * Puts JSON text on the wire as a string and reads it back through the JSON fields, to pin down
 * how null, blank and left-out values arrive.
 */
import { expect, test } from 'vitest';
import { BufferReader, BufferWriter } from './buffer';
import { type Field, json, jsonList, jsonOrNothing, jsonPartial } from './fields';

function readFrom<T>(text: string, field: Field<T>) {
  const writer = new BufferWriter();
  writer.writeString(text);
  const bytes = new Uint8Array(writer.length);
  writer.copyTo(bytes, 0);
  return field.read(new BufferReader(bytes));
}

test.each(['', ' ', 'null'])(
  'a document written as "%s" is missing: a list is empty then, and so is a record',
  (text) => {
    expect([jsonOrNothing(), jsonList(), jsonPartial()].map((field) => readFrom(text, field))).toEqual([
      undefined,
      [],
      {},
    ]);
  },
);

interface Board {
  ranks: (number | null)[];
  task: { open: number[] };
  bonus?: number[];
}

test.each(['{"ranks":[],"task":{"open":[]}}', '{"ranks": null,"task":{"open":null},"bonus":null}', '{"task":{}}'])(
  'a server may write the empty lists of a record as %s',
  (text) => {
    const board = readFrom(text, json<Board>({ ranks: [], task: { open: [] } }));
    // `toStrictEqual` also fails on a `bonus` key that holds undefined, so its null must take the
    // key away, while the named lists are filled in.
    expect(board).toStrictEqual({ ranks: [], task: { open: [] } });
  },
);

// Null becomes undefined only outside arrays; within one, that would leave a hole at index 0.
test('an entry of a list that is null keeps its place', () => {
  const { ranks } = readFrom('{"ranks":[null,7]}', json<Board>({ ranks: [], task: { open: [] } }));
  expect(ranks).toEqual([null, 7]);
});
