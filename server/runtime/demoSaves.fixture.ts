import { readFileSync } from 'node:fs';
import { brotliDecompressSync } from 'node:zlib';

export const DEMO_SAVES = new URL('demoSaves.fixture.json.br', import.meta.url);

/** By document and slice, as the last version that players have saved them after two days of demo. */
export const demoSaves = (): Record<string, Record<string, object>> =>
  JSON.parse(brotliDecompressSync(readFileSync(DEMO_SAVES)).toString());

export const HINT =
  'If a record in a list has a new member, the saves that players have lack it: it needs a `?`, and the code an answer for that';
