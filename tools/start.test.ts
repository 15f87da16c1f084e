import { spawnSync } from 'node:child_process';
import { mkdtempSync, readdirSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, onTestFinished, test } from 'vitest';
import { bundle } from './bundle.mjs';
import { serveFolder, startSite } from './site';

test('whoever cannot start the game is told why, and is led to another world only when his own is in use', async () => {
  const home = mkdtempSync(join(tmpdir(), 'start-'));
  const [used, free, file] = ['used', 'free', 'file'].map((name) => join(home, name)) as [string, string, string];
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
    return spawnSync(process.execPath, [program, 'server'], { env, encoding: 'utf8' }).stderr;
  };

  expect(start(port, used)).toContain(`DATA_DIR=${join(used, 'second')}`);
  for (const wrong of ['abc', -5]) expect(start(wrong, used)).toMatch(/for example PORT=\d+ /);
  expect(start(port, free)).toBe(`Port ${port} is taken by another program. Use another, such as PORT=${port + 1}\n`);
  expect(start('abc', free)).toMatch(/^PORT=abc cannot be used: .*\n$/);
  expect(readdirSync(free).filter((name) => name.endsWith('.lock'))).toEqual([]);
  expect(start(port, join(file, 'saves'))).toMatch(/^The saves in .* cannot be read and written: .*\n$/);
});

test('an older Node.js is told which one the game needs', () => {
  const start = (version: string) => {
    const disguise = `Object.defineProperty(process, 'versions', { value: { node: '${version}' } })`;
    const args = ['--import', `data:text/javascript,${disguise}`, 'tools/run.mjs', 'tools/missing.ts'];
    return spawnSync(process.execPath, args, { encoding: 'utf8' }).stderr;
  };
  expect(start('20.9.0')).toBe('The game needs Node.js 20.19 or later, and this is 20.9.0.\n');
  expect(start('100.0.0')).toContain('missing.ts');
});
