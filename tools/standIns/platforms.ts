/** A stand-in for each platform, made of what the adapters rely on and nothing else. */
import type * as real from '@/channels/platforms';
import { NOTICE_PATH, receiptFor } from '../../server/runtime/standInNotices';
import type { Director, Step } from './director';

export type StandIn = (director: Director) => Partial<real.Platforms>;

const page = globalThis as unknown as real.Platforms & real.PageHooks;
const nothing = () => {};
const osOf = (director: Director) => (director.asked('os') === 'ios' ? 'ios' : 'android');

/**
 * An answered call ends with `complete`, after `success` or `fail`. `play` gets no answer for a
 * cancel, so that calls `fail` too; `never` calls nothing, not even `complete`.
 */
function answer<Result>(director: Director, step: Step, answers: real.Answers<Result>, result: Result) {
  const then = (first: () => unknown) => () => [first(), answers.complete?.()];
  director.play(
    step,
    then(() => answers.success?.(result)),
    then(() => answers.fail?.({})),
  );
}

const systemInfo = (director: Director) => () => ({
  system: osOf(director) === 'ios' ? 'iOS 14' : 'Android 10',
  windowWidth: 375,
  windowHeight: 667,
  SDKVersion: director.asked('sdk') ?? '2.0.0',
});

/**
 * Just a logout that succeeds reloads; a refused or cancelled one leaves the page as it is.
 */
const restart = (director: Director) => () => director.play('logout', () => location.reload());

export const weChat: StandIn = (director) => ({
  weChat: {
    systemInfo: systemInfo(director),
    userInfoButton() {
      let isThere = true;
      return {
        async onTap(listener) {
          // Each tap uses one outcome: with `hostProfile=refuse,succeed` the listener gets an
          // empty object first and the user on the second tap. Calling `destroy` from the listener
          // ends the loop.
          while (isThere) {
            await director.waitForTap();
            const outcome = director.next('profile');
            if (outcome !== 'never') listener(outcome === 'succeed' ? { userInfo: director.user } : {});
          }
        },
        destroy() {
          isThere = false;
        },
      };
    },
    login: (answers) => answer(director, 'login', answers, { code: 'login-code' }),
    // This platform knows of no order: the client itself claims what it has paid.
    payMidas: (payment) => answer(director, 'pay', payment, undefined),
    shareAppMessage: nothing,
    showShareMenu: nothing,
    onShareRequest: nothing,
    // Without `hostUpdate` in the address no update is announced.
    onUpdateReady: (listener) => director.asked('update') && setTimeout(listener),
    showModal: ({ success }) => success?.({ confirm: true }),
    applyUpdate: nothing,
    exitMiniProgram: restart(director),
  },
});

export const qqGame: StandIn = (director) => {
  // The director notes the members of the globals, but this service is the result of a call to
  // `loadModule`. It has to be wrapped here for its calls to be noted, under `qez`.
  const service = director.recorded<real.QezService>('qez', {
    getQezUserInfo: (_image, _area, _flag, done) =>
      director.waitForTap().then(() =>
        director.play(
          'profile',
          () => done({ data: { user: director.user } }),
          () => done({}),
        ),
      ),
    onshare: nothing,
    share: (_card, done) => director.play('share', ...either(done, { code: 1 }, { code: 0 })),
    submitOrder: (order, done) => director.charge(order, ...either(done, { code: 1 }, { code: 0 })),
    roleData: (_role, done) => director.play('report', done),
  });
  return {
    qqGame: {
      systemInfo: systemInfo(director),
      loadModule: () => ({ getQez: () => service }),
      saveAppToDesktop: (answers) => answer(director, 'shortcut', answers, undefined),
      openActivity: ({ success }) => success?.(),
      exitMiniProgram: restart(director),
    },
  };
};

/** The answers to a success and to a refusal. */
function either<Result>(done: real.Callback<Result>, good: NoInfer<Result>, bad: NoInfer<Result>) {
  // The constant pair can be spread into the `succeed` and `refuse` parameters of `play` or
  // `charge`, which an array of unknown length could not. Both are functions, so `done` runs when
  // the answer is due.
  return [() => done(good), () => done(bad)] as const;
}

export const quickGame: StandIn = (director) => ({
  quickGame: {
    login(answers) {
      const result = { ...director.user, data: { appAccountId: 7, session: 'session' } };
      answer(director, 'login', answers, result);
    },
    getUserInfo: (answers) => answer(director, 'profile', answers, { userInfo: director.user }),
    // vivo logs in through `authorize` and `getProfile`, oppo and xmkyy through `login`; sharing
    // the step lets `hostLogin` steer all three.
    authorize: (request) => answer(director, 'login', request, { accessToken: 'access-token' }),
    getProfile: (request) => answer(director, 'profile', request, director.user),
    // `success` follows once the server has answered the notice. After a refusal or a cancel the
    // server hears nothing and `fail` is called.
    pay: (payment) => director.charge(payment, payment.success, () => payment.fail?.({})),
    onShow: nothing,
    onHide: nothing,
    setLoadingProgress: nothing,
    loadingComplete: nothing,
    exitApplication: restart(director),
    shortcut: { install: (answers) => answer(director, 'shortcut', answers, undefined) },
  },
});

