import { page } from '@/channels/platforms';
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

async function seal(password: string) {
  const key = await crypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, ['encrypt', 'decrypt']);
  const iv = crypto.getRandomValues(new Uint8Array(12));
  const cipher = await crypto.subtle.encrypt({ name: 'AES-GCM', iv }, key, new TextEncoder().encode(password));
  await onShelf('readwrite', (shelf) => shelf.put({ key, iv, cipher } satisfies Sealed, PASSWORD_KEY));
}

async function unseal() {
  const sealed = await onShelf<Sealed | undefined>('readonly', (shelf) => shelf.get(PASSWORD_KEY));
  if (!sealed) return '';
  return new TextDecoder().decode(
    await crypto.subtle.decrypt({ name: 'AES-GCM', iv: sealed.iv }, sealed.key, sealed.cipher),
  );
}

function inTime<T>(answer: Promise<T>): Promise<T> {
  const timeout = new Promise<never>((_, reject) => setTimeout(reject, PATIENCE_MS, new Error('The store is silent')));
  return Promise.race([answer, timeout]);
}

function withoutStore(error: unknown) {
  console.warn(`The password cannot be kept here: ${error}`);
  return '';
}

/** The device's own store where the shell offers it; else the browser's, which only a secure page has. */
const { keychain } = page.nativeRuntime ?? {};

export const canKeepPasswords = Boolean(keychain || (globalThis.crypto?.subtle && globalThis.indexedDB));

async function keepPassword({ userName, passWord }: SavedAccount) {
  try {
    await inTime(keychain ? keychain.write(userName, passWord) : seal(passWord));
    storage.remove(PASSWORD_KEY);
  } catch (error) {
    withoutStore(error);
  }
}

/** A shell that has only lately learnt to offer its keychain finds the password still in the browser's store. */
const keptPassword = async (userName: string) => (userName && (await keychain?.read(userName))) || unseal();

export async function loadUserData(): Promise<SavedAccount> {
  const userName = storage.get(NAME_KEY) ?? '';
  const plain = storage.get(PASSWORD_KEY);
  if (plain) await keepPassword({ userName, passWord: plain });
  return { userName, passWord: plain || (await inTime(keptPassword(userName)).catch(withoutStore)) };
}

export async function saveUserData(account: SavedAccount) {
  await keepPassword(account);
  storage.set(NAME_KEY, account.userName);
}
