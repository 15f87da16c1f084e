import { json_mergeJson } from '@/core/res';
import { setMergedTables } from '@/core/tables';
import type { TableWriters } from './writer';

const sources = import.meta.glob<{ tables?: TableWriters }>(['./*/*.ts', '!./*/*.test.ts'], {
  eager: true,
});

let texts: Record<string, string> | undefined;

function writeTables(): Record<string, string> {
  const written: Record<string, string> = {};
  for (const [file, { tables = {} }] of Object.entries(sources)) {
    for (const [name, rows] of Object.entries(tables)) {
      const path = `res/json/${name}.json`;
      if (path in written) throw new Error(`${file} writes ${path}, which another file writes too`);
      written[path] = JSON.stringify(rows());
    }
  }
  return written;
}

function tableTexts() {
  texts ??= writeTables();
  return texts;
}

/** The text of every table file by its resource path, the merged file included. */
export function tableFiles(): Map<string, string> {
  return new Map([...Object.entries(tableTexts()), [json_mergeJson, JSON.stringify(tableTexts())]]);
}

/** Fills the table access where no loading screen does: in the server and in tests. */
export function installTables() {
  setMergedTables(tableTexts());
}
