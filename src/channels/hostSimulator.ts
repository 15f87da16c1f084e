import { gameLog } from '@/core/log';
import { pageAddress } from '@/core/pageFlags';
import type { Host } from './hostInterface';

const USER_KEY = 'simulatedHostUser';
const KEYCHAIN_KEY = 'simulatedKeychain';

/** The channel's user of this browser, made up at the first login and kept until the account is switched. */
function channelUser(): { uid: string; key: string } {
  const randomText = () => crypto.getRandomValues(new Uint32Array(2)).join('');
  const [uid = randomText(), key = randomText()] = localStorage.getItem(USER_KEY)?.split(' ') ?? [];
  localStorage.setItem(USER_KEY, `${uid} ${key}`);
  return { uid, key };
}

/**
 * Plays every kind of host in a plain browser, so that each channel can be tried: `?gameChannel=ronghe`.
 * The address may also say `hostOs=ios`, `hostApp=WX`, `hostSdk=1.8.0`, `hostChannel=SQ` and `hostRefusals=1`.
 */
export function simulateHost(): Host {
  const asked = (name: string) => pageAddress?.searchParams.get(name) ?? undefined;
  const os = asked('hostOs') === 'ios' ? 'ios' : 'android';
  let isLoggedIn = false;
  let refusals = Number(asked('hostRefusals') ?? 0);
  let onSwitched: Parameters<Host['app']['listenForAccountSwitch']>[0] | undefined;

  return {
    initSdk: async () => {},
    async logIn() {
      const user = channelUser();
      return { ...user, openid: user.uid };
    },
    pay: async (_order, yuan) => gameLog(`host: paid ${yuan} yuan`),
    report: (event) => gameLog(`host: report ${event}`),
    // It protects nothing: a page on plain http has nothing better than its own storage.
    keychain: {
      read: async (account) => localStorage.getItem(`${KEYCHAIN_KEY} ${account}`) ?? undefined,
      write: async (account, password) => localStorage.setItem(`${KEYCHAIN_KEY} ${account}`, password),
    },
    miniGame: {
      start: () => ({ system: os === 'ios' ? 'iOS' : 'Android', windowWidth: innerWidth, windowHeight: innerHeight }),
      // The container lays an invisible button of its own over the whole screen.
      async askUserInfo() {
        await new Promise((resolve) => addEventListener('pointerup', resolve, { once: true }));
        gameLog('host: asked for the profile');
        return refusals-- > 0 ? undefined : { nickName: '主公' };
      },
      setShareMessage: (title) => gameLog(`host: share message ${title}`),
      exit: () => location.reload(),
      sdkVersion: () => asked('hostSdk') ?? '2.0.0',
      openActivity: async (address) => gameLog(`host: activity page ${address}`),
    },
    platform: {
      launchData: { app: asked('hostApp'), channel: asked('hostChannel'), platform: os === 'android' ? 1 : 2 },
      canIShow: () => true,
      showFocus: () => gameLog('host: follow panel'),
    },
    app: {
      os,
      reportLoading: (percent) => gameLog(`host: loaded ${percent}%`),
      onBackButton() {},
      login() {
        isLoggedIn = true;
      },
      async getUserData() {
        if (!isLoggedIn) return '';
        const { uid, key } = channelUser();
        return JSON.stringify({ userId: uid, userKey: key });
      },
      logout() {
        isLoggedIn = false;
      },
      onSwitchAccount() {
        isLoggedIn = false;
        localStorage.removeItem(USER_KEY);
        setTimeout(() => onSwitched?.({ isSwitchAccount: true }));
      },
      listenForAccountSwitch(listener) {
        onSwitched = listener;
      },
    },
  };
}
