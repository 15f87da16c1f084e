/*
 * Runs the start scripts as real child processes and judges them by what they print and leave on
 * disk. The first test takes a port and a saves folder with a live site and starts others against
 * it. The tests of the packages use `freshClone`, a small project in a temporary folder whose
 * `npm` is a shell script, so each test decides how the installation goes. Temporary folders and
 * servers are cleared away when their test finishes.
 */
import { spawn, spawnSync } from 'node:child_process';
import { once } from 'node:events';
import { cpSync, mkdirSync, mkdtempSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { type AddressInfo, createServer } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { describe, expect, onTestFinished, test } from 'vitest';
import { bundle } from './bundle.mjs';
import { serveFolder, startSite } from './site';

test('whoever cannot start the game is told why, and is led to another world only when his own is in use', async () => {
  const home = mkdtempSync(join(tmpdir(), 'start-'));
  const [used, free, file] = ['used', 'free', 'file'].map((name) => join(home, name)) as [string, string, string];
  // Port 0 lets the system choose a free one, which is then read from the site's address. The site
  // holds both this port and the folder `used` during all starts below.
  const site = await startSite({ port: 0, dataDir: used, page: () => serveFolder('tools') });
  onTestFinished(async () => {
    await site.close();
    rmSync(home, { recursive: true });
  });
  const port = Number(new URL(site.url).port);
  writeFileSync(file, '');
  const program = await bundle('tools/start.ts');
  const start = (PORT: number | string, DATA_DIR: string) => {
    const env = { ...process.env, PORT: `${PORT}`, DATA_DIR };
    // This blocks the whole process, the site included. The site's port and folder stay taken
    // meanwhile, but it can answer no request until the program has ended.
    return spawnSync(process.execPath, [program, 'server'], { env, encoding: 'utf8' }).stderr;
  };

  // Here both port and folder are in use, and the folder must decide the advice. With a free
  // folder and the same port, only another port is proposed.
  expect(start(port, used)).toContain(`DATA_DIR=${join(used, 'second')}`);
  for (const wrong of ['abc', -5]) expect(start(wrong, used)).toMatch(/for example PORT=\d+ /);
  expect(start(port, free)).toBe(`Port ${port} is taken by another program. Use another, such as PORT=${port + 1}\n`);
  expect(start('abc', free)).toMatch(/^PORT=abc cannot be used: .*\n$/);
  // The starts that failed above must not leave their folder locked for the next one.
  expect(readdirSync(free).filter((name) => name.endsWith('.lock'))).toEqual([]);
  // `file` is a plain file, so no folder can be made beneath it.
  expect(start(port, join(file, 'saves'))).toMatch(/^The saves in .* cannot be read and written: .*\n$/);
});

/** A project whose `npm ci` is a script of ours. */
function freshClone(npm: string) {
  const home = mkdtempSync(join(tmpdir(), 'clone-'));
  onTestFinished(() => rmSync(home, { recursive: true }));
  for (const file of ['run', 'install', 'endWithParent', 'advice', 'bundle']) {
    cpSync(`tools/${file}.mjs`, join(home, 'tools', `${file}.mjs`));
  }
  writeFileSync(join(home, 'package.json'), JSON.stringify({ type: 'module', engines: { node: '>=20' } }));
  writeFileSync(join(home, 'package-lock.json'), JSON.stringify({ packages: {} }));
  writeFileSync(join(home, 'npm'), `#!/bin/sh\n${npm}`, { mode: 0o755 });
  // The project's folder comes first in PATH, so its `npm` is found before the real one. `start`
  // reads this object at each call, so a test can change it between two starts.
  const env: NodeJS.ProcessEnv = { ...process.env, PATH: `${home}:${process.env.PATH}` };
  /** It ends at the missing packages, once their installation counts. */
  async function start(entry = 'tools/any.ts', port = 0) {
    const program = spawn(process.execPath, [join(home, 'tools/run.mjs'), entry], { env: { ...env, PORT: `${port}` } });
    let told = '';
    for (const stream of [program.stdout, program.stderr]) stream.on('data', (text) => (told += text));
    // Unlike "exit", "close" comes after both streams have ended, so `told` is complete.
    await once(program, 'close');
    return told;
  }
  return { home, env, start };
}

describe.skipIf(process.platform === 'win32')('the packages', () => {
  test('are installed once by starts at the same time, also when an earlier one has crashed', async () => {
    // The pause keeps the first installation under way while the other start arrives. Each
    // completed installation adds a line, so a single "one" proves that there was just one.
    const { home, start } = freshClone('mkdir node_modules && sleep 2 && echo one >> installations');
    mkdirSync(join(home, '.cache'));
    // Stands for what a crashed start leaves behind. It must neither block the new starts nor
    // remain after them.
    writeFileSync(join(home, '.cache/installing'), '');
    const told = await Promise.all([start(), start()]);
    for (const text of told) expect(text).toContain("Cannot find package 'vite'");
    expect(readFileSync(join(home, 'installations'), 'utf8')).toBe('one\n');
    expect(readdirSync(join(home, '.cache'))).toEqual([]);
  });

  test('are written no further when the start that installs them is killed', async () => {
    // `exec` below puts Node in the shell's place, so its parent is the process that ran `npm`. It
    // kills that one and would write "late" three seconds later if it lived on.
    const npm = 'process.kill(process.ppid, "SIGKILL"); setTimeout(() => fs.writeFileSync("late", ""), 3000)';
    const { home, start } = freshClone(`exec "${process.execPath}" -e '${npm}'`);
    await start();
    expect(readdirSync(home)).not.toContain('late');
  });

  test('count only when all of their files could be written', async () => {
    // The script still ends with status 0, because its last command is an `echo`. Only the warning
    // tells that files are missing, and the half-filled folder must go, or it would count as
    // installed.
    const { home, start } = freshClone(
      'mkdir node_modules; echo "npm warn tar TAR_ENTRY_ERROR ENOSPC: no space left on device, write" >&2',
    );
    expect(await start()).toMatch(/The packages could not be written: ENOSPC: no space left on device, write\n$/);
    expect(readdirSync(home)).not.toContain('node_modules');
  });

  test('let a terminal see that they are still coming, and why they do not come', async () => {
    const { env, start } = freshClone('sleep 2; echo "npm error code E404" >&2; exit 1');
    expect(await start()).toBe('Installing the packages ...\nnpm error code E404\n');
    // Loaded ahead of the program, this makes its piped output pass for a terminal 20 columns
    // wide.
    env.NODE_OPTIONS = '--import=data:text/javascript,Object.assign(process.stdout,{isTTY:true,columns:20})';
    // The sequence returns to the line's start and erases it, so each piece is one state of the
    // line. The pattern allows 8 characters before "packages", where the full text has 15: the
    // front must have been cut to fit.
    const shown = (await start()).split('\r\x1b[K');
    expect(shown).toEqual(
      expect.arrayContaining([expect.stringMatching(/^.{0,8}packages \.\.\. [1-9] s$/), 'npm error code E404\n']),
    );
  });

  test('are not installed for a game whose port is taken', async () => {
    const taken = createServer().listen(0, '127.0.0.1');
    onTestFinished(() => void taken.close());
    await once(taken, 'listening');
    const { port } = taken.address() as AddressInfo;
    // The `npm` here does nothing and succeeds, so a start that installed first would end at a
    // missing package instead of this message.
    expect(await freshClone('').start('tools/start.ts', port)).toMatch(/^Port \d+ is taken by another program\. .*\n$/);
  });
});

test('an older Node.js is told which one the game needs', () => {
  const start = (version: string) => {
    const disguise = `Object.defineProperty(process, 'versions', { value: { node: '${version}' } })`;
    const args = ['--import', `data:text/javascript,${disguise}`, 'tools/run.mjs', 'tools/missing.ts'];
    return spawnSync(process.execPath, args, { encoding: 'utf8' }).stderr;
  };
  expect(start('20.9.0')).toBe('The game needs Node.js 20.19 or later, and this is 20.9.0.\n');
  // Compared as text, "100" would come before "20". A version that is let through gets as far as
  // the missing file and names it.
  expect(start('100.0.0')).toContain('missing.ts');
});
