import type { PageFlags } from '@/core/pageFlags';
import type { Director } from './director';
import * as platforms from './platforms';

interface StandInHost {
  platform?: platforms.StandIn;
  /** What the host's own page would say. */
  flags?: PageFlags;
  /** What the partner writes into the page's address. */
  parameters?(user: Director['user']): Record<string, string>;
}

const SHARES = { isCanShare: true };
const app = (os: string) => ({ platform: platforms.shell(os), flags: { showJiaQun: true, showHaoPing: true } });

/** By the channel's id. The ids are spelt out: the game's own module would read the page's flags too early. */
export const HOSTS: Partial<Record<string, StandInHost>> = {
  VZ: { flags: { ...SHARES, isUseAccount: true } },
  wx: { platform: platforms.weChat, flags: SHARES },
  qqsq: { platform: platforms.qqGame, flags: SHARES },
  qqwb: { platform: platforms.wanba, flags: SHARES },
  huawei: { platform: platforms.huawei },
  vivo: { platform: platforms.quickGame },
  oppo: { platform: platforms.quickGame },
  xmkyy: { platform: platforms.quickGame },
  xm: { platform: platforms.kuLo },
  tamrik: { platform: platforms.kp, flags: SHARES },
  bkzh5: { platform: platforms.bkz, flags: SHARES, parameters: ({ uid, key }) => ({ token: `${uid}.${key}` }) },
  sorbedin: { platform: platforms.lumo },
  quick: { platform: platforms.quickSdk },
  kwpr: { platform: platforms.kwpr, parameters: (user) => ({ ...user, game_id: '1', channel_id: '2' }) },
  ronghe: app('android'),
  taptap: app('android'),
  velmoran: app('android'),
  tamo4: app('android'),
  marbelon: app('android'),
  dorun: app('android'),
  haiwai: app('android'),
  ronghe_ios: app('ios'),
  ios: app('ios'),
  QB_ios: app('ios'),
};

/** The globals of the host that the director's address names. The address is completed as that host would. */
export function standInGlobals(director: Director): Record<string, unknown> {
  const { searchParams } = director.address;
  const { platform, flags, parameters } = HOSTS[searchParams.get('gameChannel') ?? ''] ?? {};
  for (const [name, value] of Object.entries(parameters?.(director.user) ?? {})) {
    if (!searchParams.has(name)) searchParams.set(name, value);
  }
  const globals = Object.entries(platform?.(director) ?? {});
  const recorded = globals.map(([name, value]) => [name, director.recorded(name, value)]);
  return { isUseAccount: false, ...flags, ...Object.fromEntries(recorded) };
}
