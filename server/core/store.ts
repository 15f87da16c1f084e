import { existsSync, mkdirSync, readdirSync, readFileSync, renameSync, rmSync, writeFileSync } from 'node:fs';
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

/** Keeps to itself what it is given to write, until `save` writes all of it at once. */
export function gatheringStore(store: Store): Store & { save(): void } {
  const gathered = new Map<string, Document>();
  return {
    read: (name) => gathered.get(name) ?? store.read(name),
    write(documents) {
      for (const [name, document] of documents) gathered.set(name, document);
    },
    save() {
      if (gathered.size > 0) store.write(gathered);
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

const TRIES_ON_WINDOWS = 100;
const RETRY_MS = 10;
/** Files for which a whole wait was in vain. None is waited for again until it gives way: each save would hold up the server. */
const held = new Set<string>();

/** Windows replaces and deletes no file that is being read, as virus scanners and search do after every save. */
function onceUnread(path: string, change: () => void) {
  for (let tries = process.platform === 'win32' && !held.has(path) ? TRIES_ON_WINDOWS : 1; ; tries--) {
    try {
      change();
      held.delete(path);
      return;
    } catch (error) {
      if (tries === 1) {
        if (process.platform === 'win32') held.add(path);
        throw error;
      }
      Atomics.wait(new Int32Array(new SharedArrayBuffer(4)), 0, 0, RETRY_MS);
    }
  }
}

/** A reader finds the old file or the new one, never half of either. */
function replaceFile(path: string, text: string) {
  writeFileSync(`${path}.new`, text, { flush: true, mode: 0o600 });
  onceUnread(path, () => renameSync(`${path}.new`, path));
}

/** Whether a process of this machine has that id. It may belong to somebody else, whom we may not signal. */
function isRunning(pid: number) {
  try {
    return process.kill(pid, 0);
  } catch (error) {
    return (error as NodeJS.ErrnoException).code === 'EPERM';
  }
}

/**
 * Linux tells when a process began, and so a killed server from a later process that was given its id. In a container a
 * killed one may also stay listed, as a zombie.
 */
function lockName(pid: number) {
  let status = '';
  try {
    status = readFileSync(`/proc/${pid}/stat`, 'latin1');
  } catch {
    // Other systems have no such file.
  }
  const fields = status.slice(status.lastIndexOf(')')).split(' ');
  const began = fields[1] === 'Z' ? 'killed' : (fields[20] ?? '');
  return `${pid}-${began}.lock`;
}

/**
 * Keeps all other servers out of the folder, since each would overwrite what the others have saved. Every server has a
 * lock of its own and looks for others only then, so that of two that start together none overlooks the other.
 * @returns lets go of the folder
 */
export function lockFolder(folder: string): () => void {
  mkdirSync(folder, { recursive: true });
  const own = lockName(process.pid);
  const release = () => rmSync(join(folder, own), { force: true });
  writeFileSync(join(folder, own), '');
  for (const name of readdirSync(folder)) {
    if (!name.endsWith('.lock') || name === own) continue;
    const pid = Number.parseInt(name, 10);
    if (isRunning(pid) && name === lockName(pid)) {
      release();
      throw new FolderInUse(
        `Process ${pid} uses the saves in ${folder} (if it is no game server, delete ${name} there)`,
      );
    }
    // A killed server leaves its lock behind.
    rmSync(join(folder, name), { force: true });
  }
  return release;
}

/**
 * One JSON file for each document. A change of several goes through a journal, which a restart plays again. What belongs in
 * a file that another program keeps open stays there until it can be written, so that only that file is late.
 */
export function diskStore(folder: string): Store {
  const cache = new Map<string, Document>();
  const pathOf = (name: string) => join(folder, `${name}.json`);
  const journal = join(folder, 'journal');

  function isWritten(name: string, text: string) {
    try {
      replaceFile(pathOf(name), text);
      return true;
    } catch (error) {
      if (held.has(pathOf(name))) return false;
      throw error;
    }
  }

  /** Returns what has to wait. */
  function finishJournal(): Map<string, string> {
    if (!existsSync(journal)) return new Map();
    const texts: [name: string, text: string][] = JSON.parse(readFileSync(journal, 'utf8'));
    const late = texts.filter(([name, text]) => !isWritten(name, text));
    if (late.length === 0) onceUnread(journal, () => rmSync(journal));
    else if (late.length < texts.length) replaceFile(journal, JSON.stringify(late));
    return new Map(late);
  }

  mkdirSync(folder, { recursive: true });
  return {
    read(name) {
      let document = cache.get(name);
      if (!document) {
        const late = finishJournal().get(name);
        const text = late ?? (existsSync(pathOf(name)) ? readFileSync(pathOf(name), 'utf8') : '{}');
        document = documentOf(text);
        cache.set(name, document);
      }
      return document;
    },
    write(documents) {
      const texts = [...documents].map(([name, document]): [string, string] => [name, textOf(document)]);
      // Should the disk fail now, the next reader must see what it really holds.
      for (const name of documents.keys()) cache.delete(name);
      const late = finishJournal();
      const isDone = texts.length < 2 && late.size === 0 && texts.every(([name, text]) => isWritten(name, text));
      if (!isDone) {
        replaceFile(journal, JSON.stringify([...new Map([...late, ...texts])]));
        finishJournal();
      }
      for (const [name, document] of documents) cache.set(name, document);
    },
  };
}
