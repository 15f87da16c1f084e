// npm run bench and npm run soak: [name ...] runs only those files, -- --json prints { name: { value, goal } }.
import { basename } from 'node:path';
import type { Measure } from '../journeys/harness';
import { ensureChromium } from './chromium';

const files = import.meta.glob<Measure>('../journeys/**/*.{bench,soak}.ts', { eager: true, import: 'measure' });

const [kind, ...words] = process.argv.slice(2);
const asJson = words.includes('--json');
const asked = words.filter((word) => word !== '--json');

const ending = `.${kind}.ts`;
const measures = new Map(
  Object.entries(files)
    .filter(([file]) => file.endsWith(ending))
    .map(([file, measure]) => [basename(file, ending), measure]),
);

ensureChromium();
const results: Awaited<ReturnType<Measure>> = {};
for (const file of asked.length > 0 ? asked : measures.keys()) {
  try {
    const measure = measures.get(file);
    if (!measure) throw new Error(`There are only: ${[...measures.keys()].join(', ')}`);
    for (const [name, { value, goal }] of Object.entries(await measure())) {
      results[name] = { value: Number(value.toPrecision(3)), goal };
      const isMet = value <= goal;
      if (!asJson)
        console.log(`${isMet ? 'ok    ' : 'MISSED'} ${name.padEnd(60)} ${results[name].value} (goal ${goal})`);
      // A benchmark reports and a busy machine may spoil it; a soak test that leaks has failed.
      if (!isMet && kind === 'soak') process.exitCode = 1;
    }
  } catch (error) {
    console.error(`FAILED ${file}:`, error);
    process.exitCode = 1;
  }
}
if (asJson) console.log(JSON.stringify(results, undefined, 2));
