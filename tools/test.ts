// Runs every check. The steps of a lane follow each other; the lanes run side by side.
import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { mkdirSync, readdirSync, rmSync, statSync } from 'node:fs';
import { stripVTControlCharacters } from 'node:util';
import { DAY } from '@/core/clock';
import { ensureChromium } from './chromium';

const SERVER_GROUND = readdirSync('server').flatMap((name) => (name === 'features' ? [] : `server/${name}`));

const LANES: Record<string, string>[] = [
  {
    'lint and format': 'npx biome check --error-on-warnings',
    'types of the client': 'npx tsc',
    'types of the server': 'npx tsc -p server',
    'pure tests': `npx vitest run --project pure src/ data/ art/ tools/ ${SERVER_GROUND.join(' ')}`,
    // These register nothing of their own, so one loaded server serves them all.
    'tests of the server features': 'npx vitest run --project pure --no-isolate server/features/',
  },
  {
    // The build draws all art, which the browsers then find ready.
    'production build': 'node tools/run.mjs tools/build.ts',
    'browser tests': 'npx vitest run --project browser',
    journeys: 'npx vitest run --project journeys',
  },
];

const PROGRESS_MS = 60_000;
/** What failed and why, a line each. */
const failures: string[] = [];

/** Vitest keeps all that it has ever compiled, and compiles everything anew when an index file comes or goes. */
function clearCompiled(folder = '.cache/vitest') {
  mkdirSync(folder, { recursive: true });
  for (const name of readdirSync(folder)) {
    const file = `${folder}/${name}`;
    if (statSync(file).atimeMs < Date.now() - 7 * DAY) rmSync(file);
  }
}

async function passes(name: string, command: string): Promise<boolean> {
  const started = Date.now();
  const seconds = () => Math.round((Date.now() - started) / 1000);
  const step = spawn(command, { shell: true, stdio: ['ignore', 'pipe', 'pipe'] });
  const output: Buffer[] = [];
  for (const stream of [step.stdout, step.stderr]) stream.on('data', (chunk) => output.push(chunk));
  const progress = setInterval(() => {
    const files =
      Buffer.concat(output)
        .toString()
        .match(/^.*✓.*\.test\.ts/gm) ?? [];
    console.log(`...    ${name} (${files.length} files, ${seconds()} s)`);
  }, PROGRESS_MS);
  const [status] = await once(step, 'close');
  clearInterval(progress);
  const text = stripVTControlCharacters(Buffer.concat(output).toString());
  const count = text.match(/Tests\b.*?(\d+ passed)/)?.[1];
  if (status !== 0) {
    console.log(`${command}\n${text}`);
    failures.push(name, ...(text.match(/^ *(FAIL |\w*Error: ).*/gm) ?? []));
  }
  console.log(`${status === 0 ? 'ok    ' : 'FAILED'} ${name} (${count ? `${count}, ` : ''}${seconds()} s)`);
  return status === 0;
}

async function runLane(steps: Record<string, string>) {
  for (const [name, command] of Object.entries(steps)) {
    if (!(await passes(name, command))) process.exitCode = 1;
  }
}

clearCompiled();
ensureChromium();
await Promise.all(LANES.map(runLane));
// Where a long log is cut, its end is what remains.
for (const line of failures) console.log(line.slice(0, 160));
