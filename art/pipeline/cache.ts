import { createHash, randomUUID } from 'node:crypto';
import { existsSync } from 'node:fs';
import { mkdir, rename, rm, writeFile } from 'node:fs/promises';
import { join, resolve } from 'node:path';

// The cache holds folders named after everything that went into them, so nothing in it is ever out of date.

/** The entry that belongs to these inputs, whether it exists yet or not. */
export function entryFor(...inputs: unknown[]): string {
  const hash = createHash('sha1').update(JSON.stringify(inputs)).digest('hex');
  return resolve(process.env.ART_CACHE ?? '.cache/art', hash.slice(0, 2), hash.slice(2, 24));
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
