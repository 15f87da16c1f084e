import { afterEach, describe, expect, test, vi } from 'vitest';
import { CMD_PAY_INFO, CMD_SDK_PACK_CONFIRM, CMD_SDK_PACK_REWARD, CMD_SHOP_PAY } from '@/channels/messages';
import type { PageHooks, Platforms } from '@/channels/platforms';
import { splitURL } from '@/channels/state';
import { HOSTS } from '.';
import { runOn, SIX_YUAN } from './testing';

type Run = Awaited<ReturnType<typeof runOn>>;

vi.spyOn(console, 'log').mockImplementation(() => {});
// Keys stubbed by one test must be gone before the next, since some tests expect a channel without
// its signing value to report nothing.
afterEach(() => vi.unstubAllEnvs());

const FIRST_PURCHASE = 6000;
/**
 * An empty table cell has to mean no calls: `''.split(', ')` gives one empty string, which the
 * filter removes.
 */
const words = (text: string) => text.split(', ').filter(Boolean);
const isReady = () => (globalThis as { isSDKinit?: boolean }).isSDKinit === true;
const isBlocked = ({ shown }: Run) => shown.isWaiting || shown.isBuying;
/**
 * Takes the last call of that name. If there was none, the empty list lets a test read `undefined`
 * and fail on its comparison.
 */
const argsOf = ({ director }: Run, name: string) => director.calls.findLast((call) => call.name === name)?.args ?? [];
const globals = globalThis as unknown as Platforms & PageHooks;

const APP_LOGIN = 'nativeRuntime.bridgeTo, bridge login, bridge getUserData';

// biome-ignore format: a table
const ROWS: [channel: string, start: string, logIn: string | null, pay: string, logOut: string][] = [
  ['VZ', '', null, '', 'reload'],
  ['wx', 'weChat.systemInfo, weChat.showShareMenu, weChat.onShareRequest, weChat.onUpdateReady', 'weChat.userInfoButton, weChat.login', 'weChat.payMidas', 'weChat.exitMiniProgram'],
  ['qqsq', 'qqGame.systemInfo', 'qqGame.loadModule, qez.getQezUserInfo, qez.onshare', 'qez.submitOrder', 'qqGame.exitMiniProgram'],
  ['qqwb', 'mqq.data.canIShow, mqq.invoke, mqq.callback, mqq.invoke', '', 'popPayTips', 'reload'],
  ['huawei', '', 'HwFastappObject.gameLogin, HwFastappObject.showFloatWindow', 'HwFastappObject.pay', 'reload'],
  ['vivo', 'quickGame.onShow, quickGame.onHide', 'quickGame.authorize, quickGame.getProfile', 'quickGame.pay', 'quickGame.exitApplication'],
  ['oppo', 'quickGame.setLoadingProgress, quickGame.loadingComplete', 'quickGame.login', 'quickGame.pay', 'reload'],
  ['xmkyy', '', 'quickGame.login, quickGame.getUserInfo', 'quickGame.pay', 'reload'],
  ['xm', 'ku_lo_sdk.ready', 'ku_lo_sdk.getBaseData', 'ku_lo_sdk.pay', 'ku_lo_sdk.reload'],
  ['tamrik', '', 'KpSdk.supports, KpSdk.setWeiXinShareCallback, KpSdk.supports, KpSdk.setShareInfo, KpSdk.getUserInfo', 'KpSdk.pay', 'KpSdk.spChangeAccount, reload'],
  ['bkzh5', 'BKZ_SDK.config', 'BKZ_SDK.checkBindPhone', 'BKZ_SDK.pay', 'BKZ_SDK.logout, reload'],
  ['sorbedin', 'lumo.init', 'lumo.login', 'lumo.createOrder', 'reload'],
  ['quick', 'QuickSDK.init, QuickSDK.setSwitchAccountNotification', 'QuickSDK.login, QuickSDK.init', 'QuickSDK.pay', 'QuickSDK.logout'],
  ['kwpr', '', '', 'payhtml_http', 'reload'],
  ['ronghe', '', APP_LOGIN, 'bridge pay', 'login screen'],
  ['ronghe&isApiCloud=1', '', 'MyModule.login, nativeRuntime.bridgeTo, bridge getUserData', 'MyModule.pay', 'MyModule.onLogout, login screen'],
  ['taptap', '', APP_LOGIN, 'bridge pay', 'login screen'],
  ['velmoran', '', APP_LOGIN, 'bridge pay', 'login screen'],
  ['tamo4', '', APP_LOGIN, 'bridge pay', 'login screen'],
  ['marbelon&hostOs=ios', '', APP_LOGIN, 'bridge pay:', 'login screen'],
  ['dorun', '', APP_LOGIN, 'bridge pay', 'reload'],
  ['haiwai', '', APP_LOGIN, 'bridge pay', 'login screen'],
  ['ronghe_ios', '', APP_LOGIN, 'bridge pay3:', 'login screen'],
  ['ios', '', null, 'nativeRuntime.bridgeTo, bridge pay3:', 'reload'],
  ['QB_ios', '', APP_LOGIN, 'bridge pay4:', 'reload'],
];

