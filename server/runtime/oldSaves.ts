import { worldDocument } from '../core/player';
import type { Store } from '../core/store';
import type { Account, Entry } from './accounts';

interface AccountWithOneEntry extends Account {
  entry?: Entry & { roleId: number };
}

/** An account once kept only the last entry that it was granted, whichever its role. Pages that are still open go on with it. */
function moveEntries(store: Store) {
  const { accounts: text = '[]' } = store.read('accounts');
  const accounts: AccountWithOneEntry[] = JSON.parse(text);
  if (!accounts.some(({ entry }) => entry)) return;
  const upgraded = accounts.map(({ entry: last, ...account }) => {
    const { roleId, ...entry } = last ?? {};
    return { ...account, roles: account.roles.map((role) => (role.roleId === roleId ? { ...role, entry } : role)) };
  });
  store.write(new Map([['accounts', { accounts: JSON.stringify(upgraded) }]]));
}

/** The world's slices once shared one document. */
function splitWorld(store: Store) {
  const slices = Object.entries(store.read('world'));
  if (slices.length === 0) return;
  const documents = slices.map(([name, json]) => [worldDocument(name), { [name]: json }] as const);
  store.write(new Map([...documents, ['world', {}]]));
}

export function upgradeSaves(store: Store) {
  splitWorld(store);
  moveEntries(store);
}
