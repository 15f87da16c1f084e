// Runs a TypeScript entry on a fresh clone: node tools/run.mjs <entry> [arguments]
import { readFileSync } from 'node:fs';
import { fileURLToPath, pathToFileURL } from 'node:url';
import { giveUp } from './advice.mjs';
import { bundle } from './bundle.mjs';

/** The libraries of an older Node.js lack what the tools import, and the error would not say so. */
function refuseOldNode() {
  const { node } = process.versions;
  const least = JSON.parse(readFileSync('package.json', 'utf8')).engines.node.replace('>=', '');
  if (node.localeCompare(least, 'en', { numeric: true }) >= 0) return;
  console.error(`The game needs Node.js ${least} or later, and this is ${node}.`);
  process.exit(1);
}

process.chdir(fileURLToPath(new URL('..', import.meta.url)));
refuseOldNode();
const [entry = ''] = process.argv.splice(2, 1);
const { installWhatIsMissing } = await import('./install.mjs');
await installWhatIsMissing(entry === 'tools/start.ts').catch(giveUp);
const program = await bundle(entry).catch(giveUp);
process.setSourceMapsEnabled(true);
await import(pathToFileURL(program).href);
