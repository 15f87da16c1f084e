// Runs a TypeScript entry on a fresh clone: node tools/run.mjs <entry> [arguments]
import { spawnSync } from 'node:child_process';
import { existsSync, readFileSync, writeFileSync } from 'node:fs';
import { fileURLToPath, pathToFileURL } from 'node:url';
import { bundle } from './bundle.mjs';

const INSTALLED = 'node_modules/.installed-lock';

function installWhatIsMissing() {
  const lock = readFileSync('package-lock.json', 'utf8');
  if (existsSync(INSTALLED) && readFileSync(INSTALLED, 'utf8') === lock) return;
  const { status } = spawnSync('npm ci --include=dev --ignore-scripts', { stdio: 'inherit', shell: true });
  if (status !== 0) process.exit(status ?? 1);
  writeFileSync(INSTALLED, lock);
}

process.chdir(fileURLToPath(new URL('..', import.meta.url)));
installWhatIsMissing();
const [entry = ''] = process.argv.splice(2, 1);
process.setSourceMapsEnabled(true);
await import(pathToFileURL(await bundle(entry)).href);