async function loggedIn(...given: Parameters<typeof runOn>) {
  const run = await runOn(...given);
  // These two have null for a login in the table. The word boundary lets `ios&hostPay=refuse,fail`
  // match as well, while `ronghe_ios` starts differently and does log in. The result is not
  // checked, so a scripted refusal gets through here.
  if (!/^(VZ|ios)\b/.test(given[0])) await run.logIn();
  // Drops the calls of start and login, so that a test sees just what its own steps cause.
  run.takeCalls();
  return run;
}

test('the table has every channel', () => {
  // The 25 rows name 24 channels, because ronghe has a second row for `isApiCloud=1`; cutting at
  // the first `&` folds the two together.
  expect(new Set(ROWS.map(([query]) => query.split('&')[0]))).toEqual(new Set(Object.keys(HOSTS)));
  expect(Object.keys(HOSTS)).toHaveLength(24);
});

test.each(ROWS)('%s starts, logs in, pays and logs out', async (query, start, logIn, pay, logOut) => {
  const run = await runOn(query);
  expect([run.takeCalls(), isReady()]).toEqual([words(start), query !== 'haiwai']);
  expect(run.sdk.getHasPerloadAd()).toBe(query === 'haiwai');
  // Null skips the login, while an empty text stands for a login that succeeds without calling the
  // platform, as on qqwb and kwpr.
  if (logIn !== null) {
    const user = await run.logIn();
    // The native shells hand over the id as `userId`, the other hosts as `uid`; either way it must
    // be the director's user.
    expect([run.takeCalls(), user.uid ?? user.userId]).toEqual([words(logIn), run.director.user.uid]);
  }

  const before = run.diamonds();
  await run.pay();
  expect([run.takeCalls(), run.diamonds() - before, isBlocked(run)]).toEqual([words(pay), FIRST_PURCHASE, false]);
  expect(run.session.getDiamondNum()).toBe(run.diamonds());
  // A channel without an entry here sends just the request for an order, and the diamonds come by
  // way of a service. On wx the client also claims the purchase itself, VZ sends that one message
  // alone, and qqwb sends neither because it buys by web request.
  const commands = { VZ: [CMD_SHOP_PAY], wx: [CMD_PAY_INFO, CMD_SHOP_PAY], qqwb: [] }[query] ?? [CMD_PAY_INFO];
  expect(run.sent).toEqual(commands.map(({ id }) => id));

  run.sdk.SDKLogOut(() => run.shown.left.push('login screen'));
  expect([...run.takeCalls(), ...run.shown.left]).toEqual(words(logOut));
});

test('the address is read as it is written', () => {
  expect(splitURL('http://a/b')).toEqual({});
  // Of two equal names the last wins, values stay undecoded and keep their own `=` signs, and what
  // follows a second `?` is dropped. `toEqual` would also accept a missing `bare`.
  expect(splitURL('http://a/?x=1&t=a%20b==&x=2&bare?y=3')).toEqual({ x: '2', t: 'a%20b==', bare: undefined });
  expect(splitURL('http://a/?x=1#top?y=2')).toEqual({ x: '1' });
});

