import type { res } from './res';

/**
 * The record type of each table, by file name. The feature that reads a table adds it from its own `tables.ts`:
 * `declare module '@/core/tables' { interface Tables { task: TaskRow } }`
 */
export interface Tables {}

export type TablePath = (typeof res.Json)[keyof typeof res.Json];
type NameOf<Path> = Path extends `res/json/${infer Name}.json` ? Name : never;
export type TableName = NameOf<TablePath>;
export type RowNamed<Name> = Name extends keyof Tables ? Tables[Name] : Record<string, unknown>;
export type Row<Path extends TablePath> = Readonly<RowNamed<NameOf<Path>>>;

/** Rewards or costs as tables hold them: three parallel lists. A slot of type 0 is empty; a currency has id -1. */
export interface RewardSlots {
  rewardtype: number[];
  rewardid: number[];
  rewardnum: number[];
}

type Key = number | string;

interface LoadedTable {
  /** As it was handed over. */
  source: string | readonly unknown[];
  /** JSON text until the table is first read: most tables are not needed in most sessions. */
  content: string | readonly unknown[];
  indexes: Map<PropertyKey, Map<string, unknown>>;
}

const loaded = new Map<string, LoadedTable>();

/** Hands over one table, as its JSON text or parsed. The same text again changes nothing, and is not read anew. */
export function setTable(path: string, content: string | readonly unknown[]) {
  if (loaded.get(path)?.source !== content) loaded.set(path, { source: content, content, indexes: new Map() });
}

/** Hands over the merged file. */
export function setMergedTables(mergeJson: Record<string, string>) {
  for (const [path, text] of Object.entries(mergeJson)) setTable(path, text);
}

/** A whole table; nothing when it is not loaded. */
export function getJsonRes<Path extends TablePath>(path: Path): readonly Row<Path>[] | undefined {
  const table = loaded.get(path);
  if (typeof table?.content === 'string') table.content = JSON.parse(table.content) as unknown[];
  return table?.content as readonly Row<Path>[] | undefined;
}

/** A whole table for those to whom a missing one is an empty one. */
export function tableRows<Path extends TablePath>(path: Path): readonly Row<Path>[] {
  return getJsonRes(path) ?? [];
}

/** The first record of any list whose field has the value; the number 5 equals the text "5". */
export function getDataById<T>(list: readonly T[] | undefined, field: keyof T, value: Key): T | null {
  const wanted = String(value);
  return list?.find((record) => String(record[field]) === wanted) ?? null;
}

/** `getDataById` on a table, in constant time. */
export function getJsonDataById<Path extends TablePath>(
  path: Path,
  field: keyof Row<Path>,
  value: Key,
): Row<Path> | null {
  const table = loaded.get(path);
  if (!table) return null;
  let index = table.indexes.get(field);
  if (!index) {
    // Filled back to front, so that the first of two equal keys stays.
    index = new Map(
      tableRows(path)
        .map((row) => [String(row[field]), row] as const)
        .reverse(),
    );
    table.indexes.set(field, index);
  }
  return (index.get(String(value)) as Row<Path> | undefined) ?? null;
}
