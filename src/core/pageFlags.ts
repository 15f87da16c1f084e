/** What a host page may define as globals before the game's code runs. A missing flag keeps the game's default. */
export interface PageFlags {
  resVersion?: string;
  gameVersionPer?: string;
  gameVersion?: string;
  gameChannel?: string;
  gameChannel2?: string;
  sdkVersion?: string;
  isTest?: boolean;
  isUseMerge?: boolean;
  isUseAccount?: boolean;
  /** On the default channel: fetch resources from its remote base. */
  android?: boolean;
  isUsingLocalRes?: boolean;
  isApp?: boolean;
  /** False: the app's native bridge serves the app channels. True or missing: the host module does. */
  isApiCloud?: boolean;
  /** The rate-us button. */
  showHaoPing?: boolean;
  /** The join-group button. */
  showJiaQun?: boolean;
  isCanShare?: boolean;
  isUseUpdateJson?: boolean;
  /** The button that shows the odds of a draw. */
  showBeilv?: boolean;
  isBaiduChannel?: boolean;
  showLogo?: boolean;
  /** Review mode of the app stores. */
  aaaaaaa?: boolean;
  /** In review mode: log in with the review account. */
  pszh?: boolean;
  /** Hides the loading screen's texts and bars. */
  hideDuihuanma?: boolean;
  /** Skips the version check. */
  donotMatch?: boolean;
  /** The guide's spotlight circle, on the channels that make it optional. */
  showQuan?: boolean;
  /** False hides the statistics panel of a test build. */
  stats?: boolean;
}

const asText = (value: unknown) => String(value ?? '');

/** Hosts write a switch as 1, true or "1"; an address can only say "0" or "false" for off. */
const asSwitch = (value: unknown) => Boolean(value) && value !== '0' && value !== 'false';

const READERS: { [Name in keyof PageFlags]-?: (value: unknown) => Required<PageFlags>[Name] } = {
  resVersion: asText,
  gameVersionPer: asText,
  gameVersion: asText,
  gameChannel: asText,
  gameChannel2: asText,
  sdkVersion: asText,
  isTest: asSwitch,
  isUseMerge: asSwitch,
  isUseAccount: asSwitch,
  android: asSwitch,
  isUsingLocalRes: asSwitch,
  isApp: asSwitch,
  isApiCloud: asSwitch,
  showHaoPing: asSwitch,
  showJiaQun: asSwitch,
  isCanShare: asSwitch,
  isUseUpdateJson: asSwitch,
  showBeilv: asSwitch,
  isBaiduChannel: asSwitch,
  showLogo: asSwitch,
  aaaaaaa: asSwitch,
  pszh: asSwitch,
  hideDuihuanma: asSwitch,
  donotMatch: asSwitch,
  showQuan: asSwitch,
  stats: asSwitch,
};

/** The address of the page; there is none in Node.js and in some mini-game containers. */
export const pageAddress = addressOf(globalThis);

function addressOf(page: object): URL | undefined {
  const href = (page as { location?: { href?: string } }).location?.href;
  return href ? new URL(href) : undefined;
}

export const isLocalHostname = (hostname: string) => ['localhost', '127.0.0.1', '[::1]'].includes(hostname);

/** The address overrides the page only on the local machine: a link must not be able to reconfigure a live game. */
export function readPageFlags(page: object, address?: URL): PageFlags {
  const query = address && isLocalHostname(address.hostname) ? address.searchParams : undefined;
  const flags: Record<string, unknown> = {};
  for (const [name, read] of Object.entries(READERS)) {
    const value = query?.get(name) ?? (page as Record<string, unknown>)[name];
    if (value !== undefined) flags[name] = read(value);
  }
  return flags;
}

export const pageFlags = readPageFlags(globalThis, pageAddress);
