import { expect, test } from 'vitest';
import { BufferReader, BufferWriter } from './buffer';
import { type Field, jsonList, jsonOrNothing, jsonPartial } from './fields';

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
