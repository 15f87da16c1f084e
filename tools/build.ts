// Writes the whole game into dist/, ready for any web server.
import { cp, mkdir, rm, writeFile } from 'node:fs/promises';
import { dirname, join } from 'node:path';
import { writeAllArt } from '../art';
import { checkBudgets } from '../art/downloads';
import { buildPage } from './site/buildPage';
import { textFiles } from './site/resources';

const OUT = 'dist';

await rm(OUT, { recursive: true, force: true });
await cp(await buildPage(), OUT, { recursive: true });
for (const [path, text] of textFiles()) {
  await mkdir(dirname(join(OUT, path)), { recursive: true });
  await writeFile(join(OUT, path), text);
}
await writeAllArt(OUT);
await checkBudgets();
console.log(`The game is in ${OUT}/`);
