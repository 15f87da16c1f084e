import { createHash } from 'node:crypto';
import { cpSync, readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { GAME_PAGE } from './buildPage';

const TABLES = 'res/json';

/** Where the game's page sets a flag to a text. */
export const flagText = (name: string) => new RegExp(`(?<=\\b${name}: ['"])[^'"]*`);

function digestOf(site: string, folders: string[]) {
  const entries = folders.flatMap((folder) =>
    readdirSync(join(site, folder), { recursive: true, withFileTypes: true }).filter((entry) => entry.isFile()),
  );
  const digest = createHash('sha1');
  for (const path of entries.map(({ parentPath, name }) => join(parentPath, name)).sort()) {
    digest.update(path.slice(site.length)).update(readFileSync(path));
  }
  return digest.digest('hex').slice(0, 8);
}

/**
 * Browsers may keep resources for long, so a built site gives them other addresses whenever one has changed: the page's
 * `resVersion` goes into each. Where the version map takes its place, it leads to a copy of the tables, which must never
 * be older than the server's. Pictures are too large for a copy.
 */
export function addressResources(site: string) {
  const page = readFileSync(join(site, GAME_PAGE), 'utf8');
  const [release] = flagText('resVersion').exec(page) ?? [];
  if (!release) throw new Error(`${GAME_PAGE} sets no resVersion`);
  const version = `${release}.${digestOf(site, ['res', 'res1'])}`;
  writeFileSync(join(site, GAME_PAGE), page.replace(flagText('resVersion'), version));

  cpSync(join(site, TABLES), join(site, version, TABLES), { recursive: true });
  const tables = readdirSync(join(site, TABLES)).map((name) => [`${TABLES}/${name}`, version]);
  writeFileSync(join(site, 'manifest.json'), JSON.stringify(Object.fromEntries(tables)));
}
