import { cpSync, existsSync } from 'node:fs';
import { readdir, stat } from 'node:fs/promises';
import { basename, dirname, join } from 'node:path';
import { make, outputPaths } from './pipeline/make';
import { MOST_WORKERS } from './pipeline/workers';

const PAGE_SUFFIX = /(?<=\.(atlas|ani))\.\d+(\.(webp|json))?$/;

/** The output that a file belongs to: itself, unless it is a page of an atlas or an animation, such as "x.ani.1". */
export const outputOf = (path: string) => path.replace(PAGE_SUFFIX, '');

const madeEntries = new Map<string, string>();

async function entryOf(path: string): Promise<string | undefined> {
  const known = madeEntries.get(path);
  const entry = known && existsSync(known) ? known : await make(path);
  if (entry) madeEntries.set(path, entry);
  return entry;
}

/** The file on disk for a resource path such as "res/atlas/word.atlas", made when it is missing. */
export async function artFile(path: string): Promise<string | undefined> {
  const entry = await entryOf(outputOf(path));
  const file = entry && join(entry, basename(path));
  return file && existsSync(file) ? file : undefined;
}

/** Makes these outputs (all of them unless told) and returns the bytes of each: with all its pages, or of the one named. */
export async function makeArt(paths = outputPaths()): Promise<Map<string, number>> {
  const sizes = new Map<string, number>();
  const queue = paths.values();
  // A few at a time keep every core busy without holding all drawings in memory.
  const lanes = Array.from({ length: 2 * MOST_WORKERS }, async () => {
    for (const path of queue) {
      const entry = await entryOf(outputOf(path));
      if (!entry) continue;
      const names = (await readdir(entry)).filter((name) => name.startsWith(basename(path)));
      const files = await Promise.all(names.map((name) => stat(join(entry, name))));
      sizes.set(
        path,
        files.reduce((sum, file) => sum + file.size, 0),
      );
    }
  });
  await Promise.all(lanes);
  return sizes;
}

/** Writes every output below `folder`, under its resource path. */
export async function writeAllArt(folder: string): Promise<void> {
  await makeArt();
  // Thousands of small files: waiting for each would take several times as long.
  for (const [path, entry] of madeEntries) cpSync(entry, join(folder, dirname(path)), { recursive: true });
}