export const wanba: StandIn = (director) => {
  const isIos = osOf(director) === 'ios';
  // This host has no login call: the user stands in `OPEN_DATA` from the start, and is made up
  // here if the browser has none yet.
  const { uid, key } = director.user;
  const share = (_message: object, done: real.WanbaShared) =>
    director.play('share', ...either(done, { retCode: 0 }, { retCode: 1 }));
  const mqq: real.Mqq = {
    invoke: nothing,
    callback: (handler) => handler,
    data: { canIShow: () => true },
    ui: {
      shareMessage: share,
      showShareMenu: share,
      // On iOS the player is led away to the browser, and nothing comes back.
      addShortcut: ({ callback }) =>
        isIos || director.play('shortcut', ...either(callback, { result: 0 }, { result: 1 })),
      openUrl: nothing,
    },
  };
  // The start step is used up here, while the globals are made. Unless it succeeds, spreading
  // `false` adds nothing and the page has no `mqq`.
  return {
    ...(director.next('start') === 'succeed' && { mqq }),
    OPEN_DATA: {
      uid,
      key,
      openid: uid,
      appid: 'app',
      openkey: key,
      pf: 'wanba',
      platform: isIos ? 2 : 1,
      channel: director.asked('channel'),
      qua: { app: director.asked('app'), os: isIos ? 'IPH' : 'AND' },
      shareurl: `${director.address.origin}/share?from=wanba`,
      jumpurl: `${director.address.origin}/jump`,
    },
    // The server is told of the coins before `__paySuccess` runs, so the game can spend them at
    // once. `__payError` and `__payClose` are read as this is called, so they must be set by then.
    popPayTips: ({ defaultScore }) =>
      director.play(
        'pay',
        () =>
          director.tellServer(NOTICE_PATH.toppedUp, { openid: uid, coins: `${defaultScore}` }).then(page.__paySuccess),
        page.__payError,
        page.__payClose,
      ),
    reportRegister: () => director.play('report'),
    reportLogin: () => director.play('report'),
  };
};

export const huawei: StandIn = (director) => {
  // Results do not come through an argument: the game puts its handler on the object itself. It is
  // looked up at the moment of the answer, so a handler set after the start is found.
  const logInAs = (result: Parameters<NonNullable<real.HwFastappObject['onGameLoginResult']>>[0]) => () =>
    page.HwFastappObject.onGameLoginResult?.(result);
  const endPayment = (code: number) => () => page.HwFastappObject.onPayResult?.({ code });
  return {
    system: {},
    HwFastappObject: {
      gameLogin: () =>
        director.play(
          'login',
          logInAs({ code: 0, gameUserData: { ...director.user, gameAuthSign: 'signed' } }),
          logInAs({ code: 7004, data: 'refused' }),
          logInAs({ code: 0, gameUserData: {} }),
        ),
      pay: (order) => director.charge(order, endPayment(0), endPayment(1)),
      showFloatWindow: nothing,
      hideFloatWindow: nothing,
    },
  };
};

export const kuLo: StandIn = (director) => ({
  ku_lo_sdk: {
    ready: (_options, done) => director.play('start', done),
    // The answer comes at once, and refuse, cancel and never all look alike: no user.
    getBaseData: () => (director.next('login') === 'succeed' ? director.user : undefined),
    // Without callbacks the game hears nothing from the platform about how the payment ended.
    pay: (order) => director.charge(order),
    reload: restart(director),
  },
});

export const kp: StandIn = (director) => {
  const outcome = (step: Step, done: real.KpAnswer) =>
    director.play(step, ...either(done, { success: 'ok' }, { success: 'no' }));
  // Here it is the page that says when the kit is ready.
  director.play('start', () => Object.assign(page, { isSDKinit: true }));
  return {
    KpSdk: {
      // `hostLacks=share,setShareInfo` makes `supports('share')` false and leaves
      // `supports('pay')` true; without it, each method counts as supported.
      supports: (method) => !director.asked('lacks')?.split(',').includes(method),
      getUserInfo: () => (director.next('login') === 'succeed' ? director.user : undefined),
      setWeiXinShareCallback: nothing,
      setShareInfo: nothing,
      share: (_card, done) => outcome('share', done),
      sendToDesktop: (done) => outcome('shortcut', done),
      pay: (order, done) => director.charge(order, ...either(done, { retcode: 0 }, { retcode: 1 })),
      reportRoleStatus: () => director.play('report'),
      spChangeAccount: () => director.play('logout'),
    },
  };
};

