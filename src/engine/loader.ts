import type { Texture } from 'pixi.js';
import { clock } from './clock';
import { AbsentFile, type Fetched, fetchResource, type Unpack } from './resourceKinds';

interface Entry {
  path: string;
  fetched?: Fetched;
  /** The attempt that is under way. */
  arrival?: Promise<void>;
  failures: number;
  /** The server has said that there is no such file. */
  isAbsent?: boolean;
  /** The borrowers who have not got it yet. */
  waiting: Set<() => void>;
  /** Controls that show it now. */
  users: number;
  /** Loaded by name, so it stays until it is cleared by name. */
  kept: boolean;
}

/** Pictures that nothing shows stay ready for their next use up to this size. */
const IDLE_BUDGET_BYTES = 96 * 2 ** 20;
/** A file that has failed is fetched again for as long as it is borrowed, each pause twice the last. */
const RETRY_MS = { first: 1000, longest: 8000 };

const entries = new Map<string, Entry>();
/** Least recently used first. */
const idle = new Set<Entry>();
/** Downloaded ahead, until their first use. */
const packed = new Map<string, Promise<Unpack>>();
let underWay = 0;
/** Unpacked, and perhaps not yet on the graphics card. */
export const freshImages = new Set<Texture>();

const bytesOf = ({ fetched }: Entry) =>
  (fetched?.images ?? []).reduce((sum, { source }) => sum + source.pixelWidth * source.pixelHeight * 4, 0);

/** PixiJS takes off the graphics card what it has not drawn for a minute; it may do so only with what is idle. */
function setIdle(entry: Entry, isIdle: boolean) {
  if (isIdle) idle.add(entry);
  else idle.delete(entry);
  for (const { source } of entry.fetched?.images ?? []) source.autoGarbageCollect = isIdle;
}

function entryFor(path: string): Entry {
  const entry = entries.get(path) ?? { path, users: 0, kept: false, waiting: new Set(), failures: 0 };
  entries.set(path, entry);
  setIdle(entry, false);
  // Whoever asks anew need not sit out the pause after a failure.
  if (!entry.fetched) attempt.call(entry);
  return entry;
}

function attempt(this: Entry) {
  if (this.arrival) return;
  clock.clear(this, attempt);
  underWay++;
  const file = packed.get(this.path) ?? fetchResource(this.path);
  packed.delete(this.path);
  this.arrival = file
    .then((unpack) => unpack())
    .finally(() => {
      underWay--;
      this.arrival = undefined;
    })
    .then(
      (fetched) => arrive(this, fetched),
      (error) => fail(this, error),
    );
}

function arrive(entry: Entry, fetched: Fetched) {
  entry.fetched = fetched;
  for (const image of fetched.images) freshImages.add(image);
  setIdle(entry, false);
  tellWaiting(entry);
  entry.waiting.clear();
  rest(entry);
}

function fail(entry: Entry, error: unknown) {
  if (entry.failures === 0) console.error(`Could not load ${entry.path}: ${error}`);
  entry.isAbsent = error instanceof AbsentFile;
  clock.once(entry, Math.min(RETRY_MS.first * 2 ** entry.failures++, RETRY_MS.longest), attempt);
  tellWaiting(entry);
  rest(entry);
}

function tellWaiting({ waiting }: Entry) {
  for (const deliver of waiting) {
    // One control's mistake must not leave the others without their picture.
    try {
      deliver();
    } catch (error) {
      console.error(error);
    }
  }
}

function drop(entry: Entry) {
  idle.delete(entry);
  clock.clearAll(entry);
  if (entries.get(entry.path) === entry) entries.delete(entry.path);
  for (const image of entry.fetched?.images ?? []) {
    const bitmap = image.source.resource as ImageBitmap;
    freshImages.delete(image);
    image.destroy(true);
    bitmap.close();
  }
}

function rest(entry: Entry) {
  if (entry.users > 0 || entry.arrival) return;
  if (!entry.fetched) return drop(entry);
  if (entry.kept) return;
  setIdle(entry, true);
  let bytes = [...idle].reduce((sum, each) => sum + bytesOf(each), 0);
  for (const oldest of idle) {
    if (bytes <= IDLE_BUDGET_BYTES) break;
    bytes -= bytesOf(oldest);
    drop(oldest);
  }
}

/** Loads one file and keeps it. Gives nothing when it fails. */
export async function loadOne<T>(path: string): Promise<T | undefined> {
  const entry = entryFor(path);
  entry.kept = true;
  await entry.arrival;
  return entry.fetched?.value as T | undefined;
}

async function downloadOne(path: string): Promise<unknown> {
  if (entries.has(path)) {
    const entry = entryFor(path);
    await entry.arrival;
    rest(entry);
    return entry.fetched;
  }
  const file = packed.get(path) ?? fetchResource(path);
  packed.set(path, file);
  return file.catch((error) => {
    packed.delete(path);
    console.error(`Could not load ${path}: ${error}`);
  });
}

type OnProgress = (share: number) => void;

async function getAll(paths: readonly string[], getOne: (path: string) => Promise<unknown>, onProgress?: OnProgress) {
  let ended = 0;
  const values = await Promise.all(
    paths.map((path) => getOne(path).finally(() => onProgress?.(++ended / paths.length))),
  );
  return { failed: paths.filter((_, i) => values[i] === undefined) };
}

/** Loads files of any kinds and keeps them. It always completes, and tells which ones failed. */
export const load = (paths: readonly string[], onProgress?: OnProgress) => getAll(paths, loadOne, onProgress);

/** Like `load`, but leaves pictures packed until they are loaded or shown, which then needs no network. */
export const download = (paths: readonly string[], onProgress?: OnProgress) => getAll(paths, downloadOne, onProgress);

export const getRes = <T>(path: string) => entries.get(path)?.fetched?.value as T | undefined;

/** Frees a file now, or leaves it to the budget if something still shows it. */
export function clearRes(path: string) {
  const entry = entries.get(path);
  if (!entry) return;
  entry.kept = false;
  if (entry.users === 0 && entry.fetched) drop(entry);
}

/**
 * Hands a file to `use` (at once when it is there) and keeps it in memory until the returned function gives it back.
 * After that, `use` is never called. It gets nothing whenever an attempt fails, and the file when a later one succeeds.
 */
export function borrow<T>(path: string, use: (value: T | undefined) => void): () => void {
  const entry = entryFor(path);
  let borrowed = true;
  const deliver = () => use(entry.fetched?.value as T | undefined);
  entry.users++;
  if (entry.fetched) deliver();
  else entry.waiting.add(deliver);
  return () => {
    if (!borrowed) return;
    borrowed = false;
    entry.waiting.delete(deliver);
    entry.users--;
    rest(entry);
  };
}

/** What is borrowed and may still come. */
export const awaitedFiles = () =>
  [...entries.values()].filter(({ waiting, isAbsent }) => waiting.size > 0 && !isAbsent).map(({ path }) => path);

export const isLoading = () => underWay > 0;
