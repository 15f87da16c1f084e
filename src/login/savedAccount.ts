import { page } from '@/channels/platforms';
import { inTime } from '@/core/inTime';
import { storage } from '@/engine';

const NAME_KEY = 'userName';
/** In the protected store; earlier builds kept it under the same key in plain storage. */
const PASSWORD_KEY = 'passWord';
const DATABASE = 'credentials';
const SHELF = 'secrets';
/** Some browsers' stores never answer, and the account box waits for them. */
const PATIENCE_MS = 3000;

export interface SavedAccount {
  userName: string;
  passWord: string;
}

/** The browser lets the page use this key, but never read it. */
interface Sealed {
  /** Whose password it is: of this and the name in plain storage, either may have found no room. Older ones lack it. */
  userName?: string;
  key: CryptoKey;
  iv: Uint8Array<ArrayBuffer>;
  cipher: ArrayBuffer;
}

async function onShelf<T>(mode: IDBTransactionMode, use: (shelf: IDBObjectStore) => IDBRequest<T>): Promise<T> {
  const database = await new Promise<IDBDatabase>((resolve, reject) => {
    const opening = indexedDB.open(DATABASE);
    opening.onupgradeneeded = () => opening.result.createObjectStore(SHELF);
    opening.onsuccess = () => resolve(opening.result);
    opening.onerror = () => reject(opening.error);
  });
  return new Promise<T>((resolve, reject) => {
    const transaction = database.transaction(SHELF, mode);
    const request = use(transaction.objectStore(SHELF));
    transaction.oncomplete = () => resolve(request.result);
    transaction.onabort = () => reject(transaction.error);
  }).finally(() => database.close());
}

async function seal({ userName, passWord }: SavedAccount) {
  const key = await crypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, ['encrypt', 'decrypt']);
  const iv = crypto.getRandomValues(new Uint8Array(12));
  const cipher = await crypto.subtle.encrypt({ name: 'AES-GCM', iv }, key, new TextEncoder().encode(passWord));
  await onShelf('readwrite', (shelf) => shelf.put({ userName, key, iv, cipher } satisfies Sealed, PASSWORD_KEY));
}

/** The account of that name, or without a name whichever is there. */
async function unseal(wanted: string): Promise<SavedAccount> {
  const sealed = await onShelf<Sealed | undefined>('readonly', (shelf) => shelf.get(PASSWORD_KEY));
  const userName = wanted || (sealed?.userName ?? '');
  if (!sealed || (sealed.userName ?? userName) !== userName) return { userName, passWord: '' };
  const text = await crypto.subtle.decrypt({ name: 'AES-GCM', iv: sealed.iv }, sealed.key, sealed.cipher);
  return { userName, passWord: new TextDecoder().decode(text) };
}

const warnOfStore = (error: unknown) => console.warn(`The password cannot be kept here: ${error}`);

/** The device's own store where the shell offers it; else the browser's, which only a secure page has. */
const { keychain } = page.nativeRuntime ?? {};

/** Where nothing may be kept, as in another site's frame, some browsers throw as soon as the store is named. */
function hasStore() {
  try {
    return Boolean(globalThis.crypto?.subtle && globalThis.indexedDB);
  } catch {
    return false;
  }
}

export const canKeepPasswords = Boolean(keychain) || hasStore();

async function keepPassword(account: SavedAccount) {
  try {
    await inTime(keychain ? keychain.write(account.userName, account.passWord) : seal(account), PATIENCE_MS);
    storage.remove(PASSWORD_KEY);
  } catch (error) {
    warnOfStore(error);
  }
}

/** A shell that has only lately learnt to offer its keychain finds the password still in the browser's store. */
async function keptAccount(userName: string): Promise<SavedAccount> {
  const passWord = userName && (await keychain?.read(userName));
  return passWord ? { userName, passWord } : unseal(userName);
}

export async function loadUserData(): Promise<SavedAccount> {
  const userName = storage.get(NAME_KEY) ?? '';
  const plain = storage.get(PASSWORD_KEY);
  if (plain) {
    await keepPassword({ userName, passWord: plain });
    return { userName, passWord: plain };
  }
  return inTime(keptAccount(userName), PATIENCE_MS).catch((error) => {
    warnOfStore(error);
    return { userName, passWord: '' };
  });
}

export async function saveUserData(account: SavedAccount) {
  await keepPassword(account);
  storage.replace(NAME_KEY, account.userName);
}