describe('logins', () => {
  // A row holds the query, the login's result, the text of the restart prompt and the toasts. In
  // `cancel,refuse` the login is asked for again after the first outcome, and the second decides.
  // A cancel on huawei comes as code 0 without user data, which must count as failed.
  test.each([
    ['wx&hostLogin=refuse', 'failed', '', ['Login Error']],
    ['oppo&hostLogin=refuse', 'failed', '', []],
    ['vivo&hostProfile=refuse', 'failed', '', []],
    ['xm&hostLogin=fail', 'failed', '', []],
    ['sorbedin&hostLogin=cancel,refuse', 'failed', '', []],
    ['quick&hostLogin=cancel,cancel,refuse', 'failed', '', []],
    ['huawei&hostLogin=cancel', 'failed', '', []],
    ['huawei&hostLogin=refuse', 'ended', '需要登录华为账号才能游戏', ['登录失败，错误原因：refused code = 7004']],
    ['xmkyy&hostLogin=refuse', 'ended', '需要登录才能游戏', []],
    ['xmkyy&hostProfile=refuse', 'ended', '获取信息失败，请刷新重试', []],
    ['tamrik&hostLogin=refuse', 'ended', expect.stringMatching(/./), []],
    ['bkzh5&token=bad', 'ended', '登录失败', []],
  ])('%s has %s', async (query, result, restart, toasts) => {
    const run = await runOn(query);
    expect([await run.logIn(), run.shown.restart, run.shown.toasts]).toEqual([result, restart, toasts]);
  });

  test('a cancelled login is asked for again, and the address names the inviter', async () => {
    // The three outcomes are used up in turn, so the login succeeds only if the adapter asks three
    // times.
    const run = await runOn('sorbedin&hostLogin=cancel,cancel,succeed&unid=8&fuid=7&focus=1&verify');
    expect(await run.logIn()).toMatchObject({ gameid: 31 });
    // With both `unid=8` and `fuid=7` in the address, 7 is the inviter, and a `verify` without a
    // value does not count as set.
    expect(run.state).toMatchObject({ InviteId: '7', IsFocus: true, IsVerify: false });
  });

  test("the partner's token goes to its service undamaged, and a service that is down ends the session", async () => {
    vi.stubEnv('VITE_BKZ_GAME_ID', '77');
    const run = await runOn('bkzh5&token=u.k%2Bey==');
    // For the game the token is split at its dot and decoded, so `k%2Bey==` becomes `k+ey==`.
    expect(await run.logIn()).toEqual({ uid: 'u', key: 'k+ey==' });
    // The service gets the token as it was written: a decoded `+` inside a form would be read as a
    // space.
    expect([run.requests[0]?.form, run.state.IsBindPhone]).toEqual([
      'cmd=checkUserToken&userToken=u.k%2Bey==&gameid=77',
      2,
    ]);
    run.device.server.command('partner /login fail');
    expect([await run.logIn(), run.shown.restart]).toEqual(['ended', '鉴权失败,请重新登陆']);
  });

  test('a refused player is not shown the float window', async () => {
    const run = await loggedIn('huawei&hostLogin=refuse');
    // Both messages arrive, but only the hiding may reach the platform, because this player's
    // login was refused.
    for (const message of ['showfloatwindow', 'hidefloatwindow']) globals.system.onmessage?.(message);
    expect(run.takeCalls()).toEqual(['HwFastappObject.hideFloatWindow']);
  });

  test.each(['qqwb', 'xm', 'sorbedin', 'quick', 'tamrik'])('%s is not ready before its kit', async (channel) => {
    // `never` withholds each kit's own sign of readiness: a callback on xm, sorbedin and quick,
    // the page's flag on tamrik, and the whole `mqq` object on qqwb, the one case that brings a
    // toast.
    const run = await runOn(`${channel}&hostStart=never`);
    expect([isReady(), run.shown.toasts]).toEqual([false, channel === 'qqwb' ? ['初始化数据异常，请刷新重试'] : []]);
  });

  test.each([
    ['ronghe', 'demo.JavaFuncs'],
    ['ronghe&isBaiduChannel=1', 'mygame.JavaFuncs'],
    ['ronghe_ios', 'iOSFuncs'],
  ])('the bridge of %s is %s', async (query, nativeClass) => {
    // The login is what asks for the bridge, so this starts with plain `runOn` and leaves the
    // login's calls untaken.
    const run = await runOn(query);
    await run.logIn();
    expect(argsOf(run, 'nativeRuntime.bridgeTo')).toEqual([nativeClass]);
  });

  test.each([
    ['ronghe&isApiCloud=1&hostLogout=fail', 'login screen'],
    ['quick&hostLogout=fail', 'reload'],
  ])('a logout that fails on %s still leads out', async (query, way) => {
    const run = await loggedIn(query);
    run.sdk.SDKLogOut(() => run.shown.left.push('login screen'));
    expect(run.shown).toMatchObject({ left: [way], toasts: ['调用SDK退出登录失败  logout is out of order'] });
  });

  test.each([
    ['ronghe', 'bridge submitExtraData, bridge onSwitchAccount', '账号ID:'],
    ['tamo4&isApiCloud=1', 'MyModule.onSwitchAccount', '账号ID:'],
    ['ronghe&aaaaaaa=1', '', '账号ID:'],
    ['dorun', '', '账号ID:'],
    ['tamrik&aaaaaaa=1', 'KpSdk.spChangeAccount', undefined],
    ['qqwb', '', expect.stringMatching(/^游戏ID:\d+-Android$/)],
  ])('the settings of %s', async (query, calls, line) => {
    const run = await loggedIn(query);
    run.sdk.SDKLeaveAccount();
    expect([run.takeCalls(), run.host.accountLines?.().account]).toEqual([words(calls), line]);
  });
});

