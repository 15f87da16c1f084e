import type { BufferReader, BufferWriter } from './buffer';

export interface Field<T> {
  read(reader: BufferReader): T;
  write(writer: BufferWriter, value: T): void;
  /** Servers may leave out a document with nothing in it. */
  readonly mayBeMissing?: boolean;
  /** What the client does with every such value that arrives: once, before anybody hears of the message. */
  onArrival?(value: NonNullable<T>): void;
}

export const int32: Field<number> = { read: (from) => from.readInt(), write: (to, value) => to.writeInt(value) };
export const int64: Field<number> = { read: (from) => from.readLong(), write: (to, value) => to.writeLong(value) };
export const bool: Field<boolean> = { read: (from) => from.readBool(), write: (to, value) => to.writeBool(value) };
export const string: Field<string> = { read: (from) => from.readString(), write: (to, value) => to.writeString(value) };

/** An int64 that has to be sent back unchanged, even beyond what a number holds. */
export const exactInt64: Field<bigint> = {
  read: (from) => from.readExactLong(),
  write: (to, value) => to.writeLong(value),
};

type ListNames<T> = { [Name in keyof T]-?: T[Name] extends readonly unknown[] ? Name : never }[keyof T];

/** Names the lists of a record that are always there, and may name those of the records in it. */
export type ListsOf<T> = { readonly [Name in ListNames<T>]: [] } & {
  readonly [Name in keyof T]?: NonNullable<T[Name]> extends readonly unknown[] ? [] : ListsOf<NonNullable<T[Name]>>;
};

/** Within an entry of a list no list can be named, so its type must say that it may be missing. */
export type MayLackLists<Entry> = {
  [Name in keyof Entry]: Entry[Name] extends readonly unknown[] ? undefined : Entry[Name];
};
type EntriesMayLackLists<T> = {
  [Name in keyof T]: T[Name] extends readonly (infer Entry extends object)[] ? readonly MayLackLists<Entry>[] : T[Name];
};

type AnyLists = { readonly [name: string]: [] | AnyLists | undefined };

function addMissing(document: unknown, lists: AnyLists) {
  if (typeof document !== 'object' || document === null) return;
  const record = document as Record<string, unknown>;
  for (const name in lists) {
    const inner = lists[name];
    if (Array.isArray(inner)) record[name] ??= [];
    else if (inner) addMissing(record[name], inner);
  }
}

function withoutNull(this: unknown, _name: string, value: unknown) {
  return value === null && !Array.isArray(this) ? undefined : value;
}

/**
 * Reads a JSON document from a server. For an empty list some write `null` or leave it out: it is empty where `lists`
 * names it. Any other member that is `null` counts as missing.
 */
export function parseDocument<T>(text: string, lists?: ListsOf<T>): T {
  // A reviver makes reading several times as slow.
  const document = text.includes('null') ? JSON.parse(text, withoutNull) : JSON.parse(text);
  if (lists) addMissing(document, lists as AnyLists);
  return document;
}

/** A document within a text, or `blank`: where a server has nothing yet, the text may be missing, empty or `null`. */
export function documentIn<T>(text: string | undefined, blank: T): T {
  try {
    return parseDocument<T | undefined>(text ?? '') || blank;
  } catch {
    return blank;
  }
}

/** A JSON document in a string. */
export function json<T extends EntriesMayLackLists<T>>(
  ...[lists]: T extends readonly unknown[] ? [] : [ListNames<T>] extends [never] ? [ListsOf<T>?] : [ListsOf<T>]
): Field<T> {
  return {
    read: (from) => parseDocument(from.readString(), lists as ListsOf<T> | undefined),
    write: (to, value) => to.writeString(JSON.stringify(value)),
  };
}

/** A JSON document that may be missing: some servers leave its string blank then, others write `null`. */
export function jsonOrNothing<T>(): Field<T | undefined> {
  return {
    read(from) {
      const text = from.readString();
      return text.trim() === '' ? undefined : (parseDocument<T | null>(text) ?? undefined);
    },
    write: (to, value) => to.writeString(value === undefined ? '' : JSON.stringify(value)),
  };
}

/** A JSON list. */
export function jsonList<Entry extends MayLackLists<Entry>>(): Field<Entry[]> {
  const { read, write } = jsonOrNothing<Entry[]>();
  return { read: (from) => read(from) ?? [], write, mayBeMissing: true };
}

