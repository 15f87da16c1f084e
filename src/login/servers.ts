import { format } from '@/core/format';
import { state } from '@/session/state';
import { SERVER_STATE, type ServerRecord } from './messages';
import { TEXT_SELECT_SERVER_3, TEXT_SELECT_SERVER_4, TEXT_SELECT_SERVER_5 } from './texts';

/** By the state of a server. */
export const SERVER_STATE_COLOR = ['#1990ff', '#00c921', '#ff4343', '#00c921'];

const GROUP_SIZE = 10;
export const RECOMMENDED_TAB = 0;

export interface ServerLists {
  /** In the order that the login server gave. */
  all: readonly ServerRecord[];
  betterServers: readonly number[];
  /** The ids that the account has entered, the latest first. */
  loginServers: readonly number[];
}

export const NO_SERVERS: ServerLists = { all: [], betterServers: [], loginServers: [] };
export const serverLists = state(NO_SERVERS);

export const serverWithId = ({ all }: ServerLists, sid: number | undefined) => all.find((server) => server.sid === sid);

/** The last one entered, else the first that is smooth or new, else the oldest. */
export function defaultServer(lists: ServerLists): ServerRecord | undefined {
  return (
    serverWithId(lists, lists.loginServers[0]) ??
    lists.all.find(({ state }) => state === SERVER_STATE.SMOOTH || state === SERVER_STATE.NEW) ??
    serverWithId(lists, Math.min(...lists.all.map(({ sid }) => sid)))
  );
}

export interface ServerTab {
  group: number;
  label: string;
  servers: ServerRecord[];
}

const groupOf = ({ sid }: ServerRecord) => Math.floor((sid - 1) / GROUP_SIZE) + 1;

/** The recommended tab, then the servers by tens, the newest first. */
export function serverTabs({ all }: ServerLists): ServerTab[] {
  const newestFirst = [...all].sort((a, b) => b.sid - a.sid);
  const groups = [...new Set(newestFirst.map(groupOf))].map((group) => {
    const servers = newestFirst.filter((server) => groupOf(server) === group);
    const wording = servers.every(({ ismerge }) => ismerge) ? TEXT_SELECT_SERVER_5 : TEXT_SELECT_SERVER_4;
    return { group, servers, label: format(wording, GROUP_SIZE * (group - 1) + 1, GROUP_SIZE * group) };
  });
  return [{ group: RECOMMENDED_TAB, label: TEXT_SELECT_SERVER_3, servers: [] }, ...groups];
}