describe('payments', () => {
  // VZ pays without calling a platform, so `hostPay` would have nothing to steer there.
  const PLATFORMS = ROWS.map(([query]) => query).filter((query) => query !== 'VZ');
  // A channel that is absent here must stay silent after a refusal.
  const REFUSALS: Record<string, string[]> = {
    wx: ['充值失败!'],
    qqsq: ['支付失败!'],
    qqwb: ['账户余额不足', '支付失败，请重新支付'],
    xmkyy: ['支付失败'],
    ronghe_ios: ['支付失败'],
    QB_ios: ['支付失败'],
  };

  test.each(PLATFORMS)('%s: one that is refused or breaks brings nothing and leaves no spinner', async (query) => {
    // The first payment uses up `refuse`; `fail` is the last outcome, so it stays for the second.
    const run = await loggedIn(`${query}&hostPay=refuse,fail`);
    const before = run.diamonds();
    await run.pay();
    expect([run.shown.toasts, isBlocked(run)]).toEqual([REFUSALS[query] ?? [], false]);
    await run.pay();
    expect([run.shown.toasts.at(-1), isBlocked(run)]).toEqual(['调用支付SDK失败  pay is out of order', false]);
    expect(run.diamonds()).toBe(before);
  });

  // The number counts the messages that the game server gets before the player is turned away: on
  // haiwai and velmoran one has already gone out by then. The platform must not be called in any
  // of these cases.
  test.each([
    ['wx&hostOs=ios', 0],
    ['qqsq&hostOs=ios', 0],
    ['haiwai&hostOs=ios', 1],
    ['velmoran&isApiCloud=1', 1],
  ])('%s takes none', async (query, requests) => {
    const run = await loggedIn(query);
    await run.pay();
    expect([run.shown.toasts, run.sent.length, run.takeCalls()]).toEqual([['暂不支持支付'], requests, []]);
  });

  const ORDER = 'order-100001-1';
  const parsed = (text: unknown) => JSON.parse(String(text));
  // The reader picks the order out of the noted arguments. For `JavaFuncs.call` that is the second
  // one, as JSON text, because the first is the method's name.
  test.each<[string, string, (args: unknown[]) => unknown, unknown]>([
    ['wx', 'weChat.payMidas', ([call]) => call, { mode: 'game', env: 0, currency: 'CNY', quantity: 60, zone: '1' }],
    ['oppo', 'quickGame.pay', ([call]) => call, { appId: 'local', paySign: 'unsigned', orderNo: ORDER }],
    ['vivo', 'quickGame.pay', ([call]) => call, { orderInfo: expect.stringContaining(ORDER) }],
    ['xmkyy', 'quickGame.pay', ([call]) => call, { orderInfo: { orderId: ORDER } }],
    ['quick', 'QuickSDK.pay', ([text]) => parsed(text), { orderId: ORDER, username: 'player' }],
    ['kwpr&uid=5', 'payhtml_http', (args) => args, [6, '5', expect.any(Number), 1, ORDER, 'CNY', expect.any(String)]],
    ['ronghe', 'JavaFuncs.call', ([, text]) => parsed(text), { productID: '90003', price: 6, extParmas: '100001' }],
    ['velmoran', 'JavaFuncs.call', ([, text]) => parsed(text), { price: '6', cpOrderId: ORDER, partyName: '' }],
    ['qqwb', 'popPayTips', ([call]) => call, { defaultScore: 60, version: 'v2' }],
  ])('%s hands the order on in its own form', async (query, name, read, form) => {
    const run = await loggedIn(query);
    await run.pay();
    // Extra fields in an object are ignored, but kwpr's list must have just seven entries, since
    // `toMatchObject` compares the length of arrays.
    expect(read(argsOf(run, name))).toMatchObject(form as object);
  });

  test('a top-up buys once, and one that was given up not at all', async () => {
    const run = await loggedIn('qqwb&hostPay=succeed,cancel');
    const posts = () => run.requests.filter(({ address }) => address.endsWith('/qqwbpay'));
    // The first round posts twice and the cancelled second only once more, although each round
    // gets a further `__paySuccess` by hand. A repeated or unasked signal must therefore not buy
    // again.
    for (const total of [2, 3]) {
      await run.pay();
      globals.__paySuccess();
      await run.settle();
      expect(posts()).toHaveLength(total);
    }
    expect(posts()[0]?.form).toMatch(
      /&pf=wanba&itemid=1\d{3}&count=1&userip=127.0.0.1&zoneid=1&roleid=1001&servid=\d+&cost=60&/,
    );
  });

  /** Starts the game twice more on that device, and tells what each start has brought. */
  async function gainsOfNextStarts(channel: string, run: Run) {
    const gains = [];
    // The second start is there to show that what the first one claimed is not paid out again.
    for (const _ of [1, 2]) {
      const next = await loggedIn(channel, run.device);
      // Read after the login and before `claimOwed`, so the gain is what the claim alone brings.
      const before = next.diamonds();
      next.host.claimOwed?.();
      await next.settle();
      gains.push([next.diamonds() - before, next.shown.toasts.length]);
    }
    return gains;
  }
  const ONCE = [
    [FIRST_PURCHASE, 1],
    [0, 0],
  ];

  test.each([
    ['ronghe_ios', 'fail'],
    ['ronghe_ios', 'refuse'],
    ['ronghe_ios', 'never'],
    ['ios', 'fail'],
  ])('%s keeps a receipt while the service does not take it (%s)', async (channel, outcome) => {
    const run = await loggedIn(channel);
    run.device.server.command(`partner /applepay ${outcome}`);
    await run.pay();
    // The service has to work again before the next starts, because that is when the kept receipt
    // is handed in.
    run.device.server.command('partner /applepay succeed');
    expect(await gainsOfNextStarts(channel, run)).toEqual(ONCE);
  });

  test('the receipt of an earlier purchase is handed in with the order that it belongs to', async () => {
    // With `never` the store does not call back, so this purchase stays open on the device.
    const first = await loggedIn('ronghe_ios&hostPay=never');
    await first.pay();
    const { product_id } = parsed(argsOf(first, 'JavaFuncs.callWithBack')[2]);
    // `hostProduct` makes the store answer the new payment with the earlier product, as if it
    // delivered the old purchase late.
    const run = await loggedIn(`ronghe_ios&hostProduct=${product_id}`, first.device);
    await run.pay(SIX_YUAN + 1);
    // The receipt does not fit the order just made, so it must not be sent with it; the later
    // starts then bring the first purchase once.
    expect([run.shown.toasts[0], run.requests]).toEqual([
      expect.stringMatching(/^交易ID不同 productId = \S+ {2}\S+$/),
      [],
    ]);
    expect(await gainsOfNextStarts('ronghe_ios', run)).toEqual(ONCE);
  });

  test.each(['lose CMD_SHOP_PAY', 'answer CMD_SHOP_PAY 2'])("WeChat's claim survives: %s", async (mishap) => {
    const run = await loggedIn('wx');
    // The claim is either lost on its way or answered with 2; neither may make the client forget
    // it.
    run.device.server.command(mishap);
    await run.pay();
    run.sent.length = 0;
    // A different player in the same session must not hand in this claim. The starts that follow
    // log in afresh and do get it.
    run.session.gameData.player.userId.set(1002);
    run.host.claimOwed?.();
    expect(run.sent, 'somebody else').toEqual([]);
    expect(await gainsOfNextStarts('wx', run)).toEqual(ONCE);
  });
});

