/** What all apps share: the two kinds of shell, and the login through them. */
import { pageFlags } from '@/core/pageFlags';
import { guarded } from '../guarded';
import type { Adapter, Host } from '../host';
import { type Bridge, page, runsOn } from '../platforms';
import { TEXT_SDK_LOGOUT_FAILED } from '../texts';
import { accountIdLine } from './common';

/** The other kind of shell is reached through its module. A page that says nothing means that one. */
export const usesBridge = pageFlags.isApiCloud === false;

export function checkJavaFuncs(): Bridge {
  if (!page.JavaFuncs) {
    page.sOS = page.nativeRuntime?.os;
    const androidClass = pageFlags.isBaiduChannel ? 'mygame.JavaFuncs' : 'demo.JavaFuncs';
    if (runsOn('ios')) page.JavaFuncs = page.nativeRuntime?.bridgeTo('iOSFuncs');
    if (runsOn('android')) page.JavaFuncs = page.nativeRuntime?.bridgeTo(androidClass);
  }
  if (!page.JavaFuncs) throw new Error('JavaFuncs is missing');
  return page.JavaFuncs;
}

/** On iOS the name of a method that takes an argument ends in a colon. */
export function callOnEither(method: string, argument: string) {
  checkJavaFuncs().call(runsOn('ios') ? `${method}:` : method, argument);
}

const shell: NonNullable<Host['shell']> = {
  logIn: () => (usesBridge ? checkJavaFuncs().call('login') : page.MyModule.login()),

  getUserData: () =>
    new Promise((resolve) => {
      const bridge = checkJavaFuncs();
      if (runsOn('ios')) bridge.callWithBack(resolve, 'getUserData');
      else resolve(String(bridge.call('getUserData') ?? ''));
    }),

  switchAccount() {
    if (usesBridge) return void checkJavaFuncs().call('onSwitchAccount');
    page.MyModule.onSwitchAccount();
    page.switchAccount = true;
  },
};

function listenForAccountSwitch() {
  page.MyModule.listenForAccountSwitch((info) => page.checkSwitchAccount?.(info));
  console.log('开启切换账户监听');
}

/** An app that starts anew to log out. */
export const simpleApp: Adapter = { shell, accountLines: accountIdLine };

/** An app that can change its account within one run. */
export const switchingApp: Adapter = {
  ...simpleApp,
  shell: usesBridge ? shell : { ...shell, listenForAccountSwitch },
  switchesAccountOnLeaving: !pageFlags.aaaaaaa,
  logOut(backToLogin) {
    if (!usesBridge) guarded(TEXT_SDK_LOGOUT_FAILED, () => page.MyModule.onLogout());
    backToLogin();
  },
};
