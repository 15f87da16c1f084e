import { pageAddress } from './pageFlags';

/** Where the local game server takes logins, on the port of the page. */
export const LOGIN_SOCKET_PATH = '/login';

const env = import.meta.env;
const ownOrigin = pageAddress?.origin ?? 'http://localhost:5173';
const ownLoginServer = ownOrigin.replace(/^http/, 'ws') + LOGIN_SOCKET_PATH;
/** It holds all that the build writes, and need not be the root of its host. */
const PAGE_FOLDER = '.';

const known = new Set(['VITE_SERVER_UTC_OFFSET']);

function setting(name: string, fallback = ''): string {
  known.add(`VITE_${name}`);
  return env[`VITE_${name}`] || fallback;
}

const loginServer = (name: string) => setting(`LOGIN_SERVER_${name}`, ownLoginServer);
const resourceBase = (name: string) => setting(`RESOURCE_BASE_${name}`);
const service = (name: string) => setting(`SERVICE_${name}`, ownOrigin);
const versionBase = (name: string) => setting(`VERSION_BASE_${name}`, PAGE_FOLDER);

/**
 * The settings of a build, from VITE_... variables or a .env file. Unset, every address is the page's own server.
 * They end up in the code that players download, so nothing here is a secret from them.
 */
export const settings = {
  loginServers: {
    main: loginServer('MAIN'),
    test: loginServer('TEST'),
    qq: loginServer('QQ'),
    partner: loginServer('PARTNER'),
    tamo4: loginServer('TAMO4'),
    review: loginServer('REVIEW'),
    bkz: loginServer('BKZ'),
  },
  /** Folders; the empty text is the folder of the page. */
  resourceBases: {
    vz: resourceBase('VZ'),
    wx: resourceBase('WX'),
    qq: resourceBase('QQ'),
    wanba: resourceBase('WANBA'),
    main: resourceBase('MAIN'),
    tamo4: resourceBase('TAMO4'),
    partner: resourceBase('PARTNER'),
    quickGame: resourceBase('QUICK_GAME'),
    bkz: resourceBase('BKZ'),
  },
  versionBases: {
    default: versionBase('DEFAULT'),
    qq: versionBase('QQ'),
    wanba: versionBase('WANBA'),
    bkz: versionBase('BKZ'),
    tamo4: versionBase('TAMO4'),
    partner: versionBase('PARTNER'),
  },
  /** The server that says whether the QQ platform's activity runs, and the activity's page. */
  qqActivity: { flagBase: setting('QQ_ACTIVITY_FLAG_BASE', PAGE_FOLDER), page: setting('QQ_ACTIVITY_PAGE') },
  /** The outside services of the channels. */
  services: {
    receipt: service('RECEIPT'),
    testReceipt: service('TEST_RECEIPT'),
    wanbaPay: service('WANBA_PAY'),
    bkzLogin: service('BKZ_LOGIN'),
    bkzStatistics: service('BKZ_STATISTICS'),
    /** It is told what players say, so it has no default. */
    bkzChatMonitor: setting('SERVICE_BKZ_CHAT_MONITOR'),
    kwprRoles: service('KWPR_ROLES'),
    /** Holds the pictures that go with a share. */
    content: service('CONTENT'),
  },
  /** The game's accounts with its partners. Never log them. */
  partners: {
    HuaWeiAppId: setting('HUAWEI_APP_ID'),
    bkzGameId: Number(setting('BKZ_GAME_ID')),
    wxOfferId: setting('WX_OFFER_ID'),
    wanbaAppId: setting('WANBA_APP_ID'),
    quickProductCode: setting('QUICK_PRODUCT_CODE', '50917364285019473620581937460215'),
    quickProductKey: setting('QUICK_PRODUCT_KEY', '90526417'),
    // Without its signing value a report is not sent.
    bkzStatisticsSecret: setting('BKZ_STATISTICS_SECRET'),
    bkzChatKey: setting('BKZ_CHAT_KEY'),
    sorbedinRoleKey: setting('SORBEDIN_ROLE_KEY'),
    kwprRoleKey: setting('KWPR_ROLE_KEY'),
  },
  /** Pages of the QQ H5 platform that two of its gifts lead to. */
  wanbaPages: {
    xinYue: setting('XINYUE_PAGE', ownOrigin),
    qqLive: setting('QQ_LIVE_PAGE', `${ownOrigin}/?ADTAG=game&hidetitlebar=1&autoplay=1`),
  },
  playerGroupQQ: setting('PLAYER_GROUP_QQ', '（暂未开通）'),
  /** The account that app-store reviewers play with; without both values there is none. */
  reviewAccount: { id: setting('REVIEW_ACCOUNT_ID'), key: setting('REVIEW_ACCOUNT_KEY') },
  customerServiceQQ: setting('CUSTOMER_SERVICE_QQ', '（暂未开通）'),
  /** Names the company that provides the game, where a channel demands it. */
  providerLine: setting('PROVIDER_LINE'),
};

/** What is set for the game under a name that it does not know. */
export const unknownSettings = () => Object.keys(env).filter((name) => name.startsWith('VITE_') && !known.has(name));

export type Settings = typeof settings;