describe('deeds that earn gifts', () => {
  const [REWARD, CONFIRM] = [CMD_SDK_PACK_REWARD.id, CMD_SDK_PACK_CONFIRM.id];

  test.each([
    ['VZ', [REWARD], []],
    ['wx', [REWARD], []],
    ['qqsq', [REWARD], []],
    ['qqsq&hostShare=refuse', [], []],
    ['qqwb&hostApp=PC', [REWARD], []],
    ['qqwb&hostShare=cancel', [], []],
    ['bkzh5', [REWARD], []],
    ['tamrik', [REWARD], ['请点击分享按钮手动分享']],
    ['tamrik&hostShare=refuse', [], ['请点击分享按钮手动分享']],
    ['tamrik&hostLacks=share,setShareInfo', [], ['该功能尚未开启']],
    ['oppo', [], []],
  ])('a share on %s', async (query, sent, toasts) => {
    const run = await loggedIn(query);
    run.sdk.SDKShare();
    await run.settle();
    expect([run.sent, run.shown.toasts]).toEqual([sent, toasts]);
  });

  test("a share from the platform's own menu names the sharer, though its handler was set before the login", async () => {
    const run = await runOn('qqwb');
    const [, , answerMenu] = run.director.calls.find(({ args }) => args[1] === 'setOnShareHandler')?.args ?? [];
    (answerMenu as (type: number) => void)(3);
    await run.settle();
    expect([argsOf(run, 'mqq.ui.shareMessage')[0], run.sent]).toMatchObject([
      { share_type: 3, back: true, share_url: 'http://localhost/share?from=wanba&fuid=1001' },
      [REWARD],
    ]);
  });

  test.each([
    ['qqsq', 'sendShortCut', [CONFIRM], []],
    ['qqsq&hostShortcut=refuse', 'sendShortCut', [], ['添加桌面失败']],
    ['qqwb', 'sendShortCut', [CONFIRM], []],
    ['qqwb&hostShortcut=refuse', 'sendShortCut', [], ['添加桌面失败']],
    ['tamrik', 'sendShortCut', [CONFIRM], []],
    ['xmkyy', 'sendShortCut', [CONFIRM], []],
    ['xmkyy&hostShortcut=refuse', 'sendShortCut', [], []],
    ['bkzh5', 'SDKVerify', [CONFIRM], []],
    ['bkzh5&hostVerify=refuse', 'SDKVerify', [], []],
    ['bkzh5&hostVerify=cancel', 'SDKVerify', [], []],
  ] as const)('on %s, %s is reported while its gift is open', async (query, deed, sent, toasts) => {
    const run = await loggedIn(query);
    const { channelGifts } = await import('@/channels/gifts');
    // The deed is done under both states, and `sent` runs on over the two rounds, so a single
    // CONFIRM means that just one state reports it. Toasts are cleared each time and belong to the
    // round with state 0.
    for (const state of [2, 0]) {
      run.shown.toasts.length = 0;
      channelGifts.set({ 1: state, 10: state });
      run.sdk[deed]();
      await run.settle();
    }
    expect([run.sent, run.shown.toasts]).toEqual([sent, toasts]);
  });
});

