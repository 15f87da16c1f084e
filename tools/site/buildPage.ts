import { createHash, randomUUID } from 'node:crypto';
import { existsSync, mkdirSync, readdirSync, renameSync, rmSync, statSync, writeFileSync } from 'node:fs';
import { dirname, join, resolve } from 'node:path';
import { leanPixi } from './leanPixi';

export const GAME_PAGE = 'index.html';

/** A game that is still running may be serving an earlier build. */
const KEPT_BUILDS = 10;

const SCRIPT_PAGE = `<!doctype html><meta charset="utf-8"><link rel="icon" href="data:,">
<body style="margin:0"><script type="module" src="page.js"></script>`;

/** Changes whenever the build could come out differently. */
function fingerprint(entry: string): string {
  const folders = entry === GAME_PAGE ? ['src', 'tools/site'] : ['src', 'server', 'tools', 'journeys'];
  const sources = folders.flatMap((folder) =>
    readdirSync(folder, { recursive: true, encoding: 'utf8' }).map((file) => join(folder, file)),
  );
  const configuration = readdirSync('.').filter((file) => /^\.env|\.(html|json|ts)$/.test(file));
  const files = [...sources, ...configuration].map((file) => [file, statSync(file).mtimeMs]);
  const settings = Object.entries(process.env).filter(([name]) => name.startsWith('VITE_'));
  return createHash('sha1')
    .update(JSON.stringify([files, settings]))
    .digest('hex')
    .slice(0, 12);
}

async function build(entry: string, outDir: string) {
  const vite = await import('vite');
  const isScript = entry.endsWith('.ts');
  // Under Vitest this would say "test", and Vite would build for development.
  const environment = process.env.NODE_ENV;
  process.env.NODE_ENV = 'production';
  try {
    // Constants go where they are used, so that the login does not carry the names and texts of all features.
    const options = isScript ? { output: { entryFileNames: 'page.js' } } : { optimization: { inlineConst: true } };
    const built = await vite.build({
      logLevel: 'error',
      // A script's page may be the yardstick, which is PixiJS as it comes.
      plugins: isScript ? [] : [leanPixi()],
      build: { write: false, rolldownOptions: { input: entry, ...options } },
    });
    // Written here, for the bundler's own errors lack the system's code for a full disk or another user's folder.
    for (const file of 'output' in built ? built.output : []) {
      const path = join(outDir, file.fileName);
      mkdirSync(dirname(path), { recursive: true });
      writeFileSync(path, file.type === 'chunk' ? file.code : file.source);
    }
  } finally {
    process.env.NODE_ENV = environment ?? '';
  }
  if (isScript) writeFileSync(join(outDir, GAME_PAGE), SCRIPT_PAGE);
  else renameSync(join(outDir, entry), join(outDir, GAME_PAGE));
}

/**
 * Builds a page for production, unless nothing has changed since the last time.
 * @param entry an HTML file in the project's root, or a script that gets an empty page around it
 * @returns the folder with the page as index.html
 */
export async function buildPage(entry = GAME_PAGE): Promise<string> {
  const home = resolve('.cache/pages', entry.replace(/\W/g, '-'));
  const folder = join(home, fingerprint(entry));
  if (existsSync(folder)) return folder;

  const draft = join(home, `draft-${randomUUID()}`);
  await build(entry, draft);
  try {
    renameSync(draft, folder);
  } catch (error) {
    // A second process may have built the same page meanwhile.
    if (!existsSync(folder)) throw error;
    rmSync(draft, { recursive: true });
  }
  removeOldBuilds(home);
  return folder;
}

function removeOldBuilds(home: string) {
  const builds = readdirSync(home).map((name) => {
    const path = join(home, name);
    // Another process may have renamed or removed it meanwhile.
    return { path, time: statSync(path, { throwIfNoEntry: false })?.mtimeMs ?? 0 };
  });
  const newestFirst = builds.sort((a, b) => b.time - a.time);
  for (const { path } of newestFirst.slice(KEPT_BUILDS)) rmSync(path, { recursive: true, force: true });
}
