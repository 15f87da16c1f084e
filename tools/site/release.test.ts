/*
 * Checks that the addresses of a table follow the content of the built site. addressesWith lays
 * out a small site in a temporary folder, lets addressResources rewrite it, and returns both
 * addresses of the table; the test compares them between sites that differ in one file.
 */
import { mkdirSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, onTestFinished, test } from 'vitest';
import { configFrom } from '@/core/config';
import { parseVersionMap, versionedPath } from '@/startup/rules';
import { addressResources, flagText } from './release';

const SHOP = 'res/json/shop.json';

/** Where players ask for the shop's table, with "?ver=" and with the version map. */
function addressesWith(price: number, picture: string) {
  const site = mkdtempSync(join(tmpdir(), 'site-'));
  onTestFinished(() => rmSync(site, { recursive: true }));
  for (const folder of ['res/json', 'res1']) mkdirSync(join(site, folder), { recursive: true });
  // The project's own page is copied in, so the test also fails once addressResources finds no
  // resVersion there.
  const files = { 'index.html': readFileSync('index.html'), [SHOP]: `[{"price":${price}}]`, 'res1/a.png': picture };
  for (const [path, content] of Object.entries(files)) writeFileSync(join(site, path), content);
  addressResources(site);

  const [resVersion] = flagText('resVersion').exec(readFileSync(join(site, 'index.html'), 'utf8')) ?? [];
  const versions = parseVersionMap(readFileSync(join(site, 'manifest.json'), 'utf8'));
  const [asked, mapped] = [false, true].map((isUseUpdateJson) =>
    versionedPath(SHOP, 'VZ', configFrom({ resVersion, isUseUpdateJson }), versions),
  );
  expect(readFileSync(join(site, mapped ?? ''), 'utf8')).toBe(files[SHOP]);
  return [asked, mapped];
}

test('a new price or picture gives the tables new addresses, and an unchanged build none', () => {
  const first = addressesWith(50, 'sun');
  expect(addressesWith(50, 'sun')).toEqual(first);
  // The new picture leaves the table as it was and must still move it, since one digest over res
  // and res1 goes into both addresses.
  const all = [first, addressesWith(90, 'sun'), addressesWith(50, 'moon')].flat();
  expect(new Set(all).size).toBe(all.length);
});