describe('role reports', () => {
  // The order fixes the places in the patterns below: `-xx--` means that NewPlayer and LoginGame
  // are reported and the other three are not.
  const MOMENTS = ['SelectServer', 'NewPlayer', 'LoginGame', 'PlayerLevelUp', 'ExitServer'] as const;

  function withKeys() {
    vi.stubEnv('VITE_BKZ_GAME_ID', '77');
    vi.stubEnv('VITE_BKZ_STATISTICS_SECRET', 'abcdefghij0123456789');
    vi.stubEnv('VITE_SORBEDIN_ROLE_KEY', '0123456789abcdef0123456789abcdef');
    vi.stubEnv('VITE_KWPR_ROLE_KEY', 'fedcba9876543210fedcba9876543210');
  }

  /** An x for each moment at which the platform or its service has heard something. */
  const heard = (run: Run) =>
    MOMENTS.map((moment) => {
      // `takeCalls` does not touch the requests, so they are emptied by hand; otherwise one report
      // would mark the later moments too.
      run.requests.length = 0;
      run.reports[`recode${moment}`]();
      return run.takeCalls().length + run.requests.length > 0 ? 'x' : '-';
    }).join('');

  test.each([
    ['qqwb', '-xx--'],
    ['tamrik', 'xxxx-'],
    ['bkzh5', '-x---'],
    ['sorbedin', '-xxx-'],
    ['quick', '-xxx-'],
    ['qqsq', '-x---'],
    ['kwpr', '-xx--'],
    ['taptap', 'xx-xx'],
    ['velmoran', 'xxx-x'],
    ['marbelon', 'xxxxx'],
    ['QB_ios', '-xxx-'],
    ['QB_ios&hostOs=android', '-----'],
    ['tamo4', '-----'],
  ])('%s reports at %s, and its failure stops nothing', async (query, moments) => {
    withKeys();
    // `recorded` notes a call before passing it on, so a report that throws still counts as heard.
    const run = await loggedIn(`${query}&hostReport=fail`);
    expect(heard(run)).toBe(moments);
    // The native shells show the player that a report failed; the other channels keep quiet about
    // it.
    const isNative = ['taptap', 'velmoran', 'marbelon'].includes(query);
    expect(run.shown.toasts[0]).toBe(isNative ? '调用SDK数据上传失败  report is out of order' : undefined);
  });

  test.each(['bkzh5', 'sorbedin', 'kwpr'])('%s reports nothing without its signing value', async (channel) => {
    expect(heard(await loggedIn(channel))).toBe('-----');
  });

  async function reportNewRole(query: string) {
    withKeys();
    const run = await loggedIn(query);
    // Id, name, server and time all go into signed reports, so they are fixed here to keep the
    // digests the same on each run. The name has a space and Chinese characters to test the
    // encoding as well.
    run.state.DataJson.uid = 'u9';
    run.session.gameData.player.playerName.set('赵 云');
    run.session.gameData.player.serverId.set(3);
    const { setServerTime } = await import('@/core/clock');
    setServerTime(1_700_000_000_123);
    run.reports.recodeNewPlayer();
    return run;
  }

  // The digests were worked out with md5sum.
  test('signatures', async () => {
    // The last request is the report; the token check at login came before it.
    expect((await reportNewRole('bkzh5')).requests.at(-1)).toEqual({
      address: 'http://localhost/stat/api/',
      form: 'cmd=getCreateRoleInfo&openId=u9&time=1700000000123&gameId=77&serverId=3&playerName=%E8%B5%B5%20%E4%BA%91&sign=4900664907e92144c5f2b14820294724',
    });
    expect(argsOf(await reportNewRole('sorbedin'), 'lumo.createRole')[0]).toMatchObject({
      act: 1,
      sign: '2b6276a856685d987c6f289e4cd6bff0',
    });
    // `gid=1` and `qid=2` come from the parameters that the kwpr host adds to the address, while
    // `uid=u9` is given in the query and so is not replaced.
    expect((await reportNewRole('kwpr&uid=u9')).requests[0]?.form).toMatch(
      /^gid=1&uid=u9&roleId=100001&roleName=[^&]+&roleLevel=1&sid=3&sName=[^&]+&qid=2&vip=0&yuanbao=\d+&sign=234d26cce478d3f7c5eef9511e5c4ba5&ip=/,
    );
  });

  test('the two records count offices differently', async () => {
    // The native shell gets its record as JSON text after the method's name, whereas `KpSdk` gets
    // the object itself as its first argument.
    const [, native] = argsOf(await reportNewRole('ronghe'), 'JavaFuncs.call');
    const member = { partyrolename: '成员' };
    expect(JSON.parse(String(native))).toMatchObject({
      type: 'createRole',
      roleid: 1001,
      partyname: '无',
      partyroleid: -1,
      ...member,
    });
    const [status] = argsOf(await reportNewRole('tamrik'), 'KpSdk.reportRoleStatus');
    expect(status).toMatchObject({ datatype: 2, roleid: 100001, partyname: '', partyroleid: 0, ...member });
  });
});
