/**
 * What the adapters expect to find on the page. The platforms fix the names of the partners' kits and of most calls.
 * A name marked "ours" is the game's own word for a facility: the host's page binds it (docs/hosts.md).
 */

import { inTime } from '@/core/inTime';

/** What a channel knows about the player. The account login passes it on as JSON; it must never be logged. */
export interface ChannelLoginData {
  uid?: string;
  key?: string;
  openid?: string;
  [field: string]: unknown;
}

export type Callback<Result = void> = (result: Result) => void;

/** How the mini-game containers answer. */
export interface Answers<Result = void> {
  success?: Callback<Result>;
  fail?: Callback<unknown>;
  complete?: Callback;
}

export interface SystemInfo {
  system: string;
  windowWidth: number;
  windowHeight: number;
  SDKVersion: string;
}

export interface ShareCard {
  title: string;
  imageUrl: string;
  query?: string;
}

export interface Area {
  left: number;
  top: number;
  width: number;
  height: number;
}

export interface WeChat {
  login(answers: Answers<{ code: string }>): void;
  shareAppMessage(card: ShareCard): void;
  exitMiniProgram(): void;
  // Ours:
  systemInfo(): SystemInfo;
  userInfoButton(look: { text: string; area: Area; cornerRadius: number }): {
    onTap(listener: Callback<{ userInfo?: ChannelLoginData }>): void;
    destroy(): void;
  };
  showShareMenu(): void;
  onShareRequest(answer: () => ShareCard): void;
  onUpdateReady(listener: Callback): void;
  applyUpdate(): void;
  showModal(modal: { title: string; content: string } & Answers<{ confirm: boolean }>): void;
  payMidas(
    payment: Record<'mode' | 'offerId' | 'currency' | 'platform' | 'zone', string> &
      Record<'env' | 'quantity', number> &
      Answers,
  ): void;
}

export interface QezService {
  getQezUserInfo(
    image: string,
    area: Area,
    flag: boolean,
    done: Callback<{ data?: { user?: ChannelLoginData } }>,
  ): void;
  onshare(card: ShareCard): void;
  share(card: ShareCard, done: Callback<{ code?: number }>): void;
  submitOrder(order: object, done: Callback<{ code?: number }>): void;
  roleData(role: object, done: Callback): void;
}

export interface QQGame {
  saveAppToDesktop(answers: Answers): void;
  exitMiniProgram(): void;
  // Ours:
  systemInfo(): SystemInfo;
  loadModule(path: string): { getQez(): QezService };
  openActivity(page: { url: string } & Answers): void;
}

/** The containers of vivo, OPPO and Xiaomi; each has only the calls that its adapter makes. */
export interface QuickGame {
  login(answers: Answers<{ data?: { appAccountId?: unknown; session?: unknown } }>): void;
  getUserInfo(answers: Answers<{ userInfo: ChannelLoginData }>): void;
  authorize(request: { type: string } & Answers<{ accessToken: string }>): void;
  getProfile(request: { token: string } & Answers<ChannelLoginData>): void;
  pay(payment: Answers & Record<string, unknown>): void;
  onShow(listener: Callback): void;
  onHide(listener: Callback): void;
  setLoadingProgress(state: { progress: number }): void;
  loadingComplete(): void;
  exitApplication(): void;
  shortcut: { install(answers: Answers): void };
}

export interface OpenData extends ChannelLoginData {
  appid: string;
  openkey: string;
  pf: string;
  /** 1 Android, 2 iOS. */
  platform: number | string;
  channel?: string;
  qua?: { app?: string; os?: string };
  shareurl?: string;
  jumpurl?: string;
}

export type WanbaShared = Callback<{ retCode?: number; code?: number } | undefined>;

export interface Mqq {
  invoke(group: 'ui', method: string, argument: unknown): void;
  callback(handler: Callback, deleteAfterCall: boolean, callsBackLater: boolean): unknown;
  data: { canIShow(feature: string): unknown };
  ui: {
    shareMessage(message: object, done: WanbaShared): void;
    showShareMenu(message: object, done: WanbaShared): void;
    addShortcut(shortcut: Record<string, unknown> & { callback: Callback<{ result?: number } | undefined> }): void;
    openUrl(page: { url: string; target: number; style: number }): void;
  };
}

export interface HwFastappObject {
  gameLogin(request: string): void;
  showFloatWindow(app: string): void;
  hideFloatWindow(app: string): void;
  pay(order: string): void;
  onGameLoginResult?: Callback<{ code: number; data?: unknown; gameUserData?: ChannelLoginData }>;
  onPayResult?: Callback<{ code: number }>;
}

export type KpAnswer = Callback<{ success?: string } | undefined>;

export interface KpSdk {
  getUserInfo(): ChannelLoginData | undefined;
  setWeiXinShareCallback(done: KpAnswer): void;
  setShareInfo(card: object, done: KpAnswer): void;
  share(card: object, done: KpAnswer): void;
  sendToDesktop(done: KpAnswer): void;
  pay(order: object, done: Callback<{ retcode?: number }>): void;
  reportRoleStatus(status: object): void;
  spChangeAccount(): void;
  /** Ours. */
  supports(method: string): boolean;
}

