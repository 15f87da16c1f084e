// Writes the whole game into dist/, ready for any web server.
import { mkdirSync, readdirSync, renameSync, rmSync } from 'node:fs';
import { cp, mkdir, writeFile } from 'node:fs/promises';
import { dirname, join } from 'node:path';
import { unknownSettings } from '@/core/settings';
import { writeAllArt } from '../art';
import { checkBudgets } from '../art/downloads';
import { buildPage } from './site/buildPage';
import { addressResources } from './site/release';
import { textFiles } from './site/resources';

const OUT = 'dist';
const NEXT = join(OUT, '.next');
const LAST = join(OUT, '.last');

function clear() {
  for (const folder of [NEXT, LAST]) rmSync(folder, { recursive: true, force: true });
}

/** At once, for players may be on the site. The folder itself stays: a web server may be mounted on it. */
function replaceSite() {
  mkdirSync(LAST);
  const old = readdirSync(OUT).filter((name) => !name.startsWith('.'));
  for (const name of old) renameSync(join(OUT, name), join(LAST, name));
  for (const name of readdirSync(NEXT)) renameSync(join(NEXT, name), join(OUT, name));
}

clear();
await cp(await buildPage(), NEXT, { recursive: true });
for (const [path, text] of textFiles()) {
  await mkdir(dirname(join(NEXT, path)), { recursive: true });
  await writeFile(join(NEXT, path), text);
}
await writeAllArt(NEXT);
await checkBudgets();
addressResources(NEXT);
replaceSite();
clear();

for (const name of unknownSettings()) console.warn(`${name} is no setting of the game: see src/core/settings.ts`);
console.log(`The game is in ${OUT}/`);
