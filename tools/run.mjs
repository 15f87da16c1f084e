// Runs a TypeScript entry on a fresh clone: node tools/run.mjs <entry> [arguments]
import { spawnSync } from 'node:child_process';
import { existsSync, readFileSync, writeFileSync } from 'node:fs';
import { fileURLToPath, pathToFileURL } from 'node:url';
import { bundle } from './bundle.mjs';

const INSTALLED = 'node_modules/.installed-lock';
const MOST_TRIES = 3;

/** The libraries of an older Node.js lack what the tools import, and the error would not say so. */
function refuseOldNode() {
  const { node } = process.versions;
  const least = JSON.parse(readFileSync('package.json', 'utf8')).engines.node.replace('>=', '');
  if (node.localeCompare(least, 'en', { numeric: true }) >= 0) return;
  console.error(`The game needs Node.js ${least} or later, and this is ${node}.`);
  process.exit(1);
}

/** npm counts the packages of one platform as optional, and says nothing when their download has failed. */
function lacksOwnPlatform(lock) {
  const libc = process.report.getReport().header.glibcVersionRuntime ? 'glibc' : 'musl';
  const own = Object.entries({ os: process.platform, cpu: process.arch, libc });
  return Object.entries(JSON.parse(lock).packages).some(
    ([folder, needs]) =>
      needs.os && own.every(([kind, value]) => needs[kind]?.includes(value) ?? true) && !existsSync(folder),
  );
}

function installWhatIsMissing() {
  const lock = readFileSync('package-lock.json', 'utf8');
  if (existsSync(INSTALLED) && readFileSync(INSTALLED, 'utf8') === lock) return;
  for (let tries = 0; tries < MOST_TRIES; tries++) {
    const { status } = spawnSync('npm ci --include=dev --ignore-scripts', { stdio: 'inherit', shell: true });
    if (status !== 0) process.exit(status ?? 1);
    if (!lacksOwnPlatform(lock)) return writeFileSync(INSTALLED, lock);
  }
}

process.chdir(fileURLToPath(new URL('..', import.meta.url)));
refuseOldNode();
installWhatIsMissing();
const [entry = ''] = process.argv.splice(2, 1);
process.setSourceMapsEnabled(true);
await import(pathToFileURL(await bundle(entry)).href);