export interface BkzSdk {
  config(gameId: number, onShared: Callback, onPaid: Callback): void;
  checkBindPhone(done: Callback<{ error?: number } | undefined>): void;
  verify(done: Callback<{ error?: number } | undefined>): void;
  pay(order: object): void;
  showShare(): void;
  shareParams(parameters: unknown): void;
  shareDesc(description: string): void;
  logout(): void;
}

export interface Lumo {
  init(done: Callback): void;
  login(done: Callback<{ message: string; data?: ChannelLoginData }>): void;
  createOrder(order: object, done: Callback): void;
  createRole(role: object, done: Callback): void;
}

export interface QuickSdk {
  init(productCode: string, productKey: string, flag: boolean, done?: Callback): void;
  setSwitchAccountNotification(listener: Callback): void;
  login(done: Callback<{ status: boolean; message?: string; data?: ChannelLoginData }>): void;
  pay(order: string, done: Callback): void;
  uploadGameRoleInfo(role: string, done: Callback): void;
  logout(): void;
}

export interface KuLoSdk {
  ready(options: { zIndex: number; pin: number }, done: Callback): void;
  getBaseData(): ChannelLoginData | undefined;
  pay(order: object): void;
  reload(): void;
}

export interface Bridge {
  call(method: string, argument?: string): unknown;
  callWithBack(done: Callback<string>, method: string, argument?: string): void;
}

/** All of it ours. */
export interface NativeRuntime {
  /** "ios" or "android". */
  os: string;
  bridgeTo(nativeClass: string): Bridge;
  reportLoading?(percent: number): void;
  onBackButton?(handler: Callback): void;
  /** The device's keychain or keystore. */
  keychain?: {
    read(account: string): Promise<string | undefined>;
    write(account: string, password: string): Promise<void>;
  };
}

export interface ShellModule {
  login(): void;
  onLogout(): void;
  onSwitchAccount(): void;
  pay(payment: { product: object }): void;
  submitExtraData(report: { userData: object }): void;
  /** Ours. */
  listenForAccountSwitch(listener: Callback<{ isSwitchAccount?: boolean }>): void;
}

/** A page has only those of its own channel, and a call to one that is missing throws like any other failure. */
export interface Platforms {
  // Ours:
  weChat: WeChat;
  qqGame: QQGame;
  quickGame: QuickGame;
  nativeRuntime?: NativeRuntime;
  /** Gives the renderer what a container lacks of a page. */
  startEngineAdapter?(): void;

  mqq: Mqq;
  OPEN_DATA: OpenData;
  popPayTips(topUp: { defaultScore: number; appid: string; version?: string }): void;
  reportRegister(): void;
  reportLogin(): void;
  HwFastappObject: HwFastappObject;
  system: { onmessage?: Callback<string> };
  KpSdk: KpSdk;
  BKZ_SDK: BkzSdk;
  sdk: { showFocus(): void };
  lumo: Lumo;
  QuickSDK: QuickSdk;
  ku_lo_sdk: KuLoSdk;
  payhtml_http(...payment: unknown[]): void;
  JavaFuncs?: Bridge | null;
  MyModule: ShellModule;
}

/** What the game itself puts on the page, for the host to read, set or call. */
export interface PageHooks {
  /** The channel's kit is ready. The login waits for it, whoever sets it. */
  isSDKinit?: boolean;
  /** The native runtime's system. */
  sOS?: string;
  /** To be set before `gameSwicthAccount` is called. */
  switchAccount?: boolean;
  gameSwicthAccount?(): void;
  checkSwitchAccount?(info: { isSwitchAccount?: boolean }): void;
  pauseAudio(): void;
  resumeAudio(): void;
  __paySuccess(): void;
  __payError(): void;
  __payClose(): void;
}

export const page = globalThis as unknown as Platforms & PageHooks;

const RETRY_MS = 1000;
/** A line that is going may swallow the question. */
const PATIENCE_MS = 10_000;
let isLeaving = false;

const isReachable = () =>
  inTime(fetch(location.href, { method: 'HEAD', cache: 'no-store' }), PATIENCE_MS).then(
    ({ status }) => status < 500,
    () => false,
  );

/** Not before it can be reached: the browser would put its own error page in the game's place, and an app nothing. */
export async function reloadPage() {
  if (isLeaving) return;
  isLeaving = true;
  // An app's own files are always there.
  const isFetched = location.protocol?.startsWith('http');
  while (isFetched && !(await isReachable())) await new Promise((resolve) => setTimeout(resolve, RETRY_MS));
  location.reload();
}

export const runsOn = (os: 'ios' | 'android') => (page.sOS ?? page.nativeRuntime?.os) === os;

/** A container's call as a promise. */
export const answerOf = <Result>(call: (answers: Answers<Result>) => void) =>
  new Promise<Result>((success, fail) => call({ success, fail }));

/** A shell's answer; nothing of it when it is no JSON. */
export function parseAnswer(text: string): Record<string, unknown> {
  try {
    return { ...JSON.parse(text) };
  } catch {
    return {};
  }
}
