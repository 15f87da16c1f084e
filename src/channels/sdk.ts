/** What the game asks of its channel. Each call is safe on every channel, and none of them throws. */
import { CHANNEL_TAMO4, CHANNEL_WANBA, hostInfo, isChannel } from '@/core/channels';
import { guarded } from './guarded';
import { host } from './host';
import { type ChannelLoginData, page, reloadPage, runsOn } from './platforms';
import { recodeExitServer } from './reports';
import { sdk, urlArray } from './state';
import { TEXT_SDK_FAILED, TEXT_SDK_LOGOUT_FAILED, TEXT_SDK_SWITCH_FAILED } from './texts';

/** Starts the channel's kit. Nobody waits for it but the login, which looks at the page's `isSDKinit`. */
export function SDKInit() {
  try {
    host.start(() => {
      page.isSDKinit = true;
    });
  } catch (error) {
    console.error('The channel did not start:', error);
  }
}

/** The login of the channels that have a kit. After `failed` another try may help; after `ended` only a restart. */
export async function SDKLogIn(): Promise<ChannelLoginData | 'failed' | 'ended'> {
  const { fuid, unid, inviteUid, focus, verify } = urlArray;
  sdk.InviteId = fuid ?? unid ?? inviteUid ?? sdk.InviteId;
  if (focus !== undefined) sdk.IsFocus = focus === '1';
  if (verify !== undefined) sdk.IsVerify = verify === '1';
  try {
    return (await host.logIn()) ?? 'ended';
  } catch {
    // What a platform says of a failed login may hold the token, so it is not logged.
    return 'failed';
  }
}

/** Ends the session the channel's way. Only app shells go on in the same run. */
export function SDKLogOut(backToLogin: () => void) {
  if (!guarded(TEXT_SDK_LOGOUT_FAILED, () => host.logOut(backToLogin))) reloadPage();
}

/** This one app must offer no way to another account. */
export const mayChangeAccount = () => !(isChannel(CHANNEL_TAMO4) && runsOn('ios'));

/** The login screen's switch, in an app. */
export function switchShellAccount() {
  recodeExitServer();
  guarded(TEXT_SDK_SWITCH_FAILED, () => host.shell?.switchAccount());
}

/** For the settings' way back to the login: call it, then `switchToLogin`. */
export function SDKLeaveAccount() {
  if (host.switchesAccountOnLeaving) switchShellAccount();
  guarded(TEXT_SDK_SWITCH_FAILED, () => host.leaveAccount?.());
}

const offer = (call: () => unknown) => void guarded(TEXT_SDK_FAILED, call);

export const SDKShare = () => offer(() => host.share?.());
export const sendShortCut = () => offer(() => host.addShortcut?.());
export const SDKFocus = () => offer(() => host.follow?.());
export const SDKVerify = () => offer(() => host.verify?.());
export const openPlatformPage = (address: string) => offer(() => host.openPage?.(address));
export const openWanbaPage = (address: string) => isChannel(CHANNEL_WANBA) && openPlatformPage(address);

/** No screen calls the rest: it is for partners who want a share described, or an ad shown. */
export const SDKShareParams = (parameters: unknown) => offer(() => host.describeShare?.parameters(parameters));
export const SDKShareMsg = (description: string) => offer(() => host.describeShare?.message(description));
export const getHasPerloadAd = () => hostInfo.IsCanAd;
export const SDKShowAdEx = (placement: string) => offer(() => host.showAd?.(placement));
