/*
 * Checks how accounts hand out and honour their two kinds of secret: the token that opens one
 * role, and the device secret that replaces the password. Each test works in a memory store under
 * a fixed clock, so entries share one login time and the token alone tells them apart.
 */
import { expect, test } from 'vitest';
import { range } from '@/core/numbers';
import { memoryStore } from '../core/store';
import { TEST_TIME } from '../testing';
import { accountNamed, grantEntry, logIn, openAccount, roleOfToken } from './accounts';
import { Game } from './game';

const gameWith = (store = memoryStore()) => new Game({ store, seed: 1, clock: () => TEST_TIME });

test('each role of an account has a token of its own, which only its next entry makes void', () => {
  const turn = gameWith().beginTurn();
  const account = openAccount(turn, 'family');
  const entries = [1, 2, 1].map((sid) => grantEntry(turn, account, sid));
  const [first, second] = [1, 2].map((sid) => account.roles.find((role) => role.sid === sid)?.roleId);
  expect(second).not.toBe(first);
  // The second entry into server 1 has replaced that role's digest, so the first token opens
  // nothing, while server 2's is untouched.
  expect(entries.map(({ loginTime, token }) => roleOfToken(account, loginTime, token))).toEqual([
    undefined,
    second,
    first,
  ]);
  expect(
    account.roles.map(({ sid }) => sid),
    'the server entered last ends the list',
  ).toEqual([2, 1]);
});

test('the last eight devices need no password', () => {
  const turn = gameWith().beginTurn();
  // Nine logins by password: the ninth secret pushes the first out of the list of eight.
  const secrets = range(1, 9).map(() => logIn(turn, 'traveller', '密码')?.secret ?? '');
  expect(secrets.map((secret) => logIn(turn, 'traveller', secret)?.secret)).toEqual([undefined, ...secrets.slice(1)]);
});

test('the one token that accounts once had goes on opening its role', () => {
  const store = memoryStore();
  const game = gameWith(store);
  const turn = game.beginTurn();
  const account = openAccount(turn, 'family');
  grantEntry(turn, account, 1);
  const { loginTime, token } = grantEntry(turn, account, 2);
  game.endTurn(turn);
  const [{ roles, ...saved }] = JSON.parse(store.read('accounts').accounts ?? '');
  // Rebuilds the old form, in which the entry stood on the account and named its role. Server 2
  // was entered last, so its role is the second.
  const [{ entry: _, ...other }, { entry, ...last }] = roles;
  const old = [{ ...saved, roles: [other, last], entry: { ...entry, roleId: last.roleId } }];
  store.write(new Map([['accounts', { accounts: JSON.stringify(old) }]]));

  const later = accountNamed(gameWith(store).beginTurn(), 'family');
  expect(later && roleOfToken(later, loginTime, token)).toBe(last.roleId);
});
