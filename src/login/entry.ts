/**
 * The way from the account to the game, without anything that draws. It remembers how far the player has come, so
 * that a new socket can take him there again.
 */
import { getChannelIp } from '@/core/channels';
import { feedback } from '@/core/feedback';
import { type OutcomeOf, parseDocument, type ReplyWith, type RequestOf } from '@/core/net';
import type { LoginRecord } from '@/core/records';
import { TEXT_DATA_ERROR, TEXT_ERROR_KICKOUT_4, TEXT_ERROR_KICKOUT_5 } from '@/core/texts';
import { AnnounceStr, fillSession, gameData, isNewPlayer } from '@/session/gameData';
import { apply, ask, IN_BACKGROUND } from '@/session/line';
import { TIME_OUT_MS } from '@/session/line/askers';
import { reloadGame, webManager } from '@/session/line/connection';
import { dropPushes, holdPushes } from '@/session/line/dispatch';
import { state } from '@/session/state';
import {
  ACCOUNT_TYPE,
  CMD_ACCOUNT_LOGIN,
  CMD_ACCOUNT_QUIT_QUEEN,
  CMD_ACCOUNT_START,
  CMD_LOGIN_GAME,
  CMD_LOGIN_NEW,
} from './messages';
import { NO_SERVERS, serverLists, serverWithId } from './servers';
import * as texts from './texts';

export type AccountLogin = RequestOf<typeof CMD_ACCOUNT_LOGIN>;
export type Account = ReplyWith<typeof CMD_ACCOUNT_LOGIN, 'done'>;

/** What the way in needs of the root scene. */
export interface Scenes {
  /** The prologue or the main scene is open. */
  isPlaying(): boolean;
  onEntryGranted(): void;
  /** Closes whatever shows the session that is about to be replaced. */
  closeScenes(): void;
  /** The session is filled. */
  enterGame(): void;
}

interface Login {
  request: AccountLogin;
  /** Where the channel vouches for the player, its word may be good only once: this asks for a new one. */
  askChannel?: () => Promise<AccountLogin['channelData'] | undefined>;
  /** Not sent yet, sent on this line, or spent on an earlier one. */
  word: 'fresh' | 'said' | 'spent';
  /** The callbacks belong to the first answer only. */
  onSuccess?: (account: Account) => void;
  onRefused?: () => void;
}

let scenes: Scenes | undefined;
/** The account login that is under way or has succeeded. */
let login: Login | undefined;
/** From the tap on start until the login server grants or refuses. */
let wantedServer: number | undefined;
let wantedSince = 0;
/** Where the queue said that we stand in it. */
let queuedAt: number | undefined;

export const queuePlace = state<number | undefined>(undefined);

const { player } = gameData;
const toast = (text: string) => feedback.showTipLayer(text);

function forgetWantedServer() {
  wantedServer = undefined;
  queuedAt = undefined;
  queuePlace.set(undefined);
}

function closeSpinners() {
  feedback.closeWaitingLayer();
  feedback.closeBuyWaitingLayer();
}

function connectLoginServer() {
  dropPushes();
  webManager?.changeConnect({
    kind: 'login',
    address: getChannelIp(),
    greet() {
      if (!login?.askChannel || login.word === 'fresh') return announce();
      login.word = 'spent';
      // A channel may show a page of its own when it is asked: not before the player wants to go on.
      if (login.onSuccess || wantedServer !== undefined) void announceAnew();
    },
  });
}

/** Says who we are, and which server we are waiting for. */
function announce() {
  if (login) {
    login.word = 'said';
    ask(CMD_ACCOUNT_LOGIN, login.request, {}, IN_BACKGROUND);
  }
  if (wantedServer !== undefined) ask(CMD_ACCOUNT_START, { sid: wantedServer }, {}, IN_BACKGROUND);
}

async function announceAnew() {
  const asking = login;
  feedback.showWaitingLayer(false, true);
  const channelData = await asking?.askChannel?.();
  // Another account may have come meanwhile, or another line with its own question.
  if (!asking || login !== asking) return;
  if (!channelData) {
    feedback.closeWaitingLayer();
    return forgetWantedServer();
  }
  login = { ...asking, request: { ...asking.request, channelData } };
  announce();
}

/** Begins anew at the login server, with nobody logged in. */
export function beginEntry(root: Scenes) {
  scenes = root;
  login = undefined;
  forgetWantedServer();
  serverLists.set(NO_SERVERS);
  closeSpinners();
  // Nothing that the last account had queued may leave in the name of the next.
  webManager?.closeConnect();
  connectLoginServer();
}

export function logInAccount(
  request: AccountLogin,
  onSuccess: (account: Account) => void,
  more: Pick<Login, 'askChannel' | 'onRefused'> = {},
) {
  login = { ...more, request, onSuccess, word: webManager?.isOpen ? 'said' : 'fresh' };
  ask(CMD_ACCOUNT_LOGIN, request);
}

export function enterServer(sid: number) {
  // A second grant would make the token of the first void. But an answer may have been lost.
  const isAwaited = queuePlace.get() !== undefined || performance.now() - wantedSince < TIME_OUT_MS;
  if (wantedServer !== undefined && isAwaited) return;
  wantedServer = sid;
  wantedSince = performance.now();
  if (login?.word === 'spent') void announceAnew();
  else ask(CMD_ACCOUNT_START, { sid });
}

export function quitQueue() {
  if (queuedAt !== undefined) ask(CMD_ACCOUNT_QUIT_QUEEN, { sid: queuedAt });
  forgetWantedServer();
}