/** A JSON record that may lack any of its members, or all. */
export function jsonPartial<Members>(): Field<Partial<Members>> {
  const { read, write } = jsonOrNothing<Partial<Members>>();
  return { read: (from) => read(from) ?? {}, write, mayBeMissing: true };
}

/** A field that may be missing at the end of the body. In a request it reads as zero instead: frames are padded. */
export function tail<T>(field: Field<T>): Field<T | undefined> {
  return {
    ...field,
    read: (from) => (from.left > 0 ? field.read(from) : undefined),
    write(to, value) {
      if (value !== undefined) field.write(to, value);
    },
  };
}

/** An int32 count, then that many fields. */
export function repeated<T>(field: Field<T>): Field<T[]> {
  return {
    read(from) {
      const values: T[] = [];
      for (let left = from.readInt(); left > 0; left--) values.push(field.read(from));
      return values;
    },
    write(to, values) {
      to.writeInt(values.length);
      for (const value of values) field.write(to, value);
    },
  };
}

/** The fields of a body by name, in wire order. */
export type Fields = { readonly [name: string]: Field<unknown> | Cases<string, FieldsByNumber> };
export type FieldsByNumber = { readonly [value: number]: Fields };

export interface Cases<On extends string, C extends FieldsByNumber> {
  readonly on: On;
  readonly cases: C;
}

/**
 * Fields that depend on the value of the field `on`: `{ rest: by('op', { 0: {}, 1: { skill: int32 } }) }` gives
 * `{ op: 0 } | { op: 1, skill: number }`. When no earlier field has that name, it is an int32 that stands right here.
 */
export function by<const On extends string, const C extends FieldsByNumber>(on: On, cases: C): Cases<On, C> {
  return { on, cases };
}

type ValueOf<F> = F extends Field<infer T> ? T : never;
type PlainNames<F> = { [K in keyof F]: F[K] extends Field<unknown> ? K : never }[keyof F];
type OptionalNames<F> = { [K in PlainNames<F>]: undefined extends ValueOf<F[K]> ? K : never }[PlainNames<F>];
type Plain<F> = { [K in Exclude<PlainNames<F>, OptionalNames<F>>]: ValueOf<F[K]> } & {
  [K in OptionalNames<F>]?: ValueOf<F[K]>;
};
export type AsNumber<K> = K extends `${infer N extends number}` ? N : K extends number ? K : never;
type Dependent<F> = {
  [K in keyof F]: F[K] extends Cases<infer On, infer C>
    ? { [N in keyof C]: { [P in On]: AsNumber<N> } & Body<C[N]> }[keyof C]
    : never;
}[keyof F];
export type Flat<T> = T extends unknown ? { [K in keyof T]: T[K] } : never;

/** The values that a list of fields carries. */
export type Body<F> = Flat<[Dependent<F>] extends [never] ? Plain<F> : Plain<F> & Dependent<F>>;

export type Values = Record<string, unknown>;

export function readFields(from: BufferReader, fields: Fields | undefined, values: Values = {}): Values {
  for (const name in fields) {
    const field = fields[name] as Fields[string];
    if ('read' in field) {
      values[name] = field.read(from);
    } else {
      values[field.on] ??= from.readInt();
      readFields(from, field.cases[Number(values[field.on])], values);
    }
  }
  return values;
}

export function writeFields(to: BufferWriter, fields: Fields | undefined, values: Values, written: string[] = []) {
  for (const name in fields) {
    const field = fields[name] as Fields[string];
    if ('write' in field) {
      field.write(to, values[name]);
      written.push(name);
    } else {
      if (!written.includes(field.on)) to.writeInt(values[field.on] as number);
      written.push(field.on);
      writeFields(to, field.cases[Number(values[field.on])], values, written);
    }
  }
}

/** Several fields as one, for a record that is `repeated`. */
export function group<const F extends Fields>(fields: F): Field<Body<F>> {
  return {
    read: (from) => readFields(from, fields) as Body<F>,
    write: (to, values) => writeFields(to, fields, values as Values),
  };
}

/** The fields that a body with these values has; without values, all that it can have. */
export function fieldsIn(fields: Fields | undefined, values?: Values): [name: string, field: Field<unknown>][] {
  return Object.entries(fields ?? {}).flatMap(([name, field]): [string, Field<unknown>][] => {
    if ('read' in field) return [[name, field]];
    const cases = values ? [field.cases[Number(values[field.on])]] : Object.values(field.cases);
    return cases.flatMap((inner) => fieldsIn(inner, values));
  });
}
