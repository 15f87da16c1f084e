import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

/** Pages, saves and browsers that journeys share end with their worker, which clears nothing away. */
export default function lodge() {
  const folder = mkdtempSync(join(tmpdir(), 'journeys-'));
  // The last two are Windows's names for it.
  Object.assign(process.env, { TMPDIR: folder, TEMP: folder, TMP: folder });
  return () => rmSync(folder, { recursive: true, force: true, maxRetries: 5 });
}
