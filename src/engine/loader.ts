import type { Texture } from 'pixi.js';
import { bytesOnCard } from './CardImage';
import { clock } from './clock';
import { PICTURE_INDEX_PATH, type PictureIndex, type PictureInfo } from './pictureIndex';
import { AbsentFile, type Fetched, fetchResource, type Unpack } from './resourceKinds';
import { stage } from './stage';

interface Entry {
  path: string;
  unpack?: Unpack;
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

declare global {
  interface Navigator {
    /** In gigabytes. Not every browser tells. */
    readonly deviceMemory?: number;
  }
}

/** It might close a page that takes too much. Where the browser does not tell, a touch screen is taken for a phone. */
export const isSmallDevice = navigator.deviceMemory
  ? navigator.deviceMemory <= 4
  : matchMedia('(pointer: coarse)').matches;
/** Pictures that nothing shows stay ready for their next use up to this size. */
const RESERVE_BYTES = isSmallDevice ? 2e6 : 32e6;
/** Above that, what is merely expected stays packed until somebody is about to open it. */
const ROOM_BYTES = isSmallDevice ? 190e6 : Number.POSITIVE_INFINITY;
/** A file that has failed is fetched again for as long as it is borrowed, each pause twice the last. */
const RETRY_MS = { first: 1000, longest: 8000 };

const entries = new Map<string, Entry>();
/** Least recently used first. */
const idle = new Set<Entry>();
/** Downloaded, but not unpacked. */
const packed = new Map<string, Promise<Unpack>>();
let underWay = 0;
/** Unpacked, and perhaps not yet on the graphics card. */
export const freshImages = new Set<Texture>();

const bytesOf = ({ fetched }: Entry) =>
  (fetched?.images ?? []).reduce((sum, { source }) => sum + bytesOnCard(source), 0);

function entryFor(path: string): Entry {
  const entry = entries.get(path) ?? { path, users: 0, kept: false, waiting: new Set(), failures: 0 };
  entries.set(path, entry);
  idle.delete(entry);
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
    .then((unpack) => {
      this.unpack = unpack;
      return unpack(pictureInfo(this.path));
    })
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
  for (const image of fetched.images) {
    // Between two frames, so that the one that shows it is not held up.
    if (entry.users > 0 && stage.canDraw) stage.renderer.texture.initSource(image.source);
    else freshImages.add(image);
  }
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
    freshImages.delete(image);
    image.destroy(true);
  }
}

function rest(entry: Entry) {
  if (entry.users > 0 || entry.arrival) return;
  if (!entry.fetched) return drop(entry);
  if (entry.kept) return;
  idle.add(entry);
  let bytes = [...idle].reduce((sum, each) => sum + bytesOf(each), 0);
  for (const oldest of idle) {
    if (bytes <= RESERVE_BYTES) break;
    bytes -= bytesOf(oldest);
    drop(oldest);
    // Its next use needs no network.
    if (oldest.unpack) packed.set(oldest.path, Promise.resolve(oldest.unpack));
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
  underWay++;
  return file
    .catch((error) => {
      packed.delete(path);
      console.error(`Could not load ${path}: ${error}`);
    })
    .finally(() => underWay--);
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

/** What is known of a picture before it is loaded. The index itself must have been loaded. */
export const pictureInfo = (skin: string): PictureInfo | undefined => getRes<PictureIndex>(PICTURE_INDEX_PATH)?.[skin];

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

/** Whether pictures may be unpacked that nobody has asked for yet. */
export const hasRoomAhead = () => [...entries.values()].reduce((sum, entry) => sum + bytesOf(entry), 0) < ROOM_BYTES;

export const isLoading = () => underWay > 0;
