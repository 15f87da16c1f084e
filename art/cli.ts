// npm run art -- [--budgets] [--sheet] [--zoom 2] [filter]: makes every output, only those that the budgets count, or
// contact sheets. The filter is a regular expression.
import { parseArgs } from 'node:util';
import { checkBudgets, loadingScreenArt } from './downloads';
import { makeArt } from './index';
import { writeContactSheets } from './pipeline/contactSheet';
import { outputPaths } from './pipeline/make';
import { effort } from './pipeline/workers';

/**
 * `parseArgs` throws on an option that is not listed here. It knows no numbers, so the zoom
 * arrives as text and is converted where it is used.
 */
const { values, positionals } = parseArgs({
  allowPositionals: true,
  options: { sheet: { type: 'boolean' }, budgets: { type: 'boolean' }, zoom: { type: 'string', default: '1' } },
});
/**
 * Only the first positional argument counts; an invalid expression throws at once.
 */
const filter = positionals[0] ? new RegExp(positionals[0]) : undefined;
const start = performance.now();

const megabytes = (bytes: number[]) => bytes.reduce((sum, size) => sum + size, 0) / 1e6;

function printSize(title: string, bytes: number[]): void {
  const size = megabytes(bytes).toFixed(2).padStart(7);
  console.log(`${title.padEnd(28)}${String(bytes.length).padStart(5)} files ${size} MB`);
}

/**
 * The CPU time adds this process's own, given in microseconds, to the seconds collected in
 * `effort`; with several jobs it can exceed the elapsed time.
 */
function printTime(title: string): void {
  const { user, system } = process.cpuUsage();
  const cpu = effort.cpuSeconds + (user + system) / 1e6;
  const wall = (performance.now() - start) / 1000;
  console.log(`${title} after ${wall.toFixed(1)} s (${cpu.toFixed(1)} s of CPU time, ${effort.jobs} jobs)`);
}

/**
 * Passes a list on unless it is empty, in which case the run ends with exit code 1, so that a
 * mistyped filter does not pass for success.
 */
function refuseNothing(found: string[], advice = ''): string[] {
  if (found.length > 0) return found;
  console.error(`Nothing matches ${positionals[0]}${advice}`);
  process.exit(1);
}

function printSizesByFolder(sizes: Map<string, number>): void {
  const folders = new Map<string, number[]>();
  for (const [path, size] of sizes) {
    // Drops the file name and keeps at most three folders: a/b/c/d/e.png counts towards a/b/c.
    const folder = path.split('/').slice(0, -1).slice(0, 3).join('/');
    folders.set(folder, [...(folders.get(folder) ?? []), size]);
  }
  for (const folder of [...folders.keys()].sort()) printSize(folder, folders.get(folder) ?? []);
  printSize('in all', [...sizes.values()]);
}

// The first match wins: `--sheet` goes before `--budgets`, and that before a bare filter.
if (values.sheet) {
  console.log(refuseNothing(await writeContactSheets('shots/art', filter, Number(values.zoom))).join('\n'));
} else if (values.budgets) {
  await checkBudgets();
} else if (filter) {
  const files = outputPaths().filter((path) => filter.test(path));
  printSizesByFolder(
    await makeArt(refuseNothing(files, '; a picture in an atlas is no file: look at it with --sheet')),
  );
} else {
  // The loading screen's art comes first, so that its time is reported separately; the budgets are
  // checked once everything is made.
  await makeArt(loadingScreenArt());
  printTime('The loading screen is ready');
  printSizesByFolder(await makeArt());
  await checkBudgets();
}
printTime('Done');
