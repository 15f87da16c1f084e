/*
 * Starts one site for all tests, on a free port and with its saves in a temporary folder, and
 * checks by requests which paths and hosts it answers and how it sends text. The folder goes only
 * after the site has closed.
 */
import { mkdtempSync, rmSync } from 'node:fs';
import { get } from 'node:http';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, expect, test } from 'vitest';
import { serveFolder, startSite } from '.';

const dataDir = mkdtempSync(join(tmpdir(), 'site-'));
const site = await startSite({ port: 0, dataDir, page: () => serveFolder('tools/site') });
afterAll(async () => {
  await site.close();
  rmSync(dataDir, { recursive: true });
});

/** Unlike fetch, this sends the path and the host as they are written. */
const statusOf = (path: string, host = 'localhost') =>
  new Promise((resolve) => get(site.url, { path, headers: { host } }, (answer) => resolve(answer.resume().statusCode)));

// run.mjs does exist one folder above the served one, so its 404 shows that the path was refused,
// not that a file was missing. A lone percent sign cannot be decoded, which also counts as no
// path.
test.each([
  ['/send.ts?ver=1.39', 200],
  ['/manifest.json', 200],
  ['/res/nothing.png', 404],
  ['/../run.mjs', 404],
  ['/%2e%2e/run.mjs', 404],
  ['/..%2frun.mjs', 404],
  ['/res/../../../package.json', 404],
  ['/%', 404],
  ['/send.ts%00', 404],
])('answers %s with %d', async (path, status) => expect(await statusOf(path)).toBe(status));

test('refuses requests made under a foreign name', async () => {
  expect(await statusOf('/send.ts', 'localhost.example:80')).toBe(403);
});

test('compresses text, and sends nothing that the browser has already', async () => {
  const first = await fetch(`${site.url}/send.ts`);
  const again = await fetch(first.url, { headers: { 'If-None-Match': first.headers.get('ETag') ?? '' } });
  const version = await fetch(`${site.url}/GAMEVERSION/index_ver.html`);
  expect([again.status, version.headers.get('Content-Encoding'), await version.text()]).toEqual([304, 'gzip', '1.39']);
});
