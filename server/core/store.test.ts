import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { mkdtempSync, readdirSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { setTimeout as pause } from 'node:timers/promises';
import { expect, onTestFinished, test, vi } from 'vitest';
import { bundle } from '../../tools/bundle.mjs';
import { diskStore, FolderInUse, lockFolder } from './store';

const KILLS = 12;

/** The file that another program keeps open. */
const open = vi.hoisted(() => ({ name: '' }));
vi.mock('node:fs', async (original) => {
  const fs = await original<typeof import('node:fs')>();
  const renameSync: typeof fs.renameSync = (from, to) => {
    if (open.name && `${to}`.endsWith(open.name)) throw new Error('EPERM: operation not permitted, rename');
    fs.renameSync(from, to);
  };
  return { ...fs, renameSync };
});

test('a writer killed at any moment leaves whole documents, all of a change or none, and all that it confirmed, and is alone until then', async () => {
  const folder = mkdtempSync(join(tmpdir(), 'fenghuo-'));
  onTestFinished(() => rmSync(folder, { recursive: true }));
  const writer = await bundle('server/core/store.fixture.ts');

  for (let kill = 0; kill < KILLS; kill++) {
    const child = spawn(process.execPath, [writer, folder]);
    let confirmed = '';
    child.stdout.on('data', (text) => {
      confirmed += text;
    });
    await once(child.stdout, 'data');
    expect(() => lockFolder(folder)).toThrow(FolderInUse);
    await pause(kill);
    child.kill('SIGKILL');
    await once(child, 'close');

    const store = diskStore(folder);
    const [player, world] = ['player', 'world'].map((name) => JSON.parse(store.read(name).ledger ?? '').turn);
    expect(player).toBe(world);
    expect(player).toBeGreaterThanOrEqual(Number(confirmed.trim().split('\n').at(-1)));
  }
}, 60_000);

test.runIf(process.platform === 'linux')(
  'a killed server keeps nobody out when another process was given its id',
  () => {
    const folder = mkdtempSync(join(tmpdir(), 'fenghuo-'));
    onTestFinished(() => rmSync(folder, { recursive: true }));
    writeFileSync(join(folder, `${process.ppid}-1.lock`), '');
    const unlock = lockFolder(folder);
    expect(readdirSync(folder)).toHaveLength(1);
    unlock();
    expect(readdirSync(folder)).toEqual([]);
  },
);

test('a save that another program keeps open on Windows is late alone, and the server waits for it only once', () => {
  const { platform } = process;
  const pause = vi.spyOn(Atomics, 'wait').mockReturnValue('timed-out');
  Object.defineProperty(process, 'platform', { value: 'win32' });
  const folder = mkdtempSync(join(tmpdir(), 'fenghuo-'));
  onTestFinished(() => {
    Object.defineProperty(process, 'platform', { value: platform });
    pause.mockRestore();
    rmSync(folder, { recursive: true });
  });
  const store = diskStore(folder);
  const save = (turn: string, ...names: string[]) => store.write(new Map(names.map((name) => [name, { turn }])));
  const savedTurns = () => ['held', 'free'].map((name) => diskStore(folder).read(name).turn);

  save('1', 'held', 'free');
  open.name = 'held.json';
  save('2', 'held', 'free');
  const { length } = pause.mock.calls;
  expect(length).toBeGreaterThan(0);
  save('3', 'free');
  save('4', 'held');
  expect([savedTurns(), pause.mock.calls.length]).toEqual([['4', '3'], length]);
  open.name = '';
  expect([savedTurns(), readdirSync(folder).sort()]).toEqual([
    ['4', '3'],
    ['free.json', 'held.json'],
  ]);
});
