import { existsSync, mkdirSync, readdirSync, readFileSync, renameSync, rmSync, statSync, writeFileSync } from 'node:fs';
import { uptime } from 'node:os';
import { join } from 'node:path';

/** The JSON text of each slice, by its name. */
export type Document = Readonly<Record<string, string>>;

export interface Store {
  read(name: string): Document;
  /** Saves all of the documents or, after a crash, none. */
  write(documents: ReadonlyMap<string, Document>): void;
}

export class FolderInUse extends Error {}

export function memoryStore(): Store {
  const saved = new Map<string, Document>();
  return {
    read: (name) => saved.get(name) ?? {},
    write(documents) {
      for (const [name, document] of documents) saved.set(name, document);
    },
  };
}

/** One line for each slice. */
function textOf(document: Document) {
  const lines = Object.entries(document).map(([name, json]) => `${JSON.stringify(name)}: ${json}`);
  return `{\n${lines.join(',\n')}\n}\n`;
}

function documentOf(text: string): Document {
  const slices = Object.entries(JSON.parse(text) as Record<string, unknown>);
  return Object.fromEntries(slices.map(([name, slice]) => [name, JSON.stringify(slice)]));
}

/** A reader finds the old file or the new one, never half of either. */
function replaceFile(path: string, text: string) {
  writeFileSync(`${path}.new`, text, { flush: true, mode: 0o600 });
  renameSync(`${path}.new`, path);
}

/** Whether another process of this machine has that id. It may belong to somebody else, whom we may not signal. */
function isRunning(pid: number) {
  try {
    return process.kill(pid, 0);
  } catch (error) {
    return (error as NodeJS.ErrnoException).code === 'EPERM';
  }
}

const LOCK = /^(\d+)\.lock$/;

/**
 * Keeps all other servers out of the folder, since each would overwrite what the others have saved. Every server has a
 * lock of its own and looks for others only then, so that of two that start together none overlooks the other.
 * @returns lets go of the folder
 */
export function lockFolder(folder: string): () => void {
  mkdirSync(folder, { recursive: true });
  const own = `${process.pid}.lock`;
  const release = () => rmSync(join(folder, own), { force: true });
  writeFileSync(join(folder, own), '');
  const bootTime = Date.now() - uptime() * 1000;
  for (const name of readdirSync(folder)) {
    const [, pid] = LOCK.exec(name) ?? [];
    if (!pid || name === own) continue;
    const lock = join(folder, name);
    // A killed server leaves its lock behind, and after a restart of the machine its id may be another's.
    const since = statSync(lock, { throwIfNoEntry: false })?.mtimeMs ?? 0;
    if (since < bootTime || !isRunning(Number(pid))) {
      rmSync(lock, { force: true });
      continue;
    }
    release();
    throw new FolderInUse(`The saves in ${folder} are in use by another server, process ${pid}`);
  }
  return release;
}

/** One JSON file for each document. A change of several goes through a journal, which a restart plays again. */
export function diskStore(folder: string): Store {
  const cache = new Map<string, Document>();
  const pathOf = (name: string) => join(folder, `${name}.json`);
  const journal = join(folder, 'journal');

  function writeFiles(texts: [name: string, text: string][]) {
    for (const [name, text] of texts) replaceFile(pathOf(name), text);
  }

  function finishJournal() {
    if (!existsSync(journal)) return;
    writeFiles(JSON.parse(readFileSync(journal, 'utf8')));
    rmSync(journal);
  }

  mkdirSync(folder, { recursive: true });
  return {
    read(name) {
      let document = cache.get(name);
      if (!document) {
        finishJournal();
        document = existsSync(pathOf(name)) ? documentOf(readFileSync(pathOf(name), 'utf8')) : {};
        cache.set(name, document);
      }
      return document;
    },
    write(documents) {
      const texts = [...documents].map(([name, document]): [string, string] => [name, textOf(document)]);
      // Should the disk fail now, the next reader must see what it really holds.
      for (const name of documents.keys()) cache.delete(name);
      finishJournal();
      if (texts.length > 1) {
        replaceFile(journal, JSON.stringify(texts));
        finishJournal();
      } else {
        writeFiles(texts);
      }
      for (const [name, document] of documents) cache.set(name, document);
    },
  };
}