const ACCOUNT_REFUSALS: Record<string, ((message: string) => void) | undefined> = {
  wrongPassword: () => toast(texts.TEXT_LOGIN_ERROR1),
  banned: (message: string) => toast(message || TEXT_ERROR_KICKOUT_4),
  addressBanned: () => toast(texts.TEXT_LOGIN_ERROR2),
  failed: () => toast(TEXT_DATA_ERROR),
  noAnswer: () => reloadGame(texts.TEXT_LOGIN_ERROR3),
  maintenance: (message: string) => reloadGame(message || TEXT_ERROR_KICKOUT_5),
  unverified: () => reloadGame(texts.TEXT_LOGIN_ERROR4),
  tooManyAccounts: () => reloadGame(texts.TEXT_LOGIN_ERROR5),
} satisfies Partial<Record<OutcomeOf<typeof CMD_ACCOUNT_LOGIN>, unknown>>;

apply(CMD_ACCOUNT_LOGIN, {
  done(account) {
    if (!login) return;
    const { userName, passWord } = account;
    const { request, askChannel, word, onSuccess } = login;
    // A guest who comes again must come as the account that he was given.
    login = { request: { ...request, accountType: ACCOUNT_TYPE.ACCOUNT, userName, passWord }, askChannel, word };
    AnnounceStr.set(account.announcement);
    player.userId.set(account.userId);
    gameData.userName.set(userName);
    isNewPlayer.set(account.isNew);
    serverLists.set({
      all: account.servers,
      betterServers: account.recommended,
      loginServers: account.entered.toReversed(),
    });
    onSuccess?.(account);
  },
  other({ outcome, message, announcement }) {
    const wasLoggedIn = login !== undefined && !login.onSuccess;
    const onRefused = login?.onRefused;
    login = undefined;
    // A bare error brings none, and changes nothing about the last.
    if (announcement) AnnounceStr.set(announcement);
    ACCOUNT_REFUSALS[outcome]?.(message);
    onRefused?.();
    // The account box is gone by now, so there is no other way to try again.
    if (wasLoggedIn) reloadGame(texts.TEXT_LOGIN_ERROR_RELOGIN_FAIL);
  },
});

const START_REFUSALS: Record<string, string | undefined> = {
  failed: TEXT_DATA_ERROR,
  unknown: texts.TEXT_LOGIN_START_ERROR1,
  full: texts.TEXT_LOGIN_START_ERROR2,
  needsSupport: texts.TEXT_LOGIN_START_ERROR3,
} satisfies Partial<Record<OutcomeOf<typeof CMD_ACCOUNT_START>, unknown>>;

function noteServers({ sid, servers }: Pick<ReplyWith<typeof CMD_ACCOUNT_START, 'done'>, 'sid' | 'servers'>) {
  if (servers) serverLists.update((lists) => ({ ...lists, all: servers }));
  player.serverId.set(sid);
  player.serverName.set(serverWithId(serverLists.get(), sid)?.name ?? '');
}

apply(CMD_ACCOUNT_START, {
  done(grant) {
    // The player may have left the queue while this was on its way.
    if (wantedServer === undefined) return;
    forgetWantedServer();
    noteServers(grant);
    player.serverIP.set(grant.address);
    player.serverLoginTime.set(grant.loginTime);
    player.serverToken.set(grant.token);
    feedback.showWaitingLayer(true, false);
    scenes?.onEntryGranted();
    sendLoginCmd();
  },
  other(reply) {
    if (wantedServer === undefined) return;
    noteServers(reply);
    if (reply.outcome === 'queued') {
      queuedAt ??= reply.sid;
      return queuePlace.set(reply.place);
    }
    forgetWantedServer();
    const unsaid = reply.outcome === 'maintenance' ? TEXT_ERROR_KICKOUT_5 : '';
    const text = START_REFUSALS[reply.outcome] ?? (reply.message || unsaid);
    if (text) toast(text);
  },
});

function sendLoginCmd() {
  const request = {
    userId: player.userId.get(),
    loginTime: player.serverLoginTime.get(),
    token: player.serverToken.get(),
  };
  webManager?.changeConnect({
    kind: 'game',
    address: player.serverIP.get(),
    greet() {
      holdPushes();
      ask(CMD_LOGIN_GAME, request, {}, IN_BACKGROUND);
    },
  });
}

function turnBack(text: string) {
  // A running game cannot go on against the login server.
  if (scenes?.isPlaying()) return reloadGame(text);
  closeSpinners();
  connectLoginServer();
  toast(text);
}

apply(CMD_LOGIN_GAME, {
  done({ isNew }) {
    isNewPlayer.set(isNew);
    feedback.showBuyWaitingLayer();
    ask(CMD_LOGIN_NEW, {});
  },
  failed: () => turnBack(TEXT_DATA_ERROR),
  overloaded: () => turnBack(texts.TEXT_LOGIN_ERROR_MAX),
  full: () => turnBack(texts.TEXT_LOGIN_ERROR_FULL),
  unverified: () => reloadGame(texts.TEXT_LOGIN_ERROR_FIAL),
  banned: () => reloadGame(TEXT_ERROR_KICKOUT_4),
  other: () => reloadGame(texts.TEXT_LOGIN_ERROR_RELOGIN_FAIL),
});

function enterWith(record: string) {
  closeSpinners();
  scenes?.closeScenes();
  try {
    fillSession(parseDocument<LoginRecord>(record, { formation: [], offlinereward: { reward: [] } }));
  } catch (error) {
    console.error('The login record is broken', error);
    return reloadGame(TEXT_DATA_ERROR);
  }
  scenes?.enterGame();
}

apply(CMD_LOGIN_NEW, { done: ({ record }) => enterWith(record), other: () => turnBack(TEXT_DATA_ERROR) });
