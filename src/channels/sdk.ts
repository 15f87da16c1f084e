import { APP_CHANNELS, CHANNEL_HAIWAI, CHANNEL_KWPR, hostInfo, isChannel, MINI_GAME_CHANNELS } from '@/core/channels';
import { pageAddress } from '@/core/pageFlags';
import { host } from './host';
import type { ChannelLoginData } from './hostInterface';

/** The parameters of the page's address. */
export const urlArray: Partial<Record<string, string>> = Object.fromEntries(pageAddress?.searchParams ?? []);

export const sdk = {
  isSDKinit: false,
  /** Who invited the player; "0" for nobody. */
  InviteId: '0',
  /** The partner's page says that the player follows its account, and that it has verified who he is. */
  IsFocus: false,
  IsVerify: false,
  /** What the channel's login said; the account login and every order pass it on. */
  DataJson: {} as ChannelLoginData,
};

/** Starts the channel's SDK. Nobody waits for it but the login, which watches `sdk.isSDKinit`. */
export async function SDKInit() {
  if (isChannel(CHANNEL_HAIWAI)) hostInfo.IsCanAd = true;
  await host.initSdk();
  sdk.isSDKinit = true;
}

/** The login of the channels that have an SDK; it rejects when the channel refuses. */
export async function SDKLogIn(): Promise<ChannelLoginData> {
  sdk.InviteId = urlArray.fuid ?? urlArray.unid ?? urlArray.inviteUid ?? '0';
  sdk.IsFocus = urlArray.focus === '1';
  sdk.IsVerify = urlArray.verify === '1';
  return isChannel(CHANNEL_KWPR) ? { ...urlArray } : host.logIn();
}

/** Ends the session the channel's way. Only app shells go on in the same run. */
export function SDKLogOut(backToLogin: () => void) {
  if (isChannel(...MINI_GAME_CHANNELS)) {
    host.miniGame.exit();
  } else if (isChannel(...APP_CHANNELS)) {
    host.app.logout();
    backToLogin();
  } else {
    location.reload();
  }
}
