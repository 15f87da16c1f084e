import { spawnSync } from 'node:child_process';
import { existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';

/** The first has no window, whose own drawing costs as much as a page that plays. */
const NAMES = [
  'chromium-headless-shell',
  'chromium',
  'chromium-browser',
  'google-chrome',
  'google-chrome-stable',
  'chrome',
  'chrome.exe',
];
const USUAL_PLACES = [
  '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome',
  'C:\\Program Files\\Google\\Chrome\\Application\\chrome.exe',
  '/Applications/Microsoft Edge.app/Contents/MacOS/Microsoft Edge',
  'C:\\Program Files (x86)\\Microsoft\\Edge\\Application\\msedge.exe',
  'C:\\Program Files\\Microsoft\\Edge\\Application\\msedge.exe',
];

/** The browser for tests and pictures: the setting CHROMIUM, else the system's. Given none, Playwright has its own. */
function findChromium(): string | undefined {
  const folders = (process.env.PATH ?? '').split(delimiter);
  const onPath = NAMES.flatMap((name) => folders.map((folder) => join(folder, name)));
  return process.env.CHROMIUM || [...onPath, ...USUAL_PLACES].find(existsSync);
}

export const launchOptions = () => ({
  executablePath: findChromium(),
  args: ['--enable-unsafe-swiftshader', '--disable-quic', '--disable-background-networking', '--disable-sync'],
});

const hasChineseFont = () => process.platform !== 'linux' || spawnSync('fc-list', [':lang=zh']).stdout?.length > 0;

/** Works as root or with a sudo that asks no password, and does nothing elsewhere. */
function installDebianPackages(packages: string[]) {
  const sudo = process.getuid?.() === 0 ? '' : 'sudo -n ';
  if (spawnSync(`${sudo}apt-get --version`, { shell: true }).status !== 0) return;
  const install = `${sudo}env DEBIAN_FRONTEND=noninteractive apt-get install -y -qq --no-install-recommends`;
  spawnSync(`${sudo}apt-get update -qq; ${install} ${packages.join(' ')}`, { shell: true, stdio: 'inherit' });
}

/** Playwright downloads its own only once. Whether that one starts depends on the system's libraries. */
function fetchChromium() {
  const succeeds = (...args: string[]) => spawnSync(process.execPath, args, { stdio: 'inherit' }).status === 0;
  return (
    succeeds('node_modules/playwright-core/cli.js', 'install', '--only-shell', 'chromium') &&
    succeeds('-e', "require('playwright-core').chromium.launch().then((browser) => browser.close())")
  );
}

/** The game brings its own fonts; the system's only shows rare characters and what is being typed. */
export function ensureChromium() {
  const missing = [
    ...(findChromium() ? [] : ['chromium-headless-shell']),
    ...(hasChineseFont() ? [] : ['fontconfig', 'fonts-noto-cjk']),
  ];
  if (missing.length > 0) installDebianPackages(missing);
  const found = findChromium();
  if (found ? existsSync(found) : fetchChromium()) return;
  console.error(
    'Install Chromium or Chrome (Debian: apt-get install chromium fonts-noto-cjk), or set CHROMIUM to its path.',
  );
  process.exit(1);
}
