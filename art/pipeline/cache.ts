import { createHash, randomUUID } from 'node:crypto';
import { existsSync, statSync, utimesSync } from 'node:fs';
import { mkdir, readdir, rename, rm, writeFile } from 'node:fs/promises';
import { join, resolve } from 'node:path';

// The cache holds folders named after everything that went into them, so nothing in it is ever out of date.

const DAY_MS = 24 * 3600 * 1000;
const KEPT_UNUSED_MS = 7 * DAY_MS;

const cacheFolder = () => resolve(process.env.ART_CACHE ?? '.cache/art');

/** The time since an entry was last used; nothing when it does not exist. */
function ageOf(entry: string): number | undefined {
  const stats = statSync(entry, { throwIfNoEntry: false });
  return stats && Date.now() - stats.mtimeMs;
}

/** The entry that belongs to these inputs, whether it exists yet or not. */
export function entryFor(...inputs: unknown[]): string {
  const hash = createHash('sha1').update(JSON.stringify(inputs)).digest('hex');
  return join(cacheFolder(), hash.slice(0, 2), hash.slice(2, 24));
}

/** Asking counts as a use, which keeps the entry from being pruned. */
export function isCached(entry: string): boolean {
  const age = ageOf(entry);
  if (age === undefined) return false;
  if (age > DAY_MS) utimesSync(entry, new Date(), new Date());
  return true;
}

export type Files = Record<string, Uint8Array | string>;

/** An entry appears whole or not at all, so that any number of processes can share the cache. */
export async function store(entry: string, files: Files): Promise<string> {
  const draft = `${entry}.${randomUUID()}`;
  await mkdir(draft, { recursive: true });
  try {
    for (const [name, content] of Object.entries(files)) await writeFile(join(draft, name), content);
    await rename(draft, entry);
  } catch (error) {
    await rm(draft, { recursive: true, force: true });
    const anotherWasQuicker = existsSync(entry);
    if (!anotherWasQuicker) throw error;
  }
  return entry;
}

/** Deletes the entries that nobody has used for a week. */
export async function prune(): Promise<void> {
  const namesIn = (folder: string) => readdir(folder).catch(() => []);
  // The folder may be the user's own choice, so nothing is touched that does not look like an entry.
  for (const shelf of (await namesIn(cacheFolder())).filter((name) => /^[\da-f]{2}$/.test(name))) {
    for (const name of await namesIn(join(cacheFolder(), shelf))) {
      const entry = join(cacheFolder(), shelf, name);
      if (!/^[\da-f]{22}/.test(name) || (ageOf(entry) ?? 0) < KEPT_UNUSED_MS) continue;
      // Renamed first, so that it vanishes whole. That fails when another process has been quicker.
      const doomed = `${entry}.${randomUUID()}`;
      await rename(entry, doomed).catch(() => {});
      await rm(doomed, { recursive: true, force: true });
    }
  }
}
