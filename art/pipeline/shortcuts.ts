import { existsSync, readdirSync, readFileSync, statSync } from 'node:fs';
import { basename, dirname, join, relative } from 'node:path';
import { entryFor, isCached, store } from './cache';

// An entry is named after its drawings, so finding it means writing out all their SVG: seconds at every start of a
// game. While no source of the art has changed, a shortcut remembers where that has led.

const TARGET_FILE = 'target';
const IMPORT = /^(?:import|export) (?!type )(?:[^;'=]*? from )?'([.@][^'?]*)(?:\?raw)?'/gm;

/** The code in these folders with all that it imports, by file. */
export function sourcesOf(folders: string[]): Map<string, string> {
  const files = new Set(
    folders.flatMap((folder) =>
      readdirSync(folder, { recursive: true, encoding: 'utf8' })
        .filter((name) => /(?<!\.test)\.ts$/.test(name))
        .map((name) => join(folder, name))
        .sort(),
    ),
  );
  const sources = new Map<string, string>();
  for (const file of files) {
    const code = readFileSync(file, 'utf8');
    sources.set(file, code);
    for (const [, name = ''] of code.matchAll(IMPORT)) {
      const path = name.startsWith('@/') ? join('src', name.slice(2)) : join(dirname(file), name);
      const found = [`${path}.ts`, join(path, 'index.ts')].find(existsSync);
      if (found) files.add(found);
    }
  }
  return sources;
}

/** Null when a file is newer than this process, which may then be running other code than is on the disk. */
function stampOfSources(): string | null {
  const sources = sourcesOf(['art', 'data']).set('package-lock.json', readFileSync('package-lock.json', 'utf8'));
  const isRunning = [...sources.keys()].every((file) => statSync(file).mtimeMs < performance.timeOrigin);
  return isRunning ? basename(entryFor([...sources])) : null;
}

let stamp: string | null | undefined;

/** The entry of a drawn output, by its shortcut if there is one. */
export async function byShortcut(path: string, make: () => Promise<string>): Promise<string> {
  if (stamp === undefined) stamp = stampOfSources();
  if (stamp === null) return make();
  const shortcut = entryFor(stamp, path);
  const known = isCached(shortcut) && join(shortcut, readFileSync(join(shortcut, TARGET_FILE), 'utf8'));
  if (known && isCached(known)) return known;
  const entry = await make();
  if (!known) await store(shortcut, { [TARGET_FILE]: relative(shortcut, entry) });
  return entry;
}