export const bkz: StandIn = (director) => {
  // `config` supplies these, first for sharing and then for paying. Until it is called the list is
  // empty, and neither deed is answered.
  let callbacks: real.Callback[] = [];
  return {
    sdk: { showFocus: nothing },
    BKZ_SDK: {
      config(_gameId, ...given) {
        callbacks = given;
      },
      checkBindPhone: (done) => setTimeout(() => done({})),
      // A cancel calls back with nothing at all, unlike a refusal, so the game must cope with an
      // undefined result.
      verify: (done) => director.play('verify', ...either(done, { error: 0 }, { error: 1 }), () => done(undefined)),
      showShare: () => director.play('share', callbacks[0]),
      pay: (order) => director.charge(order, callbacks[1]),
      shareParams: nothing,
      shareDesc: nothing,
      logout: () => director.play('logout'),
    },
  };
};

export const lumo: StandIn = (director) => ({
  lumo: {
    init: (done) => director.play('start', done),
    login: (done) =>
      director.play(
        'login',
        ...either(done, { message: 'suc', data: { ...director.user, gameid: 31 } }, { message: 'err' }),
        () => done({ message: 'cancel' }),
      ),
    // Paid and unpaid end in the same callback, so being called does not tell the game that money
    // was taken.
    createOrder: (order, done) => director.charge(order, done, done),
    createRole: (_role, done) => director.play('report', done),
  },
});

export const quickSdk: StandIn = (director) => {
  // Kept for `logout`, which calls the listener on success; if none was registered, a logout goes
  // unanswered.
  let onSwitch: real.Callback | undefined;
  return {
    QuickSDK: {
      init: (_code, _key, _flag, done) => director.play('start', done),
      setSwitchAccountNotification(listener) {
        onSwitch = listener;
      },
      login: (done) =>
        director.play(
          'login',
          ...either(done, { status: true, data: { ...director.user, username: 'player' } }, { status: false }),
          () => done({ status: false, message: 'cancel' }),
        ),
      pay: (order, done) => director.charge(order, done, done),
      uploadGameRoleInfo: (_role, done) => director.play('report', done),
      logout: () => director.play('logout', onSwitch),
    },
  };
};

/**
 * The whole list of arguments serves as the order that the server is told.
 */
export const kwpr: StandIn = (director) => ({ payhtml_http: (...payment) => director.charge(payment) });

/** Both kinds of shell, around one native login. */
export const shell =
  (usualOs: string): StandIn =>
  (director) => {
    // The bridge and `MyModule` share this state, so a login through one is also seen by the
    // other.
    let isLoggedIn = false;
    let onSwitched: real.Callback<{ isSwitchAccount: boolean }> | undefined;

    // The flag is set a moment later and no callback reports it; until then `userData` gives an
    // empty text.
    const login = () => director.play('login', () => (isLoggedIn = true));
    const userData = () =>
      isLoggedIn ? JSON.stringify({ userId: director.user.uid, userKey: director.user.key }) : '';

    // `play` comes first, so a `fail` throws before anything is dropped. The listener runs from a
    // timer, when the old user is already gone, and the next user data names a new one.
    function onSwitchAccount() {
      director.play('logout', () => onSwitched?.({ isSwitchAccount: true }));
      isLoggedIn = false;
      director.switchUser();
    }

    // Unlike `charge`, this tells the server nothing: the game gets a receipt and has to hand it
    // in itself. `hostProduct` replaces the ordered product, as when an older purchase is
    // delivered.
    function buyInStore(order: string, done: real.Callback<string>) {
      const productId = director.asked('product') ?? JSON.parse(order).product_id;
      const purchased = { result: -99, productId, receiptBase64: receiptFor(productId) };
      director.play('pay', ...either(done, JSON.stringify(purchased), '{"result":2}'));
    }

    const bridge = director.recorded<real.Bridge>('JavaFuncs', {
      call(method, argument) {
        if (method === 'getUserData') return userData();
        if (method === 'login') login();
        if (method === 'onSwitchAccount') onSwitchAccount();
        // The prefix covers both `pay` and `pay:`, the two forms in which the adapters ask.
        if (method.startsWith('pay')) director.charge(argument);
        if (method.startsWith('submitExtraData')) director.play('report');
        return undefined;
      },
      callWithBack(done, method, argument = '') {
        if (method === 'getUserData') director.play('profile', () => done(userData()));
        if (method === 'pay3:') buyInStore(argument, done);
        // Here the server hears of the payment first, and `payState` only tells the game how it
        // ended.
        if (method === 'pay4:') director.charge(argument, ...either(done, '{"payState":1}', '{"payState":0}'));
      },
    });

    return {
      nativeRuntime: { os: director.asked('os') ?? usualOs, bridgeTo: () => bridge, reportLoading: nothing },
      MyModule: {
        login,
        onSwitchAccount,
        // Unlike `onSwitchAccount` this keeps the browser's user, so the next login brings the
        // same player back.
        onLogout() {
          director.play('logout');
          isLoggedIn = false;
        },
        pay: (payment) => director.charge(payment),
        submitExtraData: () => director.play('report'),
        listenForAccountSwitch(listener) {
          onSwitched = listener;
        },
      },
    };
  };
