import { createHash, randomBytes, randomInt, scryptSync, timingSafeEqual } from 'node:crypto';
import { hooks } from '../core/hooks';
import { identity, roleIds, type Turn } from '../core/player';
import { serverSettings } from '../settings';

const FIRST_ACCOUNT_ID = 1001;
const DEVICES_REMEMBERED = 8;

export interface Account {
  id: number;
  name: string;
  /** A guest has none. */
  password?: { salt: string; hash: string };
  /** Digests of the secrets that devices keep instead of the password. */
  devices: string[];
  /** Oldest first. */
  roles: Role[];
}

interface Role {
  sid: number;
  roleId: number;
  /** The last that was granted. */
  entry?: Entry;
}

/** It opens the game server, also after a lost line. */
export interface Entry {
  loginTime: number;
  tokenDigest: string;
}

const accounts = ({ draft }: Turn) => draft.slice('accounts', 'accounts', (): Account[] => []);

export const newSecret = () => randomBytes(16).toString('base64url');
/** Enough for secrets of our own making, which cannot be guessed. */
const digest = (secret: string) => createHash('sha256').update(secret).digest('hex');
const slowHash = (password: string, salt: string) => scryptSync(password, salt, 32).toString('hex');
const isSame = (a: string, b: string) => timingSafeEqual(Buffer.from(a), Buffer.from(b));

export const accountNamed = (turn: Turn, name: string) => accounts(turn).find((account) => account.name === name);
export const accountWithId = (turn: Turn, id: number) => accounts(turn).find((account) => account.id === id);

/** @param firstId in a new world */
export function openAccount(turn: Turn, name: string, password?: string, firstId = FIRST_ACCOUNT_ID): Account {
  const [first] = accounts(turn);
  const account: Account = { id: (first?.id ?? firstId) + accounts(turn).length, name, devices: [], roles: [] };
  if (password !== undefined) {
    const salt = newSecret();
    account.password = { salt, hash: slowHash(password, salt) };
  }
  accounts(turn).push(account);
  return account;
}

/**
 * For a player at a device, which tells him by this number from the players of another world at the same address: so each
 * world begins with its own.
 */
const openOwnAccount = (turn: Turn, name: string, password?: string) =>
  openAccount(turn, name, password, randomInt(FIRST_ACCOUNT_ID, 2 ** 30));

export const openGuest = (turn: Turn) => openOwnAccount(turn, `guest-${newSecret().slice(0, 8)}`);

export function rememberDevice(account: Account) {
  const secret = newSecret();
  account.devices = [...account.devices, digest(secret)].slice(-DEVICES_REMEMBERED);
  return secret;
}

/** An unknown name becomes a new account. Returns the secret for the next login; nothing for a wrong password. */
export function logIn(turn: Turn, name: string, given: string): { account: Account; secret: string } | undefined {
  const isDemo = name === serverSettings.demoAccount;
  const known = accountNamed(turn, name);
  if (known?.devices.some((device) => isSame(device, digest(given)))) return { account: known, secret: given };
  // The demo's password is no secret, and a slow hash would keep its first screen waiting.
  const isRight = isDemo
    ? isSame(digest(given), digest(serverSettings.demoPassword))
    : !known || (known.password && isSame(known.password.hash, slowHash(given, known.password.salt)));
  if (!isRight) return undefined;
  const account = known ?? openOwnAccount(turn, name, isDemo ? undefined : given);
  return { account, secret: rememberDevice(account) };
}

function createRole(turn: Turn, account: Account, sid: number) {
  const player = turn.player(roleIds({ turn }).next++);
  const isDemo = account.name === serverSettings.demoAccount;
  const isGuided = !isDemo && serverSettings.guidedAccounts.test(account.name);
  Object.assign(identity(player), { account: account.name, sid, isDemo, isGuided, isNew: !isDemo });
  for (const hook of hooks.create) hook(player);
  return player.id;
}

/** Lets the account into a server, where it gets a role if it has none. The role's earlier token is void. */
export function grantEntry(turn: Turn, account: Account, sid: number) {
  const roleId = account.roles.find((role) => role.sid === sid)?.roleId ?? createRole(turn, account, sid);
  const token = newSecret();
  const entry = { loginTime: turn.now, tokenDigest: digest(token) };
  account.roles = [...account.roles.filter((role) => role.sid !== sid), { sid, roleId, entry }];
  return { loginTime: BigInt(turn.now), token };
}

/** The role that a token opens. */
export function roleOfToken({ roles }: Account, loginTime: bigint, token: string) {
  const isOpened = ({ entry }: Role) =>
    entry && BigInt(entry.loginTime) === loginTime && isSame(entry.tokenDigest, digest(token));
  return roles.find(isOpened)?.roleId;
}
