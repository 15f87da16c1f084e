import { type PageFlags, pageFlags } from './pageFlags';
import { type Settings, settings } from './settings';

export const CHANNEL_VZ = 'VZ';
export const CHANNEL_WX = 'wx';
export const CHANNEL_QQ = 'qqsq';
export const CHANNEL_WANBA = 'qqwb';
export const CHANNEL_RONGHE = 'ronghe';
export const CHANNEL_TAPTAP = 'taptap';
export const CHANNEL_HUAWEI = 'huawei';
export const CHANNEL_VIVO = 'vivo';
export const CHANNEL_OPPO = 'oppo';
export const CHANNEL_XIAOMI = 'xm';
export const CHANNEL_MEVA = 'tamrik';
export const CHANNEL_iOS = 'ronghe_ios';
export const CHANNEL_iOS_vz = 'ios';
export const CHANNEL_iOS_QB = 'QB_ios';
export const CHANNEL_BKZ = 'bkzh5';
export const CHANNEL_XIAOMI_KYY = 'xmkyy';
export const CHANNEL_VELMORAN = 'velmoran';
export const CHANNEL_TAMO4 = 'tamo4';
export const CHANNEL_SORBEDIN = 'sorbedin';
export const CHANNEL_MARBELON = 'marbelon';
export const CHANNEL_DORUN = 'dorun';
export const CHANNEL_QUICK = 'quick';
export const CHANNEL_HAIWAI = 'haiwai';
export const CHANNEL_KWPR = 'kwpr';

/** The channel this run serves. A page may name one that the game does not know. */
export const CUR_CHANNEL: string = pageFlags.gameChannel ?? CHANNEL_VZ;
export const CUR_CHANNEL2: string = pageFlags.gameChannel2 ?? CUR_CHANNEL;
export const SDK_VERSION: string = pageFlags.sdkVersion ?? CUR_CHANNEL;

export const isChannel = (...channels: string[]) => channels.includes(CUR_CHANNEL);

const IOS_CHANNELS = [CHANNEL_iOS, CHANNEL_iOS_vz, CHANNEL_iOS_QB, CHANNEL_DORUN];
/** These log in through the app shell. */
export const APP_CHANNELS = [
  CHANNEL_RONGHE,
  CHANNEL_TAPTAP,
  CHANNEL_iOS,
  CHANNEL_iOS_QB,
  CHANNEL_VELMORAN,
  CHANNEL_TAMO4,
  CHANNEL_MARBELON,
  CHANNEL_DORUN,
  CHANNEL_HAIWAI,
];

/** What the start-up learns about the host. */
export const hostInfo = {
  /** The version check has run. */
  versionMatch: false,
  /** Rewarded advertisements are available. */
  IsCanAd: false,
  /** Only the mini-game hosts tell their system and window. */
  isIos: undefined as 'ios' | 'android' | undefined,
  screenWidth: 0,
  screenHeight: 0,
};

/** How the QQ H5 platform was opened. */
export interface LaunchData {
  /** The app around the page: "WX", "QQLive" and others. */
  app?: string;
  /** 1 Android, 2 iOS. */
  platform?: number;
  /** The entry: "SQ", "xinYueClub" and others. */
  channel?: string;
}

interface ChannelProfile {
  login: keyof Settings['loginServers'];
  resources?: keyof Settings['resourceBases'];
  /** The package may carry the resources itself; the page says so with `isUsingLocalRes`. */
  mayBeLocal?: true;
  /** Always covers the screen, in an app shell or not. */
  fill?: true;
  version?: keyof Settings['versionBases'];
}

const partnerPage = { login: 'partner', resources: 'partner', mayBeLocal: true } as const;
const appShell = { resources: 'main', mayBeLocal: true, fill: true } as const;
const quickGame = { login: 'partner', resources: 'quickGame', fill: true } as const;
const iosApp = { login: 'partner', fill: true } as const;

const PROFILES = new Map<string, ChannelProfile>([
  [CHANNEL_VZ, { login: 'main', resources: 'vz' }],
  [CHANNEL_WX, { login: 'test', resources: 'wx', fill: true }],
  [CHANNEL_QQ, { login: 'qq', resources: 'qq', fill: true, version: 'qq' }],
  [CHANNEL_WANBA, { login: 'qq', resources: 'wanba', version: 'wanba' }],
  [CHANNEL_RONGHE, { ...appShell, login: 'main' }],
  [CHANNEL_TAPTAP, { ...appShell, login: 'main' }],
  [CHANNEL_VELMORAN, { ...appShell, login: 'partner' }],
  [CHANNEL_MARBELON, { ...appShell, login: 'partner' }],
  [CHANNEL_TAMO4, { ...appShell, login: 'tamo4', resources: 'tamo4', version: 'tamo4' }],
  [CHANNEL_HAIWAI, { ...appShell, login: 'test', resources: 'tamo4' }],
  [CHANNEL_HUAWEI, partnerPage],
  [CHANNEL_XIAOMI, partnerPage],
  [CHANNEL_MEVA, partnerPage],
  [CHANNEL_KWPR, partnerPage],
  [CHANNEL_SORBEDIN, { ...partnerPage, version: 'partner' }],
  [CHANNEL_QUICK, { ...partnerPage, version: 'partner' }],
  [CHANNEL_VIVO, quickGame],
  [CHANNEL_OPPO, quickGame],
  [CHANNEL_XIAOMI_KYY, { login: 'test', resources: 'quickGame' }],
  [CHANNEL_BKZ, { login: 'bkz', resources: 'bkz', mayBeLocal: true, version: 'bkz' }],
  ...IOS_CHANNELS.map((channel) => [channel, iosApp] as const),
]);

export function loginServerOf(channel: string, flags: PageFlags, versionChecked: boolean) {
  if (flags.aaaaaaa && IOS_CHANNELS.includes(channel)) return 'review';
  if (channel === CHANNEL_QQ && !versionChecked) return 'test';
  return PROFILES.get(channel)?.login;
}

/** The address of this channel's login server; empty for an unknown channel. */
export function getChannelIp(): string {
  const server = loginServerOf(CUR_CHANNEL, pageFlags, hostInfo.versionMatch);
  return server ? settings.loginServers[server] : '';
}

export function resourceBaseOf(channel: string, flags: PageFlags) {
  const profile = PROFILES.get(channel);
  if (channel === CHANNEL_VZ && !flags.android) return undefined;
  if (profile?.mayBeLocal && flags.isUsingLocalRes) return undefined;
  return profile?.resources;
}

/** The folder that this channel's resources come from; empty for the page's own. */
export function getResourceBase(): string {
  const base = resourceBaseOf(CUR_CHANNEL, pageFlags);
  return base ? settings.resourceBases[base] : '';
}

/** A text file: 1 while the QQ platform's activity runs. */
export const QQ_ACTIVITY_FLAG_PATH = '/activity/flag.html';

export const VERSION_PATH = '/GAMEVERSION/index_ver.html';

/** Answers with the newest version of the game as text. */
export const getVersionUrl = () =>
  settings.versionBases[PROFILES.get(CUR_CHANNEL)?.version ?? 'default'] + VERSION_PATH;

export const alwaysFillsScreen = (channel: string) => PROFILES.get(channel)?.fill ?? false;
