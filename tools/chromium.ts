import { existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';

const NAMES = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable', 'chrome'];

/** The browser for tests and pictures: the setting CHROMIUM, else the first one on the path. */
export function findChromium(): string | undefined {
  const folders = (process.env.PATH ?? '').split(delimiter);
  return process.env.CHROMIUM ?? NAMES.flatMap((name) => folders.map((folder) => join(folder, name))).find(existsSync);
}

export const launchOptions = () => ({
  executablePath: findChromium(),
  args: ['--enable-unsafe-swiftshader', '--disable-quic', '--disable-background-networking', '--disable-sync'],
});
